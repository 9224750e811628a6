// At which counts the achievements are earned. A counter stops at its last one.
#pragma once
#include <array>

struct Menu_JissekiTbl {
    static constexpr std::array c_iJissekiTbl_RECIPETYPE{1, 5, 15, 30};         // different recipes cooked
    static constexpr std::array c_iJissekiTbl_RECIPEGOLD{1, 10, 25, 50};        // perfect dishes
    static constexpr std::array c_iJissekiTbl_RECIPEMAKE{10, 25, 50, 100};      // dishes
    static constexpr std::array c_iJissekiTbl_COMBITYPE{1, 10, 25, 50, 100};    // different combinations cooked
    static constexpr std::array c_iJissekiTbl_HAKKENCLEAR{1, 15, 30};           // dishes served to the customer

    static constexpr int GetJissekiMax_RECIPETYPE() { return c_iJissekiTbl_RECIPETYPE.back(); }
    static constexpr int GetJissekiMax_RECIPEGOLD() { return c_iJissekiTbl_RECIPEGOLD.back(); }
    static constexpr int GetJissekiMax_RECIPEMAKE() { return c_iJissekiTbl_RECIPEMAKE.back(); }
    static constexpr int GetJissekiMax_COMBITYPE() { return c_iJissekiTbl_COMBITYPE.back(); }
    static constexpr int GetJissekiMax_HAKKENCLEAR() { return c_iJissekiTbl_HAKKENCLEAR.back(); }
};
