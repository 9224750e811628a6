#include "game/Menu/Common/MenuBoard.hpp"
#include "game/core/eSYS_LAYER_DEF.hpp"
#include "game/model/ktModel_Material.hpp"
#include "game/tasks/Counting.hpp"
#include "game/tasks/task_SpriteButton.hpp"

Ref<task_SpriteButton> MenuBoard::putButton(Template<> button, Ref<Object> locator)
{
    const auto made =
        task_SpriteButton::EntrySpriteButton(button, locator->parent(), locator->position, locator->scale, eSYS_LAYER_DEF::eL_2D_COM);
    made->SetDef_Open(true);
    locator->setActive(false);
    return made;
}

Ref<Object> MenuBoard::putIcon(Template<> plane, Sprite picture, Ref<Object> locator)
{
    const Ref<Object> icon = copy(plane, locator->parent(), locator->position);
    ktModel_Material::SetTexture(icon, picture);
    locator->setActive(false);
    return icon;
}

void MenuBoard::rearm(Ref<task_SpriteButton> button)
{
    button->RestartButton();
    button->SetButtonTouch_DirectOnOff(false);
}

float MenuBoard::sizeComing(float t, float size, float peak) { return t <= 0.5f ? peak * halfWave(t) : size + (peak - size) * halfWave(t); }

float MenuBoard::sizeLeaving(float t, float size) { return size * halfWave(0.5f + t / 2); }
