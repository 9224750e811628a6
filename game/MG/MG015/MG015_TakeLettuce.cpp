#include "game/MG/MG015/MG015_TakeLettuce.hpp"
#include "engine/content/Filled.hpp"
#include "game/Common/eff/eff_PT_AreaKira.hpp"
#include "game/Common/eff/eff_PT_Common.hpp"
#include "game/Common/eff/eff_PT_LightEx.hpp"
#include "game/MG/MG015/scr015_Food.hpp"
#include "game/input/ktGesture.hpp"
#include "game/model/ktMoveCamera.hpp"

CONTENT(MG015_TakeLettuce, inherited<MG_RoutineMain>, EFF_C_KIRA_WAIT, END_CAMERA_DATA, END_CAMERA_CNT, MENU_POS_SET, filled(m_resIngreds),
        OBJ_MANAITA, m_cmpLinkedAreaKira);

void MG015_TakeLettuce::InitSet()
{
    const int  variantNo = variant(int(m_resIngreds.size()) - 1);
    const auto flash =
        copy(eff_PT_Common::LoadCustomEffect(eRES_EFF_CUSTOM_EFFECT::pPT_LightEx), m_objMainParent2D)->need<eff_PT_LightEx>();
    flash->LoadLightType(EFF_PT_LIGHT_EX::SPREAD_00);
    m_scrFood = scr015_Food::Entry(object, m_resIngreds[variantNo], flash);

    claimItem(foodItem(variantNo), {}, MENU_POS_SET);
    claimItem("MENU_GameSelect_Manaita00", {OBJ_MANAITA}, OBJ_MANAITA->worldPosition());
    ktGesture::EntryGesture();
}

Routine MG015_TakeLettuce::opening()
{
    m_scrFood->Set_Start();
    co_await until([this] { return m_scrFood->IsEnd(); });
}

Routine MG015_TakeLettuce::play()
{
    m_scrFood->Set_Main();
    co_await until([this] { return m_scrFood->IsEnd(); });
    ktMoveCamera::Entry_Kill(p_Camera, END_CAMERA_DATA, END_CAMERA_CNT);
    m_cmpLinkedAreaKira->SetExecute();
    co_await frames(EFF_C_KIRA_WAIT);
}

bool MG015_TakeLettuce::isWaitingForPlayer() const { return m_scrFood->IsWaiting(); }

void MG015_TakeLettuce::stopPlay() { m_scrFood->Set_End(); }

void MG015_TakeLettuce::ResultSet() { _GameMainCommon::GameResult(m_scrFood->Get_Score()); }
