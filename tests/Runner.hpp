// The game's state is static, so each test gets a process of its own. They are forked from this one, which has started only once.
#pragma once
#include <string>
#include <vector>

// Runs the tests that match one of the patterns, or all without any, as many at a time as JOBS says, or as there are cores. False: one has failed, or there was none.
bool runSideBySide(const std::vector<std::string>& patterns);
