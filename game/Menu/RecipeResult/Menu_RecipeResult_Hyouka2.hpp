// The board that tells how a recipe went: the stars of each step, the score, the rank, and what a perfect dish has opened.
#pragma once
#include "engine/Component.hpp"
#include "game/Sound/SoundManager.hpp"
#include "game/gameflow/Table/RECIPE_NO_DEF.hpp"
#include "game/gameflow/zefaGameDef.hpp"

class Menu_GameSelect_Icon;
class eff_PT_AreaKira;
class ktFontText;
class task_CellFade;
class task_DispCoin;
class task_ModelCircleJump;
class task_ModelEffect_In;
class task_Number;
class task_NumberHyouka;
class task_PrefabBuff;
class task_ResultStar;
class zefaControl;

class Menu_RecipeResult_Hyouka2 : public Component {
public:
    // Times, in 60ths of a second.
    static constexpr float FRAME_WAIT_DRUM         = 90;
    static constexpr float FRAME_WAIT_CALL         = 60;
    static constexpr float FRAME_TEXT_RESULT_OUT   = 15;
    static constexpr float FRAME_BOARD_IN          = 10;
    static constexpr float FPS_NUMBER_FRAME        = 30;    // for each digit
    static constexpr float FRAME_WAIT_JINGLE       = 120;
    static constexpr float FRAME_MOVE_IN           = 15;
    static constexpr float FRAME_CELARHARD_EVENT   = 180;    // a notice stands so long before its coins come
    static constexpr float FRAME_CLEARHARD_ANIM    = 10;
    static constexpr float FRAME_CLEARHARD_BD_ANIM = 15;
    static constexpr float FRAME_CIRCLE_KIRA_WAIT  = 60;
    static constexpr float FRAME_WAIT_CHEER        = 120;

    static constexpr float F_SCA_COIN   = 1.8f;
    static constexpr float F_NUMBER_ROT = 720, F_NUMBER_WIDTH = 64;
    static constexpr float CIRCLE_KIRA_W = 100, CIRCLE_KIRA_H = 100;
    static constexpr vec3  VEC_POS_MGRESULT{32, -30, 1};    // the first star below a step's icon
    static constexpr float MGRESULT_OFF_X = 32;
    static constexpr vec3  VEC_ROT_ZEFA{0, 48, 0};

    // The lay-out, on the last 2D layer: +x is on the left. The template may change it.
    vec3  VEC_POS_MGICON{0, -18, -60}, VEC_SCA_MGICON{0.9f, 0.9f, 1};
    int   INT_MGICON_COLUMNS = 0;    // icons side by side; 0: all of them
    vec2  VEC_MGICON_STEP{64};       // from column to column and from line to line, within the row
    vec3  VEC_POS_STARBIG_POS{0, 100, 0};
    vec3  VEC_POS_NUMBER{0, -142, -59}, VEC_SCA_NUMBER{1};
    vec3  VEC_POS_RECIPENAME_01{0, 138, 0}, VEC_SCA_RECIPEBOARD_01{1, 0.55f, 1};    // one recipe
    vec3  VEC_POS_RECIPENAME_02{0, 152, 0}, VEC_SCA_RECIPEBOARD_02{1};              // two
    float F_RECIPENAME_LINESPACING = 0.65f;
    vec4  COL_RECIPENAME           = vec4(246, 139, 203, 255) / 255.f;
    vec4  COL_RECIPENAME_OUTLINE   = vec4(167, 94, 117, 255) / 255.f;
    vec4  COL_STAR_UNLIT{0.5f, 0.5f, 0.5f, 1};
    vec3  VEC_POS_DIFF{-290, -15, 0}, VEC_SCA_DIFF{1.5f, 1.5f, 1};
    vec3  VEC_POS_CLEARHARD_EVENT{0, 0, -50};
    vec3  VEC_POS_COIN{0, -140, 0}, VEC_POS_COIN_NEWHARD{0, -190, 0};
    float F_MOVE_OUT_ADD = -512;

    // Given by the template.
    Ref<Object>                    m_objBoard, m_objBoardRecipe;
    Ref<ktFontText>                m_compFontText_RecipeName;
    Ref<ktFontText>                m_compFontText_Soon;    // in place of the stars of a recipe that cannot earn any yet
    Template<Menu_GameSelect_Icon> m_prefab_Menu_GameSelect_Icon;
    Template<>                     m_prefab_Star, m_prefab_ResultStar, m_prefabNumber, m_prefab_ZefaCoin, m_prefab_CircleKira;
    Template<task_PrefabBuff>      m_prefab_DiffIcon;
    Ref<Object>                    m_objHardOpen;    // the notice of a new difficulty
    Ref<ktFontText>                m_compHardOpen_Mess;
    Ref<Object>                    m_objNewHardClear, m_objNewHardClear_BD;    // the first perfect dish on HARD, and what lies behind it

