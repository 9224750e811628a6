/*
 * Tries the colours of the kitchen tools, from the menu where they are chosen to the kitchen where
 * they are worn. A Painter opens a tool, tries a slot on and then decides, closes or leaves, and
 * only deciding keeps the colour. The helpers read the colour from the palette on the tool and
 * from the swatch on the button, so the two can be compared.
 */
#include "engine/look/Renderer.hpp"
#include "game/Common/tool/ToolColorTbl.hpp"
#include "game/Menu/GameSelect/Menu_GameSelect_Item.hpp"
#include "game/Menu/SelectToolColor/task_ColorChangeOne.hpp"
#include "game/tasks/task_QuestionTouchAnim.hpp"
#include "game/tasks/task_SpriteButton.hpp"
#include "tests/engine/records/RecordsFolder.hpp"
#include "tests/player/BookReader.hpp"
#include "tests/player/FrontDoor.hpp"
#include "tests/player/SideMenus.hpp"

namespace {

using enum eTOOL_CHG_COLOR_DEF;

void withAllColours()
{
    BookReader::haveVisitedToday();
    ToolColorTbl::SetToolColorFullOpen();
}

// Of the first palette that is worn there.
vec3 colourWornBy(const Ref<Object>& tool)
{
    for (const auto& shape : tool->getAllBelow<Renderer>())
        if (shape->texture && !shape->texture->colours.empty()) return shape->texture->colours.begin()->second;
    // No real colour has negative parts, so a tool without a palette cannot pass for a match with
    // its swatch.
    return vec3(-1);
}

vec3 shownColour() { return colourWornBy(findObject("ToolParent")); }

vec3 swatchColour(int slot)
{
    return Painter::board()->GetButton(task_ColorChangeOne::COLOR + slot)->object->need("swatch(Clone)")->need<Renderer>()->colour;
}

TEST(ToolColours, showOnTheToolAsOnTheirButton)
{
    Player  player(BookReader::SCENE, {.withMouse = true, .before = withAllColours});
    Painter painter(player);
    painter.enter();
    player.wait(0.7f);
    player.picture("tools");

    for (const auto tool : {_FRYPAN, _NABE, _HOUCHOU, _MANAITA, _BOWL, _MAT}) {
        painter.open(tool);
        // Slot 0 is left out, as it is the one a tool has while nothing was chosen.
        for (int slot = ToolColorTbl::c_iHaveColorMax - 1; slot > 0; --slot) {
            painter.tryOn(slot);
            EXPECT_LT(glm::distance(shownColour(), swatchColour(slot)), 0.01f) << nameOf(tool) << ", slot " << slot;
            // One picture for each tool, with the slot after the tool's own number, so that
            // different slots are seen.
            if (slot == int(tool) + 1) player.picture(nameOf(tool));
        }
        painter.close();
        EXPECT_EQ(ToolColorTbl::GetTool_Col(tool), 0) << "closing keeps nothing";
    }

    painter.open(_NABE);
    painter.tryOn(3);
    painter.leave();
    EXPECT_EQ(ToolColorTbl::GetTool_Col(_NABE), 0) << "nor does leaving";
}

TEST(ToolColours, thatAreNotWonOnlyPulse)
{
    Player  player(BookReader::SCENE, {.screen = {852, 640}, .before = BookReader::haveVisitedToday});
    Painter painter(player);
    painter.enter();
    painter.open(_FRYPAN);
    player.wait(1.2f);
    player.picture("fresh");

    const vec3 before = shownColour();
    // A colour not yet won starts the pulse but is not put on, so deciding afterwards has nothing
    // to keep and the tool stays at slot 0.
    painter.tryOn(1);
    EXPECT_TRUE(findComponent<task_QuestionTouchAnim>());
    EXPECT_EQ(shownColour(), before);
    painter.decide();
    EXPECT_EQ(ToolColorTbl::GetTool_Col(_FRYPAN), 0);
}

TEST(ToolColours, areWornInTheKitchenAndKeptForTomorrow)
{
    const RecordsFolder folder;
    ASSERT_TRUE(inEarlierRun([] {
        Player  player(BookReader::SCENE, {.before = withAllColours});
        Painter painter(player);
        painter.enter();
        painter.paint(_MAT, 2);    // and the window is closed at once
    }));
    folder.reopen();

    // Here the colours are not opened again, so trying slot 4 on works only if the earlier run
    // kept them along with the painted mat.
    Player  player(BookReader::SCENE, {.before = BookReader::haveVisitedToday});
    Painter painter(player);
    painter.enter();
    painter.open(_MAT);
    const vec3 yesterdays = swatchColour(2);
    painter.close();
    painter.open(_FRYPAN);
    painter.tryOn(4);
    const vec3 todays = shownColour();
    painter.decide();
    painter.leave();

    BookReader(player).start(RECIPE_NO_DEF::_003);
    player.waitForScene("Menu_GameSelect");
    player.wait(4);
    player.picture("kitchen");
    EXPECT_LT(glm::distance(colourWornBy(findObject("tool_cloth_00_00(Clone)")), yesterdays), 0.01f);
    // Any of the items may be the pan, so one match is enough. The colour is compared exactly
    // because it was read from the tool before, while the mat is measured against its swatch.
    EXPECT_TRUE(std::ranges::any_of(findComponents<Menu_GameSelect_Item>(),
                                    [&](const auto& item) { return colourWornBy(item->object) == todays; }));
}

}
