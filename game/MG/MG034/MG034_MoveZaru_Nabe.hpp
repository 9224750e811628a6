// The pot. It tips about its lip with the finger that goes round there, and its water runs out: the farther it tips, the harder. Little
// water runs gently, however far it tips.
#pragma once
#include "engine/Component.hpp"

class Camera;
class MG_PotFood;
class MG034_MoveZaru_Sibuki;
class ParticleSystem;

class MG034_MoveZaru_Nabe : public Component {
public:
    // Degrees: it stands at 360, and tips downwards from there.
    float NABE_MOVE_R_MIN = 360, NABE_MOVE_R_WATER_START = 340, NABE_MOVE_R_MAX = 270;
    float NAME_MOVE_R_SPD = 3;     // in a 60th of a second
    float TOUCH_R_MAX     = 90;    // the finger's way round the lip to there
    float P_X_NABE_STAND  = 0;     // it stands so far from where its lip pours; on its way there it begins to tip

    float       WATER_RENAIBDER_MAX    = 540;    // in the full pot. At full power 1 runs out in a 60th of a second
    float       WATER_POWER_CHANGE_SPD = 0.01f;
    List<float> s_WaterRenainderRatioTbl{0.1f, 0.2f, 0.3f, 0.5f};    // up to such shares of the water
    List<float> s_PowerRatioTbl{0.1f, 0.4f, 0.6f, 0.85f};            // ... it has this share of its power

    // Of the stream, in units a second. It never hits the colander's edge: between the last two it keeps to the first of them.
    float WATER_SPD_LOW = 1, WATER_SPD_MAX = 90, WATER_SPD_MIN = 5;
    float WATER_SPD_IN_LIMIT = 29, WATER_SPD_OUT = 35;

    float STREAM_SPD = 25;

    static constexpr int SE_MULTI_NUM = 2;    // the harder it runs, the more layers its sound has

    // Given by the scene.
    Ref<Object>                p_NabeRollCenterObj;    // the lip; all of the pot hangs there
    Ref<Object>                p_PotObj;
    Ref<Object>                p_TouchEndPosObj;    // nearer to the lip than this, a finger counts for less
    Ref<Object>                p_SuimenObj;         // the water's surface: always level,
    Ref<MG_PotFood>            p_FoodObj;           // ... with the food on it
    Ref<Object>                p_WaterObj;
    Ref<Object>                p_StreamObj;    // as it runs at STREAM_SPD; a faster one is just wider
    Ref<ParticleSystem>        p_DropsObj;
    Ref<MG034_MoveZaru_Sibuki> p_SibukiObj;

    void setFood(Template<> piece, int count);
    void takeFood();    // one piece goes

    void Pour(bool isHeld);    // each frame; isHeld: the finger may tip it
    void stopStream();

    float GetR() const { return s_R; }
    void  SetR(float r);

    bool  IsKnocked() const;
    bool  IsTipped() const { return s_CommandFlag == MOVE_COMMAND; }
    bool  IsEmpty() const { return s_RemainderWater <= 0; }
    float remainderShare() const { return s_RemainderWater / WATER_RENAIBDER_MAX; }
    float remainder() const { return s_RemainderWater; }
    float speed() const;    // of the stream; 0: none is seen

    void created() override;

private:
    enum : int { TOUCH_COMMAND = 0, MOVE_COMMAND = 1 };

    float GetTouchAngle() const;
    float GetRemainderWaterPower(float PrePower) const;
    float touchedTilt();
    void  tip(float target);
    void  flow(float target);
    float runningSpeed() const;    // also when it is too weak to be seen
    void  showStream();
    void  showWater();

    int   s_CommandFlag     = TOUCH_COMMAND;
    float s_R               = 360;
    float s_StartTouchAngle = 0;
    float s_NowWaterPower   = 0;
    float s_RemainderWater  = 0;
    bool  s_WaterInFlag     = false;    // the stream runs
    int   s_SeID[SE_MULTI_NUM]{};       // its sound's layers
    float s_StreamCnt = 0;              // since it began to run
    vec3  s_PotScale{1};
    float s_FoodRadius = 0;    // in the pot that stands

    Ref<Camera> p_Camera;
};
