/*
 * Runs the pan minigame: shakes, then the add-ins, then shakes and tosses by turns, until the
 * meter is full or the food has burnt. play() is the main line and waits in shakeRun, addIngred
 * and tossRun for what the player is asked; shaking() and watchScorch() run beside it. They work
 * through shared members: m_eWish is what is asked, m_bRolling and m_bTossing tell what the pan is
 * doing, m_fNoInputTime is how long it has been left alone, and m_bScorch breaks off the waits for
 * shakes and pours. opening() creates the food, so m_cmpIngred may not be used before it.
 */
#include "game/MG/MG049/MG049_Main.hpp"
#include "engine/content/Check.hpp"
#include "engine/touch/Collider.hpp"
#include "game/Common/Meter/MG_Meter.hpp"
#include "game/Common/Yaji/MG_Line.hpp"
#include "game/Common/eff/eff_PT_AreaKira.hpp"
#include "game/Common/eff/eff_PT_MGNormalSmoke.hpp"
#include "game/Common/eff/eff_PT_ox.hpp"
#include "game/Common/tool/MG_InIngredAnim.hpp"
#include "game/Common/tool/tool_Cfrypan_00.hpp"
#include "game/Common/tool/tool_frypan_00_00.hpp"
#include "game/MG/Common/MG_IngredName.hpp"
#include "game/MG/MG049/MG049_Ingred.hpp"
#include "game/Sound/SoundManager.hpp"
#include "game/core/Folders.hpp"
#include "game/gameflow/zefaGameInfo.hpp"
#include "game/input/ktCommon.hpp"
#include "game/input/ktInput.hpp"
#include "game/input/ktTouchCheck_Line.hpp"
#include "game/model/ktMoveCamera.hpp"
#include "game/tasks/Counting.hpp"
#include "game/tasks/task_CellFade.hpp"
#include "game/tasks/task_KitchenSwitch.hpp"
#include "game/tasks/task_PanShake_Strong.hpp"
#include "game/tasks/task_PanShake_Weak.hpp"
#include "game/tasks/task_TouchShakeLoop.hpp"
#include <cmath>

CONTENT(MG049_Main, inherited<MG_RoutineMain>, m_resPfbIngreds, m_cmpLinkedYajiInIngred, m_cmpLinkedYajiShakeLoop, m_cmpLinkedYajiTmg00,
        m_cmpLinkedYajiTmg01, m_cmpLinkedSmoke, m_cmpLinkedAreaKira, c_fScorchTimeLimit, c_fJumpInputLimitFirst, c_fJumpInputLimit,
        s_clsCameraNormalInfos, s_clsCameraJumpInfos, c_fJumpCamera_Back, c_fJumpCamera_Farther, c_fJumpCamera_Early);

namespace {

// One thing to pour. With _NONE as its name, no name is put up.
struct InIngred {
    const char*            pour;
    MG_INGRED_DISP_TBL_NO_ name;
    const char*            after = nullptr;    // what it leaves on the food for a while
};

struct MG049_Tbl {
    bool     isWok;
    vec3     inIngredPosition;    // in the world, from where it pours
    InIngred inIngreds[3];
};

using enum MG_INGRED_DISP_TBL_NO_;

// m_iMgParameter picks the row here and the food in m_resPfbIngreds, so both need the same order.
// The wok's names begin with _1 because its egg, which pours unasked in opening(), takes _0.
const MG049_Tbl TABLE[] = {
    {true, {64, 18.5f, 0}, {{"ingred_in_74_00_CutVege", _1}, {"ingred_tool_bin_000_Sio", _2}, {"ingred_tool_bin_001_Kosho", _3}}},
    {false,
     {62.5f, 13.5f, 0},
     {{"ingred_in_75_00_Basil", _0, "ingred_in_after_75_00_00"}, {"ingred_in_29_00_Olive", _1}, {"ingred_in_79_00_Cheese", _2}}},
    {false,
     {62.5f, 13.5f, 0},
     {{"ingred_in_119_00_Carbonara", _NONE, "ingred_in_after_119_00_00"},
      {"ingred_tool_bin_000_Sio", _0},
      {"ingred_tool_bin_002_KuroKosho", _1}}},
};
constexpr const char* EGG = "ingred_in_07_00_Egg";

const AskedFor s_files(AskedFor::TEMPLATES, [] {
    // Covers all rows, and beside the containers also the egg and the sauces, which Load() does
    // not fetch: they are looked up when they are due.
    AskedFor::Paths paths{std::string(_Orlundi_Folder::PUT_INGRED) + EGG};
    for (const MG049_Tbl& row : TABLE)
        for (const InIngred& in : row.inIngreds) {
            paths.push_back(std::string(_Orlundi_Folder::PUT_INGRED) + in.pour);
            if (in.after) paths.push_back(std::string(_Orlundi_Folder::PUT_INGRED) + in.after);
        }
    return paths;
});

}

