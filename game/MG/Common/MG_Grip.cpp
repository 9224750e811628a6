#include "game/MG/Common/MG_Grip.hpp"
#include "game/Common/Yaji/MG_Line.hpp"
#include "game/MG/Common/MG_Main.hpp"
#include "game/Sound/SoundManager.hpp"
#include "game/core/ktSysDef.hpp"
#include "game/core/ktSystem.hpp"
#include "game/input/ktCommon.hpp"
#include "game/input/ktInputLength.hpp"
#include "game/input/ktTouchCheck.hpp"
#include "game/model/ktModel_CameraMain.hpp"
#include "game/model/ktModel_Matrix.hpp"

#include <algorithm>
#include <glm/geometric.hpp>

CONTENT(MG_Grip);

Ref<MG_Grip> MG_Grip::Entry(Ref<Object> spot, MG_LINE_PAT_NO arrow, float rot, float length)
{
    const auto grip   = spot->add<MG_Grip>();
    grip->m_fRot      = rot;
    grip->m_fLength   = length;
    grip->m_bBothWays = arrow == MG_LINE_PAT_SLIDE;
    grip->m_scrMGLine = MG_Line::EntryWithObject(_GameMainCommon::s_GameMainObj->object, MG_Line::Load(arrow));
    grip->m_scrMGLine->Line360_MdlFollow_3D(spot, arrow, {0, 270 - rot, 0});
    return grip;
}

void MG_Grip::Release()
{
    m_scrMGLine->Release();
    destroy(this);
}

void MG_Grip::turnArrow(vec3 angles) { m_scrMGLine->Rot(angles, eMATH_PLANE_DEF::eMATH_PLANE_NONE); }

vec2 MG_Grip::place() const { return ktModel_Matrix::Get_ScreenTranse(ktModel_CameraMain::Get_clsCamera(), object, nullptr, true); }

// On the spot, anywhere along its arrow, or on what else it is held by.
bool MG_Grip::isTouched() const
{
    const float arrow = ktInputLength::ConvF(150);
    const vec2  ahead = ktTouchCheck::towards(m_fRot), spot = place();
    const float along  = glm::dot(vec2(ktInput::GetTpDat().m_vec3Touch) - spot, ahead);
    const vec2  nearby = spot + ahead * std::clamp(along, m_bBothWays ? -arrow : 0, arrow);
    return ktTouchCheck::ktCheckTpPoint(int(nearby.x), int(nearby.y), 2 * ktTouchCheck::ZEFA_TOUCH_R) ||
           std::ranges::any_of(m_objHolds, [](Ref<Object> thing) { return ktCommon::chkTPcell(thing); });
}

bool MG_Grip::tugs(float share)
{
    if (m_fPulled - m_fTugged < share) return false;

    m_fTugged = m_fPulled;
    return true;
}

void MG_Grip::frame()
{
    constexpr float LEAST = 0.1f;    // less is no pull

    if (!MG_Main::isPlaying() || ktSystem::GetPause()) return;    // in a pause a held finger seems to be lifted

    const bool held   = m_bHeld ? ktInput::IsTpDat(0) : isTouched();
    const vec2 finger = ktInput::GetTpDat().m_vec3Touch;
    if (held != m_bHeld) {
        const bool wasInVain = m_fDrawn < LEAST && m_iBends == m_iBendsBefore;
        m_scrMGLine->Change(held ? INST_OUT : wasInVain ? INST_IN : INST_IN_WAIT);
        if (held) SoundManager::playSEone(SE::SE_1ST_FINGER_TEST);
        m_vec2Start    = finger;
        m_fBefore      = m_fPulled;
        m_fLeant       = m_fLean;
        m_fLeast = m_fDrawn = 0;
        m_iBendsBefore = m_iBends;
    }
    m_bHeld = held;
    if (held) {
        m_fSlid   = glm::dot(finger - m_vec2Start, ktTouchCheck::towards(m_fRot)) / ktInputLength::ConvF(m_fLength);
        m_fLeast  = std::min(m_fLeast, m_fSlid);
        m_fDrawn  = std::max(m_fDrawn, m_fSlid - m_fLeast);
        m_fPulled = std::min(m_fBefore + m_fDrawn, 1.f);
    }
    bend();
}

void MG_Grip::bend()
{
    constexpr float BACK_PER_SECOND = 3;

    if (m_bHeld) {
        const float bent = m_fLeant + m_fSlid;
        m_fLean          = std::clamp(bent, -1.f, 1.f);
        m_fLeant += m_fLean - bent;    // a finger that went too far bends it back as soon as it turns round
    } else {
        const float back = BACK_PER_SECOND * ktSysDef::ktGetDeltaTime();
        m_fLean -= std::clamp(m_fLean, -back, back);
    }

    const int side = m_fLean >= m_fBentAhead ? 1 : m_fLean <= m_fBentBack ? -1 : m_iSide;
    if (std::exchange(m_iSide, side) != side) ++m_iBends;
}
