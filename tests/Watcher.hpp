// For the engine's own tests: a component that notes all that it is told.
#pragma once
#include "engine/Component.hpp"
#include <glm/geometric.hpp>
#include <gtest/gtest.h>
#include <utility>

class Watcher : public Component {
public:
    static inline std::string s_notes;
    static std::string        notes() { return std::exchange(s_notes, {}); }    // since the last asking

    void note(const std::string& what) { s_notes += object->name + ' ' + what + ", "; }

    void created() override { note("created"); }
    void start() override { note("starts"); }
    void destroyed() override { note("destroyed"); }

    void Ring() { note("rings"); }
    void Count(int number) { note("counts " + std::to_string(number)); }
    void Say(const std::string& text) { note("says " + text); }
    void Greet(Ref<Object> other) { note("greets " + other->name); }
};

inline Ref<Object> copyOf(const std::string& text)
{
    addContent("tests/thing", text);
    return copy(loadTemplate("tests/thing"));
}

inline void runFrames(int count)
{
    for (int i = 0; i < count; ++i) runFrame(1 / 60.f);
}

inline testing::AssertionResult isNear(vec3 found, vec3 wanted)
{
    if (glm::distance(found, wanted) < 2e-3f) return testing::AssertionSuccess();
    return testing::AssertionFailure() << "found " << found.x << ", " << found.y << ", " << found.z;
}
