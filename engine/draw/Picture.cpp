/*
 * Keeps the game's picture up to date by drawing again what has changed. Watch finds the changes,
 * and Store holds the frames and textures that outlast a picture. Shadows are cast first, then
 * stages with a picture of their own are painted on a shared easel and copied from there, and at
 * last everything is laid together on the screen's picture. The functions at the end are the way
 * in from outside, and they share one Painter; openPicture() has to come before the others.
 */
#include "engine/draw/Picture.hpp"
#include "engine/draw/Cards.hpp"
#include "engine/draw/Solids.hpp"
#include "engine/look/Mask.hpp"
#include "engine/look/PictureFile.hpp"
#include <fstream>
#include <memory>

namespace {
using Things = std::vector<const Seen*>;

class Painter {
public:
    std::unique_ptr<Store> store;
    Watch                  watch;

    bool paint(glm::ivec2 size, Quality quality);

private:
    void castShadows(size_t number);
    void paintOwnPicture(size_t number);
    void drawView(const Stage& stage, size_t number);
    void drawClear(const Stage& stage, const View& view, Solids& solids, const Things& things);
    void keep(const Stage& stage, const Frame& picture);
    void putTogether(const Area& area);
};
}

static Painter& painter()
{
    static Painter& all = *new Painter;    // for good: the context may be gone before the program's end
    return all;
}

// Returns false when the last picture still holds, either because look() says so at once or
// because no area of the screen turns out to have changed.
bool Painter::paint(glm::ivec2 size, Quality quality)
{
    store->resize(size);
    if (!watch.look(size, quality)) return false;

    store->hasToHurry = quality.beat == 1;    // else nobody waits
    store->dropUnusedPictures();
    if (store->letters.isNearlyFull()) store->letters.forget();
    glEnable(GL_SCISSOR_TEST);
    glDepthFunc(GL_LEQUAL);
    // Colours are expected to be multiplied by their alpha already.
    glBlendFunc(GL_ONE, GL_ONE_MINUS_SRC_ALPHA);
    // GL otherwise takes each uploaded row to begin at a multiple of four bytes, which rows of
    // one-byte pixels need not do.
    glPixelStorei(GL_UNPACK_ALIGNMENT, 1);

    glEnable(GL_DEPTH_TEST);
    // The shadow maps have to be ready before the stages are painted, since these read them, and
    // the stages' pictures before putTogether(), which lays them on the screen.
    for (size_t number = 0; number < watch.stages.size(); ++number) castShadows(number);
    watch.findChanges();    // while the shadows are filled in
    for (size_t number = 0; number < watch.stages.size(); ++number) paintOwnPicture(number);

    // From here on, what is drawn later lies on top, whatever its depth.
    glDisable(GL_DEPTH_TEST);
    glEnable(GL_BLEND);
    for (const Area& area : watch.areas) putTogether(area);
    glFlush();
    return !watch.areas.empty();
}

// A shadow that is drawn beyond the changes falls where it has lain all along.
void Painter::castShadows(size_t number)
{
    constexpr int PRICE = 20000;    // of one more area, in pixels

    const Stage& stage = watch.stages[number];
    if (!stage.hasShadows || stage.shadowChanges.isEmpty()) return;

    // Shadows are drawn again for these tiles, from which the cleared areas come, and not just for
    // the changes: depth that was wiped and not filled again would leave a hole in the shadow.
    Tiles cleared = stage.shadowChanges;
    store->shadowMap(number).begin(stage.sun.size);
    // glClear leaves the depth alone while its mask is off.
    glDepthMask(true);
    for (const Area& area : cleared.roundOff(PRICE)) {
        limitTo(area);
        glClear(GL_DEPTH_BUFFER_BIT);
    }
    Solids(*store, stage, stage.sun, cleared, cleared.around()).drawShadows(stage.things);
    store->hurry();
}

// In software, clearing all of a frame is as quick as clearing a third of it.
static void clearAreas(std::span<const Area> areas, glm::ivec2 size, vec4 colour)
{
    constexpr GLbitfield ALL = GL_COLOR_BUFFER_BIT | GL_DEPTH_BUFFER_BIT | GL_STENCIL_BUFFER_BIT;

    int pixels = 0;
    for (const Area& area : areas) pixels += area.pixels();
    const Area whole{0, 0, size.x, size.y};
    glDepthMask(true);
    glClearColor(colour.r, colour.g, colour.b, colour.a);
    // With a frame of 600000 pixels, areas of 250000 count as 750000 and the whole frame is
    // cleared at once. That is harmless, as keep() takes no more than the changed areas from the
    // easel.
    for (const Area& area : pixels * 3 > whole.pixels() ? std::span(&whole, 1) : areas) {
        limitTo(area);
        glClear(ALL);
    }
}

