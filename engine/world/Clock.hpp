// Time, in seconds. All of it follows from what runFrame() is given, so a test can play a minute in a moment.
#pragma once
#include <optional>

float frameTime();    // 0 in a pause; in a physics step that step's
float gameTime();     // since the start, without pauses
float timeScale();
void  setTimeScale(float scale);    // 1, or 0: a pause

float realFrameTime();    // in a pause too, and however long the frame was
float realTime();
int   frameCount();

struct Date {
    int year = 1, month = 1, day = 1, hour = 0, minute = 0, second = 0;

    int  dayNumber() const;    // the difference of two is the days between them
    bool operator==(const Date&) const = default;
};
Date localDate();
void supplyDate(std::optional<Date> date);    // none: the machine's again
