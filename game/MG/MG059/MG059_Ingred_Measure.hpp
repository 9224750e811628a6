// What is weighed: it drops into the measuring bowl by portions and grows there, until it is poured out.
#pragma once
#include "engine/Component.hpp"

class task_ModelCircleJump;
struct MG059IngredInfo;

class MG059_Ingred_Measure : public Component {
public:
    // Places and sizes count in the bowl; c_fFrm_ ones are 60ths of a second.
    static constexpr vec3  c_vec3InitPosition{0, 20, 0}, c_vec3MovePosition{0, 3, 0};    // of a portion
    static constexpr vec3  c_vec3Scl_Lump{0.4f}, c_vec3Scl_Drop{0.2f, 4, 0.2f};
    static constexpr float c_fFrm_Move         = 12;
    static constexpr float c_fFrm_DisAppIngred = 15;    // since it began to pour
    static constexpr float c_fPosY_Floor       = 1.2f;
    static constexpr float c_fTooMuch          = 1.3f;    // of the whole amount: more is not shown

    // Its model grows with each portion, from nothing to the whole amount.
    static Ref<MG059_Ingred_Measure> Entry(Template<> in_res, Ref<Object> in_objBowl, const MG059IngredInfo& in_clsInfo);

    void SetFallIngred();    // one more portion is on its way
    void SetPour();
    void Release() { destroy(object); }

    bool IsFalling() const { return !m_cmpListFallIngreds.empty(); }

    void frame() override;

private:
    void showAmount();

    Template<>  m_resIngred;
    Ref<Object> m_objIngred;
    bool        m_bLiquid     = false;
    int         m_iInCount    = 0;    // portions that have landed
    int         m_iInCountMax = 1;    // ... and that are wanted

    List<Ref<task_ModelCircleJump>> m_cmpListFallIngreds;
};
