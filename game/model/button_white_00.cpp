/*
 * Dyes the three parts of a button from a fixed table, one row for each colour type.
 */
#include "game/model/button_white_00.hpp"

#include "game/model/ktMath_Def.hpp"
#include "game/model/ktModel_Material.hpp"

CONTENT(button_white_00, OFF_Obj, ON_Obj00, ON_Obj01);

void button_white_00::SetButtonColor(Ref<Object> in_Obj, BUTTON_WHITE_00_COLOR_TYPE in_ColorType)
{
    constexpr auto& COLOR = ktMath_Def::COLOR;
    // clang-format off
    static const List<BUTTON_WHITE_00_COLOR_DATA> s_ButtonColorData = {
        //             body                       pressed body               pressed rim
        /* GREEN  */ {COLOR(103, 242,  88, 255), COLOR(103, 242,  88, 255), COLOR(229, 229, 229, 255)},
        /* YELLOW */ {COLOR(255, 198,  89, 255), COLOR(255, 198,  89, 255), COLOR(229, 229, 229, 255)},
        /* RED    */ {COLOR(255, 137, 179, 255), COLOR(255, 137, 179, 255), COLOR(229, 229, 229, 255)},
        /* MAX    */ {},
    };
    // clang-format on

    const Ref<button_white_00> button = in_Obj->get<button_white_00>();
    if (!button) return;

    // The enum value is the row number, so the rows must stay in the order of
    // BUTTON_WHITE_00_COLOR_TYPE and a new colour needs its row in the same place. MAX has a row
    // too, with all three colours zero.
    const BUTTON_WHITE_00_COLOR_DATA& colours = s_ButtonColorData[int(in_ColorType)];
    ktModel_Material::SetColor_AllRendersEx(button->OFF_Obj, colours.OFFColor);
    ktModel_Material::SetColor_AllRendersEx(button->ON_Obj00, colours.ONColor_00);
    ktModel_Material::SetColor_AllRendersEx(button->ON_Obj01, colours.ONColor_01);
}
