/*
 * Checks what callers may rely on when they steer running effects: that a factor set again
 * replaces the former one, what the state queries answer for effects that are gone or empty, and
 * how coloured smoke, splashes, water and the stove's flame look and end. An effect is made from a
 * template, changed through its controls and then read back from its particle systems. Where the
 * result needs time, a Player advances the frames; settings that act at once are read without one.
 */
#include "engine/particles/ParticleSystem.hpp"
#include "game/Common/eff/effPT_Sibuki_EX.hpp"
#include "game/Common/eff/effPT_Smoke_EX.hpp"
#include "game/Common/eff/eff_Conro.hpp"
#include "game/Common/eff/eff_PT_Common.hpp"
#include "game/Common/eff/eff_Water.hpp"
#include "game/Common/eff/ktParticle.hpp"
#include "tests/player/Player.hpp"

namespace {
// The text given is pasted in behind the last entry of the hidden system, so it has to begin with
// a comma, as in ", loop: yes".
Template<> twoSystems(const char* moreForTheSecond = "")
{
    addContent("test/two", fmt::format("ParticleSystem: {{count: 1, size: 2, speed: [4, 6], fall: 10, life: 0.5, most: 0}}\n"
                                       "hidden: {{shown: no, ParticleSystem: {{size: [0, 7, 0], most: 12{}}}}}",
                                       moreForTheSecond));
    return loadTemplate("test/two");
}
}

TEST(ParticleControl, factorsCountFromTheTemplateHoweverOftenTheyAreSet)
{
    const Ref<Object> effect = ktParticle::Entry(twoSystems(), vec3(0), false);
    const auto        first  = effect->need<ParticleSystem>();
    ktParticle::SetEmitterLifeTime(effect, 4);
    ktParticle::SetScale(effect, {1, 2, 3});
    ktParticle::SetScaleAll(effect, 2);
    ktParticle::SetScaleAll(effect, 2);
    EXPECT_EQ(ktParticle::GetScale(effect), vec3(2, 4, 6));
    // Size 2 and fall 10 are doubled once though the factor was set twice, speed doubles from its
    // middle 5 to 10, and life 0.5 times 4 is 2.
    EXPECT_EQ(vec4(first->size.value, first->speed.value, first->fall, first->life.value), vec4(4, 10, 20, 2));
    EXPECT_EQ(ktParticle::GetEmitterScale(effect, 1), 14) << "hidden systems too";
    // There is no third system, and an index past the end gives 0.
    EXPECT_EQ(ktParticle::GetEmitterScale(effect, 2), 0);
    EXPECT_EQ(ktParticle::GetMaxParticle(effect), 12);

    ktParticle::SetEmitterScaleDirect(effect, 3);
    EXPECT_EQ(first->size.value, 3);
    ktParticle::SetScaleAll(effect, 2);
    EXPECT_EQ(first->size.value, 2 * 2 * 3) << "the direct value has become a factor";
}

TEST(ParticleControl, aLoopStaysAndWhatIsGoneCountsAsAlive)
{
    Player            player  = Player::bare();
    const Ref<Object> looping = ktParticle::Entry(twoSystems(", loop: yes"), vec3(0), true);
    const Ref<Object> puffs   = ktParticle::Entry(eff_PT_Common::LoadParticle(eRES_EFF_PT::PT_smoke_12_00), vec3(0), true);
    player.wait(1);
    EXPECT_TRUE(looping);
    EXPECT_FALSE(puffs);
    // A caller can't learn from IsAlive that an effect is gone; the reference itself tells that.
    EXPECT_TRUE(ktParticle::IsAlive(puffs));
    EXPECT_FALSE(ktParticle::IsStop(puffs) || ktParticle::IsPause(puffs) || ktParticle::IsPlaying(puffs));
    EXPECT_EQ(ktParticle::GetMaxParticle(puffs), -1);

    const Ref<Object> empty = newObject("empty");
    EXPECT_TRUE(ktParticle::IsStop(empty) && ktParticle::IsPause(empty));
}

TEST(ColouredEffects, takeTheirColourPatternAndPlaceButNotTheirParentsSize)
{
    const Ref<Object> pan = newObject("pan");
    pan->position         = {10, 0, 0};
    pan->scale            = vec3(2);

    const Template<>  from = effPT_Smoke_EX::Load(eEFF_SMOKE_TYPE::_12_00);
    const Ref<Object> smoke =
        effPT_Smoke_EX::Entry(from, pan, {}, eEFF_SMOKE_APP_COLOR::_YELLOW, eEFF_SMOKE_APP_PAT::_APP_UNDER_BIG, {1, 0, 0});
    const auto system = smoke->need<ParticleSystem>();
    // The offset of 1 is stretched by the pan's scale, 10 + 2 * 1, while the smoke's own world
    // scale stays 1.
    EXPECT_EQ(smoke->worldPosition(), vec3(12, 0, 0));
    EXPECT_NEAR(smoke->worldScale().x, 1, 1e-4);
    EXPECT_EQ(smoke->angles.x, 180);
    EXPECT_EQ(system->tint, vec4(255, 228, 138, 255) / 255.f);
    EXPECT_EQ(system->size.value, from->need<ParticleSystem>()->size.value * 3);
    EXPECT_EQ(system->sortingLayer, SortingLayer::foreground);
}

