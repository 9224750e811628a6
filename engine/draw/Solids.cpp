/*
 * Draws things pass by pass for one view. The constructor limits drawing to the area and starts
 * s_orders, which all Solids share, so one must be finished before the next is made. Each public
 * method adds its parts to s_orders, lets findOut run, and then hands the parts to draw, which
 * sends the indices and calls back to prepare each new thing's program. The methods set the depth,
 * stencil and culling state that they need and partly leave it changed, so their inner order
 * matters.
 */
#include "engine/draw/Solids.hpp"
#include "engine/draw/Patterns.hpp"
#include <glm/ext/matrix_transform.hpp>
#include <glm/geometric.hpp>
#include <glm/matrix.hpp>

static constexpr float PAINTED_AMBIENT = 0.78f;
static_assert(SHADOW_MAP_SIZE == 1024, "the bodies' shader counts on it");

Solids::Solids(Store& store, const Stage& stage, const View& view, const Tiles& wanted, const Area& area)
    : m_store(store), m_stage(stage), m_view(view), m_area(area)
{
    limitTo(area);
    s_orders.begin(stage.sight, wanted, area);
}

void Solids::draw(Orders::Parts parts, auto prepare)
{
    Area limit = m_area;
    for (size_t part = parts.first; part < parts.end; ++part) {
        const Order& order = s_orders.part(part);
        if (order.corners().empty()) continue;
        const size_t sent     = m_store.sendOrder(order.corners());
        // Starts afresh for each part: sendOrder has bound another vertex array, and the shape
        // depends on the pass.
        const Seen*  prepared = nullptr;
        for (const auto& [thing, area, first, count] : order.runs()) {
            if (std::exchange(prepared, thing) != thing) {
                prepare(*thing);
                m_store.bind(order.pass() == SHADOW ? *thing->shadow.shape : *thing->shape);
                // A mirrored pose turns the corners' order round, so the front has to be named
                // anew or culling would drop the wrong side.
                glFrontFace(isMirrored(thing->pose) ? GL_CW : GL_CCW);
            }
            if (std::exchange(limit, area) != area) limitTo(area);
            // The offset is in bytes: an order sent to 4096 with first = 30 starts at 4096 + 30 *
            // 4 = 4216.
            glDrawElements(GL_TRIANGLES, GLsizei(count), GL_UNSIGNED_INT, reinterpret_cast<void*>(sent + first * sizeof(uint32_t)));
        }
    }
    if (limit != m_area) limitTo(m_area);
}

Program& Solids::begin(const ShaderText& text, std::string_view defines, const Seen& thing)
{
    const auto& [x, y, z] = thing.pose.axes;
    // Cross products of the axes turn normals without an inverse, which a flattened thing lacks:
    // axes (2, 0, 0), (0, 1, 0) and (0, 0, 0) leave only the z direction. A mirrored pose flips
    // their sign, hence the minus below.
    const glm::mat3 turn(glm::cross(y, z), glm::cross(z, x), glm::cross(x, y));    // right for flattened things too
    Program&        program = m_store.program(text, defines);
    program.set("camera", m_view.matrix * matrixOf(thing.pose));
    program.set("turn", isMirrored(thing.pose) ? -turn : turn);
    program.set("tint", vec4(vec3(thing.who->colour), std::min(thing.who->alpha(), 1.f)));
    program.set("eye", m_view.eye());
    return program;
}

static glm::mat3 toLightOf(const View& view)
{
    // Times a normal, the result gives its part along the light and then two parts across the
    // halfway direction, both 0 when the normal points just halfway between light and eye.
    const vec3 halfway = glm::normalize(view.light + view.eye());
    const vec3 across  = glm::normalize(glm::cross(halfway, view.pose.axes.y));
    return glm::transpose(glm::mat3(view.light, across, glm::cross(across, halfway)));
}

