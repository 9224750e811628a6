// The kitchen set. The first one is kept from scene to scene, until the next full change.
#pragma once
#include "engine/Component.hpp"

class zefaKitchen {
public:
    static inline Ref<Object> s_ObjKitchen_Main;

    static void Destroy_Kitchen() { destroy(std::exchange(s_ObjKitchen_Main, {})); }
};
