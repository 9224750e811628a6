/*
 * Bears particles, lets them age and turns them into dabs for drawing. lateFrame() gathers the
 * time that has passed, ages and removes the old ones and has emit() bear new ones, while play()
 * and stop() only prepare the state it acts on. m_clock, m_due and m_isBurstDue carry a pass from
 * one step to the next. dabs() works out each place from birth values and age alone, so uneven
 * steps add no error.
 */
#include "engine/particles/ParticleSystem.hpp"
#include <algorithm>
#include <glm/geometric.hpp>
#include <glm/trigonometric.hpp>
#include <utility>

CONTENT(ParticleSystem, inherited<Renderer>, count, rate, length, loop, most, life, size, speed, rotation, way, spread, from, round, flat,
        inWorld, fall, spin, silhouette, colours, mixed, lies, lump, scales, startColour);

static constexpr float FULL_TURN     = 6.2831853f;
static constexpr float SHORTEST_PASS = 0.01f;     // seconds
static constexpr float GOLDEN_SHARE  = 0.382f;    // of a turn: those that come one by one never line up

// Dice of its own, so that what is only to be looked at never changes how a game goes.
void ParticleSystem::created()
{
    static Dice seeds;
    // All systems draw their seeds from one shared dice, so those made one after another do not
    // start from the same seed.
    m_dice.seed(uint64_t(seeds.whole(0, 1 << 30)));
    Renderer::created();
}

void ParticleSystem::play()
{
    m_isPaused = false;
    // One that still runs only loses its pause. After stop() it begins anew even while old
    // particles live, and these stay.
    if (isAlive() && !m_wasStopped) return;

    m_isEmitting = true;
    m_isBurstDue = true;
    m_wasStopped = false;
    m_clock      = 0;
    // A whole particle is ready, so the first of a stream is born right at the start of the pass:
    // emit() bears while this is above 1.
    m_due        = 1;
}

void ParticleSystem::pause() { m_isPaused = isAlive(); }

void ParticleSystem::stop()
{
    m_isEmitting = false;
    m_isPaused   = false;
    m_wasStopped = true;
}

void ParticleSystem::switchedOff()
{
    stop();
    m_particles.clear();
}

// ---- Living

// What goes on and on, like flames and steam, changes thirty times a second, all of it in the same frame: often nothing has to be drawn
// in the other one.
static bool isOnBeat()
{
    // At 60 frames a second time * 30 can go in halves; the added quarter keeps these off the
    // whole numbers, where rounding would make the beat uneven.
    const auto beats = [](float time) { return std::floor(time * 30 + 0.25f); };
    return beats(gameTime()) != beats(gameTime() - frameTime());
}

void ParticleSystem::lateFrame()
{
    if (!isPlaying()) return;
    m_waited += frameTime();
    // Only a looping system waits for the beat, and not with a burst due. Skipped time stays in
    // m_waited and is lived through in the next step.
    if (loop && !m_isBurstDue && !isOnBeat()) return;
    const float seconds = std::exchange(m_waited, 0);
    if (seconds <= 0) return;

    // The old ones age before any are born, since bear() already gives the new ones their age
    // within this step.
    for (Particle& particle : m_particles) particle.age += seconds;
    std::erase_if(m_particles, [](const Particle& particle) { return particle.age >= particle.life; });
    if (m_isEmitting) emit(seconds);
}

// draw(0) is the least that a life can be. The lower bound keeps emit() from dividing by a pass of
// 0 in fmod().
float ParticleSystem::passLength() const { return std::max(length > 0 ? length : life.draw(0), SHORTEST_PASS); }

// Each is born as old as it would be by now: so a stream has no steps, however long the frames are.
void ParticleSystem::emit(float seconds)
{
    const float pass = passLength();
    m_clock += seconds;
    const float beyond = std::max(m_clock - pass, 0.f);
    if (m_clock >= pass && loop) {
        // The rest is the time since the new pass began, and so the age of its burst: with a pass
        // of 1 s, a clock at 0.9 and a step of 0.2, the burst is born 0.1 s old. A step longer
        // than several passes still brings one burst.
        m_clock      = std::fmod(m_clock, pass);
        m_isBurstDue = true;
    }
    if (std::exchange(m_isBurstDue, false))
        for (int i = 0; i < count; ++i) bear(m_clock, i);

    // Time after the end of a single pass bears nothing. With a pass of 1 s, a clock at 0.9 and a
    // step of 0.3, idle is 0.2: the stream gets 0.1 s, and its particles are 0.2 s older for it.
    const float idle = loop ? 0 : std::min(beyond, seconds);
    // With rate 10, m_due 1 and a step of 0.25 s, m_due becomes 3.5: three are born, aged 0.25,
    // 0.15 and 0.05 s, and 0.5 is left for the next step.
    if (rate > 0)
        for (m_due += rate * (seconds - idle); m_due > 1; m_due -= 1) bear((m_due - 1) / rate + idle, -1);
    m_isEmitting = m_clock < pass;
}

