// What is boiled: one can see how far it is.
#pragma once
#include "engine/Component.hpp"

class Animator;

class MG071_Ingred : public Component {
public:
    Ref<Animator> m_cmpLinkedAnimator;    // one state: raw at its begin, just right in its middle, overcooked at its end
    Ref<Object>   m_objLinkedCold;        // the face that it makes in the cold
    Ref<Object>   m_objLinkedWarm;        // ... and in its bath

    vec3 m_vec3Next{0};    // on the plate, from one to the next

    void SetDone(float done);    // 0 to 2, and 1 is right
    void SetCold(bool isCold);
};
