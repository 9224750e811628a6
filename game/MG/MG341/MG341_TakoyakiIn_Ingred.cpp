/*
 * Lets a ball be flicked, rates the flick and flies the ball accordingly. SetCommandStart begins
 * to watch the finger and shows an arrow, GetSpd turns the measured speed into one of four
 * outcomes, and StopCommand ends both. Then one of land, fallShort or flyOut runs as the flight,
 * with a short wait before the hop. The hop moves the object while turnInAir turns the model
 * inside it, so the two do not get in each other's way.
 */
#include "game/MG/MG341/MG341_TakoyakiIn_Ingred.hpp"
#include "engine/content/Filled.hpp"
#include "engine/world/Chance.hpp"
#include "game/Common/Yaji/MG_Line.hpp"
#include "game/Common/eff/eff_PT_ox.hpp"
#include "game/MG/Common/MG_Main.hpp"
#include "game/MG/Common/MG_NumberScore.hpp"
#include "game/MG/Common/hopInto.hpp"
#include "game/MG/Common/springBack.hpp"
#include "game/Sound/SoundManager.hpp"
#include "game/core/ktSysDef.hpp"
#include "game/tasks/Counting.hpp"
#include "game/tasks/task_CellFade.hpp"
#include "game/tasks/task_ChallengeCombo.hpp"
#include "game/tasks/task_ModelCircleJump.hpp"

CONTENT(MG341_TakoyakiIn_Ingred, filled(SPD_SLOW, 3), TAKOYAKI_IN_PICK_IN_CNT, V_GOOD_ROLL_NUM, V_END_ROT_RAND,
        TAKOYAKI_IN_INGRED_MOVE_ANIM_CNT, TAKOYAKI_IN_INGRED_MOVE_ANIM_NOT_REATH_CNT, TAKOYAKI_IN_INGRED_NOT_REATH_ANIM_CNT,
        TAKOYAKI_IN_INGRED_NOT_REATH_SECOND_TOP_Y, TakoyakiInIngredMoveRatio, V_Y_INGRED_TOP, V_Y_INGRED_GOOD_TOP, V_Y_INGRED_NG_TOP,
        TAKOYAKI_IN_INGRED_NOT_REATH_TOP_Y, SIZE_IN_BOAT, DIV_Y_NOT_REATH, NORMAL_SCORE, PLUS_SCORE, CHALLENGE_PLUS_TIME, s_pChildModel);

using enum TAKOYAKI_IN_INGRED_SPD;

// ---- The flick, to the left

void MG341_TakoyakiIn_Ingred::SetCommandStart(Ref<Camera> camera)
{
    constexpr float LEFT = 180;

    // The command and the arrow are made together here and dropped together in StopCommand.
    // CheckLineCommand, YajiFunc, forgetTouch and GetSpd use them without a check, so they may be
    // called only in between.
    s_CommandTask = ktTouchCheck_SpdLine::ktSetCheckLineCommandTask_Model(object, LEFT, true);
    s_CommandTask->ktSetLineCommandTask_Camera(camera);
    s_CommandTask->SetStartSpdCheck();
    s_YajiData = MG_Line::EntryWithObject(object, MG_Line::Load(MG_LINE_PAT_SPEED));
    s_YajiData->onModel({.mdl = s_pChildModel, .pno = MG_LINE_PAT_SPEED, .turn = {0, 90, 0}});
    springBack(s_pChildModel, SWOLLEN);
}

void MG341_TakoyakiIn_Ingred::YajiFunc(bool b_YajiOut, bool isHeld)
{
    if (!b_YajiOut) s_YajiData->Change(INST_IN);
    else s_YajiData->Change(isHeld ? INST_OUT_HALF : INST_OUT);
}

void MG341_TakoyakiIn_Ingred::StopCommand()
{
    // The field is emptied as its task is taken out, so a second call finds nothing to release.
    if (const auto task = std::exchange(s_CommandTask, {})) task->ktReleaseLineCommandTask();
    if (const auto arrow = std::exchange(s_YajiData, {})) arrow->Release();
}

TAKOYAKI_IN_INGRED_SPD MG341_TakoyakiIn_Ingred::GetSpd() const
{
    switch (s_CommandTask->GetCommandSpd()) {
    case eTPSPEED::FAST: return GOOD;
    case eTPSPEED::MAX: return OUT;
    // Neither FAST nor MAX: the rank's limit decides. At 1998, a speed of 1997 falls short and
    // 1998 still lands.
    default: return s_CommandTask->GetCommandSpdLength() < MG_Main::byRank(SPD_SLOW) ? NOT_REATH : OK;
    }
}

// ---- In the air

