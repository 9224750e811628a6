#include "game/MG/MG139/MG139_Main.hpp"
#include "engine/content/Filled.hpp"
#include "game/Common/Yaji/MG_Line.hpp"
#include "game/Common/eff/eff_PT_LightEx.hpp"
#include "game/Common/eff/eff_PT_MGNormalSmoke.hpp"
#include "game/Common/tool/tool_otama_00_00.hpp"
#include "game/MG/Common/MG_Grip.hpp"
#include "game/MG/Common/hopInto.hpp"
#include "game/MG/Common/markBelow.hpp"
#include "game/MG/Common/springBack.hpp"
#include "game/MG/frames/dropIn.hpp"
#include "game/MG/frames/pourIn.hpp"
#include "game/Sound/SoundManager.hpp"
#include "game/core/ktSysDef.hpp"
#include "game/input/ktCommon.hpp"
#include "game/model/ktMath_Def.hpp"
#include "game/model/ktMoveCamera.hpp"
#include "game/tasks/Counting.hpp"
#include "game/tasks/task_KitchenSwitch.hpp"
#include "game/tasks/task_ModelCircleJump.hpp"

#include <glm/geometric.hpp>

CONTENT(MG139_Main, inherited<MG_RoutineMain>, c_fFrm_Move, c_fFrm_ToolTonboMove, c_fFrm_ToolKnifeMove, c_fFrm_Animation, c_fFrm_Spreading,
        c_fFrm_BakeFront, c_fFrm_BakeBack, c_fFrm_WaitTurnOver, c_fFrm_IngredRemove, c_fFrm_AppName, c_fFrm_Collapse, c_fFrm_PtGood,
        c_fFrm_CircleKira, c_fFrm_WaitScorchDirection, c_fFrm_IngredOut, c_fFrm_MoveCamera, filled(c_fFrm_ScorchLimit, 3), c_clsCameraMove,
        c_clsCameraRemove, c_clsCamera01, END_CAMERA_DATA, END_CAMERA_DATA01, filled(m_resPfbIngreds, 2), filled(m_objTopping),
        m_resInIngreds, m_objPan, m_objTpCollider, m_objDish, m_objTpSpot, m_objSpreader, m_objKnife, m_objLadle, m_cmpLadle,
        filled(m_objLadleful, 2), m_cmpMGLine_Roll, m_cmpMGLine_Touch, m_cmpPtLightEx, m_cmpMGNormalSmoke);

static Ref<task_ModelCircleJump> glide(Ref<Object> thing, vec3 place, float height, float length)
{
    return task_ModelCircleJump::Entry(thing, place, height, length, eCIRCLE_JUMP_DIR_U_Y, true);
}

static constexpr vec3  KNIFE_SPOT{-9, 3, 0};    // where it is taken hold of
static constexpr float LEFT = 180;

// The knife slides under it, and it leaps.
static void playLift()
{
    SoundManager::playSEone(SE::SE_SURIOROSU1);
    SoundManager::playSE(SE::SE_PIZZA_KIJI_NOBASU_JUMP);
}

// ---- Setting up

void MG139_Main::InitSet()
{
    constexpr vec3 ABOVE{0, 60, 0};    // the kitchen's bowl flies up out of the picture, and the ladle comes from there

    m_iMgParameter = variant(1);
    CLEAR_MAX      = isGalette() ? c_iClearCntMax01 : c_iClearCntMax;
    m_objDish->setActive(!isGalette());
    m_objLadleful[m_iMgParameter]->setActive(true);
    m_objLadle->position = c_vec3Pos_IngredSubMove + ABOVE;
    claimItem(foodItem(m_iMgParameter), {m_objLadle}, m_objLadle->worldPosition());
    claimItem("MENU_GameSelect_crepepan_00", {m_objPan}, m_objPan->worldPosition());
    if (!isGalette()) setQuota(CLEAR_MAX);
}

Routine MG139_Main::opening()
{
    m_clsCameraInit = ktMoveCamera::GetCameraData(p_Camera);
    setStove(_EFF_CONRO_POW_DEF::_EFF_CONRO_POW_MIDDLE);
    SoundManager::playLoopSE(SE::SE_KYOTSU_YAKU_LOOP_CHU);
    bringLadle();
    co_return;
}

