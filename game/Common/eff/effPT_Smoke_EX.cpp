/*
 * Spawns smoke and then sets its colour and pattern from tables. The work is done by static
 * functions on the object passed in, so no component of this type is needed on it.
 */
#include "game/Common/eff/effPT_Smoke_EX.hpp"

// Half a turn about x reverses y and z, so what rose now points down.
static constexpr vec3 UPSIDE_DOWN{180, 0, 0};

// Read by enum value, so the order counts. A row names just the fields that differ from the
// defaults of EFF_PATTERN_PARA.
static constexpr EFF_PATTERN_PARA PATTERNS[] = {
    {},                                                                                              // _NORMAL
    {.sizeFactor = 2},                                                                               // _AROUND_HUMBURG
    {.speed = 5},                                                                                    // _SPREAD_SMALL
    {.scaleAll = 3},                                                                                 // _SPREAD_BIG
    {.angles = UPSIDE_DOWN, .sizeFactor = 1.5f, .speedFactor = 3, .lifeFactor = 1},                  // _APP_UNDER
    {.angles = UPSIDE_DOWN, .sizeFactor = 3, .speedFactor = 3, .lifeFactor = 1, .inFront = true},    // _APP_UNDER_BIG
    {.scaleAll = 5},                                                                                 // _SPREAD_BIG_2
};

Template<> effPT_Smoke_EX::Load(eEFF_SMOKE_TYPE in_eType) { return loadOfFamily("PT_smoke", nameOf(in_eType)); }

Ref<Object> effPT_Smoke_EX::Entry(Template<> in_res, Ref<Object> in_OyaModel, eEFF_SMOKE_TYPE, eEFF_SMOKE_APP_COLOR in_eColor,
                                  eEFF_SMOKE_APP_PAT in_ePat, vec3 in_vec3Pos, bool in_bAutoKill)
{
    const Ref<Object> smoke = spawnParticles(in_res, in_OyaModel, in_vec3Pos, in_bAutoKill);
    // Colour and pattern are separate steps, which callers can also repeat later on the returned
    // object.
    SetColor(smoke, in_eColor);
    SetPattern(smoke, in_ePat);
    return smoke;
}

void effPT_Smoke_EX::SetPattern(Ref<Object> in_obj, eEFF_SMOKE_APP_PAT in_ePat) { rowOf(PATTERNS, in_ePat).apply(in_obj); }
