/*
 * Runs the kitchen tools one by one and checks what can be read from them: what a display shows,
 * how long a movement takes, when an end is reported and what a finger hits. A fixture owns the
 * Player and enters a tool by its common id. Timed tests start a movement and measure until the
 * tool's own end query answers yes, so the queries are tested together with the durations. Looks
 * are read as the names of the parts that are active.
 */
#include "engine/look/Camera.hpp"
#include "engine/look/Renderer.hpp"
#include "engine/particles/ParticleSystem.hpp"
#include "engine/physics/Physics.hpp"
#include "game/Common/eff/effPT_Water_EX.hpp"
#include "game/Common/tool/Board_Common.hpp"
#include "game/Common/tool/MG_TriggerModelFunc.hpp"
#include "game/Common/tool/MG_bd_hakari_01.hpp"
#include "game/Common/tool/Tool_Common.hpp"
#include "game/Common/tool/tool_Meet_Chopper.hpp"
#include "game/Common/tool/tool_bin_07a.hpp"
#include "game/Common/tool/tool_blender_00.hpp"
#include "game/Common/tool/tool_bowl_00a.hpp"
#include "game/Common/tool/tool_frypan_00_00.hpp"
#include "game/Common/tool/tool_frypan_00_01.hpp"
#include "game/Common/tool/tool_grill_01.hpp"
#include "game/Common/tool/tool_hakari_00.hpp"
#include "game/Common/tool/tool_handmixer_00.hpp"
#include "game/Common/tool/tool_hotyo_00.hpp"
#include "game/Common/tool/tool_kankiri_00.hpp"
#include "game/Common/tool/tool_konatsugi_00.hpp"
#include "game/Common/tool/tool_mixer_Base.hpp"
#include "game/Common/tool/tool_otama_00_00.hpp"
#include "game/Common/tool/tool_oven_00.hpp"
#include "game/Common/tool/tool_p_cutter_00_00.hpp"
#include "game/Common/tool/tool_pizza_01.hpp"
#include "game/Common/tool/tool_reizou_00.hpp"
#include "game/Common/tool/tool_scissors_00.hpp"
#include "game/Common/tool/tool_tataki_00.hpp"
#include "game/Common/tool/tool_uchiwa_00.hpp"
#include "game/Common/tool/tool_wagiri_Base.hpp"
#include "game/model/ktModel_CameraMain.hpp"
#include "game/tasks/task_TouchShakeLoop.hpp"
#include "tests/game/tasks/Near.hpp"
#include "tests/player/Player.hpp"

namespace {
using Id = eRES_TOOL_COMMON;

// GoogleTest builds a new fixture for each test, so the player and its clock are not shared
// between them. A test that needs a tool before its first frame enters it itself, as the knife's
// does.
class KitchenTools : public testing::Test {
protected:
    // After its first frame.
    template <class T> Ref<T> make(Id id)
    {
        const Ref<T> tool = Tool<T>::Entry(Tool_Common::Load(id), {}, vec3(0));
        player.frames();
        return tool;
    }

    // It takes about so long, and is not over at once.
    void expectToTake(float seconds, const char* what, const Player::Condition& isOver)
    {
        // The clock is read after the movement was started, so nothing may advance the player
        // between the starting call and this one. The limit of 5 ends the wait for a tool that
        // never finishes.
        const float begin = player.seconds();
        player.waitFor(what, isOver, 5);
        EXPECT_NEAR(player.seconds() - begin, seconds, 0.06f) << what;
    }

    Player player;
};

// The names of the parts that are shown.
std::string shownOf(Ref<Object> whole)
{
    std::string names;
    // Names are joined without a separator, in the order of the children. A part named blank is
    // active but adds nothing, so a blanked digit leaves no trace.
    for (const Ref<Object>& part : whole->children())
        if (part->active()) names += part->name == "blank" ? "" : part->name;
    return names;
}

// Digits are read in the order of the list, each by the name of the part it shows: blank, 5 and 0
// give 50.
std::string numberOn(const List<Ref<Animator>>& digits)
{
    std::string number;
    for (const Ref<Animator>& digit : digits) number += shownOf(digit->object);
    return number;
}
}

