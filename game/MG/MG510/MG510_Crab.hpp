// Cut off a crab's ten legs: press the knife down on each one until it gives way.
#pragma once
#include "game/MG/frames/MG_RoutineMain.hpp"
#include "game/model/ktModel_Camera.hpp"

class MG510_00;

class MG510_Crab : public MG_RoutineMain {
public:
    // In 60ths of a second.
    float CUT_FRAME = 30;    // the knife is held down so long
    float TOOL_TIME = 6;     // from one leg to the next
    float HOP_FRAME = 24;    // a leg to its place
    float END_FRAME = 120;

    // Before each half of the legs the camera goes over to it: its distance, depth and tilt.
    float FirstCameraLen = 122, FirstCameraZ = -4, FirstCameraRot = 326, CAMERA_FRAME = 30;

    // Each cut shakes it: how far, how long a swing takes, and how many there are.
    vec3  CAMERA_SHAKE_VEC{0, 3, 1};
    float CAMERA_SHAKE_FRAME = 3;
    int   CAMERA_SHAKE_MAX   = 3;

    MOVE_CAMERA_PARA LAST_CAMERA;    // the full plate

    vec3 c_vec3ItemPosition{0, 60, -20};    // the kitchen's crab flies up out of the picture, and ours drops in

    // Given by the scene.
    Template<MG510_00> p_Obj;
    Ref<Object>        MANAITA, p_Tool;
    Ref<Object>        p_Plate;    // the legs lie in a ring round it

    MG510_Crab()
    {
        CLEAR_MAX   = 10;
        p_TimeLimit = 960;
    }

    void InitSet() override;

private:
    Routine opening() override;
    Routine play() override;
    bool    isWaitingForPlayer() const override { return MG_RoutineMain::isWaitingForPlayer() && !m_Flight; }

    void    lookAt(Ref<Object> leg);
    Routine shakeCamera();
    Routine cutLeg(Ref<Object> leg);
    Routine layOnPlate(Ref<Object> leg, int number);
    Routine serve();

    Ref<MG510_00> s_Model;
    Running       m_Flight;    // of the last leg that was cut off
};
