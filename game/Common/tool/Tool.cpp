/*
 * Helpers behind the tool templates: they check what a caller hands in, copy models and pick
 * locators, and answer a bad request with a warning and an empty result.
 */
#include "game/Common/tool/Tool.hpp"

#include "game/core/ktDebug.hpp"

bool isModelGiven(Ref<Object> model)
{
    if (!model) ktDebug::Warning("WARNING!! No Model!!");
    return bool(model);
}

bool isTemplateGiven(Template<> model)
{
    if (!model) ktDebug::Warning("WARNING!! No Resources!!");
    return bool(model);
}

Ref<Object> copyOnto(Template<> model, Ref<Object> parent)
{
    const Ref<Object> made = copy(model, parent, vec3(0));
    made->angles           = vec3(0);
    made->scale            = vec3(1);
    return made;
}

Ref<Object> locatorAt(const List<Ref<Object>>& locators, int number)
{
    // The cast keeps the comparison signed.
    if (number >= 0 && number < int(locators.size())) return locators[number];

    ktDebug::Warning("idx is over!!!");
    return {};
}
