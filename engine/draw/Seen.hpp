// Follows every Renderer and tells which places of the picture have to be drawn again.
#pragma once
#include "engine/draw/Facets.hpp"
#include "engine/draw/Quality.hpp"
#include "engine/look/Renderer.hpp"
#include <any>
#include <span>

struct Seen {                               // a Renderer as one camera shows it
    static constexpr int SEAMLESS = 255;    // the model of all that is Seamless

    const Renderer* who  = nullptr;
    size_t          view = 0;
    Pose            pose;
    const Shape*    shape       = nullptr;    // in its palettes, and as fine as one sees
    const Shape*    shadowShape = nullptr;
    int             model       = 0;
    Bounds          box;    // round it, in the world
    float           depth = 0, farEnd = 0;
    bool            casts = false;

    Area   area;
    Facets facets, shadow;

    bool isClear() const { return !shape || !shape->solid || who->alpha() < 1; }
};

// A camera, and those after it that clear nothing: they share their depth. With models in it, a stage is drawn into a picture of
// its own, which is kept: what moves in front of the kitchen does not make the kitchen be drawn again.
struct Stage {
    size_t firstView = 0, endView = 0;
    View   sun;    // over its first view, unless that is flat
    bool   hasOwnPicture = false, isFine = true;
    Area   filled;    // all that its things cover

    std::vector<Seen*>  things;    // in order of creation
    Changes             changes, shadowChanges;
    std::vector<Bounds> movedCasters;    // the boxes of things whose shadows have come or gone
};

class Watch {
public:
    void look(glm::ivec2 size, Quality quality);
    void forget() { views.clear(); }    // all is drawn again

    std::vector<View>  views;
    std::vector<Stage> stages;
    Changes            screen;

    Area onScreen(const Stage& stage, const Area& area) const;

private:
    struct Watched {
        Ref<Renderer>     who;
        bool              isSeamless = false, wasShown = false;
        std::any          looks, ownLooks;    // as last drawn: what every renderer has, and what its kind adds
        std::vector<Seen> seen;
    };

    LayerMask lookAtCameras();
    void      setStages();
    void      renew(Stage& stage);
    Stage&    stageOf(const Seen& thing);
    bool      hasChanged(Watched& watched);
    void      placeAnew(Watched& watched);
    void      place(Seen& thing, const Watched& watched);
    void      sortIntoStages();
    void      markShadows(Stage& stage);
    void      mark(const Seen& thing);

    std::vector<Watched> m_watched;
    glm::ivec2           m_size{0};
    vec4                 m_ambient{0};
    Quality              m_quality;
};
