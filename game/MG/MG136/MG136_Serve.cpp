/*
 * Runs a round of dipping a ladle into a pot and pouring it over plates, until enough of them are
 * just right. play() fills one plate at a time with dip() and serve() in turn, judges it and lets
 * changePlate() bring the next. dip() leaves the number of ladlefuls in s_NowOtamaIngredNum;
 * serve() hands it to the plate and sets it back to 0, on which the next dip() relies. The way
 * back to the pot runs beside all this, so m_bAtPot tells dip() when the ladle may be taken.
 */
#include "game/MG/MG136/MG136_Serve.hpp"
#include "engine/content/Filled.hpp"
#include "engine/look/Camera.hpp"
#include "engine/movement/Animator.hpp"
#include "game/Common/Yaji/MG_Line.hpp"
#include "game/Common/eff/eff_PT_CircleKira.hpp"
#include "game/Common/eff/eff_PT_Common.hpp"
#include "game/Common/eff/eff_PT_Smoke_00.hpp"
#include "game/Common/eff/ktParticle.hpp"
#include "game/Common/tool/MG_IngredMove.hpp"
#include "game/Common/tool/tool_otama_00_03.hpp"
#include "game/MG/MG136/MG136_Serve_Ingred.hpp"
#include "game/Sound/SoundManager.hpp"
#include "game/gameflow/zefaGameInfo.hpp"
#include "game/input/ktCommon.hpp"
#include "game/input/ktInput.hpp"
#include "game/model/ktMoveCamera.hpp"
#include "game/model/ktScreenUtil.hpp"
#include "game/tasks/Counting.hpp"
#include "game/tasks/task_CellFade.hpp"
#include "game/tasks/task_ModelCircleJump.hpp"

CONTENT(MG136_Serve, inherited<MG_RoutineMain>, LEFT_MOVE_CNT, SERVE_START_ANIM_CNT, SERVE_IN_ANIM_CNT, OUT_OTAMA_INGRED_CNT, END_WAIT_CNT,
        OK_WAIT_CNT, LAST_END_CAMERA_CNT, P_X_OTAMA_BASE, P_X_OTAMA_SERVE, P_Y_OTAMA_END, P_Y_OTAMA_INGRED_TOP, P_Y_OTAMA_INGRED_BOTTOM,
        OTAMA_UP_SPD, BOB_HEIGHT, BOB_CNT, BASE_INGRED_POS, READY_POS, READY_DIV, READY_SIZE, END_CAMERA, p_OtamaObj,
        filled(p_OtamaObj_Ingred, 3), p_Ingred, p_StartDishPosObj, p_YajiPointObj, p_SmokeObj, p_NabeObj);

void MG136_Serve::InitSet()
{
    loadGuide(MG_LINE_PAT_DRAG, p_OtamaObj->object->parent());
    s_IngredTask = copy(p_Ingred, m_objMainParent, BASE_INGRED_POS);
    p_OtamaObj->SetActive_BoxCollider(true);
    for (const auto& curry : p_OtamaObj_Ingred) curry->setActive(false);
    p_SmokeObj->SetParticlePower(_ePPT_SMOKE_00_TYPE_DEF::_ePPT_SMOKE_00_TYPE_WHITE, 1);

    claimItem(foodItem(zefaGameInfo::MG_GET_GAMEPARANUM()), {p_NabeObj}, p_NabeObj->worldPosition());
    claimItem("MENU_GameSelect_dish_19_10", {p_StartDishPosObj, s_IngredTask->object}, p_StartDishPosObj->worldPosition());
    setQuota(CLEAR_MAX);
}

Routine MG136_Serve::opening()
{
    p_OtamaObj->object->setActive(true);
    const auto hop = MG_IngredMove::Entry(p_OtamaObj->object, eINGRED_MOVE_MODE::IN);
    co_await until([hop] { return hop->Get_End(); });
    hop->Release();
}

