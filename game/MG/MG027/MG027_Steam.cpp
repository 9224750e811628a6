/*
 * Runs the steaming game as coroutines, from the falling food to the result. play loops over
 * steam, which counts s_SteamCnt up and ends on a tap or when all is burnt; the flags set on the
 * way choose between burn, tooEarly with another round, and takeOffLid, and ResultSet reads them
 * again for the score. opening and coverFood run side by side, so play waits for s_bCovered before
 * it touches the lid. InitSet has to come first, as the rest works on s_GameData.
 */
#include "game/MG/MG027/MG027_Steam.hpp"
#include "engine/content/Filled.hpp"
#include "engine/movement/Animator.hpp"
#include "engine/movement/Tween.hpp"
#include "game/Common/Meter/MG_Icon.hpp"
#include "game/Common/Yaji/MG_Line.hpp"
#include "game/Common/eff/eff_Conro.hpp"
#include "game/Common/eff/eff_PT_MGNormalSmoke.hpp"
#include "game/Common/eff/ktParticle.hpp"
#include "game/Common/tool/MG_InIngredAnim.hpp"
#include "game/MG/Common/MG_Bonus.hpp"
#include "game/MG/Common/MG_IngredName.hpp"
#include "game/MG/Common/MG_Simmer.hpp"
#include "game/MG/Common/takeOff.hpp"
#include "game/MG/MG027/MG027_Steam_Data.hpp"
#include "game/MG/MG027/MG027_Steam_FutaAnim.hpp"
#include "game/MG/frames/pourIn.hpp"
#include "game/Sound/SoundManager.hpp"
#include "game/gameflow/zefaGameInfo.hpp"
#include "game/input/ktTouchCheck_Line.hpp"
#include "game/model/ktModel_CameraMain.hpp"
#include "game/model/ktMoveCamera.hpp"
#include "game/tasks/Counting.hpp"
#include "game/tasks/task_DekitayoIconAnim.hpp"

CONTENT(MG027_Steam, inherited<MG_RoutineMain>, PRE_INGRED_FALL_CNT, P_Y_INGRED_START, STEAM_CHANGE_CNT, STEAM_OPEN_CNT,
        filled(STEAM_NG_CNT, 3), FAST_NG_ANIM_CNT, NG_CAMERA_CNT, NG_ANIM_CNT, DIV_FUTA_FUTTOBI, R_Z_FUTA_FUTTOBI,
        PRE_FUTA_OPEN_CAMERA_MOVEL_CNT, END_WAIT_CNT, FUTA_ANIM_INTERVAL_CNT, FUTA_ONE_ANIM_CNT, FUTA_HOP_NUM, FUTA_MOVE_VEC,
        GOOD_FUTA_MOVE_VEC, GOOD_FUTA_ONE_ANIM_CNT, GOOD_FUTA_ROLL, GOOD_FUTA_ROLL_CNT, FUTA_COMMAND_ANGLE, DIV_2D_DROP_MODEL_EFFECT_WIDTH,
        DIV_2D_DROP_MODEL_EFFECT_HEIGHT, filled(p_FileData), s_YajiYubiData, s_YajiYubiQuesData, s_YajiFutaData, p_resIconStart,
        p_resIconEnd, p_resSteamBurst, p_resKogeBurst);

using enum _EFF_CONRO_POW_DEF;

// ---- Setting up

void MG027_Steam::InitSet()
{
    const int variantNo = variant(int(p_FileData.size()) - 1);
    s_GameData          = copy(p_FileData[variantNo], m_objMainParent);
    s_GameData->p_FutaObj->setActive(false);

    const MOVE_CAMERA_PARA& view = s_GameData->BASE_CAMERA_DATA;
    ktModel_CameraMain::Set_MoveCameraInfo_MG(view.m_Vec3Pos, view.m_Vec3Rot, view.m_fDistance);
    claimItem(s_GameData->p_ToolItem, {s_GameData->p_ToolObj}, s_GameData->p_ToolObj->worldPosition());
    claimItem(foodItem(variantNo), {}, s_GameData->p_IngredPosObj->worldPosition() + vec3(0, P_Y_INGRED_START, 0));
}

