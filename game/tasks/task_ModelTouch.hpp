#pragma once
#include "engine/Component.hpp"

class Camera;

struct MODEL_TOUCH_LEN {
    bool  m_bOn  = false;
    float m_fLen = 0;    // from the camera
};

struct MODEL_TOUCH_LIMIT {
    bool m_bLimitOn = false;
    vec3 m_vec3Limit_min{0}, m_vec3Limit_max{0};
};

// Lets the finger drag a model: at its own distance from the camera, at a given one, or over a collider.
class task_ModelTouch : public Component {
public:
    Ref<Object>       m_obj, m_objCamera_Wk;
    MODEL_TOUCH_LIMIT m_strLimit, m_strLimit_Touch;    // of the model in the world, and of the finger in pixels
    MODEL_TOUCH_LEN   m_strLen;
    float             m_fTouchPlay = 0;    // smaller moves along x are passed over
    Ref<Object>       m_objTouchCollider;

    void Start_Touch();
    void Stop_Touch() { m_bTouchStart = false; }
    void Resume_Touch() { m_bTouchStart = true; }
    void Set_FirstTouchOn() { m_sProc = DRAG; }    // the finger has it, wherever it is

    void SetTouchCameraObj(Ref<Object> objCamera);
    void SetTouchOffset(vec3 vec3Off_Touch) { m_vec3Off_Touch = vec3Off_Touch; }
    void SetTouchLimit(bool bLimitOn, vec3 vec3Limit_min, vec3 vec3Limit_max) { m_strLimit = {bLimitOn, vec3Limit_min, vec3Limit_max}; }
    void SetTouchLimit_Touch(bool bLimitOn, vec3 vec3Limit_min, vec3 vec3Limit_max);
    void SetTouchCollider(Ref<Object> objTouchCollider) { m_objTouchCollider = objTouchCollider; }
    void SetObj_NoMove(bool bNoMove) { m_bNoMove = bNoMove; }    // only tells where it would go
    void SetObjPos(vec3 vec3Pos) { m_obj->setWorldPosition(vec3Pos); }
    void SetObjPos(const vec3* vec3Pos_Array) { SetObjPos(*vec3Pos_Array); }
    void SetDisp(bool bDispOnOff);

    bool        Is_TouchObj() const { return m_sProc != WAIT_FOR_TOUCH; }
    Ref<Object> GetObj() const { return m_obj; }
    bool        GetObj_TouchPosNow(vec3* vec3Pos_Array) const;    // false while the finger rests

    void frame() override;

private:
    enum : int { WAIT_FOR_TOUCH = 0, DRAG = 10 };

    void drag();
    vec3 touchPoint() const;

    int         m_sProc = WAIT_FOR_TOUCH;
    Ref<Camera> m_cameraMain_Wk;
    vec3        m_vec3Obj_Trans{0}, m_vec3touchStart_World{0}, m_vec3Off_Touch{0}, m_vec3Touch_Now{0};
    bool        m_bTouchStart = false, m_bNoMove = false, m_bTouch_Now = false;
};