Routine MG136_Serve::play()
{
    constexpr vec3  BADGE{-230, 60, 0};    // over the pot
    constexpr float HEIGHT = 8, AWAY = MG_IngredMove::MOVE_WIDTH;

    while (true) {
        s_IngredTask->SetBlinkAnim(true);
        while (s_IngredTask->GetNowIngredNum() < s_IngredTask->GetAnsIngredNum()) {
            co_await dip();
            co_await serve();
        }
        s_IngredTask->Set_End();

        // The loop above ends with at least as much as is wanted, so what is not over is exactly
        // right.
        if (s_IngredTask->IsOver(0)) {
            markMishap(s_IngredTask->object, {0, 130});    // who can't read sees the curry run over
            _GameMainCommon::SetBouns(eMG_BONUS_PIC_TYPE::_OOSUGI, eMG_BONUS_MODE::_MODEL_ANIM_ONLY, BADGE);
            co_await frames(END_WAIT_CNT);
            SoundManager::playSEone(SE::SE_JYOUCHU_CANCEL);
        } else {
            MG_Count::plusMgCnt();
            // Counted before changePlate(), which finds the place in the row from it. The fifth
            // good plate leaves the loop instead, so the row holds four.
            if (++s_ClearNum == CLEAR_MAX) break;
            markRight(s_IngredTask->object, {0, 130});
            co_await frames(OK_WAIT_CNT);
        }
        co_await changePlate();
    }

    // The last plate stands behind the middle of the others, and nothing else.
    const vec3 middle = READY_POS + 0.5f * float(CLEAR_MAX - 2) * READY_DIV;
    // The four in the row stand at x 19, 9.4, -0.2 and -9.8, so their middle is 19 - 0.5 * 3 * 9.6
    // = 4.6. The z is that of the serving place, not of the row.
    task_ModelCircleJump::Entry(s_IngredTask->object, {middle.x, 0, BASE_INGRED_POS.z}, HEIGHT, LAST_END_CAMERA_CNT, eCIRCLE_JUMP_DIR_U_Y,
                                true);
    for (const Ref<Object>& tool : List<Ref<Object>>{p_NabeObj, p_OtamaObj->object, p_StartDishPosObj})
        MG_IngredMove::Entry(tool, eINGRED_MOVE_MODE::OUT, {}, tool->position.x < 0 ? -AWAY : AWAY);
    ktMoveCamera::Entry_Kill(p_Camera, END_CAMERA, LAST_END_CAMERA_CNT);
    co_await frames(LAST_END_CAMERA_CNT);
    sparkle()->SetDispFace();
    co_await frames(END_WAIT_CNT);
}

void MG136_Serve::stopPlay() { s_IngredTask->SetBlinkAnim(false); }

// ---- The finger leads the ladle down into the pot, until there is something in it

Routine MG136_Serve::dip()
{
    const Ref<Object> ladle = p_OtamaObj->object;
    co_await until([this] { return m_bAtPot; });
    s_OverAnimFlag = false;
    // A finger that lets go above the curry leaves nothing in the ladle, and the wait for a touch
    // begins again from that height.
    while (s_NowOtamaIngredNum == 0) {
        const float hangs = ladle->position.y;    // where it was let go, or came back to
        s_YajiData->Line360_MdlFollow_3D(p_YajiPointObj, MG_LINE_PAT_DRAG, vec3(0));
        co_await playerTo([&, bob = 0.f]() mutable {
            countRound(bob, BOB_CNT);
            ladle->position.y = hangs + BOB_HEIGHT * fullWave(bob / BOB_CNT);
            return ktCommon::chkTPcell_Camera(ladle, p_Camera);
        });
        s_YajiData->Change(INST_OUT);
        SoundManager::playSEone(SE::SE_JYOUCHU_SOZAI_MOTU);

        // The distance to the finger is kept, so the ladle does not jump to it. Touched 3 below a
        // ladle at 15, it reaches the curry at 11 when the finger is at 8.
        const float above = hangs - GetTouchWorldPoint().y;
        ladle->position.y = hangs;
        co_await playerTo([&] {
            if (!ktInput::IsTpDat()) return !isTimeUp();    // then no finger is felt, but nothing has been let go
            lower(GetTouchWorldPoint().y + above);
            return false;
        });
    }
}

vec3 MG136_Serve::GetTouchWorldPoint() const
{
    const vec3 finger = ktInput::GetTpDat().m_vec3Touch;
    // The touch is carried from the screen to the plane through the origin along x and y. dip()
    // uses only its height.
    return ktScreenUtil::ktGetPointOnSquare(p_Camera, finger.x, finger.y, vec3(0), {1, 0, 0}, {0, 1, 0}).m_vec3HitPosition;
}

void MG136_Serve::lower(float y)
{
    // The lower limit also bounds the number taken below: unclamped, a height of 4.8 would give 4,
    // and there are three looks.
    y                              = std::clamp(y, P_Y_OTAMA_INGRED_BOTTOM, P_Y_OTAMA_END);
    p_OtamaObj->object->position.y = y;
    if (y > P_Y_OTAMA_INGRED_TOP) return;

    // This is 0 at the surface and 1 at the bottom. At 11 the ladle takes 1, from about 8.95 down
    // 2, and 3 only at 6.9 itself, where the clamp holds it when the finger goes lower.
    const float depth = 1 - (y - P_Y_OTAMA_INGRED_BOTTOM) / (P_Y_OTAMA_INGRED_TOP - P_Y_OTAMA_INGRED_BOTTOM);
    OtamaInFunc(int(depth * float(MG136_Serve_Ingred::SERVE_KIND_NUM - 1)) + 1);
}

