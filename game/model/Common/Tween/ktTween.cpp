/*
 * Takes one object's place, angles, scale, colour and alpha to their targets along one shared
 * slide. Setting a target reads the present value as its start and keeps both in m_Tracks;
 * Execute() then lets frame() begin the first leg. The slide only writes track values and m_Up,
 * while frame() carries them to the object and ends or reverses the leg. Because starts are read
 * that early, setLocal() belongs before the position targets.
 */
#include "game/model/Common/Tween/ktTween.hpp"

#include "engine/look/Renderer.hpp"
#include "game/core/ktDebug.hpp"

#include <algorithm>
#include <fmt/core.h>

CONTENT(ktTween);

static vec4 colourOf(Ref<Renderer> renderer) { return renderer ? renderer->colour : vec4(1); }

template <class Visit> static void forOwnMaterials(Ref<Object> obj, Visit visit)
{
    const Ref<Renderer> renderer = obj->get<Renderer>();
    for (int no = 0; renderer && no < renderer->materialCount(); ++no) visit(renderer->material(no));
}

Ref<ktTween> ktTween::Initialize(Ref<Object> obj, bool reset, bool release, bool bLocal)
{
    return Initialize(obj, nullptr, reset, release, bLocal);
}

Ref<ktTween> ktTween::Initialize(Ref<Object> obj, const char* name, bool reset, bool release, bool bLocal)
{
    if (!obj) {
        ktDebug::Notice("ktTween.Initialize() obj is null");
        return {};
    }
    const Ref<ktTween> tween = obj->add<ktTween>();
    // startLeg() and Release() call stopMoving with this name, so two tweens of one name on the
    // same object would stop each other's slides.
    tween->m_name            = name ? name : GenaratedID();
    tween->m_bReset          = reset;
    tween->m_bRelease        = release;
    tween->m_bLocal          = bLocal;
    tween->m_CallBack        = &defCallBack;
    return tween;
}

// Counted, not thrown: a name only has to be new, and the game's dice stay as they are.
std::string ktTween::GenaratedID()
{
    static uint64_t count = 0;
    return fmt::format("00000000-0000-4000-8000-{:012x}", ++count);
}

// Counted in single legs: 1 becomes 2, and endLeg() counts down to 1, goes back, then to 0 and
// finishes. With 0 one leg still plays, since counting starts after it.
void ktTween::LoopCount(int cnt) { m_LoopCnt = 2 * cnt; }

void ktTween::Delay(float frm)
{
    if (frm >= 0) m_Delay = frm;
    else ktDebug::Notice("ktTween.Delay() frm is Negative.");
}

void ktTween::time(float tm, Ease easeType)
{
    m_Time  = tm;
    m_eMode = easeType;
}

void ktTween::Color(float r, float g, float b, float)
{
    ColorR(r);
    ColorG(g);
    ColorB(b);
}

void ktTween::Alpha(float value, bool children)
{
    m_bAlphaChild = children;
    paint(ALPHA, value);
}

void ktTween::Release()
{
    // The slide stops first so that it cannot write over what follows. With m_bReset the object
    // jumps to the end of the current leg, which on the way back is where it started.
    stopMoving(object, m_name);
    if (m_eStat == eTWEEN_STAT::EXEC || m_bReset) apply(m_bReset);
    destroy(this);
}

void ktTween::defCallBack(Ref<ktTween> tween) { destroy(tween); }

float ktTween::present(Channel channel) const
{
    if (channel < ROTATE_X) return (m_bLocal ? object->position : object->worldPosition())[channel - TRANS_X];
    if (channel < SCALE_X) return object->worldAngles()[channel - ROTATE_X];
    if (channel < COLOR_R) return object->scale[channel - SCALE_X];
    if (channel < ALPHA) return colourOf(object->get<Renderer>())[channel - COLOR_R];
    return colourOf(object->getBelow<Renderer>(Among::ACTIVE)).a;
}

// A channel that is there already does not come to life.
void ktTween::aimAt(Channel channel, float target)
{
    // Nothing moves until frame(), so relative targets do not add up: at x = 2,
    // TranslateRelativeX(5) called twice aims at 7 both times.
    Track& track = m_Tracks[channel];
    track.from   = present(channel);
    track.to     = channel >= COLOR_R ? std::clamp(target, 0.f, 1.f) : target;
    track.value  = track.from;
    if (track.to != track.from) track.active = true;
}

void ktTween::aimAt(Channel first, vec3 target)
{
    for (int axis = 0; axis < 3; ++axis) aimAt(Channel(first + axis), target[axis]);
}

