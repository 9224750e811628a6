#include "game/MG/MG042/MG042_Main.hpp"
#include "engine/content/Filled.hpp"
#include "game/Common/eff/eff_PT_CircleKira.hpp"
#include "game/Common/tool/MG_IngredMove.hpp"
#include "game/MG/MG042/MG042_Food.hpp"
#include "game/MG/frames/dropIn.hpp"
#include "game/model/ktMoveCamera.hpp"

CONTENT(MG042_Main, inherited<MG_RoutineMain>, END_CAMERA_DATA, END_CAMERA_CNT, EFF_C_KIRA_WAIT, EFF_C_KIRA_SIZE, EFF_C_KIRA_POS,
        filled(p_FileData), OBJ_MANAITA);

MG042_Main::MG042_Main()
{
    p_TimeLimit = 1020;
    CLEAR_MAX   = 3;
}

void MG042_Main::InitSet()
{
    const int variantNo = variant(int(p_FileData.size()) - 1);
    m_scrFood           = MG042_Food::Entry(object, p_FileData[variantNo]);
    sendFoodUp(variantNo, m_scrFood->object);
    claimItem("MENU_GameSelect_Manaita00", {OBJ_MANAITA}, OBJ_MANAITA->worldPosition());
    m_scrFood->object->setActive(false);
    setQuota(CLEAR_MAX);
}

Routine MG042_Main::opening() { co_await dropIn(m_scrFood->object); }

Routine MG042_Main::play()
{
    for (;;) {
        m_scrFood->Set_Main();
        co_await until([this] { return m_scrFood->IsEnd(); });
        MG_Count::plusMgCnt();
        sparkle(EFF_C_KIRA_SIZE, EFF_C_KIRA_POS)->SetDispFace();
        if (++s_ClearNum == CLEAR_MAX) break;
        co_await frames(EFF_C_KIRA_WAIT);
        co_await func_Change();
    }
    ktMoveCamera::Entry_Kill(p_Camera, END_CAMERA_DATA, END_CAMERA_CNT);
    co_await frames(EFF_C_KIRA_WAIT);
}

// The next slice comes while the last one leaves.
Routine MG042_Main::func_Change()
{
    const Ref<Object> done = m_scrFood->object;
    const auto        out  = MG_IngredMove::Entry(done, eINGRED_MOVE_MODE::OUT, MG_IngredMove::Load());
    m_scrFood              = MG042_Food::Entry(object, p_FileData[variant(int(p_FileData.size()) - 1)]);
    const auto in          = MG_IngredMove::Entry(m_scrFood->object, eINGRED_MOVE_MODE::IN);
    co_await until([in, out] { return in->Get_End() && out->Get_End(); });
    in->Release();
    destroy(done);
}

bool MG042_Main::isWaitingForPlayer() const { return m_scrFood->IsWaiting(); }

void MG042_Main::stopPlay() { m_scrFood->Set_End(); }
