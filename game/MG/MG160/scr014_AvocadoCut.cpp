#include "game/MG/MG160/scr014_AvocadoCut.hpp"
#include "engine/look/Camera.hpp"
#include "engine/touch/Collider.hpp"
#include "game/Common/Yaji/MG_Line.hpp"
#include "game/Common/tool/MG_IngredMove.hpp"
#include "game/MG/MG160/scr014_Hotyo.hpp"
#include "game/Sound/SoundManager.hpp"
#include "game/core/ktSysDef.hpp"
#include "game/input/ktTouchCheck_Roll.hpp"
#include "game/tasks/task_ModelCircleJump.hpp"

CONTENT(scr014_AvocadoCut, TOUCH_CHECK_R, FIRST_HOUCHOU_IN_CNT, ROLL_END_ANIM_CNT, PRE_SEED_ANIM_CNT, SEED_BEAT_ANIM_CNT,
        P_X_FIRST_HOUCHOU_END, P_Y_FIRST_HOUCHOU_END, P_Z_FIRST_HOUCHOU_END, FIRST_HOUCHOU_R, P_X_FIRST_ROLL_AFTER, P_X_BEAT,
        P_Y_BEAT_START, P_Y_BEAT_END, p_SkinObj, p_SeedObj, p_UnderObj, p_FleshObj, p_SkinToolData);

Routine scr014_AvocadoCut::play()
{
    constexpr float SPOON_SIZE = 0.6f, HOP_HEIGHT = 8, HOP_FRAMES = 30;

    // Round the stone.
    co_await moveKnife({P_X_FIRST_HOUCHOU_END, P_Y_FIRST_HOUCHOU_END, P_Z_FIRST_HOUCHOU_END}, FIRST_HOUCHOU_R, FIRST_HOUCHOU_IN_CNT);
    co_await circle(object, SE::SE_KYOTSU_AJIMI_EAT);
    MG_IngredMove::Entry(p_SkinObj, eINGRED_MOVE_MODE::OUT)->SetAutoKill();
    co_await moveKnife({P_X_FIRST_ROLL_AFTER, P_Y_FIRST_HOUCHOU_END, P_Z_FIRST_HOUCHOU_END}, FIRST_HOUCHOU_R, ROLL_END_ANIM_CNT);

    // The stone goes with the knife.
    co_await moveKnife({P_X_BEAT, P_Y_BEAT_START, P_Z_FIRST_HOUCHOU_END}, 0, PRE_SEED_ANIM_CNT);
    p_SeedObj->add<Box>()->isTrigger = true;
    m_Kitchen.knife->Set_CutTap(P_Y_BEAT_END, SEED_BEAT_ANIM_CNT, p_SeedObj);
    co_await playerTo([this] { return m_Kitchen.knife->Get_Tap(); });
    co_await until([this] { return m_Kitchen.knife->IsEnd(); });
    ++m_Done;
    SoundManager::playSEone(SE::SE_TAP_GIRI_KATAIMONO);
    p_SeedObj->setParent(m_Kitchen.knife->object);
    m_Kitchen.knife->Set_MoveOut();
    co_await until([this] { return m_Kitchen.knife->IsEnd(); });
    destroy(p_SeedObj);

    // The spoon goes round between flesh and skin.
    const Ref<Object> spoon = newObject("spoon", object);
    spoon->position         = p_FleshObj->position;
    copy(p_SkinToolData, spoon)->scale *= SPOON_SIZE;
    co_await circle(spoon, SE::SE_SLIDE_GIRI_SLIDE);
    destroy(spoon);

    // The flesh leaps out and lands on its flat side.
    MG_IngredMove::Entry(p_UnderObj, eINGRED_MOVE_MODE::OUT)->SetAutoKill();
    const auto leap = task_ModelCircleJump::Entry(p_FleshObj, p_FleshObj->position, HOP_HEIGHT, HOP_FRAMES);
    leap->SetRotate({180, 0, 0});
    co_await until([leap] { return leap->IsEnd(); });
    leap->Release();
}

Routine scr014_AvocadoCut::moveKnife(vec3 place, float lean, float frames)
{
    m_Kitchen.knife->Set_Position(place, {0, 0, lean}, frames);
    co_await until([this] { return m_Kitchen.knife->IsEnd(); });
}

// This turns with the finger.
Routine scr014_AvocadoCut::circle(Ref<Object> turned, SE done)
{
    constexpr float HEARD = 72;    // degrees

    const auto roll = ktTouchCheck_Roll::SetTask_Model(object, p_FleshObj, TOUCH_CHECK_R, false);
    roll->ktSetRollCommands_LockAngle(ROLL_CHECK_MUKI_R);
    roll->ktSetRollCheckMoveAngle(ktSysDef::KT_ROT_ONE);
    roll->ktSetRollCommandYaji_Object(object->parent(), MG_Line::Load(MG_LINE_PAT_ROLL));

    float heard = 0;
    co_await playerTo([&] {
        const float turn = std::abs(roll->GetCommandAllRot());
        turned->angles.y = turn;
        if (turn > heard + HEARD) {
            SoundManager::playSEoneShot(SE::SE_SLIDE_GIRI_SLIDE);
            heard = turn;
        }
        return roll->kt_CheckRollCommand();
    });
    roll->ktReleaseRollCommandTask();
    turned->angles.y = 0;
    SoundManager::playSEone(done);
    ++m_Done;
}
