// Three, two, one: each picture pops in, stays and shrinks. After the last the game runs.
#pragma once
#include "engine/Component.hpp"

class MG_CountDown : public Component {
public:
    static constexpr float GAME_START_SIZE_MOVE_CNT = 10;    // popping in, and shrinking
    static constexpr float GAME_START_COUNT_CNT     = 25;    // between them
    static constexpr float GAME_START_MIN_SIZE = 0, GAME_START_DEF_SIZE = 1.25f, GAME_START_BIG_SIZE = 2;

    List<Ref<Object>> s_clsCountDown_Sprite;    // hidden, in the order of showing

    void start() override;
    void frame() override;

private:
    enum : int { SHOW = 0, POP_IN = 1, HOLD = 2, SHRINK = 3, GO = 99 };

    void popIn(Object& picture);
    void shrink(Object& picture);
    void goTo(int step);

    int   m_sProc    = SHOW;
    float m_fFrame   = 0;
    int   m_sCnt_Tex = 0;
};
