#include "engine/draw/Picture.hpp"
#include "engine/draw/Cards.hpp"
#include "engine/draw/Solids.hpp"
#include "engine/look/Mask.hpp"
#include "engine/look/PictureFile.hpp"
#include <fstream>
#include <memory>

namespace {
class Painter {
public:
    std::unique_ptr<Store> store;
    Watch                  watch;

    bool paint(glm::ivec2 size, Quality quality);

private:
    void castShadows(size_t number);
    void paintOwnPicture(size_t number);
    void drawThings(const Stage& stage, const Area& area, bool withShadows);
    void drawClear(std::vector<const Seen*>& things, const View& view, Solids& solids);
    void putTogether(const Area& area);
};
}

static Painter& painter()
{
    static Painter& all = *new Painter;    // for good: the context may be gone before the program's end
    return all;
}

static void limitTo(const Area& area) { glScissor(area.left, area.bottom, area.right - area.left, area.top - area.bottom); }

static void clearColour(vec4 colour)
{
    glClearColor(colour.r, colour.g, colour.b, colour.a);
    glClear(GL_COLOR_BUFFER_BIT);
}

bool Painter::paint(glm::ivec2 size, Quality quality)
{
    store->resize(size);
    watch.look(size, quality);
    const auto hasChanges = [](const Stage& stage) { return !stage.shadowChanges.areas.empty(); };
    if (watch.screen.areas.empty() && std::ranges::none_of(watch.stages, hasChanges)) return false;

    store->dropUnusedPictures();
    if (store->letters.isNearlyFull()) store->letters.forget();
    glEnable(GL_SCISSOR_TEST);
    glDepthFunc(GL_LEQUAL);
    glBlendFunc(GL_ONE, GL_ONE_MINUS_SRC_ALPHA);
    glPixelStorei(GL_UNPACK_ALIGNMENT, 1);

    glEnable(GL_DEPTH_TEST);
    for (size_t number = 0; number < watch.stages.size(); ++number)
        if (watch.stages[number].hasOwnPicture) paintOwnPicture(number);
    glDisable(GL_DEPTH_TEST);
    for (const Area& area : watch.screen.areas) putTogether(area);
    glFlush();
    return !watch.screen.areas.empty();
}

void Painter::castShadows(size_t number)
{
    const Stage& stage = watch.stages[number];
    const Frame& map   = store->shadowMap(number);
    for (const Area& area : stage.shadowChanges.areas) {
        std::vector<const Seen*> casters;
        std::ranges::copy_if(stage.things, std::back_inserter(casters),
                             [&](const Seen* thing) { return thing->shadow.area().touches(area); });
        map.begin(stage.sun.size, area);
        glDepthMask(true);
        glClear(GL_DEPTH_BUFFER_BIT);
        Solids(*store, stage.sun, area).drawShadows(casters);
    }
    glActiveTexture(GL_TEXTURE0 + SHADOW_UNIT);
    glBindTexture(GL_TEXTURE_2D, map.texture);
    glActiveTexture(GL_TEXTURE0);
}

void Painter::paintOwnPicture(size_t number)
{
    const Stage& stage   = watch.stages[number];
    const View&  view    = watch.views[stage.firstView];
    const Frame& picture = store->stagePicture(number);
    const Frame& target  = stage.isFine ? store->smoothFrame() : picture;
    if (!view.flat) castShadows(number);

    for (const Area& area : stage.changes.areas) {
        target.begin(view.size, area);
        glDepthMask(true);
        glClearColor(0, 0, 0, 0);
        glClear(GL_COLOR_BUFFER_BIT | GL_DEPTH_BUFFER_BIT | GL_STENCIL_BUFFER_BIT);
        drawThings(stage, area, !view.flat);
    }
    if (!stage.isFine) return;
    glBindFramebuffer(GL_DRAW_FRAMEBUFFER, picture.id);
    for (const Area& area : stage.changes.areas) {
        limitTo(area);
        glBlitFramebuffer(area.left, area.bottom, area.right, area.top, area.left, area.bottom, area.right, area.top, GL_COLOR_BUFFER_BIT,
                          GL_NEAREST);
    }
}

void Painter::drawThings(const Stage& stage, const Area& whole, bool withShadows)
{
    for (size_t number = stage.firstView; number < stage.endView; ++number) {
        const View& view = watch.views[number];
        const Area  area = whole.within(view.port);

        std::vector<const Seen*> masks, solid, clear;
        for (const Seen* const thing : stage.things)
            if (thing->view == number && thing->area.touches(area))
                (thing->isClear() ? clear : isMask(*thing->who) ? masks : solid).push_back(thing);
        if (masks.empty() && solid.empty() && clear.empty()) continue;

        limitTo(area);
        Solids solids(*store, view, area, withShadows && number == stage.firstView ? &stage.sun : nullptr, stage.isFine);
        std::ranges::stable_sort(solid, {}, &Seen::farEnd);    // near things first, so that what they hide costs little
        glDisable(GL_BLEND);
        if (!masks.empty()) solids.drawMasks(masks);
        solids.drawSolid(solid);
        glEnable(GL_BLEND);
        drawClear(clear, view, solids);
    }
}

