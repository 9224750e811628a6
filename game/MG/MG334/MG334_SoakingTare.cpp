/*
 * Skewers drop into a stand, and the hand lowers them into the sauce one at a time until a stroke
 * pulls them out. Once opening() has put the first in the hand, play() repeats dip() and one of
 * three endings: keep(), tryAgain() or lose(). It chooses by s_Pulled and by the pieces in
 * s_IngredTask. An empty s_Skewer makes it call take() first. s_ClearNum is both the number of
 * good skewers and the index of the next one, and s_CommandOKCntMax carries the pace from dip to
 * dip.
 */
#include "game/MG/MG334/MG334_SoakingTare.hpp"
#include "engine/content/Filled.hpp"
#include "engine/world/Chance.hpp"
#include "game/Common/Yaji/MG_Line.hpp"
#include "game/Common/eff/ktParticle.hpp"
#include "game/Common/tool/MG_IngredMove.hpp"
#include "game/Common/tool/tool_kusi_02.hpp"
#include "game/Common/tool/tool_tubo_00.hpp"
#include "game/MG/Common/hopInto.hpp"
#include "game/MG/Common/inTurn.hpp"
#include "game/MG/Common/springBack.hpp"
#include "game/MG/MG334/MG334_SoakingTare_Ingred.hpp"
#include "game/Sound/SoundManager.hpp"
#include "game/gameflow/zefaGameInfo.hpp"
#include "game/input/ktTouchCheck_Line.hpp"
#include "game/model/ktMoveCamera.hpp"
#include "game/tasks/Counting.hpp"
#include "game/tasks/task_IngredIn.hpp"

#include <algorithm>
#include <cmath>

CONTENT(MG334_SoakingTare, inherited<MG_RoutineMain>, OneKusiIngredNum, filled(SoaingTareMoveCommandCnt), filled(COMMAND_RATE, 3),
        SOAKING_TARE_COMMAND_CNT_MAX, SOAKING_TARE_RETURN_SPD, SOAKING_TARE_DOWN_NG_CNT_MAX, SOAKING_TARE_DOWN_NG_WAIT_CNT,
        SOAKING_TARE_DOWN_NG_RETURN_CNT, SOAKING_TARE_WAVE_ANIM_CNT, SOAKING_TARE_OK_WAIT_CNT, SOAKING_TARE_INSUFFICIENT_NG_WAIT_CNT,
        Hand_WaterY, WaterInNgY, NGAnimY, SKEWER_SIZE, SMALL_SIZE, SOAKING_TARE_WAVE_EFFECT_ANGLE_MIN, SOAKING_TARE_WAVE_EFFECT_ANGLE_DIV,
        WAVE_SIBUKI_SIZE, V_X_MES, V_Y_MES, CommandRot, YajiRot, WaterFlag, EndEffectW, EndEffectH, DipCameraData, EndCameraData,
        KusiFileData, filled(IngredData), TuboObj, HandObj, HoldObj, SoiledObj, filled(RawPlaces), filled(DonePlaces));

namespace {

// What may be on a skewer, from the hand to the tip.
constexpr int SoaingTareIngredPatarn[][4] = {{0, 0, 0, 0}, {0, 1, 0, 1}, {2, 0, 1, 3}};

constexpr float HAND_WAY = 45, HAND_CNT = 14;    // from out of the picture

}

// ---- Setting up

void MG334_SoakingTare::InitSet()
{
    // Read once. The hand's heights are all reckoned from this value.
    s_WaterY = TuboObj->GetWaterPosObj()->worldPosition().y;
    loadGuide(MG_LINE_PAT_YAJI_S);
    for (int number = 0; number < CLEAR_MAX; ++number) s_Skewers.push_back(makeSkewer(number));
    sendFoodUp(zefaGameInfo::MG_GET_GAMEPARANUM(), RawPlaces.front());
    // opening() and fillStand() switch them on again, one by one.
    for (const Ref<Object>& skewer : s_Skewers) skewer->setActive(false);
    claimItem("MENU_GameSelect_tubo_00", {TuboObj->object}, TuboObj->object->worldPosition());
    s_CommandOKCntMax = SoaingTareMoveCommandCnt.front();
    setQuota(CLEAR_MAX);
}

