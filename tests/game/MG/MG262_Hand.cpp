/*
 * Drags the present piece to the mark, or passes a frame while there is none.
 */
#include "tests/game/MG/MG262_Hand.hpp"
#include "game/MG/MG262/MG262_Piece2.hpp"

void layPiece(Player& player)
{
    const auto game = findComponent<MG262_Piece2>();
    if (const Ref<Object> piece = game->GetPiece()) player.drag(piece, game->GetMark());
    else player.frames(1);
}
