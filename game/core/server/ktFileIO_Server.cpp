#include "game/core/server/ktFileIO_Server.hpp"
#include "engine/content/Files.hpp"
#include "engine/look/PictureFile.hpp"
#include "engine/world/Clock.hpp"
#include "game/core/Folders.hpp"
#include "game/core/ktDebug.hpp"
#include "game/core/ktJSONFx.hpp"
#include "game/core/server/ktFileIO_ServerTbl.hpp"
#include "game/core/server/ktServerPath_Def.hpp"
#include <nlohmann/json.hpp>

using State = KT_FILEIO_SERVER_STATE;

CONTENT(ktFileIO_Server, TIME_OUT, TIME_LIMIT);

KT_FILE_SERVER_PARA::KT_FILE_SERVER_PARA(std::string strFileName, std::string strFileName_One, KT_FILEIO_SERVER_TYPE eType)
{
    using enum KT_FILEIO_SERVER_TYPE;
    if (eType != ASSETBUNDLE && eType != ASSETBUNDLE_MG && eType != ASSETBUNDLE_STREAM) {
        ktDebug::Warning("ASSETBUNDLEまたは、ASSETBUNDLE_STREAMのみ使用可能です。{}:{}", strFileName, strFileName_One);
        return;
    }
    m_strFileName     = std::move(strFileName);
    m_strFileName_One = std::move(strFileName_One);
    m_eType           = eType;
}

void ktFileIO_Server::InitFileIOServer()
{
    s_clsFileData_FileIO = loadTemplate<ktFileIO_Server>(_Vexa_Folder::COMMON + "Prefab_FileIOServer");
}

State ktFileIO_Server::LoadServer(const List<KT_FILE_SERVER_PARA>& clsFilePara_Array, ServerResults& clsFileData_Array, Ref<Object> objOya)
{
    const auto end = std::ranges::find(clsFilePara_Array, "", &KT_FILE_SERVER_PARA::m_strFileName);
    clsFileData_Array.resize(end - clsFilePara_Array.begin());
    for (auto& result : clsFileData_Array) result = std::make_shared<KT_FILE_SERVER_DATA>();
    if (clsFileData_Array.empty()) return State::NONE;
    if (!s_clsFileData_FileIO) return clsFileData_Array[0]->m_eLoadState = State::ERROR;

    const Ref<ktFileIO_Server> loader = copy(s_clsFileData_FileIO, objOya);
    loader->m_listFilePara.assign(clsFilePara_Array.begin(), end);
    loader->m_clsFileData_Array = clsFileData_Array;
    s_listRunning.push_back(loader);
    run(loader, loader->loadRows());
    return State::LOAD;
}

bool ktFileIO_Server::IsFileIOServer_End()
{
    std::erase(s_listRunning, nullptr);
    return s_listRunning.empty();
}

State ktFileIO_Server::IsFileIOServer_End(const ServerResults& clsFileData_Array)
{
    if (IsFileIOServer_Error(clsFileData_Array)) return State::ERROR;
    const auto arrived = [](const auto& result) { return !result || result->m_eLoadState == State::SUCCESS; };
    return std::ranges::all_of(clsFileData_Array, arrived) ? State::SUCCESS : State::NONE;
}

bool ktFileIO_Server::IsFileIOServer_Error(const ServerResults& clsFileData_Array)
{
    return std::ranges::any_of(clsFileData_Array, [](const auto& result) { return result && result->m_eLoadState == State::ERROR; });
}

void ktFileIO_Server::CancelFileIOServer()
{
    for (const Ref<ktFileIO_Server>& loader : s_listRunning)
        if (loader) loader->m_strError = "キャンセル";
}

// A loader that goes with its scene has failed at the row where it stood.
void ktFileIO_Server::destroyed()
{
    for (const auto& result : m_clsFileData_Array)
        if (result->m_eLoadState != State::SUCCESS) {
            result->m_eLoadState = State::ERROR;
            break;
        }
}

Routine ktFileIO_Server::loadRows()
{
    for (size_t i = 0; i < m_listFilePara.size() && m_strError.empty(); ++i) {
        const KT_FILE_SERVER_PARA& row    = m_listFilePara[i];
        KT_FILE_SERVER_DATA&       result = *m_clsFileData_Array[i];

        result.m_eLoadState = State::LOAD;
        if (row.m_eType == KT_FILEIO_SERVER_TYPE::JSON || row.m_eType == KT_FILEIO_SERVER_TYPE::TEXTURE) co_await loadFile(row, result);
        else if (row.m_eType == KT_FILEIO_SERVER_TYPE::ASSETBUNDLE_STREAM) co_await loadOwnPackage(row, result);
        else co_await loadPackage(row, result);
        result.m_eLoadState = m_strError.empty() ? State::SUCCESS : State::ERROR;

        if (_DEBUG_LOG && !m_strError.empty()) ktDebug::Report("LoadServer: www Load Error: \n{}:\n{}", m_strError, row.m_strFileName);
        co_await nextFrame();
    }
    destroy(object);
}

