#include "engine/Component.hpp"
#include "engine/draw/Picture.hpp"
#include "engine/draw/Screen.hpp"
#include <gtest/gtest.h>

TEST(DrawnParticles, leaveNoTraceAndCostNothingWhenTheyAreOver)
{
    openNowhere();
    addContent("test/splash", R"(
pivot: {turn: [310, 0, 0], eye: {at: [0, 0, 150], turn: [0, 180, 0], tag: MainCamera, Camera: {}}}
chips: {ParticleSystem: {silhouette: cube, colours: red, count: 5, life: 0.4, size: [1, 6], speed: 40, spread: 80, spin: 300}}
wave: {at: [-18, 0, 0], ParticleSystem: {silhouette: ring, colours: sky, count: 1, life: 0.4, size: [2, 16], lies: yes}}
)");
    loadScene("test/splash");
    const auto next = [] {
        runFrame(1 / 30.f);
        return drawPicture(284, 160);
    };
    next();
    const Pixels empty = readPicture();
    for (int i = 0; i < 8; ++i) next();
    EXPECT_FALSE(readPicture().rows == empty.rows);

    for (int i = 0; i < 8; ++i) next();
    EXPECT_TRUE(readPicture().rows == empty.rows);
    EXPECT_FALSE(next()) << "nothing is drawn again";
}
