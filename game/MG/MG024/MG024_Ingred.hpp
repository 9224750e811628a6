// What is in the blender. It comes out of its bowl, turns as fast as the blades, changes its look, and rises with each ingredient.
#pragma once
#include "engine/Component.hpp"
#include "game/core/ktSysDef.hpp"

class task_ModelCircleJump;
class task_ModelDispChange;
enum class _TOOL_BLENDER_00_MODE;

class MG024_Ingred : public Component {
public:
    // In 60ths of a second.
    static constexpr float c_fFrm_FadeIn   = ktSysDef::_FPS_UPDATE * 0.25f;
    static constexpr float c_fFrm_InitMove = ktSysDef::_FPS_UPDATE * 0.5f;    // the bowl tips over

    static constexpr float c_fRotAcc   = 0.2f;
    static constexpr float c_fShakeAcc = 5;

    vec3  c_vec3TipPosition{-14, 25, 0};    // from where the bowl empties itself into the jug
    vec3  c_vec3OutPosition{-60, 20, 0};
    float c_fLevelLow = 0.75f, c_fLevelHigh = 1.15f;    // how high it stands before the first pour and after the last

    Ref<Object> m_objIngredsParent;      // turns; a task_ModelDispChange beside this has the looks
    Ref<Object> m_objBowl, m_objFood;    // from the kitchen, with what is in it

    void pourIn();
    bool IsWait() const { return m_iProc == c_iProcWait; }
    void SetModelChange(int in_iNew);
    void SetRollSpd(_TOOL_BLENDER_00_MODE in_ePower);
    void setLevel(float share);    // 0 to 1, of all that goes in

    void start() override;
    void frame() override;

private:
    enum : int { c_iProcInBowl = 0, c_iProcInitMove = 1, c_iProcWait = 2 };

    void turn();
    void shake();
    void rise();

    int   m_iProc   = c_iProcInBowl;
    float m_fRotSpd = 0, m_fRotSpdTarget = 0;    // degrees in a 60th of a second
    float m_fShakeRotNow = 0, m_fShakeLength = 0;
    float m_fLevel = 0, m_fLevelTarget = 0;

    Ref<task_ModelDispChange> m_cmpLooks;
    Ref<task_ModelCircleJump> m_cmpMove;
};
