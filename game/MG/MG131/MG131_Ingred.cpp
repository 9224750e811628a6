/*
 * Moves a bag with the finger, splits the slide into strokes and lets the sticks inside follow.
 * shake takes each slide and answers true when a stroke in a new direction begins; on the way,
 * judge rates the stroke before it and tumble sends the sticks to the other side. These only set
 * targets, speed and hop, and frame eases the picture after them. start has to run first, as it
 * stores the places that placeSticks mirrors.
 */
#include "game/MG/MG131/MG131_Ingred.hpp"
#include "engine/content/Filled.hpp"
#include "game/Common/tool/tool_hukuro_00_00.hpp"
#include "game/MG/Common/MG_Main.hpp"
#include "game/MG/Common/springBack.hpp"
#include "game/core/ktSysDef.hpp"
#include "game/input/ktTouchCheck.hpp"
#include "game/tasks/Counting.hpp"
#include "game/tasks/task_TouchShakeLoop.hpp"

#include <algorithm>
#include <glm/geometric.hpp>

CONTENT(MG131_Ingred, c_iWarningShakeCntMax, c_fFrm_WarningReset, filled(c_fFrm_Fast, 3), c_fUnitsPerPixel, c_vec2Range, m_objHeld,
        m_objTouch, m_objGuide, m_objTurned, m_cmpTool, m_objSticks, m_objFlour, m_objPuff);

void MG131_Ingred::start()
{
    m_fMiddle = m_objTurned->position.y;
    // Angles are brought between -180 and 180, since placeSticks multiplies them: 350 becomes -10,
    // and so a stick swings over by a few degrees and not almost all the way round.
    for (const Ref<Object>& stick : m_objSticks->children())
        m_places.push_back({stick->position, std::remainder(float(stick->angles.z), 360.f)});
}

void MG131_Ingred::fill()
{
    m_fHop = 9;
    springBack(m_objHeld, SQUASHED);
}

void MG131_Ingred::close() { m_cmpTool->SetAnimStart(); }

void MG131_Ingred::calm()
{
    // Without a direction the next stroke counts as new, but with its length at 0 the judge finds
    // nothing wild.
    m_eDirect              = NONE;
    m_iWarningShakeCounter = 0;
    m_vec2Way              = vec2(0);
    m_fLength = m_fFrm = m_fFrm_Rest = 0;
}

// ---- On the finger

bool MG131_Ingred::shake(vec2 slid)
{
    m_bHome = false;

    vec3& at = m_objHeld->position;
    // The bag's x runs against the slide, its y along with it, and y can't go below the resting
    // height.
    at.x     = std::clamp(at.x - slid.x * c_fUnitsPerPixel, -c_vec2Range.x, c_vec2Range.x);
    at.y     = std::clamp(at.y + slid.y * c_fUnitsPerPixel, 0.f, c_vec2Range.y);
    m_vec2Speed += slid;

    m_vec2Way += slid;
    m_fFrm += ktSysDef::ktCOUNT_UP();
    m_fFrm_Rest += ktSysDef::ktCOUNT_UP();
    // The time runs from the last turn, so a stroke that goes on long enough wipes out earlier
    // warnings.
    if (m_fFrm_Rest >= c_fFrm_WarningReset) m_iWarningShakeCounter = 0;
    return hasTurned();
}

// An eighth of a turn is still the same stroke.
bool MG131_Ingred::hasTurned()
{
    const float way = glm::length(m_vec2Way);
    if (way < task_TouchShakeLoop::JUDGE_LENGTH_DEF) return false;

    // Rounded to the nearest of the directions; with eight of them 350 degrees gives 8, which the
    // remainder turns into 0.
    const int  direct = int(std::lround(ktTouchCheck::angleOf(m_vec2Way) * EIGHTHS / 360)) % EIGHTHS;
    const int  before = std::exchange(m_eDirect, direct), apart = std::abs(direct - before);
    // The directions form a ring: 7 and 0 are 7 apart by number but only 1 the other way round, so
    // they are the same stroke.
    const bool isSame = before != NONE && std::min(apart, EIGHTHS - apart) <= 1;
    if (!isSame) {
        // Before the new way is added below, so that m_fLength still holds only the finished
        // stroke.
        judge();
        tumble();
    }
    m_vec2Way = vec2(0);
    m_fLength += way;
    return !isSame;
}

