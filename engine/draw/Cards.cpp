/*
 * Turns flat things into triangles in clip space and sends them to GL in batches. add() sets
 * m_matrix and m_pixels for one thing and picks the method for its kind, which opens a batch
 * through use() or usePicture() and then appends to m_corners. So a look has to be chosen before
 * its corners are added, and each batch runs up to where the next begins. draw() sends all corners
 * at once, draws batch by batch and empties both lists. Particles go past the batches and force a
 * draw() first.
 */
#include "engine/draw/Cards.hpp"
#include "engine/draw/Dabs.hpp"
#include "engine/look/Text.hpp"
#include "engine/particles/ParticleSystem.hpp"
#include <glm/geometric.hpp>

static constexpr std::string_view PLAIN = "", PICTURE = "#define PICTURE", PIXELS = "#define PIXELS", LETTERS = "#define LETTERS",
                                  SMOOTHED = "#define SMOOTHED", SMOOTHED_PIXELS = "#define SMOOTHED\n#define PIXELS";

// Premultiplies by alpha: (1, 0.5, 0, 0.5) becomes (0.5, 0.25, 0, 0.5). Clamping comes first, so
// no part of the colour can exceed its alpha.
static vec4 timesAlpha(vec4 colour)
{
    colour = glm::clamp(colour, 0.f, 1.f);
    return {vec3(colour) * colour.a, colour.a};
}

static vec4 colourOf(const Renderer& who) { return {vec3(who.colour), who.alpha()}; }

Area areaOfCards(const Renderer& who, const View& view)
{
    const Pose& pose = who.object->world();
    Bounds      own  = who.extent();
    if (who.rendererKind() == RendererKind::LINE) {
        const auto& line = static_cast<const LineRenderer&>(who);
        if (line.points.size() < 2) return {};
        const Pose space = line.inWorld ? Pose() : pose;
        // Which way the line's width points depends on the view, so half the wider end is taken in
        // all directions around each point.
        const vec3 half(std::max(std::abs(line.startWidth), std::abs(line.endWidth)) / 2);
        Area       area;
        for (const vec3& point : line.points) area = area.with(view.around(Pose(), space * point - half, space * point + half));
        return area.grown(1);
    }
    if (own.size().x == 0 || own.size().y == 0 || glm::cross(pose.axes.x, pose.axes.y) == vec3(0)) return {};
    if (who.rendererKind() == RendererKind::TEXT) {
        const vec3 room(vec2(float(static_cast<const Text&>(who).size) * (Letters::REACH + 0.15f)), 0);    // for edges and accents
        own = {own.low - room, own.high + room};
    }
    return view.around(pose, own.low, own.high).grown(1);
}

void Cards::add(const Seen& thing, const View& view)
{
    const Renderer& who  = *thing.who;
    const Pose&     pose = who.object->world();
    m_matrix             = view.matrix * matrixOf(pose);
    m_pixels             = vec2(glm::length(pose.axes.x), glm::length(pose.axes.y)) * view.pixelsPerUnit(pose.at);
    switch (who.rendererKind()) {
    case RendererKind::SPRITE: return addSprite(who);
    case RendererKind::MESH: return addQuad(static_cast<const Quad&>(who));
    case RendererKind::LINE: return addLine(static_cast<const LineRenderer&>(who), view);
    case RendererKind::TEXT: return addText(static_cast<const Text&>(who));
    case RendererKind::PARTICLES: return addDabs(thing, view);
    default: return;
    }
}

void Cards::addColour(vec4 colour)
{
    m_matrix = glm::mat4(1);
    // Counted as opaque whatever its alpha, so without a stage it replaces what lies below instead
    // of blending with it.
    use(PLAIN, 0, true);
    addRectangle(vec2(-1), vec2(1), vec2(0), vec2(0), colour);
}

void Cards::addStagePicture(const Frame& picture, vec2 usedShare, bool smoothEdges, bool isOpaque)
{
    m_matrix = glm::mat4(1);
    use(usedShare != vec2(1) ? smoothEdges ? SMOOTHED : PICTURE : smoothEdges ? SMOOTHED_PIXELS : PIXELS, picture.texture, isOpaque);
    const vec2 pixel = 1.f / vec2(m_store.size());
    // At 1000 pixels across and a share of 0.5, the picture is read up to 0.499.
    const vec2 used  = usedShare == vec2(1) ? usedShare : usedShare - pixel;    // nothing of the unused rest may run in
    addRectangle(vec2(-1), vec2(1), vec2(0), used, vec4(1), pixel);
}