// Picks one row of the table at random and copies a piece for each entry to its place on the
// stick. A row has four entries, so OneKusiIngredNum must not exceed 4. lose() calls this too, for
// a replacement.
Ref<Object> MG334_SoakingTare::makeSkewer(int number)
{
    const auto skewer     = tool_kusi_02::Entry(KusiFileData, inTurn(RawPlaces, number), vec3(0));
    skewer->object->scale = vec3(SMALL_SIZE);
    const auto& kinds     = SoaingTareIngredPatarn[randomInt(0, int(std::size(SoaingTareIngredPatarn)))];
    for (int place = 0; place < OneKusiIngredNum; ++place) copy(inTurn(IngredData, kinds[place]), skewer->GetLocatoObj(place));
    return skewer->object;
}

Routine MG334_SoakingTare::opening()
{
    m_View = ktMoveCamera::GetCameraData(p_Camera);
    s_Skewers.front()->setActive(true);
    const auto drop = task_IngredIn::EntryFall(s_Skewers.front());
    run(this, fillStand());
    HandObj->setActive(true);
    MG_IngredMove::Entry(HandObj, eINGRED_MOVE_MODE::IN, {}, HAND_WAY, 0, HAND_CNT)->SetAutoKill();
    // The drop must be over before take() moves the same skewer.
    co_await until([drop] { return drop->isEnd(); });
    drop->Release();
    co_await take();
}

// The others drop into it after the first, which the hand takes at once.
Routine MG334_SoakingTare::fillStand()
{
    constexpr float APART = 3;

    // Starts at 1, as opening() drops number 0 itself. Number 1 appears after 3 counts, number 2
    // after 6.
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
        // Empty after keep() and lose(). tryAgain() leaves the skewer in the hand, so it is dipped
        // again with the steps it has taken.
        if (!s_Skewer) co_await take();
        co_await dip();
        // Asked first, because a hand that went too deep may well hold a fully coated skewer, and
        // that one is lost all the same. The choice falls here, before the hand rises.
        if (!s_Pulled) co_await lose();
        else if (IsCoated()) co_await keep();
        else co_await tryAgain();
    }
    MG_IngredMove::Entry(HandObj, eINGRED_MOVE_MODE::OUT, {}, -HAND_WAY, 0, HAND_CNT)->SetAutoKill();
    ktMoveCamera::Entry_Kill(p_Camera, EndCameraData, 30);
    sparkle();
    co_await frames(75);
}

void MG334_SoakingTare::stopPlay()
{
    s_YajiData->Change(INST_OUT);
    // Empty until the first dip() has made one.
    if (s_CommandTask) s_CommandTask->ktReleaseLineCommandTask();
}

// The hand fetches the next one from the stand.
Routine MG334_SoakingTare::take()
{
    constexpr float HEIGHT = 12, LENGTH = 24;

    s_Skewer     = s_Skewers[s_ClearNum];
    s_IngredTask = s_Skewer->getAllBelow<MG334_SoakingTare_Ingred>();
    // SetInit comes after the hop because it measures the pieces at the size they have at that
    // moment. In the stand they are smaller, and the sauce would seem to cover them at the wrong
    // height.
    co_await hopInto(s_Skewer, HoldObj, HEIGHT, LENGTH, vec3(0), SKEWER_SIZE);
    for (const auto& piece : s_IngredTask) piece->SetInit(TuboObj->GetWaterPosObj(), WaterFlag);
}

// ---- Down

Routine MG334_SoakingTare::dip()
{
    s_Cnt    = 0;
    s_Pulled = m_bTold = false;
    // All pieces must be covered anew in this dip, even those that were done in the last one.
    for (const auto& piece : s_IngredTask) piece->SetCommandReset();
    s_CommandTask = ktTouchCheck_Line::ktSetCheckLineCommandTask_Model(object, HandObj, CommandRot, false);
    ktMoveCamera::Entry_Kill(p_Camera, DipCameraData, downCnt());
    // The stroke is tested before the hand moves. In a frame with a stroke sink() is not called,
    // so a pull in the last moment still counts.
    co_await playerTo([this] {
        s_Pulled = s_CommandTask->ktCheckLineCommand() == LINE_MOVE_FLAG_COMMAND;
        return s_Pulled || sink();
    });
    if (s_Pulled) SoundManager::playSEone(SE::SE_MOYACHI_CHIGIRI_UGOKASU);
    stopPlay();
}

