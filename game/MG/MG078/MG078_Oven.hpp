// Open the oven, push the tray in, close it, and stop the dial's needle in the golden sector.
#pragma once
#include "game/MG/frames/MG_RoutineMain.hpp"
#include "game/model/ktModel_Camera.hpp"

class MG078_00;
class MG_Line;
class eff_PT_Smoke_00;
class ktTouchCheck_Line;
class tool_oven_00;
class zefaOvenMeter;
enum class ZEFA_OVEN_METER_RESULT;

class MG078_Oven : public MG_RoutineMain {
public:
    // Seconds.
    float FirstTime       = 4;    // the needle's first round on hard
    float DOOR_SPEED      = 2;
    float ENTRY_TIME      = 0.6f;
    float ENTER_TIME      = 1;       // the tray slides in
    float DOWN_TIME       = 0.5f;    // ... and the last of it down
    float ENTER_WAIT_TIME = 0.6f;
    float BURN_SPEED      = 1 / 3.25f;    // of the fire's animation
    float BURN_TIME       = 4.3875f;
    float STOP_WAIT_TIME  = 0.5f;
    float KIRA_TIME       = 1;
    float END_WAIT_TIME   = 1;
    float CAMERA_MOVE_CNT = 30;    // 60ths

    vec2 EFF_C_KIRA_SIZE{200, 200}, EFF_C_KIRA_POS{0};    // of the ring of twinkles: half its width and height, and its middle

    vec3 c_vec3ItemPosition{-140, 100, 0};    // the kitchen's food flies up there
    vec3 WAIT_POS{0, 5, 46};                  // of the tray, before the oven

    List<float> AreaRot{270, 180, 120, 210, 120, 180, 120, 210};    // where the sector lies on the dial, for each variant

    // To be seen: the open oven, the tray in it, the door, the closed oven, the food that bakes, and what became of it.
    MOVE_CAMERA_PARA OpenCamera{196, {-140, 18, 0}, {345, 0, 0}}, EnterCamera{93, {-140, 24, 0}, vec3(0)};
    MOVE_CAMERA_PARA WaitCloseCamera{170, {-140, -2, 0}, {347.9f, 0, 0}}, CloseCamera{126, {-140, 24, 0}, {350, 0, 0}};
    MOVE_CAMERA_PARA BurningCamera{110, {-140, 16, 0}, {333, 0, 0}}, ServeCamera;

    // Given by the scene.
    List<Template<MG078_00>> p_Obj;    // of each variant
    Ref<tool_oven_00>        m_pOven;
    Ref<Object>              m_pCupboard, m_pTray, m_HandleLocator, m_TrayLocator;
    Ref<eff_PT_Smoke_00>     m_Smoke;

    MG078_Oven() { p_TimeLimit = 1200; }

    void InitSet() override;
    void ResultSet() override;

    bool               IsWaiting() const { return MG_RoutineMain::isWaitingForPlayer(); }
    Ref<zefaOvenMeter> GetMeter() const { return m_bDial ? s_OvenMeter : Ref<zefaOvenMeter>(); }    // while it is played

private:
    Routine play() override;
    void    stopPlay() override;
    bool    isWaitingForPlayer() const override { return !m_bEndFunc; }    // until then the time can end it at any moment

    Routine stroke(Ref<Object> from, vec3 turn, float angle);
    Routine openDoor();
    Routine pushTray();
    Routine closeDoor();
    Routine stopNeedle();
    Routine tryAgain();
    Routine bake(float done);
    Routine serve();
    void    burst();
    Routine lookAt(MOVE_CAMERA_PARA view);

    int                    m_iVariant = 0;
    Ref<MG078_00>          s_IngredAnim;
    Ref<zefaOvenMeter>     s_OvenMeter;
    Ref<MG_Line>           m_LineARROW;
    Ref<ktTouchCheck_Line> s_LineCommand;
    MINIGAMESCORE          s_Result{MINIGAMESCORE::BAD_ZERO};
    ZEFA_OVEN_METER_RESULT m_eStop{};
    float                  s_MeterFrame = 0;    // seconds for a round
    bool                   m_bDial      = false;
    bool                   m_bEndFunc   = false;    // the needle has decided
};
