#include "game/MG/Common/wetDrops.hpp"
#include "game/Common/eff/effPT_Sibuki_EX.hpp"
#include "game/Common/eff/ktParticle.hpp"

void wetDrops(Ref<Object> at)
{
    constexpr auto  KIND = eEFF_SIBUKI_TYPE::_01_00;
    constexpr float SIZE = 0.5f;

    const auto drops = effPT_Sibuki_EX::Entry(effPT_Sibuki_EX::Load(KIND), {}, KIND, eEFF_SIBUKI_COLOR::BOIL_WATER,
                                              eEFF_SIBUKI_MOVE_PAT::DEF, at->worldPosition(), true);
    ktParticle::SetScaleAll(drops, SIZE);
}
