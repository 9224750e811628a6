// Stands in for a mini-game that is not there: shows the step's picture, takes its food, and ends well at the first touch.
#pragma once
#include "game/MG/Common/MG_Main.hpp"

class ktFontText;
class Renderer;

class MG_Soon : public MG_Main {
public:
    int TIME_LIMIT = 900;    // then it goes on without a touch

    Ref<Object>     m_objCard;    // hidden until the countdown is over
    Ref<Renderer>   m_compPicture;
    Ref<ktFontText> m_compText;
    Ref<Object>     m_objDish;    // what the food goes into

    void InitSet() override;
    void StartSet() override;
    void JustStart() override;
    void MainFunc() override;
    void ResultSet() override;

private:
    enum : int { START = 0, WAIT_TOUCH = 10, ENDED = 99 };

    int m_sProc = START;
};
