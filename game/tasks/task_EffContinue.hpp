#pragma once
#include "engine/Component.hpp"

enum class eSYS_LAYER_DEF;

// Lets a particle effect go off at a model's place every so many frames.
class task_EffContinue : public Component {
public:
    static Ref<task_EffContinue> Entry(Ref<Object> in_objModel, Ref<Object> in_resEffect, float in_fFrame);

    void Release() { destroy(this); }
    void Set_Layer(eSYS_LAYER_DEF in_eLayer) { m_eLyaer = in_eLayer; }
    void Set_Particle_ER(float in_fEmitterRatio) { m_fEmitterRatio = in_fEmitterRatio; }

    void frame() override;

private:
    Template<>     m_resEffect;
    float          m_fCount = 0, m_fFrame = 0, m_fEmitterRatio = 1;
    eSYS_LAYER_DEF m_eLyaer{};
};
