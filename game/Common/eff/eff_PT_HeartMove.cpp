/*
 * Throws hearts outwards from a touch or an object. The public functions turn their source into a
 * starting point with camera() and pass it to throwHeart(), which spawns the heart, starts its
 * jump and adds an EFF_HEART_DATA. That component then runs on its own: it sets off flashes
 * through the shared eff_PT_LightEx and destroys the heart when the jump is over.
 */
#include "game/Common/eff/eff_PT_HeartMove.hpp"
#include "engine/world/Chance.hpp"
#include "game/Common/eff/Spawning.hpp"
#include "game/Common/eff/eff_PT_LightEx.hpp"
#include "game/Sound/SoundManager.hpp"
#include "game/model/ktMath_Def.hpp"
#include "game/model/ktModelUtil.hpp"
#include "game/model/ktModel_Matrix.hpp"
#include "game/tasks/Counting.hpp"
#include "game/tasks/task_ModelCircleJump.hpp"

// No fields are listed, as throwHeart() fills them in at run time.
CONTENT(EFF_HEART_DATA);
CONTENT(eff_PT_HeartMove, m_objSpHeart, m_compEffLightEx, m_b2D_Last, m_camera2D);

static constexpr float FRAME_RELEASE   = ktSysDef::ktCHG_FPS60(20);    // a heart's flight
static constexpr float FRAME_KIRA_WAIT = ktSysDef::ktCHG_FPS60(7);     // between the flashes of a single heart
static constexpr vec3  HEART_SCA{1};
static constexpr float HEART_MOVE_LEN        = 200;
static constexpr float HEART_MOVE_LEN_SPREAD = 100;
static constexpr int   SPREAD_ROT_MAX        = 4;

void eff_PT_HeartMove::start() { m_compEffLightEx->m_camera2D = camera(); }

Ref<Camera> eff_PT_HeartMove::camera()
{
    // Looked up on first use and then kept, so changing m_b2D_Last afterwards has no effect. A
    // camera that is already set wins over the flag.
    if (!m_camera2D) m_camera2D = ktModel_Camera::GetCamera(m_b2D_Last ? eMODEL_CAMERA_DEF::e2D_LAST : eMODEL_CAMERA_DEF::e2D_COM);
    return m_camera2D;
}

void eff_PT_HeartMove::EntryHeartMove(Ref<Object> in_obj, Ref<Object>)
{
    const vec2 from = ktModel_Matrix::Get_ScreenTranseEx(camera(), in_obj);
    throwHeart(vec3(from, 0), randomFloat(0, ktSysDef::KT_ROT_ONE), HEART_MOVE_LEN, true);
}

void eff_PT_HeartMove::EntryHeartMove_Se(TPData& in_tp, Ref<Object>, bool in_bSe)
{
    throwHeart(ktModel_Matrix::Get_ViewTranse_TPData(in_tp, 0, camera()), randomFloat(0, ktSysDef::KT_ROT_ONE), HEART_MOVE_LEN, in_bSe);
}

void eff_PT_HeartMove::EntryHeartMove_Spread_Se(TPData& in_tp, Ref<Object>, bool in_bSe)
{
    const vec3 from = ktModel_Matrix::Get_ViewTranse_TPData(in_tp, 0, camera());
    // The turns are 0, a quarter, a half and three quarters, each flying 100 instead of 200.
    for (int i = 0; i < SPREAD_ROT_MAX; ++i)
        throwHeart(from, ktSysDef::KT_ROT_ONE * float(i) / SPREAD_ROT_MAX, HEART_MOVE_LEN_SPREAD, in_bSe);
}

void eff_PT_HeartMove::throwHeart(vec3 from, float degrees, float length, bool withSound)
{
    const Ref<Object> heart = spawnEffect(m_objSpHeart, object, vec3(0));
    if (!heart) return;
    heart->setActive(true);
    heart->scale = HEART_SCA;
    heart->setWorldPosition(from);
    ktModelUtil::SetLayer(heart, ktModel_Camera::GetCamera_Layer(camera()));

    const vec3 to     = from + length * vec3(ktMath_Def::COS_DEG(degrees), ktMath_Def::SIN_DEG(degrees), 0);
    // The heart is a child of this object, so the world target is brought into this object's
    // space.
    const auto jump   = task_ModelCircleJump::Entry(heart, object->toLocal(to), 0, FRAME_RELEASE);
    const auto flight = heart->add<EFF_HEART_DATA>();

    flight->m_compEffLightEx       = m_compEffLightEx;
    flight->m_compCircleJump_Heart = jump;
    // The wait shrinks with the distance while the flight time stays the same: at length 100 it is
    // half of FRAME_KIRA_WAIT, so those hearts flash twice as often.
    flight->m_fFrame_Kira          = FRAME_KIRA_WAIT * length / HEART_MOVE_LEN;
    if (withSound) SoundManager::playSEone(SE::SE_JYOUCHU_DEKITA_HYOUJI);
}

void EFF_HEART_DATA::frame()
{
    // A jump that is already gone ends the heart too, and the return keeps a finished heart from
    // flashing again.
    if (!m_compCircleJump_Heart || m_compCircleJump_Heart->IsEnd()) return destroy(object);
    if (!countTo(m_fFrame, m_fFrame_Kira)) return;

    m_fFrame = 0;
    m_compEffLightEx->EntryPTLightEx_Se(object, false);
}
