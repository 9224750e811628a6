// One after the other, and then the first again: so there may be more pieces than kinds of food, or than places on the plate.
//     co_await hopInto(slice, inTurn(p_PetalObjs, s_ClearNum - 1), HEIGHT, LENGTH);
#pragma once
#include "engine/Component.hpp"

template <class Each> const Each& inTurn(const List<Each>& all, size_t number) { return all[number % std::max<size_t>(all.size(), 1)]; }