TEST(ColouredEffects, fourSplashesFlyAwayFromTheirMiddle)
{
    Player player = Player::bare();
    effPT_Sibuki_EX::Entry_03(effPT_Sibuki_EX::Load(eEFF_SIBUKI_TYPE::_03_00), newObject("fish"), {}, eEFF_SIBUKI_COLOR::EGG, 10, 0);
    player.wait(0.2f);

    const vec2 corners[] = {{1, -1}, {1, 1}, {-1, -1}, {-1, 1}};
    const auto splashes  = findComponents<ParticleSystem>();
    ASSERT_EQ(splashes.size(), 4u);
    for (size_t i = 0; i < 4; ++i) {
        const vec3 at = splashes[i]->object->position, drop = splashes[i]->dabs().at(0).place;
        // Ten units along a diagonal are 10 / sqrt(2) = 7.07 on each axis.
        EXPECT_NEAR(glm::distance(vec2(at.x, at.z), corners[i] * 7.07f), 0, 0.01) << i;
        EXPECT_GT(glm::length(vec2(drop.x, drop.z)), 11) << i;
    }
}

TEST(ColouredEffects, waterDriesUpByItsLiquidOrWhenItIsTold)
{
    Player           player = Player::bare();
    const Template<> stream = effPT_Water_EX::Load(eEFF_WATER_TYPE::_00_00);
    const auto       pour   = [&](eEFF_WATER_COLOR liquid) { return effPT_Water_EX::Entry(stream, {}, {}, liquid, {}, vec3(0), true); };

    const Ref<Object> egg = pour(eEFF_WATER_COLOR::EGG), curry = pour(eEFF_WATER_COLOR::CURRY);
    // Two seconds pass with the time scale at 0 and must not count: the egg still runs 0.8 s later
    // and has stopped by 1.2 s.
    setTimeScale(0);
    player.wait(2);
    setTimeScale(1);
    player.wait(0.8f);
    EXPECT_FALSE(ktParticle::IsStop(egg));
    player.wait(0.4f);
    EXPECT_TRUE(ktParticle::IsStop(egg));
    EXPECT_FALSE(ktParticle::IsStop(curry));

    curry->need<effPT_Water_EX>()->SetStopRelease();
    player.wait(0.3f);
    EXPECT_TRUE(curry) << "its last drops are still falling";
    player.wait(0.3f);
    EXPECT_FALSE(curry);
}

TEST(StoveFlame, showsOneHeightForEachPower)
{
    using enum _EFF_CONRO_POW_DEF;
    Player     player  = Player::bare();
    const auto stove   = copy(eff_PT_Common::LoadCustomEffect(eRES_EFF_CUSTOM_EFFECT::pPT_konro_00_00_02)->need<eff_Conro>());
    const auto burning = [&] {
        // Gives the particles of the former flame time to die, as a system counts by its living
        // particles and not by its being switched on.
        player.wait(0.4f);
        std::string names;
        for (const auto& flame : stove->object->getAllBelow<ParticleSystem>())
            if (flame->particleCount() > 0) names += flame->object->name + ';';
        return names;
    };
    // The flames do not change with every power: HIGH and MAX still show the middle one and
    // MAXIMUM the high one. NONE comes a second time to put out a burning flame.
    const std::pair<_EFF_CONRO_POW_DEF, const char*> cases[] = {{_EFF_CONRO_POW_NONE, ""},          {_EFF_CONRO_POW_MIN, "low;"},
                                                                {_EFF_CONRO_POW_MIDDLE, "middle;"}, {_EFF_CONRO_POW_LOW, "low;"},
                                                                {_EFF_CONRO_POW_HIGH, "middle;"},   {_EFF_CONRO_POW_MAX, "middle;"},
                                                                {_EFF_CONRO_POW_NONE, ""},          {_EFF_CONRO_POW_MAXIMUM, "high;"}};
    for (const auto& [power, flames] : cases) {
        stove->SetPower(power);
        EXPECT_EQ(burning(), flames) << nameOf(power);
    }
    // The power is still MAXIMUM from the last case, so the back flame joins the high one.
    stove->SetUseReverseFire(true);
    EXPECT_EQ(burning(), "high;high back;");
    stove->SetUseReverseFire(false);
    EXPECT_EQ(burning(), "high;");
}
