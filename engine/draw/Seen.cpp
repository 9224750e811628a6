#include "engine/draw/Seen.hpp"
#include "engine/draw/Blurred.hpp"
#include "engine/draw/Cards.hpp"
#include "engine/draw/Changes.hpp"
#include "engine/draw/Crew.hpp"
#include "engine/look/Mask.hpp"
#include "engine/look/Text.hpp"
#include "engine/particles/ParticleSystem.hpp"
#include <glm/geometric.hpp>

// Remembers the values, and tells whether they are others than the last time.
template <class... T> static bool differs(std::any& kept, const T&... now)
{
    auto* const was = std::any_cast<std::tuple<T...>>(&kept);
    if (was && *was == std::tie(now...)) return false;
    if (was) *was = std::tie(now...);
    else kept = std::tuple<T...>(now...);
    return true;
}

static bool ownLooksDiffer(std::any& kept, const Renderer& who)
{
    switch (who.rendererKind()) {
    case RendererKind::TEXT: {
        const auto& text = static_cast<const Text&>(who);
        return differs(kept, static_cast<const Lettering&>(text), text.edge, text.edgeWidth, text.grow, text.depthOffset, currentScript);
    }
    case RendererKind::LINE: {
        const auto& line = static_cast<const LineRenderer&>(who);
        return differs(kept, line.points, line.inWorld, line.startWidth, line.endWidth, line.startColour, line.endColour);
    }
    case RendererKind::PARTICLES: {
        const auto& system = static_cast<const ParticleSystem&>(who);
        return differs(kept, system.dabs(), system.silhouette, system.flat, system.lies, system.lump);
    }
    case RendererKind::MESH: return !who.shape && differs(kept, who.extent().size());
    default: return false;
    }
}

bool Watch::look(glm::ivec2 size, Quality quality)
{
    areas.clear();
    m_screen.clear();
    for (Stage& stage : stages) {
        for (Tiles* const tiles : {&stage.changes, &stage.shadowChanges, &stage.moves}) tiles->clear();
        stage.areas.clear();
    }
    if (std::exchange(m_size, size) != size) {
        m_screen = Tiles(size);
        forget();
    }
    if (std::exchange(m_ambient, ambientLight) != ambientLight) forget();
    if (!std::exchange(m_quality, quality).looksLike(quality)) forget();
    m_sinceBeat = (m_sinceBeat + 1) % quality.beat;
    if (m_sinceBeat % 2 == 1 && !views.empty() && !movesFast()) return false;

    const LayerMask moved   = lookAtCameras();
    const bool      refines = refine();

    for (const Ref<Renderer>& made : takeNewRenderers()) {
        Watched& watched = m_watched.emplace_back();
        watched.who      = made;
        for (Ref<Object> above = made->object; above && !watched.figure; above = above->parent()) watched.figure = above->get<Seamless>();
    }

    const bool isChanged = placeChanged(moved) || moved.bits != 0 || !m_screen.isEmpty() || refines;
    std::erase_if(m_watched, [](const Watched& watched) { return !watched.who; });
    if (!isChanged) return false;

    sortIntoStages();
    for (Stage& stage : stages) {
        for (const Seen* const thing : stage.things)
            if (thing->isNew) markMove(stage, *thing);
        beginSight(stage);
    }
    return true;
}

void Watch::findChanges()
{
    constexpr int PRICE = 8000;    // of one more area on the screen, in pixels

    for (Stage& stage : stages) findChangesOf(stage);
    areas = m_screen.areas(PRICE);
}

std::vector<Area> Stage::partsOf(const Area& area, bool areRough) const
{
    if (rough.isEmpty() || !rough.touches(area)) return areRough ? std::vector<Area>() : std::vector{area};
    if (rough.holds(area)) return areRough ? std::vector{area} : std::vector<Area>();

    Tiles      parts = rough;
    const auto add   = [&](const Area& tile) { parts.add(tile); };
    parts.clear();
    if (areRough) rough.forEachIn(area, add);
    else rough.forEachMissingIn(area, add);
    std::vector<Area> all = parts.areas(0);
    for (Area& part : all) part = part.within(area);
    return all;
}

// ---- Cameras