Ref<Object> MG027_Steam::GetFuta() const { return s_GameData->p_FutaTouchObj; }

// ---- The food falls in, and while "go!" is called, its lid comes

Routine MG027_Steam::opening()
{
    constexpr float PATTER = 3;

    if (s_GameData->p_ToolFutaObj) throwAway(s_GameData->p_ToolFutaObj);
    // Runs beside the loop below and watches s_IngredObj fill up to know when the lid may come.
    run(this, coverFood());
    SoundManager::playSEone(SE::SE_KYOTSU_OTOSU_HANNYOU);
    for (const vec3 place : s_GameData->p_IngredPos) {
        const Ref<Animator> piece = copy(s_GameData->p_IngredData, s_GameData->p_IngredPosObj);
        // fall takes the position it finds as the landing place, so this has to be set before.
        piece->object->position   = place;
        piece->object->angles.y   = randomFloat(-10, 10);
        s_IngredObj.push_back(piece);
        run(this, fall(piece->object, SE::SE_JYOUCHU_SOZAI_OKU));
        co_await frames(PATTER);
    }
}

Routine MG027_Steam::coverFood()
{
    MG_IngredName::SetIngredName_RecpeTbl();
    if (s_GameData->p_StartInIngredData) {
        const auto pour = MG_InIngredAnim::Entry_Com(s_GameData->p_StartInIngredData, vec3(0), true);
        pour->SetParent(s_GameData->p_IngredPosObj);
        pour->object->position = s_GameData->p_StartInIngredPos;
        pour->Set_ParticleSortingLayer();
        nameLater();
        co_await until([pour] { return pour->Get_WaterIn(); });
        spreadJuice();
        // The pour may be gone by now, which counts as finished.
        co_await until([pour] { return !pour || pour->IsEnd_IntoIngred(); });
    }
    // Waits for the last piece to be made, not to land. The lid takes as long to fall as a piece
    // does, so it can't get there first.
    co_await until([this] { return s_IngredObj.size() == s_GameData->p_IngredPos.size(); });
    s_GameData->p_FutaObj->setActive(true);
    SoundManager::playSEone(SE::SE_MOYACHI_CHIGIRI_UGOKASU);
    co_await fall(s_GameData->p_FutaObj, SE::SE_KYOTSU_NABE_FUTAWOSURU);
    s_bCovered = true;
}

void MG027_Steam::spreadJuice()
{
    constexpr vec3  DROP{0.1f, 1, 0.1f};
    constexpr float SECONDS = 0.8f;

    const Ref<Object> juice = s_GameData->p_InSuimenObj;
    if (!juice) return;
    juice->setActive(true);
    juice->scale = DROP;
    scaleTo(juice, vec3(1), SECONDS, Ease::CUBIC_OUT);
}

Routine MG027_Steam::fall(Ref<Object> thing, SE landing)
{
    const vec3 place = thing->position;
    for (float count = 0;; co_await nextFrame()) {
        const bool  hasLanded = countTo(count, PRE_INGRED_FALL_CNT);
        const float share     = progress(count, PRE_INGRED_FALL_CNT);
        // The fall gathers speed with the square of the time: halfway through the count, a drop of
        // 120 still has 90 to go. The last frame has a share of 1 and puts the thing exactly on
        // its place before the loop ends.
        thing->position       = place + vec3(0, P_Y_INGRED_START * (1 - share * share), 0);
        if (hasLanded) break;
    }
    SoundManager::playSEone(landing);
}

// ---- Play

Routine MG027_Steam::play()
{
    co_await until([this] { return s_bCovered; });
    s_FutaAnimTask = MG027_Steam_FutaAnim::AddComp(s_GameData->p_FutaObj);
    s_DekitayoTask = task_DekitayoIconAnim::SetInit(task_DekitayoIconAnim::Load(), m_objMainParent2D, 0, 0);
    co_await switchOn();

    while (!s_SwitchEndFlag) {
        s_bSteaming = true;
        co_await playerTo([this] { return steam(); });
        s_bSteaming = false;
        switchOff();
        // Burnt is tested before done, since s_ChangeFlag is set as well by the time the food
        // burns.
        if (s_KogeFlag) co_return co_await burn();

        // After a stove put out too early, s_SteamCnt and the opened pieces are kept, so the next
        // round goes on from there.
        if (s_ChangeFlag) s_SwitchEndFlag = true;
        else co_await tooEarly();
    }
    co_await takeOffLid();
}

