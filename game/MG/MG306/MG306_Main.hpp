// A string of sausages sinks slowly. Swipe across the twist above the lowest one, and the scissors snip it off.
#pragma once
#include "game/MG/frames/MG_RoutineMain.hpp"
#include "game/model/ktModel_Camera.hpp"

class MG306_Ingred;
class MG_Line;
class tool_scissors_00;

class MG306_Main : public MG_RoutineMain {
public:
    // Heights of the twist that is to be cut, in units.
    float c_fInitPosition  = 26;    // here it begins, and never waits higher up
    float c_fLimitPosition = 12;    // lower down the last sausage lies on the table
    float c_fSinkPosition  = 5;     // so far the string falls then

    float c_fCutPositionX = 1, c_fCutPositionX_Fail = -7;    // the scissors, when they cut and when they only bump into a sausage

    List<float> s_fIngredFallSpeedTbl{0.15f, 0.2f, 0.25f, 0.35f, 0.5f};    // for each 60th of a second; faster after each snip

    // On each rank.
    List<float> RANK_SPEED{1, 1, 1};         // a factor of that
    List<float> c_fLen_CutPoint{3, 3, 3};    // so far above and below the twist one still cuts it

    // Pixels of a screen 640 high.
    float c_fLen_LineRadius = 8;      // the shortest swipe
    float c_fLineApp_Limit  = 250;    // from the middle up to the twist: higher up, no guide shows

    // In 60ths of a second.
    float c_fFrm_CutMove = 6;
    float c_fFrm_CutWait = 30;
    float c_fFrm_Sink    = 120;
    float c_fFrm_Return  = 30;
    float c_fFrm_Swing   = 20;    // of a sausage that is only bumped into: so long out, and as long back at the most
    float c_fFrm_Neutral = 6;     // until the string hangs still again

    float c_fSpd_Neutral = 1;    // units and radians a second: slower than this, the string is brought to rest after a bump

    // The view shakes at a bump: its distance at the nearest, the length of a wave, and how many.
    float c_fOneWaveRatio = 0.8f, c_fOneWaveCount = 20;
    int   c_iOneWaveNum = 3;

    MOVE_CAMERA_PARA END_CAMERA_DATA;

    // Given by the scene.
    Ref<MG306_Ingred>     m_cmpIngred;
    Ref<tool_scissors_00> m_cmpTool;
    Ref<Object>           m_objDish;
    List<vec3>            m_vec3Places;    // of the single ones, in the dish
    Template<>            m_resIngredSub;

    MG306_Main()
    {
        CLEAR_MAX   = 10;
        p_TimeLimit = 1620;
    }

    void InitSet() override;

    using MG_RoutineMain::isWaitingForPlayer;

private:
    enum Swipe { NONE, CUT, HIT };

    Routine opening() override;
    Routine play() override;
    void    stopPlay() override;

    Routine cut();
    Routine hit();
    Routine sinkTooLow();
    Routine moveString(float height, float length);
    Routine moveTool(vec3 to, float length);
    Routine putDown(Ref<Object> sausage, int place);
    vec3    besideString(float height) const;    // where the scissors wait while its twist hangs there
    Swipe   judgeSwipe();
    vec2    finger() const;
    void    changeLevel(int by);
    void    guide();

    Ref<MG_Line>      m_cmpLinkedMGLine;
    List<Ref<Object>> m_objSubs;
    vec3              m_vec3Tool{0};    // where the scissors come from
    int               m_iLevel = 0;

    // The present touch. Places count from the twist.
    bool  m_bTouch = false, m_bTouchCutPoint = false, m_bTouchIngred = false;
    float m_fStartX = 0;    // in pixels
    vec2  m_vec2Last{0};
    float m_fTouchY = 0;    // of the sausage
};