// Until it has ended, was cancelled, has stood still for too long, or has trickled for longer than anyone would wait.
template <class Download> Routine ktFileIO_Server::watch(Download& download)
{
    const float fStartTime = gameTime();
    float       fBeforTime = fStartTime, fBeforProgress = 0;
    while (m_strError.empty() && !download.isDone()) {
        if (download.progress() != fBeforProgress) {
            fBeforProgress = download.progress();
            fBeforTime     = gameTime();
        }
        if (gameTime() - fBeforTime > TIME_OUT || gameTime() - fStartTime > TIME_LIMIT) m_strError = "タイムアウト";
        else co_await nextFrame();
    }
    if (m_strError.empty()) m_strError = download.error();
}

Routine ktFileIO_Server::loadFile(KT_FILE_SERVER_PARA row, KT_FILE_SERVER_DATA& result)
{
    constexpr size_t LONGEST_RECORD = 64 << 10, LONGEST_PICTURE = 16 << 20;    // bytes

    const bool isPicture = row.m_eType == KT_FILEIO_SERVER_TYPE::TEXTURE;
    Request    request(row.m_strFileName, {.bytes = isPicture ? LONGEST_PICTURE : LONGEST_RECORD});
    co_await watch(request);
    if (!m_strError.empty()) co_return;

    if (isPicture) {
        result.m_texData = textureFromPng(row.m_strFileName, request.answer());
        if (!result.m_texData) m_strError = "it is no picture";
        co_return;
    }
    // A hotel's sign-in page answers to every address, and calls that a success.
    nlohmann::json record;
    if (!ktJSONFx::IsNestedTooDeeply(request.answer())) record = nlohmann::json::parse(request.answer(), nullptr, false);
    if (record.is_object()) result.m_clsJSONObject = std::make_shared<nlohmann::json>(std::move(record));
    else m_strError = "it is no record";
}

Routine ktFileIO_Server::loadPackage(KT_FILE_SERVER_PARA row, KT_FILE_SERVER_DATA& result)
{
    const FILE_SERVER_TBL* const known = ktFileIO_ServerTbl::Find(row.m_strFileName);
    if (!known) {
        m_strError = "it could not be checked: the package table doesn't have it";
        co_return;
    }
    const bool        isGame  = row.m_eType == KT_FILEIO_SERVER_TYPE::ASSETBUNDLE_MG;
    const std::string folder  = isGame ? ktServerPath_Def::GetServerPath_AssetBundle_MG() : "";
    const int         version = _KT_SYSINC::_SERVER_CACHE ? _KT_SYSINC::ZEFA_BUNDLE_VERSION : PackageFetch::UNCACHED;

    PackageFetch fetch(folder + row.m_strFileName + Package::EXTENSION, version, known->m_clsChecksum);
    co_await watch(fetch);
    if (m_strError.empty()) co_await takeTemplate(*fetch.package(), row, result);
    if (!m_strError.empty()) fetch.dropFromCache();
}

Routine ktFileIO_Server::loadOwnPackage(KT_FILE_SERVER_PARA row, KT_FILE_SERVER_DATA& result)
{
    const std::string folder = ktServerPath_Def::GetServerPath_AssetBundle_Stream().substr(ktServerPath_Def::OWN_CONTENT.size());
    std::string       bytes;
    readFile(folder + row.m_strFileName + Package::EXTENSION, bytes);
    const std::optional<Package> package = Package::open(bytes);
    if (package) co_await takeTemplate(*package, row, result);
    else m_strError = "null AssetBundle";
}

Routine ktFileIO_Server::takeTemplate(const Package& package, const KT_FILE_SERVER_PARA& row, KT_FILE_SERVER_DATA& result)
{
    if (row.m_strFileName_One.empty()) {
        result.m_objAssetBundle_One = package.takeMain();
    } else {
        const TemplateLoad load = package.takeInBackground(row.m_strFileName_One);
        while (m_strError.empty() && !load.isDone()) co_await nextFrame();
        result.m_objAssetBundle_One = load.loaded();
    }
    if (result.m_objAssetBundle_One || !m_strError.empty()) co_return;
    m_strError = "null AssetBundle";
    ktDebug::Warning("LoadServer: アセット内にファイルがありません。\n{}\n{}", row.m_strFileName, row.m_strFileName_One);
}