int MG334_SoakingTare::GetOkIngredNum() const { return int(std::ranges::count_if(s_IngredTask, &MG334_SoakingTare_Ingred::CheckOK)); }

// Faster with each good skewer, slower after a lost one.
float MG334_SoakingTare::sinkCnt(float way) const { return s_CommandOKCntMax * byRank(COMMAND_RATE) * way / WaterInNgY; }

// True: the fingers are next.
bool MG334_SoakingTare::sink()
{
    // The way is Hand_WaterY above the sauce and WaterInNgY below it. With the defaults and the
    // first pace, 26 * 1 * 30 / 5 makes 156 counts for 30 units: 130 down to the surface, and 26
    // from there until it is too deep.
    const bool isTooDeep = countTo(s_Cnt, downCnt());
    HandObj->position.y  = s_WaterY + glm::mix(Hand_WaterY, -WaterInNgY, s_Cnt / downCnt());
    // m_bTold changes only once all are covered, so the sound comes once in a dip. The arrow helps
    // until the first skewer has succeeded.
    if (IsCoated() && !std::exchange(m_bTold, true)) {
        SoundManager::playSEone(SE::SE_JYOUCHU_MARU_HYOUJI);
        if (s_ClearNum == 0) s_YajiData->Line360_MdlFollow_3D(HandObj, MG_LINE_PAT_YAJI_S, YajiRot);
    }
    return isTooDeep;
}

// ---- And up

Routine MG334_SoakingTare::moveHand(float y, float length)
{
    const float from = HandObj->position.y;
    for (float count = 0; !countTo(count, length); co_await nextFrame()) HandObj->position = {0, glm::mix(from, y, count / length), 0};
    // The loop ends when the count is full, before it has drawn that last position.
    HandObj->position = {0, y, 0};
}

// The view draws back meanwhile.
Routine MG334_SoakingTare::comeOut(float y, float length)
{
    // The camera starts with the call itself, since only moveHand() is a routine that can be
    // awaited.
    ktMoveCamera::Entry_Kill(p_Camera, m_View, length);
    return moveHand(y, length);
}

// With what it holds.
Routine MG334_SoakingTare::comeUp()
{
    // The length follows from the way, so the speed is the same from any depth: pulled at 3 below
    // the sauce, the hand has 28 units to rise, which takes 28 counts at speed 1.
    const float top = s_WaterY + Hand_WaterY;
    return comeOut(top, (top - HandObj->position.y) / SOAKING_TARE_RETURN_SPD);
}

// The third of four. The list must not be empty, so callers ask before they clear it.
Ref<Object> MG334_SoakingTare::middlePiece() const { return s_IngredTask[s_IngredTask.size() / 2]->object; }

// It is held up, drips, and goes into the other stand.
Routine MG334_SoakingTare::keep()
{
    constexpr float HEIGHT = 2, LENGTH = 24;

    co_await comeUp();
    springBack(s_Skewer, SWOLLEN * SKEWER_SIZE, vec3(SKEWER_SIZE));
    sparkleRound(middlePiece(), {EndEffectW, EndEffectH});
    MG_Count::plusMgCnt();
    co_await frames(SOAKING_TARE_OK_WAIT_CNT);

    // A piece that drips would go on doing so in the other stand if it stayed.
    for (const auto& piece : std::exchange(s_IngredTask, {})) destroy(piece);    // only its look stays
    const int number = s_ClearNum++;
    // Not awaited: s_Skewer is empty at once, and play() can fetch the next while this one still
    // flies.
    run(this, hopInto(std::exchange(s_Skewer, {}), inTurn(DonePlaces, number), HEIGHT, LENGTH, vec3(0), SMALL_SIZE));
    // Spreads the whole list over the game, whatever CLEAR_MAX is. With ten entries and CLEAR_MAX
    // 3, the first success gives 9 * 1 / 2 = 4, thus 18 counts, and the second gives 9, thus 10
    // counts. The last would give 13, hence the limit. This also replaces any time that lose() had
    // added.
    const int level   = (int(SoaingTareMoveCommandCnt.size()) - 1) * s_ClearNum / std::max(CLEAR_MAX - 1, 1);
    s_CommandOKCntMax = SoaingTareMoveCommandCnt[std::min(level, int(SoaingTareMoveCommandCnt.size()) - 1)];
}

