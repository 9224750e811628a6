// One thing to do at the pan. All of them begin and end alike: the camera glides there, the kitchen timer comes in, the player works until
// it is done or the timer rings, and success is enjoyed for a second.
#pragma once
#include "engine/Component.hpp"

class MG001_Humburg;
class MG001_Main;
class ktMoveCamera;
class zefaTimer;

class MG001_Step : public Component {
public:
    static constexpr float c_fCameraMoveFrame = 30;
    static constexpr float c_fWaitCountMax    = 60;

    void         Initialize(Ref<MG001_Main> in_cmpMain, float in_fTimeMax);    // seconds
    virtual void Release();                                                    // what it has shown goes

    bool IsEnd() const { return m_eProc == _END; }
    bool IsTimeOver() const { return m_eProc == _TIME_OVER; }

    void frame() override;

protected:
    enum : int { _CAMERA_MOVE = 0, _APP_METER = 1, _PLAY = 2, _SUCCESS = 3, _END = 4, _TIME_OVER = 5 };

    virtual vec3 timerPlace() const;                            // on the screen
    virtual void prepare() = 0;                                 // sends the camera on its way
    virtual bool isPrepared() { return true; }                  // apart from the camera
    virtual void showMeter() {}                                 // comes in together with the timer
    virtual void beginPlay() {}                                 // the timer runs
    virtual void play() = 0;                                    // each frame, until it calls succeed()
    virtual bool isWaitingForPlayer() const { return true; }    // only then can the timer end it
    virtual void enjoy() {}                                     // each frame of the second after that
    virtual bool isSettled() { return true; }                   // nothing is on its way any more

    void moveCamera(float distance, vec3 place);
    void succeed();

    Ref<MG001_Main>    m_cmpMain;
    Ref<MG001_Humburg> m_cmpHumburg;
    Ref<zefaTimer>     m_cmpTimer;
    int                m_eProc = _CAMERA_MOVE;

private:
    Ref<ktMoveCamera> m_clsMoveCamera;
    float             m_fHeartWaitCounter = 0;
};
