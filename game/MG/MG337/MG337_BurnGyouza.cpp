/*
 * Fries dumplings: the player taps them into the pan, pours starch water, puts the lid on and must
 * lift it at the right time. play() awaits these phases in order, and the last one repeats. While
 * liftLid() waits, fry() adds up the heat in s_BurnCnt each frame and sets m_bDone and then
 * m_bBurnt, from which play() picks serve(), burn() or tooEarly(). ResultSet() judges by the flags
 * and counts that the phases leave behind, so it can also rate a game that stopped halfway.
 */
#include "game/MG/MG337/MG337_BurnGyouza.hpp"
#include "engine/content/Filled.hpp"
#include "engine/movement/Animator.hpp"
#include "engine/movement/Tween.hpp"
#include "engine/particles/ParticleSystem.hpp"
#include "game/Common/Yaji/MG_Line.hpp"
#include "game/Common/eff/eff_Conro.hpp"
#include "game/Common/eff/eff_PT_Common.hpp"
#include "game/Common/eff/eff_PT_MGNormalSmoke.hpp"
#include "game/Common/eff/eff_PT_Smoke_00.hpp"
#include "game/Common/eff/ktParticle.hpp"
#include "game/Common/tool/MG_InIngredAnim.hpp"
#include "game/Common/tool/MG_IngredMove.hpp"
#include "game/Common/tool/tool_frypan_00_00.hpp"
#include "game/MG/Common/MG_Bonus.hpp"
#include "game/MG/Common/MG_Grip.hpp"
#include "game/MG/Common/MG_IngredName.hpp"
#include "game/MG/Common/MG_Simmer.hpp"
#include "game/MG/Common/hopInto.hpp"
#include "game/MG/Common/inTurn.hpp"
#include "game/MG/Common/springBack.hpp"
#include "game/MG/MG027/MG027_Steam_FutaAnim.hpp"
#include "game/Sound/SoundManager.hpp"
#include "game/core/ktSysDef.hpp"
#include "game/gameflow/zefaGameInfo.hpp"
#include "game/input/ktCommon.hpp"
#include "game/input/ktTouchCheck_Line.hpp"
#include "game/model/ktMoveCamera.hpp"
#include "game/tasks/Counting.hpp"
#include "game/tasks/task_DekitayoIconAnim.hpp"

CONTENT(MG337_BurnGyouza, inherited<MG_RoutineMain>, BURN_GYOUZA_INGRED_MOVE_CNT, BURN_GYOUZA_IN_AFTER_CAMERA_CNT,
        BURN_GYOUZA_FUTA_FIRST_IN_ANIM_CNT, BURN_GYOUZA_FUTA_IN_ANIM_CNT, BURN_GYOUZA_FUTA_OUT_ANIM_CNT, BURN_GYOUZA_FUTA_OUT_FAST_WAIT_CNT,
        BURN_GYOUZA_FUTA_OUT_RETURN_CNT, BURN_GYOUZA_BURN_OK_CNT, filled(BURN_GYOUZA_BURN_OK_NG_CNT_DIV, 3), GUIDE_START_CNT,
        BURN_GYOUZA_END_WAIT_CNT, FUTA_ANIM_INTERVAL_CNT, FUTA_ONE_ANIM_CNT, GOOD_FUTA_ONE_ANIM_CNT, FUTA_HOP_NUM, FUTA_MOVE_VEC,
        GOOD_FUTA_MOVE_VEC, GOOD_FUTA_ONE_ROLL_ANIM_CNT, GOOD_FUTA_ANGLE, P_X_2D_QUES_YAJI, DIV_Y_QUES_YAJI, P_Y_DEKITAYO, DIV_Y_2D_KIRA,
        DIV_2D_DROP_MODEL_EFFECT_WIDTH, DIV_2D_DROP_MODEL_EFFECT_HEIGHT, P_Y_BURN_GYOUZA_FUTA_START, P_Y_BURN_GYOUZA_FUTA_COMMAND,
        P_Y_BURN_GYOUZA_FUTA_NG_OUT, POS_IN_INGRED, FUTA_CAMERA_DATA, BURN_CAMERA_DATA, END_CAMERA_DATA, p_StartBowl, p_IngredObj,
        filled(p_PosObj), p_PanObj, p_FoodObj, p_LaceObj, p_FutaObj, p_SimmerObj, s_YajiQuesData, s_YajiFutaData, p_IngredData,
        s_InWaterData, s_KatakuriData, p_SteamBurst, p_KogeSmokeData);

