// Set the flame: one looks down to the stove's own switch, which is lifted up with the level to reach beside it.
#pragma once
#include "game/MG/MG004/MG004_Command.hpp"

class ktMoveCamera;
class task_KitchenSwitch;

class MG004_FireControl : public MG004_Command {
public:
    static constexpr float c_fCameraMoveFrame = 18;

    void SetFailure() override { m_bFailure = true; }
    void Release() override;
    void frame() override;

private:
    enum : int { c_iProc_MoveCameraWait = 1, c_iProc_InputWait = 2, c_iProc_DirectionWait = 3 };

    void prepare() override;
    void watchSwitch();

    Ref<ktMoveCamera>       m_cmpMove;
    Ref<task_KitchenSwitch> m_cmpConroSwitch;
    bool                    m_bFailure = false;
};
