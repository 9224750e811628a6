/*
 * Runs the parting of eggs: a half of the shell swings toward the other, a touch tips its yolk
 * across, and the gap at that moment decides how much white comes off. passYolk does one such
 * turn, and play repeats it until s_KimiCnt reaches DIVIDE_KIMI_CLEAR_CNT or s_LostFlag tells that
 * the yolk fell; then nextEgg brings a new shell unless the play is over. s_MoveNo names the half
 * that holds the yolk. swing writes s_Gap, which then stays as it was at the touch for the steps
 * that follow.
 */
#include "game/MG/MG037/MG037_DivideKimi.hpp"
#include "engine/content/Filled.hpp"
#include "engine/movement/Tween.hpp"
#include "game/Common/Yaji/MG_Line.hpp"
#include "game/Common/eff/eff_PT_CircleKira.hpp"
#include "game/Common/eff/eff_PT_ox.hpp"
#include "game/MG/Common/MG_RecoveryWipe.hpp"
#include "game/MG/Common/inTurn.hpp"
#include "game/Sound/SoundManager.hpp"
#include "game/core/ktSysDef.hpp"
#include "game/input/ktCommon.hpp"
#include "game/model/ktMoveCamera.hpp"
#include "game/tasks/Counting.hpp"
#include "game/tasks/task_ModelCircleJump.hpp"

CONTENT(MG037_DivideKimi, inherited<MG_RoutineMain>, DIV_X_DIVIDE_KIMI_NG_NEAR, DIV_X_DIVIDE_KIMI_OK_NEAR, DIV_X_DIVIDE_KIMI_OK_FAR,
        DIV_X_DIVIDE_KIMI_OK_JUST, DIV_X_DIVIDE_KIMI_NG_FAR, DIVIDE_KIMI_CLEAR_CNT, DIVIDE_KIMI_MOVE_CNT_MAX, DIVIDE_KIMI_MOVE_CNT_DIV,
        DIVIDE_KIMI_START_CNT_WAIT_CNT, DIV_X_DIVIDE_KIMI_MOVE, P_Y_DIVIDE_KIMI_MOVE, DIVIDE_KIMI_ANGLE_ANIM_CNT, DIVIDE_KIMI_MOVE_ANGLE,
        filled(DIVIDE_KIMI_SOUND_FRAME, 5), DIVIDE_KIMI_RETURN_SPD, DIVIDE_KIMI_START_ANIM_CNT, DIVIDE_KIMI_OK_EFFECT_CNT,
        DIVIDE_KIMI_OK_END_EFFECT_CNT, DIVIDE_KIMI_OK_END_ANIM_CNT, P_X_DIVIDE_KIMI_EGG_FIRST, DIVIDE_KIMI_FALL_SIROMI_SIZE_MIN,
        DIVIDE_KIMI_FALL_SIROMI_SIZE_MAX, DIVIDE_KIMI_FALL_SIROMI_SIZE_JUST_MAX, DIVIDE_KIMI_BASE_ONE_PLAY_NUM, BASE_CAMERA_DATA,
        DIVIDE_KIMI_CAMERA_NEAR_RATIO, END_CAMERA_DATA, KIRA_W, KIRA_H, END_KIRA_W, END_KIRA_H, CIRCLE_KIRA_NUM, filled(p_Half, 2),
        filled(p_Shell, 2), filled(p_Seat, 2), p_Siromi, filled(p_Clean), p_Kimi, p_FallSiromi);

using enum DIVIDE_KIMI_ANIM_KIND_;

static constexpr int LEFT = 0;

static float sideOf(int half) { return half == LEFT ? 1.f : -1.f; }    // +x is on the left

// The limits have to rise, as the first one that is not reached decides. A limit itself belongs to
// the next kind, except the last: with the defaults 3 is OK_NEAR, 8 is OK_FAR, 9.4 and 10 are
// OK_JUST, and 10.1 is NG_FAR.
DIVIDE_KIMI_ANIM_KIND_ MG037_DivideKimi::kindOf(float gap) const
{
    if (gap < DIV_X_DIVIDE_KIMI_NG_NEAR) return NG_NEAR;
    if (gap < DIV_X_DIVIDE_KIMI_OK_NEAR) return OK_NEAR;
    if (gap < DIV_X_DIVIDE_KIMI_OK_FAR) return OK;
    if (gap < DIV_X_DIVIDE_KIMI_OK_JUST) return OK_FAR;
    return gap <= DIV_X_DIVIDE_KIMI_NG_FAR ? OK_JUST : NG_FAR;
}

// ---- Before the play

