// How an arrow is made, and when it is seen.
#include "game/Common/Yaji/MG_Line.hpp"
#include "engine/content/Check.hpp"
#include "engine/look/Renderer.hpp"
#include "game/Common/Yaji/ArrowRunner.hpp"
#include "game/Common/Yaji/MG_Line_Multi.hpp"
#include "game/MG/Common/_GameMainCommon.hpp"
#include "game/core/ktDebug.hpp"
#include "game/core/ktFileIO.hpp"
#include "game/gameflow/zefaGameContorl.hpp"
#include "game/input/ktTouchCheck.hpp"
#include "game/model/ktModelAnim_Mecanim.hpp"
#include "game/model/ktModelUtil.hpp"
#include "game/model/ktModel_Matrix.hpp"

#include <algorithm>

CONTENT(MG_Line, pno, useMenu);

namespace {

// clang-format off
constexpr MG_LINE_DAT mgLineTbl[] = {
    // pattern                model  state  blinks
    {MG_LINE_PAT_YAJI_S,      0,     -1,    true },
    {MG_LINE_PAT_TOUCH,       0,      0,    false},
    {MG_LINE_PAT_ROLL,        0,     -1,    true },
    {MG_LINE_PAT_SLIDE,       0,     -1,    true },
    {MG_LINE_PAT_PRESS,       0,      0,    false},
    {MG_LINE_PAT_ZIGZAG,      0,      0,    false},
    {MG_LINE_PAT_SLIDE_CURVE, 0,     -1,    true },
    {MG_LINE_PAT_SLIDE_2,     0,     -1,    true },
    {MG_LINE_PAT_DRAG,        0,      0,    false},
    {MG_LINE_PAT_DRAG_POINT,  0,      0,    false},
    {MG_LINE_PAT_OBOERU,      0,     -1,    true },
    {MG_LINE_PAT_CIRCLE,      0,      0,    false},
    {MG_LINE_PAT_SPEED,       0,     -1,    true },
    {MG_LINE_PAT_KOKOKARA,    0,     -1,    true },
    {MG_LINE_PAT_QUESTION,    0,      0,    false},
    {MG_LINE_PAT_CHARGE_00,   0,      0,    false},
    {MG_LINE_PAT_HANEN,       0,     -1,    true },
    {MG_LINE_PAT_ROLL_SMALL,  0,     -1,    true },
    {MG_LINE_PAT_HASEN_01,    0,     -1,    true },
    {MG_LINE_PAT_CROSS,       0,     -1,    true },
    {MG_LINE_PAT_SCREW,       0,     -1,    true },
    {MG_LINE_PAT_YAJI_TMG_00, 0,      0,    true },
    {MG_LINE_PAT_YAJI_TMG_01, 0,      0,    false},
};
// clang-format on

constexpr const char* animName[] = {"a00", "a01", "a02", "a03", "a04", ""};

std::string pathOf(MG_LINE_PAT_NO pno) { return _Yl_Folder::YAJI + fmt::format("Yaji{:02}_3D", int(pno)); }
std::string iconPath() { return _Yl_Folder::YAJI + "icon_yaji_00"; }

const AskedFor s_arrows(AskedFor::TEMPLATES, [] {
    AskedFor::Paths paths{iconPath()};
    for (const MG_LINE_DAT& row : mgLineTbl) paths.push_back(pathOf(row.fNo));
    return paths;
});

// What a command does. Blinking and animated arrows differ only in the states through which they come, wait and stay.
enum Effect { SAME, COME, STAY, WAIT, END_WAIT, GO, HOLD, FAINT, RESTART };
using Effects = std::array<Effect, int(INST_CHANGE_MAX)>;

// clang-format off
Effects effectsIn(INST_CHANGE_TYP state, bool blinks)
{
    using enum INST_CHANGE_TYP;
    const bool shows   = blinks ? state == INST_LINE_IN || state == INST_LINE_STAY : state == INST_ANIM_IN || state == INST_ANIM_STAY;
    const bool repeats = blinks && (state == INST_LINE_STAY_MULTI || state == INST_LINE_STAY_WAIT_MULTI);
    const bool waits   = state == (blinks ? INST_LINE_IN_WAIT : INST_ANIM_IN_WAIT);

    //                                       IN        IN_WAIT  OUT      STOP     OUT_IN_WAIT  OUT_HALF
    if (shows)                       return {SAME,     SAME,    GO,      HOLD,    WAIT,        FAINT  };
    if (repeats)                     return {RESTART,  RESTART, GO,      HOLD,    WAIT,        FAINT  };
    if (state == INST_LINE_OUT)      return {COME,     WAIT,    SAME,    SAME,    WAIT,        SAME   };
    if (state == INST_LINE_OUT_HALF) return {STAY,     STAY,    GO,      SAME,    WAIT,        SAME   };
    if (state == INST_LINE_STOP)     return {COME,     SAME,    GO,      SAME,    SAME,        SAME   };
    if (waits)                       return {END_WAIT, SAME,    GO,      HOLD,    WAIT,        GO     };
    if (state == INST_NODISP)        return {COME,     WAIT,    SAME,    SAME,    WAIT,        SAME   };
    return                                  {RESTART,  RESTART, RESTART, RESTART, RESTART,     RESTART};
}
// clang-format on

}

