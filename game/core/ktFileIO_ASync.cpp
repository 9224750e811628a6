#include "game/core/ktFileIO_ASync.hpp"
#include "engine/content/Templates.hpp"

CONTENT(ktFileIO_ASync);

void ktFileIO_ASync::InitFileIOASync() { s_resLoader = ktFileIO::Load<ktFileIO_ASync>(_Vexa_Folder::COMMON + "Prefab_FileIOASync"); }

template <class T> LoadedList<T> ktFileIO_ASync::request(const List<KT_FILE_PARA>& rows, Load<T> load)
{
    const LoadedList<T>       slots  = std::make_shared<List<T>>(rows.size());
    const Ref<ktFileIO_ASync> loader = copy(s_resLoader);
    run(loader, loader->loadRows(rows, slots, load));
    return slots;
}

static Routine readAhead(std::string path)
{
    const TemplateLoad load(path);
    do co_await nextFrame();
    while (!load.isDone());
}

template <class T> Routine ktFileIO_ASync::loadRows(List<KT_FILE_PARA> rows, LoadedList<T> slots, Load<T> load)
{
    for (size_t i = 0; i < ktFileIO::CountRows(rows); ++i) {
        if constexpr (std::is_same_v<T, Template<>>) co_await readAhead(rows[i].FileName);
        else co_await nextFrame();
        if (i < slots->size()) (*slots)[i] = load(rows[i]);    // the caller may have let go of its files meanwhile
        co_await nextFrame();
    }
    destroy(object);
}

LoadedList<Template<>> ktFileIO_ASync::LoadObject(const List<KT_FILE_PARA>& clsFilePara_Array)
{
    return request<Template<>>(clsFilePara_Array, ktFileIO::LoadObjectOne<Object>);
}

LoadedList<Sprite> ktFileIO_ASync::LoadObject_Sprite(const List<KT_FILE_PARA>& clsFilePara_Array)
{
    return request<Sprite>(clsFilePara_Array, ktFileIO::LoadObjectOne_Sprite);
}
