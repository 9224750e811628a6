// A person. Machines move a stance: hips, chest, head, hands, feet. From it follow the places of all joints, and what hangs swings along.
#pragma once
#include "engine/look/Renderer.hpp"

// What clips name. From SHOULDER on there is a left one and, right after it, a right one, with x mirrored.
enum Limb {
    PLACE,
    SPIN,
    HIPS,
    SWAY,
    TALL,
    CHEST,
    NECK,
    HEAD,
    HEAD_TALL,
    LOOK,
    CAP,
    MOUSTACHE,
    BREATH,
    TREMBLE,
    NOD,
    EYES,
    BROWS,
    MOUTH,
    SOOT,
    SHOULDER,
    HAND     = SHOULDER + 2,
    PALM     = HAND + 2,
    ELBOW    = PALM + 2,
    AT_HEAD  = ELBOW + 2,
    AT_PLACE = AT_HEAD + 2,
    FOOT     = AT_PLACE + 2,
    TOES     = FOOT + 2,
    FINGERS  = TOES + 2,
    LIMBS    = FINGERS + 2
};

// Units of the model and degrees. Eyes, brows, mouth and fingers are numbers of shapes, soot is how many smudges there are.
struct Stance {
    vec3  limbs[LIMBS]{};
    vec3& operator[](int limb) { return limbs[limb]; }
};
int  shapeNumber(const std::string& name);
vec3 aroundBody(vec3 hand);    // its place as angle, height and distance: so it travels round the body, not through it

class Figure : public Seamless {
public:
    std::string joints, who;    // content: the file that tells what hangs on what, and whose part of it
    Stance      stance;

    void created() override;    // makes an object for each joint, or takes the one of its name
    void lateFrame() override;

    Pose now(std::string_view joint) const;    // seen from the figure

private:
    struct Joint {
        std::string name;
        int         limb = -1, on = -1;    // limb: by which it moves
        bool        right = false;
        Pose        hang, back;    // in what it hangs on; from the figure at rest into its own space
        vec3        tip{0};        // of what swings
        float       pull = 0, drag = 0, most = 0;
        Ref<Object> object;

        Pose now;
        vec3 size{1}, tipAt{0}, tipSpeed{0};
    };
    struct Arm {
        Ref<Object> upper, lower, hand;
    };

    void add(const Yaml& joint, const std::string& name, bool right);
    int  find(std::string_view name) const;
    Pose carried(int joint) const;    // from the figure at rest to now
    void move(Joint& joint);
    void swing(Joint& joint);
    void reach(int side);
    void stand(int side);
    void choose(int limb, const char* group);

    List<Joint> m_joints;
    int         m_hips = 0, m_chest = 0, m_head = 0, m_feet[2]{};
    Arm         m_arms[2];
    Ref<Object> m_legs[2];
    vec3        m_shoulder{0}, m_ankle{0}, m_socket{0};
    float       m_upper = 1, m_lower = 1;

    float m_clock = 0, m_breath = 0, m_in = 0, m_shake = 0;
    Pose  m_ground, m_was;    // m_was: of the whole figure in the frame before
    bool  m_isNew = true;
    int   m_shapes[LIMBS]{};    // shown now
};
