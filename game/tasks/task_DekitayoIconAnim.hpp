#pragma once
#include "engine/Component.hpp"

// The sign that the food is done: it pops in and rocks. At the hard difficulty the player gets no such help.
class task_DekitayoIconAnim : public Component {
public:
    static constexpr float IN_ANIM_CNT       = 10;    // popping in or out
    static constexpr float DISP_ANIM_CNT     = 30;    // one rock
    static constexpr float DISP_ANIM_MOVE_R  = 10;    // degrees
    static constexpr float P_Z_DEKITAYO_ICON = 10;
    static constexpr float ICON_ANIM_SIZE    = 2;

    static Template<>                 Load();
    static Ref<task_DekitayoIconAnim> SetInit(Ref<Object> in_IconData, Ref<Object> in_OyaObj, float in_PosX, float in_PosY);    // hidden

    void SetInAnim();
    void SetOutAnim();    // it also leaves by itself when the time is up

    void start() override { object->position.z = P_Z_DEKITAYO_ICON; }
    void frame() override;

private:
    enum : int { HIDDEN = 0, POP_IN = 1, SHOWN = 2, POP_OUT = 3 };

    bool isWanted() const { return s_MoveFlag == POP_IN || s_MoveFlag == SHOWN; }
    void begin(int step);
    void pop();
    void rock();

    float s_Cnt      = 0;
    int   s_MoveFlag = HIDDEN;
};
