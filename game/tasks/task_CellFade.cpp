/*
 * Moves a value between the out-value and the in-value and writes it to an object's scale or its
 * renderers' alpha. EntryTask_Common() prepares the task, shows the first value and sets m_bStart.
 * From then on frame() advances m_fCount: showCount() turns it into a weight and applies the mix,
 * while endPass() sets the last value and either begins another pass or finishes. Finishing calls
 * back, sets WAIT and, for the _Kill variants, removes the task and, if asked, the object.
 */
#include "game/tasks/task_CellFade.hpp"
#include "engine/look/Renderer.hpp"
#include "game/core/ktDebug.hpp"
#include "game/model/ktModel_Camera.hpp"
#include "game/model/ktModel_Material.hpp"
#include "game/model/ktModel_Render.hpp"
#include "game/tasks/Counting.hpp"
#include <glm/common.hpp>
#include <utility>

CONTENT(task_CellFade);

using enum eCELLFADE_MODE;
using eCELLFADE_TYPE::ALPHA, eCELLFADE_TYPE::SCALE;

Ref<task_CellFade> task_CellFade::EntryTask(Ref<Object> in_objCellData, eCELLFADE_TYPE in_eFadeType, eCELLFADE_MODE in_eFadeMode,
                                            float in_fFrame, int in_iLoopNo, float in_fFadeIn, float in_fFadeOut, bool in_bUseBase)
{
    return EntryTask_Common(in_objCellData, in_eFadeType, in_eFadeMode, in_fFrame, in_iLoopNo, in_fFadeIn, in_fFadeOut, in_bUseBase, false);
}

Ref<task_CellFade> task_CellFade::EntryTaskApplyAll(Ref<Object> in_objCellData, eCELLFADE_TYPE in_eFadeType, eCELLFADE_MODE in_eFadeMode,
                                                    float in_fFrame, int in_iLoopNo, float in_fFadeIn, float in_fFadeOut, bool in_bUseBase)
{
    return EntryTask_Common(in_objCellData, in_eFadeType, in_eFadeMode, in_fFrame, in_iLoopNo, in_fFadeIn, in_fFadeOut, in_bUseBase, true);
}

void task_CellFade::EntryTask_Kill(Ref<Object> in_objCellData, eCELLFADE_TYPE in_eFadeType, eCELLFADE_MODE in_eFadeMode, float in_fFrame,
                                   int in_iLoopNo, float in_fFadeIn, float in_fFadeOut, bool in_bUseBase, bool in_bCellKill,
                                   EndCall in_funcCallBack)
{
    const auto task = EntryTask(in_objCellData, in_eFadeType, in_eFadeMode, in_fFrame, in_iLoopNo, in_fFadeIn, in_fFadeOut, in_bUseBase);
    if (!task) return;

    task->releaseAtEnd(in_bCellKill);
    task->m_funcCallBack = in_funcCallBack;
}

void task_CellFade::EntryTaskApplyAll_Kill(Ref<Object> in_objCellData, eCELLFADE_TYPE in_eFadeType, eCELLFADE_MODE in_eFadeMode,
                                           float in_fFrame, int in_iLoopNo, float in_fFadeIn, float in_fFadeOut, bool in_bUseBase,
                                           bool in_bCellKill)
{
    const auto task =
        EntryTaskApplyAll(in_objCellData, in_eFadeType, in_eFadeMode, in_fFrame, in_iLoopNo, in_fFadeIn, in_fFadeOut, in_bUseBase);
    if (task) task->releaseAtEnd(in_bCellKill);
}

