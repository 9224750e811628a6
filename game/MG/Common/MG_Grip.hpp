// A spot of a food that the finger takes hold of and drags, which is heard. Its arrow lies there until it does, and comes again when it
// lets go: at once when that was in vain.
//
//     const auto grip = MG_Grip::Entry(shell, MG_LINE_PAT_YAJI_S, 0, 240);    // to the right
//     co_await playerTo([&] { return peelTo(grip->pulled()); });
//     grip->Release();
#pragma once
#include "engine/Component.hpp"
#include "game/Common/Yaji/MG_LINE_PAT_NO.hpp"

class MG_Line;

class MG_Grip : public Component {
public:
    // Degrees, counter-clockwise from the right; the length in pixels of a screen 640 high. The spot may move while it is dragged.
    static Ref<MG_Grip> Entry(Ref<Object> spot, MG_LINE_PAT_NO arrow, float rot, float length = 80);
    void                Release();

    void holdBy(Ref<Object> thing) { m_objHolds.push_back(thing); }    // a touch anywhere on this one takes hold, too
    void turnArrow(vec3 angles);                                       // it lies on a slope; else it is level

    float rot() const { return m_fRot; }
    bool  isHeld() const { return m_bHeld; }
    float slid() const { return m_fSlid; }        // in lengths, from where the finger came down; below 0 is the other way
    float pulled() const { return m_fPulled; }    // the farthest so far, 0 to 1: what came off stays off

    bool tugs(float share);    // it has been pulled so much further since the last yes: time for a sound

    // Of what is bent or waggled: -1 to 1, and it swings back when it is let go; and how often it was bent to the other side.
    float lean() const { return m_fLean; }
    int   bends() const { return m_iBends; }
    void  setBent(float ahead, float back) { m_fBentAhead = ahead, m_fBentBack = back; }    // it counts from there on

    void frame() override;

private:
    vec2 place() const;    // of the spot, in touch pixels
    bool isTouched() const;
    void bend();

    Ref<MG_Line>      m_scrMGLine;
    List<Ref<Object>> m_objHolds;
    vec2              m_vec2Start{0};    // of the finger, and how far it had pulled and bent before
    float             m_fBefore = 0, m_fLeant = 0;
    float             m_fRot = 0, m_fLength = 1;
    bool              m_bBothWays = false;    // so its arrow points
    bool              m_bHeld     = false;
    float             m_fLeast    = 0;    // of m_fSlid: a finger that rested there first moves back to where it pulls from
    float             m_fDrawn    = 0;    // the farthest from there, in this touch
    float             m_fSlid = 0, m_fPulled = 0, m_fTugged = 0, m_fLean = 0;
    float             m_fBentAhead = 0.6f, m_fBentBack = -0.6f;    // of m_fLean
    int               m_iBends = 0, m_iBendsBefore = 0, m_iSide = 0;
};
