// Work the opener round a can, up and down in turn, and lift the lid before the rim is cut all round.
#pragma once
#include "game/MG/frames/MG_RoutineMain.hpp"
#include "game/model/ktModel_Camera.hpp"

class scr044_Food;

class MG044_CanOpen : public MG_RoutineMain {
public:
    float            EFF_C_KIRA_WAIT = 60;
    MOVE_CAMERA_PARA END_CAMERA_DATA;    // into the can
    float            END_CAMERA_CNT = 30;

    List<Template<scr044_Food>> m_resIngreds;    // of each variant; given by the scene

    void InitSet() override;
    void ResultSet() override;

private:
    Routine opening() override;
    Routine play() override;
    bool    isWaitingForPlayer() const override;
    void    stopPlay() override;

    Ref<scr044_Food> m_scrFood;
};
