/*
 * Works the potato cutter by rubbing, by number pad and by its lever, and reads back its mode, its
 * place and the count. A press can be charged again when IsDirection is over, so the tests wait
 * for that before they touch it or judge a finished charge.
 */
#include "game/MG/MG267/MG267_PotatoCutter.hpp"
#include "game/MG/MG267/scr267_Cutter.hpp"
#include "game/tasks/task_ChargeCommand.hpp"
#include "tests/game/MG/MG267_Hand.hpp"
#include "tests/player/Cook.hpp"

static constexpr const char* SCENE = "MG267_PotatoCutter";

TEST(PotatoPress, isFair) { expectFairGame(SCENE, 0, pressPotato); }

TEST(PotatoPress, onlyARightChargeCuts)
{
    Cook cook(SCENE);
    cook.strip("presses");
    cook.waitForPlay();
    TimeSystem::setLimit(0);
    const auto press = findComponent<scr267_Cutter>();
    const vec3 home  = press->object->position;

    // Right charges run from CHARGE_MAX to CHARGE_MAX_OVER - 1. The cases take both ends of that
    // range and the first value outside each.
    struct {
        const char*     charge;
        int             strokes;
        eMG267_FRY_MODE outcome;
        // The total after this case and not what the case adds, so it depends on the order of the
        // cases: 0, 0, 1, 2.
        int             cut;
    } cases[] = {
        {"too few", press->CHARGE_MAX - 1, eMG267_FRY_MODE::NONE, 0},
        {"too many", press->CHARGE_MAX_OVER, eMG267_FRY_MODE::STRONG, 0},
        {"just enough", press->CHARGE_MAX, eMG267_FRY_MODE::NORMAL, 1},
        {"nearly too many", press->CHARGE_MAX_OVER - 1, eMG267_FRY_MODE::NORMAL, 2},
    };
    for (const auto& c : cases) {
        rubPress(cook, c.strokes);
        cook.waitFor("the press", [&] { return !press->IsDirection(); });
        EXPECT_EQ(press->Get_Mode(), c.outcome) << c.charge;
        EXPECT_EQ(MG_Count::getMgCntMaru(), c.cut) << c.charge;
        EXPECT_EQ(press->object->position, home) << c.charge;
    }
}

TEST(PotatoPress, theNumberPadPressesAtOnce)
{
    Cook cook(SCENE);
    cook.waitForPlay();
    const auto press = findComponent<scr267_Cutter>();
    // The strong press cuts nothing, so the count of 1 awaited at the end comes from PAD_2 alone.
    for (const auto& [pad, outcome] : {std::pair{Key::PAD_3, eMG267_FRY_MODE::STRONG}, {Key::PAD_2, eMG267_FRY_MODE::NORMAL}}) {
        cook.waitFor("the press", [&] { return !press->IsDirection(); });
        cook.press(pad);
        cook.frames(2);
        EXPECT_EQ(press->Get_Mode(), outcome);
    }
    cook.waitFor("the cut", [] { return MG_Count::getMgCntMaru() == 1; });
}

TEST(PotatoPress, itsLeverCanBePumped)
{
    Cook cook(SCENE);
    cook.waitForPlay();
    const auto press = findComponent<scr267_Cutter>();
    cook.waitFor("the press", [&] { return !press->IsDirection(); });
    cook.touch(Spot(press->LOCATER_LINE) + vec2(-200, 260));
    // One way of 110 without the way back is enough for one command.
    cook.moveBy({0, -110});
    cook.frames(2);
    EXPECT_EQ(findComponent<task_ChargeCommand>()->GetCommandNum(), 1);
}
