/*
 * Puts the chopper together at the start: part 01 onto part 00's Handle_pos, then the locator onto
 * part 01.
 */
#include "game/Common/tool/tool_Meet_Chopper.hpp"

CONTENT(tool_Meet_Chopper, m_objMeet_Chopper_00, m_objMeet_Chopper_01, m_objLocatorHandleTop);

static void mount(Ref<Object> part, Ref<Object> on, vec3 place)
{
    part->moveInto(on);
    part->position = place;
    part->angles   = vec3(0);
    part->scale    = vec3(1);
}

void tool_Meet_Chopper::start()
{
    mount(m_objMeet_Chopper_01, m_objMeet_Chopper_00->need("Handle_pos"), vec3(0));
    // The place is copied before the move, so the locator keeps its old numbers under its new
    // parent.
    mount(m_objLocatorHandleTop, m_objMeet_Chopper_01, m_objLocatorHandleTop->position);
}
