#include "tests/game/MG/MG054_Hand.hpp"
#include "game/MG/MG054/MG054_DieDrawing.hpp"
#include "game/MG/MG054/MG054_DieDrawing_Data.hpp"

void cutShapes(Player& player)
{
    const auto game = findComponent<MG054_DieDrawing>();
    if (!game->isWaitingForPlayer()) return player.frames(1);

    const auto& data = game->data();
    if (!game->isShaking()) {
        for (const auto& mark : data->p_Marks)
            if (game->isFree(data->p_BaseData->position + vec3(mark->position.x, 0, mark->position.z))) return player.tap(mark);
        return player.tap(game->p_HintPos);
    }
    const Spot cutter = data->p_ItemData;
    player.touch(cutter);
    for (const float way : {60.f, -60.f, 60.f, -60.f, 60.f, -60.f}) player.moveTo(cutter + vec2(way, 0));
    player.lift();
}
