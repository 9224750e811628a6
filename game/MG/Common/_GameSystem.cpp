#include "game/MG/Common/_GameSystem.hpp"
#include "game/MG/Common/_GameMainCommon.hpp"
#include "game/Sound/SoundManager.hpp"
#include "game/core/ktFileIO.hpp"
#include "game/gameflow/_MenuSystem.hpp"
#include "game/gameflow/zefaGameContorl.hpp"
#include "game/gameflow/zefaGameInfo.hpp"
#include "game/model/ktModelUtil.hpp"
#include "game/model/ktScreenShot.hpp"
#include "game/tasks/Counting.hpp"

CONTENT(_GameSystem, m_clsEndPrefab, m_objAnchor, m_objCorner_Array);

SceneLoad _GameSystem::RunLoadLevel() { return ktFileIO::LoadLevelAsync_Server(zefaGameInfo::MG_GET_PLAYLEVEL()); }

void _GameSystem::frame()
{
    switch (m_sProc) {
    case START:
        SoundManager::LoadMG();
        goTo(WAIT_GRADE);
        break;

    case WAIT_GRADE:
        if (zefaGameInfo::GET_MG_STATE() == MG_STATE_DEF::END) goTo(WAIT_BONUS);
        break;

    case WAIT_BONUS:
        if (!_GameMainCommon::CheckBonusAnimEnd() && !isOverdue()) break;
        goTo(WAIT_BANNER);
        copy(m_clsEndPrefab);
        break;

    case WAIT_BANNER:
        if (zefaGameInfo::GET_MG_STATE() != MG_STATE_DEF::REP_BEF && !isOverdue()) break;
        goTo(WAIT_PICTURE);
        clearView();
        run(this, ktScreenShot::WriteScreen());
        break;

    case WAIT_PICTURE:
        if (!ktScreenShot::IsScreenEnd()) break;
        SoundManager::stopSeAll();
        SoundManager::playSE(SE::SE_JYOUCHU_HYOUKA_MOJI_HYOUJI);
        goTo(TO_RESULT);
        break;

    case TO_RESULT:
        goTo(DONE);
        zefaGameInfo::SET_MG_STATE(MG_STATE_DEF::REPORT);
        _MenuSystem::SetMenuChoiceMode(MENUCHOICE_MODE::GO_GAME, MENUCHOICE_MODE::MGRESULT);
        ktScreenShot::RenderScreen();
        break;
    }
}

// The last picture shows what was made, and nothing before it. A challenge's score has to stay.
void _GameSystem::clearView() const
{
    if (zefaGameInfo::CHK_MENU_MODE_CHALLENGE()) return;

    for (const Ref<Object>& corner : m_objCorner_Array) corner->setActive(false);
    if (const auto game = findComponent<zefaGameContorl>()) ktModelUtil::SetActive(game->GetObj_MGMain_2D(), false);
}

// No banner is worth more than ten seconds of waiting.
bool _GameSystem::isOverdue() { return countTo(m_fFrame, 600); }

void _GameSystem::goTo(int step)
{
    m_sProc  = step;
    m_fFrame = 0;
}
