/*
 * Plays a model's entrance as a chain of scale fades, sounds and a final pop. frame() runs the
 * routine of the chosen mode, and m_iProc_Sub remembers which step that routine waits in. A
 * routine starts an effect with fade(), and in later frames asks hasFaded() before it goes on. The
 * task sits on the holder made by Entry(), or on the object given to EntrySingle(), and Release()
 * undoes whichever was set up.
 */
#include "game/tasks/task_ModelEffect_In.hpp"
#include "game/Sound/SoundManager.hpp"
#include "game/tasks/Counting.hpp"
#include "game/tasks/task_Bofun.hpp"
#include "game/tasks/task_CellFade.hpp"

CONTENT(task_ModelEffect_In);

Ref<task_ModelEffect_In> task_ModelEffect_In::Entry(Ref<Object> objModel, eME_IN_MODE eMode)
{
    return Entry(objModel, eMode, objModel->parent());
}

Ref<task_ModelEffect_In> task_ModelEffect_In::Entry(Ref<Object> objModel, eME_IN_MODE eMode, Ref<Object> objOya)
{
    const Ref<Object> holder    = newObject("ModelEffect", objOya);
    const auto        effect    = EntrySingle(objModel, eMode, holder);
    effect->m_objModel_Oya      = holder;
    // Noted before the model moves; afterwards its parent is the holder.
    effect->m_transformParentBk = objModel->parent();

    // The holder lies just as its parent does, so below the same parent the model's own numbers stay exactly as they are.
    if (objOya == objModel->parent()) objModel->moveInto(holder);
    else objModel->setParent(holder);
    return effect;
}

Ref<task_ModelEffect_In> task_ModelEffect_In::EntrySingle(Ref<Object> objModel, eME_IN_MODE eMode, Ref<Object> objOya)
{
    const auto effect  = objOya->add<task_ModelEffect_In>();
    effect->m_objModel = objModel;
    effect->m_eMode    = eMode;
    return effect;
}

void task_ModelEffect_In::Release()
{
    // Only Entry() sets m_objModel_Oya, so after EntrySingle() the model is left where it is.
    // Otherwise it goes back to its old parent before the holder is destroyed, by the same choice
    // of moveInto() or setParent() as on the way in.
    if (m_objModel_Oya && m_objModel) {
        if (m_objModel_Oya->parent() == m_transformParentBk) m_objModel->moveInto(m_transformParentBk);
        else m_objModel->setParent(m_transformParentBk);
    }
    destroy(m_objModel_Oya);
    destroy(this);
}

// Hides the model until the SHOW step of its mode, unless SetInitScaleNow() was called before this
// runs.
void task_ModelEffect_In::start()
{
    // A model that carries the task itself would never be shown again.
    if (m_objModel && m_objModel.get() != object && !m_bInitScaleNow) m_objModel->setActive(false);
}

void task_ModelEffect_In::frame()
{
    // The end takes a few frames to show: one call sets DONE, the next FINISHED, the one after
    // that IDLE, and only then is IsAnimEnd() true. A model that has vanished ends the same way.
    if (m_iProc == FINISHED) m_iProc = IDLE;
    if (m_iProc != RUNNING) return;

    if (m_iProc_Sub == DONE || !m_objModel) m_iProc = FINISHED;
    else if (m_eMode == eME_IN_MODE::_001_001) slamAndShiver();
    else if (m_eMode == eME_IN_MODE::_001_002) growAndWobble();
    else if (m_eMode == eME_IN_MODE::_002_001) growAndPop();
}

