#include "game/MG/MG341/MG341_TakoyakiIn_Pick.hpp"
#include "game/Common/tool/Tool_Common.hpp"
#include "game/MG/Common/func_SaveAnimID.hpp"
#include "game/model/ktModelAnim_Mecanim.hpp"
#include "game/tasks/task_CellFade.hpp"

CONTENT(MG341_TakoyakiIn_Pick, FADE_CNT);

void MG341_TakoyakiIn_Pick::SetInit(Ref<Object> in_OyaObj)
{
    const Ref<Object> pick  = copy(Tool_Common::Load(eRES_TOOL_COMMON::tool_pick_00), in_OyaObj);
    const auto        names = func_SaveAnimID::GetObj(pick);
    const auto        added = pick->add<MG341_TakoyakiIn_Pick>();
    added->s_AnimData       = names->GetModelAnimator();
    ktModelAnim_Mecanim::SetTime(added->s_AnimData, names->GetModelAnimID(0), 0, 0, 0);
    ktModelAnim_Mecanim::SetResume(added->s_AnimData);
}

void MG341_TakoyakiIn_Pick::frame()
{
    if (!s_AnimData || !ktModelAnim_Mecanim::IsEnd(s_AnimData, 0)) return;

    s_AnimData = nullptr;
    task_CellFade::EntryTask_Kill(object, eCELLFADE_TYPE::ALPHA, eCELLFADE_MODE::OUT, FADE_CNT, 1, 1, 0, true, true);
}