void Solids::prepareBody(const Seen& thing, bool isPlain)
{
    static constexpr std::string_view DEFINES[3][2] = {{"#define LOOKS 0", "#define LOOKS 0\n#define PATTERN"},
                                                       {"#define LOOKS 2", "#define LOOKS 2\n#define PATTERN"},
                                                       {"#define LOOKS 4", "#define LOOKS 4\n#define PATTERN"}};

    const Renderer& who        = *thing.who;
    const bool      hasPattern = who.pattern != Pattern::PLAIN;
    const vec3      scale(glm::length(thing.pose.axes.x), glm::length(thing.pose.axes.y), glm::length(thing.pose.axes.z));
    const bool      hasShadows = thing.takesShadows() && thing.view == m_stage.firstView && !m_view.flat;
    const int       softness   = !hasShadows ? 0 : m_stage.isFine && isPlain ? 2 : 1;    // only on plain things has a shadow a long edge
    Program&        program    = begin(BODY_SHADER, DEFINES[softness][hasPattern], thing);
    program.set("toLight", toLightOf(m_view));
    // An ambientLight of 0.78 arrives as 1, one of 0.39 as 0.5.
    program.set("ambient", vec3(ambientLight) / PAINTED_AMBIENT);
    program.set("rimStrength", who.rim.a);
    program.set("glowColour", who.rim.a > 0 ? vec3(who.rim) : vec3(1));
    program.set("body", 1 - thing.shape->clear);
    program.set("gloss", who.shader && who.shader->glossy ? 1.f : 0.f);
    if (hasShadows) {
        const glm::mat4 toTexture = glm::scale(glm::translate(glm::mat4(1), vec3(0.5f)), vec3(0.5f));
        program.set("sun", toTexture * m_stage.sun.matrix * matrixOf(thing.pose));
        // Divided by scale to be in the thing's own units: at twice the size, half the lift is
        // enough.
        program.set("lift", vec3(texelOf(m_stage.sun) * 1.2f) / scale);    // off its own surface, or the soft look round would find that
        program.set("shadows", SHADOW_UNIT);
    }
    if (hasPattern) {
        // Tiles stand upright. Wood lies flat and runs on over its front edge.
        const PatternSample& sample = sampleOf(who.pattern);
        const bool           stands = who.pattern == Pattern::TILES;
        const vec2           along(1 / sample.extent.x, 0), across(0, 1 / sample.extent.y);
        // The scale keeps the pattern's size when a thing is stretched. Unless it stands, the
        // second coordinate is z - y, both scaled, over extent.y, so it grows across the top and
        // goes on growing down the front without a break.
        program.set("toPattern",
                    glm::mat3x2(along * scale.x, (stands ? across : -across) * scale.y, (stands ? vec2(0) : across) * scale.z));
        program.set("patternInk", sample.ink);
        glBindTexture(GL_TEXTURE_2D, m_store.patternOf(who.pattern));
    }
}

void Solids::prepareLine(const Seen& thing, float pixelsNearer)
{
    Program& program = begin(LINE_SHADER, "", thing);
    // The screen spans 2 from edge to edge, so at 1000 pixels and a fineness of 1 a pixel is
    // 0.002.
    program.set("pixel", 2 * m_view.fineness() / vec2(m_view.size));
    program.set("depthRule", vec3(m_view.depthRule, m_view.flat));
    program.set("nearer", pixelsNearer * m_view.fineness() / m_view.pixelsPerUnit(thing.box.centre()));
    for (const Material& more : thing.who->moreMaterials)
        if (more.isOutline()) program.set("tint", vec4(vec3(more.colour), std::min(thing.who->alpha(), 1.f)));
}

void Solids::drawDrawings(Orders::Parts drawings)
{
    glDepthMask(false);
    glEnable(GL_POLYGON_OFFSET_FILL);
    // Drawings lie on a surface of nearly the same depth; the negative offset pulls them nearer so
    // that they win. Depth writing stays off when this method returns.
    glPolygonOffset(-1, -8);
    draw(drawings, [&](const Seen& thing) { begin(DRAWING_SHADER, "", thing); });
    glDisable(GL_POLYGON_OFFSET_FILL);
}

void Solids::drawRims(Orders::Parts rims)
{
    // A little farther away, or it flickers through shallow folds; but on people those are the seams of their clothes.
    constexpr float RIM_NEARER = -2, SEAM_NEARER = -0.1f;

    glDisable(GL_CULL_FACE);
    draw(rims, [&](const Seen& thing) { prepareLine(thing, thing.model == Seen::SEAMLESS ? SEAM_NEARER : RIM_NEARER); });
}

void Solids::drawShadows(Things things)
{
    const Orders::Parts shadows = s_orders.add(things, SHADOW);
    s_orders.findOut();
    glDisable(GL_CULL_FACE);
    draw(shadows, [&](const Seen& thing) { m_store.program(DEPTH_SHADER).set("camera", m_view.matrix * matrixOf(thing.shadow.pose)); });
}

