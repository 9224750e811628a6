// The window that shows the difficulty: a small board with one, two or three lamps lit. The kitchen and the results have it too.
#include "game/Menu/Combi/Menu_Combi.hpp"
#include "game/Menu/Common/task_PrefabBuff.hpp"
#include "game/model/Common/Screen/ktSprite.hpp"
#include "game/model/ktMath_Def.hpp"
#include "game/model/ktModel_Material.hpp"
#include "game/tasks/task_CellFade.hpp"

namespace {

constexpr float FRAME_ANIM_DIFF = 5;
constexpr vec3  VEC_POS_DIFF_BOARD{0, 23.6f, 1}, VEC_SCA_DIFF_BOARD{0.4f, 0.38f, 1};
constexpr vec3  VEC_SCA_DIFF{0.505f, 0.515f, 1}, VEC_SCA_DIFF02{0.505f, 0.438f, 1};    // of lamps that are drawn 64 high

struct Lamp {
    vec3 at, size;
};
constexpr Lamp LAMP_TBL[] = {{{-24, 17, 0}, VEC_SCA_DIFF}, {{0, 21, 0}, VEC_SCA_DIFF}, {{24, 26, 0}, VEC_SCA_DIFF02}};

Ref<task_CellFade> fadeWindow(const Ref<Object>& window, eCELLFADE_MODE mode)
{
    return window ? task_CellFade::EntryTask(window, eCELLFADE_TYPE::SCALE, mode, FRAME_ANIM_DIFF) : nullptr;
}

}

Ref<Object> Menu_Combi::EntryDiff(MG_RANK_DEF eRank, Ref<task_PrefabBuff> resDiffIcon, Ref<Object> objOya, vec3 vec3Pos_Base,
                                  vec3 vec3Sca_Base)
{
    const Ref<Object> window = newObject("DiffOya", objOya);
    window->position         = vec3Pos_Base;
    window->scale            = vec3Sca_Base;

    // The sprites come in pairs: dark, lit.
    for (int index = 0; index < std::ssize(LAMP_TBL); ++index) {
        const bool        isLit = int(eRank) > index;
        const Ref<Object> lamp  = ktSprite::EntrySprite(resDiffIcon->GetSprite(), 2 * index + isLit);
        lamp->moveInto(window);
        lamp->position = LAMP_TBL[index].at;
        lamp->scale    = LAMP_TBL[index].size;
    }

    const Ref<Object> board = copy(resDiffIcon->GetObj()[0], window, VEC_POS_DIFF_BOARD);
    board->scale            = VEC_SCA_DIFF_BOARD;
    ktModel_Material::SetColor_AllRendersEx(board, ktMath_Def::COLOR(142, 255, 153, 255));
    return window;
}

Ref<task_CellFade> Menu_Combi::SetDiffAnimIn(Ref<Object> obj) { return fadeWindow(obj, eCELLFADE_MODE::IN); }

Ref<task_CellFade> Menu_Combi::SetDiffAnimOut(Ref<Object> obj) { return fadeWindow(obj, eCELLFADE_MODE::OUT); }

bool Menu_Combi::IsDiffAnimEnd(Ref<task_CellFade> compCellFade) { return !compCellFade || compCellFade->Get_End(); }
