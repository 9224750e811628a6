#include "program/Options.hpp"
#include "game/Look/Look_Model.hpp"
#include "game/core/ktLanguage.hpp"
#include "game/gameflow/Table/Chg_RecipeNo.hpp"
#include "game/gameflow/Table/zefaRecipeTbl.hpp"
#include <cstdio>
#include <fmt/core.h>

namespace {

constexpr const char* FIRST_SCENE = "Consent";

// Each takes its value, or says no.
bool takeScene(Options& options, const std::string& value)
{
    options.game.scene = value;
    return !value.empty();
}

bool takeModel(Options& options, const std::string& value)
{
    options.game.scene     = "Model_Look";
    Look_Model::s_strModel = value;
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

bool takeSize(Options& options, const std::string& value)
{
    char       rest;
    const auto fits = [](int pixels) { return pixels >= 64 && pixels <= 8192; };
    return std::sscanf(value.c_str(), "%5dx%5d%c", &options.width, &options.height, &rest) == 2 && fits(options.width) &&
           fits(options.height);
}

bool takeServer(Options& options, const std::string& value)
{
    options.game.server = value;
    return value.starts_with("https://") || value.starts_with("http://");
}

bool takePicture(Options& options, const std::string& value)
{
    options.picture = value;
    return !value.empty();
}

bool takeAfter(Options& options, const std::string& value)
{
    char rest;
    return std::sscanf(value.c_str(), "%f%c", &options.after, &rest) == 1 && options.after >= 0 && options.after <= 86400;
}

bool takeVerbose(Options& options, const std::string&) { return options.verbose = true; }

bool takeHelp(Options& options, const std::string&) { return options.help = true; }

struct OptionRow {
    std::string_view name, value, meaning;    // without a value it is a switch
    bool (*take)(Options& options, const std::string& value);
};

// clang-format off
constexpr OptionRow OPTION_TBL[] = {
    {"--scene",    "NAME",     "opens that scene of content/scenes alone",                        takeScene},
    {"--variant",  "NUMBER",   "of the mini-game that --scene opens, from 0",                     takeVariant},
    {"--model",    "NAME",     "shows that model of content/models, slowly turning",              takeModel},
    {"--recipe",   "NUMBER",   "cooks that recipe of content/cookbook/recipes.yaml; 3: omelette", takeRecipe},
    {"--rank",     "NAME",     "how difficult it is: easy, normal, hard",                         takeRank},
    {"--language", "NAME",     "for this run: ja, en, fr, de, it, es, pt, ko, zh-Hans, zh-Hant",  takeLanguage},
    {"--size",     "852x640",  "of the window or the picture, in pixels",                         takeSize},
    {"--server",   "ADDRESS",  "fetches mini-games and news from there: https://...",             takeServer},
    {"--picture",  "FILE.png", "saves what is seen and ends; needs no display, stores nothing",   takePicture},
    {"--after",    "SECONDS",  "how long the game runs before that picture, in simulated time",   takeAfter},
    {"--verbose",  "",         "writes the game's reports and warnings to the log",               takeVerbose},
    {"--help",     "",         "tells this",                                                      takeHelp},
};
// clang-format on

const OptionRow* rowOf(std::string_view name)
{
    for (const OptionRow& row : OPTION_TBL)
        if (row.name == name) return &row;
    return nullptr;
}

std::nullopt_t refuse(const std::string& reason)
{
    fmt::print(stderr, "{}\n", reason);
    return std::nullopt;
}

}    // namespace

std::optional<Options> readOptions(std::span<char* const> words)
{
    Options options;
    options.game.scene = FIRST_SCENE;

    for (size_t i = 0; i < words.size(); ++i) {
        const OptionRow* const row = rowOf(words[i]);
        if (!row) return refuse(fmt::format("There is no option {}. --help tells what can be chosen.", words[i]));

        const std::string value = !row->value.empty() && i + 1 < words.size() ? words[++i] : "";
        if (!row->take(options, value))
            return refuse(fmt::format("{} wants {} ({}), found \"{}\"", row->name, row->value, row->meaning, value));
    }
    if (options.after > 0 && options.picture.empty()) return refuse("--after goes with --picture");
    return options;
}

void printHelp()
{
    fmt::print("Quimbarello, a cooking game. The mouse is a finger.\n\n");
    for (const OptionRow& row : OPTION_TBL) fmt::print("  {:<10} {:<9} {}\n", row.name, row.value, row.meaning);
    fmt::print("\nThe player's records lie in $XDG_DATA_HOME/quimbarello, or in the folder that QUIMBARELLO_RECORDS names.\n");
}
