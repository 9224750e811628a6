/*
 * Declares the bubble family: its types, colours and patterns, and the component that colours a
 * spawned effect.
 */
#pragma once
#include "engine/Component.hpp"
#include "game/Common/eff/Spawning.hpp"

NAMED_ENUM(eEFF_BUBBLE_TYPE, _06_00, _COM_00_00)
NAMED_ENUM(eEFF_BUBBLE_COLOR, DEF, BUTTER, MAX)
NAMED_ENUM(eEFF_BUBBLE_MOVE_PAT, DEF, HIROGARU)

// Bubbles in a pot or round a piece of food.
class effPT_Bubble_EX : public Component {
public:
    static Template<>  Load(eEFF_BUBBLE_TYPE in_eType);
    // The type is not used here, since in_res already settles which bubbles appear; it should come
    // from Load().
    static Ref<Object> Entry(Template<> in_res, Ref<Object> in_OyaModel, eEFF_BUBBLE_TYPE, eEFF_BUBBLE_COLOR in_eColor,
                             eEFF_BUBBLE_MOVE_PAT in_ePat, vec3 in_vec3Pos, bool in_AutReleaseFlag);
    static void        Release(Ref<Object> in_obj) { releaseEffect(in_obj); }

    void SetColor(eEFF_BUBBLE_COLOR in_eColor);
};