// ---- Getting one. The engine keeps each template once, for all arrows of its pattern.

MG_LINE_DAT MG_Line::getLineTable(Pattern no)
{
    if (no >= MG_LINE_PAT_MAX) return mgLineTbl[0];

    const auto row = std::ranges::find(mgLineTbl, no, &MG_LINE_DAT::fNo);
    return row == std::end(mgLineTbl) ? MG_LINE_DAT() : *row;
}

bool MG_Line::isScreenPattern(Pattern pno) { return pno == MG_LINE_PAT_TOUCH || pno == MG_LINE_PAT_PRESS || pno == MG_LINE_PAT_QUESTION; }

void MG_Line::Initialize()
{
    if (!m_FileIcon) m_FileIcon = ktFileIO::Load(iconPath());
}

void MG_Line::Finalize() { m_FileIcon = ktFileIO::Release(m_FileIcon); }

Template<> MG_Line::Load(Pattern pno)
{
    Initialize();
    const Template<> file = ktFileIO::Load(pathOf(pno));
    if (!file) ktDebug::Warning("MG_Line: fileLoad( {} ) is error", int(pno));
    return file;
}

Ref<MG_Line> MG_Line::EntryWithObject(Model at_Obj, Template<> fl)
{
    const Ref<MG_Line> line = copy(fl)->need<MG_Line>();
    if (at_Obj) line->object->setParent(at_Obj);
    line->setUp();
    return line;
}

void MG_Line::setUp()
{
    if (std::exchange(bInitialized, true)) return;

    Initialize();
    mdl  = object->childAt(0);
    dim  = isScreenPattern(pno) ? 0 : 1;
    fade = getLineTable(pno).fadeFlg;
    ktModelUtil::SetLayer(object, dim == 1 ? eSYS_LAYER_DEF::eL_3D_01 : eSYS_LAYER_DEF::eL_2D_LAST, true);

    object->position = inFront(object->position);
    m_vec3Sca_Base   = object->scale;
    calcLineScale_3D();

    if (useMenu) UseFreePass();
    else m_Multi_No = zefaGameContorl_Multi::GetMGMultiNo(object);
    if (const auto all = MG_Line_Multi::GetComp_MGLine_Multi()) all->GetComp_MGLine_Multi_Add(this);

    setActive(false);
    pat = INST_NODISP;
}

void MG_Line::destroy()
{
    if (const auto all = MG_Line_Multi::GetComp_MGLine_Multi()) all->GetComp_MGLine_Multi_Remove(this);
    ReleaseIcon();
    ::destroy(mdl);
}

