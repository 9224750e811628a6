// Cut folded dough into noodles. The knife follows the finger down, falls twice each time, and by itself moves on by what it has cut.
// A bald lion watches, and gets its mane of noodles.
#pragma once
#include "game/MG/frames/MG_RoutineMain.hpp"
#include "game/model/ktModel_Camera.hpp"

class MG_Grip;
class MG_Meter;
class eff_PT_AreaKira;
class tool_hotyo_03;

class MG366_NoodleCut : public MG_RoutineMain {
public:
    int NOODLE_CUT_PLAY_MAX = 49;
    int CUT_AT_ONCE         = 1;

    float STROKE = 80;    // of the finger, in pixels of a screen 640 high

    // In 60ths of a second, degrees and units.
    float NOODLE_CUT_PRE_HOTYO_IN_CNT    = 60;
    float SECOND_SE_WAIT_CNT             = 2;    // from the knock to the slicing sound
    float NOODLE_CUT_UP_CNT              = 6;
    float NOODLE_NEXT_MOVE_ANIM_CNT      = 4;
    float NOODLE_CUT_WAVE_CAMERA_CNT     = 4;        // the view is knocked
    float CAMERA_WAVE_RATIO              = 0.96f;    // ... to this share of its distance
    float NOODLE_CUT_END_CAMERA_MOVE_CNT = 30;
    float NOODLE_CUT_ITEM_MOVE_R         = 10;    // the knife is raised so far
    float P_X_NOODLE_CUT_HOTYO_END       = 20;    // where the knife goes at the end
    float DIV_Z_CUT_INGRED               = 1;     // cut ones lie so unevenly
    float COMBED_CNT                     = 20;    // from the board into the mane

    List<float> DIV_X_NOODLE_CUT_INGRED{0.46f};    // how wide each noodle is; the last one is for all that follow

    MOVE_CAMERA_PARA END_CAMERA_DATA{80, {0, 7, 0}, {323.4f, 0, 0}};

    // Given by the scene.
    Ref<tool_hotyo_03>   p_ToolObj;
    Template<>           p_SheetData;     // the dough, as long as all noodles side by side
    Template<>           p_IngredData;    // what is cut off at once
    Ref<Object>          p_Lion, p_ManePlace;
    Ref<MG_Meter>        p_MeterTask;
    Ref<eff_PT_AreaKira> p_AreaKiraData;    // at the end

    void InitSet() override;
    void ResultSet() override;
    using MG_RoutineMain::isWaitingForPlayer;

    int GetPlayCnt() const { return s_PlayCnt; }

private:
    Routine opening() override;
    Routine play() override;
    void    stopPlay() override;

    Routine fall(Ref<Object> noodles);
    Routine slideKnife(float x, float length);
    Routine moveOn(float length);
    Routine giveMane();
    Routine comb(Ref<Object> noodles, float share);
    Routine feelFinger();
    Routine liftKnife();
    void    cut();
    void    shortenSheet();
    void    tilt(float down);
    float   edgeOf(int noodle) const;
    float   knifeAt(int noodle) const;

    Ref<Object>       m_objDough, m_objSheet;
    List<Ref<Object>> m_objNoodles;
    Ref<MG_Grip>      m_scrGrip;
    MOVE_CAMERA_PARA  m_View;
    Running           m_feeling;
    float             m_fDown   = 0;        // how far the finger has brought the knife, 0 to 1
    bool              m_bTaken  = false;    // this stroke has cut already
    int               s_PlayCnt = 0;
};
