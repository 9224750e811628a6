#include "game/MG/Common/flashCut.hpp"
#include "game/Common/eff/eff_PT_Common.hpp"
#include "game/MG/Common/func_Effect.hpp"
#include "game/core/eSYS_LAYER_DEF.hpp"

void flashCut(Ref<Object> at, float yaw)
{
    constexpr vec3 LYING{270, 0, 70}, SIZE{4};

    const auto flash = func_Effect::Entry_TRS(eff_PT_Common::LoadEfSprite(eRES_EFF_EFS::EFS_cut_00_00), at->worldPosition(),
                                              LYING + vec3(0, 0, yaw), SIZE);
    func_Effect::Set_Layer(flash, eSYS_LAYER_DEF::eL_3D_01);
}