TEST_F(KitchenTools, theScaleCountsFasterAndFaster)
{
    const auto scale = make<tool_hakari_00>(Id::tool_hakari_00);
    const auto count = [&](int target, int frames) {
        std::string shown;
        scale->SetTarget(target);
        for (int frame = 0; frame < frames; ++frame) {
            player.frames();
            shown += numberOn(scale->m_cmpLinkedNumbers) + ' ';
        }
        return shown;
    };
    // The steps grow by one after three frames: 2 to 8 goes by twos, 8 to 17 by threes, and so on
    // to 83, 91 and 99 by eights, and the last step is cut short at 100.
    EXPECT_EQ(count(100, 24), "1 2 4 6 8 11 14 17 21 25 29 34 39 44 50 56 62 69 76 83 91 99 100 100 ");
    EXPECT_FALSE(scale->m_objLinkedCover->shown());
    // Downwards the steps are the same: after 16 frames 56 are gone, which leaves 44, and the next
    // 6 would pass the target, so it stops at 40. The space in front keeps a longer number from
    // matching.
    EXPECT_TRUE(count(40, 17).ends_with(" 44 40 "));
    EXPECT_EQ(count(1000, 2), "40 40 ") << "more than it can show";
    EXPECT_TRUE(count(0, 20).ends_with(" 0 "));
    EXPECT_EQ(count(3, 4), "1 2 2 3 ");
}

TEST_F(KitchenTools, theBoardShowsItsNumberForAMoment)
{
    // Zeros in front are left blank, but a lone 0 and one in the middle are shown, and -1 shows
    // nothing at all.
    for (const auto& [number, shown] : {std::pair{7, "7"}, {50, "50"}, {0, "0"}, {305, "305"}, {-1, ""}}) {
        const auto board = MG_bd_hakari_01::Entry(Board_Common::Load(eRES_BOARD_DEF::MG_bd_hakari_01), {}, vec3(0), number);
        player.wait(1);
        EXPECT_EQ(numberOn(board->m_cmpLinkedAnimators), shown);
        EXPECT_EQ(board->object->scale.x, 4);
        // Nothing here tells the board to go: it ends by itself, 1.75 s after its entry, counting
        // the second of waiting above.
        expectToTake(0.75f, "the board to go", [&] { return board->IsEnd(); });
        EXPECT_EQ(board->object->scale.x, 0);
    }
}

TEST_F(KitchenTools, secondsOfAnAnimationChooseTheLook)
{
    const auto coals = make<tool_grill_01>(Id::tool_grill_01);
    coals->SetBurnLevel(4);
    coals->SetBurnLevel(5);

    const auto bottle = make<tool_bin_07a>(Id::tool_bin_07a);
    bottle->SetColor(5);

    const auto blender = make<tool_blender_00>(Id::tool_blender_00);
    blender->InitAnimator();
    blender->SetPowerMode(_TOOL_BLENDER_00_MODE::_POWER_MIDDLE);

    player.wait(2);
    EXPECT_EQ(shownOf(coals->object), "bright");
    EXPECT_TRUE(shownOf(bottle->object).ends_with("green"));
    EXPECT_EQ(shownOf(blender->m_cmpLinkedGaugeAnimator->object), "middle");
    EXPECT_EQ(blender->m_cmpLinkedMixerAnimator->speed(), 0.6f);
}

