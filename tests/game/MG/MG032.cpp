/*
 * Skims foam by drawing circles and checks which circles take blobs off, and how the froth rises
 * until it boils over. FoamCook starts the scene and reads the blobs from the game and the skimmed
 * number from the meter. The froth is also tried by itself, with the blob count set by hand, so
 * that its rise doesn't depend on how blobs appear.
 */
#include "game/Common/Meter/MG_Meter.hpp"
#include "game/MG/MG032/MG032_Aku_00.hpp"
#include "game/MG/MG032/MG032_Aku_01.hpp"
#include "game/MG/MG032/MG032_Main.hpp"
#include "tests/game/MG/MG032_Hand.hpp"
#include "tests/player/Cook.hpp"

using enum MINIGAMESCORE;

namespace {

constexpr const char* SCENE = "MG032_Aku";

struct FoamCook : Cook {
    FoamCook() : Cook(SCENE) { waitForPlay(); }

    const List<Ref<MG032_Aku_01>>& blobs() const { return game<MG032_Main>()->GetBlobs(); }
    int                            skimmed() const { return MG_Meter::getNormaBar_Target(); }
    void                           waitForBlobs(int count)
    {
        waitFor("the blobs", [&] { return std::ssize(blobs()) >= count; });
    }
};

}

TEST(MG032_Main, isFair) { expectFairGame(SCENE, 0, skimFoam); }

TEST(MG032_Main, oneCircleTakesAllThatLiesInIt)
{
    FoamCook cook;
    cook.waitForBlobs(3);
    // Puts the blobs close together, one unit short of their full way, so that a single circle can
    // hold them all.
    for (const auto& blob : cook.blobs()) blob->Initialize(0, blob->c_fLen_Move - 1, cook.game<MG032_Main>()->m_objLinkedTpCollider);
    cook.circle(cook.blobs().front(), 90);
    EXPECT_EQ(cook.skimmed(), 3);
}

TEST(MG032_Main, aCircleIsDrawnInOneGo)
{
    const struct {
        const char* path;
        // Signed parts of a full turn. Two halves would make a whole, but the lift between them
        // breaks it; 0.6 and then -0.5 leave only 0.1; 0.85 is enough in either direction.
        float       first, second;    // turns
        bool        isLifted, isTaken;
    } cases[] = {
        {"lifted half-way", 0.5f, 0.5f, true, false},
        {"there and back", 0.6f, -0.5f, false, false},
        {"more than three quarters", 0.85f, 0, false, true},
        {"the other way round", -0.85f, 0, false, true},
    };
    constexpr float RADIUS = 85;

    FoamCook cook;
    for (const auto& c : cases) {
        cook.waitForBlobs(1);
        // Read anew for each case, since all of them share one game and its meter goes on
        // counting.
        const int  before = cook.skimmed();
        const Spot blob   = cook.blobs().front();
        cook.touch(blob + vec2(RADIUS, 0));
        cook.moveAround(blob, RADIUS, c.first);
        if (c.isLifted) {
            cook.lift();
            // The far side, where the first half turn ended, so that the lift is all that
            // interrupts the circle.
            cook.touch(blob + vec2(-RADIUS, 0));
        }
        if (c.second != 0) cook.moveAround(blob, RADIUS, c.second);
        cook.lift();
        cook.frames(2);
        // Asks only for an increase, as the circle may take in other blobs that lie near.
        EXPECT_EQ(cook.skimmed() > before, c.isTaken) << c.path;
    }
}

TEST(MG032_Main, boilsOverWhenNobodySkims)
{
    FoamCook cook;
    EXPECT_EQ(cook.waitForGrade(35), BAD_ZERO);
    EXPECT_TRUE(cook.game<MG032_Main>()->m_cmpAku00->IsOver());
}

TEST(MG032_Aku_00, risesWithMoreThanFiveBlobsAtTheRimAndSinksWithFewer)
{
    auto       player = Player::bare();
    const auto froth  = copy(loadTemplate("MG/032/froth"))->need<MG032_Aku_00>();
    // Gives the change in height over 60 frames with a fixed number of blobs; a negative result
    // means that the froth sinks.
    const auto rise   = [&](int blobs) {
        const float before = froth->GetHeight();
        froth->SetNgCount(blobs);
        player.frames(60);
        return froth->GetHeight() - before;
    };
    player.frames();
    EXPECT_GT(rise(10), 0.3f);
    // Five is the balance, where the height must not change at all.
    EXPECT_EQ(rise(5), 0);
    EXPECT_LT(rise(2), -0.1f);
    EXPECT_FALSE(froth->IsOver());
    // Enough blobs to bring the froth over the rim within the same 60 frames.
    rise(50);
    EXPECT_TRUE(froth->IsOver());
}
