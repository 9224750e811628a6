// The knife shows where three sinews lie in the meat: find and cut them again.
#pragma once
#include "game/MG/frames/MG_RoutineMain.hpp"
#include "game/model/ktModel_Camera.hpp"

class MG042_Food;

class MG042_Main : public MG_RoutineMain {
public:
    MOVE_CAMERA_PARA END_CAMERA_DATA;         // nearer to the last slice
    float            END_CAMERA_CNT  = 20;    // 60ths of a second, as the next
    float            EFF_C_KIRA_WAIT = 60;
    vec2 EFF_C_KIRA_SIZE{320, 150}, EFF_C_KIRA_POS{0, 50};    // of the ring of twinkles: half its width and height, and its middle

    // Given by the scene.
    List<Template<MG042_Food>> p_FileData;    // of each variant
    Ref<Object>                OBJ_MANAITA;

    MG042_Main();

    void InitSet() override;

    Ref<MG042_Food> GetFood() const { return m_scrFood; }
    bool            isWaitingForPlayer() const override;

private:
    Routine opening() override;
    Routine play() override;
    void    stopPlay() override;

    Routine func_Change();

    Ref<MG042_Food> m_scrFood;
};
