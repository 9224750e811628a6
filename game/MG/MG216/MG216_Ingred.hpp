// A pizza in the oven: its cheese melts, it is done, it darkens, it is burnt.
#pragma once
#include "engine/Component.hpp"

class eff_PT_MGNormalSmoke;

class MG216_Ingred : public Component {
public:
    enum Look : int { RAW, MELTING, DONE, DARK, BURNT, FOLDED };

    List<Ref<Object>> m_objLooks;    // one for each

    void SetProcBurn(float limit);    // done after this time, and burnt after as long again
    void Bake();                      // each frame in the oven
    void SetProcCatched();            // saved in time: it steams, and no longer smokes
    void Show(Look look);

    bool IsRaw() const { return m_eLook < DONE; }
    bool IsDone() const { return m_eLook == DONE || m_eLook == DARK; }
    bool IsScorched() const { return m_eLook >= BURNT; }

private:
    Ref<eff_PT_MGNormalSmoke> m_cmpLinkedMGNormalSmoke;
    float                     m_fCounter_Burn = 0, m_fFrm_BurnLimit = 1;
    Look                      m_eLook = RAW;
};
