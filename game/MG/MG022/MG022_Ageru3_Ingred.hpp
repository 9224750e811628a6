// One piece. It hops into the pot, sinks, cooks, and then bobs up and down until it is tapped or has cooked for too long.
#pragma once
#include "engine/Component.hpp"
#include "engine/world/Routine.hpp"

class MG022_Ageru3_Pad;
enum class eEFF_SIBUKI_COLOR;

class MG022_Ageru3_Ingred : public Component {
public:
    // MAIN: it cooks, and can be tapped. The other moves are seen to their end.
    enum class MOVE { DISH, FALL, MAIN, NG_RETURN, KOGE_OUT, OK_JUNP, NONE };

    // Amounts, in 60ths of a second.
    float FALL_CNT = 20, FALL_WATER_CNT = 60;
    float AGE_PRE_OK_CNT_MIN = 60, AGE_PRE_OK_CNT_MAX = 180;     // it lies there raw; after a wrong tap, the shorter of the two
    float AGE_OK_CNT         = 120;                              // the hop in which it gets done
    float AGE_OK_ANIM_UP_CNT = 50, AGE_OK_ANIM_DOWN_CNT = 90;    // then it bobs
    float AGE_NG_CNT   = 620;                                    // until it has been done for too long, all in all
    float RETURN_SPD   = -0.2f;                                  // units a frame: so it sinks after a wrong tap
    float KOGE_OUT_CNT = 30, OK_JUNP_CNT = 20;
    float DIV_Y_LAST_JUNP = 20;    // so high it jumps onto the tray

    // Heights, in the pot's space.
    float p_WaterY = 7.2f, p_OKPosY = 5.2f, p_BottomY = 1.8f;

    // Given by its template.
    Ref<Object> p_BodyObj;    // with these three
    Ref<Object> p_BaseIngredObj, p_OKIngredObj, p_NGIngredObj;
    Ref<Object> p_BubbleObj;    // round it while a tap would be good
    List<vec4>  p_Colors;       // what its colours are multiplied by, from raw to nearly done
    Template<>  p_FatBubble;

    void SetInit(Ref<Object> pot, vec3 place, bool isGuided, eEFF_SIBUKI_COLOR splash);    // out of its dish
    void SetOKTouchFunc(Ref<MG022_Ageru3_Pad> pad, vec3 place);
    void SetNGTouchFunc();

    MOVE GetMove() const { return s_MoveFlag; }
    bool CheckCommandTiming() const { return s_MoveFlag == MOVE::MAIN; }
    bool CheckGoodTiming() const { return CheckCommandTiming() && s_OKFlag && object->position.y >= p_OKPosY; }
    bool CheckEnd() const { return s_MoveFlag == MOVE::NONE; }
    bool CheckMoving() const { return s_MoveFlag != MOVE::DISH && !CheckCommandTiming() && !CheckEnd(); }
    bool CheckWaterIn() const { return CheckCommandTiming() || s_MoveFlag == MOVE::NG_RETURN || s_MoveFlag == MOVE::KOGE_OUT; }

    void frame() override;

private:
    Routine func_Cook(vec3 place);
    Routine func_Sink();
    Routine func_Bob(float wait);
    Routine func_Dive();
    Routine func_Burn();
    Routine func_JumpOut(Ref<MG022_Ageru3_Pad> pad, vec3 place);
    Routine func_FatBubble();
    Routine jumpTo(vec3 place, float height, float length);

    bool isBurnt();
    void showOnly(Ref<Object> look);

    MOVE              s_MoveFlag = MOVE::DISH;
    bool              s_OKFlag   = false;    // done
    bool              s_Guided   = false;    // the first one waits for ever
    float             s_KogeCnt  = 0;
    eEFF_SIBUKI_COLOR s_SibukiColor{};
    Running           s_Running;
};
