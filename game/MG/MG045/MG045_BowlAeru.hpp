// Flick upwards on the bowl: what is in it leaps, turns over and lands smoother than before, and the spatula sweeps through it. The last leap
// of a bowl goes out of sight.
#pragma once
#include "game/MG/frames/MG_RoutineMain.hpp"

class MG_InIngredAnim;

class MG045_BowlAeru : public MG_RoutineMain {
public:
    int ONE_AERU_NUM      = 5;    // tosses for each bowl
    int BACK_MAX_ANIM_NUM = 2;    // poses of what clings to its wall

    // In 60ths of a second.
    float PRE_HAND_MOVE_CNT = 30;
    float AERU_CNT          = 30;    // in the air
    float LAST_AERU_CNT     = 56;
    float WAVE_CNT          = 10;    // the bowl shakes
    float KONA_CNT          = 20;    // a heap grows
    float END_WAIT_CNT      = 60;

    float AERU_HEIGHT = 17, LAST_AERU_HEIGHT = 90;
    float DIV_WAVE = 0.5f;    // the bowl shakes so far, in any direction

    vec3       HAND_L_START_POS{10, 0, 20};
    List<vec3> READY_POS{{24, 0, -12}, {18, 0, -25}, {-18, 0, -25}, {-24, 0, -12}};    // where the bowls stand that are done
    float      READY_SIZE = 0.55f;

    // Given by the scene.
    Ref<Object>      p_CommandObj;    // is flicked
    Ref<Object>      s_HandLObj;
    Template<>       p_BowlData;
    Template<>       p_InIngredData;          // is poured into each bowl
    List<Template<>> p_InIngredSecondData;    // ... and then this, into one bowl after the other
    List<Template<>> p_MoveIngredData;        // what is tossed in each

    MG045_BowlAeru() { CLEAR_MAX = 5; }

    void Load() override;
    void InitSet() override;
    using MG_RoutineMain::isWaitingForPlayer;

private:
    Routine opening() override;
    Routine play() override;

    void    SetBowlIn();
    Routine InIngredFunc();
    Routine bringHand();
    Routine pour(Template<> ingredient, Ref<Object> heap);
    Routine SetCommand();
    Routine toss(int number);
    void    shake() const;
    void    clingToWall(int number) const;
    Routine bringBowl();
    void    mix(float share) const;

    Ref<Object>          p_HandRObj, s_BowlObj, s_BowlMoveIngred, s_BowlBack;
    Ref<MG_InIngredAnim> s_InIngredTask;    // the newest pour
    List<Ref<Object>>    m_objReady;
    Running              m_bringing;
};
