/*
 * Lays out a row of step icons with marks below it and turns touches on them into a selection and
 * a decision. EntryIcon() builds the row from the files of LoadIcon() and lets frame() begin; the
 * states then scale it in, grow the bar to the present step, start the cursor or the swaying, take
 * touches and at last scale the row out. m_sTouchNo and m_eState hold what takeTouch() has found.
 * In practice every icon can be picked, while cooking just the current step, and a row made by
 * EntryIcon_Normal() stops at ON_SHOW and takes no touch.
 */
#include "game/Menu/GameSelect/Menu_GameSelect_Icon.hpp"
#include "engine/content/Filled.hpp"
#include "engine/touch/Gestures.hpp"
#include "game/Sound/SoundManager.hpp"
#include "game/core/defineApl.hpp"
#include "game/core/ktDebug.hpp"
#include "game/gameflow/zefaGameInfo.hpp"
#include "game/input/ktCommon.hpp"
#include "game/kitchen/zefaFunc_Menu.hpp"
#include "game/model/Common/Screen/ktSprite.hpp"
#include "game/model/ktModelUtil.hpp"
#include "game/model/ktModel_Camera.hpp"
#include "game/model/ktModel_Colider.hpp"
#include "game/model/ktModel_Material.hpp"
#include "game/tasks/Counting.hpp"
#include "game/tasks/task_CellFade.hpp"
#include "game/tasks/task_ModelEffect_Yureru.hpp"

CONTENT(Menu_GameSelect_Icon, m_objMGIconBase, m_objCheck, filled(m_prefabMark, 5), m_fRotXSpeedModifier, m_fRotYSpeedModifier);

namespace {

// Repeat count for fades that are ended from outside: the pulse by stopPulse(), the cursor's when
// the cursor goes.
constexpr int   FOR_EVER    = -1;
constexpr float PULSE_SCALE = 1.2f;

void scaleFade(const Ref<Object>& picture, eCELLFADE_MODE mode)
{
    task_CellFade::EntryTask_Kill(picture, eCELLFADE_TYPE::SCALE, mode, Menu_GameSelect_Icon::FRAME_ANIM_IN);
}

}

// ---- The row

void Menu_GameSelect_Icon::LoadIcon() { m_clsFileData_Array = zefaFunc_Menu::ReadZefa_MGIcon_Recipe(zefaGameInfo::MG_GET_RECIPENO()); }

void Menu_GameSelect_Icon::EntryIcon(bool bPractice)
{
    m_bPractice = bPractice;
    m_objOya    = newObject("MGIcon_Oya", object);

    // The files are used without a check, so LoadIcon() must have run and its loading must be
    // over.
    for (const Sprite& sprite : *m_clsFileData_Array) {
        // The list grows at the end of the loop body, so its size is the index of the icon being
        // made.
        const int         index = std::ssize(m_listItem_Entry);
        const Ref<Object> icon  = copy(m_objMGIconBase, m_objOya, {index * MG_SELECT_ICON_WIDTH, 0, 1});
        ktModel_Material::SetTexture(icon->need("picture"), sprite);
        ktModel_Colider::SetCollider_Sprite_ParaSphere(icon, MG_SELECT_ICON_COLLIDE_LEN);
        // Switched on for what can be picked: all icons in practice, the current step while
        // cooking, none in a row that is only shown.
        icon->need("iced")->setActive(isOffered(index));
        icon->scale = VEC_SCA_MGICON;
        if (!m_bNoraml && isPlayed(index)) copy(m_objCheck, icon, {0, 0, m_objCheck->position.z});
        m_listItem_Entry.push_back(icon);
    }

    // Measured between the centres of the first and last icon, with the scale the parent gets
    // below: four icons span three widths, and half of that to the left centres the row. The lower
    // limit keeps an empty list from counting as -1 widths, and the cast makes the size signed for
    // it.
    const float length = MG_SELECT_ICON_WIDTH * MG_SELECT_ICON_SCALE * std::max(int(m_listItem_Entry.size()) - 1, 0);
    m_objOya->position = {-length / 2, MG_SELECT_ICON_POS_Y, 0};
    m_objOya->scale    = {MG_SELECT_ICON_SCALE, MG_SELECT_ICON_SCALE, 1};
    setAnimIn();
    m_bStart = true;
}

void Menu_GameSelect_Icon::EntryIcon_Normal(vec3 vec3Pos, vec3 vec3Sca, eSYS_LAYER_DEF eLayer)
{
    // Set before EntryIcon(), which already asks for it when it switches on the children and
    // places the checks.
    m_bNoraml = true;
    EntryIcon(false);

    object->position = vec3Pos;
    object->scale    = vec3Sca;
    if (!ktModel_Camera::IsCameraEngineType(eLayer)) object->angles.y = 180;
    ktModelUtil::SetLayer(m_objOya, eLayer);
}