// ---- Setting up

void MG049_Main::Load()
{
    m_iMgParameter       = variant(int(std::size(TABLE)) - 1);
    const MG049_Tbl& row = TABLE[m_iMgParameter];
    m_resUseTool = needTemplate(std::string(_Felmoch_Folder::COM_TOOL_PROP) + (row.isWok ? "tool_Cfrypan_00" : "tool_frypan_00_00"));
    // Keeps the order of the row, so that one number finds an add-in in both lists. The size of
    // this list later tells whether all are in.
    for (const InIngred& in : row.inIngreds) m_resInIngreds.push_back(needTemplate(std::string(_Orlundi_Folder::PUT_INGRED) + in.pour));
}

void MG049_Main::InitSet()
{
    const MG049_Tbl& row = TABLE[m_iMgParameter];
    // The pan stands at z = 10 and the food is put at -10 within it, so the food lies at z = 0.
    m_objTool            = copy(m_resUseTool, m_objMainParent, row.isWok ? vec3(0, 0, 10) : vec3(0, 1, 10));
    if (row.isWok) m_objTool->need<tool_Cfrypan_00>()->SetActive_objColliderAround(true);
    else m_objTool->need<tool_frypan_00_00>()->SetobjLinkedColliderAroundActive(true);
    ktMoveCamera::Entry(p_Camera, normalView());

    claimItem(foodItem(m_iMgParameter), {}, c_vec3ItemPosition);
    claimItem(row.isWok ? "MENU_GameSelect_Cfrypan_00" : "MENU_GameSelect_Frypan00", {m_objTool}, c_vec3ToolPosition);
}

void MG049_Main::setUpStart()
{
    m_cmpLinkedMeter = MG_Meter::LoadMgMeterBarComponent(m_objMainParent2D);
    m_cmpLinkedMeter->SetMaxAndBlink(c_iSauteMax);
    m_cmpLinkedMeter->SetTarget(0, 2);
}

Routine MG049_Main::opening()
{
    const bool isWok = TABLE[m_iMgParameter].isWok;
    setStove(isWok ? _EFF_CONRO_POW_DEF::_EFF_CONRO_POW_MAXIMUM : _EFF_CONRO_POW_DEF::_EFF_CONRO_POW_MIDDLE);
    if (const auto knob = stove()) knob->SetConroUseReverseFire(true);
    SoundManager::playLoopSE(isWok ? SE::SE_KYOTSU_YAKU_LOOP_KYOU : SE::SE_KYOTSU_YAKU_LOOP_CHU);
    const auto film = m_objTool->getBelow<tool_frypan_00_00_maku_00>();    // the wok has none
    if (film) {
        film->object->setActive(true);
        task_CellFade::EntryTask_Kill(film->object, eCELLFADE_TYPE::SCALE, eCELLFADE_MODE::IN, c_fFrm_AppOil);
    }
    m_cmpIngred = copy(m_resPfbIngreds[m_iMgParameter], m_objTool, MG049_Ingred::c_vec3PreArrivePosition)->need<MG049_Ingred>();
    m_cmpLinkedYajiTmg01->object->setParent(m_objTool);
    // Awaited, since a shake during the fall would aim the same pieces elsewhere.
    co_await m_cmpIngred->fall();
    if (film) film->enabled = true;
    m_cmpLinkedSmoke->SetStart();
    m_cmpLinkedSmoke->SetUseSingleSmoke(false);
    if (!isWok) co_return;

    const vec3 place = TABLE[m_iMgParameter].inIngredPosition;
    const auto egg   = MG_InIngredAnim::Entry_Com(needTemplate(std::string(_Orlundi_Folder::PUT_INGRED) + EGG), place, true);
    egg->Set_Speed(2);
    MG_IngredName::SetIngredName_RecpeTbl(_0);
    co_await until([egg] { return egg->Get_InAnimStart(); });
    // Kind 0 of the wok's food is the egg, so that template needs four kinds, one more than its
    // row has add-ins.
    m_cmpIngred->SetInIngred(0, place);
    SoundManager::playSEone(SE::SE_KYOTSU_YAKU_ONESHOT_KYOU);
}