// Some are still bare, and shiver.
Routine MG334_SoakingTare::tryAgain()
{
    co_await comeUp();
    _GameMainCommon::SetBouns(eMG_BONUS_PIC_TYPE::_HAYAI, eMG_BONUS_MODE::_MODEL_ANIM_ONLY, {V_X_MES, V_Y_MES, 0});
    markMishap(middlePiece());
    // CheckOK still tells of this dip, as the next dip() is what resets it.
    for (const auto& piece : s_IngredTask)
        if (!piece->CheckOK()) springBack(piece->object, {1.4f, 0.8f, 1.4f});
    SoundManager::playSEone(SE::ZEFA4_MGCOM_BOYON);
    co_await frames(SOAKING_TARE_INSUFFICIENT_NG_WAIT_CNT);
}

// The fingers go in and let go. They come out brown, and the hand shakes itself like a wet dog.
Routine MG334_SoakingTare::lose()
{
    constexpr float PERIOD = 10, SHAKES = 4, SPLASHES = 16;
    constexpr float IN_VIEW = 9;    // above the sauce

    // The same pace as before: at 26 the 3 units more take 26 * 3 / 5 = 15.6 counts. At 60 they
    // would take 36, so the limit of 30 applies.
    co_await moveHand(s_WaterY - WaterInNgY - NGAnimY, std::min(sinkCnt(NGAnimY), SOAKING_TARE_DOWN_NG_CNT_MAX));
    SoundManager::playSEone(SE::SE_WINE_MUSHI_KAI_NIEKIRU);
    spillSauce(eEFF_SIBUKI_TYPE::_01_00, TuboObj->GetWaterPosObj()->worldPosition());
    _GameMainCommon::SetBouns(eMG_BONUS_PIC_TYPE::_OSOI, eMG_BONUS_MODE::_MODEL_ANIM_ONLY, {V_X_MES, V_Y_MES, 0});
    markMishap(TuboObj->GetWaterPosObj());
    destroy(std::exchange(s_Skewer, {}));
    // The pieces went with the skewer, so the list must not keep them.
    s_IngredTask.clear();
    SoiledObj->setActive(true);
    // The same index, since s_ClearNum has not moved: the next take() finds the new skewer there.
    s_Skewers[s_ClearNum] = makeSkewer(s_ClearNum);
    springBack(s_Skewers[s_ClearNum], vec3(0), vec3(SMALL_SIZE));
    co_await frames(SOAKING_TARE_DOWN_NG_WAIT_CNT);
    co_await comeOut(s_WaterY + IN_VIEW, SOAKING_TARE_DOWN_NG_RETURN_CNT);

    SoundManager::playSEone(SE::SE_CHANTOKIROU_FAIL);
    // Begins full, so that the first drops fly at once.
    float splash = SPLASHES;
    for (float count = 0; !countTo(count, SOAKING_TARE_WAVE_ANIM_CNT); co_await nextFrame()) {
        // One swing to both sides in 10 counts, so five of them in the default 50.
        const float wave    = fullWave(std::fmod(count, PERIOD) / PERIOD);
        HandObj->position.x = SHAKES * wave;
        SoiledObj->scale    = vec3(1 - count / SOAKING_TARE_WAVE_ANIM_CNT);
        SoundManager::playSEoneShot(SE::SE_HOTDOG_TE_UGOKASU);
        if (!countRound(splash, SPLASHES)) continue;

        const Ref<Object> drops = spillSauce(eEFF_SIBUKI_TYPE::_11_00, HandObj->worldPosition());
        drops->angles.y         = SOAKING_TARE_WAVE_EFFECT_ANGLE_MIN + SOAKING_TARE_WAVE_EFFECT_ANGLE_DIV * wave;
        ktParticle::SetEmitterScale(drops, WAVE_SIBUKI_SIZE);
    }
    SoiledObj->setActive(false);
    // Runs beside the next take(). It has to end before dip(), which sets the hand's height
    // itself: 20 counts here against 24 for the hop.
    run(this, moveHand(s_WaterY + Hand_WaterY, SOAKING_TARE_DOWN_NG_RETURN_CNT));
    // A third more time after each loss: 26, 34.7, 46.2, and then the limit of 60.
    s_CommandOKCntMax = std::min(s_CommandOKCntMax * 4 / 3, SOAKING_TARE_COMMAND_CNT_MAX);
}
