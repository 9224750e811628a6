/*
 * Drags pieces to their mark in several variants of the scene, and checks how a piece is carried
 * and how far from the mark it may be dropped.
 */
#include "game/MG/MG262/MG262_Piece2.hpp"
#include "tests/game/MG/MG262_Hand.hpp"
#include "tests/player/Cook.hpp"

namespace {

constexpr const char* SCENE = "MG262_Piece2";
constexpr int         RAMEN = 1, RICE = 4;

}

TEST(LayingPieces, isFair) { expectFairGame(SCENE, RAMEN, layPiece); }

TEST(LayingPieces, everyOtherDishCanBeLaidOnHard)
{
    // Variant 1 is left out here because it is RAMEN, which isFair plays.
    for (const int variant : {0, 2, 3, 4, 5}) expectSureHandExcels(SCENE, variant, layPiece);
}

TEST(LayingPieces, aPieceIsCarriedOverTheDish)
{
    Cook cook(SCENE, RICE);
    cook.waitForPlay();
    const auto        game  = cook.game<MG262_Piece2>();
    const Ref<Object> piece = game->GetPiece(), mark = game->GetMark();
    cook.touch(piece);
    cook.moveTo(mark);
    // The finger is still down, so the heights are compared while the piece is being carried.
    EXPECT_GT(piece->position.y, mark->position.y);
}

TEST(LayingPieces, onTheWrongPlaceAPieceGoesBackToTheTray)
{
    Cook cook(SCENE, RAMEN);
    cook.waitForPlay();
    const auto        game  = cook.game<MG262_Piece2>();
    const Ref<Object> piece = game->GetPiece(), mark = game->GetMark();
    const vec3        tray = piece->position;
    cook.strip("missed");

    // clang-format off
    struct { const char* where; vec2 beside; bool stays; } cases[] = {
        {"far away",    {0, 95}, false},
        {"near enough", {0, 60}, true},
    };
    // clang-format on
    for (const auto& c : cases) {
        // The miss has to come before the hit: it brings the same piece back to the tray, and the
        // second case drags it again.
        cook.waitFor("the piece", [&] { return game->GetPiece() == piece; });
        EXPECT_EQ(piece->position, tray);
        cook.drag(piece, Spot(mark) + c.beside);
        cook.wait(1);
        EXPECT_EQ(mark->active(), !c.stays) << c.where;
    }
}
