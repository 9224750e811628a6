// A cake turns below a strawberry. Tap the berry when a free place is under it.
#pragma once
#include "game/MG/frames/MG_RoutineMain.hpp"
#include "game/model/ktModel_Camera.hpp"

class MG_Line;

// What turns: the places, and what belongs there.
class MG114_Ingred_Base : public Component {
public:
    // Given by its template.
    List<Ref<Object>> m_objLinkedPutLocators;
    List<Template<>>  m_resIngreds;               // for each place in the order of play; fewer are taken in turn
    Template<>        m_resGuide;                 // marks a free place
    float             c_fRadius_Ingred = 7.4f;    // so far from the middle they hang, on the near side
    float             c_fLen_PutOk     = 2;       // so near a free place has to be then
    float             INGRED_SIZE      = 1;
};

class MG114_Main : public MG_RoutineMain {
public:
    // In 60ths of a second.
    List<float> s_fFrm_Rotate{240, 180, 90};    // for a turn; faster after a success (the last not on easy), slower after a failure
    float       c_fFrm_Fall    = 12;
    float       c_fFrm_Success = 30;
    float       c_fFrm_EfKira  = 60;
    float       c_fFrm_EfGusha = 90;
    float       c_fFrm_Bound   = 30;    // a failed piece bounces off

    // The camera shakes then: so long, so often, and down to so much of its distance.
    float c_fOneWaveCount = 20;
    int   c_fOneWaveNum   = 3;
    float c_fOneWaveRatio = 0.8f;

    float c_fHeight_Ingred  = 9;     // above it the next piece hangs
    float c_fHeight_Success = 15;    // ... and hops onto its place
    float c_fHeight_Bound = 30, c_fLen_Bound = 20;

    // Given by the scene.
    List<Template<MG114_Ingred_Base>> m_resIngredBases;    // of each variant
    Ref<Object>                       m_objTable;
    Ref<Object>                       m_objLinkedTpCollider;    // where the stroke begins that sets it turning
    MOVE_CAMERA_PARA                  m_clsCamera_End;

    MG114_Main() { p_TimeLimit = 1200; }

    void InitSet() override;
    void ResultSet() override;

    using MG_RoutineMain::isWaitingForPlayer;
    int         GetPutIngredNum() const { return s_ClearNum; }
    bool        isFreeBelow() const { return freePlace() >= 0; }
    Ref<Object> GetIngred() const { return m_cmpIngred; }

private:
    Routine play() override;
    void    stopPlay() override;

    Routine startRoll();
    Routine roll();
    Routine makeIngred();
    bool    hoverIngred();
    Routine succeed(int place);
    Routine fail();
    int     freePlace() const;
    vec3    hoverPoint() const;

    Ref<MG114_Ingred_Base> m_cmpIngredBase;
    Ref<MG_Line>           m_cmpLinkedMGLine;
    Ref<Object>            m_cmpIngred, m_objIngredShadow;    // what hangs there, and where it would land
    List<Ref<Object>>      m_objGuides, m_objIngreds;         // for each place; the last are empty where nothing lies yet
    float                  m_fHoverCounter = 0;
    int                    m_iLevel        = 0;
    bool                   m_bRoll         = false;
};
