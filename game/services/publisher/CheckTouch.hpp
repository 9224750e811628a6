// A pop-up with a present: taps fill its bar while time drains it. Filled far enough, it asks for the gift video and closes.
#pragma once
#include "engine/Component.hpp"

class Slider;

class CheckTouch : public Component {
public:
    static inline Ref<CheckTouch> Instance;

    Ref<Slider> slider;

    static void Show(Call<> action);    // the action follows when it closes

    // For its widgets.
    void TouchCheck();
    void CheckValue();
    void Close();

    void start() override;
    void physicsStep() override;
    void switchedOff() override;

private:
    Call<> action;
    bool   isGet = false;    // the video has been asked for
};