// Where a thing stands on another or dips into it.
void Solids::drawFeet(Orders::Parts feet)
{
    constexpr float FOOT_NEARER = 4;

    glEnable(GL_STENCIL_TEST);
    glStencilOp(GL_KEEP, GL_KEEP, GL_KEEP);
    draw(feet, [&](const Seen& thing) {
        // Passes only where the stencil holds another number, so the bodies must have written
        // theirs before. KEEP leaves those numbers as they are.
        glStencilFunc(GL_NOTEQUAL, thing.model, 255);
        prepareLine(thing, FOOT_NEARER);
    });
    glDisable(GL_STENCIL_TEST);
}

// The stencil tells whose pixel it is: parts of one model draw no line where they sink into each other.
void Solids::drawSolid(Things things)
{
    // Plain things first: they keep the other cores busy while this one hands over the rest.
    const Orders::Parts plain    = s_orders.add(things, BODY, [](const Patch& patch) { return patch.isPlain(); });
    // The two tests exclude each other, so each body patch falls into just one part. All parts are
    // added before findOut and drawn after it.
    const Orders::Parts others   = s_orders.add(things, BODY, [](const Patch& patch) { return !patch.isPlain(); });
    const Orders::Parts drawings = s_orders.add(things, DRAWING), feet = s_orders.add(things, FOOT), rims = s_orders.add(things, RIM);
    s_orders.findOut();

    glEnable(GL_CULL_FACE);
    glDepthMask(true);
    glEnable(GL_STENCIL_TEST);
    // A pixel gets a model's number only where the depth test passes, so a body hidden behind
    // another does not claim it.
    glStencilOp(GL_KEEP, GL_KEEP, GL_REPLACE);
    for (const bool isPlain : {true, false}) {
        draw(isPlain ? plain : others, [&](const Seen& thing) {
            glStencilFunc(GL_ALWAYS, thing.model, 255);
            prepareBody(thing, isPlain);
        });
        m_store.hurry();
    }
    glDisable(GL_STENCIL_TEST);
    drawDrawings(drawings);

    drawFeet(feet);
    glDepthMask(true);    // so that what is drawn behind a thing later on stays behind its line too
    drawRims(rims);
    glDepthMask(false);
}

void Solids::drawMasks(Things things)
{
    const Orders::Parts masks = s_orders.add(things, BODY);
    s_orders.findOut();
    drawDepth(masks);
}

void Solids::drawDepth(Orders::Parts bodies)
{
    glEnable(GL_CULL_FACE);
    // Only depth is written; colour writing must come back on, or all later drawing would be
    // invisible.
    glColorMask(false, false, false, false);
    glDepthMask(true);
    draw(bodies, [&](const Seen& thing) { begin(DEPTH_SHADER, "", thing); });
    glColorMask(true, true, true, true);
    glDepthMask(false);
}

// Its far side is seen too, and so is what is clear behind it: it hides nothing.
void Solids::drawGlass(Things things)
{
    const Orders::Parts bodies = s_orders.add(things, BODY), feet = s_orders.add(things, FOOT), rims = s_orders.add(things, RIM),
                        drawings = s_orders.add(things, DRAWING);
    s_orders.findOut();

    glEnable(GL_CULL_FACE);
    glEnable(GL_STENCIL_TEST);
    glStencilOp(GL_KEEP, GL_KEEP, GL_REPLACE);
    draw(bodies, [&](const Seen& thing) {
        glStencilFunc(GL_ALWAYS, thing.model, 255);
        prepareBody(thing, false);
    });
    drawFeet(feet);
    drawRims(rims);
    drawDrawings(drawings);
}

void Solids::drawFading(Things things)
{
    const Orders::Parts bodies = s_orders.add(things, BODY), drawings = s_orders.add(things, DRAWING), rims = s_orders.add(things, RIM);
    s_orders.findOut();

    // The depth comes first so that only the nearest surface is then coloured, which needs a depth
    // test that lets equal depths pass. At alpha 0.5, two layers would otherwise cover 0.75
    // instead of 0.5.
    drawDepth(bodies);
    draw(bodies, [&](const Seen& thing) { prepareBody(thing, false); });
    drawDrawings(drawings);
    drawRims(rims);
}
