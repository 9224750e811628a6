/*
 * Runs a stream of liquid whose colour row also sets when it stops. SetColor() stores that stop
 * time, and frame() counts up to it and stops the emitter. SetStopRelease() instead stops it at
 * once and lets frame() destroy the object when the particles have gone.
 */
#include "game/Common/eff/effPT_Water_EX.hpp"
#include "game/Common/eff/EffectRows.hpp"
#include "game/Common/eff/ktParticle.hpp"
#include "game/core/ktSysDef.hpp"
#include "game/tasks/Counting.hpp"

CONTENT(effPT_Water_EX);

// The stop time shared by the colours that dry up by themselves.
static constexpr float GUSH = ktSysDef::ktCHG_FPS(15);

// clang-format off
static constexpr EFF_WATER_PARA_EX WaterColor[] = {
    // start            tint              frames
    {{EFF_WHITE,       EFF_WHITE},        0},       // DEF
    {{{255, 155,   0}, {255, 255,   0}},  GUSH},    // EGG
    {{{ 54,  31,   7}, {100,  50,   0}},  0},       // CURRY
    {{{166, 217, 230}, {242, 255, 255}},  0},       // BOIL_WATER
    {{{220,  60,   0}, { 90,   0,   0}},  0},       // RED_SAUCE
    {{EFF_WHITE,       EFF_WHITE},        GUSH},    // WHITE
    {{{112,  44,  13}, {208, 110,  70}},  GUSH},    // SOURCE
    {{{255, 230, 146}, {255, 200,  92}},  GUSH},    // PUDDING
    {{{250, 225, 130}, {255, 255, 180}},  GUSH},    // CORN
    {{{166, 217, 230}, {242, 255, 180}},  GUSH},    // WATER_TIME
};
// clang-format on

static constexpr EFF_PATTERN_PARA PATTERNS[] = {
    {},                                          // DEF
    {.speed = effPT_Water_EX::WATER_OUT_SPD},    // FALL_CURVE
};

Template<> effPT_Water_EX::Load(eEFF_WATER_TYPE in_eType) { return loadOfFamily("PT_water", nameOf(in_eType)); }

Ref<Object> effPT_Water_EX::Entry(Template<> in_res, Ref<Object> in_OyaModel, eEFF_WATER_TYPE, eEFF_WATER_COLOR in_eColor,
                                  eEFF_WATER_MOVE_PAT in_ePat, vec3 in_vec3Pos, bool in_AutReleaseFlag)
{
    return spawnOfFamily<effPT_Water_EX>(in_res, in_OyaModel, in_eColor, rowOf(PATTERNS, in_ePat), in_vec3Pos, in_AutReleaseFlag);
}

void effPT_Water_EX::SetColor(eEFF_WATER_COLOR in_eColor)
{
    const EFF_WATER_PARA_EX& row = rowOf(WaterColor, in_eColor);
    ktParticle::SetEmitterScale(object, 1);
    row.m_Color.paint(object);
    // This overwrites an earlier SetStopFrame(), so a caller with its own time must set it after
    // the colour.
    m_StopFrame = row.m_StopFrame;
}

void effPT_Water_EX::SetStopRelease()
{
    ktParticle::Stop(object);
    // Replaces any state, DONE included, so a stream that has already stopped can still be
    // released.
    m_iProc = DRIPPING;
}

void effPT_Water_EX::frame()
{
    // While time stands still, neither the count nor the release moves on.
    if (timeScale() == 0) return;
    switch (m_iProc) {
    case RUNNING:
        if (!countTo(m_fCount, m_StopFrame)) break;
        // A stop time of 0 ends the counting without stopping the stream. After DONE the time is
        // no longer looked at, so a later SetStopFrame() has no effect.
        if (m_StopFrame > 0) ktParticle::Stop(object);
        m_iProc = DONE;
        break;
    case DRIPPING:
        // Waiting for the stop to complete lets drops already in the air finish.
        if (ktParticle::IsStop(object)) destroy(object);
        break;
    }
}
