/*
 * Loads bubble templates and spawns them in a colour and a movement pattern, each taken from a
 * table by its enumeration's value.
 */
#include "game/Common/eff/effPT_Bubble_EX.hpp"
#include "game/Common/eff/EffectRows.hpp"

CONTENT(effPT_Bubble_EX);

// Rows must stand in the order of eEFF_BUBBLE_COLOR. MAX has none, so passing it throws in
// rowOf().
static constexpr EFF_COLOR_PARA BubbleColor[] = {
    {EFF_WHITE, EFF_WHITE},          // DEF
    {{204, 178, 153}, EFF_WHITE},    // BUTTER
};

static constexpr EFF_PATTERN_PARA PATTERNS[] = {
    {},                                                                             // DEF
    {.scale = vec3(0.5f, 1, 0.5f), .sizeFactor = 0.6f, .speed = 14, .rate = 50},    // HIROGARU
};

Template<> effPT_Bubble_EX::Load(eEFF_BUBBLE_TYPE in_eType)
{
    // This member is spelt in capitals but its resource is not. Other names are used as they are,
    // so _06_00 gives PT_bubble_06_00.
    return loadOfFamily("PT_bubble", in_eType == eEFF_BUBBLE_TYPE::_COM_00_00 ? "_com_00_00" : nameOf(in_eType));
}

Ref<Object> effPT_Bubble_EX::Entry(Template<> in_res, Ref<Object> in_OyaModel, eEFF_BUBBLE_TYPE, eEFF_BUBBLE_COLOR in_eColor,
                                   eEFF_BUBBLE_MOVE_PAT in_ePat, vec3 in_vec3Pos, bool in_AutReleaseFlag)
{
    return spawnOfFamily<effPT_Bubble_EX>(in_res, in_OyaModel, in_eColor, rowOf(PATTERNS, in_ePat), in_vec3Pos, in_AutReleaseFlag);
}

void effPT_Bubble_EX::SetColor(eEFF_BUBBLE_COLOR in_eColor) { rowOf(BubbleColor, in_eColor).paint(object); }
