/*
 * Runs a button through its steps: it scales in, takes touches while ACTIVE, and after a decision
 * leaves, pauses or stays pressed. frame() clears the touch results before each step and
 * checkTouch() sets them anew, so an owner has to ask in every frame. s_iTouch_SpAll counts the
 * frames of a touch and times the sound of holding. The pressed look goes through setColor(),
 * which swaps the two pictures and tints the released one.
 */
#include "game/tasks/task_SpriteButton.hpp"
#include "game/Sound/SoundManager.hpp"
#include "game/core/_MainSystem.hpp"
#include "game/core/defineApl.hpp"
#include "game/core/ktFontText.hpp"
#include "game/input/ktCommon.hpp"
#include "game/kitchen/ZefaCurtain.hpp"
#include "game/model/ktModelUtil.hpp"
#include "game/model/ktModel_Camera.hpp"
#include "game/model/ktModel_Material.hpp"
#include "game/tasks/Counting.hpp"
#include "game/tasks/task_CellFade.hpp"
#include "game/tasks/task_ModelEffect_Yureru.hpp"

CONTENT(task_SpriteButton, COL_SELECT_ON, COL_SELECT_OFF, COL_SELECT_NOTOUCH, COL_SELECT_ERROR, FRAME_ANIM_IN, FRAME_ANIM_OUT,
        FRAME_ANIM_ACTION, m_objSprite, m_objSprite_On, m_objIcon, m_objIcon_On, m_compFontText, m_compFontText_On, m_bOpne_Start,
        m_bStart_InputOff, m_bDef_Open, m_bDef_TouchOn, m_bTouchEndAnim, m_bFreeTouch, m_bColorOff, m_bCol_ErrorColOff, m_eButton_SeNo,
        m_eCamera);

namespace {

constexpr int   HOLD_FRAMES_TO_SOUND = 6;
constexpr float BREATH_SMALLEST      = 0.8f;

bool isCurtainAtRest()
{
    const auto curtain = _MainSystem::ktGetFadeTask();
    // Without a curtain there is nothing to wait for.
    return !curtain || curtain->Get_FadeStatus() == SCENE_WHITE_FADE_STATUS::END;
}

void bringToButtonDepth(Ref<Object> sprite)
{
    if (!sprite) return;

    const vec3 before = sprite->position;
    const vec3 place  = sprite->worldPosition();
    sprite->setWorldPosition({place.x, place.y, defineApl::Z_ZEFA_BUTTON});
    // Going through world space can shift the local x and y under a tilted parent, so the old ones
    // are put back and only the new depth is kept.
    sprite->position = {before.x, before.y, sprite->position.z};
}

bool isOnSeveralButtons()
{
    // The layers are counted apart: two on one layer are several, one on each of the two are not.
    return ktCommon::chkTPCellCnt(eSYS_LAYER_DEF::eL_2D_COM) > 1 || ktCommon::chkTPCellCnt(eSYS_LAYER_DEF::eL_2D_LAST) > 1;
}

}

// eMAX means that no camera was chosen; start() then takes the one of the picture's layer.
task_SpriteButton::task_SpriteButton() : m_eCamera(eMODEL_CAMERA_DEF::eMAX), m_eSeNo_Select(SE::SE_NONE), m_eSeNo(SE::SE_NONE) {}

Ref<task_SpriteButton> task_SpriteButton::EntrySpriteButton(Ref<Object> objPrefab, Ref<Object> objOya, vec3 vecPos, vec3 vecSca)
{
    return EntrySpriteButton(objPrefab, objOya, vecPos, vecSca, eSYS_LAYER_DEF::eL_2D_LAST);
}

Ref<task_SpriteButton> task_SpriteButton::EntrySpriteButton(Ref<Object> objPrefab, Ref<Object> objOya, vec3 vecPos, vec3 vecSca,
                                                            eSYS_LAYER_DEF eLayer, Ref<Object> objSprite, Ref<Object> objSprite_On)
{
    const auto made = copy(objPrefab, objOya, vecPos);
    made->scale     = vecSca;
    ktModelUtil::SetLayer(made, eLayer, true);

    // The prefab has to bring its own task_SpriteButton, as none is added here.
    const auto button = made->getBelow<task_SpriteButton>();
    button->SetButtonTex(objSprite, objSprite_On);
    return button;
}

Ref<task_SpriteButton> task_SpriteButton::EntrySpriteButton_AddComp(Ref<Object> objIcon, Ref<Object> objSprite)
{
    const auto button   = objIcon->add<task_SpriteButton>();
    // start() reads this picture's layer and scale, so it has to be set by then.
    button->m_objSprite = objSprite;
    return button;
}

