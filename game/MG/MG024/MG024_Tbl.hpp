// The seven recipes of the blender: what goes in, in which order, and what it turns into.
#pragma once
#include "game/MG/Common/MG_RecoveryWipe.hpp"

struct MG024_Tbl {
    List<std::string_view> containers;    // below _Orlundi_Folder::PUT_INGRED
    List<int>              pours;         // one of them for each pour
    List<int>              looks;         // of what is in the blender: before the first pour, and after each
    List<BICHA_TYPE_>      splats;
    List<int>              splatOfPour;    // one of them for each pour that goes wrong
    float                  timeLimit;      // in 60ths of a second, before the rank's factor

    int pourNum() const { return int(pours.size()); }

    static constexpr int    LAST_VARIANT = 6;
    static const MG024_Tbl& of(int variant);
};
