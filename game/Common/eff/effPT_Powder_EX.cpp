/*
 * Loads powder effects, spawns them and colours them from a table. Load() turns a type into a
 * template name, and LoadEx() adds a texture for the types that borrow a template. Entry() picks
 * the movement row and leaves the spawning to spawnOfFamily, and EntryEx() calls Entry() and then
 * dresses the result. Both tables are read by enum value, so their rows must keep the order of the
 * enums.
 */
#include "game/Common/eff/effPT_Powder_EX.hpp"

CONTENT(effPT_Powder_EX);

// clang-format off
static constexpr EFF_COLOR_PARA PowderColor[] = {
    // start           tint
    {EFF_WHITE,       EFF_WHITE},          // DEF
    {{204, 204, 204}, EFF_WHITE},          // SIO
    {EFF_BLACK,       {200, 174, 122}},    // KOSHO
    {EFF_WHITE,       EFF_WHITE},          // KOROMO_NAMA
    {{255, 255, 191}, {217, 178, 102}},    // KOROMO_HANNAMA
    {{224, 169,  24}, {239, 218, 162}},    // KOROMO_BEST
    {{178, 128,   0}, { 76,  51,   0}},    // KOROMO_KOGE
    {{255, 224, 100}, EFF_WHITE},          // YELLOW
    {EFF_BLACK,       {255, 139, 196}},    // PINK
    {EFF_BLACK,       {112, 255, 107}},    // GREEN
    {EFF_BLACK,       {135,  82,  59}},    // BROWN
    {EFF_BLACK,       {162,  40, 238}},    // PURPLE
    {EFF_WHITE,       {238, 238, 238}},    // HAKURIKIKO
    {{200, 200, 200}, EFF_WHITE},          // GRAY
    {{233, 210, 161}, EFF_WHITE},          // BEIGE
};
// clang-format on

static constexpr EFF_PATTERN_PARA PATTERNS[] = {
    {},                                // DEF
    {.sizeFactor = 3, .speed = 20},    // SCALE_BIG_WIDE
};

// Two types have no template of their own: they wear their texture on another one's.
static std::optional<std::string_view> borrowedTemplate(eEFF_POWDER_TYPE type)
{
    // _20_06 is a plain string because the enum has no such type.
    if (type == eEFF_POWDER_TYPE::_26_00) return "_20_06";
    if (type == eEFF_POWDER_TYPE::_22_01) return "_22_00";
    return {};
}

const EFF_COLOR_PARA& effPT_Powder_EX::colourRow(eEFF_POWDER_COLOR colour) { return rowOf(PowderColor, colour); }

Template<> effPT_Powder_EX::Load(eEFF_POWDER_TYPE in_eType)
{
    // A type that doesn't borrow falls back to its own name.
    return loadOfFamily("PT_powder", borrowedTemplate(in_eType).value_or(nameOf(in_eType)));
}

EFF_FILE_EX effPT_Powder_EX::LoadEx(eEFF_POWDER_TYPE in_eType)
{
    // The texture follows the type asked for, not the template: _26_00 loads template _20_06 but
    // texture tex_PT_powder_26_00. Other types get an empty Texture.
    return {Load(in_eType), borrowedTemplate(in_eType) ? loadParticleTexture("tex_PT_powder" + nameOf(in_eType)) : Texture()};
}

Ref<Object> effPT_Powder_EX::Entry(Template<> in_res, Ref<Object> in_OyaModel, eEFF_POWDER_TYPE, eEFF_POWDER_COLOR in_eColor,
                                   eEFF_POWDER_MOVE_PAT in_ePat, vec3 in_vec3Pos, bool in_AutReleaseFlag)
{
    // The type goes unused here, since in_res already settles what is spawned.
    return spawnOfFamily<effPT_Powder_EX>(in_res, in_OyaModel, in_eColor, rowOf(PATTERNS, in_ePat), in_vec3Pos, in_AutReleaseFlag);
}

Ref<Object> effPT_Powder_EX::EntryEx(const EFF_FILE_EX& in_res, Ref<Object> in_OyaModel, eEFF_POWDER_TYPE in_eType,
                                     eEFF_POWDER_COLOR in_eColor, eEFF_POWDER_MOVE_PAT in_ePat, vec3 in_vec3Pos, bool in_AutReleaseFlag)
{
    return in_res.dress(Entry(in_res.BASE, in_OyaModel, in_eType, in_eColor, in_ePat, in_vec3Pos, in_AutReleaseFlag));
}
