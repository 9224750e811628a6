// Five shakers come down behind the food and leave again. Tap the shadow of one while it stands there, and it seasons the food.
#pragma once
#include "game/MG/frames/MG_RoutineMain.hpp"
#include "game/model/ktModel_Camera.hpp"

class MG161_Ajituke_Item;
class MG_Meter;
class eff_PT_LightEx;

class MG161_Ajituke : public MG_RoutineMain {
public:
    int SPEED_RATIO_CLEAR_MAX = 20;    // seasonings, until they come fastest
    int SPEED_RATIO_MINUS_NUM = 5;     // a miss takes back so many

    // In 60ths of a second: at first, and when they come fastest.
    vec2 ITEM_MOVE_CNT{60, 30};    // on their way down
    vec2 ITEM_SET_CNT{60, 20};     // from one to the next

    List<vec2> ITEM_WAIT_CNT{{60, 30}, {60, 30}, {60, 30}};    // standing there; on easy, normal and hard

    float DOUBLE_TAP_CNT = 0;    // so soon after a good tap, another one there does no harm

    float NG_ANIM_CNT  = 90;    // a miss
    float END_ANIM_CNT = 60;

    float END_KIRA_W = 300, END_KIRA_H = 290;    // half the width and height of the twinkles' ring, in pixels of a screen 640 high

    MOVE_CAMERA_PARA END_CAMERA_DATA;

    // Given by the scene.
    Template<>                    p_Pinch;          // white grains
    Template<>                    p_TouchEffect;    // opens under each tap
    List<Ref<MG161_Ajituke_Item>> p_ItemData;
    Ref<MG_Meter>                 p_MeterTask;
    Ref<eff_PT_LightEx>           p_EffectTask;    // flashes over the food when it is seasoned

    MG161_Ajituke() { CLEAR_MAX = 40; }

    void InitSet() override;

    Ref<MG161_Ajituke_Item> standing() const;    // one that may be tapped
    bool                    isWaitingForPlayer() const override { return MG_RoutineMain::isWaitingForPlayer() && isQuiet(); }

private:
    Routine opening() override;
    Routine play() override;
    void    stopPlay() override;

    bool    watchTaps();
    void    pointAtFirst();
    Routine season(Ref<MG161_Ajituke_Item> item);
    void    sprinkle(vec4 colour);
    Routine miss();
    Routine bow();

    void  SetMoveItemFunc();
    float atSpeed(vec2 amounts) const;
    bool  isQuiet() const;

    Ref<Object>                   s_BaseIngredObj;
    List<Ref<MG161_Ajituke_Item>> s_SetPos;    // have come in this round
    Ref<MG161_Ajituke_Item>       s_Touched, s_Pointed;
    int                           s_CommandEndNum = 0;    // good taps. Those that have seasoned the food count as s_ClearNum
    int                           s_SpdRatioNum   = 0;
    float                         s_SetCnt = 0, s_TapCnt = 0;    // since the last one came, and since the last good tap
};
