#include "engine/touch/Touch.hpp"
#include "game/Sound/SoundManager.hpp"
#include "game/input/ktInputLength.hpp"
#include "game/input/ktTouchCheck_Direction.hpp"
#include "game/input/ktTouchCheck_Line.hpp"
#include "game/input/ktTouchCheck_Roll.hpp"
#include "game/input/ktTouchCheck_SideLine.hpp"
#include "game/input/ktTouchCheck_SpdLine.hpp"
#include "game/input/ktTouchDisp.hpp"
#include "tests/game/input/StrokeTable.hpp"

using Line = ktTouchCheck_Line;
using Roll = ktTouchCheck_Roll;

struct Strokes : StrokeTable {};
AT_BOTH_FRAME_RATES(Strokes);

TEST(StrokeAngles, windowsReachAcrossZeroAndIncludeTheirEnds)
{
    struct {
        float now, middle, half;
        bool  within;
    } cases[] = {{350, 10, 20, true}, {349, 10, 20, false}, {5, 350, 20, true}, {-10, 0, 15, true}, {-10, 0, 5, false}, {360, 0, 10, true}};
    for (const auto& c : cases) EXPECT_EQ(ktTouchCheck::ktCheckAngle(c.now, c.middle, c.half), c.within) << c.now << " at " << c.middle;
}

TEST_P(Strokes, aLineIsLongEnoughAndKeepsToItsBand)
{
    // clang-format off
    struct { const char* stroke; float r; bool onModel; List<vec2> places; bool accepted; } cases[] = {
        {"just long enough",           0,   false, {{0, 0}, {40, 0}, {80, 0}},              true },
        {"a pixel short",              0,   false, {{0, 0}, {40, 0}, {79, 0}},              false},
        {"backwards",                  0,   false, {{0, 0}, {-40, 0}, {-120, 0}},           false},
        {"a little back first",        0,   false, {{0, 0}, {-59, 0}, {90, 0}},             true },
        {"along the band's edge",      0,   false, {{0, 0}, {40, 59}, {90, 59}},            true },
        {"out of the band and back",   0,   false, {{0, 0}, {40, 62}, {90, 0}, {120, 0}},   false},
        {"long only by its slant",     0,   false, {{0, 0}, {70, 55}},                      false},
        {"from the start's edge",      270, false, {{59, 0}, {59, -81}},                    true },
        {"from beside the start",      270, false, {{61, 0}, {61, -120}},                   false},
        {"slanting",                   225, false, {{0, 0}, {-60, -60}},                    true },
        {"from the model",             90,  true,  {{50, 0}, {50, 82}},                     true },
        {"from beside the model",      90,  true,  {{70, 0}, {70, 120}},                    false},
        {"sliding onto the model",     90,  true,  {{0, -90}, {0, 0}, {0, 120}},            false},
    };
    // clang-format on
    for (const auto& c : cases) {
        const auto line = c.onModel ? Line::ktSetCheckLineCommandTask_Model(ball, c.r, true)
                                    : Line::ktSetCheckLineCommandTask(game, MIDDLE.x, MIDDLE.y, c.r, true);
        through(c.places);
        player.lift();
        EXPECT_EQ(line->ktCheckLineCommand() == LINE_MOVE_FLAG_COMMAND, c.accepted) << c.stroke;
        line->ktReleaseLineCommandTask();
    }
}

TEST_P(Strokes, aLineReachesToWhereTheFingerIsLifted)
{
    for (const auto& [lifted, accepted] : {std::pair{vec2(90, 0), true}, {vec2(70, 0), false}, {vec2(90, 70), false}}) {
        const auto line = Line::ktSetCheckLineCommandTask(game, MIDDLE.x, MIDDLE.y, 0, true);
        through({{0, 0}, {50, 0}});
        Feed::finger(0, TouchPhase::ENDED, MIDDLE + lifted);    // it was on its way since the last frame
        player.frames();
        EXPECT_EQ(line->ktCheckLineCommand() == LINE_MOVE_FLAG_COMMAND, accepted) << lifted.x << ' ' << lifted.y;
        player.lift();
        line->ktReleaseLineCommandTask();
    }
}

TEST_P(Strokes, aLineCanBeginWhereTheFingerTurnsRound)
{
    const auto line = Line::ktSetCheckLineCommandTask_Model(ball, 90, false);
    line->ktSetLineCommandTurn();
    through({{0, 40}, {0, -50}, {0, 20}});
    EXPECT_EQ(line->ktCheckLineCommand(), LINE_MOVE_FLAG_TOUCH_MOVE) << "it is not long enough yet";
    through({{0, 35}});
    EXPECT_EQ(line->ktCheckLineCommand(), LINE_MOVE_FLAG_COMMAND);
}

