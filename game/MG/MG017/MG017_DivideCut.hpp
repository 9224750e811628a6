// Chop what leaps under the knife, and raise it again in time: what bumps into the blade leaps back into the bowl.
#pragma once
#include "game/MG/frames/MG_RoutineMain.hpp"
#include "game/model/ktModel_Camera.hpp"

class MG017_DivideCut_Ingred;
class tool_hotyo_00;

// What is cut in one variant.
class MG017_DivideCut_Data : public Component {
public:
    List<Template<>>  p_IngredData;    // the foods, in the order of play, each for an equal part of it
    List<Ref<Object>> p_HeapObj;       // the same in the bowl, until the last of their kind has left
    Ref<Object>       p_GuestObj;      // sits below them. In the end it comes to eat
};

class MG017_DivideCut : public MG_RoutineMain {
public:
    // Lengths are units, frames 60ths of a second.
    int              SPD_MAX_NUM = 10, NG_PLUS_SPD_NUM = 4, NG_MINUS_SPD_NUM = 2;    // the speed, and how it grows and falls
    float            NG_ANIM_CNT        = 60;                                        // a mishap
    float            INGRED_SET_CNT_MAX = 60, INGRED_SET_CNT_DIV = 60;    // until the next food comes; so much less at full speed
    float            P_Y_HOUCHOU_TOP = 11, P_Y_YAJI_OUT = 10, P_Y_HOUCHOU_BOTTOM = 3.5f;    // the knife: up, high enough, and through
    float            END_UP_SPD_CNT  = 10;
    MOVE_CAMERA_PARA END_CAMERA_DATA = {88, {13.2f, 9, 0}, {324, 0, 0}};
    float            END_CAMERA_CNT  = 40;
    float            END_WAIT_CNT    = 60;

    // Given by the scene.
    Ref<Object>        p_ManaitaObj, p_StartBowl, p_SeatObj;
    Ref<tool_hotyo_00> p_ItemObj;

    MG017_DivideCut() { CLEAR_MAX = 20; }

    void Load() override;
    void InitSet() override;

    Ref<MG017_DivideCut_Ingred> food() const { return s_IngredTask; }
    float                       knifeHeight() const;

private:
    Routine opening() override;
    Routine play() override;
    void    stopPlay() override { m_Knife.stop(); }

    Routine CommandFunc();
    void    showWay();

    void    SetIngred();
    void    showBowl(int foodsOut);
    void    cut();
    Routine spoil();
    void    setKnife(float height);

    Ref<MG017_DivideCut_Data>   s_GameData;
    Ref<MG017_DivideCut_Ingred> s_IngredTask;
    Running                     m_Knife;
    int                         s_SpdNum = 0;

    enum { NO_WAY, UP, DOWN } s_YajiStatus = NO_WAY;    // where the guide points
};
