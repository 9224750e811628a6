// The privacy page, laid over whatever scene asks for it. The back key closes it too.
#pragma once
#include "engine/Component.hpp"

class Page;

class PolicyWindow : public Component {
public:
    Ref<Page> m_compPage;

    static void Open();
    void        Close() { destroy(object->root()); }

    void created() override;
    void frame() override;
};
