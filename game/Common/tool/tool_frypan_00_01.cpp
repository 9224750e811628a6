/*
 * Puts a parent at the lid's roll centre on the first call and returns the same one afterwards.
 */
#include "game/Common/tool/tool_frypan_00_01.hpp"

CONTENT(tool_frypan_00_01, p_TopPosObj, p_RollCenterPosLocator);

Ref<Object> tool_frypan_00_01::SetRollCenterObj()
{
    if (s_RollCenterObj) return s_RollCenterObj;

    const vec3 centre         = p_RollCenterPosLocator->position;
    s_RollCenterObj           = newObject("tool_frypan_00_01_Roll_Parent", object->parent());
    s_RollCenterObj->position = object->position + centre;

    object->moveInto(s_RollCenterObj);
    // Parent and lid offsets add up to the old position.
    object->position = -centre;
    return s_RollCenterObj;
}
