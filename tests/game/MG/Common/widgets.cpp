#include "engine/look/Renderer.hpp"
#include "engine/touch/Collider.hpp"
#include "game/Common/eff/eff_PT_ox.hpp"
#include "game/MG/Common/MG_IngredName.hpp"
#include "game/MG/Common/MG_NumberScore.hpp"
#include "game/MG/Common/MG_RecoveryWipe.hpp"
#include "game/MG/Common/func_Effect.hpp"
#include "game/MG/Common/func_PardelLocal.hpp"
#include "game/MG/Common/func_SaveAnimID.hpp"
#include "game/MG/Common/markBelow.hpp"
#include "game/MG/frames/pourIn.hpp"
#include "game/core/ktFileIO.hpp"
#include "game/core/ktFontText.hpp"
#include "game/gameflow/Table/IngredNameTbl.hpp"
#include "game/gameflow/zefaGameContorl.hpp"
#include "game/gameflow/zefaGameInfo.hpp"
#include "game/model/ktModelAnim_Mecanim.hpp"
#include "game/model/ktModel_CameraMain.hpp"
#include "game/model/ktModel_Matrix.hpp"
#include "tests/game/MG/Common/Trial.hpp"

#include <gtest/gtest.h>

TEST(Quota, spreadsItsIconsOverABarThatFits)
{
    const struct {
        int         max;
        float       first, step;
        const char* bar;
    } cases[] = {{2, 40, 80, "short"}, {4, 60, 40, "short"}, {5, 120, 60, "medium"}, {11, 180, 36, "long"}};

    Player player;
    for (const auto& c : cases) {
        MG_Count::Load({});
        MG_Count::SetInit(c.max);
        MG_Count::SetInit(7);

        const Ref<Object> row = findComponent<MG_Count>()->object;
        EXPECT_TRUE(row->need(c.bar)->shown()) << c.max;
        ASSERT_EQ(row->childCount(), 3 + c.max);
        for (int i = 0; i < c.max; ++i) EXPECT_FLOAT_EQ(row->childAt(3 + i)->position.x, c.first - i * c.step) << i << " of " << c.max;
    }
}

TEST(Quota, holdsNoMoreMarksThanAttemptsAndTakesOneBack)
{
    Player player;
    MG_Count::Load({});
    MG_Count::SetInit(2);
    MG_Count::minusMgCnt();
    for (int i = 0; i < 3; ++i) MG_Count::plusMgCnt();
    EXPECT_EQ(MG_Count::getMgCntMaru(), 2);

    MG_Count::minusMgCnt();
    MG_Count::plusLittleNGMgCnt();
    player.wait(1);
    EXPECT_EQ(MG_Count::getMgCntNow(), 2);
    EXPECT_EQ(MG_Count::getMgCntMaru(), 1);

    const auto picture = [](Template<> mark) { return mark->getBelow<Renderer>()->sprite; };
    EXPECT_FALSE(picture(MG_Count::GetObj_plusMgCnt()) == picture(MG_Count::GetObj_missMgCnt()));
}

TEST(Caption, namesEachIngredientOnce)
{
    using Slot = MG_IngredName::Slot;
    Cook cook  = Trial::open(MG_RANK_DEF::HARD, {.before = [] { zefaGameInfo::setGameInfo(GAME_NO_DEF::_160, 1); }});
    cook.waitForPlay();

    const auto name  = [] { return findComponent<MG_IngredName>()->p_FontData->text; };
    const auto shows = [&](Slot slot) {
        MG_IngredName::SetIngredName_RecpeTbl(slot);
        cook.frames(7);
        return name();
    };
    EXPECT_EQ(shows(Slot::_AUTO), IngredNameTbl::GetName(43));
    EXPECT_EQ(shows(Slot::_2), IngredNameTbl::GetName(98)) << "it cuts the first one off";
    EXPECT_EQ(shows(Slot::_AUTO), IngredNameTbl::GetName(25));
    nameLater();
    cook.wait(1);
    EXPECT_EQ(name(), IngredNameTbl::GetName(25)) << "it can be read";
    cook.wait(0.3f);
    EXPECT_EQ(name(), IngredNameTbl::GetName(98));
    cook.wait(2);
    for (const Slot slot : {Slot::_0, Slot::_1, Slot::_3, Slot::_NONE}) EXPECT_EQ(shows(slot), "") << nameOf(slot);

    const int ginger = MG_IngredName::GetGameIngredNameTblNo(GAME_NO_DEF::_141, 1);
    EXPECT_EQ(MG_IngredName::GetIngredName_RecpeTbl(Slot::_0, ginger), INGRED_NAME_NO_::_108);
}

