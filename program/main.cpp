// The game on a desk.
#include "engine/records/Preferences.hpp"
#include "game/core/ktDebug.hpp"
#include "game/core/ktLanguage.hpp"
#include "game/debug/ktDebug_Camera.hpp"
#include "game/gameflow/Table/Chg_RecipeNo.hpp"
#include "game/gameflow/Table/zefaRecipeTbl.hpp"
#include "program/Desk.hpp"
#include <cstdio>
#include <cstdlib>

namespace {

// Each takes its value, or says no.
bool takeScene(Options& options, const std::string& value)
{
    options.game.scene = value;
    return !value.empty();
}

bool takeVariant(Options& options, const std::string& value)
{
    char rest;
    return std::sscanf(value.c_str(), "%2d%c", &options.game.variant, &rest) == 1 && options.game.variant >= 0;
}

bool takeRecipe(Options& options, const std::string& value)
{
    int  number;
    char rest;
    if (std::sscanf(value.c_str(), "%3d%c", &number, &rest) != 1) return false;

    options.game.recipe = Chg_RecipeNo::GetRecipeEnumNo(number);
    return options.game.recipe != RECIPE_NO_DEF::NONE && zefaRecipeTbl::GetRecipeTbl(options.game.recipe);
}

bool takeRank(Options& options, const std::string& value)
{
    if (value == "easy") options.game.rank = MG_RANK_DEF::EASY;
    else if (value == "normal") options.game.rank = MG_RANK_DEF::NORMAL;
    else if (value == "hard") options.game.rank = MG_RANK_DEF::HARD;
    else return false;
    return true;
}

bool takeLanguage(Options& options, const std::string& value)
{
    options.game.language = value;
    return ktLanguage::getLanguageCode(value) != LANGUAGE_CODE::MAX;
}

bool takeServer(Options& options, const std::string& value)
{
    options.game.server = value;
    return value.starts_with("https://") || value.starts_with("http://");
}

bool takeDebug(Options& options, const std::string&)
{
    if (options.game.scene.empty()) options.game.scene = "zefaDBMenu";
    ktDebug_Camera::Set_DebugButton(true);
    return ktDebug::s_bMenus = true;
}

bool takeVerbose(Options& options, const std::string&) { return options.verbose = true; }

// clang-format off
constexpr OptionRow GAME_TBL[] = {
    {"--scene",    "NAME",     "opens that scene of content/scenes alone",                        takeScene},
    {"--variant",  "NUMBER",   "of the mini-game that --scene opens, from 0",                     takeVariant},
    {"--recipe",   "NUMBER",   "cooks that recipe of content/cookbook/recipes.yaml; 3: omelette", takeRecipe},
    {"--rank",     "NAME",     "how difficult it is: easy, normal, hard",                         takeRank},
    {"--language", "NAME",     "for this run: ja, en, fr, de, it, es, pt, ko, zh-Hans, zh-Hant",  takeLanguage},
    {"--server",   "ADDRESS",  "fetches mini-games and news from there: https://...",             takeServer},
    {"--debug",    "",         "begins in the developers' menu, which leads to every scene",      takeDebug},
    {"--verbose",  "",         "writes the game's reports and warnings to the log",               takeVerbose},
};
// clang-format on

std::string environment(const char* name)
{
    const char* const value = std::getenv(name);
    return value ? value : "";
}

std::string deviceLocale()
{
    for (const char* name : {"LANGUAGE", "LC_ALL", "LC_MESSAGES", "LANG"})
        if (const std::string locales = environment(name); !locales.empty()) return locales.substr(0, locales.find(':'));
    return "";
}

// For a picture a new player's, or those in QUIMBARELLO_RECORDS; either way nothing is stored.
void openRecords(const Options& options)
{
    const std::string records = environment("QUIMBARELLO_RECORDS");
    if (!options.picture.empty()) {
        if (!records.empty()) Preferences::open(records);
        Preferences::letGoOfFolder();
    } else if (!Preferences::open(records.empty() ? Preferences::playersFolder("quimbarello") : records))
        throw std::runtime_error("The game is already running, and two at once would lose what is won.");
}

void begin(const Options& options)
{
    ktDebug::s_bVerbose = options.verbose;

    GameOptions game  = options.game;
    game.deviceLocale = deviceLocale();
    if (game.scene.empty()) game.scene = "Consent";
    startGame(game);
}

}    // namespace

int main(int count, char** words) { return runOnDesk({words + 1, words + count}, {begin, openRecords, GAME_TBL}); }
