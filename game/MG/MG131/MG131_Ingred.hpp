// A bag of potato sticks and flour, on the finger. Each time the finger turns round, they tumble, and more of the flour clings to them.
#pragma once
#include "engine/Component.hpp"

class tool_hukuro_00_00;

class MG131_Ingred : public Component {
public:
    int   c_iWarningShakeCntMax = 5;     // wild strokes without a rest, and the bag flies out of the hand
    float c_fFrm_WarningReset   = 30;    // ... as long as this

    List<float> c_fFrm_Fast{10, 10, 10};    // a long stroke that takes less is too wild, on each rank

    float c_fUnitsPerPixel = 0.057f;
    vec2  c_vec2Range{13, 8};    // so far aside, and so high

    // Given by the scene.
    Ref<Object>            m_objHeld;                 // all of it, as it hangs on the finger
    Ref<Object>            m_objTouch, m_objGuide;    // where it is touched, and where the arrow lies
    Ref<Object>            m_objTurned;               // about its middle
    Ref<tool_hukuro_00_00> m_cmpTool;
    Ref<Object>            m_objSticks, m_objFlour, m_objPuff;

    void  fill();               // the sticks drop in from above
    void  close();              // it is open until then
    bool  shake(vec2 slid);     // each frame in which it is held: the finger's way in pixels. True: it has turned round
    void  coat(float share);    // of all the shaking
    float GetDirect() const;    // degrees, counter-clockwise from the right: of this stroke

    bool isWild() const { return m_bWild; }    // so was the last stroke
    bool IsWarningEnd() const { return m_iWarningShakeCounter >= c_iWarningShakeCntMax; }
    void calm();                           // all that was wild is forgotten
    void comeHome() { m_bHome = true; }    // until it is shaken again

    void start() override;
    void frame() override;

private:
    static constexpr int NONE = -1, EIGHTHS = 8;

    struct Place {
        vec3  at;
        float turn;
    };

    bool hasTurned();
    void judge();
    void tumble();
    void placeSticks();

    List<Place> m_places;                   // of the sticks
    float       m_fSide = 1, m_fTip = 1;    // to which side they tip, -1 or 1, and how far they are
    float       m_fHop    = 0;
    float       m_fMiddle = 0, m_fBob = 0;    // about which it turns and bobs
    int         m_eDirect = NONE;             // in eighths of a turn
    vec2        m_vec2Way{0};                 // since it was last looked at
    vec2        m_vec2Speed{0};
    float       m_fLength = 0, m_fFrm = 0;    // of this stroke
    float       m_fFrm_Rest            = 0;
    int         m_iWarningShakeCounter = 0;
    bool        m_bWild                = false;
    bool        m_bHome                = true;
};
