#include "game/MG/Common/_GameMainCommon_Multi.hpp"

CONTENT(_GameMainCommon_Multi);
