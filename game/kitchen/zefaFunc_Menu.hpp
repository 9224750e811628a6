// What the menus share.
#pragma once
#include "game/core/ktFileIO.hpp"

struct zefaFunc_Menu {
    static Template<> ReadZefa_WhiteBoard() { return ktFileIO::LoadObjectOne({_Vexa_Folder::COMMON + "Com_WhiteBoard"}); }
};
