/*
 * Finds the animator below the object and turns the state's name into the id that its user needs.
 */
#include "game/Common/tool/tool_nabe_suimen_Common.hpp"

#include "game/model/ktModelAnim_Mecanim.hpp"

CONTENT(tool_nabe_suimen_Common, p_AnimName);

void tool_nabe_suimen_Common::Initialize()
{
    s_AnimData = object->getBelow<Animator>();
    s_AnimID   = ktModelAnim_Mecanim::GetStateHashID(s_AnimData, 0, p_AnimName);
}
