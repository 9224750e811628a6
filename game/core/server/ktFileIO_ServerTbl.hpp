// The packages that the asset server offers, and what each has to be. The build writes this table when it makes them.
#pragma once
#include "engine/net/PackageCache.hpp"
#include "engine/world/List.hpp"
#include "game/core/server/_KT_SYSINC.hpp"
#include <cstdint>

struct FILE_SERVER_TBL {
    std::string m_strFileName;    // without folder and extension
    uint32_t    m_uiCrc = 0;      // the first 32 bits of the digest
    Checksum    m_clsChecksum;

    FILE_SERVER_TBL() = default;
    FILE_SERVER_TBL(std::string strFileName, Checksum clsChecksum);
};

struct ktFileIO_ServerTbl {
    // All three look at what follows the last "/".
    static const FILE_SERVER_TBL* Find(std::string_view strFileName);
    static uint32_t               Get_CRC(std::string_view strFileName);    // 0: there is no such package
    static bool                   Is_UseAssetBundle(std::string_view strFileName);

    static uint32_t Get_Version() { return _KT_SYSINC::ZEFA_BUNDLE_VERSION; }
    static uint32_t Get_CRCVersion() { return _KT_SYSINC::ZEFA_BUNDLE_CRC_VERSION; }

    static List<FILE_SERVER_TBL>& getFileServerTbl();    // mini-games
    static List<FILE_SERVER_TBL>& getFileServerTbl_Title();
};
