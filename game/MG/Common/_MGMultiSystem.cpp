#include "game/MG/Common/_MGMultiSystem.hpp"

CONTENT(_MGMultiSystem);
