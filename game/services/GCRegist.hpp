// Tells the games service how far each achievement has come.
#pragma once
#include "game/services/AchieveTable.hpp"

// Builds one table for each count that Regist takes, at compile time, from a family's first
// achievement and its thresholds. Rows are numbered upwards from that first one, so the family's
// values in eJISSEKI_LIST must follow each other in the order of the thresholds. Thresholds 10 and
// 30 would give a row from 0 to 10 and a next one from 10 to 30.
struct GCRegist {
    using Tbl  = Menu_JissekiTbl;
    using Kind = AchieveTable::_ACHIEVE_TARGET;

    static constexpr auto acRcpTbl = AchieveTable::family(eJISSEKI_LIST::_RECIPETYPE_01, Tbl::c_iJissekiTbl_RECIPETYPE, Kind::RECIPE);
    static constexpr auto acGldTbl = AchieveTable::family(eJISSEKI_LIST::_RECIPEGOLD_01, Tbl::c_iJissekiTbl_RECIPEGOLD, Kind::GOLD);
    static constexpr auto acCokTbl = AchieveTable::family(eJISSEKI_LIST::_RECIPEMAKE_010, Tbl::c_iJissekiTbl_RECIPEMAKE, Kind::COOK);
    static constexpr auto acCmbTbl = AchieveTable::family(eJISSEKI_LIST::_COMBITYPE_001, Tbl::c_iJissekiTbl_COMBITYPE, Kind::COMBI);
    static constexpr auto acDscTbl = AchieveTable::family(eJISSEKI_LIST::_HAKKENCLEAR_01, Tbl::c_iJissekiTbl_HAKKENCLEAR, Kind::DISCOVER);

    static void Regist(int recipeNum, int goldNum, int cookNum, int combiNum, int discoverNum);
};
