// The spoon in a pot. It hangs below the middle of the pot and follows the finger round, always as far from there. When the finger leaves,
// it runs on to its place of rest, or stays.
#pragma once
#include "engine/Component.hpp"

class MG_PotFood;

class MG_PotSpoon : public Component {
public:
    float m_fRotWidth  = 5;        // from the middle
    float m_fRotRest   = 180;      // degrees; 0: at +x, 90: at +z
    float m_fRotSpeed  = 12.5f;    // degrees in a 60th of a second, on its way back
    float m_fRotFollow = 25;       // ... and behind the finger
    float m_fSwirl     = 0.6f;     // what one round adds to the turning of the food

    bool m_bStay = false;

    Ref<Object>     m_objTpChecker;    // where a finger moves it
    Ref<MG_PotFood> m_cmpFood;

    void SetRest(bool in_bRest) { m_bRest = in_bRest; }    // whatever the finger does
    bool IsAtRest() const;

    void start() override { m_fRotate = m_fRotRest; }
    void frame() override;

private:
    void  runToRest();
    float turnBy(float way, float most);

    float m_fRotate = 0;
    float m_fWay    = -1;    // it went round: clockwise, as one sees it from above
    bool  m_bRest   = true;
};
