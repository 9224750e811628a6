// What a food to be fried is made of: its pieces, and their colours on the way from raw to burnt.
#pragma once
#include "engine/Component.hpp"

class MG003_Saute_Resource : public Component {
public:
    // Given by the template.
    List<Template<>> m_resPieces;            // one of each kind
    int              m_iPieceNum = 10;       // in all
    float            m_fRadius   = 8.5f;     // how far from the middle their middles may go; long ones stay nearer
    bool             m_bColor    = false;    // it browns evenly, whatever the meter's zones

    // By level, from 0, raw, to 3, done, and 4, burnt; what the pieces' own colours are multiplied by.
    List<vec4> m_colorLooks{{1, 1, 1, 1}, {1, 1, 0.9f, 1}, {1, 0.95f, 0.8f, 1}, {1, 0.9f, 0.7f, 1}, {0.2f, 0.2f, 0.2f, 1}};

    void scatter();
    void SetLook(float level);    // 2.5: half-way between two looks
};
