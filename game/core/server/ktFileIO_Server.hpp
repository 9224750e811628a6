// Fetches a list of files from the asset server, one after the other, while the game goes on.
//
//     ktFileIO_Server::LoadServer({{"MG032_Aku", "MG032_Aku", KT_FILEIO_SERVER_TYPE::ASSETBUNDLE_MG}}, m_clsFileData_Array);
//     ...
//     if (ktFileIO_Server::IsFileIOServer_End(m_clsFileData_Array) == KT_FILEIO_SERVER_STATE::SUCCESS) ...
#pragma once
#include "engine/Component.hpp"
#include "engine/look/Texture.hpp"
#include <limits>
#include <nlohmann/json_fwd.hpp>

class Package;

enum class KT_FILEIO_SERVER_TYPE {
    NONE,
    JSON,
    TEXTURE,
    ASSETBUNDLE,           // by its address without extension
    ASSETBUNDLE_MG,        // by the mini-game's scene name
    ASSETBUNDLE_SCENE,     // as ASSETBUNDLE
    ASSETBUNDLE_STREAM,    // by name, from the game's own content
    MAX
};
enum class KT_FILEIO_SERVER_STATE { NONE, LOAD, SUCCESS, ERROR, MAX };

struct KT_FILE_SERVER_PARA {
    std::string           m_strFileName;        // empty: the list ends here
    std::string           m_strFileName_One;    // the template to take out of a package; empty: its main one
    KT_FILEIO_SERVER_TYPE m_eType = KT_FILEIO_SERVER_TYPE::NONE;

    KT_FILE_SERVER_PARA() = default;
    KT_FILE_SERVER_PARA(std::string strFileName, KT_FILEIO_SERVER_TYPE eType) : m_strFileName(std::move(strFileName)), m_eType(eType) {}
    KT_FILE_SERVER_PARA(std::string strFileName, std::string strFileName_One, KT_FILEIO_SERVER_TYPE eType);
};

struct KT_FILE_SERVER_DATA {
    KT_FILEIO_SERVER_STATE                m_eLoadState = KT_FILEIO_SERVER_STATE::NONE;
    std::shared_ptr<const nlohmann::json> m_clsJSONObject;
    Texture                               m_texData;
    Template<>                            m_objAssetBundle_One;
};

// One for each row. Shared with the loader, so that either side may go first.
using ServerResults = List<std::shared_ptr<KT_FILE_SERVER_DATA>>;

class ktFileIO_Server : public Component {
public:
    static inline bool _DEBUG_LOG = false;

    // Seconds of game time for each file.
    float TIME_OUT   = 60;                                        // without progress
    float TIME_LIMIT = std::numeric_limits<float>::infinity();    // for the whole of it

    static void InitFileIOServer();

    // The loader goes with objOya; without one, with the scene.
    static KT_FILEIO_SERVER_STATE LoadServer(const List<KT_FILE_SERVER_PARA>& clsFilePara_Array, ServerResults& clsFileData_Array,
                                             Ref<Object> objOya = {});

    static bool                   IsFileIOServer_End();                                          // no loader runs
    static KT_FILEIO_SERVER_STATE IsFileIOServer_End(const ServerResults& clsFileData_Array);    // NONE while these are on their way
    static bool                   IsFileIOServer_Error(const ServerResults& clsFileData_Array);

    static void CancelFileIOServer();    // every running request fails
    static void ReleaseFileIOServer(const ServerResults&) {}

    void destroyed() override;

private:
    Routine loadRows();
    Routine loadFile(KT_FILE_SERVER_PARA row, KT_FILE_SERVER_DATA& result);
    Routine loadPackage(KT_FILE_SERVER_PARA row, KT_FILE_SERVER_DATA& result);
    Routine loadOwnPackage(KT_FILE_SERVER_PARA row, KT_FILE_SERVER_DATA& result);
    Routine takeTemplate(const Package& package, const KT_FILE_SERVER_PARA& row, KT_FILE_SERVER_DATA& result);

    template <class Download> Routine watch(Download& download);

    static inline Template<ktFileIO_Server>  s_clsFileData_FileIO;
    static inline List<Ref<ktFileIO_Server>> s_listRunning;

    List<KT_FILE_SERVER_PARA> m_listFilePara;
    ServerResults             m_clsFileData_Array;
    std::string               m_strError;    // why the present row failed
};
