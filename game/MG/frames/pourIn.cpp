#include "game/MG/frames/pourIn.hpp"
#include "game/Common/tool/MG_InIngredAnim.hpp"
#include "game/MG/Common/MG_IngredName.hpp"
#include "game/MG/Common/MG_Main.hpp"
#include "game/tasks/task_Func.hpp"

void nameLater(int others)
{
    constexpr float READ = 66;

    const auto game = _GameMainCommon::s_GameMainObj;
    task_Func::Entry_Frame(game->object, READ * float(others), {game, [] { MG_IngredName::SetIngredName_RecpeTbl(); }});
}

Routine pourIn(Template<> ingredient, vec3 place, Ref<Object> parent)
{
    MG_IngredName::SetIngredName_RecpeTbl();
    return pourUnnamed(ingredient, place, parent);
}

Routine pourUnnamed(Template<> ingredient, vec3 place, Ref<Object> parent)
{
    const auto pour = MG_InIngredAnim::Entry_Com(ingredient, place, true);
    pour->SetParent(parent);
    pour->Set_ParticleSortingLayer();
    co_await until([pour] { return pour->Get_InAnimStart(); });
}