    // iRank: a RECIPE_RANK_DEF. Mode 0 is for a first reaction, any other for the final verdict.
    static SE GetResultSeNo(int iRank, int iMode);

    void start() override;
    void frame() override;

    // In this order: when the scene is created, before its first frame, once the curtain is open.
    void Load();
    void InitRecipeResultHyouka(Ref<zefaControl> compZefaControl, bool bLookMode, Ref<eff_PT_AreaKira> compAreaKira);
    void StartRecipeResultHyouka();
    bool IsRecipeResultEnd() const { return m_bSkip || m_sProc >= END; }

    void SetRecipeResultHyoukaAnim_In() { move(false); }
    void SetRecipeResultHyoukaAnim_Out() { move(true); }
    bool IsRecipeResultHyoukaAnimEnd() const;
    bool IsRecipeResultHyoukaAnimOut() const { return m_bWindowOut; }
    bool IsBoardInView() const { return m_sProc >= SHOW_BOARD && !m_bWindowOut; }

private:
    enum : int {
        IDLE       = 0,
        FANFARE    = 1,
        WAIT_DRUM  = 2,
        WAIT_CALL  = 3,
        WAIT_VOICE = 4,
        SHOW_BOARD = 5,
        WAIT_BOARD = 6,

        FIRST_GRADE = 10,
        NEXT_GRADE  = 11,
        WAIT_TASTE  = 12,

        SHOW_SCORE      = 30,
        WAIT_SCORE      = 31,
        SHOW_RANK       = 20,
        WAIT_RANK       = 21,
        WAIT_RANK_DRUM  = 22,
        STRIKE_POSE     = 40,
        WAIT_RANK_VOICE = 41,
        WAIT_JINGLE     = 42,

        SHOW_NOTICE          = 50,
        WAIT_NOTICE_IN       = 51,
        WAIT_NOTICE          = 52,
        WAIT_NOTICE_COIN_IN  = 53,
        WAIT_NOTICE_COIN     = 54,
        WAIT_NOTICE_COIN_OUT = 55,
        WAIT_NOTICE_OUT      = 56,

        SHOW_BACKDROP       = 60,
        TURN_TO_MEDAL       = 61,
        WAIT_MEDAL_IN       = 62,
        WAIT_SPARKLES       = 63,
        WAIT_CHEER          = 64,
        WAIT_MEDAL_COIN_IN  = 65,
        WAIT_MEDAL_COIN     = 66,
        WAIT_MEDAL_COIN_OUT = 67,
        TURN_BACK           = 68,
        WAIT_MEDAL_OUT      = 69,

        END      = 80,
        FINISHED = 100,
    };

    void begin(int step);
    void open();
    void grade();
    void judge();
    void announceDifficulty();
    void celebrateHardClear();

    void showBoard();
    void wrapIcons();
    void showGrade(bool bSkip);
    void showScore();
    void strikePose();
    void showCoins();
    void passCoins();
    void turnZefa(float fSpan);
    void endEvent();
    void move(bool isOut);

    int   m_sProc  = IDLE;
    float m_fFrame = 0;
    int   m_iMax = 0, m_iCnt = 0;    // steps of the recipe; the one whose stars come
    vec3  m_vec3Pos_base{0}, m_vec3Rot_Zefa_Base{0};

    bool m_bLookMode      = false;
    bool m_bScored        = false;    // there is a result to show
    bool m_bSkip          = false;    // the scene need not wait for the rest
    bool m_bSkip_MGResult = false;
    bool m_bWindowOut     = false;

    RECIPE_NO_DEF   m_eRecipeNo = RECIPE_NO_DEF::NONE;
    RECIPE_RANK_DEF m_eScore    = RECIPE_RANK_DEF::NOPLAY;
    int             m_iScore    = 0;
    VOICE           m_eVoice{};
    MG_RANK_DEF     m_eDiffOpen = MG_RANK_DEF::NONE;    // what this play has opened; MAX: it was the first perfect one on HARD

    Ref<zefaControl>          m_compZefaControl;
    Ref<eff_PT_AreaKira>      m_compAreaKira;
    Ref<Menu_GameSelect_Icon> m_compSelectIcon;
    Ref<task_ModelEffect_In>  m_comp_ModelEffect_In, m_compModelEffect_In;    // of a step's stars; of the medal
    Ref<task_ResultStar>      m_compResultStar;
    Ref<task_Number>          m_compNumber;
    Ref<task_NumberHyouka>    m_compNumberHyouka;
    Ref<task_ModelCircleJump> m_compCircleJump_Board;
    Ref<task_CellFade>        m_clsCellFade_HardOpen;
    Ref<task_DispCoin>        m_compDispCoin;
};