void MG139_Main::ResultSet() { _GameMainCommon::GameResult(gradeByThirds(s_ClearNum, CLEAR_MAX)); }

// ---- The order of play

Routine MG139_Main::play()
{
    while (s_ClearNum < CLEAR_MAX) {
        m_bScorched = false;
        co_await pour();
        co_await spread();
        if (!m_bScorched && isGalette()) co_await fill();
        if (!m_bScorched && isGalette()) co_await fold();
        if (!m_bScorched && !isGalette()) co_await turnOver();
        if (!m_bScorched && !isGalette()) co_await serve();
        if (m_bScorched) co_await throwOut();
    }
    co_await finish();
}

void MG139_Main::stopPlay()
{
    m_cmpMGLine_Touch->Change(INST_OUT);
    m_cmpMGLine_Roll->Change(INST_OUT);
}

template <class Follow> Routine MG139_Main::stroke(eWish wish, vec3 spot, float rot, Follow follow)
{
    constexpr float LENGTH = 80;

    m_eWish               = wish;
    m_fRot                = rot;
    m_fScorchTimer        = 0;
    m_objTpSpot->position = spot;
    const auto grip       = MG_Grip::Entry(m_objTpSpot, MG_LINE_PAT_YAJI_S, rot, LENGTH);
    grip->holdBy(wish == POUR ? Ref<Object>(m_cmpLadle->object) : m_objKnife);
    if (wish == FOLD) grip->holdBy(m_objTpCollider);
    co_await playerTo([this, grip, follow] {
        follow(grip->pulled());
        return grip->pulled() >= 1 || scorches();
    });
    grip->Release();
}

bool MG139_Main::scorches()
{
    if (!m_bHot) return false;

    const float limit = byRank(c_fFrm_ScorchLimit);
    m_bScorched       = countTo(m_fScorchTimer, limit);
    if (m_fScorchTimer > limit / 2) m_cmpMGNormalSmoke->SetPreScorch();
    else m_cmpMGNormalSmoke->SetNormal();
    return m_bScorched;
}

// ---- Pouring and spreading

Routine MG139_Main::pour()
{
    ktMoveCamera::Entry_Kill(p_Camera, m_clsCameraInit, c_fFrm_MoveCamera);
    m_cmpIngred = MG139_Ingred::Entry(m_resPfbIngreds[m_iMgParameter], m_objMainParent, c_vec3Pos_IngredInit, s_ClearNum);
    co_await until([this] { return !m_cmpMove; });
    co_await stroke(POUR, c_vec3Pos_IngredSubMove, LEFT, [this](float pulled) {
        m_objLadle->position  = glm::mix(c_vec3Pos_IngredSubMove, c_vec3Pos_IngredSubMoveCenter, pulled);
        m_objTpSpot->position = m_objLadle->position;
    });

    SoundManager::playSEone(SE::SE_MOYACHI_CHIGIRI_UGOKASU);
    SoundManager::playSEone(SE::SE_NAGASHIIRERU_NENDO_AFURERU);
    m_cmpLadle->SetAnim_Pour();
    co_await frames(c_fFrm_Animation - c_fFrm_Spreading);
    const Ref<Object> batter = m_objLadleful[m_iMgParameter], stream = batter->need("stream");
    stream->setActive(true);
    batter->need("scoopful")->setActive(false);
    m_cmpIngred->object->setActive(true);
    for (float count = 0; !countTo(count, c_fFrm_Spreading); co_await nextFrame()) {
        const float share          = count / c_fFrm_Spreading;
        m_cmpIngred->object->scale = {share, 1, share};
    }
    m_cmpIngred->object->scale = vec3(1);
    stream->setActive(false);
    m_cmpMGNormalSmoke->SetStart();
    m_bHot = true;
    glide(m_objLadle, c_vec3Pos_IngredSubInit, 0, c_fFrm_Move);
}

