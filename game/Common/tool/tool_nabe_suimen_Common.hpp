#pragma once
#include "engine/movement/Animator.hpp"
#include "game/Common/tool/Tool.hpp"

// The surface of the water or oil in a pot. Its user drives the animation.
class tool_nabe_suimen_Common : public Tool<tool_nabe_suimen_Common> {
public:
    std::string p_AnimName;

    static Ref<tool_nabe_suimen_Common> GetTask(Ref<Object> SuimenObj) { return GetComponent(SuimenObj); }

    void          Initialize();    // to ask before its first frame
    Ref<Animator> GetAnimator() const { return s_AnimData; }
    int           GetAnimID() const { return s_AnimID; }

    void start() override { Initialize(); }

private:
    Ref<Animator> s_AnimData;
    int           s_AnimID = 0;
};
