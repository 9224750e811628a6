#include "game/core/ktFileIO.hpp"
#include "game/core/server/_KT_SYSINC.hpp"
#include "game/core/server/ktSceneLoad_Bundle.hpp"

template <class T> static void loadRows(const List<KT_FILE_PARA>& rows, List<T>& slots, T (*load)(const KT_FILE_PARA&))
{
    const size_t count = ktFileIO::CountRows(rows);
    if (slots.size() < count) slots.resize(count);
    for (size_t i = 0; i < count; ++i) slots[i] = load(rows[i]);
}

void ktFileIO::LoadObject(const List<KT_FILE_PARA>& LoadObjData, List<Template<>>& ObjData)
{
    loadRows(LoadObjData, ObjData, LoadObjectOne<Object>);
}

void ktFileIO::LoadObject_Sprite(const List<KT_FILE_PARA>& LoadObjData, List<Sprite>& ObjData)
{
    loadRows(LoadObjData, ObjData, LoadObjectOne_Sprite);
}

size_t ktFileIO::CountRows(const List<KT_FILE_PARA>& LoadObjData)
{
    size_t count = 0;
    while (count < LoadObjData.size() && !LoadObjData[count].FileName.empty()) ++count;
    return count;
}

SceneLoad ktFileIO::LoadLevelAsync_Server(std::string_view strName)
{
    if (!_KT_SYSINC::_SERVER_LOAD) return LoadLevelAsync(strName);

    ktSceneLoad_Bundle::SetFileName(strName);
    return LoadLevelAsync("ktSceneLoad_Bundle");
}

bool ktFileIO::IsLoadLevelAsync_End(const SceneLoad& clsAsync)
{
    clsAsync.hurry();
    return !clsAsync || clsAsync.progress() >= SceneLoad::READY;
}

bool ktFileIO::SetLoadLevelAsync_Change(SceneLoad clsAsync)
{
    if (!clsAsync) return true;

    clsAsync.activate();
    return false;
}
