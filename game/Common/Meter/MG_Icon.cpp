/*
 * Runs a tappable icon through a chain of states: delay, opening, waiting, an answer to the tap,
 * closing and the end. frame() moves the chain on, while pCheckIntoIcon_Com, called by the owner,
 * turns a tap into the next state. Both share m_eProc, m_eType, m_bCheckEnable and the counter
 * m_fFrame, which passes from state to state and has to be reset where a state starts from
 * nothing. The static half of the class keeps icons in numbered slots and forwards calls to the
 * one found there.
 */
#include "game/Common/Meter/MG_Icon.hpp"
#include "engine/content/Check.hpp"
#include "engine/look/Renderer.hpp"
#include "engine/touch/Collider.hpp"
#include "game/Common/Meter/HeldPose.hpp"
#include "game/Common/Yaji/MG_Line.hpp"
#include "game/MG/Common/_GameMainCommon.hpp"
#include "game/core/ktDebug.hpp"
#include "game/core/ktFileIO.hpp"
#include "game/input/ktCommon.hpp"
#include "game/input/ktTouchCheck.hpp"
#include "game/model/ktModelAnim_Mecanim.hpp"
#include "game/model/ktModelUtil.hpp"
#include "game/model/ktModel_Camera.hpp"
#include "game/model/ktModel_Matrix.hpp"
#include "game/tasks/Counting.hpp"

CONTENT(MG_Icon, m_resBaseIcon, m_resIntoIcon, m_vec3InitPosition, m_eType, m_fDelayFrame, m_fMaxExpandScale, m_fMaxExpandFrame,
        m_ifreepassF, m_bTpJustOnly);

// ---- Files

static std::string pathOf(eRES_MG_ICON_BASE_PROP e) { return _Felmoch_Folder::COM_PROP + nameOf(e); }
static std::string pathOf(eRES_MG_ICON_MODEL_PROP e) { return _Felmoch_Folder::COM_PROP + nameOf(e); }
static std::string pathOf(eRES_MG_ICON e)
{
    // The order of the enum decides the folder, since the thresholds are tested from the highest
    // down. iconMG_yaji comes before both and falls through to MGCOM_ICON; a new picture has to be
    // listed within the stretch of its own family.
    const Folder folder = e >= eRES_MG_ICON::iconMG059_00       ? _Felmoch_Folder::MG059_ICON
                          : e >= eRES_MG_ICON::icon_MG003_01_00 ? _Felmoch_Folder::MG003_ICON
                                                                : _Felmoch_Folder::MGCOM_ICON;
    return folder + nameOf(e);
}

static const AskedFor s_icons(AskedFor::TEMPLATES, [] {
    AskedFor::Paths paths;
    const auto      addAll = [&]<class Id>(Id max) {
        for (int id = 0; id < int(max); ++id) paths.push_back(pathOf(Id(id)));
    };
    addAll(eRES_MG_ICON_BASE_PROP::_MAX);
    addAll(eRES_MG_ICON_MODEL_PROP::_MAX);
    addAll(eRES_MG_ICON::_MAX);
    return paths;
});

Template<> MG_Icon::LoadMGIconBase(eRES_MG_ICON_BASE_PROP e) { return ktFileIO::Load(pathOf(e)); }
Template<> MG_Icon::LoadMGIconModel(eRES_MG_ICON_MODEL_PROP e) { return ktFileIO::Load(pathOf(e)); }
Template<> MG_Icon::LoadMGIconResource(eRES_MG_ICON e) { return ktFileIO::Load(pathOf(e)); }

// ---- Making and dressing one

Ref<Object> MG_Icon::Entry(Template<> in_resIconObject, Ref<Object> in_objParent, vec3 in_vec3Position, float)
{
    const Ref<Object> icon = copyAt<Object>(in_resIconObject, in_vec3Position, {});
    if (in_objParent) icon->setParent(in_objParent);
    return icon;
}

Ref<Object> MG_Icon::Entry(Template<> in_resIconObject, vec3 in_vec3Position, float)
{
    return Entry(in_resIconObject, Ref<Object>(), in_vec3Position);
}

