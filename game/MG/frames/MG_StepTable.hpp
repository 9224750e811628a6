// The frame of the games that are one table of numbered steps: a few steps of opening, those of the play, and a last one that ends it.
// MG353_Main is a short example.
#pragma once
#include "engine/Component.hpp"
#include "game/MG/Common/MG_Main.hpp"

class MG_StepTable : public MG_Main {
public:
    bool debug_AppInfo = false;    // the step, and what showDebugValues() adds, as debug text

    MG_StepTable() = default;

    int GetProc() const { return m_iProc; }

    // InitSet(), JustStart() and ResultSet() are the game's own.
    void Load() final;
    void StartSet() final;
    void PreMainFunc() final { PreGameMain(); }
    void MainFunc() final;

protected:
    static constexpr int c_iProc_End = 99;

    struct Rules {
        float timeLimit      = 0;    // in 60ths of a second, before the rank's factor
        int   highestVariant = 0;
        int   quota          = 0;              // marks in the row; 0: no row
        int   endStep        = c_iProc_End;    // for a game that numbers its last step otherwise
    };

    explicit MG_StepTable(const Rules& rules) : m_Rules(rules) {}

    // ---- What a game tells, in the order in which it is asked

    virtual void loadTemplates() {}    // the variant is known, and m_Rules can still be changed to suit it
    virtual void prepareStage() {}     // the kitchen has handed over: stove, gauges, arrows
    virtual void PreGameMain() {}      // one step of the opening, from step 0 on. The last one calls endOpening()
    virtual void playStep() {}         // one step of the play; not in the countdown or in a pause
    virtual void showDebugValues() const {}
    virtual bool IsEndEnable();    // after each step: it is the last one, or the time is up and no action holds it
    virtual void stopPlay() {}     // just before the grade: whatever must not go on moving

    // ---- Going from step to step

    void endOpening(int firstStep);    // the countdown may begin
    void beginAction(int step);        // the end of the time waits until ...
    void endAction(int step);          // ... the game waits for the player again, or is over

    Template<> variantTemplate(std::string_view stem) const;    // "MG/353/MG353_Cap_" and the variant in two digits

    Rules m_Rules;
    int   m_iProc        = 0;
    int   m_iMgParameter = 0;    // the variant
    int   m_iGameLevel   = 0;    // for the games that grow harder as they go
    int   m_iClearCount  = 0;
};
