// The knife, whose tip stays on the board while it rocks, and the hand that steadies it. Both sweep slowly over the food as they chop.
#pragma once
#include "game/MG/frames/MG_Helper.hpp"

class Camera;
class MG_IngredMove;
class MG_Line;

// What both do.
class scr025_Tool : public MG_Helper {
public:
    // In 60ths of a second and degrees.
    float CHOP_FRAME     = 6;
    float MOVE_ROT_MAX   = 25;    // of the sweep to either side
    float MOVE_COUNT_MAX = 16;    // chops for one to and fro
    float MOVE_WIDTH     = 60;    // of the hop in, from the right; below 0 from the left

    void Set_Start();    // hops in
    void Set_Chop();
    void Set_Out();

protected:
    virtual void pose(float chop);    // 0: raised, 0.5: down on the board, 1: raised again
    virtual void landed() {}
    virtual void left() {}

private:
    Routine func_Start(Ref<MG_IngredMove> hop);
    Routine func_Chop();

    float m_fMoveCount = 0;    // chops made
};

class scr025_Hotyo : public scr025_Tool {
public:
    float CHOP_ROT_CUT = -30;    // the raised blade

    bool Get_Touch();    // a tap since the last chop began

    void start() override;
    void frame() override;

private:
    void pose(float chop) override;
    void landed() override;
    void left() override;

    Ref<Camera>  MAIN_CAMERA;
    Ref<Object>  m_objLocaterHotyo;
    Ref<MG_Line> m_scrMGLine;
    bool         m_bTouch = false;
};

class scr025_Hand : public scr025_Tool {
public:
    scr025_Hand() { MOVE_ROT_MAX = 5; }
};
