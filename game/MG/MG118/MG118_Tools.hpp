// What the finger carries to a shelf: one of the things that stand there, or the dish that is to go in. Its zero is its foot.
#pragma once
#include "engine/Component.hpp"

class MG118_Tools : public Component {
public:
    static Ref<MG118_Tools> Entry(Template<> in_res, Ref<Object> in_objParent, vec3 in_vec3Pos);

    float GetBoundX() const;                 // half its width
    float distanceTo(vec3 touched) const;    // 0: the finger is on it
    vec3  seenAt() const { return m_vec3Seen; }

    // Hangs before the shelves, where the camera shows it at that place of theirs: so it is as large as it will be there.
    // The step leads it nearer each 60th of a second, until it hangs there.
    void SetFront(vec3 seen, float step = 0.04f);
    void SetPut(vec3 place, float frames);    // glides there

    Ref<Object> m_objPutIn;    // its shade, on the free place

private:
    vec3  m_vec3Seen{0};
    float m_fFront = 0;    // of the way to the camera
};
