/*
 * Builds a mound of loose pieces and moves it by blending, without physics. The pieces lie in
 * layers, the main food first and one more for each call of SetInIngred. A move takes two steps:
 * aim gives pieces a start and a target, then move blends between them frame by frame, with a last
 * call at t = 1 that sets them down exactly. A layer that still patters down is driven by its own
 * routine and left out of the shared moves. Colour runs apart from this: the setters change wanted
 * values, and frame() creeps towards them.
 */
#include "game/MG/MG049/MG049_Ingred.hpp"
#include "engine/content/Filled.hpp"
#include "engine/world/Shuffle.hpp"
#include "game/Common/eff/eff_PT_Common.hpp"
#include "game/Common/eff/eff_PT_Smoke_Common.hpp"
#include "game/MG/Common/FoodScorch.hpp"
#include "game/MG/Common/inTurn.hpp"
#include "game/MG/Common/springBack.hpp"
#include "game/MG/Common/throwShadows.hpp"
#include "game/Sound/SoundManager.hpp"
#include "game/core/ktSysDef.hpp"
#include "game/model/ktMath_Def.hpp"
#include "game/tasks/Counting.hpp"

CONTENT(MG049_Ingred, filled(m_resPieces), m_iPieceNum, m_fRadius, m_fHeight, m_fFloor, m_colorLooks, m_colorSeasoned, m_resInIngreds,
        m_iInIngredNum);

namespace {

constexpr float LATEST    = 0.2f;    // by this part of a move the last piece has set out
constexpr float STRAGGLER = 16;      // one piece of each toss flies so much higher, and plops down when all others lie still
constexpr int   BURNT     = 3;

float approach(float now, float wanted, float step) { return now < wanted ? std::min(now + step, wanted) : std::max(now - step, wanted); }

}

// ---- The heap

void MG049_Ingred::created() { addLayer(m_resPieces, m_iPieceNum, m_fRadius, m_fFloor); }

// In a spiral that covers the round evenly, higher in the middle.
vec3 MG049_Ingred::Layer::placeOf(int place) const
{
    constexpr float GOLDEN_ANGLE = 137.5f;
    // The root gives rings of equal area equally many pieces: of 40, place 9 has a share of about
    // 0.24 and lies at 0.49 of the radius.
    const float     share        = (float(place) + 0.5f) / float(pieces.size());
    const float     distance = radius * std::sqrt(share), heading = turn + GOLDEN_ANGLE * float(place);
    return {distance * ktMath_Def::SIN_DEG(heading), floor + height * (1 - share), distance * ktMath_Def::COS_DEG(heading)};
}

MG049_Ingred::Layer& MG049_Ingred::addLayer(const List<Template<>>& kinds, int count, float radius, float floor)
{
    constexpr float APART = 75;    // so that nothing lies right on what was added before

    // The reference that is returned holds good only until the next layer is added.
    Layer& layer = m_Layers.emplace_back(Layer{newObject("heap", object), radius, m_fHeight, floor, APART * float(m_Layers.size())});
    layer.pieces.resize(size_t(count));
    for (int i = 0; i < count; ++i) {
        Piece& piece         = layer.pieces[i];
        piece.object         = copy(inTurn(kinds, i), layer.heap, layer.placeOf(i));
        piece.object->angles = {randomFloat(-20, 20), randomFloat(0, 360), randomFloat(-20, 20)};
        piece.place          = i;
    }
    throwShadows(layer.heap, false);
    return layer;
}

// The start is where the piece is now, so whoever moves it by hand has to do so before this call.
// Full turns are added about x alone.
void MG049_Ingred::aim(Layer& layer, Piece& piece, int place, float turns)
{
    piece.place    = place;
    piece.from     = piece.object->position;
    piece.to       = layer.placeOf(place);
    piece.turnFrom = piece.object->angles;
    piece.turnTo   = vec3(randomFloat(-20, 20) + 360 * turns, piece.turnFrom.y + randomFloat(-60, 60), randomFloat(-20, 20));
    piece.delay    = randomFloat(0, LATEST);
    piece.height   = randomFloat(0.6f, 1);
}

// In the spiral, neighbours are 8 and 13 places apart.
void MG049_Ingred::shift(int steps)
{
    // The modulo sends the outermost pieces back to the middle, so places stay one to one: of 40,
    // 35 goes to 3 with a step of 8. That step turns by 8 * 137.5 = 1100 degrees, 20 past three
    // full turns.
    for (Layer& layer : m_Layers)
        for (Piece& piece : layer.pieces)
            if (!layer.isComing) aim(layer, piece, (piece.place + steps) % int(layer.pieces.size()), 0);
}

