#include "game/MG/Common/MG_PotSpoon.hpp"
#include "game/MG/Common/MG_Main.hpp"
#include "game/MG/Common/MG_PotFood.hpp"
#include "game/core/ktSysDef.hpp"
#include "game/input/ktInput.hpp"
#include "game/model/ktMath_Def.hpp"
#include "game/model/ktModel_CameraMain.hpp"
#include "game/model/ktScreenUtil.hpp"
#include <algorithm>

CONTENT(MG_PotSpoon, m_fRotWidth, m_fRotRest, m_fRotSpeed, m_fRotFollow, m_fSwirl, m_bStay, m_objTpChecker, m_cmpFood);

static float shorterWay(float from, float to) { return std::remainder(to - from, ktSysDef::KT_ROT_ONE); }

bool MG_PotSpoon::IsAtRest() const { return std::abs(shorterWay(m_fRotate, m_fRotRest)) < 0.1f; }

void MG_PotSpoon::frame()
{
    const TPData& finger = ktInput::GetTpDat();
    if (m_bRest || !MG_Main::isPlaying() || (!finger.m_bTouchOn && !m_bStay)) return runToRest();
    if (!finger.m_bTouchOn) return;

    const auto hit =
        ktScreenUtil::ktGetPointOnSquare(ktModel_CameraMain::Get_clsCamera(), finger.m_vec3Touch.x, finger.m_vec3Touch.y, m_objTpChecker);
    const vec3 way = hit.m_vec3HitPosition - object->parent()->worldPosition();
    if (!hit.m_bResult || vec2(way.x, way.z) == vec2(0)) return;

    const float turn = turnBy(shorterWay(m_fRotate, ktMath_Def::ATAN2_DEG(way.z, way.x)), m_fRotFollow);
    if (m_cmpFood) m_cmpFood->AddSpeed(-m_fSwirl * turn / ktSysDef::KT_ROT_ONE);
    if (turn != 0) m_fWay = turn < 0 ? -1 : 1;
}

void MG_PotSpoon::runToRest()
{
    if (IsAtRest()) return;

    float way = shorterWay(m_fRotate, m_fRotRest);
    if (way * m_fWay < 0) way += m_fWay * ktSysDef::KT_ROT_ONE;
    turnBy(way, m_fRotSpeed);
}

float MG_PotSpoon::turnBy(float way, float most)
{
    most *= ktSysDef::ktCOUNT_UP();
    const float turn = std::clamp(way, -most, most);
    m_fRotate += turn;
    object->position.x = m_fRotWidth * ktMath_Def::COS_DEG(m_fRotate);
    object->position.z = m_fRotWidth * ktMath_Def::SIN_DEG(m_fRotate);
    return turn;
}