using enum _EFF_CONRO_POW_DEF;

void MG337_BurnGyouza::InitSet()
{
    constexpr vec3 ITEM_SIZE{0.8f};    // it shrinks on its way here

    // One dumpling for each place in the bowl. Their order here is also the order in which they
    // are pointed at and in which they swell.
    for (const Ref<Object>& place : p_IngredObj) s_IngredTask.push_back(copy(p_IngredData, place));
    loadGuide(MG_LINE_PAT_TOUCH);
    setStove(_EFF_CONRO_POW_HIGH);
    // Unseen until opening() lets it spread.
    p_PanObj->need("oil")->scale = vec3(0);
    claimItem(foodItem(zefaGameInfo::MG_GET_GAMEPARANUM()), {p_StartBowl}, p_StartBowl->worldPosition(), vec3(0), ITEM_SIZE);
    claimItem("MENU_GameSelect_Frypan00", {p_PanObj}, p_FoodObj->worldPosition());
}

// The empty pan is hot already. Its oil spreads.
Routine MG337_BurnGyouza::opening()
{
    p_SimmerObj->SetPower(_EFF_CONRO_POW_HIGH, SE::SE_KYOTSU_YAKU_LOOP_CHU);
    p_SimmerObj->m_cmpBubbles->object->setActive(false);
    springBack(p_PanObj->need("oil"), vec3(0.1f));
    co_return;
}

// ---- Play

Routine MG337_BurnGyouza::play()
{
    // Comes first, because stopPlay(), beDone() and endLift() use it without a test.
    s_DekitayoTask = task_DekitayoIconAnim::SetInit(task_DekitayoIconAnim::Load(), m_objMainParent2D, 0, P_Y_DEKITAYO);
    co_await placeAll();
    co_await pourWater();
    co_await coverPan();
    for (;;) {
        co_await liftLid();
        // Asked before m_bDone, which stays true when the dumplings burn.
        if (m_bBurnt) co_return co_await burn();
        if (m_bDone) co_return co_await serve();
        // The heat gathered so far is kept, so the next wait under the lid is shorter.
        co_await tooEarly();
    }
}

void MG337_BurnGyouza::stopPlay() { s_DekitayoTask->SetOutAnim(); }

// Notes which gesture is awaited and on what. liftLid() takes its target from m_objSpot, so it has
// to call this before it sets up the stroke.
void MG337_BurnGyouza::wish(Wish what, Ref<Object> spot)
{
    m_eWish   = what;
    m_objSpot = spot;
}

void MG337_BurnGyouza::playAll(std::string_view state)
{
    for (const Ref<Animator>& dumpling : s_IngredTask) dumpling->play(state);
}

// ---- Into the pan, each to the next place. One need not wait for the last to land

Routine MG337_BurnGyouza::placeAll()
{
    constexpr vec3 TO_MIDDLE{0, 22, 0};    // on the screen

    // A copy to strike them off from, while s_IngredTask keeps them all for the frying.
    List<Ref<Animator>> waiting = s_IngredTask;
    while (!waiting.empty()) {
        wish(Wish::TAP, waiting.front()->object);
        // The arrow shows the first that waits, but any of them may be tapped.
        s_YajiData->Line_MdlPosOfs(waiting.front()->object, TO_MIDDLE, MG_LINE_PAT_TOUCH);
        auto touched = waiting.end();
        co_await playerTo([&, this] {
            touched =
                std::ranges::find_if(waiting, [this](const auto& one) { return ktCommon::chkTPcellJust_Camera(one->object, p_Camera); });
            return touched != waiting.end();
        });
        // Taken out before erase(), after which the iterator is no longer valid.
        const Ref<Animator> dumpling = *touched;
        waiting.erase(touched);
        // The place in the pan goes by the order of taps, not by the dumpling. The number goes up
        // at the jump, so ResultSet() counts one that is still in the air.
        m_hop = run(this, hopIntoPan(dumpling, s_IngredInNum++));
        // One touch must not be tried on the others within the same frame.
        co_await nextFrame();
    }
    s_YajiData->Change(INST_OUT);
    // As long as one hop, so the last dumpling has landed before the water comes.
    co_await frames(BURN_GYOUZA_INGRED_MOVE_CNT);
}

