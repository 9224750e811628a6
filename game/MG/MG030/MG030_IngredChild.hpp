// One piece on a skewer.
#pragma once
#include "engine/Component.hpp"

class MG030_IngredChild : public Component {
public:
    List<vec4> m_colorLooks;    // of each burn level; what its own colours are multiplied by. Given by the template

    static Ref<MG030_IngredChild> Entry(Template<MG030_IngredChild> in_res, Ref<Object> in_objParent, vec3 in_vec3Pos);

    void SetBurnLevel(float in_fLevel);    // 2.5: half-way between two looks
};