void Menu_GameSelect_Icon::DestroyIcon()
{
    // The list is emptied before the first icon goes, so GetMGIconObj() can't hand out one that is
    // being destroyed.
    for (const Ref<Object>& icon : std::exchange(m_listItem_Entry, {})) destroy(icon);
    // LoadIcon() has to be called again before another row can be made.
    m_clsFileData_Array = nullptr;
}

Ref<Object> Menu_GameSelect_Icon::GetMGIconObj(int iIndex) const
{
    // An index outside the row gives a warning and an empty reference, so callers test what they
    // get.
    if (iIndex >= 0 && iIndex < std::ssize(m_listItem_Entry)) return m_listItem_Entry[iIndex];
    ktDebug::Warning("工程番号が大きいです。{}:{}", iIndex, m_listItem_Entry.size());
    return {};
}

// With step 2 current, icons 0 and 1 are played. In practice none is, which also leaves out the
// checks, the lit marks and the growing bar.
bool Menu_GameSelect_Icon::isPlayed(int iIndex) const { return !m_bPractice && iIndex < zefaGameInfo::GET_MGCURNO(); }

bool Menu_GameSelect_Icon::isOffered(int iIndex) const { return !m_bNoraml && (m_bPractice || iIndex == zefaGameInfo::GET_MGCURNO()); }

void Menu_GameSelect_Icon::start() { m_camera2D = ktModel_Camera::GetCamera(eMODEL_CAMERA_DEF::e2D_COM); }

void Menu_GameSelect_Icon::frame()
{
    switch (m_sProc) {
    case WAIT_ENTRY:
        if (m_bStart) m_sProc = COME_IN;
        break;
    case COME_IN:
        if (countTo(m_fFrame, FRAME_ANIM_IN)) endComingIn();
        break;
    case BEGIN_BAR:
        SoundManager::playSE(SE::SE_EVENT_HSJ_JUMP);
        m_sProc = GROW_BAR;
        break;
    case GROW_BAR: growBar(); break;
    case OFFER: offer(); break;
    case TAKE_TOUCH:
        // The wish to leave is looked at in this state alone, so one made while the row still
        // comes in is carried out once it is ready. It also goes before a touch in the same frame.
        if (m_eAnimInOut == eMGSI_TOUCH_ANIM_INOUT_DEF::OUT) m_sProc = BEGIN_OUT;
        else if (m_bTouchProcOn) takeTouch();
        break;
    case BEGIN_OUT:
        setAnimOut();
        m_fFrame = 0;
        m_sProc  = GO_OUT;
        break;
    case GO_OUT:
        if (!countTo(m_fFrame, FRAME_ANIM_IN)) break;
        // NONE tells that the leaving is over; GONE has no case, so nothing more happens.
        m_eAnimInOut = eMGSI_TOUCH_ANIM_INOUT_DEF::NONE;
        m_sProc      = GONE;
        break;
    }
}

void Menu_GameSelect_Icon::setAnimIn()
{
    for (const Ref<Object>& icon : m_listItem_Entry) scaleFade(icon, eCELLFADE_MODE::IN);
}

void Menu_GameSelect_Icon::setAnimOut()
{
    // Pulse and sway end before the scale-out, as the pulse changes the same scale. The cursor
    // isn't in m_listMark and gets its own fade below; in practice there may be none.
    stopPulse();
    for (const Ref<Object>& icon : m_listItem_Entry) {
        task_ModelEffect_Yureru::Release(icon, false);
        scaleFade(icon, eCELLFADE_MODE::OUT);
    }
    if (m_objCursor) scaleFade(m_objCursor, eCELLFADE_MODE::OUT);
    for (const Ref<Object>& mark : m_listMark) scaleFade(mark, eCELLFADE_MODE::OUT);
}

void Menu_GameSelect_Icon::endComingIn()
{
    m_eState = eMGSI_TOUCH_STATE_DEF::STAY;
    if (m_bNoraml) {
        m_sProc = ON_SHOW;
        return;
    }
    entryMark();
    // Starts the counter anew for growBar(). Without a bar to grow, for example at step 0 or in
    // practice, touches are offered at once.
    m_fFrame = 0;
    m_sProc  = m_objMark_Bar ? BEGIN_BAR : OFFER;
}

// ---- The marks below it

Ref<Object> Menu_GameSelect_Icon::newMark(eMGSI_MARK eMark, vec3 vec3Pos) const
{
    const Ref<Object> mark = ktSprite::EntrySprite(m_prefabMark[int(eMark)]);
    mark->moveInto(m_objMark_Oya);
    // Place and size are set after the move into the parent, so they count in the row's own units.
    mark->position = vec3Pos;
    mark->scale    = MG_MARK_SCA;
    return mark;
}

