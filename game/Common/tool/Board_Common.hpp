#pragma once
#include "game/core/ktFileIO.hpp"

NAMED_ENUM(eRES_BOARD_DEF, MG_bd_hakari_01, total_info_board_00_00, total_info_board_00_01, _MAX)

// The boards that tell the player something during a game.
struct Board_Common {
    static Template<> Load(eRES_BOARD_DEF e) { return ktFileIO::Load(_Felmoch_Folder::COM_RES_BOARD + nameOf(e)); }
};
