/*
 * Hands out the ladle's two food places and switches its two colliders. Ball and box are
 * independent: turning one on leaves the other as it is, so changing over takes two calls.
 */
#pragma once
#include "engine/touch/Collider.hpp"
#include "game/Common/tool/Tool.hpp"

// The soup ladle.
class tool_otama_00_03 : public Tool<tool_otama_00_03> {
public:
    Ref<Ball>   m_cmpLinkedCollider_Sphere;
    Ref<Box>    m_cmpLinkedCollider_Box;
    Ref<Object> p_FoodPos_00;    // where it pours
    Ref<Object> p_FoodPos_01;    // where food lies

    Ref<Object> GetFoodPos_00() const { return p_FoodPos_00; }
    Ref<Object> GetFoodPos_01() const { return p_FoodPos_01; }

    void SetActive_SphereCollider(bool on) { m_cmpLinkedCollider_Sphere->enabled = on; }
    void SetActive_BoxCollider(bool on) { m_cmpLinkedCollider_Box->enabled = on; }
};
