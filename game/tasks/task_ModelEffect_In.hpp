#pragma once
#include "engine/Component.hpp"

class task_Bofun;
class task_CellFade;
enum class eCELLFADE_MODE;

// _001_001: slams down from double size and shivers. _001_002: grows and wobbles. _002_001: grows and pops.
NAMED_ENUM(eME_IN_MODE, NONE, _001_001, _001_002, _002_001, MAX)

// Brings a model into view. Set it up in the frame of its entry, wait for IsAnimEnd(), Release().
class task_ModelEffect_In : public Component {
public:
    static constexpr float FRAME_ANIM_IN       = 8;
    static constexpr float FRAME_ANIM_BURUBURU = 8;    // half a shiver or wobble
    static constexpr float FRAME_SLAM_SOUND    = 6;    // after the shiver has begun

    // These put the model into a holder of their own, below objOya or its parent, until the release.
    static Ref<task_ModelEffect_In> Entry(Ref<Object> objModel, eME_IN_MODE eMode = eME_IN_MODE::_001_001);
    static Ref<task_ModelEffect_In> Entry(Ref<Object> objModel, eME_IN_MODE eMode, Ref<Object> objOya);
    // objOya carries the task; the model stays where it is.
    static Ref<task_ModelEffect_In> EntrySingle(Ref<Object> objModel, eME_IN_MODE eMode, Ref<Object> objOya);

    void Release();
    void Release_MEIn() { Release(); }
    bool IsAnimEnd() const { return m_iProc == IDLE; }
    bool IsAnim_MEIn() const { return IsAnimEnd(); }

    void SetScalePer(float fScale_Per) { m_fScale_Per = fScale_Per; }    // times the peaks
    void SetSpeedPer(float fSpeedPer) { m_fSpeedPer = fSpeedPer; }       // larger is slower
    void SetInitScaleNow() { m_bInitScaleNow = true; }                   // it is in view already
    void SetSclaeZOff(bool bScaleZOff) { m_bScaleZOff = bScaleZOff; }
    void SetSeDramCrash() { m_bSeDramCrash = true; }

    void start() override;
    void frame() override;

private:
    enum : int { RUNNING = 0, FINISHED = 2, IDLE = 80 };
    enum : int { SHOW = 0, WAIT_ARRIVAL = 1, WAIT_REST = 2, WAIT_SOUND = 20, DONE = 99 };

    void slamAndShiver();
    void growAndWobble();
    void growAndPop();
    void fade(eCELLFADE_MODE mode, float frames, int loops, float in, float out);
    bool hasFaded();

    int         m_iProc = RUNNING, m_iProc_Sub = SHOW, m_iCnt_Sub = 0;
    eME_IN_MODE m_eMode = eME_IN_MODE::NONE;
    Ref<Object> m_objModel, m_objModel_Oya, m_transformParentBk;
    float       m_fScale_Per = 1, m_fSpeedPer = 1;
    float       m_fScaleMax     = 1;    // how far the next wobble goes beyond 1
    float       m_fFrame        = 0;
    bool        m_bInitScaleNow = false, m_bScaleZOff = false, m_bSeDramCrash = false;

    Ref<task_CellFade> m_compCellFade;
    Ref<task_Bofun>    m_compBofun;
};