void ParticleSystem::bear(float age, int ofBurst)
{
    // When it is full, a birth is dropped and not made up for later.
    if (particleCount() >= most) return;

    Particle particle{};
    particle.age      = age;
    particle.life     = life.draw(m_dice.fraction(0, 1));
    particle.speed    = speed.draw(m_dice.fraction(0, 1));
    particle.size     = size.value;
    particle.angle    = glm::degrees(rotation) + (spin != 0 ? m_dice.fraction(0, 360) : 0);
    particle.spinSign = m_dice.whole(0, 2) ? 1 : -1;
    particle.number   = m_born++;
    particle.inWorld  = inWorld;
    aim(particle, ofBurst);
    // Brought into the world once, at birth, so later moves of the object do not reach it. The
    // others are transformed anew in dabs().
    if (inWorld) {
        particle.origin    = object->toWorld(particle.origin);
        particle.direction = object->directionToWorld(particle.direction);
    }
    if (particle.age < particle.life) m_particles.push_back(particle);
}

// Those of a burst stand evenly round the way; one that is born further out leans further out.
void ParticleSystem::aim(Particle& particle, int ofBurst)
{
    const bool  isInRow = ofBurst >= 0 && count > 1;
    const float share   = isInRow ? float(ofBurst) / float(count) : float(particle.number) * GOLDEN_SHARE;
    const float around  = FULL_TURN * share + (round > 0 ? 0 : m_dice.fraction(-0.2f, 0.2f));
    // The square root spreads births evenly over the area of the disc; without it they would crowd
    // in the middle.
    const float out     = round > 0 ? 1 : std::sqrt(m_dice.fraction(0, 1));
    const float radius  = round > 0 ? round : from * out;
    const vec3  forward = glm::length(way) > 0 ? glm::normalize(way) : vec3(0, 1, 0);

    if (flat) {
        // Five with a spread of 40 lean by -40, -20, 0, 20 and 40 degrees; four in a full circle
        // by -180, -90, 0 and 90. Not used for a burst of one, where gaps could be 0.
        const int   gaps   = spread >= 180 ? count : count - 1;    // in a full circle the last is not on the first
        const float lean   = isInRow ? glm::radians(spread) * (2 * float(ofBurst) / float(gaps) - 1) : 0;
        const float angle  = std::atan2(forward.y, forward.x) + lean;
        particle.direction = {std::cos(angle), std::sin(angle), 0};
        particle.origin    = radius * (round > 0 ? particle.direction : vec3(std::cos(around), std::sin(around), 0));
        return;
    }
    // Whichever axis is chosen lies at least 30 degrees off forward, so the next line has
    // something left to normalize.
    const vec3  across = std::abs(forward.x) < 0.5f ? vec3(1, 0, 0) : vec3(0, 0, 1);
    const vec3  first  = glm::normalize(across - forward * glm::dot(across, forward));
    const vec3  side   = std::cos(around) * first + std::sin(around) * glm::cross(forward, first);
    const float lean   = glm::radians(spread) * out;
    particle.direction = std::cos(lean) * forward + std::sin(lean) * side;
    particle.origin    = radius * side;
}

// ---- What is seen

const Silhouette* ParticleSystem::picture() const
{
    const Silhouette* const worn = texture ? silhouetteNamed(texture->name) : nullptr;
    return worn ? worn : silhouette;
}

std::optional<vec3> ParticleSystem::givenColour() const
{
    std::optional<vec3> best;
    if (texture && texture->colours.contains("all")) best = texture->colours.at("all");

    float bestChroma = -1;
    for (const vec3 given : {vec3(startColour), vec3(tint), vec3(colour)}) {
        const float chroma = std::max({given.r, given.g, given.b}) - std::min({given.r, given.g, given.b});
        // A grey counts as well, since its chroma of 0 is above -1. On a tie the earlier stays:
        // startColour before tint, tint before colour.
        if (given == vec3(0) || given == vec3(1) || chroma <= bestChroma) continue;
        best       = given;
        bestChroma = chroma;
    }
    return best;
}

std::vector<Dab> ParticleSystem::dabs() const
{
    std::vector<Dab> all;
    if (m_particles.empty()) return all;

    const Pose&               pose   = object->world();
    const float               growth = scales ? glm::length(pose.axes.x) : 1;
    const std::optional<vec3> given  = givenColour();
    for (const Particle& particle : m_particles) {
        const float age       = particle.age;
        const float used      = age / particle.life;
        const vec3  origin    = particle.inWorld ? particle.origin : pose * particle.origin;
        const vec3  direction = particle.inWorld ? particle.direction : object->directionToWorld(particle.direction);
        const vec3  pull(0, -fall, 0);

        Dab& dab    = all.emplace_back();
        // The speed falls evenly to 0 over the life, and this is the way covered until now: with
        // speed 4 and life 2 it ends 4 units out, half of what full speed would give. The pull
        // adds to it as in a free fall.
        dab.place   = origin + direction * (particle.speed * age * (1 - used / 2)) + pull * (age * age / 2);
        // The flight's share stays at 0.05 or more, so a particle without pull still has a
        // direction to point in at its end.
        dab.heading = direction * (particle.speed * std::max(1 - used, 0.05f)) + pull * age;
        dab.size    = particle.size * size.shareAt(used) * growth;
        dab.turn    = particle.angle + particle.spinSign * spin * age;
        dab.colour  = mixed && !colours.all.empty() ? colours.all[size_t(particle.number) % colours.all.size()] : colours.at(used);
        if (given) dab.colour = vec4(*given, dab.colour.a);
        // The three alphas multiply, whichever of the colours was chosen above.
        dab.colour.a *= startColour.a * tint.a * colour.a;
    }
    return all;
}
