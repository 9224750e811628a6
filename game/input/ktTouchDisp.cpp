#include "game/input/ktTouchDisp.hpp"
#include "engine/content/Check.hpp"
#include "game/MG/Common/_GameMainCommon.hpp"
#include "game/Sound/SoundManager.hpp"
#include "game/core/ktFileIO.hpp"
#include "game/input/ktInput.hpp"
#include "game/input/ktInputLength.hpp"
#include "game/model/ktModel_Matrix.hpp"
#include "game/tasks/Counting.hpp"
#include "game/tasks/task_CellFade.hpp"

#include <glm/common.hpp>
#include <glm/geometric.hpp>

CONTENT(ktTouchDisp, p_ModelData, p_LineModelData);

static const AskedFor s_trails(AskedFor::TEMPLATES, [] {
    AskedFor::Paths paths;
    for (const char* name : ktTouchDisp::TOUCH_LINE_NAME) paths.push_back(_pardel_Folder::COMMON + name);
    return paths;
});

Template<> ktTouchDisp::Load(eZEFA_TOUCH_LINE_FILE_NO in_TypeNo)
{
    return ktFileIO::Load(_pardel_Folder::COMMON + TOUCH_LINE_NAME[int(in_TypeNo)]);
}

Ref<ktTouchDisp> ktTouchDisp::SetTask(Ref<Object> in_AddCompObj, Template<> in_TouchDispData, int in_UseTouchDataNo, float in_MaxDispLength)
{
    const Ref<ktTouchDisp> task = copy(in_TouchDispData)->need<ktTouchDisp>();
    if (in_AddCompObj) task->object->setParent(in_AddCompObj);
    task->s_UseTouchDataNo = in_UseTouchDataNo;
    task->s_MaxDispLength  = ktInputLength::ConvF(in_MaxDispLength);
    return task;
}

Ref<ktTouchDisp> ktTouchDisp::SetTask_Effect(Ref<Object> in_AddCompObj, Template<> in_TouchDispData, int in_UseTouchDataNo)
{
    return SetTask(in_AddCompObj, in_TouchDispData, in_UseTouchDataNo, -1);
}

void ktTouchDisp::SetTouchOff(bool bTouchOff)
{
    s_bTouchOff = bTouchOff;
    if (bTouchOff && s_MoveFlag == FOLLOW) s_MoveFlag = WAIT_FOR_TOUCH;
}

void ktTouchDisp::LineReset()
{
    destroy(s_LineDataSaveObj);
    s_LineDataSaveObj = newObject("TouchDispModelSave", object);
    s_ModeFlag        = eTOUCHDISP_MODE::DELLINE;
}

void ktTouchDisp::start()
{
    LineReset();
    s_ModeFlag = eTOUCHDISP_MODE::NONE;
}

void ktTouchDisp::frame()
{
    if (s_bGameEndRelease && _GameMainCommon::IsGameStatusCheck(GAME_STATUS_CHECK_::GAME_END)) {
        LineReset();
        s_bGameEndRelease = false;
        s_MoveFlag        = FINISHED;
        s_ModeFlag        = eTOUCHDISP_MODE::NONE;
    }
    if (s_bTouchOff || s_MoveFlag == FINISHED) return;

    const TPData& touch  = ktInput::GetTpDat(s_UseTouchDataNo);
    const vec2    finger = ktModel_Matrix::Get_ScreenTranse(touch.m_vec3Touch.x, touch.m_vec3Touch.y);
    if (s_MoveFlag == WAIT_FOR_TOUCH) {
        if (touch.m_bTouchOn) beginTrail(finger);
        else waitToWipe();
    } else {
        if (touch.m_bTouchOn) drawTo(finger);
        else endTrail();
    }
}

void ktTouchDisp::beginTrail(vec2 finger)
{
    LineReset();
    SetModel(p_ModelData, finger, 0, 1);
    if (s_bSePlayOKFlag) SoundManager::playSEone(SE::SE_KAWAMUKI_JYAGAIMO, false, 0.5f);

    s_PreDispPos_Screen = finger;
    s_NowDispLength     = vec2(0);
    s_ReleaseWaitCnt    = 0;
    s_ModeFlag          = eTOUCHDISP_MODE::TOUCH_FIRST;
    s_MoveFlag          = FOLLOW;
}

void ktTouchDisp::drawTo(vec2 finger)
{
    s_ModeFlag = eTOUCHDISP_MODE::TOUCH;
    if (!fades() && glm::distance(finger, s_PreDispPos_Screen) < LINE_DISP_LENGTH) return;

    const vec2 halfWay = (s_PreDispPos_Screen - finger) / 2.f;
    SetModel(p_ModelData, finger, 0, 1);
    SetModel(p_LineModelData, finger + halfWay, ktMath_Def::ATAN2_DEG(halfWay.y, halfWay.x), glm::length(halfWay) / LINE_BASE_DIV);
    s_PreDispPos_Screen = finger;

    s_NowDispLength += glm::abs(halfWay);
    if (fades() || glm::length(s_NowDispLength) < s_MaxDispLength) return;

    LineReset();
    s_MoveFlag = WAIT_FOR_TOUCH;
}

void ktTouchDisp::endTrail()
{
    if (s_bSePlayOKFlag) SoundManager::stopSE(SE::SE_KAWAMUKI_JYAGAIMO);
    s_ModeFlag = eTOUCHDISP_MODE::NOTOUCH_FIRST;
    s_MoveFlag = WAIT_FOR_TOUCH;
}

void ktTouchDisp::waitToWipe()
{
    s_ModeFlag = eTOUCHDISP_MODE::NONE;
    if (!fades() && s_ReleaseWaitCnt < NOTOUCH_RELEASE_CNT && countTo(s_ReleaseWaitCnt, NOTOUCH_RELEASE_CNT)) LineReset();
}

void ktTouchDisp::SetModel(Template<> piece, vec2 at, float rz, float length)
{
    const Ref<Object> model = copy(piece, s_LineDataSaveObj, vec3(at, 0));
    model->angles           = {0, 0, rz};
    model->scale            = {length, 1, 1};
    if (fades()) task_CellFade::EntryTask_Kill(model, eCELLFADE_TYPE::ALPHA, eCELLFADE_MODE::OUT, MOVE_EFFECT_CNT, 1, 1, 0, true, true);
}
