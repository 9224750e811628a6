/*
 * Turns five counts into a percentage for each achievement and registers them, provided the
 * service is connected and sending is enabled.
 */
#include "game/services/GCRegist.hpp"
#include "game/core/ktDebug.hpp"
#include "game/services/ktAchieveIF.hpp"
#include <algorithm>
#include <span>

static void tell(int count, std::span<const AchieveTable> family)
{
    // Progress runs from zero, not from the row's start: a count of 30 against a max of 50 gives
    // 60, and 70 is held at 100. The cast keeps the division from dropping the fraction.
    for (const AchieveTable& row : family) ktAchieveIF::Regist(row.index(), std::clamp(float(count) / row.max() * 100, 0.f, 100.f));
}

void GCRegist::Regist(int recipeNum, int goldNum, int cookNum, int combiNum, int discoverNum)
{
    if (!ktAchieve::isConnect()) return;
    if (!ktAchieve::isSendEnable()) return ktDebug::Report("GCRegist.Regist() ktAchieve.isSendEnable() == false.");

    tell(recipeNum, acRcpTbl);
    tell(goldNum, acGldTbl);
    tell(cookNum, acCokTbl);
    tell(combiNum, acCmbTbl);
    tell(discoverNum, acDscTbl);
}