// Gives the layers that are seen in another way now.
LayerMask Watch::lookAtCameras()
{
    std::vector<View> now;
    for (const Ref<Camera>& camera : Camera::all()) {
        const glm::ivec2 own = camera->flat ? m_size : glm::max(glm::ivec2(vec2(m_size) * m_quality.share), 1);
        now.push_back(viewOf(*camera, camera->clears == Clearing::NOTHING && !now.empty() ? now.back().size : own));
    }
    if (now.empty()) now.emplace_back().layers = 0;    // shows nothing, but that is a picture too

    const auto sameStages = [](const View& a, const View& b) { return a.clears == b.clears; };
    if (!std::ranges::equal(now, views, sameStages)) {
        views = std::move(now);
        setStages();
        return {};
    }
    LayerMask moved = 0;
    for (Stage& stage : stages) {
        const auto first = long(stage.firstView), end = long(stage.endView);
        if (std::equal(now.begin() + first, now.begin() + end, views.begin() + first)) continue;
        for (size_t i = stage.firstView; i < stage.endView; ++i) {
            moved.bits |= views[i].layers.bits | now[i].layers.bits;
            views[i] = now[i];
        }
        renew(stage);
    }
    return moved;
}

void Watch::setStages()
{
    for (Watched& watched : m_watched) watched.seen.clear();
    stages.clear();
    for (size_t i = 0; i < views.size(); ++i) {
        if (i == 0 || views[i].clears != Clearing::NOTHING) stages.emplace_back().firstView = i;
        stages.back().endView = i + 1;
    }
    for (Stage& stage : stages) renew(stage);
}

void Watch::renew(Stage& stage)
{
    const View& view = views[stage.firstView];
    stage.changes    = Tiles(view.size);
    stage.changes.add({0, 0, view.size.x, view.size.y});
    stage.moves = stage.changes;
    stage.sight.begin(view);
    m_screen.add({0, 0, m_size.x, m_size.y});
    stage.rough = stage.lately = Tiles(view.size);
    if (view.flat) return;
    stage.sun           = sunOver(view);
    stage.shadowChanges = Tiles(stage.sun.size);
    stage.shadowChanges.add(stage.sun.port);
}

// Every second, what was drawn roughly and has rested since then is drawn again with all samples.
bool Watch::refine()
{
    constexpr int PATIENCE = 60, CALM = 90;    // pictures

    const int  wait         = m_quality.beat > 1 ? CALM : PATIENCE;
    const bool isAlwaysFine = m_quality.samples == Samples::FOUR, isTime = isAlwaysFine || ++m_sinceRefined >= wait;
    if (isTime) m_sinceRefined = 0;
    bool isAny = false;
    for (Stage& stage : stages) {
        const bool isFlat = views[stage.firstView].flat;
        stage.isFine      = isFlat || isAlwaysFine;
        if (isFlat || m_quality.isRough() || !isTime) continue;

        if (isAlwaysFine) stage.lately.clear();
        stage.rough.forEachIn(stage.rough.around(), [&](const Area& tile) {
            if (stage.lately.has(tile)) return;
            stage.changes.add(tile);
            stage.isFine = isAny = true;
        });
        stage.rough = stage.lately;
        stage.lately.clear();
    }
    return isAny;
}

Stage& Watch::stageOf(const Seen& thing)
{
    return *std::ranges::find_if(stages, [&](const Stage& stage) { return thing.view < stage.endView; });
}

Area Watch::onScreen(const Stage& stage, const Area& area) const
{
    const glm::ivec2 own = views[stage.firstView].size;
    if ((own == m_size && stage.isFine && stage.rough.isEmpty()) || area.isEmpty()) return area;
    const Area wide = area.grown(4);    // a stretched or smoothed pixel runs into its neighbours
    return Area{wide.left * m_size.x / own.x, wide.bottom * m_size.y / own.y, wide.right * m_size.x / own.x, wide.top * m_size.y / own.y}
        .within({0, 0, m_size.x, m_size.y});
}

// ---- Things

// Nothing in the box has moved farther than this.
static float wayBetween(const Pose& one, const Pose& other, const Bounds& box)
{
    const vec3 middle = box.centre(), half = box.size() / 2.f;
    const vec3 turns(glm::distance(one.axes.x, other.axes.x), glm::distance(one.axes.y, other.axes.y),
                     glm::distance(one.axes.z, other.axes.z));
    return glm::distance(one * middle, other * middle) + glm::dot(turns, half);
}

// In pixels, since it was drawn.
float Watch::wayOf(const Watched& watched, const Seen& thing) const
{
    return wayBetween(watched.drawnPose, watched.who->object->world(), watched.who->extent()) *
           views[thing.view].pixelsPerUnit(thing.box.centre());
}

static constexpr float BREATH = 12, GESTURE = 24;    // pixels

