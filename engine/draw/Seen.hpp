// Follows every Renderer and tells which places of the picture have to be drawn again.
#pragma once
#include "engine/draw/View.hpp"
#include "engine/look/Text.hpp"

struct Seen {    // a Renderer as it stands in the picture
    Ref<Renderer> who;
    Ref<Text>     text;
    bool          isSeamless = false;    // a part of such a thing
    int           view       = -1;       // none: it is not in the picture
    Pose          pose;
    const Shape*  shape = nullptr;
    const Shape*  drawn = nullptr;    // the shape, as fine as one sees
    vec4          colour{0}, edge{0};
    Pattern       pattern{};
    bool          shadow = false;
    std::string   words;
    float         size = 0;

    Area  area, withShadow, onMap;    // on the screen, and on the shadow map
    float far = 0;                    // how far its far end is
    vec3  low{0}, high{0};            // around it, in the world

    bool isStill(const Renderer& now, const Text* written) const;
    int  model() const { return isSeamless ? 255 : drawn->model; }
    bool isFlat() const { return bool(text); }
    bool isClear() const { return isFlat() || colour.a < 1 || !shape->solid; }
    bool casts() const { return shadow && view == MAIN && colour.a > 0.5f && shape && shape->solid; }
};

struct Changes {    // places to draw again; few and large ones, never more than LIMIT
    static constexpr size_t LIMIT = 4;
    std::vector<Area>       areas;
    void                    add(Area area);
};

class Watch {
public:
    Watch();
    void look(glm::ivec2 size, int shadowSize);
    void forget();    // draws all again

    View              views[VIEWS], sun;
    std::vector<Seen> things;    // in order of creation
    Changes           screen, shadows;

private:
    bool follow(Seen& thing, bool isNewView);
    void place(Seen& thing, const Renderer& who);
    void findFloors();
    void castShadow(Seen& thing) const;
    void mark(const Seen& thing);

    std::vector<const Seen*> m_floors;
    float                    m_deepest = 0;
};
