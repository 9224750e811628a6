/*
 * Declares a component for tumbling bits of food, with static functions to load it and put it into
 * the scene. Load() gives the template for Entry(), while LoadEx() adds a texture type and gives
 * an EFF_FILE_EX for EntryEx(). Whatever an entry returns can be handed to Release().
 */
#pragma once
#include "engine/Component.hpp"
#include "game/Common/eff/EffectRows.hpp"
#include "game/Common/eff/Spawning.hpp"

// MAX closes the list, so _00_00 is the one usable type.
NAMED_ENUM(eEFF_FOOD_TYPE, _00_00, MAX)
NAMED_ENUM(eEFF_FOOD_TEX_TYPE, _120, MAX)
NAMED_ENUM(eEFF_FOOD_COLOR, _DEF, MAX)
NAMED_ENUM(eEFF_FOOD_MOVE_PAT, _DEF, _SAFFRON, _MAX)

// Bits of food that tumble down.
class effPT_Food_EX : public Component {
public:
    static Template<>  Load(eEFF_FOOD_TYPE in_eType);
    static EFF_FILE_EX LoadEx(eEFF_FOOD_TYPE in_eType, eEFF_FOOD_TEX_TYPE in_eTexType);
    static Ref<Object> Entry(Template<> in_res, Ref<Object> in_OyaModel, eEFF_FOOD_TYPE, eEFF_FOOD_COLOR in_eColor,
                             eEFF_FOOD_MOVE_PAT in_ePat, vec3 in_vec3Pos, bool in_AutReleaseFlag);
    static Ref<Object> EntryEx(const EFF_FILE_EX& in_res, Ref<Object> in_OyaModel, eEFF_FOOD_TYPE in_eType, eEFF_FOOD_COLOR in_eColor,
                               eEFF_FOOD_MOVE_PAT in_ePat, vec3 in_vec3Pos, bool in_AutReleaseFlag);
    static void        Release(Ref<Object> in_obj) { releaseEffect(in_obj); }

    void SetColor(eEFF_FOOD_COLOR) {}    // the only colour there is, _DEF, keeps the template's
    void SetMovePattern(eEFF_FOOD_MOVE_PAT in_ePat);
};
