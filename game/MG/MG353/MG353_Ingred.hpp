// A milk bottle: it hops in and shows how its opening went. With a torn cap it hops away.
#pragma once
#include "engine/Component.hpp"
#include "game/Sound/SoundManagerTable.hpp"

class MG_IngredMove;

class MG353_Ingred : public Component {
public:
    static constexpr vec2 c_vec2Pos_GushaOffset{-50, -150};    // on the screen, from the cap
    static constexpr SE   c_seInto = SE::SE_KYOTSU_TOBUOTO_HANYOU;

    float c_fFrm_WaitEffect = 60, c_fFrm_WaitEffect_Gusha = 90;    // so long it shows how that went, in 60ths of a second

    Ref<Object> m_objLinkedLocate_Cap, m_objLinkedLocate_ToothPick;
    Ref<Object> m_objLinkedFace;    // when it is open

    // The first one comes from the kitchen, and does not hop.
    static Ref<MG353_Ingred> Entry(Template<> in_res, Ref<Object> in_objParent, vec3 in_vec3Pos, bool in_bFirst);

    void Release() { destroy(object); }

    void SetProcEffect(bool in_bSuccess);
    void SetProcEscape();

    Ref<Object> GetLocate_Cap() const { return m_objLinkedLocate_Cap; }
    Ref<Object> GetLocate_ToothPick() const { return m_objLinkedLocate_ToothPick; }

    bool IsWait() const { return m_iProc == c_iProc_Wait; }
    bool IsEffectEnd() const { return m_iProc == c_iProc_EffectEnd; }
    bool IsEnd() const { return m_iProc == c_iProc_End; }

    void frame() override;

private:
    enum : int {
        c_iProc_App        = 0,
        c_iProc_Wait       = 1,
        c_iProc_WaitEffect = 10,
        c_iProc_EffectEnd  = 11,
        c_iProc_Escape     = 20,
        c_iProc_End        = 99
    };

    void hopIn();

    int                m_iProc    = c_iProc_Wait;
    float              m_fCounter = 0, m_fEfCountMax = 0;
    Ref<MG_IngredMove> m_cmpMove;
};
