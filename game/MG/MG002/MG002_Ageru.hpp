// Fry in deep oil: each food is dragged from its tray into the pot, and when it is golden onto the rack.
#pragma once
#include "game/MG/frames/MG_RoutineMain.hpp"
#include "game/model/ktModel_Camera.hpp"

class MG002_Ageru_Sub;
class MG002_DATA;

class MG002_Ageru : public MG_RoutineMain {
public:
    // Amounts, in 60ths of a second unless they say otherwise. A scene may change them.
    float            SUIMEN_Y          = 11.50831f;                      // so high the oil rises in the pot
    float            FRAME_SUIMEN_MOVE = 40, FRAME_SUIMEN_SCALE = 20;    // ... and spreads
    float            BAT_Z          = 9;                                 // here the rack comes to stand
    float            FRAME_BAT_MOVE = 30;
    MOVE_CAMERA_PARA END_CAMERA_DATA;    // nearer to the full rack
    float            END_CAMERA_CNT = 30, END_LOOK_CNT = 50;

    // Given by the scene.
    List<Template<MG002_DATA>> m_objMGPrefab_Array;    // by variant
    Ref<MG002_Ageru_Sub>       m_compMGSub;
    Ref<Object>                m_objNabe, m_objSuimen;

    void InitSet() override;
    void ResultSet() override;

private:
    float   timeLimit() const override;
    Routine opening() override;
    Routine play() override;
    bool    isWaitingForPlayer() const override;

    Ref<MG002_DATA> m_data;
};
