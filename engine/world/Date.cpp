/*
 * Tells the date, from the machine or as supplied, and numbers days.
 */
#include "engine/world/Clock.hpp"
#include <chrono>
#include <ctime>

static std::optional<Date> s_supplied;

int Date::dayNumber() const
{
    const std::chrono::year_month_day date{std::chrono::year(year), std::chrono::month(month), std::chrono::day(day)};
    // Days since 1 January 1970, negative before it.
    return int(std::chrono::sys_days(date).time_since_epoch().count());
}

Date localDate()
{
    if (s_supplied) return *s_supplied;
    const std::time_t now   = std::time(nullptr);
    const std::tm     local = *std::localtime(&now);
    // std::tm counts years from 1900 and months from 0.
    return {1900 + local.tm_year, 1 + local.tm_mon, local.tm_mday, local.tm_hour, local.tm_min, local.tm_sec};
}

void supplyDate(std::optional<Date> date) { s_supplied = date; }
