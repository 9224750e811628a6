#include "engine/look/Text.hpp"
#include "engine/touch/Collider.hpp"
#include "game/Menu/FirstPlay/MENU_FirstPlayAnim.hpp"
#include "game/core/ktFontText.hpp"
#include "game/core/ktLanguage.hpp"
#include "game/gameflow/Table/zefaTextTable.hpp"
#include "game/gameflow/_MenuSystem.hpp"
#include "game/kitchen/zefaControl.hpp"
#include "game/kitchen/zefaKitchen.hpp"
#include "tests/player/Player.hpp"

namespace {

constexpr float SMALLEST_LETTERS = 24, SMALLEST_BUTTON = 80;

// Labels shrink to their boards, so words that do not fit show as small ones.
void expectReadable()
{
    for (const Ref<Text>& text : findComponents<Text>()) {
        if (text->text.empty() || !text->enabled) continue;
        const Bounds area = text->worldExtent();
        EXPECT_GE(layOut(*text).size * std::abs(text->object->worldScale().y), SMALLEST_LETTERS) << text->text;
        EXPECT_TRUE(area.low.x >= -screenSize.x / 2 && area.high.x <= screenSize.x / 2 && area.low.y >= -320 && area.high.y <= 320)
            << text->text;
    }
}

void expectTouchable()
{
    for (const Ref<FlatBox>& box : findComponents<FlatBox>()) {
        const vec2 size   = box->size * glm::abs(vec2(box->object->worldScale()));
        const vec2 corner = glm::abs(vec2(box->object->worldPosition())) + size / 2.f;
        EXPECT_GE(std::min(size.x, size.y), SMALLEST_BUTTON) << box->object->name;
        EXPECT_TRUE(corner.x <= screenSize.x / 2 && corner.y <= 320) << box->object->name;
    }
}

struct FrontScreens : testing::TestWithParam<float> {};

}

TEST_P(FrontScreens, fitInEveryLanguage)
{
    using enum MENUCHOICE_MODE;
    const struct {
        const char*     scene;
        MENUCHOICE_MODE choice  = NONE;
        float           seconds = 0.4f;    // until all is in place
    } screens[] = {
        {"Consent"},
        {"Health"},
        {"Menu_Title", NONE, 2.5f},
        {"Menu_TopMenu", NONE, 2},
        {"Menu_OptMenu"},
        {"Menu_SelectLanguage"},
        {"Menu_WebDisp", MANUAL},
        {"Menu_WebDisp", INFORMATION},
        {"Menu_WebDisp", PPOLICY},
        {"Menu_WebDisp", RIYOU},
        {"Menu_FirstPlayAnim", NONE, 1},
    };

    Player player("", {.fps = 20, .screen = {GetParam(), 640}});
    for (int language = 0; language < int(LANGUAGE_CODE::MAX); ++language) {
        ktTextManager::Initialize(LANGUAGE_CODE(language));
        for (const auto& screen : screens) {
            const std::string name = fmt::format("{}-{}-{}", screen.scene, nameOf(screen.choice), ktLanguage::GetSysLanguage_FileName());
            SCOPED_TRACE(name);
            zefaKitchen::Destroy_Kitchen();
            zefaControl::Destroy_ZefaControl();
            _MenuSystem::SET_MENU_CHOICE_MODE(screen.choice);
            loadScene(screen.scene);
            player.wait(screen.seconds);

            player.picture(name);
            expectReadable();
            expectTouchable();
        }
        for (const FIRST_PLAY_ANIM_TBL& line : MENU_FirstPlayAnim::s_FirstPlayAnimTbl) {
            findObject("Her words")->need<ktFontText>()->SetText(zefaTextTable::Get(line.TextNo));
            expectReadable();
        }
    }
}

INSTANTIATE_TEST_SUITE_P(NarrowAndWide, FrontScreens, testing::Values(852.f, 1136.f));
