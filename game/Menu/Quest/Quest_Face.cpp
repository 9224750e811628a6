/*
 * Shows the guest with a title and a sentence, and waits for a touch. Init fills in the texts and
 * sets the picture swaying. Run passes through two waiting states, one per call, before it reads
 * touches, so a touch during those two calls does not count. Reaching _END closes nothing by
 * itself: Quest_Main sees it through IsProcEnd and then calls SetOut.
 */
#include "game/Menu/Quest/Quest_Face.hpp"
#include "game/Sound/SoundManager.hpp"
#include "game/core/ktFontText.hpp"
#include "game/gameflow/Table/zefaTextTable.hpp"
#include "game/tasks/task_ModelEffect_Yureru.hpp"
#include "game/tasks/task_SpriteButton.hpp"

CONTENT(Quest_Face, inherited<Menu_Window>, m_cmpLinkedFont_Title, m_cmpLinkedFont_Sentence, m_cmpLinkedButton_Papa, c_fSpd_PapaYureru,
        c_fPara_PapaYureru);

static constexpr SE c_seOut = SE::MG02_BLOOM;

Ref<Quest_Face> Quest_Face::Entry(Template<Quest_Face> res, Ref<Object> parent, float x, float y, float z)
{
    return copy(res, parent, {x, y, z});
}

void Quest_Face::Init()
{
    m_cmpLinkedFont_Title->SetText(zefaTextTable::Get(eZEFA_TEXT::REQ_MIDASHI));
    m_cmpLinkedFont_Sentence->SetText(zefaTextTable::Get(eZEFA_TEXT::REQ_SETSUMEI));
    m_cmpLinkedButton_Papa->SetButtonAnimIn();
    task_ModelEffect_Yureru::EntryRand(m_cmpLinkedButton_Papa->object, eMODELEFFECT_MODE_DEF::ROT_Z, c_fSpd_PapaYureru, c_fPara_PapaYureru);
}

void Quest_Face::Run()
{
    switch (m_eProc) {
    case _PRE_APP_TEXT: ProcPreAppText(); break;
    case _WAIT_APP_TEXT: ProcWaitAppText(); break;
    case _WAIT_TOUCH:
        if (ktInput::IsTpDatJust()) m_eProc = _END;
        break;
    default: break;
    }
}

void Quest_Face::ChildOut() { SoundManager::playSE(c_seOut); }
