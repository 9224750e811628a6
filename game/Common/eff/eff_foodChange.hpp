#pragma once
#include "engine/Component.hpp"

class task_ModelCircleJump;

// One food turns into the next: a cloud leaps across the screen in two arcs, trailed by its echoes, and scatters small ones where it bounces.
class eff_foodChange : public Component {
public:
    Template<> RES_EFFECT;
    int        FOLLOW_MAX = 0;    // echoes
    int        SPLASH_MAX = 0;    // small clouds

    static Ref<Object> Entry(Template<> in_resModel);

    void start() override;
    void frame() override;

private:
    enum : int { LEAP_IN = 0, FALLING = 10, LEAP_OUT = 20, LEAVING = 100 };

    struct Footprint {
        vec3 position, angles;
    };

    Ref<Object> addCloud(vec3 place, float scale, float alpha);
    void        drawEchoesAlong();
    void        Set_Sprite();

    int                       m_iProc = LEAP_IN;
    List<Ref<Object>>         m_objEffect;    // the leader, then its echoes
    List<Footprint>           m_history;      // of the leader, one for each frame, the newest first
    Ref<task_ModelCircleJump> m_scrCircleJump;
    float                     m_fEdgeX = 0;    // just outside the view
};
