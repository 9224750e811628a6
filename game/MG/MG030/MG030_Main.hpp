// Fan the coals below four skewers, and sweep each one off when it is done: too early it is raw, too late it is ashes.
#pragma once
#include "engine/Component.hpp"
#include "game/MG/MG030/MG030_Tbl.hpp"
#include "game/MG/frames/MG_StepTable.hpp"
#include "game/Sound/SoundManagerTable.hpp"

class MG030_Grill;
class MG030_IngredBase;
class MG030_IngredChild;
class MG_Line;
class eff_PT_LightEx;
class tool_uchiwa_00;

class MG030_Main : public MG_StepTable {
public:
    static constexpr int   c_iClearCntMax = 10;
    static constexpr float c_fNum_AddHeat = 75;    // by one fanning
    static constexpr float c_fTimeLimit   = 1620;

    static constexpr vec3  c_vec3Pos_GrillInit{0}, c_vec3Pos_IngredInit{0, 30, 10};    // the second from the skewer's place
    static constexpr vec3  c_vec3Scl_Uchiwa{0.5f};
    static constexpr float c_fRot_UchiwaLean = -24;     // against the grill
    static constexpr float c_fScl_MGLineHand = 0.7f;    // four of them side by side
    static constexpr float c_fFrm_AppUchiwa  = 12;
    static constexpr vec3  c_vec3Rot_MGLine{0, -180, 0};     // up the screen
    static constexpr vec3  c_vec3Ofs_MGLine{0, 0, 5};        // its tip would lie behind the quota row
    static constexpr vec3  c_vec3Pos_ItemAbove{0, 60, 0};    // the tray from the kitchen stays above the picture

    static constexpr float c_fLen_CameraComp = 142, c_fFrm_CameraComp = 45;    // nearer to the skewers
    static constexpr vec3  c_vec3Pos_CameraComp{0, 12, 7}, c_vec3Rot_CameraComp{325, 0, 0};

    static constexpr SE c_seSumiyaki_Loop = SE::SE_SUMIYAKI_LOOP_HONOO_CHU;
    static constexpr SE c_seUchiwa        = SE::SE_KYOTSU_UCHIWA_AOGU;

    // Given by the scene.
    vec3                       c_vec3Pos_UchiwaAdjust{0, 12, 30}, c_vec3Pos_PreUchiwaAdjust{0, 12, 40};    // of a fan, from its coals
    Template<MG030_IngredBase> m_resIngredBase;
    List<Template<MG030_IngredChild>> m_resIngredChildren;    // one of each is put on a skewer
    Template<MG030_Grill>             m_resGrillBase;

    enum : int {
        c_iProc_PreWaitMenuItem  = 0,
        c_iProc_PreEntryIngred   = 1,
        c_iProc_Wait             = 2,
        c_iProc_PreLastDirection = 80,
        c_iProc_LastDirection    = 81
    };

    MG030_Main() : MG_StepTable({.timeLimit = c_fTimeLimit, .quota = c_iClearCntMax}) {}

    void InitSet() override;
    void JustStart() override;

    Ref<MG030_Grill>      GetGrill() const { return m_cmpGrill; }
    Ref<MG030_IngredBase> GetIngred(int in_iSlot) const { return m_cmpIngredBases[in_iSlot]; }    // none while its place is empty
    Ref<tool_uchiwa_00>   GetUchiwa(int in_iSlot) const { return m_cmpUchiwa[in_iSlot]; }

private:
    static constexpr int PLACES = MG030_Tbl::PLACES;

    void loadTemplates() override;
    void prepareStage() override;
    void PreGameMain() override;
    void playStep() override;
    bool IsEndEnable() override;

    void placeFans();
    void fan(int slot);
    void MakeIngred(int slot);
    void WatchUchiwa();
    void WatchIngred();
    bool showTaken(int slot);
    void ConnectBurn();
    void serveAllBut(int slot);
    void pauseAll();

    Template<> m_resToolGrill00, m_resToolGrill01, m_resToolUchiwa, m_resSparks;

    Ref<MG030_Grill>                          m_cmpGrill;
    std::array<Ref<MG030_IngredBase>, PLACES> m_cmpIngredBases;
    std::array<Ref<tool_uchiwa_00>, PLACES>   m_cmpUchiwa;
    std::array<Ref<MG_Line>, PLACES>          m_cmpMGLines, m_cmpMGLines_Hand;    // over the skewers, and on the fans
    Ref<eff_PT_LightEx>                       m_cmpLinkedKiraEx;

    int m_iLastNumber   = -1;    // the place of the last skewer that was wanted
    int m_iNowDirection = 0;     // skewers that are being shown
};
