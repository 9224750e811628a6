// Recognises one swing of the device, a little back and then forth, and how hard it was.
#pragma once
#include "engine/Component.hpp"
#include "game/input/eTPSPEED.hpp"

class ktInput_Acc;

NAMED_ENUM(ACC_SWING_TYPE, XP, XM, YP, YM, ZP, ZM)
enum class ACC_SWING_MOVE_ { INIT, COMMAND_START_CHECK, COMMAND_END_CHECK, COMMAND };

class ktInput_Swing : public Component {
public:
    // In 60ths of a second.
    static constexpr float SWING_RESET_CNT    = 20;    // from the move back to the swing, at most
    static constexpr float SWING_CHECK_OK_CNT = 2;     // the swing is watched for so long

    // In units of gravity: the move back, then where each class of speed ends.
    static constexpr float ACC_SPD_RESET = 0.1f;
    static constexpr float ACC_SPD_AVOID = 0.2f, ACC_SPD_MIN = 0.35f, ACC_SPD_NORMAL = 0.6f, ACC_SPD_FAST = 0.9f;

    static Ref<ktInput_Swing> SetTask(ACC_SWING_TYPE SwingType);

    float           GetSwingAcc(ACC_SWING_TYPE SwingType) const;
    eTPSPEED        GetNowSpd(ACC_SWING_TYPE SwingType) const;
    eTPSPEED_SIMPLE GetNowSpd_Simple(ACC_SWING_TYPE SwingType) const;
    eTPSPEED        GetCommandSpd() const { return s_NowMaxSpd; }
    bool            CheckCommand() const { return s_MoveFlag == ACC_SWING_MOVE_::COMMAND; }
    void            Release();

    void frame() override;

private:
    float forwards() const;

    Ref<Object>      s_GameObj;
    Ref<ktInput_Acc> s_AccTask;
    ACC_SWING_TYPE   s_SwingType = ACC_SWING_TYPE::XP;
    ACC_SWING_MOVE_  s_MoveFlag  = ACC_SWING_MOVE_::INIT;
    float            s_Cnt       = 0;
    eTPSPEED         s_NowMaxSpd = eTPSPEED::NONE;
};
