/*
 * Counts taps on the sieve until COMMAND_MAX is reached, while the powder in it shrinks and the
 * heap in the bowl grows. play() runs sift() each frame of the player's turn; when that ends with
 * s_ClearNum still too low, the sieve has tipped over, and flyOff() plays the mishap and brings it
 * back before sifting goes on. The count outlives such flights. The tilt itself lives in
 * s_ItemTask, which Load() must set before anything else here runs.
 */
#include "game/MG/MG097/MG097_PowderSpirit.hpp"
#include "engine/content/Filled.hpp"
#include "game/Common/Meter/MG_Meter.hpp"
#include "game/Common/Yaji/MG_Line.hpp"
#include "game/Common/eff/eff_EF_touch_00.hpp"
#include "game/Common/eff/eff_PT_Common.hpp"
#include "game/Common/tool/MG_IngredMove.hpp"
#include "game/Common/tool/Tool.hpp"
#include "game/MG/Common/MG_IngredName.hpp"
#include "game/MG/Common/VariantFiles.hpp"
#include "game/MG/Common/springBack.hpp"
#include "game/MG/MG097/MG097_PowderSpirit_Tool.hpp"
#include "game/MG/frames/pourIn.hpp"
#include "game/Sound/SoundManager.hpp"
#include "game/input/ktCommon.hpp"
#include "game/input/ktInput.hpp"
#include "game/model/ktModel_CameraMain.hpp"
#include "game/model/ktModel_Matrix.hpp"
#include "game/model/ktMoveCamera.hpp"
#include "game/tasks/Counting.hpp"

CONTENT(MG097_PowderSpirit, inherited<MG_RoutineMain>, positive(COMMAND_MAX), NEXT_IN_CNT, START_END_CAMERA_CNT, FUTTOBI_ANIM_CNT,
        BEAT_YAJI_RESET_CNT, END_CAMERA_CNT, END_WAIT_CNT, START_KONA_POS, PILE_Y, PILE_START, PILE_END, INIT_ANIM_CAMERA_DATA,
        BOWL_CAMERA_DATA, END_CAMERA_DATA, p_Bowl, p_SieveObj, p_Watcher, p_PowderedWatcher, p_MeterTask);

namespace {

const VariantFiles VARIANTS("MG/097/MG097_", {0, 1, 2, 3});
constexpr auto     POWDER = eEFF_POWDER_TYPE::_01_00;
constexpr auto     CLOUD  = eEFF_POWDER_TYPE::_11_10;
constexpr auto     SMOKE  = eEFF_SMOKE_TYPE::_13_00;

}

// ---- Setting up

void MG097_PowderSpirit::Load()
{
    s_ItemTask      = copyOnto(VARIANTS.load(VARIANTS.played()), p_SieveObj)->need<MG097_PowderSpirit_Tool>();
    s_PartKona      = effPT_Powder_EX::Load(POWDER);
    s_PartCloud     = effPT_Powder_EX::Load(CLOUD);
    s_PartSmoke     = effPT_Smoke_EX::Load(SMOKE);
    p_TouchParticle = eff_PT_Common::LoadCustomEffect(eRES_EFF_CUSTOM_EFFECT::pPT_EF_touch_00);
    for (int side = 0; side < 2; ++side) s_YajiData_Beat.push_back(MG_Line::EntryWithObject(object, MG_Line::Load(MG_LINE_PAT_TOUCH)));
    // With nothing to pour in, the view starts at the bowl at once; else it starts at the sieve,
    // and opening() moves it down after the last powder.
    ktModel_CameraMain::Set_MoveCameraInfo_MG(s_ItemTask->p_StartAnimKona.empty() ? BOWL_CAMERA_DATA : INIT_ANIM_CAMERA_DATA);
}

void MG097_PowderSpirit::InitSet()
{
    const Ref<Object> pile = s_ItemTask->p_BowlKonaObj;
    // Taken out of the sieve, so that the heap doesn't tip, bob or fly off with it. The place is
    // set afterwards because it is meant relative to the bowl.
    pile->moveInto(p_Bowl);
    pile->position = {0, PILE_Y, 0};

    if (s_ItemTask->p_StartAnimKona.empty()) return claimFood(VARIANTS.played(), p_SieveObj);

    // Hides all powders in the sieve; opening() shows them one by one as they are poured.
    s_ItemTask->SetKonaNum(0);
    sendFoodUp(VARIANTS.played(), p_SieveObj);
}

