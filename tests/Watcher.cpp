#include "tests/Watcher.hpp"

CONTENT(Watcher, &Watcher::Ring, &Watcher::Count, &Watcher::Say, &Watcher::Greet);