void Menu_GameSelect_Icon::entryMark()
{
    using enum eMGSI_MARK;
    m_objMark_Oya = newObject("MGIcon_Mark", m_objOya);

    const int count = std::ssize(m_listItem_Entry);
    // Each icon gets a base and each gap a bar: four icons give four bases and three bars. With
    // step 2 current, bases 0 and 1 and bars 0 and 1 are lit, and bar 1, which leads from the last
    // played step to the current one, is kept for growBar(). Played steps form one run from the
    // left, so at most one bar qualifies.
    for (int index = 0; index < count; ++index) {
        const float x      = index * MG_SELECT_ICON_WIDTH;
        const bool  isDone = isPlayed(index);
        if (index + 1 < count) {
            const Ref<Object> bar = newMark(isDone ? BAR_ON : BAR_OFF, {x + BAR_SIZE_X * MG_MARK_SCA.x, MG_MARK_BAR_Y, MG_MARK_BAR_Z});
            m_listMark.push_back(bar);
            if (isDone && !isPlayed(index + 1)) m_objMark_Bar = bar;
        }
        m_listMark.push_back(newMark(isDone ? BASE_ON : BASE_OFF, {x, MG_MARK_BASE_Y, MG_MARK_BASE_Z}));
    }
    if (!m_objMark_Bar) return;

    // The bar was placed by its centre. Moved left by half its length and given no width, it
    // starts as a point on the last played step.
    m_objMark_Bar->position.x -= BAR_SIZE_X * MG_MARK_SCA.x;
    m_objMark_Bar->scale.x = 0;
}

void Menu_GameSelect_Icon::growBar()
{
    // countTo() goes first, since it advances the counter from which the progress is taken. Its
    // answer is held back so that the last frame still sets the size.
    const bool  isThere = countTo(m_fFrame, FRAME_ANIM_IN_MARKBAR);
    const float size    = halfWave(progress(m_fFrame, FRAME_ANIM_IN_MARKBAR) / 2) * MG_MARK_SCA.x;

    // Its left end stays on the last step's mark.
    m_objMark_Bar->position.x += BAR_SIZE_X * (size - m_objMark_Bar->scale.x);
    // Stored after the shift, which needs the old size. Added up, the shifts come to BAR_SIZE_X
    // times the size, so at MG_MARK_SCA.x the bar is back where entryMark() had first put it.
    m_objMark_Bar->scale.x = size;
    if (!isThere) return;

    SoundManager::playSE(SE::ZEFA4_MGCOM_HAKKEN);
    m_sProc = OFFER;
}

// ---- The choice

void Menu_GameSelect_Icon::offer()
{
    setIconAnim();
    m_bTouchProcOn = true;
    m_sProc        = TAKE_TOUCH;
}

void Menu_GameSelect_Icon::setIconAnim()
{
    if (m_bPractice) {
        for (const Ref<Object>& icon : m_listItem_Entry) sway(icon);
    } else {
        // There is one step to pick, so it is selected without a touch; in practice nothing is
        // selected here and all icons sway.
        m_sTouchNo = zefaGameInfo::GET_MGCURNO();
        EntryCursor(m_sTouchNo);
    }
}

void Menu_GameSelect_Icon::EntryCursor(int iIndex)
{
    // One cursor at a time: a second request is refused with a warning, so the old one has to be
    // released first.
    if (m_objCursor) return ktDebug::Warning("二重登録です！");

    // Lies at the same spot as the step's own mark but at another depth, and fades in and out
    // there.
    m_objCursor = newMark(eMGSI_MARK::BASE_ON, {iIndex * MG_SELECT_ICON_WIDTH, MG_MARK_BASE_Y, MG_MARK_BASE_SEL_Z});
    task_CellFade::EntryTask(m_objCursor, eCELLFADE_TYPE::ALPHA, eCELLFADE_MODE::INOUT, FRAME_ANIM_IN_MARK, FOR_EVER);
    pulse(iIndex);
}

void Menu_GameSelect_Icon::ReleaseCursor(int iIndex)
{
    // The pulse ends before the icon may sway again, so the two don't move it together.
    stopPulse();
    if (const Ref<Object> icon = GetMGIconObj(iIndex); icon && m_bPractice) sway(icon);
    destroy(m_objCursor);
}

void Menu_GameSelect_Icon::pulse(int iIndex)
{
    const Ref<Object> icon = GetMGIconObj(iIndex);
    if (!icon) return;

    // The swaying and an earlier pulse, perhaps on another icon, end before the reference is
    // overwritten; afterwards stopPulse() could no longer reach the old one.
    task_ModelEffect_Yureru::Release(icon);
    stopPulse();
    m_compCellFade_Select =
        task_CellFade::EntryTask(icon, eCELLFADE_TYPE::SCALE, eCELLFADE_MODE::INOUT, FRAME_ICON_INOUT, FOR_EVER, PULSE_SCALE, 1);
}