// ---- Play

Routine MG049_Main::play()
{
    // Kept so that they can be stopped: shaking() has no end of its own, and watchScorch() ends by
    // itself only when the food has burnt.
    m_shaking  = run(this, shaking());
    m_watching = run(this, watchScorch());
    // Unless the food burns, the first pass adds all three ingredients in one go, so tosses come
    // from the second pass on.
    while (m_iSauteCount < c_iSauteMax && !m_bScorch) {
        co_await shakeRun();
        // The run of shakes may itself have burnt the food or filled the meter, and then nothing
        // more may be asked for.
        if (m_bScorch || m_iSauteCount == c_iSauteMax) break;
        if (m_iInIngredCount < int(m_resInIngreds.size())) co_await addIngreds();
        else co_await tossRun();
    }
    m_shaking.stop();
    m_watching.stop();
    hideGuides();
    if (m_bScorch) co_await burn();
    else co_await complete();
}

// Can break off play at different points, as endStroke() bears that there is no stroke. The wish
// is cleared before the container is given away, because isShaken() uses m_cmpInIngred while the
// wish is POUR.
void MG049_Main::stopPlay()
{
    m_shaking.stop();
    m_watching.stop();
    m_eWish = Wish::NOTHING;
    endStroke();
    hideGuides();
    if (m_cmpInIngred) run(this, leave(std::exchange(m_cmpInIngred, {})));
}

// While the pan still rocks from one shake the next cannot count, so none is reported as wanted.
MG049_Main::Wish MG049_Main::GetWish() const { return m_bRolling && m_eWish == Wish::SHAKE ? Wish::NOTHING : m_eWish; }

Ref<Object> MG049_Main::GetFood() const { return m_cmpIngred->object; }

Ref<Object> MG049_Main::GetInIngred() const { return m_cmpInIngred ? m_cmpInIngred->object : Ref<Object>(); }

void MG049_Main::hideGuides()
{
    for (const Ref<MG_Line>& guide : {m_cmpLinkedYajiInIngred, m_cmpLinkedYajiShakeLoop, m_cmpLinkedYajiTmg00, m_cmpLinkedYajiTmg01})
        guide->Change(INST_OUT);
}

// Goes in a pair with endStroke(). isStrokeDone() may be asked only between the two, since it
// needs m_cmpInput_Line.
void MG049_Main::waitForStroke(Ref<Object> model, float direction, bool isNew)
{
    m_cmpInput_Line = ktTouchCheck_Line::ktSetCheckLineCommandTask_Model(object, model, direction, isNew);
    m_cmpInput_Line->ktSetLineCommandTask_Camera(p_Camera);
}

bool MG049_Main::isStrokeDone() const { return m_cmpInput_Line->ktCheckLineCommand() == LINE_MOVE_FLAG_COMMAND; }

void MG049_Main::endStroke()
{
    if (m_cmpInput_Line) std::exchange(m_cmpInput_Line, {})->ktReleaseLineCommandTask();
}

void MG049_Main::addSaute(int count)
{
    m_iSauteCount = std::min(m_iSauteCount + count, c_iSauteMax);
    m_cmpLinkedMeter->SetTarget(m_iSauteCount, 2);
    // The number of thresholds reached is the look: none is raw, one is half done, two is done.
    m_cmpIngred->SetColor(int(std::ranges::count_if(s_iChangeSauteTbl, [this](int change) { return m_iSauteCount >= change; })));
}

// All the while, but not in a toss. Shakes beyond the tenth of a run only keep the food from burning.
Routine MG049_Main::shaking()
{
    const auto hand = task_TouchShakeLoop::EntryTask(m_cmpIngred->object, p_Camera, eTOUCH_SHAKE_LOOP_MODE::UD);
    for (;;) {
        co_await until([this, hand] { return isShaken(hand); });

        // Stays set until both the heap and the pan are at rest. shakeRun() and tossRun() wait for
        // that before they go on.
        m_bRolling     = true;
        m_fNoInputTime = 0;
        if (m_eWish == Wish::SHAKE && m_iContinousCount < c_iContinousCount_ModeChange) {
            ++m_iContinousCount;
            addSaute(c_iAddSauteCount_Normal);
            // The pitch climbs through the run: 1.04 for the first shake, 1.4 for the tenth.
            SoundManager::playSEOnePitch(SE::SE_KYOTSU_FRYING_PAN_KAESU, 1 + 0.04f * float(m_iContinousCount));
        }
        m_cmpLinkedYajiShakeLoop->Change(INST_OUT);
        const auto rock = task_PanShake_Weak::Entry(m_objTool);
        co_await m_cmpIngred->roll();
        co_await until([rock] { return rock->IsEnd(); });
        rock->Release();
        // What the finger did while the pan rocked is not to count as the next shake.
        hand->ResetTask();
        m_bRolling = false;
        if (m_eWish == Wish::SHAKE) m_cmpLinkedYajiShakeLoop->Change(INST_IN_WAIT);
    }
}

