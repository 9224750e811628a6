#include "game/kitchen/ZefaCurtain.hpp"

#include "engine/look/Renderer.hpp"

#include <gtest/gtest.h>

namespace {
struct Curtain : testing::Test {
    Ref<ZefaCurtain> curtain = ZefaCurtain::Entry(ZefaCurtain::Load());

    float secondsUntilItRests(float frame = 1 / 60.f) const
    {
        float seconds = 0;
        for (; curtain->Get_FadeStatus() == SCENE_WHITE_FADE_STATUS::MOVE && seconds < 5; seconds += frame) runFrame(frame);
        runFrame(frame);    // for the last panels' own fades
        return seconds;
    }

    // How many whole panels are to be seen.
    float cover() const
    {
        float panels = 0;
        for (Object* part = curtain->object->firstChild(); part; part = part->next())
            if (const Ref<Renderer> panel = part->get<Renderer>(); panel && part->shown()) panels += panel->colour.a;
        return panels;
    }
};
}

TEST_F(Curtain, closesAndOpensInAThirdOfASecondAtAnyFrameRate)
{
    for (const float frame : {1 / 60.f, 1 / 30.f, 1 / 59.5f, 1 / 60.5f}) {
        SCOPED_TRACE(1 / frame);
        curtain->SetClose();
        EXPECT_NEAR(secondsUntilItRests(frame), 21 / 60.f, 1.5f * frame);
        EXPECT_TRUE(curtain->IsClosed());
        EXPECT_EQ(cover(), 32);

        curtain->SetOpen();
        EXPECT_NEAR(secondsUntilItRests(frame), 21 / 60.f, 1.5f * frame);
        EXPECT_TRUE(curtain->IsOpened());
        EXPECT_EQ(cover(), 0);
    }
}

TEST_F(Curtain, endsAsItWasLastAskedTo)
{
    // c: close; o: open; each dot is seven frames, a third of a movement.
    for (const std::string_view wishes : {"o", "c.o", "c.o.c", "c....o.c", "c....o.c.o", "c....c", "c...o...c...o...c"}) {
        for (const char wish : wishes)
            if (wish == 'c') curtain->SetClose();
            else if (wish == 'o') curtain->SetOpen();
            else
                for (int i = 0; i < 7; ++i) runFrame(1 / 60.f);
        secondsUntilItRests();

        const bool closed = wishes.back() == 'c';
        EXPECT_EQ(curtain->IsClosed(), closed) << wishes;
        EXPECT_EQ(curtain->go->shown(), closed) << wishes;
        EXPECT_EQ(cover(), closed ? 32 : 0) << wishes;

        curtain->SetOpen();
        secondsUntilItRests();
    }
}
