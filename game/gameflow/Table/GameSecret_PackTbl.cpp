#include "game/gameflow/Table/GameSecret_PackTbl.hpp"

using Recipe = RECIPE_NO_DEF;
using Pack   = GAME_SECRET_PACK;

// clang-format off
static constexpr GAME_SECRET_TBL RECIPES[] = {
    // recipe      pack     place  discovery
    {},
    {Recipe::_001, Pack::_000, 1,  false},    // Hamburger Steak
    {Recipe::_002, Pack::_001, 1,  false},    // Stone-Oven Pizza
    {Recipe::_003, Pack::_000, 2,  false},    // Cheese Omelette
    {Recipe::_004, Pack::_003, 1,  false},    // Cabbage Rolls
    {Recipe::_005, Pack::_003, 5,  false},    // Gyoza Dumplings
    {Recipe::_006, Pack::_004, 2,  false},    // Hot Dogs
    {Recipe::_007, Pack::_003, 4,  false},    // Sweet Potato Boats
    {Recipe::_008, Pack::_000, 3,  false},    // Cone Cupcakes
    {Recipe::_009, Pack::_002, 1,  false},    // Snowy Log Cake
    {Recipe::_010, Pack::_005, 2,  false},    // Rainbow Macarons
    {Recipe::_011, Pack::_999, 1,  false},    // Nut Chocolates
    {Recipe::_012, Pack::_002, 3,  false},    // Little Apple Pies
    {Recipe::_013, Pack::_001, 2,  false},    // Crepe Cake
    {Recipe::_014, Pack::_999, 2,  false},    // Clam Chowder
    {Recipe::_015, Pack::_005, 6,  false},    // Bagel Sandwich
    {Recipe::_018, Pack::_004, 6,  false},    // Saucy Meatballs
    {Recipe::_019, Pack::_002, 5,  false},    // Fluffy Pancakes
    {Recipe::_020, Pack::_999, 3,  false},    // Vanilla Ice Cream
    {Recipe::_022, Pack::_002, 7,  true },    // Teriyaki Burger
    {Recipe::_023, Pack::_002, 6,  false},    // Chicken Skewers
    {Recipe::_024, Pack::_001, 4,  false},    // Sesame Balls
    {Recipe::_025, Pack::_002, 4,  false},    // Takoyaki
    {Recipe::_026, Pack::_003, 6,  false},    // Tempura
    {Recipe::_030, Pack::_003, 2,  false},    // Pudding Sundae
    {Recipe::_031, Pack::_002, 2,  false},    // Carbonara
    {Recipe::_033, Pack::_001, 6,  false},    // Butter-Fried Cod
    {Recipe::_034, Pack::_005, 7,  true },    // Pasta Bolognese
    {Recipe::_035, Pack::_005, 5,  false},    // Loco Moco
    {Recipe::_036, Pack::_001, 3,  false},    // Pork Cutlet
    {Recipe::_037, Pack::_001, 5,  false},    // Seafood Paella
    {Recipe::_038, Pack::_004, 5,  false},    // Lasagne
    {Recipe::_040, Pack::_004, 3,  false},    // Pink Doughnuts
    {Recipe::_042, Pack::_004, 1,  false},    // Strawberry Cake
    {Recipe::_043, Pack::_004, 4,  false},    // Crab Fried Rice
    {Recipe::_045, Pack::_005, 4,  false},    // Chocolate Horns
    {Recipe::_046, Pack::_005, 3,  false},    // Curry Rice
    {Recipe::_049, Pack::_999, 5,  false},    // Buckwheat Galette
    {Recipe::_050, Pack::_003, 3,  false},    // Pesto Pasta Bows
    {Recipe::_051, Pack::_999, 7,  false},    // Soba Noodles
    {Recipe::_052, Pack::_000, 4,  true },    // French Fries
    {Recipe::_053, Pack::_999, 6,  false},    // Corn Bread
    {Recipe::_055, Pack::_001, 7,  true },    // Custard Pudding
    {Recipe::_056, Pack::_999, 4,  false},    // Steak with Radish
    {Recipe::_057, Pack::_003, 7,  true },    // Potato Gratin
    {Recipe::_058, Pack::_004, 7,  true },    // Crispy Chicken
    {Recipe::_059, Pack::_005, 1,  false},    // Ramen
    {},
};

static constexpr GAME_SECRET_LOGINBONUS_TBL LOGIN_BONUS[] = {
    // pack      recipes
    {},
    {Pack::_000, 2},
    {Pack::_001, 1},
    {Pack::_002, 1},
    {Pack::_003, 1},
    {Pack::_004, 1},
    {Pack::_005, 1},
    {},
};
// clang-format on

constinit const std::span<const GAME_SECRET_TBL>            GameSecret_PackTbl::s_clsGameSecret_Array            = RECIPES;
constinit const std::span<const GAME_SECRET_LOGINBONUS_TBL> GameSecret_PackTbl::s_clsGameSecret_LoginBonus_Array = LOGIN_BONUS;
