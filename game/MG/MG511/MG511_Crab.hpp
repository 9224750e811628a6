// Crack crab legs: bend the joint up and down until it gives way, and draw the meat out. Too wild a bend crushes the leg.
#pragma once
#include "game/MG/frames/MG_RoutineMain.hpp"
#include "game/model/ktModel_Camera.hpp"

class MG511_00;
class eff_PT_LightEx;

class MG511_Crab : public MG_RoutineMain {
public:
    // Drags, in pixels of a screen 640 high.
    float BEND_LENGTH   = 90;      // to either side
    float PULL_LENGTH   = 220;     // of the meat
    float CRUSH_SPEED   = 4000;    // a second
    int   s_BreakCntMax = 4;       // bends that break a joint
    float UpDeg         = 38;

    // In 60ths of a second.
    float CRUSH_FRAME = 40;
    float HOP_FRAME   = 24;
    float END_FRAME   = 60;

    MOVE_CAMERA_PARA LAST_CAMERA;    // the tower

    vec3 c_vec3ItemPosition{0, 60, -20};    // the kitchen's legs fly up out of the picture, and ours drops in

    // Given by the scene.
    Template<MG511_00> p_Obj;
    Template<>         p_Stick;
    Ref<Object>        MANAITA;
    Ref<Object>        p_Tower;    // its foot

    Ref<eff_PT_LightEx> m_FaseKira;    // flashes over meat that came out whole

    void InitSet() override;

    Ref<MG511_00> leg() const { return s_Model; }    // the one in hand

private:
    Routine opening() override;
    Routine play() override;

    Routine bend();
    Routine pull();
    Routine crush();
    Routine stack(vec3 from, int number);
    Routine leave(Ref<Object> shells);
    Routine nextLeg();
    Routine serve();

    Ref<MG511_00> s_Model;
    bool          s_bMiss = false;    // this leg is crushed
};
