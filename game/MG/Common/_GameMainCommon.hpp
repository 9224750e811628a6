// Drives a mini-game through its phases.
#pragma once
#include "engine/Component.hpp"

enum class GAME_STATUS_CHECK_ { GAME_MOVE, GAME_END, TIME_MOVE, TIME_END, TIME_END_TIMING_NOT_CHECK };

class _GameMainCommon : public Component {
public:
    static bool IsGameStatusCheck(GAME_STATUS_CHECK_ eCheck);
};
