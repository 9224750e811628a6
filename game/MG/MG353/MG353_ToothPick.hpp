// The lever: it slides under the cap's edge, waits for the flick and tells how fast that was. Then it flips over, or only shivers.
#pragma once
#include "engine/Component.hpp"
#include "game/Sound/SoundManagerTable.hpp"
#include "game/input/eTPSPEED.hpp"

class MG_Line;
class ktTouchCheck_SpdLine;
class task_ModelCircleJump;

class MG353_ToothPick : public Component {
public:
    // In 60ths of a second, and degrees.
    static constexpr vec3  c_vec3Pos_GoStab{0};
    static constexpr float c_fFrm_GoStab = 12;
    static constexpr vec3  c_vec3Pos_Shock{0, 0.1f, 0}, c_vec3Scl_Shock{0.05f}, c_vec3Rot_Shock{80, 180, 180};

    static constexpr float c_fRot_Input = -45;            // down to the right
    List<float>            c_fSpd_Slow{666, 666, 666};    // the slowest flick that lifts the cap, in pixels a second, on each rank

    static constexpr vec3  c_vec3Pos_Rolling{0, 1, 0}, c_vec3Rot_Rolling{0, 0, 135};
    static constexpr float c_fFrm_Rolling = 6, c_fFrm_RollingFast = 3;

    static constexpr float c_fRot_Shake = 20, c_fNum_Shake = 10, c_fFrm_Shake = 120;
    static constexpr vec3  c_vec3Adjust_BuruBuru{50, 50, 0}, c_vec3Scl_BuruBuru{1.5f};    // on the screen
    static constexpr float c_fDiv_BuruBuru = 100, c_fAngle_BuruBuru = -45;

    static constexpr SE c_seSasaru   = SE::SE_TOKOROTEN_LEVER_OSU;
    static constexpr SE c_seBuruBuru = SE::SE_CHANTOKIROU_FAIL;

    static Ref<MG353_ToothPick> Entry(Template<> in_res, Ref<Object> in_objParent, vec3 in_vec3Pos, vec3 in_vec3Rot);

    void Initialize(Template<> in_resTool, Ref<MG_Line> in_cmpMGLine, Template<> in_resEfShock02, Template<> in_resEfBuruBuru,
                    Ref<Object> in_objParent2D);
    void Release() { destroy(object); }

    void SetProcWaitInput();
    void SetProcRolling(bool in_bFast);
    void SetProcShake();

    eTPSPEED_SIMPLE GetSpeedResult() const { return m_eResult; }

    bool IsStabed() const { return m_iProc == c_iProc_Stabed; }
    bool IsInputEnd() const { return m_iProc == c_iProc_InputEnd; }
    bool IsShakeEnd() const { return m_iProc == c_iProc_ShakeEnd; }
    bool IsEnd() const { return m_iProc == c_iProc_End; }

    void start() override;
    void frame() override;

private:
    enum : int {
        c_iProc_GoStab    = 0,
        c_iProc_Stabed    = 1,
        c_iProc_WaitInput = 10,
        c_iProc_InputEnd  = 11,
        c_iProc_Rolling   = 20,
        c_iProc_Shake     = 30,
        c_iProc_ShakeEnd  = 31,
        c_iProc_End       = 99,
    };

    void ProcGoStab();
    void ProcWaitInput();
    void ProcRolling();
    void ProcShake();
    void showShiver();

    Template<>   m_resEfShock02, m_resEfBuruBuru;
    Ref<Object>  m_objTool, m_objParent2D;
    Ref<MG_Line> m_cmpMGLine;

    int                       m_iProc    = c_iProc_GoStab;
    float                     m_fCounter = 0;
    vec3                      m_vec3Rotate{0};    // at rest
    eTPSPEED_SIMPLE           m_eResult = eTPSPEED_SIMPLE::NONE;
    Ref<ktTouchCheck_SpdLine> m_cmpInput;
    Ref<task_ModelCircleJump> m_cmpMove;
};
