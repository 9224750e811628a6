// Turns, moves and zooms the main 3D camera by finger:  a drag turns or moves it, two fingers (or a drag with Z held) zoom.
// The button in the corner changes between turning and moving. Only with  ./play --debug.
#pragma once
#include "engine/Component.hpp"
#include <string_view>

class ktFontText;

class ktDebug_Camera : public Component {
public:
    float SPD_ROLL = 0.2f;      // degrees a pixel
    float SPD_MOVE = 0.002f;    // of the distance a pixel

    Template<> m_resButton;    // the mode's button: its label tells it

    static void Set_DebugCamera(bool bOn) { DEBUG_ON = bOn; }
    static void Set_DebugButton(bool bOn) { BUTTON_ON = bOn; }

    void OnButton(Ref<Object> objButton);

    void start() override;
    void frame() override;
    void destroyed() override;

private:
    enum class eDEBUG_CAMERA_MODE { ROTATE, TRANS };
    enum : int { WAIT = 0, TURN = 10, MOVE = 15, PINCH = 20, DRAG_ZOOM = 30 };

    struct UPDATE_PROC_DEBUG_CAMERA {
        int                m_iProc = WAIT;
        eDEBUG_CAMERA_MODE m_eMode = eDEBUG_CAMERA_MODE::ROTATE;
        Ref<Object>        m_cameraParent, m_cameraChild;
        vec3               m_vec3Pos_Def{0}, m_vec3Rot_Def{0};    // when the drag began
        vec3               m_vec3Touch1{0}, m_vec3Touch2{0};
        bool               m_bPushButton = false;
    };

    void        watchButton();
    void        begin();
    int         followDrag();
    void        turn(vec2 way);
    void        move(vec2 way);
    void        zoom(float pixels);
    std::string caption() const;

    static inline bool DEBUG_ON = true, BUTTON_ON = false;

    UPDATE_PROC_DEBUG_CAMERA s_clsProc;
    Ref<Object>              m_objButton;
};