void MG037_DivideKimi::Load()
{
    loadGuide(MG_LINE_PAT_TOUCH);
    s_FileData = MG_RecoveryWipe::Load(BICHA_TYPE_::B01);
}

void MG037_DivideKimi::InitSet()
{
    constexpr vec3 ABOVE{0, 60, 0};    // the kitchen's basket flies up out of the picture, and the shells come from the sides

    for (const int half : {0, 1}) placeHalf(half, 2 * DIV_X_DIVIDE_KIMI_MOVE);
    // The yolk has to exist before showWhites scales its white and claimItem is told its place.
    s_Kimi = copy(p_Kimi, p_Seat[LEFT]);
    showWhites();
    claimItem(foodItem(0), {s_Kimi}, s_Kimi->worldPosition() + ABOVE);
    setQuota(CLEAR_MAX);
}

Routine MG037_DivideKimi::opening()
{
    for (const Ref<Object>& half : p_Half) half->setActive(true);
    scaleTo(s_Kimi, vec3(1), 0.5f, Ease::ELASTIC_OUT);
    co_await bringHalves(1, 0);
}

// ---- The play

Routine MG037_DivideKimi::play()
{
    while (true) {
        co_await passYolk();
        if (s_KimiCnt >= DIVIDE_KIMI_CLEAR_CNT) {
            co_await praise();
            if (++s_ClearNum >= CLEAR_MAX) break;
        } else if (!s_LostFlag) {
            continue;
        }
        co_await nextEgg();
    }
    co_await frames(DIVIDE_KIMI_OK_END_ANIM_CNT);
}

Routine MG037_DivideKimi::passYolk()
{
    s_Cnt = 0;
    s_YajiData->Line_MdlFollow(swingingShell(), MG_LINE_PAT_TOUCH);
    s_YajiData->AnimFrame(0, true);
    // This has to match the standing hand set just above, as swing tells the hand about changes
    // only.
    m_bDue = false;
    // The half is moved before the touch is tested, so s_Gap fits the place where the shell was
    // touched.
    co_await playerTo([this] {
        swing();
        return ktCommon::chkTPcellJust_Camera(swingingShell(), p_Camera);
    });
    s_YajiData->Change(INST_OUT);
    SoundManager::playSEone(SE::SE_JYOUCHU_SOZAI_MOTU);

    co_await tip();
    SoundManager::playSEone(SE::SE_KYOTSU_TOBUOTO_HANYOU);
    // s_MoveNo is handed over by value, since hop turns it to the other half while this one is on
    // its way. With the defaults the way home takes 28 frames at most and the shortest hop 30, so
    // it is over before the next swing.
    run(this, swingHome(s_MoveNo));
    if (const auto kind = kindOf(s_Gap); kind == NG_FAR) co_await spill();
    else co_await hop(kind);
}

// It begins at its outer end. The other half waits at its own.
float MG037_DivideKimi::gapIn(float count) const
{
    // With 8 of 16 parted, a swing there and back takes 90 counts instead of 120.
    const float period = DIVIDE_KIMI_MOVE_CNT_MAX - DIVIDE_KIMI_MOVE_CNT_DIV * progress(float(s_KimiCnt), float(DIVIDE_KIMI_CLEAR_CNT));
    const float start = DIVIDE_KIMI_START_CNT_WAIT_CNT, now = s_Cnt + count;
    // The phase grows as a square for 30 counts and then evenly. At 30 both forms give 15 and the
    // same speed, so there is no jerk. With a fresh egg the gap is 14 at count 0, 7 at count 45
    // and 0 at count 75.
    const float phase = now < start ? now * now / (2 * start) : now - start / 2;
    return DIV_X_DIVIDE_KIMI_MOVE * (1 + std::cos(glm::radians(360 * phase / period)));
}

void MG037_DivideKimi::swing()
{
    constexpr float STRETCH = 0.22f, FINGER_DOWN = 12;

    s_Cnt += ktSysDef::ktCOUNT_UP();
    s_Gap = gapIn(0);
    placeHalf(s_MoveNo, s_Gap);
    // It reads where the halves are, so it comes after placeHalf.
    SetDivideKimiCamera(s_MoveNo, s_Gap);

    // The yolk gets ready while it may hop. Until then the guide's hand stands still.
    const auto mayHop  = [this](float gap) { return kindOf(gap) != NG_NEAR && kindOf(gap) != NG_FAR; };
    // gapIn looks 12 counts ahead, so that the hand sets out before the gap is good.
    const bool isReady = mayHop(s_Gap), isDue = mayHop(gapIn(FINGER_DOWN));
    s_Kimi->scale.y += ((isReady ? 1 + STRETCH : 1) - s_Kimi->scale.y) * 0.3f;
    showMood(isReady ? "ready" : "calm");
    if (std::exchange(m_bDue, isDue) != isDue) s_YajiData->AnimFrame(0, !isDue);
}

