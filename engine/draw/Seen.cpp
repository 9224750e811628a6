#include "engine/draw/Seen.hpp"
#include "engine/draw/Letters.hpp"
#include <functional>
#include <glm/common.hpp>
#include <glm/geometric.hpp>

static std::vector<Ref<Renderer>> s_new;

Watch::Watch()
{
    tellPicture = [](Renderer& made) { s_new.push_back(&made); };
}

// Joins areas as long as that draws little more than they do apart.
void Changes::add(Area area)
{
    if (area.isEmpty()) return;
    for (size_t i = 0; i < areas.size();) {
        const Area both = areas[i].with(area);
        if (both.pixels() > (areas[i].pixels() + area.pixels()) * 1.25f && areas.size() < LIMIT) {
            ++i;
            continue;
        }
        area = both;
        areas.erase(areas.begin() + long(i));
        i = 0;
    }
    areas.push_back(area);
}

void Watch::forget()
{
    for (View& view : views) view = {};
}

void Watch::look(glm::ivec2 size, int shadowSize)
{
    screen.areas.clear();
    shadows.areas.clear();
    bool isNewView = false;
    for (int i = 0; i < VIEWS; ++i) {
        const View now = i == MAIN ? mainView(size) : flatView(i, size);
        if (!(now == views[i])) views[i] = now, isNewView = true;
    }
    if (isNewView) {
        sun = sunView(shadowSize);
        screen.add({0, 0, size.x, size.y});
        shadows.add({0, 0, shadowSize, shadowSize});
    }
    for (const auto& made : s_new)
        if (made) {
            Seen& thing = things.emplace_back();
            thing.who   = made;
            thing.text  = dynamic_cast<Text*>(made.get());
            for (Object* above = made->object; above && !thing.isSeamless; above = above->parent().get())
                thing.isSeamless = bool(above->get<Seamless>());
        }
    s_new.clear();

    std::vector<Seen*> changed;
    for (Seen& thing : things)
        if (follow(thing, isNewView)) changed.push_back(&thing);
    if (!changed.empty()) findFloors();    // once all things have their places
    for (Seen* const thing : changed) {
        castShadow(*thing);
        mark(*thing);
    }
    std::erase_if(things, [](const Seen& thing) { return !thing.who; });
}

void Watch::mark(const Seen& thing)
{
    if (thing.view < 0) return;
    screen.add(thing.withShadow);
    if (thing.casts()) shadows.add(thing.onMap);
}

// True when it has a new place or look, and has to be marked there too.
bool Watch::follow(Seen& thing, bool isNewView)
{
    const Renderer* const who    = thing.who ? thing.who.get() : nullptr;
    const Text* const     text   = thing.text.get();
    const bool            isSeen = who && who->enabled && who->colour.a > 0 && (who->shape || text) && who->object->active();
    const int             view   = isSeen ? viewOf(who->object->layer) : -1;
    if (view < 0 && thing.view < 0) return false;
    if (view >= 0 && view == thing.view && !isNewView && thing.isStill(*who, text)) return false;
    mark(thing);
    thing.view = view;
    if (view >= 0) place(thing, *who);
    return view >= 0;
}

bool Seen::isStill(const Renderer& now, const Text* written) const
{
    return pose == now.object->world() && shape == now.shape && colour == now.colour && pattern == now.pattern && shadow == now.shadow &&
           (!written || (words == written->text && size == written->size && edge == written->edge));
}

void Watch::place(Seen& thing, const Renderer& who)
{
    thing.pose    = who.object->world();
    thing.shape   = who.shape;
    thing.colour  = who.colour;
    thing.pattern = who.pattern;
    thing.shadow  = who.shadow;
    vec3 low(0), high(0);
    if (thing.text) {
        thing.words = thing.text->text;
        thing.size  = thing.text->size;
        thing.edge  = thing.text->edge;
        high        = vec3(sizeOf(*thing.text) * 0.5f, 0);
        low         = -high;
    } else {
        low  = thing.shape->low;
        high = thing.shape->high;
    }
    constexpr float FINE  = 6;    // pixels that a unit takes on the screen
    const bool      isFar = glm::length(thing.pose.axes.y) < FINE * views[thing.view].pixel;
    thing.drawn           = isFar && thing.shape && thing.shape->rough ? thing.shape->rough : thing.shape;
    thing.low = vec3(1e9f), thing.high = vec3(-1e9f), thing.far = -1e9f;
    for (int i = 0; i < 8; ++i) {
        const vec3 corner = thing.pose * vec3(i & 1 ? high.x : low.x, i & 2 ? high.y : low.y, i & 4 ? high.z : low.z);
        thing.low         = glm::min(thing.low, corner);
        thing.high        = glm::max(thing.high, corner);
        thing.far         = std::max(thing.far, views[thing.view].depth(corner));
    }
    thing.area = thing.withShadow = views[thing.view].around(thing.pose, low, high);
    if (thing.casts()) thing.onMap = sun.around(thing.pose, low, high);
}

// What can catch whole shadows: the widest things. Below all of them lies the deepest.
void Watch::findFloors()
{
    constexpr size_t MOST = 16;
    const auto       wide = [](const Seen* thing) { return (thing->high.x - thing->low.x) * (thing->high.z - thing->low.z); };
    m_floors.clear();
    m_deepest = 1e9f;
    for (const Seen& thing : things)
        if (thing.view == MAIN && thing.shape && thing.shape->solid) {
            m_floors.push_back(&thing);
            m_deepest = std::min(m_deepest, thing.low.y);
        }
    if (m_floors.size() <= MOST) return;
    std::ranges::nth_element(m_floors, m_floors.begin() + MOST, std::greater(), wide);
    m_floors.resize(MOST);
}

// A shadow ends on the first thing that surely catches all of it.
void Watch::castShadow(Seen& thing) const
{
    if (!thing.casts()) return;
    const vec3 slope = TO_LIGHT / TO_LIGHT.y;
    float      end   = m_deepest;
    for (const Seen* const other : m_floors) {
        if (other == &thing || other->low.y > thing.low.y || other->low.y <= end) continue;
        const vec3 way = slope * (other->low.y - thing.high.y), low = glm::min(thing.low, thing.low + way),
                   high = glm::max(thing.high, thing.high + way);
        if (other->low.x <= low.x && other->low.z <= low.z && other->high.x >= high.x && other->high.z >= high.z) end = other->low.y;
    }
    const vec3 &low = thing.shape->low, &high = thing.shape->high;
    thing.withShadow = views[MAIN].around(thing.pose, low, high, slope * std::min(end - thing.high.y, 0.f));
}