// The pictures stay hidden until the button scales in, starts open or is shown by SetAnimSkip.
void task_SpriteButton::created()
{
    if (m_objSprite) m_objSprite->setActive(false);
    if (m_objSprite_On) m_objSprite_On->setActive(false);
}

void task_SpriteButton::start()
{
    const eSYS_LAYER_DEF layer = ktModelUtil::GetLayer(m_objSprite);
    m_bStartFunc               = true;
    m_camera2D     = m_eCamera == eMODEL_CAMERA_DEF::eMAX ? ktModel_Camera::GetCamera(layer) : ktModel_Camera::GetCamera(m_eCamera);
    // Kept before any fade changes it, because each scale-in begins by restoring this size.
    m_vec3Sca_Base = m_objSprite->scale;

    if (m_bOpne_Start) {
        // Touches are allowed early but have no effect until ACTIVE, the one step that calls
        // checkTouch().
        if (!m_bStart_InputOff) SetButtonTouchOn(true);
        m_sProc = WAIT_CURTAIN;
    }
    // Comes second on purpose of order: with m_bOpne_Start set too, this step wins and the button
    // is ACTIVE without curtain or scale-in.
    if (m_bDef_Open) {
        m_objSprite->setActive(true);
        if (m_objIcon) task_ModelEffect_Yureru::Change_Yureru(m_objIcon, eMODELEFFECT_MODE_DEF::ROT_Z, true, true);
        beginAction();
        m_sProc = ACTIVE;
    }
    if (m_bDef_TouchOn) SetButtonTouchOn(true);

    if (layer == eSYS_LAYER_DEF::eL_2D_LAST) {
        bringToButtonDepth(m_objSprite);
        bringToButtonDepth(m_objSprite_On);
    }
    // A kind given through SetButtonSE before start() is not overwritten by the prefab's own.
    if (m_eButton_SeNo_Wk == BUTTON_SE_DEF::NONE) SetButtonSE(m_eButton_SeNo, m_bCol_ErrorColOff);
}

void task_SpriteButton::frame()
{
    m_eTouchOn = m_eTouchOn_SetOff = TOUCH_STATE_DEF::NONE;

    switch (m_sProc) {
    case WAIT_CURTAIN:
        if (isCurtainAtRest()) m_sProc = SCALE_IN;
        break;

    case SCALE_IN: beginScaleIn(); break;

    case WAIT_SCALE_IN:
        if (!hasScaled()) break;
        // The breathing waits for the scale-in to end, since both drive the scale of the same
        // picture.
        beginAction();
        m_eMode = BUTTON_MODE_DEF::WAIT;
        m_sProc = ACTIVE;
        break;

    case ACTIVE: checkTouch(); break;

    case WAIT_CHATTER:
        // Touches are not looked at during this pause, so a bouncing finger does not decide twice.
        if (!countTo(m_fFrame_Wait, defineApl::MENU_FPS_TOUCH_CHATTERING_WAIT)) break;
        s_iTouch_SpAll = 0;
        m_sProc        = ACTIVE;
        break;

    case SCALE_OUT: beginScaleOut(); break;

    case WAIT_SCALE_OUT:
        if (!hasScaled()) break;
        m_objSprite->setActive(false);
        m_eMode = BUTTON_MODE_DEF::NONE;
        m_sProc = HIDDEN;
        break;
    }
}

// ---- Coming and going

void task_SpriteButton::SetButtonAnimIn()
{
    // Works from NONE or OUT, so it can also turn back a button that is just leaving. While the
    // button comes in or waits, the call does nothing and may be repeated.
    if (!object->active() || (m_eMode != BUTTON_MODE_DEF::NONE && m_eMode != BUTTON_MODE_DEF::OUT)) return;

    m_eMode = BUTTON_MODE_DEF::IN;
    m_sProc = SCALE_IN;
}

void task_SpriteButton::SetButtonAnimOut()
{
    if (!object->active() || (m_eMode != BUTTON_MODE_DEF::IN && m_eMode != BUTTON_MODE_DEF::WAIT)) return;

    m_eMode = BUTTON_MODE_DEF::OUT;
    m_sProc = SCALE_OUT;
}

// Shows the button without scaling. It also stops the tinting and keeps the button from leaving
// when touched, but whether touches are allowed stays as it was.
void task_SpriteButton::SetAnimSkip()
{
    m_objSprite->setActive(true);
    m_bTouchEndAnim = true;
    m_bColorOff     = true;
    m_eMode         = BUTTON_MODE_DEF::WAIT;
    m_sProc         = ACTIVE;
}