TEST_P(Strokes, aLineTellsItsStepsAndLeadsItsArrow)
{
    const auto line = Line::ktSetCheckLineCommandTask_Model(ball, 0, false);
    line->ktSetLineCommandYaji_Object(MG_Line::Load(MG_LINE_PAT_YAJI_S));
    const Ref<MG_Line> guide = line->GetYajiTask();

    through({{0, 0}});
    EXPECT_EQ(line->ktCheckLineCommand(), LINE_MOVE_FLAG_JUST_TOUCH);
    through({{40, 0}});
    EXPECT_EQ(line->ktCheckLineCommand(), LINE_MOVE_FLAG_TOUCH_MOVE);
    EXPECT_NEAR(line->ktGetLineCommandMoveRatio(), 0.25f, 0.02f);
    EXPECT_EQ(guide->getState(), INST_CHANGE_TYP::INST_LINE_OUT_HALF);
    player.lift();
    EXPECT_EQ(line->ktCheckLineCommand(), LINE_MOVE_FLAG_JUST_RELEASE);

    player.stroke(ball, 0, 100);
    player.wait(0.5f);
    EXPECT_EQ(line->ktCheckLineCommand(), LINE_MOVE_FLAG_COMMAND) << "it holds its answer";
    EXPECT_FALSE(guide->getCellLine()->shown());

    line->ktCheckLineStop();
    player.stroke(ball, 0, 100);
    EXPECT_EQ(line->ktCheckLineCommand(), LINE_MOVE_FLAG_NO_TOUCH) << "stopped";

    through({{0, 0}});
    line->ktCheckLineRestart();
    line->ktSetLineCommandTouchOneRelease();
    through({{10, 0}, {20, 0}, {120, 0}});
    player.lift();
    EXPECT_EQ(line->ktCheckLineCommand(), LINE_MOVE_FLAG_NO_TOUCH) << "that finger was down already";
    player.stroke(ball, 0, 100);
    EXPECT_EQ(line->ktCheckLineCommand(), LINE_MOVE_FLAG_COMMAND);

    zefaGameInfo::SET_MG_STATE(MG_STATE_DEF::END);
    EXPECT_EQ(line->ktCheckLineCommand(), LINE_MOVE_FLAG_NO_TOUCH) << "after the end";
    line->ktReleaseLineCommandTask();
    EXPECT_FALSE(guide);
}

TEST_P(Strokes, lengthsGrowWithTheScreen)
{
    ktInputLength::sameDist = ktInputLength::sameScreen = 2;
    const auto line                                     = Line::ktSetCheckLineCommandTask(game, MIDDLE.x, MIDDLE.y, 0, true);
    through({{110, 0}, {269, 110}});
    EXPECT_EQ(line->ktCheckLineCommand(), LINE_MOVE_FLAG_TOUCH_MOVE);
    through({{272, 110}});
    EXPECT_EQ(line->ktCheckLineCommand(), LINE_MOVE_FLAG_COMMAND);
}

TEST_P(Strokes, countWhereThePictureIsWhenTheWindowHasGrown)
{
    const auto line = Line::ktSetCheckLineCommandTask(game, MIDDLE.x, MIDDLE.y, 0, true);
    const auto roll = Roll::SetTask(game, MIDDLE.x, MIDDLE.y, 100, false);
    const auto saw  = ktTouchCheck_SideLine::ktSetCheckSideLineCommandTask(game, int(MIDDLE.x), int(MIDDLE.y), 0, false);
    roll->SetOneCommandStopFlag(true);
    player.frames();
    screenSize = {1704, 1280};
    player.frames();

    player.stroke(ball, 0, 150);
    EXPECT_NE(line->ktCheckLineCommand(), LINE_MOVE_FLAG_COMMAND) << "it has to be longer now";
    player.stroke(ball, 0, 170);
    EXPECT_EQ(line->ktCheckLineCommand(), LINE_MOVE_FLAG_COMMAND);
    player.circle(ball, 190);
    EXPECT_TRUE(roll->kt_CheckRollCommand());
    player.drag(Spot(ball) + vec2(-170, 0), Spot(ball) + vec2(170, 0));
    EXPECT_EQ(saw->ktCheckSideLineCommandAngle(), 0);
}

