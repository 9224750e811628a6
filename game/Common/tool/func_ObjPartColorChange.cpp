/*
 * Finds the component on the given object itself and passes one colour on to each part listed
 * there; the object must not be null.
 */
#include "game/Common/tool/func_ObjPartColorChange.hpp"

#include "game/model/ktModel_Material.hpp"

CONTENT(func_ObjPartColorChange, p_ColorChangeObj);

void func_ObjPartColorChange::SetColor(Ref<Object> in_Obj, vec4 in_SetColor)
{
    const Ref<func_ObjPartColorChange> parts = in_Obj->get<func_ObjPartColorChange>();
    if (!parts) return;

    for (const Ref<Object>& part : parts->p_ColorChangeObj) ktModel_Material::SetColor_AllRendersEx(part, in_SetColor);
}
