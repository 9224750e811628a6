// What one variant whips. It stands on the food's template, beside a task_ModelDispChange whose looks are: the bowl as it comes, one for
// each ingredient, the stages of whipping, and last what stands there when the mixer has left.
#pragma once
#include "engine/Component.hpp"
#include "game/Common/eff/effPT_Sibuki_EX.hpp"
#include "game/MG/Common/MG_RecoveryWipe.hpp"

class task_ModelDispChange;
enum class TOOL_HANDMIXER_SWITCH_;

class MG061_HandMixer_Ingred : public Component {
public:
    static constexpr float MODEL_CHANGE_CNT = 20;

    // On the fast switch the surface leaps so high, once in so many 60ths of a second.
    static constexpr float DIV_Y_HAND_MIXER_WATER_MOVE = 1, HAND_MIXER_WATER_MOVE_CNT = 30;

    float HAND_MIXER_MAIN_ROLL_SPD_JYAKU = 30, HAND_MIXER_MAIN_ROLL_SPD_KYOU = 60;    // degrees in a 60th of a second, slow and fast

    List<Template<>>  p_InIngredData;    // poured in before the whipping, in this order
    eEFF_SIBUKI_COLOR p_SibukiColor = eEFF_SIBUKI_COLOR::CREAM;
    BICHA_TYPE_       p_BichaType   = BICHA_TYPE_::B24;
    Ref<Object>       p_HatObj;          // a dollop, for the mixer's handle
    float             p_SurfaceY = 0;    // over the bowl's foot
    Template<>        p_StartBowl;       // the bowl first jumps onto it; optional
    float             p_MainSetY = 0;    // ... and stands so much higher there

    void  SetPicNo(int in_No);
    void  SetSiwtchNo(TOOL_HANDMIXER_SWITCH_ in_SwitchNo) { s_SwitchNo = in_SwitchNo; }
    void  SetWhipped(float in_Ratio);
    void  SetEnd();
    float GetSurfaceY() const { return p_SurfaceY; }

    void SetHat(Ref<Object> in_Mixer);
    void GrowHat();    // each time

    void created() override;
    void frame() override;

private:
    Ref<task_ModelDispChange> s_Looks;
    TOOL_HANDMIXER_SWITCH_    s_SwitchNo{};
    float                     s_WaveCnt = 0;
};
