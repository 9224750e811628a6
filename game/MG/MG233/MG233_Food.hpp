// A cabbage leaf. It is dusted with flour, gets its filling, is folded and rolled by the finger, and pinned.
#pragma once
#include "game/MG/frames/MG_Helper.hpp"
#include "game/model/ktModel_Camera.hpp"

class Camera;
class MG_Grip;
class MG_Line;

NAMED_ENUM(eMG233_FOOD_ANIM, APPEAR, UP, RIGHT, LEFT, ROLL, PIN, MAX)    // what is being done with it

class MG233_Food : public MG_Helper {
public:
    // In 60ths of a second, degrees, and pixels of a screen 640 high.
    vec3  TOOL_POS{0, 5, 0};      // of the sieve
    int   TOOL_TOUCH_MAX = 10;    // taps on it
    float SHAKE_FRAME = 12, SHAKE_ROT = 14;
    float INGREDIENTS_HEIGHT    = 5;                          // the filling is carried so high
    float INGREDIENTS_PUT_RANGE = 100;                        // from the middle of the leaf
    vec3  BOWL_POS_IN{-10, 5, 0}, BOWL_POS_OUT{-30, 0, 0};    // while the filling is taken, and else
    float BOWL_JUMP_HEIGHT = 3, BOWL_JUMP_FRAME = 10;
    float BACK_HEIGHT = 8, BACK_FRAME = 20;    // a filling that fell beside it hops back
    float FOLD_FRAME = 20;                     // what was pulled far enough goes on by itself
    vec3  ROLL_WAY{0, 0, -5};
    float PIN_HEIGHT = 5, PIN_FRAME = 15;

    MOVE_CAMERA_PARA BASE_CAMERA_DATA{90, {0, 0, -3}, {300, 0, 0}}, AFTER_CAMERA_DATA{70, {0, 0, -3}, {300, 0, 0}};    // flat, and rolled
    MOVE_CAMERA_PARA BOTTOM_COMMAND_CAMERA_DATA{90, {0, -1.1f, -1.1f}, {300, 0, 0}};                                   // filled
    float            CAMERA_FRAME = 30;

    // Given by the template.
    List<Ref<Object>> OBJ_FLOUR;    // specks: each tap brings its share
    Ref<Object>       OBJ_INGREDIENTS;
    Ref<Object>       OBJ_LEAF, OBJ_ROLL, OBJ_PIN;    // before and after it is rolled
    List<Ref<Object>> OBJ_FLAPS;                      // near, left and right
    List<Ref<Object>> LOCATER_LINE;                   // where the finger takes hold, from UP to PIN

    static Ref<MG233_Food> Entry(Ref<Object> in_objParent, Template<MG233_Food> in_resModel, Ref<Object> in_objTool,
                                 Ref<Object> in_objBowl);

    void Set_Start();    // it drops onto the board, and the sieve comes
    void Set_Main();     // until it is pinned
    void Set_End() override;
    bool IsDirection() const override { return m_bDirection; }

    eMG233_FOOD_ANIM Get_Anim() const { return m_eAnim; }
    bool             IsFloured() const { return m_iCount >= TOOL_TOUCH_MAX; }

private:
    using Anim = eMG233_FOOD_ANIM;

    Routine func_Start();
    Routine func_Main();
    Routine func_Flour();
    Routine func_Bob();
    Routine func_Shake();
    Routine func_Sneeze();
    Routine func_Filling();
    Routine func_Bowl(vec3 place);
    Routine func_Carry();
    Routine func_Back();
    Routine func_Pull(Anim anim);
    Routine func_Pin();

    int  specks() const { return int(std::ssize(OBJ_FLOUR)) * m_iCount / TOOL_TOUCH_MAX; }    // seen so far
    bool Get_PutIngred() const;
    void SetNearCameraAnim(int in_No);    // nearer with each fold
    void pose(Anim anim, float share);
    void fold(int flap, float share);
    void tuck(int side, float share);
    void lift(float share);    // the edges of all flaps
    void puff(float size);

    Ref<Camera>  MAIN_CAMERA;
    Ref<Object>  m_objTool, m_objBowl;
    Ref<MG_Line> m_scrLineTouch, m_scrLineDrag, m_scrLineDragPoint;
    Ref<MG_Grip> m_scrGrip;
    vec3         m_vec3RollStart{0}, m_vec3PinPlace{0};
    Running      m_sneeze;
    float        m_fTucked[2]{};    // how far the sides are folded
    int          m_iCount = 0;      // taps
    Anim         m_eAnim  = Anim::APPEAR;
};
