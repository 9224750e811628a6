/*
 * Checks the scenes and windows that the publisher's services add around the game: consent, health
 * notice, advertisements and the shield switch. A Player presses buttons and lets time pass, while
 * DeviceSide notes what the game asks of the device and TestServer answers its web requests.
 * Device handler, preferences and addresses are shared with the game, so they are set before the
 * step that reads them.
 */
#include "engine/device/Device.hpp"
#include "engine/widgets/Widget.hpp"
#include "game/services/consent/PolicyWindow.hpp"
#include "game/services/publisher/AdManager.hpp"
#include "game/services/publisher/CheckTouch.hpp"
#include "tests/engine/records/RecordsFolder.hpp"
#include "tests/player/FrontDoor.hpp"
#include "tests/player/TestServer.hpp"

namespace {

// Takes the calls and keeps their names in order, without the words. The handler points to this
// object, so the destructor has to remove it.
struct DeviceSide {
    std::vector<std::string> asked;

    DeviceSide()
    {
        answerDeviceCalls([this](std::string_view operation, const DeviceWords&) -> DeviceAnswer {
            if (operation == "isConnected") return {};    // it has no games service
            asked.emplace_back(operation);
            return "";
        });
    }
    ~DeviceSide() { answerDeviceCalls({}); }
};

}

TEST(Consent, waitsForAYesAndStoresItAtOnce)
{
    RecordsFolder folder;
    // A stored 2 is not consent: only 1 is, so the scene must still ask.
    Preferences::setNumber("同意隐私", 2);
    Player    player("Consent");
    FrontDoor door(player);

    door.press("Disagree");
    door.press("Disagree");
    player.wait(5);
    ASSERT_EQ(sceneName(), "Consent");

    door.press("Agree");
    // Reading after reopening shows that the answer was written at the press and not only kept in
    // memory.
    folder.reopen();
    EXPECT_EQ(Preferences::number("同意隐私"), 1);
    EXPECT_FALSE(findObject("Panel")->shown());

    // The panel vanishes at once but the scene stays: it is still there after 1.5 seconds and must
    // be gone within the next half second.
    player.wait(1.5f);
    player.picture("agreed");
    EXPECT_EQ(sceneName(), "Consent");
    player.waitForScene("Menu_Title", 0.5f);
}

TEST(Consent, showsThePolicyWhichNoTouchGoesThrough)
{
    Player    player("Consent");
    FrontDoor door(player);

    door.press("Policy");
    ASSERT_TRUE(findComponent<PolicyWindow>());
    player.picture("policy");
    // The window lies over the button, so this press must be swallowed. If it went through, the
    // panel would be hidden below.
    door.press("Agree");
    door.press("Close");
    EXPECT_FALSE(findComponent<PolicyWindow>());
    EXPECT_TRUE(findObject("Panel")->shown());

    // Created only now, because the first half needs a device that does not answer. Once one does,
    // the policy is its job and the game opens no window.
    DeviceSide device;
    door.press("Policy");
    EXPECT_EQ(device.asked, std::vector<std::string>{"YinSi"});
    EXPECT_FALSE(findComponent<PolicyWindow>()) << "the device shows its own";
}

TEST(HealthNotice, leadsToTheTitleAfterASecond)
{
    Player player("Health");
    player.waitForScene("Menu_Title");
    EXPECT_NEAR(player.seconds(), 1, 0.1f);
}