void MG_Line::Release()
{
    destroy();
    ::destroy(object);
}

void MG_Line::EntryMultiNo(MGMULTI_NO_DEF no)
{
    if (no != MGMULTI_NO_DEF::NONE) m_Multi_No = no;
}

// ---- Commands

void MG_Line::Change(INST_CHANGE_COMMAND cmd)
{
    if (cmd < INST_IN || cmd >= INST_CHANGE_MAX) return;

    switch (effectsIn(pat, fade)[int(cmd)]) {
    case SAME: break;
    case COME: goTo(fade ? INST_LINE_IN : INST_ANIM_IN); break;
    case STAY: goTo(fade ? INST_LINE_STAY : INST_ANIM_STAY); break;
    case GO: goTo(INST_LINE_OUT); break;
    case HOLD: goTo(INST_LINE_STOP); break;
    case FAINT: goTo(INST_LINE_OUT_HALF); break;
    case END_WAIT: frm = INST_WAIT_FRM; break;
    case RESTART: frm = 0; break;
    case WAIT:
        setActive(false);
        goTo(fade ? INST_LINE_IN_WAIT : INST_ANIM_IN_WAIT);
        break;
    }
}

INST_CHANGE_COMMAND MG_Line::getLineStatus() const
{
    switch (pat) {
    case INST_LINE_IN:
    case INST_ANIM_IN:
    case INST_LINE_OUT_HALF:
    case INST_LINE_STOP:
    case INST_LINE_STAY:
    case INST_ANIM_STAY: return INST_IN;
    case INST_LINE_IN_WAIT:
    case INST_ANIM_IN_WAIT: return INST_IN_WAIT;
    case INST_LINE_OUT:
    case INST_NODISP: return INST_OUT;
    default: return INST_CHANGE_MAX;
    }
}

void MG_Line::AnimFrame(float frm, bool stopF)
{
    if (!isSetUp()) return;

    calcLineScale_3D();    // the camera may have come nearer meanwhile
    setActive(true);
    setAnimFrame(frm, stopF);
    pat = fade ? INST_LINE_STAY : INST_ANIM_STAY;
}

void MG_Line::goTo(INST_CHANGE_TYP state)
{
    pat = state;
    frm = 0;
}

// ---- Each frame

void MG_Line::frame()
{
    if (pat == INST_NONE || pat == INST_NODISP || !mdl) return;
    if (!freepassF && !_GameMainCommon::IsGameStatusCheck(GAME_STATUS_CHECK_::GAME_MOVE)) return setActive(false);

    switch (pat) {
    case INST_LINE_IN:
    case INST_LINE_IN_FORCE: appear(INST_LINE_STAY); break;

    case INST_ANIM_IN: appear(INST_ANIM_STAY); break;

    case INST_LINE_OUT:
        setActive(false);
        goTo(INST_NODISP);
        break;

    case INST_LINE_IN_WAIT:
    case INST_ANIM_IN_WAIT:
        frm += frameTime();
        if (frm > INST_WAIT_FRM) goTo(pat == INST_LINE_IN_WAIT ? INST_LINE_IN : INST_ANIM_IN);
        break;

    case INST_LINE_STAY_WAIT_MULTI:
        frm += frameTime();
        if (frm >= MULTI_WAIT_TIME) appear(INST_LINE_STAY_MULTI);
        break;

    default: stay(); break;
    }
}

void MG_Line::appear(INST_CHANGE_TYP state)
{
    goTo(state);
    afrm         = 0;
    multiDispCnt = 0;
    showModel();
    setAlpha(0);    // it has not looked for its model yet
}

void MG_Line::showModel()
{
    calcLineScale_3D();
    setActive(true);
    animStart();
}

void MG_Line::stay()
{
    if (!mdl->shown()) showModel();
    if (ico) ico->setActive(true);

    if (at_mdl) follow();
    if (pno == MG_LINE_PAT_DRAG_POINT && !freepassF) giveWayToFinger();
    blink();
}

