// A sprout on a potato. When a ring is drawn round it, the spoon digs it out, and it flies off.
#pragma once
#include "game/MG/frames/MG_Helper.hpp"

class ktTouchCheck_Roll;
class scr058_Pot;
class scr058_Spoon;

class scr058_Bud : public MG_Helper {
public:
    // Given by the template.
    Ref<Object>            OBJ_BUD;
    Ref<Object>            OBJ_HOLE;    // is left, hidden until then
    Template<scr058_Spoon> RES_SPOON;

    static Ref<scr058_Bud> Entry(Ref<Object> in_objLocater, Template<scr058_Bud> in_res);

    void Set_Touch(bool on);    // a ring counts from now on
    bool IsRinged() const;
    bool IsOut() const { return OBJ_HOLE->active(); }

    void Set_Pick(Ref<Object> in_objFood, Ref<scr058_Pot> in_scrPot);

private:
    Routine func_Pick(Ref<Object> food, Ref<scr058_Pot> pot);

    Ref<ktTouchCheck_Roll> m_scrTouchRoll;
};
