// Coat pieces of food: stir them in batter, rub them in flour, roll them in sesame, pat crumbs onto them. Some go from one to the next.
#pragma once
#include "game/MG/frames/MG_RoutineMain.hpp"

class MG046_IroiroMabusu_Command;
class MG046_IroiroMabusu_Data;
class MG046_IroiroMabusu_IngredData;

class MG046_IroiroMabusu : public MG_RoutineMain {
public:
    // In 60ths of a second.
    float START_CAMERA_CNT = 30;    // from the view of all stations to the first one
    float NEXT_MOVE_CNT    = 30;    // a piece jumps to the next station, or onto the tray
    float UP_ANIM_CNT      = 10;    // it rises when it is coated
    float END_WAIT_CNT     = 60;

    float DIV_Y_NEXT_JUMP = 20;
    float DIV_Y_UP_ANIM   = 5;

    List<Template<MG046_IroiroMabusu_Data>> p_FileData;    // of each variant
    Ref<Object>                             p_StartBowl;

    void Load() override;
    void InitSet() override;

    Ref<MG046_IroiroMabusu_Command>    GetCommand() const;    // which waits for the player; none: a piece is on its way
    Ref<MG046_IroiroMabusu_IngredData> GetIngred() const { return s_IngredObj; }

private:
    float   timeLimit() const override;
    Routine opening() override;
    Routine play() override;
    void    stopPlay() override;

    bool    CheckUseCameraAnim() const;
    void    hopIn(Ref<Object> station);
    Routine SetIngred();
    Routine nextMove();
    Routine sneeze();
    Routine leave(Ref<MG046_IroiroMabusu_IngredData> piece, int place);
    void    SetCommandCameraAnim(int station, float frames);

    Ref<MG046_IroiroMabusu_Data>             s_GameData;
    Ref<MG046_IroiroMabusu_IngredData>       s_IngredObj;
    List<Ref<MG046_IroiroMabusu_IngredData>> s_CoatedObj;          // wait on the tray
    int                                      s_PlayKindNum = 0;    // the station at which the piece is
};
