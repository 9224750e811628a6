// The version record on the asset server, {"version": [12]}: a new number means news for the player.
#pragma once
#include "game/core/server/_KT_SYSINC.hpp"
#include "game/core/server/ktFileIO_Server.hpp"

// One load of it.
struct ZEFA_JSON_DATA {
    ServerResults m_clsFileDataJSON_Array;
    List<int>     m_listInt_Version;
};

enum class ZEFA_JSON_STATE { NONE, SUCCESS, ERROR, MAX };    // NONE: nothing went wrong

struct zefaJSON {
    static inline bool _DEBUG_LOG = false;

    static ZEFA_JSON_DATA         LoadJSON_Version(Ref<Object> objOya = {});        // goes on for as long as that object is there
    static KT_FILEIO_SERVER_STATE IsLoadEnd(const ZEFA_JSON_DATA& clsJsonData);     // NONE while it loads, then SUCCESS or ERROR
    static ZEFA_JSON_STATE        SetJSON_Version(ZEFA_JSON_DATA& clsJsonData);     // takes the numbers out of what has arrived
    static int                    GetVersion(const ZEFA_JSON_DATA& clsJsonData);    // 0: there is none
};

struct _ZEFAVERSION {
    static constexpr const char* QUOR_VERSION = _KT_SYSINC::ZEFA_VERSION_APL;

    static std::string ktGetVersion() { return QUOR_VERSION; }
};
