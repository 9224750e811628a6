// Asks the asset server for news, under the turning mark, and goes on to the title. Without a server it is over at once.
#pragma once
#include "engine/Component.hpp"

class ktFirstScene : public Component {
public:
    float SECONDS_FOR_NEWS = 0;    // the title waits no longer, and later news still count. 0: until they have come or failed

    Template<> m_prefabLoading;

    void start() override;

private:
    Routine askForNews();
};
