#include "game/Menu/SelectToolColor/MENU_SelectToolColor.hpp"
#include "engine/content/Filled.hpp"
#include "game/Common/tool/func_ObjPartColorChange.hpp"
#include "game/Menu/Common/MenuBoard.hpp"
#include "game/Menu/SelectToolColor/task_ColorChangeOne.hpp"
#include "game/kitchen/ZefaMessageEx.hpp"
#include "game/model/Common/Screen/ktSprite.hpp"
#include "game/model/ktMenu_Root.hpp"
#include "game/tasks/Counting.hpp"
#include "game/tasks/task_ModelEffect_Yureru.hpp"
#include "game/tasks/task_SpriteButton.hpp"

CONTENT(MENU_SelectToolColor_BoardData, p_ButtonData, p_RightPosObj, p_LeftPosObj);
CONTENT(MENU_SelectToolColor, inherited<MenuScene>, p_ToolData, p_ToolPosObj, filled(p_ToolIconData, 6), p_TopIconData, p_TopIconPosObj,
        p_objMGIconBase, p_IconObj, p_ColorChangeOneData);

constexpr int TOOL_NUM = int(eTOOL_CHG_COLOR_DEF::MAX);

// clang-format off
constexpr vec4 BUTTON_COLOR_DATA[TOOL_NUM] = {
    {255, 166, 166, 255},    // _FRYPAN
    {170, 180, 255, 255},    // _NABE
    {175, 255, 175, 255},    // _HOUCHOU
    {255, 255, 155, 255},    // _MANAITA
    {255, 195, 230, 255},    // _BOWL
    {165, 255, 255, 255},    // _MAT
};
// clang-format on

void MENU_SelectToolColor::created()
{
    for (int tool = 0; tool < TOOL_NUM; ++tool) hangUp(tool);
    MenuBoard::putIcon(p_objMGIconBase, p_TopIconData, p_TopIconPosObj);
}

void MENU_SelectToolColor::hangUp(int tool)
{
    const Ref<Object> column = tool % 2 == 0 ? p_ToolData->p_LeftPosObj : p_ToolData->p_RightPosObj;
    const Ref<Object> made   = copy(p_ToolData->p_ButtonData, column, {0, DIV_Y_2D_BUTTON * (tool / 2), 0});
    func_ObjPartColorChange::SetColor(made, BUTTON_COLOR_DATA[tool] / 255.f);

    const auto button = made->need<task_SpriteButton>();
    button->SetButtonAnimIn();
    p_ButtonTask.push_back(button);

    const Ref<Object> icon = ktSprite::EntrySprite(p_ToolIconData[tool]);
    icon->moveInto(made);
    icon->position = {0, 0, P_Z_2D_TOOL_ICON};
    icon->scale    = {SCA_2D_TOOL_ICON, SCA_2D_TOOL_ICON, 1};
    task_ModelEffect_Yureru::EntryRand(icon, eMODELEFFECT_MODE_DEF::ROT_Z);
}

void MENU_SelectToolColor::start()
{
    MenuScene::start();
    if (p_IconObj) task_ModelEffect_Yureru::EntryRand(p_IconObj, eMODELEFFECT_MODE_DEF::ROT_Z);
}

void MENU_SelectToolColor::opened() { say(ZEFA_COMMENT_SELECT00); }

void MENU_SelectToolColor::SetTouch(bool bOn)
{
    for (const auto& button : p_ButtonTask) button->SetButtonTouchOn(bOn);
}

void MENU_SelectToolColor::choose()
{
    switch (s_MoveFlag) {
    case CHOOSE_TOOL: chooseTool(); break;

    case TOOLS_OUT: {
        const bool areOut = countTo(s_Cnt, BUTTON_OUT_CNT);
        setToolSize(1 - s_Cnt / BUTTON_OUT_CNT);
        if (!areOut || m_clsZefaMessage->getStatus()) break;

        say(ZEFA_COMMENT_SELECT01);
        s_Cnt      = 0;
        s_MoveFlag = CHOOSE_COLOR;
        break;
    }
    case CHOOSE_COLOR: chooseColor(); break;

    case REARM:
        MenuBoard::rearm(p_ButtonTask[s_TblNo]);
        s_MoveFlag = TOOLS_IN;
        break;

    case TOOLS_IN: {
        const bool areIn = countTo(s_Cnt, BUTTON_IN_CNT);
        setToolSize(s_Cnt / BUTTON_IN_CNT);
        if (!areIn || m_clsZefaMessage->getStatus()) break;

        s_ColorChangeTask->Release();
        say(ZEFA_COMMENT_SELECT00);
        setAllTouch(true);
        s_TblNo    = -1;
        s_Cnt      = 0;
        s_MoveFlag = CHOOSE_TOOL;
        break;
    }
    }
}

void MENU_SelectToolColor::chooseTool()
{
    for (int tool = 0; tool < TOOL_NUM; ++tool) {
        if (!p_ButtonTask[tool]->IsButtonTouch()) continue;

        p_ButtonTask[tool]->SetButtonTouch_DirectOnOff(false);
        setAllTouch(false);
        m_clsZefaMessage->Close();
        s_TblNo           = tool;
        s_ColorChangeTask = task_ColorChangeOne::SetInit(p_ColorChangeOneData, p_ToolData->object, p_ToolPosObj, POS_COLOR_CHANGE_ONE_OBJ,
                                                         eTOOL_CHG_COLOR_DEF(tool));
        s_MoveFlag        = TOOLS_OUT;
        return;
    }
    if (isReturnChosen()) goBack();
}

void MENU_SelectToolColor::chooseColor()
{
    m_cmpLinkedMenuRoot->SetButtonTouch(!s_ColorChangeTask->CheckNowAnim());

    if (isReturnChosen()) {
        s_ColorChangeTask->SetStop();
        goBack();
    } else if (s_ColorChangeTask->CheckPushEnd()) {
        s_ColorChangeTask->SetOut();
        m_clsZefaMessage->Close();
        s_MoveFlag = REARM;
    }
}

void MENU_SelectToolColor::setToolSize(float size)
{
    for (const auto& button : p_ButtonTask) button->object->scale = {size, size, 1};
}

void MENU_SelectToolColor::say(eZEFACOMMENT comment)
{
    m_clsZefaMessage = ZefaMessageEx::SetZefaMessageEx(m_clsZefaMessage, object, comment, ZEFA_MESSAGE_X, ZEFA_MESSAGE_Y);
    m_clsZefaMessage->useMenuBack();
    m_clsZefaMessage->SetNoClosed();
}
