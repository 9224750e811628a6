// Food rolls over the board in four lanes. Lay the skewer where several pieces are about to pass, let go, and it thrusts through them.
#pragma once
#include "game/MG/MG093/MG093_Ingred.hpp"
#include "game/MG/frames/MG_RoutineMain.hpp"
#include "game/model/ktModel_Camera.hpp"

class MG_Line;
class eff_PT_LightEx;
class tool_kusi_00;

// How fast the food rolls while the skewers fill well.
struct MG093_Level {
    List<float> m_fFrames;        // to cross the board; each piece draws one
    int         m_iStabed = 0;    // so many pieces lead to the next level; 0: it is the last
};

class MG093_Main : public MG_RoutineMain {
public:
    List<MG093_Level> m_clsLevels{{{270, 270, 270}, 3}, {{210, 240, 240}, 4}, {{120, 150, 180}}};

    // In 60ths of a second.
    float c_fFrm_Make   = 15;    // a lane stays empty
    float c_fFrm_Move   = 30;    // a thrust
    float c_fFrm_Return = 30;
    float c_fFrm_App    = 6;
    float c_fFrm_Comp = 30, c_fFrm_Comp_Fast = 15;    // a full skewer rises; the other in a challenge
    float c_fFrm_Effect = 90;                         // ... is shown

    float c_fPosX_MoveLimit = 20;    // so far to each side the skewer can be led

    int   c_fTimeLimit_Challenge    = 3600;
    int   c_iAddScore               = 400;     // for a piece
    int   c_iAddBonusScore          = 4000;    // for a skewer that one thrust has filled
    int   c_fAddTime                = 1800;    // ... and what the clock gives back
    int   c_iAddTimeScore           = 100;     // for a full skewer, and less with each moment until
    float c_fFrm_ChellengeScoreTime = 600;     // ... this

    MOVE_CAMERA_PARA m_clsCameraComp;    // the tray is seen from there in the end

    // Given by the scene.
    List<Template<MG093_Ingred>> m_resIngreds;    // a kind for each place on the skewer
    Template<>                   m_resToolSpit;
    Ref<Object>                  m_objTool, m_objLinkedGuideObject;    // the board, and what marks the skewer's way over it
    Ref<Object>                  m_objLinkedMoveColliderObject;        // where a finger leads the skewer
    List<Ref<Object>>            m_objPlaces;                          // for the full ones
    Ref<eff_PT_LightEx>          m_cmpLightEx;

    MG093_Main();

    void InitSet() override;

    using MG_RoutineMain::isWaitingForPlayer;
    const List<Ref<MG093_Ingred>>& GetIngreds() const { return m_cmpKasutera; }    // in each lane, the farthest first; some may be missing
    int                            GetStabNum() const { return int(m_objKasuteras.size()); }

private:
    float   timeLimit() const override;
    Routine opening() override;
    Routine play() override;
    void    stopPlay() override;

    Routine roll();
    void    clearBoard();
    void    makeKasutera(int lane, float share = 0);
    bool    aim();
    void    follow();
    void    pointAtNearest(bool helps);
    Routine thrust();
    void    meet(int lane, float from, float to);
    void    stab(int lane);
    Routine pullBack();
    Routine twang();
    Routine present();
    void    scoreSkewer() const;
    void    changeLevel(int stabed);
    Routine slideTo(float z, float length);

    Running                 m_rolling;    // new food comes
    Ref<MG_Line>            m_cmpYaji;
    Ref<Object>             m_objSpit;
    List<Ref<Object>>       m_objKasuteras;    // what is on it
    List<Ref<MG093_Ingred>> m_cmpKasutera;     // what rolls in each lane
    Ref<MG093_Ingred>       m_cmpPointed;
    List<float>             m_fAppCounter;
    List<int>               m_iAppIngredTbl;    // the kinds that are still to come, until each has been there
    int                     m_iStartStabNum = 0;
    int                     m_iLevel = 0, m_iComboCount = 0;
    float                   m_fAimX = 0, m_fFrm_TimeScore = 0;
    bool                    m_bPreTouch = false;
};
