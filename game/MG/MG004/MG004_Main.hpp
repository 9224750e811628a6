// Simmer slowly: orders roll along the time line, and each is carried out while its tail slides past the ring: stir, set the flame, put in
// what is wanted. After the third that is missed the dish burns or boils over.
#pragma once
#include "engine/Component.hpp"
#include "game/MG/frames/MG_StepTable.hpp"
#include "game/Sound/SoundManagerTable.hpp"
#include "game/core/ktSysDef.hpp"
#include "game/model/ktModel_Camera.hpp"
#include <map>

class MG004_Command;
class MG004_InNabe;
class MG_CommandBar;
class MG_InIngredAnim;
class MG_Line;
class MG_UpperIcon;
class eff_PT_CircleKira;
class ktMoveCamera;
struct MG004_Dish;
struct clsCommandOrderInfo;

class MG004_Main : public MG_StepTable {
public:
    // Frames are 60ths of a second. Places count from the burner, those of kitchen items from the middle of the room.
    static constexpr int   c_iFailCountMax     = 3;
    static constexpr float c_fOrderTime_Adjust = 1.25f;    // times the seconds of the orders, as is the one for the rank
    static constexpr float c_fDifficulty_Easy = 1.25f, c_fDifficulty_Normal = 1, c_fDifficulty_Hard = 0.75f;
    static constexpr float c_fMoveTime = 8 * ktSysDef::_FPS_UPDATE;    // of an order, along the line

    static constexpr vec3  c_vec3ItemPosition{74.04176f, 65, 0}, c_vec3ToolPosition{74.04176f, 4.3f, 0};
    static constexpr vec3  c_vec3Pos_CommandBar{0, 450, 0};    // on the screen, and out of it
    static constexpr float c_fFrm_Opening = 45, c_fFrm_NextPour = 30;

    static constexpr vec3  c_vec3LastDirectionPosition{0, 5, 1};
    static constexpr float c_fLastDirectionLength = 115, c_fCameraMoveFrame = 30;

    static constexpr SE c_seOtamaIn   = SE::SE_KYOTSU_NABE_SHOKUZAI_IRERU;
    static constexpr SE c_seMiss      = SE::SE_JYOUCHU_BATSU_HYOUJI;
    static constexpr SE c_seOverFloaw = SE::SE_KYOTSU_FUKIKOBORERU;
    static constexpr SE c_seGaaaan    = SE::SE_GOCHISOU_HYOUKA_BAD;

    // A scene may change these.
    float      c_fHurry              = 1;        // so many times faster is the time line, while there is nothing to do
    float      c_fPlayTimeMin        = 0;        // seconds: no order is over sooner
    float      c_fEasyPlayTime       = 0;        // ... nor on easy before this,
    float      c_fEasyRoundTime      = 0;        // and this for each round with the spoon
    bool       c_bHalfRounds         = false;    // half a round, and after a new touch another half, are one
    float      c_fLastDirectionFrame = 120;
    float      c_fKogeWaitMax = 240, c_fKogeSeDelay = 2;                                  // the delay in seconds
    float      c_fCameraMoveLength = 125;                                                 // to the stove's switch
    vec3       c_vec3CameraMovePosition{0, -1.3f, 4.5f};                                  // ... and there
    List<vec3> c_vec3PreIngredArrivePosition{{-9, 21, 0.5f}, {-19, 30, 0.5f}};            // of what is poured in before the play
    List<vec3> t_IngredAppPositionTbl{{10, 15, 17.5f}, {0, 15, 20}, {-10, 15, 17.5f}};    // of what one chooses from

    // Given by the scene.
    List<Ref<MG_UpperIcon>> m_cmpFailIcons;
    Ref<Object>             m_objMeter;    // counts the rounds
    Ref<MG_Line>            m_cmpYaji_Roll, m_cmpYaji_Arrive;
    List<Ref<MG_Line>>      m_cmpYaji_Bring;    // one for each thing to choose from
    Ref<eff_PT_CircleKira>  m_objKira;
    Template<>              m_resDai;    // the pedestal

    Ref<MG004_InNabe> m_cmpNabe;

    MG004_Main();
    void InitSet() override;
    void ResultSet() override;

    // For the orders, and for whoever plays.
    Ref<Object>       stage() const { return m_objMainParent; }
    Template<>        pourTemplate(const char* name) const { return m_resPours.at(name); }
    Ref<ktMoveCamera> moveCamera(float distance, vec3 place, float frames);    // the place from the burner
    void              orderDone();                                             // the time line goes on
    void              praise();
    void              takeIn(const clsCommandOrderInfo& order);    // what was put in has landed

    Ref<MG004_Command> GetCommand() const { return m_cmpCommand; }
    int                GetFailCount() const { return m_iFailCount; }

private:
    enum : int {
        c_iPreProc_WhiteWait         = 0,
        c_iPreProc_WaitInIngred      = 4,
        c_iProc_Wait                 = 10,
        c_iProc_Command              = 11,
        c_iProc_CameraReturn         = 15,
        c_iProc_FailScorchWait       = 17,
        c_iProc_FailOverflowApp      = 19,
        c_iProc_FailOverflowWait     = 20,
        c_iProc_LastDirectionWaitCam = 22,
        c_iProc_LastDirectionWaitEff = 23,
    };

    void loadTemplates() override;
    void prepareStage() override;
    void PreGameMain() override;
    void playStep() override;

    void beginSimmering();
    void SetCommandBar();
    void pourOpeners();

    void SetPlayProcess();
    void watchCommand();
    void countMiss();
    void endInFailure();
    void WatchFirePower();
    void beginLastLook();

    const MG004_Dish*                 m_Dish = nullptr;
    Template<>                        m_resNabe;
    std::map<std::string, Template<>> m_resPours;
    List<Ref<MG_InIngredAnim>>        m_cmpOpeners;
    MOVE_CAMERA_PARA                  m_DefCamera;
    Ref<ktMoveCamera>                 m_cmpMoveCamera;
    Ref<MG_CommandBar>                m_cmpCommandBar;
    Ref<MG004_Command>                m_cmpCommand;

    int                m_iNowOrder = -1, m_iFailCount = 0;
    float              m_fCounter = 0;
    bool               m_bScorch  = false;
    _EFF_CONRO_POW_DEF m_eNowPower{};
};
