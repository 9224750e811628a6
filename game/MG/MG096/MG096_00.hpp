// What is seasoned. Each shake sprinkles one more kind of grains on it; from the wrong shaker it has to sneeze.
#pragma once
#include "engine/Component.hpp"

class MG096_00 : public Component {
public:
    // Given by the template.
    Ref<Object>       base;    // the food, which swells and sneezes
    List<Ref<Object>> top;     // grains, white and hidden
    Ref<Object>       face;

    void    Sprinkle(int number, vec4 colour);
    Routine Sneeze();    // until it bursts out

private:
    void hideFace() { face->setActive(false); }
};
