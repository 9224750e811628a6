// Slide a knob of butter round the hot pan until the whole bottom shines. It melts away as it travels.
#pragma once
#include "game/MG/Common/MG_Main.hpp"
#include "game/model/ktModel_Camera.hpp"

class MG018_Butter_Mark;
class MG_Line;
class MG_TriggerModelFunc;

enum class MG018_MOVE { START_FALL, COMMAND, END_CAMERA, END_WAIT };

class MG018_Butter : public MG_Main {
public:
    // Amounts. Times are 60ths of a second, lengths are in the pan's own space. A scene may change them.
    float p_TimeLimit          = 10800;
    float DIV_INGRED_MOVE_MAX  = 220;    // the way that uses the butter up
    float P_Y_INGRED_START_POS = 40;
    float FALL_SPD             = 1;

    float FLYPAN_DIV        = 8;       // the bottom's radius
    int   EDGE_MARK_SET_NUM = 32;      // points round its rim
    float MARK_SET_DIV      = 2.5f;    // between the points inside
    float MARK_CHECK_DIV    = 3.5f;    // how near the butter has to come to one, SQUARED
    float P_Y_MARK          = 0.15f;

    float DIV_Y_2D_TOUCH_INGRED = 40;    // pixels above the finger, which would hide it
    float MOVE_EFFECT_CNT       = 10;    // its trail fades
    int   SOUND_CNT_MAX         = 5;     // it hisses so often between whole and gone

    MOVE_CAMERA_PARA END_CAMERA_DATA = {105.85f, {74.04176f, 3.9f, -1.5f}, {290, 0, 0}};
    float            END_CAMERA_CNT  = 30;
    float            END_ANIM_CNT    = 60;
    float            KIRA_W = 300, KIRA_H = 300;
    int              CIRCLE_KIRA_NUM = 15;

    // Given by the scene.
    float       p_StartAnimX = 0, p_StartAnimY = 0;    // the kitchen's butter flies here
    Ref<Object> p_Flypan, p_SmokeObj;
    Ref<Object> p_Face;           // in the butter that has melted everywhere
    Ref<Object> p_TouchCollis;    // the finger leads the butter over this one's collider
    Template<>  p_IngredData, p_MarkData, p_KiraParticle, p_BubbleParticle;

    void Load() override;
    void InitSet() override;
    void StartSet() override;
    void JustStart() override;
    void MainFunc() override;
    void ResultSet() override;

private:
    using enum MG018_MOVE;

    void  layOutMarks();
    void  addMark(float x, float z);
    int   gridWidth() const;
    float GetCheckPointX(int in_No) const;
    float GetCheckPointZ(int in_No) const;
    bool  CheckPointInOK(float x, float z) const { return x * x + z * z <= FLYPAN_DIV * FLYPAN_DIV; }

    void fall();    // START_FALL
    void land();

    void slide();    // COMMAND
    void takeOrLetGo();
    void IngredMoveFunc_Touch();
    void SetIngredPoint_AreaIn();
    void melt();
    void SetMoveEffectObj();
    void butterMarks();
    int  butteredNum() const;
    void goOnMelting();

    void beginEnd();
    void meltAway();    // END_CAMERA
    void levelPan();
    void stopBubbles();

    MG018_MOVE s_MoveFlag = START_FALL;
    float      s_Cnt      = 0;

    List<Ref<MG018_Butter_Mark>> s_MarkTbl;
    Ref<MG_Line>                 s_YajiData;
    Ref<Object>                  s_IngredObj, s_IngredModelObj, s_BubbbleTask;
    Ref<MG_TriggerModelFunc>     s_IngredTrigger;

    bool  s_TouchFlag = false;    // the butter is held
    vec3  s_PreIngredPos{0};
    float s_MoveDivCnt    = 0;    // its way so far
    float s_PreIngredSize = 1;
    float s_PreSacle      = 1;    // its size when the guide was last called back
    int   s_SoundCnt      = 0;
    vec3  s_StartFrypanRot{0};    // when the last spot was buttered
};
