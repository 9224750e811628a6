#pragma once
#include "engine/Component.hpp"

class Text;

// Every effect of the catalogue with its name, page by page, each played as the game plays it. A tap turns the page; so does time.
class EffectsGallery : public Component {
public:
    struct Exhibit {
        std::string name;
        Template<>  effect;
    };

    Template<Text> caption;

    static List<Exhibit> catalogue();

    // At a stand on the table or on the common 2D layer. What ends by itself in the game does so here; the answer is what may remain.
    static Ref<Object> perform(const Exhibit& exhibit, Ref<Object> stand);

    void start() override;
    void frame() override;

private:
    void        showPage();
    Ref<Object> addStand(const Exhibit& exhibit, vec2 middle);

    List<List<Exhibit>> m_pages;
    List<Ref<Object>>   m_shown;
    size_t              m_page    = 0;
    int                 m_round   = 0;
    float               m_seconds = 0;    // of this round
};
