// Shows the page that was chosen: how to play, news, privacy or terms of use. They are part of the game, so they need no network.
// With an asset server, its copy takes the place of the game's own; where that doesn't come, a box says so.
#pragma once
#include "engine/look/Sprite.hpp"
#include "game/Menu/Common/MenuScene.hpp"

class ktFontText;
class Page;
class task_ServerError;

class MENU_WebDisp : public MenuScene {
public:
    static constexpr std::string_view m_sPageFileNameTbl[] = {"_MANUAL/manual", "_INFO/information", "_PB/policy", "_RIYOU/riyou"};
    static constexpr std::string_view c_sDisplayUrlExtend  = ".html";

    // Settings: the addresses of the game's social pages. Without one, its button is not shown.
    struct SocialPages {
        std::string japanese, english;
    };
    static inline SocialPages s_SnsPages[2];    // by openSns

    // Given by the scene.
    List<Sprite>          m_resSpTitleIcons;    // by page
    List<Ref<ktFontText>> p_FontTask;           // the heading
    Ref<Object>           m_objLinkedLocateTitleIcon;
    Ref<Object>           m_objLinkedBoard_Green, m_objLinkedBoard_Blue;
    Ref<Page>             webViewObject;
    Template<>            m_resLoading, m_resPrefabError;
    vec3                  m_vec3Pos_Loading{0};

    // In the device's browser.
    static void OpenWebBrowser(MENUCHOICE_MODE mode);    // the asset server's copy of a page
    static void OpenWebBrowserSNS(bool openSns);
    static bool HasPageSNS(bool openSns);

    static void ActivateWebView(Page& view, MENUCHOICE_MODE mode);    // 800 wide, below a heading

    void start() override;

private:
    bool    isReady() const override;
    void    choose() override;
    void    closed() override;
    Routine fetchPage();

    MENUCHOICE_MODE       m_eChoice = MENUCHOICE_MODE::NONE, m_eReturnTo = MENUCHOICE_MODE::NONE;
    bool                  m_bServed = false;    // the server's copy is shown
    Ref<task_ServerError> m_compError;
};
