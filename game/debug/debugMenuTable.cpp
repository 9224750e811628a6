#include "game/debug/debugMenuTable.hpp"
#include "engine/content/Check.hpp"

namespace {

using Row = DEBUG_MENU_TBL;

constexpr Row page(std::string_view title, int number) { return {eDEBUG_MENU_CHANGE::MENU, title, "", number}; }
constexpr Row scene(std::string_view title, std::string_view name) { return {eDEBUG_MENU_CHANGE::SCENE, title, name, 0}; }

}

// clang-format off
constinit const Row debugMenuTable::Top[] = {
    page("たんとう", 1),
    page("ビューア", 2),
    scene("レシピメニュー", "Menu_Combi"),
    {},
    {},
    {},
    {},
    scene("トップメニュー", "Menu_TopMenu"),
    scene("タイトル", "Menu_Title"),
    {},
};
constinit const Row debugMenuTable::Prog[] = {
    page("Ylvane", 3),
    page("Vexa", 4),
    page("Pardel", 7),
    page("Felmoch", 8),
    page("Orlundi", 9),
    {},
    {},
    {eDEBUG_MENU_CHANGE::NONE, "", "", 5},
    {eDEBUG_MENU_CHANGE::NONE, "", "", 6},
    {},
    page("もどる", 0),
    {},
};
constinit const Row debugMenuTable::View[] = {
    scene("完成図ビュアー", "taskTest_Vexa_RecipeFood"),
    scene("Zefaビュアー", "taskTest_Vexa_ZefaViewer"),
    scene("MGリザルト", "MG_MiniGameResult"),
    {},
    page("もどる", 0),
    {},
};
constinit const Row debugMenuTable_Yl::Top[] = {
    page("テスト", 14),
    page("000～", 15),
    {},
    page("もどる", 1),
    {},
};
constinit const Row debugMenuTable_Yl::Yl00[] = {
    {},
    page("もどる", 3),
    {},
};
constinit const Row debugMenuTable_Yl::Yl01[] = {
    scene("ＭＧ０３３タマゴむき", "MG033_Egg"),
    scene("ＭＧ０７８オーブン", "MG078_Oven"),
    scene("ＭＧ０９６味付け", "MG096_Ajitsuke"),
    scene("ＭＧ１２０きじをこねる", "MG120_koneru"),
    scene("ＭＧ２６２ならべる２", "MG262_Piece2"),
    scene("ＭＧ５０２イカ", "MG502_Ika"),
    scene("ＭＧ５１０カニ", "MG510_Crab"),
    scene("ＭＧ５１１カニ", "MG511_Crab"),
    scene("ＭＧ５２０エビ", "MG520_Ebi"),
    scene("ＭＧ５２１タラ", "MG521_Tara"),
    {},
    page("もどる", 3),
    {},
};
constinit const Row debugMenuTable_Vexa::Top[] = {
    page("テスト", 12),
    page("000～", 13),
    {},
    page("もどる", 1),
    {},
};
constinit const Row debugMenuTable_Vexa::Vexa00[] = {
    scene("テスト", "taskTest_Vexa"),
    {},
    page("もどる", 4),
    {},
};
constinit const Row debugMenuTable_Vexa::Vexa01[] = {
    scene("002 あげる", "MG002_Ageru"),
    scene("121 ひきにくをつくる", "MG121_Hikiniku"),
    {},
    page("もどる", 4),
    {},
};
constinit const Row debugMenuTable_Vexa::MGMulti000[] = {
    page("もどる", 4),
    {},
};
constinit const Row debugMenuTable_Pardel::Top[] = {
    page("テスト", 16),
    page("000～", 17),
    page("040～", 27),
    page("100～", 25),
    page("200～", 29),
    page("マルチ000～", 22),
    {},
    scene("オプション", "Menu_OptMenu"),
    scene("チャレンジ", "Menu_SelectChallenge"),
    scene("いろがえ", "Menu_SelectToolColor"),
    scene("さいしょアニメ", "Menu_FirstPlayAnim"),
    {},
    page("もどる", 1),
    {},
};
constinit const Row debugMenuTable_Pardel::Test[] = {
    scene("タッチテスト", "DebugTest_Pardel_Touch"),
    scene("デバックメニューテスト", "DebugTest_Pardel_DebugFuncMenu"),
    scene("にゅうりょくそくどテスト", "DebugTest_Pardel_Spd"),
    scene("ビチャテスト", "DebugTest_Pardel_Bicha"),
    {},
    page("もどる", 7),
    {},
};
constinit const Row debugMenuTable_Pardel::MG00[] = {
    scene("005 まぜる", "MG005_Roll"),
    scene("008 すりおろす", "MG008_Suriorosu"),
    scene("010 かたちをつくる", "MG010_MakeShape_Fast"),
    scene("016 たまごわり", "MG016_EggCrack"),
    scene("017 きりわける", "MG017_DivideCut"),
    scene("018 バターぬる", "MG018_Butter"),
    scene("021 スライドぎり", "MG021_Slide"),
    scene("022 あげる3", "MG022_Ageru3"),
    scene("027 むす", "MG027_Steam"),
    scene("034 ザルにいれる", "MG034_MoveZaru"),
    scene("037 きみをわける", "MG037_DivideKimi"),
    page("もどる", 7),
    {},
};
constinit const Row debugMenuTable_Pardel::MGMulti000[] = {
    {},
    page("もどる", 7),
    {},
};
constinit const Row debugMenuTable_Pardel::MG100[] = {
    scene("105 ホイップだす", "MG105_Whip"),
    scene("107 ジャムをはさむ", "MG107_JamInsert"),
    scene("109 ぎょうざつくる", "MG109_MakeGyouza"),
    scene("112 ながしいれる", "MG112_DrainPut"),
    scene("117 パスタマシン", "MG117_PastaMachine"),
    scene("128 ミキサー", "MG128_Mixer"),
    scene("126 まく", "MG126_Maku"),
    scene("136 よそる", "MG136_Serve"),
    scene("141 おろしがね", "MG141_OrosiGane"),
    scene("161 しおこしょう", "MG161_Ajituke"),
    scene("177 てでのばす", "MG177_HandNobasu"),
    {},
    page("もどる", 7),
    {},
};
constinit const Row debugMenuTable_Pardel::MG050[] = {
    scene("045 ボウルであえる", "MG045_BowlAeru"),
    scene("046 いろいろまぶす", "MG046_IroiroMabusu"),
    scene("048 まるめる", "MG048_MakeBall"),
    scene("052 のばす", "MG052_Nobasu"),
    scene("054 かたぬき", "MG054_DieDrawing"),
    scene("061 ハンドミキサー", "MG061_HandMixer"),
    scene("080 かたからおとす", "MG080_DropModel"),
    scene("097 こなをふるう", "MG097_PowderSpirit"),
    page("もどる", 7),
    {},
};
constinit const Row debugMenuTable_Pardel::MG200[] = {
    scene("207 たこやきつくる", "MG207_MakeTakoyaki"),
    scene("241 なまハム", "MG241_NamaHam"),
    scene("277 ハンバーガーつくる", "MG277_Burger"),
    scene("297 ソフトクリーム", "MG297_Softcream"),
    scene("310 わぎり", "MG310_Wagiri"),
    scene("311 コーンドッグ", "MG311_CornDog"),
    scene("316 ケチャップがけ", "MG316_SauceGake"),
    scene("334 タレにつける", "MG334_SoakingTare"),
    scene("337 ぎょうざやく", "MG337_BurnGyouza"),
    scene("341 たこやきいれる", "MG341_TakoyakiIn"),
    scene("366 めんきりき", "MG366_NoodleCut"),
    scene("374 タイミングちょうり", "MG374_TimingCooking"),
    {},
    page("もどる", 7),
    {},
};
constinit const Row debugMenuTable_Felmoch::Top[] = {
    page("テスト", 18),
    page("000～", 19),
    page("100～", 26),
    page("200～", 28),
    page("マルチ000～", 21),
    scene("ウェブひょうじ", "Menu_WebDisp"),
    {},
    page("もどる", 1),
    {},
};
constinit const Row debugMenuTable_Felmoch::Felmoch00[] = {
    {},
    page("もどる", 8),
    {},
};
constinit const Row debugMenuTable_Felmoch::Felmoch01[] = {
    scene("000 いためる", "MG003_Saute"),
    scene("001 やく", "MG001_Burn"),
    scene("004 にる", "MG004_Boil"),
    scene("007 つぶす", "MG007_Mash"),
    scene("020 にる2", "MG020_Boil2"),
    scene("024 マルチブレンダー", "MG024_MultiBlender"),
    scene("030 すみやき", "MG030_CharcoalMaker"),
    scene("032 あくとる", "MG032_Aku"),
    scene("049 いためる2", "MG049_Saute2"),
    scene("059 はかっていれる", "MG059_HakatteIreru"),
    scene("071 にる ゆどおし", "MG071_Boil_CountDown"),
    scene("090 パンケーキやく", "MG090_BurnPanCake"),
    scene("093 くしにさす 3", "MG093_SkewerIngred_3"),
    page("もどる", 8),
    {},
};
constinit const Row debugMenuTable_Felmoch::FelmochMGMulti00[] = {
    {},
    page("もどる", 8),
    {},
};
constinit const Row debugMenuTable_Felmoch::Felmoch02[] = {
    scene("102 うろこ とる", "MG102_TakeScales"),
    scene("113 にる おんど", "MG113_TemperatureControl"),
    scene("114 でんどう たまご", "MG114_AutoEggMaker"),
    scene("115 ペーストぬる", "MG115_PaintPaste"),
    scene("118 れいぞうこいれる", "MG118_PutFridge"),
    scene("123 ホットドック", "MG123_HotDog"),
    scene("131 もってふる", "MG131_ShakeShaker"),
    scene("139 クレープやく", "MG139_BakeCrepe"),
    scene("146 ピザきじのばす", "MG146_StretchPizza"),
    scene("171 ゆでる いっぱつ", "MG171_YuderuIppatu"),
    {},
    page("もどる", 8),
};
constinit const Row debugMenuTable_Felmoch::Felmoch03[] = {
    scene("216 かまでやく", "MG216_PutInKama"),
    scene("230 オムレツトントン", "MG230_Omelette"),
    scene("246 きじをせいけい", "MG246_FormDough"),
    scene("295 クリームぬる", "MG295_SpreadCreamSide"),
    scene("302 チェリーもぐ", "MG302_PickCherry"),
    scene("306 ソーセージきる", "MG306_CutSausage"),
    scene("326 ぼうにまきつける", "MG326_RollInStick"),
    scene("353 ミルクびんあける", "MG353_OpenMilkBottle"),
    scene("380 きりかぶ つくる", "MG389_Kirikabu"),
    {},
    page("もどる", 8),
};
constinit const Row debugMenuTable_Orlundi::Top[] = {
    page("テスト", 10),
    page("MG000～", 11),
    page("MG200～", 24),
    page("マルチ000～", 20),
    page("もどる", 1),
};
constinit const Row debugMenuTable_Orlundi::Test[] = {
    scene("テスト", "taskTest_Orlundi"),
    page("もどる", 9),
    page("トップ", 1),
};
constinit const Row debugMenuTable_Orlundi::MG00[] = {
    scene("MG006_いれる", "MG006_PutInBowl"),
    scene("MG012_こねる", "MG012_Knead"),
    scene("MG015_レタスをちぎる", "MG015_TakeLettuce"),
    scene("MG025_みじんぎり", "MG025_SupereChop"),
    scene("MG026_かわむき", "MG026_Peeler"),
    scene("MG039_スライサー", "MG039_Slicer"),
    scene("MG042_スジをきる", "MG042_CutSinew"),
    scene("MG043_たたく", "MG043_Slap"),
    scene("MG044_かんきり", "MG044_CanOpen"),
    scene("MG058_じゃがいものめ", "MG058_PickBud"),
    scene("MG160_やさいしたごしらえ", "MG160_Vegetables"),
    page("もどる", 9),
    page("トップ", 1),
};
constinit const Row debugMenuTable_Orlundi::MGMulti000[] = {
    scene("マルチ014_こねる", "MGMulti_012_Knead"),
    scene("マルチ014_きる", "MGMulti_014_DivideCut"),
    scene("マルチ015_レタスちぎる", "MGMulti_015_TakeLettuce"),
    scene("マルチ025_みじんぎり", "MGMulti_025_SupereChop"),
    scene("マルチ026_かわむき", "MGMulti_026_Peeler"),
    scene("マルチ043_たたく", "MGMulti_043_Slap"),
    scene("マルチ044_かんきり", "MGMulti_044_CanOpen"),
    scene("マルチ267_ポテトきる", "MGMulti_267_PotatoCutter"),
    page("もどる", 9),
    page("トップ", 1),
};
constinit const Row debugMenuTable_Orlundi::MG01[] = {
    scene("MG202_はをちぎる", "MG202_TearLeaf"),
    scene("MG233_ロールキャベツ", "MG233_MakeCabbageRoll"),
    scene("MG267_ポテトカッター", "MG267_PotatoCutter"),
    page("もどる", 9),
    page("トップ", 1),
};

