#pragma once
#include "engine/Component.hpp"
#include "engine/look/Sprite.hpp"

// The mark that turns while the player waits. SetFadeOut(), wait for IsEnd(), Release().
class task_Loading : public Component {
public:
    vec3  VEC_SCA_LOADING{1.1f, 1.1f, 1};
    float FRAME_ROT  = 60;    // one turn
    float FRAME_ANIM = 20;    // popping in or out

    Sprite m_sprite_Loading;

    static Ref<task_Loading> EntryLoading(Ref<Object> objPrefab, Ref<Object> objOya);

    void SetPos(vec3 vec3Pos) { object->position = vec3Pos; }
    void SetSca(vec3 vec3Sca) { object->scale = vec3Sca; }
    void SetFadeOut() { m_bFadeOut = true; }
    bool IsEnd() const { return m_iProc == (m_bFadeOut ? GONE : TURNING); }    // of popping in, or of popping out
    void Release() { destroy(object); }

    void frame() override;

private:
    enum : int { START = 0, POP_IN = 1, TURNING = 10, START_POP_OUT = 80, POP_OUT = 81, GONE = 99 };

    void makeMark();

    int         m_iProc  = START;
    float       m_fFrame = 0, m_fFrame_Rot = 0;
    Ref<Object> m_obj_Loading;
    bool        m_bFadeOut = false;
};
