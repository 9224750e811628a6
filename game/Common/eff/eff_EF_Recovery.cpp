/*
 * Pops up two pictures, holds them, fades them out and destroys itself. SetInit() builds the
 * effect and plays the sound, and frame() then walks through APPEAR, WAIT and FADE. All three
 * share the counter s_Cnt, which each change of step sets back to 0.
 */
#include "game/Common/eff/eff_EF_Recovery.hpp"
#include "game/Common/eff/Spawning.hpp"
#include "game/Sound/SoundManager.hpp"
#include "game/core/defineApl.hpp"
#include "game/core/ktSysDef.hpp"
#include "game/model/ktModel_Material.hpp"
#include "game/tasks/Counting.hpp"

CONTENT(eff_EF_Recovery, p_EffData);

static constexpr float IN_ANIM_CNT      = ktSysDef::ktCHG_FPS60(10);
static constexpr float IN_BACK_ANIM_CNT = ktSysDef::ktCHG_FPS60(5);
static constexpr float WAIT_CNT         = ktSysDef::ktCHG_FPS60(30);
static constexpr float OUT_ANIM_CNT     = ktSysDef::ktCHG_FPS60(10);

static constexpr float EFFECT_SIZE_BASE  = 2.5f;
static constexpr float EFFECT_SIZE_MAX   = 3.5f;
static constexpr float EFFECT_SIZE_Y_MAX = 5;

void eff_EF_Recovery::SetInit(Template<> in_res, Ref<Object> in_OyaObj)
{
    const auto mark = spawnEffect<eff_EF_Recovery>(in_res, in_OyaObj, {0, 0, defineApl::Z_EFF});
    if (!mark) return;

    const Ref<Object> pictures = copy<Object>(mark->p_EffData, mark->object, vec3(0));
    mark->s_BackObj            = pictures->need("recovery_01");
    mark->s_EffectObj          = pictures->need("recovery_00");
    // Gives the pictures their starting size before the first frame; otherwise they would show at
    // the size they were copied with.
    mark->showGrowth();
    SoundManager::playSEone(SE::SE_KYOTSU_EXCLAMATION);
}

void eff_EF_Recovery::frame()
{
    switch (s_MoveFlag) {
    case APPEAR: {
        const bool isThere = countTo(s_Cnt, IN_ANIM_CNT);
        // Drawn before the counter is reset, since with a count of 0 the pictures would shrink
        // back to nothing.
        showGrowth();
        if (!isThere) break;
        s_Cnt      = 0;
        s_MoveFlag = WAIT;
        break;
    }
    case WAIT:
        if (!countTo(s_Cnt, WAIT_CNT)) break;
        // Fading needs a shader that honours alpha, so it is swapped in just before the first
        // fading frame.
        ktModel_Material::SetShaderAuto_Alpha(object, ktShader::GetShader(eSHADER_TYPE_DEF::eKT_UNLIT_TRANSPARENT));
        s_Cnt      = 0;
        s_MoveFlag = FADE;
        break;
    case FADE: fade(); break;
    }
}

// The arrow shoots up beyond its size in the first half, and settles in the second.
void eff_EF_Recovery::showGrowth()
{
    const float done = progress(s_Cnt, IN_ANIM_CNT);
    // The resting size jumps from 0 to 2.5 at the halfway point, where the wave is at its top and
    // the scale equals peak either way, so no jump shows. On the way down, at a wave of 0.5, x is
    // 2.5 + 1 * 0.5 = 3 and y is 2.5 + 2.5 * 0.5 = 3.75.
    const vec3  rest(done < 0.5f ? 0 : EFFECT_SIZE_BASE);
    const vec3  peak(EFFECT_SIZE_MAX, EFFECT_SIZE_Y_MAX, EFFECT_SIZE_MAX);
    s_EffectObj->scale = rest + (peak - rest) * halfWave(done);
    s_BackObj->scale   = vec3(EFFECT_SIZE_BASE * progress(s_Cnt, IN_BACK_ANIM_CNT));
}

void eff_EF_Recovery::fade()
{
    const bool isGone = countTo(s_Cnt, OUT_ANIM_CNT);
    ktModel_Material::SetAlpha_AllRenders(object, 1 - progress(s_Cnt, OUT_ANIM_CNT));
    if (!isGone) return;
    s_MoveFlag = ENDED;
    destroy(object);
}
