// Pipe one dollop after the other: hold the bag until the cream is full, and let go. Too little is slurped back, too much flies away.
#pragma once
#include "game/MG/frames/MG_MoveMain.hpp"
#include "game/model/ktModel_Camera.hpp"

class MG105_Whip_Data;
class MG_IngredMove;
class eff_PT_LightEx;
class task_IngredIn;
class task_ModelCircleJump;
class task_ModelWarning;
class tool_konatsugi_00;

enum class MG105_MOVE {
    START_CAMERA_ANIM,
    TOUCH_COMMAND,
    MOVE_COMMAND,
    NG_ANIM,
    OK_ANIM,
    NEXT_POINT_MOVE,
    END_CAMERA_ANIM,
    END_FUNC,
    END_WAIT,
};

class MG105_Whip : public MG_MoveMain {
public:
    // Amounts, in 60ths of a second. A scene may change them.
    float OK_COMMAND_CNT   = 60;     // a longer hold makes a good dollop
    float WARNING_CNT      = 80;     // then the bag begins to tremble
    float OVER_COMMAND_CNT = 120;    // ... and now it is too much

    float PRE_ANIM_CNT        = 40;    // from the view of all to the first point; 0: one is there from the beginning
    float NG_ANIM_CNT         = 90;    // what was spoilt goes
    float OK_ANIM_CNT         = 60;    // a good one is looked at
    float ITEM_UP_CNT         = 10;    // the bag rises off it
    float NEXT_POINT_MOVE_CNT = 20;
    float END_CAMERA_ANIM_CNT = 30;
    float FALL_CNT            = 6;    // from one topping to the next
    float END_WAIT_CNT        = 60;
    float ONE_WAVE_CNT        = 10;    // one tremble of a bag that is held for too long
    float BOB_CNT             = 80;    // a waiting bag goes up and down

    float DIV_Y_ITEM_MOVE     = 20;    // the arc of the bag's jumps
    float DIV_Y_ITEM_END_ANIM = 3;     // so far it rises after a dollop
    float P_Y_FALL_START      = 50;    // from there a topping drops
    float DIV_Y_BOB           = 0.8f;
    float WAVE_DIV_MIN        = 0.2f;     // how far it trembles
    float SQUEEZE             = 0.12f;    // how much thinner a hand makes it
    float EMPTIED             = 0.25f;    // ... and so much is gone at last
    float CAMERA_LEAN         = 1;        // the share of the way to the next point that the camera goes along

    bool p_EarlyTouchFlag = false;    // a finger that came down before the bag squeezes it as soon as it is there

    // Given by the scene.
    Template<>          p_GushaData;
    Ref<eff_PT_LightEx> p_LightTask;
    float               END_KIRA_H = 300, END_KIRA_W = 300;

    void Load() override;
    void InitSet() override;
    void JustStart() override;

private:
    using enum MG105_MOVE;

    float timeLimit() const override;
    bool  playOpening() override;
    void  MainFunc_Main() override;
    bool  isWaitingForPlayer() const override { return s_MoveFlag == TOUCH_COMMAND || s_MoveFlag == MOVE_COMMAND; }

    void             SetIngred();
    vec3             GetIngredPos() const;    // of the next dollop
    vec3             GetItemPos() const;      // ... and the bag's, above it
    MOVE_CAMERA_PARA GetPointCamera() const;

    void waitForTouch();    // TOUCH_COMMAND
    void squeeze();         // MOVE_COMMAND
    void swell();
    void shapeBag(float squeezed) const;
    void showWhenToLetGo();
    void letGo();
    void stopSqueezing();
    void SetEndItemMove();
    void succeed();
    void spoil(std::string_view way);
    void moveOn();    // NG_ANIM, OK_ANIM

    void beginEnd();
    void dropToppings();    // END_FUNC
    void shine();

    Template<>           p_BuruEff;          // beside a bag that trembles
    Ref<MG105_Whip_Data> s_BaseModelData;    // on its template
    int                  s_VariantNo  = 0;
    MG105_MOVE           s_MoveFlag   = START_CAMERA_ANIM;
    float                s_CommandCnt = 0;        // held so long
    bool                 s_OkFlag     = false;    // long enough, and the player has been told
    bool                 m_bLetGo     = true;     // since the last dollop

    List<Ref<Object>>         s_IngredObj;    // the last one is being piped
    Ref<Object>               s_ItemObj, s_BaseModelObj;
    Ref<MG_IngredMove>        s_BaseMove;         // of the base, then of the bag
    Ref<tool_konatsugi_00>    s_KonatsugiTask;    // none: it is a bag
    Ref<task_ModelCircleJump> s_ItemMove;
    Ref<task_ModelWarning>    s_WaveTask;
    Ref<task_IngredIn>        s_FallIngredTask;    // the newest topping
    int                       s_FallNum = 0;
};
