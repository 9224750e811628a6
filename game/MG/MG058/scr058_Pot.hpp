// The flower pot beside the board. Each sprout that is dug out takes root in it, and at the end they bloom.
#pragma once
#include "engine/Component.hpp"

class scr058_Pot : public Component {
public:
    float FLY_HEIGHT = 12, FLY_FRAME = 30;    // a sprout's hop, in 60ths of a second
    float BLOOM_FRAME = 3;                    // from one flower to the next

    List<Ref<Object>> p_Places;    // each with a hidden "flower"

    void Set_Plant(Ref<Object> in_objBud);
    void Set_Bloom();

private:
    Routine func_Plant(Ref<Object> bud, Ref<Object> place);
    Routine func_Bloom();

    int m_iBudNum = 0;
};
