// The omelette in its pan: it spreads, sets, spins under the chopsticks, is folded, pushed back and tapped into a roll.
// MG230_Main starts each of these, and asks when it is done.
#pragma once
#include "engine/Component.hpp"

class Animator;
class MG230_Ingred_Sub;
class ktTween;
class task_CellFade;
class task_ModelCircleJump;

class MG230_Ingred : public Component {
public:
    // Amounts; c_fFrm_ ones are 60ths of a second. "Sub" are the curds.
    static constexpr float c_fFrm_ModelSpread   = 60;
    static constexpr float c_fFrm_ModelExchange = 30;

    static constexpr float c_fAddTargetSpd = 0.5f, c_fMaxTargetSpd = 1, c_fDecTargetSpd = 0.01f, c_fAddRotSpd = 0.5f;    // degrees a frame

    static constexpr float c_fFrm_RollHalf = 30, c_fFrm_SubRollHalf = 9;
    static constexpr vec3  c_vec3SubRollHalfPosition{0, 1, 3.25f}, c_vec3SubRollHalfScale{0.75f};

    static constexpr float c_fFrm_FoldUp = 30, c_fFrm_SubFoldUp = 30;
    static constexpr vec3  c_vec3SubFoldUpPosition{0, 1, 5}, c_vec3SubFoldUpScale{0.75f, 0.75f, 0.5f};

    static constexpr float c_fFrm_ShiftBack = 24, c_fLen_RollToolBack = -17.5f;

    static constexpr int   c_iTonTonMax           = 10;
    static constexpr float c_fSecond_PlayTonTon00 = 0.2f;    // into the squash, and as long out of it
    static constexpr float c_fScl_RelativeX00 = -0.15f, c_fScl_RelativeY00 = 0.4f, c_fScl_RelativeZ00 = -0.4f;
    static constexpr float c_fLen_TonTonJump = 2, c_fFrm_TonTonJump = 18;

    enum : int {
        c_iModel_Raw00,      // liquid
        c_iModel_Raw01,      // setting
        c_iModel_Baked00,    // is stirred
        c_iModel_Baked01,    // "scene" 1 rolls it half over, 2 folds it
        c_iModel_Baked02,    // "scene" 1 pushes it back
        c_iModel_Roll,       // its first layer leads through the ten taps
        c_iModel_Max,
    };

    // Given by the template.
    float             c_fStirCountMax = 20;    // three quarters of a round each
    List<Ref<Object>> m_objLinkedIngreds;
    Ref<Object>       m_objLinkedSubParent;
    Ref<Object>       m_objLinkedFoldUpPoint;    // where the chopsticks hold it, and the folding stroke begins
    Ref<Object>       m_objLinkedScaleNode;      // what a tap squashes
    Template<>        m_resIngredSub;

    static Ref<MG230_Ingred> Entry(Template<> in_res, Ref<Object> in_objParent, vec3 in_vec3Pos);
    static Ref<MG230_Ingred> GetComponent(Ref<Object> in_obj) { return in_obj->get<MG230_Ingred>(); }

    void SetProcSpread();
    void AddCount(float in_fPoint);    // above 0: clockwise. Either way counts
    void SetProcRollHalf(Ref<Object> in_objRollTool);
    void SetProcFoldUp();
    void SetProcShiftBack();
    void SetProcPlayTonTon(float in_fTimeFactor);
    void SetScorch();    // in any step; only the looks change

    Ref<Object> GetFoldUpPoint() const { return m_objLinkedFoldUpPoint; }

    bool IsProcStir() const { return m_iProc == c_iProc_Stir; }
    bool IsProcStirEnd() const { return m_iProc == c_iProc_StirEnd; }
    bool IsProcRollHalfEnd() const { return m_iProc == c_iProc_RollHalfEnd; }
    bool IsProcFoldUpEnd() const { return m_iProc == c_iProc_FoldUpEnd; }
    bool IsProcShiftBackEnd() const { return m_iProc == c_iProc_ShiftBackEnd; }
    bool IsProcWaitTonTon() const { return m_iProc == c_iProc_WaitTonTon; }
    bool IsEnd() const { return m_iProc == c_iProc_End; }

    static void scorchIfShown(Ref<Animator> look);

    void start() override;
    void frame() override;

private:
    enum : int {
        c_iProc_WaitPour     = 0,
        c_iProc_Spread       = 1,
        c_iProc_Bake00       = 2,
        c_iProc_Bake01       = 3,
        c_iProc_Bake02       = 4,
        c_iProc_Stir         = 5,
        c_iProc_StirEnd      = 6,
        c_iProc_RollHalf     = 7,
        c_iProc_RollHalfEnd  = 8,
        c_iProc_FoldUp       = 9,
        c_iProc_FoldUpEnd    = 10,
        c_iProc_ShiftBack    = 11,
        c_iProc_ShiftBackEnd = 12,
        c_iProc_WaitTonTon   = 13,
        c_iProc_PlayTonTon   = 14,
        c_iProc_End          = 99,
    };

    void ProcSpread();
    void ProcBake00();
    void ProcBake01();
    void ProcBake02();
    void ProcStir();
    void ProcRollHalf();
    void ProcFoldUp();
    void ProcShiftBack();
    void ProcPlayTonTon();

    void CallBack_TweenEnd01() { m_bTweenEnd = true; }
    void CallBack_ChangeModel();

    void          fadeOver(int from, int to);
    bool          hasFadedFrom(int from);
    void          swapModel(int from, int to);
    Ref<Animator> animatorOf(int model) const;
    void          playScene(int model, int scene, float speed);
    void          spin();
    void          gatherCurds(vec3 place, vec3 scale, float frames);
    void          holdTool();

    int   m_iProc    = c_iProc_WaitPour;
    int   m_iTonTon  = 0;
    float m_fCounter = 0, m_fRollCounter = 0;
    float m_fTargetSpd = 0, m_fRotSpd = 0;
    bool  m_bSubApp = false, m_bTweenEnd = false, m_bScorch = false;

    Ref<MG230_Ingred_Sub>     m_cmpIngredSub;
    Ref<Object>               m_objRollTool;
    Ref<task_CellFade>        m_cmpFade_Before, m_cmpFade_After;
    Ref<task_ModelCircleJump> m_cmpMove;
    Ref<ktTween>              m_cmpTween;
};
