#include "game/MG/MG003/MG003_Saute_Main.hpp"
#include "engine/content/Check.hpp"
#include "engine/content/Filled.hpp"
#include "game/Common/Meter/MG_Icon.hpp"
#include "game/Common/Meter/MG_Meter.hpp"
#include "game/Common/Yaji/MG_Line.hpp"
#include "game/Common/eff/eff_PT_AreaKira.hpp"
#include "game/Common/eff/eff_PT_MGNormalSmoke.hpp"
#include "game/Common/eff/eff_PT_ox.hpp"
#include "game/Common/tool/MG_InIngredAnim.hpp"
#include "game/Common/tool/tool_frypan_00_00.hpp"
#include "game/Common/tool/tool_nabe_00_00.hpp"
#include "game/MG/Common/MG_IngredName.hpp"
#include "game/MG/MG003/MG003_Saute_Ingred.hpp"
#include "game/MG/MG003/MG003_Saute_Saibashi.hpp"
#include "game/Sound/SoundManager.hpp"
#include "game/core/Folders.hpp"
#include "game/gameflow/zefaGameInfo.hpp"
#include "game/model/ktModelUtil.hpp"
#include "game/model/ktModel_CameraMain.hpp"
#include "game/model/ktMoveCamera.hpp"
#include "game/tasks/Counting.hpp"
#include "game/tasks/task_CellFade.hpp"
#include "game/tasks/task_Func.hpp"
#include "game/tasks/task_KitchenSwitch.hpp"

CONTENT(MG003_Saute_Main, inherited<MG_StepTable>, c_fIconX, c_fIconScale, c_iIconMeterMode, m_resIngredMain, m_resIcon, m_resIconEnd,
        m_cmpLinkedSaibashi, m_cmpLinkedYaji, m_cmpLinkedTouch, m_cmpLinkedTouchQ, m_cmpPtSmoke, m_cmpLinkedAreaKira,
        filled(m_cmpLinkedMeters, 4), m_objAnchor);

namespace {

struct Food {
    const char*   model = nullptr;
    eRES_MG_ICON  icon{};
    eColliderType collider = eColliderType::BOX;
    bool          isBent   = false;    // its box is smaller than it looks
};

using enum eRES_MG_ICON;
constexpr Food ONION{"MG003_Saute_Onion", icon_MG003_01_00}, ONION_02{"MG003_Saute_Onion_02", icon_MG003_01_00};
constexpr Food CARROT{"MG003_Saute_Carrot", icon_MG003_08_00}, CARROT_02{"MG003_Saute_Carrot_02", icon_MG003_08_00};
constexpr Food POTETO{"MG003_Saute_Potato", icon_MG003_04_00}, STICK_POTETO{"MG003_Saute_StickPotato", icon_MG003_04_00};
constexpr Food BACON{"MG003_Saute_Bacon", icon_MG003_02_00}, SAUSAGE{"MG003_Saute_Sausage", icon_MG003_21_00};
constexpr Food IKA{"MG003_Saute_Ika", icon_MG003_10_00}, EBI{"MG003_Saute_Ebi", icon_MG003_24_00, eColliderType::BOX, true};
constexpr Food NUTS{"MG003_Saute_Nuts", icon_MG003_22_00}, MEAT_BALL{"MG003_Saute_MeatBall", icon_MG003_23_00, eColliderType::SPHERE};
constexpr Food PAPRIKA{"MG003_Saute_Paprika", icon_MG003_25_00}, NINNIKU{"MG003_Saute_Ninniku", icon_MG003_09_00};
constexpr Food HIKINIKU{"MG003_Saute_Hikiniku", icon_MG003_17_00}, BEEF{"MG003_Saute_Beef", icon_MG003_26_00};
constexpr Food CUT_VEGE{"MG003_Saute_CutVege", icon_MG003_05_00};

constexpr int INGRED_MAX = 4;

struct SauteInfo {
    enum Tool { PAN, POT } tool;
    bool isSeasoned;    // with salt and pepper, at the end
    struct Row {
        Food  food;
        float max;    // frames until it burns
    } rows[INGRED_MAX];
};

constexpr SauteInfo t_SauteInfoTbl[] = {
    // tool           seasoned  foods, each with the frames until it burns
    {SauteInfo::PAN, false, {{ONION, 2160}}},
    {SauteInfo::POT, false, {{ONION_02, 2160}, {CARROT, 1584}, {POTETO, 1080}}},
    {SauteInfo::PAN, true, {{STICK_POTETO, 2160}, {SAUSAGE, 1800}, {ONION_02, 1440}}},
    {SauteInfo::PAN, false, {{NUTS, 2160}}},
    {SauteInfo::POT, false, {{BACON, 2160}, {ONION, 1584}, {CARROT_02, 1080}}},
    {SauteInfo::PAN, false, {{MEAT_BALL, 2160}}},
    {SauteInfo::PAN, false, {{NINNIKU, 2160}, {EBI, 1656}, {IKA, 1440}, {PAPRIKA, 1080}}},
    {SauteInfo::POT, false, {{NINNIKU, 2160}, {ONION, 1584}, {HIKINIKU, 1080}}},
    {SauteInfo::POT, true, {{NINNIKU, 2160}, {CUT_VEGE, 1656}, {BEEF, 1296}}},
};
constexpr int NUTS_VARIANT = 3;

int countOf(const SauteInfo& info)
{
    return int(std::ranges::count_if(info.rows, [](const SauteInfo::Row& row) { return row.food.model != nullptr; }));
}

std::string pathOf(const Food& food) { return _Felmoch_Folder::MG003_INGRED + food.model; }

const AskedFor s_foods(AskedFor::TEMPLATES, [] {
    AskedFor::Paths paths;
    for (const SauteInfo& info : t_SauteInfoTbl)
        for (int slot = 0; slot < countOf(info); ++slot) paths.push_back(pathOf(info.rows[slot].food));
    return paths;
});

// Where the meter's zones begin, as parts of a food's time.
struct Bands {
    float yellow, yellowWidth, blue, blueWidth;
};
Bands bands()
{
    return zefaGameInfo::GET_MG_RANK() == MG_RANK_DEF::EASY ? Bands{0.32f, 0.63f, 0.47f, 0.36f} : Bands{0.32f, 0.63f, 0.63f, 0.28f};
}

constexpr float LONGEST = 2160;

}

