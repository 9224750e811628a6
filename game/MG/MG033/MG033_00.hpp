// A boiled egg, asleep in a shell of nine pieces. A crack runs from each place where three of them meet. Each tap on a piece lets its
// cracks grow; when they all are at their end, the piece comes off. The last one lands on the egg's head.
#pragma once
#include "engine/Component.hpp"

class MG033_00 : public Component {
public:
    int   TOUCH_ANIM_MAX = 8;     // taps until a crack is fully grown
    int   TouchR         = 60;    // pixels round a piece's middle; where two overlap, the first piece is touched
    float FALL_FRAME     = 26;    // 60ths of a second: a piece's way down

    // Given by the template.
    List<Ref<Object>> p_Kara, p_Hibi;       // the pieces of shell and the cracks, numbered as in the game's table
    Ref<Object>       p_Whole;              // stands for the pieces until the first tap
    Ref<Object>       p_Asleep, p_Awake;    // its faces
    Ref<Object>       p_Hat;                // the last piece, on its head
    Template<>        p_Shard;              // a piece that has come off

    int         touched() const;               // the piece on which a finger came down in this frame, or -1
    int         nextToTap() const;             // the one that needs the fewest taps; -1: none is left
    float       looseness(int piece) const;    // 1: the next tap knocks it off
    Ref<Object> piece(int number) const { return p_Kara[number]; }
    bool        isOff(int piece) const { return s_Off[piece]; }

    bool knock(int piece);    // true: it has come off
    bool isBare() const { return std::ranges::count(s_Off, false) == 0; }
    void flinch();
    void sweepUp();    // the pieces on the table

    void created() override;

private:
    void playHibi(int crack);
    void fall(int piece);
    void putOnHat(vec3 from);

    List<int>         s_HibiCnt;    // how far each crack has grown
    List<bool>        s_Off;        // which pieces are
    List<Ref<Object>> s_Fallen;
    int               s_FallenNum[2]{};    // on the right and on the left
};
