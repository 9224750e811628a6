// The templates of a game's variants, named by their number in two digits. They are declared outside of all functions, where the content
// check finds them:
//
//     const VariantFiles VARIANTS("MG/160/MG014_", {0, 1, 5, 6});
//     m_BaseData = VARIANTS.load(VARIANTS.played())->need<MG014_TblData>();
#pragma once
#include "engine/Component.hpp"

class VariantFiles {
public:
    VariantFiles(std::string_view stem, List<int> numbers);

    int        played() const;    // in this play; the first in place of one that the game does not have
    Template<> load(int number) const;

private:
    std::string pathOf(int number) const;

    std::string m_stem;
    List<int>   m_numbers;
};
