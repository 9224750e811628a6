#pragma once
#include "engine/Component.hpp"
#include <functional>

class Text;

// Every tool, hand, pour and little animal with its name, page by page. A tap turns the page; so does time.
class ToolsGallery : public Component {
public:
    Template<Text> caption;

    void start() override;
    void frame() override;

private:
    struct Exhibit {
        std::string                      name;
        std::function<void(Ref<Object>)> setUp;    // on the stand that it is given
    };
    using Exhibits = List<Exhibit>;

    static Exhibits tools();
    static Exhibits colours();
    static Exhibits handsAndAnimals();
    static Exhibits pours();

    void addPages(const Exhibits& exhibits);
    void showPage();

    List<Exhibits>    m_pages;
    List<Ref<Object>> m_shown;
    size_t            m_page    = 0;
    float             m_seconds = 0;
};