void MG027_Steam::stopPlay()
{
    if (s_objEndIcon) s_objEndIcon->CloseIntoIcon();
}

// ---- The stove's switch

Routine MG027_Steam::MakeSwitch(Template<> picture)
{
    constexpr float SIZE = 1.75f;

    // The old icon has to finish closing before its successor takes the same place.
    if (s_objEndIcon) {
        s_objEndIcon->CloseIntoIcon();
        co_await until([this] { return s_objEndIcon->IsCloseIntoIconEnd(); });
        s_objEndIcon->Release();
    }
    s_objEndIcon = MG_Icon::GetComponent(
        MG_Icon::Entry(MG_Icon::LoadMGIconBase(eRES_MG_ICON_BASE_PROP::MG_UpperIcon_01), m_objMainParent2D, MG_Icon::s_EndSwitchPos));
    s_objEndIcon->ChangeBaseIcon(picture);
    s_objEndIcon->SetIntoIconScale(SIZE, SIZE);
    s_objEndIcon->SetType(_MG_ICON_TYPE_ONLY_PUSH);
    s_objEndIcon->SetJustTouch();
}

Routine MG027_Steam::switchOn()
{
    co_await MakeSwitch(p_resIconStart);
    s_objEndIcon->PointAt(s_YajiYubiData);
    co_await playerTo([this] { return s_objEndIcon->pCheckIntoIcon(); });

    s_YajiYubiData->Change(INST_OUT);
    s_SwitchStartFlag = true;
    lightStove();
    // The flame is on already while the icon is swapped, but s_SteamCnt stands still until steam
    // runs.
    co_await MakeSwitch(p_resIconEnd);
    s_YajiYubiQuesData->Change(INST_IN);
}

void MG027_Steam::lightStove()
{
    SoundManager::playSE(SE::SE_KYOTSU_RANGE_SWITCH);
    s_GameData->p_SimmerObj->SetPower(_EFF_CONRO_POW_HIGH);
    // Starts the lid's round as if its hops were just over: with 60 of 90 frames gone, the first
    // hops come after the interval of 30.
    s_FutaCnt = FUTA_ONE_ANIM_CNT * float(FUTA_HOP_NUM);
}

// ---- Steaming

// Each frame. True: the player has put out the stove, or all is burnt.
bool MG027_Steam::steam()
{
    // The tap is looked at first, so one in the very frame in which the food would burn still
    // counts, with s_KogeFlag left false.
    if (s_objEndIcon->pCheckIntoIcon()) {
        SoundManager::playSE(SE::SE_KYOTSU_RANGE_SWITCH);
        return true;
    }

    s_SteamCnt += ktSysDef::ktCOUNT_UP();
    openPieces();
    NormalFutaAnim();
    if (!s_ChangeFlag && s_SteamCnt >= STEAM_CHANGE_CNT) beDone();
    darkenSteam();
    // An assignment, not a comparison: being burnt ends the round too. On normal, with the default
    // counts, that is at 300 + 180 = 480.
    return s_KogeFlag = s_SteamCnt >= STEAM_CHANGE_CNT + burnCnt();
}

// The last when all is done. The lid is startled each time.
void MG027_Steam::openPieces()
{
    const int   count = int(s_IngredObj.size());
    // With a STEAM_OPEN_CNT of 200, a STEAM_CHANGE_CNT of 300 and four pieces, they open at 225,
    // 250, 275 and 300. s_OpenNum outlives a round, so no piece opens twice, and the loop catches
    // up when one frame passes several.
    const float share = s_SteamCnt < STEAM_OPEN_CNT ? 0 : progress(s_SteamCnt - STEAM_OPEN_CNT, STEAM_CHANGE_CNT - STEAM_OPEN_CNT);
    for (; s_OpenNum < count && share * float(count) >= float(s_OpenNum + 1); ++s_OpenNum) {
        s_IngredObj[s_OpenNum]->play("done");
        SoundManager::playSEOnePitch(SE::SE_KYOTSU_CHAKUCHI1, 1 + float(s_OpenNum + 1) / float(count));
    }
}

