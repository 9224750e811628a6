/*
 * Makes a thing that can be carried, holds it before the shelves and lets it glide to its place.
 * m_vec3Seen keeps where it appears on the shelves, and touches are measured from there, not from
 * where the object really hangs.
 */
#include "game/MG/MG118/MG118_Tools.hpp"
#include "engine/movement/Tween.hpp"
#include "engine/touch/Collider.hpp"
#include "game/MG/Common/shadeOf.hpp"
#include "game/core/ktSysDef.hpp"
#include "game/model/ktModel_CameraMain.hpp"

CONTENT(MG118_Tools);

Ref<MG118_Tools> MG118_Tools::Entry(Template<> in_res, Ref<Object> in_objParent, vec3 in_vec3Pos)
{
    const Ref<Object> model = copy(in_res, in_objParent, in_vec3Pos);
    const Ref<Object> shade = shadeOf(model);
    const auto        thing = model->add<MG118_Tools>();
    thing->m_objPutIn       = shade;
    thing->m_vec3Seen       = in_vec3Pos;
    return thing;
}

float MG118_Tools::GetBoundX() const { return object->need<Box>()->size.x / 2; }

float MG118_Tools::distanceTo(vec3 touched) const
{
    const auto box  = object->need<Box>();
    // A box 8 wide and 10 high, touched 7 beside and 2 above its centre, gives (3, -3), so the
    // distance is 3.
    const vec2 away = glm::abs(vec2(touched - m_vec3Seen - box->centre)) - vec2(box->size) / 2.f;
    return glm::length(glm::max(away, vec2(0)));
}

void MG118_Tools::SetFront(vec3 seen, float step)
{
    constexpr float FRONT = 0.2f;

    stopMoving(object);    // it may still spring back from a squeeze
    const vec3 camera = object->parent()->toLocal(ktModel_CameraMain::Get_clsCamera()->pose().at);
    m_vec3Seen        = seen;
    m_fFront          = std::min(m_fFront + step * ktSysDef::ktCOUNT_UP(), FRONT);
    // A fifth of the way to the camera at 0.8 of the size looks just as large.
    object->position  = glm::mix(seen, camera, m_fFront);
    object->scale     = vec3(1 - m_fFront);
}

void MG118_Tools::SetPut(vec3 place, float frames)
{
    const float time = frames / ktSysDef::_FPS_UPDATE;
    m_vec3Seen       = place;
    // The next SetFront starts from the shelf again.
    m_fFront         = 0;
    moveTo(object, place, time, Ease::SINE_IN);
    scaleTo(object, vec3(1), time, Ease::SINE_IN);
}
