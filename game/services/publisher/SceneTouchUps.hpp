// Small changes that a publisher can make to a scene without code of its own.
#pragma once
#include "engine/Component.hpp"

// While it is there, the scene's objects "Object (1)" and "Object (2)" are hidden.
class Eyes : public Component {
public:
    void start() override;
    void switchedOff() override { showBoth(true); }

private:
    void showBoth(bool isShown);

    Ref<Object> eye1, eye2;
};

// Sinks by two units in two seconds, step by step.
class Meet : public Component {
public:
    void OnDown() { i = run(this, lower()); }

private:
    Routine lower();

    Running i;
};

// Lets a Meet sink when its own object is hidden.
class MeetDown : public Component {
public:
    Ref<Meet> parent;

    void switchedOff() override;
};

// Paints its object like a sprite.
class SetShader : public Component {
public:
    void Set();
};

// Its object outlives the scene.
class AddShortCut : public Component {
public:
    void start() override { keep(object); }
};
