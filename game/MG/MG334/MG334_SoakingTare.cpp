#include "game/MG/MG334/MG334_SoakingTare.hpp"
#include "engine/content/Filled.hpp"
#include "game/Common/Yaji/MG_Line.hpp"
#include "game/Common/eff/effPT_Ripple_EX.hpp"
#include "game/Common/eff/effPT_Sibuki_EX.hpp"
#include "game/Common/tool/MG_IngredMove.hpp"
#include "game/Common/tool/tool_kusi_02.hpp"
#include "game/Common/tool/tool_tubo_00.hpp"
#include "game/MG/Common/FoodScorch.hpp"
#include "game/MG/Common/hopInto.hpp"
#include "game/MG/Common/springBack.hpp"
#include "game/Sound/SoundManager.hpp"
#include "game/core/ktSysDef.hpp"
#include "game/input/ktTouchCheck_Line.hpp"
#include "game/model/ktMoveCamera.hpp"
#include "game/tasks/Counting.hpp"
#include "game/tasks/task_IngredIn.hpp"

#include <cmath>

CONTENT(MG334_SoakingTare, inherited<MG_RoutineMain>, filled(SoaingTareMoveCommandCnt), SOAKING_TARE_COMMAND_CNT_MAX,
        SOAKING_TARE_RETURN_CNT, SOAKING_TARE_DOWN_NG_CNT, SOAKING_TARE_WAVE_ANIM_CNT, SOAKING_TARE_OK_WAIT_CNT,
        SOAKING_TARE_INSUFFICIENT_NG_WAIT_CNT, Hand_WaterY, NGAnimY, SKEWER_SIZE, SMALL_SIZE, COATED, DipCameraData, EndCameraData,
        KusiFileData, IngredData, TuboObj, HandObj, HoldObj, SoiledObj, filled(RawPlaces), DonePlaces);

namespace {

constexpr int PLACES = MG334_SoakingTare::ONE_KUSI_INGRED_NUM;

// What is on the skewers, from the hand to the tip; they take turns.
constexpr int SoaingTareIngredPatarn[][PLACES] = {{2, 0, 1, 3}, {0, 1, 0, 1}, {0, 0, 0, 0}};

constexpr vec3 UPWARDS{0, 180, 0};           // of the arrow
constexpr vec3 BESIDE_SKEWER{270, 60, 0};    // on the screen, on the left

constexpr float TOP_OF_FIRST = 5.2f, PLACE_STEP = 4.8f;    // below the hand

void spill(Ref<Object> at, eEFF_SIBUKI_TYPE kind)
{
    effPT_Sibuki_EX::Entry(effPT_Sibuki_EX::Load(kind), {}, kind, eEFF_SIBUKI_COLOR::TARE, eEFF_SIBUKI_MOVE_PAT::DEF, at->worldPosition(),
                           true);
}

}

// ---- Setting up

void MG334_SoakingTare::InitSet()
{
    s_WaterY = TuboObj->GetWaterPosObj()->worldPosition().y;
    loadGuide(MG_LINE_PAT_YAJI_S);
    for (int number = 0; number < CLEAR_MAX; ++number) s_Skewers.push_back(makeSkewer(number));
    sendFoodUp(variant(0), RawPlaces.front());
    for (const Ref<Object>& skewer : s_Skewers) skewer->setActive(false);
    claimItem("MENU_GameSelect_tubo_00", {TuboObj->object}, TuboObj->object->worldPosition());
    s_CommandOKCntMax = SoaingTareMoveCommandCnt.front();
    setQuota(CLEAR_MAX);
}

Ref<Object> MG334_SoakingTare::makeSkewer(int number)
{
    const auto skewer     = tool_kusi_02::Entry(KusiFileData, RawPlaces[number], vec3(0));
    skewer->object->scale = vec3(SMALL_SIZE);
    const auto& kinds     = SoaingTareIngredPatarn[number % int(std::size(SoaingTareIngredPatarn))];
    for (int place = 0; place < PLACES; ++place) copy(IngredData[kinds[place]], skewer->GetLocatoObj(place));
    return skewer->object;
}

Routine MG334_SoakingTare::opening()
{
    constexpr float FROM = 45, LENGTH = 14;

    m_View = ktMoveCamera::GetCameraData(p_Camera);
    s_Skewers.front()->setActive(true);
    const auto drop = task_IngredIn::EntryFall(s_Skewers.front());
    run(this, fillStand());
    HandObj->setActive(true);
    MG_IngredMove::Entry(HandObj, eINGRED_MOVE_MODE::IN, {}, FROM, 0, LENGTH)->SetAutoKill();
    co_await until([drop] { return drop->isEnd(); });
    drop->Release();
    co_await take();
}

