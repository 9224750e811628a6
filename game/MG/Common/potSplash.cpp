#include "game/MG/Common/potSplash.hpp"
#include "game/Common/eff/effPT_Ripple_EX.hpp"
#include "game/Common/eff/effPT_Sibuki_EX.hpp"
#include "game/Sound/SoundManager.hpp"

void potSplash(Ref<Object> parent, vec3 place, eEFF_SIBUKI_COLOR colour)
{
    constexpr auto RINGS = eEFF_RIPPLE_TYPE::_00_00;
    constexpr auto DROPS = eEFF_SIBUKI_TYPE::_02_00;

    SoundManager::playSEone(SE::SE_KYOTSU_NABE_SHOKUZAI_IRERU);
    effPT_Ripple_EX::Entry(effPT_Ripple_EX::Load(RINGS), parent, RINGS, place);
    effPT_Sibuki_EX::Entry(effPT_Sibuki_EX::Load(DROPS), parent, DROPS, colour, eEFF_SIBUKI_MOVE_PAT::DEF, place, true);
}
