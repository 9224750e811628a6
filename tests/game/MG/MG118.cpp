#include "engine/touch/Collider.hpp"
#include "game/Common/tool/Tool_Common.hpp"
#include "game/MG/MG118/MG118_Main.hpp"
#include "game/MG/MG118/MG118_Tbl.hpp"
#include "game/MG/MG118/MG118_Tools.hpp"
#include "tests/game/MG/MG118_Hand.hpp"
#include "tests/player/Cook.hpp"
#include "tests/player/OwnProcess.hpp"

namespace {

constexpr const char* SCENE = "MG118_PutFridge";

constexpr bool UP = true, DOWN = false;

// 40 long: from -20 to 20, and 3 more at each end.
MG118_Shelves shelves(List<MG118_Shelves::Thing> things) { return {-20, 20, std::move(things)}; }

}

TEST(MakeItFit, isFair) { expectFairGame(SCENE, 0, makeItFit); }

TEST(MakeItFit, theFreezerIsFair) { expectFairGame(SCENE, 1, makeItFit); }

TEST(MakeItFit, traysFitOnHard)
{
    for (const int variant : {2, 3}) expectSureHandExcels(SCENE, variant, makeItFit);
}

TEST(MakeItFit, noDishFitsAtOnceAndEachDoesAfterAFewMoves)
{
    constexpr float HALF_A_SHELF = 22.5f, BOWL = 18, BOX = 24;

    Player player;
    for (const auto* layouts : {&MG118_Tbl::InitPositionInfoTbls, &MG118_Tbl::InitPositionInfoTblsEx})
        for (const auto& layout : *layouts) {
            const bool    isFreezer = layouts == &MG118_Tbl::InitPositionInfoTblsEx;
            const float   width     = isFreezer ? BOX : BOWL;
            MG118_Shelves filled{-HALF_A_SHELF, HALF_A_SHELF, {}};
            for (const InitPositionInfo& info : layout) {
                const auto model = Tool_Common::Load(eRES_TOOL_COMMON(int(eRES_TOOL_COMMON::tool_reizou_10) + int(info.e)));
                filled.m_Things.push_back({{HALF_A_SHELF - info.x, info.up}, model->get<Box>()->size.x / 2});
            }
            EXPECT_FALSE(filled.CheckPutEnable(width));

            int moves = 0;
            for (; !filled.CheckPutEnable(width) && moves < 9; ++moves) {
                const auto move = filled.helpfulMove(width);
                ASSERT_TRUE(move);
                filled.AdjustTools(move->thing, move->to);
            }
            EXPECT_LE(moves, isFreezer ? 1 : 3);
        }
}

TEST(MakeItFit, roomIsAGapThatIsWiderThanTheDish)
{
    struct {
        const char*                how;
        List<MG118_Shelves::Thing> things;
        float                      width;
        std::optional<MG118_Place> room;
    } cases[] = {
        {"just as wide", {{{0, UP}, 13}, {{0, DOWN}, 13}}, 10, {}},
        {"a little wider, left end first", {{{0, UP}, 13}, {{0, DOWN}, 13}}, 9.9f, MG118_Place{18, UP}},
        {"between two", {{{-15, UP}, 8}, {{15, UP}, 8}, {{0, DOWN}, 23}}, 12, MG118_Place{0, UP}},
        {"only below", {{{0, UP}, 23}, {{13, DOWN}, 10}}, 12, MG118_Place{-10, DOWN}},
        {"a shelf without anything", {{{0, UP}, 23}}, 40, MG118_Place{0, DOWN}},
    };
    for (const auto& c : cases) {
        const auto room = shelves(c.things).CheckPutEnable(c.width);
        ASSERT_EQ(room.has_value(), c.room.has_value()) << c.how;
        if (!room) continue;
        EXPECT_FLOAT_EQ(room->x, c.room->x) << c.how;
        EXPECT_EQ(room->up, c.room->up) << c.how;
    }
}

TEST(MakeItFit, whatIsCarriedLeansOnOneNeighbourAndNeverSqueezesIn)
{
    const auto start = shelves({{{-15, UP}, 5}, {{0, UP}, 5}, {{12, UP}, 5}, {{0, DOWN}, 5}});
    struct {
        const char* how;
        MG118_Place wish, place;
        int         leansOn;
    } cases[] = {
        {"to a free place", {10, DOWN}, {10, DOWN}, -1},
        {"against a neighbour", {-7, UP}, {-10, UP}, 1},
        {"between two that stand too close", {6, UP}, {-15, UP}, -1},
        {"on top of one, where there is room beside it", {1, DOWN}, {10, DOWN}, 3},
        {"over the end of the shelf", {-40, DOWN}, {-18, DOWN}, -1},
    };
    for (const auto& c : cases) {
        auto      moved   = start;
        const int leansOn = moved.AdjustTools(0, c.wish);
        EXPECT_FLOAT_EQ(moved.m_Things[0].place.x, c.place.x) << c.how;
        EXPECT_EQ(moved.m_Things[0].place.up, c.place.up) << c.how;
        EXPECT_EQ(leansOn, c.leansOn) << c.how;
    }
}

TEST(MakeItFit, roomThatWasMadeCountsWhenTheTimeIsUp)
{
    static constexpr auto makeRoom = [](Cook& cook) {
        const auto game = cook.game<MG118_Main>();
        while (!game->IsPutEnable()) makeItFit(cook);
        return game->GetIngred();
    };
    struct {
        const char* done;
        void (*play)(Cook&);
        MINIGAMESCORE grade;
    } cases[] = {
        {"nothing", [](Cook&) {}, MINIGAMESCORE::BAD_ZERO},
        {"the dish let go before the drawer",
         [](Cook& cook) {
             const auto dish = makeRoom(cook);
             cook.drag(dish, Spot(dish) + vec2(150, 0));
         },
         MINIGAMESCORE::BAD},
        {"the dish still in the hand",
         [](Cook& cook) {
             const auto dish = makeRoom(cook);
             cook.touch(dish);
             cook.moveTo(dish->m_objPutIn);
         },
         MINIGAMESCORE::BAD},
    };
    for (const auto& c : cases)
        EXPECT_TRUE(inOwnProcess([&] {
            Cook cook(SCENE, 0, MG_RANK_DEF::HARD);
            cook.strip(c.done);
            cook.waitForPlay();
            c.play(cook);
            EXPECT_EQ(cook.waitForGrade(), c.grade) << c.done;
            cook.wait(2);
            return 0;
        }));
}
