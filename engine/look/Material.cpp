#include "engine/look/Material.hpp"
#include "engine/content/Files.hpp"
#include "engine/look/Mask.hpp"
#include "engine/look/Renderer.hpp"
#include <algorithm>

CONTENT(Material, name, colour, tint, rim, shader, texture);

Shader findShader(std::string_view name)
{
    // clang-format off
    static const Shader all[] = {
        //      name                                  fades  glossy
        Shader({"_quor/ktUnlit_Texture",              false, false}),
        Shader({"_quor/ktUnlit_Texture_VertexColor",  true,  false}),
        Shader({"_quor/ktUnlit_Texture_Anim",         false, false}),
        Shader({"_quor/ktUnlit_Transparent",          true,  false}),
        Shader({"_quor/ktOutline",                    false, false}),
        Shader({"_quor/ktOutline_Transparent",        true,  false}),
        Shader({"_quor/ktSpecular",                   false, true}),
        Shader({VERTEX_LIT_SHADER,                    false, false}),
        Shader({SPRITE_SHADER,                        true,  false}),
        Shader({MASK_SHADER,                          false, false}),
    };
    // clang-format on
    const auto found = std::ranges::find_if(all, [&](const Shader& shader) { return shader->name == name; });
    return found == std::end(all) ? Shader() : *found;
}

static auto* colourNamed(auto& material, std::string_view property)
{
    if (property == "_Color") return &material.colour;
    if (property == "_TintColor") return &material.tint;
    return property == "_RimColor" ? &material.rim : nullptr;
}

static auto* textureNamed(auto& material, std::string_view property)
{
    if (property == "_MainTex") return &material.texture;
    if (property == "_DecalTex") return &material.decals[0];
    if (property == "_DecalTex2") return &material.decals[1];
    return property == "_DecalTex3" ? &material.decals[2] : nullptr;
}

bool Material::has(std::string_view property) const { return colourNamed(*this, property) || textureNamed(*this, property); }

vec4 Material::colourOf(std::string_view property) const
{
    const vec4* const found = colourNamed(*this, property);
    return found ? *found : vec4(0);
}

Texture Material::textureOf(std::string_view property) const
{
    const Texture* const found = textureNamed(*this, property);
    return found ? *found : Texture();
}

void Material::setColour(std::string_view property, vec4 to)
{
    if (vec4* const found = colourNamed(*this, property)) *found = to;
}

void Material::setTexture(std::string_view property, Texture to)
{
    if (Texture* const found = textureNamed(*this, property)) *found = std::move(to);
}

Material loadMaterial(std::string_view path)
{
    const Template<Renderer> holder = loadTemplate<Renderer>(path);
    if (!holder) return {};
    Material made = *holder;
    made.name     = holder->object->name;
    return made;
}

bool Reads<Shader>::read(Shader& field, const Yaml& value, Reader&)
{
    field = findShader(value.text);
    return field || value.what == Yaml::NOTHING;
}

bool Reads<Material>::read(Material& field, const Yaml& value, Reader& reader)
{
    field = value.what == Yaml::TEXT ? loadMaterial(value.text) : Material();
    if (value.what == Yaml::MAP) {
        field.name = "material";
        readRecord(&field, classOf<Material>(), value, reader);
    }
    return !field.isEmpty() || value.what == Yaml::NOTHING;
}
