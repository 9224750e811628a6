#include "engine/look/Renderer.hpp"
#include "engine/movement/Animator.hpp"
#include "game/Sound/SoundManager.hpp"
#include "game/kitchen/zefaOvenMeter.hpp"
#include "game/kitchen/zefaTimer.hpp"
#include "game/tasks/task_ModelInOut.hpp"
#include "tests/player/Player.hpp"

static Ref<zefaTimer> runningTimer(Player& player, int seconds)
{
    const auto timer = copy(loadTemplate<zefaTimer>("gauges/MG_Timer"), {}, {300, 100, 0});
    player.frames();
    timer->reset();
    timer->setFrame(seconds);
    timer->fadeIn();
    player.waitFor("the timer to be there", [&] { return timer->fadeEndCheck(); });
    return timer;
}

static bool ticks() { return SoundManager::IsPlay(SE::SE_JYOUCHU_LOOP_COUNT_BEFORE_END2); }
static bool rattles() { return SoundManager::IsPlay(SE::ZEFA4_MG701_SHOKKI); }

TEST(KitchenTimer, growsUrgentLeapsAwayAndComesBack)
{
    Player     player;
    const auto timer = runningTimer(player, 10);
    timer->setFrame(1);

    const struct {
        float second;
        bool  bell, legs;
    } moments[] = {{4.7f, false, false}, {5.1f, true, false}, {7.2f, true, false}, {7.6f, true, true}};
    for (const auto& at : moments) {
        player.waitFor("the time", [&] { return timer->getTimerMeter() >= at.second; });
        EXPECT_EQ(timer->m_pBell->need<Animator>()->speed() > 0, at.bell) << at.second;
        EXPECT_EQ(timer->m_pLeg->need<Animator>()->speed() > 0, at.legs) << at.second;
        EXPECT_TRUE(player.waitUpTo(0.15f, at.legs ? rattles : ticks)) << at.second;
        EXPECT_FALSE(at.legs ? ticks() : rattles()) << at.second;
    }
    player.waitFor("the time to be up", [&] { return timer->endCheck(); });
    EXPECT_NEAR(player.seconds(), 10.1f, 0.1f);
    EXPECT_EQ(timer->getTimerMeter(), 10);
    EXPECT_FALSE(rattles());
    player.wait(1);
    EXPECT_GT(timer->object->position.x, 700);

    timer->Start();
    player.wait(1);
    EXPECT_EQ(timer->object->position, vec3(300, 100, 0));
    EXPECT_TRUE(timer->object->angles.isZero());

    timer->stop();
    EXPECT_FALSE(ticks());
    player.wait(1);
    EXPECT_NEAR(timer->getTimerMeter(), 1, 0.1f);
    EXPECT_FALSE(timer->endCheck());
}

TEST(KitchenTimer, finishesItsLeapBeforeItGoes)
{
    Player     player;
    const auto timer = runningTimer(player, 1);
    player.waitFor("the time to be up", [&] { return timer->endCheck(); });
    timer->close();
    player.frames(20);
    EXPECT_TRUE(timer);
    player.frames(20);
    EXPECT_FALSE(timer);
}

TEST(KitchenTimer, forSeveralPlayersStaysInItsPlace)
{
    Player     player;
    const auto timer = zefaTimer_Multi::zefaTimerMeter(Ref<Object>(), eSYS_LAYER_DEF::eL_2D_COM, 1, 2, 50, 50, 0, 4, 2);
    timer->fadeIn();
    player.wait(2);
    EXPECT_TRUE(timer->endCheck());
    EXPECT_EQ(timer->object->position, vec3(0, 0, 276));
    EXPECT_EQ(timer->object->scale, vec3(2));
}

TEST(OvenDial, gradesTheNeedle)
{
    using enum ZEFA_OVEN_METER_RESULT;
    Player     player;
    const auto dial = zefaOvenMeter::EntryOvenMeter({}, 8, 0, 0, 0, 90, 0);
    EXPECT_EQ(dial->getMeterWide(), 75);

    const struct {
        float                  sector, needle;
        ZEFA_OVEN_METER_RESULT result;
    } cases[] = {
        {120, 30, BAD_LOW},   {120, 52.5f, BAD_LOW}, {120, 70, NORMAL_LOW},   {120, 75, NORMAL_LOW},
        {120, 100, GOOD},     {120, 160, GOOD},      {120, 165, NORMAL_OVER}, {120, 187.5f, BAD_OVER},
        {120, 350, BAD_OVER}, {340, 10, GOOD},       {340, 30, NORMAL_OVER},  {340, 90, BAD_LOW},
    };
    for (const auto& c : cases) {
        dial->setBaseRotAndWide(c.sector, 50);
        dial->setMovePos(c.needle);
        EXPECT_EQ(dial->getResult(), c.result) << c.needle << " for a sector at " << c.sector;
    }
}

TEST(OvenDial, isStartedAndStoppedByItsButtonsAndTriedAgain)
{
    Player     player;
    const auto dial = zefaOvenMeter::EntryOvenMeter({}, 8, 0, 0, 0, 50, 30);
    for (const char* attempt : {"first", "second"}) {
        dial->fadeIn();
        player.wait(0.6f);
        player.picture("waiting");
        EXPECT_EQ(dial->object->position, vec3(0)) << attempt;
        EXPECT_NEAR(findComponent<task_ModelInOut>()->object->position.x, 50, 0.1f) << "the arrow is at the sector";

        const vec2 buttons = Spot(dial->m_StartButton).pixel();
        player.drag(buttons, {568, 320});
        EXPECT_EQ(dial->getState(), ZEFA_OVEN_METER_STATE::IDLE) << "let go beside it";

        player.tap(buttons);
        EXPECT_FALSE(findComponent<task_ModelInOut>());
        player.wait(1);
        player.picture("running");
        EXPECT_FALSE(dial->isStop());
        player.tap(buttons);
        player.wait(1);
        EXPECT_TRUE(dial->isStop());
        EXPECT_NEAR(dial->getMeterPos(), 45 - 30, 6) << attempt;
        EXPECT_TRUE(dial->m_PmtObj->find("glad(Clone)")) << attempt;
        EXPECT_TRUE(dial->m_PmtObj->need("MG_meter_light_00")->shown());

        dial->fadeOut();
        player.waitFor("the dial to be away", [&] { return dial->fadeEndCheck(); });
        dial->setMovePos(0);
        dial->reset();
    }
    dial->close();
    player.waitFor(
        "the dial to go", [&] { return !dial; }, 1);
}
