/*
 * Drives one character through poses, timed returns, jumps, speech and a change of scene, and
 * compares what her animators play with what was asked for. The fixture copies her into a running
 * player and lets her start; the tests then call a setter, run frames and look at the result,
 * mostly through shows(), which reads body, eyes and mouth from separate animators. Frames have to
 * pass between a request and that look, so that the animators can catch up. NONE in a request
 * leaves that part as it is.
 */
#include "engine/movement/Animator.hpp"
#include "game/kitchen/zefaControl.hpp"
#include "game/kitchen/zefaSound.hpp"
#include "tests/player/Player.hpp"

namespace {

using Category = eCHARA_POSE_CATEGORY_DEF;
using Type     = eCHARA_POSE_TYPE_DEF;
using BodyAnim = eZEFA_ANIM_BODY_DEF;
using Eye      = eZEFA_ANIM_EYE_DEF;
using Mouth    = eZEFA_ANIM_MOUTH_DEF;
using Face     = eZEFA_ANIM_FACE_DEF;

struct Zefa : testing::Test {
    // Declared before zefa because members are built in this order and destroyed in reverse, so
    // the player is there before she is copied.
    Player           player;
    Ref<zefaControl> zefa = copy(loadTemplate<zefaControl>("people/zefa"));

    // After these two frames she has started and stands in her waiting pose, which the tests take
    // as their starting point.
    Zefa() { player.frames(2); }

    // True only if all three parts match. The mouth is looked up under index 1 of its animator,
    // body and eyes under index 0.
    bool shows(BodyAnim body, Eye eye, Mouth mouth) const
    {
        return machine(0)->isPlaying(stateName(body), 0) && machine(1)->isPlaying(stateName(eye), 0) &&
               machine(2)->isPlaying(stateName(mouth), 1);
    }
    bool          isWaiting() const { return shows(BodyAnim::WAIT, Eye::RESULT_GOOD, Mouth::NORMAL); }
    Ref<Animator> machine(int number) const { return zefa->m_compAnimatorList[number]; }
    Ref<Object>   hearts() const { return zefa->s_clsNeckObj->child("hearts(Clone)"); }

