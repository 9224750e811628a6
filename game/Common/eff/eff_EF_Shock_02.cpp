/*
 * Runs a ring through three timed steps. frame() calls the step that s_MoveFlag names, and each
 * step counts s_Cnt up and works out the scale afresh from s_EffectSize. When its count is full, a
 * step clears s_Cnt and sets the next flag; the last one destroys the object.
 */
#include "game/Common/eff/eff_EF_Shock_02.hpp"
#include "game/Common/eff/Spawning.hpp"
#include "game/tasks/Counting.hpp"
#include "game/tasks/task_CellFade.hpp"

CONTENT(eff_EF_Shock_02);

static constexpr float SIN_MAX_SIZE = 1.5f;
static constexpr float OUT_SIZE     = 1.5f;

Ref<eff_EF_Shock_02> eff_EF_Shock_02::SetInit(Template<> in_res, Ref<Object> in_AddObj, vec3 in_Pos, vec3 in_EffectSize,
                                              float in_SizeMoveCntMax, float in_OutCntMax)
{
    const auto ring = spawnEffect<eff_EF_Shock_02>(in_res, in_AddObj, in_Pos);
    // Callers get an empty Ref when nothing was spawned.
    if (!ring) return {};
    ring->object->angles   = {};
    ring->object->scale    = vec3(0);
    ring->s_EffectSize     = in_EffectSize;
    ring->s_SizeMoveCntMax = in_SizeMoveCntMax;
    ring->s_OutCntMax      = in_OutCntMax;
    return ring;
}

void eff_EF_Shock_02::frame()
{
    switch (s_MoveFlag) {
    case OPEN: open(); break;
    case THROB: throb(); break;
    case FADE: widen(); break;
    }
}

void eff_EF_Shock_02::open()
{
    // Opening and throbbing take half of s_SizeMoveCntMax each, so that count covers both.
    const float length = s_SizeMoveCntMax / 2;
    const bool  isOpen = countTo(s_Cnt, length);
    object->scale      = s_EffectSize * SIN_MAX_SIZE * halfWave(progress(s_Cnt, length) / 2);
    if (!isOpen) return;

    s_Cnt      = 0;
    s_MoveFlag = THROB;
}

void eff_EF_Shock_02::throb()
{
    const float length = s_SizeMoveCntMax / 2;
    const bool  isOver = countTo(s_Cnt, length);
    object->scale      = s_EffectSize * (1 + (SIN_MAX_SIZE - 1) * halfWave(progress(s_Cnt, length)));
    if (!isOver) return;

    // The fade gets the same length that widen() counts, so both end together.
    task_CellFade::EntryTask_Kill(object, eCELLFADE_TYPE::ALPHA, eCELLFADE_MODE::OUT, s_OutCntMax, 1, 1, 0, false);
    s_Cnt      = 0;
    s_MoveFlag = FADE;
}

void eff_EF_Shock_02::widen()
{
    const bool isGone = countTo(s_Cnt, s_OutCntMax);
    // Grows evenly from 1 to 1.5 times s_EffectSize.
    object->scale     = s_EffectSize * (1 + (OUT_SIZE - 1) * progress(s_Cnt, s_OutCntMax));
    if (!isGone) return;

    // No case in frame() matches ENDED, so a further call does nothing.
    s_MoveFlag = ENDED;
    destroy(object);
}
