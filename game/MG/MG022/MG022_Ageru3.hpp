// Boil or fry to the point: pieces hop into the pot, and when they are done they come up again and again. A tap on one that looks out
// sends it onto the tray; any other makes it dive.
#pragma once
#include "game/MG/frames/MG_RoutineMain.hpp"
#include "game/model/ktModel_Camera.hpp"

class MG022_Ageru3_Data;
class MG022_Ageru3_Ingred;
class MG022_Ageru3_Pad;

class MG022_Ageru3 : public MG_RoutineMain {
public:
    // Amounts, in 60ths of a second.
    float            INGRED_SET_DIV_CNT = 20;    // from one piece to the next, at least
    float            OPENING_CNT        = 40;
    float            DIV_Y_SUIMEN_WAVE  = 0.2f;    // so far the surface rises and sinks
    float            INGRED_SET_ANGLE   = 1;       // degrees, of the first place in the pot
    float            TOUCH_REACH        = 5;       // so far from its middle a piece can be tapped
    MOVE_CAMERA_PARA END_CAMERA_DATA;              // nearer to the full tray
    float            END_CAMERA_CNT = 30, END_LOOK_CNT = 50;

    // Given by the scene.
    List<Template<MG022_Ageru3_Data>> p_FileData;    // by variant
    Ref<Object>                       p_NabeObj, p_InsideObj;
    Ref<MG022_Ageru3_Pad>             p_StartBowl, p_PadObj;    // the dish with what is raw, and the tray

    void Load() override;
    void InitSet() override;
    void frame() override;    // the flame and its sound

    const List<Ref<MG022_Ageru3_Ingred>>& GetIngreds() const { return s_IngredTask; }

private:
    Routine opening() override;
    Routine play() override;
    void    stopPlay() override;
    bool    isWaitingForPlayer() const override;

    Routine                  SetIngreds();
    Routine                  guide();
    void                     SetIngred();
    List<int>                freePlaces() const;
    Ref<MG022_Ageru3_Ingred> touched() const;
    void                     judge(Ref<MG022_Ageru3_Ingred> ingred);

    Template<>                     p_TouchEffect;
    Ref<MG022_Ageru3_Data>         s_GameData;
    List<Ref<MG022_Ageru3_Ingred>> s_IngredTask;             // all, from first to last
    List<Ref<MG022_Ageru3_Ingred>> s_PlaceTask;              // who was last in each place of the pot
    int                            s_SetIngredAllNum = 0;    // those that have left the dish
    Running                        s_Setting, s_Guiding;
};