Ref<task_CellFade> task_CellFade::EntryTask_Common(Ref<Object> in_objCellData, eCELLFADE_TYPE in_eFadeType, eCELLFADE_MODE in_eFadeMode,
                                                   float in_fFrame, int in_iLoopNo, float in_fFadeIn, float in_fFadeOut, bool in_bUseBase,
                                                   bool in_bApplyAll)
{
    if (!in_objCellData) {
        ktDebug::Notice("ERROR!! in_objCellData = null");
        return {};
    }
    const auto task   = in_objCellData->add<task_CellFade>();
    task->m_eFadeType = in_eFadeType;
    // No reset yet: the base has not been read, so ReturnTask() would set a SCALE object to size
    // 1.
    task->ChangeTask(in_eFadeMode, in_fFrame, in_iLoopNo, false);
    task->SetTask_FadePara(in_fFadeIn, in_fFadeOut);
    // Must come before takeBase(), which reads the base colour from the gathered renderers.
    if (in_eFadeType != SCALE) task->gatherRenders(in_bApplyAll);
    if (in_bUseBase) task->takeBase();

    // The first value is the end that the fade leaves: with the defaults, IN begins at 0 and OUT
    // at 1.
    switch (in_eFadeMode) {
    case IN:
    case INOUT: task->apply(in_fFadeOut); break;
    case OUT:
    case OUTIN: task->apply(in_fFadeIn); break;
    default: task->apply(0); break;
    }
    task->m_bStart = true;
    return task;
}

// Of a tree with both models and sprites, only the sprites fade.
void task_CellFade::gatherRenders(bool hiddenToo)
{
    const eRENDER_KIND_DEF kind    = ktModel_Render::GetRenderKind(object);
    const bool             isModel = kind == eRENDER_KIND_DEF::eRENDER_KIND_MODEL;
    if (!isModel && kind != eRENDER_KIND_DEF::eRENDER_KIND_SPRITE) ktDebug::Warning("Render Kind is Invalid!!! : {}", nameOf(kind));

    object->forEach<Renderer>([&](Renderer& render) {
        const bool counts = isModel || render.rendererKind() == RendererKind::SPRITE;
        // Visibility is judged once, here. Children shown or hidden later do not change the list.
        if (counts && (hiddenToo || render.object->active())) m_comRenders.push_back(&render);
    });
}

void task_CellFade::takeBase()
{
    if (m_eFadeType == SCALE) m_vec3ScaleModel_Base = object->scale;

    // The first active renderer gives the base colour for the whole list. If none is active, the
    // base stays at 1 in all channels.
    const auto shown = std::ranges::find_if(m_comRenders, [](const Ref<Renderer>& render) { return render->object->active(); });
    if (shown != m_comRenders.end()) m_colorModel_Base = (*shown)->colour;
}

void task_CellFade::releaseAtEnd(bool withObject)
{
    // An endless fade does not get past the loop check in endPass(), so the automatic release
    // would not come.
    if (m_iLoopNo == -1) ktDebug::Warning("WARNING!! in_iLoopNo = -1");
    m_bAutoRelease = true;
    m_bCellKill    = withObject;
}

void task_CellFade::ReleaseTask(bool bInit)
{
    if (bInit) ReturnTask();
    destroy(this);
}

void task_CellFade::ReturnTask()
{
    m_fCount = 0;
    if (m_eFadeType == SCALE) object->scale = m_vec3ScaleModel_Base;
    if (m_eFadeType != ALPHA) return;

    // Restores the whole colour, not only the alpha that the fade changes.
    for (const Ref<Renderer>& render : m_comRenders)
        if (render) render->colour = m_colorModel_Base;
}

void task_CellFade::ChangeTask(eCELLFADE_MODE in_eFadeMode, float in_fFrame, int in_iLoopNo, bool in_bInit)
{
    m_eFadeMode = in_eFadeMode;
    m_fFrame    = in_fFrame;
    m_iLoopNo   = in_iLoopNo;
    m_iLoopCnt  = 0;
    if (in_bInit) ReturnTask();
}

void task_CellFade::SetTask_FadePara(float in_fFadeIn, float in_fFadeOut)
{
    m_fFadeIn  = in_fFadeIn;
    m_fFadeOut = in_fFadeOut;
}