// ---- Setting up

void MG003_Saute_Main::loadTemplates()
{
    const SauteInfo& info = t_SauteInfoTbl[m_iMgParameter];
    m_resUseTool = needTemplate(_Felmoch_Folder::COM_TOOL_PROP + (info.tool == SauteInfo::POT ? "tool_nabe_00_00" : "tool_frypan_00_00"));

    m_Slots.resize(size_t(countOf(info)));
    for (size_t slot = 0; slot < m_Slots.size(); ++slot) {
        m_Slots[slot].model   = needTemplate(pathOf(info.rows[slot].food));
        m_Slots[slot].picture = MG_Icon::LoadMGIconResource(info.rows[slot].food.icon);
    }
    if (info.isSeasoned)
        for (const char* name : {"ingred_tool_bin_000_Sio", "ingred_tool_bin_001_Kosho"})
            m_resInIngreds.push_back(needTemplate(_Orlundi_Folder::PUT_INGRED + name));

    SoundManager::loadSE(m_seYakuInto);
    SoundManager::loadSE(SE::SE_KYOTSU_YAKU_ONESHOT_CHU);
}

void MG003_Saute_Main::InitSet()
{
    const bool isPot = t_SauteInfoTbl[m_iMgParameter].tool == SauteInfo::POT;
    m_objPan         = copy(m_resUseTool, m_objMainParent, isPot ? c_vec3InitToolPosition_nabe : c_vec3InitToolPosition_Pan);

    if (isPot) {
        const auto view = ktModel_CameraMain::Get_CameraInfoMove();    // the camera may still be on its way there
        ktModel_CameraMain::Set_MoveCameraInfo_MG(view.m_vec3Pos + c_vec3CameraOfs_nabe, c_vec3CameraRotation_nabe, view.m_fLen);
    }

    claimItem(foodItem(m_iMgParameter), {}, c_vec3ItemPosition);
    claimItem(isPot ? "MENU_GameSelect_nabe00" : "MENU_GameSelect_Frypan00", {m_objPan}, c_vec3ToolPosition);
}

void MG003_Saute_Main::prepareStage()
{
    m_cmpLinkedYaji->CellLineScale_Per(c_fYajiScale, c_fYajiScale, c_fYajiScale);
    m_cmpLinkedSaibashi->SetYaji(m_cmpLinkedYaji);
    setStove(_EFF_CONRO_POW_DEF::_EFF_CONRO_POW_MIDDLE);
    SoundManager::playLoopSE(m_seYakuLoop);
}