TEST_P(Strokes, aFlickIsClassedByItsSpeed)
{
    using enum eTPSPEED;
    // clang-format off
    struct { float angle, speed; eTPSPEED expected; } cases[] = {
        {180, 640, AVOID}, {180, 690, MIN}, {180, 1970, MIN}, {180, 2030, NORMAL}, {180, 5290, NORMAL}, {180, 5370, FAST},
        {180, 7950, FAST}, {180, 8050, MAX}, {95, 3000, NORMAL}, {85, 3000, NONE}, {0, 3000, NONE},
    };
    // clang-format on
    for (const auto& c : cases) {
        const auto flick = ktTouchCheck_SpdLine::ktSetCheckLineCommandTask_Model(ball, 180, true);
        flick->SetStartSpdCheck();
        player.swipe(goal, 180, 3000);    // begun elsewhere
        player.swipe(ball, c.angle, c.speed);
        player.frames(2);
        EXPECT_EQ(flick->GetCommandSpd(), c.expected) << c.speed << " at " << c.angle;
        EXPECT_EQ(flick->ktCheckLineCommand(), c.expected == NONE ? SPD_LINE_MOVE_FLAG_NO_TOUCH : SPD_LINE_MOVE_FLAG_COMMAND) << c.speed;
        flick->ktReleaseLineCommandTask();
    }
}

TEST_P(Strokes, circlingGivesACommandForEachThreeQuarters)
{
    // clang-format off
    struct { const char* circling; float radius, turns; ROLL_CHECK_MUKI_ lock; int commands; } cases[] = {
        {"not quite",            90,  0.73f, ROLL_CHECK_MUKI_STOP, 0},
        {"just enough",          90,  0.77f, ROLL_CHECK_MUKI_STOP, 1},
        {"on and on, clockwise", 90, -3.4f,  ROLL_CHECK_MUKI_STOP, 4},
        {"the wanted way",       90, -1,     ROLL_CHECK_MUKI_R,    1},
        {"the other way",        90,  2,     ROLL_CHECK_MUKI_R,    0},
        {"at the ring's edge",   99,  1,     ROLL_CHECK_MUKI_L,    1},
        {"outside the ring",     104, 2,     ROLL_CHECK_MUKI_STOP, 0},
        {"in the dead centre",   3,   2,     ROLL_CHECK_MUKI_STOP, 0},
    };
    // clang-format on
    for (const auto& c : cases) {
        const auto roll = Roll::SetTask_Model(game, ball, 100, false);
        roll->ktSetRollCommands_LockAngle(c.lock);
        int commands     = 0;
        player.eachFrame = [&] { commands += roll->kt_CheckRollCommand(c.turns < 0 ? ROLL_CHECK_MUKI_R : ROLL_CHECK_MUKI_L); };
        player.circle(ball, c.radius, c.turns);
        player.eachFrame = {};
        EXPECT_EQ(commands, c.commands) << c.circling;
        roll->ktReleaseRollCommandTask();
    }
}

TEST_P(Strokes, circlingBeginsInItsWindowAndCanBeTakenUpAgain)
{
    const auto roll = Roll::SetTask(game, MIDDLE.x, MIDDLE.y, 100, 90, 30, false, true);
    roll->ktSetRollCommandRecordFlag(true);
    through({{-70, 40}});
    EXPECT_EQ(roll->kt_CheckRollCommandStatus(), ROLL_MOVE_FLAG_NO_TOUCH);
    through({{0, 80}});
    EXPECT_EQ(roll->kt_CheckRollCommandStatus(), ROLL_MOVE_FLAG_JUST_TOUCH);
    through({{80, 0}});
    EXPECT_NEAR(roll->ktGetRollCommandPicAngle(0), 90, 1);
    through({{110, 0}});
    EXPECT_EQ(roll->kt_CheckRollCommandStatus(), ROLL_MOVE_FLAG_JUST_RELEASE) << "it left the ring";
    player.lift();

    roll->SetOneCommandStopFlag(true);
    through({{0, 80}, {80, 0}, {0, -80}, {-80, 0}});
    player.lift();
    EXPECT_TRUE(roll->kt_CheckRollCommand()) << "the first quarter was kept, and so is the command";
}

TEST_P(Strokes, sawingReachesBothEndsInOneTouch)
{
    // clang-format off
    struct { const char* sawing; float r; List<vec2> places; int firstEnd; } cases[] = {
        {"forth, then back",       0,  {{0, 0}, {81, 0}, {0, 0}, {-81, 0}},        1},
        {"back, then forth",       0,  {{-81, 0}, {81, 0}},                        0},
        {"one end too short",      0,  {{120, 0}, {-79, 0}},                      -1},
        {"off the line between",   0,  {{120, 0}, {0, 62}, {-120, 0}},            -1},
        {"more beside than along", 0,  {{120, 0}, {-56, 59}},                     -1},
        {"upright",                90, {{50, -100}, {-50, 100}},                   0},
    };
    // clang-format on
    for (const auto& c : cases) {
        const auto saw = ktTouchCheck_SideLine::ktSetCheckSideLineCommandTask(game, int(MIDDLE.x), int(MIDDLE.y), c.r, false);
        through(c.places);
        player.lift();
        if (c.firstEnd < 0) player.tap(MIDDLE + vec2(-120, 0));    // a new touch begins anew
        EXPECT_EQ(saw->ktCheckSideLineCommandAngle(), c.firstEnd) << c.sawing;
        saw->ktReleaseSideLineCommandTask();
    }
}