TEST_F(KitchenTools, bowlFanAndMalletEnd)
{
    const auto bowl = make<tool_bowl_00a>(Id::tool_bowl_00a);
    // The second pour shows that starting again takes back the end reported by the first;
    // otherwise it would be over at once.
    for (int pour = 0; pour < 2; ++pour) {
        bowl->SetProcPlay_a00();
        expectToTake(1.5f, "the measuring bowl", [&] { return bowl->IsEnd(); });
    }

    const auto fan = make<tool_uchiwa_00>(Id::tool_uchiwa_00);
    fan->StartAnimation();
    expectToTake(0.267f, "the fan", [&] { return fan->IsEnd(); });

    const auto mallet = make<tool_tataki_00>(Id::tool_tataki_00);
    mallet->Set_Slap();
    expectToTake(0.1f, "the blow", [&] { return mallet->IsEnd(); });
    EXPECT_TRUE(isNear(mallet->OBJ_GROUP->angles, {270, 0, 0}));
    mallet->Set_Remove();
    expectToTake(0.1f, "the way back", [&] { return mallet->IsEnd(); });
    EXPECT_TRUE(mallet->OBJ_GROUP->angles.isZero());
}

TEST_F(KitchenTools, theCanOpenerWaitsAtTheHalfForTheStrokeBack)
{
    const auto opener = make<tool_kankiri_00>(Id::tool_kankiri_00);
    opener->Set_PlayAnim(eTOUCH_SHAKE_LOOP_VEC::NONE);
    EXPECT_TRUE(opener->IsEnd());

    opener->Set_PlayAnim(eTOUCH_SHAKE_LOOP_VEC::UP);
    expectToTake(0.15f, "the first half", [&] { return opener->IsEnd(); });
    // The opener rests at the half until the next stroke comes, and the pause must not eat into
    // the 0.15 s of the second half.
    player.wait(1);
    opener->Set_PlayAnim(eTOUCH_SHAKE_LOOP_VEC::DOWN);
    expectToTake(0.15f, "the second half", [&] { return opener->IsEnd(); });
}

TEST_F(KitchenTools, thePotatoPressGoesDownAndComesBack)
{
    const auto press  = make<tool_p_cutter_00_00>(Id::tool_p_cutter_00_00);
    const auto isIdle = [&] { return press->IsEnd(); };
    press->Set_PlayAnim(eTOOL_P_CUTTER_ANIM::STRONG);
    expectToTake(0.25f, "the slam", isIdle);

    press->Set_PlayAnim(eTOOL_P_CUTTER_ANIM::NORMAL);
    player.wait(0.3f);
    press->Set_StopAnim();
    // A stopped press does not become idle by itself; Set_ReturnAnim has to bring it back.
    EXPECT_FALSE(player.waitUpTo(1, isIdle)) << "stuck in the potato";
    press->Set_ReturnAnim();
    expectToTake(0.3f, "the way back", isIdle);

    press->Set_AutoReturnAnim(0.5f);
    expectToTake(0.52f, "half way and back", isIdle);
    // The share is held to 1 at most: half takes about 0.5 s there and back, the whole about 1 s,
    // and 2 takes no longer than the whole.
    press->Set_AutoReturnAnim(2);
    expectToTake(1.02f, "a share beyond its end", isIdle);
    EXPECT_TRUE(isNear(press->Get_Locater(eTOOL_P_CUTTER_LOCATER::MOVE)->position, {0, 27, 0}));
}

