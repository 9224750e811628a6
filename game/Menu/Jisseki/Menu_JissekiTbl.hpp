// At which counts the achievements are earned. A counter stops at its last one.
#pragma once
#include <array>

// Family after family, in the order of their thresholds. The number also picks the trophy's picture and text.
// clang-format off
enum class eJISSEKI_LIST {
    _RECIPETYPE_01,  _RECIPETYPE_05,  _RECIPETYPE_15,  _RECIPETYPE_30,
    _RECIPEGOLD_01,  _RECIPEGOLD_10,  _RECIPEGOLD_25,  _RECIPEGOLD_50,
    _RECIPEMAKE_010, _RECIPEMAKE_025, _RECIPEMAKE_050, _RECIPEMAKE_100,
    _COMBITYPE_001,  _COMBITYPE_010,  _COMBITYPE_025,  _COMBITYPE_050, _COMBITYPE_100,
    _HAKKENCLEAR_01, _HAKKENCLEAR_03, _HAKKENCLEAR_05,    // only names: the thresholds are 1, 15 and 30
    _MAX,
};
// clang-format on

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
