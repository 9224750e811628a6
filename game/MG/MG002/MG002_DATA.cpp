#include "game/MG/MG002/MG002_DATA.hpp"
#include "engine/content/Filled.hpp"
#include "game/MG/MG002/MG002_Ageru_Food.hpp"

CONTENT(MG002_DATA, m_sTime, m_objFood_Array, m_sNorma_Array, positive(m_iColumns), m_vec2Room, NABE_ONDO_CNT_FAST, NABE_ONDO_CNT_NORMAL);
