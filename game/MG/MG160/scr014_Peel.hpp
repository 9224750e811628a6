// Rubbing takes the peel off. Each time the finger slides onto a patch of it, a strip flies away: one sees at a glance where skin is left.
#pragma once
#include "game/MG/MG160/MG014_Special.hpp"
#include "game/Sound/SoundManagerTable.hpp"

class scr014_Peel : public MG014_Special {
public:
    float PEEL_FORCE_WIDTH = 30, PEEL_FORCE_HEIGHT = 50;
    float PEEL_RIG_DRAG   = 3;
    float PEEL_MOVE_FRAME = 40;             // a strip is gone, in 60ths of a second
    vec3  LINE_ZGZG_POS{0, 6.5f, -0.5f};    // of the guide

    static constexpr SE SE_PEEL = SE::SE_PASTA_HAKARU_IRERU;

    List<Ref<Object>> p_Patches;    // each in strips
    Template<>        RES_CURL;     // a strip that is off

    float GetCommandEndRatio() const override;

private:
    struct Patch {
        Ref<Object>       peel;
        List<Ref<Object>> strips;    // that are still on
        bool              isTouched = false;
    };

    Routine play() override;
    void    rub(Patch& patch);
    void    throwCurl(vec3 place) const;

    List<Patch> m_Patches;
};
