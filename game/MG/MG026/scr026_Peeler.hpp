// The peeler runs along the front of the food wherever the finger is, and is gone when it leaves.
#pragma once
#include "engine/Component.hpp"

class scr026_Food;

class scr026_Peeler : public Component {
public:
    Ref<Object> OBJ_TOOL;    // what is seen of it; its zero is the blade

    void Set_Food(Ref<scr026_Food> food) { m_scrFood = food; }

    void frame() override;

private:
    Ref<scr026_Food> m_scrFood;
};