struct FastNames : testing::TestWithParam<std::pair<const char*, int>> {};
INSTANTIATE_TEST_SUITE_P(, FastNames,
                         testing::Values(std::pair("MG005_Roll", 3), std::pair("MG012_Knead", 2), std::pair("MG025_SupereChop", 0),
                                         std::pair("MG045_BowlAeru", 0), std::pair("MG061_HandMixer", 0)));

// What comes in is named for as long as one reads, though the next may come much sooner.
TEST_P(FastNames, canBeRead)
{
    constexpr int READ = 45;    // frames

    Cook                       cook(GetParam().first, GetParam().second);
    std::map<std::string, int> shown;
    cook.eachFrame = [&] {
        if (const auto caption = findComponent<MG_IngredName>()) ++shown[caption->p_FontData->text];
    };
    cook.wait(9);
    shown.erase("");
    EXPECT_GT(shown.size(), 1);
    for (const auto& [name, frames] : shown) EXPECT_GE(frames, READ) << name;
}

TEST(ChallengeScore, keepsTheHighestThatWasReached)
{
    Cook cook = Trial::open();
    MG_NumberScore::LoadAndEntry({});
    MG_NumberScore::AddScore(5);
    EXPECT_FALSE(findComponent<MG_NumberScore>()) << "this is no challenge";

    chooseChallenge();
    MG_NumberScore::LoadAndEntry({});
    for (const auto& [points, kept] : {std::pair{120, 120}, {-50, 120}, {60, 130}, {99'999'999, 9'999'999}}) {
        MG_NumberScore::AddScore(points);
        EXPECT_EQ(zefaGameInfo::GET_CHALLENGE_SCORE(), kept);
    }
    cook.wait(1);
    cook.picture("full");
    MG_NumberScore::LoadAndEntry({});
    EXPECT_EQ(zefaGameInfo::GET_CHALLENGE_SCORE(), 0);
    EXPECT_EQ(findComponents<MG_NumberScore>().size(), 1u);
}

TEST(ChallengeScore, leavesTheFinishBannerItsWord)
{
    Trial::does["Load"]      = [](Trial& game) { MG_NumberScore::LoadAndEntry(game.m_objMainParent2D); };
    Trial::does["JustStart"] = [](Trial&) { _GameMainCommon::GameEndInit(); };
    Cook cook                = Trial::open(MG_RANK_DEF::HARD, {.before = chooseChallenge});
    cook.waitFor("finish-word(Clone)");
    cook.wait(0.5f);
    cook.picture("finish");
    EXPECT_GT(Spot("MG_NumberScore(Clone)").pixel().y - Spot("finish-word(Clone)").pixel().y, 60);
}

TEST(Splat, shakesTheCameraAndWaitsForThePlaceOfItsCloud)
{
    Cook cook = Trial::open();
    cook.waitForPlay();
    cook.strip("egg", 0.2f);
    const Ref<Trial> game     = cook.game<Trial>();
    const auto       distance = [] { return ktModel_CameraMain::Get_CameraInfo().m_fLen; };
    const float      before   = distance();

    const auto wipe = MG_RecoveryWipe::SetTask(game->p_Camera, game->object, MG_RecoveryWipe::Load(BICHA_TYPE_::B01));
    wipe->SetGushaEffectData(ktFileIO::Load("effects/pPT_Gusha"));
    wipe->SetGushaJustStart_Stop();
    cook.frames(30);
    EXPECT_NE(distance(), before);
    cook.wait(2);
    EXPECT_NEAR(distance(), before, 0.01);
    EXPECT_TRUE(wipe->CheckGushaJustStart());

    wipe->SetGushaPos_AutoFunc(game->p_Camera, game->object, vec3(0));
    cook.waitFor(
        "the cloud to go", [&] { return wipe->CheckEnd(); }, 3);

    const auto empty = MG_RecoveryWipe::SetTask({}, game->object, {});
    cook.frames();
    EXPECT_TRUE(empty->CheckEnd());
}

