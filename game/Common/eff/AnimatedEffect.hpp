#pragma once
#include "engine/Component.hpp"

class Animator;

// An effect that is over when all the animations that it watches have ended.
class AnimatedEffect : public Component {
public:
    void frame() override;

protected:
    void         watch(Ref<Animator> animator) { m_watched.push_back(animator); }
    virtual void finish() { destroy(object); }    // once

private:
    List<Ref<Animator>> m_watched;
    bool                m_isOver = false;
};
