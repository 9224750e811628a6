// Takes an object to a new place, turn, size, colour or alpha, all in the same time, once or there and back:
//
//     const Ref<ktTween> tween = ktTween::Initialize(lid, true, true);
//     tween->TranslateRelativeY(5);
//     tween->OutTime(0.3f);
//     tween->Execute();
#pragma once
#include "engine/Component.hpp"
#include "engine/movement/Tween.hpp"

#include <array>

enum class eTWEEN_STAT { IDLE, START, EXEC, END };

class ktTween : public Component {
public:
    // reset: lands exactly on its targets, also when released early. release: goes by itself after a callback of the caller's own.
    static Ref<ktTween> Initialize(Ref<Object> obj, bool reset, bool release, bool bLocal = false);
    static Ref<ktTween> Initialize(Ref<Object> obj, const char* name, bool reset, bool release, bool bLocal = false);
    static std::string  GenaratedID();

    void setLocal() { m_bLocal = true; }    // positions count in the parent's space, not in the world
    void LoopCount(int cnt);                // so many times there and back; below 0: for ever
    void Delay(float frm);                  // seconds, counted from now
    void time(float tm, Ease easeType);     // seconds for one way
    void LinerTime(float tm) { time(tm, Ease::LINEAR); }
    void InTime(float tm) { time(tm, Ease::SINE_IN); }
    void OutTime(float tm) { time(tm, Ease::SINE_OUT); }
    void InOutTime(float tm) { time(tm, Ease::SINE_IN_OUT); }

    // In place of removing itself at the end. The callback may set new targets and call Execute again.
    void CallBack(Call<void(Ref<ktTween>)> fnc) { m_CallBack = fnc; }
    void SetUserData(int data) { m_UserData = data; }
    int  GetUserData() const { return m_UserData; }

    // Targets. Angles count in the world and do not wrap; relative forms add, also for the scale.
    void Translate(vec3 position) { aimAt(TRANS_X, position); }
    void Translate(float x, float y, float z) { Translate({x, y, z}); }
    void TranslateX(float value) { aimAt(TRANS_X, value); }
    void TranslateY(float value) { aimAt(TRANS_Y, value); }
    void TranslateZ(float value) { aimAt(TRANS_Z, value); }
    void TranslateRelative(vec3 offset) { aimBy(TRANS_X, offset); }
    void TranslateRelative(float x, float y, float z) { TranslateRelative({x, y, z}); }
    void TranslateRelativeX(float offset) { aimBy(TRANS_X, offset); }
    void TranslateRelativeY(float offset) { aimBy(TRANS_Y, offset); }
    void TranslateRelativeZ(float offset) { aimBy(TRANS_Z, offset); }

    void Rotate(vec3 angles) { aimAt(ROTATE_X, angles); }
    void Rotate(float x, float y, float z) { Rotate({x, y, z}); }
    void RotateX(float value) { aimAt(ROTATE_X, value); }
    void RotateY(float value) { aimAt(ROTATE_Y, value); }
    void RotateZ(float value) { aimAt(ROTATE_Z, value); }
    void RotateRelative(vec3 offset) { aimBy(ROTATE_X, offset); }
    void RotateRelative(float x, float y, float z) { RotateRelative({x, y, z}); }
    void RotateRelativeX(float offset) { aimBy(ROTATE_X, offset); }
    void RotateRelativeY(float offset) { aimBy(ROTATE_Y, offset); }
    void RotateRelativeZ(float offset) { aimBy(ROTATE_Z, offset); }

    void Scale(vec3 scale) { aimAt(SCALE_X, scale); }
    void Scale(float x, float y, float z) { Scale({x, y, z}); }
    void ScaleX(float value) { aimAt(SCALE_X, value); }
    void ScaleY(float value) { aimAt(SCALE_Y, value); }
    void ScaleZ(float value) { aimAt(SCALE_Z, value); }
    void ScaleRelative(vec3 offset) { aimBy(SCALE_X, offset); }
    void ScaleRelative(float x, float y, float z) { ScaleRelative({x, y, z}); }
    void ScaleRelativeX(float offset) { aimBy(SCALE_X, offset); }
    void ScaleRelativeY(float offset) { aimBy(SCALE_Y, offset); }
    void ScaleRelativeZ(float offset) { aimBy(SCALE_Z, offset); }

    // Of the object's own renderer. The colour forms leave alpha alone.
    void ColorR(float value) { paint(COLOR_R, value); }
    void ColorG(float value) { paint(COLOR_G, value); }
    void ColorB(float value) { paint(COLOR_B, value); }
    void ColorRedRelative(float offset) { aimBy(COLOR_R, offset); }
    void ColorGreenRelative(float offset) { aimBy(COLOR_G, offset); }
    void ColorBlueRelative(float offset) { aimBy(COLOR_B, offset); }
    void Color(float r, float g, float b, float a);
    void ColorRelative(float r, float g, float b, float) { aimBy(COLOR_R, vec3(r, g, b)); }
    void Alpha(float value, bool children = false);    // children: the direct ones too
    void AlphaWithChildren(float value) { Alpha(value, true); }
    void AlphaRelative(float offset) { aimBy(ALPHA, offset); }

    void        Execute() { m_eStat = eTWEEN_STAT::START; }
    void        Release();
    static void defCallBack(Ref<ktTween> tween);

    eTWEEN_STAT m_eStat = eTWEEN_STAT::IDLE;

    void frame() override;

private:
    enum Channel {
        TRANS_X,
        TRANS_Y,
        TRANS_Z,
        ROTATE_X,
        ROTATE_Y,
        ROTATE_Z,
        SCALE_X,
        SCALE_Y,
        SCALE_Z,
        COLOR_R,
        COLOR_G,
        COLOR_B,
        ALPHA,
        CHANNELS
    };
    struct Track {
        bool  active = false;
        float from   = 0;
        float to     = 0;
        float value  = 0;
    };

    float present(Channel channel) const;
    void  aimAt(Channel channel, float target);
    void  aimAt(Channel first, vec3 target);
    void  aimBy(Channel channel, float offset) { aimAt(channel, present(channel) + offset); }
    void  aimBy(Channel first, vec3 offset);
    void  paint(Channel channel, float target);

    void                           startLeg();
    void                           endLeg();
    void                           finish();
    void                           apply(bool snap);
    void                           applyColour();
    void                           snapColour();
    bool                           anyActive(Channel first, int count) const;
    template <class Vector> Vector withTracks(Vector vector, Channel first) const;

    std::array<Track, CHANNELS> m_Tracks;
    std::string                 m_name;
    Ease                        m_eMode       = Ease::LINEAR;
    float                       m_Time        = 0;
    float                       m_Delay       = 0;
    int                         m_LoopCnt     = 0;    // legs still to go
    int                         m_UserData    = 0;
    bool                        m_bReset      = false;
    bool                        m_bRelease    = false;
    bool                        m_bLocal      = false;
    bool                        m_bAlphaChild = false;
    bool                        m_Up          = false;    // the leg is over
    Call<void(Ref<ktTween>)>    m_CallBack;
};
