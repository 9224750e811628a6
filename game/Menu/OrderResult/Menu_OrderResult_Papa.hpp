// The customer at his table: his reactions, and the rhythm of his bites.
#pragma once
#include "engine/Component.hpp"
#include "game/gameflow/zefaGameDef.hpp"

class zefaControl;

// clang-format off
enum class eMENU_PAPA_STATUS {
    NONE, TOUJYOU,
    ODOROKI, CLOCHE_BIKKURI, FREEZE,                          // starts; sees the dish; goes stiff
    SHISHOKU_WAIT, SHISHOKU_WAIT_DIRECT, SHISHOKU_HIRAMEKI,   // waits to taste; the same at once; the taste arrives
    KAKIKOMU_LOOP, JUMP, GOOD,                                // loves it
    GOKKUN, GOKKUN2, R_GOOD,                                  // likes it
    FURUFURU, HIKITURI,                                       // shudders; has had enough
    RESULTGOOD, RESULTNORMAL, RESULTBAD, RESULTBADZERO,       // under the hearts
    STAY_KANSEI_EAT, STAY_KANSEI_EAT_WAIT, STAY_ANIMOUT,      // eats; has eaten up; leaves
    MAX
};
// clang-format on

class Menu_OrderResult_Papa : public Component {
public:
    static constexpr float F_PAPA_OUT_Y_DOWN   = -184;
    static constexpr float FRAME_PAPA_MOVE_OUT = 10;
    static constexpr float FRAME_EAT_MAX = 30, FRAME_EAT_WAIT = 10;    // a bite, and the wait after it

    Template<> m_prefabPapa;    // given by the template

    static Ref<Menu_OrderResult_Papa> EntryPapa(Template<> objPrefab, Ref<Object> objOya, RESULT_PAPA eResult, bool bHakken, vec3 vec3Pos,
                                                vec3 vec3Rot, vec3 vec3Sca);

    void start() override;
    void frame() override;

    void              ReleaseOkyaku() { destroy(object); }
    bool              IsOkyakuStart() const { return m_iProc == READY; }
    bool              IsEnd() const { return m_iProc == READY; }
    bool              IsAnimEnd() const;
    void              SetOkyakuStatus(eMENU_PAPA_STATUS eStatus);
    eMENU_PAPA_STATUS GetOkyakuStatus() const { return m_eStatus; }

    // ---- The meal. bAdd: the new pace holds for the bites that are left.

    void SetOkyakuEatPara(int iPara_EatCnt) { m_iPara_EatCnt = iPara_EatCnt; }
    void SetOkyakuEat_FrameMax(float fFrame_EatMax) { m_fFrame_EatMax = fFrame_EatMax; }
    void SetOkyakuEat_FrameWaitMax(float fFrame_EatWaitMax) { m_fFrame_EatWaitMax = fFrame_EatWaitMax; }
    void SetOkyakuEat_FramePara(float fFrame_EatMax, float fFrame_EatWaitMax, int iPara_EatCnt, bool bAdd);

    float GetOkyakuEatFrame() const { return m_fFrame_Eat; }
    float GetOkyakuEatFrame_Max() const { return m_fFarma_All; }
    float GetOkyakuEatFrameOne_Max() const { return m_fFrame_EatMax + m_fFrame_EatWaitMax; }
    bool  IsOkyakuEat() const { return m_bEatOn; }    // a bite has begun since his last frame
    int   GetEatCnt() const { return m_sCnt; }
    int   GetBegunCnt() const { return m_iBegunCnt; }    // unlike the flag, it misses no bite, whoever is stepped first

    void SetEatAnimReult(bool b) { m_bAnim_ResultFace = b; }    // his eyes give the verdict away
    void StopEat() { m_iProc = STOPPED; }
    void SkipEat() { m_iProc = MEAL_OVER; }
    void ResumeEat(bool bGoodOn);
    void SetMogumoguAnim();    // chews

private:
    enum : int {
        WAIT_FIGURE = 0,
        LEAVE       = 20,
        WAIT_LEAVE  = 21,
        FIRST_BITE  = 40,
        BITE        = 41,
        SWALLOW     = 42,
        REST        = 43,
        MEAL_OVER   = 44,
        STOPPED     = 45,
        READY       = 80,
    };

    void beginBite();
    void rest();

    Ref<Object>      m_objPapa;
    Ref<zefaControl> m_compZefaControl;
    vec3             m_vec3Pos_Papa{0}, m_vec3Rot_Papa{0}, m_vec3Sca_Papa{1};
    RESULT_PAPA      m_eResult = RESULT_PAPA::NONE;
    bool             m_bHakken = false;

    eMENU_PAPA_STATUS m_eStatus = eMENU_PAPA_STATUS::NONE;
    int               m_iProc   = WAIT_FIGURE;
    float             m_fFrame  = 0;

    int   m_sCnt = 0, m_iBegunCnt = 0, m_iPara_EatCnt = 5;    // bites: finished, begun, in all
    float m_fFrame_Eat = 0, m_fFarma_All = 0;                 // the meal: so far, in all
    float m_fFrame_EatMax = FRAME_EAT_MAX, m_fFrame_EatWaitMax = FRAME_EAT_WAIT;
    bool  m_bEatOn = false, m_bGoodOn = false, m_bResumeOn = false, m_bAnim_ResultFace = false;
};
