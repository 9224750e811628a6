// Rub the tool over the food until paste covers it everywhere. Each spot of paste grows with each stroke that comes past.
#pragma once
#include "game/MG/frames/MG_RoutineMain.hpp"
#include "game/model/ktModel_Camera.hpp"

class MG_Line;
class MG_Meter;
class eff_PT_LightEx;

// What one variant spreads, and on what.
class MG115_Data : public Component {
public:
    Template<>       m_resTool, m_resBat, m_resDough;
    Template<>       m_resPasteTool;             // a blob on the tool; optional
    List<Template<>> m_resPastes, m_resComps;    // a spot, and the smooth layer that they become; each for as many levels as the others
    Template<>       m_resFallIngred;            // falls on what is spread before the next dough; optional
    Template<>       m_resLast;                  // falls on top of all; optional

    int   LEVELS       = 1;        // to be spread
    int   SHEET_LEVELS = 1;        // ... on each dough
    bool  IS_NEXT_FOOD = false;    // the next dough does not lie on this one, but takes its place
    float TIME         = 540;      // 60ths of a second

    List<vec2> RINGS;                    // of spots: how many, and their distance from the middle
    bool       IS_SQUARE = false;        // so are the rings
    vec2       GRID{0}, GRID_STEP{0};    // or rows and columns
    float      PASTE_SIZE = 1, DOUGH_HEIGHT = 1, LAYER_HEIGHT = 1.2f, FALL_HEIGHT = 0;
    float      REACH = 3.2f, TOOL_TURN = 0, BAT_SIZE = 1;
    float      OOZES = 1;    // so much wider is a layer under the next dough

    MOVE_CAMERA_PARA CAMERA;              // the first view; without a distance: the scene's
    float            LAST_NEARER = 15;    // it glides so much nearer for the last look,
    float            LAST_TURN   = 0;     // ... and turns up or down by so many degrees

    List<vec2> places() const;
};

class MG115_Main : public MG_RoutineMain {
public:
    static constexpr int c_iHitMax = 3;    // complete a spot

    // A spot is hit when the tool comes to it.
    float c_fLen_Rub   = 0;    // ... and again when it is rubbed there for so long; 0: never
    float c_fReachLast = 1;    // the last three can be hit from so many times as far

    // In 60ths of a second.
    float c_fFrm_LightWait      = 60;    // a finished layer shines,
    float c_fFrm_FallIngred     = 30;    // ... and what comes on top of it falls
    float c_fFrm_OneDirection   = 90;    // a finished food is looked at before the next one comes
    float c_fCameraMoveFrame    = 30;    // nearer to the last one,
    float c_fLastDirectionFrame = 90;    // ... which is looked at, too

    vec3  c_vec3Pos_FallIngredInit{0, 30, 0};         // from there it falls, counted from its place
    float c_fKiraWidth = 240, c_fKiraHeight = 240;    // half the size of the ring of twinkles at the end

    // Given by the scene.
    Ref<Object>         m_objLinkedDish, m_objLinkedKnife, m_objLinkedBug;
    Ref<eff_PT_LightEx> m_objLinkedLightEx;

    void Load() override;
    void InitSet() override;

    bool isBugHit() const { return bool(m_objBugHat); }

    // Where paste is still wanted, in the world.
    List<vec3> unfinished() const;

private:
    struct Paste {
        Ref<Object> object;
        int         m_iHitCount = 0;
        bool        isUnderTool = false;
        float       rubbed      = 0;    // since its last hit
    };

    Routine opening() override;
    Routine play() override;
    void    stopPlay() override;
    float   timeLimit() const override { return m_cmpData->TIME; }

    Routine    holdKnife();
    Routine    finishLevel();
    Routine    nextDough();
    Routine    drop(Template<> food);
    void       SetPasteObject();
    vec3       top() const { return m_objLinkedDish->worldPosition() + vec3(0, m_fTop, 0); }    // of the food, in its middle
    void       paint(vec3 at);
    void       paintBug(vec3 at);
    void       show(Paste& paste) const;
    bool       IsCleared() const;
    bool       hasSheets() const { return m_cmpData->SHEET_LEVELS == 2; }    // of pasta, named like both their sauces
    Template<> ofLevel(const List<Template<>>& all) const;

    Template<>        m_resData;
    Ref<MG115_Data>   m_cmpData;
    Ref<MG_Meter>     m_cmpMeter;
    Ref<MG_Line>      m_cmpLinkedYaji;
    Ref<Object>       m_objFood, m_objLayer;    // all that grows on the dish, and what was spread last
    Ref<Object>       m_objLinkedPaste, m_objBugHat;
    List<Paste>       m_objPastes;
    List<Ref<Object>> m_objReady;

    int   m_iLevelCount = 0, m_iClearCountAll = 0;
    vec3  m_vec3Painted{0};    // where the finger last was
    float m_fTop = 0, m_fSndDelay = 0;
    bool  m_bSpreading = false;
};
