/*
 * Takes the player through CLEAR_MAX crab legs, one at a time: the joint is bent loose, the meat
 * drawn out, and a stick of it hops onto the tower. The steps work on the leg in s_Model, which
 * onSwipe() can crush from outside by setting s_bMiss. play() asks for that flag only after the
 * pull, and spoil() clears it for the next leg. stack() and leave() run beside the main routine
 * and overlap with nextLeg().
 */
#include "game/MG/MG511/MG511_Crab.hpp"
#include "engine/touch/Gestures.hpp"
#include "game/Common/eff/eff_EF_Shock_06.hpp"
#include "game/Common/eff/eff_PT_Common.hpp"
#include "game/Common/eff/eff_PT_LightEx.hpp"
#include "game/Common/tool/MG_IngredMove.hpp"
#include "game/MG/Common/MG_Grip.hpp"
#include "game/MG/Common/springBack.hpp"
#include "game/MG/Common/wetDrops.hpp"
#include "game/MG/MG511/MG511_00.hpp"
#include "game/MG/frames/dropIn.hpp"
#include "game/Sound/SoundManager.hpp"
#include "game/input/ktGesture.hpp"
#include "game/input/ktInputLength.hpp"
#include "game/input/ktTouchCheck_SpdLine.hpp"
#include "game/model/ktMoveCamera.hpp"
#include "game/tasks/Counting.hpp"
#include "game/tasks/task_ModelCircleJump.hpp"

CONTENT(MG511_00, meat, shell, shin, spot, crushed);
CONTENT(MG511_Crab, inherited<MG_RoutineMain>, s_BreakCntMax, PlusPos, MinusPos, UpDeg, DownDeg, PULL_FRAME, CRUSH_FRAME, HOP_FRAME,
        END_FRAME, LAST_CAMERA, c_vec3ItemPosition, p_Obj, p_Stick, MANAITA, p_Tower, m_FaseKira);

void MG511_Crab::InitSet()
{
    s_Model = copy(p_Obj, m_objMainParent);
    s_Model->object->setActive(false);
    claimItem(foodItem(1), {}, c_vec3ItemPosition);
    claimItem("MENU_GameSelect_Manaita00", {MANAITA}, MANAITA->worldPosition());
    setQuota(CLEAR_MAX);
    ktGesture::EntryGesture();
    Gestures::swipe.signUp(this, &MG511_Crab::onSwipe);
}

Routine MG511_Crab::opening() { return flopIn(s_Model->object); }

Routine MG511_Crab::play()
{
    // leg counts the legs used up and s_ClearNum only those stacked, so the game ends after
    // CLEAR_MAX legs however many were crushed.
    for (int leg = 1;; ++leg) {
        co_await bend();
        co_await pull();
        if (s_bMiss) {
            co_await spoil();
        } else {
            MG_Count::plusMgCnt();
            // stack() hides the meat through s_Model, so it must have begun before nextLeg() puts
            // another leg there. The number is the count before this leg: 0 for the first stick.
            run(this, stack(s_Model->meat->worldPosition(), s_ClearNum++));
        }
        run(this, leave(s_Model->object));
        if (leg == CLEAR_MAX) break;
        co_await nextLeg();
    }
    co_await serve();
}

// The joint follows the finger, the farther the looser it is.
Routine MG511_Crab::bend()
{
    constexpr float TIGHT = 0.5f, LENGTH = 90;

    m_scrGrip   = MG_Grip::Entry(s_Model->spot, MG_LINE_PAT_SLIDE, 90, LENGTH);
    int   heard = 0;
    float side  = 0;    // to which it was bent last
    m_scrGrip->holdBy(s_Model->object);
    m_scrGrip->setBent(PlusPos / LENGTH, MinusPos / LENGTH);
    co_await playerTo([&] {
        const int   bends       = m_scrGrip->bends();
        const float lean        = m_scrGrip->lean();
        // Goes from half to the full angle: with progress at one half, loose is 0.75.
        const float loose       = glm::mix(TIGHT, 1.f, progress(float(bends), float(s_BreakCntMax)));
        // DownDeg is negative, and the minus before it keeps the sign of lean: at loose 0.5 a lean
        // of -0.5 gives 0.5 * (38 * -0.5) = -9.5 degrees.
        s_Model->shin->angles.y = loose * (lean > 0 ? UpDeg * lean : -DownDeg * lean);
        if (std::exchange(heard, bends) != bends) {
            side = lean;
            SoundManager::playSEOnePitch(SE::SE_KARAMUKI_EBI_UGOKASU, _GameMainCommon::climb());
            springBack(s_Model->shell, SQUASHED);
            wetDrops(s_Model->shin);
            eff_EF_Shock_05::SetInit(eff_PT_Common::LoadCustomEffect(eRES_EFF_CUSTOM_EFFECT::pPT_EF_shock_05), seenAt(s_Model->shin));
        }
        // Once loose, the joint breaks as the held finger crosses the middle: last bent at a lean
        // of 0.6, it gives way at the first lean below 0.
        return bends >= s_BreakCntMax && m_scrGrip->isHeld() && lean * side < 0;
    });
    // The member is emptied as well, which tells onSwipe() that the bending is over.
    std::exchange(m_scrGrip, {})->Release();
}