Routine MG341_TakoyakiIn_Ingred::land(Ref<Object> place, TAKOYAKI_IN_INGRED_SPD spd, float quickness)
{
    co_await frames(TAKOYAKI_IN_PICK_IN_CNT);
    if (spd == GOOD) SoundManager::playSEone(SE::SE_EVENT_HSJ_JUMP);
    else task_ChallengeCombo::ResetComboNum();
    // Reckoned in whole turns, so the random degrees are divided by 360. By default a somersault
    // makes 4 turns, 1420 to 1460 degrees, and a plain landing 2, 700 to 740. It runs beside the
    // hop and for the same count.
    run(this, turnInAir(float(V_GOOD_ROLL_NUM * (spd == GOOD ? 2 : 1)) + randomFloat(-V_END_ROT_RAND, V_END_ROT_RAND) / 360));
    co_await hopInto(object, place, spd == GOOD ? V_Y_INGRED_GOOD_TOP : V_Y_INGRED_TOP, TAKOYAKI_IN_INGRED_MOVE_ANIM_CNT, vec3(0),
                     SIZE_IN_BOAT);
    MG_Main::markRight(object)->SetAppMode(_EFF_PT_OX_APP_DEF::_EFF_PT_OX_APP_PT);
    score(spd, quickness);
}

// Outside a challenge nobody counts these points, and the clock takes no time back.
void MG341_TakoyakiIn_Ingred::score(TAKOYAKI_IN_INGRED_SPD spd, float quickness) const
{
    if (spd == GOOD) {
        // Added before the score is asked for, so that this ball is part of the combo it is paid
        // by.
        task_ChallengeCombo::AddComboNum();
        MG_NumberScore::AddScore(task_ChallengeCombo::GetNowScore(NORMAL_SCORE));
        MoveClock::AddTime(CHALLENGE_PLUS_TIME);
    } else {
        MG_NumberScore::AddScore(NORMAL_SCORE);
    }
    // The fraction is cut off: a quickness of 0.337 brings 33 of 100 points, and a plain landing
    // 333 in all.
    MG_NumberScore::AddScore(int(quickness * float(PLUS_SCORE)));
}

// It comes down among the others, slides on, turning back, and is gone.
Routine MG341_TakoyakiIn_Ingred::fallShort(Ref<Object> world, vec3 target)
{
    co_await frames(TAKOYAKI_IN_PICK_IN_CNT);
    task_ChallengeCombo::ResetComboNum();
    // The last factor drops the height. With the boat 40 units off and a ratio of 0.25, way is 10:
    // the flight covers 10, the slide 10 more, and the ball ends half way.
    const vec3 from = object->worldPosition(), way = TakoyakiInIngredMoveRatio * (target - from) * vec3(1, 0, 1);
    co_await hopInto(object, world, TAKOYAKI_IN_INGRED_NOT_REATH_TOP_Y, TAKOYAKI_IN_INGRED_MOVE_ANIM_NOT_REATH_CNT,
                     from + way + vec3(0, DIV_Y_NOT_REATH, 0) - world->worldPosition());
    MG_Main::markMishap(object);
    SoundManager::playSEone(SE::SE_CF1_KYOTSU_BOFUN);
    // Not awaited, so the flight is over at touchdown and play need not wait for the slide.
    run(this, slideOn(way));
}

Routine MG341_TakoyakiIn_Ingred::slideOn(vec3 way)
{
    constexpr float ROLL_SPD = 5;

    // Fades for as long as the slide lasts, so the ball is gone when it comes to rest.
    task_CellFade::EntryTask_Kill(object, eCELLFADE_TYPE::ALPHA, eCELLFADE_MODE::OUT, TAKOYAKI_IN_INGRED_NOT_REATH_ANIM_CNT, 1, 1, 0, true,
                                  true);
    const vec3 from = object->position;
    for (float count = 0; !countTo(count, TAKOYAKI_IN_INGRED_NOT_REATH_ANIM_CNT); co_await nextFrame()) {
        const float share = count / TAKOYAKI_IN_INGRED_NOT_REATH_ANIM_CNT;
        object->position  = from + share * way + vec3(0, TAKOYAKI_IN_INGRED_NOT_REATH_SECOND_TOP_Y * halfWave(share), 0);
        // Against the sense of turnInAir, by 5 degrees a count: 150 over the default 30.
        s_pChildModel->angles.z -= ROLL_SPD * ktSysDef::ktCOUNT_UP();
    }
}

// Somebody catches it on his head, with those that he has already.
Routine MG341_TakoyakiIn_Ingred::flyOut(Ref<Object> head, vec3 at, float size)
{
    co_await frames(TAKOYAKI_IN_PICK_IN_CNT);
    task_ChallengeCombo::ResetComboNum();
    SoundManager::playSEone(SE::SE_EVENT_IKI_FUKU);
    run(this, turnInAir(3));
    // flick works out the height in the pile and passes it as at. The ball ends up under head,
    // whose children flick destroys when the pile is full.
    co_await hopInto(object, head, V_Y_INGRED_NG_TOP, TAKOYAKI_IN_INGRED_MOVE_ANIM_CNT, at, size);
    SoundManager::playSEone(SE::ZEFA4_MGCOM_BOYON);
    springBack(head->parent(), SQUASHED);
    MG_Main::markMishap(object, vec2(0), eEF_GUSHA_DIRECT::UL);
}

Routine MG341_TakoyakiIn_Ingred::turnInAir(float turns)
{
    for (float count = 0; !countTo(count, TAKOYAKI_IN_INGRED_MOVE_ANIM_CNT); co_await nextFrame())
        s_pChildModel->angles.z = 360 * turns * progress(count, TAKOYAKI_IN_INGRED_MOVE_ANIM_CNT);
    // The loop ends without running its body on the last count, so the final angle is set here.
    s_pChildModel->angles.z = 360 * turns;
}