bool MG049_Main::isShaken(Ref<task_TouchShakeLoop> hand)
{
    // A finger that touches the container while a pour is asked for belongs to the pour until it
    // lifts, even if it slides off. Otherwise the pouring stroke would shake the pan too.
    if (!ktInput::GetTpDat().m_bTouchOn) m_bIntoAf = false;
    else if (m_eWish == Wish::POUR && ktCommon::chkTPcell(m_cmpInIngred->object)) m_bIntoAf = true;
    // Without this, the stroke that tosses could count as a shake once the tosses are over.
    if (m_bTossing) hand->ResetTask();
    return isPlaying() && !m_bTossing && !m_bIntoAf && hand->IsTask_InputOn();
}

// While something pours, a shake can still save it.
Routine MG049_Main::watchScorch()
{
    for (; !m_bScorch; co_await nextFrame()) {
        if (!isPlaying() || m_bTossing) continue;

        // While the pan rocks, countTo is not reached, so the time stands still.
        const bool isOver = !m_bRolling && countTo(m_fNoInputTime, c_fScorchTimeLimit);
        m_bScorch         = isOver && isWaitingForPlayer();
        // The warning begins at half the limit: with a limit of 300, say, at 150. A shake sets the
        // time back to 0, and the next pass restores the normal smoke.
        if (m_fNoInputTime < c_fScorchTimeLimit / 2) {
            m_cmpLinkedSmoke->SetNormal();
            continue;
        }
        m_cmpLinkedSmoke->SetPreScorch();
        // This brings the arrow back even when a pour is what is asked for; shaking() takes it
        // away at the next shake.
        if (m_cmpLinkedYajiShakeLoop->getLineStatus() == INST_OUT) m_cmpLinkedYajiShakeLoop->Change(INST_IN);
    }
}

Routine MG049_Main::shakeRun()
{
    // Cleared before the wish is set, since shaking() counts as soon as it finds Wish::SHAKE.
    m_iContinousCount = 0;
    m_eWish           = Wish::SHAKE;
    m_cmpLinkedYajiShakeLoop->Change(INST_IN);
    co_await playerTo([this] { return m_bScorch || (m_iContinousCount == c_iContinousCount_ModeChange && !m_bRolling); });
    m_eWish = Wish::NOTHING;
    m_cmpLinkedYajiShakeLoop->Change(INST_OUT);
}

// ---- What is added

Routine MG049_Main::addIngreds()
{
    while (m_iInIngredCount < int(m_resInIngreds.size()) && !m_bScorch) co_await addIngred(m_iInIngredCount);
    // One mark for all add-ins together, and none if the food burnt on the way.
    if (!m_bScorch) markRight(m_cmpIngred->object)->SetAppMode(_EFF_PT_OX_APP_DEF::_EFF_PT_OX_APP_PT);
}

