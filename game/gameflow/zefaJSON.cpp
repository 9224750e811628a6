#include "game/gameflow/zefaJSON.hpp"

#include "game/core/ktDebug.hpp"
#include "game/core/server/ktServerPath_Def.hpp"

#include <limits>
#include <nlohmann/json.hpp>

ZEFA_JSON_DATA zefaJSON::LoadJSON_Version(Ref<Object> objOya)
{
    const List<KT_FILE_SERVER_PARA> files{{ktServerPath_Def::SERVER_COMMON_JSON + "zefaVersion.json", KT_FILEIO_SERVER_TYPE::JSON}, {}};

    ZEFA_JSON_DATA clsJsonData;
    clsJsonData.m_clsFileDataJSON_Array.resize(files.size());
    ktFileIO_Server::LoadServer(files, clsJsonData.m_clsFileDataJSON_Array, objOya);
    return clsJsonData;
}

// None while it is on its way, when it failed, and when the load never began.
static const KT_FILE_SERVER_DATA* arrivedFile(const ZEFA_JSON_DATA& clsJsonData)
{
    const ServerResults& results = clsJsonData.m_clsFileDataJSON_Array;
    const bool           arrived = !results.empty() && results[0] && results[0]->m_eLoadState == KT_FILEIO_SERVER_STATE::SUCCESS;
    return arrived ? results[0].get() : nullptr;
}

KT_FILEIO_SERVER_STATE zefaJSON::IsLoadEnd(const ZEFA_JSON_DATA& clsJsonData)
{
    const KT_FILEIO_SERVER_STATE state = ktFileIO_Server::IsFileIOServer_End(clsJsonData.m_clsFileDataJSON_Array);
    if (state == KT_FILEIO_SERVER_STATE::NONE) return state;
    return arrivedFile(clsJsonData) ? KT_FILEIO_SERVER_STATE::SUCCESS : KT_FILEIO_SERVER_STATE::ERROR;
}

// The server may have written anything: what is no number, or too large a one, counts as "no news".
static int versionOf(const nlohmann::json& value)
{
    const double number = value.is_number() ? value.get<double>() : 0;
    return std::abs(number) <= std::numeric_limits<int>::max() ? int(number) : 0;
}

ZEFA_JSON_STATE zefaJSON::SetJSON_Version(ZEFA_JSON_DATA& clsJsonData)
{
    const KT_FILE_SERVER_DATA* const file   = arrivedFile(clsJsonData);
    const nlohmann::json* const      record = file ? file->m_clsJSONObject.get() : nullptr;
    if (!record || !record->is_object() || record->empty()) {
        ktDebug::Warning("JSONError：データがありません。");
        return ZEFA_JSON_STATE::ERROR;
    }

    const auto numbers = record->find("version");
    if (numbers == record->end() || !numbers->is_array()) {
        ktDebug::Warning("JSONError：データがありません。version");
        return ZEFA_JSON_STATE::ERROR;
    }

    for (size_t index = 0; index < numbers->size(); ++index) {
        const int version = clsJsonData.m_listInt_Version.emplace_back(versionOf((*numbers)[index]));
        if (_DEBUG_LOG) ktDebug::Report("version[ {} ]: {}", index, version);
    }
    return ZEFA_JSON_STATE::NONE;
}

int zefaJSON::GetVersion(const ZEFA_JSON_DATA& clsJsonData)
{
    if (!clsJsonData.m_listInt_Version.empty()) return clsJsonData.m_listInt_Version.front();
    ktDebug::Warning("Versionがありません。0");
    return 0;
}
