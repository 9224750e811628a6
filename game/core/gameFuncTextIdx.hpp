// Which texts belong to a mini-game and its variant; 0 for those that have no special one.
#pragma once

enum class GAME_NO_DEF;

struct gameFuncTextIdx {
    static int GetMGFuncText_NameNo(GAME_NO_DEF eGameNo, int sGameParaNo);        // for ktTextManager::GetTextMgName
    static int GetMGFuncText_ZefaMessNo(GAME_NO_DEF eGameNo, int sGameParaNo);    // counted from MESS_ZEFA_U900
};