// How far a figure may go before it is drawn again: between two beats it does more than breathe, or nods and waves.
float Watch::betweenBeats() const { return m_sinceBeat == 0 ? 0 : m_sinceBeat % 4 == 0 ? BREATH : GESTURE; }

// While nobody touches anything, every other picture will do for all that sways, blinks or drifts.
bool Watch::movesFast() const
{
    constexpr float FAST = 1.5f;    // pixels

    return std::ranges::any_of(m_watched, [&](const Watched& watched) {
        if (!watched.who || !watched.wasShown || watched.who->object->world() == watched.drawnPose) return false;
        const float longest = watched.figure ? GESTURE : FAST;
        return std::ranges::any_of(watched.seen,
                                   [&](const Seen& thing) { return !thing.area.isEmpty() && wayOf(watched, thing) > longest; });
    });
}

// By other models, or beyond the edge. Where it was drawn counts too, or it would go on being seen there.
bool Watch::isHidden(const Seen& thing) const
{
    const View& view    = views[thing.view];
    const auto  stage   = std::ranges::find_if(stages, [&](const Stage& each) { return thing.view < each.endView; });
    const Area  area    = view.around(thing.who->object->world(), thing.who->shape->low, thing.who->shape->high).grown(3).within(view.port);
    float       nearest = thing.facets.patches().empty() ? -1 : 1;
    for (const Patch& patch : thing.facets.patches()) nearest = std::min(nearest, patch.nearest);
    return std::ranges::none_of(std::array{area, thing.area},
                                [&](const Area& place) { return !place.isEmpty() && stage->sight.shows(nearest, place); });
}

Watch::Change Watch::changeOf(Watched& watched) const
{
    constexpr float UNSEEN = 0.33f;    // pixels: about so far apart are the samples

    const Renderer* const who     = watched.who ? watched.who.get() : nullptr;
    const bool            isShown = who && who->enabled && who->object->active() && who->alpha() > 0;
    const bool            isNew   = std::exchange(watched.wasShown, isShown) != isShown;
    if (!isShown) {
        watched.looks.reset();    // or it would hold on to textures
        return isNew ? CHANGED : NONE;
    }
    const bool looks =
        differs(watched.looks, who->object->layer, static_cast<const Material&>(*who), who->shape, who->pattern, who->outline, who->shadow,
                who->sprite, who->stretch, who->border, who->sortingLayer, who->sortingOrder, who->moreMaterials);
    const Pose& pose = who->object->world();
    watched.isAtRest = std::exchange(watched.lastPose, pose) == pose;
    if (ownLooksDiffer(watched.ownLooks, *who) || looks || isNew) return CHANGED;

    const auto hidesTheWay = [&](float longest) {
        return std::ranges::all_of(watched.seen, [&](const Seen& thing) { return wayOf(watched, thing) < longest || isHidden(thing); });
    };
    const bool isOfFigure = watched.figure && who->shape;
    if (isOfFigure && hidesTheWay(betweenBeats())) return SWAYED;

    // What has come to rest catches up with itself.
    const auto shadowLags = [&](const Seen& thing) { return thing.shadow.shape && thing.shadow.pose != pose; };
    if (watched.isAtRest) return pose != watched.drawnPose || std::ranges::any_of(watched.seen, shadowLags) ? CHANGED : NONE;

    return isOfFigure && hidesTheWay(UNSEEN) ? SWAYED : CHANGED;
}

// A figure that only breathes is drawn again when one of its parts has gone far enough to be seen; then all of them follow.
bool Watch::placeChanged(LayerMask moved)
{
    std::vector<Ref<Seamless>> figures;
    for (Watched& watched : m_watched) {
        watched.change = changeOf(watched);
        if (watched.wasShown && moved.has(watched.who->object->layer)) watched.change = CHANGED;
        if (watched.change == CHANGED && watched.figure && std::ranges::count(figures, watched.figure) == 0)
            figures.push_back(watched.figure);
    }
    bool isAny = false;
    for (Watched& watched : m_watched) {
        if (watched.change == NONE || (watched.change == SWAYED && std::ranges::count(figures, watched.figure) == 0)) continue;
        placeAnew(watched);
        isAny = true;
    }
    findFacets();
    return isAny;
}

