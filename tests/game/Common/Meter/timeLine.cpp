#include "game/Common/Meter/MG_CommandBar.hpp"
#include "game/Common/Meter/MG_CommandIcon.hpp"
#include "game/Common/Meter/MG_Meter.hpp"
#include "tests/player/Player.hpp"

class TimeLine : public testing::Test {
protected:
    static constexpr int STIR = MG_CommandBar::eZEFA_CMD_ICON_STIR, END = MG_CommandBar::eZEFA_CMD_ICON_END;

    int framesUntil(std::string_view what, const Player::Condition& condition)
    {
        const float from = player.seconds();
        player.waitFor(what, condition);
        return int(std::lround((player.seconds() - from) * 60));
    }
    int framesUntilDue(int no)
    {
        return framesUntil("an order to be due", [&] { return bar->zefaGetNowCmdBarCommandNo() == no; });
    }
    List<Ref<MG_CommandIcon>> icons() const { return bar->object->getAllBelow<MG_CommandIcon>(); }

    Player             player;
    Ref<MG_CommandBar> bar = MG_CommandBar::Entry(MG_Meter::Load(eMeterNo::MG_CommandBar), 0, 295, 0)->need<MG_CommandBar>();
};

TEST_F(TimeLine, bringsOrdersToTheRingOnTimeAndTellsEachMissOnce)
{
    EXPECT_EQ(bar->zefaSetCmdBarCommand(STIR, 0, 96, 30), 0);
    bar->zefaSetCmdBarCommand(STIR, 60, 96, 60);
    bar->zefaSetCmdBarCommand(END, 200, 96, 1);

    EXPECT_NEAR(framesUntilDue(0), 120, 2);
    EXPECT_NEAR(icons()[0]->object->worldPosition().x, bar->pPoint->worldPosition().x, 7);
    bar->zefaSetCurrentCmdOK();
    bar->zefaSetCurrentCmdOK();

    EXPECT_NEAR(framesUntilDue(1), 60, 1);
    const auto second = icons()[icons().size() - 2];
    EXPECT_NEAR(second->m_objLinkedIconBar02->worldPosition().x + 5 - second->object->worldPosition().x, 400, 0.1f) << "its tail";
    EXPECT_NEAR(framesUntil("the miss", [&] { return bar->zefaGetCurrentCmdNG(); }), 60, 1);
    EXPECT_FALSE(bar->zefaGetCurrentCmdNG());
    bar->zefaSetCurrentCmdNG();

    framesUntilDue(2);
    player.wait(10);
    EXPECT_FALSE(bar->zefaGetCurrentCmdNG()) << "the end waits for ever";
    EXPECT_EQ(icons().size(), 1u);
    EXPECT_EQ(bar->pPoint->childCount(), 3) << "rim, plate and the last picture";
}

TEST_F(TimeLine, standsStillUntilAMissIsAskedFor)
{
    bar->zefaSetCmdBarCommand(STIR, 0, 0, 0);    // without a window its tail has no length
    bar->zefaSetCmdBarCommand(STIR, 0, 96, 60);
    player.wait(5);
    EXPECT_NEAR(icons().back()->GetMove(), 95, 2);

    EXPECT_TRUE(bar->zefaGetCurrentCmdNG());
    bar->zefaSetCurrentCmdNG();
    EXPECT_NEAR(framesUntilDue(1), 95, 2);
}

TEST_F(TimeLine, takesTwentyOrdersAndFadesOutWhereverTheyAre)
{
    for (int no = 0; no < MG_CommandBar::MAX_CMD_ICON; ++no) bar->zefaSetCmdBarCommand(no % 6, 20 * no, 96, 300);
    EXPECT_EQ(bar->zefaSetCmdBarCommand(STIR, 0, 96, 60), MG_CommandBar::ACTIVE_NONE);
    EXPECT_EQ(bar->zefaGetLastCmdBarCommandNo(), 19);

    framesUntilDue(0);
    bar->zefaSetCurrentCmdOK();
    player.wait(1);
    bar->zefaFadeOutCmdIcon();
    EXPECT_FALSE(bar->IsFadeOutCmdIcon());
    framesUntil("the bar to have faded", [&] { return bar->IsFadeOutCmdIcon(); });
}

TEST_F(TimeLine, letsAnOrderBeCalledEarlyAndStopsForGood)
{
    for (const int wait : {0, 10, 500}) bar->zefaSetCmdBarCommand(STIR, wait, 96, 60);
    player.frames(20);
    bar->zefaSetNext2ActiveCmd();
    EXPECT_EQ(bar->zefaGetNowCmdBarCommandNo(), 0);
    player.frames(15);
    EXPECT_EQ(bar->pPoint->childCount(), 3) << "its picture is in the ring";

    bar->zefaStopCmdIcon();
    const float stoppedAt = icons()[1]->object->position.x;
    player.wait(12);
    EXPECT_EQ(icons()[1]->object->position.x, stoppedAt);
    EXPECT_EQ(icons()[2]->object->scale.x, 0) << "it never comes in";
    EXPECT_FALSE(bar->zefaGetCurrentCmdNG());
}

TEST_F(TimeLine, hurriesWhileNothingIsDue)
{
    bar->SetHurry(6);
    for (const int wait : {0, 300}) bar->zefaSetCmdBarCommand(STIR, wait, 480, 60);
    EXPECT_NEAR(framesUntilDue(0), 480 / 6 + 24, 2);
    EXPECT_NEAR(framesUntil("the miss", [&] { return bar->zefaGetCurrentCmdNG(); }), 60, 1) << "never the time to carry it out";
    bar->zefaSetCurrentCmdNG();
    EXPECT_NEAR(framesUntilDue(1), (300 - 60 - 24) / 6 + 24, 6);
}

TEST_F(TimeLine, passesOverWhatComesWhileAnotherIsDue)
{
    bar->zefaSetCmdBarCommand(STIR, 0, 60, 120);
    bar->zefaSetCmdBarCommand(END, 60, 60, 1);
    framesUntilDue(0);
    player.wait(1.5f);
    EXPECT_FALSE(bar->IsExhausted());
    bar->zefaSetCurrentCmdOK();
    EXPECT_TRUE(bar->IsExhausted());
    EXPECT_EQ(bar->zefaGetNowCmdBarCommandNo(), MG_CommandBar::ACTIVE_NONE);
}
