// A piece of cheese that has been thrown. On the pizza it stays; from the table somebody carries it off.
#pragma once
#include "game/MG/frames/MG_Helper.hpp"

class Body;
class scr039_Floor;

class scr039_Food : public MG_Helper {
public:
    float HIT_DISTANCE        = 14;      // from the pizza's middle
    float ON_HEIGHT           = 2.5f;    // above it
    float FORCE_MAX           = 200;     // it flies no faster
    float FOOD_DESTROY_HEIGHT = -10;     // here it is out of sight

    Template<> RES_THIEF;

    static Ref<scr039_Food> Entry(Template<scr039_Food> res, Ref<Object> parent, vec3 place, vec3 velocity);

    void Set_Script(Ref<scr039_Floor> floor, Ref<Object> pizza);

    void physicsStep() override;
    void contactBegan(const Contact& contact) override;

private:
    Routine func_Stolen();
    bool    isOnPizza() const;
    void    hold();

    Ref<scr039_Floor> m_scrFloor;
    Ref<Object>       m_objTool;    // the pizza
    Ref<Body>         m_comRigidbody;
};
