// Small things that a scene hangs on its signs and buttons, so that no menu has to look after them.
#pragma once
#include "engine/Component.hpp"
#include "game/core/eZEFA_TEXT.hpp"

// Writes one of the game's texts on every label at or below its object.
class MenuCaption : public Component {
public:
    eZEFA_TEXT m_eText = eZEFA_TEXT::MAX;

    void created() override;
};

// What is drawn on a button. It goes down with the pressed picture and grows with the released one, so it is written only once.
class ButtonFace : public Component {
public:
    Ref<Object> m_objReleased, m_objPressed;

    void lateFrame() override;
};

// Lets the PushButton on its object sound like the game's other buttons.
class ButtonSound : public Component {
public:
    void start() override;
};
