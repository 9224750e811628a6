// The texts of message boxes.
#pragma once
#include "game/core/ktTextManager.hpp"

// Lines of Languages/*/Sys; those without a name are free.
enum class eZEFA_SYS_TEXT {
    ZEFA_SNS_TITLE     = 0,    // when the picture of a dish is shared
    ZEFA_SNS_MSG       = 1,
    NET_ERROR_TITLE    = 2,    // a page did not load
    SYS_ERROR_TITLE    = 3,    // a download did not arrive
    SYS_ERROR_MSG      = 4,    // first line below both titles; ends with a line break
    NET_ERROR_CONNECT  = 6,    // second line
    GC_NOT_LOGIN_TITLE = 7,    // not signed in to the games service
    GC_NOT_LOGIN_TEXT  = 8,
    GC_NOT_LOGIN_BTN   = 9,     // the one button of all these boxes
    SHARE_SAVED        = 14,    // above the path of a dish's picture
    SHARE_FAILED       = 15,
    RECIPE_SOON        = 16,    // in place of the stars of a recipe whose games are not all there
    SAVE_FAILED        = 17,    // told once
    MAX                = 18,
};

struct SysText {
    static std::string Get(eZEFA_SYS_TEXT btn) { return ktTextManager::GetTextSysMessage(int(btn)); }
};
