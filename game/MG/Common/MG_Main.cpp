#include "game/MG/Common/MG_Main.hpp"
#include "engine/look/Camera.hpp"
#include "engine/look/Renderer.hpp"
#include "engine/particles/ParticleSystem.hpp"
#include "game/Common/eff/eff_PT_CircleKira.hpp"
#include "game/Common/eff/eff_PT_Common.hpp"
#include "game/Common/eff/eff_PT_ox.hpp"
#include "game/Menu/GameSelect/Menu_GameSelect_Item.hpp"
#include "game/Sound/SoundManager.hpp"
#include "game/core/defineApl.hpp"
#include "game/core/ktDebug.hpp"
#include "game/core/ktFileIO.hpp"
#include "game/gameflow/_MenuSystem.hpp"
#include "game/gameflow/zefaGameContorl.hpp"
#include "game/gameflow/zefaGameInfo.hpp"
#include "game/input/ktInput.hpp"
#include "game/kitchen/zefaKitchen.hpp"
#include "game/model/ktModel_CameraMain.hpp"
#include "game/model/ktModel_Matrix.hpp"
#include "game/model/ktMoveCamera.hpp"
#include "game/model/ktScreenUtil.hpp"
#include "game/tasks/task_KitchenSwitch.hpp"

CONTENT(MG_Main, GameStatusFlag);

using enum MINIGAMESCORE;

static constexpr auto RIGHT = eRES_EFF_CUSTOM_EFFECT::pPT_OK_HEART_00_00, WRONG = eRES_EFF_CUSTOM_EFFECT::pPT_NG_SMOKE_00_00,
                      MISHAP = eRES_EFF_CUSTOM_EFFECT::pPT_Gusha, TWINKLES = eRES_EFF_CUSTOM_EFFECT::pPT_CircleKira;

void MG_Main::created()
{
    _GameMainCommon::SetGameMain_Obj(this);

    m_objMainParent = object->parent();
    if (!m_objMainParent) return ktDebug::Warning("m_objMainParent is null!!!");

    if (const auto control = zefaGameContorl::GetComp_MGMain(m_objMainParent)) m_objMainParent2D = control->GetObj_MGMain_2D();
    if (!m_objMainParent2D) ktDebug::Warning("m_objMainParent2D is null!!!");
}

void MG_Main::ResultSet() { _GameMainCommon::GameResult(BAD_ZERO); }

// ---- Loading and setting up

int MG_Main::variant(int highest)
{
    const int wanted = zefaGameInfo::MG_GET_GAMEPARANUM();
    if (wanted >= 0 && wanted <= highest) return wanted;

    ktDebug::Warning("para [ {} ] is Over!!!", wanted);
    return 0;
}

Template<> MG_Main::needTemplate(std::string_view path)
{
    if (const Template<> found = ktFileIO::Load(path)) return found;

    ktDebug::Error("The template \"{}\" is missing.", path);
    return ktFileIO::Load(_pardel_Folder::MG + "nothing");
}

void MG_Main::setQuota(int max)
{
    if (!MG_Count::isLoaded()) MG_Count::Load(m_objMainParent2D);
    MG_Count::SetInit(max);
}

// ---- Food and tools from the kitchen

std::string MG_Main::foodItem(int number)
{
    return fmt::format("MENU_GameSelect_{:03}_{:02}", zefaGameInfo::MG_GET_GAMENUM_TRUE(), number);
}

Ref<Object> MG_Main::claimItem(std::string_view name, const List<Ref<Object>>& models, vec3 place, vec3 angles, vec3 scale)
{
    const Template<>  spare = Menu_GameSelect_Item::LoadObjItem(_Vexa_Folder::MGSELECT_ITEM + name);
    const Ref<Object> item  = Menu_GameSelect_Item::EntryObjItem(name, int(models.size()), spare);
    if (!item) return {};

    for (int slot = 0; slot < std::ssize(models); ++slot) Menu_GameSelect_Item::SetObjItem_Start(item, slot, models[slot]);
    Menu_GameSelect_Item::RunObjItem(item, place, angles, scale);
    m_objItems.push_back(item);
    return item;
}

void MG_Main::sendFoodUp(int number, Ref<Object> over)
{
    constexpr vec3 ABOVE{0, 60, 0};

    claimItem(foodItem(number), {}, over->worldPosition() + ABOVE);
}

bool MG_Main::haveItemsLanded() const
{
    return std::ranges::all_of(m_objItems, [](const Ref<Object>& item) { return !item || Menu_GameSelect_Item::IsObjItem_End(item); });
}

bool MG_Main::isStageReady() const { return _MenuSystem::GET_CURTAIN_STATUS() != CURTAIN_MODE::NONE && haveItemsLanded(); }

// ---- Playing and ending

void MG_Main::holdTimeUp(bool isBusy)
{
    if (isBusy) _GameMainCommon::SetTimeEndNGTimingCntOne();
    else _GameMainCommon::ClearTimeEndNGTimingCnt();
}

MINIGAMESCORE MG_Main::gradeByHalves(int count, int max)
{
    if (count >= max) return GOOD;
    return count > 0 && count >= max / 2 ? NORMAL : BAD;
}

