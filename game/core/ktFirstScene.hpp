// Asks the asset server for news, under the turning mark, and goes on to the title. Without a server it is over at once.
#pragma once
#include "engine/Component.hpp"

class ktFirstScene : public Component {
public:
    static constexpr float SECONDS_FOR_NEWS = 3;    // the title waits no longer; later news still count

    Template<> m_prefabLoading;

    void start() override;

private:
    Routine askForNews();
};
