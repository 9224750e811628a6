/*
 * Ties each mini-game to its true number and its scene, and answers whether it can be played. One
 * constant table is read in two ways: by the enum value, which is directly the row's index, and by
 * the true number, which has gaps and is therefore searched for. Both lookups hand out a pointer
 * into that table, or null. The two IsBuilt checks stand on each other: first the scene of the
 * game, then the single variant.
 */
#include "game/gameflow/Table/zefaGameFunc.hpp"

#include "engine/content/Check.hpp"
#include "engine/world/Scenes.hpp"
#include "game/core/ktDebug.hpp"

using enum GAME_NO_DEF;

// A scene's name begins with "MG" and its game's true number: a scene that is opened alone finds its game by that.
// clang-format off
constinit const std::array<GAME_FUNC_TBL, int(MAX) + 1> zefaGameFunc::s_clsGameTable{{
    //    number  bonus   scene
    {NONE,    0,      0,  ""},
    {_001,    1,      0,  "MG001_Burn"},
    {_002,    2,      0,  "MG002_Ageru"},
    {_003,    3,      0,  "MG003_Saute"},
    {_004,    4,      0,  "MG004_Boil"},
    {_005,    5,      1,  "MG005_Roll"},
    {_006,    6,      1,  "MG006_PutInBowl"},
    {_007,    7,      1,  "MG007_Mash"},
    {_008,    8,      1,  "MG008_Suriorosu"},
    {_010,   10,      1,  "MG010_MakeShape_Fast"},
    {_012,   12,      0,  "MG012_Knead"},
    {_015,   15,      1,  "MG015_TakeLettuce"},
    {_016,   16,      1,  "MG016_EggCrack"},
    {_017,   17,      0,  "MG017_DivideCut"},
    {_018,   18,      0,  "MG018_Butter"},
    {_020,   20,      0,  "MG020_Boil2"},
    {_021,   21,      0,  "MG021_Slide"},
    {_022,   22,      1,  "MG022_Ageru3"},
    {_024,   24,      0,  "MG024_MultiBlender"},
    {_025,   25,      0,  "MG025_SupereChop"},
    {_026,   26,      1,  "MG026_Peeler"},
    {_027,   27,      0,  "MG027_Steam"},
    {_030,   30,      1,  "MG030_CharcoalMaker"},
    {_032,   32,      0,  "MG032_Aku"},
    {_033,   33,      1,  "MG033_Egg"},
    {_034,   34,      1,  "MG034_MoveZaru"},
    {_037,   37,      1,  "MG037_DivideKimi"},
    {_039,   39,      1,  "MG039_Slicer"},
    {_042,   42,      0,  "MG042_CutSinew"},
    {_043,   43,      0,  "MG043_Slap"},
    {_044,   44,      1,  "MG044_CanOpen"},
    {_045,   45,      0,  "MG045_BowlAeru"},
    {_046,   46,      0,  "MG046_IroiroMabusu"},
    {_048,   48,      0,  "MG048_MakeBall"},
    {_049,   49,      0,  "MG049_Saute2"},
    {_052,   52,      0,  "MG052_Nobasu"},
    {_054,   54,      0,  "MG054_DieDrawing"},
    {_058,   58,      1,  "MG058_PickBud"},
    {_059,   59,      1,  "MG059_HakatteIreru"},
    {_061,   61,      1,  "MG061_HandMixer"},
    {_071,   71,      0,  "MG071_Boil_CountDown"},
    {_078,   78,      0,  "MG078_Oven"},
    {_080,   80,      1,  "MG080_DropModel"},
    {_090,   90,      0,  "MG090_BurnPanCake"},
    {_093,   93,      0,  "MG093_SkewerIngred_3"},
    {_096,   96,      1,  "MG096_Ajitsuke"},
    {_097,   97,      1,  "MG097_PowderSpirit"},
    {_102,  102,      0,  "MG102_TakeScales"},
    {_105,  105,      1,  "MG105_Whip"},
    {_107,  107,      0,  "MG107_JamInsert"},
    {_109,  109,      0,  "MG109_MakeGyouza"},
    {_112,  112,      1,  "MG112_DrainPut"},
    {_113,  113,      1,  "MG113_TemperatureControl"},
    {_114,  114,      1,  "MG114_AutoEggMaker"},
    {_115,  115,      0,  "MG115_PaintPaste"},
    {_117,  117,      1,  "MG117_PastaMachine"},
    {_118,  118,      1,  "MG118_PutFridge"},
    {_120,  120,      1,  "MG120_koneru"},
    {_121,  121,      1,  "MG121_Hikiniku"},
    {_123,  123,      0,  "MG123_HotDog"},
    {_126,  126,      0,  "MG126_Maku"},
    {_128,  128,      1,  "MG128_Mixer"},
    {_131,  131,      1,  "MG131_ShakeShaker"},
    {_136,  136,      1,  "MG136_Serve"},
    {_139,  139,      1,  "MG139_BakeCrepe"},
    {_141,  141,      0,  "MG141_OrosiGane"},
    {_146,  146,      0,  "MG146_StretchPizza"},
    {_160,  160,      1,  "MG160_Vegetables"},
    {_161,  161,      1,  "MG161_Ajituke"},
    {_171,  171,      1,  "MG171_YuderuIppatu"},
    {_177,  177,      0,  "MG177_HandNobasu"},
    {_202,  202,      1,  "MG202_TearLeaf"},
    {_207,  207,      1,  "MG207_MakeTakoyaki"},
    {_216,  216,      1,  "MG216_PutInKama"},
    {_230,  230,      1,  "MG230_Omelette"},
    {_233,  233,      1,  "MG233_MakeCabbageRoll"},
    {_241,  241,      1,  "MG241_NamaHam"},
    {_246,  246,      1,  "MG246_FormDough"},
    {_262,  262,      1,  "MG262_Piece2"},
    {_267,  267,      1,  "MG267_PotatoCutter"},
    {_277,  277,      0,  "MG277_Burger"},
    {_295,  295,      1,  "MG295_SpreadCreamSide"},
    {_297,  297,      1,  "MG297_Softcream"},
    {_302,  302,      1,  "MG302_PickCherry"},
    {_306,  306,      1,  "MG306_CutSausage"},
    {_310,  310,      1,  "MG310_Wagiri"},
    {_311,  311,      0,  "MG311_CornDog"},
    {_316,  316,      1,  "MG316_SauceGake"},
    {_326,  326,      0,  "MG326_RollInStick"},
    {_334,  334,      1,  "MG334_SoakingTare"},
    {_337,  337,      1,  "MG337_BurnGyouza"},
    {_341,  341,      1,  "MG341_TakoyakiIn"},
    {_353,  353,      0,  "MG353_OpenMilkBottle"},
    {_366,  366,      0,  "MG366_NoodleCut"},
    {_374,  374,      1,  "MG374_TimingCooking"},
    {_389,  389,      0,  "MG389_Kirikabu"},
    {_502,  502,      0,  "MG502_Ika"},
    {_510,  510,      0,  "MG510_Crab"},
    {_511,  511,      0,  "MG511_Crab"},
    {_520,  520,      0,  "MG520_Ebi"},
    {_521,  521,      0,  "MG521_Tara"},
    {MAX,     0,      0,  "null"},
}};
// clang-format on