void task_SpriteButton::beginScaleIn()
{
    m_objSprite->setActive(true);
    // A scale-out may have left the picture small.
    m_objSprite->scale = m_vec3Sca_Base;
    scale(true);
    m_sProc = WAIT_SCALE_IN;
}

void task_SpriteButton::beginScaleOut()
{
    // The breathing has to stop first, or two fades would write the same scale.
    SetButtonAnimActionStop();
    scale(false);
    m_sProc = WAIT_SCALE_OUT;
}

void task_SpriteButton::scale(bool isIn)
{
    // Only the released picture grows and shrinks; a pressed one would be left standing.
    showPressed(false);
    if (!m_bTouchProcOn_Lock) setColorReleased();

    // A change of direction halfway finds the other fade still running; it must go before the new
    // one is made.
    if (m_clsCellFade_Button) m_clsCellFade_Button->ReleaseTask();
    m_clsCellFade_Button = task_CellFade::EntryTask(m_objSprite, eCELLFADE_TYPE::SCALE, isIn ? eCELLFADE_MODE::IN : eCELLFADE_MODE::OUT,
                                                    isIn ? FRAME_ANIM_IN : FRAME_ANIM_OUT);
}

// Releases the fade in the same call that returns true, so the caller has to act on that one
// answer.
bool task_SpriteButton::hasScaled()
{
    if (!m_clsCellFade_Button->Get_End()) return false;

    m_clsCellFade_Button->ReleaseTask();
    return true;
}

void task_SpriteButton::SetButtonAnimAction()
{
    // Only notes the wish. beginAction() fulfils it when a scale-in ends or when start() opens the
    // button, so on a button that is already ACTIVE it waits for the next scale-in.
    if (!m_clsCellFade_Action && m_objSprite) m_bActionOn = true;
}

void task_SpriteButton::beginAction()
{
    if (!m_bActionOn || m_clsCellFade_Action) return;

    m_clsCellFade_Action =
        task_CellFade::EntryTask(m_objSprite, eCELLFADE_TYPE::SCALE, eCELLFADE_MODE::INOUT, FRAME_ANIM_ACTION, -1, 1, BREATH_SMALLEST);
}

void task_SpriteButton::SetButtonAnimActionStop()
{
    if (!m_clsCellFade_Action) return;

    // Drops the wish as well: the next scale-in does not breathe unless SetButtonAnimAction is
    // called again.
    m_bActionOn = false;
    m_clsCellFade_Action->ReleaseTask(true);
}

// ---- Touches

bool task_SpriteButton::IsButtonTouch() const { return m_eButton_SeNo != BUTTON_SE_DEF::ERROR && m_eTouchOn == TOUCH_STATE_DEF::ENDED; }

bool task_SpriteButton::IsButtonTouch_Select() const
{
    // True in each frame of an accepted touch, from its beginning to its release. An ERROR button
    // reports only its release, through IsButtonTouchError.
    return m_eButton_SeNo != BUTTON_SE_DEF::ERROR && m_eTouchOn != TOUCH_STATE_DEF::NONE;
}

bool task_SpriteButton::IsButtonTouchError() const
{
    return m_eButton_SeNo == BUTTON_SE_DEF::ERROR && m_eTouchOn == TOUCH_STATE_DEF::ENDED;
}

// The release on a button whose touches are off, or on an m_bFreeTouch one that has just decided
// and stays.
bool task_SpriteButton::IsButtonTouch_SetOff() const { return m_eTouchOn_SetOff == TOUCH_STATE_DEF::ENDED; }

void task_SpriteButton::SetButtonTouchOn(bool bTouchProcOn)
{
    if (!m_bTouchProcOn_Lock) m_bTouchProcOn = bTouchProcOn;
}

// Changes the look along with the switch. Switching off stores NOTOUCH, so switching on again
// gives OFF; a button that is ON when it is switched on stays ON.
void task_SpriteButton::SetButtonTouchOn_Col(bool bTouchProcOn)
{
    if (m_bTouchProcOn_Lock) return;

    m_bTouchProcOn = bTouchProcOn;
    if (!bTouchProcOn) setColor(BUTTON_TYPE_DEF::NOTOUCH);
    else setColor(m_eButtonType == BUTTON_TYPE_DEF::ON ? BUTTON_TYPE_DEF::ON : BUTTON_TYPE_DEF::OFF);
}

