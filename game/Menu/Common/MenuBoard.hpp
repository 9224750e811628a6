// For boards that pop up over a menu, with buttons and pictures at places that their template marks.
#pragma once
#include "engine/Component.hpp"
#include "engine/look/Sprite.hpp"

class task_SpriteButton;

struct MenuBoard {
    // Each takes the place of its locator, beside it in the tree, and hides it. A button has the locator's size and is there at once.
    static Ref<task_SpriteButton> putButton(Template<> button, Ref<Object> locator);
    static Ref<Object>            putIcon(Template<> plane, Sprite picture, Ref<Object> locator);

    static void rearm(Ref<task_SpriteButton> button);    // one that has stayed pressed

    // A board's size while t runs from 0 to 1: from nothing over the peak to its own, and from that to nothing.
    static float sizeComing(float t, float size, float peak);
    static float sizeLeaving(float t, float size);
};