Routine MG049_Main::addIngred(int no)
{
    constexpr float TOUCH = 9, FALL = 10;

    const MG049_Tbl& row  = TABLE[m_iMgParameter];
    const InIngred&  info = row.inIngreds[no];
    const auto       pour = MG_InIngredAnim::Entry_Com(m_resInIngreds[size_t(no)], row.inIngredPosition, true);
    m_cmpInIngred         = pour;
    // Holds the pouring back until the stroke is done and Set_AnimStart(true) lets it go.
    pour->Set_AnimStart(false);
    pour->Set_Speed(2);
    SoundManager::playSEone(SE::SE_MOYACHI_CHIGIRI_UGOKASU);
    co_await until([pour] { return pour->IsEnd_MoveIn(); });

    // Gives the finger something to hit; as a trigger it pushes nothing.
    const auto touch = pour->object->add<Ball>();
    touch->radius    = TOUCH;
    touch->isTrigger = true;
    waitForStroke(pour->object, c_fRot_InIngredInput, false);
    m_cmpInput_Line->ktSetLineCommandYaji(m_cmpLinkedYajiInIngred);
    m_eWish = Wish::POUR;
    co_await playerTo([this] { return m_bScorch || isStrokeDone(); });
    m_eWish = Wish::NOTHING;
    endStroke();
    m_cmpLinkedYajiInIngred->Change(INST_OUT);
    // The full container leaves while play() already goes on to the burning, and m_iInIngredCount
    // does not rise.
    if (m_bScorch) {
        run(this, leave(std::exchange(m_cmpInIngred, {})));
        co_return;
    }

    if (info.name != _NONE) MG_IngredName::SetIngredName_RecpeTbl(info.name);
    pour->Set_AnimStart(true);
    if (info.after) run(this, showAfter(needTemplate(std::string(_Orlundi_Folder::PUT_INGRED) + info.after)));
    co_await until([pour] { return pour->Get_InAnimStart(); });
    co_await frames(FALL);
    // The wok's add-ins 0 to 2 bring kinds 1 to 3, after the egg. The pans need no shift.
    m_cmpIngred->SetInIngred(no + (row.isWok ? 1 : 0), row.inIngredPosition);
    // The container may be gone before it has reported its end, so either will do. It is counted
    // only after this.
    co_await until([pour] { return !pour || pour->IsEnd_IntoIngred(); });
    m_cmpInIngred = {};
    ++m_iInIngredCount;
}

Routine MG049_Main::leave(Ref<MG_InIngredAnim> container)
{
    const auto hop = MG_IngredMove::Entry(container->object, eINGRED_MOVE_MODE::OUT);
    co_await until([hop] { return hop->Get_End(); });
    container->Release();
}

// The sauce lies on the food for a while, and soaks in.
Routine MG049_Main::showAfter(Template<> sauce)
{
    constexpr float FADE = 20, HEIGHT = 5.6f;
    constexpr vec3  DOLLOP{0.55f, 1.3f, 0.55f};

    co_await frames(c_fFrm_AppInIngredAfter);
    const auto after = MG_InIngredAnim::Entry_Com(sauce, m_cmpIngred->object->worldPosition() + vec3(0, HEIGHT, 0), false);
    after->object->setParent(m_cmpIngred->object);
    after->object->scale = DOLLOP;
    task_CellFade::EntryTask_Kill(after->object, eCELLFADE_TYPE::SCALE, eCELLFADE_MODE::IN, FADE);
    // The fade out is part of c_fFrm_InIngredAfter, which therefore has to exceed 20. At 120, say,
    // the sauce grows for 20 frames, lies for 80 and shrinks for 20.
    co_await frames(c_fFrm_InIngredAfter - FADE);
    task_CellFade::EntryTask_Kill(after->object, eCELLFADE_TYPE::SCALE, eCELLFADE_MODE::OUT, FADE);
    co_await frames(FADE);
    after->Release();
}

// ---- Tosses, one after the other, until one comes too late

Routine MG049_Main::tossRun()
{
    ktMoveCamera::Entry_Kill(p_Camera, jumpView(), c_fFrm_ModeChange);
    m_cmpLinkedYajiTmg00->Change(INST_IN);
    m_cmpLinkedYajiTmg00->AnimFrame(0, true);
    co_await frames(c_fFrm_ModeChange);
    // Shakes are still possible during the camera move. m_bTossing is set straight after the pan
    // has come to rest, with no wait between, so shaking() cannot start another under the toss.
    co_await until([this] { return !m_bRolling; });

    m_bTossing   = true;
    m_iJumpCount = 0;
    while (m_iSauteCount < c_iSauteMax) {
        m_cmpLinkedYajiTmg00->Change(INST_IN);
        m_cmpLinkedYajiTmg00->AnimFrame(0, false);
        SoundManager::playSEOnePitch(SE::ZEFA4_MGCOM_TOBU, 2);

        waitForStroke(m_objTool, c_fRot_InputLine, true);
        const float limit    = m_iJumpCount == 0 ? c_fJumpInputLimitFirst : c_fJumpInputLimit;
        float       wait     = 0;
        bool        isTossed = false;
        m_eWish              = Wish::TOSS;
        co_await playerTo([&] {
            // The stroke is looked at before the clock, so one that ends in the very last frame
            // still counts.
            isTossed = isStrokeDone();
            return isTossed || countTo(wait, limit);
        });
        m_eWish = Wish::NOTHING;
        endStroke();
        m_cmpLinkedYajiTmg00->Change(INST_OUT);
        // Coming too late ends the series, not the game: play() goes on with another run of
        // shakes.
        if (!isTossed) break;

        co_await toss();
    }
    m_bTossing     = false;
    // The scorch clock stood still during the tosses at its old value. It starts anew, so the
    // player has the full time again.
    m_fNoInputTime = 0;
    ktMoveCamera::Entry_Kill(p_Camera, normalView(), c_fFrm_ModeChangeReturn);
    co_await frames(c_fFrm_ModeChangeReturn);
}