void ktTween::aimBy(Channel first, vec3 offset)
{
    for (int axis = 0; axis < 3; ++axis) aimBy(Channel(first + axis), offset[axis]);
}

// The channel comes to life even if it is already at its target: present() reads a single colour,
// but applyColour() writes to all of the object's own materials, which may differ.
void ktTween::paint(Channel channel, float target)
{
    aimAt(channel, target);
    m_Tracks[channel].active = true;
}

void ktTween::frame()
{
    using enum eTWEEN_STAT;

    if (m_eStat == END) {
        if (m_bRelease) Release();
        return;
    }
    if (m_Delay > 0) m_Delay -= frameTime();
    if (m_Delay > 0) return;

    if (m_eStat == START) {
        // With no live channel there is nothing to slide, so the callback runs at once, whatever
        // m_Time says.
        if (!anyActive(TRANS_X, CHANNELS)) return finish();
        startLeg();
        m_eStat = EXEC;
    }
    if (m_eStat != EXEC) return;

    // Has to come before endLeg(), which swaps from and to or clears the active flags that apply()
    // goes by.
    apply(m_Up && m_bReset);
    if (m_Up) endLeg();
}

// One slide from 0 to 1 carries all channels.
void ktTween::startLeg()
{
    stopMoving(object, m_name);
    m_Up = false;
    for (Track& track : m_Tracks) track.value = track.from;

    // The slide keeps its own copy of the tracks, so targets set meanwhile do not bend it. From 2
    // to 10, a share of 0.25 gives 4.
    const auto step = [this, leg = m_Tracks](float share) {
        for (int channel = 0; channel < CHANNELS; ++channel)
            if (leg[channel].active) m_Tracks[channel].value = std::lerp(leg[channel].from, leg[channel].to, share);
    };
    slide(object, 0, 1, m_Time, m_eMode, {this, step}, {this, [this] { m_Up = true; }}).named(m_name);
}

void ktTween::endLeg()
{
    const bool goesBack = m_LoopCnt < 0 || --m_LoopCnt >= 1;
    if (!goesBack) return finish();

    for (Track& track : m_Tracks) std::swap(track.from, track.to);
    startLeg();
}

void ktTween::finish()
{
    // Cleared before the callback, which may set new targets and call Execute() again; clearing
    // afterwards would wipe those out.
    for (Track& track : m_Tracks) track.active = false;
    m_LoopCnt = 0;
    m_eStat   = eTWEEN_STAT::END;
    m_CallBack(this);
}

bool ktTween::anyActive(Channel first, int count) const
{
    return std::any_of(m_Tracks.begin() + first, m_Tracks.begin() + first + count, [](const Track& track) { return track.active; });
}

template <class Vector> Vector ktTween::withTracks(Vector vector, Channel first) const
{
    for (int axis = 0; axis < Vector::length(); ++axis) {
        const Track& track = m_Tracks[first + axis];
        if (track.active) vector[axis] = first == COLOR_R ? std::clamp(track.value, 0.f, 1.f) : track.value;
    }
    return vector;
}

void ktTween::apply(bool snap)
{
    if (snap)
        for (Track& track : m_Tracks) track.value = track.to;

    if (anyActive(COLOR_R, 4)) {
        applyColour();
        if (snap) snapColour();
    }
    if (anyActive(ROTATE_X, 3)) object->setWorldAngles(withTracks(vec3(object->worldAngles()), ROTATE_X));
    if (anyActive(TRANS_X, 3)) {
        if (m_bLocal) object->position = withTracks(object->position, TRANS_X);
        else object->setWorldPosition(withTracks(object->worldPosition(), TRANS_X));
    }
    object->scale = withTracks(object->scale, SCALE_X);
}

void ktTween::applyColour()
{
    forOwnMaterials(object, [&](Material& material) { material.colour = withTracks(material.colour, COLOR_R); });
    if (!m_Tracks[ALPHA].active || !m_bAlphaChild) return;

    for (const Ref<Object>& child : object->children())
        forOwnMaterials(child, [&](Material& material) { material.colour.a = withTracks(material.colour, COLOR_R).a; });
}

// The whole tree ends in the colour of its first renderer.
void ktTween::snapColour()
{
    // The tracks are laid on once more because the first active renderer may be a child's that
    // applyColour() did not touch. The whole colour is then copied, so children lose tints of
    // their own even if only alpha moved.
    const vec4 colour = withTracks(colourOf(object->getBelow<Renderer>(Among::ACTIVE)), COLOR_R);
    object->forEach<Renderer>([&](Renderer& renderer) { renderer.material().colour = colour; }, Among::ACTIVE);
}
