// The content check: it reads every file, and every name that code asks for, and tells all faults. The tests run it.
#pragma once
#include "engine/content/Fields.hpp"

// Beside a table or a pattern from which code builds paths, so that the check loads them:
//
//     static const AskedFor s_icons(AskedFor::SPRITES, [] {
//         AskedFor::Paths paths;
//         for (const CutRow& row : CUT_TBL) paths.push_back(fmt::format("ingredients/icon_{:03}", row.food));
//         return paths;
//     });
//
// What is missing is a fault, unless it stands in content/to-make.txt.
struct AskedFor {
    enum What { TEMPLATES, SCENES, SPRITES, TEXTURES, TEXTS, FILES };    // files: with their endings
    using Paths = List<std::string>;

    AskedFor(What what, Paths (*paths)());
};

bool isStillToMake(std::string_view path);

// Long checks can be done in shares: each then takes every `of`th file.
struct Share {
    int number = 0, of = 1;
};
void checkTemplates(Share share = {});
void checkScenes(Share share = {});
void checkModels(Share share = {});
void checkCast(Share share = {});
void checkAskedFor(Share share = {});
void checkSprites();
void checkStillToMake();    // what has been made by now must leave the list

void checkScene(std::string_view path);
