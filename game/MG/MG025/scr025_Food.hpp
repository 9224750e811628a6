// What is chopped. It has several looks, from whole pieces to the finest bits, and each chop brings it a little nearer to the next one.
#pragma once
#include "engine/Component.hpp"
#include "game/Common/eff/eff_PT_Common.hpp"

class scr025_Food : public Component {
public:
    // In 60ths of a second.
    int   CHOP_MAX          = 30;    // chops until it is fine
    float CHOP_FRAME        = 6;
    float SLOW_FRAME        = 24;                      // for each chop
    vec3  CHOP_EFF_SCALE    = {1.05f, 0.9f, 1.05f};    // under the knife
    float FIRST_IN_WAIT_CNT = 30;                      // from one piece to the next
    vec3  EFF_FOOD_OFS      = {0, 2, 0};
    float EFF_FADE_FRAME    = 10;                 // one look passes into the next
    vec3  FIRST_SIZE{1.12f}, LAST_SIZE{0.95f};    // of each look, while it is chopped

    // Given by the template.
    List<Ref<Object>> RES_PIECE;         // come in one after the other, and are the first look; none: the next look comes in
    List<Ref<Object>> RES_MODEL;         // the looks that follow
    eRES_EFF_PT       RES_EFF_FOOD{};    // bits that fly

    static Ref<scr025_Food> Entry(Ref<Object> in_objParent, Template<scr025_Food> in_res);

    Routine func_Start();
    float   Set_Chop();     // the share that is done
    Routine func_Leap();    // all of it jumps up, and comes down in a neat heap

    void frame() override;

private:
    Routine land(Ref<Object> piece);

    void Set_Model(float done);
    void Set_FadeModel();

    int        m_iLanded = 0;
    int        m_iChopNo = 0;
    float      m_fCount  = 0;     // from the first chop to the last
    int        m_iLook   = -1;    // whole as yet
    List<vec3> m_vec3Size;        // of the looks
};
