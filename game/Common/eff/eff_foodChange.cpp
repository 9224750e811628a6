#include "game/Common/eff/eff_foodChange.hpp"
#include "game/Common/eff/Spawning.hpp"
#include "game/core/ktSysDef.hpp"
#include "game/core/ktSystem.hpp"
#include "game/model/ktMath_Def.hpp"
#include "game/model/ktModelUtil.hpp"
#include "game/model/ktModel_Material.hpp"
#include "game/tasks/task_CellFade.hpp"
#include "game/tasks/task_ModelCircleJump.hpp"

CONTENT(eff_foodChange, RES_EFFECT, FOLLOW_MAX, SPLASH_MAX);

static constexpr float  EFF_POS_ADJUST = 50;     // beyond the edge of the view
static constexpr float  EDGE_HEIGHT    = 150;    // where it comes and goes
static constexpr vec3   EFF_POS_BOUND{0, -150, 0};
static constexpr vec3   EFF_ROT_BOUND{0, 0, 270};
static constexpr vec3   EFF_ROT_OUT{0, 0, 440};
static constexpr float  EFF_JUMP_HEIGHT     = 100;
static constexpr float  EFF_JUMP_FRAME      = ktSysDef::ktCHG_FPS(15);
static constexpr float  EFF_SCALE_MAX       = 3;      // the leader's; its echoes get half
static constexpr size_t EFF_FOLLOW_INTERVAL = 10;     // frames between two echoes
static constexpr float  EFF_RANGE           = 150;    // how far the small clouds fly

Ref<Object> eff_foodChange::Entry(Template<> in_resModel) { return hasResources(in_resModel) ? copy<Object>(in_resModel) : Ref<Object>(); }

void eff_foodChange::start()
{
    m_fEdgeX = ktSysDef::GetScreenRect_2D().width / 2 + EFF_POS_ADJUST;

    const int EFF_MAX = std::max(FOLLOW_MAX, 0) + 1;
    for (int i = 0; i < EFF_MAX; ++i) {
        const float scale = i == 0 ? EFF_SCALE_MAX : EFF_SCALE_MAX / 2;
        m_objEffect.push_back(addCloud({m_fEdgeX, EDGE_HEIGHT, 0}, scale, 0.5f * float(EFF_MAX - i) / float(EFF_MAX)));
    }
    m_history.assign(size_t(EFF_MAX) * EFF_FOLLOW_INTERVAL, {m_objEffect.front()->position, vec3(0)});
}

Ref<Object> eff_foodChange::addCloud(vec3 place, float scale, float alpha)
{
    const Ref<Object> cloud = copyAt<Object>(RES_EFFECT, place, {});
    cloud->scale            = vec3(scale);
    cloud->setParent(object);
    ktModel_Material::SetAlpha_AllRenders(cloud, alpha);
    ktModelUtil::SetLayer(cloud, eSYS_LAYER_DEF::eL_2D_COM);
    return cloud;
}

void eff_foodChange::frame()
{
    if (ktSystem::s_bStopGame) return;
    drawEchoesAlong();

    const Ref<Object> leader = m_objEffect.front();
    const vec3        exit(-m_fEdgeX, EDGE_HEIGHT, 0);
    switch (m_iProc) {
    case LEAP_IN:
        m_scrCircleJump = task_ModelCircleJump::Entry(leader, EFF_POS_BOUND, EFF_JUMP_HEIGHT, EFF_JUMP_FRAME);
        m_scrCircleJump->SetRotate(EFF_ROT_BOUND);
        m_iProc = FALLING;
        break;
    case FALLING:
        if (!m_scrCircleJump->IsEnd()) break;
        m_scrCircleJump->Release();
        m_iProc = LEAP_OUT;
        break;
    case LEAP_OUT:
        task_ModelCircleJump::Entry(leader, exit, EFF_JUMP_HEIGHT, EFF_JUMP_FRAME, eCIRCLE_JUMP_DIR_U_Y, true)->SetRotate(EFF_ROT_OUT);
        Set_Sprite();
        m_iProc = LEAVING;
        break;
    case LEAVING:
        if (m_objEffect.back()->position.x < exit.x + 1) destroy(object);
        break;
    }
}

void eff_foodChange::drawEchoesAlong()
{
    m_history.pop_back();
    m_history.insert(m_history.begin(), {m_objEffect.front()->position, m_objEffect.front()->angles});
    for (size_t i = 1; i < m_objEffect.size(); ++i) {
        const Footprint& earlier = m_history[i * EFF_FOLLOW_INTERVAL - 1];
        m_objEffect[i]->position = earlier.position;
        m_objEffect[i]->angles   = earlier.angles;
    }
}

// A fan from right to left; a single cloud flies straight up.
void eff_foodChange::Set_Sprite()
{
    for (int i = 0; i < SPLASH_MAX; ++i) {
        const float angle = SPLASH_MAX == 1 ? 90 : 180 * float(i) / float(SPLASH_MAX - 1);
        const vec3  out(ktMath_Def::COS_DEG(angle), ktMath_Def::SIN_DEG(angle), 0);

        const Ref<Object> cloud = addCloud(EFF_POS_BOUND, 1, 0.25f);
        task_ModelCircleJump::Entry(cloud, EFF_POS_BOUND + out * EFF_RANGE, EFF_JUMP_HEIGHT, EFF_JUMP_FRAME, eCIRCLE_JUMP_DIR_U_Y, true);
        task_CellFade::EntryTask_Kill(cloud, eCELLFADE_TYPE::ALPHA, eCELLFADE_MODE::OUT, EFF_JUMP_FRAME, 0, 1, 0.1f);
    }
}