void Cards::draw()
{
    const GLint first = m_corners.empty() ? 0 : m_store.sendCards(m_corners);
    glDisable(GL_CULL_FACE);
    for (size_t i = 0; i < m_batches.size(); ++i) {
        const auto& [look, from] = m_batches[i];
        const size_t to          = i + 1 < m_batches.size() ? m_batches[i + 1].first : m_corners.size();
        if (from == to) continue;
        m_store.program(CARD_SHADER, look.kind);
        ::limitTo(look.limit);
        if (look.isOpaque) glDisable(GL_BLEND);
        glBindTexture(GL_TEXTURE_2D, look.texture);
        glDrawArrays(GL_TRIANGLES, first + GLint(from), GLsizei(to - from));
        glEnable(GL_BLEND);
    }
    ::limitTo(m_whole);
    m_corners.clear();
    m_batches.clear();
}

// ---- Pieces

void Cards::use(std::string_view kind, GLuint texture, bool isOpaque)
{
    // The limit is part of the look, so cards added after a change of limit start a batch of their
    // own. With a stage nothing counts as opaque: blending stays on and no earlier card is
    // dropped.
    const Look look{kind, texture, isOpaque && !m_stage, m_limit};
    if (m_batches.empty() || m_batches.back().look != look) m_batches.push_back({look, m_corners.size()});
}

void Cards::usePicture(const Texture& picture, float magnified, float alpha)
{
    if (!picture || !picture->isPicture()) return use(PLAIN, 0, alpha >= 1);
    const Store::Picture& painted = m_store.pictureOf(picture, magnified);
    use(PICTURE, painted.texture, painted.isOpaque && alpha >= 1);
}

// An opaque card that stands straight and fills the whole area makes all before it needless.
void Cards::forgetWhatIsCovered(const CardCorner& low, const CardCorner& high)
{
    const Look look       = m_batches.back().look;
    // No turn on the screen and no perspective: only then do two opposite corners tell the whole
    // rectangle.
    const bool isStraight = std::abs(m_matrix[0].y) + std::abs(m_matrix[1].x) < 1e-9f && low.at.w == 1 && high.at.w == 1;
    if (!look.isOpaque || !isStraight || m_limit != m_whole || std::max(std::abs(low.at.z), std::abs(high.at.z)) > 1) return;

    const vec2 half = vec2(m_store.size()) / 2.f, one = (vec2(low.at) + 1.f) * half, other = (vec2(high.at) + 1.f) * half;
    // Rounding may leave a card just short of the border: one that ends at 799.8 still counts as
    // reaching 800.
    const vec2 from = glm::min(one, other) - 0.25f, to = glm::max(one, other) + 0.25f;
    if (!(from.x <= float(m_whole.left) && from.y <= float(m_whole.bottom) && to.x >= float(m_whole.right) && to.y >= float(m_whole.top)))
        return;
    // The caller appends its corners after this, so the one batch left starts at corner 0.
    m_corners.clear();
    m_batches = {{look, 0}};
}

// How much larger than usual a picture is seen at this size in pixels. One that is pulled into a long bar needs no finer drawing for that.
static float magnification(const Texture& picture, vec2 pixels)
{
    if (!picture || !picture->isPicture()) return 1;
    // A picture of 128 by 128 seen at 64 by 64 gives 1. One of 100 by 100 pulled to 400 by 20
    // gives 8 and 0.4; twice the smaller, 0.8, is then the limit.
    const vec2 times = pixels * 2.f / vec2(picture->width, picture->height);
    return std::max(std::min(std::max(times.x, times.y), std::min(times.x, times.y) * 2), 0.01f);
}

void Cards::addFour(const CardCorner& lowLeft, const CardCorner& lowRight, const CardCorner& highLeft, const CardCorner& highRight)
{
    m_corners.insert(m_corners.end(), {lowLeft, lowRight, highLeft, highLeft, lowRight, highRight});
}

