#pragma once
#include "engine/Component.hpp"
#include "engine/look/Sprite.hpp"

enum class eSYS_LAYER_DEF;

NAMED_ENUM(eNUMBER_LAYOUT_DEF, _NONE, _RIGHT, _CENTER, _LEFT, _MAX)    // which end of the number stands at its place

// A number laid from digit pictures. It never changes: for another value, make another.
class task_Number : public Component {
public:
    static constexpr int   LARGEST           = 9'999'999;    // anything more shows as this, anything below 0 as 0
    static constexpr float AUTO_WIDTH        = 30;
    static constexpr float c_fFadeInOutFrame = 12;

    List<Sprite> m_resNumbers;         // 0 to 9
    float        m_fDigitScale = 1;    // of those pictures

    // in_fWidth: from one digit's middle to the next. in_fKillFrame: after so many frames it fades and goes; below 0 never.
    static Ref<task_Number> Entry(int in_iNumber, Ref<Object> in_resObject, Ref<Object> in_objParent, float in_fWidth, vec3 in_vec3Position,
                                  eNUMBER_LAYOUT_DEF in_eLayout, float in_fKillFrame = -1);
    static Ref<task_Number> EntryAuto(int in_iNumber, Ref<Object> in_resObject, Ref<Object> in_objParent, vec3 in_vec3Position,
                                      eNUMBER_LAYOUT_DEF in_eLayout);
    static Ref<task_Number> GetComponent(Ref<Object> obj) { return obj->get<task_Number>(); }

    void Release() { destroy(object); }
    void ReleaseFade();

    Ref<Object>              GetObj() const { return object; }
    const List<Ref<Object>>& GetObj_NumberArray() const { return m_objNumbers; }    // left to right

    void SetScale(vec3 in_vec3Scale) { object->scale = in_vec3Scale; }
    void SetLayer(eSYS_LAYER_DEF eLayer, bool bDefaultEngine = false);
    void SetSortingLayer();    // into the foreground

    void frame() override;

private:
    enum : int { c_iProc_Wait = 0, c_iProc_Out = 2, c_iProc_Release = 3 };

    void layOut(int number, float width, eNUMBER_LAYOUT_DEF layout);

    int               m_iProc      = c_iProc_Wait;
    float             m_fKillFrame = -1, m_fFrameCounter = 0;
    List<Ref<Object>> m_objNumbers;
};
