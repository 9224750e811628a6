#include "engine/content/Files.hpp"
#include "engine/look/Renderer.hpp"
#include "engine/movement/Animator.hpp"
#include "game/Common/tool/Board_Common.hpp"
#include "game/Common/tool/Hand_Common.hpp"
#include "game/Common/tool/MG_Enemy.hpp"
#include "game/Common/tool/ToolColorTbl.hpp"
#include "game/Common/tool/Tool_Common.hpp"
#include "game/Common/tool/tool_frypan_00_00.hpp"
#include "game/core/ktSaveData.hpp"
#include "game/gameflow/zefaSaveData.hpp"
#include "tests/game/tasks/Near.hpp"
#include "tests/player/Player.hpp"
#include <set>

namespace {
bool isNeverAskedFor(const std::string& name)
{
    return std::ranges::count(fileAt("cookbook/cast").find("never asked for")->items, name, &Yaml::text) > 0;
}

template <class T> bool isEmptyLink(const Component& component, const Field& field)
{
    const void* const at = reinterpret_cast<const char*>(&component) + field.at;
    if (field.kind == &kindOf<Ref<T>>()) return !*static_cast<const Ref<T>*>(at);
    if (field.kind != &kindOf<List<Ref<T>>>()) return false;

    const auto& links = *static_cast<const List<Ref<T>>*>(at);
    return links.empty() || !std::ranges::all_of(links, [](const Ref<T>& link) { return bool(link); });
}

template <class... T> bool isEmptyLinkOfAny(const Component& component, const Field& field)
{
    return (isEmptyLink<T>(component, field) || ...);
}

std::string wornBy(Ref<Object> tool)
{
    const Texture worn = tool->getBelow<Renderer>()->texture;
    return worn ? worn->name : "";
}
}

TEST(ToolTable, everyToolThatAGameUsesLoadsWithItsClassAndAllItsLinks)
{
    Player                player;
    std::set<std::string> classes;
    for (int id = 0; id < int(eRES_TOOL_COMMON::_MAX); ++id) {
        const std::string name = nameOf(eRES_TOOL_COMMON(id));
        const Template<>  tool = Tool_Common::Load(eRES_TOOL_COMMON(id));
        ASSERT_EQ(!tool, isNeverAskedFor(name)) << name;
        if (!tool) continue;

        const Ref<Object> made = copy(tool);
        EXPECT_TRUE(shapeBounds(*made, true)) << name << " shows nothing";
        if (const Class* const own = findClass(name)) {
            EXPECT_TRUE(std::ranges::count(made->getAll<Component>(), own, [](const auto& one) { return one->kind; })) << name;
        }
        made->forEach<Component>([&](Component& part) {
            if (!part.kind->name.starts_with("tool_")) return;
            classes.insert(part.kind->name);
            for (const Field& field : part.kind->fields) {
                const bool isEmpty = isEmptyLinkOfAny<Object, Animator, Box, Ball, MeshCollider, tool_frypan_00_00_maku_00>(part, field);
                EXPECT_EQ(isEmpty, name == "tool_mixer_00" && field.name == "p_FutaSwitch") << name << ": " << field.name;
            }
        });
    }
    player.frames(3);
    EXPECT_EQ(int(eRES_TOOL_COMMON::tool_wagon_10), 150);
    EXPECT_EQ(classes.size(), 52u) << "all but the mincer's, which no game loads";
}

TEST(ToolTable, theGamesFindThePartsThatTheyAskForByName)
{
    using enum eRES_TOOL_COMMON;
    const auto placeOf = [](eRES_TOOL_COMMON tool, std::string_view path) {
        return copy(Tool_Common::Load(tool))->need(path)->worldPosition();
    };

    EXPECT_TRUE(
        isNear(placeOf(tool_takoyaki_00, "tool_takoyaki_00/pos_food_03") - placeOf(tool_takoyaki_00, "tool_takoyaki_00/pos_food_00"),
               {-10, 0, 0}));
    EXPECT_TRUE(isNear(placeOf(tool_hune_00, "tool_hune_00/pos_food_05"), {-4.8f, 1.2f, 2.6f}));
    EXPECT_TRUE(isNear(placeOf(tool_sibori_04_00, "tool_sibori_04_00/pos_yaji_00"), vec3(0)));
    EXPECT_TRUE(isNear(placeOf(tool_wagiri_00, "cut"), {0, 20, 0}));

    const auto pan = ::tool_frypan_00_00::Entry(Tool_Common::Load(tool_frypan_00_00), {}, ::tool_frypan_00_00::BASE_POS);
    EXPECT_TRUE(isNear(pan->GetCenterObj()->worldPosition(), {0, 1, 0}));
}

TEST(ToolTable, boardAndAnimalsAreThere)
{
    EXPECT_TRUE(Board_Common::Load(eRES_BOARD_DEF::MG_bd_hakari_01));
    EXPECT_TRUE(MG_Enemy::Load(ENEMY_TYPE::MG_enemy_00_03));
    EXPECT_TRUE(MG_Enemy::Load(ENEMY_TYPE::MG_enemy_01_00));
}

