#include "game/MG/MG004/MG004_Put.hpp"
#include "engine/world/Shuffle.hpp"
#include "game/Common/Yaji/MG_Line.hpp"
#include "game/Common/eff/eff_Gusha.hpp"
#include "game/Common/tool/MG_InIngredAnim.hpp"
#include "game/MG/Common/MG_IngredName.hpp"
#include "game/MG/MG004/MG004_InNabe.hpp"
#include "game/MG/MG004/MG004_Main.hpp"
#include "game/MG/MG004/MG004_Tbl.hpp"
#include "game/Sound/SoundManager.hpp"
#include "game/core/Folders.hpp"
#include "game/core/ktSystem.hpp"
#include "game/input/ktCommon.hpp"
#include "game/input/ktInput.hpp"
#include "game/tasks/Counting.hpp"
#include "game/tasks/task_ModelCircleJump.hpp"

CONTENT(MG004_Put);

// ---- Coming in

void MG004_Put::prepare()
{
    shuffle(m_iPositionNumber);
    for (int i = 0; i < sc_iIngredMax; ++i) {
        m_cmpIngreds[size_t(i)] = makeIngred(i, placeOf(i) + c_vec3InitOffset);
        send(i, false);
    }

    m_objDai        = copy(m_cmpMain->m_resDai, m_cmpMain->stage(), c_vec3OutPosition);
    m_objDai->scale = vec3(c_fDaiScale);
    task_ModelCircleJump::Entry(m_objDai, c_vec3InPosition, 0, c_fIngredAppFrame, eCIRCLE_JUMP_DIR_U_Y, true);
    m_cmpCorrect = makeIngred(0, vec3(0));
    m_cmpCorrect->SetParent(m_objDai->find("where it stands"));
    m_cmpCorrect->object->position = vec3(0);
    m_cmpCorrect->object->scale    = vec3(c_fCorrectScale);

    SoundManager::playSEone(c_seMove);
    m_iProc = c_iProc_IngredIntoWait;
}

Ref<MG_InIngredAnim> MG004_Put::makeIngred(int number, vec3 place)
{
    const auto res    = m_cmpMain->pourTemplate(m_Order->m_Ingreds[size_t(number)]);
    const auto ingred = MG_InIngredAnim::Entry_Com(res, vec3(0), true);
    ingred->SetParent(m_cmpMain->stage());
    ingred->object->position = place;
    ingred->object->scale    = vec3(c_fIngredScale);
    ingred->Set_AnimStart(false);
    ingred->Set_OutStart(false);
    ingred->Set_InOutMove(false);
    return ingred;
}

vec3 MG004_Put::placeOf(int number) const { return m_cmpMain->t_IngredAppPositionTbl[m_iPositionNumber[size_t(number)]]; }

void MG004_Put::send(int number, bool isAway)
{
    const vec3 place = placeOf(number) + (isAway ? c_vec3InitOffset : vec3(0));
    task_ModelCircleJump::Entry(m_cmpIngreds[size_t(number)]->object, place, 0, c_fIngredAppFrame, eCIRCLE_JUMP_DIR_U_Y, true);
}

void MG004_Put::ask(INST_CHANGE_COMMAND how)
{
    for (const Ref<MG_Line>& question : m_cmpMain->m_cmpYaji_Bring) question->Change(how);
}

Ref<Object> MG004_Put::GetIngred(int number) const
{
    return m_iProc == c_iProc_TouchWait ? Ref<Object>(m_cmpIngreds[size_t(number)]->object) : Ref<Object>();
}

// ---- The choice

void MG004_Put::frame()
{
    if (ktSystem::GetPause()) return;    // there every held finger seems to be lifted

    switch (m_iProc) {
    case c_iProc_IngredIntoWait:
        if (!countTo(m_fCounter, c_fIngredAppFrame)) break;
        ask(INST_IN);
        m_iProc = c_iProc_TouchWait;
        break;

    case c_iProc_TouchWait: awaitChoice(); break;
    case c_iProc_Move:
        if (ktInput::GetTpDat().m_bTouchOn) followFinger();
        else letGo();
        break;

    case c_iProc_DirectionOk:
        if (!m_cmpPouring->IsEnd_IntoIngred()) break;
        m_cmpMain->takeIn(*m_Order);
        m_iProc = c_iProc_End;
        break;

    case c_iProc_DirectionNg:
        if (countTo(m_fCounter, eff_Gusha::EFF_FRAME_DEF)) bringBack();
        break;
    case c_iProc_IngredReturn:
        if (!countTo(m_fCounter, c_fIngredAppFrame)) break;
        ask(INST_IN_WAIT);
        m_iProc = c_iProc_TouchWait;
        break;
    }
}