Routine MG049_Main::toss()
{
    const auto shake  = task_PanShake_Strong::Entry(object, m_objTool);
    // followFood() loops without end, so it has to be stopped below.
    Running    camera = run(this, followFood());
    m_cmpLinkedYajiTmg01->Change(INST_IN);
    m_cmpLinkedYajiTmg01->AnimFrame(0, false);
    co_await frames(c_fFrm_JumpCallBack);

    m_cmpLinkedYajiTmg01->Change(INST_OUT);
    addSaute(c_iAddSauteCount_Jump);
    // The first toss of a series earns no mark; those after it do.
    if (++m_iJumpCount > 1) markRight(m_cmpIngred->object)->SetAppMode(_EFF_PT_OX_APP_DEF::_EFF_PT_OX_APP_PT);
    // Passes the parent of the pan, because jump() works out the landing from the pan's position
    // there. The catch comes after it, when the food is back in the pan.
    co_await m_cmpIngred->jump(m_objMainParent);
    shake->SetProcCatch();
    co_await until([shake] { return shake->IsEnd(); });
    shake->Release();
    camera.stop();
}

Routine MG049_Main::followFood()
{
    constexpr float TURN = -50;

    const MOVE_CAMERA_PARA& base = jumpView();
    const Ref<Object>       food = m_cmpIngred->object;
    // Taken before the food takes off, so that way is zero while it rests and the view is just
    // jumpView().
    const vec3              from = food->worldPosition();
    for (;; co_await nextFrame()) {
        const vec3  way    = food->worldPosition() - from;
        const float height = std::clamp(way.y / MG049_Ingred::c_fJumpRadiusY, 0.f, 1.f);
        // An exponent above 1 makes the camera turn early in the climb: with 2, half the height
        // gives 1 - 0.25 = 0.75 of the turn, or -37.5 degrees.
        const float turned = 1 - std::pow(1 - height, c_fJumpCamera_Early);
        ktMoveCamera::Entry_Kill(p_Camera, (1 + c_fJumpCamera_Farther * height) * base.m_fDistance,
                                 base.m_Vec3Pos + way + vec3(0, 0, c_fJumpCamera_Back * height),
                                 base.m_Vec3Rot + vec3(TURN * turned, 0, 0));
    }
}

// ---- Over

Routine MG049_Main::complete()
{
    constexpr float CLOSER = 0.84f;

    const MOVE_CAMERA_PARA& base = normalView();
    ktMoveCamera::Entry_Kill(p_Camera, CLOSER * base.m_fDistance, base.m_Vec3Pos, base.m_Vec3Rot, 40);
    m_cmpLinkedAreaKira->SetExecute();
    co_await frames(eff_PT_AreaKira::c_fDefaultAppCountMax);
}

// play() stops shaking() and watchScorch() before this, so neither can set the smoke or the look
// of the food back while it burns.
Routine MG049_Main::burn()
{
    m_cmpLinkedSmoke->SetScorch();
    m_cmpIngred->SetScorch();
    markMishap(m_cmpIngred->object);
    co_await frames(eff_PT_MGNormalSmoke::c_fWaitScorchFrame);
}

void MG049_Main::ResultSet()
{
    if (m_bScorch) zefaGameInfo::SET_MG_ENDCOND(MINIGAME_ENDCOND_DEF::KOGE);
    const auto grade   = gradeByHalves(m_iSauteCount, c_iSauteMax);
    const bool isAllIn = m_iInIngredCount == int(m_resInIngreds.size());
    // GOOD also takes all the add-ins: with two of three in, it becomes NORMAL. Other grades stay
    // as the meter gave them.
    _GameMainCommon::GameResult(grade == MINIGAMESCORE::GOOD && !isAllIn ? MINIGAMESCORE::NORMAL : grade);
}
