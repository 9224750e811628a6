// A potato on the grid of the press. The nearer the plate comes, the flatter it is, and the longer its sticks are below the grid.
#pragma once
#include "game/MG/frames/MG_Helper.hpp"

class scr267_Cutter;
class scr267_Fry;

class scr267_Food : public MG_Helper {
public:
    float INGRED_WIDTH = 60, INGRED_HEIGHT = 30, INGRED_FRAME = 40;    // of its hop; the last one in 60ths of a second
    float FOOD_HEIGHT = 12.4f;
    float BULGE       = 0.3f;    // so much wider it is at the end

    // Given by the template.
    Ref<Object>     OBJ_FOOD;
    Ref<scr267_Fry> RES_FRY;

    static Ref<scr267_Food> Entry(Ref<scr267_Cutter> in_scrCutter, Template<scr267_Food> in_res);

    void Set_Start();                           // it hops onto the grid
    void Set_MoveOut(Ref<Object> in_objBat);    // nothing is left of it but sticks, which fall onto the tray

    void lateFrame() override;

private:
    Routine func_Start();

    Ref<scr267_Cutter> m_scrCutter;
};
