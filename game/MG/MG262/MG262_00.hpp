// What is laid in order: a dish, and the pieces where they belong on it.
#pragma once
#include "engine/Component.hpp"
#include "game/gameflow/zefaGameDef.hpp"
#include "game/model/ktModel_Camera.hpp"

class MG262_00 : public Component {
public:
    float               gameTime = 840;    // 60ths of a second
    MOVE_CAMERA_PARA    FirstCamera{126, {0, 0, -2}, {290, 0, 0}};
    GAMECTRL_CENTER_DEF m_eCenter = GAMECTRL_CENTER_DEF::_TABLE;
    vec3                BatPos{-20, 16, 5}, ObjPos{-13, 16, 5};    // the tray, and the piece that waits on it
    float               MultiToPos = 10;                           // so much nearer to the eye it is carried, over the dish

    Ref<Object>       ware;    // the dish
    std::string       tool;    // what of the kitchen turns into it; empty: the food does
    List<Ref<Object>> mdl;     // the pieces, in their places
    Ref<Object>       top;     // comes last by itself; optional
    Ref<Object>       soup;    // fills the pot, which comes empty from the kitchen; optional
};
