// Toss the food. A drag tips the pan away from the player, a flick back snaps it level: what lies in it flies up, turns over, and is done
// when it lands on its other side.
#pragma once
#include "engine/Component.hpp"
#include "game/MG/MG001/MG001_PanCollision.hpp"
#include "game/MG/MG001/MG001_Step.hpp"
#include "game/input/eTPSPEED.hpp"

class ktTouchCheck_SpdLine;
class task_ModelCircleJump;

class MG001_Turn : public MG001_Step {
public:
    static constexpr float c_fMoveCameraDistance = 150;
    static constexpr vec3  c_vec3PanMovePosition{0, 6, 10};    // tipped, it must stay clear of the stove

    // Tipping, away from the player (Front) or towards him: the farther the finger from where it took hold, the faster.
    static constexpr float c_fInputRotateXLimit = 320, c_fPanRotSpdMax = 150;    // pixels of a screen 640 high, for these speeds:
    static constexpr float c_fPanRotLimit_Front = 20, c_fPanRotLimit_Back = 15, c_fTiltPow = 3;
    static constexpr float c_fPanRotateXLimit          = 340;    // degrees: so far it can be tipped
    static constexpr float c_fPanRotateXLimit_InstLine = 348;    // ... and from here on it is time to flick

    // The flick
    static constexpr float c_fChkRotate        = 270;
    static constexpr float c_fRot_InputSupport = 350;                 // tipped at least so far, a slow hand does as well as a fast one
    static constexpr int   c_iHalfTurns = 1, c_iHalfTurns_Max = 3;    // of a sure flight; the second: after the fastest flick

    static constexpr float c_fWaitFrame        = 6;     // before it can have landed
    static constexpr float c_fHeightLimitMin   = 20;    // above it the camera goes along
    static constexpr float c_fAngVelocity_Help = 1;     // radians a second: in the air it never turns more slowly

    static constexpr SE c_sePanReturn = SE::SE_KYOTSU_TOBUOTO_HANYOU;

    void Release() override;
    void physicsStep() override;

private:
    enum : int { _TILT = 0, _RETURN = 1, _WAIT = 3 };    // tipping, snapping level, flying

    void prepare() override;
    bool isPrepared() override;
    void beginPlay() override;
    void play() override;
    bool isWaitingForPlayer() const override { return m_eGameProc == _TILT; }

    void awaitFlick();
    void tilt();
    void snapLevel(eTPSPEED speed);
    void watchFlight();
    void followFood();
    void showArrows(bool tilting, bool flicking);

    float panAngle() const;    // 0 to 360: tipped forwards it is below 360

    Ref<MG001_PanCollision>   m_cmpPanCollision;
    Ref<ktTouchCheck_SpdLine> m_clsInputLine;
    Ref<task_ModelCircleJump> m_clsMove;

    int                 m_eGameProc      = _TILT;
    _eMG001_PAN_HIT_DEF m_eStartHit      = _eMG001_PAN_HIT_DEF::_NONE;
    bool                m_bTouched       = false;    // a finger is tipping the pan
    float               m_fSavePosition  = 0;        // its height when it took hold
    float               m_fWaitCounter   = 0;
    bool                m_bIsModeExClear = false;    // of a lenient toss
    eTPSPEED            m_eTpSpeed       = eTPSPEED::NONE;
};