void MG097_PowderSpirit::setUpStart()
{
    // Read only here, since a scene may change COMMAND_MAX. It must be positive, as countTap() and
    // growPile() divide by it.
    CLEAR_MAX = COMMAND_MAX;
    p_MeterTask->SetMaxAndBlink(COMMAND_MAX);
}

Routine MG097_PowderSpirit::opening()
{
    if (s_ItemTask->p_StartAnimKona.empty()) {
        MG_IngredName::SetIngredName_RecpeTbl();
        co_return;
    }
    int come = 0;
    for (const Template<>& powder : s_ItemTask->p_StartAnimKona) {
        co_await pourIn(powder, START_KONA_POS, object);
        // Raised after the pouring, so a powder shows in the sieve once its stream has ended: the
        // first one makes come 1 and shows number 0.
        s_ItemTask->SetKonaNum(++come);
        co_await frames(NEXT_IN_CNT);
    }
    ktMoveCamera::Entry_Kill(p_Camera, BOWL_CAMERA_DATA, START_END_CAMERA_CNT);
}

// ---- Play

Routine MG097_PowderSpirit::play()
{
    co_await playerTo([this] { return sift(); });
    // sift() ends for two reasons, and the count tells them apart. A tap that tips the sieve over
    // isn't counted, so both can't happen at once.
    while (s_ClearNum < COMMAND_MAX) {
        co_await flyOff();
        co_await playerTo([this] { return sift(); });
    }
    co_await finish();
}

bool MG097_PowderSpirit::sift()
{
    s_BeatYajiResetCnt = std::max(s_BeatYajiResetCnt - ktSysDef::ktCOUNT_UP(), 0.f);
    // Called in every frame once the wait is over; showGuides() ignores repeats. The wait starts
    // at 0, so the guides are there from the first frame.
    if (s_BeatYajiResetCnt == 0) showGuides(true);
    if (!ktCommon::chkTPcellJust(p_SieveObj)) return false;

    const vec3 finger = ktInput::GetTpDatJust().m_vec3Touch;
    s_ItemTask->SetTouch(ktModel_Matrix::Get_ScreenTranse(finger.x, finger.y).x < 0);    // +x is on the left there
    // Asked after SetTouch(), which may just have started the flight, and before countTap(), so
    // the fatal tap adds nothing to the heap.
    if (s_ItemTask->CheckFuttobiAnim()) return true;
    countTap();
    return s_ClearNum >= COMMAND_MAX;
}

void MG097_PowderSpirit::countTap()
{
    constexpr int   GLIDING = 2, PUFFS = 4;
    constexpr float GRAINS = 1.4f;

    showGuides(false);
    // Each counted tap starts the wait anew, so the guides return only after a pause of 180
    // frames, or 3 seconds.
    s_BeatYajiResetCnt = BEAT_YAJI_RESET_CNT;
    eff_EF_touch_00::SetInit(p_TouchParticle, 0);
    for (const float side : {-4.f, 0.f, 4.f})
        effPT_Powder_EX::Entry(s_PartKona, object, POWDER, s_ItemTask->p_CommandKona, eEFF_POWDER_MOVE_PAT::DEF,
                               p_SieveObj->position + vec3(side, 0, 0), true)
            ->scale = vec3(GRAINS);
    SoundManager::playSEOnePitch(SE::SE_KYOTSU_KOSURI_ARAI, _GameMainCommon::climb());

    // Whole-number division makes four steps of the count, and a cloud rises whenever a tap enters
    // a new one. With 90 taps that is at 23, 45, 68 and 90: 4 * 22 / 90 is 0, but 4 * 23 / 90 is
    // 1.
    const int before = PUFFS * s_ClearNum++ / COMMAND_MAX;
    if (PUFFS * s_ClearNum / COMMAND_MAX != before) puff(p_Bowl->position + vec3(0, PILE_Y, 0));
    p_MeterTask->SetTarget(s_ClearNum, GLIDING);
    growPile();
}

