#pragma once
#include "game/Common/tool/Tool.hpp"
#include "game/core/ktSysDef.hpp"

class Camera;

// Y_MOVE: it hops. LEFT_UP: it hops and tilts. ANIM: someone else moves it.
NAMED_ENUM(TOOL_MIXER_FUTA_ANIM_KIND, NONE, Y_MOVE, LEFT_UP, ANIM, MAX)

// The dough mixer and the food processor. They sway while they run, and their lids ("futa") rattle.
class tool_mixer_Base : public Tool<tool_mixer_Base> {
public:
    static constexpr float FUTA_SOUND_CNT    = ktSysDef::ktCHG_FPS60(10);
    static constexpr float FUTA_ANIM_CNT     = ktSysDef::ktCHG_FPS60(10);
    static constexpr float DIV_Y_FUTA_ANIM   = 1;
    static constexpr float DIV_FUTA_ANIM_ROT = 5;    // degrees

    Ref<Object>               p_MainModel;
    Ref<Object>               p_SwitchModel;
    Ref<Object>               p_IngredSetPosObj;
    Ref<Object>               p_FutaSwitch;    // only where the lid is pressed to run it
    Ref<Object>               p_FutaSetPosObj;
    Ref<Object>               p_FutaYajiPosObj;
    std::string               SWITCH_ANIM_NAME;
    TOOL_MIXER_FUTA_ANIM_KIND p_BaseFutaAnimKind = TOOL_MIXER_FUTA_ANIM_KIND::Y_MOVE;
    float                     DIV_X_FUTA_FUTTOBI = 0, P_Y_FUTA_FUTTOBI = 0;    // how far and how high the lid flies off

    static Ref<tool_mixer_Base> GetMixerComponent(Ref<Object> in_OvenObj) { return GetComponent(in_OvenObj); }

    Ref<Object> GetIngredSetPosObj() const { return p_IngredSetPosObj; }
    Ref<Object> GetSwitchObj() const { return p_SwitchModel; }
    Ref<Object> GetFutaObj() const { return s_FutaModel; }
    Ref<Object> GetFutaSwitchObj() const { return p_FutaSwitch; }
    Ref<Object> GetFutaSetPosObj() const { return p_FutaSetPosObj; }
    Ref<Object> GetFutaYajiPosObj() const { return p_FutaYajiPosObj; }

    float                     GetDIV_X_FUTA_FUTTOBI() const { return DIV_X_FUTA_FUTTOBI; }
    float                     GetP_Y_FUTA_FUTTOBI() const { return P_Y_FUTA_FUTTOBI; }
    TOOL_MIXER_FUTA_ANIM_KIND GetBaseFutaAnimKind() const { return p_BaseFutaAnimKind; }

    void InitFutaModel(Template<> FutaModelData);    // before all else that concerns the lid
    void SetSwitchCollis();
    void SetFutaCollis();

    void SetSwitchON() { showSwitch(1); }
    void SetSwitchOFF() { showSwitch(0); }

    // in_WaveCntMax: frames for one swing to and fro. With in_RestartFlag, where it is now becomes the middle.
    void SetWaveAnimON(float in_WaveCntMax, float in_WaveDiv, bool in_RestartFlag);
    void SetWaveAnimOFF();

    void SetFutaAnim(TOOL_MIXER_FUTA_ANIM_KIND in_FutaAnimKind);
    void AddFutaBaseY(float in_AddY);

    bool CheckButtonTouchJust(Ref<Camera> in_Camera) const;
    bool CheckButtonTouch(Ref<Camera> in_Camera) const;
    bool CheckFutaTouchJust(Ref<Camera> in_Camera) const;

    void start() override;
    void frame() override;

private:
    void showSwitch(float time);
    void sway();
    void rattleLid();

    Ref<Object>               s_FutaModel;
    TOOL_MIXER_FUTA_ANIM_KIND s_FutaAnimKind = TOOL_MIXER_FUTA_ANIM_KIND::NONE;
    float                     s_FutaAnimCnt = 0, s_FutaSoundCnt = 0, s_FutaBaseY = 0;

    bool  s_WaveFlag = false;
    float s_WaveCnt = 0, s_WaveCntMax = 0, s_WaveDiv = 0, s_BaseX = 0;
};
