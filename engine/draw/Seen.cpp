#include "engine/draw/Seen.hpp"
#include "engine/draw/Cards.hpp"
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

void Watch::look(glm::ivec2 size, Quality quality)
{
    screen.areas.clear();
    for (Stage& stage : stages) stage.changes = stage.shadowChanges = {};
    if (std::exchange(m_size, size) != size) forget();
    if (std::exchange(m_ambient, ambientLight) != ambientLight) forget();
    if (std::exchange(m_quality, quality) != quality) forget();
    const LayerMask moved = lookAtCameras();

    for (const Ref<Renderer>& made : takeNewRenderers()) {
        Watched& watched = m_watched.emplace_back();
        watched.who      = made;
        for (Ref<Object> above = made->object; above && !watched.isSeamless; above = above->parent())
            watched.isSeamless = bool(above->get<Seamless>());
    }

    std::vector<Seen*> placed;
    bool               isChanged = moved.bits != 0;
    for (Watched& watched : m_watched) {
        if (!hasChanged(watched) && !(watched.wasShown && moved.has(watched.who->object->layer))) continue;
        placeAnew(watched);
        for (Seen& thing : watched.seen) placed.push_back(&thing);
        isChanged = true;
    }
    std::erase_if(m_watched, [](const Watched& watched) { return !watched.who; });
    if (!isChanged) return;

    sortIntoStages();
    for (const Seen* const thing : placed) mark(*thing);
    for (Stage& stage : stages) {
        markShadows(stage);
        for (const Area& area : stage.changes.areas) screen.add(onScreen(stage, area));
        stage.changes.join();
        stage.shadowChanges.join();
    }
    screen.join();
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
    stage.changes.add({0, 0, view.size.x, view.size.y});
    screen.add({0, 0, m_size.x, m_size.y});
    stage.isFine = view.flat || m_quality.isFine;
    if (view.flat) return;
    stage.sun = sunOver(view);
    stage.shadowChanges.add(stage.sun.port);
}

Stage& Watch::stageOf(const Seen& thing)
{
    return *std::ranges::find_if(stages, [&](const Stage& stage) { return thing.view < stage.endView; });
}

Area Watch::onScreen(const Stage& stage, const Area& area) const
{
    const glm::ivec2 own = views[stage.firstView].size;
    if ((own == m_size && stage.isFine) || area.isEmpty()) return area;
    const Area wide = area.grown(4);    // a stretched or smoothed pixel runs into its neighbours
    return Area{wide.left * m_size.x / own.x, wide.bottom * m_size.y / own.y, wide.right * m_size.x / own.x, wide.top * m_size.y / own.y}
        .within({0, 0, m_size.x, m_size.y});
}

// ---- Things

bool Watch::hasChanged(Watched& watched)
{
    const Renderer* const who     = watched.who ? watched.who.get() : nullptr;
    const bool            isShown = who && who->enabled && who->object->active() && who->alpha() > 0;
    const bool            isNew   = std::exchange(watched.wasShown, isShown) != isShown;
    if (!isShown) {
        watched.looks.reset();    // or it would hold on to textures
        return isNew;
    }
    const bool looks = differs(watched.looks, who->object->world(), who->object->layer, static_cast<const Material&>(*who), who->shape,
                               who->pattern, who->outline, who->shadow, who->sprite, who->stretch, who->border, who->sortingLayer,
                               who->sortingOrder, who->moreMaterials);
    return ownLooksDiffer(watched.ownLooks, *who) || looks || isNew;
}

void Watch::placeAnew(Watched& watched)
{
    for (const Seen& thing : watched.seen) mark(thing);
    size_t count = 0;
    for (size_t view = 0; watched.wasShown && view < views.size(); ++view) {
        if (!views[view].layers.has(watched.who->object->layer)) continue;
        if (count == watched.seen.size()) watched.seen.emplace_back();
        watched.seen[count].view = view;
        place(watched.seen[count++], watched);
    }
    watched.seen.resize(count);
}

static constexpr float FINEST_SHADOW = 11;    // pixels for a unit: the shadow map shows no more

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
static int linesOf(const Seen& thing, const View& view, bool isSeamless)
{
    if (!thing.who->outline) return 0;
    return isSeamless || glm::length(thing.box.size()) > view.half.y * 5 ? RIM : RIM | FOOT;
}

