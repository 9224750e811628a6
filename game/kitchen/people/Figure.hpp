// A person. Machines move its stance; from that follow the places of all joints, and what hangs on them swings along.
// Everything here is measured as the models are, +x on the right, and mirrored only when it is put on an object.
#pragma once
#include "engine/look/Renderer.hpp"
#include "game/kitchen/people/Dangle.hpp"
#include "game/kitchen/people/Stance.hpp"
#include <optional>

class Figure : public Seamless {
public:
    std::string joints;    // the file that tells what hangs on what
    std::string who;       // whose part of it
    Stance      stance;

    void created() override;    // makes an object for each joint, or takes the one of its name
    void lateFrame() override;

    Pose now(std::string_view joint) const;    // seen from the figure

private:
    struct Joint {
        std::string           name;
        Ref<Object>           object;
        BodySide              side    = LEFT_SIDE;
        Limb                  movedBy = LIMBS;    // none: it is only carried
        int                   on      = -1;       // the joint that it hangs on
        Pose                  hang;               // seen from that one
        Pose                  fromRest;           // leads from the figure at rest into its own space
        std::optional<Dangle> dangle;

        Pose now;
        vec3 size{1};

        Pose carried() const;    // leads from the figure at rest to where the joint has taken it
    };
    struct Shift {    // of a joint, from its rest
        vec3 place{0};
        vec3 turn{0};
        vec3 size{1};
    };
    struct Arm {
        Ref<Object> upper, lower, hand;
    };

    // Runs under every clip on a clock of its own: no two minutes of waiting are alike. All are about -1 to 1.
    struct Life {
        float clock  = 0;
        float inhale = 0;
        float drift  = 0;    // of the weight, from foot to foot
        float tilt   = 0;    // the head follows it late
        float gaze   = 0;
        float shake  = 0;

        void advance(const Stance& stance);
    };

    void readJoint(const Yaml& joint);
    void addJoint(const Yaml& joint, const std::string& name, BodySide side);
    void addArmAndLeg(BodySide side);
    void standAtEase();
    int  jointNumber(std::string_view name) const;

    Shift shiftOf(const Joint& joint) const;
    void  move(Joint& joint);
    void  swingAlong();
    vec3  wristOf(BodySide side) const;
    vec3  bendOf(BodySide side, vec3 way) const;
    void  reach(BodySide side);
    void  stand(BodySide side);

    void showShapes();
    void showMouth();
    void showSoot();
    bool showOnly(std::string_view group, std::string_view shape);
    bool hasChanged(int limb) const { return !m_shown || stance[limb].x != (*m_shown)[limb].x; }

    List<Joint> m_joints;    // each after the one that it hangs on
    int         m_hips = 0, m_chest = 0, m_head = 0, m_feet[2]{};
    Arm         m_arms[2];
    Ref<Object> m_legs[2];

    // Of the left side, at rest.
    vec3  m_shoulder{0}, m_ankle{0}, m_socket{0};
    float m_upperArm = 1, m_forearm = 1;

    Life                  m_life;
    Pose                  m_ground;    // where a clip has taken the whole figure
    std::optional<Pose>   m_world;     // of the frame before
    std::optional<Stance> m_shown;     // whose shapes are seen
};
