/*
 * Puts the squid into a pose; MG502_ANIM is the index into anmName, so both must keep one order.
 */
#include "game/MG/MG502/MG502_00.hpp"
#include "engine/content/Filled.hpp"
#include "engine/movement/Animator.hpp"

CONTENT(MG502_00, filled(Locator1, 2), filled(Locator2, 3), Locator3, legs, sumibukuro, kawa, tip, filled(mimi, 2), wagiri);

void MG502_00::play(MG502_ANIM idx, float frm) { object->need<Animator>()->play(anmName[int(idx)], 0, 0, frm); }
