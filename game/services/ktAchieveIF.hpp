// The device's games service: achievements and leaderboards. On a desk there is none, so nobody is ever signed in.
#pragma once

struct ktAchieve {
    static bool isThere();    // this device has one
    static bool isConnect();
    static bool isLoggingInOrOut();
};

struct ktAchieveIF {
    static void View();    // the service's own screens
    static void ViewLB();
    static void LogInOut();    // whichever the player is not

    // Only while connected.
    static void Regist(int id, float val);    // an achievement's progress, in percent
    static void RegistLB(int id, int val);    // a challenge's best score
};