// near runs from 0 at the outer end to 1 where the halves meet. Gap 14 puts the left half at x 7
// and height 0, gap 7 at x 0 and height 2.5, gap 0 at x -7 and height 5, above the one that waits.
// The right half mirrors this.
void MG037_DivideKimi::placeHalf(int half, float gap)
{
    const float near       = 1 - gap / (2 * DIV_X_DIVIDE_KIMI_MOVE);
    p_Half[half]->position = {sideOf(half) * (gap - DIV_X_DIVIDE_KIMI_MOVE), P_Y_DIVIDE_KIMI_MOVE * near, 0};
}

// As high as the half that swings, or its yolk would leave the picture.
void MG037_DivideKimi::SetDivideKimiCamera(int half, float gap)
{
    const float      near = 1 - gap / (2 * DIV_X_DIVIDE_KIMI_MOVE);
    // It works on a copy, so the nearness does not add up over the frames. At gap 7 the distance
    // 72 becomes 61.2, at gap 0 it is 50.4.
    MOVE_CAMERA_PARA view = BASE_CAMERA_DATA;
    view.m_fDistance *= 1 - DIVIDE_KIMI_CAMERA_NEAR_RATIO * near;
    const vec3 waits = p_Half[1 - half]->worldPosition();
    view.m_Vec3Pos   = glm::mix(view.m_Vec3Pos, vec3(waits.x, p_Half[half]->worldPosition().y, waits.z), near);
    ktMoveCamera::Entry(p_Camera, view);
}

Routine MG037_DivideKimi::tip()
{
    for (float count = 0;; co_await nextFrame()) {
        // The answer is kept until the pose is set, so the last frame shows the shell tipped in
        // full. swingHome and bringHalves end in the same way.
        const bool isTipped = countTo(count, DIVIDE_KIMI_ANGLE_ANIM_CNT);
        tilt(s_MoveNo, progress(count, DIVIDE_KIMI_ANGLE_ANIM_CNT));
        if (isTipped) co_return;
    }
}

// The hand does a part of it, and its fingers the rest.
void MG037_DivideKimi::tilt(int half, float share)
{
    constexpr float HAND = 0.3f;

    // Of 60 degrees the left half turns by 18 and its shell by 42; on the right both are negative.
    const float angle       = sideOf(half) * DIVIDE_KIMI_MOVE_ANGLE * share;
    p_Half[half]->angles.z  = angle * HAND;
    p_Shell[half]->angles.z = angle * (1 - HAND);
}

// The yolk hops over, and the white that it loses drips into the bowl.
Routine MG037_DivideKimi::hop(DIVIDE_KIMI_ANIM_KIND_ kind)
{
    constexpr float HEIGHT = 2.5f;
    constexpr vec2  ABOVE{0, 80};

    // From here on s_MoveNo is the half that receives the yolk, and the next swing is its own.
    s_MoveNo = 1 - s_MoveNo;
    s_Kimi->setParent(p_Seat[s_MoveNo]);
    // The kind is the index. It fits the five lengths because passYolk sends NG_FAR to spill
    // instead.
    const auto leap    = task_ModelCircleJump::Entry(s_Kimi, vec3(0), HEIGHT, DIVIDE_KIMI_SOUND_FRAME.at(size_t(kind)));
    const bool isShort = kind != OK_JUST;    // the best hop is a somersault
    leap->SetRotate(vec3(0, 0, isShort == (s_MoveNo == LEFT) ? 360 : 0));
    if (kind != NG_NEAR) {
        const int left  = DIVIDE_KIMI_CLEAR_CNT - s_KimiCnt;
        // The whole units of the gap come off, but no more than is left: at gap 7.9 it is 7, so
        // two such hops make 14 and a third takes the last 2. Thus s_KimiCnt ends at exactly 16,
        // which the test for equality below needs.
        const int white = kind == OK_JUST ? left : std::min(int(s_Gap), left);
        s_KimiCnt += white;
        run(this, drip(float(white), kind == OK_JUST));
    }
    co_await until([leap] { return leap->IsEnd(); });
    leap->Release();

    showMood("calm");
    showWhites();
    s_Kimi->scale = {1.2f, 0.7f, 1.2f};
    scaleTo(s_Kimi, vec3(1), 0.5f, Ease::ELASTIC_OUT);
    SoundManager::playSEone(kind == NG_NEAR ? SE::SE_KYOTSU_IRERU_MIZU : SE::SE_CF1_MG052_KUTTSUKERU);    // all its white splashes
    // A hop that took nothing gets no mark, nor does the one that finishes the egg, as praise sets
    // its own.
    if (kind == NG_NEAR || s_KimiCnt == DIVIDE_KIMI_CLEAR_CNT) co_return;

    markRight(s_Kimi, ABOVE)->SetAppMode(_EFF_PT_OX_APP_DEF::_EFF_PT_OX_APP_PT);
    co_await frames(DIVIDE_KIMI_OK_EFFECT_CNT);
}

