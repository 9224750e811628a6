#include "game/MG/frames/MG_MoveMain.hpp"
#include "engine/content/Filled.hpp"
#include "game/Common/Yaji/MG_Line.hpp"
#include "game/core/ktSystem.hpp"
#include "game/gameflow/zefaGameInfo.hpp"

CONTENT(MG_MoveMain, inherited<MG_Main>, p_TimeLimit, positive(CLEAR_MAX), PARA_NUM, p_2DMain);

void MG_MoveMain::created()
{
    MG_Main::created();
    if (PARA_NUM > 0) zefaGameInfo::MG_SET_GAMEPARANUM(PARA_NUM);
    if (!p_2DMain) p_2DMain = m_objMainParent2D;
}

void MG_MoveMain::StartSet()
{
    s_Cnt = 0;
    setUpStart();
    TimeSystem::setLimit(int(timeLimit()));
    _GameMainCommon::SetGameStartWait();
}

void MG_MoveMain::PreMainFunc()
{
    if (isStageReady() && playOpening()) _GameMainCommon::ReleaseGameStartWait();
}

void MG_MoveMain::MainFunc()
{
    if (!isPlaying() || ktSystem::GetPause()) return;    // in a pause every held finger seems to be lifted

    MainFunc_Main();
    holdTimeUp(!isWaitingForPlayer());
    if (isPlaying() && isTimeUp()) endByTime();    // the step may have ended the game itself
}

void MG_MoveMain::ResultSet() { _GameMainCommon::GameResult(gradeByHalves(s_ClearNum, CLEAR_MAX)); }

void MG_MoveMain::loadGuide(MG_LINE_PAT_NO pattern, Ref<Object> parent)
{
    s_YajiData = MG_Line::EntryWithObject(parent ? parent : Ref<Object>(object), MG_Line::Load(pattern));
}

void MG_MoveMain::claimFood(int variantNo, Ref<Object> model)
{
    s_objTool_Bowl_MENU = claimItem(foodItem(variantNo), {model}, model->worldPosition());
}
