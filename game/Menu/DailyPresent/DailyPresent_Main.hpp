// The guest's daily present: three coins for whoever has fewer than ten. Its owner waits for IsEnd() and releases it; it closes itself.
#pragma once
#include "game/kitchen/Menu_Window.hpp"

class ktFontText;
class task_DispCoin;

class DailyPresent_Main : public Menu_Window {
public:
    static constexpr int c_iAddCoinNum     = 3;
    static constexpr int c_iNoAddCoinLimit = 10;

    Template<>      m_resBlackBoard, m_resCoin;
    Ref<ktFontText> m_cmpLinkedFont_Title, m_cmpLinkedFont_Sentence;
    Ref<Object>     m_cmpLinkedPapaIcon;

    float c_fSpd_PapaYureru = 45, c_fPara_PapaYureru = 45;    // degrees a second, and to each side

    static Ref<DailyPresent_Main> Entry(Template<> res, Ref<Object> parent, float x, float y, float z);    // none with ten coins or more
    static Ref<DailyPresent_Main> GetComponent(Ref<Object> obj) { return obj->get<DailyPresent_Main>(); }

private:
    enum class eDAILY_PRESENT_PROC { _PRE_DIRECTION, _WAIT_DIRECTION, _WAIT_TOUCH, _END, _MAX };
    using enum eDAILY_PRESENT_PROC;

    void Ready() override;
    void Run() override;
    void ChildOut() override;
    void Delete() override;
    void CallBack_AppCoin();

    eDAILY_PRESENT_PROC m_eProc = _PRE_DIRECTION;
    vec3                m_vec3Pos_Init{0};
    Ref<Object>         m_objBlackBoard;
    Ref<task_DispCoin>  m_cmpDispCoin;
};
