#include "game/MG/MG003/MG003_Saute_Resource.hpp"
#include "engine/content/Filled.hpp"
#include "game/MG/Common/FoodScorch.hpp"
#include "game/MG/Common/loosePieces.hpp"

CONTENT(MG003_Saute_Resource, filled(m_resPieces), m_iPieceNum, m_fRadius, m_bColor, filled(m_colorLooks, 2));

void MG003_Saute_Resource::scatter() { scatterPieces(object, m_resPieces, m_iPieceNum, m_fRadius); }
void MG003_Saute_Resource::SetLook(float level) { showLook(object, m_colorLooks, level); }
