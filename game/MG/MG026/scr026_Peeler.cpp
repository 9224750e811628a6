/*
 * Shows the tool while play is on and a finger is down, and asks the food in each such frame where
 * that finger is.
 */
#include "game/MG/MG026/scr026_Peeler.hpp"
#include "game/MG/Common/MG_Main.hpp"
#include "game/MG/MG026/scr026_Food.hpp"
#include "game/input/ktInput.hpp"
#include "game/model/ktMath_Def.hpp"

CONTENT(scr026_Peeler, OBJ_TOOL);

void scr026_Peeler::frame()
{
    const bool isHeld = m_scrFood && MG_Main::isPlaying() && ktInput::IsTpDat(0);
    OBJ_TOOL->setActive(isHeld);
    if (!isHeld) return;

    constexpr float CLEAR = 0.7f;    // or its handle sinks into what bulges above the blade

    const vec3 finger = m_scrFood->Get_PosTouch(), place = m_scrFood->Get_Surface(finger);
    object->position = object->parent()->toLocal(m_scrFood->object->toWorld(finger + vec3(0, 0, CLEAR)));
    // Turned round the upright axis to face out of the surface: x 0.5 and z 0.87 give 30 degrees.
    object->angles   = {0, ktMath_Def::ATAN2_DEG(place.x, place.z), 0};
}
