/*
 * Hangs a swaying trophy picture into a window shortly after it opens, and tells when both are
 * ready. Entry() stores the sprite and Ready() books CallBack_AppIcon(). That reads the sprite and
 * both flags, so the setters have to be called before it fires. Run() then waits for the fade it
 * started and moves the state on.
 */
#include "game/Menu/Jisseki/Menu_JissekiWindow.hpp"
#include "game/Sound/SoundManager.hpp"
#include "game/core/ktFontText.hpp"
#include "game/model/Common/Screen/ktSprite.hpp"
#include "game/tasks/task_CellFade.hpp"
#include "game/tasks/task_Func.hpp"
#include "game/tasks/task_ModelEffect_Yureru.hpp"

CONTENT(Menu_JissekiWindow, inherited<Menu_Window>, m_cmpFontExplanation, m_objIconLocate, m_objLinkedChecker);

constexpr SE c_seAppIcon = SE::SE_JYOUCHU_HYOUKA_MOJI_HYOUJI;

Ref<Menu_JissekiWindow> Menu_JissekiWindow::Entry(Template<> res, Ref<Object> parent, float x, float y, float z, Sprite sprite)
{
    const auto window   = copy(res, parent, {x, y, z})->need<Menu_JissekiWindow>();
    window->m_resSpIcon = sprite;
    return window;
}

void Menu_JissekiWindow::SetExplanationText(std::string_view text) { m_cmpFontExplanation->SetText(text); }

void Menu_JissekiWindow::Ready() { task_Func::Entry_Frame(object, c_fFrm_IconAppDelay, {this, &Menu_JissekiWindow::CallBack_AppIcon}); }

void Menu_JissekiWindow::CallBack_AppIcon()
{
    m_objLinkedChecker->setActive(m_bAppChecker);
    m_objLinkedChecker->scale = c_vec3Scl_Icon;

    const Ref<Object> icon = ktSprite::EntrySprite(m_resSpIcon);
    icon->moveInto(m_objIconLocate);
    icon->scale = c_vec3Scl_Icon;
    task_ModelEffect_Yureru::EntryRand(icon, eMODELEFFECT_MODE_DEF::ROT_Z);

    m_cmpChildFade = task_CellFade::EntryTaskApplyAll(m_objIconLocate, eCELLFADE_TYPE::SCALE, eCELLFADE_MODE::IN, c_fFrm_IconApp);
    if (m_bUseSe) SoundManager::playSEone(c_seAppIcon);
}

void Menu_JissekiWindow::Run()
{
    // The fade reference is empty until the delayed callback has run, so testing it keeps the
    // window waiting through the delay.
    if (m_iChildProc != c_iProc_ChildWaitAppIcon || !m_cmpChildFade || !m_cmpChildFade->Get_End()) return;

    m_cmpChildFade->ReleaseTask();
    m_iChildProc = c_iProc_ChildExe;
}