TEST_F(KitchenTools, slicerOvenAndRefrigeratorReportTheirEnds)
{
    const auto slicer = make<tool_wagiri_Base>(Id::tool_wagiri_00);
    slicer->SetDownAnim();
    expectToTake(0.15f, "the cut", [&] { return slicer->CheckDownAnimEnd(); });
    slicer->SetUpAnim();
    expectToTake(0.3f, "the blades to rise", [&] { return slicer->CheckStop(); });
    slicer->SetDownAnim();
    player.waitFor("the second cut", [&] { return slicer->CheckDownAnimEnd(); });
    slicer->SetUpAnim_PreCancel();
    expectToTake(0.3f, "the blades to rise from where they are", [&] { return slicer->CheckStop(); });

    const auto oven   = make<tool_oven_00>(Id::tool_oven_00);
    const auto isDone = [&] { return oven->CheckAnimEnd(); };
    // The number acts as a speed: at 2 the door needs 1 / 2 s, and further down the fire dies at 3
    // in 1 / 3 s.
    oven->SetOpenAnim(2);
    expectToTake(0.5f, "its door to open", isDone);
    oven->SetCloseAnim(2);
    expectToTake(0.5f, "its door to close", isDone);
    oven->SetSwitchON();
    expectToTake(1, "the fire to rise", isDone);
    EXPECT_EQ(shownOf(oven->object->need("fire")), "on");
    oven->SetSwitchOFF(3);
    expectToTake(0.333f, "the fire to die", isDone);
    EXPECT_EQ(shownOf(oven->object->need("fire")), "off");

    const auto fridge = make<tool_reizou_00>(Id::tool_reizou_00);
    fridge->SetOpen();
    expectToTake(0.5f, "the refrigerator to open", [&] { return fridge->IsOpen(); });
    fridge->SetClose();
    expectToTake(0.5f, "it to close", [&] { return fridge->IsClose(); });
    fridge->SetFreezeOpen();
    expectToTake(0.5f, "the freezer to open", [&] { return fridge->IsFreezeOpen(); });
    fridge->SetFreezeClose();
    expectToTake(0.5f, "the freezer to close", [&] { return fridge->IsClose(); });
}

TEST_F(KitchenTools, ladleAndScissorsDoAsTheyAreTold)
{
    const auto expectState = [&](Ref<Animator> animator, const char* state) {
        player.waitFor(
            state, [&] { return animator->isPlaying(state); }, 2);
    };
    const auto ladle = make<tool_otama_00_00>(Id::tool_otama_00_00);
    ladle->SetAnim_ScoopUp();
    expectState(ladle->m_cmpLinkedAnimator, "scoops");
    ladle->SetAnim_Pour();
    expectState(ladle->m_cmpLinkedAnimator, "pours");

    const auto scissors = make<tool_scissors_00>(Id::tool_scissors_00);
    scissors->SetClose();
    expectState(scissors->m_cmpLinkedAnimator, "closed");
    scissors->SetOpen();
    expectState(scissors->m_cmpLinkedAnimator, "open");
}

TEST_F(KitchenTools, thePourerKeepsOneStreamRunningUntilItIsTiltedBack)
{
    const auto pourer = make<tool_konatsugi_00>(Id::tool_konatsugi_00);
    pourer->SetWater(effPT_Water_EX::Load(eEFF_WATER_TYPE::_00_00));
    for (int tilt = 0; tilt < 2; ++tilt) {
        pourer->SetInAnim();
        player.wait(2);
    }
    // Counts the particle systems of the whole scene, so a further stream started by the second
    // tilt would show up here.
    const auto streams = findComponents<ParticleSystem>();
    ASSERT_EQ(streams.size(), 1u);
    EXPECT_TRUE(streams[0]->isAlive());

    pourer->SetReturnAnim();
    player.waitFor(
        "the stream to dry up", [&] { return !streams[0]; }, 2);
}

TEST_F(KitchenTools, mixersShakeWhileTheyRunAndComeBackToRest)
{
    const auto whisk = make<tool_handmixer_00>(Id::tool_handmixer_00);
    whisk->SetCenterPos(3, 9, 0);
    whisk->SetSwitchOnR();

    const auto mixer = make<tool_mixer_Base>(Id::tool_mixer_01);
    mixer->InitFutaModel(Tool_Common::Load(Id::tool_mixer_futa_01));
    mixer->SetSwitchCollis();
    mixer->SetFutaCollis();
    // A wave of 12 frames and 2 wide is at its peak after a quarter, so the 3 frames below bring x
    // to 2.
    mixer->SetWaveAnimON(12, 2, false);
    mixer->SetFutaAnim(mixer->GetBaseFutaAnimKind());

    player.frames(3);
    EXPECT_NEAR(whisk->object->position.x, 3.588f, 0.01f);
    EXPECT_NEAR(mixer->object->position.x, 2, 0.01f);
    EXPECT_NEAR(mixer->GetFutaObj()->position.y, 0.809f, 0.01f);

    whisk->SetSwitchOFF();
    // Switched on and off without a frame between, the wave must leave nothing behind, and the
    // mixer returns to 0 instead of staying at 2.
    mixer->SetWaveAnimON(20, 1, false);
    mixer->SetWaveAnimOFF();
    // Raises the lid's place of rest: with no animation it settles at exactly 2, without the 0.809
    // of before.
    mixer->AddFutaBaseY(2);
    mixer->SetFutaAnim(TOOL_MIXER_FUTA_ANIM_KIND::NONE);
    player.frames();
    EXPECT_TRUE(isNear(whisk->object->position, {3, 9, 0}));
    EXPECT_TRUE(isNear(mixer->object->position, vec3(0)));
    EXPECT_TRUE(isNear(mixer->GetFutaObj()->position, {0, 2, 0}));
    EXPECT_TRUE(mixer->GetFutaObj()->angles.isZero());
}