void Menu_GameSelect_Icon::stopPulse()
{
    if (m_compCellFade_Select) m_compCellFade_Select->ReleaseTask(true);
}

void Menu_GameSelect_Icon::sway(Ref<Object> objIcon) const
{
    task_ModelEffect_Yureru::Change_Yureru(objIcon, eMODELEFFECT_MODE_DEF::ROT_Z, YURAYURA_SPEED_ROT_Z, YURAYURA_PARA_ROT_Z_START,
                                           YURAYURA_PARA_ROT_Z_END, true, true);
}

void Menu_GameSelect_Icon::RestartSelectIcon()
{
    // Both are cleared, else the last decision could be read again. The cursor stays as it is.
    m_sTouchNo = -1;
    m_eState   = eMGSI_TOUCH_STATE_DEF::NONE;
}

// ---- Touches

void Menu_GameSelect_Icon::switchedOn() { Gestures::drag.signUp(this, &Menu_GameSelect_Icon::OnDragging); }

// Signed off together with the component, so no drag reaches it while it is switched off.
void Menu_GameSelect_Icon::switchedOff() { Gestures::drag.signOff(this); }

void Menu_GameSelect_Icon::OnDragging(const Drag& drag)
{
    const bool isSecondButton = drag.isMouse && drag.button == 1;
    // Just stored here, for takeTouch() to read when its state comes round. A drag with mouse
    // button 1 leaves the earlier value.
    if (!isSecondButton) m_vec2OrbitSpeed = drag.step * vec2(m_fRotXSpeedModifier, m_fRotYSpeedModifier);
}

// Measured after the speed modifiers: with both at 0.5, a step of (2, 0) gives exactly 1 and still
// counts as holding, while (3, 0) gives 1.5 and is a move.
bool Menu_GameSelect_Icon::isTouchMove() const { return glm::length(m_vec2OrbitSpeed) > 1; }

void Menu_GameSelect_Icon::takeTouch()
{
    switch (ktInput::GetTpDat().m_eStatus) {
    // This also ends KETTEI, so a decision has to be read before the first frame without a touch.
    case TOUCH_STATE_DEF::NONE: m_eState = eMGSI_TOUCH_STATE_DEF::NONE; break;
    case TOUCH_STATE_DEF::BEGAN: touchBegan(); break;
    case TOUCH_STATE_DEF::MOVED:
        // Who drags the finger away has thought better of it.
        if (!isTouchMove()) break;
        // Leaving SELECT means that the coming ENDED decides nothing, even if the finger has
        // returned to the icon.
        dropSelection();
        m_eState = eMGSI_TOUCH_STATE_DEF::STAY;
        break;
    case TOUCH_STATE_DEF::ENDED:
        // The present step is chosen from the start, but a finger that was there before the icons doesn't take it.
        if (m_sTouchNo == -1 || m_eState != eMGSI_TOUCH_STATE_DEF::SELECT) break;
        SoundManager::playSEone(defineApl::SE_KETTEI);
        m_eState = eMGSI_TOUCH_STATE_DEF::KETTEI;
        break;
    default: break;
    }
}

void Menu_GameSelect_Icon::touchBegan()
{
    m_vec2OrbitSpeed = vec2(0);    // an earlier drag is not this finger's

    const int touched = touchedIcon();
    // The old selection goes first, since EntryCursor() refuses a second cursor. A touch beside
    // the icons gives -1 and drops the selection as well.
    if (touched != m_sTouchNo) dropSelection();
    if (touched == -1) return;

    SoundManager::playSEone(defineApl::SE_TOUCH);
    m_sTouchNo = touched;
    m_eState   = eMGSI_TOUCH_STATE_DEF::SELECT;
    if (m_bPractice) EntryCursor(touched);
}

int Menu_GameSelect_Icon::touchedIcon() const
{
    // While cooking, played and later steps are passed over, so a touch on them counts as beside
    // the row.
    for (int index = 0; index < std::ssize(m_listItem_Entry); ++index)
        if (isOffered(index) && ktCommon::chkTPcell_Camera_Multi(m_listItem_Entry[index], m_camera2D, MGMULTI_NO_DEF::MAX)) return index;
    return -1;
}

// While cooking, the present step keeps its cursor: there is no other.
void Menu_GameSelect_Icon::dropSelection()
{
    // ReleaseCursor() needs the number to find the icon, so it is cleared afterwards.
    if (m_bPractice && m_sTouchNo != -1) ReleaseCursor(m_sTouchNo);
    m_sTouchNo = -1;
}
