// Flick the clams out of their shells into the bowl, thirty of them. Who never misses gets them faster and faster.
#pragma once
#include "game/MG/frames/MG_RoutineMain.hpp"
#include "game/model/ktModel_Camera.hpp"

class MG302_Ingred;
class MG_Line;
class MG_Meter;

class MG302_Main : public MG_RoutineMain {
public:
    // In 60ths of a second.
    List<float>      s_fMG302AppWaitFrmTbl{60, 30, 0};    // until the next clam hops in, on each level
    List<int>        m_iMG302GameLevelTbl{3, 6, 9};       // so many in a row lead on from each level but the last
    float            c_fHeight_Good = 10, c_fFrm_Good = 30;
    MOVE_CAMERA_PARA END_CAMERA_DATA;    // into the bowl
    float            END_CAMERA_CNT    = 30;
    float            c_fFrm_WaitEffect = 72;    // from the landing until the clam counts: so long the end of the time waits

    // Given by the scene.
    Template<MG302_Ingred> m_resIngred;
    Ref<Object>            m_objTool_Bat;      // the tray
    List<Ref<Object>>      m_objSeats;         // on it
    Ref<Object>            m_objIngredMass;    // where the heap lies in the bowl
    Ref<MG_Meter>          m_cmpLinkedMeter;

    MG302_Main()
    {
        CLEAR_MAX   = 30;
        p_TimeLimit = 1140;
    }

    void InitSet() override;
    bool isWaitingForPlayer() const override;

    const List<Ref<MG302_Ingred>>& GetIngreds() const { return m_cmpIngreds; }    // one for each seat

private:
    Routine play() override;
    void    stopPlay() override;

    int     WatchIngred() const;
    void    MakeIngred(int seat);
    void    pick(int seat);
    Routine fly(Ref<Object> meat, int number);
    Routine direct(int seat);
    void    UpdateGameLevel();
    void    pauseAll(bool isPaused);

    List<Ref<MG302_Ingred>> m_cmpIngreds;
    List<Ref<MG_Line>>      m_cmpLinkedMGLines;
    int                     m_iIntoCount   = 0;    // that have landed, of all that were flicked well
    int                     m_iContCounter = 0;    // in a row
    int                     m_iGameLevel   = 0;
};