void MG049_Ingred::mix()
{
    for (Layer& layer : m_Layers) {
        const List<int> places = anyOrder(int(layer.pieces.size()));
        for (size_t i = 0; i < places.size(); ++i) aim(layer, layer.pieces[i], places[i], randomFloat(0, 1) < 0.5f ? 1 : 2);
    }
}

void MG049_Ingred::move(Layer& layer, float t, float hop, float spread)
{
    for (Piece& piece : layer.pieces) {
        // A piece flies for 0.8 of the move. In a roll of 30 frames, one with a delay of 0.1 waits
        // 3 frames and flies for 24; one with the greatest delay, 0.2, arrives just at t = 1.
        const float own        = std::clamp((t - piece.delay) / (1 - LATEST), 0.f, 1.f);
        const float flight     = halfWave(own);
        const vec3  way        = glm::mix(piece.from, piece.to, own);
        // The spread scales x and z about the heap's own middle, so pieces far out are flung
        // further than those near it.
        piece.object->position = way * vec3(1 + spread * flight, 1, 1 + spread * flight) + vec3(0, hop * piece.height * flight, 0);
        piece.object->angles   = glm::mix(piece.turnFrom, piece.turnTo, own);
    }
}

void MG049_Ingred::moveAll(float t, float hop, float spread)
{
    for (Layer& layer : m_Layers)
        if (!layer.isComing) move(layer, t, hop, spread);
}

// ---- Its moves

Routine MG049_Ingred::fall()
{
    constexpr float HEIGHT = 25;

    for (Layer& layer : m_Layers)
        for (Piece& piece : layer.pieces) {
            const vec3 place = piece.object->position;
            piece.object->position.y += HEIGHT;
            aim(layer, piece, piece.place, 1);
            piece.to = place;
        }
    // The loop ends without a pass at the full count, so the call after it is what brings the
    // pieces home.
    for (float count = 0; !countTo(count, c_fFrm_PreFall); co_await nextFrame()) moveAll(count / c_fFrm_PreFall, 0);
    moveAll(1, 0);
    puff();
    SoundManager::playSEone(SE::SE_KYOTSU_YAKU_ONESHOT_KYOU);
}

void MG049_Ingred::puff() const
{
    eff_PT_Smoke_Common::Entry_Smoke12_00(eff_PT_Common::LoadParticle(eRES_EFF_PT::PT_smoke_12_00), object,
                                          {0, m_fFloor + m_fHeight + 1, 0}, eEFF_PT_SMOKE_12_00_TYPE::_APP_AROUND_HUMBURG);
}

Routine MG049_Ingred::roll()
{
    constexpr float HOP = 2.5f;

    shift(randomFloat(0, 1) < 0.5f ? 8 : 13);
    for (float count = 0; !countTo(count, c_fFrm_Roll); co_await nextFrame()) moveAll(count / c_fFrm_Roll, HOP);
    moveAll(1, 0);
    SoundManager::playSEoneShot(SE::SE_KYOTSU_YAKU_ONESHOT_KYOU);
}

Routine MG049_Ingred::jump(Ref<Object> world)
{
    constexpr float HOP = 9, SPREAD = 0.35f;

    const Ref<Object> pan  = object->parent();
    const vec3        home = object->position;
    object->setParent(world);
    // Read after the change of parent, since from here on position and angles count from world.
    const vec3 start = object->position;
    const vec3 tilt  = object->angles;

    throwShadows(object, true);
    mix();
    const Piece& straggler = oneOf(m_Layers.front().pieces);

    SoundManager::playSEone(SE::SE_EVENT_HSJ_JUMP);
    for (float count = 0; !countTo(count, c_fFrm_Jump); co_await nextFrame()) {
        const float t       = count / c_fFrm_Jump;
        // Worked out anew in each frame because the pan moves. The sum is right if the pan is a
        // child of world and stands level and unscaled when the food lands.
        const vec3  landing = pan->position + home;
        object->position    = glm::mix(start, landing, t) + vec3(0, c_fJumpRadiusY * halfWave(t), c_fJumpRadiusZ * fullWave(t));
        // Takes the shorter way to level: 350 goes up through 355 to 360, 10 goes down through 5
        // to 0.
        object->angles.x    = tilt.x > 180 ? glm::mix(tilt.x, 360.f, t) : (1 - t) * tilt.x;
        moveAll(t, HOP, SPREAD);
        // Added after moveAll, which sets the position afresh, so it does not pile up: 4 at half
        // time and 16 at the end, the height from which plop lets the piece drop.
        straggler.object->position.y += STRAGGLER * t * t;
    }
    throwShadows(object, false);
    object->moveInto(pan);
    object->position = home;
    object->angles   = vec3(0);
    moveAll(1, 0);
    puff();
    SoundManager::playSEone(SE::SE_KYOTSU_OTOSU_HANNYOU);
    SoundManager::playSEone(SE::SE_KYOTSU_YAKU_ONESHOT_KYOU);
    // Not awaited, so the toss is over for the caller while this piece is still in the air.
    run(this, plop(straggler.object, straggler.to));
}