void Cards::addRectangle(vec2 low, vec2 high, vec2 lowOnPicture, vec2 highOnPicture, vec4 colour, vec2 cut)
{
    const auto corner = [&](bool right, bool up) {
        const glm::bvec2 isHigh(right, up);
        return CardCorner{m_matrix * vec4(glm::mix(low, high, isHigh), 0, 1), glm::mix(lowOnPicture, highOnPicture, isHigh), colour, cut};
    };
    // Has to run before the four corners go in, or it would throw them away too.
    forgetWhatIsCovered(corner(false, false), corner(true, true));
    addFour(corner(false, false), corner(true, false), corner(false, true), corner(true, true));
}

// ---- The kinds

namespace {
struct Piece {
    float from, to, fromShare, toShare;
};
}

// One side of a stretched sprite. Its ends keep their size as long as there is room for them.
static std::vector<Piece> piecesOf(float from, float to, float own, float border)
{
    constexpr float WIDEST = 0.495f, MOST_REPEATS = 64;

    // Without a border the two ends take 0.495 of the picture each, and only the thin strip left
    // in its middle is stretched.
    const float end   = border > 0 ? std::min(border / own, WIDEST) : WIDEST;
    // On a side too short for both ends, each shrinks to 0.495 of it, so a gap always remains
    // between them.
    const float kept  = std::min(end * own, (to - from) * WIDEST);
    const float gap   = to - from - 2 * kept;
    // The middle repeats a whole number of times. With own 4, border 1 and a length of 12, the
    // ends keep 1 each, the gap is 10 and the picture's middle is 2 long, so it goes in 5 times.
    const float times = border > 0 ? std::clamp(std::round(gap / (own - 2 * end * own)), 1.f, MOST_REPEATS) : 1;

    std::vector<Piece> pieces{{from, from + kept, 0, end}};
    for (float i = 1; i <= times; ++i) pieces.push_back({pieces.back().to, from + kept + gap * i / times, end, 1 - end});
    pieces.push_back({pieces.back().to, to, 1 - end, 1});
    return pieces;
}

void Cards::addSprite(const Renderer& who)
{
    const Texture& picture = who.texture && who.texture->isPicture() ? who.texture : who.sprite->texture;
    const vec2     own     = who.sprite->size();
    const Bounds   shown   = who.extent();
    const vec2     low(shown.low), high(shown.high);
    const vec4     colour = timesAlpha(colourOf(who));
    usePicture(picture, magnification(picture, m_pixels * own), colour.a);
    if (who.stretch == vec2(0)) return addRectangle(low, high, {0, 1}, {1, 0}, colour);

    for (const Piece& up : piecesOf(low.y, high.y, own.y, who.border.y))
        for (const Piece& across : piecesOf(low.x, high.x, own.x, who.border.x))
            addRectangle({across.from, up.from}, {across.to, up.to}, {across.fromShare, 1 - up.fromShare}, {across.toShare, 1 - up.toShare},
                         colour);
}

void Cards::addQuad(const Quad& quad)
{
    for (const Texture* const picture : {&quad.texture, &quad.decals[0], &quad.decals[1], &quad.decals[2]}) {
        // Missing decals are skipped, but the quad itself is drawn in its plain colour even
        // without a picture.
        if (picture != &quad.texture && !(*picture && (*picture)->isPicture())) continue;
        usePicture(*picture, magnification(*picture, m_pixels * glm::abs(quad.size)), quad.alpha());
        addRectangle(quad.size / -2.f, quad.size / 2.f, {0, 1}, {1, 0}, timesAlpha(colourOf(quad)));
    }
}

