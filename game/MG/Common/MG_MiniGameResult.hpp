// After each mini-game: Zefa says how it went, the stars come, and a coin buys another try.
#pragma once
#include "engine/Component.hpp"
#include "game/core/defineApl.hpp"
#include "game/gameflow/zefaGameDef.hpp"

class task_DispCoin;
class task_ResultStar;
class task_SpriteButton;
class zefaControl;
enum class VOICE;

enum class eZEFA_MOTION_STEP { _01, _02, _03, _04 };    // as she comes, with her word, after it, cheering the player up

class MG_MiniGameResult : public Component {
public:
    // In 60ths of a second.
    static constexpr float GAME_FINISH_TOUCH_COMMAND_START_CNT = 180;     // until a touch counts
    static constexpr float GAME_FINISH_ANIM_END_CNT            = 1200;    // until it leaves by itself
    static constexpr float FRAME_START_SE_WAIT = 20, FRAME_END_SE_WAIT = 40;
    static constexpr float ZEFA_WAIT_START_TOP = 10, ZEFA_WAIT_START = 60;
    static constexpr float JIN_START_FRAME = 36, FPS_RESULT_WAIT = 30, FRAME_AFTER_VOICE = 30;
    static constexpr float FRAME_BAD_START = 90, FRAME_BAD_KIRAKIRA_WAIT = 20;
    static constexpr float FRAME_KIRA_GOOD = 4, FRAME_KIRA_NORMAL = 16;    // between two sparkles
    static constexpr float ZEFA_FUKI_FRAME = 18, ZEFA_FUKI_WAIT = 18;      // wiping soot from her face
    static constexpr int   ZEFA_FUKI_CNT = 5;
    static constexpr int   INT_COIN_SUB  = -1;

    static constexpr vec3 VEC_POS_ZEFA{0, 0, 0}, VEC_POS_ZEFA_CHALLENGE{0, -32, 20};
    static constexpr vec3 VEC_POS_STAR{0, 0, 0}, VEC_SCA_STAR{1.5f, 1.5f, 1};
    static constexpr vec3 VEC_POS_BUTTON_RETRY_OYA{-300, 145, defineApl::Z_ZEFA_BUTTON - 1};
    static constexpr vec3 VEC_POS_BUTTON_RETRY{0, 0, 0}, VEC_POS_COIN{80, 45, 0};

    Template<>             m_prefab_ResultStar, m_prefab_PTAreaKira, m_prefab_ZefaCoin;
    Ref<task_SpriteButton> m_compSpButtonRetry;
    Ref<Object>            m_objRetryButton;    // holds button and coin
    Ref<Object>            m_objZefaEye;        // looks at Zefa wherever she stands
    List<Ref<Object>>      m_objHalo_Array;     // what sets her and the stars off from the game's last picture
    List<Ref<Object>>      m_objRecipeOnly_Array;

    void start() override;
    void frame() override;

private:
    enum : int {
        SHOW_ZEFA    = 0,
        WAIT_POSE    = 1,
        PLACE_ZEFA   = 2,
        WAIT_START   = 3,
        WAIT_PLAYER  = 50,    // while she reacts, and after
        LEAVE        = 80,
        WAIT_JUMP    = 81,
        WAIT_CURTAIN = 85,
        GO_ON        = 99,
        DONE         = 100
    };
    enum class Retry {
        OFFER       = 0,
        WAIT_BUTTON = 1,
        WAIT_COIN   = 2,
        CHOOSE      = 10,
        DECLINED    = 11,
        NONE        = 20,
        PAYING      = 80,
        PAID        = 81,
        LEAVE       = 99
    };

    void leave();
    void goOn();

    Routine react();
    Routine procResult_VeryGood();
    Routine procResult_Good();
    Routine procResult_Bad();
    Routine procResult_Bad_ZERO();
    Routine procResult_Koge();
    Routine cheerUp(SE first, SE second);
    Routine showStars();
    Routine speak();

    void                 setZefa(eZEFA_MOTION_STEP eStep);
    void                 setZefaVoice();
    int                  setSe();
    void                 entryAreaKira();
    Ref<task_ResultStar> entryResultStar();
    bool                 isSooty() const;
    bool                 haveStarsEnded() const;

    void watchPlayer();
    void stepRetry();
    void choose();
    void pay();
    void withdrawOffer();
    bool isOfferAtRest() const;

    int   m_iProc             = SHOW_ZEFA;
    Retry m_iProc_ButtonRetry = Retry::OFFER;
    float m_fFrame = 0, m_fFrame_Input = 0;

    MINIGAMESCORE m_eScore = MINIGAMESCORE::GOOD;
    VOICE         m_eVoice{};
    bool          m_bMode_Challenge = false, m_bRetryOn = false, m_bCoinZero = false;

    Running              m_reaction;
    Ref<zefaControl>     m_compZefaControl;
    Ref<task_ResultStar> m_compResultStar;
    Ref<task_DispCoin>   m_compDispCoin;
};
