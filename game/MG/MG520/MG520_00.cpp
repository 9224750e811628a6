/*
 * Looks a clip up by its enum value, so both lists must match in order.
 */
#include "game/MG/MG520/MG520_00.hpp"
#include "engine/movement/Animator.hpp"

CONTENT(MG520_00, HeadLocator, BackLocator, LegsLocator, head, back, legs);

void MG520_00::play(MG520_ANIM idx, float frm) { object->need<Animator>()->play(anmName[int(idx)], 0, 0, frm); }
