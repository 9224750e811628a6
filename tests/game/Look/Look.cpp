// The scenes that show the game's look.
#include "engine/draw/Picture.hpp"
#include "engine/draw/Screen.hpp"
#include "engine/look/Renderer.hpp"
#include "engine/touch/Collider.hpp"
#include "game/Look/Look_Model.hpp"
#include "game/tasks/task_SpriteButton.hpp"
#include "tests/player/Player.hpp"
#include <gtest/gtest.h>

TEST(KitchenLook, anEggIsDroppedIntoTheBowl)
{
    Player            player("Kitchen_Look");
    const Ref<Object> egg = player.waitFor("Egg"), other = player.waitFor("Brown egg"), bowl = player.waitFor("Bowl");
    const vec3        otherPlace = other->position;
    player.touch(egg);
    player.wait(0.3f);
    player.moveTo(vec2(580, 520), 600);
    player.wait(0.3f);
    player.picture("held");
    EXPECT_GT(egg->position.y, 18);
    player.lift();
    player.wait(2);
    player.picture("dropped");
    EXPECT_LT(glm::distance(egg->position, bowl->position + vec3(0, 10, 0)), 6);
    EXPECT_LT(glm::distance(other->position, otherPlace), 1);
}

TEST(KitchenRoom, isWholeWhilePeopleMove)
{
    Player player("Kitchen_Room");
    openNowhere();
    for (int step = 0; step < 20; ++step) {
        player.wait(0.2f);
        drawPicture(568, 320);
    }
    drawPicture(568, 320);    // they stand still: what lagged by less than a pixel catches up
    const Pixels kept = readPicture();
    redrawPicture();
    drawPicture(568, 320);
    const Pixels anew  = readPicture();
    int          wrong = 0;
    for (size_t i = 0; i < kept.rows.size(); ++i) wrong += kept.rows[i] != anew.rows[i];
    EXPECT_LT(wrong, 20);
}

TEST(InterfaceLook, buttonsAnswerAgainAndAgain)
{
    Player player("Interface_Look");
    for (const char* const name : {"coral", "camera", "coral"}) {
        const Ref<task_SpriteButton> button = player.waitFor(name)->need<task_SpriteButton>();
        player.wait(0.6f);
        player.touch(name);
        player.wait(0.2f);
        player.picture(name);
        EXPECT_TRUE(button->GetObj_On()->active()) << name;
        player.lift();
        player.wait(0.6f);
        EXPECT_FALSE(button->GetObj_On()->active()) << name;
    }
}

TEST(InterfaceLook, turnsThroughPagesThatFitTheNarrowestScreen)
{
    Player player("Interface_Look", {.screen = {852, 640}});
    for (const char* const name : {"touching", "reading", "earning", "playing", "touching"}) {
        const Ref<Object> page = player.waitFor(name, 2);
        player.wait(0.6f);
        player.picture(name);
        for (const Ref<Renderer>& part : page->getAllBelow<Renderer>(Among::ACTIVE)) {
            const Bounds seen = part->worldExtent();
            EXPECT_TRUE(std::max(-seen.low.x, seen.high.x) < 426 && std::max(-seen.low.y, seen.high.y) < 320) << part->object->name;
        }
        player.tap("turn page");
    }
}

TEST(ModelLook, bringsALargeModelIntoTheMiddleOfTheScreen)
{
    Look_Model::s_strModel = "refrigerator";
    Player player("Model_Look");
    player.frames(2);

    const Ref<Object> stand  = player.waitFor("Stand");
    const Bounds      bounds = *shapeBounds(*stand, true);
    EXPECT_LT(glm::length(bounds.centre()), 0.1f);
    EXPECT_NEAR(glm::length(bounds.size()) * stand->scale.x, 30, 0.1f);
}