void MG003_Saute_Main::PreGameMain()
{
    if (!isStageReady()) return;

    m_cmpOil = m_objPan->getBelow<tool_frypan_00_00_maku_00>();
    m_cmpOil->object->setActive(true);
    task_CellFade::EntryTask_Kill(m_cmpOil->object, eCELLFADE_TYPE::SCALE, eCELLFADE_MODE::IN, c_fOilAppFrame);
    task_Func::Entry_Frame(object, c_fOilAppFrame, {this, [this] { m_cmpOil->enabled = true; }});

    makeEndIcon();
    endOpening(c_iProc_Play);
}

void MG003_Saute_Main::makeEndIcon()
{
    m_cmpEndIcon = MG_Icon::GetComponent(MG_Icon::Entry(m_resIcon, m_objMainParent2D, MG_Icon::s_EndSwitchPos));
    m_cmpEndIcon->SetIntoIcon(m_resIconEnd);
    m_cmpEndIcon->SetIntoIconScale(c_fEndIconScale, c_fEndIconScale);
    m_cmpEndIcon->SetIntoIconExpandEnable(false);
    m_cmpEndIcon->SetType(_MG_ICON_TYPE_NOT_PUSH);
    m_cmpEndIcon->DimWhileLocked();
    m_cmpEndIcon->SetJustTouch();
}

// ---- The column of icons, each with its meter

void MG003_Saute_Main::JustStart()
{
    const int half = GetUseIngredNum() / 2;
    float     top  = c_fIconYCenter + c_fIconYCenterOfsOne;
    if (GetUseIngredNum() > 1) top = c_fIconYCenter + c_fIconHeight * (float(half) - (half % 2 == 0 ? 0.5f : 0));

    for (int slot = 0; slot < GetUseIngredNum(); ++slot) CreateIngredIcon(slot, top - c_fIconHeight * float(slot));
}

void MG003_Saute_Main::CreateIngredIcon(int no, float y)
{
    Slot&       slot  = m_Slots[no];
    const float max   = t_SauteInfoTbl[m_iMgParameter].rows[no].max;
    const Bands zones = bands();

    slot.icon = MG_Icon::GetComponent(MG_Icon::Entry(m_resIcon, m_objAnchor, {c_fIconX, y, defineApl::Z_MG_ICON}));
    slot.icon->SetIntoIcon(slot.picture);
    slot.icon->SetIntoIconBodyScale(c_fIconBodyScale);
    slot.icon->SetIntoIconScale(c_fIconScale, c_fIconScale);
    slot.icon->SetColliderSize(c_vec2IconTouch.x, c_vec2IconTouch.y);
    slot.icon->SetType(_MG_ICON_TYPE_NOT_PUSH);
    slot.icon->DimWhileLocked();
    slot.enableFrame = no == 0 ? 0 : zones.blue * (t_SauteInfoTbl[m_iMgParameter].rows[0].max - max);

    slot.meter = m_cmpLinkedMeters[no];
    slot.meter->object->setParent(m_objAnchor);
    slot.meter->object->position = {c_fIconX, y + c_fIconMeterOffsetY, slot.meter->object->position.z};
    slot.meter->SetMaxAndBlink(int(LONGEST * c_fIcomMeterParaDiff));

    const float share = max / LONGEST / c_fIcomMeterParaDiff;
    slot.meter->SetYellow(zones.yellow * share, zones.yellowWidth * share);
    slot.meter->SetBlue(zones.blue * share, zones.blueWidth * share);
    slot.meter->UseMeterIcon();
    slot.meter->FadeIn(MG_Meter::METER_FADE_DEF);
}

// ---- The play

int MG003_Saute_Main::GetUseIngredNum() const { return int(m_Slots.size()); }

bool MG003_Saute_Main::IsWaitingForTap(int slot) const
{
    return m_Slots[slot].icon && !m_Slots[slot].ingred && m_Slots[slot].icon->GetIconType() == _MG_ICON_TYPE_PUSH_AND_WAIT;
}

bool MG003_Saute_Main::IsAllInBlue() const
{
    return std::ranges::all_of(m_Slots, [](const Slot& slot) { return slot.ingred && slot.ingred->IsInBlue(); });
}

void MG003_Saute_Main::playStep()
{
    switch (m_iProc) {
    case c_iProc_Play: play(); break;
    case c_iProc_EndWait:
        if (countTo(m_fWaitCounter, c_fEndWaitFrame)) endAction(c_iProc_End);
        break;
    case c_iProc_LastLook:
        if (countTo(m_fWaitCounter, c_fFrm_LastLook)) endAction(c_iProc_End);
        break;
    }
}

