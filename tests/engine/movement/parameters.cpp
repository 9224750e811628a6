// The kinds of machines that the mini-games steer by parameters alone.
#include "engine/movement/Animator.hpp"
#include "tests/Watcher.hpp"
#include <fmt/core.h>
#include <sstream>

TEST(Parameters, steerEveryKindOfMachineThatTheGamesHave)
{
    struct Step {
        const char* set;    // none: only time passes
        int         value;
        float       seconds;
        const char* playing;    // in each layer
    };
    const struct {
        const char *      what, *states;
        float             speed;
        std::vector<Step> steps;
    } cases[] = {
        // clang-format off
        {"an order that is missed", "parameters: {bNg: no}, waits: {to: {missed: bNg}}, missed: {}", 0,
         {{nullptr, 0, 2, "waits"}, {"bNg", 1, 0.1f, "missed"}}},
        {"a refrigerator with two doors",
         "parameters: {open: trigger, close: trigger, freezeOpen: trigger, freezeClose: trigger}, layers: {"
         "DOOR: {shut: {to: {wide: open}}, wide: {to: {shut: close}}}, ICE: {shut: {to: {wide: freezeOpen}}, wide: {to: {shut: freezeClose}}}}", 1,
         {{"freezeOpen", 1, 0.1f, "shut wide"}, {"open", 1, 0.1f, "wide wide"}, {"freezeClose", 1, 0.1f, "wide shut"}}},
        {"food that takes its colour by itself", "parameters: {bScorch: no}, sinks: {length: 0.5, to: color}, color: {}, burnt: {}, to: {burnt: bScorch}", 1,
         {{nullptr, 0, 0.4f, "sinks"}, {nullptr, 0, 5, "color"}, {"bScorch", 1, 0.1f, "burnt"}}},
        {"a patty that browns, burns and bursts",
         "parameters: {iBurnLevel: 0, bScorch: no, bBomb: no}, layers: {COLOUR: {raw: {}, light: {}, brown: {}, burnt: {},"
         "to: {burnt: bScorch, light: iBurnLevel = 1 and not bScorch, brown: iBurnLevel > 1 and not bScorch}},"
         "SHAPE: {whole: {to: {burst: bBomb}}, burst: {}}}", 1,
         {{"iBurnLevel", 1, 0.1f, "light whole"}, {"iBurnLevel", 3, 0.1f, "brown whole"}, {"bScorch", 1, 1, "burnt whole"}, {"bBomb", 1, 3, "burnt burst"}}},
        {"a broth that changes twice and boils over",
         "parameters: {iChgNum: 0, bScorch: no, bOver: no}, layers: {COLOUR: {clear: {to: {gold: iChgNum > 0}},"
         "gold: {length: 1, to: {brown: iChgNum > 1 and end}}, brown: {}, burnt: {}, to: {burnt: bScorch}},"
         "FOAM: {low: {to: {runs: bOver}}, runs: {loop: yes}}}", 1,
         {{"iChgNum", 2, 0.5f, "gold low"}, {"bOver", 1, 1, "brown runs"}, {"bScorch", 1, 0.1f, "burnt runs"}}},
        {"a miss that is shown once", "parameters: {Trigger: trigger}, hidden: {to: {jumps: Trigger}}, jumps: {length: 0.3, to: hidden}", 1,
         {{"Trigger", 1, 0.1f, "jumps"}, {nullptr, 0, 2, "hidden"}}},
        {"a surface that is posed until it succeeds", "parameters: {success: no}, heat: {speed: 0, to: {dries: success}}, dries: {}", 2,
         {{nullptr, 0, 2, "heat"}, {"success", 1, 0.1f, "dries"}}},
        {"a crepe that is baked and folded",
         "parameters: {state: 0, scorch: 0, bake: no}, layers: {SHAPE: {spread: {to: {baked: state = 1}}, baked: {to: {half: state = 2}},"
         "half: {to: {quarter: state = 3}}, quarter: {}}, COLOUR: {pale: {}, dark: {}, turned: {}, to: {dark: scorch = 2, turned: scorch = 4}},"
         "TOPPING: {falls: {to: {melts: bake}}, melts: {length: 0.5, to: end}, end: {}}}", 1,
         {{"state", 1, 0.1f, "baked pale falls"}, {"scorch", 4, 0.1f, "baked turned falls"}, {"bake", 1, 1, "baked turned end"},
          {"state", 2, 0.1f, "half turned end"}, {"state", 3, 0.1f, "quarter turned end"}}},
        {"noodles that bounce with each stroke",
         "parameters: {state: 0, trigger: trigger}, lie: {to: {bounce: trigger}}, bounce: {length: 0.4, to: lie}, served: {}, flung: {},"
         "to: {served: state = 2, flung: state = 3}", 2,
         {{"trigger", 1, 0.1f, "bounce"}, {"trigger", 1, 0.2f, "bounce"}, {nullptr, 0, 1, "lie"}, {"state", 3, 0.1f, "flung"}}},
        {"an omelette in scenes", "parameters: {scene: 0, scorch: no}, layers: {SHAPE: {flat: {to: {rolled: scene = 1}},"
         "rolled: {to: {folded: scene = 2}}, folded: {}}, COLOUR: {yellow: {to: {burnt: scorch}}, burnt: {}}}", 1,
         {{"scene", 1, 0.1f, "rolled yellow"}, {"scorch", 1, 0.1f, "rolled burnt"}, {"scene", 2, 0.1f, "folded burnt"}}},
        {"a log whose strokes are posed by hand", "parameters: {position: 0}, first: {}, second: {}, last: {}, to: {second: position = 1, last: position = 11}", 0,
         {{"position", 1, 0.1f, "second"}, {"position", 11, 0.1f, "last"}}},
        // clang-format on
    };
    for (const auto& c : cases) {
        const Ref<Animator> machine = copyOf(fmt::format("Animator: {{states: {{{}}}}}", c.states))->need<Animator>();
        machine->setSpeed(c.speed);
        for (const Step& step : c.steps) {
            if (step.set) {
                machine->set(step.set, step.value);
                EXPECT_EQ(machine->get(step.set), step.value) << c.what;
            }
            runFrames(int(step.seconds * 60));
            std::istringstream names(step.playing);
            int                layer = 0;
            for (std::string name; names >> name; ++layer) EXPECT_TRUE(machine->isPlaying(name, layer)) << c.what << ": " << step.playing;
        }
    }
}