Routine MG337_BurnGyouza::hopIntoPan(Ref<Animator> dumpling, int number)
{
    constexpr float HEIGHT = 14, LOUDER = 0.06f;

    SoundManager::playSEone(SE::SE_KYOTSU_TOBUOTO_HANYOU);
    const Ref<Object> place = inTurn(p_PosObj, number);
    co_await hopInto(dumpling->object, place, HEIGHT, BURN_GYOUZA_INGRED_MOVE_CNT);
    // Each sizzles a little higher than the one before: 1 for the first, 1.06 for the second, 1.3
    // for the sixth.
    SoundManager::playSEOnePitch(SE::SE_KYOTSU_YAKU_ONESHOT_KYOU, 1 + LOUDER * float(number));
    ktParticle::Entry(eff_PT_Common::LoadParticle(eRES_EFF_PT::PT_smoke_12_00), place->worldPosition(), true);
}

// ---- Starch water

Routine MG337_BurnGyouza::pourWater()
{
    // Degrees run counterclockwise from the right: 90 is up, 270 is down, so 225 points down and
    // to the left.
    constexpr float DOWN_LEFT = 225, SPREADS = 0.8f;

    ktMoveCamera::Entry_Kill(p_Camera, BURN_CAMERA_DATA, BURN_GYOUZA_IN_AFTER_CAMERA_CNT);
    MG_IngredMove::Entry(p_StartBowl, eINGRED_MOVE_MODE::OUT)->SetAutoKill();

    const auto pour = MG_InIngredAnim::Entry_Com(s_InWaterData, p_FoodObj->worldPosition() + POS_IN_INGRED, true);
    pour->Set_ParticleSortingLayer();
    // Held back until the player has pulled.
    pour->Set_AnimStart(false);
    co_await until([pour] { return pour->IsEnd_MoveIn(); });

    const auto grip = MG_Grip::Entry(pour->object, MG_LINE_PAT_YAJI_S, DOWN_LEFT);
    grip->holdBy(pour->object);
    wish(Wish::POUR, pour->object);
    co_await playerTo([grip] { return grip->pulled() >= 1; });
    grip->Release();
    // Set with the pull and not when the water arrives. From here on a game that runs out of time
    // is rated better.
    m_bPoured = true;
    pour->Set_AnimStart(true);
    MG_IngredName::SetIngredName_RecpeTbl();
    co_await until([pour] { return pour->Get_WaterIn(); });

    s_KatakuriObj        = copy(s_KatakuriData, p_FoodObj->need("floor"));
    // Starts a fifth as wide as it will be, and flows outwards at full thickness.
    s_KatakuriObj->scale = {0.2f, 1, 0.2f};
    scaleTo(s_KatakuriObj, vec3(1), SPREADS, Ease::CUBIC_OUT);
    p_PanObj->need<tool_frypan_00_00>()->SetObjLinkedMakuActive(false);
    p_SimmerObj->SetPower(_EFF_CONRO_POW_HIGH, SE::SE_KYOTSU_YAKU_LOOP_CHU);
    SoundManager::playSEone(SE::SE_KYOTSU_YAKU_ONESHOT_KYOU);
    // The pour may be gone by itself before it is asked, and that counts as finished.
    co_await until([pour] { return !pour || pour->IsEnd_IntoIngred(); });
}

// ---- The lid

