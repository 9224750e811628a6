/*
 * Sorts a tree by the renderers shown in it, and sets the cameras and the ambient light for a new
 * start.
 */
#include "game/model/ktModel_Render.hpp"

#include "engine/look/Renderer.hpp"
#include "game/model/ktModel_Camera.hpp"

eRENDER_KIND_DEF ktModel_Render::GetRenderKind(Ref<Object> in_objModel, bool in_bLineRenderCheck)
{
    using enum eRENDER_KIND_DEF;

    bool       hasAny    = false;
    bool       hasSprite = false;
    bool       hasModel  = false;
    const auto note      = [&](Renderer& renderer) {
        const RendererKind kind = renderer.rendererKind();
        if (kind == RendererKind::SPRITE && !renderer.sprite) return;    // it shows nothing, and only says how its parts look
        hasAny = true;
        if (kind == RendererKind::SPRITE) hasSprite = true;
        else if (kind != RendererKind::LINE || in_bLineRenderCheck) hasModel = true;
    };
    in_objModel->forEach<Renderer>(note, Among::ACTIVE);

    // A tree of nothing but lines is still a MODEL, because hasAny is set for them too. Lines
    // beside sprites leave it a SPRITE, unless in_bLineRenderCheck is on.
    if (hasSprite) return hasModel ? eRENDER_KIND_MODEL_AND_SP : eRENDER_KIND_SPRITE;
    return hasAny ? eRENDER_KIND_MODEL : eRENDER_KIND_NONE;
}

void ktModel_Render::ResetRender()
{
    ktModel_Camera::ResetCamera();
    SetLight();
}

// Only the colour is set; the alpha of ambientLight stays as it was.
void ktModel_Render::SetLight() { ambientLight = vec4(vec3(0.78f), ambientLight.a); }
