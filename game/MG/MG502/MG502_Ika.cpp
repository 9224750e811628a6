/*
 * Takes a squid apart in five stages that follow each other in play(): arms, ink sac, fins, skin,
 * rings. A stage waits for a gesture through swipe(), cut() or a grip of its own, and shows the
 * result as a share of an animation or by moving the part. Arms, fins, rings and tip are gathered
 * in s_Pieces, and their order there decides where they lie and which of them juggle() moves.
 * s_Result rises on the way, so ResultSet() has a grade whenever the play ends.
 */
#include "game/MG/MG502/MG502_Ika.hpp"
#include "engine/content/Filled.hpp"
#include "engine/movement/Tween.hpp"
#include "game/Common/Yaji/MG_Line.hpp"
#include "game/MG/Common/MG_Grip.hpp"
#include "game/MG/Common/MG_RecoveryWipe.hpp"
#include "game/MG/Common/flashCut.hpp"
#include "game/MG/Common/inTurn.hpp"
#include "game/MG/Common/takeOff.hpp"
#include "game/MG/Common/wetDrops.hpp"
#include "game/MG/MG502/MG502_00.hpp"
#include "game/MG/frames/dropIn.hpp"
#include "game/Sound/SoundManager.hpp"
#include "game/input/ktGesture.hpp"
#include "game/input/ktTouchCheck_SpdLine.hpp"
#include "game/model/ktMoveCamera.hpp"
#include "game/tasks/Counting.hpp"
#include "game/tasks/task_ModelCircleJump.hpp"

CONTENT(MG502_Ika, inherited<MG_RoutineMain>, NUKI_CAMERA, SUMI_CAMERA, MIMI_CAMERA, KAWA_CAMERA, END_CAMERA, CAMERA_CNT, PULL_FRAME,
        FAIL_FRAME, HOP_FRAME, filled(SPD_SLOW, 3), MIMI_CUT_LEN, DOU_CUT_LEN, MIMI_CUT_FRAME, DOU_CUT_FRAME, KawaLength, PULL_OFF_FRAME,
        EffectFrame, c_vec3ItemPosition, p_Obj, MANAITA, p_Tool, filled(p_Aside), filled(p_End));

// The way is 7 * (1, -0.14, 0), so the knife slides 7 units along the fin and sinks by 0.98.
MG502_Ika::KnifeWay MG502_Ika::along() const { return {180, {40, 0, 0}, {-15, 2, 1}, MIMI_CUT_LEN * vec3(1, -0.14f, 0), MIMI_CUT_FRAME}; }
MG502_Ika::KnifeWay MG502_Ika::down() const { return {270, {0, 90, 20}, {0, -2.4f, 14}, DOU_CUT_LEN * vec3(0, -1, 0.28f), DOU_CUT_FRAME}; }

// Loaded ahead for MainFuncSumi(), which needs it only when the sac bursts.
void MG502_Ika::Load() { PART_BICHA = MG_RecoveryWipe::Load(BICHA_TYPE_::B04); }

void MG502_Ika::InitSet()
{
    s_Model = copy(p_Obj, m_objMainParent);
    s_Model->object->setActive(false);
    claimItem(foodItem(0), {}, c_vec3ItemPosition);
    claimItem("MENU_GameSelect_Manaita00", {MANAITA}, MANAITA->worldPosition());
    ktGesture::EntryGesture();
}

void MG502_Ika::ResultSet() { _GameMainCommon::GameResult(s_Result); }

Routine MG502_Ika::opening() { return flopIn(s_Model->object); }

Routine MG502_Ika::play()
{
    co_await MainFuncDou();
    co_await MainFuncSumi();
    co_await MainFuncMimi();
    co_await MainFuncKawa();
    co_await MainFuncCut();
}

// cut() hides the knife itself, but does not get that far when the play is stopped in the middle
// of a cut.
void MG502_Ika::stopPlay() { p_Tool->setActive(false); }

// ---- The stages

