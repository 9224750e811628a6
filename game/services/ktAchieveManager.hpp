// Between the game and the device's games service. The device's side answers by sending messages to the object "Achieve".
#pragma once
#include "engine/Component.hpp"

class ktAchieveManager : public Component {
public:
    static constexpr const char* NAME = "Achieve";

    static constexpr int   SIGN_IN_REQUIRED = 4;     // of the results of a connection; 0: it went well
    static constexpr float LONGEST_LOGIN    = 30;    // seconds: the menu waits for its end

    // ---- What ktAchieveIF asks

    void init();
    void beginLogin();
    void connecet();
    void disConncet();
    void showAchivmentsUI() { show("showAchivmentsUI"); }
    void showLeaderBoardsUI() { show("showLeaderBoardsUI"); }
    void loadAchievements();
    void regist(const std::string& id, float reg);    // in percent; the service counts in steps, and only upwards
    void submitScore(const std::string& id, int score);

    // ---- What the device's side tells

    void OnPlayerConnected();
    void OnPlayerDisconnected();
    void ActionConnectionResultReceived(int result);
    void OnAchivmentsLoaded();
    void OnAchievmnetsLoadedInfoListner();    // one increment has arrived
    void OnScoreUpdated() { UpdateBoardInfo(); }
    void onMessageClose();    // the notice for who is not signed in

private:
    void giveUp();
    void show(std::string_view screen);
    void UpdateBoardInfo();

    Running m_giveUp;
};
