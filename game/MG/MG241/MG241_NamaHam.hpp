// Draw the long knife along the raw ham. The slice curls up behind it, and five of them make a rose, good enough for a ladybird.
#pragma once
#include "game/MG/frames/MG_RoutineMain.hpp"
#include "game/model/ktModel_Camera.hpp"

class MG241_NamaHam : public MG_RoutineMain {
public:
    // In 60ths of a second.
    float ON_MOVE_CNT  = 10;    // the slice lifts, and the knife runs out
    float END_WAIT_CNT = 60;

    float P_X_ITEM_OUT    = 40;    // there the knife stops, along the cut
    float DIV_Y_INGRED_UP = 5;
    float CURL            = 3;        // radius
    float THINNER         = 0.03f;    // the ham, with each slice

    MOVE_CAMERA_PARA END_CAMERA_DATA;

    // Given by the scene.
    Ref<Object>       p_IngredBaseObj, p_IngredObj;    // the stand, and the ham
    Ref<Object>       p_CutObj;                        // along the ham's face, with the places where a cut begins and ends
    Ref<Object>       s_ItemObj;                       // the knife
    Template<>        p_PartIngredData;                // one strip of a slice
    List<Ref<Object>> p_PetalObjs;                     // where the slices go
    Ref<Object>       p_GuestObj, p_SeatObj;           // it takes the rose for a real one

    MG241_NamaHam() { CLEAR_MAX = 5; }

    void InitSet() override;
    using MG_RoutineMain::isWaitingForPlayer;

    Ref<Object> GetKnife() const { return s_ItemObj; }
    float       GetCut() const { return m_fCut; }    // 0 to 1, of this slice

private:
    Routine opening() override;
    Routine play() override;
    void    stopPlay() override;

    void    SetPartIngred();
    void    followFinger();
    void    cutTo(float share);
    void    saw(bool isHeld);
    Routine serve();

    static constexpr int STRIPS = 20;

    Ref<Object>       s_PartIngredObj;
    List<Ref<Object>> m_objStrips;
    float             s_StartX = 0, s_EndX = 0, m_fCut = 0;
    float             m_fTaken = 0;    // where the finger lies on the knife
    bool              m_bHeld  = false;
};
