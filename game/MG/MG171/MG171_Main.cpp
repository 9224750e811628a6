/*
 * Plays the scene as one chain of routines: opening() fills the pot and boils the first noodles,
 * then play() repeats scooping, shaking and serving, and boils anew. A turn counts only when it is
 * served; after noodles that fly out, the same bowl waits for the next try. boil() has to come
 * before scoopUp(), as it gives the basket its noodles. m_objBowl and m_cmpSteam mean the newest
 * bowl, and makeBowl() replaces both, so routines that run on beside play() hold their own.
 */
#include "game/MG/MG171/MG171_Main.hpp"
#include "game/Common/eff/effPT_Sibuki_EX.hpp"
#include "game/Common/eff/eff_PT_CircleKira.hpp"
#include "game/Common/eff/eff_PT_LightEx.hpp"
#include "game/Common/eff/eff_PT_MGNormalSmoke.hpp"
#include "game/Common/eff/eff_PT_ox.hpp"
#include "game/MG/Common/MG_Grip.hpp"
#include "game/MG/Common/MG_IngredName.hpp"
#include "game/MG/Common/MG_Rub.hpp"
#include "game/MG/Common/MG_Simmer.hpp"
#include "game/MG/Common/hopInto.hpp"
#include "game/MG/Common/markBelow.hpp"
#include "game/MG/Common/potSplash.hpp"
#include "game/MG/Common/springBack.hpp"
#include "game/MG/Common/takeOff.hpp"
#include "game/Sound/SoundManager.hpp"
#include "game/model/ktMoveCamera.hpp"
#include "game/tasks/Counting.hpp"
#include "game/tasks/task_ModelCircleJump.hpp"

CONTENT(MG171_Main, inherited<MG_RoutineMain>, c_vec3Pos_Into, c_vec3Pos_ScoopUp, c_vec3Pos_Throw, c_vec3Pos_Bowl, c_vec3Pos_Ready,
        c_vec3Ready_Div, c_fSize_Ready, c_fFrm_SuimenFloat, c_fFrm_Into, c_fFrm_Boil, c_fFrm_ScoopUp, c_fFrm_Move, c_fFrm_WaitEffectSuccess,
        c_fKiraWidth, c_fKiraHeight, c_fOneWaveRatio, c_fOneWaveCount, c_iOneWaveNum, c_clsCameraScoopUp, c_clsCameraThrow,
        c_fFrm_MoveCamera, c_Camera_End, m_objPot, m_objSuimen, m_cmpSimmer, m_cmpIngred, m_cmpLinkedLightEx, m_resIngred, m_resBowl);

static constexpr vec3 ABOVE{0, 60, 0};    // out of the picture

// ---- Setting up

void MG171_Main::InitSet()
{
    m_cmpIngred->object->position = c_vec3Pos_Into + ABOVE;
    m_cmpIngred->SetDripping(false);
    m_objSuimen->setActive(false);
    makeBowl(c_vec3Pos_Bowl);
    setQuota(CLEAR_MAX);
    claimItem(foodItem(variant(0)), {}, m_objPot->worldPosition() + ABOVE);
    claimItem("MENU_GameSelect_nabe03", {m_objPot, m_cmpIngred->object}, m_objPot->worldPosition());
}

Routine MG171_Main::opening()
{
    // Kept before the first move of the camera, since play() returns to this view before each new
    // boiling.
    m_clsCameraInit         = ktMoveCamera::GetCameraData(p_Camera);
    const vec3 full         = m_objSuimen->position;
    // Lowered before it is switched on, so that the water is not seen at its full level for a
    // moment.
    m_objSuimen->position.y = 0;
    m_objSuimen->setActive(true);
    SoundManager::playSEone(SE::SE_KYOTSU_IRERU_MIZU);
    co_await hop(m_objSuimen, full, 0, c_fFrm_SuimenFloat);
    m_cmpSimmer->SetPower(_EFF_CONRO_POW_DEF::_EFF_CONRO_POW_MIDDLE, SE::SE_KYOTSU_LOOP_NIRU_KYOU);
    MG_IngredName::SetIngredName_RecpeTbl();
    co_await hop(m_cmpIngred->object, c_vec3Pos_Into, 0, c_fFrm_Into);
    co_await boil();
}

// ---- Play

