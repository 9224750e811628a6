#pragma once
#include "engine/movement/Animator.hpp"
#include "game/Common/tool/Tool.hpp"
#include "game/core/ktSysDef.hpp"
#include "game/tasks/task_CellFade.hpp"

// The board that tells how much is to be weighed: it pops up, stays a moment and pops away. Poll IsEnd(), then Release().
class MG_bd_hakari_01 : public Tool<MG_bd_hakari_01> {
public:
    static constexpr float c_fFrm_InOut = ktSysDef::ktCHG_FPS(3);
    static constexpr float c_fFrm_Wait  = ktSysDef::ktCHG_FPS(45);
    static constexpr float c_fScaleIn = 4, c_fScaleOut = 0;

    List<Ref<Animator>> m_cmpLinkedAnimators;    // the hundreds first; second d shows d

    // appNumber: 0 to 999; any other leaves the board empty.
    static Ref<MG_bd_hakari_01> Entry(Template<> res, Ref<Object> parent, vec3 pos, int appNumber);
    static Ref<MG_bd_hakari_01> Entry(Template<> res, Ref<Object> parent, float pos_x, float pos_y, float pos_z, int appNumber)
    {
        return Entry(res, parent, {pos_x, pos_y, pos_z}, appNumber);
    }

    bool IsEnd() const { return m_iProc == c_iProc_End; }
    void Release() { destroy(object); }

    void start() override;
    void frame() override;

private:
    enum : int { c_iProc_PreWaitOpen = 0, c_iProc_WaitOpen = 1, c_iProc_Opened = 2, c_iProc_WaitClose = 3, c_iProc_End = 99 };

    void SetNumber();
    void beginFade(eCELLFADE_MODE mode);
    bool hasFaded();

    int                m_iProc      = c_iProc_PreWaitOpen;
    int                m_iAppNumber = 123;
    float              m_fCounter   = 0;
    Ref<task_CellFade> m_cmpFade;
};
