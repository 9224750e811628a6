// Skim the foam: blobs come up in the boiling pot, and a finger that circles them takes them out. Too many at the rim make it boil over.
#pragma once
#include "engine/Component.hpp"
#include "game/MG/frames/MG_StepTable.hpp"
#include "game/Sound/SoundManagerTable.hpp"
#include "game/model/ktModel_Camera.hpp"

class MG032_Aku_00;
class MG032_Aku_01;
class MG_InIngredAnim;
class MG_Line;
class MG_Meter;
class MG_Simmer;
class eff_PT_AreaKira;
class eff_PT_LightEx;
class ktTouchDisp;

class MG032_Main : public MG_StepTable {
public:
    // Frames are 60ths of a second.
    static constexpr float c_fTimeLimit   = 2820;
    static constexpr int   c_iClearCntMax = 40, c_iClearCntMax_Easy = 30, c_iClearCntMax_Hard = 60;    // blobs

    static constexpr float t_cfLen_AkuStart[3] = {0, 3, 6};    // from the middle of the pot
    static constexpr float c_fLen_TouchDisp    = 300;          // a longer trail is wiped, and the circle begins anew

    static constexpr float c_fFrm_AppKira = 90, c_fFrm_CameraCmp = 30, c_fFrm_Over = 80;
    static constexpr float c_fPosY_Water = 7.4f;
    static constexpr float c_fHeapSpeed  = 0.08f;    // of the difference in a frame

    static constexpr vec3 c_vec3ItemPosition{74.04176f, 30, -35}, c_vec3ToolPosition{74.04176f, 4.3f, 0};    // in the world

    static constexpr SE c_seOver = SE::SE_KYOTSU_FUKIKOBORERU, c_seBoil = SE::SE_KYOTSU_LOOP_NIRU_KYOU;
    static constexpr SE c_seEncloseOk = SE::SE_KYOTSU_AJIMI_EAT;

    float c_fFrm_Aku01Put = 60;    // between two blobs, once half of them have been skimmed

    // Given by the scene.
    Template<>           m_resIngred;    // the beans, with an MG_Simmer
    Template<>           m_resAku01;     // a blob
    Ref<MG032_Aku_00>    m_cmpAku00;
    Ref<Object>          m_objLinkedTpCollider;    // on the water; the blobs hang on it
    Ref<Object>          m_objDish, m_objHeap;     // where the blobs end
    Ref<MG_Line>         m_cmpMGLine;
    Ref<MG_Meter>        m_cmpLinkedMGMeter;
    Ref<eff_PT_LightEx>  m_cmpLinkedKira;
    Ref<eff_PT_AreaKira> m_cmpAreaKira;
    MOVE_CAMERA_PARA     c_Camera_Cmp;                               // for the last look, in the world
    vec3                 c_vec3Pos_InIngred{69.04176f, 24.3f, 0};    // there, too: the sugar

    MG032_Main() : MG_StepTable({.timeLimit = c_fTimeLimit}) {}

    void InitSet() override;
    void JustStart() override;

    const List<Ref<MG032_Aku_01>>& GetBlobs() const { return m_cmpAku01List; }    // the oldest first

private:
    enum : int {
        c_iProc_PreEntryIngred  = 1,
        c_iProc_PreWaitInIngred = 2,
        c_iProc_Wait            = 10,
        c_iProc_CompDirection   = 81,
        c_iProc_OverDirection   = 82,
    };

    void prepareStage() override;
    void PreGameMain() override;
    void playStep() override;

    void  ProcWait();
    void  CheckLine();
    void  allowCircles(bool isAllowed);
    void  UpdateMGLine();
    void  MakeAku01();
    float putInterval() const;
    void  WatchAku01();
    void  skim(Ref<MG032_Aku_01> blob);
    void  finish(int step);
    void  growHeap();

    int   m_iClearCntMax = c_iClearCntMax, m_iAppCounter = 0;
    float m_fFrm_MakeAku = 0, m_fCounter = 0;

    Ref<Object>             m_objFood;
    Ref<MG_Simmer>          m_cmpSimmer;
    Ref<MG_InIngredAnim>    m_cmpInIngred;
    Ref<ktTouchDisp>        m_cmpTouchDisp;
    List<Ref<MG032_Aku_01>> m_cmpAku01List;
    Template<>              m_resInIngred, m_resTouchDisp;
};
