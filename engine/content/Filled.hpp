// Lists that content must not leave empty, because code goes round them or takes their first entry. A class says so in its CONTENT line:
//
//     CONTENT(Hen, m_fWeight, filled(m_resEggs));
#pragma once
#include "engine/content/Fields.hpp"

struct FilledKind : Kind {
    bool (*isEmpty)(const void* list);
};
std::string wantsEntries();

template <class T> FieldAt filled(const List<T>& list)
{
    static const FilledKind kind = [] {
        FilledKind made{kindOf<List<T>>(), [](const void* field) { return static_cast<const List<T>*>(field)->empty(); }};
        made.wants = wantsEntries;
        return made;
    }();
    FieldAt field(list);
    field.kind = &kind;
    return field;
}

inline bool isWronglyEmpty(const Kind& kind, const void* field)
{
    return kind.wants == wantsEntries && static_cast<const FilledKind&>(kind).isEmpty(field);
}
