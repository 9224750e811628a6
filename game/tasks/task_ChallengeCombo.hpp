#pragma once
#include "engine/Component.hpp"

// The combo of the challenge mode; there is one at most. Without it, scores count as they are.
class task_ChallengeCombo : public Component {
public:
    static constexpr int MAX_COMBO = 100;

    static void SetInit(Ref<Object> in_OyaObj);
    static void Release();
    static void AddComboNum();
    static void ResetComboNum();
    static int  GetNowScore(int in_BaseScore);    // times the combo plus one

private:
    static inline Ref<task_ChallengeCombo> g_TaskData;

    int s_ComboNum = 0;
};
