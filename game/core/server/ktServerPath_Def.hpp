// Where things lie on the asset server. Every folder ends in "/".
#pragma once
#include "game/core/server/_KT_SYSINC.hpp"
#include <string>

struct ktServerPath_Def {
    static inline std::string SERVER_TOP, SERVER_APL, SERVER_COMMON_JSON, SERVER_WEB_URL, SERVER_ASSETBUNDLE;

    static void SetServerTop(std::string_view address);    // empty: there is no server, and the game plays from its own content

    static std::string GetServerPath_Top() { return SERVER_TOP; }
    static std::string GetServerPath_Version_Json() { return SERVER_COMMON_JSON; }
    static std::string GetServerPath_WEB_URL() { return SERVER_WEB_URL; }
    static std::string GetServerPath_AssetBundle() { return SERVER_ASSETBUNDLE; }

    static std::string GetPlatform() { return "Android/"; }
    static std::string GetServerPath_AssetBundle_Platform() { return SERVER_ASSETBUNDLE + GetPlatform(); }
    static std::string GetServerPath_AssetBundle_MG()
    {
        return GetServerPath_AssetBundle_Platform() + _KT_SYSINC::ZEFA_BUNDLE_CRC_VERSION_STR + '/';
    }
    static std::string GetServerPath_AssetBundle_Title() { return GetServerPath_AssetBundle_Platform() + "_Title/"; }
    static std::string GetServerPath_AssetBundle_Stream() { return std::string(OWN_CONTENT) + "packages/"; }

    static std::string GetGMCPath() { return SERVER_TOP + "GAME01/GCM/DeviceIF/regist.php"; }
    static std::string GetAPNsPath() { return SERVER_TOP + "GAME01/APNs/DeviceIF/regist.php"; }
    static std::string GetKtServer() { return "ktServer/"; }
    static std::string GetMGPath() { return "_Prefab_MG/"; }

    static constexpr std::string_view OWN_CONTENT = "file://";    // what follows it is a path in the game's content
};