Routine MG139_Main::spread()
{
    m_objSpreader->angles = vec3(0);
    glide(m_objSpreader, c_vec3Pos_ToolTonboMove, 5, c_fFrm_ToolTonboMove);
    co_await frames(c_fFrm_ToolTonboMove);
    SoundManager::playSEone(SE::SE_CF1_KYOTSU_SCROLL_IDO);
    m_fAddRot = m_fScorchTimer = 0;
    m_bRolling                 = false;
    m_eWish                    = ROLL;
    m_cmpMGLine_Roll->Change(INST_IN);
    co_await playerTo([this] {
        roll();
        return m_fAddRot >= c_fRollMax || scorches();
    });
    m_cmpMGLine_Roll->Change(INST_OUT);
    glide(m_objSpreader, c_vec3Pos_ToolInit, 5, c_fFrm_ToolTonboMove);
    if (m_bScorched) co_return;

    m_cmpPtLightEx->EntryPTLightEx(m_cmpIngred->object, EFF_PT_LIGHT_EX_TYPE::BIG);
    m_cmpIngred->show(MG139_Ingred::PALE);
    springBack(m_cmpIngred->object, {1.08f, 1, 1.08f});
    SoundManager::playSEone(SE::SE_KYOTSU_YAKU_ONESHOT_KYOU);
    if (isGalette()) pass();
    co_await frames(c_fFrm_PtGood + c_fFrm_BakeFront);
    m_cmpIngred->show(MG139_Ingred::GOLDEN);
}

// The spreader points at the finger. In the first turn it only goes clockwise, and who tries the other way is shown the guide again.
void MG139_Main::roll()
{
    constexpr float NEAREST = 1, FARTHEST = 26;

    const vec3  middle = m_objSpreader->worldPosition();
    const vec3  way    = touchedAt(middle) - middle;
    const float length = glm::length(way);
    if (!ktInput::IsTpDat(0) || length < NEAREST || length > FARTHEST || !(m_bRolling || ktCommon::chkTPcell(m_objSpreader))) {
        if (std::exchange(m_bRolling, false)) m_cmpMGLine_Roll->Change(INST_IN_WAIT);
        return;
    }

    const float heading = ktMath_Def::ATAN2_DEG(-way.z, way.x);
    if (!m_bRolling) m_fSaveRot = heading;
    const float turn = std::remainder(heading - std::exchange(m_fSaveRot, heading), ktSysDef::KT_ROT_ONE);
    m_bRolling       = turn >= 0 || m_fAddRot >= c_fRollFirst;
    if (turn != 0) m_cmpMGLine_Roll->Change(m_bRolling ? INST_OUT : INST_IN);
    if (!m_bRolling) return;

    m_objSpreader->angles.y = heading;
    m_fAddRot += std::abs(turn);
    m_cmpIngred->SetSpreadLevel(heading, turn, m_fAddRot / c_fRollMax);
    if (turn != 0) SoundManager::playSEoneShot(SE::SE_CF1_MG088_BALLOON_BOYON);
}

// ---- A crepe is turned over and served

void MG139_Main::tilt(float share)
{
    constexpr float RADIUS = 12, HOP = 8;

    const Ref<Object> crepe = m_cmpIngred->object;
    crepe->angles.z         = -180 * share;
    crepe->position.y       = c_vec3Pos_IngredInit.y + (RADIUS + HOP * share) * halfWave(share);
}