TEST_P(Strokes, sawingThatIsGivenUpBringsItsArrowBack)
{
    const auto guide = arrow(MG_LINE_PAT_SLIDE);
    const auto saw   = ktTouchCheck_SideLine::ktSetCheckSideLineCommandTask(game, int(MIDDLE.x), int(MIDDLE.y), 0, false);
    saw->ktSetSideLineCommandYaji(MG_LINE_PAT_SLIDE, guide);
    through({{0, 0}, {90, 0}, {0, 0}});
    EXPECT_EQ(guide->getState(), INST_CHANGE_TYP::INST_LINE_OUT_HALF);

    player.lift();
    player.wait(3);
    EXPECT_EQ(guide->getLineStatus(), INST_IN);
}

TEST_P(Strokes, aDragCountsFromWhereItFindsItsWindow)
{
    // clang-format off
    struct { const char* drag; List<vec2> places; bool done; } cases[] = {
        {"down",                   {{0, 0}, {0, -81}},                       true },
        {"too short",              {{0, 0}, {0, -79}},                       false},
        {"out of the window",      {{0, 0}, {150, -40}},                     false},
        {"astray, then down",      {{0, 0}, {150, 0}, {150, -81}},           true },
        {"astray, then too short", {{0, 0}, {60, 10}, {60, -65}},            false},
        {"down, then astray",      {{0, 0}, {0, -90}, {0, -95}, {40, -95}},  false},
        {"beside the model",       {{80, 0}, {80, -120}},                    false},
    };
    // clang-format on
    for (const auto& c : cases) {
        const auto drag = ktTouchCheck_Direction::Entry(ball, Camera::main(), 225, 315);
        player.frames();
        through(c.places);
        EXPECT_EQ(drag->IsInput(), c.done) << c.drag;
        player.lift();
        EXPECT_FALSE(drag->IsInput()) << c.drag;
        drag->Release();
    }

    const auto drag = ktTouchCheck_Direction::Entry(ball, Camera::main());
    drag->Set_SpdCheck();
    player.frames();
    player.swipe(ball, 30, 6000);
    EXPECT_EQ(drag->Get_Speed(), eTPSPEED::FAST);
}

TEST_P(Strokes, theTrailStaysASecondAndEndsWithTheGame)
{
    const auto trail  = ktTouchDisp::SetTask(game, ktTouchDisp::Load(), 0);
    const auto pieces = [&] { return trail->object->need("TouchDispModelSave")->childCount(); };
    through({{0, 0}, {6, 0}, {9, 0}});
    EXPECT_EQ(pieces(), 1);
    EXPECT_TRUE(SoundManager::IsPlay(SE::SE_KAWAMUKI_JYAGAIMO));
    through({{12, 0}});
    EXPECT_EQ(pieces(), 3);
    player.moveAround(ball, 120, 1);
    player.lift();
    player.picture("trail");
    player.wait(0.9f);
    EXPECT_GT(pieces(), 3);
    player.wait(0.2f);
    EXPECT_EQ(pieces(), 0);

    through({{-400, 0}, {400, 0}});
    EXPECT_EQ(trail->GetLineMode(), eTOUCHDISP_MODE::TOUCH);
    through({{-400, 0}});
    EXPECT_EQ(trail->GetLineMode(), eTOUCHDISP_MODE::DELLINE) << "too long";
    through({{0, 0}, {50, 0}});

    zefaGameInfo::SET_MG_STATE(MG_STATE_DEF::REPORT);
    through({{100, 0}, {150, 0}});
    EXPECT_EQ(pieces(), 0);
}

TEST_P(Strokes, aFadingTrailClearsItselfAway)
{
    const auto trail = ktTouchDisp::SetTask_Effect(game, ktTouchDisp::Load(eZEFA_TOUCH_LINE_FILE_NO::WHITE), 0);
    player.circle(ball, 150, 1);
    player.picture("trail");
    const Ref<Object> holder = trail->object->need("TouchDispModelSave");
    EXPECT_GT(holder->childCount(), 10);
    player.wait(0.5f);
    EXPECT_EQ(holder->childCount(), 0);
}

TEST_P(Strokes, noFingerCountsBetweenTheEndOfPlayAndTheResult)
{
    using enum MG_STATE_DEF;
    through({{0, 0}});
    for (const auto& [state, counts] : {std::pair{RUN, true}, {END, false}, {REP_BEF, false}, {REPORT, true}}) {
        zefaGameInfo::SET_MG_STATE(state);
        EXPECT_EQ(ktInput::IsTpDat(), counts) << nameOf(state);
    }
}
