#include "game/Common/Web/MENU_WebDisp.hpp"
#include "engine/content/Check.hpp"
#include "engine/content/Files.hpp"
#include "engine/content/Filled.hpp"
#include "engine/device/Device.hpp"
#include "engine/look/Camera.hpp"
#include "engine/look/PictureFile.hpp"
#include "engine/net/Http.hpp"
#include "engine/touch/Touch.hpp"
#include "engine/widgets/Html.hpp"
#include "game/Menu/Common/task_ServerError.hpp"
#include "game/Sound/SoundManager.hpp"
#include "game/core/Folders.hpp"
#include "game/core/ktDebug.hpp"
#include "game/core/ktFontText.hpp"
#include "game/core/ktLanguage.hpp"
#include "game/core/server/ktServerPath_Def.hpp"
#include "game/gameflow/Table/zefaTextTable.hpp"
#include "game/gameflow/zefaSaveData.hpp"
#include "game/model/ktMenu_Root.hpp"
#include "game/services/ktSnsIF.hpp"
#include "game/tasks/task_Loading.hpp"
#include "game/tasks/task_ModelEffect_Yureru.hpp"

CONTENT(MENU_WebDisp, inherited<MenuScene>, filled(m_resSpTitleIcons, 4), filled(p_FontTask), m_objLinkedLocateTitleIcon,
        m_objLinkedBoard_Green, m_objLinkedBoard_Blue, webViewObject, m_resLoading, m_resPrefabError, m_vec3Pos_Loading);

namespace {

using enum MENUCHOICE_MODE;

struct PageRow {
    MENUCHOICE_MODE choice;
    int             number;    // of its file and its icon
    eZEFA_TEXT      heading;
    bool            isGreen;
    MENUCHOICE_MODE returnTo;
};

// clang-format off
constexpr PageRow PAGE_TBL[] = {
    // choice     number  heading                   green  return to
    {MANUAL,      0,      eZEFA_TEXT::OPT_ASOBI,    false, OPTION},
    {INFORMATION, 1,      eZEFA_TEXT::TMN_OSHIRASE, true,  MAIN},
    {PPOLICY,     2,      eZEFA_TEXT::OPT_PPOLICY,  false, OPTION},
    {RIYOU,       3,      eZEFA_TEXT::OPT_RIYOU,    false, OPTION},
};
// clang-format on

constexpr float PAGE_WIDTH = 800, HEADING_HEIGHT = 102;    // on a screen 640 high

constexpr Request::Limits LIMITS{.seconds = 30, .bytes = 64 << 10}, PICTURE_LIMITS{.seconds = 30, .bytes = 1 << 20};

const PageRow& pageOf(MENUCHOICE_MODE choice)
{
    for (const PageRow& row : PAGE_TBL)
        if (row.choice == choice) return row;

    ktDebug::Warning("choise mode is Invalid!!!");
    return pageOf(RIYOU);
}

std::string fileOf(const PageRow& row, LANGUAGE_CODE language)
{
    const std::string suffix = ktLanguage::GetSysLanguage_FileName(language);
    return _Yl_Folder::TEXT + fmt::format("{0}/{1}{0}", suffix, lastName(MENU_WebDisp::m_sPageFileNameTbl[row.number]));
}

const AskedFor s_pages(AskedFor::TEXTS, [] {
    AskedFor::Paths paths;
    for (const PageRow& row : PAGE_TBL)
        for (int language = 0; language < int(LANGUAGE_CODE::MAX); ++language) paths.push_back(fileOf(row, LANGUAGE_CODE(language)));
    return paths;
});

std::string addressOf(MENUCHOICE_MODE mode)
{
    return fmt::format("{0}{1}{2}{3}", ktServerPath_Def::SERVER_WEB_URL, MENU_WebDisp::m_sPageFileNameTbl[pageOf(mode).number],
                       ktLanguage::GetSysLanguage_FileName(), MENU_WebDisp::c_sDisplayUrlExtend);
}

const std::string& socialAddress(bool openSns)
{
    const MENU_WebDisp::SocialPages& pages = MENU_WebDisp::s_SnsPages[openSns];
    return ktLanguage::GetSysLanguage() == LANGUAGE_CODE::JAPANESE ? pages.japanese : pages.english;
}

}    // namespace

void MENU_WebDisp::OpenWebBrowser(MENUCHOICE_MODE mode) { openInBrowser(addressOf(mode)); }

