// A baked ball. It waits in its hole, and flies as far as its flick was fast.
#pragma once
#include "engine/Component.hpp"
#include "engine/world/Routine.hpp"
#include "game/input/ktTouchCheck_SpdLine.hpp"

class Camera;
class MG_Line;

enum class TAKOYAKI_IN_INGRED_SPD { NOT_REATH, OK, GOOD, OUT };    // falls short, lands, lands with a somersault, flies too far

class MG341_TakoyakiIn_Ingred : public Component {
public:
    List<float> SPD_SLOW{1998, 1998, 1998};    // the slowest flick that reaches the boat, in pixels a second, on each rank

    // 60ths of a second, and units.
    float TAKOYAKI_IN_PICK_IN_CNT                    = 4;    // then it flies
    float TAKOYAKI_IN_INGRED_MOVE_ANIM_CNT           = 30;
    float TAKOYAKI_IN_INGRED_MOVE_ANIM_NOT_REATH_CNT = 28;    // one that falls short: its flight,
    float TAKOYAKI_IN_INGRED_NOT_REATH_ANIM_CNT      = 30;    // ... and its slide
    float V_Y_INGRED_TOP                             = 25;
    float V_Y_INGRED_GOOD_TOP                        = 40;
    float V_Y_INGRED_NG_TOP                          = 30;
    float TAKOYAKI_IN_INGRED_NOT_REATH_TOP_Y         = 15;
    float TAKOYAKI_IN_INGRED_NOT_REATH_SECOND_TOP_Y  = 1;
    float TakoyakiInIngredMoveRatio                  = 0.25f;    // of the way to the boat, in its flight and again in its slide
    float SIZE_IN_BOAT                               = 0.88f;
    float DIV_Y_NOT_REATH                            = 0;    // so much higher than its hole it slides

    int   V_GOOD_ROLL_NUM = 2;     // turns on its way into the boat; with a somersault twice as many,
    float V_END_ROT_RAND  = 20;    // ... and so many degrees more or less

    // In a challenge.
    int NORMAL_SCORE        = 300;
    int PLUS_SCORE          = 100;    // at most, for being quick
    int CHALLENGE_PLUS_TIME = 120;    // won by a somersault

    Ref<Object> s_pChildModel;    // given by the template: turns in the air

    void                SetCommandStart(Ref<Camera> camera);    // it can be flicked from now on
    void                StopCommand();
    SPD_LINE_MOVE_FLAG_ CheckLineCommand() const { return s_CommandTask->ktCheckLineCommand(); }
    void                YajiFunc(bool b_YajiOut, bool isHeld);    // while one is held, only its own arrow still shows, faintly
    void                forgetTouch() { s_CommandTask->JustTouchReleaseFunc(); }

    TAKOYAKI_IN_INGRED_SPD GetSpd() const;    // of the flick that has just been made

    // The ways it may fly.
    Routine land(Ref<Object> place, TAKOYAKI_IN_INGRED_SPD spd, float quickness);
    Routine fallShort(Ref<Object> world, vec3 target);
    Routine flyOut(Ref<Object> head, vec3 at, float size);

private:
    Routine turnInAir(float turns);
    Routine slideOn(vec3 way);
    void    score(TAKOYAKI_IN_INGRED_SPD spd, float quickness) const;

    Ref<ktTouchCheck_SpdLine> s_CommandTask;
    Ref<MG_Line>              s_YajiData;
};
