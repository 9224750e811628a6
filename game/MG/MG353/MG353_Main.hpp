// Flick the toothpick to lever the paper caps off five milk bottles. Too slow, and it only shivers; too fast, and the cap tears.
#pragma once
#include "engine/Component.hpp"
#include "game/MG/frames/MG_StepTable.hpp"

class MG353_Cap;
class MG353_Ingred;
class MG353_ToothPick;
class MG_Line;

class MG353_Main : public MG_StepTable {
public:
    static constexpr int   c_iClearCntMax = 5;
    static constexpr float c_fTimeLimit   = 960;

    static constexpr vec3 c_vec3Pos_Ingred{0, 0.5f, 0};
    static constexpr vec3 c_vec3Pos_Cap{0};
    static constexpr vec3 c_vec3Pos_ToothPick{-10, 10, 0}, c_vec3Rot_ToothPick{0, 0, 45};    // from where it slides in
    static constexpr vec3 c_vec3ItemPosition{0, 0.5f, 0}, c_vec3ItemRotation{0}, c_vec3ItemScale{1};

    // Where the open ones gather, and how large they look there.
    static constexpr vec3  c_vec3Pos_Open[] = {{15, 0.5f, -12}, {-15, 0.5f, -12}, {22.8f, 0.5f, -8}, {-25.5f, 0.5f, -8}};
    static constexpr float c_fScl_Open      = 0.72f;

    // Given by the scene.
    Ref<MG_Line> m_cmpMGLine;

    enum : int {
        c_iProc_PreWaitMenuItem   = 0,
        c_iProc_PreEntryIngred    = 1,
        c_iProc_WaitInput         = 10,
        c_iProc_WaitSlow          = 20,
        c_iProc_WaitGood          = 30,
        c_iProc_WaitFast          = 40,
        c_iProc_WaitGoodEffectEnd = 50,
        c_iProc_WaitFastEffectEnd = 51,
        c_iProc_WaitIngredEscape  = 60,
        c_iProc_WaitIngredApp     = 61,
        c_iProc_WaitToothPickApp  = 62,
        c_iProc_WaitSong          = 70,
    };

    MG353_Main() : MG_StepTable({.timeLimit = c_fTimeLimit, .quota = c_iClearCntMax}) {}

    void InitSet() override;
    void JustStart() override;
    void ResultSet() override;

private:
    void loadTemplates() override;
    void prepareStage() override;
    void PreGameMain() override;
    void playStep() override;

    void ProcPreWaitMenuItem();
    void ProcPreEntryIngred();
    void ProcWaitInput();
    void ProcWaitSlow();
    void ProcWaitGood();
    void ProcWaitFast();
    void ProcWaitGoodEffectEnd();
    void ProcWaitFastEffectEnd();
    void ProcWaitIngredEscape();
    void ProcWaitIngredApp();
    void ProcWaitToothPickApp();
    void ProcWaitSong();

    void MakeIngred(bool in_bFirst);
    void bringNext();
    void makeToothPick();
    void duckBottle();
    void awaitFlick();
    bool isCapDone() const;

    Template<> m_resIngred, m_resCap, m_resToothPick, m_resTool;
    Template<> m_resEfShock02, m_resEfShockStar, m_resEfBuruBuru;

    Ref<MG353_Ingred>    m_cmpIngred;
    Ref<MG353_Cap>       m_cmpCap;
    Ref<MG353_ToothPick> m_cmpToothPick;

    List<Ref<Object>> m_objOpen;
    float             m_fCounter = 0;
};
