// What a variant fries, and how much the oil bears.
#pragma once
#include "engine/Component.hpp"
#include <numeric>

class MG002_Ageru_Food;

class MG002_DATA : public Component {
public:
    float                            m_sTime = 1500;                // 60ths of a second, before the rank
    List<Template<MG002_Ageru_Food>> m_objFood_Array;               // one of each kind
    List<int>                        m_sNorma_Array{5, 0, 0, 0};    // so many of each

    int  m_iColumns = 3;    // in which they lie on a tray
    vec2 m_vec2Room{0};     // for each there

    // Up to so many foods in the oil it is hot, up to so many lukewarm, and then cold.
    int NABE_ONDO_CNT_FAST = 2, NABE_ONDO_CNT_NORMAL = 4;

    int GetFoodMax() const { return std::accumulate(m_sNorma_Array.begin(), m_sNorma_Array.end(), 0); }
};
