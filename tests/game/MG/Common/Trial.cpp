#include "tests/game/MG/Common/Trial.hpp"
#include "engine/world/Clock.hpp"
#include "engine/world/Scenes.hpp"

CONTENT(Trial, inherited<MG_Main>);

void Trial::addScene(const std::string& frame, const std::string& game)
{
    addContent(std::string("scenes/") + SCENE, "Frame: " + frame + "\nGame: {like: MG/common/game, Stage: {Game: " + game + "}}");
}

Cook Trial::open(MG_RANK_DEF rank, const PlayerSetUp& playing, int variant)
{
    if (!hasScene(SCENE)) addScene();
    return Cook(SCENE, variant, rank, playing);
}

void Trial::note(const std::string& phase)
{
    ranIn[phase].push_back(frameCount());
    if (does.contains(phase)) does[phase](*this);
    else if (phase == "ResultSet") MG_Main::ResultSet();
}
