// One half of a double page, hinged at the book's spine. It is a flat picture: rising, it only narrows and slants.
#pragma once
#include "engine/Component.hpp"

class Renderer;

class BookLeaf : public Component {
public:
    Ref<Object>   m_objSheet;    // directly below, at the spine; it carries the paper and all that is on it
    Ref<Renderer> m_compPaper;
    float         m_fSlant = 0;    // degrees that its outer edge rises to; below 0 when that edge is at -x

    void SetRise(float fRise);    // 0: it lies flat, 1: it stands on edge
    void SetDepth(float fDepth) { object->position.z = fDepth; }
};