// The stroke that is over.
void MG131_Ingred::judge()
{
    // Wild means both long and quick; a long but slow stroke gives no warning.
    m_bWild = m_fLength > task_TouchShakeLoop::OVER_LENGTH_DEF && m_fFrm < MG_Main::byRank(c_fFrm_Fast);
    m_iWarningShakeCounter += m_bWild;
    m_fLength = m_fFrm = m_fFrm_Rest = 0;
}

float MG131_Ingred::GetDirect() const { return float(m_eDirect) * 360 / EIGHTHS; }

// ---- What is in it

void MG131_Ingred::tumble()
{
    m_fSide = -m_fSide;
    m_fHop  = 0.8f;
    m_objPuff->setActive(false);
    m_objPuff->setActive(true);
}

// First each stick gets some flour, then each gets the rest.
void MG131_Ingred::coat(float share)
{
    const auto sticks = m_objSticks->children();
    const int  count = int(sticks.size()), coats = int(share * float(2 * count));
    for (int number = 0; number < count; ++number) {
        const auto looks = sticks[number]->children();
        // With 4 sticks and a share of 0.75 there are 6 coats: the first two sticks show look 2,
        // the others look 1.
        const int  look  = (coats > number) + (coats > count + number);
        for (int other = 0; other < int(looks.size()); ++other) looks[other]->setActive(other == look);
    }
    // At a full share 0.01 remains, so the scale never gets to 0.
    m_objFlour->scale = vec3(1 - 0.99f * share);
}

// Let go, the bag stays in the air, and bobs there. What is in it always comes after.
void MG131_Ingred::frame()
{
    constexpr float DROPS = 0.2f, TUMBLES = 0.25f, SLOWS = 0.3f, LEANS = 0.35f, LAGS = 0.03f, MOST = 60, BOBS = 1.2f, PERIOD = 100;

    const float frames = ktSysDef::ktCOUNT_UP();
    // Makes the easing independent of the frame rate: 0.25 over two frames gives 1 - 0.75 * 0.75 =
    // 0.4375, the same as two single steps.
    const auto  share  = [frames](float each) { return 1 - std::pow(1 - each, frames); };

    if (m_bHome) m_objHeld->position *= 1 - share(DROPS);
    countRound(m_fBob, PERIOD);
    // The bobbing grows with the height, and a bag that is all the way down keeps still.
    m_objTurned->position.y = m_fMiddle + BOBS * m_objHeld->position.y / c_vec2Range.y * fullWave(m_fBob / PERIOD);
    m_vec2Speed             = glm::clamp(m_vec2Speed * (1 - share(SLOWS)), vec2(-MOST), vec2(MOST));
    m_objHeld->angles       = vec3(0, 0, m_vec2Speed.x * LEANS);
    // The sticks trail behind the bag sideways, and upwards when it drops; they are never pushed
    // down through its bottom.
    m_objSticks->position   = vec3(m_vec2Speed.x, std::max(-m_vec2Speed.y, 0.f), 0) * LAGS;
    m_fTip                  = glm::mix(m_fTip, m_fSide, share(TUMBLES));
    m_fHop *= 1 - share(TUMBLES);
    placeSticks();
}

// They tip over to the other side, those of one layer together: so none gets into another.
void MG131_Ingred::placeSticks()
{
    constexpr size_t LAYERS = 3;

    const auto sticks = m_objSticks->children();
    for (size_t number = 0; number < sticks.size(); ++number) {
        // This relies on the sticks keeping the number and order they had at the start.
        const auto& [at, turn]   = m_places[number];
        // Each layer hops higher than the one before: a hop of 0.8 lifts them by 0.8, 1.6 and 2.4.
        sticks[number]->position = {at.x * m_fTip, at.y + m_fHop * float(1 + number % LAYERS), at.z};
        sticks[number]->angles   = vec3(0, 0, turn * m_fTip);
    }
}
