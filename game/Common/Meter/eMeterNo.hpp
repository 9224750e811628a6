#pragma once
#include "engine/content/Enums.hpp"

// clang-format off
// The templates of the gauge folder, each named like its file.
NAMED_ENUM(eMeterNo,
    MG_CommandBall, MG_CommandBar, MG_Meter_00_01, MG_meter_00_08, MG_Meter_06_00, MG_Meter_08_00, MG_Meter_10_00, MG_Meter_10_07,
    MG_meter_10_icon_01, MG_meter_10_icon_09, MG_meter_10_icon_10, MG_meter_10_icon_13, MG_meter_10_icon_14, MG_Meter_16_00,
    MG_Meter_19_00, MG_meter_20_00, MG_Meter_21_00, MG_Meter_22_00, MG_Meter_24_00, MG_Meter_24_icon_00, MG_Meter_Bar,
    MG_meter_com_icon_00, MG_MeterIcon, MG_OvenMeter, startButton, stopButton, MG_ChallengeMeter, MAX)

// A pattern tells a gauge's file and which zones it has.
NAMED_ENUM(MG_METER_PAT_NO,
    MG_METER_PAT_NONE, MG_METER_PAT_0, MG_METER_PAT_1, MG_METER_PAT_2, MG_METER_PAT_3, MG_METER_PAT_4, MG_METER_PAT_5, MG_METER_PAT_6,
    MG_METER_PAT_7, MG_METER_PAT_8, MG_METER_PAT_9, MG_METER_PAT_10, MG_METER_PAT_MAX)

NAMED_ENUM(MG_METER_STAT,
    METER_STAT_FADE_NONE, METER_STAT_FADE_IN_WAIT, METER_STAT_EXECUTE, METER_STAT_EXECUTTING, METER_STAT_FADE_OUT,
    METER_STAT_FADE_OUT_WAIT, METER_STAT_CLOSE, METER_STAT_CLOSE_WAIT, METER_STAT_REDRAW, METER_STAT_END, METER_STAT_IDLE, METER_STAT_MAX)

enum class eMETER_SUB_ICON {
    SUB_0, SUB_1, SUB_2, SUB_3, SUB_4, SUB_5, SUB_6, SUB_7, SUB_8, SUB_9, SUB_10, SUB_11, SUB_12, SUB_13, SUB_14, SUB_15, SUB_16, SUB_17,
    SUB_18, MAX };
// clang-format on

enum class MG_METER_ICON { CLOCK, _MAX };
enum class TEMP_METER_RESULT { OK, SAFE, OUT };

using enum MG_METER_PAT_NO;    // these names tell their family themselves
using enum MG_METER_STAT;
