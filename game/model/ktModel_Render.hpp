// What a tree is drawn with, and the cameras and light with which every scene begins.
#pragma once
#include "engine/Component.hpp"

NAMED_ENUM(eRENDER_KIND_DEF, eRENDER_KIND_NONE, eRENDER_KIND_MODEL, eRENDER_KIND_SPRITE, eRENDER_KIND_MODEL_AND_SP, eRENDER_KIND_MAX)

struct ktModel_Render {
    // By its shown parts. Whatever is no sprite counts as a model; lines do so only when that is asked for.
    static eRENDER_KIND_DEF GetRenderKind(Ref<Object> in_objModel, bool in_bLineRenderCheck = false);

    static void ResetRender();
    static void SetLight();
};