TEST(Publisher, sceneComponentsDoTheirPart)
{
    addContent("scenes/Published", R"yaml(
"Object (1)": {}
window: {FloatWindow: , Eyes: , MeetDown: {parent: meat}}
over: {GameOver: , AddShortCut: , ComebackMain: }
meat: {Meet: }
)yaml");
    // Made before the player, so that calls sent while the scene starts are recorded too.
    DeviceSide device;
    Player     player("Published");
    player.frames();
    EXPECT_FALSE(findObject("Object (1)")->shown());

    // Switching the window off has to bring back the object it hid and, within three seconds, move
    // meat down to -2.
    findObject("window")->setActive(false);
    player.wait(3);
    EXPECT_TRUE(findObject("Object (1)")->shown());
    EXPECT_NEAR(findObject("meat")->position.y, -2, 0.001f);

    findObject("window")->setActive(true);
    AdManager::instance()->ShowYuanSheng(false);
    EXPECT_EQ(device.asked, (std::vector<std::string>{"ChaPing", "ChaPing", "ChaPing", "OnPanelCha"}));

    findObject("over")->sendMessage("Back");
    player.waitForScene("Menu_Title");
    // Both objects must outlive the change of scene.
    EXPECT_TRUE(findObject("over") && findObject("AndroidObj"));
}

TEST(Publisher, thePresentAsksForOneVideoEachTimeItIsShown)
{
    DeviceSide device;
    Player     player;
    static int closed = 0;

    // The second round shows that the present starts afresh: counts of 1 and then 2 mean one video
    // and one call back per showing, however many taps there were.
    for (const int time : {1, 2}) {
        CheckTouch::Show(+[] { ++closed; });
        player.tap("Present");
        player.wait(1);
        player.picture("present");
        // A single tap followed by a second of rest is not enough, as the slider runs back to 0.
        // Only the quick taps below fill it.
        EXPECT_EQ(CheckTouch::Instance->slider->value(), 0) << "it drains";

        for (int tap = 0; tap < 13; ++tap) player.tap("Present");
        player.wait(1.1f);
        EXPECT_EQ(std::ranges::count(device.asked, "ShowGiftVideo"), time);
        EXPECT_EQ(closed, time);
        EXPECT_FALSE(CheckTouch::Instance->object->active());
    }
}

TEST(Publisher, shieldsByPlaceOrByItsSwitch)
{
    Player                player;
    const Ref<TestServer> server = TestServer::open();
    const Ref<AdManager>  bridge = AdManager::instance();
    AdManager::ipUrl             = server->address() + "getIp";
    AdManager::postUrl           = server->address() + "switch";
    AdManager::productNumber     = "12345678";

    const auto place = [](const char* province, const char* city) {
        return TestServer::Answer{fmt::format(R"({{"data":{{"province":"{}","city":"{}"}}}})", province, city)};
    };
    // Where before and after differ, the answer must change the shield; where they are equal, it
    // must leave it alone. A failed getIp switches the shield on, while a failed or unreadable
    // switch changes nothing. The switch counts only as text: "1" takes the shield off, "2" puts
    // it on, and the number 0 is ignored.
    const struct {
        const char*        path;
        TestServer::Answer answer;
        bool               before, after;
    } cases[] = {
        {"getIp", place("辽宁省", "大连市"), false, true},
        {"getIp", place("河北省", "石家庄市"), true, false},
        {"getIp", place("广东省", "北京市"), true, true},
        {"getIp", place("广东省", "北京市"), false, false},
        {"getIp", {.status = 500}, false, true},
        {"switch", {R"({"ifopen":"1"})"}, true, false},
        {"switch", {R"({"ifopen":"2"})"}, false, true},
        {"switch", {R"({"ifopen":0})"}, false, false},
        {"switch", {"[[["}, true, true},
        {"switch", {.status = 500}, false, false},
    };
    for (const auto& c : cases) {
        SCOPED_TRACE(c.path + c.answer.body);
        server->answers       = {{c.path, c.answer}};
        bridge->ShieldAddress = c.before;
        // One side is made a std::string, because two character pointers would compare addresses
        // instead of text.
        run(bridge, c.path == std::string("getIp") ? bridge->GetUrlText() : bridge->GetSwitchText());
        player.wait(0.2f);
        EXPECT_EQ(bridge->ShieldAddress, c.after);
    }
    // The last case asks the switch, so the last request carries the product number set above.
    EXPECT_EQ(server->asked.back(), "POST /switch product_id=12345678&channel_id=2&belonging_province=");
}
