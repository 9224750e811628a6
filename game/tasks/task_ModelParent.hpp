#pragma once
#include "engine/Component.hpp"

// Keeps a flat object of the common 2D layer over a 3D object.
class task_ModelParent : public Component {
public:
    static Ref<task_ModelParent> Entry(Ref<Object> in_objChild, Ref<Object> in_objParent);

    void Release() { destroy(this); }

    void frame() override;

private:
    Ref<Object> m_objParent;
};
