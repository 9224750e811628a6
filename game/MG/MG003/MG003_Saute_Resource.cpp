#include "game/MG/MG003/MG003_Saute_Resource.hpp"
#include "engine/world/Chance.hpp"
#include "game/MG/Common/FoodScorch.hpp"
#include "game/model/ktMath_Def.hpp"

CONTENT(MG003_Saute_Resource, m_resPieces, m_iPieceNum, m_fRadius, m_colorLooks);

// In a spiral that rises as it grows, so that they patter down one after the other.
void MG003_Saute_Resource::scatter()
{
    constexpr float GOLDEN_ANGLE = 137.5f, RISE = 0.9f;
    for (int i = 0; i < m_iPieceNum; ++i) {
        const float distance = 0.8f * m_fRadius * std::sqrt((float(i) + 0.5f) / float(m_iPieceNum));
        const float heading  = GOLDEN_ANGLE * float(i);
        const vec3  place{distance * ktMath_Def::SIN_DEG(heading), RISE * float(i), distance * ktMath_Def::COS_DEG(heading)};

        const Ref<Object> piece = copy(m_resPieces[i % std::ssize(m_resPieces)], object, place);
        piece->angles           = {randomFloat(-20, 20), randomFloat(0, 360), 0};
    }
}

void MG003_Saute_Resource::SetLook(float level) { showLook(object, m_colorLooks, level); }
