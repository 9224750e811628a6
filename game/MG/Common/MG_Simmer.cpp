#include "game/MG/Common/MG_Simmer.hpp"
#include "engine/particles/ParticleSystem.hpp"
#include "game/Common/eff/eff_PT_MGNormalSmoke.hpp"
#include "game/MG/Common/MG_Main.hpp"
#include "game/Sound/SoundManager.hpp"

CONTENT(MG_Simmer, m_fCalm, m_fWild, m_cmpSmoke, m_cmpBubbles);

using enum _EFF_CONRO_POW_DEF;

SE MG_Simmer::loopOf(_EFF_CONRO_POW_DEF power)
{
    if (power <= _EFF_CONRO_POW_LOW) return SE::SE_KYOTSU_LOOP_NIRU_JYAKU;
    return power <= _EFF_CONRO_POW_HIGH ? SE::SE_KYOTSU_LOOP_NIRU_CHU : SE::SE_KYOTSU_LOOP_NIRU_KYOU;
}

void MG_Simmer::SetPower(_EFF_CONRO_POW_DEF power, SE loop)
{
    MG_Main::setStove(power);
    changeLoop(loop);

    const float heat   = float(int(power) - int(_EFF_CONRO_POW_MIN)) / float(int(_EFF_CONRO_POW_MAXIMUM) - int(_EFF_CONRO_POW_MIN));
    m_cmpBubbles->rate = glm::mix(m_fCalm, m_fWild, heat);
    m_cmpBubbles->object->setActive(true);
    if (!std::exchange(m_bStart, true)) m_cmpSmoke->SetStart();
}

void MG_Simmer::SetScorch()
{
    m_cmpBubbles->stop();
    m_cmpSmoke->SetScorch();
}

void MG_Simmer::SetStop()
{
    MG_Main::setStove(_EFF_CONRO_POW_NONE);
    changeLoop(SE::SE_NONE);
    m_cmpBubbles->object->setActive(false);
}

void MG_Simmer::changeLoop(SE loop)
{
    constexpr float FADE = 0.3f;

    const SE before = std::exchange(m_seLoop, loop);
    if (before == loop) return;
    if (before != SE::SE_NONE) SoundManager::stopSE(before, FADE);
    m_iSound  = loop != SE::SE_NONE ? SoundManager::playLoopSE(loop) : -1;
    m_fVolume = 1;
}

void MG_Simmer::SetVolume(float volume)
{
    if (std::exchange(m_fVolume, volume) != volume) SoundManager::setVolume(m_iSound, volume);
}
