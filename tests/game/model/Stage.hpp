// What the tests of game/model share: things from a few lines of content, cameras, and comparing with a little slack.
#pragma once
#include "engine/Component.hpp"
#include "game/model/ktModel_CameraMain.hpp"

#include <fmt/core.h>
#include <glm/geometric.hpp>
#include <gtest/gtest.h>

namespace stage {

inline void play(int frames, float rate = 60)
{
    for (int i = 0; i < frames; ++i) runFrame(1 / rate);
}

inline Ref<Object> make(const std::string& content)
{
    static int        count = 0;
    const std::string path  = fmt::format("stage/thing{}", ++count);
    addContent(path, content);
    return copy(loadTemplate(path));
}

// The layered set and a main rig in its first pose; gives the main camera.
inline Ref<Camera> putUpCameras()
{
    copy(loadTemplate("common/cameras"));
    copy(loadTemplate("common/main_camera"));
    return ktModel_CameraMain::Get_clsCamera();
}

template <int N>
testing::AssertionResult near(glm::vec<N, float> found, std::type_identity_t<glm::vec<N, float>> wanted, float slack = 0.01f)
{
    if (glm::distance(found, wanted) <= slack) return testing::AssertionSuccess();

    testing::AssertionResult failure = testing::AssertionFailure();
    for (int i = 0; i < N; ++i) failure << found[i] << " for " << wanted[i] << "; ";
    return failure;
}

}