Routine MG502_Ika::MainFuncDou()
{
    constexpr float HALF = 0.5f;

    co_await lookAt(NUKI_CAMERA);
    while (true) {
        co_await swipe(s_Model->Locator1[0]);
        // Set before the speed is looked at, so even a pull that is too slow lifts the result
        // above BAD_ZERO.
        s_Result = MINIGAMESCORE::BAD;
        SoundManager::playSE(SE::SE_ONIGIRI_NIGIRU);
        if (s_nThrowResult >= eTPSPEED_SIMPLE::NORMAL) break;

        SoundManager::playSE(SE::SE_CF1_MG536_BURUBURU);
        // Too slow: the arms come halfway out in 60 frames and slip back in 30, and the player
        // tries again, as often as the time allows.
        co_await tweenSet(MG502_ANIM::ARMS_OUT, 0, HALF, FAIL_FRAME);
        co_await tweenSet(MG502_ANIM::ARMS_OUT, HALF, 0, FAIL_FRAME / 2);
    }
    wetDrops(s_Model->Locator1[0]);
    SoundManager::playSE(SE::SE_IKA_KIRU_DOU_NUKU);
    co_await tweenSet(MG502_ANIM::ARMS_OUT, 0, 1, PULL_FRAME);
    markRight(s_Model->legs);
    layAside(s_Model->legs);
}

Routine MG502_Ika::MainFuncSumi()
{
    const Ref<Object> sac = s_Model->sumibukuro;
    co_await lookAt(SUMI_CAMERA);
    while (true) {
        co_await swipe(s_Model->Locator1[1]);
        if (s_nThrowResult >= eTPSPEED_SIMPLE::NORMAL) break;

        SoundManager::playSE(SE::SE_MOYACHI_CHIGIRI_UGOKASU);
        co_await tweenSet(MG502_ANIM::SAC_SLOW, 0, 1, FAIL_FRAME);
    }
    wetDrops(s_Model->Locator1[1]);
    SoundManager::playSE(SE::SE_IKA_KIRU_DOU_NUKU);
    // Three speeds, three outcomes. Below NORMAL the loop above asks again; at exactly NORMAL the
    // sac comes out whole and is thrown away; anything faster bursts it. It never enters s_Pieces,
    // so the places of the later parts do not depend on the outcome.
    if (s_nThrowResult == eTPSPEED_SIMPLE::NORMAL) {
        co_await tweenSet(MG502_ANIM::SAC_OUT, 0, 1, PULL_FRAME);
        SoundManager::playSE(SE::SE_KYOTSU_OTOSU_BECHA2);
        markRight(sac);
        throwAway(takeOff(sac, m_objMainParent));
        co_return;
    }
    co_await tweenSet(MG502_ANIM::SAC_BURST, 0, 1, PULL_FRAME / 2);
    sac->setActive(false);
    SoundManager::playSE(SE::SE_KYOTSU_OTOSU_BECHA2);
    // The fins have to wait until the splat is gone. A burst costs time, but s_Result stays as it
    // was.
    const auto splat = MG_RecoveryWipe::SetTask(p_Camera, s_Model->object, PART_BICHA);
    co_await until([splat] { return splat->CheckEnd(); });
    splat->Release();
}

Routine MG502_Ika::MainFuncMimi()
{
    co_await lookAt(MIMI_CAMERA);
    for (const int fin : {0, 1}) {
        const MG502_ANIM animation = fin == 0 ? MG502_ANIM::BACK_FIN : MG502_ANIM::FRONT_FIN;
        // The knife's share drives the fin's animation directly, so the fin comes off just as far
        // as the cut has gone.
        co_await cut(s_Model->Locator2[fin], along(), {this, [this, animation](float share) { s_Model->play(animation, share); }});
        layAside(s_Model->mimi[fin]);
    }
}

