#include "game/MG/MG160/scr014_OnionCrash.hpp"
#include "engine/look/Camera.hpp"
#include "game/MG/MG160/scr014_Hotyo.hpp"
#include "game/Sound/SoundManager.hpp"
#include "game/core/ktSysDef.hpp"
#include "game/model/ktMoveCamera.hpp"
#include "game/tasks/task_Bofun.hpp"

CONTENT(scr014_OnionCrash, P_Y_BEAT_START, P_Y_BEAT_END, BEAT_ANIM_CNT, HOUCHOU_ANGLE, NOODLE_NEXT_MOVE_ANIM_CNT, CAMERA_WAVE_RATIO,
        p_Whole, p_Crushed);

Routine scr014_OnionCrash::play()
{
    constexpr float POP_FRAMES = 6;

    m_Kitchen.knife->Set_Position({0, P_Y_BEAT_START, 0}, HOUCHOU_ANGLE);
    co_await until([this] { return m_Kitchen.knife->IsEnd(); });
    m_Kitchen.knife->Set_CutTap(P_Y_BEAT_END, BEAT_ANIM_CNT);
    co_await playerTo([this] { return m_Kitchen.knife->Get_Tap(); });
    co_await until([this] { return m_Kitchen.knife->IsEnd(); });

    p_Whole->setActive(false);
    p_Crushed->setActive(true);
    task_Bofun::EntryFrame(p_Crushed, p_Crushed, {1.2f, 0.6f, 1.2f}, {0.95f, 1.1f, 0.95f}, POP_FRAMES, {}, 1, true);
    SoundManager::playSEone(SE::SE_TAP_GIRI_KATAIMONO);
    const auto shake = ktMoveCamera::Entry_Shake_DivRatio(m_Kitchen.camera, CAMERA_WAVE_RATIO, NOODLE_NEXT_MOVE_ANIM_CNT, 1);
    co_await frames(3 * NOODLE_NEXT_MOVE_ANIM_CNT);
    shake->Release();
    m_Kitchen.knife->Set_MoveOut();
}
