#pragma once
#include "engine/Component.hpp"

NAMED_ENUM(MG316_COMMAND_TYPE, L, R, BOTH, NONE, MAX)    // the sauces that are missing

// A hot dog that may lack a sauce.
class MG316_SauceGake_Ingred : public Component {
public:
    enum MG316_INGRED_TYPE : int { L, R };    // ketchup from the left bottle, mustard from the right one

    float LENGTH = 14.4f;    // of a line of sauce

    List<Ref<Object>> p_IngredObj;    // the two lines. Given by its template

    void               SetCommandType(MG316_COMMAND_TYPE type);
    MG316_COMMAND_TYPE GetCommandType() const { return s_CommandType; }
    bool               CheckCommandOKPoint(int sauce) const;    // it is missing, or was when the food came

    void SetAnimRatio(int sauce, float ratio);    // 0 to 1: so long it is; beyond that it swells

private:
    MG316_COMMAND_TYPE s_CommandType = MG316_COMMAND_TYPE::NONE;
};
