// Roll dough out: the pin comes under the finger that touches the dough, and follows it there and back. A ladybird sleeps on it through all
// of that.
#pragma once
#include "game/MG/frames/MG_RoutineMain.hpp"
#include "game/model/ktModel_Camera.hpp"

class MG052_Nobasu_Ingred;
class MG_Meter;

class MG052_Nobasu : public MG_RoutineMain {
public:
    // In 60ths of a second.
    float ONE_COMMAND_ANIM_CNT = 5;     // a stroke lengthens the dough
    float LAST_ANIM_CNT        = 10;    // a fold
    float LAST_END_WAIT_CNT    = 60;
    float HOP_HEIGHT = 9, HOP_CNT = 22;    // onto the tray

    float            DIV_END_Y    = 1;                            // the thickness of a folded part
    float            WAITING_SIZE = 0.85f, READY_SIZE = 0.58f;    // of lumps and of sheets on the tray
    MOVE_CAMERA_PARA LAST_CAMERA_DATA{120.7f, {0, 0, 0}, {276.2f, 0, 0}};

    // Given by the scene.
    Ref<Object>       p_Parent3D;                 // where dough lies
    Ref<Object>       p_ToolModel, p_ToolRoll;    // the pin, and what turns of it
    Ref<Object>       p_Sleeper;                  // the ladybird
    Ref<Object>       p_Tray;
    List<Ref<Object>> p_Places;    // of finished pieces on it

    void Load() override;
    void InitSet() override;

    const Ref<MG052_Nobasu_Ingred>& dough() const { return m_dough.at(s_ClearNum); }    // on the board
    int                             strokes() const { return s_OneCommandCnt; }         // on the present piece
    bool                            isReady() const { return isWaitingForPlayer(); }

private:
    Routine opening() override;
    Routine play() override;
    float   timeLimit() const override;
    void    stopPlay() override;

    void    layOutDough();
    Routine roll();
    void    CommandFunc();
    void    countStroke();
    void    movePin(float place);
    Routine fadePin();
    Routine toss();
    Routine fold();
    Routine finish();

    Template<>                     s_FileRes;
    List<Ref<MG052_Nobasu_Ingred>> m_dough;
    Ref<MG_Meter>                  p_MeterTask;    // of the strokes, when there is only one piece
    Ref<MG_Line>                   s_TouchYajiData;
    Running                        m_tossed;

    float m_fLean          = 0;    // degrees of the ladybird
    bool  s_TouchFlag      = false;
    float s_CommandStartZ  = 0;
    int   s_PreCommandSign = 0;    // the way of the last stroke that counted
    int   s_OneCommandCnt  = 0;
};
