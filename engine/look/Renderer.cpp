#include "engine/look/Renderer.hpp"
#include <glm/common.hpp>

CONTENT(Renderer, name, colour, tint, rim, shader, texture, sortingLayer, sortingOrder, moreMaterials, shape, pattern, outline, shadow,
        skinned, sprite, stretch, border);
CONTENT(Quad, inherited<Renderer>, size);
CONTENT(Seamless, shadow);
CONTENT(LineRenderer, inherited<Renderer>, points, inWorld, startWidth, endWidth, startColour, endColour);

static List<Ref<Renderer>> s_new;

static void forgetGone()
{
    std::erase_if(s_new, [](const Ref<Renderer>& renderer) { return !renderer; });
}

void Renderer::created()
{
    if (s_new.size() == s_new.capacity()) {    // nobody asks while the game is played without a picture
        forgetGone();
        s_new.reserve(s_new.size() * 2);
    }
    s_new.push_back(this);
}

List<Ref<Renderer>> takeNewRenderers()
{
    forgetGone();
    return std::exchange(s_new, {});
}

RendererKind Renderer::rendererKind() const
{
    if (!shape) return RendererKind::SPRITE;
    return skinned ? RendererKind::SKINNED_MESH : RendererKind::MESH;
}

Bounds Renderer::extent() const
{
    if (shape) return {shape->low, shape->high};
    if (!sprite) return {};
    const vec2 own  = sprite->size();
    const vec2 pull = vec2(stretch.x > 0 ? stretch.x : own.x, stretch.y > 0 ? stretch.y : own.y) / own;
    return {vec3(sprite->low * pull, 0), vec3(sprite->high * pull, 0)};
}

Bounds Renderer::worldExtent() const { return extent().placed(object->world()); }

Material& Renderer::material(int number)
{
    Material& own = number == 0 ? *this : moreMaterials[size_t(number - 1)];
    if (own.name.empty()) own.name = object->name;
    if (!own.name.ends_with(" (Instance)")) own.name += " (Instance)";
    return own;
}

void Renderer::setMaterial(const Material& shared, int number)
{
    Material& own = number == 0 ? *this : moreMaterials[size_t(number - 1)];
    own           = shared;
}

bool Renderer::wearsTexture(std::string_view textureName, int number) const
{
    const Texture& worn = number == 0 ? texture : moreMaterials[size_t(number - 1)].texture;
    if (worn) return worn->name == textureName;
    return number == 0 && (shape || (sprite && sprite->name == textureName));
}

Bounds LineRenderer::extent() const
{
    if (points.empty()) return {};
    const Pose toOwn = inWorld ? inverse(object->world()) : Pose();
    Bounds     all{toOwn * points.front(), toOwn * points.front()};
    for (const vec3& point : points) {
        all.low  = glm::min(all.low, toOwn * point);
        all.high = glm::max(all.high, toOwn * point);
    }
    return all;
}
