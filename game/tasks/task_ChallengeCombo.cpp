/*
 * Scales scores by a streak counter in one static instance; AddComboNum() stops at MAX_COMBO, so
 * the factor ends at 101.
 */
#include "game/tasks/task_ChallengeCombo.hpp"
#include <algorithm>

CONTENT(task_ChallengeCombo);

void task_ChallengeCombo::SetInit(Ref<Object> in_OyaObj)
{
    if (!g_TaskData) g_TaskData = in_OyaObj->add<task_ChallengeCombo>();
}

void task_ChallengeCombo::Release() { destroy(g_TaskData); }

void task_ChallengeCombo::AddComboNum()
{
    if (g_TaskData) g_TaskData->s_ComboNum = std::min(g_TaskData->s_ComboNum + 1, MAX_COMBO);
}

void task_ChallengeCombo::ResetComboNum()
{
    if (g_TaskData) g_TaskData->s_ComboNum = 0;
}

// A counter of 3 turns a base of 200 into 200 * 4 = 800.
int task_ChallengeCombo::GetNowScore(int in_BaseScore) { return g_TaskData ? in_BaseScore * (g_TaskData->s_ComboNum + 1) : in_BaseScore; }
