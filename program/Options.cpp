#include "program/Options.hpp"
#include "game/Look/Look_Model.hpp"
#include <cstdio>
#include <fmt/core.h>

namespace {

// Each takes its value, or says no.
bool takeModel(Options& options, const std::string& value)
{
    options.game.scene     = "Model_Look";
    Look_Model::s_strModel = value;
    return !value.empty();
}

bool takeSize(Options& options, const std::string& value)
{
    char       rest;
    const auto fits = [](int pixels) { return pixels >= 64 && pixels <= 8192; };
    return std::sscanf(value.c_str(), "%5dx%5d%c", &options.width, &options.height, &rest) == 2 && fits(options.width) &&
           fits(options.height);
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

bool takeHelp(Options& options, const std::string&) { return options.help = true; }

// clang-format off
constexpr OptionRow COMMON_TBL[] = {
    {"--model",    "NAME",     "shows that model of content/models, slowly turning",              takeModel},
    {"--size",     "852x640",  "of the window or the picture, in pixels",                         takeSize},
    {"--picture",  "FILE.png", "saves what is seen and ends; needs no display, stores nothing",   takePicture},
    {"--after",    "SECONDS",  "how long the game runs before that picture, in simulated time",   takeAfter},
    {"--help",     "",         "tells this",                                                      takeHelp},
};
// clang-format on

const OptionRow* rowOf(std::string_view name, OptionRows own)
{
    for (const OptionRows rows : {own, OptionRows(COMMON_TBL)})
        for (const OptionRow& row : rows)
            if (row.name == name) return &row;
    return nullptr;
}

std::nullopt_t refuse(const std::string& reason)
{
    fmt::print(stderr, "{}\n", reason);
    return std::nullopt;
}

}    // namespace

std::optional<Options> readOptions(std::span<char* const> words, OptionRows own)
{
    Options options;
    for (size_t i = 0; i < words.size(); ++i) {
        const OptionRow* const row = rowOf(words[i], own);
        if (!row) return refuse(fmt::format("There is no option {}. --help tells what can be chosen.", words[i]));

        const std::string value = !row->value.empty() && i + 1 < words.size() ? words[++i] : "";
        if (!row->take(options, value))
            return refuse(fmt::format("{} wants {} ({}), found \"{}\"", row->name, row->value, row->meaning, value));
    }
    if (options.after > 0 && options.picture.empty()) return refuse("--after goes with --picture");
    return options;
}

void printHelp(OptionRows own)
{
    fmt::print("Quimbarello, a cooking game. The mouse is a finger.\n\n");
    for (const OptionRows rows : {own, OptionRows(COMMON_TBL)})
        for (const OptionRow& row : rows) fmt::print("  {:<10} {:<9} {}\n", row.name, row.value, row.meaning);
    fmt::print("\nThe player's records lie in $XDG_DATA_HOME/quimbarello, or in the folder that QUIMBARELLO_RECORDS names.\n");
}
