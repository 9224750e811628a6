// What the pieces lie on: the dish before they are cooked, and after that the tray. Whoever lands there is greeted: all the others hop.
#pragma once
#include "engine/Component.hpp"

class MG022_Ageru3_Pad : public Component {
public:
    int   m_iColumns = 4;
    vec2  m_vec2Room{5, 4.4f};
    float m_fFloor = 1;

    vec3 NextPlace(int all);    // for the next of so many
    void Welcome(Ref<Object> ingred);

private:
    struct Place {
        Ref<Object> ingred;
        float       height;
    };
    Routine func_Hop(Place place, float wait);

    int         m_iPlaces = 0;
    List<Place> m_Guests;
};
