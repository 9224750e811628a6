// Draw a ring round each sprout of three potatoes: a spoon digs it out.
#pragma once
#include "game/MG/frames/MG_RoutineMain.hpp"

class scr058_Food;
class scr058_Pot;

class MG058_PickBud : public MG_RoutineMain {
public:
    float LINE_LENGTH     = 200;    // of the finger's trail
    float EFF_C_KIRA_WAIT = 60;
    vec2  EFF_C_KIRA_SIZE{200, 200}, EFF_C_KIRA_POS{0};    // of the ring of twinkles: half its width and height, and its middle

    // Given by the scene.
    List<Ref<scr058_Food>> m_resIngreds;            // in the order of play
    Ref<Object>            m_objLinkedPutObject;    // there they wait
    Ref<scr058_Pot>        p_Pot;

    MG058_PickBud() { p_TimeLimit = 1740; }

    void InitSet() override;
    void ResultSet() override;

    Ref<scr058_Food> GetFood() const { return m_resIngreds[std::min(s_ClearNum, int(m_resIngreds.size()) - 1)]; }

private:
    Routine opening() override;
    Routine play() override;
    bool    isWaitingForPlayer() const override;
    void    stopPlay() override;
};
