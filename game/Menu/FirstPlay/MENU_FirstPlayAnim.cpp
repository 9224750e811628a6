/*
 * Plays a short dialogue, one table row after another, and then hands over to the main menu.
 * frame() is a state machine over s_MoveFlag: it opens the curtain, pops in the board and then
 * loops through SetMoveAnim(), sayLine() and the button until goOn() finds no further row. After
 * that come a last move, a shared pose, the closing curtain and leave(). s_Cnt is one counter
 * shared by the timed states, so it is set before such a state begins. s_ZefaInFlag remembers who
 * stands in front, and SetMoveAnim() compares it with the next row.
 */
#include "game/Menu/FirstPlay/MENU_FirstPlayAnim.hpp"
#include "engine/content/Filled.hpp"
#include "game/Common/eff/eff_PT_AreaKira.hpp"
#include "game/Menu/Common/MenuScene.hpp"
#include "game/Sound/SoundManager.hpp"
#include "game/core/ktFontText.hpp"
#include "game/gameflow/Table/zefaTextTable.hpp"
#include "game/kitchen/zefaControl.hpp"
#include "game/tasks/Counting.hpp"
#include "game/tasks/task_CellFade.hpp"
#include "game/tasks/task_ModelCircleJump.hpp"
#include "game/tasks/task_SpriteButton.hpp"

CONTENT(MENU_FirstPlayAnim, p_FukidasiObj, filled(p_FontTask, 2), p_ButtonData, filled(p_ButtonPosObj), p_ZefaTask, p_PapaTask, p_KiraObj);

namespace {
using enum eZEFA_ANIM_BODY_DEF;
using Eye   = eZEFA_ANIM_EYE_DEF;
using Mouth = eZEFA_ANIM_MOUTH_DEF;
using Line  = eZEFA_TEXT;

constexpr float LINE_SPACING  = 0.8f;
// ZEFA_ROT_RY is -5, which reads as 355, so a target of 720 leaves 365 degrees, a whole turn and a
// little; 360 would leave 5. Being a multiple of 360, it still ends facing front like the guest's
// 0.
constexpr float SPIN_TO_FRONT = 2 * 360;    // her turn to the guest reads as nearly 360 already
}    // namespace

// clang-format off
const List<FIRST_PLAY_ANIM_TBL> MENU_FirstPlayAnim::s_FirstPlayAnimTbl = {
    // line               Zefa, and below her the guest                                   she speaks
    {Line::INTRO_ZEFA_00, RECOVRY_SUCCESS, Eye::RECOVRY_SUCCESS, Mouth::SHOCK,
                          UDEKUMI_WAIT,    Eye::RESULT_GOOD,     Mouth::NORMAL,           true},
    {Line::INTRO_PAPA_00, WAIT,            Eye::RESULT_GOOD,     Mouth::NORMAL,
                          RECOVRY_SUCCESS, Eye::RECOVRY_SUCCESS, Mouth::SHOCK,            false},
    {Line::INTRO_ZEFA_01, SMISS1,          Eye::RECOVRY_SUCCESS, Mouth::NORMAL,
                          UDEKUMI_WAIT,    Eye::RESULT_GOOD,     Mouth::NORMAL,           true},
    {Line::INTRO_ZEFA_02, RESULT_VERYGOOD, Eye::RECOVRY_SUCCESS, Mouth::NORMAL,
                          GATTU,           Eye::RECOVRY_SUCCESS, Mouth::NORMAL,           true},
    {Line::INTRO_PAPA_01, WAIT,            Eye::RESULT_GOOD,     Mouth::NORMAL,
                          SMISS1,          Eye::RECOVRY_SUCCESS, Mouth::NORMAL,           false},
    {Line::INTRO_PAPA_02, WAIT,            Eye::RESULT_GOOD,     Mouth::NORMAL,
                          RESULT_BAD,      Eye::RECOVRY_SUCCESS, Mouth::RESULT_VERYGOOD,  false},
    {Line::INTRO_ZEFA_03, YAREYARE,        Eye::RECOVRY_SUCCESS, Mouth::RESULT_VERYGOOD,
                          UDEKUMI_WAIT,    Eye::RESULT_GOOD,     Mouth::NORMAL,           true},
};
// clang-format on

