/*
 * Moves a sign through HIDDEN, POP_IN, SHOWN and POP_OUT, with s_Cnt as the shared clock that
 * begin() resets. SetInAnim() and SetOutAnim() can be called repeatedly, since they act only when
 * the wanted state changes. At the hard rank both do nothing, so the sign stays at scale 0.
 */
#include "game/tasks/task_DekitayoIconAnim.hpp"
#include "game/MG/Common/_GameMainCommon.hpp"
#include "game/Sound/SoundManager.hpp"
#include "game/core/ktFileIO.hpp"
#include "game/gameflow/zefaGameInfo.hpp"
#include "game/tasks/Counting.hpp"

CONTENT(task_DekitayoIconAnim);

static bool isHard() { return zefaGameInfo::GET_MG_RANK() == MG_RANK_DEF::HARD; }

Template<> task_DekitayoIconAnim::Load() { return ktFileIO::LoadObjectOne({_pardel_Folder::COMMON + "task_DekitayoIconAnim"}); }

Ref<task_DekitayoIconAnim> task_DekitayoIconAnim::SetInit(Ref<Object> in_IconData, Ref<Object> in_OyaObj, float in_PosX, float in_PosY)
{
    const Ref<Object> icon = copy(in_IconData, in_OyaObj, {in_PosX, in_PosY, in_IconData->position.z});
    icon->scale            = vec3(0);
    return icon->need<task_DekitayoIconAnim>();
}

void task_DekitayoIconAnim::SetInAnim()
{
    // A sign on its way out is not wanted, so it can be called back; it then starts again from
    // scale 0.
    if (isHard() || isWanted()) return;

    object->angles.z = 0;
    SoundManager::playSEone(SE::SE_BOUNAS_SHUTOKU);
    begin(POP_IN);
}

void task_DekitayoIconAnim::SetOutAnim()
{
    if (!isHard() && isWanted()) begin(POP_OUT);
}

void task_DekitayoIconAnim::begin(int step)
{
    s_Cnt      = 0;
    s_MoveFlag = step;
}

void task_DekitayoIconAnim::frame()
{
    if (s_MoveFlag == POP_IN || s_MoveFlag == POP_OUT) pop();
    else if (s_MoveFlag == SHOWN) rock();
}

void task_DekitayoIconAnim::pop()
{
    const bool  comes  = s_MoveFlag == POP_IN;
    const bool  isOver = countTo(s_Cnt, IN_ANIM_CNT);
    const float t      = progress(s_Cnt, IN_ANIM_CNT);
    // At a quarter of the time the scale is 0.5 coming in and 1.5 going out.
    object->scale      = vec3(ICON_ANIM_SIZE * (comes ? t : 1 - t));
    if (isOver) begin(comes ? SHOWN : HIDDEN);
}

void task_DekitayoIconAnim::rock()
{
    // Checked only while SHOWN, so a sign still popping in completes that first.
    if (_GameMainCommon::IsGameStatusCheck(GAME_STATUS_CHECK_::TIME_END)) {
        SetOutAnim();
        return;
    }
    countRound(s_Cnt, DISP_ANIM_CNT);
    object->angles.z = DISP_ANIM_MOVE_R * fullWave(s_Cnt / DISP_ANIM_CNT);
}
