#pragma once
#include "engine/Component.hpp"
#include "engine/look/Sprite.hpp"

enum class RESULT_PAPA;

// The customer's verdict: three empty hearts drop in, then the earned ones fill one after the other.
class task_ResultHeart : public Component {
public:
    static constexpr float FRAME_STARBASE_IN  = 30;    // each drop, and leaving
    static constexpr float FRAME_STARBIG_IN   = 10;    // each fade
    static constexpr float FRAME_STAR_WAIT    = 10;    // after a light has gone
    static constexpr float FRAME_STARBIG_WAIT = 10;    // before the next heart
    static constexpr vec3  VEC_POS_STAR_POS{0, 0, -1};
    static constexpr vec3  VEC_POS_STARLIGHT_POS{0, 0, -2};
    static constexpr vec3  VEC_POS_STAR_OUT{0, 447, 0};

    List<Sprite>      m_prefab_Star_Big_Array;    // 1: the heart, 2: its light
    Ref<Object>       m_objStarBigBase_Oya;       // the row
    List<Ref<Object>> m_objStarBigBase_Array;     // its places, left to right; they drop to y = 0

    static Ref<task_ResultHeart> Entry(Ref<Object> objPrefab, Ref<Object> objOya, vec3 vec3Pos, RESULT_PAPA eResult);

    bool IsEnd() const { return m_iProc == RESTING; }    // all are in, or the row has left
    bool IsAnimEnd() const { return IsEnd(); }
    void SetSkipProc() { m_bSkipProc = true; }    // the remaining hearts fill at once, in silence
    void SetAnimOut() { m_iProc = LEAVE; }

    void frame() override;

private:
    enum : int {
        START      = 0,
        DROP_BASE  = 10,
        WAIT_BASE  = 11,
        NEXT_HEART = 15,
        WAIT_NEXT  = 16,
        SHOW_HEART = 20,
        WAIT_HEART = 21,
        WAIT_LIGHT = 22,
        WAIT_DARK  = 23,
        WAIT_AFTER = 24,
        LEAVE      = 40,
        WAIT_LEAVE = 41,
        RESTING    = 80,
    };

    void        begin(int step);
    void        dropBase();
    void        nextBase();
    void        showHeart();
    void        nextHeart();
    Ref<Object> put(int sprite, vec3 place);

    int         m_iProc  = START;
    float       m_fFrame = 0;
    int         m_iMax = 0, m_iCnt = 0;
    bool        m_bSkipProc = false;
    Ref<Object> m_objStarBigLight;
};
