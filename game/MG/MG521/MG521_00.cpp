/*
 * Enum values index both the clip names and the four locators, so their orders must match.
 */
#include "game/MG/MG521/MG521_00.hpp"
#include "engine/content/Filled.hpp"
#include "engine/movement/Animator.hpp"

CONTENT(MG521_00, filled(Locator, 4), head, tail, top, bottom, bone);

void MG521_00::play(MG521_ANIM idx, float frm) { object->need<Animator>()->play(anmName[int(idx)], 0, 0, frm); }
