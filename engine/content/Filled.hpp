// What content must not leave empty, too short or at 0, because code takes an entry of it or divides by it. A class says so in its
// CONTENT line:
//
//     CONTENT(Hen, m_fWeight, filled(m_resEggs), filled(m_fPaces, 3), positive(m_iNests));
#pragma once
#include "engine/content/Fields.hpp"

std::string lackOfEntries(size_t found, size_t least);
std::string lackOfAmount(double found);

template <class T> FieldAt filled(const List<T>& list, size_t least = 1)
{
    FieldAt field(list);
    field.lack = [least](const void* at) { return lackOfEntries(static_cast<const List<T>*>(at)->size(), least); };
    return field;
}

template <class T> FieldAt positive(const T& amount)
{
    FieldAt field(amount);
    field.lack = [](const void* at) { return lackOfAmount(double(*static_cast<const T*>(at))); };
    return field;
}
