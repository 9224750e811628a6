/*
 * Sets off light flashes round a centre, taking the four quarters in turn so that they spread
 * evenly. SetExecute clears the counters and starts a run, and frame() counts both the gap between
 * flashes and the whole time. When a flash is due, flashInNextQuarter() adds a random offset to
 * what middle() returns.
 */
#include "game/Common/eff/eff_PT_AreaKira.hpp"
#include "engine/look/Camera.hpp"
#include "engine/world/Chance.hpp"
#include "game/Common/eff/Spawning.hpp"
#include "game/Common/eff/eff_PT_LightEx.hpp"
#include "game/Sound/SoundManager.hpp"
#include "game/core/ktDebug.hpp"
#include "game/model/ktModelUtil.hpp"
#include "game/tasks/Counting.hpp"
#include <glm/gtc/constants.hpp>

CONTENT(eff_PT_AreaKira, m_cmpPtLightEx, m_vec2Ring, m_objInRing);

static constexpr SE   c_seAppKira = SE::SE_OKAIMONO_MODE_COUNT;
static constexpr vec2 QUARTERS[]  = {{1, 1}, {-1, 1}, {1, -1}, {-1, -1}};

Ref<eff_PT_AreaKira> eff_PT_AreaKira::Entry(Template<> in_res, Ref<Object> in_objParent, vec3 in_vec3Pos)
{
    return spawnEffect<eff_PT_AreaKira>(in_res, in_objParent, in_vec3Pos);
}

void eff_PT_AreaKira::SetExecute(Ref<Object> in_objArea) { in_objArea->need<eff_PT_AreaKira>()->SetExecute(); }

void eff_PT_AreaKira::SetExecute(float in_fCountOne, float in_fCountMax, bool in_bSe)
{
    if (m_iProc != c_iProcWait) return ktDebug::Warning("object is not ready!!!");

    m_fCounter    = 0;
    m_fCounterAll = 0;
    m_iAppCount   = 0;
    m_fCounterOne = in_fCountOne;
    m_fCounterMax = in_fCountMax;
    m_iProc       = c_iProcExecute;
    if (in_bSe) SoundManager::playSEone(c_seAppKira);
}

void eff_PT_AreaKira::SetExecute_NoSe(float in_fCountOne, float in_fCountMax) { SetExecute(in_fCountOne, in_fCountMax, false); }

void eff_PT_AreaKira::SetLayer(eSYS_LAYER_DEF in_eLayer)
{
    m_cmpPtLightEx->SetLayer(in_eLayer);
    ktModelUtil::SetLayer(object, in_eLayer);
}

void eff_PT_AreaKira::frame()
{
    if (m_iProc != c_iProcExecute) return;
    // The run may end here, but a flash that is due in the same frame still comes.
    if (m_fCounterMax > 0 && countTo(m_fCounterAll, m_fCounterMax)) m_iProc = c_iProcWait;
    if (!countTo(m_fCounter, m_fCounterOne)) return;

    m_fCounter = 0;
    flashInNextQuarter();
}

void eff_PT_AreaKira::flashInNextQuarter()
{
    vec2 out(randomFloat(0, ktSysDef::SCREEN_WIDTH / 2), randomFloat(0, ktSysDef::SCREEN_HEIGHT / 2));
    if (m_vec2Ring != vec2(0)) {
        const float angle = randomFloat(0, glm::half_pi<float>());
        // The angle stays within a quarter turn, so both parts are positive and QUARTERS supplies
        // the signs. With a ring of (200, 100), angle 0 gives (200, 0).
        out               = m_vec2Ring * vec2(std::cos(angle), std::sin(angle));
    }
    m_cmpPtLightEx->EntryPTLightEx_Se(object, false, vec3(middle() + out * QUARTERS[m_iAppCount], 0));
    m_iAppCount = (m_iAppCount + 1) % 4;
}

vec2 eff_PT_AreaKira::middle() const
{
    if (!m_objInRing) return vec2(0);
    const vec3 pixel = Camera::main()->toScreen(m_objInRing->worldPosition());
    // Goes from the main camera's pixel to the camera that draws this layer. The own position is
    // taken off because the flashes are placed relative to this object.
    return Camera::drawing(object->layer)->fromScreen(pixel) - object->worldPosition();
}