Routine MG171_Main::play()
{
    constexpr vec3 BESIDE{220, 30, 0};

    for (;;) {
        co_await scoopUp();
        co_await swing();
        // Failure is asked first, as both can be true: the frame that banks the last jerk may also
        // be the one in which a wild way up flings the noodles.
        if (m_cmpIngred->IsSwingFailure()) {
            co_await playHead();
        } else {
            co_await serve();
            if (++s_ClearNum == CLEAR_MAX) break;
            // These three run beside the basket's way back. The next bowl stands after 90 + 30
            // frames, while hop() and boil() take 30 + 12 + 120, so serve() finds it in place.
            run(this, twinkle(m_objBowl));
            // The bowl is counted already, hence the 1 less: the first goes to x 46, the second to
            // 37. The last one stays where it was filled.
            run(this, putAside(m_objBowl, c_vec3Pos_Ready + float(s_ClearNum - 1) * c_vec3Ready_Div));
            run(this, bringBowl());
        }
        lookAt(m_clsCameraInit);
        co_await hop(m_cmpIngred->object, c_vec3Pos_Into, 14, c_fFrm_Move);
        co_await boil();
        m_cmpLinkedLightEx->EntryPTLightEx(m_cmpIngred->object, BESIDE);
        SoundManager::playSEone(SE::MG02_BLOOM);
    }
    run(this, hop(m_cmpIngred->object, c_vec3Pos_ScoopUp, 4, c_fFrm_Move));
    ktMoveCamera::Entry_Kill(p_Camera, c_Camera_End, 40);
    co_await frames(40);
    sparkle();
    co_await frames(60);
}

void MG171_Main::stopPlay() { m_cmpIngred->settle(); }

void MG171_Main::lookAt(const MOVE_CAMERA_PARA& view) const { ktMoveCamera::Entry_Kill(p_Camera, view, c_fFrm_MoveCamera); }

Routine MG171_Main::hop(Ref<Object> what, vec3 place, float height, float length)
{
    // The jump is polled to its end and then released. Its turn to 0 also rights the basket, which
    // serve() leaves tipped by some 115 degrees.
    const auto jump = task_ModelCircleJump::Entry(what, place, height, length);
    jump->SetRotate_Near(vec3(0));
    co_await until([jump] { return jump->IsEnd(); });
    jump->Release();
}

// New noodles fall into the basket, and go under with it.
Routine MG171_Main::boil()
{
    constexpr float HIGH = 24;

    // A new object each time, since the last one went into a bowl or was thrown away.
    const Ref<Object> noodles = copy(m_resIngred, m_cmpIngred->m_objFood, vec3(0, HIGH, 0));
    const Ref<Object> water   = noodles->need("water");    // they bring it from the pot
    water->setActive(false);
    // Done before they land: it also wipes out the dryness and the flung mark of the last ones.
    m_cmpIngred->SetNoodles(noodles);
    co_await hop(noodles, vec3(0), 0, c_fFrm_Into);
    water->setActive(true);
    potSplash(m_cmpSimmer->object, vec3(0), eEFF_SIBUKI_COLOR::BOIL_WATER);
    springBack(m_cmpIngred->object, SQUASHED);
    co_await frames(c_fFrm_Boil);
}

Routine MG171_Main::scoopUp()
{
    SoundManager::playSEone(SE::SE_KYOTSU_BOUL_MAZERU);
    m_cmpIngred->SetDripping(true);
    lookAt(c_clsCameraScoopUp);
    // It ends at 17, between the 11 and 21 to which the basket is held while it is swung, so there
    // is room for a jerk either way.
    co_await hop(m_cmpIngred->object, c_vec3Pos_ScoopUp, 0, c_fFrm_ScoopUp);
}

Routine MG171_Main::swing()
{
    constexpr float UP = 90;

    const auto rub = MG_Rub::Entry(m_cmpIngred->m_objTool, MG_LINE_PAT_SLIDE, UP, m_cmpIngred->m_objGuide);
    m_bSwing       = true;
    // Asked again until it is true. Letting go doesn't end it, and the dryness banked so far
    // stays.
    co_await playerTo([this, rub] {
        if (rub->isHeld()) m_cmpIngred->swing(rub->slid().y);
        else m_cmpIngred->letGo();
        return m_cmpIngred->IsSwingSuccess() || m_cmpIngred->IsSwingFailure();
    });
    m_bSwing = false;
    rub->Release();
    m_cmpIngred->SetDripping(false);
}

// Tipped to the left, with the finger.
Routine MG171_Main::serve()
{
    constexpr float LEFT = 180, LENGTH = 80, TIPS = 115, FRAMES = 18;
    constexpr auto  BROTH = eEFF_SIBUKI_TYPE::_06_00;

    const Ref<Object> basket = m_cmpIngred->object, noodles = m_cmpIngred->GetNoodles();
    // The last jerk may have left the noodles off their place, so they are brought back before the
    // basket tips.
    m_cmpIngred->settle();
    springBack(noodles, SWOLLEN);
    markBelow(basket)->SetAppMode(_EFF_PT_OX_APP_DEF::_EFF_PT_OX_APP_PT);
    lookAt(c_clsCameraThrow);
    co_await hop(basket, c_vec3Pos_Throw, 6, c_fFrm_Move);

    const auto grip = MG_Grip::Entry(m_cmpIngred->m_objFood, MG_LINE_PAT_YAJI_S, LEFT, LENGTH);
    grip->holdBy(m_cmpIngred->m_objTool);
    co_await playerTo([basket, grip] {
        // The basket tips with the pull: at half of it by 57.5 degrees. Only a full pull lets the
        // noodles go.
        basket->angles.z = -TIPS * grip->pulled();
        return grip->pulled() >= 1;
    });
    grip->Release();
    SoundManager::playSEone(SE::SE_MOYACHI_CHIGIRI_UGOKASU);
    co_await hopInto(noodles, m_objBowl->need("food"), 5, FRAMES);
    SoundManager::playSEone(SE::SE_KYOTSU_IRERU_MIZU);
    effPT_Sibuki_EX::Entry(effPT_Sibuki_EX::Load(BROTH), m_objBowl, BROTH, eEFF_SIBUKI_COLOR::DEF, eEFF_SIBUKI_MOVE_PAT::DEF, {0, 5, 0},
                           true);
    MG_Count::plusMgCnt();
    markBelow(m_objBowl);
    springBack(m_objBowl, SQUASHED);
}

