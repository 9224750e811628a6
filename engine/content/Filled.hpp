// What content must not leave empty, too short or at 0, because code takes an entry of it or divides by it. A class says so in its
// CONTENT line:
//
//     CONTENT(Hen, m_fWeight, filled(m_resEggs), filled(m_fPaces, 3), positive(m_iNests));
#pragma once
#include "engine/content/Fields.hpp"

// What a field wants beyond its type, and what was found; empty when all is well.
using Lack = std::function<std::string(const void* field)>;
FieldAt     strict(FieldAt field, Lack lack);
std::string lackOf(const Field& field, const void* at);

std::string lackOfEntries(size_t found, size_t least);
std::string lackOfAmount(double found);

template <class T> FieldAt filled(const List<T>& list, size_t least = 1)
{
    return strict(list, [least](const void* at) { return lackOfEntries(static_cast<const List<T>*>(at)->size(), least); });
}

template <class T> FieldAt positive(const T& amount)
{
    return strict(amount, [](const void* at) { return lackOfAmount(double(*static_cast<const T*>(at))); });
}