void MG_Icon::ChangeBaseIcon(Template<> in_resBaseIcon)
{
    if (!in_resBaseIcon) return ktDebug::Warning("in_resBaseIcon is null!!!");
    m_resBaseIcon = in_resBaseIcon;
}

void MG_Icon::SetIntoIcon(Template<> in_resIcon)
{
    if (!in_resIcon) return ktDebug::Warning("in_resIcon is null!!!");
    m_resIntoIcon = in_resIcon;
    if (m_objBaseIcon) hangPicture(m_fScl_IconBody);
}

void MG_Icon::SetIntoIconBodyScale(float scl)
{
    m_fScl_IconBody = scl;
    if (m_objIntoIcon) m_objIntoIcon->scale = {scl, scl, 1};
}

void MG_Icon::SetColliderSize(float x, float y)
{
    const auto box = object->get<Box>();
    if (!box) return ktDebug::Warning("MG_Icon donot have BoxCollider!!!");
    box->size = {x, y, box->size.z};
}

void MG_Icon::SetType(_MG_ICON_TYPE_DEF in_eType, bool restart)
{
    m_eType = in_eType;
    if (restart && m_objBaseIcon) waitAgain();    // before its first frame it has yet to open
}

void MG_Icon::DimWhileLocked()
{
    m_bDimsLocked = true;
    showWhetherLocked();
}

void MG_Icon::showWhetherLocked()
{
    constexpr vec4 DIM{0.62f, 0.6f, 0.7f, 1}, LIT{1};

    const vec4 colour = m_eType == _MG_ICON_TYPE_NOT_PUSH ? DIM : LIT;
    object->forEach<Renderer>([&](Renderer& part) { part.colour = colour; });
}

void MG_Icon::PointAt(Ref<MG_Line> hand)
{
    constexpr vec2 BESIDE{62, -56}, FARTHEST{346, -190};    // the second: on the narrowest screen the hand is still whole

    const vec2 icon  = object->worldPosition();
    const vec2 place = icon + BESIDE * object->scale.x;
    // With scale 1 and the icon at (300, -150) the place would be (362, -206); the limits pull it
    // to (346, -190), so the shift is (46, -40). It is kept relative to the icon, which lets
    // isTouched find the ring again after the icon has moved.
    const vec2 shift = vec2(std::min(place.x, FARTHEST.x), std::max(place.y, FARTHEST.y)) - icon;
    hand->Line_MdlPosOfs(object, {-shift.x, shift.y, 0}, MG_LINE_PAT_TOUCH);    // where it lies, +x is on the left
    m_cmpHand  = hand;
    m_vec2Ring = shift;
}

void MG_Icon::hangPicture(float scale)
{
    destroy(m_objIntoIcon);
    m_objIntoIcon        = copy<Object>(m_resIntoIcon, m_objBaseIcon, c_vec3IntoIconPosition);
    m_objIntoIcon->scale = {scale, scale, 1};
    ktModelUtil::SetLayer(m_objIntoIcon, eSYS_LAYER_DEF::eL_2D_COM, true);
}

void MG_Icon::start()
{
    m_objBaseIcon           = m_resBaseIcon ? copy<Object>(m_resBaseIcon, object) : newObject("MGicon", object);
    m_objBaseIcon->position = m_vec3InitPosition;
    m_objBaseIcon->scale    = {0, 0, 1};
    ktModelUtil::SetLayer(m_objBaseIcon, eSYS_LAYER_DEF::eL_2D_COM, true);

    m_cmpAnimator = m_objBaseIcon->getBelow<Animator>();
    holdPose(m_cmpAnimator);
    if (m_resIntoIcon) hangPicture(m_eType == _MG_ICON_TYPE_TIMER ? 0 : m_fScl_IconBody);
}

// ---- Its life

