// Rub the dough to and fro under both hands until it is a long rope. The ropes are snakes: each sways to its own note.
#pragma once
#include "game/MG/frames/MG_RoutineMain.hpp"
#include "game/model/ktModel_Camera.hpp"

class MG177_HandNobasu_Ingred;

class MG177_HandNobasu : public MG_RoutineMain {
public:
    float DIV_Z_COMMAND_MOVE = 7;                            // a piece stays so near to the middle
    float DIV_X_HAND_SET_MIN = 6, DIV_X_HAND_SET_MAX = 8;    // the hands rock
    int   HAND_X_LOOP_NUM = 2;                               // ... so often for a piece
    float HAND_IN_CNT     = 10;                              // 60ths of a second
    float SOUND_IN_DIV    = 1;

    MG_LINE_PAT_NO p_YajiNo = MG_LINE_PAT_TOUCH;    // lies on a piece until it is touched; then a faint arrow shows the way

    vec3             READY_POS{0, 1.6f, -16.8f}, READY_DIV{0, 0, -2.6f};    // where the ropes lie
    float            READY_SIZE = 0.7f;
    MOVE_CAMERA_PARA END_CAMERA_DATA;

    // Given by the scene.
    Ref<Object> p_Parent3D;    // on the mat
    Ref<Object> m_objHands, p_HandLModel, p_HandRModel;

    List<Template<MG177_HandNobasu_Ingred>> p_FileData;    // the dough, by variant

    void InitSet() override;
    void ResultSet() override;

    using MG_RoutineMain::isWaitingForPlayer;
    Ref<Object> dough() const { return s_IngredObj; }
    float       stretched() const { return s_CommandCnt; }

private:
    Routine opening() override;
    Routine play() override;

    void    SetIngred();
    Routine stretch();
    void    showWay(bool isHeld);
    void    follow(vec3 moved);
    void    rock(float ratio);
    vec3    handPlace() const;
    Routine bringHands(bool in);
    void    raiseHead();
    Routine twang(Ref<Object> rope, int note);
    Routine putAside(Ref<Object> rope, int number);

    Template<MG177_HandNobasu_Ingred> s_FileRes;
    Ref<MG177_HandNobasu_Ingred>      s_IngredTask;
    Ref<Object>                       s_IngredObj;
    List<Ref<Object>>                 m_objReady;
    float                             s_CommandCnt = 0, s_SoundCommandCnt = 0;
};
