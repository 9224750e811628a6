/*
 * Shows the curry on a plate by holding one animation still at a chosen second, looked up by the
 * number of ladlefuls. The same is done for what the plate has, what it would have and what it
 * wants. func_In() raises the amount and plays the rise; Set_End() belongs after the last of it,
 * as it tells too much from just right by the amount reached.
 */
#include "game/MG/MG136/MG136_Serve_Ingred.hpp"
#include "engine/movement/Animator.hpp"
#include "engine/world/Chance.hpp"
#include "game/MG/Common/springBack.hpp"
#include "game/Sound/SoundManager.hpp"
#include "game/core/ktSysDef.hpp"
#include "game/model/ktModel_Material.hpp"
#include "game/tasks/Counting.hpp"

CONTENT(MG136_Serve_Ingred, SHADOW_ALPHA, ANIM_SPD, ANIM_PLAY_MAX, DISP_CNT, p_IngredObj_Main, p_IngredObj_Shadow, p_BlinkData, p_Flag,
        p_Island);

void MG136_Serve_Ingred::created()
{
    s_AnsIngredNum = randomInt(1, SERVE_KIND_NUM + 1);
    showLevel(p_IngredObj_Main, 0);
    ktModel_Material::SetAlpha_AllRenders(p_IngredObj_Shadow->object, SHADOW_ALPHA);
    p_IngredObj_Shadow->object->setActive(false);
    p_BlinkData->object->setActive(false);
}

void MG136_Serve_Ingred::showLevel(Ref<Animator> curry, float seconds)
{
    curry->setSpeed(0);
    // The place is given as a share of the whole, which is the last level's 10 seconds: 2
    // ladlefuls are at 4, so 0.4.
    curry->play("MG136_10_20__a00", 0, 0, seconds / s_IngredAnimFrame[SERVE_KIND_NUM + 1]);
}

// ---- What it wants

void MG136_Serve_Ingred::SetBlinkAnim(bool DispFlag)
{
    // A blink still running would switch the same curry on and off against the new one, and a
    // stopped one may have left it showing.
    m_Blink.stop();
    p_BlinkData->object->setActive(false);
    if (DispFlag) m_Blink = run(this, func_Blink());
}

Routine MG136_Serve_Ingred::func_Blink()
{
    for (int shown = 0; shown < ANIM_PLAY_MAX; ++shown) {
        p_BlinkData->object->setActive(true);
        showLevel(p_BlinkData, s_IngredAnimFrame[s_AnsIngredNum]);
        SoundManager::playSEone(SE::CLOSE_GARDEN_POINT);
        co_await frames(DISP_CNT);
        p_BlinkData->object->setActive(false);
        co_await frames(DISP_CNT);
    }
}

void MG136_Serve_Ingred::SetIngredShadow(int in_IngredNo)
{
    p_IngredObj_Shadow->object->setActive(in_IngredNo > 0);
    showLevel(p_IngredObj_Shadow, s_IngredAnimFrame[std::min(s_NowIngredNum + in_IngredNo, SERVE_KIND_NUM + 1)]);
}

// ---- What it gets

Routine MG136_Serve_Ingred::func_In(int in_IngredNo)
{
    const float before = s_IngredAnimFrame[s_NowIngredNum];
    // All that is above 3 is one level: 2 and 3 more make 4, not 5, the last of the list.
    s_NowIngredNum     = std::min(s_NowIngredNum + in_IngredNo, SERVE_KIND_NUM + 1);
    const float after = s_IngredAnimFrame[s_NowIngredNum], length = (after - before) * ktSysDef::_FPS_UPDATE / ANIM_SPD;
    for (float count = 0; !countTo(count, length); co_await nextFrame())
        showLevel(p_IngredObj_Main, glm::mix(before, after, count / length));
    showLevel(p_IngredObj_Main, after);
}

void MG136_Serve_Ingred::Set_End()
{
    const Ref<Object> crown = IsOver(0) ? p_Island : p_Flag;
    crown->setActive(true);
    springBack(crown, vec3(0));
    SoundManager::playSEone(SE::SE_CF1_KYOTSU_BOFUN);
}
