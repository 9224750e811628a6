// The layer at work. Three lines are those of the yardstick: workload, time, check value.
//   A  copying and destroying a template of 12 parts, each with a component (microseconds a copy)
//   B  1,000 such copies: three parts of each turned, all 12,000 placed (milliseconds a frame)
//   C  12,000 frame callbacks (milliseconds a frame)
#include "engine/content/Content.hpp"
#include "engine/device/Memory.hpp"
#include "engine/movement/Animator.hpp"
#include "engine/world/Engine.hpp"
#include <algorithm>
#include <chrono>
#include <cstdio>

static constexpr int COPIES = 1000, ROUNDS = 20, FRAMES = 100;

class Cog : public Component {
public:
    int m_part = 0, m_frame = 0;

    // Never set back, so it includes the run that warms up: with one call for each Cog, 101 runs
    // of 12,000 make 1,212,000. A call left out or made twice changes the printed value.
    static inline long s_counted = 0;

    void frame() override
    {
        ++s_counted;
        // In its first frame a part lands where the template has it, as part 4 does at {.4, 1,
        // .2}; after that it rises by 0.001 a frame.
        object->position = {0.1f * m_part, 1 + 0.001f * m_frame++, 0.2f * (m_part % 3)};
    }
};
CONTENT(Cog, m_part);

// The parts are named by their numbers, which placing() looks up, and lie up to three levels below
// the root.
static const char* const TREE = R"(
Cog: {m_part: 0}
1: {at: [.1, 1, .2], Cog: {m_part: 1}, 4: {at: [.4, 1, .2], Cog: {m_part: 4}, 8: {at: [.8, 1, .4], Cog: {m_part: 8}}},
                                        5: {at: [.5, 1, .4], Cog: {m_part: 5}, 9: {at: [.9, 1, 0], Cog: {m_part: 9}}}}
2: {at: [.2, 1, .4], Cog: {m_part: 2}, 6: {at: [.6, 1, 0], Cog: {m_part: 6}, 10: {at: [1, 1, .2], Cog: {m_part: 10}}}}
3: {at: [.3, 1, 0], Cog: {m_part: 3}, 7: {at: [.7, 1, .2], Cog: {m_part: 7}, 11: {at: [1.1, 1, .4], Cog: {m_part: 11}}}}
)";

// Flying changes the body's place and colour and the wing's turn; perching changes nothing, so
// animating() can compare the two.
static const char* const BIRD = R"(
Animator:
  states:
    fly:   {length: 0.8, loop: yes, body: {at: {0: [0, 0, 0], 0.3: [0, 1, 0]}, Renderer: {colour: {0: [1, 1, 1, 1], 0.4: [1, 0.8, 0.6, 1]}}},
                                    wing: {turn: {0: [0, 0, -30], 0.2: [0, 0, 40], 0.5: [0, 0, 10]}}}
    perch: {}
body: {Renderer: {colour: [1, 1, 1, 1]}}
wing: {}
)";

template <class F> static double milliseconds(F run)
{
    const auto start = std::chrono::steady_clock::now();
    run();
    return std::chrono::duration<double, std::milli>(std::chrono::steady_clock::now() - start).count();
}

// Of one run, after one to warm up.
template <class F> static double median(int times, F run)
{
    std::vector<double> took;
    // Runs once more than asked. Run 0 is the warming one, and its time stays at the front,
    // outside the sorting.
    for (int i = 0; i <= times; ++i) took.push_back(milliseconds([&] { run(i); }));
    std::sort(took.begin() + 1, took.end());
    // Of an even number of times this is the upper of the middle two: the 11th of 20.
    return took[1 + times / 2];
}

static List<Ref<Object>> makeRows()
{
    const Template<>  tree = loadTemplate("bench/tree");
    List<Ref<Object>> rows;
    // Rows of 32, by whole-number division: copy 999 stands at x = 7, z = 31.
    for (int i = 0; i < COPIES; ++i) rows.push_back(copy(tree, {}, vec3(i % 32, 0, i / 32)));
    return rows;
}

static void copying()
{
    size_t       alive = 0;
    // The sweep, and letting go of the list, are timed too, so a copy's figure holds its whole
    // life.
    const double took  = median(ROUNDS, [&](int) {
        const auto rows = makeRows();
        alive           = Engine::waiting.size();
        for (const Ref<Object>& row : rows) destroy(row);
        Engine::sweep();
    });
    std::printf("A %.4f %zu\n", took * 1000 / COPIES, alive);
}

static void placing(const List<Ref<Object>>& rows)
{
    List<Ref<Object>> ones, sixes;
    for (const Ref<Object>& row : rows) {
        // Looked up beforehand, so that the search is not in the measured time.
        ones.push_back(row->need("1"));
        sixes.push_back(row->need("6"));
    }
    const double took = median(FRAMES, [&](int frame) {
        // The last run has frame 100, one radian, whatever the speed of the machine; the sum below
        // is therefore taken from the same poses each time.
        const float degrees = glm::degrees(0.01f * frame);
        for (int i = 0; i < COPIES; ++i) {
            rows[i]->angles.y  = degrees;
            ones[i]->angles.x  = 2 * degrees;
            sixes[i]->angles.z = 3 * degrees;
        }
        // The visitor does nothing, which leaves the walk over the parts and their placing to be
        // measured.
        for (const Ref<Object>& row : rows) row->forPoses([](Object&, const Pose&) {});
    });
    double       sum  = 0;
    for (const Ref<Object>& row : rows) row->forPoses([&](Object&, const Pose& pose) { sum += pose.at.x + pose.at.y + pose.at.z; });
    std::printf("B %.4f %.0f\n", took, sum);
}

// Needs the rows that main() still holds: their Cogs are what is called. The list of callbacks is
// run directly, without the rest of a frame.
static void calling()
{
    Engine::start();
    const double took = median(FRAMES, [](int) { Engine::run<&Component::frame>(Engine::frames, "frame"); });
    std::printf("C %.4f %ld\n", took, Cog::s_counted);
}

static void tellFrames(const char* what)
{
    std::printf("%s: %.4f ms a frame\n", what, median(FRAMES, [](int) { runFrame(1 / 60.f); }));
}

static void animating()
{
    List<Ref<Animator>> birds;
    for (int i = 0; i < 300; ++i) birds.push_back(copy(loadTemplate<Animator>("bench/bird")));
    tellFrames("300 machines playing");
    for (const Ref<Animator>& bird : birds) bird->play("perch");
    tellFrames("300 machines at rest");
}

// The first time, every file is read and every model built from its words.
static void opening()
{
    for (const char* const time : {"for the first time", "again"}) {
        loadScene("Kitchen_Room");
        // Only the frame is timed, not loadScene(): the scene is built in a frame after it is
        // asked for.
        std::printf("The kitchen with two people, opened %s: %.1f ms\n", time, milliseconds([] { runFrame(0); }));
    }
    tellFrames("Both waiting");
}

// The order matters. The kitchen is opened before anything else has warmed up, and clearing it
// keeps its objects out of the counts of A and C. The templates must be added before they are
// loaded.
int main()
{
    keepMemory();
    addContent("bench/tree", TREE);
    addContent("bench/bird", BIRD);
    opening();
    Engine::clearScene();
    copying();
    const auto rows = makeRows();
    placing(rows);
    calling();
    Engine::clearScene();
    animating();
}
