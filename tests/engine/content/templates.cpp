// Fields, copies and scenes.
#include "engine/content/Check.hpp"
#include "engine/content/Files.hpp"
#include "engine/look/Renderer.hpp"
#include "tests/Watcher.hpp"

NAMED_ENUM(Ripeness, UNKNOWN = -1, GREEN, RIPE = 0x10, BEST = RIPE, SOFT, MUSH = 1 << 6)

struct Branch {
    List<Ref<Object>> m_objFruits;
    List<Branch>      m_clsTwigs;
};
CONTENT(Branch, m_objFruits, m_clsTwigs);

class Orchard : public Watcher {
public:
    vec4               m_colour{0};
    List<Ripeness>     m_eRipeness;
    std::array<int, 3> m_iRows{7, 7, 7};
    List<bool>         m_bPicked;
    Branch             m_clsTree;
    Template<>         m_resFruit;
    TextFile           m_clsSign;
    vec3               m_vec3Born{0};

    void created() override { m_vec3Born = object->toWorld({0, 0, 1}); }
};
CONTENT(Orchard, m_colour, m_eRipeness, m_iRows, m_bPicked, m_clsTree, m_resFruit, m_clsSign);

TEST(Templates, giveTheirCopiesEveryKindOfField)
{
    addText("tests/Sign", "No ladders");
    addContent("tests/orchard", R"(at: [1, 2, 3]
Orchard:
  m_colour: '#FF000033'
  m_eRipeness: [UNKNOWN, BEST, SOFT, 64]
  m_iRows: [1, 2]
  m_bPicked: [no, yes]
  m_clsTree: {m_clsTwigs: [{m_objFruits: [none, pear]}]}
  m_resFruit: pear
  m_clsSign: TESTS/sign
  enabled: no
pear: {at: [0, 5, 0]}
)");
    const auto original  = loadTemplate<Orchard>("tests/orchard");
    original->m_iRows[0] = 9;    // code writes into it first
    EXPECT_EQ(original->object->need("pear")->position.y, 5);
    EXPECT_THROW(destroy(original->object->need("pear")), Fault);

    const auto made = copy(original);
    EXPECT_EQ(made->m_colour, vec4(1, 0, 0, 0.2f));
    EXPECT_EQ(made->m_eRipeness, (List<Ripeness>{Ripeness::UNKNOWN, Ripeness::RIPE, Ripeness::SOFT, Ripeness::MUSH}));
    EXPECT_EQ(made->m_iRows, (std::array{9, 2, 7}));
    EXPECT_EQ(made->m_bPicked, (List<bool>{false, true}));
    EXPECT_EQ(made->m_clsTree.m_clsTwigs[0].m_objFruits, (List<Ref<Object>>{nullptr, made->object->need("pear")}));
    EXPECT_EQ(made->m_resFruit, made->object->need("pear"));
    EXPECT_EQ(made->m_clsSign.text, "No ladders");
    EXPECT_FALSE(made->enabled);
    EXPECT_EQ(nameOf(Ripeness::SOFT), "SOFT");
    EXPECT_EQ(memberNamed<Ripeness>("GREEN"), Ripeness::GREEN);

    const Ref<Object> hill = copyOf("{at: [0, 10, 0]}");
    EXPECT_TRUE(isNear(copy(original, hill)->m_vec3Born, {1, 12, 4}));
    EXPECT_TRUE(isNear(copy(original, hill, vec3(0))->m_vec3Born, {0, 10, 1}));
    EXPECT_TRUE(isNear(copyAt(original, {5, 5, 5}, {0, 90, 0})->m_vec3Born, {6, 5, 5}));
    EXPECT_FALSE(loadTemplate<Renderer>("tests/orchard"));
    EXPECT_FALSE(loadTemplate("tests/no orchard"));
}

TEST(Templates, areLikeOthersWithAFewChanges)
{
    addContent("tests/bowl", "Orchard: {m_iRows: [1, 2, 3], m_colour: '#FFFFFF'}\nspoon: {at: [1, 0, 0], size: 2}\nlid: {}");
    const Ref<Object> made = copyOf("like: tests/bowl\nOrchard: {m_iRows: [4]}\nspoon: {size: 3}\nlid: no\nspares: [{like: tests/bowl}]");
    EXPECT_EQ(made->need<Orchard>()->m_iRows, (std::array{4, 7, 7}));
    EXPECT_EQ(made->need<Orchard>()->m_colour, vec4(1));
    EXPECT_EQ(made->child("spoon")->toWorld(vec3(1)), vec3(4, 3, 3));
    EXPECT_FALSE(made->child("lid"));
    EXPECT_TRUE(made->find("spares/lid"));
}

