#include "engine/particles/ParticleSystem.hpp"
#include "engine/touch/Collider.hpp"
#include "game/Common/eff/eff_foodChange.hpp"
#include "game/Common/tool/MG_InIngredAnim.hpp"
#include "game/Sound/SoundManager.hpp"
#include "tests/game/tasks/Near.hpp"
#include "tests/player/Player.hpp"

namespace {
Ref<MG_InIngredAnim> flyIn(IN_INGRED_TYPE what)
{
    return MG_InIngredAnim::Entry(MG_InIngredAnim::Load(what), MG_InIngredAnim::BOWL_IN_INGRED_POS);
}

int framesUntil(Player& player, const Player::Condition& condition)
{
    int frames = 0;
    for (; frames < 600 && !condition(); ++frames) player.frames();
    return frames;
}
}

TEST(FlyIn, eachOfThemPoursIntoTheBowlAndEnds)
{
    Player player;
    for (const EnumMember& member : allMembers<IN_INGRED_TYPE>()) {
        const auto pour     = flyIn(IN_INGRED_TYPE(member.value));
        const bool isLanded = member.name.starts_with("ingred_in_after");
        ASSERT_EQ(!pour->Get_Tool(), isLanded) << member.name;

        std::optional<vec3> source;
        const auto          watch = [&] {
            if (const auto stream = findComponent<ParticleSystem>()) source = stream->object->worldPosition();
            return pour->IsEnd();
        };
        EXPECT_LT(framesUntil(player, watch), isLanded ? 10 : 180) << member.name;
        EXPECT_EQ(pour->Get_WaterIn(), !isLanded) << member.name;
        EXPECT_EQ(source.has_value(), !isLanded) << member.name;
        if (source) {
            EXPECT_LT(glm::distance(*source, vec3(-2, 9, 0)), 4) << member.name;
            EXPECT_TRUE(pour->Get_Locater(eIN_INGRED_ANIM_LOCATER::LINE)->get<Collider>()) << member.name;
        }
        pour->Release();
        player.waitFor(
            "the last drop of " + member.name, [] { return !findComponent<ParticleSystem>(); }, 2);
    }
}

TEST(FlyIn, aBowlHopsInTipsPoursAndLeavesOnTime)
{
    Player     player;
    const auto egg = flyIn(IN_INGRED_TYPE::ingred_in_07_00_Egg);
    egg->Set_Particle({});
    egg->Set_AnimStart(false);
    egg->Set_OutStart(false);
    EXPECT_FALSE(egg->Get_Tool()->shown());

    EXPECT_NEAR(framesUntil(player, [&] { return egg->IsEnd_MoveIn(); }), 14, 1);    // ten, and the hand-overs
    EXPECT_TRUE(isNear(egg->object->position, MG_InIngredAnim::BOWL_IN_INGRED_POS));
    player.frames(30);
    EXPECT_TRUE(egg->Get_Tool()->angles.isZero()) << "held";

    egg->Set_AnimStart(true);
    EXPECT_NEAR(framesUntil(player, [&] { return egg->Get_InAnimStart(); }), 12, 1);
    EXPECT_TRUE(isNear(egg->Get_Tool()->angles, {0, 0, 270}));
    EXPECT_TRUE(SoundManager::IsPlay(SE::SE_KYOTSU_IRERU_MIZU));

    setTimeScale(0);
    player.frames(60);
    setTimeScale(1);
    EXPECT_EQ(framesUntil(player, [&] { return egg->Get_WaterIn(); }), 26);
    EXPECT_NEAR(framesUntil(player, [&] { return egg->IsEnd_IntoIngred(); }), 5 + 10, 1);    // the rest of 31, and tipping back
    player.frames(30);
    EXPECT_FALSE(egg->IsEnd()) << "held";

    egg->Set_Speed(2);
    egg->Set_OutStart(true);
    EXPECT_NEAR(framesUntil(player, [&] { return egg->IsEnd(); }), 5 + 4, 1);
    EXPECT_TRUE(isNear(egg->object->position, {52, 15, 0}));
}

TEST(FlyIn, aSecondPourEndsLikeTheFirst)
{
    Player     player;
    const auto milk = flyIn(IN_INGRED_TYPE::ingred_in_06_00_Milk);
    milk->Set_InOutMove(false);
    player.waitFor(
        "the first pour", [&] { return milk->IsEnd(); }, 3);
    milk->Set_AnimRestart();
    player.waitFor(
        "the second pour", [&] { return milk->IsEnd(); }, 3);
}

TEST(FlyIn, oneThatIsForgottenRemovesItself)
{
    Player player;
    MG_InIngredAnim::Entry_Kill(MG_InIngredAnim::Load(IN_INGRED_TYPE::ingred_tool_bin_000_Sio), vec3(0));
    ASSERT_TRUE(findComponent<MG_InIngredAnim>());
    player.waitFor(
        "it to go", [] { return !findComponent<MG_InIngredAnim>(); }, 3);
    EXPECT_FALSE(MG_InIngredAnim::Entry({}, vec3(0)));
}

TEST(IngredMove, hopsInOrOutAndBurstsOnlyWhenItLeaves)
{
    using enum eINGRED_MOVE_MODE;
    const struct {
        eINGRED_MOVE_MODE mode;
        vec3              from, to;
        bool              bursts;
    } cases[] = {
        {IN, {-55, 0, 2}, {5, 0, 2}, false},
        {IN_Z, {5, 0, -58}, {5, 0, 2}, false},
        {OUT, {5, 0, 2}, {65, 0, 2}, true},
        {OUT_Z, {5, 0, 2}, {5, 0, 62}, true},
    };
    Player player;
    for (const auto& c : cases) {
        SCOPED_TRACE(nameOf(c.mode));
        const Ref<Object> food = newObject("food");
        food->position         = {5, 0, 2};

        const auto hop = MG_IngredMove::Entry(food, c.mode, MG_IngredMove::Load());
        EXPECT_TRUE(isNear(food->position, c.from));
        EXPECT_EQ(bool(findComponent<eff_foodChange>()), c.bursts);
        player.frames(15);
        EXPECT_TRUE(isNear(food->position, (c.from + c.to) / 2.f + vec3(0, 10, 0)));
        EXPECT_NEAR(framesUntil(player, [&] { return hop->Get_End(); }), 16, 1);
        EXPECT_TRUE(isNear(food->position, c.to));
    }
}
