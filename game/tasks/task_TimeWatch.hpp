#pragma once
#include "engine/Component.hpp"
#include "engine/look/Sprite.hpp"
#include "game/core/ktSysDef.hpp"

class task_Number_CountDown;

// A stopwatch that counts seconds down, goes out of sight before zero and counts on unseen: the player has to feel the rest.
class task_TimeWatch : public Component {
public:
    static constexpr float c_fAppTime       = 60;      // frames that each number shows
    static constexpr float c_fAssertTime    = -120;    // so far past zero it is too late
    static constexpr float c_fFadeFrame     = 12;
    static constexpr float m_fDefBoardScale = 1;
    static constexpr vec3  c_vec3CntDwnPosition{0, 0, -1};

    Template<>   m_resCountDown;
    List<Sprite> m_resBoards;

    // start, vanish: seconds.
    static Template<>          Load();
    static Ref<task_TimeWatch> Entry(Ref<Object> res, Ref<Object> parent, vec3 pos, int start, int vanish);
    static Ref<task_TimeWatch> EntryCom(Ref<Object> res, Ref<Object> parent, vec3 pos, int start, int vanish, eSYS_LAYER_DEF layer);

    void  Release() { destroy(object); }
    void  SetPosition(vec3 pos) { object->position = pos; }
    void  SetScale(float scl) { m_fDefScale = scl; }    // of the number; before its first frame
    void  SetStop();
    float GetCount() const { return m_fCounter; }    // frames that are left; below 0 after the time
    bool  IsAssert() const { return m_iProc == c_iProcAssert; }

    void start() override;
    void frame() override;

private:
    enum : int { c_iProcRun = 0, c_iProcStop = 1, c_iProcAssert = 2 };

    void vanish();

    int                        m_iProc        = c_iProcRun;
    float                      m_fCounter     = 0;
    int                        m_iStartSecond = 0, m_iVanishSecond = 0;
    Ref<Object>                m_objBoard;    // none once it is sent away
    Ref<task_Number_CountDown> m_cmpCountDown;
    eSYS_LAYER_DEF             m_eLayer    = eSYS_LAYER_DEF::eL_2D_COM;
    float                      m_fDefScale = 2;
};
