// The plate. It waits beside the stove, darts over the pan when its icon is tapped, and is back a second later.
#pragma once
#include "engine/Component.hpp"
#include "game/Sound/SoundManagerTable.hpp"

class MG_Icon;
class MG_Line;
class task_ModelCircleJump;

class MG090_Catch : public Component {
public:
    // Places count from the burner; c_fFrm_ ones are 60ths of a second.
    static constexpr vec3  c_vec3Position_Init{-70, -2.6f, -14}, c_vec3Position_Play{-27, -2.6f, -13}, c_vec3Position_Catch{0, 10, 0};
    static constexpr float c_fHeight_Catch = 6;    // it swoops over the pan's rim
    static constexpr float c_fFrm_Move = 30, c_fFrm_Catch = 6, c_fFrm_WaitCatch = 60, c_fFrm_ForceEscape = 15;
    static constexpr float c_fFrm_IconExpandNormal = 15;

    static constexpr vec3 c_vec3Position_Icon{345, -210, 0};    // on the screen

    static constexpr SE c_seMove = SE::SE_HOTDOG_TE_UGOKASU;

    // Given by the scene.
    Template<> m_resMGicon, m_resMGicon_Child;

    void SetParent2D(Ref<Object> in_objParent2D) { m_objParent2D = in_objParent2D; }

    void SetProcMoveIn() { moveTo(c_vec3Position_Play, 0, c_fFrm_Move, c_iProc_MoveIn); }
    void SetProcGoToCatch();
    void SetProcReturnToWait() { moveTo(c_vec3Position_Play, 0, c_fFrm_Move, c_iProc_ReturnToWait); }
    void SetProcEscape() { moveTo(c_vec3Position_Init, 0, c_fFrm_Move, c_iProc_Escape); }
    void SetForceEscape();    // back at once, unless it waits there
    void SetStop();           // stays where it is: something has met it

    void SetExpand(bool in_bPulse);    // the icon: now would be right

    bool IsWait() const { return m_iProc == c_iProc_Wait; }
    bool IsTouch() const;                     // the icon; ask once in every frame
    void PointAt(Ref<MG_Line> hand) const;    // a hand comes to that icon, while the plate waits
    bool IsEnd() const { return m_iProc == c_iProc_End; }

    void frame() override;

private:
    enum : int {
        c_iProc_WaitOut      = 0,
        c_iProc_MoveIn       = 1,
        c_iProc_Wait         = 2,
        c_iProc_GoToCatch    = 3,
        c_iProc_WaitCatch    = 4,
        c_iProc_ReturnToWait = 5,
        c_iProc_Escape       = 10,
        c_iProc_End          = 99,
    };

    void moveTo(vec3 place, float height, float frames, int step);
    void showIcon();

    int   m_iProc    = c_iProc_WaitOut;
    float m_fCounter = 0;

    Ref<task_ModelCircleJump> m_cmpMove;
    Ref<MG_Icon>              m_cmpIcon;
    Ref<Object>               m_objParent2D;
};
