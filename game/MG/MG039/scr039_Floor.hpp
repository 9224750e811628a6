// The bowl with the cheese. Each flick that begins in it throws one piece.
#pragma once
#include "game/MG/frames/MG_Helper.hpp"

class Camera;
class MG_Line;
class eff_Gusha;
class eff_PT_LightEx;
class ktTouchCheck_Direction;
class scr039_Food;
class tool_pizza_01;

class scr039_Floor : public MG_Helper {
public:
    float INPUT_ROT_MIN = 45, INPUT_ROT_MAX = 135;          // degrees: which flicks count
    float FORCE_JUMP_FORCE = 80, FORCE_JUMP_HEIGHT = 20;    // so a piece is thrown, away and up
    float HIT_RANGE = 7;                                    // from where a flick begins: what comes down there is in the bowl again

    // Given by the scene.
    Template<scr039_Food> RES_FOOD;
    Ref<Object>           LOCATER_INPUT;    // a flick begins here
    Ref<Object>           LOCATER_FOODS;    // the heap
    List<Ref<Object>>     OBJ_EYES;         // pupils on the pizza: a piece that comes to lie below one is an eye

    void Set_StartInput(Ref<Camera> camera, Ref<tool_pizza_01> pizza);
    void Set_EndInput();    // what is still in the air vanishes

    int  Get_OnCount() const { return m_iOnCount; }
    bool Get_HitFloor(vec3 place) const;
    bool IsMiss() const { return bool(m_scrEffGusha); }    // nothing can be thrown meanwhile

    // Told by a piece.
    void Set_PulsCount(Ref<scr039_Food> food);
    void Set_Miss(Ref<scr039_Food> food);

    void frame() override;

private:
    Routine func_Input();
    Routine func_Miss();
    void    Set_Food();
    vec3    startPlace() const;
    void    openEye(vec3 place);

    Ref<Camera>                 MAIN_CAMERA;
    Ref<tool_pizza_01>          m_scrToolPizza;
    Ref<Object>                 m_objFlying;    // the pieces in the air hang on it
    Ref<ktTouchCheck_Direction> m_scrTouchDire;
    Ref<MG_Line>                m_scrMGLine_Spd;
    Ref<eff_Gusha>              m_scrEffGusha;
    Ref<eff_PT_LightEx>         m_scrPtLight;
    int                         m_iOnCount = 0;
};
