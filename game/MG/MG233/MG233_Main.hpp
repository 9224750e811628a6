// Wrap cabbage rolls, one after the other, and set them on a tray.
#pragma once
#include "game/MG/frames/MG_RoutineMain.hpp"
#include "game/model/ktModel_Camera.hpp"

class MG233_Food;

class MG233_Main : public MG_RoutineMain {
public:
    // In 60ths of a second.
    MOVE_CAMERA_PARA END_CAMERA_DATA;    // nearer to the rolls
    float            END_CAMERA_CNT = 30, EFF_C_KIRA_WAIT = 60;
    float            LEAP_HEIGHT = 8, LEAP_FRAME = 24;    // onto the tray
    float            WAVE_FRAME = 6;

    vec2  EFF_C_KIRA_SIZE{250, 250};    // of the ring of sparkles round each roll: half its width and height
    float ROLL_SIZE = 0.85f;            // there
    vec3  MENU_POS_SET{0, 40, 0};       // the kitchen's leaves fly up out of the picture, and ours drop in

    // Given by the scene.
    Template<MG233_Food> p_IngredData;
    Ref<Object>          OBJ_MANAITA, OBJ_TOOL;
    Ref<Object>          OBJ_BOWL, OBJ_MINCE;    // and what is in it
    List<Ref<Object>>    OBJ_PLACES;             // of the finished rolls

    MG233_Main()
    {
        CLEAR_MAX   = 5;
        p_TimeLimit = 3600;
    }

    const Ref<MG233_Food>& Get_Food() const { return m_scrFood.back(); }    // on the board

    void InitSet() override;

private:
    Routine opening() override;
    Routine play() override;
    Routine func_End();
    bool    isWaitingForPlayer() const override;
    void    stopPlay() override;

    Routine newLeaf();
    Routine keep(Ref<MG233_Food> food, Ref<Object> place);

    List<Ref<MG233_Food>> m_scrFood;    // the present one last
};