TEST_F(KitchenTools, aFingerFindsEachSwitchOfTheMixers)
{
    copy(loadTemplate("common/main_camera"));
    player.frames();
    ktModel_Camera::SetCamera_Transform(ktModel_CameraMain::Get_GameObj_Parent(), {0, 15, 0}, {330, 0, 0}, 220);

    const auto whisk = make<tool_handmixer_00>(Id::tool_handmixer_00);
    whisk->SetCenterPos(25, 0, 0);
    whisk->SetColliderActive(true);
    const auto mixer = make<tool_mixer_Base>(Id::tool_mixer_00);
    mixer->InitFutaModel(Tool_Common::Load(Id::tool_mixer_futa_00));
    mixer->SetSwitchCollis();
    mixer->SetFutaCollis();

    // The order must be that of the answers below, as the two lists are compared by index.
    const List<Ref<Object>> parts = {whisk->GetObj_SwitchB(), whisk->GetObj_SwitchR(), mixer->GetSwitchObj(), mixer->GetFutaObj()};
    for (size_t touched = 0; touched < parts.size(); ++touched) {
        const Ref<Camera> eye = Camera::main();
        player.touch(parts[touched]);
        player.picture("switch " + std::to_string(touched));
        const bool answers[] = {whisk->CheckTouchButtonB(eye), whisk->CheckTouchButtonR(eye), mixer->CheckButtonTouchJust(eye),
                                mixer->CheckFutaTouchJust(eye)};
        for (size_t part = 0; part < parts.size(); ++part)
            EXPECT_EQ(answers[part], part == touched) << part << " at a touch on " << touched;
        player.lift();
    }
}

TEST_F(KitchenTools, theKnifesCollidersCountFromHowTheyWereMade)
{
    const auto knife = tool_hotyo_00::Entry(Tool_Common::Load(Id::tool_hotyo_00), {}, vec3(0));
    const auto box   = knife->COLLIDER->need<Box>();
    const auto ball  = knife->Get_Locater(eTOOL_HOTYO_00_LOCATER::TOUCH)->need<Ball>();
    const vec3 size = box->size, centre = box->centre;

    knife->Set_Hand(false);
    knife->Set_ColliderScale(0, 0, 4);
    knife->Set_TouchRadius(2);
    player.frames();
    EXPECT_FALSE(knife->object->need("Hand_34(Clone)")->shown());
    // Half of the 4 goes into the centre, so the box grows towards -z and its other end stays in
    // place.
    EXPECT_TRUE(isNear(box->centre, centre - vec3(0, 0, 2)));
    EXPECT_EQ(ball->radius, 18);

    // Both settings count from the original: 0 adds nothing to the box, and it leaves the radius
    // at its 9 rather than making it 0.
    knife->Set_ColliderScale(0, 0, 0);
    knife->Set_TouchRadius(0);
    EXPECT_TRUE(isNear(box->size, size));
    EXPECT_EQ(ball->radius, 9);
}

