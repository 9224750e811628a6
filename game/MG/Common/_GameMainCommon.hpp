// The driver: leads a mini-game from its first frame to its grade. A scene has one, and games reach it through the static operations.
#pragma once
#include "engine/Component.hpp"
#include "game/MG/Common/MG_Bonus.hpp"
#include "game/gameflow/zefaGameDef.hpp"

class MG_Main;
class MG_zefaPause;

// TIME_END waits for a running action, TIME_END_TIMING_NOT_CHECK does not.
enum class GAME_STATUS_CHECK_ { GAME_MOVE, GAME_END, TIME_MOVE, TIME_END, TIME_END_TIMING_NOT_CHECK };

enum class GAME_STATE_ { INIT_WAIT, IDLE, START_SET, FADE_OUT_WAIT, PRE_COUNT, COUNT_START_WAIT, COUNT, PLAY, END_WAIT, EXIT };
enum class GAME_MAIN_FUNC_STATE_ { NONE, MAIN, END_WAIT };

class _GameMainCommon : public Component {
public:
    // How long the driver waits before it goes on without the game, in 60ths of a second.
    float LIMIT_AFTER_WAIT_CNT = 3600;    // for its opening; for its end, once the time is over; for its grade
    float LIMIT_BROKEN_CNT     = 600;     // for the kitchen; for a game that is not there, or fails in every frame

    Template<> s_clsMGCountDown, s_clsBonus, s_IngredNameObj, s_clsPause;

    static inline Ref<MG_Main> s_GameMainObj;    // MG_Main enters itself
    static void                SetGameMain_Obj(Ref<MG_Main> GameMainObj);

    static bool IsGameStatusCheck(GAME_STATUS_CHECK_ StatusCheckFlag);

    // Above 0 while an action runs that the end of the time must not cut.
    static void SetTimeEndNGTimingCntOne() { m_TimeEndNGTimingCnt = 1; }
    static void ClearTimeEndNGTimingCnt() { m_TimeEndNGTimingCnt = 0; }
    static void PlusTimeEndNGTimingCnt() { m_TimeEndNGTimingCnt = std::min(m_TimeEndNGTimingCnt + 1, 65535); }
    static void MinusTimeEndNGTimingCnt() { m_TimeEndNGTimingCnt = std::max(m_TimeEndNGTimingCnt - 1, 0); }
    static int  GetTimeEndNGTimingCnt() { return m_TimeEndNGTimingCnt; }
    static bool CheckTimeEndTiming() { return m_TimeEndNGTimingCnt == 0; }

    // While it is set the game plays its opening, and the countdown waits.
    static void SetGameStartWait() { s_CountStopFlag = true; }
    static void ReleaseGameStartWait() { s_CountStopFlag = false; }
    static bool CheckGameStartWait() { return s_CountStopFlag; }

    static void          GameEndInit();                       // the game is over; only the first call counts
    static void          GameResult(MINIGAMESCORE eScore);    // a quota row or a norma bar overrules this grade
    static MINIGAMESCORE GetScore_Ratio(float in_ScoreRatio);

    // A badge with praise or a hint. Its place is on the last 2D layer, where +x is on the left.
    static void SetBouns(eMG_BONUS_PIC_TYPE in_ePicType, eMG_BONUS_MODE in_eMode, vec3 in_vec3Pos = vec3(0));
    static void SetBouns(eMG_BONUS_MODE in_eMode = eMG_BONUS_MODE::_NORMAL) { SetBouns(eMG_BONUS_PIC_TYPE::_NORMAL, in_eMode); }
    static bool CheckBonusAnimEnd();    // all have gone
    static void SetOverSE();

    // For a sound of success: it climbs with the quota row or the norma bar, so that one hears how near the end is.
    static float climb();

    void start() override;
    void physicsStep() override;
    void frame() override;
    void destroyed() override;

private:
    using Phase = void (MG_Main::*)();

    static bool call(Phase phase);

    void step();
    void waitForGame();
    void waitForKitchen();
    bool hasKitchenHandedOver();
    void waitForOpening();
    void waitForCountDown();
    void watchTime();
    void waitForGrade();
    void runMainPhase();
    void giveUp(std::string_view why);
    void releaseWidgets();

    static void hideWaiting(const Ref<Object>& stage);
    static void goTo(GAME_STATE_ stage);
    static void record(MINIGAMESCORE grade);

    static inline Ref<_GameMainCommon>  s_GameCommonFunc;
    static inline GAME_STATE_           m_Stat               = GAME_STATE_::IDLE;
    static inline GAME_MAIN_FUNC_STATE_ m_GameMainStat       = GAME_MAIN_FUNC_STATE_::NONE;
    static inline bool                  s_CountStopFlag      = false;
    static inline int                   m_TimeEndNGTimingCnt = 0;
    static inline List<Ref<Object>>     s_BonusList;

    GAME_MAIN_FUNC_STATE_ m_NowFrameGameMainStat = GAME_MAIN_FUNC_STATE_::NONE;    // as it was when this frame began

    float m_Cnt        = 0;    // in this stage; in PLAY since the time was over
    float m_FaultCnt   = 0;    // since the main phase last ran to its end
    float m_KitchenCnt = 0;    // waited for the kitchen

    bool m_InitSetFlag = false, m_GradedFlag = false;
    bool m_JustInitSetFlag = false, m_JustStartSetFlag = false, m_JustStartFlag = false;    // that phase ran in this frame

    Ref<MG_zefaPause> m_PauseTask;
    Ref<Object>       m_CountDownObj;
};
