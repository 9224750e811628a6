// The main class of games that go from one move state to the next: an opening, then one switch, and a clock that never cuts a move short.
// A game brings its own `s_MoveFlag`, of its own enumeration, and fills in the steps below. MG141_OrosiGane is one.
#pragma once
#include "game/Common/Yaji/MG_LINE_PAT_NO.hpp"
#include "game/MG/Common/MG_Main.hpp"

class MG_Line;

class MG_MoveMain : public MG_Main {
public:
    float p_TimeLimit = 10800;    // 60ths of a second
    int   CLEAR_MAX   = 1;        // successes that make it GOOD
    int   PARA_NUM    = 0;        // above 0: this variant is played, whatever the recipe wants

    Ref<Object> p_2DMain;    // for flat widgets; none: the scene's screen

    void created() override;

    void StartSet() final;
    void PreMainFunc() final;
    void MainFunc() final;
    void ResultSet() override;    // by halves of s_ClearNum

protected:
    // ---- What a game fills in, after its Load() and InitSet(), in the order of play

    virtual void  setUpStart() {}
    virtual float timeLimit() const { return p_TimeLimit; }    // asked after setUpStart()

    // Each frame from when the curtain is open and the items have landed. True: it is over, and the countdown begins.
    virtual bool playOpening() { return true; }

    virtual void MainFunc_Main() {}    // each frame of play: the switch on s_MoveFlag

    // Nothing moves by itself just now. Only then can the time end the game, so every state that waits for a finger must say yes.
    virtual bool isWaitingForPlayer() const { return true; }

    // Each frame in which the time is over and the game waits. A game that has something to stop first calls this last.
    virtual void endByTime() { _GameMainCommon::GameEndInit(); }

    // ---- Helpers

    void loadGuide(MG_LINE_PAT_NO pattern, Ref<Object> parent = {});    // s_YajiData, hidden; no parent: on the main object

    // The step's food flies from the kitchen to the model's place and turns into it.
    void claimFood(int variantNo, Ref<Object> model);

    Ref<MG_Line> s_YajiData;
    Ref<Object>  s_objTool_Bowl_MENU;    // the claimed food; none in a challenge
    float        s_Cnt      = 0;         // in the present move state
    int          s_ClearNum = 0;
};
