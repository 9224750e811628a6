// Slides a button in to its place when the scene begins.
#pragma once
#include "engine/Component.hpp"
#include "engine/movement/Tween.hpp"

class ButtonInCenter : public Component {
public:
    float startX   = 0;    // in parts of the screen's width and height
    float startY   = 0;
    float endX     = 0;    // from the place where the object was written
    float endY     = 0;
    float duration = 1;    // seconds
    float delay    = 0;
    Ease  ease     = Ease::LINEAR;

    // With both set, the operation of that name is called on the button itself when it has arrived.
    Ref<Object> target;
    std::string funcName;

    void start() override;

private:
    void arrived();
};
