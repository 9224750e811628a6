#pragma once
#include "engine/Component.hpp"
#include "engine/look/Sprite.hpp"

enum class MINIGAMESCORE;
enum class RECIPE_RANK_DEF;

// A row of three places in which the earned stars light up one after the other, and then sway.
class task_ResultStar : public Component {
public:
    static constexpr float FRAME_STARBASE_IN  = 8;    // each fade
    static constexpr float FRAME_STARBIG_WAIT = 8;    // between two stars
    static constexpr vec3  VEC_POS_STAR_POS{0, 0, 1};
    static constexpr vec3  VEC_POS_STARLIGHT_POS{0, 0, 2};

    List<Sprite>      m_prefab_Star_Big_Array;    // 1: the star, 2: its light
    Ref<Object>       m_objStarBigBase_Oya;       // the row
    List<Ref<Object>> m_objStarBigBase_Array;     // its places, left to right

    // bMGResultMode: with the sounds of a mini-game's result, not a recipe's.
    static Ref<task_ResultStar> Entry(Ref<Object> objPrefab, Ref<Object> objOya, vec3 vec3Pos, RECIPE_RANK_DEF eResult, bool bMGResultMode);
    static Ref<task_ResultStar> Entry(Ref<Object> objPrefab, Ref<Object> objOya, vec3 vec3Pos, vec3 vec3Sca, MINIGAMESCORE eResult,
                                      bool bMGResultMode);

    bool IsEnd() const { return m_iProc == RESTING; }    // all are in, or the row has left
    bool IsAnimEnd() const { return IsEnd(); }
    void SetAnimOut() { m_iProc = LEAVE; }

    void frame() override;

private:
    enum : int {
        START      = 0,
        SHOW_ROW   = 10,
        WAIT_ROW   = 11,
        NEXT_STAR  = 12,
        WAIT_NEXT  = 13,
        SHOW_STAR  = 20,
        WAIT_STAR  = 21,
        WAIT_LIGHT = 22,
        WAIT_DARK  = 23,
        LEAVE      = 40,
        WAIT_LEAVE = 41,
        RESTING    = 80,
    };

    static Ref<task_ResultStar> entry(Ref<Object> objPrefab, Ref<Object> objOya, vec3 vec3Pos, vec3 vec3Sca, int iMax, bool bMGResultMode);

    void        begin(int step);
    void        showRow();
    void        playStarSounds() const;
    Ref<Object> fadeIn(int sprite, vec3 place);

    int         m_iProc  = START;
    float       m_fFrame = 0;
    int         m_iMax = 0, m_iCnt = 0;
    bool        m_bMGResultMode = false;
    Ref<Object> m_objStarBigLight;
};
