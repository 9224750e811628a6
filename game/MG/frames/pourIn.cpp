#include "game/MG/frames/pourIn.hpp"
#include "game/Common/tool/MG_InIngredAnim.hpp"
#include "game/MG/Common/MG_IngredName.hpp"

Routine pourIn(Template<> ingredient, vec3 place, Ref<Object> parent)
{
    const auto pour = MG_InIngredAnim::Entry_Com(ingredient, place, true);
    pour->SetParent(parent);
    pour->Set_ParticleSortingLayer();
    MG_IngredName::SetIngredName_RecpeTbl();
    co_await until([pour] { return pour->Get_InAnimStart(); });
}
