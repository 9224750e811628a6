/*
 * Hands out places in rows and makes the pieces that have landed hop when another joins them.
 * m_iPlaces counts the places given, so a call of NextPlace cannot be taken back; m_Guests keeps
 * each landed piece with the height it rests at.
 */
#include "game/MG/MG022/MG022_Ageru3_Pad.hpp"
#include "engine/content/Filled.hpp"
#include "engine/world/Routine.hpp"
#include "game/MG/Common/loosePieces.hpp"
#include "game/core/ktSysDef.hpp"
#include "game/tasks/Counting.hpp"

CONTENT(MG022_Ageru3_Pad, positive(m_iColumns), m_vec2Room, m_fFloor);

// Neighbours overlap a little, so that every other one lies higher.
vec3 MG022_Ageru3_Pad::NextPlace(int all)
{
    constexpr float HIGHER = 0.6f;

    const int number = m_iPlaces++, row = number / m_iColumns;
    // With 4 columns, numbers 0 to 3 give 0, 1, 0, 1 and numbers 4 to 7 give 1, 0, 1, 0, like a
    // chessboard.
    return vec3(0, m_fFloor + HIGHER * float((number + row) % 2), 0) + placeInRows(number, all, m_iColumns, m_vec2Room);
}

void MG022_Ageru3_Pad::Welcome(Ref<Object> ingred)
{
    constexpr float NEXT = 4;    // 60ths of a second

    float wait = 0;
    for (const Place& place : m_Guests) run(this, func_Hop(place, wait += NEXT));
    // Added after the loop, so the newcomer does not hop for itself.
    m_Guests.push_back({ingred, ingred->position.y});
}

Routine MG022_Ageru3_Pad::func_Hop(Place place, float wait)
{
    constexpr float HEIGHT = 3, FRAMES = 16;

    co_await frames(wait);
    bool hasLanded = false;
    for (float count = 0; !hasLanded; co_await nextFrame()) {
        hasLanded                = countTo(count, FRAMES);
        // Counted from the stored height, so that hops that overlap cannot lift a piece for good.
        place.ingred->position.y = place.height + HEIGHT * halfWave(count / FRAMES);
    }
}
