#pragma once
#include "game/Common/tool/Tool.hpp"
#include "game/model/ktModel_Colider.hpp"

// The noodle knife on its board.
class tool_hotyo_03 : public Tool<tool_hotyo_03> {
public:
    static constexpr float DIV_HOTYO_CENTER = 0.7f;    // from the knife's zero to the middle of its blade

    Ref<Object> p_HotyoObj;
    Ref<Object> p_FoodPosObj;
    Ref<Object> p_HotyoEdgeObj;

    float       GetDivHotyoCenter() const { return DIV_HOTYO_CENTER * p_HotyoObj->scale.x; }
    Ref<Object> GetHotyoObj() const { return p_HotyoObj; }
    Ref<Object> GetFoodPosObj() const { return p_FoodPosObj; }
    Ref<Object> GetHotyoEdgeObj() const { return p_HotyoEdgeObj; }

    void SetColliderON() { ktModel_Colider::SetActive(p_HotyoObj, eCOLIDER_TYPE_DEF::eBOX, true); }
};
