/*
 * Runs a button through appearing, taking touches and leaving, one state of m_sProc per frame. The
 * public calls merely choose the next state, and frame() does the work, so their effect shows from
 * the next frame() on. m_eMode tells outsiders how far the animation is, while m_eBGMode picks the
 * picture that is shown, faded and tested for hits. Touches count only in ACTIVE, so a button on
 * its way in or out cannot be pressed.
 */
#include "game/kitchen/zefaButton.hpp"
#include "game/core/_MainSystem.hpp"
#include "game/core/defineApl.hpp"
#include "game/core/ktFontText.hpp"
#include "game/gameflow/Table/zefaTextTable.hpp"
#include "game/input/ktCommon.hpp"
#include "game/kitchen/ZefaCurtain.hpp"
#include "game/tasks/task_CellFade.hpp"

CONTENT(zefaButton, m_bZefaButtonUse, m_eZefaButton, m_bOpne_Start, m_bTouch_Start, m_bDirectOpne, m_bNoneClose, target, functionName,
        m_bIncludeChildren, m_eCamera, m_objSprite_BD_Arrary, m_compText);

void zefaButton::created()
{
    // A button that is simply there keeps what the template shows. Any other is hidden now, before
    // its fade in.
    if (m_bDirectOpne) return;

    m_compText->object->setActive(false);
    for (const Ref<Object>& sprite : m_objSprite_BD_Arrary) sprite->setActive(false);
}

void zefaButton::start()
{
    object->setWorldPosition({KEEP, KEEP, defineApl::Z_ZEFA_BUTTON});
    // Being simply there wins over waiting for the curtain. With neither flag the state stays as
    // it is, and the button waits for SetButtonAnimIn().
    if (m_bDirectOpne) m_sProc = ACTIVE;
    else if (m_bOpne_Start) m_sProc = WAIT_CURTAIN;
    // The flag only switches touch on, so an earlier SetButtonTouchOn(true) is not undone.
    if (m_bTouch_Start) m_bTouchProcOn = true;
    if (m_bZefaButtonUse) m_compText->SetText(zefaTextTable::Get(m_eZefaButton));
}

void zefaButton::SetButtonAnimIn()
{
    if (object->active()) m_sProc = APPEAR;
}

void zefaButton::SetButtonAnimOut()
{
    // In OUT the fade already runs, and a second call would start it again.
    if (object->active() && m_eMode != ZEFA_BUTTON_MODE_DEF::OUT) m_sProc = LEAVE;
}

static bool isCurtainAtRest()
{
    const auto curtain = _MainSystem::ktGetFadeTask();
    // No curtain counts as open, or the button would wait forever.
    return !curtain || curtain->Get_FadeStatus() == SCENE_WHITE_FADE_STATUS::END;
}

void zefaButton::frame()
{
    // Cleared before the states run, so a press is seen until the next frame() and no longer.
    m_bTouchOn = false;

    switch (m_sProc) {
    case WAIT_CURTAIN:
        if (isCurtainAtRest()) m_sProc = APPEAR;
        break;
    case APPEAR: appear(); break;
    case APPEARING: waitUntilThere(); break;
    case ACTIVE:
        if (m_bTouchProcOn) followFinger();
        break;
    case STAY:
        showSprite(ZEFA_BUTTON_BD_DEF::WAIT);
        m_sProc = ACTIVE;
        break;
    case LEAVE: leave(); break;
    case LEAVING: waitUntilGone(); break;
    }
}

void zefaButton::showSprite(ZEFA_BUTTON_BD_DEF which)
{
    if (which != m_eBGMode) shownSprite()->setActive(false);
    m_eBGMode = which;
    shownSprite()->setActive(true);
}

void zefaButton::beginFade(eCELLFADE_MODE mode, float frames)
{
    // An older fade is ended first, so that two never scale the same picture.
    endFade();
    m_clsCellFade_Button = task_CellFade::EntryTask(shownSprite(), eCELLFADE_TYPE::SCALE, mode, frames);
}

// The picture gets its own size back: the next fade counts from it.
void zefaButton::endFade()
{
    if (m_clsCellFade_Button) std::exchange(m_clsCellFade_Button, {})->ReleaseTask(true);
}

void zefaButton::appear()
{
    shownSprite()->setActive(true);
    beginFade(eCELLFADE_MODE::IN, FRAME_ANIM_IN);
    m_eMode = ZEFA_BUTTON_MODE_DEF::IN;
    m_sProc = APPEARING;
}

void zefaButton::waitUntilThere()
{
    if (!m_clsCellFade_Button->Get_End()) return;

    endFade();
    // The caption is not part of the fade: it comes after the picture has grown and goes before it
    // shrinks.
    m_compText->object->setActive(true);
    m_eMode = ZEFA_BUTTON_MODE_DEF::WAIT;
    m_sProc = ACTIVE;
}

void zefaButton::leave()
{
    m_compText->object->setActive(false);
    beginFade(eCELLFADE_MODE::OUT, FRAME_ANIM_OUT);
    m_eMode = ZEFA_BUTTON_MODE_DEF::OUT;
    m_sProc = LEAVING;
}

// A menu sends all its buttons away, also one that has left already. The fade of a hidden picture would never end.
void zefaButton::waitUntilGone()
{
    if (shownSprite()->shown() && !m_clsCellFade_Button->Get_End()) return;

    endFade();
    shownSprite()->setActive(false);
    m_eMode = ZEFA_BUTTON_MODE_DEF::NONE;
    m_sProc = IDLE;
}

void zefaButton::followFinger()
{
    const TPData& touch = ktInput::GetTpDat();
    const auto    hits  = [&] {
        return ktCommon::chkPointCellIn(touch.m_vec3Touch, shownSprite(), ktModel_Camera::GetCamera(m_eCamera), MGMULTI_NO_DEF::NONE);
    };

    switch (touch.m_eStatus) {
    case TOUCH_STATE_DEF::BEGAN:
    case TOUCH_STATE_DEF::MOVED: showSprite(hits() ? ZEFA_BUTTON_BD_DEF::TOUCH : ZEFA_BUTTON_BD_DEF::WAIT); break;
    case TOUCH_STATE_DEF::ENDED:
        // Only the place where the finger lifts decides, so sliding off the button calls the press
        // off.
        if (hits()) press();
        else showSprite(ZEFA_BUTTON_BD_DEF::WAIT);
        break;
    case TOUCH_STATE_DEF::CANCELED: showSprite(ZEFA_BUTTON_BD_DEF::WAIT); break;
    default: break;
    }
}

void zefaButton::press()
{
    m_bTouchOn = true;
    // STAY leaves the touched picture up until the next frame, then returns to ACTIVE.
    m_sProc    = m_bNoneClose ? STAY : LEAVE;
    // Without an operation the press can only be read through IsButtonTouch().
    if (functionName.empty()) return;

    if (!target) target = object;
    if (m_bIncludeChildren) target->sendMessageToTree(functionName, object);
    else target->sendMessage(functionName, object);
}