void MG004_Put::awaitChoice()
{
    bob();
    for (int i = 0; i < sc_iIngredMax; ++i) {
        if (!ktCommon::chkTPcell(m_cmpIngreds[size_t(i)]->object)) continue;

        m_iSelectNumber = i;
        for (int other = 0; other < sc_iIngredMax; ++other)
            if (other != i) send(other, true);
        ask(INST_OUT);
        m_cmpMain->m_cmpYaji_Arrive->Change(INST_IN);
        SoundManager::playSEone(c_seMotsu);
        followFinger();
        m_iProc = c_iProc_Move;
        return;
    }
}

void MG004_Put::bob()
{
    constexpr float PERIOD = 90, HEIGHT = 0.5f;

    countRound(m_fBobCounter, PERIOD);
    for (int i = 0; i < sc_iIngredMax; ++i)
        m_cmpIngreds[size_t(i)]->object->position =
            placeOf(i) + vec3(0, HEIGHT * fullWave(m_fBobCounter / PERIOD + float(i) / sc_iIngredMax), 0);
}

void MG004_Put::followFinger()
{
    const Ref<Object> stage                                 = m_cmpMain->stage();
    m_cmpIngreds[size_t(m_iSelectNumber)]->object->position = stage->toLocal(MG_Main::touchedAt(stage->toWorld({0, c_fDragHeight, 0})));

    const vec3 goal = m_cmpMain->m_cmpYaji_Arrive->object->worldPosition();
    m_fFromGoal     = glm::length(MG_Main::touchedAt(goal) - goal);
}

void MG004_Put::letGo()
{
    m_cmpMain->m_cmpYaji_Arrive->Change(INST_OUT);

    const auto ingred = m_cmpIngreds[size_t(m_iSelectNumber)];
    if (m_fFromGoal > c_fInputOkLength) {
        SoundManager::playSEone(c_seOku);
        bringBack();
    } else if (m_iSelectNumber != 0) {
        m_cmpMain->m_cmpNabe->Sneeze();
        MG_Main::markMishap(ingred->object);
        m_fCounter = 0;
        m_iProc    = c_iProc_DirectionNg;
    } else {
        succeed();
        m_cmpMain->praise();
        pour(ingred);
    }
}

// All three: one may choose again.
void MG004_Put::bringBack()
{
    for (int i = 0; i < sc_iIngredMax; ++i) send(i, false);
    m_fCounter = 0;
    m_iProc    = c_iProc_IngredReturn;
}

// Over the pot. It hops away by itself, and the next order need not wait for that. The pedestal is no longer needed.
void MG004_Put::pour(Ref<MG_InIngredAnim> ingred)
{
    ingred->object->setParent(m_cmpMain->stage());
    task_ModelCircleJump::Entry(ingred->object, c_vec3IntoPosition, 0, c_fIngredAppFrame, eCIRCLE_JUMP_DIR_U_Y, true);
    ingred->Set_AnimStart(true);
    ingred->Set_OutMove(true);
    ingred->Set_OutStart(true);
    MG_IngredName::SetIngredName_RecpeTbl();
    takeStandAway();

    m_cmpPouring = ingred;
    m_iProc      = c_iProc_DirectionOk;
}

void MG004_Put::takeStandAway()
{
    task_ModelCircleJump::Entry(m_objDai, c_vec3OutPosition, 0, c_fIngredAppFrame, eCIRCLE_JUMP_DIR_U_Y, true);
}

// ---- Too late

void MG004_Put::SetFailure()
{
    if (IsDone()) return;

    giveUp();
    pour(m_cmpCorrect);
}

void MG004_Put::SetFailureAllEnd()
{
    giveUp();
    takeStandAway();
    m_iProc = c_iProc_End;
}

void MG004_Put::giveUp()
{
    ask(INST_OUT);
    m_cmpMain->m_cmpYaji_Arrive->Change(INST_OUT);
    for (int i = 0; i < sc_iIngredMax; ++i) send(i, true);
}

void MG004_Put::Release()
{
    for (const Ref<MG_InIngredAnim>& ingred : m_cmpIngreds)
        if (ingred != m_cmpPouring) ingred->Release();
    destroy(m_objDai);
    MG004_Command::Release();
}