void MENU_WebDisp::OpenWebBrowserSNS(bool openSns) { openInBrowser(socialAddress(openSns)); }

bool MENU_WebDisp::HasPageSNS(bool openSns) { return !socialAddress(openSns).empty(); }

void MENU_WebDisp::ActivateWebView(Page& view, MENUCHOICE_MODE mode)
{
    // An upright screen has a bar above and one below.
    const Ref<Camera> camera = Camera::drawing(view.object->layer);
    const float       bar    = camera ? camera->pixelRect().y : 0;

    const float pixels = (screenSize.y - 2 * bar) / 640;
    const float top    = HEADING_HEIGHT * pixels;
    const int   side   = int(std::floor(screenSize.x / 2) - PAGE_WIDTH / 2 * pixels);

    view.setMargins(side, int(bar + top), side, int(bar + top * 0.25f));
    view.load(loadText(fileOf(pageOf(mode), ktLanguage::GetSysLanguage())).text);
}

void MENU_WebDisp::start()
{
    const PageRow& page = pageOf(_MenuSystem::GET_MENU_CHOICE_MODE());
    m_eChoice           = page.choice;
    m_eReturnTo         = page.returnTo;

    MenuScene::start();
    SoundManager::playBGM(BGM::TITLE);
    ActivateWebView(*webViewObject, m_eChoice);
    (page.isGreen ? m_objLinkedBoard_Green : m_objLinkedBoard_Blue)->setActive(true);
    p_FontTask[0]->SetText(zefaTextTable::Get(page.heading));

    m_objLinkedLocateTitleIcon->need<Renderer>()->sprite = m_resSpTitleIcons[page.number];
    task_ModelEffect_Yureru::Entry(m_objLinkedLocateTitleIcon, eMODELEFFECT_MODE_DEF::ROT_Z);
    if (_KT_SYSINC::_SERVER_LOAD) run(this, fetchPage());
}

// Until it has come, and if it never does, the game's own page is read.
Routine MENU_WebDisp::fetchPage()
{
    const auto loading = task_Loading::EntryLoading(m_resLoading, object);
    loading->SetPos(m_vec3Pos_Loading);

    const std::string     address = addressOf(m_eChoice);
    List<Page::Paragraph> page;
    if (ktSnsIF::isNetOn()) {
        Request request(address, LIMITS);
        while (!request.isDone()) co_await nextFrame();
        if (request.error().empty()) page = readHtml(request.answer(), address);
    }
    if (s_NextScene != NONE) co_return;    // nobody reads it any more: it stays news

    m_bServed = !page.empty();
    if (m_bServed) webViewObject->show(page);

    for (size_t number = 0; number < page.size(); ++number) {
        const std::string& source = page[number].source;
        if (source.empty()) continue;
        Request request(source, PICTURE_LIMITS);
        while (!request.isDone()) co_await nextFrame();
        if (const Texture picture = textureFromPng(source, request.answer())) webViewObject->setPicture(number, spriteOf(picture));
    }

    loading->SetFadeOut();
    while (!loading->IsEnd()) co_await nextFrame();
    loading->Release();
    while (!isCurtainOpen()) co_await nextFrame();
    if (m_bServed) co_return;
    m_compError = task_ServerError::EntryError(m_resPrefabError, task_ServerError::LoadError(), object, SERVER_ERROR_TYPE::WEB_ERROR);
    setAllTouch(false);    // what closes the box must not press the return button, too
}

bool MENU_WebDisp::isReady() const { return m_cmpLinkedMenuRoot->Is_ButtonAnimEnd(); }

void MENU_WebDisp::choose()
{
    if (m_compError) {
        if (!m_compError->IsEnd()) return;
        std::exchange(m_compError, {})->Release();
        setAllTouch(true);
    }
    if (isReturnChosen()) leave(m_eChoice, m_eReturnTo);
}

// News that has been read is no longer marked as new. What the server still owes is not read yet.
void MENU_WebDisp::closed()
{
    if (m_eChoice != INFORMATION || (_KT_SYSINC::_SERVER_LOAD && !m_bServed)) return;
    zefaSaveData::SET_SAVE_VERSION_JSON(_MenuSystem::GET_MM_VERSION_JSON());
    _MenuSystem::SET_MM_SAVE_ON();
}
