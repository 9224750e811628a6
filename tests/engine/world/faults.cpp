// A scene in which much goes wrong. The game goes on, and each fault is told once, with its place.
#include "engine/content/Filled.hpp"
#include "tests/Watcher.hpp"

NAMED_ENUM(Mishap, NONE, MISSING_TEMPLATE, EMPTY_LINK, WRONG_INDEX, OWN_END)

class Butterfingers : public Component {
public:
    Mishap              m_eMishap = Mishap::NONE;
    Ref<Object>         m_objNothing;
    Template<>          m_resThing;
    List<int>           m_iCounts;
    List<float>         m_fPaces{1, 2, 3};
    // The default is itself a value that the rule for this field allows, so a refused 0 leaves
    // something usable behind.
    int                 m_iSteps = 1;
    std::array<vec2, 2> m_vec2Corners{};
    uint8_t             m_cSmall  = 0;
    int                 m_iFrames = 0;

    void frame() override
    {
        // Counted before anything goes wrong, so it tells how often the frame was begun, whereas
        // s_finished below tells how often it was completed.
        ++m_iFrames;
        switch (m_eMishap) {
        case Mishap::NONE: break;
        case Mishap::MISSING_TEMPLATE: copy(loadTemplate("tests/no such thing")); break;
        case Mishap::EMPTY_LINK: m_objNothing->setActive(true); break;
        // With a list of two, index 1 fits in the first frame and index 2 no longer does in the
        // second.
        case Mishap::WRONG_INDEX: ++m_iCounts[m_iFrames]; break;
        // Destroys the object from within its own frame. The line after the switch still runs, and
        // touches only a static counter, nothing of the object.
        case Mishap::OWN_END: Call<>(this, [this] { destroy(object); })(); break;
        }
        ++s_finished;
    }
    static inline int s_finished = 0;
};
// The names written here are those used in the scene's text. A bare "filled" wants at least one
// entry, with a number at least that many, and "positive" wants more than 0.
CONTENT(Butterfingers, m_eMishap, m_objNothing, m_resThing, filled(m_iCounts), filled(m_fPaces, 3), positive(m_iSteps), m_vec2Corners,
        m_cSmall);

TEST(SmallFaults, staySmall)
{
    addContent("scenes/Mishaps", R"(template: {Butterfingers: {m_eMishap: MISSING_TEMPLATE, m_iCounts: [1]}}
link:  {Butterfingers: {m_eMishap: EMPTY_LINK, m_iCounts: [1]}}
index: {Butterfingers: {m_eMishap: WRONG_INDEX, m_iCounts: [1, 2]}}
end:   {Butterfingers: {m_eMishap: OWN_END, m_iCounts: [1]}}
sloppy:
  at: [1, 2]
  layer: 40
  model: tea kettle for giants
  sign: {sprite: marks/tik}
  spare: {like: tests/nothing}
  Buterfingers: 1
  Butterfingers:
    m_eMishap: OOPS
    m_resThing: tests/nothing
    m_vec2Corners: [[0, 0], [1, 1], [2, 2]]
    m_cSmall: 300
    m_fPaces: [1, 2]
    m_iSteps: 0
)");
    loadScene("Mishaps");
    // The missing name is told at once, while the scene asked for above is only read in the next
    // frame. That is why this fault comes first in the list, and the scene's name stays "Mishaps".
    loadScene("Mishap");
    // The first frame goes to the change of scene, which leaves ten for the components.
    runFrames(11);

    EXPECT_EQ(sceneName(), "Mishaps");
    EXPECT_FALSE(findObject("end"));
    // A fault cuts short that one frame of that one component. It is called again in the next
    // frame, and its neighbours aren't held up.
    for (const char* const name : {"template", "link", "index", "sloppy"})
        EXPECT_EQ(findObject(name)->need<Butterfingers>()->m_iFrames, 10);
    const auto sloppy = findObject("sloppy")->need<Butterfingers>();
    EXPECT_TRUE(sloppy->m_iSteps == 1 && sloppy->m_fPaces.size() == 3) << "what is refused keeps its default";
    // The sloppy one completes all ten, since its unknown mishap was refused and NONE remained.
    // The ones with the missing template and the empty link never get to the end of a frame.
    EXPECT_EQ(Butterfingers::s_finished, 10 + 1 + 1) << "the sloppy one, the index while it fitted, and the one that ended itself";

    const std::vector<std::string> told     = takeFaults();
    const char* const              wanted[] = {
                     "loadScene: there is no scene \"Mishap\"",
                     "scenes/Mishaps.yaml:10: spare: \"like\" wants a template that is not like this one, found \"tests/nothing\"",
                     "scenes/Mishaps.yaml:6: Mishaps/sloppy: \"at\" wants 3 numbers, found a list of 2",
                     "scenes/Mishaps.yaml:7: Mishaps/sloppy: \"layer\" wants a whole number from 0 to 31, found \"40\"",
                     "scenes/Mishaps.yaml:8: sloppy: \"model\" wants the name of a model, found \"tea kettle for giants\"",
                     "scenes/Mishaps.yaml:9: sign: \"sprite\" wants a flat picture, found \"marks/tik\"",
                     "scenes/Mishaps.yaml:11: Mishaps/sloppy: nobody knows \"Buterfingers\"",
                     ("scenes/Mishaps.yaml:13: Mishaps/sloppy: \"m_eMishap\" wants one of NONE, MISSING_TEMPLATE, EMPTY_LINK, WRONG_INDEX, OWN_END, "
                      "found"),
                     "scenes/Mishaps.yaml:15: Mishaps/sloppy: \"m_vec2Corners\" wants a list of at most 2, each 2 numbers, found a list of 3",
                     "scenes/Mishaps.yaml:16: Mishaps/sloppy: \"m_cSmall\" wants a whole number",
                     "scenes/Mishaps.yaml:12: Mishaps/sloppy: \"m_iCounts\" wants a list of at least 1, found a list of 0",
                     "scenes/Mishaps.yaml:17: Mishaps/sloppy: \"m_fPaces\" wants a list of at least 3, found a list of 2",
                     "scenes/Mishaps.yaml:18: Mishaps/sloppy: \"m_iSteps\" wants an amount above 0, found 0",
                     "scenes/Mishaps.yaml:14: Mishaps/sloppy: \"m_resThing\" wants a template with Object, found \"tests/nothing\"",
                     "template: Butterfingers, frame: an empty link to Object was used",
                     "link: Butterfingers, frame: an empty link to Object was used",
                     "index: Butterfingers, frame: an index outside its list was used",
    };
    // Stops the test here if the counts differ, because the loop below uses one index for both
    // lists.
    ASSERT_EQ(told.size(), std::size(wanted)) << testing::PrintToString(told);
    // Compares beginnings only, as some of the expected texts leave off before the end of the
    // message.
    for (size_t i = 0; i < told.size(); ++i) EXPECT_TRUE(told[i].starts_with(wanted[i])) << told[i];
}
