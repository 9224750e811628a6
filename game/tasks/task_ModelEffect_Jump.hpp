#pragma once
#include "engine/Component.hpp"

enum class Ease;

// An icon springs up from lying flat, falls back a little too far and settles at its parent's middle, in 1.2 seconds.
class task_ModelEffect_Jump : public Component {
public:
    static constexpr vec3  RECIPE_ICON_ROT{0, 0, 0};
    static constexpr vec3  RECIPE_ICON_SCA{1.5f, 0, 1};
    static constexpr float STEP_SECONDS = 0.4f;

    static Ref<task_ModelEffect_Jump> Entry(Ref<Object> objModel);
    static void                       Release(Ref<Object> objModel);

    void Release();                                                // stops every tween of the icon
    void Release_MEJump();                                         // ... and destroys it
    void SetAnim_Jump_Y(float fJump_Y) { m_fJump_Y = fJump_Y; }    // in the frame of Entry()
    void SetMEJump_CallBack(Call<> funcCallBack) { m_funcCallBack = funcCallBack; }
    bool isAnim_MEJump() const { return m_eAnimMove == eME_JUMP_ANIM::NONE; }    // true when it is over, and in the frame of Entry()

    void start() override;

private:
    enum class eME_JUMP_ANIM { NONE, IN };

    void stepTo(float y, vec3 stretch, Ease ease, Call<> next);
    void callBack_AnimIn_Step0();
    void callBack_AnimIn_Step1();
    void callBack_AnimIn_Step2();
    void callBack_AnimIn_StepEnd();

    Ref<Object>   m_objModel;
    eME_JUMP_ANIM m_eAnimMove = eME_JUMP_ANIM::NONE;
    Call<>        m_funcCallBack;
    vec3          m_vec3Sca{1};
    float         m_fJump_Y = 100;
};
