// Templates and sprites that belong together, handed round as one.
#pragma once
#include "engine/Component.hpp"
#include "engine/look/Sprite.hpp"

class task_PrefabBuff : public Component {
public:
    List<Template<>> m_obj_Array;
    List<Sprite>     m_sprite_Array;

    const List<Template<>>& GetObj() const { return m_obj_Array; }
    const List<Sprite>&     GetSprite() const { return m_sprite_Array; }
};