Routine MG139_Main::turnOver()
{
    constexpr float LIFTED = 0.18f;

    ktMoveCamera::Entry_Kill(p_Camera, c_clsCameraMove, c_fFrm_MoveCamera);
    m_objKnife->angles = vec3(0);
    glide(m_objKnife, c_vec3Pos_Knife, 0, c_fFrm_ToolKnifeMove);
    co_await stroke(TURN_OVER, KNIFE_SPOT, LEFT, [this](float pulled) {
        tilt(LIFTED * pulled);
        m_objKnife->angles.z = m_cmpIngred->object->angles.z;
    });
    if (m_bScorched) co_return;

    playLift();
    m_cmpMGNormalSmoke->SetStop();
    for (float count = 0; !countTo(count, c_fFrm_WaitTurnOver); co_await nextFrame()) {
        const float share = count / c_fFrm_WaitTurnOver;
        tilt(glm::mix(LIFTED, 1.f, share));
        m_objKnife->angles.z = -180 * LIFTED * (1 - share);
    }
    m_cmpIngred->object->position = c_vec3Pos_IngredInit;
    m_cmpIngred->object->angles   = vec3(0);
    m_cmpIngred->show(MG139_Ingred::TURNED);
    springBack(m_cmpIngred->object, {1.12f, 0.6f, 1.12f});
    SoundManager::playSEone(SE::SE_KYOTSU_YAKU_ONESHOT_KYOU);
    m_cmpMGNormalSmoke->SetStart();
    co_await frames(c_fFrm_BakeBack);
}

Routine MG139_Main::serve()
{
    constexpr vec3 BACK{-9, 0, 0};    // first the knife has to come under the crepe

    const Ref<Object> crepe = m_cmpIngred->object;
    glide(m_objKnife, c_vec3Pos_Knife + BACK, 0, 10);
    co_await stroke(SERVE, KNIFE_SPOT, LEFT, [this, crepe, BACK](float pulled) {
        if (pulled == 0) return;
        m_objKnife->position = c_vec3Pos_Knife + BACK * (1 - pulled);
        crepe->angles.z      = -8 * halfWave(pulled);
    });
    if (m_bScorched) co_return;

    m_bHot = false;
    m_cmpMGNormalSmoke->SetStop();
    playLift();
    ktMoveCamera::Entry_Kill(p_Camera, c_clsCameraRemove, c_fFrm_IngredRemove);
    glide(m_objKnife, c_vec3Pos_ToolInit, 0, c_fFrm_ToolKnifeMove);
    ++s_ClearNum;
    if (s_ClearNum < CLEAR_MAX) bringLadle();
    co_await stack(crepe);
}

// The crepes lie on the plate one on the other.
Routine MG139_Main::stack(Ref<Object> crepe)
{
    constexpr float HEIGHT = 14, SIZE = 0.8f, FIRST = 1, THICK = 0.85f;

    co_await hopInto(crepe, m_objDish, HEIGHT, c_fFrm_IngredRemove, {0, FIRST + THICK * float(s_ClearNum - 1), 0}, SIZE);
    MG_Count::plusMgCnt();
    markBelow(crepe);
    co_await frames(c_fFrm_PtGood);
}

void MG139_Main::bringLadle()
{
    m_objLadleful[m_iMgParameter]->need("scoopful")->setActive(true);
    m_cmpMove = glide(m_objLadle, c_vec3Pos_IngredSubMove, 0, c_fFrm_Move);
}

// ---- A galette is filled and folded

void MG139_Main::pass()
{
    constexpr vec2 BESIDE{330, 60};

    ++s_ClearNum;
    markRight(m_cmpIngred->object, BESIDE);
}

Routine MG139_Main::fill()
{
    constexpr float SETS = 70;

    m_fScorchTimer = 0;
    m_eWish        = FILL;
    m_cmpMGLine_Touch->Line_MdlPos(m_objTpCollider, MG_LINE_PAT_TOUCH);
    co_await playerTo([this] { return ktCommon::chkTPcellJust(m_objTpCollider) || scorches(); });
    m_cmpMGLine_Touch->Change(INST_OUT);
    if (m_bScorched) co_return;

    m_bHot = false;
    m_cmpMGNormalSmoke->SetNormal();
    for (const Ref<Object>& food : m_objTopping) {
        run(this, dropIn(food));
        co_await frames(c_fFrm_AppName);
    }
    for (size_t number = 0; number < m_resInIngreds.size(); ++number)
        co_await pourIn(m_resInIngreds[number], c_vec3Pos_InIngred[number % std::size(c_vec3Pos_InIngred)], object);
    setStove(_EFF_CONRO_POW_DEF::_EFF_CONRO_POW_NONE);
    SoundManager::stopSE(SE::SE_KYOTSU_YAKU_LOOP_CHU);
    ktMoveCamera::Entry_Kill(p_Camera, c_clsCamera01, c_fFrm_MoveCamera);
    co_await frames(SETS);
    lookOfEgg("raw", "done");
    pass();
}

