// A menu's button with a caption.
#pragma once
#include "engine/Component.hpp"

class zefaButton : public Component {
public:
    void SetButtonAnimIn();
    void SetButtonAnimOut();
    bool IsButtonAnimEnd() const;
    bool IsButtonTouch() const;
    void SetButtonTouchOn(bool bOn);
};
