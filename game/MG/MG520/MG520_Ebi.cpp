/*
 * Peels CLEAR_MAX shrimps in turn; no step here counts a miss. A grip on each part lets the finger
 * drive the matching animation, and when the pull is far enough the part is taken off the model
 * and sent on its way by itself. s_Model is the shrimp in hand, s_ClearNum picks its lemon and its
 * place, and s_Peeled keeps the finished ones in order for layOut().
 */
#include "game/MG/MG520/MG520_Ebi.hpp"
#include "engine/content/Filled.hpp"
#include "game/Common/eff/eff_EF_Shock_00.hpp"
#include "game/Common/eff/eff_PT_Common.hpp"
#include "game/Common/eff/eff_PT_LightEx.hpp"
#include "game/Common/tool/MG_IngredMove.hpp"
#include "game/MG/Common/MG_Grip.hpp"
#include "game/MG/Common/inTurn.hpp"
#include "game/MG/Common/markBelow.hpp"
#include "game/MG/Common/springBack.hpp"
#include "game/MG/Common/takeOff.hpp"
#include "game/MG/Common/wetDrops.hpp"
#include "game/MG/MG520/MG520_00.hpp"
#include "game/MG/frames/dropIn.hpp"
#include "game/Sound/SoundManager.hpp"
#include "game/model/ktMoveCamera.hpp"
#include "game/tasks/Counting.hpp"
#include "game/tasks/task_ModelCircleJump.hpp"

CONTENT(MG520_Ebi, inherited<MG_RoutineMain>, m_fDistShake, HEAD_SHAKE_JUDGE, HEAD_SHAKE_NUM, BackLength, LegLength, PULL_OFF_FRAME,
        EffectFrame, OFF_FRAME, FLY_FRAME, HOP_FRAME, END_CAMERA_DATA, END_CAMERA_CNT, EFF_C_KIRA_WAIT, c_vec3ItemPosition, p_Obj, MANAITA,
        filled(p_Lemon), filled(p_Done), filled(p_End), m_FaseKira);

void MG520_Ebi::InitSet()
{
    s_Model = copy(p_Obj, m_objMainParent);
    s_Model->object->setActive(false);
    claimItem(foodItem(0), {}, c_vec3ItemPosition);
    claimItem("MENU_GameSelect_Manaita00", {MANAITA}, MANAITA->worldPosition());
    setQuota(CLEAR_MAX);
}

Routine MG520_Ebi::opening() { return flopIn(s_Model->object); }

Routine MG520_Ebi::play()
{
    constexpr float STROKE = 80;

    while (true) {
        co_await waggleHead();
        m_FaseKira->EntryPTLightEx(s_Model->object);
        // Taken before the pull, so that the stars burst where the neck was and not where the head
        // has gone.
        const vec3 neck = seenAt(s_Model->HeadLocator);
        // length is the full drag, of which PULL_OFF_FRAME is enough: 80 / 0.7 is about 114, and
        // 0.7 of that is the STROKE of 80. The shell needs 0.7 * 380 = 266 pixels.
        co_await pullOff(MG520_ANIM::HEAD_OFF, s_Model->HeadLocator, 180, STROKE / PULL_OFF_FRAME);
        burstStars(neck);
        m_FaseKira->EntryPTLightEx(s_Model->object);
        // Runs while the player goes on to the shell. s_ClearNum still counts only the shrimps
        // before this one, so the first head gets lemon 0.
        run(this, putHat(s_Model->head, inTurn(p_Lemon, s_ClearNum)));

        co_await pullOff(MG520_ANIM::SHELL_OFF, s_Model->BackLocator, 0, BackLength);
        m_FaseKira->EntryPTLightEx(s_Model->object);
        throwAway(takeOff(s_Model->back, m_objMainParent));

        co_await pullOff(MG520_ANIM::LEGS_OFF, s_Model->LegsLocator, 0, LegLength);
        throwAway(takeOff(s_Model->legs, m_objMainParent));

        MG_Count::plusMgCnt();
        markBelow(s_Model->object);
        s_Peeled.push_back(s_Model->object);
        // The last shrimp does not hop to the back; layOut() fetches it from where it was peeled.
        if (++s_ClearNum == CLEAR_MAX) break;
        co_await nextShrimp();
    }
    co_await layOut();
}

// ---- The gestures

// The head follows the finger, the farther the looser it is, and swings back when it is let go.
Routine MG520_Ebi::waggleHead()
{
    constexpr float TIGHT = 0.5f;

    const auto grip  = MG_Grip::Entry(s_Model->HeadLocator, MG_LINE_PAT_SLIDE, 90, m_fDistShake);
    int        heard = 0;
    grip->holdBy(s_Model->object);
    grip->setBent(HEAD_SHAKE_JUDGE, -HEAD_SHAKE_JUDGE);
    co_await playerTo([&] {
        const float loose = glm::mix(TIGHT, 1.f, float(grip->bends()) / float(HEAD_SHAKE_NUM));
        // At lean 1 and loose 0.5 this is 0.375; at lean -1 and loose 1 it is 0.75, on the other
        // side of CENTER, since mix() does not clamp.
        s_Model->play(MG520_ANIM::WAGGLE, glm::mix(MG520_SHRIMP_ANIM_CENTER, MG520_SHRIMP_ANIM_UP, grip->lean() * loose));
        if (std::exchange(heard, grip->bends()) != heard) rustle(s_Model->HeadLocator);
        return grip->bends() >= HEAD_SHAKE_NUM;
    });
    grip->Release();
}

