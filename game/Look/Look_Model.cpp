/*
 * Loads the chosen model, fits it to the room by its diagonal and turns it about its middle.
 */
#include "game/Look/Look_Model.hpp"
#include "engine/touch/Collider.hpp"
#include "engine/world/Fault.hpp"

CONTENT(Look_Model, c_fRoom, c_fSpeed, m_objTable);

void Look_Model::start()
{
    const Template<> model = loadTemplate("models/" + s_strModel);
    if (!model) return tellFault("content/models", fmt::format("there is no model \"{}\"", s_strModel));

    const Ref<Object> shown  = copy(model, object);
    const Bounds      bounds = shapeBounds(*object, true).value_or(Bounds{vec3(-1), vec3(1)});
    // A model of 2 by 2 by 1 has a diagonal of 3, so a room of 30 gives a factor of 10 and puts
    // the table at -10, just under it.
    const float       factor = c_fRoom / glm::length(bounds.size());

    shown->position -= bounds.centre();
    object->scale          = vec3(factor);
    m_objTable->position.y = -factor * bounds.size().y / 2;
}

void Look_Model::frame() { object->angles.y += c_fSpeed * frameTime(); }