void MG511_Crab::onSwipe(const Swipe& swipe)
{
    const vec2 way   = glm::abs(swipe.to - swipe.from);
    const auto speed = ktTouchCheck_SpdLine::GetNowGestureSpd(ktInputLength::ConvSameSpeedF(swipe.speed()));
    // The swipe must go more up and down than sideways, as the joint is bent that way: 60 down and
    // 20 across passes, 40 and 40 does not. Once s_bMiss is set, further swipes change nothing.
    if (m_scrGrip && m_scrGrip->isHeld() && !s_bMiss && way.y > way.x && speed >= eTPSPEED::FAST) crush();
}

// Bending is not cut short: the joint must still be broken and pulled before play() counts the
// miss.
void MG511_Crab::crush()
{
    s_bMiss = true;
    SoundManager::playSEone(SE::SE_CF1_KYOTSU_BOFUN);
    eff_EF_Shock_06::SetInit(eff_PT_Common::LoadCustomEffect(eRES_EFF_CUSTOM_EFFECT::pPT_EF_shock_06), seenAt(s_Model->shin));
    for (const auto& part : {s_Model->meat, s_Model->shell}) part->setActive(false);
    s_Model->crushed->setActive(true);
    springBack(s_Model->crushed, SQUASHED);
}

Routine MG511_Crab::pull()
{
    constexpr float WAY = 8;

    SoundManager::playSEOnePitch(SE::SE_BUNNKATSU_GIRI_KANI, _GameMainCommon::climb());
    s_Model->shin->angles.y = 0;

    const auto grip = MG_Grip::Entry(s_Model->spot, MG_LINE_PAT_YAJI_S, 0);
    grip->holdBy(s_Model->object);
    // share is the whole way so far, so it is added to where the parts began: at 0.5 both stand 4
    // units out.
    const vec3 shin = s_Model->shin->position, meat = s_Model->meat->position;
    co_await pullThrough(
        grip, PULL_FRAME,
        [&](float share) {
            const vec3 out{-WAY * share, 0, 0};
            s_Model->shin->position = shin + out;
            s_Model->meat->position = meat + out;
        },
        [this] {
            constexpr vec3 OVER{0, 60, 0};
            if (!s_bMiss) m_FaseKira->EntryPTLightEx(s_Model->meat, OVER);
        });
    if (!s_bMiss) SoundManager::playSEone(SE::SE_CF1_MG052_KUTTSUKERU);
}

Routine MG511_Crab::spoil()
{
    SoundManager::playSEone(SE::SE_KYOTSU_EXCLAMATION);
    MG_Count::missMgCnt();
    markWrong(s_Model->object);
    co_await frames(CRUSH_FRAME);
    s_bMiss = false;
}

// Two sticks side by side, and the next two across them.
Routine MG511_Crab::stack(vec3 from, int number)
{
    constexpr float HEIGHT = 10, THICK = 2.3f, APART = 3.4f;

    s_Model->meat->setActive(false);
    const Ref<Object> stick  = copy(p_Stick, p_Tower);
    // Sticks 0 and 1 make layer 0, 2 and 3 layer 1, turned by 90 degrees. Number 3 lands at (-3.4,
    // 2.3, 0), number 4 at (0, 4.6, 3.4).
    const int         layer  = number / 2;
    const float       beside = number % 2 == 0 ? APART : -APART;
    const bool        across = layer % 2 == 1;
    stick->setWorldPosition(from);

    const vec3 place = across ? vec3(beside, 0, 0) : vec3(0, 0, beside);
    const auto jump  = task_ModelCircleJump::Entry(stick, place + vec3(0, THICK * float(layer), 0), HEIGHT, HOP_FRAME);
    jump->SetRotate({0, across ? 90 : 0, 0});
    co_await until([jump] { return jump->IsEnd(); });
    jump->Release();
    SoundManager::playSEone(SE::SE_HOTDOG_SAUSAGE_OCHIRU);
    springBack(p_Tower, SQUASHED);
    markRight(stick);
}

// Gets the shells handed in, since s_Model can be the next leg before this hop ends.
Routine MG511_Crab::leave(Ref<Object> shells)
{
    const auto hop = MG_IngredMove::Entry(shells, eINGRED_MOVE_MODE::OUT);
    co_await until([hop] { return hop->Get_End(); });
    destroy(shells);
}

Routine MG511_Crab::nextLeg()
{
    s_Model        = copy(p_Obj, m_objMainParent);
    const auto hop = MG_IngredMove::Entry(s_Model->object, eINGRED_MOVE_MODE::IN);
    co_await until([hop] { return hop->Get_End(); });
    hop->Release();
}

Routine MG511_Crab::serve()
{
    ktMoveCamera::Entry_Kill(p_Camera, LAST_CAMERA, HOP_FRAME);
    // As long as the hop of the last stick, which stack() may still have under way.
    co_await frames(HOP_FRAME);
    if (s_ClearNum > 0) sparkle();    // not round an empty plate
    co_await frames(END_FRAME);
}
