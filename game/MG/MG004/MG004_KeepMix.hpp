// Stir: so many rounds with the finger, counted down beside the pot. It is done when the spoon has run on to its place.
#pragma once
#include "game/MG/MG004/MG004_Command.hpp"
#include "game/Sound/SoundManagerTable.hpp"

class ktTouchCheck_Roll;

class MG004_KeepMix : public MG004_Command {
public:
    static constexpr float c_fInputWidth    = 500;    // pixels
    static constexpr float c_fMeterAppFrame = 4;
    static constexpr SE    c_seMazeru       = SE::SE_KYOTSU_BOUL_MAZERU;

    bool IsStirring() const { return m_iProc == c_iProc_InputWait; }

    void SetFailure() override;
    void frame() override;

private:
    enum : int { c_iProc_InputWait = 2, c_iProc_Direction = 3, c_iProc_EffWait = 4 };

    void prepare() override;
    void endRound();
    void releaseRoll();
    void leave();
    void showCount();

    Ref<ktTouchCheck_Roll> m_cmpRoll;
    int                    m_iMixNum = 0;    // still to go
};