TEST(GameHelpers, markAFoodWhereItIsSeenButWhole)
{
    Cook cook = Trial::open();
    cook.waitForPlay();
    const Ref<Object> food   = newObject("food", cook.game<Trial>()->object);
    const auto        marked = [&](vec3 place) {
        food->position = place;
        return vec2(MG_Main::markRight(food)->object->position);
    };
    EXPECT_EQ(marked(vec3(0)), vec2(ktModel_Matrix::Get_ScreenTranse(food)));

    const float left = marked({900, 0, 0}).x;
    EXPECT_LT(left, -300) << "+x is on the left";
    EXPECT_GT(left, 60 - 568);
    EXPECT_LT(marked({0, 900, 0}).y, 200) << "below the quota row";
}

TEST(GameHelpers, aTickBelowAFoodGoesWithIt)
{
    Cook cook = Trial::open();
    cook.waitForPlay();
    const Ref<Object> egg  = copy(loadTemplate("models/egg"), cook.game<Trial>()->object);
    const Ref<Object> tick = markBelow(egg)->object;
    cook.frames();
    EXPECT_LT(tick->position.y, ktModel_Matrix::Get_ScreenTranse(egg).y);

    egg->position.x = 10;
    egg->scale      = vec3(0.5f);
    cook.frames();
    EXPECT_NEAR(tick->position.x, ktModel_Matrix::Get_ScreenTranse(egg).x, 5);
    EXPECT_EQ(tick->scale, vec3(0.5f));

    destroy(egg);
    cook.frames();
    EXPECT_TRUE(tick);
}

TEST(GameHelpers, sums)
{
    EXPECT_EQ(func_PardelLocal::GetFloatSurplus(17.25f, 8), 1.25f);
    EXPECT_EQ(func_PardelLocal::GetFloatSurplus(17.25f, 8.9f), 1.25f);
    EXPECT_EQ(func_PardelLocal::GetFloatSurplus(3, 0.5f), 3);
    EXPECT_EQ(func_PardelLocal::GetNowCntRot(350, 10, 5, 10), 360);
    EXPECT_EQ(func_PardelLocal::GetNowCntRot(10, 350, 5, 10), 0);
    EXPECT_NEAR(func_PardelLocal::GetWaveMoveDiv(14, 3), -3, 1e-4);
}

TEST(GameHelpers, anEffectGoesWithItsFirstAnimationAndAModelKnowsItsOwnByNumber)
{
    addContent("puff", "func_SaveAnimID: {p_Model: ., p_AnimName: [rise, sink]}\n"
                       "slow: {Animator: {states: {rise: {length: 2}, sink: {length: 3}}}}\n"
                       "quick: {Animator: {states: {pop: {length: 0.5}}}}");
    auto player = Player::bare();

    const Ref<Object> effect = func_Effect::Entry(loadTemplate("puff"));
    const auto        ids    = effect->getBelow<func_SaveAnimID>();
    ktModelAnim_Mecanim::SetTime(ids->GetModelAnimator(), ids->GetModelAnimID(1), ids->GetModelAnimLayerID(1), 0, 0);
    EXPECT_EQ(ktModelAnim_Mecanim::MaxTime(ids->GetModelAnimator(), 0), 3);
    EXPECT_EQ(ids->GetModelAnimID(2), -1);

    player.wait(0.4f);
    EXPECT_TRUE(effect);
    player.wait(0.2f);
    EXPECT_FALSE(effect);
}

