// Rubbing takes the peel off. Each time the finger slides onto a patch of it, a layer flies away.
#pragma once
#include "game/MG/MG160/MG014_Special.hpp"
#include "game/Sound/SoundManagerTable.hpp"

class scr014_Peel : public MG014_Special {
public:
    static constexpr int   PEEL_MAX         = 3;    // layers
    static constexpr float PEEL_FORCE_WIDTH = 30, PEEL_FORCE_HEIGHT = 50;
    static constexpr float PEEL_MOVE_FRAME = 40;    // a layer is gone, in 60ths of a second
    static constexpr SE    SE_PEEL         = SE::SE_PASTA_HAKARU_IRERU;

    List<Ref<Object>> p_Patches;

    float GetCommandEndRatio() const override;

private:
    struct Patch {
        Ref<Object> peel;
        int         layers    = PEEL_MAX;
        bool        isTouched = false;
    };

    Routine play() override;
    void    rub(Patch& patch);
    void    throwLayer(const Patch& patch) const;

    List<Patch> m_Patches;
};
