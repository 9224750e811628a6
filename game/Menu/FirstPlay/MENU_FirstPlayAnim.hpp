// At the very first start Zefa and her guest introduce themselves. Who speaks stands in front; a button leads from line to line.
#pragma once
#include "engine/Component.hpp"
#include "game/core/eZEFA_TEXT.hpp"
#include "game/kitchen/ZefaAnimations.hpp"

class eff_PT_AreaKira;
class ktFontText;
class task_ModelCircleJump;
class task_SpriteButton;
class zefaControl;

struct FIRST_PLAY_ANIM_TBL {
    eZEFA_TEXT           TextNo;
    eZEFA_ANIM_BODY_DEF  zefa_iBodyNo;
    eZEFA_ANIM_EYE_DEF   zefa_iEyeNo;
    eZEFA_ANIM_MOUTH_DEF zefa_iMouthNo;
    eZEFA_ANIM_BODY_DEF  papa_iBodyNo;
    eZEFA_ANIM_EYE_DEF   papa_iEyeNo;
    eZEFA_ANIM_MOUTH_DEF papa_iMouthNo;
    bool                 ZefaInFlag;    // she speaks; else the guest does
};

class MENU_FirstPlayAnim : public Component {
public:
    // In front, behind, and side by side at the end.
    static constexpr vec3  POS_ZEFA_CENTER{0, -20, 0}, POS_ZEFA{35, -20, -50}, POS_ZEFA_LAST{28, -36, 6.5f};
    static constexpr vec3  POS_PAPA_CENTER{0, -20, 0}, POS_PAPA{-35, -20, -50}, POS_PAPA_LAST{-28, -36, 6.5f};
    static constexpr float ZEFA_ROT_RY = -5, PAPA_ROT_RY = 5;    // turned to each other, when not in front

    static constexpr float START_ANIM_CNT = 16;     // the speech board pops in or out
    static constexpr float MOVE_CNT       = 10;     // they change places
    static constexpr float ANIM_CNT       = 20;     // from the beginning of a turn to its words
    static constexpr float END_ANIM_CNT   = 140;    // both cheer

    static const List<FIRST_PLAY_ANIM_TBL> s_FirstPlayAnimTbl;

    // Given by the scene.
    Ref<Object>           p_FukidasiObj;    // the speech board
    List<Ref<ktFontText>> p_FontTask;       // her words, his words
    Template<>            p_ButtonData;
    List<Ref<Object>>     p_ButtonPosObj;
    Ref<zefaControl>      p_ZefaTask, p_PapaTask;
    Ref<eff_PT_AreaKira>  p_KiraObj;

    void created() override;
    void start() override;
    void frame() override;

private:
    enum : int { WAIT_REST, WAIT_OPEN, BOARD_IN, CHANGE_PLACES, BUTTON_IN, WAIT_NEXT, STEP_FORWARD, CHEER, WAIT_CLOSED, DONE };

    void showBoard();
    void SetMoveAnim();
    void sayLine();
    void goOn();
    void cheer();
    void leave();
    void moveBoth(vec3 zefaPlace, float zefaTurn, vec3 papaPlace, float papaTurn);
    void releaseMoves();

    int   s_MoveFlag   = WAIT_REST;
    float s_Cnt        = 0;
    int   s_AnimNum    = 0;    // the line
    bool  s_ZefaInFlag = true;

    Ref<task_SpriteButton>    p_ButtonTask;
    Ref<task_ModelCircleJump> s_ZefaJumpTask, s_PapaJumpTask;
};
