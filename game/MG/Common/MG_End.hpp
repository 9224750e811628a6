// The finish banner: stops clock and sounds, says that the game is over, and begins the result's music.
#pragma once
#include "engine/Component.hpp"

class task_CellFade;

class MG_End : public Component {
public:
    // In 60ths of a second, one after the other.
    static constexpr float GAME_FINISH_BGM_STOP_CNT    = 6;
    static constexpr float GAME_FINISH_ANIM_CNT        = 30;
    static constexpr float GAME_FINISH_SIZE_MOVE_CNT   = 6;
    static constexpr float GAME_FINISH_BGM_RESTART_CNT = 28;
    static constexpr float FPS_OSHIMAI_WAIT            = 60;
    static constexpr float OSHIMAI_FADE_OUT_FRAME      = 10;

    static constexpr float SCORE_HEIGHT = 100;    // in a challenge it hangs so much lower

    static constexpr vec3 VEC_POS_BOARD{0, 0, -1}, VEC_SCA_BOARD{1, 1, 1};
    static constexpr vec3 VEC_POS_FONT{0, 0, 0}, VEC_SCA_FONT{2.2f, 2, 1};

    Template<> m_prefab_TextFont, m_prefab_Board;

    void created() override;
    void frame() override;

private:
    enum : int {
        STOP_CLOCK  = 0,
        WAIT_QUIET  = 1,
        STOP_SOUNDS = 2,
        POP_IN      = 3,
        WAIT_IN     = 4,
        WAIT_MUSIC  = 5,
        HOLD        = 6,
        POP_OUT     = 10,
        WAIT_OUT    = 90,
        LEAVE       = 99
    };

    void        popIn();
    Ref<Object> put(Template<> part, vec3 place, vec3 scale);
    void        goTo(int step);

    int                m_sProc  = STOP_CLOCK;
    float              m_fFrame = 0;
    Ref<task_CellFade> m_clsCellFade;
};