    // The frames, counted from now, at which the mouth begins to move anew.
    List<int> flapsIn(int frames)
    {
        // A mouth that reads NONE after a frame counts as a flap. Numbering starts at 0, so a flap
        // in the first frame run here is noted as 0.
        List<int> flaps;
        for (int frame = 0; frame < frames; ++frame) {
            player.frames();
            if (zefa->GetAnim_ZefaControl_Mouth() == Mouth::NONE) flaps.push_back(frame);
        }
        return flaps;
    }
};

TEST(Poses, areCountedWithinTheirCategory)
{
    EXPECT_EQ(func_CharaPose::GetCharaPose(Category::GOOD, Type::NO2)->m_iBodyNo, BodyAnim::RESULT_VERYGOOD);
    EXPECT_EQ(func_CharaPose::GetCharaPose(Category::PAPA_COM, Type::NO6)->m_iBodyNo, BodyAnim::SHOCK);
    EXPECT_EQ(func_CharaPose::GetCharaPose(Category::NONE, Type::NO1)->m_iEyeNo, Eye::NORMAL);
    // GOOD has no NO3, and the lookup answers with an empty result. The same missing pair is used
    // below to show that such a request changes nothing.
    EXPECT_FALSE(func_CharaPose::GetCharaPose(Category::GOOD, Type::NO3));
}

TEST_F(Zefa, standsUprightFromHerFirstPicture)
{
    const Ref<Object> customer = copy(loadTemplate("people/customer"));
    // Each round looks before it runs a frame, so the first check meets the fresh copy before any
    // frame of its own. The head may be between 60 and 66 high.
    for (int frame = 0; frame < 15; ++frame) {
        EXPECT_NEAR(customer->child("head")->position.y, 63, 3) << "frame " << frame;
        player.frames();
    }
}

TEST_F(Zefa, playsOnlyWhatHasChanged)
{
    EXPECT_TRUE(zefa->IsStartFunc() && isWaiting());

    zefa->SetAnim_ZefaControl(Category::RR_PERFECT, Type::NO1);
    player.wait(2);
    // Kept to tell later whether these very hearts are still there: the Ref turns false once its
    // object is gone, even if new hearts have taken their place.
    const Ref<Object> firstHearts = hearts();
    EXPECT_TRUE(shows(BodyAnim::RECOVRY_SUCCESS, Eye::HEART, Mouth::RESULT_GOOD) && firstHearts);
    EXPECT_EQ(machine(2)->now(1).time, 0) << "this mouth rests until she talks";

    // Neither call may start anything: the first repeats the current pose, the second names one
    // that does not exist. The animation therefore still counts as ended and the first hearts
    // survive.
    zefa->SetAnim_ZefaControl(Category::RR_PERFECT, Type::NO1);
    zefa->SetAnim_ZefaControl(Category::GOOD, Type::NO3);
    player.frames(2);
    EXPECT_TRUE(zefa->IsAnimEnd_ZefaControl() && firstHearts) << "the same pose, and one that there is not";

    // Restart plays the pose although it is the current one. The end is taken back at once, and
    // the old hearts give way to new ones.
    zefa->SetAnim_ZefaControl_Restart(Category::RR_PERFECT, Type::NO1);
    EXPECT_FALSE(zefa->IsAnimEnd_ZefaControl());
    player.frames(2);
    EXPECT_TRUE(!zefa->IsAnimEnd_ZefaControl() && !firstHearts && hearts());

    // With this face set, the mouth switches to its NO_AGO form although the request leaves the
    // mouth alone, and a mouth chosen later by pose gets that form too. Eyes other than HEART take
    // the hearts away.
    zefa->SetAnim_ZefaControl_Face(Face::KOGE_IN00);
    zefa->SetAnim_ZefaControl(BodyAnim::NONE, Eye::MG_FAIL, Mouth::NONE);
    player.frames(2);
    EXPECT_TRUE(shows(BodyAnim::RECOVRY_SUCCESS, Eye::MG_FAIL, Mouth::RESULT_GOOD_NO_AGO) && !hearts());

    // Written straight into the field, with no setter called; the change has to be noticed within
    // the next frame.
    zefa->m_eCharPose_Category = Category::BAD;
    player.frames();
    EXPECT_TRUE(shows(BodyAnim::UDEKUMI_WAIT, Eye::SMISS2_FUSHIME, Mouth::RESULT_BAD_NO_AGO));
}

TEST_F(Zefa, goesBackToWaitingUnlessSomethingCameBetween)
{
    zefa->SetZefaAnim_RetAnim(Category::GOOD, Type::NO1, true);
    // With no length given, the return to waiting comes between frame 295 and frame 305.
    player.frames(295);
    EXPECT_FALSE(isWaiting());
    player.frames(10);
    EXPECT_TRUE(isWaiting());

    zefa->SetZefaAnim_RetAnim(BodyAnim::GATTU, Eye::HEART, Mouth::SHOCK, BodyAnim::WAIT_MG, Eye::NORMAL, Mouth::NONE, true, 20);
    // Five frames more than the 20 asked for. The mouth to return to is NONE, so SHOCK stays while
    // body and eyes change.
    player.frames(25);
    EXPECT_TRUE(shows(BodyAnim::WAIT_MG, Eye::NORMAL, Mouth::SHOCK));

    const std::pair<const char*, std::function<void()>> interruptions[] = {
        {"a wish", [&] { zefa->SetAnim_ZefaControl(BodyAnim::NONE, Eye::BECHA, Mouth::NONE); }},
        {"calling it off", [&] { zefa->SetZefaAnim_RetAnim(BodyAnim::NONE, Eye::NONE, Mouth::NONE, false); }},
        {"a voice", [] { zefaSound::ZefaVoicePlay(VOICE::VOICE_02); }},
    };
    // Each interruption comes 5 frames into a pose of 20, and 40 more frames pass before the
    // check. The first two leave the body at NONE, so a body other than GATTU would mean that the
    // return was still carried out.
    for (const auto& [what, interrupt] : interruptions) {
        zefa->SetZefaAnim_RetAnim(BodyAnim::GATTU, Eye::NORMAL, Mouth::NORMAL, true, 20);
        player.frames(5);
        interrupt();
        player.frames(40);
        EXPECT_EQ(zefa->GetAnim_ZefaControl_Body(), BodyAnim::GATTU) << what;
    }
}

TEST_F(Zefa, takesOverFromTheOneOfTheNextScene)
{
    addContent("scenes/Next", "Holder:\n"
                              "  Other: {like: people/zefa, layer: 18, at: [1, 2, 3], turn: [0, 40, 0], size: 2,\n"
                              "          zefaControl: {m_eCharPose_Category: GOOD, m_eCharPose_Type: NO2}}\n"
                              "Customer: {like: people/customer}\n");
    prepareScene("Next").activate();
    player.waitForScene("Next");
    player.frames(3);

    // The first one stays and takes pose, place, turn, size and layer from the newcomer, which is
    // removed. The customer, though built on the same component, is not taken for a second Zefa
    // and stays.
    EXPECT_EQ(zefaControl::Get_compZefaControl(), zefa);
    EXPECT_TRUE(!findObject("Other") && findObject("Customer"));
    EXPECT_TRUE(shows(BodyAnim::RESULT_VERYGOOD, Eye::RECOVRY_SUCCESS, Mouth::NORMAL));
    EXPECT_EQ(zefa->object->position, vec3(1, 2, 3));
    EXPECT_EQ(zefa->GetTask_ZefaControl_Rot(), vec3(0, 40, 0));
    EXPECT_EQ(zefa->object->scale, vec3(2));
    EXPECT_EQ(zefa->object->need("eyes/shapes/eyes/dizzy")->layer, 18) << "what is hidden, too";

    zefaControl::Destroy_ZefaControl();
    EXPECT_FALSE(zefaControl::Get_compZefaControl());
    zefaSound::ZefaVoicePlay(VOICE::VOICE_02);    // is only heard
}

TEST_F(Zefa, jumpsOutAndInAndPosesAfterwards)
{
    zefa->SetZefaAnim_WaitToOut(20);
    // Still within the wait of 20 frames, so she has not moved. After 36 frames she is down at
    // -185 and hidden.
    player.frames(18);
    EXPECT_EQ(zefa->object->position.y, 0);
    player.frames(18);
    EXPECT_TRUE(!zefa->object->shown() && zefa->object->position.y == -185);

    zefa->SetZefaAnim_In();
    // Asked for during the jump, the pose is held back: after 5 frames she still shows the waiting
    // pose, and after 15 the jump is over and the pose has begun.
    zefa->SetAnim_ZefaControl(Category::GOOD, Type::NO1);
    player.frames(5);
    EXPECT_TRUE(zefa->object->shown() && !zefa->IsZefaAnim() && isWaiting());
    player.frames(10);
    EXPECT_TRUE(zefa->IsZefaAnim() && zefa->object->position.y == -34 && !isWaiting());

    zefa->SetZefaAnim_Out(true);
    player.frames(15);
    EXPECT_TRUE(zefa->object->shown());
}

TEST_F(Zefa, talksInBurstsForAsLongAsSheIsTold)
{
    zefa->SetTask_ZefaControl_Mouth(zefaControl::ZEFA_MOUTH_FRAME_NO_END);
    const List<int> flaps = flapsIn(1200);
    List<int>       gaps;
    for (size_t i = 1; i < flaps.size(); ++i) gaps.push_back(flaps[i] - flaps[i - 1]);
    // Flaps at 0, 10 and 50, for example, would give gaps of 10 and 40. The longest gap must
    // exceed the shortest by about 30 frames, the length of a breath. At least two flaps are
    // needed, or there is no gap to compare.
    EXPECT_NEAR(std::ranges::max(gaps) - std::ranges::min(gaps), 30, 1) << "she draws breath";

    zefa->SetTask_ZefaControl_Mouth(60);
    // Watches far beyond the 60 frames of talking, so a mouth that went on moving would give more
    // than three flaps.
    EXPECT_EQ(flapsIn(200).size(), 3u);

    zefaSound::ZefaVoicePlay(VOICE::VOICE_02);
    EXPECT_FALSE(flapsIn(5).empty());
    player.waitFor("the voice to end", [] { return !zefaSound::ZefaIsVoicePlay(); });
    // One more frame lets her notice that the voice has ended before the silence is measured.
    player.frames();
    EXPECT_TRUE(flapsIn(100).empty() && zefa->IsAnimEnd_Mouth());
}

TEST_F(Zefa, keepsANewMouthThatIsWishedForJustBeforeAFlap)
{
    zefa->SetAnim_ZefaControl(Category::BAD, Type::NO1);
    zefa->SetAnim_ZefaControl_Mouth();
    player.frames();
    // A flap leaves NONE here, as flapsIn() relies on. The mouth wished for in the same frame has
    // to win over it.
    EXPECT_EQ(zefa->GetAnim_ZefaControl_Mouth(), Mouth::RESULT_BAD);
}

TEST_F(Zefa, doesNotLaughWithFrightenedEyes)
{
    for (const auto& [category, mouth] : {std::pair{Category::RR_BAD, "upset wow"}, {Category::VERYGOOD, "wow"}}) {
        zefa->SetAnim_ZefaControl(category, Type::NO1);
        player.wait(0.5f);
        // Looks at the mouth shape itself instead of the state names that shows() compares.
        EXPECT_TRUE(zefa->object->need(std::string("mouth/shapes/") + mouth)->active()) << mouth;
    }
}

TEST_F(Zefa, changesHerEyesWithoutAnEffectMakerToo)
{
    // Unlike the newcomer in the scene test, this second copy is not removed and is tested itself.
    // Its effect component is switched off, so the HEART eyes must work without any hearts
    // appearing.
    addContent("tests/plain-zefa", "like: people/zefa\nzefaControl: {m_bScebeChangeRelease: yes}\nEffects: {zefaControl_Effect: no}\n");
    zefa = copy(loadTemplate<zefaControl>("tests/plain-zefa"));
    zefa->SetAnim_ZefaControl(Category::REACTION, Type::NO2);
    player.frames(2);
    EXPECT_TRUE(shows(BodyAnim::SMISS1, Eye::HEART, Mouth::NORMAL) && !hearts());
}

// Menus wait for the ends of bodies, talking for those of mouths.
TEST_F(Zefa, andTheCustomerHaveEveryStateAndEachOneEnds)
{
    for (const Ref<zefaControl>& person : {zefa, copy(loadTemplate<zefaControl>("people/customer"))}) {
        zefa = person;
        player.frames(2);
        for (int i = 0; i < int(BodyAnim::MAX); ++i) {
            const BodyAnim body  = BodyAnim(i);
            const Eye      eye   = Eye(i % int(Eye::MAX));
            // Eyes and mouths wrap around while the bodies are counted through. The mouth wraps at
            // NONE, since NONE would ask for no mouth at all and shows() could not find it.
            const Mouth    mouth = Mouth(i % int(Mouth::NONE));
            // Restart makes the state play even where it equals the one before; otherwise there
            // would be no new end to wait for.
            zefa->SetAnim_ZefaControl_Restart(body, eye, mouth);
            zefa->SetAnim_ZefaControl_Mouth();
            player.frames();
            EXPECT_TRUE(shows(body, eye, mouth)) << zefa->object->name << ' ' << nameOf(body);

            // Bodies and mouths run at speed 20 so that long states end within the limit too. The
            // speed is set after the check above, which needs the states still playing.
            for (const int fast : {0, 2}) machine(fast)->setSpeed(20);
            player.waitFor(
                nameOf(body) + " to end", [&] { return zefa->IsAnimEnd_ZefaControl() && zefa->IsAnimEnd_Mouth(); }, 1.1f);
        }
        // Hands share the animator of the body, and faces have the fourth one. These states are
        // only looked up, not played.
        for (int i = 0; i < int(eZEFA_ANIM_HAND_DEF::MAX); ++i) EXPECT_TRUE(machine(0)->has(stateName(eZEFA_ANIM_HAND_DEF(i))));
        for (int i = 0; i < int(Face::MAX); ++i) EXPECT_TRUE(machine(3)->has(stateName(Face(i))));
    }
}

}
