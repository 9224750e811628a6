// A pot on the stove: flame, sound, bubbles and steam always tell the same heat. "MG/common/simmer" stands on what boils, and rises with it.
#pragma once
#include "engine/Component.hpp"
#include "game/Common/eff/eff_Conro.hpp"
#include "game/Sound/SoundManagerTable.hpp"

class ParticleSystem;
class eff_PT_MGNormalSmoke;

class MG_Simmer : public Component {
public:
    // Bubbles a second, from the smallest flame to the largest.
    float m_fCalm = 5, m_fWild = 26;

    Ref<eff_PT_MGNormalSmoke> m_cmpSmoke;
    Ref<ParticleSystem>       m_cmpBubbles;

    // It is cold until the first time. Each power has its sound, unless another one is given.
    void SetPower(_EFF_CONRO_POW_DEF power) { SetPower(power, loopOf(power)); }
    void SetPower(_EFF_CONRO_POW_DEF power, SE loop);
    void SetVolume(float volume);    // of the present sound: the next one is loud again
    void SetScorch();                // black smoke, and no more bubbles
    void SetStop();                  // the fire is put out

    static SE loopOf(_EFF_CONRO_POW_DEF power);

private:
    void changeLoop(SE loop);

    SE    m_seLoop  = SE::SE_NONE;
    int   m_iSound  = -1;    // its channel
    float m_fVolume = 1;
    bool  m_bStart  = false;
};
