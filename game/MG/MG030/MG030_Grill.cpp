/*
 * Keeps a heat counter for each heap of coals and shows it as glow and flames. Initialize() makes
 * one heap, one flame and one counter for each place of the grill, so the three lists share an
 * index. AddHeatCounter() raises a counter, while frame() cools it and updates what is seen.
 */
#include "game/MG/MG030/MG030_Grill.hpp"
#include "game/Common/eff/effPT_Fire_EX.hpp"
#include "game/Common/tool/tool_grill_00.hpp"
#include "game/core/ktDebug.hpp"
#include "game/core/ktSysDef.hpp"

CONTENT(MG030_Grill);

Ref<MG030_Grill> MG030_Grill::Entry(Template<MG030_Grill> in_res, Ref<Object> in_objParent, vec3 in_vec3Pos)
{
    return copy(in_res, in_objParent, in_vec3Pos);
}

void MG030_Grill::Initialize(Template<> in_resGrill, Template<> in_resSumi)
{
    m_cmpGrill        = tool_grill_00::Entry(in_resGrill, object, vec3(0));
    const auto flames = effPT_Fire_EX::Load(eEFF_FIRE_TYPE::_01_00);
    for (int place = 0; place < m_cmpGrill->GetLocateNum_Sumi(); ++place) {
        const Ref<Object> coals = m_cmpGrill->GetLocate_Sumi(place);
        m_cmpSumis.push_back(tool_grill_01::Entry(in_resSumi, coals, vec3(0)));
        m_objFlames.push_back(effPT_Fire_EX::Entry(flames, coals, eEFF_FIRE_TYPE::_01_00, eEFF_FIRE_COLOR::_DEF, eEFF_FIRE_APP_PAT::_WIDE_X,
                                                   c_vec3Pos_Flames, false));
    }
    m_fHeatCounters.resize(m_cmpSumis.size());
}

void MG030_Grill::AddHeatCounter(int in_iIndex, float in_fAdd)
{
    if (in_iIndex >= std::ssize(m_fHeatCounters)) return ktDebug::Warning("idx is over!");
    m_fHeatCounters[in_iIndex] = std::min(m_fHeatCounters[in_iIndex] + in_fAdd, c_fNum_HeatMax);
}

Ref<Object> MG030_Grill::GetLocateObject(int in_iIndex) const { return m_cmpGrill->GetLocate_Food(in_iIndex); }
Ref<Object> MG030_Grill::GetLocateSumi(int in_iIndex) const { return m_cmpGrill->GetLocate_Sumi(in_iIndex); }

int MG030_Grill::GetHeatLevel(int in_iIndex) const
{
    // A counter of 310 gives level 2. A full one divides to c_iBurnLevelMax itself, one above the
    // top level, hence the cap.
    return std::min(int(m_fHeatCounters[in_iIndex] / c_fNum_OneLevel), tool_grill_01::c_iBurnLevelMax - 1);
}

void MG030_Grill::frame()
{
    for (int place = 0; place < std::ssize(m_cmpSumis); ++place) {
        // One fanning of 75 is used up after 150 counts at 0.5 each. The floor of 0 keeps cold
        // coals from running up a debt that later fanning must first pay off.
        m_fHeatCounters[place] = std::max(m_fHeatCounters[place] - c_fNum_HeatDecrease * ktSysDef::ktCOUNT_UP(), 0.f);
        m_cmpSumis[place]->SetBurnLevel(GetHeatLevel(place) + 1);
        m_objFlames[place]->setActive(GetHeatLevel(place) >= c_iLevel_Flames);
    }
}
