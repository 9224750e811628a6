/*
 * Opens the privacy page from a template, fills it when created, and closes it by destroying the
 * whole tree it sits in.
 */
#include "game/services/consent/PolicyWindow.hpp"
#include "engine/content/Check.hpp"
#include "engine/touch/Touch.hpp"
#include "engine/widgets/Page.hpp"
#include "game/Common/Web/MENU_WebDisp.hpp"
#include "game/core/Folders.hpp"

CONTENT(PolicyWindow, m_compPage, &PolicyWindow::Close);

static std::string    windowPath() { return _Yl_Folder::NATIVE + "PolicyWindow"; }
// Uses the same windowPath as Open, so the path named here and the one loaded cannot drift apart.
static const AskedFor s_window(AskedFor::TEMPLATES, [] { return AskedFor::Paths{windowPath()}; });

void PolicyWindow::Open()
{
    // While a window is there a further call does nothing, so pages do not pile up.
    if (!findComponent<PolicyWindow>()) copy(loadTemplate(windowPath()));
}

void PolicyWindow::created() { MENU_WebDisp::ActivateWebView(*m_compPage, MENUCHOICE_MODE::PPOLICY); }

void PolicyWindow::frame()
{
    if (key(Key::BACK).pressed) Close();
}
