// Windows of shapes that the screens were not drawn for.
#include "engine/look/Camera.hpp"
#include "engine/look/Text.hpp"
#include "engine/touch/Collider.hpp"
#include "engine/widgets/Page.hpp"
#include "game/core/ktSysDef.hpp"
#include "game/gameflow/_MenuSystem.hpp"
#include "game/kitchen/zefaFunc_Menu.hpp"
#include "tests/player/FairHands.hpp"

constexpr vec2 UPRIGHT{640, 1136};

TEST(Window, neverShowsLessThanTheNarrowestLayout)
{
    Player player("Menu_TopMenu");
    for (const vec2 shape : {UPRIGHT, vec2(700, 640), vec2(1280, 1024), vec2(852, 640)}) {
        screenSize = shape;
        player.frames();
        EXPECT_NEAR(ktSysDef::GetScreenRect_2D().width, 852, 2) << shape.x;
    }
}

TEST(Window, thatGrowsStaysDimmedToItsEdges)
{
    Player            player("", {.screen = UPRIGHT});
    const Ref<Object> board = zefaFunc_Menu::EntryZefa_BlackBoard(zefaFunc_Menu::ReadZefa_WhiteBoard(), {}, {}, eSYS_LAYER_DEF::eL_2D_COM);

    screenSize = {1400, 640};
    player.frames(2);
    EXPECT_NEAR(board->scale.x, 1400, 1);
}

TEST(WindowByFairHands, mayShrinkWhileOnePlays)
{
    constexpr const char* GAME = "MG366_NoodleCut";

    Cook cook(GAME, 0, MG_RANK_DEF::NORMAL, {.screen = {1704, 1280}});
    cook.waitForPlay();
    screenSize = {852, 640};
    EXPECT_EQ(cook.play(fairHandFor(GAME, 0)), MINIGAMESCORE::GOOD);
}

TEST(Window, thatIsVeryWideIsCoveredByTheCurtain)
{
    Player player("", {.screen = {1500, 640}});
    _MenuSystem::SET_CURTAIN_REQUEST(CURTAIN_REQ::CLOSE);
    player.wait(2);

    float reach = 0;
    for (const Ref<Object>& patch : _MenuSystem::GetComp_Curtain()->object->children())
        if (patch->name.starts_with("curtain-")) reach = std::max(reach, shapeBounds(*patch, true)->placed(patch->world()).high.x);
    EXPECT_GE(reach, 749);
}

TEST(Window, thatIsUprightShowsEachParagraphOfAPage)
{
    Player player("Menu_WebDisp", {.screen = UPRIGHT});
    player.wait(1);

    const List<Ref<Text>> paragraphs = findComponent<Page>()->object->getAllBelow<Text>();
    ASSERT_FALSE(paragraphs.empty());
    for (const Ref<Text>& text : paragraphs) {
        const vec3 place = text->object->worldPosition();
        EXPECT_TRUE(std::abs(place.x) < 400 && std::abs(place.y) < 320) << text->text;
    }
}

namespace {
struct UprightWindow : testing::TestWithParam<const char*> {};
}

TEST_P(UprightWindow, keepsEveryCameraBetweenTheBars)
{
    Player player(GetParam(), {.screen = UPRIGHT});
    player.wait(1);
    for (const Ref<Camera>& camera : Camera::all()) EXPECT_NEAR(camera->aspect(), 4 / 3.f, 0.01f) << camera->object->name;
}

INSTANTIATE_TEST_SUITE_P(In, UprightWindow, testing::Values("MG_MiniGameResult", "Menu_OrderResult"),
                         [](const auto& row) { return row.param; });
