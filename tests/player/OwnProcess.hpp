// The game's state is static: a test that needs several fresh runs gives each a process of its own.
#pragma once
#include <functional>
#include <optional>

// What the run answers, from 0 to 100. None: it threw, crashed, left a fault or failed an expectation, and has told why.
std::optional<int> inOwnProcess(const std::function<int()>& run);
