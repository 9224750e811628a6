// Content that comes with the game, by folder and file name. What is not there is "none"; the caller says so if that matters.
#pragma once
#include "engine/Component.hpp"
#include "game/core/Folders.hpp"

// One file to load. A list of them ends where it ends, or at a row without a name.
struct KT_FILE_PARA {
    std::string FileName;    // folder and name, without extension
    int         FileType = 0;
    int         MemType  = 0;

    KT_FILE_PARA() = default;
    KT_FILE_PARA(std::string fileName, int fileType = 0, int memType = 0)
        : FileName(std::move(fileName)), FileType(fileType), MemType(memType)
    {}
};

struct ktFileIO {
    static constexpr int KT_BIT_FILETYPE_NONE = 0;
    static constexpr int KT_BIT_FILETYPE_LANG = 1;    // depends on the language
    static constexpr int KT_BIT_MEMTYPE_DEF   = 0;

    // Templates. With a component's class: none, too, when the template's root has no such component.
    template <class T = Object> static Template<T> Load(std::string_view pFileName)
    {
        if constexpr (std::is_same_v<T, Object>) return loadTemplate(pFileName);
        else return loadTemplate<T>(pFileName);
    }
    template <class T = Object> static Template<T> LoadObjectOne(const KT_FILE_PARA& LoadObjData) { return Load<T>(LoadObjData.FileName); }

    // Slot for row; a list that is too short grows, slots beyond the rows stay as they are.
    static void LoadObject(const List<KT_FILE_PARA>& LoadObjData, List<Template<>>& ObjData);

    // m_prefabCurtain = ktFileIO::Release(m_prefabCurtain);
    template <class T> static T    Release(const T&) { return {}; }
    template <class T> static void ReleaseObject(List<T>& clsObjArray) { clsObjArray.assign(clsObjArray.size(), T{}); }
    static void                    UnloadUnusedAssets();
};
