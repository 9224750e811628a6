// The player itself: what other tests conclude holds only if its hands are what they claim to be.
#include "engine/look/Camera.hpp"
#include "engine/touch/Collider.hpp"
#include "tests/player/Player.hpp"
#include <glm/geometric.hpp>

// The ring has a hole where its position is, so aiming at its centre would miss it. The second
// camera draws layer 13 flat, with one unit to a pixel, and "far" lies beyond its right edge.
static void addTable()
{
    addContent("scenes/Table", R"(
eye:  {at: [0, 100, 100], turn: [45, 180, 0], tag: MainCamera, Camera: {layers: [0], clears: SKY}}
flat: {Camera: {layers: [13], flat: yes, order: 1}}
ring: {at: [10, 0, 0], ring: 6, radius: 1, colour: '#E08040', MeshCollider: }
mark: {at: [200, 100, 0], layer: 13, Quad: {size: [60, 60], colour: [0.2, 0.6, 1, 1]}}
far:  {at: [900, 0, 0], layer: 13}
)");
}

// Gives the message with which the play broke off, or an empty text if it went through. Exceptions
// other than runtime_error pass on and fail the test.
static std::string complaintOf(const std::function<void()>& play)
{
    try {
        play();
    } catch (const std::runtime_error& complaint) {
        return complaint.what();
    }
    return "";
}

TEST(Player, findsThingsWhereTheirCameraShowsThemAndTellsWhatGoesWrong)
{
    addTable();
    auto player = Player::bare("Table");
    player.strip("circling", 0.1f);
    // The flat camera's middle is (568, 320), and the mark's (200, 100) is added to it.
    EXPECT_EQ(Spot("mark").pixel(), vec2(768, 420));
    player.touch("ring");
    EXPECT_TRUE(hitTree(*findObject("ring"), Camera::main()->ray(touches()[0].at))) << "not into its hole";
    // The camera is turned round to face the table, so the ring at x = 10 appears left of the
    // middle.
    EXPECT_LT(touches()[0].at.x, 568);
    player.picture("ring");
    player.circle("mark", 80, 2);

    // Finding the text at 0 means that the message begins with it; what follows is left open. Here
    // 568 + 900 gives 1468.
    EXPECT_EQ(complaintOf([&] { player.tap("far"); }).find("\"far\" at (1468, 320) is not on the screen"), 0u);
    EXPECT_EQ(complaintOf([&] { player.tap("spoon"); }), "no \"spoon\" is shown in scene \"Table\"");
    EXPECT_EQ(complaintOf([&] {
                  player.waitFor(
                      "soup", [] { return false; }, 2);
              }).find("waited 2 s in vain for soup (scene \"Table\""),
              0u);
}

TEST(Player, hasAChildsHandAndAnIdleOne)
{
    auto        player = Player::bare("", {.hand = Hand::child()});
    List<float> times;
    float       way = 0;
    vec2        last{0};
    player.eachFrame = [&] {
        for (const Touch& touch : touches()) {
            // The first contact adds nothing to the way, so the jump from one stroke to the next
            // is not counted.
            if (touch.phase == TouchPhase::BEGAN) times.push_back(player.seconds());
            else way += glm::distance(last, touch.at);
            last = touch.at;
        }
    };
    player.waitFor("a second", [&] { return player.seconds() >= 1; });
    player.tap({500, 300});
    player.tap({500, 300});
    // The child's hand needs 0.7 s after the first second before it touches, and the second tap
    // begins half a second after the first.
    EXPECT_NEAR(times[0], 1.7f, 0.03f);
    EXPECT_NEAR(times[1], 2.2f, 0.03f);
    EXPECT_NEAR(glm::distance(last, vec2(500, 300)), 40, 0.01f);

    player.circle({500, 300}, 100, -3);
    EXPECT_NEAR(player.seconds() - times.back(), 3, 0.05f);
    // Three turns at a radius of 100 make 3 * 628 pixels. The minus sign sets the direction and
    // does not shorten the way.
    EXPECT_NEAR(way, 3 * 628, 5);

    player.hand = Hand::idle();
    player.drag({500, 300}, {600, 300});
    // Two taps and the circle made three contacts; the idle hand's drag must add none.
    EXPECT_EQ(times.size(), 3u);
}
