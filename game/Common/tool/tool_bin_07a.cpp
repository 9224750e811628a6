/*
 * Shows a colour by moving a stopped animation to one of its seconds. created() selects the state
 * on its layer and stops it; SetColor() then only changes the time, so 3 shows second 3.
 */
#include "game/Common/tool/tool_bin_07a.hpp"

#include "game/model/ktModelAnim_Mecanim.hpp"

CONTENT(tool_bin_07a);

using Anim = ktModelAnim_Mecanim;

static constexpr std::string_view COLOR_ANIM_NAME     = "tool_bin_07a__a00";
static constexpr int              COLOR_ANIM_LAYER_NO = 1;

void tool_bin_07a::SetColor(int in_ColorNo)
{
    if (const Ref<Animator> animator = object->getBelow<Animator>())
        Anim::ChangeAnim_Second(animator, COLOR_ANIM_LAYER_NO, 0, float(in_ColorNo));
}

void tool_bin_07a::created()
{
    const Ref<Animator> animator = object->getBelow<Animator>();
    Anim::ChangeAnim_NormalizeTime(animator, COLOR_ANIM_NAME, COLOR_ANIM_LAYER_NO, 0, 0);
    Anim::SetStop(animator);
}