TEST(Templates, linkTheirOwnPartBeforeANamesakeInsideAnother)
{
    const Ref<Object> made = copyOf("Orchard: {m_resFruit: pear}\nbasket: {pear: {}}\npear: {}");
    EXPECT_EQ(made->need<Orchard>()->m_resFruit, made->child("pear"));
}

struct SceneChanges : testing::Test {
    void SetUp() override
    {
        for (const std::string name : {"Field", "Barn", "Rain"}) addContent("scenes/" + name, name + ": {Watcher: }");
        loadScene("Field");
        runFrames(2);
        Watcher::notes();
    }
};

TEST_F(SceneChanges, waitWhileTheyAreHeld)
{
    SceneLoad barn = prepareScene("barn");
    prepareScene("Rain");    // and forgotten
    EXPECT_EQ(barn.progress(), 0);
    keep(newObject("cat", newObject("basket")));
    runFrames(30);
    EXPECT_EQ(barn.progress(), SceneLoad::READY);
    EXPECT_EQ(sceneName(), "Field");
    EXPECT_EQ(Watcher::notes(), "");

    barn.activate();
    EXPECT_FALSE(barn.isDone());
    runFrames(1);
    EXPECT_TRUE(barn.isDone());
    EXPECT_EQ(Watcher::notes(), "Field destroyed, Barn created, ");
    EXPECT_EQ(sceneName(), "Barn");
    EXPECT_TRUE(findObject("basket/cat"));
}

TEST_F(SceneChanges, comeOnTopOrByNumber)
{
    const SceneLoad rain = addSceneInBackground("Rain");
    addScene("Barn");
    runFrames(1);
    EXPECT_TRUE(rain.isDone() && findObject("Field") && findObject("Rain") && findObject("Barn"));
    EXPECT_EQ(sceneName(), "Field");

    addContent("scenes/numbers.list", "0: Barn");
    loadScene(0);
    runFrames(1);
    EXPECT_EQ(sceneName(), "Barn");
    EXPECT_TRUE(isSceneNew());
    EXPECT_FALSE(findObject("Rain"));
    EXPECT_FALSE(prepareScene("Moon"));
    EXPECT_EQ(takeFaults().size(), 1u);
}

TEST(ContentChecks, findMisplacedRootsUnknownLettersAndMissingNames)
{
    addContent("scenes/Askew", "game: {at: [0, 1, 0], main: {Watcher: }}\n"
                               "hen:  {at: [0, 1, 0], ball: 1, colour: coral, main: {Watcher: }}\n"
                               "sign: {Text: {text: \"a\\U00013000\"}}");
    checkScene("scenes/Askew");
    EXPECT_EQ(takeFaults(),
              (std::vector<std::string>{
                  "scenes/Askew.yaml: sign: no font has the character U+13000",
                  "scenes/Askew.yaml:1: game: a root of a scene stands at the origin, unturned, at size 1: place what is in it"}));

    static AskedFor::Paths paths;
    static const AskedFor  asked(AskedFor::TEMPLATES, [] { return paths; });
    addText("to-make", "# a note\nladder    # to be made\nTOOL_BOWL");
    for (const char* const path : {"tools/tool_bowl", "tools/ladder", "tools/rake"}) {
        paths = {path};
        checkAskedFor({0, 1000});    // only the first name of each table: the game's own are checked elsewhere
    }
    checkStillToMake();
    paths.clear();
    std::vector<std::string> told = takeFaults();
    std::erase_if(told, [](const std::string& fault) {
        return !fault.starts_with("tools/ladder") && !fault.starts_with("tools/rake") && !fault.starts_with("to-make");
    });
    EXPECT_EQ(told, (std::vector<std::string>{
                        "tools/rake: the code asks for this template, and there is none: make it, or list it in to-make.txt",
                        "to-make.txt: \"TOOL_BOWL\" has been made: take it off the list"}));
}