void Watch::place(Seen& thing, const Watched& watched)
{
    const Renderer& who   = *watched.who;
    const View&     view  = views[thing.view];
    const Stage&    stage = stageOf(thing);
    const Bounds    own   = who.extent();

    thing.who    = &who;
    thing.pose   = who.object->world();
    thing.shape  = nullptr;
    thing.casts  = false;
    thing.box    = who.worldExtent();
    thing.depth  = view.depth(who.shape ? thing.box.centre() : thing.pose * vec3(0, 0, own.centre().z));
    thing.farEnd = thing.depth + glm::dot(glm::abs(view.eye()), thing.box.size()) / 2;
    thing.facets.clear();
    thing.shadow.clear();
    if (!who.shape) {
        thing.area = areaOfCards(who, view).within(view.port);
        return;
    }

    const vec3 scale(glm::length(thing.pose.axes.x), glm::length(thing.pose.axes.y), glm::length(thing.pose.axes.z));
    if (scale.x * scale.y * scale.z > 0) {
        const float pixels = std::max({scale.x, scale.y, scale.z}) * view.pixelsPerUnit(thing.box.centre()) / view.fineness();
        thing.shape        = inPalettes(asFineAsSeen(*who.shape, pixels), who);
        thing.shadowShape  = &asFineAsSeen(*who.shape, std::min(pixels, FINEST_SHADOW));
        thing.model        = watched.isSeamless ? Seen::SEAMLESS : who.shape->model;
        if (view.around(thing.pose, own.low, own.high).grown(int(8 * view.fineness())).touches(view.port))
            thing.facets.findSeen(*thing.shape, thing.pose, view, linesOf(thing, view, watched.isSeamless));
        if (who.shadow && who.alpha() > 0.5f && !view.flat && thing.view == stage.firstView &&
            stage.sun.around(thing.pose, own.low, own.high).touches(stage.sun.port))
            thing.shadow.findShadow(*thing.shadowShape, thing.pose, stage.sun);
        thing.casts = !thing.shadow.area().isEmpty();
    }
    thing.area = thing.facets.area();
}

void Watch::sortIntoStages()
{
    for (Stage& stage : stages) stage.things.clear();
    for (Watched& watched : m_watched)
        for (Seen& thing : watched.seen)
            if (thing.casts || !thing.area.isEmpty()) stageOf(thing).things.push_back(&thing);

    for (Stage& stage : stages) {
        const View& view = views[stage.firstView];
        stage.filled     = {};
        for (const Seen* const thing : stage.things) stage.filled = stage.filled.with(thing->area);
        const bool needsOwn = std::ranges::any_of(stage.things, [&](const Seen* thing) { return thing->shape || !view.flat; });
        if (std::exchange(stage.hasOwnPicture, needsOwn) != needsOwn) renew(stage);
    }
}

// ---- Shadows

// How far down a box's shadow reaches: it ends on the first wide thing that surely catches all of it. slope: its way for a unit down.
static float shadowEnd(const Bounds& box, vec3 slope, std::span<const Seen* const> catchers)
{
    float end = -1e9f;
    for (const Seen* const floor : catchers) {
        const Bounds& below = floor->box;
        if (floor->isClear() || below.low.y > box.low.y || below.low.y <= end) continue;
        const Bounds there{box.low + slope * (box.high.y - below.low.y), box.high + slope * (box.high.y - below.low.y)};
        const vec3   low = glm::min(box.low, there.low), high = glm::max(box.high, there.high);
        if (below.low.x <= low.x && below.low.z <= low.z && below.high.x >= high.x && below.high.z >= high.z) end = below.low.y;
    }
    return end;
}

// Where the part of another box is seen that the shadow passes through, on its way down to `end`.
static Area shadedPart(const View& view, const Bounds& box, vec3 slope, float end, const Bounds& other)
{
    const vec3  one = (other.low - box.high) / slope, two = (other.high - box.low) / slope;
    const vec3  enters = glm::min(one, two), leaves = glm::max(one, two);
    const float from = std::max({enters.x, enters.y, enters.z, 0.f}), to = std::min({leaves.x, leaves.y, leaves.z, box.high.y - end});
    if (from > to) return {};

    const auto seen  = [&](vec3 low, vec3 high) { return view.around(Pose(), low, high); };
    const vec3 first = slope * from, last = slope * to;
    const Area swept = seen(box.low + first, box.high + first).with(seen(box.low + last, box.high + last));
    return swept.within(seen(glm::max(box.low + glm::min(first, last), other.low), glm::min(box.high + glm::max(first, last), other.high)));
}

void Watch::markShadows(Stage& stage)
{
    constexpr float BLUR = 3;    // pixels of the shadow map

    const View&               view    = views[stage.firstView];
    const std::vector<Bounds> casters = std::exchange(stage.movedCasters, {});
    if (casters.empty() || stage.changes.holds(view.port)) return;

    std::vector<const Seen*> catchers;
    std::ranges::copy_if(stage.things, std::back_inserter(catchers), [](const Seen* thing) { return thing->shape && thing->shape->solid; });
    const vec3 slope = -view.light / view.light.y;
    const vec3 blur(BLUR * (stage.sun.half.x + stage.sun.half.y) / SHADOW_MAP_SIZE);
    for (const Bounds& caster : casters) {
        const Bounds box{caster.low - blur, caster.high + blur};
        const float  end = shadowEnd(box, slope, catchers);
        for (const Seen* const catcher : catchers)
            if (!stage.changes.holds(catcher->area))
                stage.changes.add(shadedPart(view, box, slope, end, catcher->box).grown(2).within(catcher->area));
    }
}

void Watch::mark(const Seen& thing)
{
    Stage& stage = stageOf(thing);
    stage.changes.add(thing.area);
    stage.shadowChanges.add(thing.shadow.area());
    if (thing.casts) stage.movedCasters.push_back(thing.box);
}
