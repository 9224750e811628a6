// The six tools that can be coloured. A touch opens that tool's board; Zefa asks what the player would like.
#pragma once
#include "engine/Component.hpp"
#include "engine/look/Sprite.hpp"
#include "game/Menu/Common/MenuScene.hpp"
#include "game/kitchen/eZEFACOMMENT.hpp"

class ZefaMessageEx;
class task_ColorChangeOne;
class task_SpriteButton;

// The board that the tools hang on, in two columns.
class MENU_SelectToolColor_BoardData : public Component {
public:
    Template<>  p_ButtonData;
    Ref<Object> p_RightPosObj, p_LeftPosObj;    // the top of each column
};

class MENU_SelectToolColor : public MenuScene {
public:
    static constexpr float BUTTON_IN_CNT    = 10;    // 60ths of a second
    static constexpr float BUTTON_OUT_CNT   = 2;
    static constexpr float P_Z_2D_TOOL_ICON = 1;
    static constexpr float SCA_2D_TOOL_ICON = 1.5f;
    static constexpr float DIV_Y_2D_BUTTON  = -150;
    static constexpr vec3  POS_COLOR_CHANGE_ONE_OBJ{0, -10, -2};

    static constexpr auto  ZEFA_COMMENT_SELECT00 = eZEFACOMMENT::MESS_ZEFA_U040;    // which tool?
    static constexpr auto  ZEFA_COMMENT_SELECT01 = eZEFACOMMENT::MESS_ZEFA_U310;    // which colour?
    static constexpr float ZEFA_MESSAGE_X = -254, ZEFA_MESSAGE_Y = -215;

    // Given by the scene.
    Ref<MENU_SelectToolColor_BoardData> p_ToolData;
    Ref<Object>                         p_ToolPosObj;      // where the tool on the colour board stands, in the main camera's world
    List<Sprite>                        p_ToolIconData;    // by tool
    Sprite                              p_TopIconData;
    Ref<Object>                         p_TopIconPosObj;
    Template<>                          p_objMGIconBase;
    Ref<Object>                         p_IconObj;    // sways, if there is one
    Template<>                          p_ColorChangeOneData;

    List<Ref<task_SpriteButton>> p_ButtonTask;    // by tool

    void created() override;
    void start() override;

private:
    enum : int { CHOOSE_TOOL = 2, TOOLS_OUT = 3, CHOOSE_COLOR = 4, REARM = 5, TOOLS_IN = 6 };

    void opened() override;
    void SetTouch(bool bOn) override;
    void choose() override;

    void hangUp(int tool);
    void chooseTool();
    void chooseColor();
    void setToolSize(float size);
    void say(eZEFACOMMENT comment);
    void goBack() { leave(MENUCHOICE_MODE::TOOL_COLOR_CHANGE, MENUCHOICE_MODE::MN_COMBI); }

    int                      s_MoveFlag = CHOOSE_TOOL;
    int                      s_TblNo    = -1;    // the chosen tool
    float                    s_Cnt      = 0;
    Ref<ZefaMessageEx>       m_clsZefaMessage;
    Ref<task_ColorChangeOne> s_ColorChangeTask;
};
