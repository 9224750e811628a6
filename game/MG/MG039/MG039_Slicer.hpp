// Flick cheese out of the bowl, onto a pizza that sways on Zefa's hand.
#pragma once
#include "game/MG/frames/MG_RoutineMain.hpp"
#include "game/model/ktModel_Camera.hpp"

class MG_Meter;
class scr039_Floor;
class scr039_Hand;

class MG039_Slicer : public MG_RoutineMain {
public:
    MOVE_CAMERA_PARA CAMERA_PARA_LOOK{100, {0, 8, 0}, {295, 0, 0}};    // nearer to the pizza that is done

    // In 60ths of a second.
    float CAMERA_MOVE_FRAME = 20, EFF_C_KIRA_FRAME = 30;

    // Of the ring of twinkles at the end: half its width and height, and its middle.
    vec2 EFF_C_KIRA_SIZE{315, 260}, EFF_C_KIRA_POS{0, 0};

    // Given by the scene.
    Ref<scr039_Floor> m_scrFloor;
    Ref<scr039_Hand>  m_scrHand;
    Ref<MG_Meter>     m_scrMeter;
    Ref<Object>       OBJ_SMILE;    // of a pizza that is covered

    MG039_Slicer()
    {
        CLEAR_MAX   = 30;
        p_TimeLimit = 720;
    }

    void InitSet() override;

private:
    void    setUpStart() override;
    Routine opening() override;
    Routine play() override;
    bool    isWaitingForPlayer() const override;
    void    stopPlay() override;

    bool isCovered();
};
