// Clean a squid: pull out the arms and the ink sac, cut off the fins, pull off the skin, and cut rings, with which the arms juggle.
#pragma once
#include "game/MG/frames/MG_RoutineMain.hpp"
#include "game/model/ktModel_Camera.hpp"

class MG502_00;
enum class MG502_ANIM;
enum class eTPSPEED_SIMPLE;

class MG502_Ika : public MG_RoutineMain {
public:
    // One view for each stage, and the last one of the rings.
    MOVE_CAMERA_PARA NUKI_CAMERA, SUMI_CAMERA, MIMI_CAMERA, KAWA_CAMERA, END_CAMERA;
    float            CAMERA_CNT = 10;    // in 60ths of a second, like these:

    float PULL_FRAME = 60, FAIL_FRAME = 60;    // arms and sac come out, or slip back
    float HOP_FRAME = 30;                      // what came off, to its place

    List<float> SPD_SLOW{666, 666, 666};    // the slowest pull that brings arms and sac out, in pixels a second, on each rank

    // The knife's way and time, for a fin and for a ring.
    float MIMI_CUT_LEN = 7, DOU_CUT_LEN = 7;
    float MIMI_CUT_FRAME = 60, DOU_CUT_FRAME = 18;

    float KawaLength     = 400;     // the skin is drawn so far, in pixels of a screen 640 high
    float PULL_OFF_FRAME = 0.7f;    // of that: the rest of the skin comes off by itself
    float EffectFrame    = 0.2f;    // ... from one sound to the next

    vec3 c_vec3ItemPosition{0, 60, 0};    // the kitchen's squid flies up out of the picture, and ours drops in

    // Given by the scene.
    Template<MG502_00> p_Obj;
    Ref<Object>        MANAITA, p_Tool;
    List<Ref<Object>>  p_Aside;    // where arms, fins and rings are laid
    List<Ref<Object>>  p_End;      // ... and at the end, with the tip

    MG502_Ika() { p_TimeLimit = 1440; }

    void Load() override;
    void InitSet() override;
    void ResultSet() override;

    Ref<MG502_00> squid() const { return s_Model; }

private:
    struct KnifeWay {
        float rot;    // on the screen
        vec3  angles;
        vec3  from, way;    // from where it cuts
        float frames;
    };
    KnifeWay along() const;    // a fin's edge
    KnifeWay down() const;     // ... and through a ring

    Routine opening() override;
    Routine play() override;
    void    stopPlay() override;

    Routine MainFuncDou();     // the arms
    Routine MainFuncSumi();    // the ink sac
    Routine MainFuncMimi();    // the fins
    Routine MainFuncKawa();    // the skin
    Routine MainFuncCut();     // the rings

    Routine juggle();

    Routine swipe(Ref<Object> locator);    // s_nThrowResult tells how fast it was
    Routine cut(Ref<Object> locator, KnifeWay way, Call<void(float)> follow);
    Routine tweenSet(MG502_ANIM animation, float from, float to, float length);
    Routine lookAt(const MOVE_CAMERA_PARA& view);

    void layAside(Ref<Object> part);
    void hop(Ref<Object> piece, Ref<Object> place);

    Ref<MG502_00>     s_Model;
    eTPSPEED_SIMPLE   s_nThrowResult{};
    List<Ref<Object>> s_Pieces;    // that came off, in that order
    int               s_CutNum = 0;
    MINIGAMESCORE     s_Result = MINIGAMESCORE::BAD_ZERO;    // it rises with the stages
    Template<>        PART_BICHA;
};
