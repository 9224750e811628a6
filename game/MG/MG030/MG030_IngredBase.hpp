// One skewer: it drops onto the grill, browns, is swept off, and is shown to the player. What was burnt crumbles.
#pragma once
#include "engine/Component.hpp"
#include "game/Sound/SoundManagerTable.hpp"

class MG030_IngredChild;
class MG_Line;
class eff_PT_LightEx;
class eff_PT_MGNormalSmoke;
class ktTouchCheck_Line;
class task_ModelCircleJump;
class tool_kusi_03;

class MG030_IngredBase : public Component {
public:
    static constexpr int c_iNum_LevelDone = 3, c_iNum_LevelMax = 4;    // 4: scorched

    static constexpr vec3  c_vec3Scl_Child{1.2f};
    static constexpr float c_fFrm_App   = 12;
    static constexpr float c_fRot_Input = 90;    // upwards

    static constexpr vec3  c_vec3Pos_Look{0, 3, 14}, c_vec3Rot_Look{45, 0, 0};    // x stands in the table
    static constexpr float c_fFrm_Look = 12;
    static constexpr vec3  c_vec3Pos_Out{0, 50, 0};
    static constexpr float c_fFrm_Out        = 12;
    static constexpr float c_fFrm_CallBack   = 60;    // until the arrow shows again over a scorched one
    static constexpr float c_fFrm_WaitEffect = 90;

    static constexpr float c_fHeight_Kira = 200, c_fWidth_Kira = 100;    // on the screen
    static constexpr vec3  c_vec3Pos_Smoke{0, 0, -5};

    static constexpr SE c_seFail   = SE::ZEFA4_MGCOM_BOYON;
    static constexpr SE c_seTobu   = SE::SE_KYOTSU_AJIMI_EAT;
    static constexpr SE c_seSet    = SE::SE_CF1_KYOTSU_HALF_CUT;
    static constexpr SE c_seOchiru = SE::SE_KYOTSU_OTOSU_HANNYOU;

    // On the screen, so far from the skewer: the flash when it is done, the cross, and the sparkles of a good one that is shown.
    vec3 c_vec3Pos_KiraEx{0, 100, 0}, c_vec3Pos_EfXAdjust{0, 100, 0}, c_vec3Pos_KiraAdjust{0, 115, 0};

    Template<> m_resToolKushi;    // given by the template

    static Ref<MG030_IngredBase> Entry(Template<MG030_IngredBase> in_res, Ref<Object> in_objParent, vec3 in_vec3Pos);
    void                         Initialize(Ref<eff_PT_LightEx> in_cmpKiraEx, Ref<MG_Line> in_cmpMGLine);
    void                         Release() { destroy(object); }

    void AddIngred(Template<MG030_IngredChild> in_res);
    void AddHeatCounter(float in_fAdd);    // in a 60th of a second
    void SetProcPreLooked(int in_iSlot, bool in_bIsLast);
    void SetPause() { m_bPause = true; }
    void SetServe(int in_iSlot);    // it is done as well, and shown beside the last one

    int  GetHeatLevel() const { return m_iHeatLevel; }
    bool IsWait() const { return m_iProc == c_iProc_Wait; }
    bool IsInputEnd() const { return m_iProc == c_iProc_InputEnd; }
    bool IsEnd() const { return m_iProc == c_iProc_End; }

    void start() override;
    void frame() override;

private:
    enum : int {
        c_iProc_App       = 0,
        c_iProc_Wait      = 10,
        c_iProc_InputEnd  = 20,
        c_iProc_PreLooked = 30,
        c_iProc_Looked    = 31,
        c_iProc_Out       = 40,
        c_iProc_Scorch    = 50,
        c_iProc_End       = 99
    };

    void    ProcApp();
    void    ProcWait();
    void    ProcPreLooked();
    void    ProcLooked();
    void    serve();
    void    checkInput();
    void    checkBurnLevel();
    float   heatForLevel(int level) const;
    void    sizzle();
    void    CallBack_MGLine();
    Routine crumble();

    int   m_iProc        = c_iProc_App;
    int   m_iHeatLevel   = 0;
    int   m_iServe       = -1;    // the slot, once it is to be served
    float m_fHeatCounter = 0, m_fHeatNow = 0;
    float m_fCounter = 0;
    bool  m_bIsLast = false, m_bPause = false;

    Ref<tool_kusi_03>            m_cmpKushi;
    List<Ref<MG030_IngredChild>> m_cmpAttachChildren;
    Ref<eff_PT_LightEx>          m_cmpLinkedKiraEx;
    Ref<MG_Line>                 m_cmpLinkedMGLine;
    Ref<task_ModelCircleJump>    m_cmpMove;
    Ref<ktTouchCheck_Line>       m_cmpInput;
    Ref<eff_PT_MGNormalSmoke>    m_cmpSmoke;
};
