/*
 * Shows one piece in its stages by switching, turning and scaling objects its template already
 * holds, from flat skin through rising halves to the closed piece with its pleats.
 */
#include "game/MG/MG109/MG109_MakeGyouza_Ingred.hpp"
#include "engine/look/Renderer.hpp"

CONTENT(MG109_MakeGyouza_Ingred, p_DropObj, p_DropNum, p_BaseSkinModel, p_NearObj, p_FarObj, p_FoldedObj, p_PushPosObj);

void MG109_MakeGyouza_Ingred::created()
{
    // The sizes have to be stored before SetFold(0) further down, which reads one for each food.
    for (const Ref<Object>& food : p_DropObj) {
        food->setActive(false);
        m_sizes.push_back(food->scale);
    }
    for (int number = 0; number < GetPushNumMax(); ++number) SetPushSkin(number, 0);
    if (!isFolded()) return;
    SetFold(0);
    p_FoldedObj->setActive(false);
}

void MG109_MakeGyouza_Ingred::SetFold(float share)
{
    constexpr float NEAR = -84, FAR = 66, THIN = 0.6f;

    p_BaseSkinModel->setActive(share == 0);
    p_NearObj->setActive(share > 0);
    p_FarObj->setActive(share > 0);
    p_NearObj->angles.x = NEAR * share;
    p_FarObj->angles.x  = FAR * share;
    // Worked out from the stored sizes, so repeated calls do not add up: at share 0.5 the food
    // keeps 0.7 of its depth.
    for (int number = 0; number < std::ssize(p_DropObj); ++number)
        p_DropObj[number]->scale = m_sizes[number] * vec3(1, 1, 1 - THIN * share);
}

void MG109_MakeGyouza_Ingred::ChangePushSkin()
{
    p_NearObj->setActive(false);
    p_FarObj->setActive(false);
    for (const Ref<Object>& food : p_DropObj) food->setActive(false);
    p_FoldedObj->setActive(true);
}

void MG109_MakeGyouza_Ingred::SetPushSkin(int number, float share) const
{
    constexpr float NONE = 0.01f;

    p_PushPosObj[number]->scale = vec3(std::max(share, NONE));
    if (isFolded())
        p_PushPosObj[number]->forEach<Renderer>([&](Renderer& pleat) { pleat.outline = share > 0; });    // or a black speck is left
}
