// Crack eggs on the bowl's rim; the speed of the swipe decides the knock. A tap opens the cracked egg over the bowl.
#pragma once
#include "game/MG/Common/MG_Main.hpp"
#include "game/model/ktModel_Camera.hpp"

class Animator;
class MG_IngredMove;
class MG_Line;
class MG_RecoveryWipe;
class ktMoveCamera;
class ktTouchCheck_SpdLine;

enum class MG016_MOVE_FLAG {
    HIT_COMMAND,
    HIT_ANIM_FEW,
    HIT_ANIM_NORMAL,
    HIT_RETURN,
    NG_ANIM,
    MOVE_ON_BOWL,
    BOWL_COMMAND,
    BOWL_ANIM,
    END_WEIT,
    MOVE_OUT,
    MOVE_NEXT_IN,
    LAST_LOOK,
};
enum class MG016_SPD { SLOW, NORMAL, GOOD, FAST };                       // a nudge, one crack, all three, a smash
enum class MG016_ANIM_00 { INIT, HIT_00, HIT_01, HIT_02, OPEN, MAX };    // up to HIT_02: the number of cracks
enum class MG016_FILE_MODELDATA { MAIN, KIMI, BREAK, MAX };              // the egg, its yolk, the smashed egg

class MG016_EggCrack : public MG_Main {
public:
    // ---- Amounts, in 60ths of a second unless they say otherwise. A scene may change them.

    int   CLEAR_NUM   = 5;    // eggs to open
    int   HIT_NUM     = 3;    // cracks that open a shell
    float p_TimeLimit = 60;

    List<float> SPD_SLOW{666, 666, 666};    // the slowest swipe that knocks, in pixels a second, on each rank

    float FEW_ANIM_CNT    = 18;                                          // a nudge, out and back
    float FEW_RATIO       = 0.2f;                                        // ... and its share of the way to the rim
    float NORMAL_ANIM_CNT = 10, JUST_ANIM_CNT = 6, FAST_ANIM_CNT = 3;    // to the rim
    float RETURN_ANIM_CNT    = 10;
    float ON_BOWL_CNT        = 22;    // the hop over the bowl, and the camera's moves
    float BOWL_ON_X_WAIT_CNT = 4;     // it goes straight up at first
    float END_ANIM_CNT       = 60;    // the empty shell stays

    int   STAR_NUM = 3, GOOD_STAR_NUM = 8;
    float STAR_DIV_R = 60, GOOD_STAR_DIV_R = 360;    // degrees over which they fly

    int   CHALLENGE_TIME       = 3600;
    int   CHALLENGE_PLUS_TIME  = 300;    // won by an egg that one knock has cracked
    int   NORMAL_SCORE         = 400;    // points for an egg
    int   PLUS_SCORE           = 100;    // ... and at most so many more for being quick,
    float CHALLENGE_SCORE_TIME = 600;    // ... which are gone after this

    // In the world.
    vec3  s_StartPos{-26, 18, 0}, s_HitPos{-11.5f, 10.3f, 0}, s_OnBowlPos{0, 14.5f, 0};
    float P_Y_BOWL_UP    = 18;                               // the top of the hop
    float EGG_ANGLE      = -20;                              // degrees
    float P_X_START_BOWL = -50, P_Z_START_BOWL = -13.87f;    // where the kitchen's eggs fly to

    MOVE_CAMERA_PARA BASE_CAMERA_DATA{104.7019f, {-12, 11.6f, -5.2f}, {348.6f, 0, 0}};
    MOVE_CAMERA_PARA BOWL_CAMERA_DATA{66.91668f, {0.3f, 15, 0}, {0, 0, 0}};
    MOVE_CAMERA_PARA NG_CAMERA_DATA  = BASE_CAMERA_DATA;
    MOVE_CAMERA_PARA END_CAMERA_DATA = BOWL_CAMERA_DATA;

    // ---- Given by the scene

    Ref<Object>   p_Main2D, p_Bowl;
    Ref<Animator> p_BowlEggs;             // what lies in the bowl; its state "eggs 2" lands the second egg, "laugh" is the end
    Ref<Object>   p_HitPos, p_MaruPos;    // where the knock's stars and the tick are shown
    Template<>    p_IngredMoveData, p_ShockEffect, p_GushaData;
    float         p_EffectRot   = 0;    // degrees
    float         DIV_NG_EFFECT = 0;    // pixels between the three bangs of a smash

    void Load() override;
    void InitSet() override;
    void StartSet() override;
    void PreMainFunc() override;    // the egg hops in
    void JustStart() override { SetCommand(); }
    void MainFunc() override;    // the steps below, once for each egg
    void ResultSet() override;

    Ref<Object>     egg() const { return s_MainObj; }
    MG016_MOVE_FLAG step() const { return s_MoveFlag; }

private:
    using enum MG016_MOVE_FLAG;
    enum : int { WAIT_STAGE = 0, HOP_IN = 1, OPENED = 99 };

    void waitForSwipe();    // HIT_COMMAND
    void nudge();           // HIT_ANIM_FEW
    void knockOnRim();      // HIT_ANIM_NORMAL
    void crack();
    void smash();
    void swingBack();        // HIT_RETURN
    void waitForSplats();    // NG_ANIM
    void hopOverBowl();      // MOVE_ON_BOWL
    void waitForTap();       // BOWL_COMMAND
    void waitForYolk();      // BOWL_ANIM
    void scoreChallenge() const;
    void showEmptyShell();    // END_WEIT
    void waitForEggGone();    // MOVE_OUT
    void waitForNextEgg();    // MOVE_NEXT_IN
    void laugh();             // LAST_LOOK

    void SetIngred();     // a new egg
    void SetCommand();    // the next swipe may begin

    Ref<Object>   makeModel(MG016_FILE_MODELDATA model, vec3 place) const;
    Ref<Animator> playEgg(MG016_ANIM_00 state) const;
    void          goTo(MG016_MOVE_FLAG next);
    void          moveCamera(const MOVE_CAMERA_PARA& view, float length);
    void          releaseCamera();

    List<Template<>> s_ModelFileData;
    Template<>       s_BichaData;

    int             s_PreMoveFlag = WAIT_STAGE;
    MG016_MOVE_FLAG s_MoveFlag    = HIT_COMMAND;
    MG016_SPD       s_ComSpd      = MG016_SPD::SLOW;
    float           s_Cnt = 0, s_ScoreCnt = 0;
    int             s_HitNum = 0, s_ClearNum = 0;
    bool            s_OneFrameWaitFlag = false;    // the egg is seen at the end of its way before anything follows
    bool            s_FirstYajiFlag    = false;

    Ref<Object>               s_MainObj, s_KimiObj;
    Ref<Animator>             s_KimiAnimData;
    Ref<ktTouchCheck_SpdLine> s_LineCommand;
    Ref<MG_Line>              s_SpdYaji, s_TouchYaji;
    Ref<ktMoveCamera>         s_CameraTask;
    Ref<MG_RecoveryWipe>      s_BichaTask;
    Ref<MG_IngredMove>        s_IngredMove;
};
