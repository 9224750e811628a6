// What can be seen. Nothing here knows graphics: drawing (in engine/draw) finds each Renderer by itself. README.md tells the words for content.
#pragma once
#include "engine/look/Material.hpp"
#include "engine/look/Sprite.hpp"
#include "engine/shapes/Shape.hpp"
#include "engine/touch/Ray.hpp"

enum class RendererKind { MESH, SKINNED_MESH, SPRITE, LINE, TEXT, PARTICLES };

NAMED_ENUM(Pattern, PLAIN, WOOD, GRAIN, TILES)    // WOOD: planks; GRAIN: one piece of it
NAMED_ENUM(SortingLayer, Default, foreground)

// Shows a shape or, without one, a sprite. It is its own first material: write `colour`, `texture` and `shader` freely.
class Renderer : public Component, public Material {
public:
    const Shape* shape   = nullptr;    // content gives it with the object's own words: ball, profile, model ...
    Pattern      pattern = Pattern::PLAIN;
    bool         outline = true;     // the shape's line: what the game calls its "M_outline" material
    bool         shadow  = true;     // falls on others
    bool         skinned = false;    // counts as a skinned mesh

    Sprite sprite;        // stands upright; reads the right way round for one who looks along +z
    vec2   stretch{0};    // the size that it is pulled to while its corners stay as they are; 0: its own
    vec2   border{0};     // how wide and high those corners are: what lies between them is repeated. 0: the very middle is pulled

    // What can be seen through is drawn by layer, then by order, then from far to near.
    SortingLayer sortingLayer = SortingLayer::Default;
    int          sortingOrder = 0;

    List<Material> moreMaterials;    // from number 1 on: their textures are further palettes, an outline material colours the line

    virtual RendererKind rendererKind() const;
    virtual Bounds       extent() const;    // in the object's own space, unscaled
    Bounds               worldExtent() const;

    int       materialCount() const { return 1 + int(moreMaterials.size()); }
    Material& material(int number = 0);    // from now on "Instance" stands in its name
    void      setMaterial(const Material& shared, int number = 0);

    // A model that wears no texture yet answers to every name: a palette changes only the colour words that it names anyway.
    bool wearsTexture(std::string_view textureName, int number = 0) const;

    void created() override;    // whoever overrides it calls it too
};

// An upright rectangle in plain colour, or with the pictures of its texture and decals. Counts as a mesh.
class Quad : public Renderer {
public:
    vec2 size{1};

    RendererKind rendererKind() const override { return RendererKind::MESH; }
    Bounds       extent() const override { return {vec3(size / -2.f, 0), vec3(size / 2.f, 0)}; }
};

// A ribbon through points that always faces the camera: in plain colour, or with its sprite pulled along it.
class LineRenderer : public Renderer {
public:
    List<vec3> points;
    bool       inWorld    = true;    // otherwise the points lie in the object's own space
    float      startWidth = 1, endWidth = 1;
    vec4       startColour{1}, endColour{1};

    RendererKind rendererKind() const override { return RendererKind::LINE; }
    Bounds       extent() const override;
};

// A base for what is built of several models: no lines appear where its shapes touch, and no shadows fall on it.
class Seamless : public Component {
public:
    bool shadow = true;    // falls on others; set it before the thing is shown
};

inline vec4 ambientLight{0.78f, 0.78f, 0.78f, 1};    // the models' shades are painted for this much; more makes them lighter

// For the engine.
List<Ref<Renderer>> takeNewRenderers();    // those created since the last asking that are still there

template <> struct Reads<const Shape*> : ReadsPlain<const Shape*> {
    static std::string wants() { return "to be left out: the object's own words give the shape"; }
    static bool        read(const Shape*&, const Yaml&, Reader&) { return false; }
};