const GAME_FUNC_TBL* zefaGameFunc::GetGameFuncTbl(GAME_NO_DEF eGameNo)
{
    // The value is used as the index, so the rows have to stand in the order of GAME_NO_DEF. Index
    // 9, for example, holds _010, whose true number is 10. A row added to the table in another
    // place than in the enum would shift the games after it to the wrong scenes.
    if (eGameNo >= NONE && eGameNo < MAX) return &s_clsGameTable[int(eGameNo)];
    // MAX has a row of its own in the table, but it is refused here and ends in the warning like a
    // value out of range.
    ktDebug::Warning("getGameFuncTbl NOTHING {}", nameOf(eGameNo));
    return nullptr;
}

// Takes the true number, not the enum value: 16 finds the row of _016, which stands at index 12.
const GAME_FUNC_TBL* zefaGameFunc::GetGameFuncTbl(int sGameNo)
{
    // The number 0 stands in two rows, that of NONE and that of MAX. The walk starts at the front,
    // so the row of NONE is found.
    for (const GAME_FUNC_TBL& row : s_clsGameTable)
        if (row.m_sGameTrueNo == sGameNo) return &row;
    // The true numbers have gaps: 9 or 11, for instance, match no row and come out here. A caller
    // has to be ready for null, as the reading of the cookbook is.
    ktDebug::Warning("getGameFuncTbl NOTHING {}", sGameNo);
    return nullptr;
}

// Asks the table directly and not through GetGameFuncTbl, so a value that is no game gives false
// without a warning.
bool zefaGameFunc::IsBuilt(GAME_NO_DEF eGameNo)
{
    // The order matters: the range is checked before the value becomes an index. NONE is left out
    // here, unlike in GetGameFuncTbl, because its row has no scene.
    return eGameNo > NONE && eGameNo < MAX && hasScene(s_clsGameTable[int(eGameNo)].m_strGameLevel);
}

// The narrower question: a game whose scene exists may still have variants that are not ready.
bool zefaGameFunc::IsBuilt(GAME_NO_DEF eGameNo, int sParaNo)
{
    // The list is asked by true number and variant, so variant 1 of _016 is looked up as "16/1".
    // IsBuilt comes first because it also proves that the value may be used as an index.
    return IsBuilt(eGameNo) && !isStillToMake(fmt::format("{}/{}", s_clsGameTable[int(eGameNo)].m_sGameTrueNo, sParaNo));
}
