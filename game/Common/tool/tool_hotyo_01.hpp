/*
 * Looks up the knife's locators from its model object alone. A model that isn't given yields an
 * empty list, and the component is not asked for on it.
 */
#pragma once
#include "game/Common/tool/Tool.hpp"

NAMED_ENUM(eTOOL_HOTYO_01_LOCATER, TOUCH, MAX)

// The chopping knife.
class tool_hotyo_01 : public Tool<tool_hotyo_01> {
public:
    List<Ref<Object>> LOCATER;

    static List<Ref<Object>> Get_Locater(Ref<Object> in_objModel)
    {
        return isModelGiven(in_objModel) ? in_objModel->need<tool_hotyo_01>()->LOCATER : List<Ref<Object>>();
    }
    static Ref<Object> Get_Locater(Ref<Object> in_objModel, eTOOL_HOTYO_01_LOCATER in_eLocater)
    {
        return locatorAt(Get_Locater(in_objModel), int(in_eLocater));
    }
};
