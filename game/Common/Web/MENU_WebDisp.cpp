#include "game/Common/Web/MENU_WebDisp.hpp"
#include "engine/content/Check.hpp"
#include "engine/content/Files.hpp"
#include "engine/content/Filled.hpp"
#include "engine/device/Device.hpp"
#include "engine/look/Camera.hpp"
#include "engine/net/Http.hpp"
#include "engine/touch/Touch.hpp"
#include "engine/widgets/Page.hpp"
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
#include "game/tasks/task_ModelEffect_Yureru.hpp"

CONTENT(MENU_WebDisp, inherited<MenuScene>, m_resSpTitleIcons, filled(p_FontTask), m_objLinkedLocateTitleIcon, m_objLinkedBoard_Green,
        m_objLinkedBoard_Blue, webViewObject);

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

constexpr Request::Limits LIMITS{.seconds = 30, .bytes = 64 << 10};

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

// What stands between two marks. The text then goes on behind them, and is empty when they are not there.
std::string_view takeBetween(std::string_view& text, std::string_view first, std::string_view last)
{
    const size_t begin = text.find(first);
    const size_t end   = begin == text.npos ? begin : text.find(last, begin + first.size());
    if (end == text.npos) return text = {};

    const std::string_view found = text.substr(begin + first.size(), end - begin - first.size());
    text.remove_prefix(end + last.size());
    return found;
}

// A served page in the words of our own: <p data-picture="menu/icon-cook">Fish &amp; chips</p> is "[menu/icon-cook] Fish & chips".
std::string linesOf(std::string_view html)
{
    constexpr std::pair<std::string_view, std::string_view> CODES[] = {{"\n", " "}, {"&lt;", "<"}, {"&gt;", ">"}, {"&amp;", "&"}};

    std::string lines;
    while (!html.empty()) {
        std::string_view       words   = takeBetween(html, "<p", "</p>");
        std::string_view       mark    = takeBetween(words, "", ">");
        const std::string_view picture = takeBetween(mark, "data-picture=\"", "\"");

        std::string line = picture.empty() ? "" : fmt::format("[{}] ", picture);
        line += words;
        for (const auto& [code, letter] : CODES)
            for (size_t at = 0; (at = line.find(code, at)) != line.npos; ++at) line.replace(at, code.size(), letter);
        if (!words.empty()) lines += line + '\n';
    }
    return lines;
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
    if (ktSnsIF::isNetOn()) run(this, fetchPage());
}

// Until it has come, and if it never does, the game's own page is read.
Routine MENU_WebDisp::fetchPage()
{
    Request page(addressOf(m_eChoice), LIMITS);
    while (!page.isDone()) co_await nextFrame();

    const std::string lines = page.error().empty() ? linesOf(page.answer()) : "";
    m_bServed               = !lines.empty();
    if (m_bServed) webViewObject->load(lines);
}

bool MENU_WebDisp::isReady() const { return m_cmpLinkedMenuRoot->Is_ButtonAnimEnd(); }

void MENU_WebDisp::choose()
{
    if (isReturnChosen()) leave(m_eChoice, m_eReturnTo);
}

// News that has been read is no longer marked as new. What the server still owes is not read yet.
void MENU_WebDisp::closed()
{
    if (m_eChoice != INFORMATION || (ktSnsIF::isNetOn() && !m_bServed)) return;
    zefaSaveData::SET_SAVE_VERSION_JSON(_MenuSystem::GET_MM_VERSION_JSON());
    _MenuSystem::SET_MM_SAVE_ON();
}
