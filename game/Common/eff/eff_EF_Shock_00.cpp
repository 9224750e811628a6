/*
 * Shows a knock as a bang, a fan of stars or both. SetInit() spawns it without a parent and stores
 * the settings; start() then turns the object, shows or hides the bang and copies the stars. Each
 * animator in use is handed to watch().
 */
#include "game/Common/eff/eff_EF_Shock_00.hpp"
#include "game/Common/eff/Spawning.hpp"
#include "game/model/ktMath_Def.hpp"
#include "game/model/ktModelAnim_Mecanim.hpp"

CONTENT(eff_EF_Shock_00, p_ShockType, p_Rot, p_StarRDiv, p_StarNum);

static constexpr auto c_sParticleName_Shock = "EFS_shock_00_00";
static constexpr auto c_sParticleName_Star  = "EFS_shock_01_00";

static constexpr float DIV_STAR_CENTER = 4;
static constexpr float BANG_SPEED      = 0.75f;

Ref<Object> eff_EF_Shock_00::SetInit(Template<> in_res, vec3 in_Pos, EFF_EF_SHOCH_00_TYPE in_Type, float in_Rot, float StarRDiv,
                                     int StarNum)
{
    const auto shock = spawnEffect<eff_EF_Shock_00>(in_res, {}, in_Pos);
    if (!shock) return {};
    // start() reads these fields once, so they must be set before it runs.
    shock->p_ShockType = in_Type;
    shock->p_Rot       = in_Rot;
    shock->p_StarRDiv  = StarRDiv;
    shock->p_StarNum   = StarNum;
    return shock->object;
}

Ref<Object> eff_EF_Shock_00::SetInit_NotStar(Template<> in_res, vec3 in_Pos, float in_Rot)
{
    return SetInit(in_res, in_Pos, EFF_EF_SHOCH_00_TYPE::SHOCK, in_Rot, 0, 0);
}

void eff_EF_Shock_00::start()
{
    // Only the z angle changes. The stars are children of this object, so the whole fan turns with
    // it.
    object->setWorldAngles({KEEP, KEEP, p_Rot});
    showBang();
    throwStars();
}

void eff_EF_Shock_00::showBang()
{
    const Ref<Object> bang = object->need(c_sParticleName_Shock);
    bang->position         = vec3(0);
    bang->setActive(GetUseShock());
    if (!GetUseShock()) return;

    const Ref<Animator> animator = bang->need<Animator>();
    ktModelAnim_Mecanim::SetReset(animator, 0);
    ktModelAnim_Mecanim::SetSpeed(animator, BANG_SPEED);
    watch(animator);
}

// The template's own star is only there to be copied.
void eff_EF_Shock_00::throwStars()
{
    const Ref<Object> model = object->need(c_sParticleName_Star);
    // Without a bang, at least one star is needed for anything to show. SHOCK_STAR may have none.
    if (p_ShockType == EFF_EF_SHOCH_00_TYPE::STAR) p_StarNum = std::max(p_StarNum, 1);

    const int count = GetUseStar() ? p_StarNum : 0;
    for (int i = 0; i < count; ++i) {
        // Spreads the stars evenly about 0: with 60 degrees and 3 stars the angles are -30, 0 and
        // 30. A single star goes straight ahead, which also avoids dividing by count - 1 = 0.
        const float angle = count < 2 ? 0 : p_StarRDiv * (float(i) / float(count - 1) - 0.5f);
        const vec2  out(ktMath_Def::COS_DEG(angle), ktMath_Def::SIN_DEG(angle));

        // Each star starts 4 units from the centre; at 30 degrees that is about (3.46, 2).
        const Ref<Object> star = copy(model, object, vec3(out * DIV_STAR_CENTER, -1));
        star->scale            = vec3(1);
        star->angles.z         = angle;
        watch(star->need<Animator>());
    }
    // Hidden even when no star is thrown.
    model->setActive(false);
}