void task_CellFade::frame()
{
    if (!m_bStart || Get_End()) return;
    // Waiting leaves m_fCount alone, so the first value stays on show meanwhile.
    if (m_iWaitFrame > 0) {
        --m_iWaitFrame;
        return;
    }
    // A fade without a length is over at once, also in a pause.
    if (countPast(m_fCount, passLength()) || m_fFrame <= 0) endPass();
    else showCount();
}

// There and back takes both directions: with m_fFrame at 30, an INOUT pass lasts 60.
float task_CellFade::passLength() const { return m_eFadeMode == INOUT || m_eFadeMode == OUTIN ? 2 * m_fFrame : m_fFrame; }

void task_CellFade::showCount()
{
    // m_fFrame is above 0 here, because frame() sends anything else to endPass().
    const float t    = m_fCount / m_fFrame;
    // At t = 0 the half wave is 1 and the result 0; at 0.5 it is 0 and gives 0.5; at 1 it is -1
    // and gives 1.
    const float wave = (1 - halfWave(t + 0.5f)) / 2;    // softly up to 1, and down again as t goes on to 2

    float weight = 0;
    switch (m_eFadeMode) {
    case IN: weight = t; break;
    case OUT: weight = 1 - t; break;
    case INOUT: weight = wave; break;
    case OUTIN: weight = 1 - wave; break;
    default: return;
    }
    const bool beginsIn  = m_eFadeMode == IN || m_eFadeMode == INOUT;
    const bool hasTurned = m_fCount > m_fFrame;
    // INOUT reports IN up to the turn and OUT after it, OUTIN the reverse. Plain IN and OUT do not
    // turn, as their pass ends once the count exceeds m_fFrame.
    m_eFadeMode_Now      = beginsIn != hasTurned ? IN : OUT;
    apply(glm::mix(m_fFadeOut, m_fFadeIn, weight));
}

void task_CellFade::endPass()
{
    // The count has run past the end by now, so the exact last value is set instead of a computed
    // one.
    apply(m_eFadeMode == OUT || m_eFadeMode == INOUT ? m_fFadeOut : m_fFadeIn);
    m_fCount = 0;
    // With 3 passes the counter returns here at 1 and 2 and goes on at 3. Both 0 and 1 finish
    // after the first pass, and a negative number repeats without counting.
    if (m_iLoopNo < 0 || ++m_iLoopCnt < m_iLoopNo) return;

    // The callback is taken out before it runs, so destroyed() does not find it after a normal end
    // and warn. WAIT is set only afterwards.
    std::exchange(m_funcCallBack, {})(this);
    m_eFadeMode_Now = WAIT;
    if (m_bCellKill) destroy(object);
    if (m_bAutoRelease) ReleaseTask();
}

void task_CellFade::apply(float value)
{
    if (m_eFadeType == SCALE) setScale(value);
    // The value is a factor of the base alpha: 0.5 on a base of 0.5 gives 0.25.
    if (m_eFadeType == ALPHA) ktModel_Material::SetAlpha_AllRenders(object, m_comRenders, value * m_colorModel_Base.a);
}

void task_CellFade::setScale(float fScaleMove)
{
    const bool keepsZ = m_bScaleZOff && ktModel_Camera::GetLayer_CameraType(eSYS_LAYER_DEF(object->layer)) == eMODEL_CAMERA_TYPE_DEF::_2D;
    // Scaled from the stored base, since factors applied to the current scale would multiply up
    // frame by frame.
    const vec3 scale  = m_vec3ScaleModel_Base * fScaleMove;
    object->scale     = {scale.x, scale.y, keepsZ ? object->scale.z : scale.z};
}

void task_CellFade::destroyed()
{
    // Not called back: the scene that waited for it may be half gone.
    if (m_funcCallBack)
        ktDebug::Warning("シーンが切り替わって、殺された場合、コールバックを実行すると、危険なのでコメントにしました。{}", object->name);
}
