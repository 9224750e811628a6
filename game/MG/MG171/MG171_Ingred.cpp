/*
 * Moves the basket with the finger and sums up how well it is jerked. SetNoodles() has to come
 * first, as swinging, settling and drying work on that object. In each held frame swing() moves
 * the basket, lets the noodles lag and hands the way to charge(), which gathers power; endStroke()
 * banks it as dryness once the way down has ceased. letGo() drops the jerk that is still open, but
 * not the banked sum.
 */
#include "game/MG/MG171/MG171_Ingred.hpp"
#include "engine/content/Filled.hpp"
#include "engine/movement/Animator.hpp"
#include "engine/movement/Tween.hpp"
#include "engine/particles/ParticleSystem.hpp"
#include "game/MG/Common/MG_Main.hpp"
#include "game/MG/Common/springBack.hpp"
#include "game/Sound/SoundManager.hpp"
#include "game/core/ktSysDef.hpp"
#include "game/model/ktModelAnim_Mecanim.hpp"

#include <cmath>

CONTENT(MG171_Ingred, c_fCnt_FuriOk, filled(c_fCnt_FuriSlow, 3), c_fCnt_FuriBetter, c_fCnt_FuriNg, c_fCnt_FuriAll, c_fFrm_FuriStop,
        c_fChargeMin, c_fLen_Finger, c_fPixels, c_fPosY_Min, c_fPosY_Max, m_objTool, m_objGuide, m_objFood, m_objShower, m_cmpDrips);

void MG171_Ingred::SetNoodles(Ref<Object> noodles)
{
    // Set before showDry(), which poses it. The banked sum and the flung mark are cleared only
    // here, so the last outcome can be read until new noodles come.
    m_objIngred = noodles;
    m_fBounce = m_fMovePowerAll = 0;
    m_bFlung                    = false;
    loseStroke();
    showDry(0);
}

void MG171_Ingred::SetDripping(bool isWet) { m_cmpDrips->object->setActive(isWet); }

void MG171_Ingred::SetFlyAway() { showDry(1); }

// ---- In the player's hand

void MG171_Ingred::swing(float slid)
{
    const float range = c_fPosY_Max - c_fPosY_Min, unit = range / c_fLen_Finger;
    float&      y    = object->position.y;
    // Only the way left after the clamp counts: pushing against either end gives 0. With the
    // defaults, 28 pixels downwards lower the basket by 1, and down becomes 1 / 0.4 = 2.5.
    const float last = std::exchange(y, std::clamp(y + slid / c_fPixels * range, c_fPosY_Min, c_fPosY_Max));
    const float down = (last - y) / unit;

    lag(down);
    // A way up counts as a stop too, so a jerk is also banked when the finger goes straight back
    // up.
    m_fStopFrm = down > c_fChargeMin ? 0 : m_fStopFrm + ktSysDef::ktCOUNT_UP();
    if (m_fStopFrm >= c_fFrm_FuriStop) endStroke();
    if (std::abs(down) > c_fChargeMin) charge(down);
}

void MG171_Ingred::letGo()
{
    lag(0);
    loseStroke();
}

void MG171_Ingred::settle() { moveTo(m_objIngred, vec3(0), 0.1f, Ease::SINE_OUT); }

void MG171_Ingred::loseStroke() { m_fStopFrm = m_fFrm_Charge = m_fLen_Charge = m_fMovePower = m_bCnt_Charge = 0; }

// What is in the basket comes after.
void MG171_Ingred::lag(float down)
{
    constexpr float LAGS = 0.35f, MOST = 3;

    m_fBounce               = glm::mix(m_fBounce, std::clamp(down, -MOST, MOST), LAGS);
    m_objIngred->position.y = std::max(m_fBounce, -0.5f);
}

void MG171_Ingred::charge(float down)
{
    if (down * m_fLen_Charge < 0) m_fLen_Charge = m_fFrm_Charge = 0;
    m_fLen_Charge += down;
    m_fFrm_Charge += ktSysDef::ktCOUNT_UP();
    if (std::abs(m_fLen_Charge) < c_fCnt_FuriOk) return;

    const float speed = m_fLen_Charge / m_fFrm_Charge;
    if (speed <= -c_fCnt_FuriNg) m_bFlung = true;
    if (std::abs(speed) < MG_Main::byRank(c_fCnt_FuriSlow)) m_fLen_Charge = m_fFrm_Charge = 0;
    else if (speed > 0) {
        // Each further frame of a jerk adds again, and endStroke() divides by their number. Ways
        // of 2.5 and 4.5, one count each, give speeds of 2.5 and 3.5: (2.5 + 10.5) / 2 = 6.5.
        m_fMovePower += speed < c_fCnt_FuriBetter ? std::max(speed, c_fCnt_FuriOk) : 3 * speed;
        ++m_bCnt_Charge;
    }
}

void MG171_Ingred::endStroke()
{
    // swing() comes here in each frame of a longer stop. Only the first one banks, and the
    // division below never meets a 0.
    if (m_bCnt_Charge == 0) return;

    m_fMovePowerAll += m_fMovePower / m_bCnt_Charge;
    m_fMovePower = m_bCnt_Charge = 0;
    SoundManager::playSEOnePitch(SE::SE_KATACHIWOTSUKURU, _GameMainCommon::climb());
    // The last jerk left it on, so it goes off first to start anew.
    m_objShower->setActive(false);
    m_objShower->setActive(true);
    springBack(m_objIngred, vec3(1.25f, 0.7f, 1.25f));
    showDry(std::min(m_fMovePowerAll / c_fCnt_FuriAll, 1.f));
}

void MG171_Ingred::showDry(float dry)
{
    constexpr float WET_RATE = 40;

    m_cmpDrips->rate = WET_RATE * (1 - dry);
    ktModelAnim_Mecanim::SetTime(m_objIngred->need<Animator>(), 0, 0, dry);
}
