// Pour the sauce. It browns both sides at once.
#pragma once
#include "engine/Component.hpp"
#include "game/MG/MG001/MG001_Step.hpp"

class MG_InIngredAnim;
class ktTouchCheck_Line;
class task_ModelCircleJump;

class MG001_SauceIn : public MG001_Step {
public:
    static constexpr vec3  c_vec3Pos_InIngredInit{30, 15, 0};    // in the world: out of the picture
    static constexpr vec3  c_vec3Pos_InIngredMove{68, 15, 0};    // ... and over the pan
    static constexpr float c_fFrm_InIngredMove = 12;
    static constexpr float c_fRot_Input        = 225;

    void Release() override;

private:
    enum : int { c_iProc_WaitInput = 10, c_iProc_Into = 11 };

    void prepare() override;
    void beginPlay() override;
    void play() override;
    bool isWaitingForPlayer() const override { return m_iProc == c_iProc_WaitInput; }
    bool isSettled() override;

    void slideBottle(vec3 place);

    int                       m_iProc = c_iProc_WaitInput;
    Ref<MG_InIngredAnim>      m_cmpInIngred;
    Ref<task_ModelCircleJump> m_cmpMove;
    Ref<ktTouchCheck_Line>    m_cmpInput;
};