Routine MG520_Ebi::pullOff(MG520_ANIM animation, Ref<Object> locator, float rot, float length)
{
    const auto grip = MG_Grip::Entry(locator, MG_LINE_PAT_YAJI_S, rot, length);
    grip->holdBy(s_Model->object);
    co_await playerTo([&] {
        // Held at PULL_OFF_FRAME, so a quick drag cannot run ahead into the rest, which the loop
        // below plays by itself from 0.7 to 1: halfway through OFF_FRAME it stands at 0.85.
        s_Model->play(animation, std::min(grip->pulled(), PULL_OFF_FRAME));
        if (grip->tugs(EffectFrame)) rustle(locator);
        return grip->pulled() >= PULL_OFF_FRAME;
    });
    grip->Release();

    SoundManager::playSEOnePitch(SE::SE_KARAMUKI_EBI_TORERU, _GameMainCommon::climb());
    for (float count = 0; !countTo(count, OFF_FRAME); co_await nextFrame())
        s_Model->play(animation, glm::mix(PULL_OFF_FRAME, 1.f, count / OFF_FRAME));
    springBack(s_Model->object, s_Model->object->scale * SQUASHED, s_Model->object->scale);
}

void MG520_Ebi::burstStars(vec3 place)
{
    SoundManager::playSEone(SE::SE_CHIGIRU_CHIGIRERU);
    eff_EF_Shock_00::SetInit(eff_PT_Common::LoadCustomEffect(eRES_EFF_CUSTOM_EFFECT::pPT_Shock_00), place, EFF_EF_SHOCH_00_TYPE::SHOCK_STAR,
                             180, 90, 5);
}

void MG520_Ebi::rustle(Ref<Object> at)
{
    SoundManager::playSEOnePitch(SE::SE_KARAMUKI_EBI_UGOKASU, _GameMainCommon::climb());
    wetDrops(at);
}

// ---- What came off

Routine MG520_Ebi::putHat(Ref<Object> head, Ref<Object> lemon)
{
    constexpr vec3 HAT_SIZE{0.8f};

    // The lemon's "hat" becomes the head's parent, so the jump to vec3(0) ends at its origin,
    // whichever lemon it is.
    const auto hat    = takeOff(head, lemon->need("hat"));
    const auto flight = task_ModelCircleJump::Entry(hat, vec3(0), 12, FLY_FRAME);
    flight->SetRotate({0, 90, 90});
    flight->SetScale(HAT_SIZE);
    co_await until([flight] { return flight->IsEnd(); });
    flight->Release();
    SoundManager::playSEone(SE::SE_HOTDOG_SAUSAGE_OCHIRU);
    springBack(lemon, SQUASHED);
}

// The peeled one hops to the back, and the next comes in meanwhile.
Routine MG520_Ebi::nextShrimp()
{
    // s_ClearNum has been raised already, so the first shrimp goes to place 0. Only the newcomer
    // is waited for, not this hop.
    hop(s_Peeled.back(), inTurn(p_Done, s_ClearNum - 1));
    s_Model         = copy(p_Obj, m_objMainParent);
    const auto next = MG_IngredMove::Entry(s_Model->object, eINGRED_MOVE_MODE::IN);
    co_await until([next] { return next->Get_End(); });
    next->Release();
}

// All of them hop to the front, side by side.
Routine MG520_Ebi::layOut()
{
    ktMoveCamera::Entry_Kill(p_Camera, END_CAMERA_DATA, END_CAMERA_CNT);
    // play() adds one shrimp for each count, so s_Peeled holds CLEAR_MAX of them here.
    for (int number = 0; number < CLEAR_MAX; ++number) hop(s_Peeled[number], inTurn(p_End, number));
    co_await frames(HOP_FRAME);
    sparkle();
    co_await frames(EFF_C_KIRA_WAIT);
}

// Starts the jump and returns at once, which is why layOut() waits HOP_FRAME before it sparkles.
void MG520_Ebi::hop(Ref<Object> peeled, Ref<Object> place)
{
    constexpr float HEIGHT = 6;

    SoundManager::playSEone(SE::SE_KYOTSU_TOBUOTO_HANYOU);
    task_ModelCircleJump::Entry(peeled, place->position, HEIGHT, HOP_FRAME, eCIRCLE_JUMP_DIR_U_Y, true)->SetScale(place->scale);
}
