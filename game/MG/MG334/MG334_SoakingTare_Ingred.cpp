/*
 * Coats one piece in steps as the sauce rises along it, and lets it drip afterwards. SetInit()
 * must come first, since frame() does nothing without a surface to compare with. Each frame then
 * weighs the piece's height against that surface, and CheckOK() reports when the last step is
 * taken. spillSauce() makes the brown drops, both for drip() and for the game itself.
 */
#include "game/MG/MG334/MG334_SoakingTare_Ingred.hpp"
#include "engine/touch/Collider.hpp"
#include "engine/world/Chance.hpp"
#include "game/Common/eff/effPT_Ripple_EX.hpp"
#include "game/Common/eff/ktParticle.hpp"
#include "game/MG/Common/FoodScorch.hpp"
#include "game/Sound/SoundManager.hpp"
#include "game/tasks/Counting.hpp"

#include <algorithm>

CONTENT(MG334_SoakingTare_Ingred, p_PicChangeMax, p_DivTareEffectX, p_TareEffectZ, SOAKING_TARE_EFFECT_CNT, COATED);

void MG334_SoakingTare_Ingred::SetInit(Ref<Object> in_SuimenObj, bool in_WaterFlag)
{
    const Bounds box = shapeBounds(*object, true)->placed(object->world());
    m_fLow           = box.low.y - object->worldPosition().y;
    m_fHigh          = box.high.y - object->worldPosition().y;
    s_SuimenObj      = in_SuimenObj;
    s_WaterFlag      = in_WaterFlag;
}

void MG334_SoakingTare_Ingred::frame()
{
    constexpr auto RINGS = eEFF_RIPPLE_TYPE::_00_00;

    if (!s_SuimenObj) return;

    const float y = object->worldPosition().y, water = s_SuimenObj->worldPosition().y;
    const bool  isIn = y + m_fLow <= water;
    // The count runs on under the sauce, but drops fall only outside it.
    if (m_bDrips && countRound(s_Cnt, SOAKING_TARE_EFFECT_CNT) && !isIn) drip();
    if (isIn && !std::exchange(m_bWet, true)) {
        SoundManager::playSEone(SE::SE_KYOTSU_IRERU_MIZU);
        effPT_Ripple_EX::Entry(effPT_Ripple_EX::Load(RINGS), s_SuimenObj, RINGS, vec3(0));
    }

    const int   steps = std::max(p_PicChangeMax, 1);
    const float share = float(s_PutNum) / float(steps);
    // A step is due when its share of the height is under. With four steps the first needs a
    // quarter covered, the last the whole piece.
    if (s_StatusOK || water < y + glm::mix(m_fLow, m_fHigh, share)) return;

    showLook(object, {vec4(1), COATED}, share);
    s_StatusOK = s_PutNum == steps;
    m_bDrips   = m_bDrips || (s_StatusOK && s_WaterFlag);
    // Stays at the last step, so in a later dip the piece must go under completely to count again.
    s_PutNum   = std::min(s_PutNum + 1, steps);
}

void MG334_SoakingTare_Ingred::drip() const
{
    spillSauce(eEFF_SIBUKI_TYPE::_18_00,
               object->worldPosition() + vec3(randomFloat(-p_DivTareEffectX, p_DivTareEffectX), 0, p_TareEffectZ));
}

Ref<Object> spillSauce(eEFF_SIBUKI_TYPE kind, vec3 at)
{
    constexpr vec4 SAUCE{0.56f, 0.2f, 0.09f, 1};

    const Ref<Object> drops =
        effPT_Sibuki_EX::Entry(effPT_Sibuki_EX::Load(kind), {}, kind, eEFF_SIBUKI_COLOR::TARE, eEFF_SIBUKI_MOVE_PAT::DEF, at, true);
    ktParticle::ChangeTintColor(drops, SAUCE);
    return drops;
}