void Painter::drawClear(std::vector<const Seen*>& things, const View& view, Solids& solids)
{
    // The parts of a fading model stay together, where the farthest of them belongs.
    std::map<std::pair<int, float>, float> farthest;
    const auto                             modelOf = [](const Seen* thing) { return std::pair(thing->model, thing->who->alpha()); };
    const auto                             isSolid = [](const Seen* thing) { return thing->shape && thing->shape->solid; };
    for (const Seen* const thing : things)
        if (isSolid(thing)) {
            float& depth = farthest.try_emplace(modelOf(thing), thing->depth).first->second;
            depth        = std::max(depth, thing->depth);
        }
    std::ranges::stable_sort(things, {}, [&](const Seen* thing) {
        return std::tuple(thing->who->sortingLayer, thing->who->sortingOrder, -(isSolid(thing) ? farthest[modelOf(thing)] : thing->depth));
    });

    Cards cards(*store);
    for (auto first = things.begin(), end = first; first != things.end(); first = end) {
        const Seen& thing = **end++;
        if (!thing.shape) {
            cards.add(*thing.who, view);
            continue;
        }
        while (end != things.end() && (*end)->shape && modelOf(*end) == modelOf(&thing)) ++end;
        cards.draw();
        solids.drawFading({first, end});
    }
    cards.draw();
}

void Painter::putTogether(const Area& area)
{
    store->picture().begin(store->size(), area);
    clearColour(Camera::SKY);
    for (size_t number = 0; number < watch.stages.size(); ++number) {
        const Stage& stage = watch.stages[number];
        const View&  view  = watch.views[stage.firstView];
        const Area   port  = area.within(watch.onScreen(stage, view.port));
        if ((view.clears == Clearing::SKY || view.clears == Clearing::COLOUR) && !port.isEmpty()) {
            limitTo(port);
            clearColour(view.background);
        }
        const Area filled = area.within(watch.onScreen(stage, stage.filled));
        if (filled.isEmpty()) continue;
        if (!stage.hasOwnPicture) {
            drawThings(stage, filled, false);
            continue;
        }
        Cards cards(*store);
        cards.addStagePicture(store->stagePicture(number), vec2(view.size) / vec2(store->size()), !stage.isFine);
        limitTo(filled);
        glEnable(GL_BLEND);
        cards.draw();
    }
}

// ---- From outside

static void readWholeFrame(TextureData& into)
{
    drawPicture(into.width, into.height);
    into.pixels = readPicture().rows;
}

void openPicture()
{
    painter().store = std::make_unique<Store>();
    painter().watch.forget();
    readFrame = readWholeFrame;
}

void redrawPicture() { painter().watch.forget(); }

bool drawPicture(int width, int height, Quality quality)
{
    return width > 0 && height > 0 && painter().paint({width, height}, quality);    // no size: a window rolled up
}

void showPicture()
{
    const glm::ivec2 size = painter().store->size();
    glDisable(GL_SCISSOR_TEST);
    glBindFramebuffer(GL_READ_FRAMEBUFFER, painter().store->picture().id);
    glBindFramebuffer(GL_DRAW_FRAMEBUFFER, 0);
    glBlitFramebuffer(0, 0, size.x, size.y, 0, 0, size.x, size.y, GL_COLOR_BUFFER_BIT, GL_NEAREST);
}

Pixels readPicture()
{
    const glm::ivec2 size = painter().store->size();
    Pixels           pixels{size.x, size.y, std::vector<uint32_t>(size_t(size.x * size.y))};
    glBindFramebuffer(GL_FRAMEBUFFER, painter().store->picture().id);
    glReadPixels(0, 0, size.x, size.y, GL_RGBA, GL_UNSIGNED_BYTE, pixels.rows.data());
    for (uint32_t& pixel : pixels.rows) pixel |= 0xFF000000;
    for (int y = 0; y < size.y / 2; ++y) {    // GL begins at the bottom
        const auto low = pixels.rows.begin() + y * size.x, high = pixels.rows.begin() + (size.y - 1 - y) * size.x;
        std::swap_ranges(low, low + size.x, high);
    }
    return pixels;
}

void savePicture(const std::string& file, const Pixels& pixels)
{
    const std::string png = pngOf(Texture(TextureData{.pixels = pixels.rows, .width = pixels.width, .height = pixels.height}));
    if (png.empty() || !(std::ofstream(file, std::ios::binary) << png << std::flush)) tellFault(file, "cannot be written");
}
