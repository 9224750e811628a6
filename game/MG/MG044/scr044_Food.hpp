// The can. Each stroke of the opener cuts a step of its rim and turns it on. The lid may be lifted while one or two steps still hold it;
// without any it bursts open, and another can has to be begun.
#pragma once
#include "game/MG/frames/MG_Helper.hpp"
#include "game/model/ktModel_Camera.hpp"

class Animator;
class MG_Line;
class eff_PT_LightEx;
class ktTouchCheck_Line;
class scr044_Kankiri;
class task_ModelRecovery;
enum class BICHA_TYPE_;
enum class MINIGAMESCORE;
enum class eINGRED_MOVE_MODE;

class scr044_Food : public MG_Helper {
public:
    // In 60ths of a second.
    float ROLL_FRAME    = 10;      // from one step to the next
    float WARNING_FRAME = 16;      // a stroke sooner than this after the last one is hasty
    int   WARNING_MAX   = 5;       // so many hasty ones in a row, and the opener slips off
    bool  WARNING_KEEP  = true;    // back on the rim, it slips off again at the first hasty one
    vec3  WARNING_LEN{1, 0, 0};
    float SPILL_FRAME = 20;    // until the burst can hops away
    int   LID_STEPS   = 2;     // with so many left the lid can be lifted

    MOVE_CAMERA_PARA CAMERA_PARA_00{60, {0, 7, 0}, {310, 0, 0}};     // the usual view
    MOVE_CAMERA_PARA CAMERA_PARA_01{80, {-7, 6, 0}, {300, 0, 0}};    // ... and the one while the opener lies on the table
    float            CAMERA_LOOK_FRAME = 20, CAMERA_SHAKE_FRAME = 40, CAMERA_SHAKE_RATIO = 0.9f;

    // Given by the template.
    Ref<Object>         OBJ_GROUP;    // turns
    Ref<Object>         OBJ_LID;      // where its stroke begins
    List<Ref<Object>>   OBJ_HOLE;     // the steps, in the order in which they are cut
    List<Ref<Object>>   OBJ_FACE;     // of the cow on the label: asleep, dizzy, glad
    Ref<Object>         OBJ_DREAM;    // is over her while she sleeps, also when her face is behind the can
    Ref<scr044_Kankiri> OBJ_KANKIRI;

    static Ref<scr044_Food> Entry(Ref<Object> in_objParent, Template<scr044_Food> in_res, BICHA_TYPE_ in_eBicha);

    void Set_Start();    // the opener leaps onto its rim
    void Set_Main();     // it is opened
    void Set_MoveOut();
    void Set_End() override;

    bool          IsDirection() const override;
    MINIGAMESCORE Get_Score() const;    // of this one alone
    int           GetHoleNum() const { return m_iHoleNo; }
    int           GetHoleMax() const { return int(OBJ_HOLE.size()); }
    bool          IsLidOffered() const { return GetHoleMax() - m_iHoleNo <= LID_STEPS; }

private:
    enum Face { ASLEEP, DIZZY, GLAD };

    Routine func_Start();
    Routine func_Main();
    Routine func_SlipOff();
    Routine func_Open();
    Routine func_Spill();

    Routine hop(eINGRED_MOVE_MODE way, Template<> effect = {});

    void Set_Command();
    void offerLid();
    void endCommand();
    bool hasLifted() const;
    void Set_Roll();
    void turnOn();    // as far as its rim is cut
    bool Get_Warning();
    void Set_Init();
    void Set_Face(Face face);

    Ref<Animator>           m_comAnim;
    Ref<MG_Line>            m_scrMGLine;
    Ref<ktTouchCheck_Line>  m_scrTouchLine;
    Ref<eff_PT_LightEx>     m_scrPtLight, m_scrPtLight2;    // the opener is back; a stroke in good time
    Ref<task_ModelRecovery> m_scrRecovery;
    Template<>              m_resEffShock, m_resEffWipe;

    int   m_iHoleNo    = 0;    // steps cut
    int   m_iWarningNo = 0;    // hasty strokes in a row
    float m_fCount     = 0;    // since the last stroke
    bool  m_bOpen      = false;
};