TEST(ToolColours, aNewToolWearsTheSavedSlot)
{
    using enum eRES_TOOL_COMMON;
    using enum eTOOL_CHG_COLOR_DEF;
    const struct {
        const char*         what;
        eRES_TOOL_COMMON    tool;
        eTOOL_CHG_COLOR_DEF type;
        int                 slot;
        const char*         worn;
    } cases[] = {
        {"a slot is not its colour number", tool_frypan_00_00, _FRYPAN, 0, "tex_tool_frypan_00_01"},
        {"all knives share one choice", tool_hotyo_10, _HOUCHOU, 6, "tex_tool_hotyo_00_08"},
        {"and so do the bowls", tool_bowl_00a, _BOWL, 6, "tex_bowl_00_09"},
        {"the last slot", tool_manaita_00, _MANAITA, 7, "tex_tool_manaita_00_00"},
        {"a spoiled record, below", tool_cloth_00_00, _MAT, -3, "tex_cloth_tex_00_04"},
        {"a spoiled record, above", tool_nabe_00_00, _NABE, 8, "tex_tool_nabe_00_00"},
    };
    Player player;
    for (const auto& c : cases) {
        zefaSaveData::getZefaSAVEdata().m_strUseItemInfo.m_usItemTool[int(c.type)] = int8_t(c.slot);
        const Ref<Object> tool                                                     = copy(Tool_Common::Load(c.tool));
        player.frames(2);
        EXPECT_EQ(wornBy(tool), c.worn) << c.what;
        EXPECT_TRUE(tool->getBelow<Renderer>()->outline) << c.what;
    }
    EXPECT_EQ(ToolColorTbl::GetColorNumberFromIndex(_HOUCHOU, 8), -1);
    EXPECT_EQ(ToolColorTbl::GetColorNumberFromIndex(_HOUCHOU, -1), -1);
    EXPECT_EQ(ToolColorTbl::GetColorNumberFromIndex(eTOOL_CHG_COLOR_DEF::MAX, 0), -1);
}

TEST(ToolColours, oneIsTriedOnAfterTheOtherAndTheChoiceStays)
{
    Player            player;
    const Ref<Object> pot = copy(Tool_Common::Load(eRES_TOOL_COMMON::tool_nabe_00_00));
    Tool_Common::ChangeTexture(pot, 3);
    pot->setActive(false);
    Tool_Common::ChangeTexture(pot, 4);
    pot->setActive(true);
    Tool_Common::ChangeTexture(pot, 5);
    EXPECT_EQ(wornBy(pot), "tex_tool_nabe_00_05");
    EXPECT_EQ(ToolColorTbl::GetTool_Col(eTOOL_CHG_COLOR_DEF::_NABE), 0);
}

TEST(ToolColours, thePouringBowlTakesOnlyTheTextureThatIsNamed)
{
    using enum eTOOL_CHG_COLOR_ONE;
    const Ref<Object> bowl = copy(Tool_Common::Load(eRES_TOOL_COMMON::tool_bowl_02_00));
    Tool_Common::SetTextureOne(bowl, _BOWL_02_00_PINK, Tool_Common::LoadTextureOne(_BOWL_02_00_BLUE));
    EXPECT_EQ(wornBy(bowl), "");
    Tool_Common::SetTextureOne(bowl, _BOWL_02_00_PINK, Tool_Common::LoadTextureOne(_BOWL_02_00_PINK));
    EXPECT_EQ(wornBy(bowl), "tex_bowl_02_tex_04");
}

TEST(Hands, eachTakesTheMovesThatAreMadeForIt)
{
    Player player;
    for (int id = 0; id < int(eZEFA_HAND_ANIM_NO::NONE); ++id) {
        const std::string name   = nameOf(eZEFA_HAND_ANIM_NO(id));
        const Template<>  holder = Hand_Common::LoadAnim(eZEFA_HAND_ANIM_NO(id));
        ASSERT_EQ(!holder, isNeverAskedFor(name)) << name;
        if (!holder) continue;

        const Template<>    model    = Hand_Common::Load(*memberNamed<eZEFA_HAND_FILE_NO>('H' + name.substr(1, 6)));
        const Ref<Animator> animator = Hand_Common::SetInit(model, holder, {})->getBelow<Animator>();
        EXPECT_FALSE(animator->has("still")) << name;
        player.waitFor(
            name + " to end", [&] { return animator->hasEnded(); }, 3);
    }

    const Template<>  leftMoves = Hand_Common::LoadAnim(eZEFA_HAND_ANIM_NO::hand_02_MG120);
    const Ref<Object> right     = Hand_Common::SetInit(Hand_Common::Load(eZEFA_HAND_FILE_NO::Hand_01), leftMoves, {});
    player.frames(2);
    EXPECT_TRUE(right->childAt(0)->need<Animator>()->has("still"));

    const auto hand = right->need<Hand_Common>();
    EXPECT_TRUE(hand->p_Hand_Collider[0]->active());
    EXPECT_EQ(hand->p_Hand_Collider[0]->parent(), hand->GetLocator(0));
    EXPECT_FALSE(hand->GetLocator(1));
    EXPECT_FALSE(Hand_Common::SetInit({}, leftMoves, {}));
}