constinit const debugMenuTable::Page debugMenuTable::DebugTbl[] = {
    Top, Prog, View, debugMenuTable_Yl::Top, debugMenuTable_Vexa::Top, {}, {}, debugMenuTable_Pardel::Top, debugMenuTable_Felmoch::Top,
    debugMenuTable_Orlundi::Top, debugMenuTable_Orlundi::Test, debugMenuTable_Orlundi::MG00, debugMenuTable_Vexa::Vexa00,
    debugMenuTable_Vexa::Vexa01, debugMenuTable_Yl::Yl00, debugMenuTable_Yl::Yl01, debugMenuTable_Pardel::Test,
    debugMenuTable_Pardel::MG00, debugMenuTable_Felmoch::Felmoch00, debugMenuTable_Felmoch::Felmoch01, debugMenuTable_Orlundi::MGMulti000,
    debugMenuTable_Felmoch::FelmochMGMulti00, debugMenuTable_Pardel::MGMulti000, debugMenuTable_Vexa::MGMulti000,
    debugMenuTable_Orlundi::MG01, debugMenuTable_Pardel::MG100, debugMenuTable_Felmoch::Felmoch02, debugMenuTable_Pardel::MG050,
    debugMenuTable_Felmoch::Felmoch03, debugMenuTable_Pardel::MG200, {},
};
// clang-format on

// For a test or a game for two that was never made, the scene is like the nearest thing that there is.
static const AskedFor s_scenes(AskedFor::SCENES, [] {
    AskedFor::Paths scenes;
    for (const debugMenuTable::Page& page : debugMenuTable::DebugTbl)
        for (const Row& row : page)
            if (row.m_eMenu == eDEBUG_MENU_CHANGE::SCENE) scenes.emplace_back(row.m_strScene);
    return scenes;
});

debugMenuTable::Page debugMenuTable::GetDebugTbl(int iPage)
{
    return iPage >= 0 && iPage < std::ssize(DebugTbl) ? DebugTbl[iPage] : Page();
}
