#include "engine/content/Content.hpp"
#include "engine/draw/Screen.hpp"
#include "game/Menu/RecipeResult/Menu_RecipeFood_Combi.hpp"
#include "game/gameflow/Table/Chg_RecipeNo.hpp"
#include "tests/look.hpp"
#include "tests/player/Player.hpp"
#include <filesystem>

static constexpr int ON_A_SHEET = 55, WIDE = 440, HIGH = 300;

// As Menu_RecipeResult shows a dish, but nearer.
static constexpr const char* TABLE = R"(
Scene_3D_Camera: {like: common/main_camera, at: [0, 9, 0], turn: [336, 0, 0], Scene_3D_CameraChild: {at: [0, 0, 130]}}
mat: {model: result.models/place mat, at: [0, -0.4, 0], size: 1.2})";

static Pixels pictureOf(Player& player, const COMBI_LOAD_DATA& plating, int smaller)
{
    Menu_RecipeFood_Combi::Files lower, upper;
    Menu_RecipeFood_Combi::Load_RecipeFood_Combi(plating, lower, upper);
    const Ref<Menu_RecipeFood_Combi> plate = Menu_RecipeFood_Combi::Entry_RecipeFood_Combi(plating, lower, upper, {});
    player.frames(2);
    drawPicture(WIDE, HIGH);
    destroy(plate->object);
    return shrunk(readPicture(), smaller);
}

void lookAtPairs(const std::string& folder, int onlyRecipe)
{
    std::filesystem::create_directories(folder);
    addContent("scenes/Pairs", TABLE);
    openNowhere();
    Player player = Player::bare("Pairs", {.screen = {WIDE, HIGH}});
    Menu_RecipeFood_Combi::Load_CombiTableFile();
    COMBI_DATA* const table = Menu_RecipeFood_Combi::Make_CombiTable();

    // Each recipe alone, then what it carries.
    List<std::pair<std::string, COMBI_LOAD_DATA>> plates;
    for (int one = int(RECIPE_NO_DEF::_001); one <= int(RECIPE_NO_DEF::_059); ++one)
        for (int other = 0; other < one; ++other) {
            const int numbers[] = {Chg_RecipeNo::GetRecipeTrueNo(RECIPE_NO_DEF(one)), Chg_RecipeNo::GetRecipeTrueNo(RECIPE_NO_DEF(other))};
            if (onlyRecipe && std::ranges::find(numbers, onlyRecipe) == std::end(numbers)) continue;
            Menu_RecipeFood_Combi::Get_CombiTable(table, RECIPE_NO_DEF(one), RECIPE_NO_DEF(other));
            const COMBI_LOAD_DATA plating = Menu_RecipeFood_Combi::Get_CombiLoadData(table);
            plates.emplace_back(fmt::format("{:02} {:02}", Chg_RecipeNo::GetRecipeTrueNo(plating.m_eRecipe_Down),
                                            Chg_RecipeNo::GetRecipeTrueNo(plating.m_eRecipe_Up)),
                                plating);
        }
    std::ranges::sort(plates, {}, &decltype(plates)::value_type::first);

    List<Pixels> sheet;
    for (size_t i = 0; i < plates.size(); ++i) {
        sheet.push_back(pictureOf(player, plates[i].second, onlyRecipe ? 1 : 2));
        letter(sheet.back(), plates[i].first);
        if (sheet.size() < ON_A_SHEET && i + 1 < plates.size()) continue;
        saveSheet(fmt::format("{}/pairs-{:02}.png", folder, i / ON_A_SHEET + 1), sheet);
        sheet.clear();
    }
}