MINIGAMESCORE MG_Main::gradeByThirds(int count, int max)
{
    if (count >= max) return GOOD;
    if (count >= 2 * max / 3) return NORMAL;
    return count >= max / 3 ? BAD : BAD_ZERO;
}

int MG_Main::rankNo()
{
    const MG_RANK_DEF rank = zefaGameInfo::GET_MG_RANK();
    return rank == MG_RANK_DEF::EASY ? 0 : rank == MG_RANK_DEF::HARD ? 2 : 1;
}

// ---- Marks

vec3 MG_Main::seenAt(Ref<Object> food, vec2 offset)
{
    constexpr float MARGIN = 90, QUOTA_ROW = 60;    // half a mark, and what lies along the top

    const Ref<Camera> screen = ktModel_Camera::GetCamera(eMODEL_CAMERA_DEF::e2D_COM);
    const vec2        edge   = vec2(screen->aspect(), 1) * screen->halfHeight - MARGIN;
    const vec2        seen   = vec2(ktModel_Matrix::placeOn(screen, food)) + offset;
    return {glm::clamp(seen, -edge, edge - vec2(0, QUOTA_ROW)), defineApl::Z_EFF};
}

vec3 MG_Main::touchedAt(vec3 place)
{
    const vec3 finger = ktInput::GetTpDat().m_vec3Touch;
    return ktScreenUtil::ktGetPointOfWorld(ktModel_CameraMain::Get_clsCamera(), finger.x, finger.y, place).m_vec3HitPosition;
}

Ref<eff_PT_ox> MG_Main::markRight(Ref<Object> food, vec2 offset)
{
    return eff_PT_ox::EntryEff_Heart(eff_PT_Common::LoadCustomEffect(RIGHT), seenAt(food, offset));
}

Ref<eff_PT_ox> MG_Main::markWrong(Ref<Object> food, vec2 offset)
{
    return eff_PT_ox::EntryEff_Heart(eff_PT_Common::LoadCustomEffect(WRONG), seenAt(food, offset));
}

Ref<eff_Gusha> MG_Main::markMishap(Ref<Object> food, vec2 offset, eEF_GUSHA_DIRECT side)
{
    return eff_Gusha::Entry(eff_PT_Common::LoadCustomEffect(MISHAP), seenAt(food, offset), eff_Gusha::EFF_FRAME_DEF, side);
}

Ref<eff_PT_CircleKira> MG_Main::sparkle(vec2 size, vec2 place)
{
    return eff_PT_CircleKira::Entry(eff_PT_Common::LoadCustomEffect(TWINKLES), place.x, place.y, size.y, size.x);
}

Ref<eff_PT_CircleKira> MG_Main::sparkleRound(Ref<Object> food, vec2 size)
{
    const auto ring = sparkle(size, seenAt(food));
    ring->SetDispFace();
    return ring;
}

// ---- The stove

Ref<task_KitchenSwitch> MG_Main::stove() { return zefaKitchen::Get_SwitchComponent(); }

void MG_Main::setStove(_EFF_CONRO_POW_DEF power)
{
    if (const auto knob = stove()) knob->SetNowPowerDirect(power);
}

// ---- Leaving the kitchen as it was found

void MG_Main::takeKitchen()
{
    m_objCamera      = ktModel_CameraMain::Get_GameObj();
    p_Camera         = ktModel_CameraMain::Get_clsCamera();
    m_bWasMultiTouch = ktInput::getMultiTouchMode();

    for (const auto mark : {RIGHT, WRONG, MISHAP, TWINKLES})
        eff_PT_Common::LoadCustomEffect(mark);    // now, and not in the middle of the play
}

// Between Load() and InitSet(): what an item from the kitchen turns into would be seen for one frame before it is claimed.
void MG_Main::hideStage()
{
    if (!m_objMainParent) return;

    for (const Ref<Renderer>& look : m_objMainParent->getAllBelow<Renderer>(Among::ACTIVE))
        if (hide(*look)) m_Hidden.push_back(look);
}

// Not an effect that the game has stopped: shown again, it would play.
bool MG_Main::hide(Renderer& look)
{
    const auto effect = dynamic_cast<ParticleSystem*>(&look);
    return !(effect && effect->isStopped()) && std::exchange(look.enabled, false);
}

void MG_Main::showStage()
{
    for (const Ref<Renderer>& look : std::exchange(m_Hidden, {}))
        if (look) look->enabled = true;
}

// Whatever still sizzles or whirs. The clock ticks on until the finish banner comes.
void MG_Main::quieten()
{
    constexpr float FADE_SECONDS = 0.4f;

    for (const SE loop : SoundManager::loopsOnAir())
        if (!MoveClock::isTicking(loop)) SoundManager::stopSE(loop, FADE_SECONDS);
}

// Sounds, stove and camera outlive the scene.
void MG_Main::leaveKitchen()
{
    for (const SE loop : SoundManager::loopsOnAir()) SoundManager::stopSE(loop);
    setStove(_EFF_CONRO_POW_DEF::_EFF_CONRO_POW_NONE);

    if (m_objCamera)
        for (const auto& move : m_objCamera->getAll<ktMoveCamera>()) move->Release(false);
    ktMoveCamera::Set_CameraOfs(vec3(0));

    if (m_bWasMultiTouch) ktInput::enableMultiTouchMode();
    else ktInput::disableMultiTouchMode();
}
