// The froth that rises in the pot while too many blobs are at its rim, and runs over in the end.
#pragma once
#include "engine/Component.hpp"

class Animator;

class MG032_Aku_00 : public Component {
public:
    static constexpr int   c_iCnt_Bigin   = 5;      // with so many blobs it neither rises nor sinks
    static constexpr float c_fFrm_OverMax = 300;    // until it runs over, with twice as many
    static constexpr float c_fHeight      = 2;

    // Given by its template: "rises", which is led from empty to full, and "over".
    Ref<Animator> m_cmpAnimator;

    void  SetNgCount(int blobs) { m_iNgCnt = blobs; }
    bool  IsOver() const { return m_bOver; }
    float GetHeight() const;    // of the froth; the blobs ride on it

    void start() override;
    void frame() override;

private:
    float m_fOverCount = 0;
    int   m_iNgCnt     = 0;
    bool  m_bOver      = false;
};
