// Draws the models that one camera sees in one area.
#pragma once
#include "engine/draw/Seen.hpp"
#include "engine/draw/Store.hpp"

class Solids {
public:
    using Things = std::span<const Seen* const>;

    // sun: the view of the shadow map that is bound; none when no shadows fall
    Solids(Store& store, const View& view, const Area& area, const View* sun = nullptr, bool isFine = true)
        : m_store(store), m_view(view), m_area(area), m_sun(sun), m_isFine(isFine)
    {}

    void drawShadows(Things things);    // when the view is the sun's
    void drawMasks(Things things);      // into the depth alone
    void drawSolid(Things things);
    void drawFading(Things things);    // as one whole: nothing inside it shows

private:
    template <class Prepare> void draw(Things things, Pass pass, Prepare prepare);

    Program& begin(const ShaderText& text, std::string_view defines, const Seen& thing);
    void     prepareBody(const Seen& thing);
    void     prepareLine(const Seen& thing, float pixelsNearer);
    void     drawDrawings(Things things);
    void     drawRims(Things things);

    Store&      m_store;
    const View& m_view;
    Area        m_area;
    const View* m_sun;
    bool        m_isFine;
};

constexpr int SHADOW_UNIT = 1;    // of textures; all others are bound to the first
