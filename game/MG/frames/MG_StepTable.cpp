#include "game/MG/frames/MG_StepTable.hpp"
#include "game/core/ktDebug.hpp"
#include "game/core/ktSystem.hpp"
#include "game/gameflow/zefaGameInfo.hpp"

CONTENT(MG_StepTable, inherited<MG_Main>, debug_AppInfo);

void MG_StepTable::Load()
{
    m_iMgParameter = variant(m_Rules.highestVariant);
    loadTemplates();
}

void MG_StepTable::StartSet()
{
    if (const int wanted = zefaGameInfo::MG_GET_GAMEPARANUM(); wanted != m_iMgParameter)
        ktDebug::Warning("m_iMgParameter [ {} ] is Over!!!", wanted);

    m_iProc = m_iGameLevel = m_iClearCount = 0;
    if (m_Rules.quota > 0) setQuota(m_Rules.quota);
    TimeSystem::setLimit(int(m_Rules.timeLimit));
    _GameMainCommon::SetGameStartWait();

    prepareStage();
}

void MG_StepTable::MainFunc()
{
    if (!isPlaying() || ktSystem::GetPause()) return;    // in a pause every held finger seems to be lifted

    playStep();
    if (debug_AppInfo) {
        ktDebug_Font::Entry(fmt::format("proc : {}", m_iProc));
        showDebugValues();
    }
    if (!IsEndEnable()) return;

    stopPlay();
    _GameMainCommon::GameEndInit();
}

bool MG_StepTable::IsEndEnable() { return m_iProc == m_Rules.endStep || isTimeUp(); }

void MG_StepTable::endOpening(int firstStep)
{
    m_iProc = firstStep;
    _GameMainCommon::ReleaseGameStartWait();
}

void MG_StepTable::beginAction(int step)
{
    holdTimeUp(true);
    m_iProc = step;
}

void MG_StepTable::endAction(int step)
{
    holdTimeUp(false);
    m_iProc = step;
}

Template<> MG_StepTable::variantTemplate(std::string_view stem) const { return needTemplate(fmt::format("{}{:02}", stem, m_iMgParameter)); }
