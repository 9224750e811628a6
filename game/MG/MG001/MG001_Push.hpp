// Press the food flat: hold the finger on it until the gauge is full, and let go. Held on for too long, it bursts.
#pragma once
#include "engine/Component.hpp"
#include "game/MG/MG001/MG001_Step.hpp"
#include "game/Sound/SoundManagerTable.hpp"

class MG001_Push : public MG001_Step {
public:
    static constexpr float c_fMaxPower = 500;                                                 // at twice this it bursts
    static constexpr float c_fAddPower = c_fMaxPower / 90, c_fDecPower = c_fMaxPower / 12;    // for each 60th of a second
    static constexpr float c_fOverCntMax     = 30;                                            // it can be held so long at full power
    static constexpr float c_fSquash         = 0.1f;                                          // at full power
    static constexpr float c_fCameraDistance = 85;
    static constexpr vec3  c_vec3Pos_Camera{74.04176f, 10, 0};          // the food's place: the pan may still be on its way down
    static constexpr vec3  c_vec3Ofs_LightEx{0, 100, 0};                // of the flash, on the screen: a finger lies on the food
    static constexpr float c_fBuruBuruTime = 5, c_fBuruBuruRot = 20;    // the last warning: it trembles about y

    static constexpr SE c_seYakuOneShot = SE::SE_KYOTSU_YAKU_ONESHOT_KYOU;
    static constexpr SE c_seKaesu       = SE::SE_KYOTSU_FRYING_PAN_KAESU;

    bool IsSuccess() const { return m_bSuccess; }

    void Release() override;

private:
    enum : int { _PUSH = 0, _PUSH_OVER = 1, _FAILURE = 2 };

    void prepare() override;
    void showMeter() override;
    void beginPlay() override;
    void play() override;
    void enjoy() override;
    bool isWaitingForPlayer() const override { return m_eGameProc != _FAILURE; }
    bool isSettled() override;

    void press();
    void overPress();
    void letGo();
    void burst();
    void showPower();
    void squash();

    int   m_eGameProc  = _PUSH;
    float m_fPower     = 0;
    float m_fOverCount = 0, m_fOverCounter = 0;    // held at full power; within one tremble
    float m_fTurn   = 0;                           // the food's own angle, about which it trembles
    bool  m_bPushed = false, m_bPreSuccess = false, m_bSuccess = false;
};
