// Who stands where on two shelves: where there is room, and who is in whose way. x grows from the right end to the left one.
#pragma once
#include "engine/Component.hpp"
#include <optional>

struct MG118_Place {
    float x  = 0;
    bool  up = false;    // on the upper shelf
};

class MG118_Shelves {
public:
    struct Thing {
        MG118_Place place;
        float       half;    // its width
    };
    struct Move {
        int         thing;
        MG118_Place to;
    };

    float       m_fLimX_Min = 0, m_fLimX_Max = 0;
    List<Thing> m_Things;

    // The middle of the first gap that is wider than that: the upper shelf goes first, and on each the left end.
    std::optional<MG118_Place> CheckPutEnable(float width) const;

    // As near to the wish as the others let it: it is pushed against one that is in its way, and between two it does not go at all.
    // Tells whom it leans on, or -1.
    int AdjustTools(int thing, MG118_Place wish);

    // That makes room for so much, or at least gathers the gaps. None: they are gathered already.
    std::optional<Move> helpfulMove(float width) const;

private:
    struct Gap {
        MG118_Place middle;
        float       width;
    };

    List<Gap> gaps() const;
    List<Gap> CheckNeighbor(bool up) const;
    float     spareRoom(float width) const;
    List<int> inTheWayOf(int thing) const;
};