void MG097_PowderSpirit::growPile()
{
    // What the sieve loses, the heap gains. At 45 of 90 taps the heap is halfway from PILE_START
    // to PILE_END, 0.75 by default, and the powder is half as high. At the last tap the ratio is
    // exactly 1, and the powder is hidden.
    const float       ratio = float(s_ClearNum) / float(COMMAND_MAX);
    const vec3        size  = glm::mix(PILE_START, PILE_END, ratio);
    const Ref<Object> pile  = s_ItemTask->p_BowlKonaObj;
    pile->setActive(true);
    // Starts a little too wide and too low, then settles at the new size: from 0.75, that is 0.795
    // wide and 0.66 high.
    springBack(pile, size * vec3(1.06f, 0.88f, 1.06f), size);
    s_ItemTask->SetScaleYRatio(1 - ratio);
}

void MG097_PowderSpirit::puff(vec3 place)
{
    effPT_Powder_EX::Entry(s_PartCloud, object, CLOUD, s_ItemTask->p_CommandKona, eEFF_POWDER_MOVE_PAT::SCALE_BIG_WIDE, place, true);
    effPT_Smoke_EX::Entry(s_PartSmoke, object, SMOKE, s_ItemTask->p_SmokeColor, eEFF_SMOKE_APP_PAT::_SPREAD_BIG, place);
}

void MG097_PowderSpirit::showGuides(bool in_Show)
{
    // Only a change gets past here, so marks aren't started again in each frame or sent out twice.
    if (std::exchange(s_BeatYajiFlag, in_Show) == in_Show) return;
    for (int side = 0; side < 2; ++side) {
        if (in_Show) s_YajiData_Beat[side]->Line_MdlFollowOfs(p_SieveObj, s_ItemTask->GetPowderSpiritYajiPos(side == 1), MG_LINE_PAT_TOUCH);
        else s_YajiData_Beat[side]->Change(INST_OUT);
    }
}

// All that sits by gets its share of the powder.
Routine MG097_PowderSpirit::flyOff()
{
    showGuides(false);
    SoundManager::playSE(SE::SE_KYOTSU_TAISHOU_KOWARE);
    for (const float side : {-8.f, 0.f, 8.f}) puff(p_SieveObj->position + vec3(side, 0, 0));
    markMishap(p_Bowl);
    // Swapped at the first flight only. From the second on, the powdered one is already there and
    // just springs.
    if (p_Watcher->active()) {
        puff(p_Watcher->position);
        p_Watcher->setActive(false);
        p_PowderedWatcher->setActive(true);
    }
    springBack(p_PowderedWatcher, SQUASHED * p_PowderedWatcher->scale, p_PowderedWatcher->scale);
    // Meanwhile the sieve's own frame() carries it away.
    co_await frames(FUTTOBI_ANIM_CNT);

    // Ends the flight and levels the sieve before it hops in. Otherwise frame() would carry it on,
    // and the next tap would count as tipping over again.
    s_ItemTask->SetNextIn();
    SoundManager::playSE(SE::SE_CF1_KYOTSU_FADE_IN);
    const auto hop = MG_IngredMove::Entry(p_SieveObj, eINGRED_MOVE_MODE::IN);
    co_await until([hop] { return hop->Get_End(); });
    hop->Release();
    // Lets the guides appear in the next frame of sift() instead of after the usual wait.
    s_BeatYajiResetCnt = 0;
}

Routine MG097_PowderSpirit::finish()
{
    showGuides(false);
    markRight(p_Bowl);
    const auto hop = MG_IngredMove::Entry(p_SieveObj, eINGRED_MOVE_MODE::OUT);
    ktMoveCamera::Entry_Kill(p_Camera, END_CAMERA_DATA, END_CAMERA_CNT);
    co_await until([hop] { return hop->Get_End(); });
    hop->Release();
    // Hidden only once the hop is over, as it would vanish in mid-air otherwise.
    p_SieveObj->setActive(false);
    sparkle();
    co_await frames(END_WAIT_CNT);
}
