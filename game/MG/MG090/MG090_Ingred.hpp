// What is tossed: a pancake, which turns over in the air, or a fried egg, which does not. How it meets the plate decides what becomes of it.
#pragma once
#include "engine/Component.hpp"
#include "game/Sound/SoundManagerTable.hpp"

class Animator;
class MG090_Catch;
class ktMoveCamera;
class task_CellFade;
class task_ModelCircleJump;

class MG090_Ingred : public Component {
public:
    // Places count from the burner; c_fFrm_ ones are 60ths of a second.
    static constexpr vec3  c_vec3InitPosition{0, 2.9f, -10};    // in the pan
    static constexpr vec3  c_vec3ArrivePosition{0, 3.9f, 0};    // the same, from the burner
    static constexpr float c_fFrm_Spread  = 30;
    static constexpr float c_fHeight_Jump = 20, c_fFrm_Jump = 90;

    // Its middle, from the plate's foot: as it lies there; where it has fallen past; and where its edge hits from below.
    static constexpr float c_fHeight_PutOn = 3.1f, c_fHeight_Past = -2.5f, c_fHeight_Bump = -5;
    static constexpr float c_fRadius_HitCheck = 16;
    static constexpr float c_fFrm_PutOn       = 10;

    static constexpr float c_fLength_FlyAway = 100, c_fHeight_FlyAway = 10, c_fFrm_FlyAway = 60;
    static constexpr float c_fOneWaveRatio = 0.8f, c_fOneWaveCount = 20;
    static constexpr int   c_iOneWaveNum = 3;

    static constexpr vec3  c_vec3EscapePosition{50, 12, 20};    // of a burnt one
    static constexpr float c_fHeight_Escape = 10, c_fFrm_Escape = 60;

    static constexpr SE c_seYakuOneShot = SE::SE_KYOTSU_YAKU_ONESHOT_KYOU;
    static constexpr SE c_seJump        = SE::SE_KYOTSU_TOBUOTO_HANYOU;
    static constexpr SE c_sePutOn       = SE::SE_KYOTSU_CHAKUCHI1;
    static constexpr SE c_seHit         = SE::SE_HOTDOG_SAUSAGE_OCHIRU;
    static constexpr SE c_seMiss        = SE::SE_CHANTOKIROU_FAIL;
    static constexpr SE c_seCameraShake = SE::SE_EVENT_KOROBU_2;

    // Given by the template: its faces, first the one that is fried first. With one face it does not turn over.
    List<Ref<Animator>> m_cmpLinkedAnimators;    // with "iBurnLevel" and "bScorch"
    Template<>          m_resPtBohun;
    float               m_fThickness = 0;    // the next one lies so much higher on the plate

    static Ref<MG090_Ingred> Entry(Template<> in_res, Ref<Object> in_objPan, Ref<Object> in_objBurner, Ref<MG090_Catch> in_cmpCatch);
    void                     Release() { destroy(object); }
    void                     StayOnPlate() { destroy(this); }    // only its look stays

    void SetEarlier(int in_iNum) { m_iEarlier = in_iNum; }    // so many lie on the plate
    void SetBurnLevel(int in_iFace, int in_iLevel);           // 0 raw, 1 light, 2 brown
    void SetScorch();

    void SetProcPreSpread(float in_fFrom);    // from that share of its size
    void SetProcJump();
    void SetProcJumpEx();    // from the plate back into the pan
    void SetProcEscape();

    int  GetFaces() const { return int(m_cmpLinkedAnimators.size()); }
    int  GetMode() const { return m_iMode; }    // the face on the pan
    bool IsPreWait() const { return m_iProc == c_iProc_PreWait; }
    bool IsWait() const { return m_iProc == c_iProc_Wait; }
    bool IsJump() const { return m_iProc == c_iProc_Jump; }
    bool IsPutOnEnd() const { return m_iProc == c_iProc_PutOnEnd; }
    bool IsFlyingAwayEnd() const { return m_iProc == c_iProc_FlyingAwayEnd; }
    bool IsEnd() const { return m_iProc == c_iProc_End; }    // the burnt one has gone

    void frame() override;

private:
    enum : int {
        c_iProc_PreWait       = 0,
        c_iProc_PreWaitSpread = 1,
        c_iProc_Wait          = 2,
        c_iProc_Jump          = 3,
        c_iProc_PutOn         = 10,
        c_iProc_PutOnEnd      = 11,
        c_iProc_FlyingAway    = 20,
        c_iProc_FlyingAwayEnd = 21,
        c_iProc_FlyingReturn  = 30,
        c_iProc_Escape        = 40,
        c_iProc_End           = 99,
    };

    void moveTo(vec3 place, float height, float frames, int step);
    void layIntoPan();
    void puff();

    bool meetsPlate();
    void putOn();
    void bumpBack();
    void flyAway(vec2 way);

    Ref<Object>               m_objPan, m_objBurner;
    Ref<MG090_Catch>          m_cmpCatch;
    Ref<task_ModelCircleJump> m_cmpMove;
    Ref<task_CellFade>        m_cmpFade;
    Ref<ktMoveCamera>         m_cmpCameraShake;

    int  m_iProc    = c_iProc_PreWait;
    int  m_iMode    = 0;
    int  m_iEarlier = 0;
    bool m_bAbove   = false;    // the plate has been under it since the frame before
};
