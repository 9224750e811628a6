#include "game/input/ktInput.hpp"
#include "engine/touch/Touch.hpp"
#include "game/MG/Common/_GameMainCommon.hpp"
#include "game/core/ktSystem.hpp"
#include "game/gameflow/zefaGameInfo.hpp"
#include "game/input/ktInputLength.hpp"
#include "game/model/ktMath_Def.hpp"
#include <algorithm>
#include <glm/geometric.hpp>

CONTENT(ktInput);

ktInput::Slots ktInput::s_strTPData_Normal, ktInput::s_strTPData_Just, ktInput::s_strTPData_Bf;
TPData         ktInput::s_strTPData_NoTouch;

// ---- Asking

bool ktInput::Check_NotTouchTiming()
{
    const MG_STATE_DEF state = zefaGameInfo::GET_MG_STATE();
    if (state < MG_STATE_DEF::RUN || state > MG_STATE_DEF::REP_BEF) return false;
    return _GameMainCommon::IsGameStatusCheck(GAME_STATUS_CHECK_::TIME_END_TIMING_NOT_CHECK) ||
           _GameMainCommon::IsGameStatusCheck(GAME_STATUS_CHECK_::GAME_END);
}

// Emptied each time that it is handed out: the projection writes a depth into whatever record it is given.
TPData& ktInput::noTouch() { return s_strTPData_NoTouch = {}; }

TPData& ktInput::gated(Slots& slots, int iTouchNo)
{
    return ktSystem::s_bStopGame || Check_NotTouchTiming() ? noTouch() : slots.at(iTouchNo);
}

TPData& ktInput::GetTpDat(int iTouchNo) { return gated(s_strTPData_Normal, iTouchNo); }
TPData& ktInput::GetTpDatJust(int iTouchNo) { return gated(s_strTPData_Just, iTouchNo); }
TPData& ktInput::GetTpDatBf(int iTouchNo) { return gated(s_strTPData_Bf, iTouchNo); }

TPData& ktInput::GetTpDat_Multi(MGMULTI_NO_DEF eMGMulti_No)
{
    return eMGMulti_No == MGMULTI_NO_DEF(zefaGameInfo::GET_MULTI_NO_SELECT()) ? GetTpDat(0) : noTouch();
}

static int countSlots(bool (*test)(int iTouchNo))
{
    int count = 0;
    for (int iTouchNo = 0; iTouchNo < ktInput::TOUCH_MAX; ++iTouchNo) count += test(iTouchNo);
    return count;
}

int  ktInput::GetTpDatUse() { return countSlots(IsTpDat); }
bool ktInput::IsTpDat() { return countSlots(IsTpDat) > 0; }
bool ktInput::IsTpDatJust() { return countSlots(IsTpDatJust) > 0; }
bool ktInput::IsTpDatJust_Ended() { return countSlots(IsTpDatJust_Ended) > 0; }

void ktInput::enableMultiTouchMode() { severalFingers = true; }
void ktInput::disableMultiTouchMode() { severalFingers = false; }
bool ktInput::getMultiTouchMode() { return severalFingers; }

int ktInput::ktCheckTpLine(float cx, float cy, float r, float rmin, float rmax, int iTouchNo)
{
    const TPData& tpd  = GetTpDat(iTouchNo);
    const vec2    away = vec2(tpd.m_vec3Touch) - vec2(cx, cy);
    if (!tpd.m_bTouchOn || glm::dot(away, away) <= r * r) return -1;

    const float angle    = ktMath_Def::ATAN2_DEG(away.y, away.x);
    const bool  isWithin = rmin <= rmax ? angle >= rmin && angle <= rmax : angle >= rmin || angle <= rmax;
    return isWithin ? 1 : -1;
}

// ---- Taking the frame's touches

void ktInput::created() { s_strTPData_Normal = s_strTPData_Just = s_strTPData_Bf = {}; }

void ktInput::Run()
{
    ktInputLength::FollowScreen();
    for (int i = 0; i < TOUCH_MAX; ++i) {
        TPData &held = s_strTPData_Normal[i], &edge = s_strTPData_Just[i], &before = s_strTPData_Bf[i];
        before          = {held.m_bTouchOn, held.m_bTouchOn_Ended, vec3(vec2(held.m_vec3Touch), before.m_vec3Touch.z), held.m_eStatus};
        held.m_bTouchOn = held.m_bTouchOn_Ended = edge.m_bTouchOn = edge.m_bTouchOn_Ended = false;
        if (i >= std::ssize(touches())) continue;

        const Touch& touch = touches()[i];
        held.m_eStatus = edge.m_eStatus = getStatus(touch.phase);
        held.m_bTouchOn                 = touch.isDown();
        edge.m_bTouchOn                 = touch.phase == TouchPhase::BEGAN;
        edge.m_bTouchOn_Ended           = !touch.isDown();
        if (held.m_bTouchOn) held.m_vec3Touch = vec3(touch.at, 0);
        if (edge.m_bTouchOn || edge.m_bTouchOn_Ended) edge.m_vec3Touch = vec3(touch.at, 0);
    }
    if (!touches().empty()) return;
    setStatus(s_strTPData_Normal, false);
    setStatus(s_strTPData_Just, true);
}

TOUCH_STATE_DEF ktInput::getStatus(TouchPhase eStatus) { return TOUCH_STATE_DEF(int(eStatus) + 1); }

// The mouse as slot 0 of one set.
void ktInput::setStatus(Slots& strTPData_Array, bool bModeJust)
{
    using enum TOUCH_STATE_DEF;
    TPData&           tpd    = strTPData_Array[0];
    const ButtonState button = mouse().first;
    const vec3        at(mouse().at, 0);
    // A touch that the system took away is over, and must not be lifted on a button a frame later.
    const bool wasUp = tpd.m_eStatus == NONE || tpd.m_eStatus == ENDED || tpd.m_eStatus == CANCELED;

    if (bModeJust) {
        tpd.m_bTouchOn       = button.pressed;
        tpd.m_bTouchOn_Ended = button.released;
        if (button.pressed || button.released) tpd.m_vec3Touch = at;
    } else if (button.held) {
        tpd.m_eStatus   = wasUp ? BEGAN : vec2(tpd.m_vec3Touch) != vec2(at) ? MOVED : STATIONARY;
        tpd.m_vec3Touch = at;
        tpd.m_bTouchOn  = true;
    } else if (wasUp) {
        tpd.m_eStatus = NONE;
    } else {
        tpd.m_eStatus        = ENDED;
        tpd.m_vec3Touch      = s_strTPData_Bf[0].m_vec3Touch;
        tpd.m_bTouchOn_Ended = true;
    }
}
