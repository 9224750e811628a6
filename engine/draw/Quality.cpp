#include "engine/draw/Quality.hpp"
#include "engine/look/Camera.hpp"
#include <algorithm>
#include <iterator>
#include <utility>

static constexpr Quality STEPS[] = {
    {Samples::FOUR, 1}, {Samples::FOUR_AT_REST, 1}, {Samples::ONE, 0.8f}, {Samples::ONE, 0.65f}, {Samples::ONE, 0.5f}};

Quality QualityGovernor::quality() const { return STEPS[m_step]; }

// A few slow pictures say nothing: a scene's first ones always are. And the next better step may cost half as much again.
void QualityGovernor::count(float seconds)
{
    constexpr float CALM      = 0.63f;    // of the time that a picture may take
    constexpr int   TOO_OFTEN = 8, LONGEST_PATIENCE = 480;

    m_late = seconds > m_longest ? m_late + 1 : std::max(m_late - 1, 0);
    m_calm = seconds < CALM * m_longest ? m_calm + 1 : 0;
    if (m_late >= TOO_OFTEN && m_step + 1 < int(std::size(STEPS))) {
        ++m_step;
        m_late = 0;
        if (std::exchange(m_isTrying, false)) m_patience = std::min(m_patience * 2, LONGEST_PATIENCE);
    } else if (m_calm >= m_patience && m_step > m_best) {
        --m_step;
        m_isTrying = true;
        m_calm     = 0;
    }
    m_late = std::min(m_late, TOO_OFTEN);
}

static bool isAnyKeyHeld()
{
    for (int which = 0; which < int(Key::COUNT); ++which)
        if (key(Key(which)).held) return true;
    return false;
}

std::optional<Quality> PicturePace::next()
{
    constexpr int LINGERING = 4;                                        // a short halt does not end a glide
    constexpr int PATIENCE = 120, HALF_A_MINUTE = 1800, BREATH = 12;    // frames. No scene is only watched for half a minute

    const bool isPointing = std::exchange(m_pointer, mouse().at) != mouse().at;
    const bool isTouched  = isPointing || !touches().empty() || mouse().first.held || isAnyKeyHeld();
    m_untouched           = isTouched ? 0 : m_untouched + 1;
    const bool isAlone    = m_isSoftware && m_untouched >= HALF_A_MINUTE;
    if (isAlone && m_untouched % BREATH != 0) return {};

    std::vector<Pose> cameras;
    for (const Ref<Camera>& camera : Camera::all())
        if (!camera->flat) cameras.push_back(camera->pose());
    const bool hasMoved = std::exchange(m_cameras, cameras) != cameras;
    const bool glides   = std::exchange(m_hadMoved, hasMoved) && hasMoved;    // a single jump is none
    m_glideLeft         = glides ? LINGERING : std::max(m_glideLeft - 1, 0);

    Quality quality = governor().quality();
    if (m_isSoftware && m_untouched > PATIENCE && !isAlone && m_glideLeft == 0) quality.beat = BREATH;
    return quality;
}
