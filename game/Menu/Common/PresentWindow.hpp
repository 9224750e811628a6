// A window over the dimmed scene that may end in a present: a cover pulses, the dish or tool jumps out of it, pops among smoke and
// sparkles, and sways. Each window leads through these acts with its own steps.
#pragma once
#include "game/Common/eff/effPT_Smoke_EX.hpp"
#include "game/kitchen/Menu_Window.hpp"

class eff_PT_AreaKira;
class task_Bofun;
class task_ModelCircleJump;
class task_SpriteButton;

class PresentWindow : public Menu_Window {
public:
    Template<>             m_resBlackBoard;    // without one nothing is dimmed
    Template<>             m_resSmoke_Bofun, m_resAreaKira;
    Ref<task_SpriteButton> m_cmpLinkedButton_Present;    // only a label
    Ref<Object>            m_objLinkedGlory;             // hidden; grows behind the present

    float c_fLen_Stage = 80;    // from the camera to the middle of the stage: the further, the smaller the present

protected:
    // The acts in their order. A has… answers yes once, when its act is over.
    void dimScene();
    void dimWindow();
    void pulse(Ref<Object> cover, float size);
    bool hasFaded();

    Ref<Object> uncover(Ref<Object> cover, float size);    // gives the stage: +z points at the player
    Ref<Object> jumpOutDish(Ref<Object> stage, const List<Template<>>& dishFile);
    void        jumpOut(Ref<Object> present, vec3 place, float height, vec3 size);
    bool        hasLanded();

    void pop(Ref<Object> present);
    void puff(Ref<Object> present, vec3 place = vec3(0), eEFF_SMOKE_APP_PAT pattern = eEFF_SMOKE_APP_PAT::_SPREAD_SMALL);
    bool hasPopped();
    void sway(Ref<Object> present);

    void ChildOut() override;
    void Delete() override;

    float              m_fCounter = 0;
    Ref<task_CellFade> m_cmpChildFade;    // of the cover

private:
    Ref<Object>               m_objBlackBoard, m_objBlackBoardSub;    // behind the window, and before it
    Ref<Object>               m_objStage;
    Ref<task_ModelCircleJump> m_cmpMove;
    Ref<task_Bofun>           m_cmpBofun;
    Ref<eff_PT_AreaKira>      m_cmpAreaKira;
};
