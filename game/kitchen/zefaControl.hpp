// Zefa. The first one is kept from scene to scene, until the next full change.
#pragma once
#include "engine/Component.hpp"

class zefaControl {
public:
    static inline Ref<Object> s_objZefaControl;

    static void Destroy_ZefaControl() { destroy(std::exchange(s_objZefaControl, {})); }
};
