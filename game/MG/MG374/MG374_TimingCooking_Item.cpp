/*
 * Moves a ladle through its work: Scoop fills it once, then each food takes one Pour and, before
 * the next, one ComeBack. Pour tilts the ladle, starts the stream and lets sway drain it, and
 * m_bReached tells the caller when the stream has arrived. ComeBack must wait until Pour has
 * ended, since both move the ladle and switch its content on or off.
 */
#include "game/MG/MG374/MG374_TimingCooking_Item.hpp"
#include "engine/movement/Tween.hpp"
#include "game/Common/eff/ktParticle.hpp"
#include "game/Common/tool/MG_IngredMove.hpp"
#include "game/Sound/SoundManager.hpp"
#include "game/core/ktSysDef.hpp"
#include "game/tasks/Counting.hpp"
#include "game/tasks/task_AfterSibukiPos.hpp"
#include "game/tasks/task_ModelCircleJump.hpp"

CONTENT(MG374_TimingCooking_Item, PRE_UP_ANIM_CNT, TIMING_COOKING_ITEM_IN_CNT, TIMING_COOKING_OTAMA_NEXT_IN_CNT,
        TIMING_COOKING_OTAMA_PARTICLE_START, TIMING_COOKING_OTAMA_PARTICLE_END, TIMING_COOKING_OTAMA_PARTICLE_MOVE_CNT,
        TIMING_COOKING_OTAMA_PARTICLE_AFTER_PIC_CNT, p_NGSibukiInCnt, P_X_TIMING_COOKING_BOWL, P_X_TIMING_COOKING_BOWL_ANIM,
        P_X_TIMING_COOKING_OTAMA_OUT, P_Y_OTAMA_START_ANIM_BOTTOM, P_Y_OTAMA_START_ANIM_TOP, P_Y_NG_SIBUKI, RZ_OTAMA_ANIM, WATER_SPD,
        WATER_PART_RY, s_OtamaPartPosObj, s_OtamaInWater, p_AnimPartData, p_SibukiData);

float MG374_TimingCooking_Item::GetOkAnimCnt() const
{
    // With the default values this is 30.67 - 4 + 12 = 38.67: the counts during which it pours,
    // and the fall of the last drops.
    return TIMING_COOKING_OTAMA_PARTICLE_END - TIMING_COOKING_OTAMA_PARTICLE_START + TIMING_COOKING_OTAMA_PARTICLE_MOVE_CNT;
}

Routine MG374_TimingCooking_Item::Scoop()
{
    constexpr float DIV_Y_OTAMA_START_JUNP = 10;

    object->setActive(true);
    const auto jump = task_ModelCircleJump::Entry(object, vec3(P_X_TIMING_COOKING_BOWL, P_Y_OTAMA_START_ANIM_BOTTOM, 0),
                                                  DIV_Y_OTAMA_START_JUNP, MG_IngredMove::MOVE_FRAME);
    co_await until([jump] { return jump->IsEnd(); });
    jump->Release();
    SoundManager::playSEone(SE::SE_KYOTSU_IRERU_MIZU);
    s_OtamaInWater->setActive(true);
    // Moves take seconds and frames takes counts, hence the division by 60. KEEP leaves x and z
    // where the jump has put them.
    moveTo(object, {KEEP, P_Y_OTAMA_START_ANIM_TOP, KEEP}, PRE_UP_ANIM_CNT / 60, Ease::LINEAR);
    co_await frames(PRE_UP_ANIM_CNT);
}