void MG027_Steam::beDone()
{
    constexpr float THICK = 2;

    // Keeps steam from coming here again, and stops NormalFutaAnim, whose few hops would replace
    // the endless ones.
    s_ChangeFlag = true;
    s_GameData->p_SimmerObj->SetPower(_EFF_CONRO_POW_HIGH, SE::SE_KYOTSU_LOOP_NIRU_KYOU);
    s_GameData->p_SimmerObj->m_cmpSmoke->SetStrength(THICK);
    s_FutaAnimTask->SetHopAnim(GOOD_FUTA_ONE_ANIM_CNT, GOOD_FUTA_MOVE_VEC, -1);
    s_FutaAnimTask->SetRollZMax(GOOD_FUTA_ROLL, GOOD_FUTA_ROLL_CNT);
    if (s_GameData->p_EXSmokeObj) s_GameData->p_EXSmokeObj->setActive(true);
    s_DekitayoTask->SetInAnim();
    // Of easy, normal and hard, only easy goes on to swap the question mark for the pointing
    // finger.
    if (!byRank(true, false, false)) return;    // the question mark stays, and gives nothing away

    s_YajiYubiQuesData->Change(INST_OUT);
    s_objEndIcon->PointAt(s_YajiYubiData);
}

// From half of the time on that is left to put out the stove.
void MG027_Steam::darkenSteam()
{
    constexpr float DARKEST = 0.5f;

    // On normal burnCnt() is 180: nothing changes until 390, at 435 the value is 0.25, and at 480
    // it reaches DARKEST.
    const float half = burnCnt() / 2, late = s_SteamCnt - STEAM_CHANGE_CNT - half;
    if (late > 0) s_GameData->p_SimmerObj->m_cmpSmoke->SetPreScorch(DARKEST * progress(late, half));
}

void MG027_Steam::NormalFutaAnim()
{
    // A round holds the interval and the hops themselves, 30 + 2 * 30 = 90 frames, so new hops
    // don't cut into the last ones.
    if (s_ChangeFlag || !countRound(s_FutaCnt, FUTA_ANIM_INTERVAL_CNT + FUTA_ONE_ANIM_CNT * float(FUTA_HOP_NUM))) return;
    s_FutaAnimTask->SetHopAnim(FUTA_ONE_ANIM_CNT, FUTA_MOVE_VEC, FUTA_HOP_NUM);
}

void MG027_Steam::switchOff()
{
    // Tapped or burnt, both ends of steam come through here, so this also takes back things that
    // beDone may not have begun, such as the icon and the extra smoke.
    s_GameData->p_SimmerObj->SetStop();
    s_GameData->p_SimmerObj->m_cmpSmoke->SetNormal();
    s_FutaAnimTask->SetStop();
    if (s_GameData->p_EXSmokeObj) s_GameData->p_EXSmokeObj->setActive(false);
    s_DekitayoTask->SetOutAnim();
    s_YajiYubiQuesData->Change(INST_OUT);
    s_YajiYubiData->Change(INST_OUT);
}

// What is not done yet goes on by itself after a while.
Routine MG027_Steam::tooEarly()
{
    // The same icon stays, only locked, so that taps don't count until the stove is lit again.
    s_objEndIcon->SetType(_MG_ICON_TYPE_NOT_PUSH);
    _GameMainCommon::SetBouns(eMG_BONUS_PIC_TYPE::_HAYAI, eMG_BONUS_MODE::_MODEL_ANIM_ONLY);
    SoundManager::playSE(SE::SE_JYOUCHU_BATSU_HYOUJI);
    ktMoveCamera::Entry_Kill(p_Camera, s_GameData->NEAR_CAMERA_DATA, NG_CAMERA_CNT);
    co_await frames(FAST_NG_ANIM_CNT);

    ktMoveCamera::Entry_Kill(p_Camera, s_GameData->BASE_CAMERA_DATA, NG_CAMERA_CNT);
    lightStove();
    s_YajiYubiQuesData->Change(INST_IN);
    s_objEndIcon->SetType(_MG_ICON_TYPE_ONLY_PUSH);
}