// It never gives back what it has.
void MG136_Serve::OtamaInFunc(int NowOtamaIngred)
{
    if (NowOtamaIngred <= s_NowOtamaIngredNum) return;

    s_NowOtamaIngredNum = NowOtamaIngred;
    for (int number = 0; number < std::ssize(p_OtamaObj_Ingred); ++number) {
        p_OtamaObj_Ingred[number]->setActive(number == NowOtamaIngred - 1);
        // serve() shrinks the look when the ladle is emptied, so it has to be made whole before it
        // is shown again.
        p_OtamaObj_Ingred[number]->scale = vec3(1);
    }
    s_IngredTask->SetIngredShadow(NowOtamaIngred);
    SoundManager::playSEone(SE::SE_KYOTSU_OTOSU_BECHA2);
    // The flag is set only when it is too much. For an empty plate that wants 1, a ladle going
    // through 1, 2 and 3 warns at 2 and not again at 3.
    if (s_IngredTask->IsOver(NowOtamaIngred) && !std::exchange(s_OverAnimFlag, true)) _GameMainCommon::SetOverSE();
}

// ---- It swings over to the plate and pours

Routine MG136_Serve::serve()
{
    const Ref<Object> ladle = p_OtamaObj->object;
    // Cleared before the ladle moves off and set again only by comeBack(), so the next dip()
    // cannot take it on its way.
    m_bAtPot                = false;
    while (ladle->position.y < P_Y_OTAMA_END) {
        ladle->position.y = std::min(ladle->position.y + OTAMA_UP_SPD * ktSysDef::ktCOUNT_UP(), P_Y_OTAMA_END);
        co_await nextFrame();
    }
    co_await sweep(P_X_OTAMA_SERVE);
    s_IngredTask->SetBlinkAnim(false);
    ladle->getBelow<Animator>()->play("tool_otama_00_03__a01");
    co_await frames(SERVE_START_ANIM_CNT);

    const auto stream = ktParticle::Entry(eff_PT_Common::LoadCustomEffect(eRES_EFF_CUSTOM_EFFECT::pPT_water_05_00_Curry),
                                          p_OtamaObj->GetFoodPos_00()->worldPosition(), false);
    SoundManager::playSEone(SE::SE_KYOTSU_IRERU_MIZU);
    s_IngredTask->SetIngredShadow(0);
    co_await frames(SERVE_IN_ANIM_CNT * float(s_NowOtamaIngredNum));
    ktParticle::Stop(stream);
    // The look is found by the number in the ladle, so this has to come before that is set to 0
    // below.
    task_CellFade::EntryTask_Kill(p_OtamaObj_Ingred[s_NowOtamaIngredNum - 1], eCELLFADE_TYPE::SCALE, eCELLFADE_MODE::OUT,
                                  OUT_OTAMA_INGRED_CNT);
    co_await s_IngredTask->func_In(std::exchange(s_NowOtamaIngredNum, 0));
    co_await until([stream] { return !ktParticle::IsAlive(stream); });
    ktParticle::Release(stream);
    // Not waited for: the plate is judged and changed while the ladle swings back.
    run(this, comeBack());
}

Routine MG136_Serve::sweep(float to)
{
    const Ref<Object> ladle = p_OtamaObj->object;
    const float       from  = ladle->position.x;
    for (float count = 0; !countTo(count, LEFT_MOVE_CNT); co_await nextFrame())
        ladle->position.x = glm::mix(from, to, halfWave(0.5f * count / LEFT_MOVE_CNT));
    ladle->position.x = to;
}

Routine MG136_Serve::comeBack()
{
    co_await sweep(P_X_OTAMA_BASE);
    m_bAtPot = true;
}

// A good one joins the row at the table's edge, another leaves to the left, and the next one comes from behind.
Routine MG136_Serve::changePlate()
{
    constexpr float HEIGHT = 8, LENGTH = 20;

    // This and the verdict are taken from the old plate now, as s_IngredTask is the new one
    // further down.
    const Ref<Object> served = s_IngredTask->object;
    const bool        isGood = !s_IngredTask->IsOver(0);
    if (isGood) {
        const vec3 place = READY_POS + float(s_ClearNum - 1) * READY_DIV;
        task_ModelCircleJump::Entry(served, place, HEIGHT, LENGTH, eCIRCLE_JUMP_DIR_U_Y, true)->SetScale(vec3(READY_SIZE));
    } else {
        MG_IngredMove::Entry(served, eINGRED_MOVE_MODE::OUT)->SetAutoKill();
    }
    s_IngredTask   = copy(p_Ingred, m_objMainParent, BASE_INGRED_POS);
    const auto hop = MG_IngredMove::Entry(s_IngredTask->object, eINGRED_MOVE_MODE::IN_Z);
    co_await until([hop] { return hop->Get_End(); });
    hop->Release();
    if (isGood) destroy(served->need<MG136_Serve_Ingred>());    // only its look stays
    else destroy(served);
}
