// Follows every Renderer and tells which places of the picture have to be drawn again.
#pragma once
#include "engine/draw/Dabs.hpp"
#include "engine/draw/Quality.hpp"
#include "engine/draw/Sight.hpp"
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
    bool            isNew = false;    // placed for this picture

    Area                 area;
    Facets               facets, shadow;
    std::vector<SeenDab> dabs;

    bool isClear() const { return !shape || !shape->solid || who->alpha() < 1; }
    bool takesShadows() const { return shape && shape->solid && model != SEAMLESS; }    // on faces and clothes they would be blots
};

// A camera, and those after it that clear nothing: they share their depth. With models in it, a stage is drawn into a picture of
// its own, which is kept: what moves in front of the kitchen does not make the kitchen be drawn again.
struct Stage {
    size_t firstView = 0, endView = 0;
    View   sun;    // over its first view, unless that is flat
    bool   hasOwnPicture = false, isFine = true;
    bool   isGround   = false;    // its own picture hides all below, and has the background in it
    bool   hasShadows = false;    // something can take them
    Area   filled;                // all that its things cover

    std::vector<Seen*> things;    // in order of creation
    Sight              sight;
    Tiles              changes, shadowChanges;
    Tiles              moves;    // where a body has come or gone, seen or not
    std::vector<Area>  areas;    // the changes, as they are drawn
};

class Watch {
public:
    bool look(glm::ivec2 size, Quality quality);    // what has moved, and its shadows; false: nothing
    void findChanges();                             // after that: where it shows
    void forget() { views.clear(); }                // all is drawn again

    std::vector<View>  views;
    std::vector<Stage> stages;
    std::vector<Area>  areas;    // of the screen, to be put together again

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
    void      placeShape(Seen& thing, bool isSeamless);
    void      findChanges(Stage& stage);

    std::vector<Watched> m_watched;
    Tiles                m_screen;
    glm::ivec2           m_size{0};
    vec4                 m_ambient{0};
    Quality              m_quality;
};
