// Templates that cookbook/cast.yaml makes, and files that take them over.
#include "engine/look/Renderer.hpp"
#include "tests/Watcher.hpp"

class Utensil : public Component {
public:
    Ref<Object>       m_objLinkedMaku, m_objCenter, m_objOwn;
    List<Ref<Object>> LOCATER;
    Template<>        RES_HAND;
};
CONTENT(Utensil, m_objLinkedMaku, m_objCenter, m_objOwn, LOCATER, RES_HAND);

static Ref<Utensil> utensil(const std::string& name, const std::string& text)
{
    addContent("tests/" + name, text);
    return copy(loadTemplate<Utensil>("tests/" + name));
}

TEST(Cast, showsANameThatHasNoFile)
{
    struct {
        const char *what, *path, *name;
    } cases[] = {
        {"a model, whatever the letter case", "tests/TOOL_BAT_00", "tool_bat_00"},
        {"a look of one", "tests/MG002_20_00", "MG002_20_00"},
        {"a star on both sides", "tests/Hand_01", "Hand_01"},
        {"a sprite", "tests/icon_RCP_001", "icon_RCP_001"},
        {"several together", "tests/MG_GameSelect_121_00_Bowl", "MG_GameSelect_121_00_Bowl"},
        {"the foods of a game", "tests/MG012_01_00", "MG012_01_00"},
        {"outright", "models/egg's open", "egg's open"},
    };
    for (const auto& c : cases) {
        const Template<> found = loadTemplate(c.path);
        ASSERT_TRUE(found) << c.what;
        EXPECT_EQ(found->name, c.name);
        EXPECT_TRUE(found->getBelow<Renderer>(Among::ACTIVE)) << c.what;
    }
    for (const char* const path : {"tests/Hand_99", "tests/MG012_77_00", "tests/MG005_Roll", "models/egg's handle"})
        EXPECT_FALSE(loadTemplate(path)) << path;
}

TEST(Cast, placesTheModelAndLeavesTheObjectUnturned)
{
    const Ref<Object> peeler = copy(loadTemplate("tests/tool_peeler_00"));    // at: [9.2, 0.4, 0], as one sees it
    EXPECT_EQ(peeler->position, vec3(0));
    EXPECT_TRUE(isNear(peeler->need("look")->position, {-9.2f, 0.4f, 0}));

    const Ref<Object> mallet = copy(loadTemplate("tests/tool_tataki_00"));
    EXPECT_TRUE(mallet->child("OBJ_GROUP")->angles.isZero());
    EXPECT_EQ(vec3(mallet->need("OBJ_GROUP/look")->angles), vec3(0, 90, 90));

    const Ref<Object> ham = copy(loadTemplate("tests/MG241_NamaHam"));
    EXPECT_TRUE(isNear(ham->child("pos_cut_01")->worldPosition(), {7.4f, 7.2f, 0}));
    EXPECT_EQ(copy(loadTemplate("tests/tool_hune_00"))->child("pos_food_05")->name, "place 6");

    const Ref<Object> dish = copy(loadTemplate("tests/RResult_001"));
    EXPECT_TRUE(dish->need("Re_food")->isIn(dish->need("Base_0")));
    EXPECT_GT(dish->need("Pos_Sub_01")->worldPosition().y, 3);
}

TEST(Cast, isTakenOverByAFile)
{
    const auto pan = utensil("tool_frypan_00_00", "cast: yes\nUtensil: {m_objOwn: m_objCenter}\nm_objCenter: {tag: changed}");
    EXPECT_EQ(pan->m_objLinkedMaku->name, "oil");
    EXPECT_EQ(pan->m_objOwn, pan->m_objCenter);
    EXPECT_EQ(pan->m_objCenter->tag, "changed");
    EXPECT_TRUE(pan->m_objCenter->isIn(pan->object));

    const auto knife = utensil("tool_hotyo_00", "like: tests/tool_frypan_00_00\nUtensil: {m_objOwn: }\nm_objCenter: no");
    EXPECT_EQ(knife->RES_HAND->name, "Hand_34");

    const auto press = utensil("press", "cast: tool_p_cutter_00_00\nUtensil: {LOCATER: OBJ_LOCATER}");
    ASSERT_EQ(press->LOCATER.size(), 3u);
    EXPECT_EQ(press->LOCATER[2]->name, "plate");
    EXPECT_NE(press->LOCATER[0]->worldPosition(), press->LOCATER[1]->worldPosition());

    const auto pot = utensil("stewpot", "cast: tool_nabe_00_00\nUtensil:");
    EXPECT_TRUE(pot->m_objLinkedMaku->getBelow<Renderer>()) << "a part of another model";
    EXPECT_TRUE(copyOf("spare: {like: tests/tool_hotyo_00}")->find("spare/look"));

    copyOf("cast: yes");
    EXPECT_EQ(takeFaults(),
              std::vector<std::string>{"tests/thing.yaml:1: thing: \"cast\" wants a name that cookbook/cast.yaml has, found \"thing\""});
}

TEST(Cast, takesSingleShapesApartWhereTheyStand)
{
    const Ref<Object> made = copyOf("model: {stick: {ball: 1, colour: coral}, tip: {ball: 1, at: [5, 2, 0], colour: sky}}\napart: tip");
    EXPECT_LT(glm::distance(made->need("tip")->position, vec3(-5, 2, 0)), 0.1f);
    EXPECT_LT(glm::distance(made->need("tip")->need<Renderer>()->worldExtent().centre(), vec3(-5, 2, 0)), 0.1f);
    EXPECT_LT(made->need<Renderer>()->extent().size().x, 2.1f);
}