void MG_Icon::frame()
{
    switch (m_eProc) {
    case _MG_ICON_PROC_OPEN_DELAY: waitToOpen(); break;
    case _MG_ICON_PROC_OPEN: open(); break;
    case _MG_ICON_PROC_WAIT: m_eType == _MG_ICON_TYPE_TIMER ? growPicture() : waitForTap(); break;
    case _MG_ICON_PROC_FREEZE:
        if (m_fFrame > 0) pulse();
        break;
    case _MG_ICON_PROC_TOUCH: answerTap(); break;
    case _MG_ICON_PROC_CLOSE: shrink(); break;
    default:
        // An icon closed by a tap or through its slot goes here by itself; CloseIntoIcon() has
        // cleared m_bAutoRelease so that its owner can still read IsCloseIntoIconEnd.
        if (m_bAutoRelease) Release();
        break;
    }
    if (m_bDimsLocked) showWhetherLocked();
}

static bool  isGameMoving() { return _GameMainCommon::IsGameStatusCheck(GAME_STATUS_CHECK_::GAME_MOVE); }
static float quarterWave(float t) { return halfWave(t / 2); }

bool MG_Icon::isInPlay() const { return m_ifreepassF == 1 || isGameMoving(); }

void MG_Icon::setSize(float share) { m_objBaseIcon->scale = vec3(vec2(m_fMaxExpandScale * share), m_objBaseIcon->scale.z); }

void MG_Icon::waitToOpen()
{
    if (!isInPlay()) return;

    // Time outside play does not count towards the delay. The step into OPEN takes a frame of its
    // own, and the count returns to 0 because open() goes on with the same counter.
    if (m_fFrame < m_fDelayFrame) m_fFrame += ktSysDef::ktCOUNT_UP();
    else {
        m_fFrame = 0;
        m_eProc  = _MG_ICON_PROC_OPEN;
    }
}

void MG_Icon::open()
{
    const bool isOpen = countTo(m_fFrame, c_fIconAppFrame);
    setSize(quarterWave(m_fFrame / c_fIconAppFrame));
    if (!isOpen) return;

    m_bCheckEnable = true;
    m_fFrame       = 0;
    m_eProc        = _MG_ICON_PROC_WAIT;
}

void MG_Icon::growPicture()
{
    if (!m_objIntoIcon) return ktDebug::Warning("Not set IntoIcon!!!");

    const bool isGrown   = countTo(m_fFrame, m_fTimerMax);
    m_objIntoIcon->scale = vec3(vec2(m_fScl_IconBody * quarterWave(progress(m_fFrame, m_fTimerMax))), 1);
    if (!isGrown) return;

    // Changing the type ends the growth: from the next frame WAIT leads to waitForTap, where the
    // leftover count would start in the middle of a pulse, hence the 0. GetIconType also answers
    // PUSH_TO_CLOSE from now on.
    m_fFrame = 0;
    m_eType  = _MG_ICON_TYPE_PUSH_TO_CLOSE;
}

// While the game is being played an icon keeps still: it would draw the eye from the food.
void MG_Icon::waitForTap()
{
    if (m_eType == _MG_ICON_TYPE_SWITCH) return;

    const bool beckons = m_bExpand && m_eType != _MG_ICON_TYPE_NOT_PUSH && m_eType != _MG_ICON_TYPE_SWITCH_CONTINUE;
    // A count above 0 means a pulse has begun; it is carried to its end even if play starts
    // meanwhile, or the icon would stay shrunken.
    if (m_fFrame > 0 || (beckons && (m_ifreepassF == 1 || !isGameMoving()))) pulse();
}

void MG_Icon::pulse()
{
    if (countTo(m_fFrame, m_fMaxExpandFrame)) m_fFrame = 0;
    // quarterWave halves its argument, so at frame 8 halfWave is read at 0.5 and at the default
    // limit of 15 at 0.9375, shortly before the wave closes. At the peak, 1 - 0.125 leaves seven
    // eighths of the size.
    setSize(1 - c_fIconExpand * quarterWave(m_fFrame / c_fIconAppFrame));
}

