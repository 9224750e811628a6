/*
 * Keeps for each part of a piece how many coats it has, and uses that number directly as the index
 * of the look to show. The stations raise it by a share of the whole piece or for a single part,
 * and each change refreshes what is visible.
 */
#include "game/MG/MG046/MG046_IroiroMabusu_IngredData.hpp"
#include "engine/content/Filled.hpp"
#include "game/MG/Common/springBack.hpp"

CONTENT(MG046_IroiroMabusu_IngredData, p_BaseSize, p_DivY, filled(p_OnPartData), p_FaceData);

void MG046_IroiroMabusu_IngredData::created()
{
    object->scale = vec3(p_BaseSize);
    // Only the first look is counted, so the others need the same parts in the same order.
    s_PartCoat.resize(p_OnPartData.front()->need("parts")->childCount());
    showParts();
}

Ref<Object> MG046_IroiroMabusu_IngredData::GetPart(int part) const { return p_OnPartData[s_PartCoat[part]]->need("parts")->childAt(part); }

// In one piece wherever that looks the same, as the cuts can be seen.
void MG046_IroiroMabusu_IngredData::showParts()
{
    const bool isOneCoat = std::ranges::all_of(s_PartCoat, [this](int coat) { return coat == s_PartCoat.front(); });
    for (int look = 0; look < std::ssize(p_OnPartData); ++look) {
        p_OnPartData[look]->need("whole")->setActive(isOneCoat && s_PartCoat.front() == look);
        for (int part = 0; part < GetPartNum(); ++part)
            p_OnPartData[look]->need("parts")->childAt(part)->setActive(!isOneCoat && s_PartCoat[part] == look);
    }
}

void MG046_IroiroMabusu_IngredData::SetCoat(int coat, float ratio)
{
    // With 8 parts, a ratio of 0.3 gives 2.4 and so covers parts 0 and 1. The ratio must not
    // exceed 1.
    const int covered = int(std::round(ratio * float(GetPartNum())));
    for (int part = 0; part < covered; ++part) SetPartCoat(part, coat);
}

void MG046_IroiroMabusu_IngredData::SetPartCoat(int part, int coat)
{
    // No coat is taken back, and a part springs only once for each coat, although rubbing asks
    // again in every touched frame.
    if (CheckPartCoat(part, coat)) return;

    // Look 0 is the bare one, so coat 0 shows look 1. Set before GetPart() below, which then finds
    // the new look.
    s_PartCoat[part] = coat + 1;
    showParts();
    springBack(GetPart(part), SWOLLEN);
}

int MG046_IroiroMabusu_IngredData::GetNearestPart(vec3 place) const
{
    const auto distance = [&](int part) { return glm::distance(GetPart(part)->worldPosition(), place); };

    int nearest = 0;
    for (int part = 1; part < GetPartNum(); ++part)
        if (distance(part) < distance(nearest)) nearest = part;
    return nearest;
}