Routine MG337_BurnGyouza::coverPan()
{
    constexpr float DOWN = 270;

    // Height 0 is the closed lid. It first comes down by itself from the start height to the one
    // where it waits. From there the pull takes it along: a share of 0.25 leaves three quarters of
    // the height, and 1 closes it.
    const Ref<Object> lid   = p_FutaObj->need("lid");
    const auto        place = [lid](float height) { lid->position.y = height; };
    p_FutaObj->setActive(true);
    ktMoveCamera::Entry_Kill(p_Camera, FUTA_CAMERA_DATA, BURN_GYOUZA_FUTA_FIRST_IN_ANIM_CNT);
    for (float count = 0; !countTo(count, BURN_GYOUZA_FUTA_FIRST_IN_ANIM_CNT); co_await nextFrame())
        place(glm::mix(P_Y_BURN_GYOUZA_FUTA_START, P_Y_BURN_GYOUZA_FUTA_COMMAND, count / BURN_GYOUZA_FUTA_FIRST_IN_ANIM_CNT));
    // The loop ends short of the last step, so the exact height is set here.
    place(P_Y_BURN_GYOUZA_FUTA_COMMAND);

    const auto grip = MG_Grip::Entry(lid->need("top"), MG_LINE_PAT_YAJI_S, DOWN);
    grip->holdBy(p_FutaObj);
    wish(Wish::COVER, grip->object);
    co_await pullThrough(grip, BURN_GYOUZA_FUTA_IN_ANIM_CNT, [&](float share) { place(P_Y_BURN_GYOUZA_FUTA_COMMAND * (1 - share)); });
    SoundManager::playSEone(SE::SE_KYOTSU_NABE_FUTAWOSURU);
    ktMoveCamera::Entry_Kill(p_Camera, BURN_CAMERA_DATA, BURN_GYOUZA_IN_AFTER_CAMERA_CNT);
    // fry() and endLift() move or stop the lid through this, so the pan must be covered before
    // liftLid() runs.
    s_FutaAnimTask = MG027_Steam_FutaAnim::AddComp(lid);
    s_FutaAnimTask->SetSE(SE::SE_KYOTSU_NABE_FUTAWOSURU);
}

// ---- Frying

// Until the player lifts the lid, or all is burnt.
Routine MG337_BurnGyouza::liftLid()
{
    constexpr float UP = 90;

    wish(Wish::LIFT, p_FutaObj->need("grip"));
    s_CommandTask = ktTouchCheck_Line::ktSetCheckLineCommandTask_Model(object, m_objSpot, UP, true);
    // Each new try shows the question first. If the heat is already past GUIDE_START_CNT, the
    // first call of fry() puts the clear hint in its place.
    m_bGuided     = false;
    s_YajiQuesData->Change(INST_IN);
    co_await playerTo([this] { return fry(); });
    endLift();
}

// Each frame. One dumpling after the other swells, the last when all are nearly done.
bool MG337_BurnGyouza::fry()
{
    // Comes before the heat is added, so a lift is judged by what the player saw in the last
    // frame, and wins over burning in this one.
    if (s_CommandTask->ktCheckLineCommand() == LINE_MOVE_FLAG_COMMAND) return true;

    s_BurnCnt += ktSysDef::ktCOUNT_UP();
    const float share  = progress(s_BurnCnt, BURN_GYOUZA_BURN_OK_CNT);
    const float window = byRank(BURN_GYOUZA_BURN_OK_NG_CNT_DIV);
    // Parts the time into one piece more than there are dumplings. With five of them they swell at
    // 1/6, 2/6 and so on to 5/6, and the last sixth is left for getting done. No more than one
    // swells in a frame.
    if (m_iSteamed < std::ssize(s_IngredTask) && share * float(s_IngredTask.size() + 1) >= float(m_iSteamed + 1)) {
        const Ref<Animator> dumpling = s_IngredTask[m_iSteamed++];
        dumpling->play("steamed");
        springBack(dumpling->object, vec3(1.35f));
        SoundManager::playSEOnePitch(SE::SE_KYOTSU_CHAKUCHI1, 1 + 0.15f * float(m_iSteamed));
    }
    // The flag lets beDone() run only once, and ends the ordinary rattling.
    if (!m_bDone && share >= 1) beDone();
    else if (!m_bDone) rattle();
    if (s_BurnCnt >= GUIDE_START_CNT && !std::exchange(m_bGuided, true)) guide();
    // Below 0 until they are done, 0 at that moment, and 1 halfway through the window. If they
    // were done at 300 with a window of 60, smoke would begin at 300, be fully black at 330, and
    // they would burn at 360. The window must not be 0, as half of it divides.
    darken(std::min((s_BurnCnt - BURN_GYOUZA_BURN_OK_CNT) / (window / 2), 1.f));
    return m_bBurnt = s_BurnCnt >= BURN_GYOUZA_BURN_OK_CNT + window;
}

// The steam thins until they are done, and then turns into black smoke.
void MG337_BurnGyouza::darken(float share)
{
    const auto steam = p_SimmerObj->m_cmpSmoke->object->getBelow<eff_PT_Smoke_00>();
    // A negative share gives the steam more than its normal power, which sinks to 1 as they get
    // done. The black smoke is kept at 0 for so long.
    steam->SetParticlePower(_ePPT_SMOKE_00_TYPE_DEF::_ePPT_SMOKE_00_TYPE_WHITE, 1 - share);
    steam->SetParticlePower(_ePPT_SMOKE_00_TYPE_DEF::_ePPT_SMOKE_00_TYPE_BLACK, std::max(share, 0.f));
}

