// The hand that brings one ingredient after the other to the blender.
#pragma once
#include "engine/Component.hpp"
#include "game/core/ktSysDef.hpp"

class MG_InIngredAnim;
class task_ModelCircleJump;

class MG024_Hand : public Component {
public:
    float c_fFrm_Move = ktSysDef::_FPS_UPDATE * 0.2f;
    vec3  c_vec3FieldInPosition{-14, 12, 1.5f};    // here it waits beside the blender,
    vec3  c_vec3PourPosition{-9, 12, 1.5f};        // ... here it pours,
    vec3  c_vec3OutPosition{-50.5f, 12, 1.5f};     // ... and here it is out of sight

    Ref<Object> m_objLinkedHand;

    bool IsFieldIn() const { return m_iProc == c_iProc_FieldIn; }
    bool IsPourReady() const { return m_iProc == c_iProc_PourReady; }
    bool IsPourEnd() const { return m_iProc == c_iProc_PourEnd; }
    bool IsEscapeEnd() const { return m_iProc == c_iProc_EscapeEnd; }
    bool isPouring() const;    // it runs, or has run
    bool hasLanded() const;    // what was poured is in the blender

    void SetInIngredAndFieldIn(Template<> in_Ingred);
    void SetProcGoPourPosition();
    void SetPour();
    void SetProcEscape();

    void frame() override;

private:
    enum : int {
        c_iProc_Out            = 0,
        c_iProc_GoFieldIn      = 1,
        c_iProc_FieldIn        = 2,
        c_iProc_GoPourPosition = 3,
        c_iProc_PourReady      = 4,
        c_iProc_Pour           = 5,
        c_iProc_PourEnd        = 6,
        c_iProc_Escape         = 7,
        c_iProc_EscapeEnd      = 8,
    };

    void goTo(vec3 place, int step);

    int                       m_iProc = c_iProc_Out;
    Ref<task_ModelCircleJump> m_cmpMove;
    Ref<MG_InIngredAnim>      m_cmpInIngred;
};
