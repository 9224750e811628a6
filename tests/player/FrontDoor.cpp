#include "tests/player/FrontDoor.hpp"
#include "game/Menu/Common/MenuScene.hpp"
#include "game/tasks/task_SpriteButton.hpp"
#include "tests/player/OwnProcess.hpp"

static Ref<Object> readyButton(std::string_view name)
{
    const Ref<Object> object = findObject(name, Among::ACTIVE);
    if (!object || !MenuScene::isCurtainOpen()) return {};

    const Ref<task_SpriteButton> button = object->getBelow<task_SpriteButton>();
    return !button || (button->GetButtonTouchOn() && button->IsButtonAnimEnd() && button->IsStart()) ? object : Ref<Object>();
}

void FrontDoor::press(std::string_view button)
{
    m_player.waitFor(
        fmt::format("the button {}", button), [=] { return bool(readyButton(button)); }, 60);    // the guest takes his time to eat
    m_player.tap(readyButton(button));
    m_player.wait(0.25f);    // a button ignores a second touch for a moment
}

void FrontDoor::choose(std::string_view button, std::string_view scene)
{
    press(button);
    m_player.waitForScene(scene);
    m_player.waitFor("the curtain to open", MenuScene::isCurtainOpen);
}

bool FrontDoor::agreeIfAsked()
{
    const bool isAsked = bool(findObject("Agree", Among::ACTIVE));
    if (isAsked) press("Agree");
    m_player.waitForScene("Menu_Title");
    return isAsked;
}

int FrontDoor::hearIntroduction()
{
    constexpr std::string_view NEXT    = "round-next(Clone)";
    const auto                 isThere = [] { return sceneName() == "Menu_TopMenu" && MenuScene::isCurtainOpen(); };

    press("Start");
    for (int lines = 0;; ++lines) {
        m_player.waitFor("a line, or the top menu", [&] { return isThere() || readyButton(NEXT); });
        if (isThere()) return lines;
        m_player.picture(fmt::format("line-{}", lines));
        press(NEXT);
    }
}

void FrontDoor::walkToTopMenu()
{
    agreeIfAsked();
    hearIntroduction();
}

bool inEarlierRun(const std::function<void()>& play)
{
    const auto playOnly = [&] {
        play();
        return 0;
    };
    return inOwnProcess(playOnly).has_value();
}
