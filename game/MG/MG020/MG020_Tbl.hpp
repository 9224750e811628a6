// What is cooked in which pot, and what goes into it meanwhile.
#pragma once
#include "engine/Component.hpp"

NAMED_ENUM(_MG020_PARA_DEF, _RAMEN, _APPLE, _CHOCO, _LASAGNA, _ICE_CREAM)

struct MG020_Row {
    static constexpr int PUTS_MAX = 6;

    struct Put {
        const char* name   = nullptr;
        float       timing = 0;    // the share of the cooking at which it comes; at 0 it goes in by itself, before the play
    };

    float       toolHeight;    // of the circle on which ladle or spatula goes
    float       toolRadius;
    const char *pot, *tool;    // templates
    const char* item;          // the pot as it stands in the kitchen
    Put         puts[PUTS_MAX];

    int putCount() const;
};

struct MG020_Tbl {
    static const MG020_Row& row(int variant);
};
