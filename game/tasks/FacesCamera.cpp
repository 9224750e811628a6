/*
 * Derives the object's y angle, 0 or 180, from its layer.
 */
#include "game/tasks/FacesCamera.hpp"
#include "game/model/ktModel_Camera.hpp"

CONTENT(FacesCamera);

void FacesCamera::lateFrame() { object->angles.y = ktModel_Camera::IsCameraEngineType(eSYS_LAYER_DEF(object->layer)) ? 0 : 180; }
