// What the game asks of the device's games service: achievements and leaderboards. Before Init nothing happens.
#pragma once
#include "engine/Component.hpp"
#include "game/services/ktAchieve.hpp"

class ktAchieveManager;

struct ktAchieveIF {
    static inline Ref<ktAchieveManager> instance;

    static Template<>            LoadPrefab();
    static Ref<ktAchieveManager> Init(Ref<Object> at_Obj, Template<> in_Obj = {});    // none on a device without the service

    static void Connect();
    static void DisConnect();
    static void LogInOut();    // whichever the player is not; see ktAchieve::getLoginState

    static void View();    // the service's own screens
    static void ViewLB();

    // Only while connected.
    static void Load();
    static void Regist(int id, float val);    // an achievement's progress, in percent
    static void RegistLB(int id, int val);    // a challenge's best score
    static void Reset();                      // without effect: what was earned stays
};
