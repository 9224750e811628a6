#pragma once
#include "engine/Component.hpp"
#include "game/core/ktSysDef.hpp"

class ktFontText;

// A coin with the number that the player gains or has to pay; it also books that. After SetInAnim(), SetChangeAnim() and SetOutAnim(),
// wait for CheckAnimEnd().
class task_DispCoin : public Component {
public:
    static constexpr float CHANGE_ANIM_CNT      = 40;
    static constexpr float IN_ANIM_CNT          = 20;
    static constexpr float IN_ANIM_AFTER_CNT    = 10;
    static constexpr float CANT_CHANGE_ANIM_CNT = 20;
    static constexpr float OUT_ANIM_CNT         = 20;

    static constexpr float SIZE_RATIO_LARGE            = 1.2f;    // the peak of popping in
    static constexpr float SIZE_RATIO_CHANGE_ANIM      = 0.4f;
    static constexpr float SIZE_RATIO_CANT_CHANGE_ANIM = 0.2f;
    static constexpr float DIV_RZ_CANT_CHANGE_ANIM     = 30;    // degrees
    static constexpr vec4  NG_COLOR{200 / 255.f, 200 / 255.f, 200 / 255.f, 1};

    Ref<ktFontText> p_FontObj;     // the label
    Template<>      p_FontData;    // the number that floats away

    // in_Pos has +x on the right on every layer.
    static Ref<task_DispCoin> SetInit(Ref<Object> in_Data, Ref<Object> in_OyaObj, vec3 in_Pos, int in_ChangeNum,
                                      eSYS_LAYER_DEF in_Layer = eSYS_LAYER_DEF::eL_2D_COM);

    void SetBaseSize(float in_BaseScale) { s_BaseScale = in_BaseScale; }    // before SetInAnim()
    void SetCoinNumDispOFF();
    void SetBookedAlready() { s_BookedFlag = true; }    // it only shows the change
    void SetInAnim(bool in_SEFlag = true);
    void SetChangeAnim(bool in_SEFlag = true);    // books the change, or refuses it. A loss is always one coin
    void SetOutAnim() { begin(SHRINK); }
    bool CheckAnimEnd() const { return s_MoveFlag == IDLE || s_MoveFlag == GONE; }
    bool CheckAnimOK_CoinNum() const;    // the player can pay
    void Release() { destroy(object); }

    void frame() override;

private:
    enum : int { IDLE = 0, POP_IN = 1, REST = 2, WOBBLE = 3, REFUSE = 4, SHRINK = 5, GONE = 6 };

    void  book() const;
    void  begin(int step);
    float advance(float frames, int next);
    void  SetNowScale(float ratio);

    eSYS_LAYER_DEF s_Layer    = eSYS_LAYER_DEF::eL_2D_COM;
    int            s_MoveFlag = IDLE, s_ChangeNum = 0;
    float          s_Cnt = 0, s_BaseScale = 1;
    bool           s_BookedFlag = false;
};

// The number that floats from the coin: a gain rises, a loss sinks.
class task_DispCoin_NumAnim : public Component {
public:
    static constexpr float DIV_Y_FONT_PLUS  = 48;
    static constexpr float DIV_Y_FONT_MINUS = -48;

    static void SetInit(Ref<Object> in_FontObj, vec3 in_Pos, int in_DispNum, float in_Scale, eSYS_LAYER_DEF in_Layer);

    void frame() override;

private:
    enum : int { MOVING = 0, DONE = 1 };

    int   s_DispNum = 0, s_MoveFlag = MOVING;
    float s_Cnt = 0, s_StartY = 0, s_Scale = 1;
};
