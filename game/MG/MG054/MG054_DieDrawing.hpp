// Cut shapes out of a sheet of dough: tap a free spot, and waggle the cutter until the piece comes loose. A cut into an earlier hole or
// the border gives a moon, which rocks itself to sleep.
#pragma once
#include "game/MG/frames/MG_RoutineMain.hpp"
#include "game/model/ktModel_Camera.hpp"

class MG054_DieDrawing_Data;

class MG054_DieDrawing : public MG_RoutineMain {
public:
    int DIE_DRAWING_HOLE_MAX = 29;    // so many holes end the game, whatever came out of them
    int DIE_SHAKE_MAX        = 5;     // waggles that free a piece

    // Each waggle goes so far to the other side, and so far within one frame, in pixels of a screen 640 high.
    float DIE_SHAKE_LEN = 10;
    float DIE_SHAKE_SPD = 10;

    List<float> SLIDE_LEN{0, 0, 0};       // the cutter looks for room so far around by itself, on each rank
    bool        p_RollOutFlag = false;    // when nothing fits any more, the rest is rolled out anew

    // In 60ths of a second.
    float DOWN_CNT                     = 9;     // the cutter's way to where one taps
    float DIE_DRAWING_UP_KATA_ANIM_CNT = 20;    // it lifts the piece out
    float HOP_CNT                      = 24;    // onto the tray
    float DIE_NG_ANIM_CNT              = 60;    // a moon falls asleep
    float DIE_DRAWING_END_WAIT_CNT     = 60;

    float P_Y_DIE_KATA_OUT        = 20;       // the cutter lifts so high
    float DIV_X_DIE_DRAWING_SHAKE = 0.25f;    // it goes so far to the side
    float DIE_DRAWING_SHAKE_ANGLE = 5;
    float READY_SIZE              = 0.58f;    // of a piece on the tray

    MOVE_CAMERA_PARA LAST_CAMERA_DATA;

    // Given by the scene.
    Ref<Object>       p_RestPos;    // of the cutter
    Ref<Object>       p_HintPos;    // on the sheet: the next piece fits there
    List<Ref<Object>> p_Places;     // on the tray

    MG054_DieDrawing() { CLEAR_MAX = 8; }

    void Load() override;
    void InitSet() override;

    using MG_RoutineMain::isWaitingForPlayer;
    const Ref<MG054_DieDrawing_Data>& data() const { return s_GameData; }
    bool                              isShaking() const { return m_shaking; }
    bool                              isFree(vec3 place) const;    // a piece comes out there

private:
    Routine opening() override;
    Routine play() override;
    void    stopPlay() override;

    Routine choosePlace();
    Routine cut();
    Routine shake();
    void    knock(bool isOnTheRight) const;
    Routine liftOut();
    Routine carryOff(Ref<Object> piece, Ref<Object> place);
    Routine rockToSleep();
    Routine rollOutAgain();
    Routine finish();
    Routine moveCutter(vec3 place, float height, float length);

    bool KataCheck(vec3 place, float width) const;
    bool findFree(vec3& place, float reach) const;
    bool pointToRoom();

    Ref<MG054_DieDrawing_Data> s_GameData;
    Template<>                 p_ShockEffect;
    Ref<Object>                m_piece;    // in the cutter
    List<Ref<Object>>          m_holes, m_done;
    int                        s_HoleNum = 0;    // also those of a sheet that was rolled out anew
    Running                    m_resting;
    vec3                       m_place{0};    // of this cut
    bool                       m_clean = false, m_shaking = false;
};
