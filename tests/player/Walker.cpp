#include "tests/player/Walker.hpp"
#include "game/gameflow/zefaGameInfo.hpp"
#include "tests/player/FrontDoor.hpp"
#include "tests/player/SideMenus.hpp"

static constexpr const char *DISH = "Menu_RecipeResult", *KITCHEN = "Menu_GameSelect";

Walker::Walker(std::function<void()> before, int fps) : RecipeCook(BookReader::SCENE, {.fps = fps, .before = std::move(before)})
{
    eachFrame = [this] { minder.look(realFrameTime()); };
}

void Walker::goToDish()
{
    waitForScene(KITCHEN);
    for (int step = 0; step < zefaGameInfo::GET_MGCURMAX(); ++step) skipStep(step);
    waitForScene(DISH);
}

size_t Walker::receiveTrophies()
{
    const size_t trophies = TrophyVisitor(*this).receive().size();
    book.waitUntilReady();
    return trophies;
}

size_t Walker::goFromDishToBook()
{
    FrontDoor(*this).press("Buttons/Next");
    return receiveTrophies();
}

size_t Walker::serve()
{
    FrontDoor(*this).choose("Buttons/Serve", "Menu_OrderResult");
    wait(3);
    tap("Cloche");
    FrontDoor(*this).press("Next");
    return receiveTrophies();
}

void Walker::lookAndReturn()
{
    waitForScene(DISH);
    FrontDoor(*this).goBack(BookReader::SCENE);
    book.waitUntilReady();
}
