/*
 * Holds what recognisers build on: when they may judge, what becomes of their arrow, and how
 * stored pixels follow the picture. created records the picture; followPicture compares with that
 * record and hands a change to movePixels. mayJudge is the gate before a judgement, and it changes
 * state too: it drops a stroke when the game is over and lifts the wait for a release.
 */
#include "game/input/ktTouchCheck_Base.hpp"
#include "engine/look/Camera.hpp"
#include "game/Common/Yaji/MG_Line.hpp"
#include "game/MG/Common/_GameMainCommon.hpp"
#include "game/MG/Common/_MGMultiSystem.hpp"
#include "game/gameflow/zefaGameInfo.hpp"

static vec4 pictureNow()
{
    const Ref<Camera> camera = Camera::main();
    return camera ? camera->pixelRect() : vec4(0, 0, screenSize);
}

void ktTouchCheck_Base::created() { s_Picture = pictureNow(); }

void ktTouchCheck_Base::followPicture()
{
    const vec4 now = pictureNow();
    // A picture without height would shrink all stored pixels to one point for good, so the last
    // usable one stays on record.
    if (now == s_Picture || now.w <= 0) return;

    const auto middleOf = [](vec4 rect) { return vec2(rect) + vec2(rect.z, rect.w) / 2.f; };
    const vec4 before   = std::exchange(s_Picture, now);
    // From 640 to 1280 high the growth is 2: a pixel 10 right of the old middle lands 20 right of
    // the new one.
    movePixels({middleOf(before), middleOf(now), now.w / before.w});
}

bool ktTouchCheck_Base::isGameOver() { return _GameMainCommon::IsGameStatusCheck(GAME_STATUS_CHECK_::GAME_END); }

bool ktTouchCheck_Base::isNobodys() const { return zefaGameInfo::CHK_MENU_MODE_MULTIRECIPE() && s_MultiNo == MGMULTI_NO_DEF::NONE; }

bool ktTouchCheck_Base::isAnothersTurn() const
{
    // MAX is exempt from turns, and without a turn system nobody has to wait.
    const Ref<_MGMultiSystem> turns = _MGMultiSystem::GetComp_MGMultiSystem();
    return zefaGameInfo::CHK_MENU_MODE_MULTIRECIPE() && s_MultiNo != MGMULTI_NO_DEF::MAX && turns &&
           turns->GetMGMultiNo_Select() != s_MultiNo;
}

void ktTouchCheck_Base::SetMultiNo(MGMULTI_NO_DEF in_MultiNo)
{
    s_MultiNo = in_MultiNo;
    if (s_YajiTask) s_YajiTask->EntryMultiNo(s_MultiNo);
}

void ktTouchCheck_Base::ktPassLineCommandYaji(Ref<MG_Line> YajiTask)
{
    s_YajiTask = YajiTask;
    tellArrow(INST_IN);
}

Ref<MG_Line> ktTouchCheck_Base::makeArrow(Ref<Object> parent, Template<> res)
{
    s_YajiPrefab = res;
    return MG_Line::EntryWithObject(parent, res);
}

void ktTouchCheck_Base::tellArrow(INST_CHANGE_COMMAND command) const
{
    if (s_YajiTask) s_YajiTask->Change(command);
}

void ktTouchCheck_Base::release()
{
    tellArrow(INST_OUT);
    // makeArrow keeps the template, which marks the arrow as made here. One that was passed in is
    // only told to leave.
    if (s_YajiTask && s_YajiPrefab) s_YajiTask->Release();
    destroy(this);
}

void ktTouchCheck_Base::stop()
{
    s_StopFlag           = true;
    s_OneReleaseWaitFlag = false;
    s_MoveFlag           = LINE_MOVE_FLAG_NO_TOUCH;
    tellArrow(INST_OUT);
}

void ktTouchCheck_Base::restart()
{
    s_StopFlag = false;
    s_MoveFlag = LINE_MOVE_FLAG_NO_TOUCH;
    tellArrow(INST_IN_WAIT);
}

bool ktTouchCheck_Base::mayJudge()
{
    if (s_MoveFlag == LINE_MOVE_FLAG_COMMAND || s_StopFlag) return false;
    if (isGameOver()) {
        s_MoveFlag = LINE_MOVE_FLAG_NO_TOUCH;
        return false;
    }
    if (!s_OneReleaseWaitFlag) return true;

    // The frame that sees the finger up ends the wait but still refuses; judging begins with the
    // next call.
    s_OneReleaseWaitFlag = ktInput::IsTpDat(s_UseTouchDataNo);
    return false;
}
