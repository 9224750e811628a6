// The kinds of guiding arrows, and what can be asked of one. The scene "Arrows_Gallery" shows them all.
#pragma once
#include "engine/Component.hpp"

// The number is that of the template: arrows/Yaji00_3D. Those with NONE in their names have none.
// clang-format off
NAMED_ENUM(MG_LINE_PAT_NO,
    MG_LINE_PAT_YAJI_S,      MG_LINE_PAT_TOUCH,       MG_LINE_PAT_ROLL,       MG_LINE_PAT_SLIDE,       MG_LINE_PAT_PRESS,       //  0
    MG_LINE_PAT_NONE05,      MG_LINE_PAT_NONE06,      MG_LINE_PAT_ZIGZAG,     MG_LINE_PAT_SLIDE_CURVE, MG_LINE_PAT_SLIDE_2,     //  5
    MG_LINE_PAT_NONE10,      MG_LINE_PAT_DRAG,        MG_LINE_PAT_DRAG_POINT, MG_LINE_PAT_OBOERU,      MG_LINE_PAT_CIRCLE,      // 10
    MG_LINE_PAT_SPEED,       MG_LINE_PAT_NONE16,      MG_LINE_PAT_KOKOKARA,   MG_LINE_PAT_NONE18,      MG_LINE_PAT_QUESTION,    // 15
    MG_LINE_PAT_NONE20,      MG_LINE_PAT_NONE21,      MG_LINE_PAT_NONE22,     MG_LINE_PAT_NONE23,      MG_LINE_PAT_NONE24,      // 20
    MG_LINE_PAT_NONE25,      MG_LINE_PAT_NONE26,      MG_LINE_PAT_NONE27,     MG_LINE_PAT_NONE28,      MG_LINE_PAT_NONE29,      // 25
    MG_LINE_PAT_CHARGE_00,   MG_LINE_PAT_NONE31,      MG_LINE_PAT_HANEN,      MG_LINE_PAT_ROLL_SMALL,  MG_LINE_PAT_NONE34,      // 30
    MG_LINE_PAT_NONE35,      MG_LINE_PAT_NONE36,      MG_LINE_PAT_NONE37,     MG_LINE_PAT_HASEN_01,    MG_LINE_PAT_NONE39,      // 35
    MG_LINE_PAT_NONE40,      MG_LINE_PAT_CROSS,       MG_LINE_PAT_SCREW,      MG_LINE_PAT_NONE43,      MG_LINE_PAT_NONE44,      // 40
    MG_LINE_PAT_YAJI_TMG_00, MG_LINE_PAT_YAJI_TMG_01, MG_LINE_PAT_NONE47,     MG_LINE_PAT_MAX)                                  // 45
// clang-format on

enum class INST_CHANGE_COMMAND {
    INST_IN,
    INST_IN_WAIT,    // comes after two seconds: a player who knows what to do never sees it
    INST_OUT,
    INST_STOP,    // stays, and blinks no more
    INST_OUT_IN_WAIT,
    INST_OUT_HALF,    // faint, while the finger follows it
    INST_CHANGE_MAX,
};

enum class YAJI_ICON_TYP { YAJI_ICON_PEN, YAJI_ICON_HATENA, YAJI_ICON_TYP_MAX };

// The names tell their families themselves.
using enum MG_LINE_PAT_NO;
using enum INST_CHANGE_COMMAND;
using enum YAJI_ICON_TYP;