void MG_Icon::answerTap()
{
    // Two counters run here: m_fFrame shapes the wobble over m_fMaxExpandFrame, m_fFrame2 ends the
    // answer after 8 frames. With 15 frames to a wobble the answer stops about halfway, and
    // waitForTap plays out the rest through pulse() if m_fFrame is still above 0.
    if (m_eType != _MG_ICON_TYPE_SWITCH) {
        if (countTo(m_fFrame, m_fMaxExpandFrame)) m_fFrame = 0;
        setSize(1 - c_fIconExpand * fullWave(progress(m_fFrame, m_fMaxExpandFrame)));
    }
    if (countTo(m_fFrame2, c_fIconExpandFrame2)) waitAgain();
}

void MG_Icon::waitAgain()
{
    holdPose(m_cmpAnimator);
    m_fFrame2      = 0;
    m_bCheckEnable = true;
    m_eProc        = _MG_ICON_PROC_WAIT;
}

void MG_Icon::CloseIntoIcon()
{
    // Cleared before beginClose, which returns early for an icon that is closing already; even
    // then the icon waits for its owner to call Release.
    m_bAutoRelease = false;
    beginClose();
}

void MG_Icon::beginClose()
{
    // Starting the count again would make a half-shrunken icon jump back to full size.
    if (isClosing()) return;

    // One that has never opened must not show itself just to shrink.
    m_fFrame       = m_eProc == _MG_ICON_PROC_OPEN_DELAY ? c_fIconAppFrame : 0;
    m_bCheckEnable = false;
    m_eProc        = _MG_ICON_PROC_CLOSE;
}

void MG_Icon::shrink()
{
    if (countTo(m_fFrame, c_fIconAppFrame)) m_eProc = _MG_ICON_PROC_END;
    // Set after the count, so the frame that reaches END also draws size 0. Shrinking starts from
    // full size: at count 2 of 8 the icon has 0.75 of m_fMaxExpandScale.
    setSize(1 - m_fFrame / c_fIconAppFrame);
}

bool MG_Icon::isTouched(int finger) const
{
    const Ref<Camera> camera = ktModel_Camera::GetCamera(eMODEL_CAMERA_DEF::e2D_COM);
    if (ktCommon::chkTPcell_Camera(object, camera)) return true;
    if (!m_cmpHand || m_cmpHand->getLineStatus() != INST_IN) return false;

    const vec2 ring = ktModel_Matrix::Get_ScreenTranse(camera, object->worldPosition() + vec3(m_vec2Ring, 0), nullptr, true);
    return ktTouchCheck::ktCheckTpPoint(finger, int(ring.x), int(ring.y), ktTouchCheck::ZEFA_TOUCH_R);
}

bool MG_Icon::pCheckIntoIcon_Com(int in_FingerNum)
{
    if (!m_bCheckEnable || m_eType == _MG_ICON_TYPE_NOT_PUSH || !isInPlay()) return false;
    if (m_bTpJustOnly ? !ktInput::IsTpDatJust(in_FingerNum) : !ktInput::IsTpDat(in_FingerNum)) return false;
    if (!isTouched(in_FingerNum)) return false;

    // NOT_PUSH was turned away above. The SWITCH types stay in WAIT through the default and are
    // silenced by m_bCheckEnable alone. PUSH_AND_WAIT goes to FREEZE, which frame() does not leave
    // by itself: a SetType with restart or a close must do it.
    switch (m_eType) {
    case _MG_ICON_TYPE_PUSH_TO_CLOSE:
    case _MG_ICON_TYPE_TIMER: beginClose(); break;
    case _MG_ICON_TYPE_ONLY_PUSH: m_eProc = _MG_ICON_PROC_TOUCH; break;
    case _MG_ICON_TYPE_PUSH_AND_WAIT: m_eProc = _MG_ICON_PROC_FREEZE; break;
    default: break;
    }
    m_bCheckEnable = false;
    ktModelAnim_Mecanim::SetResume(m_cmpAnimator);
    return true;
}

// ---- Slots

