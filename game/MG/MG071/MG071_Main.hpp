// Boil to the second: a watch counts down and goes out of sight. At zero the strainer has to go in.
#pragma once
#include "engine/Component.hpp"
#include "game/MG/frames/MG_RoutineMain.hpp"
#include "game/Sound/SoundManagerTable.hpp"
#include "game/model/ktModel_Camera.hpp"

class MG071_Ingred;
class MG_PotFood;
class MG_Simmer;
class eff_PT_AreaKira;
class eff_PT_MGNormalSmoke;
class ktTouchCheck_Line;
class task_TimeWatch;

NAMED_ENUM(_MG071_PARA_DEF, _000, _001)

class MG071_Main : public MG_RoutineMain {
public:
    static constexpr int c_iPlayNum  = 3;    // foods, one after the other
    static constexpr int c_iRetryMax = 3;    // tries for each

    // Frames that are left, 60ths of a second. Below 0 it is late.
    static constexpr float c_fLimitJust = 30, c_fLimitSafe = 60, c_fLimitAssert = -120;

    static constexpr vec3 c_vec3TimePosition{-320, 170, 10};
    static constexpr vec3 c_vec3AppTextPosition{0, -96, 0};
    static constexpr vec2 c_vec2BesideFood{-210, 0};    // for a mark that hides nothing

    // The strainer's way, from the middle of the pot.
    static constexpr vec3  c_vec3SinkPosition{0, 5, 0}, c_vec3FloatPosition{0, 12.5f, 2};
    static constexpr float c_fHeight_Strainer = 7;

    static constexpr vec3  c_vec3FloatSuimenPosition{0, 6.8f, 0};    // the full pot's water
    static constexpr float c_fFrm_FloatSuimen = 30;

    static constexpr vec3  c_vec3ItemPosition{74.04176f, 50, 0}, c_vec3ToolPosition_pan{74.04176f, 4.3f, 0};
    static constexpr float c_fFrm_Serve = 24, c_fFrm_TakeOff = 36, c_fFrm_LastLook = 84;

    static constexpr SE c_seSugoi   = SE::SE_BOUNAS_SHUTOKU;
    static constexpr SE c_seMove    = SE::SE_MOYACHI_CHIGIRI_UGOKASU;
    static constexpr SE c_seShiver  = SE::SE_CF1_MG536_BURUBURU;
    static constexpr SE c_seTakeOff = SE::SE_EVENT_HSJ_JUMP;

    // 60ths of a second
    float c_fFrm_Sink = 30, c_fFrm_Float = 30, c_fFrm_Return = 30;    // of the strainer
    float c_fWaitEffect = 72;                                         // one sees what has come out

    bool m_bDoneInSight = false;    // the food shows how done it is in the pot, too, not only in the strainer

    // Given by the scene.
    List<Template<>>          m_resPfbIngreds;                                               // one for each variant
    Ref<Object>               m_objNabe, m_objLinkedSuimen, m_objToolReserver, m_objDish;    // the second is the pot's water
    Ref<MG_PotFood>           m_cmpPotFood;
    Ref<MG_Simmer>            m_cmpSimmer;
    Ref<MG_Line>              m_cmpLinkedYaji;
    Ref<eff_PT_AreaKira>      m_cmpLinkedAreaKira;
    Ref<eff_PT_MGNormalSmoke> m_cmpLinkedSteam;    // over the plate
    MOVE_CAMERA_PARA          c_Camera_Cmp;        // for the last look

    MG071_Main();

    void Load() override;
    void InitSet() override;
    void ResultSet() override;

    Ref<task_TimeWatch> GetTimeWatch() const { return m_cmpTimeWatch; }
    bool                IsWaiting() const { return isWaitingForPlayer(); }

private:
    Routine opening() override;
    Routine play() override;

    Routine dropNext();
    Routine plunge();
    Routine cookOne();
    void    startWatch();
    void    showDone() const;
    bool    isDipped();
    Routine liftOut();
    void    praise(float count);
    Routine jumpBack();
    Routine serve(Ref<MG071_Ingred> food);
    Routine moveStrainer(vec3 place, float height, float count);

    Template<>        m_resIngred, m_resTimeWatch;
    Ref<MG071_Ingred> m_cmpIngred;
    vec3              m_vec3InitPosition{0};    // of the strainer

    Ref<task_TimeWatch>    m_cmpTimeWatch;
    Ref<ktTouchCheck_Line> m_cmpInput_Line;

    int m_iPlayCounter = 0, m_iRetry = 0;
    int m_iConsecutive = 0;    // first tries that were right, in a row
};