// ---- Burnt: the lid flies off

Routine MG027_Steam::burn()
{
    const Ref<Object> lid = s_GameData->p_FutaObj;

    s_objEndIcon->CloseIntoIcon();
    playAll("burnt");
    s_GameData->p_SimmerObj->SetScorch();
    ktParticle::Entry(p_resKogeBurst, s_GameData->p_IngredPosObj->worldPosition(), true);
    ktMoveCamera::Entry_Kill(p_Camera, s_GameData->NEAR_CAMERA_DATA, NG_CAMERA_CNT);

    const vec3 from = lid->position;
    for (float count = 0; !countTo(count, NG_ANIM_CNT); co_await nextFrame()) {
        // The place is worked out anew from the start, while the turn adds up: -20 in each of 60
        // frames makes -1200 degrees.
        lid->position = from + vec3(DIV_FUTA_FUTTOBI * progress(count, NG_ANIM_CNT), 0);
        lid->angles.z += R_Z_FUTA_FUTTOBI * ktSysDef::ktCOUNT_UP();
    }
    lid->setActive(false);
}

// ---- Done: the lid comes off, and the food shows its joy

Routine MG027_Steam::takeOffLid()
{
    constexpr float END_SE_VOL = 0.25f;

    s_objEndIcon->CloseIntoIcon();
    SoundManager::playLoopSE(SE::ZEFA4_MG308_BUSYU, END_SE_VOL);    // the pot still lets off steam
    ktMoveCamera::Entry_Kill(p_Camera, s_GameData->UP_CAMERA_DATA, PRE_FUTA_OPEN_CAMERA_MOVEL_CNT);
    co_await frames(PRE_FUTA_OPEN_CAMERA_MOVEL_CNT);

    const auto line = ktTouchCheck_Line::ktSetCheckLineCommandTask_Model(GetFuta(), FUTA_COMMAND_ANGLE, false);
    s_YajiFutaData->Change(INST_IN);
    co_await playerTo([line] { return line->ktCheckLineCommand() == LINE_MOVE_FLAG_COMMAND; });
    line->ktReleaseLineCommandTask();
    s_YajiFutaData->Change(INST_OUT);

    // Set before the show rather than after it, so ResultSet gives GOOD from the stroke on.
    s_GoodEndFlag = true;
    SoundManager::playSE(SE::SE_KYOTSU_NABE_FUTAWOTORU);
    MG_IngredMove::Entry(s_GameData->p_FutaObj, eINGRED_MOVE_MODE::OUT)->SetAutoKill();
    ktParticle::Entry(p_resSteamBurst, s_GameData->p_IngredPosObj->worldPosition(), true);
    playAll("dances");
    co_await frames(MG_IngredMove::MOVE_FRAME);
    sparkle(DIV_2D_DROP_MODEL_EFFECT_WIDTH, DIV_2D_DROP_MODEL_EFFECT_HEIGHT);
    co_await frames(END_WAIT_CNT);
}

void MG027_Steam::playAll(std::string_view state)
{
    for (const Ref<Animator>& piece : s_IngredObj) piece->play(state);
}

void MG027_Steam::ResultSet()
{
    using enum MINIGAMESCORE;

    if (s_KogeFlag && s_GameData->p_NGKogeFlag) zefaGameInfo::SET_MG_ENDCOND(MINIGAME_ENDCOND_DEF::KOGE);
    // s_SwitchEndFlag is set as well once the lid is off, so the better result has to be asked for
    // first.
    if (s_GoodEndFlag) return _GameMainCommon::GameResult(GOOD);
    if (s_SwitchEndFlag) return _GameMainCommon::GameResult(NORMAL);
    // What is left is a stove never lit or food burnt, for BAD_ZERO, and a stove lit but not put
    // out at the right time, for BAD.
    _GameMainCommon::GameResult(!s_SwitchStartFlag || s_KogeFlag ? BAD_ZERO : BAD);
}