// ---- Bowls

// Round a full one, and the ring goes with it.
Routine MG171_Main::twinkle(Ref<Object> bowl)
{
    const Ref<Object> food = bowl->need("food"), ring = sparkle(c_fKiraWidth, c_fKiraHeight)->object;
    // Goes on as long as the ring exists. Place and size are set in each frame, because putAside()
    // moves and shrinks the bowl meanwhile.
    for (; ring; co_await nextFrame()) {
        ring->setWorldPosition(seenAt(food));
        ring->scale = bowl->scale;
    }
}

// Those that are full stand in a row.
Routine MG171_Main::putAside(Ref<Object> bowl, vec3 place)
{
    // Taken before the wait: bringBowl() waits just as long, and then makeBowl() puts the steam of
    // the new bowl into m_cmpSteam.
    const auto steam = m_cmpSteam;
    co_await frames(c_fFrm_WaitEffectSuccess);
    steam->Release();
    const auto jump = task_ModelCircleJump::Entry(bowl, place, 14, c_fFrm_Move);
    jump->SetScale(vec3(c_fSize_Ready));
    co_await until([jump] { return jump->IsEnd(); });
    jump->Release();
    // The size to return to is given as well, so that the bowl stays small after the squash.
    springBack(bowl, SQUASHED * c_fSize_Ready, vec3(c_fSize_Ready));
}

// It is hot from the start.
void MG171_Main::makeBowl(vec3 place)
{
    // The old bowl is only let go of here, not removed: it stands in the row by now or is on its
    // way there.
    m_objBowl = copy(m_resBowl, m_objMainParent, place);
    m_cmpSteam =
        eff_PT_MGNormalSmoke::Entry(eff_PT_MGNormalSmoke::Load(), m_objBowl, vec3(0, 5, 0), _EFF_MG_NORMAL_SMOKE_MODE::_TOOL_NABE_00_00);
    m_cmpSteam->SetUseSingleSmoke(false);
    m_cmpSteam->SetAppImmediately();
}

Routine MG171_Main::bringBowl()
{
    co_await frames(c_fFrm_WaitEffectSuccess);
    // It starts 40 to the side and slides in. From here on m_objBowl means the new bowl.
    makeBowl(c_vec3Pos_Bowl + vec3(40, 0, 0));
    co_await hop(m_objBowl, c_vec3Pos_Bowl, 0, c_fFrm_Move);
    springBack(m_objBowl, SQUASHED);
}

// The noodles fly out. The bowl turns over in surprise, and has hair.
Routine MG171_Main::playHead()
{
    constexpr float FRAMES = 36, LOOKS = 50, BACK = 14;
    constexpr vec3  ON_TOP{0, 11, 0};

    const Ref<Object> noodles = m_cmpIngred->GetNoodles(), turned = m_objBowl->need("turned");
    m_cmpIngred->SetFlyAway();
    SoundManager::playSEone(SE::SE_KYOTSU_OTOSU_HANNYOU);
    turned->need("face")->setActive(true);
    turned->need("bowl")->angles.x   = 180;
    // Turn and lift belong together. Both are undone below, along with the face, because this bowl
    // is used again for the next try.
    turned->need("bowl")->position.y = 11.8f;
    springBack(m_objBowl, vec3(0.8f, 1.4f, 0.8f));
    co_await hopInto(noodles, m_objBowl, 22, FRAMES, ON_TOP, 1.1f);
    SoundManager::playSEone(SE::SE_CHANTOKIROU_FAIL);
    ktMoveCamera::Entry_Shake_DivRatio(p_Camera, c_fOneWaveRatio, c_fOneWaveCount, c_iOneWaveNum);
    springBack(m_objBowl, SQUASHED);
    markMishap(m_objBowl, vec2(70, 0));
    co_await frames(LOOKS);

    throwAway(noodles);
    turned->need("face")->setActive(false);
    turned->need("bowl")->angles.x   = 0;
    turned->need("bowl")->position.y = 0;
    springBack(m_objBowl, SQUASHED);
    co_await frames(BACK);
}
