// The press. Strokes charge it; then it goes down by itself. With too few it bounces off the potato, with too many it takes off.
#pragma once
#include "game/MG/frames/MG_Helper.hpp"
#include "game/model/ktModel_Camera.hpp"

class Camera;
class MG_Line;
class task_ChargeCommand;
class tool_p_cutter_00_00;

NAMED_ENUM(eMG267_FRY_MODE, NONE, NORMAL, STRONG)    // bounced off, cut, took off

class scr267_Cutter : public MG_Helper {
public:
    // The charge.
    float CHARGE_ROT = -90, CHARGE_STAND = 90;      // degrees: the strokes' direction, and how the gauge is tipped
    int   CHARGE_MAX = 20, CHARGE_MAX_OVER = 24;    // strokes that fill it, and that are too many
    float ANIM_PER = 0.3f;                          // the share of its way that the plate dips at most
    float TREMBLE  = 2;                             // degrees, when it is more than full

    // The press, in 60ths of a second and shares of the tool's speed.
    float WIND_UP_FRAME   = 6;
    float ANIM_SPEED_NONE = 0.5f, ANIM_SPEED_NORMAL = 0.8f, ANIM_SPEED_STRONG = 0.8f;
    float MOVE_FRAME_NONE = 20, MOVE_FRAME_NORMAL = 17.5f, MOVE_FRAME_STRONG = 7.5f;
    vec3  CAMERA_SHAKE_VEC{1, 1, 0};
    float CAMERA_SHAKE_FRAME = 40, CAMERA_SHAKE_RATIO = 0.7f;

    // It takes off, and drops in again.
    vec3  JUMP_POS{-160, 100, 0}, JUMP_ROT{0, 0, -1440};
    float JUMP_FRAME = 60, FALL_FRAME = 20;
    vec3  FALL_POS_UP{0, 50, 0};
    float EFF_FRAME = 4, EFF_EMITTER_RATIO = 20;    // from one puff of smoke to the next, and how thick they are

    MOVE_CAMERA_PARA CAMERA_NORMAL{200, {-17.5f, 18, 0}, {350, 0, 0}};    // a cut potato leaps onto the tray
    MOVE_CAMERA_PARA CAMERA_STRONG{200, {-15, 18, 0}, {0, 25, 0}};        // from there one sees it fly
    float            CAMERA_MOVE_FRAME = 20;

    Ref<Object> LOCATER_LINE;    // given by the scene: where the gauge stands

    void Set_Main();       // until a potato is cut; then the plate is down
    void Set_Return();     // ... and goes up again, while the camera returns
    void Set_MoveOut();    // up and away
    void Set_End() override;
    bool IsDirection() const override { return m_bDirection; }

    eMG267_FRY_MODE Get_Mode() const { return m_eMode; }    // of the last press
    Ref<Object>     Get_Grid() const;
    float           Get_Room() const;    // between grid and plate

    void start() override;

private:
    Routine func_Main();
    Routine func_Charge();
    Routine func_WindUp();
    Routine func_MoveWeak();
    Routine func_MoveNormal();
    Routine func_MoveStrong();

    void showCharge();
    void releaseCharge();
    void burstStars() const;

    Ref<Camera>              MAIN_CAMERA;
    MOVE_CAMERA_PARA         m_clsView;    // before a potato was cut
    Ref<tool_p_cutter_00_00> m_scrCutter;
    Ref<task_ChargeCommand>  m_scrCharge;
    Ref<MG_Line>             m_scrMGLine_Charge, m_scrMGLine_Slide2;
    eMG267_FRY_MODE          m_eMode = eMG267_FRY_MODE::NONE;
    float                    m_fPer  = 0;    // how far the plate is down while it is charged
};
