// A string of sausages. It hangs on its first link, which the game moves; the others swing on real joints.
#pragma once
#include "engine/Component.hpp"

class Body;

class MG306_Ingred : public Component {
public:
    float LENGTH = 12.4f;    // from one joint to the next

    // Given by its template.
    List<Ref<Body>> m_rbLinkedIngreds;    // from the top down
    Ref<Object>     m_objCutPoint;        // at the upper end of the lowest one

    vec3 GetCutPointPosition() const { return m_objCutPoint->worldPosition(); }
    vec3 restingAt() const;                         // the cut point, once it no longer swings
    void Move(float up);                            // all else follows as it hangs
    void Pull(float up);                            // faster than it would fall: all of it takes that speed
    bool IsBothVelocityUnder(float speed) const;    // of all links: units and radians a second
    void SwingBack();                               // in each frame in which it is to come to rest

    void      SetProcCut();              // the lowest one is gone, and the others have moved on
    Ref<Body> at(float height) const;    // the one that hangs there
};
