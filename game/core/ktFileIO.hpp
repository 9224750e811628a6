// Content that comes with the game, by folder and file name. What is not there is "none"; the caller says so if that matters.
#pragma once
#include "engine/Component.hpp"
#include "engine/look/Sprite.hpp"
#include "engine/world/Scenes.hpp"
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

    static Sprite   LoadSprite(std::string_view pFileName) { return loadSprite(pFileName); }
    static Texture  LoadTexture(std::string_view pFileName) { return loadTexture(pFileName); }
    static TextFile LoadText(std::string_view pFileName) { return loadText(pFileName); }
    static Sprite   LoadObjectOne_Sprite(const KT_FILE_PARA& LoadObjData) { return loadSprite(LoadObjData.FileName); }

    // Slot for row; a list that is too short grows, slots beyond the rows stay as they are.
    static void   LoadObject(const List<KT_FILE_PARA>& LoadObjData, List<Template<>>& ObjData);
    static void   LoadObject_Sprite(const List<KT_FILE_PARA>& LoadObjData, List<Sprite>& ObjData);
    static size_t CountRows(const List<KT_FILE_PARA>& LoadObjData);

    // m_prefabCurtain = ktFileIO::Release(m_prefabCurtain);
    template <class T> static T    Release(const T&) { return {}; }
    template <class T> static void ReleaseObject(List<T>& clsObjArray) { clsObjArray.assign(clsObjArray.size(), T{}); }
    static void                    UnloadUnusedAssets() { freeUnused(); }

    // A change of scene: start the load, ask each frame whether it has ended, then let it in. Keep the load until it has opened.
    // A missing scene gives an empty load, which counts as ended.
    static SceneLoad LoadLevelAsync(std::string_view strName) { return prepareScene(strName); }
    static SceneLoad LoadLevelAsync_Server(std::string_view strName);    // a mini-game: from its package, while there is a server
    static bool      IsLoadLevelAsync_End(const SceneLoad& clsAsync);    // who asks is waiting: from then on it hurries
    static bool      SetLoadLevelAsync_Change(SceneLoad clsAsync);       // true: there was nothing to let in

    // On top of the present scene, as soon as it is ready.
    static SceneLoad LoadLevelAdditiveAsync(std::string_view strName) { return addSceneInBackground(strName); }
    static bool      IsLoadLevelAdditiveAsync_End(const SceneLoad& clsAsync) { return !clsAsync || clsAsync.isDone(); }
};
