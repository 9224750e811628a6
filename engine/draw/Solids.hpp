// Draws the models that one camera sees.
#pragma once
#include "engine/draw/Order.hpp"
#include "engine/draw/Store.hpp"

class Solids {
public:
    using Things = std::span<const Seen* const>;

    // Draws at least the wanted tiles, and nothing outside the area. view: one of the stage's, or its sun.
    Solids(Store& store, const Stage& stage, const View& view, const Tiles& wanted, const Area& area);

    void drawShadows(Things things);    // when the view is the sun's
    void drawMasks(Things things);      // into the depth alone
    void drawSolid(Things things);
    void drawFading(Things things);    // as one whole: nothing inside it shows
    void drawGlass(Things things);

private:
    void draw(Orders::Parts parts, auto prepare);

    Program& begin(const ShaderText& text, std::string_view defines, const Seen& thing);
    void     prepareBody(const Seen& thing, bool isPlain);
    void     prepareLine(const Seen& thing, float pixelsNearer);
    void     drawDepth(Orders::Parts bodies);
    void     drawDrawings(Orders::Parts parts);
    void     drawFeet(Orders::Parts parts);
    void     drawRims(Orders::Parts parts);

    Store&       m_store;
    const Stage& m_stage;
    const View&  m_view;
    Area         m_area;

    static inline Orders s_orders;    // kept, for their memory
};

constexpr int SHADOW_UNIT = 1;    // of textures; all others are bound to the first