TEST(GameHelpers, holdAModelStillHangItUpAndMakeItTouchable)
{
    addContent("dough", "func_StartAnimStop: {p_Obj: .}\n"
                        "lump: {at: [4, 0, 0], box: [1, 1, 1], colour: '#F7C782', Animator: {states: {rise: {length: 0.1}}}}");
    auto              player = Player::bare();
    const Ref<Object> dough = copy(loadTemplate("dough")), shelf = newObject("shelf");
    newObject("hook", shelf)->position = {0, 9, 0};
    player.wait(1);
    EXPECT_FALSE(dough->getBelow<Animator>()->hasEnded());

    func_PardelLocal::SetObj_Attach(dough, shelf, "nail");
    EXPECT_FALSE(dough->parent());
    func_PardelLocal::SetObj_Attach(dough, shelf, "hook");
    EXPECT_EQ(dough->position, vec3(0, -9, 0));

    const auto isHitAt = [&](float x) { return bool(hitTree(*dough, Ray{{x, 10, 0}, {0, -1, 0}})); };
    const auto box     = func_PardelLocal::SetObj_MeshBoxCollider(dough);
    EXPECT_TRUE(isHitAt(4.9f) && !isHitAt(5.1f));
    box->enabled = false;
    EXPECT_TRUE(func_PardelLocal::SetObj_MeshPosMeshCollider(dough));
    EXPECT_TRUE(isHitAt(4.5f) && !isHitAt(5.1f));
}

TEST(Frame, aLinkFindsTheGamesOwnPartBeforeTheKitchens)
{
    addContent("MG/141/linked", "like: MG/common/game\nStage: {zefaGameContorl: {m_objMGMain2D: picture}}\nScreen: {picture: {}}");
    const Template<> game = loadTemplate("MG/141/linked");
    ASSERT_TRUE(game->need("Kitchen")->find("picture"));
    EXPECT_EQ(game->getBelow<zefaGameContorl>()->m_objMGMain2D->parent()->name, "Screen");
}

// On the narrowest screen, with the longest row.
TEST(Frame, allItsPartsAreOnTheScreen)
{
    Trial::does["InitSet"]  = [](Trial& game) { game.setQuota(11); };
    Trial::does["StartSet"] = [](Trial&) { TimeSystem::setLimit(240); };
    Cook cook               = Trial::open(MG_RANK_DEF::HARD, {.screen = {852, 640}});
    cook.strip("play");
    cook.waitForPlay();

    for (const auto mark : {MG_Count::plusMgCnt, MG_Count::plusNormalMgCnt, MG_Count::plusLittleNGMgCnt, MG_Count::missMgCnt}) mark();
    MG_IngredName::SetIngredName_RecpeTbl();
    _GameMainCommon::SetBouns();
    _GameMainCommon::SetBouns(eMG_BONUS_PIC_TYPE::_OOSUGI, eMG_BONUS_MODE::_NORMAL, {270, 0, 0});
    _GameMainCommon::SetBouns(eMG_BONUS_PIC_TYPE::_HAYAI, eMG_BONUS_MODE::_SCALE_HALF_NO_VOICE, {-270, 0, 0});
    cook.wait(0.5f);
    cook.picture("all");
    for (const char* part : {"clock", "pause-button(Clone)", "long", "caption(Clone)"}) {
        const vec2 at = Spot(part).pixel();
        EXPECT_EQ(glm::clamp(at, vec2(25), vec2(827, 615)), at) << part;
    }

    cook.tap("pause-button(Clone)");
    cook.wait(0.5f);
    cook.picture("pause");
    _GameMainCommon::GameEndInit();
    cook.waitFor("finish-word(Clone)");
    cook.wait(0.5f);
    cook.picture("finish");
    cook.waitForScene("MG_MiniGameResult");
    cook.wait(5);
    cook.picture("result");
    EXPECT_LT(Spot("coin(Clone)").pixel().x, 852 - 40);
}
