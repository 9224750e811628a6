// A piece of cheese that has been thrown. On the pizza it stays; from the table somebody carries it off.
#pragma once
#include "game/MG/frames/MG_Helper.hpp"

class scr039_Floor;

class scr039_Food : public MG_Helper {
public:
    float HIT_DISTANCE = 14;      // from the pizza's middle
    float ON_HEIGHT    = 2.5f;    // above it
    float TABLE_HEIGHT = 0.5f;

    Template<> RES_THIEF;

    static Ref<scr039_Food> Entry(Template<scr039_Food> res, Ref<Object> parent, vec3 place, vec3 velocity);

    void Set_Script(Ref<scr039_Floor> floor, Ref<Object> pizza);

private:
    Routine func_Fly(vec3 velocity);
    Routine func_Stolen();
    bool    isOnPizza() const;

    Ref<scr039_Floor> m_scrFloor;
    Ref<Object>       m_objTool;    // the pizza
};
