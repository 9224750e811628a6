// How a renderer paints: colour, textures and shader. Each renderer has values of its own, so fading one copy never fades another.
#pragma once
#include "engine/look/Texture.hpp"

// All shaders paint in the game's one look; they differ in these points only.
struct ShaderData {
    std::string name;
    bool        fades  = false;    // the colour's alpha counts; otherwise the thing stays solid
    bool        glossy = false;    // a highlight on every part
};
using Shader = Asset<ShaderData>;

constexpr const char* VERTEX_LIT_SHADER = "Simple/VertexLit";
constexpr const char* SPRITE_SHADER     = "Simple/Sprite";

Shader findShader(std::string_view name);    // those two and the "_quor/..." ones; none for any other name

struct Material {
    std::string name;         // none: an empty place in a list of materials
    vec4        colour{1};    // "_Color": times the colours of the shape or picture; alpha 0 is not drawn
    vec4        tint{1};      // "_TintColor": of particles
    vec4        rim{0};       // "_RimColor": light on a model's edges, as strong as its alpha
    Shader      shader;       // none: the usual one, which fades
    Texture     texture;      // "_MainTex"
    Texture     decals[3];    // "_DecalTex", "_DecalTex2", "_DecalTex3": laid over the texture

    // By the names above. For any other: no, clear black, none, and nothing is set.
    bool    has(std::string_view property) const;
    vec4    colourOf(std::string_view property) const;
    Texture textureOf(std::string_view property) const;
    void    setColour(std::string_view property, vec4 to);
    void    setTexture(std::string_view property, Texture to);

    bool  isEmpty() const { return name.empty(); }
    bool  isOutline() const { return name.starts_with("M_outline"); }
    float alpha() const { return shader && !shader->fades ? 1 : colour.a; }    // as it is seen
    bool  operator==(const Material&) const = default;
};

// The material of the Renderer that is all a content file holds, named like the file; an empty one when missing.
Material loadMaterial(std::string_view path);

template <> struct Reads<Shader> : ReadsPlain<Shader> {
    static std::string wants() { return "the name of a shader"; }
    static bool        read(Shader& field, const Yaml& value, Reader&);
};

template <> struct Reads<Material> : ReadsPlain<Material> {
    static std::string wants() { return "a material"; }
    static bool        read(Material& field, const Yaml& value, Reader&);    // a path, or {name, colour, tint, rim, shader, texture}
};