void MG139_Main::lookOfEgg(const char* before, const char* after) const
{
    m_objTopping[0]->need(before)->setActive(false);
    m_objTopping[0]->need(after)->setActive(true);
}

// Like a blanket over the egg, which falls asleep.
Routine MG139_Main::fold()
{
    constexpr float REACH = 11, KNIFE = 20, KNIFE_OUT = 75, FOLLOWS = 0.6f;

    for (int flap = 0; flap < std::ssize(FOLDS); ++flap) {
        const vec3 side      = FOLDS[flap].place;
        m_objKnife->angles   = vec3(0, ktMath_Def::ATAN2_DEG(side.z, -side.x), 0);
        m_objKnife->position = c_vec3Pos_Knife + KNIFE_OUT * side;
        glide(m_objKnife, c_vec3Pos_Knife + KNIFE * side, 0, c_fFrm_ToolKnifeMove);
        co_await frames(c_fFrm_ToolKnifeMove);
        co_await stroke(FOLD, c_vec3Pos_IngredInit + REACH * side, FOLDS[flap].rot, [this, flap, side](float pulled) {
            m_cmpIngred->SetCollapse(flap, FOLLOWS * pulled);
            m_objKnife->position = c_vec3Pos_Knife + (KNIFE - 6 * pulled) * side + vec3(0, 3 * pulled, 0);
        });
        playLift();
        glide(m_objKnife, c_vec3Pos_Knife + KNIFE_OUT * side, 0, c_fFrm_ToolKnifeMove);
        for (float count = 0; !countTo(count, c_fFrm_Collapse); co_await nextFrame())
            m_cmpIngred->SetCollapse(flap, glm::mix(FOLLOWS, 1.f, count / c_fFrm_Collapse));
        m_cmpIngred->SetCollapse(flap, 1);
        SoundManager::playSEone(SE::SE_KYOTSU_CHAKUCHI1);
        springBack(m_cmpIngred->object, {1.06f, 0.8f, 1.06f});
    }
    lookOfEgg("awake", "asleep");
    pass();
}

// ---- Burnt, or done

Routine MG139_Main::throwOut()
{
    constexpr vec3 OUT{60, 20, 10};

    const Ref<Object> burnt = m_cmpIngred->object;
    m_bHot                  = false;
    s_ClearNum              = isGalette() ? 0 : s_ClearNum;
    burnt->position         = c_vec3Pos_IngredInit;
    burnt->angles           = vec3(0);
    m_cmpIngred->SetProcScorch();
    m_cmpMGNormalSmoke->SetScorch();
    springBack(burnt, {1.2f, 0.5f, 1.2f});
    SoundManager::playSEone(SE::SE_HANABI_BAKUHATSU);
    markMishap(burnt);
    glide(m_objKnife, c_vec3Pos_ToolInit, 0, c_fFrm_ToolKnifeMove);
    co_await frames(c_fFrm_WaitScorchDirection);

    SoundManager::playSE(SE::SE_CF1_KYOTSU_FADE_OUT);
    m_cmpMGNormalSmoke->SetStop();
    task_ModelCircleJump::Entry(burnt, OUT, 16, c_fFrm_IngredOut, eCIRCLE_JUMP_DIR_U_Y, true)->SetRotate({0, 1080, 40});
    bringLadle();
    co_await frames(c_fFrm_IngredOut);
    destroy(burnt);
}

Routine MG139_Main::finish()
{
    ktMoveCamera::Entry_Kill(p_Camera, isGalette() ? END_CAMERA_DATA01 : END_CAMERA_DATA, c_fFrm_MoveCamera);
    co_await frames(c_fFrm_MoveCamera);
    springBack(m_cmpIngred->object, m_cmpIngred->object->scale * SWOLLEN, m_cmpIngred->object->scale);
    sparkle();
    co_await frames(c_fFrm_CircleKira);
}
