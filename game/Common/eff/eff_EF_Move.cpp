/*
 * Copies a template of three speed lines, adds this component to the copy and, on start, sets the
 * lines' speed and watches them.
 */
#include "game/Common/eff/eff_EF_Move.hpp"
#include "game/Common/eff/Spawning.hpp"
#include "game/model/ktModelAnim_Mecanim.hpp"

CONTENT(eff_EF_Move);

static constexpr const char* s_ModelNameTbl[] = {"tex_move_00_00", "tex_move_00_01", "tex_move_00_02"};

Ref<Object> eff_EF_Move::SetInit(Template<> in_res)
{
    if (!hasResources(in_res)) return {};
    const Ref<Object> lines = copy<Object>(in_res);
    lines->add<eff_EF_Move>();
    return lines;
}

void eff_EF_Move::start()
{
    for (const char* const name : s_ModelNameTbl) {
        const Ref<Animator> line = object->need(name)->need<Animator>();
        // The speed is read only here, so a later SetAnimSpd() changes nothing.
        ktModelAnim_Mecanim::SetSpeed(line, s_AnimSpd);
        watch(line);
    }
}