void MG003_Saute_Main::play()
{
    CheckSautePoint();
    CheckIntoIngredIcon();
    CheckIntoIngredIconEnable();
    CheckScorchIngred();
    CheckEndIconExpand();
    CheckSmokeChanger();
    CheckIntoInIngred();
    pointAtNextIcon();

    if (m_bSmokeChanged) {
        clearScreen();
        beginAction(c_iProc_EndWait);
    } else if (m_cmpEndIcon->pCheckIntoIcon()) {
        ringBell();
    }
}

void MG003_Saute_Main::CheckSautePoint()
{
    for (Slot& slot : m_Slots) {
        if (!slot.ingred) continue;

        const float point = slot.ingred->GetSautePoint(), max = slot.ingred->GetSautePointMax();
        slot.meter->blinkSet(slot.ingred->IsInBlue());
        if (slot.ingred->IsInBlue()) slot.meter->blinkSet(int(point), true);
        slot.meter->SetTarget(int(slot.ingred->IsDoneThrough() ? max * c_fIcomMeterParaDiff : point), c_iIconMeterMode);
    }
}

void MG003_Saute_Main::CheckIntoIngredIcon()
{
    for (int slot = 0; slot < GetUseIngredNum(); ++slot)
        if (m_Slots[slot].icon->pCheckIntoIcon()) addIngred(slot);
}

void MG003_Saute_Main::addIngred(int no)
{
    const SauteInfo::Row& row   = t_SauteInfoTbl[m_iMgParameter].rows[no];
    const Bands           zones = bands();

    const auto ingred = copy(m_resIngredMain, m_objMainParent, vec3(0))->need<MG003_Saute_Ingred>();
    ingred->SetIngred(m_Slots[no].model, row.food.collider, row.food.isBent);
    ingred->SetSautePointMax(row.max);
    ingred->SetSauteYellowAndBlue(zones.yellow, zones.blue);
    m_Slots[no].ingred = ingred;

    if (m_iIntoNum++ == 0) {
        m_cmpPtSmoke->SetStart();
        m_cmpOil->enabled = false;
        task_CellFade::EntryTask_Kill(m_cmpOil->object, eCELLFADE_TYPE::SCALE, eCELLFADE_MODE::OUT, c_fOilDisAppFrame);
    }
    m_cmpLinkedYaji->Change(INST_IN);
    m_cmpLinkedSaibashi->SetAppYaji(true);
    showNames();

    SoundManager::playSE(c_seButtonTouch);
    SoundManager::playSEOnePitch(m_seYakuInto, 1 + 0.06f * float(m_iIntoNum));
}

// The nuts come in all at once, and are named one after the other.
void MG003_Saute_Main::showNames()
{
    MG_IngredName::SetIngredName_RecpeTbl();
    if (m_iMgParameter == NUTS_VARIANT && m_iNameApp++ < c_iNameAppMax)
        task_Func::Entry_Frame(object, c_fFrm_AppNameInterval, {this, [this] { showNames(); }});
}

void MG003_Saute_Main::CheckIntoIngredIconEnable()
{
    if (m_iIntoNum > 0) m_fIntoTimer += ktSysDef::ktCOUNT_UP();

    for (Slot& slot : m_Slots) {
        const bool isLit = slot.icon->GetIconType() == _MG_ICON_TYPE_PUSH_AND_WAIT;
        if (!isLit && m_fIntoTimer >= slot.enableFrame) {
            slot.icon->SetType(_MG_ICON_TYPE_PUSH_AND_WAIT);
            SoundManager::playSE(c_seButtonTouchTiming);
        }
    }
}

// A tapping hand on the first icon that waits.
void MG003_Saute_Main::pointAtNextIcon()
{
    int next = -1;
    for (int slot = GetUseIngredNum() - 1; slot >= 0; --slot)
        if (IsWaitingForTap(slot)) next = slot;
    if (std::exchange(m_iPointedAt, next) == next) return;

    if (next < 0) m_cmpLinkedTouchQ->Change(INST_OUT);
    else m_Slots[next].icon->PointAt(m_cmpLinkedTouchQ);
}

void MG003_Saute_Main::CheckScorchIngred()
{
    for (Slot& slot : m_Slots) {
        if (!slot.ingred) break;
        if (slot.ingred->IsScorchState() || slot.ingred->GetScorchPoint() < c_fScorchLimit) continue;

        slot.ingred->SetForceScorch();
        CheckSautePoint();
        m_cmpPtSmoke->SetPreScorch();
    }
}

bool MG003_Saute_Main::isAllIn() const { return m_iIntoNum == GetUseIngredNum() && m_iIntoInIngred == int(m_resInIngreds.size()); }

