// What one variant makes balls of.
#pragma once
#include "engine/Component.hpp"

class task_ModelDispChange;

class MG048_MakeBall_Data : public Component {
public:
    float p_TimeLimit     = 3600;    // 60ths of a second, like the next one
    float p_ChangeFadeCnt = 6;       // from one shape of the lump to the next

    float p_BowlCommandDivY = 7;    // so high over the bowl's zero its arrow begins, and a lump is taken

    Template<>                     p_BowlInData;      // the mixture; it gets less
    Template<task_ModelDispChange> p_IngredData;      // a lump, with its shapes from raw to round
    Template<>                     p_OnIngredData;    // comes into it; optional
};