TEST_F(KitchenTools, theOilSlidesInATiltedPanAndTheLidTumblesAboutItsMiddle)
{
    const auto pan = make<tool_frypan_00_00>(Id::tool_frypan_00_00);
    const vec3 oil = pan->m_objLinkedMaku->position;
    pan->object->setParent(newObject("stage"));
    pan->SetObjLinkedMakuActive(true);
    pan->SetCmpLinkedMakuActive(true);
    // A lean about x moves the oil along z, one about z along x. Both slides are taken from the
    // oil's first place, so the second must not contain the first.
    for (const auto& [lean, slide] : {std::pair{vec3(-30, 0, 0), vec3(0, 0, -1.5f)}, {{0, 0, 7.5f}, {-0.75f, 0, 0}}}) {
        pan->object->angles = lean;
        player.frames(2);
        EXPECT_TRUE(isNear(pan->m_objLinkedMaku->position, oil + slide));
    }

    const auto        lid    = make<tool_frypan_00_01>(Id::tool_frypan_00_01);
    const Ref<Object> centre = lid->SetRollCenterObj();
    EXPECT_EQ(lid->SetRollCenterObj(), centre);
    EXPECT_TRUE(isNear(centre->position, {0, 3, 0}));
    EXPECT_TRUE(isNear(lid->object->worldPosition(), vec3(0)));
}

TEST_F(KitchenTools, cheeseTakesTheNearestFreePlaceOnThePizza)
{
    const auto pizza  = make<tool_pizza_01>(Id::tool_pizza_01);
    const auto cheese = [&] {
        const Ref<Object> piece = newObject("cheese");
        // Each piece is laid on the same place, so the first one gets place 3 and the later ones
        // must go to the nearest still free.
        piece->position         = pizza->LOCATER_CHEESE[3]->worldPosition();
        pizza->Set_Parent(piece);
        return piece;
    };
    const Ref<Object> first = cheese();
    EXPECT_EQ(first->parent(), pizza->LOCATER_CHEESE[3]);
    for (size_t place = 1; place < pizza->LOCATER_CHEESE.size(); ++place) EXPECT_TRUE(cheese());
    // A piece that finds no place does not survive Set_Parent, so its reference is empty.
    EXPECT_FALSE(cheese()) << "the pizza is full";

    destroy(first);
    EXPECT_EQ(cheese()->parent(), pizza->LOCATER_CHEESE[3]);
}

TEST_F(KitchenTools, theMincersCrankIsPutOnItsAxle)
{
    addContent("test/mincer", "tool_Meet_Chopper: {m_objMeet_Chopper_00: body, m_objMeet_Chopper_01: crank, m_objLocatorHandleTop: knob}\n"
                              "body: {Handle_pos: {at: [9, 20, 0]}}\ncrank: {at: [1, 1, 1]}\nknob: {at: [0, 12, 0]}");
    const Ref<Object> mincer = copy(loadTemplate("test/mincer"));
    player.frames();
    // The crank gives up its own {1, 1, 1} and takes the axle's place, so the knob is at 20 + 12 =
    // 32; otherwise it would be at {10, 33, 1}.
    EXPECT_TRUE(isNear(mincer->need("Handle_pos/crank/knob")->worldPosition(), {9, 32, 0}));
}

TEST_F(KitchenTools, aTriggerModelTellsWhichWayItBumped)
{
    copy(Tool_Common::Load(Id::tool_manaita_00));
    addContent("test/pea", "at: [0, 6, 0]\nBall: {radius: 1}\nBody:");
    const auto pea = MG_TriggerModelFunc::SetInit(copy(loadTemplate("test/pea")));
    EXPECT_FALSE(pea->CheckHit());

    player.waitFor(
        "it to land on the board", [&] { return pea->CheckHit(); }, 1);
    // The normal points from the pea to what it hit, so down for the board below it.
    EXPECT_TRUE(isNear(pea->GetNormalVec(), {0, -1, 0}));
    // The pea has not moved from the board since, yet the hit is forgotten until a new one is
    // reported.
    pea->ResetHitData();
    EXPECT_FALSE(pea->CheckHit());
}
