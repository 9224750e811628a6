// What is laid in order: a dish, and the pieces where they belong on it.
#pragma once
#include "engine/Component.hpp"
#include "game/gameflow/zefaGameDef.hpp"
#include "game/model/ktModel_Camera.hpp"

class MG262_00 : public Component {
public:
    float               gameTime = 900;    // 60ths of a second
    MOVE_CAMERA_PARA    FirstCamera;
    GAMECTRL_CENTER_DEF m_eCenter = GAMECTRL_CENTER_DEF::_TABLE;
    vec3                BatPos{0}, ObjPos{0};    // the tray, and the piece that waits on it

    Ref<Object>       ware;    // the dish
    std::string       tool;    // what of the kitchen turns into it; empty: the food does
    List<Ref<Object>> mdl;     // the pieces, in their places
    Ref<Object>       top;     // comes last by itself; optional
    Ref<Object>       soup;    // fills the pot, which comes empty from the kitchen; optional
};
