// What floats in a pot or pan: everything that hangs below this object. It bobs, drifts round with the broth, and makes way for its
// neighbours and for the spoon. What is shown high above the broth falls in.
#pragma once
#include "engine/Component.hpp"

class MG_PotFood : public Component {
public:
    // Frames are 60ths of a second.
    float       m_fRadius      = 8.5f;    // how far from the middle a piece may go
    float       m_fRoom        = 1.8f;    // of a piece of size 1, to each side
    float       m_fSpoonRoom   = 2.2f;
    float       m_fBob         = 0.25f;
    float       m_fLongestTurn = 2;          // degrees a frame
    float       m_fCalm        = 0.01f;      // so much of them is lost in each frame
    float       m_fFollow      = 0.01f;      // so much nearer the broth comes in each frame to the speed it is stirred to
    float       m_fGather      = 0.0005f;    // draws the pieces to the middle
    Ref<Object> m_objSpoon;

    void  AddSpeed(float degrees);    // clockwise, as one sees it from above: above 0
    float GetSpeed() const { return m_fSpeed; }
    void  Hop(float speed);                                   // all pieces
    void  Replace(Ref<Object> piece, Ref<Object> another);    // swims on in its stead

    void frame() override;

private:
    struct Piece {
        Ref<Object> thing;
        vec2        way{0};       // a frame
        float       rise  = 0;    // a frame
        float       phase = 0;    // of its bobbing
        vec3        place{0};     // without it
    };

    void gather();
    void drift(float frames);
    void keepApart(Piece& piece, vec2 from, float room, float share);
    void show();

    List<Piece> m_Pieces;
    float       m_fSpeed = 0, m_fTarget = 0, m_fTime = 0;
};