Routine MG037_DivideKimi::drip(float white, bool isJust)
{
    constexpr float HANGS = 12, FALLS = 16;

    // For 8 of 16 units the size is 4.5, halfway between 1 and 4 * 2. A single hop that takes all
    // 16 would give 8 and is held to 6.
    const float       largest = DIVIDE_KIMI_FALL_SIROMI_SIZE_MAX * DIVIDE_KIMI_BASE_ONE_PLAY_NUM;
    const float       whole   = glm::mix(DIVIDE_KIMI_FALL_SIROMI_SIZE_MIN, largest, white / float(DIVIDE_KIMI_CLEAR_CNT));
    const float       size    = isJust ? std::min(whole, DIVIDE_KIMI_FALL_SIROMI_SIZE_JUST_MAX) : whole;
    // The drop hangs on the play's own object, as the yolk and the shell move on while it falls.
    const vec3        from    = object->toLocal(s_Kimi->worldPosition());
    const Ref<Object> drop    = copy(p_FallSiromi, object, from);
    for (float count = 0; !countTo(count, HANGS); co_await nextFrame()) drop->scale = vec3(size * progress(count, HANGS));

    const vec3 bowl = object->toLocal(p_Siromi->worldPosition());
    for (float count = 0; !countTo(count, FALLS); co_await nextFrame()) {
        const float share = progress(count, FALLS);
        drop->position    = {glm::mix(from.x, bowl.x, share), glm::mix(from.y, bowl.y, share * share), from.z};
    }
    destroy(drop);
    // Counted on landing, so the bowl does not fill before the drop arrives.
    s_BowlCnt += int(white);
    showWhites();
    SoundManager::playSEone(SE::SE_KYOTSU_IRERU_MIZU);
}

Routine MG037_DivideKimi::swingHome(int half)
{
    const float gap = s_Gap, home = 2 * DIV_X_DIVIDE_KIMI_MOVE;
    // The way and the speed are both negative, so this is a number of frames: 24 from gap 2. From
    // gap 9 it would be 10, but tilting back gets at least the 20 that tipping took.
    const float length = std::max(DIVIDE_KIMI_ANGLE_ANIM_CNT, (gap - home) / DIVIDE_KIMI_RETURN_SPD);
    for (float count = 0;; co_await nextFrame()) {
        const bool  isHome = countTo(count, length);
        const float share  = progress(count, length);
        const float way    = glm::mix(gap, home, share);
        placeHalf(half, way);
        SetDivideKimiCamera(half, way);
        tilt(half, 1 - share);
        if (isHome) co_return;
    }
}

// Too far: the yolk lands in the white, and this egg is lost.
Routine MG037_DivideKimi::spill()
{
    constexpr float HEIGHT = 3, FRAMES = 26, LOOKED_AT = 50;
    constexpr vec2  BESIDE{70, 30};    // pixels: its face is to be seen

    s_LostFlag = true;
    showMood("ready");
    // It is not made a child of the white, which showWhites hides while the bowl is empty and
    // scales as it fills. The goal of the leap is also measured from this parent.
    s_Kimi->setParent(p_Siromi->parent());
    const auto leap = task_ModelCircleJump::Entry(s_Kimi, p_Siromi->position, HEIGHT, FRAMES);
    leap->SetRotate(vec3(0));
    co_await until([leap] { return leap->IsEnd(); });
    leap->Release();

    SoundManager::playSEone(SE::SE_KYOTSU_OTOSU_BECHA2);
    markMishap(s_Kimi, BESIDE);
    run(this, splash());
    co_await frames(LOOKED_AT);
}

Routine MG037_DivideKimi::splash()
{
    const auto splats = MG_RecoveryWipe::SetTask(p_Camera, object, s_FileData);
    co_await until([splats] { return splats->CheckEnd(); });
    splats->Release();
}

