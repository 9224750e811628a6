// Peel shrimps: waggle the head until it is loose, pull it off, and push off first the shell, then the legs.
#pragma once
#include "game/MG/frames/MG_RoutineMain.hpp"
#include "game/model/ktModel_Camera.hpp"

class MG520_00;
class eff_PT_LightEx;
enum class MG520_ANIM;

class MG520_Ebi : public MG_RoutineMain {
public:
    // Of the waggled head's animation.
    static constexpr float MG520_SHRIMP_ANIM_UP = 0.25f, MG520_SHRIMP_ANIM_CENTER = 0.5f;

    // Drags, in pixels of a screen 640 high, and parts of them.
    float m_fDistShake     = 90;
    float HEAD_SHAKE_JUDGE = 0.6f;    // of that: a waggle counts from there on
    int   HEAD_SHAKE_NUM   = 6;       // ways to the other side
    float BackLength = 380, LegLength = 340;
    float PULL_OFF_FRAME = 0.7f;    // the rest comes off by itself
    float EffectFrame    = 0.1f;    // from one rustle to the next

    // In 60ths of a second.
    float OFF_FRAME = 10;    // the rest of a pull
    float FLY_FRAME = 30;    // a head to its lemon
    float HOP_FRAME = 30;    // a peeled shrimp to its place

    MOVE_CAMERA_PARA END_CAMERA_DATA;    // nearer to what is done
    float            END_CAMERA_CNT = 30, EFF_C_KIRA_WAIT = 60;

    vec3 c_vec3ItemPosition{0, 60, 0};    // the kitchen's dish flies up out of the picture, and ours drop in

    // Given by the scene.
    Template<MG520_00> p_Obj;
    Ref<Object>        MANAITA;
    List<Ref<Object>>  p_Lemon;    // each gets the head of one shrimp
    List<Ref<Object>>  p_Done;     // where the peeled ones lie
    List<Ref<Object>>  p_End;      // ... and at the end

    Ref<eff_PT_LightEx> m_FaseKira;    // flashes when a part is loose

    MG520_Ebi()
    {
        CLEAR_MAX   = 3;
        p_TimeLimit = 1320;
    }

    void InitSet() override;

    Ref<MG520_00> shrimp() const { return s_Model; }    // the one in hand

private:
    Routine opening() override;
    Routine play() override;

    Routine waggleHead();
    Routine pullOff(MG520_ANIM animation, Ref<Object> locator, float rot, float length);
    Routine putHat(Ref<Object> head, Ref<Object> lemon);
    Routine nextShrimp();
    Routine layOut();

    void burstStars(vec3 place);
    void rustle(Ref<Object> at);
    void hop(Ref<Object> peeled, Ref<Object> place);

    Ref<MG520_00>     s_Model;
    List<Ref<Object>> s_Peeled;
};
