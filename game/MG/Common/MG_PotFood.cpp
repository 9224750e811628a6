#include "game/MG/Common/MG_PotFood.hpp"
#include "game/MG/Common/throwShadows.hpp"
#include "game/core/ktSysDef.hpp"
#include "game/model/ktMath_Def.hpp"
#include "game/tasks/Counting.hpp"
#include <algorithm>

CONTENT(MG_PotFood, m_fRadius, m_fRoom, m_fSpoonRoom, m_fBob, m_fLongestTurn, m_fCalm, m_fFollow, m_fGather, m_objSpoon);

static vec2 onSurface(vec3 place) { return {place.x, place.z}; }

void MG_PotFood::AddSpeed(float degrees) { m_fTarget = std::clamp(m_fTarget + degrees, -m_fLongestTurn, m_fLongestTurn); }

void MG_PotFood::Hop(float speed)
{
    for (Piece& piece : m_Pieces) piece.rise = speed * randomFloat(0.7f, 1.2f);
}

void MG_PotFood::Replace(Ref<Object> piece, Ref<Object> another)
{
    const auto old = std::ranges::find(m_Pieces, piece, &Piece::thing), now = std::ranges::find(m_Pieces, another, &Piece::thing);
    now->place      = old->place;
    now->way        = old->way;
    another->angles = Angles(piece->angles);
    another->setActive(true);
    destroy(piece);
}

void MG_PotFood::frame()
{
    gather();

    // In steps of a frame at most: a slow machine would throw the pieces about.
    for (float left = ktSysDef::ktCOUNT_UP(); left > 0; left -= 1) drift(std::min(left, 1.f));
    show();
}

void MG_PotFood::gather()
{
    std::erase_if(m_Pieces, [this](const Piece& piece) {
        const bool isTakenOut = piece.thing && piece.thing->parent() != object;
        if (isTakenOut) throwShadows(piece.thing, true);
        return !piece.thing || isTakenOut;
    });
    if (int(m_Pieces.size()) == object->childCount()) return;

    for (const Ref<Object>& thing : object->children())
        if (std::ranges::find(m_Pieces, thing, &Piece::thing) == m_Pieces.end()) {
            m_Pieces.push_back({.thing = thing, .phase = randomFloat(0, 1), .place = thing->position});
            throwShadows(thing, false);
        }
}

void MG_PotFood::drift(float frames)
{
    constexpr float FOLLOW = 0.08f, WEIGHT = 0.035f, SINK = 0.3f;

    m_fTime += frames;
    m_fTarget -= std::clamp(m_fTarget, -m_fCalm * frames, m_fCalm * frames);
    m_fSpeed += std::clamp(m_fTarget - m_fSpeed, -m_fFollow * frames, m_fFollow * frames);
    const float turn = ktMath_Def::DEG_TO_RAD(m_fSpeed);

    for (Piece& piece : m_Pieces) {
        if (!piece.thing->shown()) continue;

        // It falls through the air, and is pushed up again in the broth.
        piece.rise -= (piece.place.y > 0 ? WEIGHT : WEIGHT * piece.place.y) * frames;
        if (piece.place.y <= 0) piece.rise -= piece.rise * SINK * frames;
        piece.place.y += piece.rise * frames;

        const vec2 flow = turn * vec2(piece.place.z, -piece.place.x);
        piece.way += ((flow - piece.way) * FOLLOW - m_fGather * onSurface(piece.place)) * frames;
        piece.place += vec3(piece.way.x, 0, piece.way.y) * frames;

        for (Piece& other : m_Pieces) {
            if (&other == &piece) break;
            if (!other.thing->shown()) continue;
            const float room  = m_fRoom * (piece.thing->scale.x + other.thing->scale.x);
            const vec2  place = onSurface(piece.place);
            keepApart(piece, onSurface(other.place), room, 0.5f);
            keepApart(other, place, room, 0.5f);
        }
        if (m_objSpoon && m_objSpoon->active())
            keepApart(piece, onSurface(object->toLocal(m_objSpoon->worldPosition())), m_fRoom * piece.thing->scale.x + m_fSpoonRoom, 1);
    }

    for (Piece& piece : m_Pieces) {
        const float distance = glm::length(onSurface(piece.place));
        if (distance > m_fRadius) piece.place *= vec3(m_fRadius / distance, 1, m_fRadius / distance);
    }
}

void MG_PotFood::keepApart(Piece& piece, vec2 from, float room, float share)
{
    constexpr float FIRMNESS = 0.35f, KICK = 0.12f;

    const vec2  way      = onSurface(piece.place) - from;
    const float distance = glm::length(way);
    if (distance >= room || distance == 0) return;

    const vec2 push = way / distance * (room - distance) * share;
    piece.place += FIRMNESS * vec3(push.x, 0, push.y);
    piece.way += KICK * push;
}

void MG_PotFood::show()
{
    constexpr float BOB_FRAMES = 110, ROCKING = 7;

    for (const Piece& piece : m_Pieces) {
        const float wave      = fullWave(m_fTime / BOB_FRAMES + piece.phase);
        piece.thing->position = piece.place + vec3(0, m_fBob * wave, 0);
        piece.thing->angles.x = ROCKING * wave;
        piece.thing->angles.y += m_fSpeed * ktSysDef::ktCOUNT_UP();
    }
}
