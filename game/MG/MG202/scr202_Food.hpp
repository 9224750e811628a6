// A dish, and what is laid on it: a group for each tray, whose pieces lie where they belong.
#pragma once
#include "engine/Component.hpp"

class scr202_Food : public Component {
public:
    float gameTime = 1860;    // 60ths of a second

    Ref<Object>       OBJ_GROUP;    // the dish
    List<Ref<Object>> CLS_PUT;      // in the order of the trays
};