void Watch::placeAnew(Watched& watched)
{
    for (const Seen& thing : watched.seen) {
        markMove(stageOf(thing), thing);
        markWhereSeen(stageOf(thing), thing);
    }
    if (watched.wasShown) watched.drawnPose = watched.who->object->world();
    watched.seen.reserve(views.size());    // things stay where they are until their facets are found
    size_t count = 0;
    for (size_t view = 0; watched.wasShown && view < views.size(); ++view) {
        if (!views[view].layers.has(watched.who->object->layer)) continue;
        if (count == watched.seen.size()) watched.seen.emplace_back();
        Seen& thing = watched.seen[count++];
        if (thing.view != view) dropShadow(thing);
        thing.view = view;
        place(thing, watched);
        placeShadow(thing, watched);
    }
    for (Seen& gone : std::span(watched.seen).subspan(count)) dropShadow(gone);
    watched.seen.resize(count);
}

static const Shape& asFineAsSeen(const Shape& shape, float pixelsPerUnit) { return shape.cutFor ? shape.cutFor(pixelsPerUnit) : shape; }

static const Shape* inPalettes(const Shape& plain, const Renderer& who)
{
    const Shape* shape = &inPalette(plain, who.texture);
    for (const Texture& decal : who.decals) shape = &inPalette(*shape, decal);
    for (const Material& more : who.moreMaterials)
        if (!more.isOutline()) shape = &inPalette(*shape, more.texture);
    return shape;
}

// People are made of many round parts and touch little, and a table does not stand on the egg: the line round them is enough.
static int linesOf(const Seen& thing, const View& view)
{
    if (!thing.who->outline) return 0;
    return thing.model == Seen::SEAMLESS || glm::length(thing.box.size()) > view.half.y * 5 ? RIM : RIM | FOOT;
}

void Watch::place(Seen& thing, const Watched& watched)
{
    const Renderer& who  = *watched.who;
    const View&     view = views[thing.view];

    thing.who    = &who;
    thing.pose   = who.object->world();
    thing.shape  = nullptr;
    thing.isNew  = true;
    thing.box    = who.worldExtent();
    thing.depth  = view.depth(who.shape ? thing.box.centre() : thing.pose * vec3(0, 0, who.extent().centre().z));
    thing.farEnd = thing.depth + glm::dot(glm::abs(view.eye()), thing.box.size()) / 2;
    thing.area   = {};
    thing.facets.clear();
    thing.dabs.clear();

    if (who.shape) {
        placeShape(thing, bool(watched.figure));
    } else if (who.rendererKind() == RendererKind::PARTICLES) {
        findDabs(static_cast<const ParticleSystem&>(who), view, thing.dabs);
        for (const SeenDab& dab : thing.dabs) thing.area = thing.area.with(dab.area);
    } else {
        thing.area = areaOfCards(who, view).within(view.port);
    }
}

static float largestScale(const Pose& pose)
{
    return std::max({glm::length(pose.axes.x), glm::length(pose.axes.y), glm::length(pose.axes.z)});
}

void Watch::placeShape(Seen& thing, bool isSeamless)
{
    const Renderer& who   = *thing.who;
    const View&     view  = views[thing.view];
    const auto& [x, y, z] = thing.pose.axes;
    if (!(glm::length(x) * glm::length(y) * glm::length(z) > 0)) return;

    thing.shape = who.shape;
    thing.model = isSeamless ? Seen::SEAMLESS : who.shape->model;
    if (!view.around(thing.pose, who.shape->low, who.shape->high).grown(int(8 * view.fineness())).touches(view.port)) return;

    // A large screen gets no finer cut. A lower quality gets a coarser one: triangles cost more than pixels.
    // So do people, a little: they never hold still for one to count their corners.
    const float share  = (view.flat ? 1 : m_quality.share) * (isSeamless ? 0.85f : 1);
    const float pixels = largestScale(thing.pose) * view.pixelsPerUnit(thing.box.centre()) / view.fineness() * share;
    thing.shape        = inPalettes(asFineAsSeen(*who.shape, pixels), who);
    m_toFind.push_back({&thing, false});
}

