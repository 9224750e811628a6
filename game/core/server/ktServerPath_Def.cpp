#include "game/core/server/ktServerPath_Def.hpp"

void ktServerPath_Def::SetServerTop(std::string_view address)
{
    _KT_SYSINC::_SERVER_LOAD = !address.empty();

    SERVER_TOP = address;
    if (!address.empty() && !address.ends_with('/')) SERVER_TOP += '/';
    SERVER_APL         = SERVER_TOP + "App_Quimbarello/";
    SERVER_COMMON_JSON = SERVER_APL;
    SERVER_WEB_URL     = SERVER_APL + "webSrc/";
    SERVER_ASSETBUNDLE = SERVER_APL + "AssetBundle/";
}
