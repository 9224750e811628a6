// What cooks in the pot. It turns with the ladle, swells with the heat, and looks more and more done.
//
// Its Animator has two layers. HEAT plays on by itself until it comes to "float", which shows the heat from none to the most; at the end
// comes "complete", or "over" where no scorched model takes its place. DONE has one state, from the first stir to the last.
#pragma once
#include "engine/Component.hpp"
#include "game/Common/eff/effPT_Sibuki_EX.hpp"
#include "game/core/ktSysDef.hpp"

class Animator;
class MG_Simmer;
class task_ModelCircleJump;

class MG020_Ingred : public Component {
public:
    static constexpr float c_fFrm_Float = 30;    // 60ths of a second

    // Degrees in a 60th of a second.
    static constexpr float c_fSpdBreak = 0.01f;
    static constexpr float c_fSpdMax   = 2;

    static constexpr float c_fSpdNorDec       = 0.1f;
    static constexpr float c_fSpdComplete     = 2;
    static constexpr float c_fFrm_Bubble      = 90;       // at the most heat, until the fat bubble is at its largest
    static constexpr float c_fBubbleToBurst   = 0.45f;    // of its size: a smaller one is not worth a bang
    static constexpr float c_fBubbleFromFloat = 0.1f;

    float c_fFrm_App = 30;    // to grow in the pot

    Ref<Animator>  m_cmpLinkedAnimator;
    Ref<Animator>  m_cmpLinkedScorchAnimator;    // of the scorched model, which may be left out
    Ref<MG_Simmer> m_cmpLinkedSimmer;
    Ref<Object>    m_objLinkedBubble;    // grows while it is too hot, until a stir bursts it
    vec3           m_vec3InitPosition{0}, m_vec3FloatPosition{0};

    eEFF_SIBUKI_COLOR m_eSplash = eEFF_SIBUKI_COLOR::OYU;

    void SetAppear();
    void SetChgFirst();
    void SetFloat(float nor);
    void SetDone(float nor);
    void AddSpeed(float add) { m_fSpdTarget += add; }
    void SetProcForceFloat() { m_iProc = c_iProc_ForceFloat; }    // it scorches
    void SetPreComplete() { m_iProc = c_iProc_PreComplete; }

    bool BurstBubble();    // was there one?

    Ref<MG_Simmer> GetSimmer() const { return m_cmpLinkedSimmer; }
    bool           IsProcRoll() const { return m_iProc == c_iProcRoll; }
    bool           IsScorch() const { return m_iProc == c_iProcScorch || IsProcEnd(); }
    bool           IsProcEnd() const { return m_iProc == c_iProcEnd; }    // it has burnt through

    void start() override;
    void frame() override;

private:
    bool isDropped() const { return m_vec3FloatPosition != m_vec3InitPosition; }
    enum : int {
        c_iProc_PreWait      = 0,
        c_iProc_WaitChgColor = 1,
        c_iProcRoll          = 5,
        c_iProcScorch        = 6,
        c_iProc_ForceFloat   = 10,
        c_iProc_PreComplete  = 20,
        c_iProc_Complete     = 21,
        c_iProcEnd           = 99,
    };
    enum Layer : int { HEAT = 0, DONE = 1 };

    void turn();
    void growBubble();
    void scorch();
    void calmDown();

    int   m_iProc   = c_iProc_PreWait;
    float m_fSpdNow = 0, m_fSpdTarget = 0;
    float m_fNowNor = 0, m_fBubble = 0;

    Ref<task_ModelCircleJump> m_cmpMove;
    Ref<Animator>             m_cmpScorching;    // the one whose end is waited for
};
