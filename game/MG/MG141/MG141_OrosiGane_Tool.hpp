// On a grater: the corners of the area over which food is rubbed, in its own x and z.
#pragma once
#include "engine/Component.hpp"

class MG141_OrosiGane_Tool : public Component {
public:
    Ref<Object> p_MaxPosObj, p_MinPosObj;

    static Ref<MG141_OrosiGane_Tool> GetTask(Ref<Object> ToolObj) { return ToolObj->need<MG141_OrosiGane_Tool>(); }

    Ref<Object> GetMaxPosObj() const { return p_MaxPosObj; }
    Ref<Object> GetMinPosObj() const { return p_MinPosObj; }

    vec3 nearestInArea(vec3 place) const;
};
