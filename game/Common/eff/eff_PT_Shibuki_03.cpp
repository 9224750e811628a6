/*
 * Spawns splash particles for an object, either one at its screen place on the common 2D layer or
 * four at the corners of a square around it in the XZ plane.
 */
#include "game/Common/eff/eff_PT_Shibuki_03.hpp"
#include "game/Common/eff/Spawning.hpp"
#include "game/Common/eff/ktParticle.hpp"
#include "game/model/ktMath_Def.hpp"
#include "game/model/ktModel_Matrix.hpp"

// The length and the rotation matter to the radial mode only. _MAX matches neither test and makes
// nothing.
void eff_PT_Shibuki_03::Entry(Template<> in_res, Ref<Object> in_obj, eEFF_PT_SHIBUKI_03_MODE in_eMode, float in_fLen, float in_fRot)
{
    if (in_eMode == eEFF_PT_SHIBUKI_03_MODE::_00_RADIAL_XZ) splashRound(in_res, in_obj, in_fLen, in_fRot);
    if (in_eMode == eEFF_PT_SHIBUKI_03_MODE::_00_2D_DEF) {
        const Ref<Object> splash = ktParticle::Entry(in_res, ktModel_Matrix::Get_ScreenTranse(in_obj), true);
        ktParticle::SetLayer(splash, eSYS_LAYER_DEF::eL_2D_COM);
    }
}

List<Ref<Object>> eff_PT_Shibuki_03::splashRound(Template<> splash, Ref<Object> middle, float distance, float degrees)
{
    struct Corner {
        float around, dropTurn;
    };
    // With degrees 0 and distance 1, the 225 corner lies at about x = 0.7, z = -0.7. The second
    // number turns the emitter separately from its place, and degrees is added to both.
    constexpr Corner CORNERS[] = {{225, 0}, {135, -90}, {315, 90}, {45, 180}};

    List<Ref<Object>> made;
    // The list stays empty if the template is refused, so callers can loop over the result either
    // way.
    if (!hasResources(splash)) return made;
    for (const Corner& corner : CORNERS) {
        const float       angle = degrees + corner.around;
        const vec3        out(-ktMath_Def::COS_DEG(angle), 0, ktMath_Def::SIN_DEG(angle));
        const Ref<Object> one = ktParticle::Entry(splash, middle->worldPosition() + out * distance, true);
        ktParticle::SetPtSysObjectRotate(one, {0, angle, 0});
        ktParticle::SetEmitterRotate(one, degrees + corner.dropTurn);
        ktParticle::SetEmitterScale(one, 2);
        made.push_back(one);
    }
    return made;
}