// The others drop into it after the first, which the hand takes at once.
Routine MG334_SoakingTare::fillStand()
{
    constexpr float APART = 3;

    for (int number = 1; number < CLEAR_MAX; ++number) {
        co_await frames(APART);
        s_Skewers[number]->setActive(true);
        task_IngredIn::EntryKill(s_Skewers[number], task_IngredIn::P_Y_MULTI_START_DEF, SE::SE_NONE);
    }
}

// ---- Play

Routine MG334_SoakingTare::play()
{
    while (s_ClearNum < CLEAR_MAX) {
        if (!s_Skewer) co_await take();
        co_await dip();
        s_IsShown = !s_Pulled || !IsCoated();
        if (!s_Pulled) co_await lose();
        else if (IsCoated()) co_await keep();
        else co_await tryAgain();
    }
    HandObj->setActive(false);
    ktMoveCamera::Entry_Kill(p_Camera, EndCameraData, 30);
    sparkle();
    co_await frames(75);
}

void MG334_SoakingTare::stopPlay()
{
    s_YajiData->Change(INST_OUT);
    if (s_CommandTask) s_CommandTask->ktReleaseLineCommandTask();
}

// The hand fetches the next one from the stand.
Routine MG334_SoakingTare::take()
{
    constexpr float HEIGHT = 12, LENGTH = 24;

    s_Skewer = s_Skewers[s_ClearNum];
    s_IngredTask.clear();
    for (int place = PLACES - 1; place >= 0; --place) s_IngredTask.push_back(s_Skewer->need<tool_kusi_02>()->GetLocatoObj(place));
    co_await hopInto(s_Skewer, HoldObj, HEIGHT, LENGTH, vec3(0), SKEWER_SIZE);
}

// ---- Down

Routine MG334_SoakingTare::dip()
{
    s_Cnt         = 0;
    s_OkIngredNum = 0;
    s_Pulled      = false;
    s_CommandTask = ktTouchCheck_Line::ktSetCheckLineCommandTask_Model(object, HandObj, 90, false);
    ktMoveCamera::Entry_Kill(p_Camera, DipCameraData, float(PLACES) * step());
    co_await playerTo([this] {
        s_Pulled = s_CommandTask->ktCheckLineCommand() == LINE_MOVE_FLAG_COMMAND;
        return s_Pulled || sink();
    });
    stopPlay();
}

// Where the hand is when so many pieces are covered.
float MG334_SoakingTare::handAt(int covered) const
{
    if (covered == 0) return s_WaterY + Hand_WaterY;
    if (covered > PLACES) return s_WaterY + NGAnimY;
    return s_WaterY + SKEWER_SIZE * (TOP_OF_FIRST + PLACE_STEP * float(PLACES - covered));
}

// A child needs a moment to answer.
float MG334_SoakingTare::window() const { return s_CommandOKCntMax * byRank(3.f, 2.5f, 2.f) + byRank(40.f, 15.f, 0.f); }

// From one piece to the next: faster with each good skewer, slower after a lost one.
float MG334_SoakingTare::step() const
{
    constexpr float CHANGES = 0.5f;

    return glm::mix(1.f, s_CommandOKCntMax / SoaingTareMoveCommandCnt.front(), CHANGES) * byRank(26.f, 22.f, 18.f);
}

// It rests at each piece. True: the fingers are next.
bool MG334_SoakingTare::sink()
{
    constexpr float MOVES = 0.45f;

    s_Cnt += ktSysDef::ktCOUNT_UP();
    const float passed = s_Cnt / step();
    const int   from   = std::min(int(passed), PLACES);
    if (from > s_OkIngredNum) cover();
    if (from == PLACES) {
        constexpr float PERIOD = 8, TREMBLES = 0.3f;
        HandObj->position.x = TREMBLES * fullWave(std::fmod(s_Cnt, PERIOD) / PERIOD);
        return s_Cnt >= float(PLACES) * step() + window();
    }
    HandObj->position.y = glm::mix(handAt(from), handAt(from + 1), std::min((passed - float(from)) / MOVES, 1.f));
    return false;
}

void MG334_SoakingTare::cover()
{
    constexpr auto RINGS = eEFF_RIPPLE_TYPE::_00_00;

    showLook(s_IngredTask[s_OkIngredNum++], {vec4(1), COATED}, 1);
    effPT_Ripple_EX::Entry(effPT_Ripple_EX::Load(RINGS), TuboObj->GetWaterPosObj(), RINGS, vec3(0));
    spill(TuboObj->GetWaterPosObj(), eEFF_SIBUKI_TYPE::_02_00);
    SoundManager::playSEOnePitch(SE::SE_KYOTSU_IRERU_MIZU, 1 + 0.12f * float(s_OkIngredNum));
    if (!IsCoated()) return;

    SoundManager::playSEone(SE::SE_JYOUCHU_MARU_HYOUJI);
    if (s_IsShown) s_YajiData->Line360_MdlFollow_3D(HandObj, MG_LINE_PAT_YAJI_S, UPWARDS);
}

