// A model with this shader is not seen, and neither is what lies behind it in its own camera and in those after it that clear nothing.
#pragma once
#include "engine/look/Material.hpp"

constexpr const char* MASK_SHADER = "Simple/Mask";

inline bool isMask(const Material& material) { return material.shader && material.shader->name == MASK_SHADER; }