// The way out of DECIDED, where frame() does nothing.
void task_SpriteButton::RestartButton()
{
    m_sProc = ACTIVE;
    setColorReleased();
}

void task_SpriteButton::checkTouch()
{
    const TPData& tpd = m_bPauseUseOn ? ktInput::GetTpDat_NotPauseCheck() : ktInput::GetTpDat(0);
    if (tpd.m_eStatus == TOUCH_STATE_DEF::NONE) {
        // Cleared only when no finger is down. One that slides off and comes back goes on with its
        // count, so the holding sound is not played a second time.
        s_iTouch_SpAll = 0;
    } else if (tpd.m_eStatus == TOUCH_STATE_DEF::CANCELED || !isHit(tpd)) {
        // A touch that begins elsewhere has pressed nothing here, so there is nothing to release.
        if (tpd.m_eStatus != TOUCH_STATE_DEF::BEGAN) setColorReleased();
    } else if (!m_bTouchProcOn) {
        // With touches off there is no colour or sound, but the phase is still reported through
        // IsButtonTouch_SetOff.
        m_eTouchOn_SetOff = tpd.m_eStatus;
        if (tpd.m_eStatus == TOUCH_STATE_DEF::BEGAN) ++s_iTouch_SpAll;
    } else if (tpd.m_eStatus == TOUCH_STATE_DEF::ENDED) {
        decide();
    } else {
        hold(tpd.m_eStatus);
    }
}

bool task_SpriteButton::isHit(const TPData& tpd) const
{
    if (!ktCommon::chkPointCellIn(tpd.m_vec3Touch, object, m_camera2D, MGMULTI_NO_DEF::MAX)) return false;

    // With m_bPauseUseOn and m_bMultiTouchOff, other buttons under the finger matter only at the
    // release: this one may light up among them, but it will not decide.
    const bool mindsOthers = m_bMultiTouchOff && (!m_bPauseUseOn || tpd.m_eStatus == TOUCH_STATE_DEF::ENDED);
    return !(mindsOthers && isOnSeveralButtons());
}

void task_SpriteButton::hold(TOUCH_STATE_DEF phase)
{
    m_eTouchOn = phase;
    setColor(BUTTON_TYPE_DEF::ON);
    // Equality makes the sound play once in a touch. Counting from 0, it comes in the sixth frame,
    // and a tap of three frames passes without it.
    if (++s_iTouch_SpAll == HOLD_FRAMES_TO_SOUND && phase != TOUCH_STATE_DEF::BEGAN) PlayButtonSE(false);
}

void task_SpriteButton::decide()
{
    m_eTouchOn = TOUCH_STATE_DEF::ENDED;
    PlayButtonSE(true);

    // "Not now" is the sound of being held, and a quick tap is over before that.
    if (m_eButton_SeNo == BUTTON_SE_DEF::ERROR && s_iTouch_SpAll < HOLD_FRAMES_TO_SOUND) PlayButtonSE(false);

    // What follows depends on two flags. Without m_bTouchEndAnim the button scales away; with it,
    // m_bFreeTouch makes it ready again after a short pause, and otherwise it waits for
    // RestartButton.
    if (!m_bTouchEndAnim) {
        setColorReleased();
        m_eMode = BUTTON_MODE_DEF::OUT;
        m_sProc = SCALE_OUT;
    } else if (m_bFreeTouch) {
        setColorReleased();
        m_eTouchOn_SetOff = TOUCH_STATE_DEF::ENDED;
        m_fFrame_Wait     = 0;
        // The next press has to count from 0, even if the finger never seems to leave.
        s_iTouch_SpAll    = 0;
        m_sProc           = WAIT_CHATTER;
    } else {
        m_sProc = DECIDED;    // it stays pressed
    }
}

// ---- Looks

void task_SpriteButton::SetButtonTex(Ref<Object> objSprite, Ref<Object> objSprite_On)
{
    // An empty picture keeps the one that is set, so a caller may exchange either of them or none.
    if (objSprite) m_objSprite = objSprite;
    if (objSprite_On) m_objSprite_On = objSprite_On;
}

void task_SpriteButton::SetText(std::string_view strName)
{
    for (const auto& label : {m_compFontText, m_compFontText_On})
        if (label) label->SetText(strName);
}

void task_SpriteButton::SetTextColor(FONTTEXT_COLOR eCol)
{
    for (const auto& label : {m_compFontText, m_compFontText_On})
        if (label) label->SetColor(eCol);
}