Routine MG502_Ika::MainFuncKawa()
{
    co_await lookAt(KAWA_CAMERA);
    // Earned by reaching this stage, whether or not the skin comes off in time.
    s_Result = MINIGAMESCORE::NORMAL;

    const auto grip = MG_Grip::Entry(s_Model->Locator2[2], MG_LINE_PAT_YAJI_S, 0, KawaLength);
    grip->holdBy(s_Model->object);
    co_await playerTo([&] {
        // Held at PULL_OFF_FRAME, so that the tween below goes on from the very pose in which the
        // finger left it. With the defaults that is 0.7 * 400 = 280 pixels of pulling; the last
        // 0.3 follow by themselves in 30 frames.
        s_Model->play(MG502_ANIM::SKIN, std::min(grip->pulled(), PULL_OFF_FRAME));
        if (grip->tugs(EffectFrame)) {
            SoundManager::playSEone(SE::SE_IKA_SHITAGOSHIRAE_MUKU);
            wetDrops(grip->object);
        }
        return grip->pulled() >= PULL_OFF_FRAME;
    });
    grip->Release();

    SoundManager::playSE(SE::SE_KYOTSU_NABE_SHOKUZAI_IRERU);
    co_await tweenSet(MG502_ANIM::SKIN, PULL_OFF_FRAME, 1, PULL_FRAME / 2);
    throwAway(takeOff(s_Model->kawa, m_objMainParent));
    markRight(s_Model->object);
}

Routine MG502_Ika::MainFuncCut()
{
    // There must be a ring in wagiri for each place in Locator3. s_CutNum stays after the loop and
    // tells juggle() how many rings there are.
    for (; s_CutNum < std::ssize(s_Model->Locator3); ++s_CutNum) {
        const Ref<Object> ring = s_Model->wagiri.at(s_CutNum);
        const vec3        home = ring->position;
        // A copy of the skin's view, moved in x to the next cut. The glide is not awaited, so the
        // player may cut at once.
        MOVE_CAMERA_PARA  view = KAWA_CAMERA;
        view.m_Vec3Pos.x       = s_Model->Locator3[s_CutNum]->worldPosition().x;
        ktMoveCamera::Entry_Kill(p_Camera, view, CAMERA_CNT);
        // The ring slides away by up to 1 unit, always reckoned from home, so repeated calls do
        // not add up.
        co_await cut(s_Model->Locator3[s_CutNum], down(), {this, [ring, home](float share) { ring->position = home - vec3(share, 0, 0); }});
        layAside(ring);
    }
    s_Result = MINIGAMESCORE::GOOD;
    // Added last, behind the rings, so that it has a place at the end but stays out of the
    // juggling.
    s_Pieces.push_back(takeOff(s_Model->tip, m_objMainParent));

    ktMoveCamera::Entry_Kill(p_Camera, END_CAMERA, HOP_FRAME);
    for (int number = 0; number < std::ssize(s_Pieces); ++number) hop(s_Pieces[number], inTurn(p_End, number));
    co_await frames(HOP_FRAME);
    sparkle(200, 200);
    co_await juggle();
}

// Each ring goes on to the next one's place, and the last one back to the first.
Routine MG502_Ika::juggle()
{
    constexpr int ROUNDS = 3, APART = 3;

    // s_Pieces holds the arms at 0, two fins at 1 and 2, then the rings from 3 on, and the tip at
    // the end.
    const auto first = s_Pieces.begin() + 1 + std::ssize(s_Model->mimi);    // after the arms and the fins
    const auto last  = first + s_CutNum;
    for (int round = 0; round < ROUNDS; ++round) {
        // Rings A B C D become D A B C, so each finds its new place by its new index. This needs
        // at least one ring.
        std::rotate(first, last - 1, last);
        for (auto ring = first; ring != last; ++ring) {
            hop(*ring, inTurn(p_End, ring - s_Pieces.begin()));
            co_await frames(APART);
        }
        // The last ring started APART frames ago, so the remaining 27 of 30 let it land before the
        // next round moves it.
        co_await frames(HOP_FRAME - APART);
    }
}

