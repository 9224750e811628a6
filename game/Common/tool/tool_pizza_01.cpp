/*
 * Puts each piece of food on the nearest free place and then pins it there by zeroing its position
 * and angles in every frame, except while time stands still.
 */
#include "game/Common/tool/tool_pizza_01.hpp"

CONTENT(tool_pizza_01, LOCATER_CHEESE);

void tool_pizza_01::Set_Parent(Ref<Object> in_objModel)
{
    if (!isModelGiven(in_objModel)) return;

    m_objFoods.resize(LOCATER_CHEESE.size());
    const auto distanceTo = [&](size_t place) {
        return glm::distance(in_objModel->worldPosition(), LOCATER_CHEESE[place]->worldPosition());
    };

    std::optional<size_t> nearest;
    // With a taken place at distance 3 and free ones at 5 and 4, the one at 4 wins; between
    // equals, the first does.
    for (size_t place = 0; place < m_objFoods.size(); ++place)
        if (!m_objFoods[place] && (!nearest || distanceTo(place) < distanceTo(*nearest))) nearest = place;
    if (!nearest) return destroy(in_objModel);

    in_objModel->setParent(LOCATER_CHEESE[*nearest]);
    m_objFoods[*nearest] = in_objModel;
}

void tool_pizza_01::frame()
{
    if (timeScale() == 0) return;

    for (const Ref<Object>& food : m_objFoods) {
        if (!food) continue;
        food->position = vec3(0);
        food->angles   = vec3(0);
    }
}
