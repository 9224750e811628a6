#include "game/MG/Common/_GameSystem.hpp"
#include "game/core/ktFileIO.hpp"
#include "game/gameflow/zefaGameInfo.hpp"

SceneLoad _GameSystem::RunLoadLevel() { return ktFileIO::LoadLevelAsync_Server(zefaGameInfo::MG_GET_PLAYLEVEL()); }
