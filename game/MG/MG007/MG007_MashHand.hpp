// A fist that comes down where the player has tapped, and is drawn back.
#pragma once
#include "engine/Component.hpp"
#include "game/Sound/SoundManagerTable.hpp"

class task_ModelCircleJump;

class MG007_MashHand : public Component {
public:
    static constexpr float            c_fFrm_Rest = 5, c_fFrm_Rise = 8, c_fLen_Rise = 5;
    static constexpr std::string_view c_sTrayName = "TpCollider";
    static constexpr SE               c_seMiss    = SE::ZEFA4_MGCOM_FUKU;

    Call<> onMiss;    // it has hit nothing but the tray

    static Ref<MG007_MashHand> Entry(Template<MG007_MashHand> in_res, Ref<Object> in_objParent, vec3 in_vec3Pos, vec3 in_vec3Pos_Arrive,
                                     float in_fFrm_Arrive);

    void start() override;
    void frame() override;
    void contactBegan(const Contact& contact) override;

private:
    enum : int { FALLING = 0, STOPPED = 50, DONE = 99 };

    void miss();

    int                       m_iProc    = FALLING;
    float                     m_fCounter = 0;
    Ref<task_ModelCircleJump> m_cmpMove;
    vec3                      m_vec3Pos_Arrive{0};
    float                     m_fFrm_Arrive = 0;
};
