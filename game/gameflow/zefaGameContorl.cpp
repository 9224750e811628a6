/*
 * Moves the root of a mini-game to the place that belongs to the camera's centre, and tells
 * zefaGameInfo that centre.
 */
#include "game/gameflow/zefaGameContorl.hpp"

#include "game/core/ktDebug.hpp"
#include "game/gameflow/zefaGameInfo.hpp"
#include "game/model/ktModel_CameraCenter.hpp"

CONTENT(zefaGameContorl, m_objMGMain2D);
CONTENT(zefaGameContorl_Multi);

Ref<zefaGameContorl> zefaGameContorl::GetComp_MGMain(Ref<Object> objMGMain)
{
    // A null object and one without the component end alike, with an error and null, so the result
    // needs a test.
    const Ref<zefaGameContorl> control = objMGMain ? objMGMain->get<zefaGameContorl>() : nullptr;
    if (!control) ktDebug::Error("not zefaGameContorl");
    return control;
}

void zefaGameContorl::start()
{
    setCenter();
    zefaGameInfo::SET_MGCAMERA_CENTER(ktModel_CameraCenter::s_eCenter);
}

void zefaGameContorl::setCenter()
{
    const GAMECTRL_CENTER_DEF eCenter = ktModel_CameraCenter::s_eCenter;
    // m_eCenter_Bk begins as _TABLE, so a game at the table is not moved.
    if (eCenter == GAMECTRL_CENTER_DEF::NONE || eCenter == m_eCenter_Bk) return;
    m_eCenter_Bk     = eCenter;
    object->position = ktModel_CameraCenter::GetCenterPos(eCenter);
}
