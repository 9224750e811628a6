#include "game/MG/Common/func_SaveAnimID.hpp"
#include "engine/movement/Animator.hpp"
#include "game/model/ktModelAnim_Mecanim.hpp"

CONTENT(func_SaveAnimID, p_Model, p_AnimName, p_AnimLayerNo);

Ref<func_SaveAnimID> func_SaveAnimID::AddComp(Ref<Object> in_Model, Ref<func_SaveAnimID> in_Source)
{
    const auto added     = in_Model->add<func_SaveAnimID>();
    added->p_Model       = in_Model;
    added->p_AnimName    = in_Source->p_AnimName;
    added->p_AnimLayerNo = in_Source->p_AnimLayerNo;
    added->lookUp();
    return added;
}

void func_SaveAnimID::lookUp()
{
    if (!p_Model) return;

    s_AnimData = p_Model->getBelow<Animator>();
    s_AnimID.clear();
    for (int i = 0; i < GetModelAnimMax(); ++i)
        s_AnimID.push_back(ktModelAnim_Mecanim::GetStateHashID(s_AnimData, GetModelAnimLayerID(i), p_AnimName[i]));
}

int func_SaveAnimID::GetModelAnimID(int in_AnimNo) const { return size_t(in_AnimNo) < s_AnimID.size() ? s_AnimID[in_AnimNo] : -1; }

int func_SaveAnimID::GetModelAnimLayerID(int in_AnimNo) const
{
    if (size_t(in_AnimNo) >= p_AnimName.size()) return -1;
    return p_AnimLayerNo.empty() ? 0 : p_AnimLayerNo[in_AnimNo];
}
