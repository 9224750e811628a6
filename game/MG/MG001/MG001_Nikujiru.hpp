// The juice round the patty. It simmers, and is drawn along when the patty slides.
#pragma once
#include "engine/Component.hpp"

class MG001_Nikujiru : public Component {
public:
    static constexpr float c_fAppFrame    = 30;    // to run out
    static constexpr float c_fScaleCntMax = 24, c_fScaleAdd = 0.025f;
    static constexpr float c_fMoveSpd = 0.1f;    // for each frame

    float c_fMoveLenMax = 4;    // from its place

    static Ref<MG001_Nikujiru> Entry(Template<> in_res, Ref<Object> in_objParent, vec3 in_vec3Pos, Ref<Object> in_objHumburg);

    void start() override { m_vec3DefaultPosition = object->position; }
    void frame() override;

private:
    Ref<Object> m_objLinkedHumburg;
    float       m_fAppCounter = 0, m_fScaleCounter = 0;
    vec3        m_vec3DefaultPosition{0};
};
