// Shell boiled eggs: tap their shells to bits. The bare eggs wait behind the next one and watch.
#pragma once
#include "game/MG/frames/MG_RoutineMain.hpp"
#include "game/model/ktModel_Camera.hpp"

class MG033_00;

class MG033_Egg : public MG_RoutineMain {
public:
    // In 60ths of a second.
    float SHAKE_CNT     = 2;     // the egg gives way under the finger, and comes back
    float SHAKE_LEN     = 5;     // ... so far
    int   ShakeCnt      = 1;     // ... so often
    float END_WAIT_TIME = 60;    // a bare egg is looked at
    float LAST_WAIT_CNT = 100;

    vec2  EFF_C_KIRA_SIZE{200, 200}, EFF_C_KIRA_POS{0};    // twinkles round a bare egg
    float EFF_C_KIRA_FRAME = 30;
    int   EFF_C_KIRA_MAX   = 15;

    MOVE_CAMERA_PARA END_CAMERA_DATA;    // all three
    float            END_CAMERA_CNT = 30;

    Template<MG033_00> p_Obj;        // the egg
    Ref<Object>        p_EggPos;     // where it stands
    List<Ref<Object>>  p_BarePos;    // where the bare ones wait

    MG033_Egg()
    {
        CLEAR_MAX   = 3;
        p_TimeLimit = 1800;
    }

    void Load() override;
    void InitSet() override;

    Ref<MG033_00> egg() const { return s_Model; }
    using MG_RoutineMain::isWaitingForPlayer;

private:
    Routine opening() override;
    Routine play() override;

    Routine shell();
    Routine knock(int piece);
    void    showGuide();
    void    makeRoom();    // for the next egg

    Ref<MG033_00>       s_Model;
    List<Ref<MG033_00>> s_Bare;
    Template<>          pPowder_11_00, pPowder_11_01, pTouch;
};
