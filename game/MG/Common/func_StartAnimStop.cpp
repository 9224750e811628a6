#include "game/MG/Common/func_StartAnimStop.hpp"
#include "engine/movement/Animator.hpp"
#include "game/model/ktModelAnim_Mecanim.hpp"

CONTENT(func_StartAnimStop, p_Obj);

void func_StartAnimStop::start() { ktModelAnim_Mecanim::SetStop(p_Obj->getBelow<Animator>()); }
