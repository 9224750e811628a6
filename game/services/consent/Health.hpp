// What comes before the game itself: the question to the grown-ups, and the advice to take breaks.
// These scenes are loaded plainly, without curtain and transit.
#pragma once
#include "engine/Component.hpp"

class PushButton;
class Text;

// The consent scene. It asks until the answer is yes, and never again.
class Health : public Component {
public:
    Ref<Object> UserKnown;    // the panel
    Ref<Text>   text;

    void Agree();
    void DisAgree() {}    // the panel stays
    void LoadScene();

    void created() override;
    void start() override;
};

// The health notice: a second, then the title.
class HealthManager : public Component {
public:
    void LoadScene();

    void start() override;
};

// The button that shows the privacy policy.
class YinSi : public Component {
public:
    Ref<PushButton> button;

    void start() override;
};

// A button back to the game's first scene.
class ComebackMain : public Component {
public:
    void Back();
};

class Privacy : public Component {
public:
    Ref<Text> text;
};
