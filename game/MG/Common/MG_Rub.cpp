#include "game/MG/Common/MG_Rub.hpp"
#include "game/Common/Yaji/MG_Line.hpp"
#include "game/MG/Common/MG_Main.hpp"
#include "game/Sound/SoundManager.hpp"
#include "game/core/ktSystem.hpp"
#include "game/input/ktCommon.hpp"
#include "game/input/ktInput.hpp"
#include "game/input/ktInputLength.hpp"

#include <utility>

CONTENT(MG_Rub);

Ref<MG_Rub> MG_Rub::Entry(Ref<Object> food, MG_LINE_PAT_NO arrow, float rot, Ref<Object> guide)
{
    const auto rub   = food->add<MG_Rub>();
    rub->m_objGuide  = guide ? guide : food;
    rub->m_ePattern  = arrow;
    rub->m_scrMGLine = MG_Line::EntryWithObject(_GameMainCommon::s_GameMainObj->object, MG_Line::Load(arrow));
    rub->point(rot);
    return rub;
}

void MG_Rub::Release()
{
    m_scrMGLine->Release();
    destroy(this);
}

void MG_Rub::point(float rot, bool isKnown)
{
    const ArrowPlace place{.mdl = m_objGuide, .pno = m_ePattern, .turn = {0, 270 - rot, 0}, .wait = isKnown, .follow = true};
    if (m_scrMGLine->getDimension() == 0) m_scrMGLine->overModel(place);
    else m_scrMGLine->onModel(place);
    if (m_bHeld) m_scrMGLine->Change(INST_OUT);
    m_bNews = m_bHeld && !isKnown;
}

void MG_Rub::frame()
{
    m_vec3Moved = vec3(0);
    m_vec2Slid  = vec2(0);
    if (!MG_Main::isPlaying() || ktSystem::GetPause()) return;    // in a pause a held finger seems to be lifted

    const bool held = m_bHeld ? ktInput::IsTpDat(0) : ktCommon::chkTPcell(object);
    const vec3 at   = held ? MG_Main::touchedAt(object->worldPosition()) : vec3(0);
    if (held && m_bHeld && ktInput::GetTpDatBf().m_bTouchOn) {    // after a pause the finger may be elsewhere
        m_vec3Moved = at - m_vec3Finger;
        m_vec2Slid  = vec2(ktInput::GetTpDat().m_vec3Touch - ktInput::GetTpDatBf().m_vec3Touch) / ktInputLength::ConvF(1);
    }
    if (held != m_bHeld) m_scrMGLine->Change(held ? INST_OUT : std::exchange(m_bNews, false) ? INST_IN : INST_IN_WAIT);
    if (held && !m_bHeld) SoundManager::playSEone(SE::SE_1ST_FINGER_TEST);
    m_vec3Finger = at;
    m_bHeld      = held;
}
