// Crack crab legs: bend the joint up and down until it gives way, and draw the meat out. Too wild a bend crushes the meat.
#pragma once
#include "game/MG/frames/MG_RoutineMain.hpp"
#include "game/model/ktModel_Camera.hpp"

class MG511_00;
class MG_Grip;
class eff_PT_LightEx;
struct Swipe;

class MG511_Crab : public MG_RoutineMain {
public:
    int   s_BreakCntMax = 4;               // bends that loosen a joint; on its way back through the middle it breaks
    float PlusPos = 54, MinusPos = -54;    // above and below, from there on it is bent: in pixels of a screen 640 high
    float UpDeg = 38, DownDeg = -38;       // it goes no farther

    // In 60ths of a second.
    float PULL_FRAME  = 30;    // the meat slides out
    float CRUSH_FRAME = 40;    // one sees what is crushed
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

    MG511_Crab()
    {
        CLEAR_MAX   = 10;
        p_TimeLimit = 3000;
    }

    void InitSet() override;

    Ref<MG511_00> leg() const { return s_Model; }    // the one in hand
    bool          isCrushed() const { return s_bMiss; }

private:
    Routine opening() override;
    Routine play() override;

    Routine bend();
    Routine pull();
    Routine spoil();
    Routine stack(vec3 from, int number);
    Routine leave(Ref<Object> shells);
    Routine nextLeg();
    Routine serve();

    void onSwipe(const Swipe& swipe);
    void crush();

    Ref<MG511_00> s_Model;
    Ref<MG_Grip>  m_scrGrip;          // while it is bent
    bool          s_bMiss = false;    // this leg is crushed
};