// ---- And up

Routine MG334_SoakingTare::moveHand(float y, float length)
{
    const float from = HandObj->position.y;
    for (float count = 0; !countTo(count, length); co_await nextFrame()) HandObj->position = {0, glm::mix(from, y, count / length), 0};
    HandObj->position = {0, y, 0};
}

// The view draws back meanwhile.
Routine MG334_SoakingTare::comeOut(float y)
{
    ktMoveCamera::Entry_Kill(p_Camera, m_View, SOAKING_TARE_RETURN_CNT);
    return moveHand(y, SOAKING_TARE_RETURN_CNT);
}

// It is held up, drips, and goes into the other stand.
Routine MG334_SoakingTare::keep()
{
    constexpr float HEIGHT = 2, LENGTH = 24;

    SoundManager::playSEone(SE::SE_MOYACHI_CHIGIRI_UGOKASU);
    co_await comeOut(handAt(0));
    springBack(s_Skewer, SWOLLEN * SKEWER_SIZE, vec3(SKEWER_SIZE));
    for (const auto& piece : s_IngredTask) spill(piece, eEFF_SIBUKI_TYPE::_18_00);
    markRight(s_IngredTask[1], {120, 0});
    MG_Count::plusMgCnt();
    co_await frames(SOAKING_TARE_OK_WAIT_CNT);

    const int number = s_ClearNum++;
    run(this, hopInto(std::exchange(s_Skewer, {}), DonePlaces[number], HEIGHT, LENGTH, vec3(0), SMALL_SIZE));
    const int level   = (int(SoaingTareMoveCommandCnt.size()) - 1) * s_ClearNum / std::max(CLEAR_MAX - 1, 1);
    s_CommandOKCntMax = SoaingTareMoveCommandCnt[std::min(level, int(SoaingTareMoveCommandCnt.size()) - 1)];
}

// Some are still bare, and shiver.
Routine MG334_SoakingTare::tryAgain()
{
    co_await comeOut(handAt(0));
    _GameMainCommon::SetBouns(eMG_BONUS_PIC_TYPE::_HAYAI, eMG_BONUS_MODE::_MODEL_ANIM_ONLY, BESIDE_SKEWER);
    markMishap(s_IngredTask[s_OkIngredNum]);
    for (int piece = s_OkIngredNum; piece < PLACES; ++piece) springBack(s_IngredTask[piece], {1.4f, 0.8f, 1.4f});
    SoundManager::playSEone(SE::ZEFA4_MGCOM_BOYON);
    co_await frames(SOAKING_TARE_INSUFFICIENT_NG_WAIT_CNT);
}

// The fingers go in and let go. They come out brown, and the hand shakes itself like a wet dog.
Routine MG334_SoakingTare::lose()
{
    constexpr float PERIOD = 10, SHAKES = 4, SPLASHES = 16;
    constexpr int   IN_VIEW = 2;    // pieces that would be covered

    co_await moveHand(handAt(PLACES + 1), SOAKING_TARE_DOWN_NG_CNT);
    SoundManager::playSEone(SE::SE_WINE_MUSHI_KAI_NIEKIRU);
    spill(TuboObj->GetWaterPosObj(), eEFF_SIBUKI_TYPE::_01_00);
    _GameMainCommon::SetBouns(eMG_BONUS_PIC_TYPE::_OSOI, eMG_BONUS_MODE::_MODEL_ANIM_ONLY, BESIDE_SKEWER);
    markMishap(TuboObj->GetWaterPosObj());
    destroy(std::exchange(s_Skewer, {}));
    SoiledObj->setActive(true);
    s_Skewers[s_ClearNum] = makeSkewer(s_ClearNum);
    springBack(s_Skewers[s_ClearNum], vec3(0), vec3(SMALL_SIZE));
    co_await comeOut(handAt(IN_VIEW));

    SoundManager::playSEone(SE::SE_CHANTOKIROU_FAIL);
    float splash = SPLASHES;
    for (float count = 0; !countTo(count, SOAKING_TARE_WAVE_ANIM_CNT); co_await nextFrame()) {
        HandObj->position.x = SHAKES * fullWave(std::fmod(count, PERIOD) / PERIOD);
        SoiledObj->scale    = vec3(1 - count / SOAKING_TARE_WAVE_ANIM_CNT);
        SoundManager::playSEoneShot(SE::SE_HOTDOG_TE_UGOKASU);
        if (countRound(splash, SPLASHES)) spill(HandObj, eEFF_SIBUKI_TYPE::_11_00);
    }
    SoiledObj->setActive(false);
    run(this, moveHand(handAt(0), SOAKING_TARE_RETURN_CNT));
    s_CommandOKCntMax = std::min(s_CommandOKCntMax * 4 / 3, SOAKING_TARE_COMMAND_CNT_MAX);
}
