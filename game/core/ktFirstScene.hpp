// Before the title: when there is a server, asks it whether it has news.
#pragma once
#include "engine/Component.hpp"

class ktFirstScene : public Component {
public:
    Template<> m_prefabLoading;

    void start() override { run(this, goToTitle()); }

private:
    Routine goToTitle();
    Routine askForVersion();
};
