// The oven dial's start or stop button. Its first child is what is seen and touched.
#pragma once
#include "engine/Component.hpp"
#include "game/model/ktModel_Camera.hpp"

class zefaOvenMeterButton : public Component {
public:
    // Given by the template.
    Ref<Object>       m_Main;    // is sent "buttonMessage"
    eMODEL_CAMERA_DEF m_eCamera = eMODEL_CAMERA_DEF::e2D_COM;
    bool              m_bWitch  = false;    // it is the start button

    void enable() { m_Mode = true; }
    void disable() { m_Mode = false; }
    void restart();    // as it was made

    void start() override { showPressed(false); }
    void frame() override;

private:
    Ref<Object> look() const { return object->childAt(0); }
    bool        chk(vec3 point) const;
    void        showPressed(bool isPressed);
    void        press();

    void callBackOneOne();    // the pulse swells
    void callBackOne();       // and sinks
    void stopPulse();

    bool m_Mode   = false;    // takes touches
    bool m_bTouch = false;
};
