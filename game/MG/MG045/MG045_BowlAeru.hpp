// Flick the bowl upwards: what is in it leaps, turns over and lands smoother than before. The last leap of a bowl goes out of sight.
#pragma once
#include "game/MG/frames/MG_RoutineMain.hpp"

class MG045_BowlAeru : public MG_RoutineMain {
public:
    int ONE_AERU_NUM = 5;    // tosses for each bowl

    // In 60ths of a second.
    float PRE_HAND_MOVE_CNT = 30;
    float AERU_CNT          = 30;    // in the air
    float LAST_AERU_CNT     = 56;
    float END_WAIT_CNT      = 60;

    float AERU_HEIGHT = 17, LAST_AERU_HEIGHT = 90;
    float LIFT_HEIGHT = 6;    // the bowl follows the finger so far

    vec3       HAND_L_START_POS{10, 0, 20};
    List<vec3> READY_POS{{24, 0, -12}, {18, 0, -25}, {-18, 0, -25}, {-24, 0, -12}};    // where the bowls stand that are done
    float      READY_SIZE = 0.55f;

    // Given by the scene.
    Ref<Object>      p_CommandObj;    // lifts the bowl and the hand
    Ref<Object>      s_HandLObj;      // belongs below it
    Template<>       p_BowlData;
    Template<>       p_InIngredData;          // is poured into each bowl
    Template<>       p_InIngredSecondData;    // ... and the colour into all but the first
    List<Template<>> p_MoveIngredData;        // what is tossed in each

    void InitSet() override;
    using MG_RoutineMain::isWaitingForPlayer;

private:
    Routine opening() override;
    Routine play() override;
    void    stopPlay() override;

    void    SetBowlIn();
    Routine InIngredFunc();
    Routine pour(Template<> ingredient, Ref<Object> heap);
    Routine SetCommand();
    Routine toss(int number);
    Routine bringBowl();
    void    mix(float share) const;
    void    followFinger(float slid);

    Ref<Object>       s_BowlObj, s_BowlMoveIngred;
    List<Ref<Object>> m_objReady;
};
