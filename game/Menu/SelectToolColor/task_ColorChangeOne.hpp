// The board on which one tool tries its colours on. Only the decide button keeps the choice.
// Its menu waits for CheckPushEnd(), calls SetOut() and releases it.
#pragma once
#include "engine/Component.hpp"
#include "engine/look/Sprite.hpp"
#include "game/Common/tool/eTOOL_CHG_COLOR_DEF.hpp"
#include "game/kitchen/zefaFunc_Menu.hpp"

class task_SpriteButton;

class task_ColorChangeOne : public Component {
public:
    // Times in 60ths of a second, turns in degrees.
    static constexpr float IN_ANIM_CNT      = 10;
    static constexpr float OUT_ANIM_CNT     = 10;
    static constexpr float ROT_CNT          = 600;    // one whole swing of the tool
    static constexpr float DIV_ITEM_ROT_Y   = 20;     // to each side
    static constexpr float SIZE_RATIO_BASE  = 1;
    static constexpr float SIZE_RATIO_LARGE = 1.2f;
    static constexpr vec3  POS_ON_OBJ{0, 0, -1};
    static constexpr vec3  NG_ICON_POS{0, 0, -2};
    static constexpr vec3  RETURN_SCALE{1.5f};

    enum : int { DECIDE = 0, CLOSE = 1, COLOR = 2 };    // among the buttons and their places; the colours follow slot by slot

    // Given by the template, menu/colours/board.
    float             ITEM_ROT_X = 0;
    List<Template<>>  p_ButtonData;
    List<Ref<Object>> p_ButtonPosObj;
    Template<>        p_ColorButtonData;    // the white swatch on a colour's button
    Template<>        p_objMGIconBase;
    Sprite            p_NGIconData;    // covers a colour that is not won yet
    Ref<Object>       p_CheckObj;      // the tick on the colour that is shown

    // By tool: its model, and how that is shown off round its own middle. The quests show their presents the same way.
    List<Template<>> p_ToolData;
    List<vec3>       p_ToolDivCenter, p_ToolBaseRot, p_ToolBaseScale;

    // By colour number, from 0 to 255: a swatch that is released, and one that is held.
    // clang-format off
    List<MENU_BUTTON_COLOR_DATA> s_ButtonColorData{
        {{255,   0,   0, 255}, {255, 128, 128, 255}},    // red
        {{  0,   0, 255, 255}, {128, 128, 255, 255}},    // blue
        {{255, 204,   0, 255}, {255, 230, 128, 255}},    // yellow
        {{  0, 255,   0, 255}, {128, 255, 128, 255}},    // green
        {{255, 152, 208, 255}, {255, 204, 232, 255}},    // pink
        {{166,   8, 240, 255}, {211, 132, 248, 255}},    // purple
        {{255, 100,   0, 255}, {255, 178, 138, 255}},    // orange
        {{255, 255, 255, 255}, {255, 255, 255, 255}},    // white
        {{ 80,  80,  80, 255}, {168, 168, 168, 255}},    // black
        {{178, 178, 178, 255}, {217, 217, 217, 255}},    // silver
    };
    // clang-format on

    static Ref<task_ColorChangeOne> SetInit(Template<> in_Obj, Ref<Object> in_OyaModel, Ref<Object> in_3DParentObj, vec3 in_SetPos,
                                            eTOOL_CHG_COLOR_DEF in_ToolNo);

    bool CheckNowAnim() const { return s_MoveFlag != ACTIVE && s_MoveFlag != ENDED; }
    bool CheckPushEnd() const { return s_MoveFlag == DECIDED || s_MoveFlag == CLOSED; }
    bool CheckEnd() const { return s_MoveFlag == ENDED; }
    void SetOut() { s_MoveFlag = SCALE_OUT; }
    void SetStop() { SetTouch(false); }
    void Release();

    Ref<task_SpriteButton> GetButton(int no) const { return s_ButtonTask[no]; }

    void created() override;
    void start() override;
    void frame() override;

private:
    enum : int { SCALE_IN = 0, ACTIVE = 1, DECIDED = 2, CLOSED = 3, SCALE_OUT = 4, ENDED = 5 };

    bool isOpen(int slot) const;
    void SetInitButton();
    void SetButtonColor(int slot, bool isHeld);
    void SetTouch(bool bOn);
    void setSize(float size);
    void show(int slot);
    void swing();
    void takeColor();
    void decide();

    eTOOL_CHG_COLOR_DEF          s_ToolNo    = eTOOL_CHG_COLOR_DEF::MAX;
    int                          s_ToolColNo = 0;    // the slot that is shown
    int                          s_MoveFlag  = SCALE_IN;
    float                        s_Cnt = 0, s_RotCnt = 0;
    List<Ref<task_SpriteButton>> s_ButtonTask;
    List<Ref<Object>>            s_ColorButtonOnObj;
    Ref<Object>                  s_3DParentObj, s_ToolObj, s_ToolMainObj;    // one inside the other
};
