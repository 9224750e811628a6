// Versions, and the switches that say where content comes from.
#pragma once

struct _KT_SYSINC {
    static constexpr const char* ZEFA_VERSION_APL            = "1.0.0";
    static constexpr int         ZEFA_BUNDLE_VERSION         = 1;    // of packages in the cache
    static constexpr int         ZEFA_BUNDLE_CRC_VERSION     = 1;    // of the package table
    static constexpr const char* ZEFA_BUNDLE_CRC_VERSION_STR = "0001";

    static constexpr bool _LANG_JP = true, _LANG_US = false, _LANG_EU = false, _LANG_NE = false;

    static inline bool _DEBUGDATA    = false;    // a new save record has every recipe pack
    static inline bool _SERVER_LOAD  = false;    // on exactly while a server address is set: ktServerPath_Def::SetServerTop
    static inline bool _SERVER_CACHE = true;
};
