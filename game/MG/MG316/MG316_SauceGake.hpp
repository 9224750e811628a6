// Hot dogs come in a row. Squeeze the bottle whose sauce the first one lacks, and let go in time.
#pragma once
#include "game/Common/tool/MG_IngredMove.hpp"
#include "game/MG/MG316/MG316_SauceGake_Ingred.hpp"
#include "game/MG/frames/MG_RoutineMain.hpp"
#include "game/model/ktModel_Camera.hpp"

class MG_Line;
class tool_source_bottle_Base;

class MG316_SauceGake : public MG_RoutineMain {
public:
    int       INGRED_SET_MAX = 5;          // in the row
    List<int> CommandInTbl{8, 8, 2, 2};    // foods of each MG316_COMMAND_TYPE in a cycle

    // In 60ths of a second.
    float       DOUBLE_TOUCH_CHECK_CNT = 6;      // where both are missing, the second bottle has to follow so soon
    float       INGRED_CHANGE_WAIT_CNT = 60;     // one that lacks nothing goes on by itself,
    float       WANTED_WAIT_CNT        = 60;     // ... and so does another that nobody touches, once the first is done
    float       COMMAND_GOOD_CNT       = 5;      // until the line is whole: who lets go before has lost this one
    List<float> COMMAND_OVER_CNT{30, 30, 30};    // until it spurts, by rank
    float       NEXT_MOVE_CNT     = 14;
    float       GOOD_END_WAIT_CNT = 5;     // before the next one comes: after a squeeze that was good or too short,
    float       BAD_END_WAIT_CNT  = 60;    // ... and after any other
    float       NG_ITEM_MOVE_CNT  = 10;    // a bottle that was not asked for tips over
    float       ITEM_RETURN_CNT   = 20;    // ... and gets up again

    bool GUIDE_ALL = true;    // a finger presses on both bottles, at each food; or only where sauce is missing, until the first is done
    vec2 ICON_POS{0, 120};    // the twinkle beside that finger: so far to the right and up, in pixels of a screen 640 high

    float p_DivIngred    = -12;                             // from one food to the next
    float P_Z_ITEM_START = -12.7f, P_Z_ITEM_END = 11.8f;    // a bottle follows the line that it draws
    float ITEM_RETURN_SPD = -2;                             // for each 60th of a second

    float END_KIRA_W = 300, END_KIRA_H = 290;    // half the width and height of the twinkles' ring, in pixels of a screen 640 high

    MOVE_CAMERA_PARA END_CAMERA_DATA{93.91318f, {0, 4.1f, -1.1f}, {313.9f, 0, 0}};

    // Given by the scene.
    List<Template<MG316_SauceGake_Ingred>> p_FileData;    // by variant. The first one plays as the second
    Ref<Object>                            p_Row;
    List<Ref<tool_source_bottle_Base>>     p_ItemTask;    // ketchup and mustard

    MG316_SauceGake() { CLEAR_MAX = 20; }

    void Load() override;
    void InitSet() override;

    using MG_RoutineMain::isWaitingForPlayer;
    Ref<MG316_SauceGake_Ingred> GetIngred() const { return s_IngredData[s_PassedNum]; }    // the one below the bottles

private:
    enum End { GOOD, TOO_SHORT, ONE_ONLY, BAD, PASSED };

    struct Bottle {
        bool  isPushed = false;
        float count    = 0;    // so long it has been squeezed onto this food
    };

    Routine opening() override;
    Routine play() override;
    void    stopPlay() override;

    void    SetIngred();
    void    placeRow(float moved);
    void    slideIn(float share);
    void    moveBottles(eINGRED_MOVE_MODE mode, float width);
    Routine SetIngredChange();
    Routine spatter();
    void    tip(float rx, float length);
    bool    squeeze();
    bool    end(End how);
    void    squirt(int side, float count);
    void    release();
    void    returnBottles();
    void    showGuides();

    Ref<MG_Line> guide(int side) const;

    List<Template<>>                  s_FileData;      // splats: ketchup, mustard, both
    List<Ref<MG316_SauceGake_Ingred>> s_IngredData;    // from the first that is still in view
    Ref<MG_Line>                      s_YajiDataL, s_YajiDataR;
    List<int>                         s_InTypeTbl{0, 0, 0, 0};
    Bottle                            s_Bottle[2];
    End                               s_End            = GOOD;
    int                               s_GameNo         = 1;
    int                               s_PassedNum      = 0;    // of s_IngredData
    float                             s_WaitCnt        = 0;
    float                             s_DoubleTouchCnt = 0;    // since the first of two bottles was pressed
};
