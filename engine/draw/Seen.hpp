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
    const Shape*    shape = nullptr;    // in its palettes, and as fine as one sees
    int             model = 0;
    Bounds          box;    // round it, in the world
    float           depth = 0, farEnd = 0;
    bool            isNew = false;    // placed for this picture

    Area                 area;
    Facets               facets;
    std::vector<SeenDab> dabs;

    struct Shadow {                      // it follows in small steps, so it has a pose of its own
        const Shape* shape = nullptr;    // none: it throws none
        Pose         pose;
        glm::mat4    sun{1};
        Facets       facets;
    } shadow;

    bool isClear() const { return !shape || !shape->solid || shape->clear > 0 || who->alpha() < 1; }
    bool takesShadows() const { return shape && shape->solid && model != SEAMLESS; }    // on faces and clothes they would be blots
};

// A camera, and those after it that clear nothing: they share their depth. With models in it, a stage is drawn into a picture of
// its own, which is kept: what moves in front of the kitchen does not make the kitchen be drawn again.
struct Stage {
    size_t firstView = 0, endView = 0;
    View   sun;                                     // over its first view, unless that is flat
    bool   hasOwnPicture = false, isFine = true;    // isFine: this time it is drawn with several samples
    bool   isGround   = false;                      // its own picture hides all below, and has the background in it
    bool   hasShadows = false;                      // something can take them
    bool   hasMasks   = false;                      // they cut into its later views, which then cannot be relied on to hide anything
    Area   filled;                                  // all that its things cover

    std::vector<Area> partsOf(const Area& area, bool areRough) const;    // those that are rough, or all others

    std::vector<Seen*> things;    // in order of creation
    Sight              sight;
    Tiles              changes, shadowChanges;
    Tiles              moves;     // where a body has come or gone, seen or not
    std::vector<Area>  areas;     // the changes, as they are drawn
    Tiles              rough;     // last drawn with one sample; when they are shown, edges are smoothed
    Tiles              lately;    // those of them that have changed since the last ones were made fine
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
    enum Change { NONE, SWAYED, CHANGED };    // swayed: as a part of a figure, by less than a picture can show

    struct Watched {
        Ref<Renderer>     who;
        Ref<Seamless>     figure;    // that it is a part of
        bool              wasShown = false, isAtRest = false;
        Pose              lastPose;           // a picture ago
        Pose              drawnPose;          // as last drawn,
        std::any          looks, ownLooks;    // with what every renderer has, and what its kind adds
        Change            change = NONE;      // since then
        std::vector<Seen> seen;
    };

    LayerMask lookAtCameras();
    void      setStages();
    void      renew(Stage& stage);
    bool      refine();
    Stage&    stageOf(const Seen& thing);
    Change    changeOf(Watched& watched) const;
    float     wayOf(const Watched& watched, const Seen& thing) const;
    float     betweenBeats() const;
    bool      movesFast() const;
    bool      isHidden(const Seen& thing) const;
    bool      placeChanged(LayerMask moved);
    void      placeAnew(Watched& watched);
    void      place(Seen& thing, const Watched& watched);
    void      sortIntoStages();
    void      placeShape(Seen& thing, bool isSeamless);
    void      placeShadow(Seen& thing, const Watched& watched);
    void      dropShadow(Seen& thing);
    void      findFacets();
    void      findChangesOf(Stage& stage);

    struct Wanted {    // facets
        Seen* thing;
        bool  isShadow;
    };

    std::vector<Watched> m_watched;
    std::vector<Wanted>  m_toFind;
    Tiles                m_screen;
    glm::ivec2           m_size{0};
    vec4                 m_ambient{0};
    Quality              m_quality;
    int                  m_sinceBeat = 0, m_sinceRefined = 0;    // frames, see Quality
};
