/*
 * Projects the 3D parent through the common 2D camera in each frame and moves the child to that
 * point. Entry() puts the task on the child.
 */
#include "game/tasks/task_ModelParent.hpp"
#include "game/core/defineApl.hpp"
#include "game/core/ktDebug.hpp"
#include "game/model/ktModel_Matrix.hpp"

CONTENT(task_ModelParent);

Ref<task_ModelParent> task_ModelParent::Entry(Ref<Object> in_objChild, Ref<Object> in_objParent)
{
    if (!in_objChild) {
        ktDebug::Warning("WARNING!! No Child");
        return {};
    }
    // Only a warning: the task is still attached, but frame() leaves the child where it is.
    if (!in_objParent) ktDebug::Warning("WARNING!! No Parent");

    const auto task   = in_objChild->add<task_ModelParent>();
    task->m_objParent = in_objParent;
    return task;
}

void task_ModelParent::frame()
{
    if (timeScale() == 0 || !m_objParent) return;

    const auto camera     = ktModel_Camera::GetCamera(eMODEL_CAMERA_DEF::e2D_COM);
    const vec3 seen       = ktModel_Matrix::Get_ScreenTranseEx(camera, m_objParent);
    const bool isUnturned = ktModel_Camera::IsCameraEngineType(ktModel_Camera::GetCamera_Layer(camera));
    // Only x and y follow the parent; the depth is fixed, with its sign chosen by the kind of
    // camera.
    object->setWorldPosition({seen.x, seen.y, isUnturned ? defineApl::Z_EFF : -defineApl::Z_EFF});
}
