#include "game/Menu/SelectToolColor/task_ColorChangeOne.hpp"
#include "engine/content/Filled.hpp"
#include "game/Common/tool/ToolColorTbl.hpp"
#include "game/Common/tool/Tool_Common.hpp"
#include "game/Common/tool/func_ObjPartColorChange.hpp"
#include "game/Common/tool/tool_hotyo_00.hpp"
#include "game/Menu/Common/MenuBoard.hpp"
#include "game/Sound/SoundManager.hpp"
#include "game/gameflow/GameSecret_Item.hpp"
#include "game/gameflow/Table/zefaTextTable.hpp"
#include "game/gameflow/zefaSaveData.hpp"
#include "game/kitchen/zefaKitchen.hpp"
#include "game/model/ktModelUtil.hpp"
#include "game/model/ktModel_Material.hpp"
#include "game/tasks/Counting.hpp"
#include "game/tasks/task_QuestionTouchAnim.hpp"
#include "game/tasks/task_SpriteButton.hpp"

CONTENT(task_ColorChangeOne, ITEM_ROT_X, filled(p_ButtonData, 3), filled(p_ButtonPosObj, 10), p_ColorButtonData, p_objMGIconBase,
        p_NGIconData, p_CheckObj, filled(p_ToolData, 6), filled(p_ToolDivCenter, 6), filled(p_ToolBaseRot, 6), filled(p_ToolBaseScale, 6),
        filled(s_ButtonColorData, 10));
CONTENT(MENU_BUTTON_COLOR_DATA, BaseColor, PushColor);

namespace {

constexpr vec4 NG_COLOR{120, 120, 120, 255}, BUTTON_BOARD_COLOR{85, 175, 255, 255};

}

Ref<task_ColorChangeOne> task_ColorChangeOne::SetInit(Template<> in_Obj, Ref<Object> in_OyaModel, Ref<Object> in_3DParentObj,
                                                      vec3 in_SetPos, eTOOL_CHG_COLOR_DEF in_ToolNo)
{
    const auto board     = copy(in_Obj, in_OyaModel, in_SetPos)->need<task_ColorChangeOne>();
    board->s_ToolNo      = in_ToolNo;
    board->s_ToolColNo   = ToolColorTbl::GetTool_Col(in_ToolNo);
    board->s_3DParentObj = in_3DParentObj;
    board->SetInitButton();
    return board;
}

void task_ColorChangeOne::Release()
{
    Tool_Common::ClearTextureBuffer();
    destroy(s_ToolObj);
    destroy(object);
}

void task_ColorChangeOne::created()
{
    for (const int no : {DECIDE, CLOSE}) s_ButtonTask.push_back(MenuBoard::putButton(p_ButtonData[no], p_ButtonPosObj[no]));
    s_ButtonTask[DECIDE]->SetText(zefaTextTable::Get(eZEFA_TEXT::BTN_SELECT));
    s_ButtonTask[CLOSE]->SetButtonAnimIn();
    s_ButtonTask[CLOSE]->SetDef_Open(false);
    s_ButtonTask[CLOSE]->object->scale = RETURN_SCALE;

    func_ObjPartColorChange::SetColor(object, BUTTON_BOARD_COLOR / 255.f);
    setSize(0);
}

void task_ColorChangeOne::SetInitButton()
{
    for (int slot = 0; slot < ToolColorTbl::c_iHaveColorMax; ++slot) {
        const auto button = MenuBoard::putButton(p_ButtonData[COLOR], p_ButtonPosObj[COLOR + slot]);
        button->SetButtonFreeTouch(true);
        s_ButtonTask.push_back(button);
        s_ColorButtonOnObj.push_back(copy(p_ColorButtonData, button->object, POS_ON_OBJ));
        if (isOpen(slot)) continue;

        ktModel_Material::SetTexture(copy(p_objMGIconBase, button->object, NG_ICON_POS), p_NGIconData);
        button->SetButtonSE(BUTTON_SE_DEF::CANCEL, false, SE::SE_NONE, SE::ZEFA4_MGCOM_FUKU);
    }
}

