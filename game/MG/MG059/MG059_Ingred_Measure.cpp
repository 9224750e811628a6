#include "game/MG/MG059/MG059_Ingred_Measure.hpp"
#include "game/MG/MG059/MG059_Tbl.hpp"
#include "game/tasks/task_Func.hpp"
#include "game/tasks/task_ModelCircleJump.hpp"

CONTENT(MG059_Ingred_Measure);

Ref<MG059_Ingred_Measure> MG059_Ingred_Measure::Entry(Template<> in_res, Ref<Object> in_objBowl, const MG059IngredInfo& in_clsInfo)
{
    const auto measure     = newObject("measure", in_objBowl)->add<MG059_Ingred_Measure>();
    measure->m_resIngred   = in_res;
    measure->m_objIngred   = copy(in_res, measure->object, vec3(0));
    measure->m_bLiquid     = in_clsInfo.m_bLiquid;
    measure->m_iInCountMax = in_clsInfo.tapsWanted();
    measure->showAmount();
    return measure;
}

void MG059_Ingred_Measure::SetFallIngred()
{
    const Ref<Object> portion = copy(m_resIngred, object, c_vec3InitPosition);
    portion->scale            = m_bLiquid ? c_vec3Scl_Drop : c_vec3Scl_Lump;
    m_cmpListFallIngreds.push_back(task_ModelCircleJump::Entry(portion, c_vec3MovePosition, 0, c_fFrm_Move));
}

void MG059_Ingred_Measure::frame()
{
    const size_t landed = std::erase_if(m_cmpListFallIngreds, [](const Ref<task_ModelCircleJump>& fall) {
        if (!fall->IsEnd()) return false;
        destroy(fall->object);
        return true;
    });
    if (landed == 0) return;

    m_iInCount += int(landed);
    showAmount();
}

void MG059_Ingred_Measure::SetPour()
{
    task_Func::Entry_Frame(object, c_fFrm_DisAppIngred, {this, [this] { m_objIngred->setActive(false); }});
}

// The bowl is round: half the amount stands more than half as high, and a liquid reaches its wall at every height.
void MG059_Ingred_Measure::showAmount()
{
    constexpr float POOL_RADIUS = 8, POOL_DEPTH = 4.6f;

    const float share = std::min(float(m_iInCount) / float(m_iInCountMax), c_fTooMuch);
    float       floor = c_fPosY_Floor;
    vec3        size(std::cbrt(share));
    if (m_bLiquid) {
        floor += POOL_DEPTH * std::sqrt(share);
        const float wall = 4.4f + 3 * std::sqrt(share);
        size             = vec3(wall, POOL_RADIUS, wall) / POOL_RADIUS;
    }
    m_objIngred->position = vec3(0, floor, 0);
    m_objIngred->scale    = size;
    m_objIngred->setActive(m_iInCount > 0);
}
