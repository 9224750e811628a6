#pragma once
#include "engine/Component.hpp"

class Camera;

// Tells which of some objects is nearest under a touch. Only a collider on the object itself counts, not those of its parts.
class task_ModelTpNearest : public Component {
public:
    static Ref<task_ModelTpNearest> Entry(Ref<Camera> cam, Ref<Object> addCompObj);

    void AddObject(Ref<Object> obj) { m_listEntryObject.push_back(obj); }
    void SetTpJust(bool flg) { m_bTpJust = flg; }    // only touches that begin in this frame

    Ref<Object> GetTpObject();                                          // under the first finger
    Ref<Object> GetTpObject(vec2 pos);                                  // under a point of the screen
    vec3        GetHitPosition() const { return m_vec3HitPosition; }    // in the world, of the last one found

private:
    Ref<Camera>       m_cmpCamera;
    List<Ref<Object>> m_listEntryObject;
    bool              m_bTpJust = false;
    vec3              m_vec3HitPosition{0};
};
