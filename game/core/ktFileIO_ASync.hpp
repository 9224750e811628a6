// Loads a list of files over several frames, one after the other, while the scene goes on.
#pragma once
#include "game/core/ktFileIO.hpp"
#include <memory>

// The list that a request fills, slot for row. Caller and loader share it, as either may be gone before the other.
template <class T> using LoadedList = std::shared_ptr<List<T>>;

class ktFileIO_ASync : public Component {
public:
    static void InitFileIOASync();

    // The list is as long as the rows at once. A slot stays empty until its turn, and for good when its file is missing.
    // A request belongs to the scene that made it and ends with that.
    static LoadedList<Template<>> LoadObject(const List<KT_FILE_PARA>& clsFilePara_Array);
    static LoadedList<Sprite>     LoadObject_Sprite(const List<KT_FILE_PARA>& clsFilePara_Array);

    static bool IsFileIOASync_End() { return s_iReadCnt != 0; }    // mind the name: true while any request is still BUSY

    void created() override { ++s_iReadCnt; }
    void destroyed() override { --s_iReadCnt; }

private:
    template <class T> using Load = T (*)(const KT_FILE_PARA&);
    template <class T> static LoadedList<T> request(const List<KT_FILE_PARA>& rows, Load<T> load);
    template <class T> Routine              loadRows(List<KT_FILE_PARA> rows, LoadedList<T> slots, Load<T> load);

    static inline Template<ktFileIO_ASync> s_resLoader;
    static inline int                      s_iReadCnt = 0;
};
