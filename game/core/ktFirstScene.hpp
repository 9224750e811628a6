// Before the title: when there is a server, asks it whether it has news, and waits for no answer.
#pragma once
#include "engine/Component.hpp"

class ktFirstScene : public Component {
public:
    void start() override;
};
