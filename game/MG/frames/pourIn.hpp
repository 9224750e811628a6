// In a routine, how an ingredient comes:  co_await pourIn(p_InIngredData[0], IN_INGRED_POS, object);
#pragma once
#include "engine/Component.hpp"

// Its container hops to that place, and its name appears. Over when the first of it falls; the container leaves by itself.
Routine pourIn(Template<> ingredient, vec3 place, Ref<Object> parent);

// ... without its name, when several come faster than one can read: nameLater() tells those.
Routine pourUnnamed(Template<> ingredient, vec3 place, Ref<Object> parent);

// The next name, when one can have read so many others: the food's comes first, then that of what is poured onto it.
void nameLater(int others = 1);