void task_ColorChangeOne::start()
{
    const int tool = int(s_ToolNo);

    s_ToolObj             = newObject("ToolParent", s_3DParentObj);
    s_ToolObj->angles.x   = ITEM_ROT_X;
    s_ToolMainObj         = copy(p_ToolData[tool], s_ToolObj, p_ToolDivCenter[tool]);
    s_ToolMainObj->angles = p_ToolBaseRot[tool];
    s_ToolMainObj->scale  = p_ToolBaseScale[tool];
    if (const auto knife = s_ToolMainObj->get<tool_hotyo_00>()) knife->Set_Hand(false);    // it would hide the coloured handle
    ktModelUtil::SetLayer(s_ToolObj, eSYS_LAYER_DEF::eL_3D_01, true);

    setSize(0);
    show(s_ToolColNo);
}

void task_ColorChangeOne::frame()
{
    for (int slot = 0; slot < ToolColorTbl::c_iHaveColorMax; ++slot)
        SetButtonColor(slot, s_ButtonTask[COLOR + slot]->IsButtonTouch_Select());

    switch (s_MoveFlag) {
    case SCALE_IN: {
        const bool isIn = countTo(s_Cnt, IN_ANIM_CNT);
        setSize(MenuBoard::sizeComing(s_Cnt / IN_ANIM_CNT, SIZE_RATIO_BASE, SIZE_RATIO_LARGE));
        if (!isIn) break;

        s_Cnt = 0;
        SetTouch(true);
        s_MoveFlag = ACTIVE;
        break;
    }
    case ACTIVE:
        swing();
        takeColor();
        if (s_ButtonTask[CLOSE]->IsButtonTouch()) s_MoveFlag = CLOSED;
        else if (s_ButtonTask[DECIDE]->IsButtonTouch()) decide();
        break;

    case SCALE_OUT:
        if (countTo(s_Cnt, OUT_ANIM_CNT)) s_MoveFlag = ENDED;
        setSize(MenuBoard::sizeLeaving(s_Cnt / OUT_ANIM_CNT, SIZE_RATIO_BASE));
        break;
    }
}

bool task_ColorChangeOne::isOpen(int slot) const { return GameSecret_Item::IsItem_ToolColor(s_ToolNo, slot); }

void task_ColorChangeOne::SetButtonColor(int slot, bool isHeld)
{
    const MENU_BUTTON_COLOR_DATA& row    = s_ButtonColorData[ToolColorTbl::GetColorNumberFromIndex(s_ToolNo, slot)];
    const vec4                    colour = isHeld ? row.PushColor : row.BaseColor;
    ktModel_Material::SetColor_AllRenders(s_ColorButtonOnObj[slot], (isOpen(slot) ? colour : NG_COLOR) / 255.f);
}

void task_ColorChangeOne::SetTouch(bool bOn)
{
    for (const auto& button : s_ButtonTask) button->SetButtonTouchOn(bOn);
}

void task_ColorChangeOne::setSize(float size)
{
    object->scale = {size, size, 1};
    if (s_ToolObj) s_ToolObj->scale = vec3(size);
}

void task_ColorChangeOne::show(int slot)
{
    s_ToolColNo = slot;
    Tool_Common::ChangeTexture(s_ToolMainObj, slot);
    p_CheckObj->moveInto(s_ButtonTask[COLOR + slot]->object);
}

void task_ColorChangeOne::swing()
{
    countRound(s_RotCnt, ROT_CNT);
    s_ToolObj->angles.y = DIV_ITEM_ROT_Y * fullWave(s_RotCnt / ROT_CNT);
}

void task_ColorChangeOne::takeColor()
{
    for (int slot = 0; slot < ToolColorTbl::c_iHaveColorMax; ++slot) {
        const auto button = s_ButtonTask[COLOR + slot];
        if (!button->IsButtonTouch()) continue;

        if (isOpen(slot)) show(slot);
        else task_QuestionTouchAnim::SetInit(button->object);
        return;
    }
}

void task_ColorChangeOne::decide()
{
    ToolColorTbl::SetTool_Col(s_ToolNo, s_ToolColNo);
    zefaSaveData::storeNow();    // nothing else on the way back to the book would write it down
    if (s_ToolNo == eTOOL_CHG_COLOR_DEF::_MAT) zefaKitchen::RemakeToolCloth();
    s_MoveFlag = DECIDED;
}