void MG_Icon::Finalize()
{
    for (Ref<Object>& icon : s_objIntoIcons) destroy(std::exchange(icon, {}));
}

Ref<Object> MG_Icon::Entry(int no, Template<> in_resIconObject, vec3 in_vec3Position, float)
{
    // The old icon loses its slot in the next line but still shrinks and releases itself, because
    // closing by slot does not touch m_bAutoRelease.
    CloseIntoIcon(no);
    return s_objIntoIcons[no] = Entry(in_resIconObject, in_vec3Position);
}

// An icon already being destroyed counts as gone. One that is still shrinking is returned, and its
// slot is not free yet. The number must lie from 0 to sc_iIconMax - 1.
Ref<MG_Icon> MG_Icon::inSlot(int no) { return IsIntoIconBufferFree(no) ? Ref<MG_Icon>() : GetComponent(s_objIntoIcons[no]); }

Ref<MG_Icon> MG_Icon::expectedInSlot(int no)
{
    if (!inSlot(no)) ktDebug::Warning("no [ {} ] is null!!!", no);
    return inSlot(no);
}

void MG_Icon::ChangeBaseIcon(int no, Template<> in_resBaseIcon)
{
    if (const auto icon = expectedInSlot(no)) icon->ChangeBaseIcon(in_resBaseIcon);
}

void MG_Icon::SetIntoIcon(int no, Template<> in_resIcon)
{
    if (const auto icon = expectedInSlot(no)) icon->SetIntoIcon(in_resIcon);
}

void MG_Icon::SetIntoIconBodyScale(int no, float scl)
{
    if (const auto icon = expectedInSlot(no)) icon->SetIntoIconBodyScale(scl);
}

void MG_Icon::SetIntoIconScale(int no, float x, float y)
{
    if (const auto icon = inSlot(no)) icon->SetIntoIconScale(x, y);
}

void MG_Icon::SetJustTouch(int no)
{
    if (const auto icon = expectedInSlot(no)) icon->SetJustTouch();
}

void MG_Icon::SetType(int no, _MG_ICON_TYPE_DEF in_eType, bool restart)
{
    if (const auto icon = expectedInSlot(no)) icon->SetType(in_eType, restart);
}

void MG_Icon::SetIntoIconWaitExpandFrame(int no, float in_fFrame)
{
    if (const auto icon = inSlot(no)) icon->SetIntoIconWaitExpandFrame(in_fFrame);
}

void MG_Icon::SetIntoIconExpandEnable(int no, bool in_bEnable)
{
    if (const auto icon = inSlot(no)) icon->SetIntoIconExpandEnable(in_bEnable);
}

void MG_Icon::SetTimerTime(int no, float in_fTime)
{
    if (const auto icon = expectedInSlot(no)) icon->SetTimerTime(in_fTime);
}

void MG_Icon::DimWhileLocked(int no)
{
    if (const auto icon = expectedInSlot(no)) icon->DimWhileLocked();
}

void MG_Icon::PointAt(int no, Ref<MG_Line> hand)
{
    if (const auto icon = expectedInSlot(no)) icon->PointAt(hand);
}

void MG_Icon::CloseIntoIcon(int no)
{
    if (const auto icon = inSlot(no)) icon->beginClose();
}

_MG_ICON_TYPE_DEF MG_Icon::GetIconType(int no)
{
    const auto icon = expectedInSlot(no);
    return icon ? icon->GetIconType() : _MG_ICON_TYPE_MAX;
}

bool MG_Icon::CheckIntoIcon_Com(int no, int in_FingerNum)
{
    const auto icon = inSlot(no);
    return icon && icon->pCheckIntoIcon_Com(in_FingerNum);
}

int MG_Icon::CheckIntoIcon_Finger(int in_FingerNum)
{
    // Where icons overlap, the lowest slot takes the tap, and the loop stops before the others can
    // react to it.
    for (int no = 0; no < sc_iIconMax; ++no)
        if (CheckIntoIcon_Com(no, in_FingerNum)) return no;
    return -1;
}
