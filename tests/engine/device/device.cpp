#include "engine/device/Device.hpp"
#include "engine/device/Senses.hpp"
#include <SDL.h>
#include <gtest/gtest.h>
#include <net/if.h>

TEST(Device, givesTheFramesThatAreWantedUpToSixty)
{
    const struct {
        int wanted, given;
    } cases[] = {{60, 60}, {30, 30}, {144, 60}, {-1, 60}, {0, 60}};
    for (const auto& c : cases) {
        wantedFrameRate = c.wanted;
        EXPECT_EQ(framesASecond(), c.given) << c.wanted;
    }
}

TEST(Device, tellsHowFarItsConnectionsReach)
{
    constexpr unsigned ITSELF = IFF_UP | IFF_RUNNING | IFF_LOOPBACK, CABLE = IFF_UP | IFF_RUNNING | IFF_BROADCAST;
    constexpr unsigned UNPLUGGED = IFF_UP | IFF_BROADCAST, MODEM = IFF_UP | IFF_RUNNING | IFF_POINTOPOINT;

    EXPECT_EQ(reachThrough({ITSELF, UNPLUGGED}), Reach::NONE);
    EXPECT_EQ(reachThrough({ITSELF, MODEM}), Reach::CARRIER);
    EXPECT_EQ(reachThrough({CABLE, MODEM, UNPLUGGED}), Reach::LOCAL_NETWORK);
}

TEST(Device, feelsTheBottomOfItsScreenAsDownWhicheverWayUpItIsHeld)
{
    const struct {
        const char*            onTop;
        SDL_DisplayOrientation held;
        vec3                   down;    // in the case's own axes
    } cases[] = {
        {"its top", SDL_ORIENTATION_PORTRAIT, {0, -1, 0}},
        {"its bottom", SDL_ORIENTATION_PORTRAIT_FLIPPED, {0, 1, 0}},
        {"its right side", SDL_ORIENTATION_LANDSCAPE, {-1, 0, 0}},
        {"its left side", SDL_ORIENTATION_LANDSCAPE_FLIPPED, {1, 0, 0}},
    };
    for (const auto& c : cases) {
        EXPECT_EQ(onScreen(c.down, c.held), vec3(0, -1, 0)) << c.onTop;
        EXPECT_EQ(onScreen({-c.down.y, c.down.x, -1}, c.held), vec3(1, 0, -1)) << c.onTop << ": turned, never mirrored";
    }
}
