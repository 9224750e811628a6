#include "game/core/ktFontText.hpp"
#include "game/gameflow/Table/RecipeTbl.hpp"
#include "game/kitchen/Menu_Window.hpp"
#include "game/kitchen/zefaFunc_Menu.hpp"
#include "game/kitchen/zefaMGName.hpp"
#include "game/tasks/task_SpriteButton.hpp"
#include "tests/player/Player.hpp"

using enum eSYS_LAYER_DEF;

TEST(Window, popsUpRunsAndShrinksAway)
{
    Player                 player;
    const Ref<Menu_Window> window = newObject("window")->add<Menu_Window>();
    window->SetAppScale(2, 3, 9);
    player.frames(30);
    window->SetOut();
    EXPECT_FALSE(window->IsExe());
    player.frames(35);
    EXPECT_TRUE(window->IsExe()) << "it cannot be closed while it opens";
    EXPECT_EQ(window->object->scale, vec3(2, 3, 1));

    window->SetOut();
    player.frames(10);
    EXPECT_FALSE(window->IsExe() || window->IsEnd());
    player.frames(5);
    EXPECT_TRUE(window->IsEnd() && window->object->scale.x == 0);
    window->Release();
    EXPECT_FALSE(findObject("window"));
}

TEST(Window, canRunBeforeItOpensAndOpenFromItsOwnSize)
{
    Player                 player;
    const Ref<Menu_Window> window = newObject("window")->add<Menu_Window>();
    window->object->scale         = vec3(0.5f);
    window->SetWaitApp();
    window->SetAppScaleRelative();
    player.frames(5);
    EXPECT_TRUE(window->IsExe());

    window->SetApp();
    EXPECT_TRUE(!window->IsExe() && window->object->scale.x == 0.5f);
    player.frames(65);
    EXPECT_TRUE(window->IsExe() && window->object->scale.x == 1);
}

TEST(MenuBoards, coverTheScreenAndFadeFromWhereTheyAre)
{
    Player            player;
    const Template<>  plain = zefaFunc_Menu::ReadZefa_WhiteBoard();
    const Ref<Object> black = zefaFunc_Menu::EntryZefa_BlackBoard(plain, {}, {0, 0, -5}, eL_2D_COM);
    const auto        alpha = [&] { return black->need<Renderer>()->colour.a; };
    EXPECT_NEAR(black->scale.x, 1136, 0.1f);
    EXPECT_EQ(black->angles.y, 0);
    EXPECT_EQ(zefaFunc_Menu::EntryZefa_WhiteBoard(plain, {})->angles.y, 180);

    EXPECT_EQ(alpha(), 0);
    player.frames(20);
    EXPECT_EQ(alpha(), 0.5f);
    zefaFunc_Menu::CloseZefa_BlackBoard(black);
    player.frames(5);
    EXPECT_NEAR(alpha(), 0.25f, 0.06f);
    player.frames(15);
    EXPECT_EQ(alpha(), 0);
}

TEST(MenuIcons, goByTrueNumbers)
{
    Player     player;
    const auto button =
        zefaFunc_Menu::EntryZefa_RecipeIcon_Button(zefaFunc_Menu::ReadZefa_RecipeIcon(), RECIPE_NO_DEF::_018, eL_2D_COM, {});
    EXPECT_EQ(button->object->name, "RecipeOya_016");
    EXPECT_EQ(button->object->getBelow<Renderer>()->sprite->name, "icon_RCP_018");

    const LoadedList<Sprite> steps = zefaFunc_Menu::ReadZefa_MGIcon_Recipe(RECIPE_NO_DEF::_001);
    player.waitFor("the icons", [] { return !ktFileIO_ASync::IsFileIOASync_End(); });
    ASSERT_EQ(steps->size(), 6u);
    EXPECT_EQ(steps->front()->name, "iconMG_oj_160");

    zefaFunc_Menu::EntryZefa_MGIcon(zefaFunc_Menu::ReadZefa_MGIcon_Base(), steps->front());    // there is no base: nothing happens
}

TEST(NameBanner, showsANameOnlyAtFullSize)
{
    Player                player;
    const Ref<zefaMGName> banner = copy(loadTemplate<zefaMGName>("kitchen/zefaMGName"));
    const auto            name   = [&] { return banner->m_objLabel->active() ? banner->m_objLabel->need<ktFontText>()->text : ""; };
    const auto            settle = [&] {
        player.waitFor(
                       "the banner", [&] { return banner->IsAnimEnd(); }, 0.5f);
    };
    player.frames(2);
    player.eachFrame = [&] { EXPECT_TRUE(name().empty() || banner->object->scale.x == 1); };

    banner->SetAnim_OutIn(GAME_NO_DEF::_016, 0);
    settle();
    EXPECT_EQ(name(), "Crack Eggs");
    banner->SetAnim_OutIn(GAME_NO_DEF::_016, 0);
    EXPECT_TRUE(banner->IsAnimEnd()) << "the same name";

    banner->SetAnim_OutIn(RECIPE_NO_DEF::_001);
    player.frames(16);
    banner->SetAnim_OutIn(RECIPE_NO_DEF::_002);    // while it grows
    settle();
    EXPECT_EQ(name(), RecipeTbl::GetName(RECIPE_NO_DEF::_002));

    banner->SetAnim_OutIn(RECIPE_NO_DEF::_003);
    player.frames(3);
    banner->SetAnim_Out();
    settle();
    EXPECT_EQ(banner->object->scale.x, 0) << "told to go in the middle of a change";
}
