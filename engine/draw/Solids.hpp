// Draws the models that one camera sees.
#pragma once
#include "engine/draw/Seen.hpp"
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
    void draw(Things things, Pass pass, auto prepare);
    void draw(Things things, Pass pass, auto prepare, auto isMeant);

    Program& begin(const ShaderText& text, std::string_view defines, const Seen& thing);
    void     prepareBody(const Seen& thing, bool isPlain);
    void     prepareLine(const Seen& thing, float pixelsNearer);
    void     drawDrawings(Things things);
    void     drawFeet(Things things);
    void     drawRims(Things things);

    Store&       m_store;
    const Stage& m_stage;
    const View&  m_view;
    const Tiles& m_wanted;
    Area         m_area;
};

constexpr int SHADOW_UNIT = 1;    // of textures; all others are bound to the first
