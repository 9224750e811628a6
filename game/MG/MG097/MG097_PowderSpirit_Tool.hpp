// One variant's sieve with its powder. Each tap shakes it and tips it to that side; tipped too far, it flies off.
#pragma once
#include "engine/Component.hpp"
#include "game/Common/eff/effPT_Powder_EX.hpp"
#include "game/Common/eff/effPT_Smoke_EX.hpp"

class MG097_PowderSpirit_Tool : public Component {
public:
    static constexpr int   POWDER_SPIRIT_OUT_PLAY_MAX               = 5;    // steps: it flies off
    static constexpr int   POWDER_SPIRIT_COMMAND_PLUS_ANGLE_CNT_DIV = 2;    // a tap tips it by one step or so many
    static constexpr float POWDER_SPIRIT_ONE_MOVE_ROTATE            = 9;    // degrees of a step, and in a 60th of a second

    // In a 60th of a second.
    static constexpr float FUTTOBI_SPD = 2, FUTTOBI_ROLL_SPD = 20;

    static constexpr float ONE_WAVE_CNT = 10;    // it shakes so long after a tap
    static constexpr vec3  WAVE_DIV{2, 0, 0};

    static constexpr float FLOAT_CNT = 120, FLOAT_Y = 0.5f;    // it bobs over the bowl

    Ref<Object>       p_BaseObj;          // is shaken
    List<Ref<Object>> p_KonaObj;          // the powders in it, by the order in which they come
    Ref<Object>       p_BowlKonaObj;      // the heap in the bowl
    List<Template<>>  p_StartAnimKona;    // poured in before the play. None: the powder has come with the sieve

    float DIV_Y_POWDER_SPIRIT_ROTATE_ITEM_MOVE = 3;    // it rises so far until it flies off

    // From its middle to the two guides, in pixels of a screen 640 high.
    float P_X_POWDER_SPIRIT_COMMAND_YAJI_L = 110, P_X_POWDER_SPIRIT_COMMAND_YAJI_R = 110;

    eEFF_POWDER_COLOR    p_CommandKona = eEFF_POWDER_COLOR::DEF;
    eEFF_SMOKE_APP_COLOR p_SmokeColor  = eEFF_SMOKE_APP_COLOR::_DEF;

    void SetKonaNum(int in_Num);            // so many powders are in
    void SetScaleYRatio(float in_Ratio);    // of the powder that is left
    void SetTouch(bool in_IsRight);
    void SetNextIn();                                      // it is back, and level
    vec3 GetPowderSpiritYajiPos(bool in_IsRight) const;    // it is tipped as the sieve is
    bool CheckFuttobiAnim() const { return s_FuttobiWay != 0; }

    void frame() override;

private:
    int   s_AngleCnt   = 0;    // steps: above 0, its right side hangs down
    float s_NowAngle   = 0;
    float s_FloatCnt   = 0;
    float s_NowY       = 0;
    float s_FuttobiWay = 0;    // 1: it flies to the right
};
