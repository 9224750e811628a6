#include "game/Menu/LoginBonus/LoginBonus_Main.hpp"
#include "engine/world/Clock.hpp"
#include "game/gameflow/GameSecret.hpp"
#include "game/gameflow/zefaSaveData.hpp"
#include <chrono>

// A new record holds zeros, a damaged one anything.
static bool isRealDay(const Date& date)
{
    using namespace std::chrono;
    return date.year >= 1 && date.year <= 9999 && year_month_day(year(date.year), month(date.month), day(date.day)).ok();
}

bool LoginBonus_Main::IsNextDay()
{
    const LOGINBONUS_SECRET_TBL saved = zefaSaveData::GET_SAVE_LOGINBONUS();
    const Date                  last{saved.m_iYear, saved.m_cMonth, saved.m_cDay};
    const Date                  now = localDate();
    if (isRealDay(last) && now.dayNumber() < last.dayNumber() + c_clsThroughDays) return false;

    zefaSaveData::SET_SAVE_LOGINBONUS({saved.m_iStampCnt, now.year, uint8_t(now.month), uint8_t(now.day), uint8_t(now.hour)});
    return true;
}

RECIPE_NO_DEF LoginBonus_Main::IsGetLoginStamp()
{
    return GameSecret::Is_PackOpen(GameSecret::LOGINBONUS_PACK) ? RECIPE_NO_DEF::NONE : GameSecret::Get_LoginBonus_RecipeOpen();
}

bool LoginBonus_Main::IsCompleteReach() { return zefaSaveData::GET_SAVE_LOGINBONUS().m_iStampCnt >= c_iStampMax - 1; }
