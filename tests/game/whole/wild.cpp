// The game in a toddler's hands. For a long hunt:  WILD_MINUTES=60 WILD_SEED=7 ./test Wild
#include "game/Menu/Combi/Menu_Combi.hpp"
#include "game/core/server/ktServerPath_Def.hpp"
#include "game/gameflow/Table/zefaGameFunc.hpp"
#include "game/gameflow/zefaGameInfo.hpp"
#include "game/gameflow/zefaSaveData.hpp"
#include "tests/game/MG/OmeletteSteps.hpp"
#include "tests/player/BookReader.hpp"
#include "tests/player/Minder.hpp"
#include "tests/player/RecipeCook.hpp"
#include "tests/player/TestServer.hpp"
#include "tests/player/Toddler.hpp"
#include <malloc.h>

namespace {

int fromEnvironment(const char* name, int otherwise)
{
    const char* const value = std::getenv(name);
    return value ? std::atoi(value) : otherwise;
}

void haveEverything() { zefaGameInfo::setZefaDEBUGData(DEBUG_SAVE_MODE::FULLOPEN, true); }

void haveCoinsAndCook()
{
    zefaSaveData::SET_SAVE_PLAY_ZEFACOIN(20);
    Menu_Combi::setGameInfo(eCOMBI_SELECT_BUTTON::MAKE, RECIPE_NO_DEF::_003, RECIPE_NO_DEF::NONE);
}

void haveCoins() { zefaSaveData::SET_SAVE_PLAY_ZEFACOIN(50); }

void haveAServer()
{
    haveCoins();
    ktServerPath_Def::SetServerTop(TestServer::open()->address());
}

void setBroken(TestServer& server, bool isBroken)
{
    server.answers.clear();
    if (isBroken) server.answers[".pack"] = {"", 500};
}

struct Start {
    const char*   name;
    const char*   scene;
    int           variant = 0;
    RECIPE_NO_DEF recipe  = RECIPE_NO_DEF::NONE;
    void (*before)()      = nullptr;
};

// clang-format off
const Start STARTS[] = {
    {"firstStart", "Consent"},
    {"richSave",   "Menu_Combi",           0, RECIPE_NO_DEF::NONE, haveEverything},
    {"challenges", "Menu_SelectChallenge", 0, RECIPE_NO_DEF::NONE, haveCoins},
    {"withServer", "Menu_Combi",           0, RECIPE_NO_DEF::NONE, haveAServer},
    {"omelette",   "",                     0, RECIPE_NO_DEF::_003, haveCoinsAndCook},
};
// clang-format on

constexpr int ANY = -1;    // the first variant that a recipe has

// ... and each mini-game that is there.
List<Start> allStarts()
{
    List<Start> starts(std::begin(STARTS), std::end(STARTS));
    for (const GAME_FUNC_TBL& game : zefaGameFunc::s_clsGameTable)
        if (zefaGameFunc::IsBuilt(game.m_eGameNo)) starts.push_back({game.m_strGameLevel.data(), game.m_strGameLevel.data(), ANY});
    return starts;
}

int variantOf(const Start& start)
{
    if (start.variant != ANY) return start.variant;

    for (const RECIPE_TBL_INFO& recipe : zefaRecipeTbl::GetRecipeInfoTbl())
        for (const RECIPE_TBL& step : recipe.m_clsRecipeTbl_Array)
            if (zefaGameFunc::IsBuilt(step.m_eGameNo, step.m_sGameParaNo) &&
                zefaGameFunc::GetGameFuncTbl(step.m_eGameNo)->m_strGameLevel == start.scene)
                return step.m_sGameParaNo;
    return 0;
}

// Towards the omelette and through it.
void doWhatIsDue(RecipeCook& cook)
{
    if (timeScale() == 0) return cook.tap("pause-board(Clone)");
    if (sceneName() == "Menu_GameSelect") return cook.chooseStep(zefaGameInfo::GET_MGCURNO());
    if (sceneName() == BookReader::SCENE) return BookReader(cook).start(RECIPE_NO_DEF::_003);
    if (sceneName() == "MG_Soon") return;

    for (int step = 0; step < std::ssize(OMELETTE_STEPS); ++step)
        if (zefaRecipeTbl::GetRecipeTbl(RECIPE_NO_DEF::_003, step)->m_eGameNo == zefaGameInfo::MG_GET_GAMENUM())
            OMELETTE_STEPS[step].hand(cook);
}

// A toddler alone never gets deep into a game: so a grown-up takes over now and then, wherever things stand, and is pushed away again.
void lendAHand(RecipeCook& cook, Minder& minder, float seconds)
{
    struct PushedAway {};

    const std::string scene = sceneName();
    if (scene != "Menu_GameSelect" && scene != BookReader::SCENE && !MG_Main::isPlaying()) return;

    const float until = cook.seconds() + seconds;
    cook.eachFrame    = [&] {
        minder.look(realFrameTime());
        if (sceneName() != scene || (cook.isOver() && scene.starts_with("MG")) || cook.seconds() > until) throw PushedAway();
    };
    try {
        for (;; cook.frames()) doWhatIsDue(cook);
    } catch (const PushedAway&) {
    } catch (const Minder::Alarm&) {
        throw;
    } catch (const std::exception&) {    // the grown-up is puzzled by what the toddler has left, and gives up
    }
    cook.eachFrame = {};
    for (int finger = 0; finger < 2; ++finger)
        if (cook.isTouching(finger)) cook.lift(finger);
}

struct Wild : testing::TestWithParam<Start> {};

}

TEST_P(Wild, breaksNothing)
{
    const Start& start   = GetParam();
    const int    minutes = fromEnvironment("WILD_MINUTES", 1);
    const int    seed    = fromEnvironment("WILD_SEED", 1);

    PlayerSetUp playing{.seed = uint64_t(seed), .game = {.variant = variantOf(start), .recipe = start.recipe}};
    if (start.before) playing.before = start.before;
    RecipeCook cook(start.scene, playing);

    // Every third seed plays with the mouse, and every fourth without a grown-up.
    Minder  minder;
    Toddler toddler(seed, seed % 3 == 0);
    Dice    turns(seed);
    for (int minute = 1; minute <= minutes; ++minute) {
        supplyDate(Date{2030 + minute / 2000, 1 + minute / 200 % 10, 1 + minute / 10 % 20, 12});    // quests come with a new day
        if (const auto server = findComponent<TestServer>()) setBroken(*server, minute % 3 == 2);
        while (minder.seconds() < minute * 60) {
            toddler.play(turns.fraction(0.2f, 6), [&](float seconds) { minder.look(seconds); });
            if (seed % 4 != 0) lendAHand(cook, minder, turns.fraction(0.2f, 12));
        }
        if (minute % 30 == 0) fmt::print("{} minutes: {} kB in use in {}\n", minute, mallinfo2().uordblks / 1000, sceneName());
    }
    if (minutes > 1) fmt::print("{}", minder.summary());
}

INSTANTIATE_TEST_SUITE_P(From, Wild, testing::ValuesIn(allStarts()), [](const auto& info) { return info.param.name; });
