#pragma once
#include "engine/Component.hpp"

enum class SE;

// START: one shake that dies away. STOP_ABSOLUTE: frozen where it is. LOOP: an even shake without end.
NAMED_ENUM(eMODELWARNING_MODE, NONE, START, STOP_ABSOLUTE, LOOP, MAX)

// Shakes a model to warn the player. A model has one at most, which remembers where the model stood at first.
class task_ModelWarning : public Component {
public:
    static constexpr float WARNING_MOVE_FRAME = 30;
    static constexpr float WARNING_MOVE_ONE   = 10;    // frames of one to and fro
    static constexpr vec3  WARNING_MOVE_LEN{1, 0, 0};
    static constexpr float EF_BURUBURU_WIDTH = 200;

    task_ModelWarning();

    // Ready, until Set_Mode() starts it. Only EntryPlay() and Release() make a shake remove itself, whatever is asked for here.
    static Ref<task_ModelWarning> Entry(Ref<Object> in_objModel, bool in_bAutoRelease = false);
    static Ref<task_ModelWarning> EntryPlay(Ref<Object> in_objModel, vec3 in_vec3MoveLen = WARNING_MOVE_LEN,
                                            float in_fFrame = WARNING_MOVE_FRAME, eMODELWARNING_MODE in_eMode = eMODELWARNING_MODE::START);

    void Release(bool in_bKill);    // at once, or when the shake has run out
    bool IsEnd() const { return m_eMode == eMODELWARNING_MODE::NONE || !enabled; }

    void Set_Mode(eMODELWARNING_MODE in_eMode);
    void Set_MoveLen(vec3 in_vec3MoveLen) { m_vec3MoveLen = in_vec3MoveLen; }
    void Set_MoveLen(float in_fMoveLenX, float in_fMoveLenY, float in_fMoveLenZ)
    {
        Set_MoveLen({in_fMoveLenX, in_fMoveLenY, in_fMoveLenZ});
    }
    void Set_Frame(float in_fFrame) { Set_Frame(in_fFrame, in_fFrame / WARNING_MOVE_ONE); }
    void Set_Frame(float in_fFrame, float in_fMoveMax);    // so many times to and fro
    void Set_BasePos(vec3 in_vec3Pos) { m_vec3Pos = in_vec3Pos; }
    void Set_SE(SE in_eSENo, bool in_bLoop = false, float in_fVol = 1, float in_fPitch = 1);    // SE_MAX: none

    // The trembling marks beside the model. Without a template there are none.
    void Set_EffDisp(Ref<Object> in_resEffect) { m_resEffect = in_resEffect; }
    void Set_EffOfs(vec3 in_vec3EffOfs) { m_vec3EffOfs = in_vec3EffOfs; }
    void Set_EffWhidth(float in_fWidth) { m_fWidth = in_fWidth; }
    void Set_EffRot(float in_fRot) { m_fEffRot = in_fRot; }
    void Set_EffScale(vec3 in_vec3Scale) { m_vec3EffScale = in_vec3Scale; }
    void Set_EffScale(float in_fScaleX, float in_fScaleY) { Set_EffScale({in_fScaleX, in_fScaleY, 0}); }
    void Set_EffParent(Ref<Object> in_resEffParent) { m_resEffParent = in_resEffParent; }
    void Set_EffBuru();

    void created() override;
    void frame() override;

private:
    enum : int { FIRST_FRAME = 0, SOUNDING = 10 };

    static Ref<task_ModelWarning> of(Ref<Object> model);

    void shakeOnce();
    void shakeOn();
    bool beginSound();
    void swing(float strength, float count);
    void end();

    int                m_iProc        = FIRST_FRAME;
    eMODELWARNING_MODE m_eMode        = eMODELWARNING_MODE::NONE;
    bool               m_bAutoRelease = false;
    float              m_fCount = 0, m_fMoveFrame = 0, m_fMoveMax = 0;
    vec3               m_vec3Pos{0}, m_vec3MoveLen{0};

    Ref<Object> m_resEffect, m_resEffParent;
    float       m_fWidth = EF_BURUBURU_WIDTH, m_fEffRot = 0;
    vec3        m_vec3EffOfs{0}, m_vec3EffScale{1};

    SE    m_eSENo;
    bool  m_bLoop = false;
    float m_fVol = 1, m_fPitch = 1;
};