// ---- The gestures

Routine MG502_Ika::swipe(Ref<Object> locator)
{
    const auto line  = ktTouchCheck_SpdLine::ktSetCheckLineCommandTask_Model(locator, 0, false);
    const auto arrow = MG_Line::EntryWithObject(object, MG_Line::Load(MG_LINE_PAT_SPEED));
    line->ktSetLineCommandTask_Camera(p_Camera);
    line->ktSetLineCommandYaji(arrow);
    line->SetStartSpdCheck();
    line->SetSlowestSpd(byRank(SPD_SLOW));
    co_await playerTo([line] { return line->ktCheckLineCommand() == SPD_LINE_MOVE_FLAG_COMMAND; });
    // Must be read before the line is released. MainFuncDou() and MainFuncSumi() judge the pull by
    // it.
    s_nThrowResult = line->GetCommandSpd_Simple();
    line->ktReleaseLineCommandTask();
    arrow->Release();
}

Routine MG502_Ika::cut(Ref<Object> locator, KnifeWay way, Call<void(float)> follow)
{
    // Taken once, before follow() moves the part: the knife's path must not shift along with it.
    const vec3 place = m_objMainParent->toLocal(locator->worldPosition());
    const auto grip  = MG_Grip::Entry(locator, MG_LINE_PAT_YAJI_S, way.rot);
    grip->holdBy(p_Tool);
    grip->holdBy(s_Model->object);
    p_Tool->angles = way.angles;
    p_Tool->setActive(true);
    // The lambdas refer to locals of this routine, so pullThrough has to be awaited here, not
    // merely started.
    co_await pullThrough(
        grip, way.frames,
        [&](float share) {
            // For a ring, half the way puts the blade 3.5 units lower and 0.98 further along z
            // than where it began.
            p_Tool->position = place + way.from + share * way.way;
            follow(share);
        },
        [&] {
            flashCut(locator, way.rot + 90);
            wetDrops(locator);
            SoundManager::playSEOnePitch(SE::SE_BUNNKATSU_GIRI_YAWARAKAIMONO, _GameMainCommon::climb());
        });
    p_Tool->setActive(false);
}

// ---- What moves by itself

Routine MG502_Ika::tweenSet(MG502_ANIM animation, float from, float to, float length)
{
    for (float count = 0; !countTo(count, length); co_await nextFrame()) s_Model->play(animation, glm::mix(from, to, count / length));
    // The loop ends without showing its last step, so the final pose is set here; otherwise the
    // part would stop just short of it.
    s_Model->play(animation, to);
}

// The time may end the game meanwhile: then the next stage was not reached.
Routine MG502_Ika::lookAt(const MOVE_CAMERA_PARA& view)
{
    const auto glide = ktMoveCamera::Entry(p_Camera, view, CAMERA_CNT);
    co_await playerTo([glide] { return glide->Get_End(); });
    glide->Release();
}

void MG502_Ika::layAside(Ref<Object> part)
{
    // The size is read before the part is added, so its index in s_Pieces is also the number of
    // its place: arms 0, fins 1 and 2, rings from 3.
    const Ref<Object> place = inTurn(p_Aside, s_Pieces.size());
    s_Pieces.push_back(takeOff(part, place));
    hop(s_Pieces.back(), place);
}

void MG502_Ika::hop(Ref<Object> piece, Ref<Object> place)
{
    constexpr float HEIGHT = 8;

    // With the place as parent, zero position, zero angles and scale 1 mean that the piece ends up
    // lying exactly as the place does.
    piece->setParent(place);
    const auto jump = task_ModelCircleJump::Entry(piece, vec3(0), HEIGHT, HOP_FRAME, eCIRCLE_JUMP_DIR_U_Y, true);
    jump->SetRotate(vec3(0));
    jump->SetScale(vec3(1));
    SoundManager::playSEone(SE::SE_KYOTSU_TOBUOTO_HANYOU);
}
