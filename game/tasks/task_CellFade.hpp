#pragma once
#include "engine/Component.hpp"

class Renderer;

NAMED_ENUM(eCELLFADE_TYPE, NONE, ALPHA, SCALE, MAX)

// IN leads from the out-value to the in-value, INOUT there and back. WAIT: the fade is over.
NAMED_ENUM(eCELLFADE_MODE, NONE, IN, OUT, INOUT, OUTIN, WAIT, MAX)

// Fades an object's alpha or size between two values: once, several times or for ever.
class task_CellFade : public Component {
public:
    using EndCall = Call<void(Ref<task_CellFade>)>;

    // in_fFrame: for one direction. in_iLoopNo: passes, below 0 for ever. in_bUseBase: the values are factors of the alpha or size
    // that the object has now. The first value shows at once. The owner polls Get_End() and releases.
    static Ref<task_CellFade> EntryTask(Ref<Object> in_objCellData, eCELLFADE_TYPE in_eFadeType, eCELLFADE_MODE in_eFadeMode,
                                        float in_fFrame, int in_iLoopNo = 1, float in_fFadeIn = 1, float in_fFadeOut = 0,
                                        bool in_bUseBase = true);

    // Removes itself at its end; with in_bCellKill the object goes too.
    static void EntryTask_Kill(Ref<Object> in_objCellData, eCELLFADE_TYPE in_eFadeType, eCELLFADE_MODE in_eFadeMode, float in_fFrame,
                               int in_iLoopNo = 1, float in_fFadeIn = 1, float in_fFadeOut = 0, bool in_bUseBase = true,
                               bool in_bCellKill = false, EndCall in_funcCallBack = {});

    // The same two, and hidden children fade as well.
    static Ref<task_CellFade> EntryTaskApplyAll(Ref<Object> in_objCellData, eCELLFADE_TYPE in_eFadeType, eCELLFADE_MODE in_eFadeMode,
                                                float in_fFrame, int in_iLoopNo = 1, float in_fFadeIn = 1, float in_fFadeOut = 0,
                                                bool in_bUseBase = true);
    static void               EntryTaskApplyAll_Kill(Ref<Object> in_objCellData, eCELLFADE_TYPE in_eFadeType, eCELLFADE_MODE in_eFadeMode,
                                                     float in_fFrame, int in_iLoopNo = 1, float in_fFadeIn = 1, float in_fFadeOut = 0,
                                                     bool in_bUseBase = true, bool in_bCellKill = false);

    bool Get_End() const { return m_eFadeMode_Now == eCELLFADE_MODE::WAIT; }
    void ReleaseTask(bool bInit = false);    // bInit: ReturnTask() first
    void ReturnTask();                       // back to the beginning, with the base colour or size

    // A running fade goes on from its count; one that is over stays over.
    void ChangeTask(eCELLFADE_MODE in_eFadeMode, float in_fFrame, int in_iLoopNo, bool in_bInit);
    void SetTask_FadePara(float in_fFadeIn, float in_fFadeOut);
    void SetTask_Type(eCELLFADE_TYPE in_eFadeType) { m_eFadeType = in_eFadeType; }
    void SetTask_StartFrame(int in_iStartFrameMax) { m_iWaitFrame = in_iStartFrameMax; }    // real frames, whatever their length
    void SetTask_ScaleZOff(bool bScaleZOff) { m_bScaleZOff = bScaleZOff; }                  // counts on 2D layers only
    void SetTask_Per(float in_fFadePar) { m_fCount = passLength() * in_fFadePar; }

    float          GetTask_Per() const { return m_fFrame > 0 ? m_fCount / m_fFrame : 1; }    // there and back: up to 2
    Ref<Object>    GetTask_CellAddr() const { return object; }
    eCELLFADE_MODE GetTask_ModeNow() const { return m_eFadeMode_Now; }
    eCELLFADE_MODE GetTask_Mode() const { return m_eFadeMode; }

    void frame() override;
    void destroyed() override;

private:
    static Ref<task_CellFade> EntryTask_Common(Ref<Object> in_objCellData, eCELLFADE_TYPE in_eFadeType, eCELLFADE_MODE in_eFadeMode,
                                               float in_fFrame, int in_iLoopNo, float in_fFadeIn, float in_fFadeOut, bool in_bUseBase,
                                               bool in_bApplyAll);

    void  gatherRenders(bool hiddenToo);
    void  takeBase();
    void  releaseAtEnd(bool withObject);
    float passLength() const;
    void  showCount();
    void  endPass();
    void  apply(float value);
    void  setScale(float fScaleMove);

    eCELLFADE_TYPE m_eFadeType = eCELLFADE_TYPE::NONE;
    eCELLFADE_MODE m_eFadeMode = eCELLFADE_MODE::NONE;
    float          m_fFrame    = 0;
    int            m_iLoopNo   = 1;
    float          m_fFadeIn = 1, m_fFadeOut = 0;
    bool           m_bCellKill = false, m_bAutoRelease = false, m_bScaleZOff = false;
    EndCall        m_funcCallBack;

    vec4                m_colorModel_Base{1};
    vec3                m_vec3ScaleModel_Base{1};
    List<Ref<Renderer>> m_comRenders;

    eCELLFADE_MODE m_eFadeMode_Now = eCELLFADE_MODE::NONE;
    int            m_iWaitFrame = 0, m_iLoopCnt = 0;
    float          m_fCount = 0;
    bool           m_bStart = false;    // not in the copy of a fading object
};
