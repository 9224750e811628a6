// Fillet a cod: saw off head and tail, lead the knife along the bone from both sides, and take off what is loose.
#pragma once
#include "game/MG/frames/MG_RoutineMain.hpp"
#include "game/model/ktModel_Camera.hpp"

class MG521_00;
class eff_PT_LightEx;
enum class MG521_ANIM;
enum class MG521_LOCATOR;
enum class SE;

class MG521_Tara : public MG_RoutineMain {
public:
    // Drags, in pixels of a screen 640 high.
    float SLIDE        = 90;     // of the saw, to either side
    float HEAD_CUT_NUM = 6;      // ways from end to end that saw through
    float CUT_LENGTH   = 460;    // along the fish, as long as it is seen
    float OFF_LENGTH   = 260;    // what is loose

    vec2 CUT_MOVE_LENGTH{-12, 9};    // the knife's way along the fish, from and to

    // In 60ths of a second.
    float CAMERA_FRAME = 30;
    float HOP_FRAME    = 60;
    float END_FRAME    = 30;

    float KNIFE_SECONDS = 0.5f;

    MOVE_CAMERA_PARA HEAD_CAMERA, TAIL_CAMERA, CUT_CAMERA, TURN_CAMERA, END_CAMERA;

    vec3 c_vec3ItemPosition{0, 60, 0};    // the kitchen's fish flies up out of the picture, and ours drops in

    // Given by the scene.
    Template<MG521_00> p_Obj;
    Ref<Object>        MANAITA, p_Tool;
    Ref<Object>        p_Pot;     // what is no fillet makes broth
    Ref<Object>        p_Done;    // where the upper fillet waits
    List<Ref<Object>>  p_End;     // the upper and the lower one

    Ref<eff_PT_LightEx> m_FaseKira;    // flashes over each step that is done

    void InitSet() override;
    void ResultSet() override;

private:
    Routine opening() override;
    Routine play() override;

    Routine sawOff(MG521_LOCATOR locator, Ref<Object> part, MOVE_CAMERA_PARA camera);
    Routine cutAlong(MG521_ANIM animation);
    Routine turnFish();
    Routine pullOff(MG521_ANIM animation, MG521_LOCATOR locator, SE se);
    Routine layOut();

    // The spot is led to the left. The sound climbs with it, note by note.
    Routine lead(Ref<Object> spot, float length, SE se, Call<void(float)> follow);

    Routine lookAt(MOVE_CAMERA_PARA view);
    void    bringKnife(vec3 place, vec3 angles);
    void    takeKnifeAway();

    Routine intoPot(Ref<Object> part);
    void    hop(Ref<Object> fillet, Ref<Object> place);

    Ref<MG521_00> s_Model;
    Ref<Object>   s_Upper;    // the fillet that is done
    MINIGAMESCORE s_Result = MINIGAMESCORE::BAD_ZERO;
};
