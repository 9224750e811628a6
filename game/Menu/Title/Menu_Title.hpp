// The game's name drops in, sparkles and is spoken; START leads on. A server may offer a sign of its own for the player's language.
#pragma once
#include "engine/Component.hpp"
#include "game/core/server/ktFileIO_Server.hpp"

class eff_PT_AreaKira;
class task_ModelEffect_In;
class task_SpriteButton;

class Menu_Title : public Component {
public:
    static constexpr vec3  TITLE_POS{0, 20, 10};
    static constexpr vec3  TITLE_SCA{1.28f, 1.28f, 1};
    static constexpr float TITLE_POS_OUT_Y        = 430;
    static constexpr float FRAME_ANIM_IN          = 30;
    static constexpr float FRAME_CIRCLE_KIRA_WAIT = 60;
    static constexpr vec3  VEC_POS_WHITEBOARD{0, 0, -1};
    static constexpr float CIRCLE_KIRA_W = 100, CIRCLE_KIRA_H = 20;

    // Given by the scene.
    float                  CIRCLE_KIRA_OFF_Y = 0;       // above the title's place
    float                  TITLE_SCALE_PER   = 1.2f;    // times the peaks of its wobble
    Ref<Object>            m_objTitle_Base;             // the game's own sign, hidden
    Ref<task_SpriteButton> m_compButton_Start;
    Ref<eff_PT_AreaKira>   m_compAreaKira;
    Template<>             m_prefab_CircleKira;

    void created() override;
    void start() override;
    void frame() override;

private:
    enum : int {
        WAIT_SIGN   = 0,
        WAIT_BOARD  = 1,
        BEGIN_DROP  = 10,
        DROP        = 11,
        WOBBLE      = 12,
        WAIT_WOBBLE = 13,
        RING        = 14,
        WAIT_RING   = 15,
        WAIT_VOICE  = 16,
        WAIT_START  = 20,
        STARTED     = 80,
        CLOSE       = 81,
        WAIT_CLOSED = 82,
        LEAVE       = 99,
        DONE        = 100,
    };

    void waitForSign();
    void takeServedSign();
    void entryTitle(Ref<Object> title);
    void drop();
    void wobble();
    void ring();
    void sparkle() const;
    void sayName();
    void leave();
    void goTo(int step);

    int   m_iProc   = WAIT_SIGN;
    float m_fFrame  = 0;
    float m_fTitleY = TITLE_POS_OUT_Y;

    Ref<Object>              m_objTitle, m_objWhiteBoard;
    Template<>               m_prefab_WhiteBoard;
    Ref<task_ModelEffect_In> m_compEffectIn;
    ServerResults            m_clsFileAssetBundle_Array;    // empty: nothing was asked for, or it hangs already
};