// The letters of a label keep their own colours: with its outline in the same one, it could not be read.
void task_SpriteButton::SetColor(vec4 col)
{
    for (const auto& sprite : {m_objSprite, m_objSprite_On}) {
        if (!sprite) continue;
        sprite->forEach<Renderer>([&](Renderer& render) {
            if (render.rendererKind() != RendererKind::TEXT) render.colour = col;
        });
    }
}

void task_SpriteButton::SetLayer(eSYS_LAYER_DEF eLayer)
{
    for (const auto& part : {m_objSprite, m_objSprite_On, m_objIcon, m_objIcon_On})
        if (part) ktModelUtil::SetLayer(part, eLayer, true);
    for (const auto& label : {m_compFontText, m_compFontText_On})
        if (label) ktModelUtil::SetLayer(label->object, eLayer, true);
}

// Changes the look alone; whether touches are allowed stays as it was.
void task_SpriteButton::SetButtonTouch_DirectOnOff(bool bOnOff) { setColor(bOnOff ? BUTTON_TYPE_DEF::ON : BUTTON_TYPE_DEF::OFF); }

void task_SpriteButton::showPressed(bool isPressed)
{
    // With a single picture, the press shows only as a tint.
    if (!m_objSprite_On) return;

    m_objSprite->setActive(!isPressed);
    m_objSprite_On->setActive(isPressed);
}

void task_SpriteButton::setColor(BUTTON_TYPE_DEF eType)
{
    m_eButtonType = eType;
    showPressed(eType == BUTTON_TYPE_DEF::ON);
    // The type and the pictures are already up to date here; m_bColorOff holds back just the tint.
    if (m_bColorOff) return;

    vec4 tint = COL_SELECT_OFF;
    if (eType == BUTTON_TYPE_DEF::NOTOUCH) tint = COL_SELECT_NOTOUCH;
    // With a second picture the released one is hidden while pressed, so it keeps the OFF tint and
    // needs no pressed colour.
    if (eType == BUTTON_TYPE_DEF::ON && !m_objSprite_On) tint = COL_SELECT_ON;
    ktModel_Material::SetColor(m_objSprite, tint);
}

void task_SpriteButton::setColorReleased()
{
    // A button with touches off keeps its NOTOUCH tint when a finger slides off it.
    if (m_bTouchProcOn) setColor(BUTTON_TYPE_DEF::OFF);
}

// ---- Sounds

void task_SpriteButton::SetButtonSE(BUTTON_SE_DEF eButton_SeNo, bool bCol_ErrorColOff)
{
    switch (eButton_SeNo) {
    case BUTTON_SE_DEF::KETTEI: SetButtonSE(eButton_SeNo, bCol_ErrorColOff, defineApl::SE_TOUCH, defineApl::SE_KETTEI); break;
    case BUTTON_SE_DEF::CANCEL: SetButtonSE(eButton_SeNo, bCol_ErrorColOff, defineApl::SE_TOUCH, defineApl::SE_CANCEL); break;
    // ERROR has a sound for holding but none for deciding, which is why decide() plays the first
    // one itself after a short tap.
    case BUTTON_SE_DEF::ERROR: SetButtonSE(eButton_SeNo, bCol_ErrorColOff, defineApl::SE_ERROR, SE::SE_NONE); break;
    default: SetButtonSE(eButton_SeNo, bCol_ErrorColOff, SE::SE_NONE, SE::SE_NONE); break;
    }
}

void task_SpriteButton::SetButtonSE(BUTTON_SE_DEF eButton_SeNo, bool bCol_ErrorColOff, SE eSENoSelect, SE eSENoKettei)
{
    m_eButton_SeNo     = eButton_SeNo;
    m_eButton_SeNo_Wk  = eButton_SeNo;
    m_bCol_ErrorColOff = bCol_ErrorColOff;
    m_eSeNo_Select     = eSENoSelect;
    m_eSeNo            = eSENoKettei;
    setColorBase();
}

void task_SpriteButton::setColorBase()
{
    if (m_eButton_SeNo != BUTTON_SE_DEF::ERROR) return;

    if (m_bStartFunc && !m_bCol_ErrorColOff) SetColor(COL_SELECT_ERROR);
    m_bFreeTouch = true;    // "not now" can be heard any number of times
}

void task_SpriteButton::PlayButtonSE(bool bKettei)
{
    // m_bSeTouchOnly silences the decision and leaves the sound of holding.
    if (bKettei && m_bSeTouchOnly) return;

    const SE sound = bKettei ? m_eSeNo : m_eSeNo_Select;
    if (sound != SE::SE_NONE) SoundManager::playSEone(sound);
}
