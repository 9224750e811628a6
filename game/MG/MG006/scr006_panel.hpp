// The flower behind the bowl holds up what is wanted next. It loses a petal now and then; at last it loses patience.
#pragma once
#include "game/MG/frames/MG_Helper.hpp"

class scr006_panel : public MG_Helper {
public:
    // In 60ths of a second.
    float JUMP_FRAME  = 10;
    float METER_MAX   = 720;    // until the last petal has gone
    float SCALE_FRAME = 16;     // of one warning

    int  WARNING_MAX = 3;
    vec3 SCALE_MIN{1.3f, 0.8f, 1.3f};

    // Given by the scene.
    vec3              POS_START{0};    // hidden behind the bowl; POS_SET is where it stands in the scene
    List<Ref<Object>> OBJ_PANEL;       // its petals
    Ref<Object>       POS_FOOD;

    void Change_Food(Ref<Object> model);    // takes the place of the last wish

    void Set_MoveIn() { act(func_MoveIn()); }    // until it has left without its wish
    void Set_FadeOut();
    void Set_AnimPlay(bool isWaiting) { m_bPlay = isWaiting; }    // no: it holds its breath

    bool  IsUp() const;
    bool  IsWarning() const { return !IsEnd() && m_fTimer >= METER_MAX; }    // it has no petal left
    bool  IsLeaving() const { return IsWarning() && m_bPlay; }               // nothing makes it wait
    float Get_Timer() const { return m_fTimer; }                             // how long it has waited

    void created() override;

private:
    Routine func_MoveIn();
    void    wither(const List<Ref<Object>>& petals) const;
    Routine warn();
    void    duck();

    vec3        POS_SET{0};
    Ref<Object> m_objModel;
    float       m_fTimer = 0;
    bool        m_bPlay  = true;
};
