// Places the object that tells swipes and drags (engine/touch/Gestures.hpp). It goes with the scene.
#pragma once
#include "engine/Component.hpp"

struct ktGesture {
    static inline Template<>  m_objGesture_Prefab;
    static inline Ref<Object> m_objGesture;

    static void LoadGesture();
    static void EntryGesture();    // unless it is there
    static void ReleaseGesture();
    static void SetDragDetector(bool bOnOff);
};