// Draws the changes of one stage on the easel, view by view, and copies them into the picture that
// the stage keeps.
void Painter::paintOwnPicture(size_t number)
{
    const Stage& stage = watch.stages[number];
    const View&  view  = watch.views[stage.firstView];
    if (!stage.hasOwnPicture || stage.areas.empty()) return;

    const Frame& picture = store->stagePicture(number);
    const GLuint shadows = stage.hasShadows ? store->shadowMap(number).texture : 0;
    glActiveTexture(GL_TEXTURE0 + SHADOW_UNIT);
    glBindTexture(GL_TEXTURE_2D, shadows);
    // Back to unit 0, so that textures bound later do not push out the shadow map.
    glActiveTexture(GL_TEXTURE0);

    store->easel(stage.isFine).begin(view.size);
    // What lies above the ground starts out fully transparent, so that the stages below show
    // through where nothing is drawn.
    clearAreas(stage.areas, store->size(), stage.isGround ? view.background : vec4(0));
    for (size_t each = stage.firstView; each < stage.endView; ++each) drawView(stage, each);
    keep(stage, picture);
}

// The parts of a fading model stay together, where the farthest of them belongs.
static std::pair<int, float> modelOf(const Seen* thing) { return {thing->model, thing->who->alpha()}; }
static bool                  isGlass(const Seen* thing) { return thing->shape && thing->shape->clear > 0; }

// Puts the farthest first within each sorting layer and order. Parts of a solid model all count as
// far as its farthest one: with parts at 10 and 14 and a card at 12, both parts come before the
// card.
static void sortClear(Things& things)
{
    std::map<std::pair<int, float>, float> farthest;
    const auto                             isSolid = [](const Seen* thing) { return thing->shape && thing->shape->solid; };
    for (const Seen* const thing : things)
        if (isSolid(thing)) {
            // The first part enters its own depth, not 0, so the maximum holds for negative depths
            // too.
            float& depth = farthest.try_emplace(modelOf(thing), thing->depth).first->second;
            depth        = std::max(depth, thing->depth);
        }
    std::ranges::stable_sort(things, {}, [&](const Seen* thing) {
        return std::tuple(thing->who->sortingLayer, thing->who->sortingOrder, -(isSolid(thing) ? farthest[modelOf(thing)] : thing->depth));
    });
}

void Painter::drawView(const Stage& stage, size_t number)
{
    const View& view   = watch.views[number];
    const Area  around = stage.changes.around().within(view.port);
    if (around.isEmpty()) return;

    Things masks, solid, clear;
    // Being clear is asked first, so a mask that is clear goes with the clear things.
    for (const Seen* const thing : stage.things)
        if (thing->view == number && stage.changes.touches(thing->area))
            (thing->isClear() ? clear : isMask(*thing->who) ? masks : solid).push_back(thing);

    std::ranges::stable_sort(solid, {}, &Seen::farEnd);    // near things first, so that what they hide costs little
    glDisable(GL_BLEND);
    Solids solids(*store, stage, view, stage.changes, around);
    solids.drawMasks(masks);
    solids.drawSolid(solid);

    sortClear(clear);
    // Clear things come after the solid ones, because they blend with what is already behind them.
    glEnable(GL_BLEND);
    drawClear(stage, view, solids, clear);
}

// Each is drawn once, round all the changes that it meets: with several samples, areas side by side would both blend their border.
void Painter::drawClear(const Stage& stage, const View& view, Solids& solids, const Things& things)
{
    // Cards are gathered and drawn together, while shapes go out at once. So the cards gathered so
    // far are drawn before each shape, or the order that sortClear() made would be lost.
    Cards cards(*store, stage.changes.around().within(view.port), &stage);
    for (auto first = things.begin(), end = first; first != things.end(); first = end) {
        // From here first and end enclose just this thing; only the parts of a fading model
        // stretch the range further.
        const Seen& thing = **end++;
        if (!thing.shape) {
            Area met;
            for (const Area& area : stage.areas)
                if (area.touches(thing.area)) met = met.with(area);
            cards.limitTo(met);
            cards.add(thing, view);
            continue;
        }
        cards.draw();
        if (isGlass(&thing)) {
            solids.drawGlass({first, end});
            continue;
        }
        while (end != things.end() && (*end)->shape && !isGlass(*end) && modelOf(*end) == modelOf(&thing)) ++end;
        // The run has ended at the first card, glass or other model. A part that has another alpha
        // counts as another model.
        solids.drawFading({first, end});
    }
    cards.draw();
}

