// Pound a thick slice of meat until it is wide and soft, or prick a piece of chicken with the fork.
#pragma once
#include "game/MG/frames/MG_RoutineMain.hpp"
#include "game/model/ktModel_Camera.hpp"

class MG043_Food;
class MG_Meter;

class MG043_Main : public MG_RoutineMain {
public:
    MOVE_CAMERA_PARA END_CAMERA_DATA;    // nearer to the meat that is done
    float            END_CAMERA_CNT  = 20;
    float            EFF_C_KIRA_WAIT = 60;
    vec2             EFF_C_KIRA_SIZE{320, 300}, EFF_C_KIRA_POS{0};    // of the ring of twinkles: half its width and height, and its middle

    // Given by the scene.
    List<Template<MG043_Food>> m_resIngred;    // of each variant
    Ref<Object>                OBJ_MANAITA;
    Ref<MG_Meter>              MG_METER;

    MG043_Main() { p_TimeLimit = 300; }

    void InitSet() override;
    void ResultSet() override;

private:
    Routine opening() override;
    Routine play() override;
    bool    isWaitingForPlayer() const override;
    void    stopPlay() override;

    Ref<MG043_Food> m_scrFood;
};
