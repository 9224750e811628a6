// Drops, puffs and sparks: few, chunky and soon gone. Nothing here knows graphics; README.md tells the words for content.
#pragma once
#include "engine/look/Renderer.hpp"
#include "engine/particles/ParticleValues.hpp"
#include "engine/particles/Silhouette.hpp"
#include "engine/world/Chance.hpp"

// One particle as it is to be drawn.
struct Dab {
    vec3  place{0};      // in the world
    vec3  heading{0};    // where it flies, for silhouettes that point there
    float size = 0;      // the width of its square, in units
    float turn = 0;      // degrees
    vec4  colour{1};

    bool operator==(const Dab&) const = default;
};

// It plays from the moment it is shown, and forgets its particles when it is hidden.
class ParticleSystem : public Renderer {
public:
    // ---- How many, and when

    int   count  = 0;    // at once, at the beginning of each pass
    float rate   = 0;    // a second, while the pass lasts; below 0: none
    float length = 0;    // of a pass, in seconds; 0: the shortest life
    bool  loop   = false;
    int   most   = 200;    // at a time

    // ---- What each one is given at its birth

    Varied life{1};
    Course size;
    Varied speed;              // units a second, spent evenly over the life
    float  rotation = 0;       // radians
    vec3   way{0, 1, 0};       // in the object's space
    float  spread  = 0;        // degrees by which it may lean from there
    float  from    = 0;        // born within this radius,
    float  round   = 0;        // or on this circle; the object's scale widens only these two
    bool   flat    = false;    // on a flat layer: it leans to two sides only, and has a thicker edge
    bool   inWorld = false;    // it does not follow the object

    // ---- What counts for all that live

    float             fall       = 0;    // pulled down by so many units a second, each second
    float             spin       = 0;    // degrees a second, from any angle, one way or the other
    const Silhouette* silhouette = nullptr;
    Colours           colours;
    bool              mixed  = false;    // the particles take turns with the colours instead of running through them
    bool              lies   = false;    // flat on the table instead of facing the camera
    bool              lump   = false;    // melted into one
    bool              scales = false;    // sized by the object's scale as well

    // The most colourful of this one and the material's `tint` and `colour` takes the place of `colours`.
    // Pure white and black say nothing.
    vec4 startColour{1};

    void play();    // goes on after a pause, begins anew after stop() or its end, and otherwise changes nothing
    void pause();
    void stop();    // no more are born; those that live end their lives

    bool isAlive() const { return m_isEmitting || !m_particles.empty(); }
    bool isPaused() const { return m_isPaused; }
    bool isPlaying() const { return isAlive() && !m_isPaused; }
    bool isStopped() const { return !isAlive(); }
    int  particleCount() const { return int(m_particles.size()); }

    // What is to be drawn. A texture that is named like a silhouette brings that one, and its palette's colour "all".
    const Silhouette* picture() const;
    std::vector<Dab>  dabs() const;    // the oldest first

    RendererKind rendererKind() const override { return RendererKind::PARTICLES; }

    void created() override;
    void switchedOn() override { play(); }
    void switchedOff() override;
    void lateFrame() override;

private:
    struct Particle {
        vec3  origin, direction;    // in the object's space, unless it is in the world
        float age, life, size, speed;
        float angle, spinSign;
        int   number;
        bool  inWorld;
    };

    float               passLength() const;
    void                emit(float seconds);
    void                bear(float age, int ofBurst);
    void                aim(Particle& particle, int ofBurst);
    std::optional<vec3> givenColour() const;

    std::vector<Particle> m_particles;
    Dice                  m_dice;
    float                 m_clock      = 0;    // seconds into this pass
    float                 m_due        = 0;    // so much of the next particle is there already
    float                 m_waited     = 0;    // seconds that it has still to live through
    int                   m_born       = 0;
    bool                  m_isEmitting = false, m_isBurstDue = false, m_isPaused = false, m_wasStopped = false;
};
