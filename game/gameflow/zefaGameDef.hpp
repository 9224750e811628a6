// The words in which a play is told: how it was entered, how far it is and how well it went.
#pragma once
#include "engine/Component.hpp"

// How the player entered play; NOSET only stands in tables, for "leave it as it is".
NAMED_ENUM(MENU_MODE_DEF, DEBUG, DEBUG_MG, DEBUG_R, RECIPE, CHALLENGE, DESIGN, DIARY, OPTION, NOSET, NONE, MAX)
NAMED_ENUM(MENU_MODE_SUB_DEF, NONE, RECIPE, PRACTICE, MULTI, COMBI, MAX)

// A mini-game's way, in order: chosen, countdown, play, graded, finish banner gone, result shown, result left.
NAMED_ENUM(MG_STATE_DEF, NONE, MG_SELECT_END, START, RUN, END, REP_BEF, REPORT, FINISH, CURTAIN_CLOSE, MAX)
NAMED_ENUM(MG_STATE_END_DEF, NONE, RETRY, MAX)
NAMED_ENUM(MINIGAME_ENDCOND_DEF, GOOD, BAD, KOGE, MAX)    // KOGE: the food burnt
NAMED_ENUM(MINIGAMESCORE, GOOD, NORMAL, BAD, BAD_ZERO, MAX)
NAMED_ENUM(MG_RANK_DEF, NONE, EASY, NORMAL, HARD, MAX)

// Where in the kitchen the camera looks: _CONRO is the stove, _REIZOUKO the refrigerator, _KAMA the stone oven.
NAMED_ENUM(GAMECTRL_CENTER_DEF, NONE, _TABLE, _CONRO, _CONRO_CENTER_ZERO, _SINK, _REIZOUKO, _KAMA, _OVEN, MAX)

NAMED_ENUM(RECIPE_RANK_DEF, PERFECT, GOOD, NORMAL, BAD, NOPLAY, NEW, MAX)

// RMENU ranks the saved score; the others rank the present play, in four, three or two ranks.
enum class GRRANK_MODE_DEF { RMENU, MODE_R4, MODE_R3, MODE_R2 };

// The customer's verdict as it is stored, and the same verdicts with the best first.
NAMED_ENUM(RESULT_PAPA, NONE, BAD, NORMAL, GOOD, BAD_ZERO, MAX)
NAMED_ENUM(RESULT_PAPA_EX, NONE, GOOD, NORMAL, BAD, BAD_ZERO, MAX)

enum class DEBUG_SAVE_MODE { NONE, FULLOPEN, FULLOPEN_PACK, MAX };
