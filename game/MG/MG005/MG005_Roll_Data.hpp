// What one variant stirs, and with what. It stands on the food's template, beside a task_ModelDispChange whose looks are: the bowl as it
// comes, one for each ingredient that changes it, and then the stages of mixing.
#pragma once
#include "engine/Component.hpp"
#include "game/Common/eff/effPT_Sibuki_EX.hpp"

// What an ingredient does to the food: the next look takes the place of the last, is laid over it, or nothing is seen of it.
NAMED_ENUM(MG005_IN_ANIM_TYPE, CHANGE, PLUS, NOT_CHANGE)

class MG005_Roll_Data : public Component {
public:
    // How the spatula and the chopsticks lie in their holder, and the radius of the circle on which that goes round.
    vec3  HERA_POS{-3.5f, 18, -2.4f}, HERA_ROT{345, 55, 180};
    vec3  SAIBASI_ROT{0};
    float HERA_ITEM_SET_DIV = 2.3f, ITEM_SET_DIV = 3;

    List<Template<>>         p_InIngredData;    // poured in before the stirring, in this order
    List<MG005_IN_ANIM_TYPE> p_InIngredAnimType;

    eEFF_SIBUKI_COLOR p_SibukiColor = eEFF_SIBUKI_COLOR::EGG;
    float             p_SibukiDivY  = 0;    // the splash's height over the bowl's foot

    void        Load(int in_Variant);
    Ref<Object> SetToolObj(Ref<Object> in_OyaObj) const;    // gives the holder
    float       GetItemSetDiv() const { return s_ToolNo == SPATULA ? HERA_ITEM_SET_DIV : ITEM_SET_DIV; }
    int         GetInIngredNum() const { return int(p_InIngredData.size()); }

private:
    enum : int { CHOPSTICKS = 0, SPATULA = 1 };

    Template<> p_ToolData;
    int        s_ToolNo = CHOPSTICKS;
};
