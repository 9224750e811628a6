// Roll up sponge sheets, each with one smooth swipe. The rolls are piled up like wood. Who swipes too wildly breaks one.
#pragma once
#include "game/MG/frames/MG_RoutineMain.hpp"
#include "game/model/ktModel_Camera.hpp"

class eff_PT_LightEx;
class ktTouchCheck_SpdLine;

class MG126_Maku : public MG_RoutineMain {
public:
    // In 60ths of a second and units.
    float HAND_IN_CNT        = 20;
    float OK_CAMERA_CNT      = 60;
    float NG_CAMERA_CNT      = 20;
    float EFFECT_WAIT_CNT    = 30;    // a good roll is looked at
    float END_WAIT_CNT       = 60;    // after a broken one, and at the end
    float LAST_MOVE_ANIM_CNT = 60;    // the roll's way onto the pile
    float DIV_Y_LAST_JUNP    = 30;
    vec3  HAND_START_POS{0, 0, 50};

    float FINGER_LENGTH = 40;      // a finger that goes so far would roll up all of it,
    float FINGER_MAX    = 0.2f;    // ... but does no more than this: the swipe does the rest
    float PILED_SIZE    = 0.6f;
    float HAND_ASIDE    = 3;    // how much wider apart the hands are than in their moves

    MOVE_CAMERA_PARA BASE_CAMERA_DATA{120.7f, {0, 0, 0}, {300, 0, 0}};
    MOVE_CAMERA_PARA OK_CAMERA_DATA{120.7f, {0, 0, -6}, {300, 0, 0}};
    MOVE_CAMERA_PARA NG_CAMERA_DATA{101.1719f, {-0.3f, 4.8f, -5.2f}, {320.6f, 47.4f, 0}};
    MOVE_CAMERA_PARA END_CAMERA_DATA{120.7f, {0, 6, -6}, {320, 0, 0}};

    // Given by the scene.
    Template<>          p_IngredData;         // the flat sheet
    Template<>          p_IngredAfterData;    // what it becomes
    Template<>          p_IngredNGData;       // ... or that
    Ref<Object>         p_Bat;                // the tray; the sheet lies at its zero
    Ref<Object>         p_HandL, p_HandR;
    List<Ref<Object>>   p_PilePlaces;
    Ref<Object>         p_Climber;       // always wants to sit on top
    Ref<eff_PT_LightEx> p_EffectTask;    // flashes over a good roll

    MG126_Maku() { CLEAR_MAX = 5; }

    void InitSet() override;

    using MG_RoutineMain::isWaitingForPlayer;
    Ref<Object> sheet() const { return m_objSheet; }
    int         GetClearNum() const { return s_ClearNum; }

private:
    enum MG126_ANIM_ { OK, NG };

    Routine opening() override;
    Routine play() override;
    void    stopPlay() override;

    Routine bringSheet();
    Routine waitForSwipe();
    Routine rollUp();
    Routine pile(Ref<Object> roll, int number);
    Routine tear();

    void        SetKiji();
    Ref<Object> replaceSheet(Template<> with);
    void        takeHold();
    void        letGo();
    void        moveHands(vec3 place);
    void        show(MG126_ANIM_ move, float from, float speed);
    float       followFinger();

    Ref<Object>               m_objSheet;
    Ref<ktTouchCheck_SpdLine> s_LineCommand;
    Running                   m_piling;
    float                     m_fFingerStart = 0, m_fRolled = 0;
    bool                      s_NgFlag = false;
};