void MG_Line::follow()
{
    if (dim == 1) {
        const vec3 place = at_mdl->worldPosition() + at_ofs;
        Move(place);
        if (tg_mdl) Rot(vec3(vec2(ktMath::ktMath_GetPosToRot(place, tg_mdl->worldPosition())), 0), Plane::eMATH_PLANE_NONE);
        return;
    }

    // In the world, not in its parent: that one may stand anywhere in the kitchen.
    const vec3 place = onScreen(at_mdl) + at_ofs;
    object->setWorldPosition({place.x, place.y, KEEP});
    if (tg_mdl) Rot(ktTouchCheck::angleOf(onScreen(tg_mdl) - place));
}

// The goal of a drag is marked while the finger is on its way there.
void MG_Line::giveWayToFinger()
{
    if (!ktInput::IsTpDat()) return Change(INST_OUT);

    const vec3 pixel = ktModel_Matrix::Get_ScreenTranse(mdl, true);
    if (ktTouchCheck::ktCheckTpPoint(int(pixel.x), int(pixel.y), ktTouchCheck::ZEFA_TOUCH_R)) setActive(false);
}

void MG_Line::blink()
{
    if (pat == INST_LINE_OUT_HALF) return setAlpha(HALF_ALPHA);
    if (pat == INST_LINE_STOP && afrm >= BRIGHT_FRM * 0.5f) return;
    if (pat == INST_LINE_STAY_MULTI && multiDispCnt >= STAY_DISP_CNT) {
        setActive(false);
        return goTo(INST_NODISP);
    }

    afrm += frameTime();
    if (afrm >= BRIGHT_FRM) {
        afrm = 0;
        if (pat == INST_LINE_STAY_MULTI) ++multiDispCnt;
    }

    const float time = afrm / BRIGHT_FRM;
    setAlpha(fade ? std::clamp(BRIGHT_MAX * std::sin(3.14f * time), Line_MIN_ALPHA, 1.f) : 1);

    // Without an animation to lead it, the hand makes one stroke with each blink.
    if (getLineTable(pno).anim_no < 0) mdl->forEach<ArrowRunner>([&](ArrowRunner& hand) { hand.m_fTime = time; });
}

void MG_Line::setAlpha(float alpha)
{
    for (const Model& part : {mdl, ico})
        if (part) part->forEach<Renderer>([&](Renderer& renderer) { renderer.colour.a = alpha; });
}

void MG_Line::setActive(bool active)
{
    if (mdl && mdl->shown() && !active) animReset();
    for (const Model& part : {mdl, ico})
        if (part) part->setActive(active);
}

// ---- Its animation

Ref<Animator> MG_Line::animator(std::string_view caller) const
{
    const Ref<Animator> found = mdl && getLineTable(pno).anim_no >= 0 ? mdl->get<Animator>() : Ref<Animator>();
    if (!found) ktDebug::Warning("{}() no Animation pno", caller);
    return found;
}

void MG_Line::animStart()
{
    if (getLineTable(pno).anim_no >= 0) ktModelAnim_Mecanim::SetResume(animator("animStart"));
}

void MG_Line::animReset()
{
    if (getLineTable(pno).anim_no < 0) return;

    const Ref<Animator> anim = animator("animReset");
    ktModelAnim_Mecanim::ChangeAnim_NormalizeTime(anim, 0, 0.f, 0.f);
    ktModelAnim_Mecanim::SetStop(anim);
}

void MG_Line::setAnimFrame(float frm, bool stopF)
{
    const Ref<Animator> anim = animator("setAnimFrame");
    if (!anim) return;

    const int state = ktModelAnim_Mecanim::GetStateHashID(anim, 0, animName[getLineTable(pno).anim_no]);
    ktModelAnim_Mecanim::SetTime(anim, state, 0, 0, frm < 0 ? 1 : frm);
    ktModelAnim_Mecanim::SetSpeed(anim, stopF ? 0 : 1);
}
