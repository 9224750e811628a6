#pragma once
#include "engine/Component.hpp"

// Destroys a particle object once nothing of it is left to be seen.
class task_AutoParticleDestroy : public Component {
public:
    void init(Ref<Object> in_objParticle) { m_objParticle = in_objParticle; }

    void frame() override;

protected:
    Ref<Object> m_objParticle;
};
