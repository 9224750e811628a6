#include "game/MG/MG216/MG216_Ingred.hpp"
#include "game/Common/eff/eff_PT_MGNormalSmoke.hpp"
#include "game/MG/Common/springBack.hpp"
#include "game/Sound/SoundManager.hpp"
#include "game/tasks/Counting.hpp"

CONTENT(MG216_Ingred, m_objLooks);

void MG216_Ingred::SetProcBurn(float limit)
{
    m_fFrm_BurnLimit = limit;
    m_fCounter_Burn  = 0;
    if (m_cmpLinkedMGNormalSmoke) return;

    m_cmpLinkedMGNormalSmoke =
        eff_PT_MGNormalSmoke::Entry(eff_PT_MGNormalSmoke::Load(), object, vec3(0), _EFF_MG_NORMAL_SMOKE_MODE::_TOOL_NABE_00_00);
    m_cmpLinkedMGNormalSmoke->SetUseSingleSmoke(false);
    m_cmpLinkedMGNormalSmoke->SetAppImmediately();
}

void MG216_Ingred::Bake()
{
    constexpr float MELTS = 0.5f, DARKENS = 1.6f;

    countTo(m_fCounter_Burn, 2 * m_fFrm_BurnLimit);
    const float share = m_fCounter_Burn / m_fFrm_BurnLimit;
    const Look  look  = share < MELTS ? RAW : share < 1 ? MELTING : share < DARKENS ? DONE : share < 2 ? DARK : BURNT;
    if (look <= m_eLook) return;    // cheese that has melted stays so

    Show(look);
    springBack(object, {1.12f, 1.5f, 1.12f});
    SoundManager::playSEone(look == DONE ? SE::MGCOM_SUCCESS : SE::SE_KYOTSU_YAKU_ONESHOT_CHU);
    if (look == DARK) m_cmpLinkedMGNormalSmoke->SetPreScorch();
    if (look == BURNT) m_cmpLinkedMGNormalSmoke->SetScorch();
}

void MG216_Ingred::SetProcCatched() { m_cmpLinkedMGNormalSmoke->SetNormal(); }

void MG216_Ingred::Show(Look look)
{
    m_objLooks.at(m_eLook)->setActive(false);
    m_objLooks.at(look)->setActive(true);
    m_eLook = look;
}
