// Fillet a cod: saw off head and tail, lead the knife along the bone from both sides, and take off what is loose.
#pragma once
#include "game/MG/frames/MG_RoutineMain.hpp"
#include "game/model/ktModel_Camera.hpp"

class MG521_00;
class MG_Grip;
class eff_PT_LightEx;
enum class MG521_ANIM;
enum class MG521_LOCATOR;
enum class SE;

class MG521_Tara : public MG_RoutineMain {
public:
    float SLIDE        = 90;        // of a saw stroke to either side, in pixels of a screen 640 high
    float SLIDE_MOD    = 0.045f;    // it follows the finger so far, for each of those
    float SLIDE_MOD_Y  = 0.12f;     // ... and sinks so deep, for each unit of its way
    int   HEAD_CUT_NUM = 6;         // strokes from end to end that saw through

    int         CUT_NUM = 3;                        // strokes along the fish,
    List<float> CUT_MOVE_LENGTH{21, 21, 21, 21};    // and the knife's way in them: each fillet from the front and from the back
    float       CUT_CAMERA_MOD = 1;                 // so much of it the camera goes along

    bool TURN_IN_PARTS = false;    // the fish also turns over when the finger is lifted within the circle

    // In 60ths of a second.
    float CUT_FRAME    = 30;    // the knife goes on by itself after each stroke,
    float TURN_FRAME   = 30;    // the fish after a circle,
    float OFF_FRAME    = 30;    // and what is pulled off
    float CAMERA_FRAME = 30;
    float HOP_FRAME    = 60;
    float END_FRAME    = 30;

    float KNIFE_SECONDS = 0.5f;

    MOVE_CAMERA_PARA HEAD_CAMERA, TAIL_CAMERA, FRONT_CAMERA, BACK_CAMERA, TURN_CAMERA, END_CAMERA;

    vec3 c_vec3ItemPosition{0, 60, 0};    // the kitchen's fish flies up out of the picture, and ours drops in

    // Given by the scene.
    Template<MG521_00> p_Obj;
    Ref<Object>        MANAITA, p_Tool;
    Ref<Object>        p_Pot;     // what is no fillet makes broth
    Ref<Object>        p_Done;    // where the upper fillet waits
    List<Ref<Object>>  p_End;     // the upper and the lower one

    Ref<eff_PT_LightEx> m_FaseKira;    // flashes over each step that is done

    MG521_Tara() { p_TimeLimit = 2040; }

    void InitSet() override;
    void ResultSet() override;

private:
    Routine opening() override;
    Routine play() override;

    Routine sawOff(MG521_LOCATOR locator, Ref<Object> part, MOVE_CAMERA_PARA camera);
    Routine cutAlong(MG521_ANIM animation, MOVE_CAMERA_PARA camera);
    Routine turnFish();
    Routine pullOff(MG521_ANIM animation, MG521_LOCATOR locator, SE se);
    Routine layOut();

    Ref<MG_Grip> gripToTheLeft(Ref<Object> spot);
    Routine      lookAt(MOVE_CAMERA_PARA view);
    void         bringKnife(vec3 place, vec3 angles);
    void         takeKnifeAway();

    Routine intoPot(Ref<Object> part);
    void    hop(Ref<Object> fillet, Ref<Object> place);

    Ref<MG521_00> s_Model;
    Ref<Object>   s_Upper;    // the fillet that is done
    MINIGAMESCORE s_Result = MINIGAMESCORE::BAD_ZERO;
};
