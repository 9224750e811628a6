#include "game/services/GCRegist.hpp"
#include "game/Menu/Jisseki/Menu_JissekiTbl.hpp"
#include "game/services/ktAchieveIF.hpp"
#include <algorithm>
#include <span>

void GCRegist::Regist(int recipeNum, int goldNum, int cookNum, int combiNum, int discoverNum)
{
    int        achievement = 0;    // they are numbered through, family after family
    const auto tell        = [&](int count, std::span<const int> thresholds) {
        for (const int threshold : thresholds) ktAchieveIF::Regist(achievement++, std::clamp(float(count) / threshold * 100, 0.f, 100.f));
    };
    tell(recipeNum, Menu_JissekiTbl::c_iJissekiTbl_RECIPETYPE);
    tell(goldNum, Menu_JissekiTbl::c_iJissekiTbl_RECIPEGOLD);
    tell(cookNum, Menu_JissekiTbl::c_iJissekiTbl_RECIPEMAKE);
    tell(combiNum, Menu_JissekiTbl::c_iJissekiTbl_COMBITYPE);
    tell(discoverNum, Menu_JissekiTbl::c_iJissekiTbl_HAKKENCLEAR);
}
