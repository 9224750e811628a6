// The layer at work: 1,000 copies of a template of 12 parts, each with a component. Prints for each workload: name, time, check value.
#include "engine/content/Content.hpp"
#include "engine/movement/Animator.hpp"
#include "engine/world/Engine.hpp"
#include <algorithm>
#include <chrono>
#include <cstdio>

static constexpr int PARTS = 12, COPIES = 1000, ROUNDS = 20, FRAMES = 100;

class Cog : public Component {
public:
    int                m_part = 0, m_frame = 0;
    static inline long s_counted = 0;

    void frame() override
    {
        ++s_counted;
        object->position = {.1f * m_part, 1 + .001f * m_frame++, .2f * (m_part % 3)};
    }
};
CONTENT(Cog, m_part);

static const char* const TREE = R"(
Cog: {m_part: 0}
1: {at: [.1, 1, .2], Cog: {m_part: 1}, 4: {at: [.4, 1, .2], Cog: {m_part: 4}, 8: {at: [.8, 1, .4], Cog: {m_part: 8}}},
                                        5: {at: [.5, 1, .4], Cog: {m_part: 5}, 9: {at: [.9, 1, 0], Cog: {m_part: 9}}}}
2: {at: [.2, 1, .4], Cog: {m_part: 2}, 6: {at: [.6, 1, 0], Cog: {m_part: 6}, 10: {at: [1, 1, .2], Cog: {m_part: 10}}}}
3: {at: [.3, 1, 0], Cog: {m_part: 3}, 7: {at: [.7, 1, .2], Cog: {m_part: 7}, 11: {at: [1.1, 1, .4], Cog: {m_part: 11}}}}
)";

static const char* const BIRD = R"(
Animator:
  states:
    fly:   {length: 0.8, loop: yes, body: {at: {0: [0, 0, 0], 0.3: [0, 1, 0]}, Renderer: {colour: {0: [1, 1, 1, 1], 0.4: [1, 0.8, 0.6, 1]}}},
                                    wing: {turn: {0: [0, 0, -30], 0.2: [0, 0, 40], 0.5: [0, 0, 10]}}}
    perch: {}
body: {Renderer: {colour: [1, 1, 1, 1]}}
wing: {}
)";

// Microseconds for one run: the median, after one to warm up.
template <class F> static double median(int times, F run)
{
    std::vector<double> took;
    for (int i = 0; i <= times; ++i) {
        const auto start = std::chrono::steady_clock::now();
        run(i);
        took.push_back(std::chrono::duration<double, std::micro>(std::chrono::steady_clock::now() - start).count());
    }
    std::sort(took.begin() + 1, took.end());
    return took[1 + times / 2];
}

int main()
{
    addContent("bench/tree", TREE);
    const Template<>         tree = loadTemplate("bench/tree");
    std::vector<Ref<Object>> rows(COPIES);
    const auto               make = [&] {
        for (int c = 0; c < COPIES; ++c) rows[c] = copy(tree, {}, vec3(c % 32, 0, c / 32));
    };

    size_t       alive  = 0;
    const double copied = median(ROUNDS, [&](int) {
        make();
        alive = Engine::waiting.size();
        for (const auto& row : rows) destroy(row);
        Engine::sweep();
    });
    std::printf("A %.4f %zu\n", copied / COPIES, alive);

    make();
    std::vector<Ref<Object>> ones, sixes;
    for (const auto& row : rows) ones.push_back(row->need("1")), sixes.push_back(row->need("6"));
    const double turned = median(FRAMES, [&](int frame) {
        constexpr float DEGREES = 57.29577951f;
        for (int c = 0; c < COPIES; ++c) {
            rows[c]->angles.y  = .01f * frame * DEGREES;
            ones[c]->angles.x  = .02f * frame * DEGREES;
            sixes[c]->angles.z = .03f * frame * DEGREES;
        }
        for (const auto& row : rows) row->forTree([](Object& part) { part.world(); });
    });
    double       sum    = 0;
    for (const auto& row : rows)
        row->forTree([&](Object& part) { sum += part.worldPosition().x + part.worldPosition().y + part.worldPosition().z; });
    std::printf("B %.4f %.0f\n", turned / 1000, sum);

    Engine::start();
    const double called = median(FRAMES, [&](int) { Engine::run<&Component::frame>(Engine::frames, "frame"); });
    std::printf("C %.4f %ld\n", called / 1000, Cog::s_counted);

    // Whole frames with nothing but animations in them.
    for (const auto& row : rows) destroy(row);
    Engine::sweep();
    addContent("bench/bird", BIRD);
    const auto frames = [](const char* what) {
        std::printf("%s %.4f ms a frame\n", what, median(FRAMES, [](int) { runFrame(1 / 60.f); }) / 1000);
    };
    std::vector<Ref<Animator>> birds;
    for (int i = 0; i < 300; ++i) birds.push_back(copy(loadTemplate<Animator>("bench/bird")));
    frames("300 machines playing:");
    for (const auto& bird : birds) bird->play("perch");
    for (int i = 0; i < 100; ++i) runFrame(1 / 60.f);
    frames("300 machines at rest:");
    const Template<> zefa = loadTemplate("people/zefa");
    if (!zefa) return 0;    // started by the yardstick, away from the content
    copy(zefa);
    frames("Zefa waiting:");
}
