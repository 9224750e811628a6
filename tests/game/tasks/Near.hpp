/*
 * Compares two points with a tolerance of 0.01 in distance and, on failure, prints both, which a
 * bare true or false would not do.
 */
#pragma once
#include "engine/world/Space.hpp"
#include <fmt/core.h>
#include <glm/geometric.hpp>
#include <gtest/gtest.h>

inline testing::AssertionResult isNear(vec3 found, vec3 wanted)
{
    if (glm::distance(found, wanted) < 0.01f) return testing::AssertionSuccess();
    return testing::AssertionFailure() << fmt::format("found ({}, {}, {}), wanted ({}, {}, {})", found.x, found.y, found.z, wanted.x,
                                                      wanted.y, wanted.z);
}
