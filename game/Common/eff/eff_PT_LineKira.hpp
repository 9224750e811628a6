#pragma once
#include "engine/Component.hpp"

enum class eCIRCLE_JUMP_DIR;
class task_ModelCircleJump;

// A point travels from one place to another and leaves twinkles behind. Its template: effects/pPT_LineKira.
class eff_PT_LineKira : public Component {
public:
    Template<> m_resPtKira;

    // Frames between two twinkles, and for the whole way.
    static void Entry(Template<> in_res, vec3 in_vec3Start, vec3 in_vec3End, float in_fAppFrame, float in_fMoveFrame);
    static void Entry(Template<> in_res, eCIRCLE_JUMP_DIR in_eDir, vec3 in_vec3Start, vec3 in_vec3End, float in_fAppFrame,
                      float in_fMoveFrame, float in_fHeight);

    void frame() override;

private:
    enum : int { c_iProc_Start = 0, c_iProc_App = 1, c_iProc_End = 3 };

    void        setOut();
    void        travel();
    Ref<Object> twinkle();

    int                       m_iProc    = c_iProc_Start;
    float                     m_fCounter = 0, m_fAppFrame = 0, m_fMoveFrame = 0, m_fHeight = 0;
    vec3                      m_vec3EndPosition{0};
    eCIRCLE_JUMP_DIR          m_eDir{};
    Ref<task_ModelCircleJump> m_cmpMove;
};
