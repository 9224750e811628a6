#include "game/MG/Common/MG_Simmer.hpp"
#include "engine/particles/ParticleSystem.hpp"
#include "game/Sound/SoundManager.hpp"
#include "tests/player/Player.hpp"

using enum _EFF_CONRO_POW_DEF;

TEST(MG_Simmer, soundAndBubblesGrowWithTheFlame)
{
    Player     player;
    const auto pot = copy(loadTemplate("MG/common/simmer"))->need<MG_Simmer>();
    player.frames();
    EXPECT_FALSE(pot->m_cmpBubbles->isAlive()) << "it is cold at first";

    const struct {
        _EFF_CONRO_POW_DEF power;
        SE                 loop;
    } heats[] = {
        {_EFF_CONRO_POW_MIN, SE::SE_KYOTSU_LOOP_NIRU_JYAKU},
        {_EFF_CONRO_POW_HIGH, SE::SE_KYOTSU_LOOP_NIRU_CHU},
        {_EFF_CONRO_POW_MAXIMUM, SE::SE_KYOTSU_LOOP_NIRU_KYOU},
    };
    float bubbles = 0;
    for (const auto& heat : heats) {
        pot->SetPower(heat.power);
        player.wait(0.5f);
        EXPECT_EQ(SoundManager::loopsOnAir(), std::vector{heat.loop}) << nameOf(heat.power);
        EXPECT_GT(pot->m_cmpBubbles->rate, bubbles) << nameOf(heat.power);
        bubbles = pot->m_cmpBubbles->rate;
    }

    pot->SetStop();
    player.wait(3);
    EXPECT_TRUE(SoundManager::loopsOnAir().empty());
    EXPECT_FALSE(pot->m_cmpBubbles->isAlive());
}