// Only the changed areas are taken from the easel, so what has run over them does no harm.
void Painter::keep(const Stage& stage, const Frame& picture)
{
    const Frame* from = &store->easel(stage.isFine);
    // The merged samples go to the plain easel, which is overwritten here. A single area is copied
    // straight from the fine one, as that is one merge anyway.
    if (stage.isFine && stage.areas.size() > 1) {    // samples are merged in one go: each time sets all cores to work
        const Frame& merged = store->easel(false);
        from->copyTo(merged, stage.changes.around());
        from = &merged;
    }
    for (const Area& area : stage.areas) from->copyTo(picture, area);
}

// Builds one area of the screen from the bottom up: the sky, then for each stage its background
// and its contents.
void Painter::putTogether(const Area& area)
{
    store->picture().begin(store->size());
    Cards cards(*store, area);
    cards.addColour(Camera::SKY);
    for (size_t number = 0; number < watch.stages.size(); ++number) {
        const Stage& stage = watch.stages[number];
        const View&  first = watch.views[stage.firstView];
        if (const Area port = watch.onScreen(stage, first.port); first.clearsColour() && port.touches(area)) {
            cards.limitTo(port);
            cards.addColour(first.background);
        }
        const Area filled = watch.onScreen(stage, stage.filled);
        if (!filled.touches(area)) continue;

        if (stage.hasOwnPicture) {
            // A stage picture of the screen's size is laid down in pieces, smooth and rough ones
            // apart. One of another size goes down once, as a whole and as rough: the vector holds
            // no area in the first round and one in the second.
            const bool isWhole = first.size == store->size();
            for (const bool areRough : {false, true})
                for (const Area& part : isWhole ? stage.partsOf(filled.within(area), areRough) : std::vector(size_t(areRough), filled)) {
                    cards.limitTo(part);
                    // The second value is the painted size as a share of the screen's: 1280 pixels
                    // for a screen of 1600 give 0.8.
                    cards.addStagePicture(store->stagePicture(number), vec2(first.size) / vec2(store->size()), areRough, stage.isGround);
                }
            continue;
        }
        // A stage without a picture of its own has its things drawn straight on the screen, as
        // cards.
        for (size_t view = stage.firstView; view < stage.endView; ++view) {
            Things here;
            std::ranges::copy_if(stage.things, std::back_inserter(here),
                                 [&](const Seen* it) { return it->view == view && it->area.touches(area); });
            sortClear(here);
            cards.limitTo(watch.views[view].port);
            for (const Seen* const thing : here) cards.add(*thing, watch.views[view]);
        }
    }
    cards.draw();
}

// ---- From outside

static void readWholeFrame(TextureData& into)
{
    // Drawn with the default Quality, whatever the game uses at the moment. The result can be
    // ignored: if nothing was drawn, the last picture still holds.
    drawPicture(into.width, into.height);
    into.pixels = readPicture().rows;
}

// The new Store has no earlier pictures to build on, so the watch has to forget what it knew and
// the next picture is drawn in full.
void openPicture()
{
    painter().store = std::make_unique<Store>();
    painter().watch.forget();
    readFrame = readWholeFrame;
}

bool isDrawnInSoftware() { return painter().store->isSoftware(); }

void redrawPicture() { painter().watch.forget(); }

bool drawPicture(int width, int height, Quality quality)
{
    return width > 0 && height > 0 && painter().paint({width, height}, quality);    // no size: a window rolled up
}

void showPicture()
{
    const glm::ivec2 size = painter().store->size();
    painter().store->picture().copyTo(Frame(), {0, 0, size.x, size.y});
}

Pixels readPicture()
{
    const glm::ivec2 size = painter().store->size();
    Pixels           pixels{size.x, size.y, std::vector<uint32_t>(size_t(size.x * size.y))};
    glBindFramebuffer(GL_FRAMEBUFFER, painter().store->picture().id);
    glReadPixels(0, 0, size.x, size.y, GL_RGBA, GL_UNSIGNED_BYTE, pixels.rows.data());
    // The highest byte is alpha; it is filled so that the picture is opaque wherever it goes.
    for (uint32_t& pixel : pixels.rows) pixel |= 0xFF000000;
    // Rows change places from the outside in; of five rows, 0 and 4 swap, then 1 and 3, and the
    // middle one stays.
    for (int y = 0; y < size.y / 2; ++y) {    // GL begins at the bottom
        const auto low = pixels.rows.begin() + y * size.x, high = pixels.rows.begin() + (size.y - 1 - y) * size.x;
        std::swap_ranges(low, low + size.x, high);
    }
    return pixels;
}

void savePicture(const std::string& file, const Pixels& pixels)
{
    const std::string png = pngOf(Texture(TextureData{.pixels = pixels.rows, .width = pixels.width, .height = pixels.height}));
    // The flush comes before the stream is tested, so that a failed write, as on a full disk, is
    // noticed too.
    if (png.empty() || !(std::ofstream(file, std::ios::binary) << png << std::flush)) tellFault(file, "cannot be written");
}
