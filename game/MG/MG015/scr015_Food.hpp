// The head. A good swipe tears a leaf off, a slow one only makes the head wobble, and a very fast one knocks all of it aside.
#pragma once
#include "game/MG/frames/MG_Helper.hpp"

class MG_Line;
class eff_PT_LightEx;
class ktTouchCheck_SpdLine;
class task_LineMove;
enum class MINIGAMESCORE;
enum class eTPSPEED_SIMPLE;

NAMED_ENUM(eMG015_FOOD_MODE, ONE, DIVIDE, MAX)    // a leaf comes off whole, or in pieces

class scr015_Food : public MG_Helper {
public:
    // Leaves on the right have even numbers. In 60ths of a second and degrees.
    float LINE_ROT_RIGHT = 0, LINE_ROT_LEFT = 180;
    vec3  c_vec3Pos_LocateRight{-3.5f, 7.5f, 0}, c_vec3Pos_LocateLeft{3.5f, 7.5f, 0};
    vec3  c_vec3Pos_ShibukiRight{-10, 7.5f, 0}, c_vec3Pos_ShibukiLeft{10, 7.5f, 0};

    List<float> SPD_SLOW{666, 666, 666};    // the slowest swipe that tears, in pixels a second, on each rank
    float       TOUCH_MARGIN = 0;           // a swipe that begins so far beside a piece tears it, too

    float INGRED_IN_HEIGHT = 40;
    float TILT_ROT         = 15;
    float TILT_FRAME       = 20;     // the head leans after the leaf, and swings back
    float SWAY_FRAME       = 120;    // it wobbles
    vec3  TAKE_FORCE{-150, 40, 0};
    float TAKE_FRAME   = 20;                  // a torn piece flies
    float FRY_DISTANCE = -28;                 // so far the head is knocked
    vec2  EFF_GUSHA_POS{170, 80};             // on the screen: here a mark tells of a swipe that was too slow
    vec3  EFF_KIRA_OFS{0, 150, 0};            // on the screen, from the head to the flash for a leaf
    float PILE_WIDTH = 6, PILE_HEIGHT = 3;    // of the leaves at the end, with the heart on top

    // Given by the template.
    Ref<Object>       OBJ_FOOD;
    List<Ref<Object>> OBJ_LEAVES;      // in the order in which they come off
    Ref<Object>       OBJ_LOCATER;     // where a swipe begins, for leaves that come off whole
    List<Ref<Object>> OBJ_COLLIDER;    // the head's outline while it is knocked aside, by leaf; the last one is for all that follow
    eMG015_FOOD_MODE  E_FOOD_MODE = eMG015_FOOD_MODE::ONE;
    Ref<Object>       OBJ_FACE;    // of the heart, when it has nothing on

    static Ref<scr015_Food> Entry(Ref<Object> in_objParent, Template<scr015_Food> in_res, Ref<eff_PT_LightEx> in_scrPtLight);

    void Set_Start();    // it drops onto the board
    void Set_Main();     // it is torn, until no leaf is left
    void Set_End() override;

    MINIGAMESCORE Get_Score() const;
    Ref<Object>   Get_SwipeObj() const { return E_FOOD_MODE == eMG015_FOOD_MODE::DIVIDE ? m_objPiece.front() : OBJ_LOCATER; }
    int           Get_LeavesNo() const { return m_iLeavesNo; }    // torn off; also the number of the one that comes next

private:
    Routine func_Start();
    Routine func_Main();
    Routine func_Sway();
    Routine func_Take();
    Routine func_Fry();

    Routine fly(Ref<Object> piece);
    Routine func_Pile();

    void  Set_LineIn();
    bool  hasSwiped();
    void  Set_LineOut();
    void  Set_Piece();
    void  lean(float turns);
    bool  isRight() const { return m_iLeavesNo % 2 == 0; }
    float side() const { return isRight() ? 1.f : -1.f; }

    int               m_iLeavesNo = 0;
    List<Ref<Object>> m_objPiece;    // what is left of the present leaf
    List<Ref<Object>> m_objTorn;     // out of sight until the end

    Ref<Object>               m_objLine;    // the arrow hangs here
    Ref<MG_Line>              m_scrMGLine;
    Ref<task_LineMove>        m_scrLineMove;
    Ref<ktTouchCheck_SpdLine> m_scrTouchLine;
    Ref<eff_PT_LightEx>       m_scrPtLight;
    Template<>                m_resEffShibukiR, m_resEffShibukiL;
};