void MENU_FirstPlayAnim::created()
{
    // Both labels stay hidden until sayLine() has a text for one of them, so nothing left in them
    // by the scene shows up.
    for (const Ref<ktFontText>& label : p_FontTask) {
        label->SetLineSpacing(LINE_SPACING);
        label->object->setActive(false);
    }
    // The placeholder lends the button its position and is then hidden. The board is hidden too
    // and comes back in showBoard().
    p_ButtonTask = task_SpriteButton::EntrySpriteButton(p_ButtonData, p_FukidasiObj, p_ButtonPosObj[0]->position);
    p_ButtonPosObj[0]->setActive(false);
    p_FukidasiObj->setActive(false);
}

void MENU_FirstPlayAnim::start()
{
    // The effect is started once here and runs on its own; no state in frame() touches it again.
    p_KiraObj->SetLayer(eSYS_LAYER_DEF::eL_2D_LAST);    // the board's
    p_KiraObj->SetExecute_NoSe(eff_PT_AreaKira::c_fDefaultAppCountOne * 3);
    p_KiraObj->SetMugen();
}

void MENU_FirstPlayAnim::frame()
{
    switch (s_MoveFlag) {
    case WAIT_REST:
        // The request waits until the curtain rests, so it doesn't cut into a movement still under
        // way.
        if (!MenuScene::isCurtainAtRest()) break;
        _MenuSystem::SET_CURTAIN_REQUEST(CURTAIN_REQ::OPEN);
        s_MoveFlag = WAIT_OPEN;
        break;

    case WAIT_OPEN:
        if (MenuScene::isCurtainOpen()) showBoard();
        break;

    case BOARD_IN:
        // START_ANIM_CNT is also the length of the board's fade, so the first turn begins when the
        // board has popped in.
        if (countTo(s_Cnt, START_ANIM_CNT)) SetMoveAnim();
        break;

    case CHANGE_PLACES:
        if (countTo(s_Cnt, ANIM_CNT)) sayLine();
        break;

    case BUTTON_IN:
        p_ButtonTask->SetButtonAnimIn();
        // Touch goes on here and off again in SetMoveAnim() or goOn(), so a touch during a move
        // can't skip a line.
        p_ButtonTask->SetButtonTouchOn(true);
        s_MoveFlag = WAIT_NEXT;
        break;

    case WAIT_NEXT:
        if (p_ButtonTask->IsButtonTouch()) goOn();
        break;

    case STEP_FORWARD:
        if (countTo(s_Cnt, MOVE_CNT)) cheer();
        break;

    case CHEER:
        if (!countTo(s_Cnt, END_ANIM_CNT)) break;
        _MenuSystem::SET_CURTAIN_REQUEST(CURTAIN_REQ::CLOSE);
        s_MoveFlag = WAIT_CLOSED;
        break;

    case WAIT_CLOSED:
        if (MenuScene::isCurtainClosed()) leave();
        break;
    }
}

void MENU_FirstPlayAnim::showBoard()
{
    p_FukidasiObj->setActive(true);
    task_CellFade::EntryTask_Kill(p_FukidasiObj, eCELLFADE_TYPE::SCALE, eCELLFADE_MODE::IN, START_ANIM_CNT);
    SoundManager::playSE(SE::MGCOM_JINGLE_SUCCESS);
    s_Cnt      = 0;
    s_MoveFlag = BOARD_IN;
}

void MENU_FirstPlayAnim::SetMoveAnim()
{
    const bool isZefasTurn = s_FirstPlayAnimTbl[s_AnimNum].ZefaInFlag;

    s_Cnt = 0;
    // When the speaker stays the same nobody moves, and the count starts at 10 of 20, so the words
    // come after half the wait. This also holds for the first row: s_ZefaInFlag begins true and
    // the row is hers, so the scene has to place both as if she had already stepped forward.
    if (isZefasTurn == s_ZefaInFlag) s_Cnt = MOVE_CNT;
    else if (isZefasTurn) moveBoth(POS_ZEFA_CENTER, SPIN_TO_FRONT, POS_PAPA, PAPA_ROT_RY);
    else moveBoth(POS_ZEFA, ZEFA_ROT_RY, POS_PAPA_CENTER, 0);

    // Stored after the comparison above, which needs the previous speaker.
    s_ZefaInFlag = isZefasTurn;
    p_ButtonTask->SetButtonTouchOn(false);
    s_MoveFlag = CHANGE_PLACES;
}

