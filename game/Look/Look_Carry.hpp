// For the kitchen that is there to be looked at: a thing that a finger lifts, carries about and lets fall.
#pragma once
#include "engine/Component.hpp"

class Body;

class Look_Carry : public Component {
public:
    float c_fHeight = 21;     // at which it is carried: clear of the bowl's rim
    float c_fDepth  = 0;      // and the z
    float c_fFollow = 14;     // how keenly it follows the finger, each second
    float c_fLowest = -30;    // what falls off the table comes back

    Ref<Object> m_objShadow;    // a soft spot that stays on the table below it

    void start() override;
    void frame() override;

private:
    void carry(vec2 finger);
    void placeShadow();

    Ref<Body> m_compBody;
    vec3      m_vec3Home{0};
    bool      m_bHeld = false;
};
