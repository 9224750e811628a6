/*
 * Keeps a list of arrows with the status each had on entry, and switches or releases them by
 * player number. The sweeps over a player's arrows work on the separate list from livingArrows(),
 * so an arrow that takes itself out of m_listMGLineData during a sweep does not upset the loop.
 */
#include "game/Common/Yaji/MG_Line_Multi.hpp"
#include "game/Common/Yaji/MG_Line.hpp"
#include "game/core/ktDebug.hpp"

#include <algorithm>

CONTENT(MG_Line_Multi);

void MG_Line_Multi::GetComp_MGLine_Multi_Add(Ref<MG_Line> compMG_Line)
{
    m_listMGLineData.push_back({compMG_Line, compMG_Line->getLineStatus()});
}

void MG_Line_Multi::GetComp_MGLine_Multi_Remove(Ref<MG_Line> compMG_Line)
{
    // Takes out the first match only, and does nothing for an arrow that is not listed.
    const auto entry = std::ranges::find(m_listMGLineData, compMG_Line, &MGLINE_MULTI_DATA::m_compMGLine);
    if (entry != m_listMGLineData.end()) m_listMGLineData.erase(entry);
}

List<Ref<MG_Line>> MG_Line_Multi::livingArrows() const
{
    List<Ref<MG_Line>> arrows;
    for (const MGLINE_MULTI_DATA& entry : m_listMGLineData)
        if (entry.m_compMGLine) arrows.push_back(entry.m_compMGLine);
    return arrows;
}

void MG_Line_Multi::SetComp_MGLine_Multi_In(MGMULTI_NO_DEF eMGMultiNo)
{
    for (const Ref<MG_Line>& arrow : livingArrows())
        if (arrow->GetMultiNo() == eMGMultiNo) arrow->object->setActive(true);
}

void MG_Line_Multi::SetComp_MGLine_Multi_Out(MGMULTI_NO_DEF eMGMultiNo_not)
{
    for (const Ref<MG_Line>& arrow : livingArrows())
        if (arrow->GetMultiNo() == eMGMultiNo_not) arrow->object->setActive(false);
}

void MG_Line_Multi::SetComp_MGLine_Multi_OutNot(MGMULTI_NO_DEF eMGMultiNo_not)
{
    // Given NONE, the second test adds nothing to the first, so each arrow with a player goes:
    // that is how OutAll works.
    for (const Ref<MG_Line>& arrow : livingArrows())
        if (arrow->GetMultiNo() != MGMULTI_NO_DEF::NONE && arrow->GetMultiNo() != eMGMultiNo_not) arrow->object->setActive(false);
}

void MG_Line_Multi::SetComp_MGLine_Multi_Release(MGMULTI_NO_DEF eMGMultiNo)
{
    for (const Ref<MG_Line>& arrow : livingArrows())
        if (arrow->GetMultiNo() == eMGMultiNo) arrow->Release();
}

void MG_Line_Multi::SetComp_MGLine_Multi_Reflash()
{
    // A reference that has become empty marks an arrow that is gone; each one dropped gives its
    // own warning.
    const size_t lost = std::erase_if(m_listMGLineData, [](const MGLINE_MULTI_DATA& entry) { return !entry.m_compMGLine; });
    for (size_t i = 0; i < lost; ++i) ktDebug::Warning("not release MGLine");
}