Routine MG037_DivideKimi::praise()
{
    constexpr vec2 BESIDE{0, -110};

    MG_Count::plusMgCnt();
    showMood("glad");
    markRight(p_Shell[s_MoveNo], BESIDE);
    // play counts this egg after praise, so the third of three comes with s_ClearNum still at 2.
    const bool isLast = s_ClearNum + 1 >= CLEAR_MAX;
    if (isLast) {
        MOVE_CAMERA_PARA view = END_CAMERA_DATA;
        view.m_Vec3Pos += p_Shell[s_MoveNo]->worldPosition();
        ktMoveCamera::Entry_Kill(p_Camera, view, 30);
    }
    sparkle(isLast ? END_KIRA_W : KIRA_W, isLast ? END_KIRA_H : KIRA_H)->m_iMaxApp = CIRCLE_KIRA_NUM;
    co_await frames(DIVIDE_KIMI_OK_END_EFFECT_CNT);
}

Routine MG037_DivideKimi::nextEgg()
{
    if (s_LostFlag) {
        // The old yolk is captured by value, because s_Kimi gets the new one while or after this
        // one shrinks.
        scaleTo(s_Kimi, vec3(0.01f), 0.25f, Ease::SINE_IN, {this, [lost = s_Kimi] { destroy(lost); }});
        SoundManager::playSEone(SE::SE_CF1_KYOTSU_FADE_OUT);
    } else {
        // The clean yolk has to leave its seat before the halves go, or they would carry it off.
        peepOverRim();
    }
    co_await bringHalves(0, 1);
    if (s_LostFlag) SoundManager::playSEone(SE::SE_CF1_KYOTSU_FADE_IN);
    s_Kimi     = copy(p_Kimi, p_Seat[LEFT]);
    s_MoveNo   = LEFT;
    s_KimiCnt  = 0;
    s_LostFlag = false;
    showWhites();
    co_await bringHalves(1, 0);
}

// The clean yolk gets a place from where it can watch the next one.
void MG037_DivideKimi::peepOverRim()
{
    constexpr float HEIGHT = 8, FRAMES = 30;

    // play has counted this egg already, so the first clean yolk asks for place 0.
    s_Kimi->setParent(inTurn(p_Clean, s_ClearNum - 1));
    task_ModelCircleJump::Entry(s_Kimi, vec3(0), HEIGHT, FRAMES, eCIRCLE_JUMP_DIR_U_Y, true)->SetScale(vec3(1));
    SoundManager::playSEone(SE::SE_EVENT_HSJ_JUMP);
}

// Between their outer ends and the sides of the screen.
Routine MG037_DivideKimi::bringHalves(float from, float to)
{
    for (float count = 0;; co_await nextFrame()) {
        const bool  isThere = countTo(count, DIVIDE_KIMI_START_ANIM_CNT);
        const float away    = glm::mix(from, to, progress(count, DIVIDE_KIMI_START_ANIM_CNT));
        // The left half is at x 20 when away is 1 and at 7 when it is 0. The latter is also where
        // placeHalf puts it at gap 14, so the swing starts without a jump.
        for (const int half : {0, 1})
            p_Half[half]->position = {sideOf(half) * glm::mix(DIV_X_DIVIDE_KIMI_MOVE, P_X_DIVIDE_KIMI_EGG_FIRST, away), 0, 0};
        if (isThere) co_return;
    }
}

// ---- What is seen of it

// Round the yolk, and in the bowl.
void MG037_DivideKimi::showWhites()
{
    // Half parted, the white has 0.75 of its width and 0.6 of its height.
    const float parted           = progress(float(s_KimiCnt), float(DIVIDE_KIMI_CLEAR_CNT));
    s_Kimi->need("white")->scale = vec3(1 - 0.5f * parted, 1 - 0.8f * parted, 1 - 0.5f * parted);
    s_Kimi->need("white")->setActive(parted < 1);

    // The bowl is full at 16 * 3 = 48. After 16 it stands at height 5 and grows to scale 0.86.
    const float full = progress(float(s_BowlCnt), float(DIVIDE_KIMI_CLEAR_CNT * CLEAR_MAX));
    p_Siromi->setActive(s_BowlCnt > 0);
    p_Siromi->position.y = glm::mix(4.f, 7.f, full);
    scaleTo(p_Siromi, vec3(glm::mix(0.78f, 1.02f, full)), 0.5f, Ease::ELASTIC_OUT);
}

void MG037_DivideKimi::showMood(std::string_view mood) const
{
    for (const std::string_view each : {"calm", "ready", "glad"}) s_Kimi->need(each)->setActive(each == mood);
}
