// Tear the leaves off a head of lettuce or cabbage, to the right and to the left in turn, before the short time is over.
#pragma once
#include "game/MG/frames/MG_RoutineMain.hpp"
#include "game/model/ktModel_Camera.hpp"

class eff_PT_AreaKira;
class scr015_Food;

class MG015_TakeLettuce : public MG_RoutineMain {
public:
    float            EFF_C_KIRA_WAIT = 60;
    MOVE_CAMERA_PARA END_CAMERA_DATA;    // nearer to the leaves
    float            END_CAMERA_CNT = 30;
    vec3             MENU_POS_SET{0, 50, 0};    // the kitchen's head flies up out of the picture, and ours drops in

    // Given by the scene.
    List<Template<scr015_Food>> m_resIngreds;    // of each variant
    Ref<Object>                 OBJ_MANAITA;
    Ref<eff_PT_AreaKira>        m_cmpLinkedAreaKira;

    MG015_TakeLettuce() { p_TimeLimit = 360; }

    void InitSet() override;
    void ResultSet() override;

private:
    Routine opening() override;
    Routine play() override;
    bool    isWaitingForPlayer() const override;
    void    stopPlay() override;

    Ref<scr015_Food> m_scrFood;
};