void Watch::placeShadow(Seen& thing, const Watched& watched)
{
    // In pixels of the shadow map: how coarse a cut throws the shadow, how close together its corners may lie, and how far the thing
    // may go before it follows. People sway all the time, and their shadows never fall on themselves.
    struct Care {
        float cut, blur, lag;
    };
    const Care care = thing.model == Seen::SEAMLESS ? Care{4, 6, 1.5f} : Care{1.5f, 2.5f, 0.4f};

    const Renderer& who      = *thing.who;
    Stage&          stage    = stageOf(thing);
    const bool      isWanted = who.shadow && (!watched.figure || watched.figure->shadow);
    const bool      casts    = isWanted && thing.shape && who.alpha() * (1 - thing.shape->clear) > 0.5f && !views[thing.view].flat &&
                       thing.view == stage.firstView;
    if (!casts || !stage.sun.around(thing.pose, who.shape->low, who.shape->high).touches(stage.sun.port)) return dropShadow(thing);

    const float   texel = texelOf(stage.sun), own = texel / largestScale(thing.pose);
    const Shape&  shape  = blurred(asFineAsSeen(*who.shape, 1 / (care.cut * own)), care.blur * own);
    Seen::Shadow& shadow = thing.shadow;
    if (shadow.shape == &shape && shadow.sun == stage.sun.matrix &&
        wayBetween(shadow.pose, thing.pose, who.extent()) <= (watched.isAtRest ? 0 : care.lag * texel))
        return;

    dropShadow(thing);
    shadow.shape = &shape;
    shadow.pose  = thing.pose;
    shadow.sun   = stage.sun.matrix;
    m_toFind.push_back({&thing, true});
}

void Watch::findFacets()
{
    const auto find = [this](Seen& thing, bool isShadow) {
        const View& view = views[thing.view];
        if (isShadow) thing.shadow.facets.findShadow(*thing.shadow.shape, thing.shadow.pose, stageOf(thing).sun);
        else thing.facets.findSeen(*thing.shape, thing.pose, view, thing.model, linesOf(thing, view));
    };
    size_t triangles = 0;
    for (const auto& [thing, isShadow] : m_toFind) triangles += (isShadow ? thing->shadow.shape : thing->shape)->order.size() / 3;
    Errands(m_toFind.size(), triangles, [&](size_t i) { find(*m_toFind[i].thing, m_toFind[i].isShadow); }).awaitAll();
    for (const auto& [thing, isShadow] : m_toFind)
        if (isShadow) markShadowMove(stageOf(*thing), *thing);
        else thing->area = thing->facets.area();
    m_toFind.clear();
}

void Watch::dropShadow(Seen& thing)
{
    if (!std::exchange(thing.shadow.shape, nullptr)) return;
    markShadowMove(stageOf(thing), thing);
    thing.shadow.facets.clear();
}

void Watch::sortIntoStages()
{
    for (Stage& stage : stages) stage.things.clear();
    for (Watched& watched : m_watched)
        for (Seen& thing : watched.seen)
            if (!thing.shadow.facets.area().isEmpty() || !thing.area.isEmpty()) stageOf(thing).things.push_back(&thing);

    bool isBare = true;    // the screen, so far
    for (Stage& stage : stages) {
        const View& view    = views[stage.firstView];
        const auto  wasLike = std::tuple(stage.hasOwnPicture, stage.isGround, stage.hasShadows, stage.hasMasks);
        stage.hasOwnPicture = std::ranges::any_of(stage.things, [&](const Seen* thing) { return thing->shape || !view.flat; });
        stage.hasShadows    = !view.flat && std::ranges::any_of(stage.things, &Seen::takesShadows);
        stage.hasMasks      = std::ranges::any_of(stage.things, [](const Seen* thing) { return thing->shape && isMask(*thing->who); });
        stage.isGround      = stage.hasOwnPicture && (isBare || view.clearsColour()) && view.port == Area{0, 0, view.size.x, view.size.y};
        if (wasLike != std::tuple(stage.hasOwnPicture, stage.isGround, stage.hasShadows, stage.hasMasks)) renew(stage);

        stage.filled = stage.isGround ? view.port : Area();
        for (const Seen* const thing : stage.things) stage.filled = stage.filled.with(thing->area);
        isBare &= stage.filled.isEmpty() && view.clears != Clearing::COLOUR;
    }
}

void Watch::findChangesOf(Stage& stage)
{
    constexpr int PRICE = 1500;    // of one more area, in pixels

    stage.sight.endAdding();
    for (const Seen* const thing : stage.things)
        if (thing->isNew) markWhereSeen(stage, *thing);
    for (Seen* const thing : stage.things)
        if (!std::exchange(thing->isNew, false) && thing->view == stage.firstView) markShadowsOn(stage, *thing, views[stage.firstView]);

    stage.areas = stage.changes.roundOff(stage.hasOwnPicture ? PRICE : 0);
    for (const Area& area : stage.areas) {
        m_screen.add(onScreen(stage, area));
        if (stage.isFine) continue;
        stage.rough.add(area);
        stage.lately.add(area);
    }
}