// Gives all the signs that the lid may now be lifted: the starch water gives way to the lace, the
// sizzling changes, the bubbles stop, the lid moves in another way and the icon appears. The heat
// goes on rising meanwhile.
void MG337_BurnGyouza::beDone()
{
    m_bDone = true;
    playAll("crisp");
    s_KatakuriObj->setActive(false);
    p_LaceObj->setActive(true);
    p_SimmerObj->SetPower(_EFF_CONRO_POW_HIGH, SE::SE_KYOTSU_YAKU_LOOP_KYOU);
    p_SimmerObj->m_cmpBubbles->stop();
    s_FutaAnimTask->SetHopAnim(GOOD_FUTA_ONE_ANIM_CNT, GOOD_FUTA_MOVE_VEC, -1);
    s_FutaAnimTask->SetRollZMax(GOOD_FUTA_ONE_ROLL_ANIM_CNT, GOOD_FUTA_ANGLE);
    s_DekitayoTask->SetInAnim();
}

void MG337_BurnGyouza::guide()
{
    s_YajiQuesData->Change(INST_OUT);
    s_YajiFutaData->Change(INST_IN);
    s_YajiFutaData->setIcon_3D(P_X_2D_QUES_YAJI, DIV_Y_QUES_YAJI, 0, 0);
}

void MG337_BurnGyouza::rattle()
{
    // The round covers the pause and the hops together. With a pause of 30 and three hops of 10
    // each, the lid starts again every 60 counts, when the last hop is over.
    if (!countRound(s_FutaCnt, FUTA_ANIM_INTERVAL_CNT + FUTA_ONE_ANIM_CNT * float(FUTA_HOP_NUM))) return;
    s_FutaAnimTask->SetHopAnim(FUTA_ONE_ANIM_CNT, FUTA_MOVE_VEC, FUTA_HOP_NUM);
}

void MG337_BurnGyouza::endLift()
{
    s_CommandTask->ktReleaseLineCommandTask();
    // Either arrow may be showing, depending on whether guide() has run, so both are sent away.
    s_YajiQuesData->Change(INST_OUT);
    s_YajiFutaData->Change(INST_OUT);
    // The lid must stand still from here, because tooEarly() and burn() set its position
    // themselves.
    s_FutaAnimTask->SetStop();
    s_DekitayoTask->SetOutAnim();
}

// In the draught the pale dumplings shiver, and the lid comes back.
Routine MG337_BurnGyouza::tooEarly()
{
    // No heat is added in here, since only fry() counts it. The lid goes up 15 in 12 counts, stays
    // there while the dumplings shiver, and sinks back to 0, where liftLid() needs it for another
    // try.
    constexpr float LIFTS = 12, HEIGHT = 15, SHIVERS = 6, BY = 7;
    constexpr vec3  BESIDE{290, 60, 0};

    const Ref<Object> lid = p_FutaObj->need("lid");
    SoundManager::playSEone(SE::SE_CF1_KYOTSU_HALF_CUT);
    for (float count = 0; !countTo(count, LIFTS); co_await nextFrame()) lid->position.y = HEIGHT * count / LIFTS;

    _GameMainCommon::SetBouns(eMG_BONUS_PIC_TYPE::_HAYAI, eMG_BONUS_MODE::_MODEL_ANIM_ONLY, BESIDE);
    SoundManager::playSE(SE::SE_JYOUCHU_BATSU_HYOUJI);
    // To and fro by 7 degrees, once in 6 counts.
    for (float count = 0; !countTo(count, BURN_GYOUZA_FUTA_OUT_FAST_WAIT_CNT); co_await nextFrame())
        for (const Ref<Animator>& dumpling : s_IngredTask) dumpling->object->angles.z = BY * fullWave(count / SHIVERS);
    // The wait may end in the middle of a shiver, which would leave them tilted.
    for (const Ref<Animator>& dumpling : s_IngredTask) dumpling->object->angles.z = 0;

    for (float count = 0; !countTo(count, BURN_GYOUZA_FUTA_OUT_RETURN_CNT); co_await nextFrame())
        lid->position.y = HEIGHT * (1 - count / BURN_GYOUZA_FUTA_OUT_RETURN_CNT);
    lid->position.y = 0;
    SoundManager::playSEone(SE::SE_KYOTSU_NABE_FUTAWOSURU);
}

