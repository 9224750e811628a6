// What the families of coloured effects (effPT_*_EX) share: the rows of their tables, and how they load and spawn.
#pragma once
#include "engine/Component.hpp"
#include "engine/look/Texture.hpp"
#include "game/Common/eff/Spawning.hpp"
#include <cstdint>
#include <optional>

struct ByteColour {
    uint8_t r = 0, g = 0, b = 0, a = 255;

    operator vec4() const { return vec4(r, g, b, a) / 255.f; }
};
inline constexpr ByteColour EFF_WHITE{255, 255, 255}, EFF_BLACK{0, 0, 0};

struct EFF_COLOR_PARA {
    ByteColour m_StartColor;
    ByteColour m_TintColor;

    void paint(Ref<Object> effect) const;
    void paintMaterial(Ref<Object> effect) const;    // the second colour as the materials' main one
};

struct EFF_WATER_PARA_EX {
    EFF_COLOR_PARA m_Color;
    float          m_StopFrame = 0;    // 0: it runs until it is stopped
};

// What a pattern changes; the rest stays as the template has it.
struct EFF_PATTERN_PARA {
    std::optional<vec3>  angles{}, scale{};
    std::optional<float> scaleAll{};
    std::optional<float> sizeFactor{}, size{};
    std::optional<float> speedFactor{}, speed{};
    std::optional<float> lifeFactor{};
    std::optional<float> rate{};
    std::optional<int>   most{};
    bool                 inFront = false;

    void apply(Ref<Object> effect) const;
};

// A template with the picture for its particles; TEX is none where the template's own is right.
struct EFF_FILE_EX {
    Template<> BASE;
    Texture    TEX;

    Ref<Object> dress(Ref<Object> effect) const;    // answers with the effect
};

// The row of an enumeration's member. One that has none is a fault.
template <class Row, size_t N, class Member> const Row& rowOf(const Row (&table)[N], Member member)
{
    if (size_t(member) >= N) throw Fault(nameOf(typeid(Member)) + " has no row " + nameOf(member));
    return table[size_t(member)];
}

Template<> loadOfFamily(std::string_view family, std::string_view type);    // "PT_smoke", "_12_00"
Texture    loadParticleTexture(std::string_view name);

// The effect gets its family's component, which colours it.
template <class Family, class Colour>
Ref<Object> spawnOfFamily(Template<> from, Ref<Object> parent, Colour colour, const EFF_PATTERN_PARA& pattern, vec3 place,
                          bool endsByItself)
{
    const Ref<Object> effect = spawnParticles(from, parent, place, endsByItself);
    if (!effect) return {};
    effect->add<Family>()->SetColor(colour);
    pattern.apply(effect);
    return effect;
}