Routine MG049_Ingred::plop(Ref<Object> piece, vec3 place)
{
    constexpr float FRAMES = 22;

    for (float count = 0; !countTo(count, FRAMES); co_await nextFrame()) {
        const float t   = count / FRAMES;
        piece->position = place + vec3(0, STRAGGLER * (1 - t * t), 0);
    }
    piece->position = place;
    SoundManager::playSEone(SE::ZEFA4_MGCOM_BOYON);
    springBack(m_Layers.front().heap, {1.08f, 0.8f, 1.08f});
}

// ---- What is added, and the colours

void MG049_Ingred::SetInIngred(int no, vec3 from)
{
    constexpr float ON_TOP = 1.8f;

    m_fSeasonedWanted = 1;
    Layer& layer      = addLayer({m_resInIngreds.at(size_t(no))}, m_iInIngredNum, 0.85f * m_fRadius, m_fFloor + ON_TOP);
    for (Piece& piece : layer.pieces) {
        piece.object->setWorldPosition(from);
        aim(layer, piece, piece.place, 1);
        // Replaces the random delay, so the pieces set out from the middle outwards: of 14, the
        // last starts at 0.2 * 13 / 14, about 0.19 of the time.
        piece.delay = LATEST * float(piece.place) / float(m_iInIngredNum);
    }
    layer.isComing = true;
    move(layer, 0, 0, 0);
    run(this, patter(m_Layers.size() - 1));
}

// Takes the layer's number and not a reference, as m_Layers may grow while this runs.
Routine MG049_Ingred::patter(size_t no)
{
    constexpr float FRAMES = 40;

    for (float count = 0; !countTo(count, FRAMES); co_await nextFrame()) move(m_Layers[no], count / FRAMES, 3, 0);
    move(m_Layers[no], 1, 0, 0);

    // The shake that is under way would take them back into the air.
    for (Piece& piece : m_Layers[no].pieces) {
        piece.from     = piece.to;
        piece.turnFrom = piece.turnTo;
        piece.height   = 0;
    }
    m_Layers[no].isComing = false;
}

void MG049_Ingred::SetScorch()
{
    // Skips to done at least, so that even raw food has one step of the scale left to burn: about
    // 34 frames at 0.03 a frame.
    m_fLevel       = std::max(m_fLevel, BURNT - 1.f);
    m_fLevelWanted = BURNT;
}

void MG049_Ingred::frame()
{
    constexpr float STEP = 0.03f;

    const float step = STEP * ktSysDef::ktCOUNT_UP();
    m_fLevel         = approach(m_fLevel, m_fLevelWanted, step);
    m_fSeasoned      = approach(m_fSeasoned, m_fSeasonedWanted, step);
    showColours();
}

void MG049_Ingred::showColours()
{
    List<vec4> looks = m_colorLooks;
    // m_colorSeasoned needs as many entries as m_colorLooks, and that needs four because of
    // looks[BURNT] below.
    for (size_t i = 0; i < looks.size(); ++i) looks[i] = glm::mix(looks[i], m_colorSeasoned[i], m_fSeasoned);
    showLook(m_Layers.front().heap, looks, m_fLevel);

    // What was added keeps its colours until it burns.
    const List<vec4> added{vec4(1), vec4(1), vec4(1), looks[BURNT]};
    for (size_t i = 1; i < m_Layers.size(); ++i) showLook(m_Layers[i].heap, added, m_fLevel);
}
