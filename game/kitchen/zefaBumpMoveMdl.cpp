/*
 * Throws a model at a wall as a physics body, answers the hit with stars and a crash, then has a
 * jump task carry it home, where it is squashed once. frame() works through m_iProc, and each step
 * sets the next one: Set_AddForce(), bounceOffWall(), land(), then FINISH and ENDED. start() must
 * note the place and angles before the fling, because the jump and the landing put them back. The
 * templates from Set_Resources() are first used at the hit.
 */
#include "game/kitchen/zefaBumpMoveMdl.hpp"
#include "engine/physics/Physics.hpp"
#include "game/Common/eff/EF_shock_07_01.hpp"
#include "game/Common/eff/eff_EF_Shock_00.hpp"
#include "game/Sound/SoundManager.hpp"
#include "game/core/ktDebug.hpp"
#include "game/model/ktModel_Camera.hpp"
#include "game/model/ktModel_CameraMain.hpp"
#include "game/model/ktModel_Matrix.hpp"
#include "game/tasks/Counting.hpp"
#include "game/tasks/task_Bofun.hpp"
#include "game/tasks/task_ModelCircleJump.hpp"

CONTENT(zefaBumpMoveMdl);

static constexpr SE SE_ROLL  = SE::SE_EVENT_KOROBU_2;
static constexpr SE SE_CRASH = SE::SE_CF1_MG088_BALLOON_TOBU;
static constexpr SE SE_BOWND = SE::SE_CF1_KYOTSU_BOFUN;

Ref<zefaBumpMoveMdl> zefaBumpMoveMdl::Entry(Ref<Object> model, float distance)
{
    if (!model) {
        ktDebug::Warning("WARNING!! No GameObject!!");
        return {};
    }
    const auto bump   = model->add<zefaBumpMoveMdl>();
    bump->m_fDistance = distance;
    return bump;
}

void zefaBumpMoveMdl::Set_Resources(Template<> resShock, Template<> resLandingShock)
{
    m_resEffShock00    = resShock;
    m_resEffShock07_01 = resLandingShock;
}

void zefaBumpMoveMdl::start()
{
    m_vec3Pos   = object->position;
    m_vec3Rot   = object->angles;
    m_vec3Scale = object->scale;
}

void zefaBumpMoveMdl::frame()
{
    // While time stands still nothing may advance, or Get_Bump() would go on counting frames in
    // which the body cannot move.
    if (frameTime() == 0) return;

    switch (m_iProc) {
    case FLING: Set_AddForce(); break;
    case WAIT_WALL:
        if (Get_Bump()) bounceOffWall();
        break;
    case WAIT_JUMP:
        if (m_scrCircleJump->IsEnd()) land();
        break;
    case WAIT_POP:
        // A pop that is already gone counts as ended, or this step would wait for it forever.
        if (!m_scrBofun || m_scrBofun->isEnd()) m_iProc = FINISH;
        break;
    // Only here does IsEnd() become true. The switch has no case for ENDED, so the component rests
    // until Release().
    case FINISH: m_iProc = ENDED; break;
    }
}

void zefaBumpMoveMdl::Set_AddForce()
{
    m_comRigidbody           = object->add<Body>();
    // Speed and spin take the sign of the distance: 10 gives a velocity of 50 and a spin of -150,
    // while -10 gives -50 and 150.
    m_comRigidbody->velocity = {m_fDistance * FORCE_POW, 0, 0};
    m_comRigidbody->spin     = {0, 0, m_fDistance * TORQUE_POW};
    SoundManager::playSEone(SE_ROLL);
    m_iProc = WAIT_WALL;
}

// The count stands first so that it advances on every call. The x counts from the parent's origin,
// not from the start, and without its sign, so one test serves both sides: with a distance of -10,
// an x of -10.5 is a hit.
bool zefaBumpMoveMdl::Get_Bump() { return countTo(m_fFrame, FLING_FRAME_MAX) || std::abs(object->position.x) > std::abs(m_fDistance); }

void zefaBumpMoveMdl::bounceOffWall()
{
    const auto flat = ktModel_Camera::GetCamera(eMODEL_CAMERA_DEF::e2D_COM);
    const vec3 wall = ktModel_Matrix::Get_ScreenTranse(ktModel_CameraMain::Get_clsCamera(), flat, {m_fDistance, 0, 0});
    eff_EF_Shock_00::SetInit(m_resEffShock00, wall, EFF_EF_SHOCH_00_TYPE::SHOCK_STAR, wall.x <= 0 ? 0 : 180, 60, 3);
    SoundManager::playSEone(SE_CRASH);

    // The hop alone moves it from here on.
    m_comRigidbody->velocity = m_comRigidbody->spin = vec3(0);
    m_comRigidbody->useGravity                      = false;

    m_scrCircleJump = task_ModelCircleJump::Entry(object, object->parent(), m_vec3Pos, JUMP_HEIGHT, JUMP_FRAME);
    m_scrCircleJump->SetRotate(m_vec3Rot);
    m_iProc = WAIT_JUMP;
}

void zefaBumpMoveMdl::land()
{
    m_scrCircleJump->Release();
    // The body goes before the place is restored, and the place is restored before the shock,
    // which reads the world position.
    destroy(m_comRigidbody);
    object->position = m_vec3Pos;
    object->angles   = m_vec3Rot;

    // Both sizes are multiples of the model's own scale: at a scale of 2 they are (3, 1, 3) and
    // (1.4, 2.6, 1.4).
    m_scrBofun = task_Bofun::Entry(object, object, BOFUN_SCALE * m_vec3Scale, BOFUN_SCALE2 * m_vec3Scale, BOFUN_TIME, {}, 0, true);
    EF_shock_07_01::Entry(object->parent(), m_resEffShock07_01, object->worldPosition(), {0, 1, 0}, 0.2f, true);
    SoundManager::playSEone(SE_BOWND);
    m_iProc = WAIT_POP;
}
