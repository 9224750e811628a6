// Tip the bowl with a finger that turns round its rim, and stop when the cup is full up to its line: what is in the air still comes.
#pragma once
#include "game/Common/eff/effPT_Water_EX.hpp"
#include "game/MG/frames/MG_RoutineMain.hpp"
#include "game/model/ktModel_Camera.hpp"

// What one variant pours, and into what.
class MG112_DrainPut_Data : public Component {
public:
    float             p_TimeLimit = 10800;    // 60ths of a second
    Template<>        p_BowlIngredData;       // what the bowl is full of
    Ref<Object>       p_MainIngredData;       // the surface, where it lies when the cup is full up to the line
    Ref<Object>       p_SpillData;            // what runs over
    List<Ref<Object>> p_GuideData;            // the line: not reached, reached, too much
    Ref<Object>       p_FaceData;             // of one that is full
    Ref<Object>       p_StartFallIngred;      // falls into the empty cup; optional
    eEFF_WATER_COLOR  p_WaterColor          = eEFF_WATER_COLOR::PUDDING;
    float             p_MaxPlusAnimFrame    = 0.2f;    // comes in each frame from the bowl that is tipped most
    float             p_WaterPower_OK_Ratio = 0.2f;    // so much less when there is enough already
    float             DEPTH                 = 5;       // from the line to the bottom
    float             BOTTOM_SIZE           = 0.75f;
    float             READY_SIZE            = 0.88f;    // so that five of them stand side by side
};

// What is in the air.
struct MG112_DrainPut_WaterInFunc {
    float s_Cnt, s_PlusWaterNum;
};

class MG112_DrainPut : public MG_RoutineMain {
public:
    // The bowl's turn in degrees, and 60ths of a second.
    float NABE_MOVE_R_MIN         = 360;    // upright
    float NABE_MOVE_R_WATER_START = 310;
    float NABE_MOVE_R_MAX         = 270;
    float NAME_MOVE_R_SPD         = 5;    // in a frame
    float WATER_POWER_CHANGE_SPD  = 0.05f;
    float WATER_POWER_LEAST       = 0.04f;
    float WATER_FALL_CNT          = 30;
    float INGRED_OK_ANIM_FRAME    = 3.1f;    // full up to the line
    float INGRED_NG_ANIM_FRAME    = 3.4f;    // too much
    float PRE_INGRED_FALL_CNT     = 30;
    float P_Y_FALL_START          = 20;
    float END_WAIT_CNT            = 60;

    float WATER_SIZE_LOW = 0.5f, WATER_SIZE_MAX = 1;    // of the stream

    MOVE_CAMERA_PARA END_CAMERA_DATA;
    vec3             READY_POS{16.4f, 0, -15}, READY_DIV{-8.2f, 0, 0}, READY_BEHIND{0, 0, -12};    // full cups: every other one behind

    // Given by the scene.
    List<Template<MG112_DrainPut_Data>> p_FileData;    // of each variant
    Ref<Object>                         p_ItemRoll, p_Bowl, p_BowlIngred, p_WaterPos;
    Ref<Object>                         p_TouchEndPos;    // a finger that is nearer to the rim than this tips the bowl less

    MG112_DrainPut() { CLEAR_MAX = 5; }

    void InitSet() override;

    bool        isWaitingForPlayer() const override { return MG_RoutineMain::isWaitingForPlayer() && m_Portions.empty() && !isFull(); }
    float       GetWaterNumAll() const { return s_InWaterNumAll; }    // poured, also what is still in the air
    Ref<Object> GetBowl() const { return p_Bowl; }

private:
    float   timeLimit() const override { return m_resCup->p_TimeLimit; }
    Routine opening() override;
    Routine play() override;
    void    stopPlay() override { m_bInput = false; }

    Routine bringCup();
    Routine holdBowl();
    Routine endCup(bool isFull);
    void    tip();
    void    pour();
    void    PlusWaterInNum(float amount);
    void    showLine() const;
    float   GetTouchAngle() const;
    bool    isFull() const { return s_InWaterNum >= INGRED_OK_ANIM_FRAME; }

    Template<MG112_DrainPut_Data> m_resCup;
    Ref<MG112_DrainPut_Data>      s_GameData;
    Ref<Object>                   s_WaterObj;
    List<Ref<Object>>             m_objReady;

    List<MG112_DrainPut_WaterInFunc> m_Portions;

    float s_InWaterNum = 0, s_InWaterNumAll = 0;
    float s_NowWaterPower   = 0;
    float s_StartTouchAngle = 0;
    bool  m_bInput = false, m_bHeld = false, s_WaterInFlag = false, m_bSpilling = false;
};