Routine MG374_TimingCooking_Item::Pour(Ref<Object> in_objIngred, bool in_bSplash, SE in_eSE)
{
    constexpr float DIV_Y_OTAMA_UP = 5;

    // It is still set from the food before, and the caller would take that for the new stream's
    // arrival.
    m_bReached = false;
    moveTo(object, {P_X_TIMING_COOKING_BOWL_ANIM, KEEP, KEEP}, TIMING_COOKING_ITEM_IN_CNT / 60, Ease::LINEAR);
    co_await frames(TIMING_COOKING_ITEM_IN_CNT);
    turnTo(object, {KEEP, KEEP, RZ_OTAMA_ANIM}, TIMING_COOKING_OTAMA_PARTICLE_START / 60, Ease::LINEAR);
    co_await frames(TIMING_COOKING_OTAMA_PARTICLE_START);

    SoundManager::playSEone(in_eSE);
    const Ref<Object> stream = ktParticle::Entry(p_AnimPartData, s_OtamaPartPosObj->worldPosition(), false);
    ktParticle::SetRotate(stream, {0, WATER_PART_RY, 0});
    ktParticle::SetEmitterSpeedDirect(stream, WATER_SPD);
    const Ref<Object> splash = in_bSplash ? copy(p_SibukiData, in_objIngred) : Ref<Object>();
    ktParticle::SetMaxParticlesNum(splash, 0);
    co_await sway(stream, splash);
    ktParticle::Stop(splash);
    // By now sway has shrunk the content to almost nothing, so hiding it does not show. The ladle
    // stays tilted while the last drops fall.
    s_OtamaInWater->setActive(false);
    co_await frames(TIMING_COOKING_OTAMA_PARTICLE_MOVE_CNT);

    turnTo(object, {KEEP, KEEP, 0}, TIMING_COOKING_OTAMA_PARTICLE_START / 60, Ease::LINEAR);
    co_await frames(TIMING_COOKING_OTAMA_PARTICLE_START);
    SoundManager::stopSE(in_eSE);
    ktParticle::Release(stream);
    ktParticle::Release(splash);
    const auto hop = task_ModelCircleJump::Entry(object, vec3(P_X_TIMING_COOKING_OTAMA_OUT, object->position.y, object->position.z),
                                                 DIV_Y_OTAMA_UP, TIMING_COOKING_ITEM_IN_CNT);
    co_await until([hop] { return hop->IsEnd(); });
    hop->Release();
}

// To and fro while it runs out, and a little longer.
Routine MG374_TimingCooking_Item::sway(Ref<Object> stream, Ref<Object> splash)
{
    constexpr float DIV_OTAMA_ROLL = 1.5f, P_Y_OTAMA_WATER_MIN = -2;

    // With the default values length is 30.67 + 12 + 10 = 52.67. The count starts at 4, the food
    // is reached at 16, the stream is stopped at 30.67, and the swaying goes on for 22 counts
    // more.
    const float length =
        TIMING_COOKING_OTAMA_PARTICLE_END + TIMING_COOKING_OTAMA_PARTICLE_MOVE_CNT + TIMING_COOKING_OTAMA_PARTICLE_AFTER_PIC_CNT;
    for (float count = TIMING_COOKING_OTAMA_PARTICLE_START; !countTo(count, length); co_await nextFrame()) {
        const float share = count / length, side = DIV_OTAMA_ROLL * (1 - 2 * halfWave(0.5f * share));
        // x is written directly, so the move to the food must be over by now; Pour has waited for
        // it.
        object->position.x         = P_X_TIMING_COOKING_BOWL_ANIM + side;
        s_OtamaInWater->scale      = {1 - share, 1, 1 - share};
        s_OtamaInWater->position.y = share * P_Y_OTAMA_WATER_MIN;
        // The stream was placed by a world position, so it has to be set anew in each frame to
        // stay at the moving lip.
        stream->setWorldPosition(s_OtamaPartPosObj->worldPosition());
        if (splash) task_AfterSibukiPos::SetInit(splash, object, {side, P_Y_NG_SIBUKI, 0}, true, p_NGSibukiInCnt);
        if (count >= TIMING_COOKING_OTAMA_PARTICLE_START + TIMING_COOKING_OTAMA_PARTICLE_MOVE_CNT) m_bReached = true;
        if (count >= TIMING_COOKING_OTAMA_PARTICLE_END) ktParticle::Stop(stream);
    }
}

void MG374_TimingCooking_Item::ComeBack()
{
    // Undoes what the last pouring left behind: content hidden, shrunk and sunk towards -2. The
    // move back is only started here, and the caller does not wait for it.
    s_OtamaInWater->setActive(true);
    s_OtamaInWater->scale      = vec3(1);
    s_OtamaInWater->position.y = 0;
    moveTo(object, {P_X_TIMING_COOKING_BOWL, KEEP, KEEP}, TIMING_COOKING_OTAMA_NEXT_IN_CNT / 60, Ease::LINEAR);
}
