/*
 * Plays the downward and upward animations of the slicer and follows them with a state. Each move
 * goes through move(), which starts the animation and clears s_StartFlag; frame() then waits for
 * its end.
 */
#include "game/Common/tool/tool_wagiri_Base.hpp"

#include "game/MG/Common/func_SaveAnimID.hpp"
#include "game/model/ktModelAnim_Mecanim.hpp"
#include "game/model/ktModel_Colider.hpp"

CONTENT(tool_wagiri_Base, p_CutObj, p_IngredSetObj, p_YajiPosObj);

using Anim = ktModelAnim_Mecanim;

void tool_wagiri_Base::SetColliderON()
{
    ktModel_Colider::SetActive(object, eCOLIDER_TYPE_DEF::eBOX, true);
    ktModel_Colider::SetActive(object, eCOLIDER_TYPE_DEF::eMESH, true);
}

void tool_wagiri_Base::SetDownAnim() { move(DOWN, 0); }

// As far as the blades have come down, so far they have to rise.
void tool_wagiri_Base::SetUpAnim_PreCancel() { move(UP, 1 - Anim::GetNowNormalizeTime(animator(), 0)); }

void tool_wagiri_Base::frame()
{
    if (s_MoveFlag != DOWN && s_MoveFlag != UP) return;

    // The first frame after move() merely sets the flag, so that the end of the previous animation
    // is not taken for the end of this one.
    if (s_StartFlag && Anim::IsEnd(animator(), 0)) s_MoveFlag = s_MoveFlag == DOWN ? DOWN_END : STOP;
    s_StartFlag = true;
}

Ref<Animator> tool_wagiri_Base::animator() const { return object->need<func_SaveAnimID>()->GetModelAnimator(); }

void tool_wagiri_Base::move(WAGIRI_BASE_MOVE way, float from)
{
    const int state = object->need<func_SaveAnimID>()->GetModelAnimID(way == DOWN ? 0 : 1);
    // A cut broken off at 0.3 starts the rise at 0.7, so that just the last 0.3 of it is played.
    Anim::ChangeAnim_NormalizeTime(animator(), state, 0, 0, from);
    // Needed because start() has set the speed to 0.
    Anim::SetSpeed(animator(), 1);
    s_StartFlag = false;
    s_MoveFlag  = way;
}
