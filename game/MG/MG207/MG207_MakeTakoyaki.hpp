// Nine balls bake in one plate, and each gets ready at its own time. A small circle on it turns it over.
#pragma once
#include "game/MG/frames/MG_RoutineMain.hpp"
#include "game/model/ktModel_Camera.hpp"

class MG207_MakeTakoyaki_Ingred;
class eff_PT_AreaKira;
class eff_PT_MGNormalSmoke;

class MG207_MakeTakoyaki : public MG_RoutineMain {
public:
    float            QUICK_HEAT    = 1;      // while none is ready, the others bake so much faster: nobody has to wait
    float            INIT_ANIM_CNT = 180;    // arrows show how, before it begins; in 60ths of a second
    int              INIT_YAJI_NUM = 9;      // ... on so many balls, from the one that is ready first
    float            P_Y_YAJI_ICON = 50;     // each with a twinkle so far above it, on the screen
    float            END_WAIT_CNT  = 60;
    MOVE_CAMERA_PARA END_CAMERA_DATA;

    // Given by the scene.
    Ref<Object>                         p_PlateObj;
    Ref<eff_PT_MGNormalSmoke>           p_BackSmokeData;
    Ref<eff_PT_AreaKira>                p_AreaKiraData;    // when all are turned well
    Template<MG207_MakeTakoyaki_Ingred> p_IngredData;

    MG207_MakeTakoyaki()
    {
        GameStatusFlag = F_GAME_STATUS_NO_TIMER;
        CLEAR_MAX      = 9;
    }

    void InitSet() override;

    const List<Ref<MG207_MakeTakoyaki_Ingred>>& balls() const { return s_IngredTask; }    // in the order in which they get ready

private:
    Routine opening() override;
    Routine play() override;

    void    SetIngred();
    bool    bakeAll();
    void    SetYaji();
    Routine cheer();

    List<Ref<MG207_MakeTakoyaki_Ingred>> s_IngredTask;
    Ref<MG207_MakeTakoyaki_Ingred>       s_Guided;    // the arrow lies on it
};
