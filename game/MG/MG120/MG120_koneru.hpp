// Knead the dough: push it away and pull it back, the faster the better. Then the hands lift it, and a flick claps it on the board.
#pragma once
#include "game/MG/frames/MG_RoutineMain.hpp"
#include "game/input/eTPSPEED.hpp"
#include "game/model/ktModel_Camera.hpp"

class Animator;
class MG_Meter;
class eff_PT_LightEx;
class ktMoveCamera;
struct MG120_MOVE;

// What is kneaded in one variant.
struct MG120_Dough {
    Ref<Object> IngredObj;     // hidden until then
    Ref<Object> m_objSplat;    // thrown too hard
    Ref<Object> m_objRough;    // lumps that kneading smooths
};

class MG120_koneru : public MG_RoutineMain {
public:
    int METER_MAX  = 25;    // one for each push and pull, and one for each clap
    int m_MaxMove  = 4;     // pushes and pulls before the dough is lifted
    int STROKE_LEN = 80;    // pixels of a screen 640 high, in one go

    // Who goes on at once gets faster hands: the pause that does it, in seconds, becomes shorter by CMB_MINUS until the combo is full.
    float CMB_MAX      = 10;
    float CMB_FRM      = 0.5f;
    float CMB_MINUS    = 0.25f;
    float CMB_DOWN_FRM = 1 / 6.f;    // each so much longer takes one off
    float ANM_SPD_DEF = 1, ANM_SPD_PLS = 4;

    List<float> SPD_SLOW{666, 666, 666};    // the slowest flick that claps it on the board, in pixels a second, on each rank

    float LIFT_Y         = 15;
    float ER_JUMP_HEIGHT = 30;    // dough that was thrown too hard leaps aside,
    float ER_HAND_HEIGHT = 10;    // ... and the hands go after it

    // Seconds.
    float LIFT_TIME     = 0.5f;
    float ER_WAIT_TIME  = 1;       // that dough collects itself,
    float RETURN_TIME   = 0.5f;    // ... and leaps back
    float END_WAIT_TIME = 2;

    vec3 SHAKE_LEN{3, 0, 0};    // of the view, when the dough claps down

    vec2 EFF_C_KIRA_SIZE{200, 200}, EFF_C_KIRA_POS{0};    // of the ring of twinkles: half its width and height, and its middle

    MOVE_CAMERA_PARA END_CAMERA_DATA;

    // Given by the scene.
    Ref<Object>       OBJ_BOARD;
    Ref<Object>       m_objLifted;    // moves dough and hands
    List<MG120_Dough> p_Obj;          // of each variant
    Ref<Object>       HandObjL, HandObjR;
    List<Ref<Object>> m_objNeighbours;     // hop when it claps, and each time one of them
    Ref<Object>       m_objTower;          // ... onto this,
    List<Ref<Object>> m_objTowerPlaces;    // ... higher and higher

    Ref<eff_PT_LightEx> m_FaseKira;    // flashes when it is kneaded enough for a throw
    Template<>          HitEffect;     // where it has hit the board

    MG120_koneru() { p_TimeLimit = 2100; }

    void InitSet() override;

    using MG_RoutineMain::isWaitingForPlayer;
    Ref<Object> dough() const { return IngredObj; }
    bool        isLifted() const { return s_bThrow; }
    float       combo() const { return s_fCombo; }

private:
    Routine opening() override;
    Routine play() override;

    Routine knead(const MG120_MOVE& move, float way, bool isKnown);
    void    culcCombo();
    Routine lift();
    Routine waitForThrow();
    Routine fall(float length);
    Routine clap();
    void    flop();
    Routine splatter();
    Routine mark();
    Routine spatter();
    void    show(const MG120_MOVE& move, float from, float speed);
    void    openHands(float distance);
    void    addPoint();
    void    bang();
    void    puff();
    Routine hop(Ref<Object> neighbour);

    Ref<Object>       IngredObj, m_objSplat, m_objRough;
    Ref<ktMoveCamera> m_pFollowCamera;
    Ref<MG_Meter>     m_Meter;
    Ref<Animator>     m_clsAnimator, m_clsHandAnimatorL, m_clsHandAnimatorR;
    Template<>        m_ResEXP, m_resBicha;
    eTPSPEED_SIMPLE   s_nThrowResult = eTPSPEED_SIMPLE::NONE;
    float             s_fCombo = 0, s_fCmbFrm = 0;
    int               m_iTower = 0;
    bool              s_bThrow = false;
};
