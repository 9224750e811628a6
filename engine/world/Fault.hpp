// Faults stay small: the engine catches them around each callback and tells each one once.
#pragma once
#include <stdexcept>
#include <string>
#include <typeinfo>
#include <vector>

struct Fault : std::runtime_error {
    using runtime_error::runtime_error;
};

void                     tellFault(const std::string& where, const std::string& what);
std::vector<std::string> takeFaults();    // those told since the last asking: tests want none

std::string nameOf(const std::type_info& type);