void MENU_FirstPlayAnim::sayLine()
{
    const FIRST_PLAY_ANIM_TBL& line = s_FirstPlayAnimTbl[s_AnimNum];

    // After a change of places the moves have lasted 10 counts and this runs at 20, so both have
    // arrived before their tasks are let go and the new poses start.
    releaseMoves();
    p_ZefaTask->SetAnim_ZefaControl(line.zefa_iBodyNo, line.zefa_iEyeNo, line.zefa_iMouthNo);
    p_PapaTask->SetAnim_ZefaControl(line.papa_iBodyNo, line.papa_iEyeNo, line.papa_iMouthNo);

    p_FontTask[0]->object->setActive(line.ZefaInFlag);
    p_FontTask[1]->object->setActive(!line.ZefaInFlag);
    // The speaker's label alone gets the text; the other keeps its old words, hidden.
    p_FontTask[line.ZefaInFlag ? 0 : 1]->SetText(zefaTextTable::Get(line.TextNo));
    SoundManager::playSE(SE::SE_JYOUCHU_PANEL_HYOUJI);
    s_MoveFlag = BUTTON_IN;
}

void MENU_FirstPlayAnim::goOn()
{
    // With seven rows, 1 to 6 lead to another turn and 7 ends the talk. From then on s_AnimNum
    // lies past the table, so the states that follow must not read a row.
    if (++s_AnimNum < std::ssize(s_FirstPlayAnimTbl)) return SetMoveAnim();

    p_ButtonTask->SetButtonTouchOn(false);
    task_CellFade::EntryTask_Kill(p_FukidasiObj, eCELLFADE_TYPE::SCALE, eCELLFADE_MODE::OUT, START_ANIM_CNT);
    // Neither stands in front now, so s_ZefaInFlag no longer tells their places; the remaining
    // states don't read it.
    moveBoth(POS_ZEFA_LAST, ZEFA_ROT_RY, POS_PAPA_LAST, PAPA_ROT_RY);
    s_Cnt      = 0;
    s_MoveFlag = STEP_FORWARD;
}

void MENU_FirstPlayAnim::cheer()
{
    releaseMoves();
    for (const Ref<zefaControl>& person : {p_ZefaTask, p_PapaTask})
        person->SetAnim_ZefaControl(PAPA_GOOD, Eye::RECOVRY_SUCCESS, Mouth::RESULT_VERYGOOD);
    SoundManager::playSE(SE::MGCOM_JINGLE_SUCCESS);
    s_Cnt      = 0;
    s_MoveFlag = CHEER;
}

void MENU_FirstPlayAnim::leave()
{
    _MenuSystem::SET_MM_SAVE_ON();    // without a stored record, the next start would be the first again
    _MenuSystem::SetMenuChoiceMode(MENUCHOICE_MODE::FIRST_PLAY_ANIM, MENUCHOICE_MODE::MAIN);
    // DONE has no case in frame(), so the save and the change of mode are asked for once.
    s_MoveFlag = DONE;
}

void MENU_FirstPlayAnim::moveBoth(vec3 zefaPlace, float zefaTurn, vec3 papaPlace, float papaTurn)
{
    // Both jumps get the same count, so the two land together. The references are kept for
    // releaseMoves().
    s_ZefaJumpTask = task_ModelCircleJump::Entry(p_ZefaTask->object, zefaPlace, 0, MOVE_CNT);
    s_ZefaJumpTask->SetRotate({0, zefaTurn, 0});
    s_PapaJumpTask = task_ModelCircleJump::Entry(p_PapaTask->object, papaPlace, 0, MOVE_CNT);
    s_PapaJumpTask->SetRotate({0, papaTurn, 0});
}

void MENU_FirstPlayAnim::releaseMoves()
{
    // Empty until the first change of places: the opening row moves nobody, yet sayLine() comes
    // through here.
    for (const Ref<task_ModelCircleJump>& move : {s_ZefaJumpTask, s_PapaJumpTask})
        if (move) move->Release();
}