void task_ModelEffect_In::slamAndShiver()
{
    switch (m_iProc_Sub) {
    case SHOW:
        m_objModel->setActive(true);
        fade(eCELLFADE_MODE::OUT, FRAME_ANIM_IN, 1, 2 * m_fScale_Per, 1);
        m_iProc_Sub = WAIT_ARRIVAL;
        break;

    case WAIT_ARRIVAL:
        // The shiver may start only when the slam is over, as both work on the scale of the same
        // model.
        if (!hasFaded()) break;
        fade(eCELLFADE_MODE::INOUT, FRAME_ANIM_BURUBURU, 2, 1.1f * m_fScale_Per, 1);
        m_iProc_Sub = WAIT_SOUND;
        break;

    case WAIT_SOUND:
        // Counted in plain frames: SetSpeedPer() stretches the fades but not this wait.
        if (!countTo(m_fFrame, FRAME_SLAM_SOUND)) break;
        SoundManager::playSEOnePitch(SE::SE_PAN_KIJI_TATAKITSUKERU, 1);
        if (m_bSeDramCrash) SoundManager::playSE(SE::SE_GOCHISOU_DRUM_CRASH);
        m_iProc_Sub = WAIT_REST;
        break;

    case WAIT_REST:
        if (hasFaded()) m_iProc_Sub = DONE;
        break;
    }
}

void task_ModelEffect_In::growAndWobble()
{
    switch (m_iProc_Sub) {
    case SHOW:
        m_objModel->setActive(true);
        // When nothing is started here, hasFaded() finds no fade and lets the first wobble begin
        // in the next frame.
        if (!m_bInitScaleNow) fade(eCELLFADE_MODE::IN, FRAME_ANIM_IN, 1, 1, 0);
        m_fScaleMax = 0.1f;
        m_iProc_Sub = WAIT_ARRIVAL;
        break;

    case WAIT_ARRIVAL:    // and for the first of the two wobbles
        if (!hasFaded()) break;
        // The first wobble peaks at 1.1 and the second at 1.05, both times m_fScale_Per. This step
        // is passed twice: at m_iCnt_Sub 1 it stays to wait for the first wobble, at 2 it moves on
        // to wait for the second.
        fade(eCELLFADE_MODE::INOUT, FRAME_ANIM_BURUBURU, 1, (1 + m_fScaleMax) * m_fScale_Per, 1);
        m_fScaleMax /= 2;
        if (++m_iCnt_Sub == 2) m_iProc_Sub = WAIT_REST;
        break;

    case WAIT_REST:
        if (hasFaded()) m_iProc_Sub = DONE;
        break;
    }
}

void task_ModelEffect_In::growAndPop()
{
    switch (m_iProc_Sub) {
    case SHOW:
        m_objModel->setActive(true);
        fade(eCELLFADE_MODE::IN, FRAME_ANIM_IN, 1, 1, 0);
        m_iProc_Sub = WAIT_ARRIVAL;
        break;

    case WAIT_ARRIVAL:
        if (!hasFaded()) break;
        // Neither m_fScale_Per nor m_fSpeedPer reaches this pop.
        m_compBofun = task_Bofun::Entry_Relative(m_objModel, m_objModel, {1.2f, 0.8f, 1.2f}, {0.8f, 1.2f, 0.8f}, 0.3f);
        SoundManager::playSE(SE::SE_CF1_KYOTSU_BOFUN);
        m_iProc_Sub = WAIT_REST;
        break;

    case WAIT_REST:
        if (!m_compBofun->isEnd()) break;
        m_compBofun->Release();
        m_iProc_Sub = DONE;
        break;
    }
}

// Overwrites m_compCellFade, so an earlier fade must have been cleared by hasFaded() first.
void task_ModelEffect_In::fade(eCELLFADE_MODE mode, float frames, int loops, float in, float out)
{
    m_compCellFade = task_CellFade::EntryTask(m_objModel, eCELLFADE_TYPE::SCALE, mode, frames * m_fSpeedPer, loops, in, out);
    m_compCellFade->SetTask_ScaleZOff(m_bScaleZOff);
}

// More than a question: a finished fade is destroyed here. No fade at all counts as finished.
bool task_ModelEffect_In::hasFaded()
{
    if (m_compCellFade && !m_compCellFade->Get_End()) return false;

    destroy(m_compCellFade);
    return true;
}
