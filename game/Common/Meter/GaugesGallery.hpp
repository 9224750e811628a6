#pragma once
#include "engine/Component.hpp"

class Text;

// Every gauge, icon and guide with its name, page by page, at the sizes that the games give them. A tap turns the page; so does time.
class GaugesGallery : public Component {
public:
    static constexpr int PAGES = 8;

    Template<Text> caption;

    void start() override { showPage(); }
    void frame() override;

private:
    void showPage();
    void showFills();
    void showZones();
    void showUprights();
    void showTouchIcons();
    void showGuides();
    void showOrders();
    void showDials();
    void showTurned();

    void        name(std::string_view text, vec2 place);
    Ref<Object> keep(Ref<Object> exhibit);
    void        after(float frames, Call<> call);

    Ref<Object> m_stand;    // holds the page
    int         m_page    = 0;
    float       m_seconds = 0;
};
