// The bridge to what a publisher may add on the device's own side. It only asks, by name; where nothing answers, nothing happens.
// The game itself shows no advertisements, and never looks up where the player is.
#pragma once
#include "engine/Component.hpp"

class AdManager : public Component {
public:
    static Ref<AdManager> instance();    // made at the first asking, and kept

    void InitData() {}

    // The device's side calls GameVideoCallBack on "AndroidObj" when the video has been seen.
    void ShowVideo(Call<> callback);
    void ShowGiftVideo(Call<> callback);
    void GameVideoCallBack() { actionCallBack(); }

    void KeFu();     // customer service
    void More();     // further games
    void YinSi();    // the privacy policy: the device's, or else our own page

    void ShowYuanSheng(bool isSheild);    // an advertisement between two screens
    void ShowYuanShengSelf();

    // A publisher may run these two before it advertises, and then heed ShieldAddress. The game starts neither of them.
    Routine GetUrlText();       // is the player in a shielded place?
    Routine GetSwitchText();    // does the publisher's own switch shield him?

    bool        ShieldAddress = true;
    std::string GetjsonText;    // the last answer, as it came

    static inline std::string ipUrl, postUrl, productNumber;    // settings: their addresses, and this game's number there

    // Without effect.
    void HideYuanSheng() {}
    void ShowBanner() {}
    void AddTable() {}
    void SelfShow() {}
    void QuitGame() {}

private:
    Call<> actionCallBack;
};

// For a scene to carry. These two ask for an advertisement whenever they appear ...
class FloatWindow : public Component {
public:
    void switchedOn() override { AdManager::instance()->ShowYuanSheng(true); }
};
class BackMain : public FloatWindow {};

// ... and these two once.
class GameStart : public Component {
public:
    void start() override;
};
class GameOver : public GameStart {};
