// A download that the player waits for, under the turning mark, and can leave by the back key or a button. One that fails ends in the
// error dialog:
//
//     m_compDownload = task_Download::Entry(object, m_prefabLoading, m_prefabError, {&beginIt}, {&howFarIsIt});
//     ...
//     if (m_compDownload->HasArrived()) leave();                   // the mark turns on
//     if (m_compDownload->HasFailed()) m_compDownload->TellError();
//     ...
//     if (m_compDownload->IsEnd()) m_compDownload->Release();      // the player has closed the dialog, or had left
#pragma once
#include "engine/Component.hpp"
#include "game/core/server/ktFileIO_Server.hpp"

class task_SpriteButton;

class task_Download : public Component {
public:
    static constexpr float SECONDS_TO_BUTTON = 3;    // most downloads are over by then

    using Poll = Call<KT_FILEIO_SERVER_STATE()>;

    // funcBegin is called once the mark has appeared; without a template for the mark, at once.
    static Ref<task_Download> Entry(Ref<Object> objOya, Template<> resLoading, Template<> resError, Call<> funcBegin, Poll funcPoll);

    bool HasArrived() const { return m_eState == KT_FILEIO_SERVER_STATE::SUCCESS; }
    bool HasFailed() const { return m_eState == KT_FILEIO_SERVER_STATE::ERROR; }
    void TellError() { m_bTell = true; }    // whenever the scene has made room for the dialog
    bool IsEnd() const { return m_bEnd; }
    void Release() { destroy(object); }

private:
    void    entryClose();
    bool    isLeft() const;
    Routine fetch(Template<> resLoading, Template<> resError, Call<> funcBegin, Poll funcPoll);

    KT_FILEIO_SERVER_STATE m_eState = KT_FILEIO_SERVER_STATE::NONE;
    bool                   m_bTell  = false;
    bool                   m_bEnd   = false;
    Ref<task_SpriteButton> m_compButtonClose;
};
