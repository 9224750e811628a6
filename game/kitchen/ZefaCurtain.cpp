#include "game/kitchen/ZefaCurtain.hpp"

#include "engine/content/Filled.hpp"
#include "engine/world/Shuffle.hpp"
#include "game/Sound/SoundManager.hpp"
#include "game/core/ktFileIO.hpp"
#include "game/core/ktSysDef.hpp"
#include "game/tasks/Counting.hpp"
#include "game/tasks/task_CellFade.hpp"

CONTENT(ZefaCurtain, filled(m_resCurtains), go);

Template<> ZefaCurtain::Load() { return ktFileIO::Load(_Felmoch_Folder::COM_PROP + "ZefaCurtain"); }

Ref<ZefaCurtain> ZefaCurtain::Entry(Template<> resCurtain, Ref<Object> objOya, vec3 pos)
{
    const Ref<ZefaCurtain> curtain = copy(resCurtain, objOya, pos)->need<ZefaCurtain>();
    curtain->Initialize();
    return curtain;
}

void ZefaCurtain::Initialize()
{
    const vec2 middle = vec2(c_iNum_PutYoko - 1, c_iNum_PutTate - 1) / 2.f;
    for (int column = 0; column < c_iNum_PutYoko; ++column)
        for (int row = 0; row < c_iNum_PutTate; ++row) {
            const Template<>& kind  = m_resCurtains[(column + row) % std::max<size_t>(m_resCurtains.size(), 1)];
            const Ref<Object> panel = copy(kind, object, vec3(c_fSize_Pannel * (middle - vec2(column, row)), 0));
            panel->scale            = {c_fScl_Pannel, c_fScl_Pannel, 1};
            panel->forTree([this](Object& part) { part.layer = object->layer; });
            panel->setActive(false);

            m_iAppList.push_back(int(m_objPannels.size()));
            m_objPannels.push_back(panel);
        }
}

void ZefaCurtain::SetClose()
{
    m_bWishClosed = true;
    followWish();
}

void ZefaCurtain::SetOpen()
{
    m_bWishClosed = false;
    followWish();
}

void ZefaCurtain::followWish()
{
    if (m_bWishClosed && IsOpened()) beginMove(_CLOSING);
    else if (!m_bWishClosed && IsClosed()) beginMove(_OPENING);
}

void ZefaCurtain::beginMove(eZEFA_CURTAIN_PROC eProc)
{
    shuffle(m_iAppList);
    m_eProc       = eProc;
    m_iCnt_NowApp = 0;
    m_fCounter    = 0;
    go->setActive(eProc == _CLOSING);
    SoundManager::playSE(eProc == _CLOSING ? SE::MENU_WIPE_OUT : SE::MENU_WIPE_IN);
}

void ZefaCurtain::frame()
{
    // A screen that is wider than the quilt stretches it.
    object->scale.x = std::max(ktSysDef::GetScreenRect_2D().width / (c_iNum_PutYoko * c_fSize_Pannel), 1.f);

    switch (m_eProc) {
    case _CLOSING:
    case _OPENING: fadeNextPanels(); break;
    case _CLOSING_WAIT:
    case _OPENING_WAIT: waitForLastPanels(); break;
    default: break;
    }
}

void ZefaCurtain::fadeNextPanels()
{
    // As many pairs as this frame's time is worth, so that the curtain takes equally long on every device.
    m_fCounter += ktSysDef::ktCOUNT_UP();
    const int due = std::min(2 * int(std::round(m_fCounter / c_fFrm_App)), int(m_iAppList.size()));

    for (; m_iCnt_NowApp < due; ++m_iCnt_NowApp) {
        const Ref<Object> panel = m_objPannels[m_iAppList[m_iCnt_NowApp]];
        if (m_eProc == _CLOSING) fadeIn(panel);
        else fadeOut(panel);
    }
    if (m_iCnt_NowApp < int(m_iAppList.size())) return;

    m_fCounter = 0;
    m_eProc    = m_eProc == _CLOSING ? _CLOSING_WAIT : _OPENING_WAIT;
}

void ZefaCurtain::fadeIn(Ref<Object> panel)
{
    destroy(panel->get<task_CellFade>());    // the last frame of a fading out would hide it again
    panel->setActive(true);
    task_CellFade::EntryTask_Kill(panel, eCELLFADE_TYPE::ALPHA, eCELLFADE_MODE::IN, c_fFrm_Fade, 1, 1, 0, false);
}

void ZefaCurtain::fadeOut(Ref<Object> panel)
{
    const task_CellFade::EndCall hide{this, [](Ref<task_CellFade> fade) { fade->GetTask_CellAddr()->setActive(false); }};
    destroy(panel->get<task_CellFade>());
    task_CellFade::EntryTask_Kill(panel, eCELLFADE_TYPE::ALPHA, eCELLFADE_MODE::OUT, c_fFrm_Fade, 1, 1, 0, false, false, hide);
}

void ZefaCurtain::waitForLastPanels()
{
    if (!countTo(m_fCounter, c_fFrm_Fade)) return;
    m_eProc = m_eProc == _CLOSING_WAIT ? _CLOSED : _OPENED;
    followWish();
}