void Cards::addLine(const LineRenderer& line, const View& view)
{
    // Alpha 0 keeps the batch from counting as opaque, since the colour can change along the line.
    usePicture(line.sprite && !line.texture ? line.sprite->texture : line.texture, view.fineness(), 0);
    const Pose   space = line.inWorld ? Pose() : line.object->world();
    const size_t last  = line.points.size() - 1;
    vec3         side(0);
    CardCorner   lower{}, upper{};
    for (size_t i = 0; i <= last; ++i) {
        // Taken from the point before to the one after, so both stretches share one edge at a
        // bend: for (0,0), (1,0), (1,1) the middle point gets (1,1). At either end the point
        // itself replaces the missing neighbour.
        const vec3 way    = space.axes * (line.points[std::min(i + 1, last)] - line.points[i ? i - 1 : 0]);
        const vec3 across = glm::cross(way, view.eye());
        // Where the neighbours coincide or the line runs along the eye's direction, the last good
        // side is kept, as a zero vector can't be normalized.
        if (glm::length(across) > 1e-6f) side = glm::normalize(across);

        const float      share  = float(i) / float(last);
        const vec3       half   = side * glm::mix(line.startWidth, line.endWidth, share) / 2.f;
        const vec4       colour = timesAlpha(colourOf(line) * glm::mix(line.startColour, line.endColour, share));
        // These are world places already, so they take the view's matrix and not m_matrix.
        const CardCorner nextLower{view.matrix * vec4(space * line.points[i] - half, 1), {share, 1}, colour};
        const CardCorner nextUpper{view.matrix * vec4(space * line.points[i] + half, 1), {share, 0}, colour};
        if (i > 0) addFour(lower, nextLower, upper, nextUpper);
        lower = nextLower;
        upper = nextUpper;
    }
}

// They have a shader of their own, and what lies behind them comes first.
void Cards::addDabs(const Seen& thing, const View& view)
{
    const auto isSeen = [&](const SeenDab& dab) {
        return dab.area.touches(m_limit) &&
               (!m_stage || (m_stage->changes.touches(dab.area) && m_stage->sight.shows(dab.nearest, dab.area)));
    };
    if (std::ranges::none_of(thing.dabs, isSeen)) return;
    // m_corners holds the dabs next, so it has to be emptied first. This also sets GL's limit back
    // to the whole area, which is why m_limit is set anew below.
    draw();
    for (const SeenDab& dab : thing.dabs)
        if (isSeen(dab)) addFour(dab.corners[0], dab.corners[1], dab.corners[2], dab.corners[3]);
    ::limitTo(m_limit);
    drawDabs(m_store, static_cast<const ParticleSystem&>(*thing.who), view, m_corners);
    m_corners.clear();
}

// All edges lie below all letters.
void Cards::addText(const Text& text)
{
    const Layout layout = layOut(text);
    if (layout.size <= 0) return;
    // Moves the origin along the text's own z axis and leaves its turn and size alone.
    m_matrix[3] += m_matrix[2] * text.depthOffset;
    use(LETTERS, m_store.letters.texture());

    const float pixels = std::max((m_pixels.x + m_pixels.y) / 2 * layout.size, 1.f);    // that the size takes
    const auto  write  = [&](vec4 colour, float thicker) {
        for (const auto& [glyph, at] : layout.letters) {
            const Letters::Cell& cell = m_store.letters.cellOf(glyph);
            if (cell.low == cell.high) continue;
            // Stopping 0.03 short of Letters::REACH keeps the cut below above 0, however thick the
            // edge is.
            const float grown = std::min(glyph.pen / 2 + thicker / float(text.size), Letters::REACH - 0.03f);
            const vec2  cut(0.5f - grown / (2 * Letters::REACH), std::max(2 * Letters::REACH * pixels, 4.f));
            const vec2  empty(std::max(Letters::REACH - grown - 1.5f / pixels, 0.f));    // round the letter: not worth drawing
            // The same margin in shares of the picture, so that trimming the rectangle neither
            // shifts nor stretches the letter.
            const vec2  emptyOnPicture = empty / (cell.high - cell.low) * (cell.highOnPicture - cell.lowOnPicture);
            addRectangle(at + (cell.low + empty) * layout.size, at + (cell.high - empty) * layout.size, cell.lowOnPicture + emptyOnPicture,
                           cell.highOnPicture - emptyOnPicture, timesAlpha(colour), cut);
        }
    };
    const float alpha = text.alpha();
    // The edge takes alpha twice: at 0.5 it goes in at a quarter of its strength.
    if (text.edge.a > 0) write(text.edge * vec4(1, 1, 1, alpha * alpha), text.grow + text.edgeWidth);    // or it shines through them
    write(colourOf(text), text.grow);
}
