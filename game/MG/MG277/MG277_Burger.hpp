// Drag what is asked for from its dish onto the burger, layer by layer. A burger that gets anything else spits it out.
#pragma once
#include "game/MG/MG277/MG277_Burger_Data.hpp"
#include "game/MG/frames/MG_RoutineMain.hpp"
#include "game/model/ktModel_Camera.hpp"

class MG277_Burger : public MG_RoutineMain {
public:
    // In 60ths of a second.
    float ANIM_FADE_CNT       = 60;    // the preview pulses from faint to clear
    float GUSHA_ANIM_CNT      = 60;    // after a wrong food
    float END_CAMERA_ANIM_CNT = 30;
    float ONE_END_ANIM_CNT    = 60;    // a finished burger is looked at
    float RETURN_CAMERA_CNT   = 30;
    float END_WAIT_CNT        = 60;
    float END_EFFECT_CNT      = 40;    // twinkles run round it

    float SHADOW_ALPHA = 0.75f, SHADOW_ALPHA_MIN = 0.3f;    // of the preview
    float SET_DIV_RATIO = 0.6f;                             // of a food's width: so far from the middle it still lies on the burger

    // That ring, in pixels of a screen 640 high: half its width and height, and so far above the burger's foot.
    float END_KIRA_W = 300, END_KIRA_H = 290, DIV_Y_2D_KIRAKIRA = 0;

    // How a wrong food leaves.
    float BOYON_CNT        = 60;
    float DIV_X_BOYON_MOVE = 30, DIV_Y_BOYON_MOVE = 10;
    float RZ_BORON_SPD = -4;    // degrees in a frame

    vec3             START_POS{0, 0, -4}, POS_END{0, 5.5f, 4};    // where a burger is built, and where it is shown
    float            DIV_Y_LAST_JUNP = 20;
    List<vec3>       READY_POS;    // where the finished ones wait
    float            READY_SIZE = 0.7f;
    MOVE_CAMERA_PARA BASE_CAMERA_DATA{119.6f, {0, 4.7f, 0}, {330, 0, 0}}, END_CAMERA_DATA{80, {0, 10, 0}, {342.5f, 0, 0}};

    // Given by the scene.
    List<Template<MG277_Burger_Data>> p_FileData;    // by variant

    MG277_Burger() { CLEAR_MAX = 3; }

    void InitSet() override;

    using MG_RoutineMain::isWaitingForPlayer;
    Ref<MG277_Burger_Data> GetGameData() const { return s_GameData; }
    Ref<Object>            GetShadow() const { return s_ShadowModel; }             // where the next food belongs
    int                    GetAnsNo() const { return s_AnsNo[s_SetIngredNum]; }    // which one that is
    int                    GetSetIngredNum() const { return s_SetIngredNum; }

private:
    Routine opening() override;
    Routine play() override;
    void    stopPlay() override;

    void    SetBaseModel();
    void    showNext();
    void    hideNext();
    Routine carry(int kind);
    bool    isOverBase(Ref<Object> food) const;
    void    stack(Ref<Object> food);
    Routine spitOut(Ref<Object> food);
    Routine present();
    Routine chatter();
    Routine clearAway();

    int touchedDish(bool orRestsOn) const;

    Ref<MG277_Burger_Data> s_GameData;
    Ref<Object>            s_BaseIngred;    // the present burger, with all that lies on it
    Ref<Object>            s_ShadowModel, s_FallIngred;
    Ref<MG_Line>           s_YajiAfterData;    // marks the goal of a drag
    List<int>              s_AnsNo;            // in this order
    int                    s_SetIngredNum = 0;
    float                  s_IngredSetY   = 0;    // there the next one lies
};
