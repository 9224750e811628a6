// Toss a lump of mince from hand to hand until it is a patty: tap the hand that holds it. Three patties are wanted.
#pragma once
#include "game/MG/MG010/MG010_Hand.hpp"
#include "game/MG/frames/MG_RoutineMain.hpp"
#include "game/model/ktModel_Camera.hpp"

class MG010_Ingred;

class MG010_MakeShape : public MG_RoutineMain {
public:
    // Amounts, in 60ths of a second unless they say otherwise. A scene may change them.
    int   p_ClearCommandNum = 5;      // catches that make a patty; odd, so that the last one is the left hand's
    float PRE_NG_START_CNT  = 60;     // held for so long, it begins to slide,
    float NG_FALL_START_CNT = 120;    // ... and falls
    float END_WAIT_CNT      = 60;     // a patty that is done is looked at
    float OUT_WAIT_CNT      = 60;     // at least, until a lost one comes back

    // From the first toss to the fastest one.
    float p_ThrowCnt_Max = 0.5f, p_ThrowCnt_Min = 0.3f;    // seconds in the air
    float p_HandSpdMin = 1, p_HandSpdMax = 1.6f;           // of a hand's swing
    float p_CommandSpdMax = 4;                             // so many catches lie between them

    // A hand that holds it for longer slows down.
    float p_SpdLvUpCntMin = 40, p_SpdLvUpCntMax = 20;    // at the slowest and at the fastest
    float p_ResetSpdCnt = 60;                            // from the fastest to the slowest

    float BOWL_MEAT_SIZE_MIN = 0.6f;    // of what is in the bowl before the last lump is taken
    float FALL_SPD_X         = 3;       // units a second, out of a hand
    float p_IngredOutSpd     = 20;      // ... and off a closed one
    float CAMERA_SHAKE_RATIO = 0.9f, CAMERA_SHAKE_FRAME = 40;
    float MOVE_EFFECT_SPD_MIN = 1, MOVE_EFFECT_SPD_MAX = 1.5f;    // of a fast toss's lines
    float MOVE_EFFECT_SIZE_XZ = 2, MOVE_EFFECT_SIZE_Y = 4;
    vec2  DIV_YAJI{0, 40};                                    // pixels from the palm to the guide
    float DIV_X_MOVE_EFFECT = 1, DIV_Y_MOVE_EFFECT = 2.5f;    // how far a fast toss's lines are scattered

    MOVE_CAMERA_PARA END_CAMERA_DATA;    // nearer to what is done
    float            END_CAMERA_CNT = 30;

    // Given by the scene.
    Ref<MG010_Hand>        p_Hand_L, p_Hand_R;
    Template<MG010_Ingred> p_clsRes_Player;
    Ref<Object>            p_BowlObj, p_BowlMeatData;
    List<Ref<Object>>      p_PlatePos;    // here the patties end
    Template<>             p_CatchEffectData, p_MoveEffect, p_ShockData;

    MG010_MakeShape() { CLEAR_MAX = 3; }

    void InitSet() override;

    Ref<MG010_Hand> holder() const { return s_NowCheckHand == MG010_HAND_KIND::L ? p_Hand_L : p_Hand_R; }
    bool            isHeld() const { return isWaitingForPlayer(); }
    int             catches() const { return s_CommandCnt; }    // of this patty

private:
    Routine opening() override;
    Routine play() override;

    Routine fetch();
    Routine hold();
    Routine toss();
    Routine knockAway();
    Routine lose(vec3 speed);
    Routine serve();

    bool watchTaps();
    void catchIt();
    void slowDown();
    void beginSlide();
    void showGuide();
    void showSpeed();
    bool isLastCatch() const { return s_CommandCnt + 1 == p_ClearCommandNum; }

    Ref<MG010_Ingred> s_IngredObj;
    MG010_HAND_KIND   s_NowCheckHand  = MG010_HAND_KIND::R;    // holds it, or is to catch it
    int               s_CommandCnt    = 0;                     // catches of this patty
    float             s_NowSpdRatio   = 0;                     // 1: the fastest toss
    float             s_CommandSpdCnt = 0;                     // since it is held
};
