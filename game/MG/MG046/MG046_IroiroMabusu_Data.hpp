// What one variant coats, and where. Its stations stand in the order in which each piece visits them.
#pragma once
#include "engine/Component.hpp"
#include "game/model/ktModel_Camera.hpp"

class MG046_IroiroMabusu_Command;
class MG046_IroiroMabusu_IngredData;

class MG046_IroiroMabusu_Data : public Component {
public:
    float p_TimeLimit       = 10800;    // 60ths of a second
    float p_DivStartIngredY = 30;       // so high over the first station a new piece drops

    List<Ref<MG046_IroiroMabusu_Command>>         p_CommandTbl;
    List<Template<MG046_IroiroMabusu_IngredData>> p_IngredData;       // one for all pieces, or one for each
    List<Ref<Object>>                             p_EndPosData;       // where the coated pieces wait: so many are wanted
    MOVE_CAMERA_PARA                              p_EndCameraData;    // ... and are looked at

    // Of several stations: the view of all, from which each piece's way begins.
    MOVE_CAMERA_PARA p_StartCameraTbl;

    bool p_StartItemMoveFlag = false;    // the stations hop in, and the kitchen's food becomes the start bowl
};
