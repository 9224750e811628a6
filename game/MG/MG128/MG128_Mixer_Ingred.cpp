/*
 * Shows food on its way from whole pieces to a coarse mass and on to the finished model. At the
 * start each piece's place is stored and the piece hidden; dropIn then shows them one at a time.
 * SetMixed works out positions and sizes afresh from the stored places, so it can be called each
 * frame without errors adding up.
 */
#include "game/MG/MG128/MG128_Mixer_Ingred.hpp"
#include "game/tasks/Counting.hpp"
#include "game/tasks/task_IngredIn.hpp"

#include <cmath>

CONTENT(MG128_Mixer_Ingred, p_MixerItemNo, p_StartIngredModel, p_RollModel, p_EndModel);

void MG128_Mixer_Ingred::created()
{
    for (const Ref<Object>& food : p_StartIngredModel) {
        m_vec3Places.push_back(food->position);
        food->setActive(false);
    }
    SetMixed(0, false);
}

void MG128_Mixer_Ingred::dropIn(int number) const
{
    constexpr float HEIGHT = 36;

    p_StartIngredModel[number]->setActive(true);
    task_IngredIn::EntryKill(p_StartIngredModel[number], HEIGHT);
}

// What was whole is tossed about, shrinks and is gone; then it is coarse, and at last as it should be.
void MG128_Mixer_Ingred::SetMixed(float begun, bool isFinished, float way)
{
    constexpr float LEAST = 0.2f, HOPS = 5, HOP_HEIGHT = 5;

    if (begun >= 1)
        for (const Ref<Object>& food : p_StartIngredModel) food->setActive(false);
    else if (begun > 0)
        for (int number = 0; number < GetStartIngredNum(); ++number) {
            // The pieces draw in to 0.6 of their distance and hop five times on the way; 0.37 for
            // each number keeps neighbours out of step.
            p_StartIngredModel[number]->position =
                m_vec3Places[number] * vec3(1 - 0.4f * begun, 1, 1 - 0.4f * begun) +
                vec3(0, way * begun + HOP_HEIGHT * halfWave(std::fmod(HOPS * begun + 0.37f * float(number), 1.f)), 0);
            p_StartIngredModel[number]->scale = vec3(1 - 0.7f * begun);
        }
    p_RollModel->setActive(begun > 0 && !isFinished);
    p_RollModel->scale = vec3(glm::mix(LEAST, 1.f, std::min(begun, 1.f)));
    p_EndModel->setActive(isFinished);
}
