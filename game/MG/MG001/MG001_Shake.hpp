// Slide the pan to and fro, so that nothing sticks. Each stroke that is long enough counts once.
#pragma once
#include "engine/Component.hpp"
#include "game/MG/MG001/MG001_Step.hpp"
#include "game/Sound/SoundManagerTable.hpp"

class MG001_Shake : public MG001_Step {
public:
    static constexpr float c_fShakePowerMax_Const = 700, c_fInputLenMax_Const = 100;    // needed, and added by each stroke
    static constexpr float c_fInputLenMax       = 100;    // pixels of a screen 640 high: the pan follows no farther
    static constexpr float c_fInputPointLenMax  = 50;     // ... and a stroke counts from here on
    static constexpr float c_fInputSavePow      = 4;      // pixels for each unit of the pan's way
    static constexpr float c_fDefCameraDistance = 125;

    static constexpr SE c_seKaesu = SE::SE_KYOTSU_FRYING_PAN_KAESU;

    void Release() override;
    void physicsStep() override;

private:
    void prepare() override;
    void showMeter() override;
    void beginPlay() override;
    void play() override;

    void follow(float height);
    void turnStroke(int way);

    float m_fShakePower = 0;
    bool  m_bFirstTouch = false;            // a finger is sliding the pan
    bool  m_bAddPoint   = false;            // this stroke has counted
    int   m_iMoveFlag   = 0;                // 1: up the screen, -1: down
    float m_fFirstTp = 0, m_fLastTp = 0;    // the finger's height where the stroke began, and in the last frame
    float m_fTargetPosition = 0;            // the pan's z
};
