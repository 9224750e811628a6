/*
 * Gives effect classes a short way to a handful of ktParticle calls and keeps no state.
 */
#pragma once
#include "engine/Component.hpp"
#include "game/Common/eff/ktParticle.hpp"

// The most wanted calls of ktParticle, for effects of the coloured families.
struct effPT_BaseFunc {
    // Given a layer, this calls SetLayer; only the overload below touches the sorting layer.
    static void SetSortingLayer(Ref<Object> in_obj, eSYS_LAYER_DEF in_eLayer) { ktParticle::SetLayer(in_obj, in_eLayer, true); }
    static void SetSortingLayer(Ref<Object> in_obj) { ktParticle::SetSortingLayer(in_obj, eSYS_SORTING_LAYER_DEF::eSL_FOREGROUND); }

    // These are references to the functions themselves. Default arguments do not carry over
    // through them, and a name with several overloads could not be bound this way.
    static constexpr auto& Stop                  = ktParticle::Stop;
    static constexpr auto& Play                  = ktParticle::Play;
    static constexpr auto& SetLoop               = ktParticle::SetLoop;
    static constexpr auto& SetEmitterSpeedDirect = ktParticle::SetEmitterSpeedDirect;
    static constexpr auto& SetEmitterScale       = ktParticle::SetEmitterScale;
    static constexpr auto& SetSimulationSpace    = ktParticle::SetSimulationSpace;
};
