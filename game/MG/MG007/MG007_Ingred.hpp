// One food on the tray. Each fist that comes down on it mashes it a step further.
#pragma once
#include "engine/Component.hpp"
#include "game/Sound/SoundManagerTable.hpp"

class Animator;
class Collider;
class task_Bofun;

class MG007_Ingred : public Component {
public:
    static constexpr int              c_iMathLevelMax = 3;
    static constexpr std::string_view c_sMashName     = "MG007_MashHand_";
    static constexpr vec3             c_vec3Pos_EfPowder{0, 2, 0};
    static constexpr SE               c_seMash = SE::SE_TSUBUSU_JYAGAIMO;

    // Given by the template. Second n of the animation is what level n looks like.
    Ref<Animator> m_cmpAnimator;
    Ref<Collider> m_cmpLinkedCollider;
    Ref<Object>   m_objTop;    // where to strike

    static Ref<MG007_Ingred> Entry(Template<MG007_Ingred> in_res, Ref<Object> in_objLocate, vec3 in_vec3Pos, Template<> in_resEffectBohun,
                                   Template<> in_resEffectSmoke);

    bool IsEnd() const { return m_iProc == c_iProc_End; }
    int  GetMashLevel() const { return m_iMashLevel; }

    void leap();    // with fright, and over

    void start() override;
    void frame() override;
    void contactBegan(const Contact& contact) override;

private:
    enum : int { c_iProc_Wait = 0, c_iProc_End = 99 };

    void    mash();
    Routine somersault();

    Template<> m_resEffectBohun, m_resEffectSmoke;

    int             m_iProc      = c_iProc_Wait;
    int             m_iMashLevel = 0, m_iSaveMashLevel = 0;    // shown, and earned
    Ref<task_Bofun> m_cmpPop;
    Running         m_leap;
};