void MG003_Saute_Main::CheckEndIconExpand()
{
    if (m_bEndIconExpand || m_iIntoNum == 0) return;

    if (m_cmpEndIcon->GetIconType() == _MG_ICON_TYPE_NOT_PUSH) m_cmpEndIcon->SetType(_MG_ICON_TYPE_PUSH_TO_CLOSE);
    if (!isAllIn()) return;

    m_cmpEndIcon->SetIntoIconExpandEnable(true);
    if (!IsAllInBlue()) return;

    m_bEndIconExpand = true;
    if (zefaGameInfo::GET_MG_RANK() == MG_RANK_DEF::HARD) return;

    markRight(m_objPan)->SetAppMode(_EFF_PT_OX_APP_DEF::_EFF_PT_OX_APP_PT);
    m_cmpEndIcon->PointAt(m_cmpLinkedTouch);
}

void MG003_Saute_Main::CheckSmokeChanger()
{
    const auto isBurnt = [](const Slot& slot) { return !slot.ingred || slot.ingred->IsDoneThrough(); };
    if (m_iIntoNum == 0 || !std::ranges::all_of(m_Slots, isBurnt)) return;

    m_cmpPtSmoke->SetScorch();
    for (const Slot& slot : m_Slots)
        if (slot.ingred) slot.ingred->Toss(c_fLastToss);
    m_bSmokeChanged = true;
}

// Salt, then pepper: both come by themselves.
void MG003_Saute_Main::CheckIntoInIngred()
{
    if (m_iIntoNum < GetUseIngredNum() || m_iIntoInIngred == int(m_resInIngreds.size())) return;
    if (!countTo(m_fInIngredWaitCounter, c_fFrm_PreInIngred)) return;

    if (!m_cmpInIngred) {
        m_cmpInIngred = MG_InIngredAnim::Entry(m_resInIngreds[m_iIntoInIngred], c_vec3Pos_InIngred);
        m_cmpInIngred->Set_Speed(c_fSpd_InIngred);
        MG_IngredName::SetIngredName_RecpeTbl();
    } else if (m_cmpInIngred->IsEnd()) {
        std::exchange(m_cmpInIngred, {})->Release();
        ++m_iIntoInIngred;
    }
}

// ---- Over

void MG003_Saute_Main::ringBell()
{
    SoundManager::playSE(c_seButtonSwitchEnd);
    setStove(_EFF_CONRO_POW_DEF::_EFF_CONRO_POW_NONE);
    clearScreen();

    const auto seen = ktMoveCamera::GetCameraData(p_Camera);
    ktMoveCamera::Entry_Kill(p_Camera, c_fLastDistance, {c_vec3ToolPosition.x, seen.m_Vec3Pos.y, seen.m_Vec3Pos.z}, seen.m_Vec3Rot,
                             c_fFrm_LastCameraMove);
    for (const Slot& slot : m_Slots)
        if (slot.ingred) slot.ingred->Toss(c_fLastToss);
    if (IsAllInBlue()) m_cmpLinkedAreaKira->SetExecute();
    beginAction(c_iProc_LastLook);
}

void MG003_Saute_Main::clearScreen()
{
    m_cmpLinkedSaibashi->SetEnd();
    m_cmpLinkedTouch->Change(INST_OUT);
    m_cmpLinkedTouchQ->Change(INST_OUT);
    m_cmpEndIcon->CloseIntoIcon();
    for (const Slot& slot : m_Slots) {
        if (slot.ingred) slot.ingred->SetEnd();
        slot.icon->CloseIntoIcon();
        slot.meter->FadeOut(MG_Meter::METER_FADE_DEF);
    }
}

void MG003_Saute_Main::ResultSet()
{
    using enum MINIGAMESCORE;

    if (m_bSmokeChanged) {
        zefaGameInfo::SET_MG_ENDCOND(MINIGAME_ENDCOND_DEF::KOGE);
        return _GameMainCommon::GameResult(BAD_ZERO);
    }
    if (GetUseIngredNum() > 1) {
        const auto done = std::ranges::count_if(m_Slots, [](const Slot& slot) { return slot.ingred && slot.ingred->IsInBlue(); });
        return _GameMainCommon::GameResult(gradeByThirds(int(done), GetUseIngredNum()));
    }
    const auto ingred = GetIngred(0);
    if (!ingred || ingred->IsDoneThrough()) return _GameMainCommon::GameResult(BAD_ZERO);

    const float share  = ingred->GetSautePoint() / ingred->GetSautePointMax();
    const float yellow = bands().yellow;
    _GameMainCommon::GameResult(ingred->IsInBlue() ? GOOD : share >= yellow ? NORMAL : share >= yellow / 2 ? BAD : BAD_ZERO);
}
