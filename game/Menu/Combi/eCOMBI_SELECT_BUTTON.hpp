#pragma once

// What the player chose in the recipe book: cook, practise or look at one recipe, cook or look at a pair, or leave.
enum class eCOMBI_SELECT_BUTTON { NONE, MAKE, PARCTICE, COMBI, LOOK, LOOK_COMBI, RET, MAX };
