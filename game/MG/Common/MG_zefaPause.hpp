// The pause button of a mini-game, and the board with the button that lets it go on.
#pragma once
#include "engine/Component.hpp"

class task_SpriteButton;

enum class PAUSE_MOVE { START_CHECK, IN_ANIM, IN_WAIT, OUT_ANIM, ALL_OUT_ANIM, NONE };

class MG_zefaPause : public Component {
public:
    static constexpr float PAUSE_ANIM_CNT = 20, ALL_OUT_ANIM_CNT = 20;
    static constexpr float PLUS_CNT_MIN_LIMIT = 0.02f;
    static constexpr float SET_X = -28, SET_Y = 28, SET_Z = 0;    // of the pause button, from the anchor
    static constexpr float SIZE_RATIO_LARGE = 1.2f, SIZE_RATIO_BASE = 1;
    static constexpr vec3  BASE_BOARD_POS{0, 0, -1}, BOAD_SIZE_MAX{2, 2, 1};

    Template<>       p_StartButtonData;    // pauses
    List<Template<>> p_PauseButtonData;    // the first goes on

    static Ref<MG_zefaPause> SetInit(Template<> in_PauseObj, Ref<Object> in_OyaObj);
    void                     SetClose();    // for good

    void start() override;
    void frame() override;
    void destroyed() override;

private:
    void waitForPause();
    void SetPauseMainObj();
    void open();
    void waitForResume();
    void close();
    void showSizes(float board, float button);

    static float pop(float share);

    PAUSE_MOVE             s_MoveFlag = PAUSE_MOVE::START_CHECK;
    Ref<task_SpriteButton> s_StartButtonTask, s_ButtonTask;
    Ref<Object>            s_BoardBaseObj;

    float s_FixedCnt = 0, s_Cnt = 0;
    float s_PlusCnt = 0;    // one frame's time from before the pause, in which there is none
    vec3  s_BoardSize{0};
};