// ---- Done: the lace holds them together, so they turn a somersault as one

Routine MG337_BurnGyouza::serve()
{
    constexpr float LEAPS = 54, HEIGHT = 10;

    // Set before the show, so the good result holds even if the game is cut off during it.
    m_bClear = true;
    // The lift may have come after the smoke began. This leaves plain steam.
    darken(0);
    SoundManager::playSEone(SE::SE_CF1_KYOTSU_HALF_CUT);
    MG_IngredMove::Entry(p_FutaObj, eINGRED_MOVE_MODE::OUT)->SetAutoKill();
    ktParticle::Entry(p_SteamBurst, p_FoodObj->worldPosition(), true);
    ktMoveCamera::Entry_Kill(p_Camera, FUTA_CAMERA_DATA, BURN_GYOUZA_FUTA_OUT_ANIM_CNT);    // from farther away, for the leap
    co_await frames(BURN_GYOUZA_FUTA_OUT_ANIM_CNT);

    const float from = p_FoodObj->position.y;
    SoundManager::playSEone(SE::SE_MOYACHI_CHIGIRI_UGOKASU);
    // Up and down in one arc with one full turn. At 27 of 54 counts they are 10 above the pan and
    // upside down.
    for (float count = 0; !countTo(count, LEAPS); co_await nextFrame()) {
        const float share     = count / LEAPS;
        p_FoodObj->position.y = from + HEIGHT * halfWave(share);
        p_FoodObj->angles.x   = -360 * share;
    }
    // Back to the exact start, since the last step of the loop stops a little before the full
    // turn.
    p_FoodObj->position.y = from;
    p_FoodObj->angles.x   = 0;
    ktMoveCamera::Entry_Kill(p_Camera, END_CAMERA_DATA, BURN_GYOUZA_IN_AFTER_CAMERA_CNT);
    SoundManager::playSEone(SE::SE_KYOTSU_YAKU_ONESHOT_KYOU);
    springBack(p_FoodObj, {1.12f, 0.7f, 1.12f});
    sparkle({DIV_2D_DROP_MODEL_EFFECT_WIDTH, DIV_2D_DROP_MODEL_EFFECT_HEIGHT}, {0, DIV_Y_2D_KIRA});
    co_await frames(BURN_GYOUZA_END_WAIT_CNT);
}

// ---- Burnt: the lid flies off

Routine MG337_BurnGyouza::burn()
{
    constexpr float ROLL_SPD = 24;

    const Ref<Object> lid = p_FutaObj->need("lid");
    // Tells the rest of the game that it ended by burning.
    zefaGameInfo::SET_MG_ENDCOND(MINIGAME_ENDCOND_DEF::KOGE);
    playAll("burnt");
    p_SimmerObj->SetScorch();
    ktParticle::Entry(p_KogeSmokeData, p_FoodObj->worldPosition(), true);
    for (float count = 0; !countTo(count, BURN_GYOUZA_FUTA_OUT_ANIM_CNT); co_await nextFrame()) {
        lid->position.y = P_Y_BURN_GYOUZA_FUTA_NG_OUT * count / BURN_GYOUZA_FUTA_OUT_ANIM_CNT;
        // Adds up by the time that has passed, so the lid rolls equally fast at any frame rate,
        // while its height comes straight from the count.
        lid->angles.z += ROLL_SPD * ktSysDef::ktCOUNT_UP();
    }
    lid->setActive(false);
    co_await frames(BURN_GYOUZA_END_WAIT_CNT);
}

// The order matters. A served pan is good, whatever else is set. Burnt dumplings, or some that
// never left the bowl, give the worst result. If all are in the pan and time ran out, it depends
// on whether the water was poured: with it NORMAL, without it BAD.
void MG337_BurnGyouza::ResultSet()
{
    using enum MINIGAMESCORE;

    if (m_bClear) return _GameMainCommon::GameResult(GOOD);
    if (m_bBurnt || s_IngredInNum < std::ssize(s_IngredTask)) return _GameMainCommon::GameResult(BAD_ZERO);
    _GameMainCommon::GameResult(m_bPoured ? NORMAL : BAD);
}
