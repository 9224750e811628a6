// Tap the knife: each tap is a chop, and what lies on the board gets smaller and smaller.
#pragma once
#include "game/MG/frames/MG_RoutineMain.hpp"
#include "game/model/ktModel_Camera.hpp"

class MG_Meter;
class scr025_Food;
class scr025_Hand;
class scr025_Hotyo;

class MG025_SupereChop : public MG_RoutineMain {
public:
    float            EFF_C_KIRA_WAIT = 60;
    MOVE_CAMERA_PARA END_CAMERA_DATA;    // nearer to the heap
    float            END_CAMERA_CNT = 30;

    // Of the ring of twinkles at the end: half its width and height, and its middle.
    vec2 EFF_C_KIRA_SIZE{250, 250}, EFF_C_KIRA_POS{0, 0};

    vec3 MENU_POS_SET{0, 50, 0};    // the kitchen's food flies up out of the picture, and ours comes in

    // Given by the scene.
    List<Template<scr025_Food>> p_FileData;    // of each variant
    Ref<scr025_Hotyo>           RES_HOTYO;
    Ref<scr025_Hand>            RES_HAND;
    Ref<Object>                 OBJ_MANAITA;
    Ref<MG_Meter>               MG_METER;

    MG025_SupereChop() { p_TimeLimit = 3600; }

    void InitSet() override;
    void ResultSet() override;

private:
    Routine opening() override;
    Routine play() override;

    void Set_Chop();

    Ref<scr025_Food> m_scrFood;
};
