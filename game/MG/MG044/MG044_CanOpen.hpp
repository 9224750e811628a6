// Work the opener round a can, up and down in turn, and lift the lid before the rim is cut all round.
#pragma once
#include "game/MG/Common/MG_RecoveryWipe.hpp"
#include "game/MG/frames/MG_RoutineMain.hpp"
#include "game/model/ktModel_Camera.hpp"

class scr044_Food;

// What one variant opens.
struct MG044_MG_DATA {
    List<Template<scr044_Food>> m_resFood;     // one can after the other
    BICHA_TYPE_                 m_eBicha{};    // what they spill
};

class MG044_CanOpen : public MG_RoutineMain {
public:
    float            EFF_C_KIRA_WAIT = 60;
    vec2             EFF_C_KIRA_SIZE{320, 300}, EFF_C_KIRA_POS{0};    // of the ring of twinkles: half its width and height, and its middle
    MOVE_CAMERA_PARA END_CAMERA_DATA;                                 // into the can
    float            END_CAMERA_CNT = 30;

    List<MG044_MG_DATA> m_resIngreds;    // of each variant; given by the scene

    MG044_CanOpen() { p_TimeLimit = 540; }

    void InitSet() override;
    void ResultSet() override;

private:
    Routine opening() override;
    Routine play() override;
    bool    isWaitingForPlayer() const override;
    void    stopPlay() override;

    const MG044_MG_DATA& data() const { return m_resIngreds[variant(int(m_resIngreds.size()) - 1)]; }
    void                 Set_Script();

    Ref<scr044_Food> m_scrFood;
};
