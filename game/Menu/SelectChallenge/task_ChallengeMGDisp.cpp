#include "game/Menu/SelectChallenge/task_ChallengeMGDisp.hpp"
#include "engine/content/Filled.hpp"
#include "game/Menu/Common/MenuBoard.hpp"
#include "game/core/gameFuncTextIdx.hpp"
#include "game/core/ktFontText.hpp"
#include "game/gameflow/Table/zefaMgNameText.hpp"
#include "game/gameflow/Table/zefaTextTable.hpp"
#include "game/gameflow/zefaGameInfo.hpp"
#include "game/tasks/Counting.hpp"
#include "game/tasks/task_DispCoin.hpp"
#include "game/tasks/task_ModelEffect_Yureru.hpp"
#include "game/tasks/task_SpriteButton.hpp"

CONTENT(task_ChallengeMGDisp, p_ButtonData_OK, p_ButtonData_Clear, filled(p_ButtonPosObj, 2), p_objMGIconBase, p_IconPosObj,
        filled(p_FontTask, 2), p_CoinData, p_CoinPosObj);

Ref<task_ChallengeMGDisp> task_ChallengeMGDisp::SetInit(Template<> in_Obj, Ref<Object> in_OyaModel, vec3 in_SetPos, GAME_NO_DEF in_eGameNo,
                                                        int in_sGameParaNo, Sprite in_GameIconData)
{
    const auto panel      = copy(in_Obj, in_OyaModel, in_SetPos)->need<task_ChallengeMGDisp>();
    panel->s_eGameNo      = in_eGameNo;
    panel->s_sGameParaNo  = in_sGameParaNo;
    panel->s_GameIconData = in_GameIconData;
    return panel;
}

std::string task_ChallengeMGDisp::nameOfGame(GAME_NO_DEF eGameNo, int sGameParaNo)
{
    return zefaMgNameText::GetTextMgName(zefaGameInfo::MG_GET_GAMENUM_TRUE(eGameNo),
                                         gameFuncTextIdx::GetMGFuncText_NameNo(eGameNo, sGameParaNo));
}

void task_ChallengeMGDisp::created()
{
    s_ButtonTask = {MenuBoard::putButton(p_ButtonData_OK, p_ButtonPosObj[OK]),
                    MenuBoard::putButton(p_ButtonData_Clear, p_ButtonPosObj[CLOSE])};
    s_ButtonTask[OK]->SetText(zefaTextTable::Get(eZEFA_TEXT::BTN_SELECT));

    s_CoinTask = task_DispCoin::SetInit(p_CoinData, object, p_CoinPosObj->position, PLAY_COIN_NUM);
    p_CoinPosObj->setActive(false);
    setSize(0);
}

void task_ChallengeMGDisp::start()
{
    p_FontTask[NAME]->SetText(nameOfGame(s_eGameNo, s_sGameParaNo));
    p_FontTask[SCORE]->SetText(std::to_string(std::max(zefaGameInfo::GetChallengScore(s_eGameNo), 0)));
    task_ModelEffect_Yureru::Entry(MenuBoard::putIcon(p_objMGIconBase, s_GameIconData, p_IconPosObj), eMODELEFFECT_MODE_DEF::ROT_Z);
}

void task_ChallengeMGDisp::frame()
{
    switch (s_MoveFlag) {
    case SCALE_IN: {
        const bool isIn = countTo(s_Cnt, IN_ANIM_CNT);
        setSize(MenuBoard::sizeComing(s_Cnt / IN_ANIM_CNT, SIZE_RATIO_BASE, SIZE_RATIO_LARGE));
        if (!isIn) break;

        s_Cnt = 0;
        SetStart();
        s_MoveFlag = ACTIVE;
        break;
    }
    case ACTIVE: takeTouch(); break;

    case SCALE_OUT:
        if (countTo(s_Cnt, OUT_ANIM_CNT)) s_MoveFlag = ENDED;
        setSize(MenuBoard::sizeLeaving(s_Cnt / OUT_ANIM_CNT, SIZE_RATIO_BASE));
        break;
    }
}

void task_ChallengeMGDisp::takeTouch()
{
    if (s_ButtonTask[CLOSE]->IsButtonTouch()) {
        SetStop();
        s_MoveFlag = SCALE_OUT;
        return;
    }
    if (!s_ButtonTask[OK]->IsButtonTouch()) return;

    if (s_CoinTask->CheckAnimOK_CoinNum()) {
        s_OKFlag   = true;
        s_MoveFlag = ENDED;
    } else {
        s_CoinTask->SetChangeAnim();    // it only shakes
        MenuBoard::rearm(s_ButtonTask[OK]);
    }
}

// Past the end of popping up, which would switch the buttons on behind a closed curtain.
void task_ChallengeMGDisp::SetDefOpen()
{
    setSize(SIZE_RATIO_BASE);
    s_MoveFlag = ACTIVE;
}

void task_ChallengeMGDisp::SetCoinAnim() { s_CoinTask->SetChangeAnim(); }

void task_ChallengeMGDisp::Restart()
{
    for (const auto& button : s_ButtonTask) MenuBoard::rearm(button);
    SetStart();
    s_OKFlag   = false;
    s_MoveFlag = ACTIVE;
}

void task_ChallengeMGDisp::setTouch(bool bOn)
{
    for (const auto& button : s_ButtonTask) button->SetButtonTouchOn(bOn);
}
