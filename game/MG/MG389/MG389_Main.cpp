/*
 * Runs a game in which strokes of a tool build up a log part by part, before a branch and snow
 * finish it. opening() brings the first tool, and play() then repeats stroke(), a turn of the log
 * when a face is full, and bringTool(). The state they share is m_iNowPaint: it picks the tool,
 * its start, its angles and the part that grows. It rises at the end of stroke(), so the turn and
 * the fetching after it already belong to the next stroke.
 */
#include "game/MG/MG389/MG389_Main.hpp"
#include "engine/content/Filled.hpp"
#include "game/Common/eff/effPT_BaseFunc.hpp"
#include "game/Common/eff/effPT_Powder_EX.hpp"
#include "game/Common/eff/eff_PT_AreaKira.hpp"
#include "game/Common/eff/eff_PT_Common.hpp"
#include "game/Common/eff/eff_PT_LightEx.hpp"
#include "game/MG/Common/MG_Grip.hpp"
#include "game/MG/Common/MG_IngredName.hpp"
#include "game/MG/Common/hopInto.hpp"
#include "game/MG/Common/inTurn.hpp"
#include "game/MG/Common/springBack.hpp"
#include "game/Sound/SoundManager.hpp"
#include "game/model/ktModel_Matrix.hpp"
#include "game/model/ktMoveCamera.hpp"
#include "game/tasks/Counting.hpp"
#include "game/tasks/task_ModelCircleJump.hpp"

#include <cmath>

CONTENT(MG389_Main, inherited<MG_RoutineMain>, c_iPaintNumMax, positive(c_fLen_PaintMax), filled(s_vec3PaintStartRotateTbl_00),
        filled(s_vec3MGLineRotateTbl_00), c_fHeight_ToolKnifeIn, c_fFrm_ToolKnifeIn, c_fFrm_ToolKnifeOut, c_fFrm_EffectKira,
        c_fHeight_Rolling, c_fFrm_Rolling, c_fFrm_Fall, c_fFrm_ChakoshiArrive, c_fFrm_ChakoshiMove, c_fLenX_ChakoshiMove,
        c_fLenZ_ChakoshiMove, c_fFrm_ChakoshiSePlay, c_vec3Pos_ToolKnifeInit, c_vec3Pos_ChakoshiInit, c_vec3Pos_ChakoshiArrive,
        c_vec3Pos_IngredSubInit, END_CAMERA_DATA, m_objTool, m_cmpIngred, m_objFaces, filled(m_objLinkedToolStarts), m_cmpTool_Knife,
        m_cmpTool_Fork, m_objTool_Chakoshi, m_cmpIngredSub, m_objIngredEx, m_objGuest, m_objGuestPlace, m_objGuestSnow,
        m_cmpLinkedAreaKira);

// Heard while the tool moves.
static constexpr SE    SPREADS = SE::SE_NAGASHIIRERU_NENDO_AFURERU;
static constexpr float FADE    = 0.3f;

// Returns only when the jump has ended, so callers can chain moves. With height 0 the tool goes
// straight, without an arc.
static Routine carry(Ref<Object> tool, vec3 to, float height, float length)
{
    const auto jump = task_ModelCircleJump::Entry(tool, to, height, length);
    co_await until([jump] { return jump->IsEnd(); });
    jump->Release();
}

// ---- Setting up

void MG389_Main::InitSet()
{
    // Both tools wait at the point to which stroke() sends them back, so bringTool() can fetch
    // either one from there.
    for (const Ref<Object>& each : {m_cmpTool_Knife, m_cmpTool_Fork}) each->position = c_vec3Pos_ToolKnifeInit;
    m_cmpLinkedPtLight =
        copy(eff_PT_Common::LoadCustomEffect(eRES_EFF_CUSTOM_EFFECT::pPT_LightEx), m_objMainParent2D)->need<eff_PT_LightEx>();
    m_cmpLinkedPtLight->LoadLightType(EFF_PT_LIGHT_EX::SPREAD_00);
    claimItem(foodItem(variant(0)), {m_cmpIngred}, m_cmpIngred->worldPosition(), vec3(0), m_cmpIngred->scale);
    claimItem("MENU_GameSelect_Manaita00", {m_objTool}, m_objTool->worldPosition());
}

Routine MG389_Main::opening()
{
    springBack(m_cmpIngred, SQUASHED * m_cmpIngred->scale, m_cmpIngred->scale);
    SoundManager::playSEone(SE::SE_CF1_KYOTSU_BOFUN);
    co_await bringTool();
}

// A stroke broken off by the end of the time does not count, since m_iNowPaint rises only once the
// tool has been carried away.
void MG389_Main::ResultSet() { _GameMainCommon::GameResult(gradeByThirds(m_iNowPaint, c_iPaintNumMax)); }

// ---- Play

Routine MG389_Main::play()
{
    const int face = int(m_objLinkedToolStarts.size());
    for (;;) {
        co_await stroke();
        // This has to come before the turn and the fetching: after the last stroke, 12 % 3 == 0
        // would turn the log again and bring a tool for a stroke that does not exist.
        if (m_iNowPaint == c_iPaintNumMax) break;

        // With 3 starts to a face, the log turns after strokes 3, 6 and 9. It turns before the
        // tool comes, because the starts belong to the face in front.
        if (m_iNowPaint % face == 0) co_await turnLog();
        co_await bringTool();
    }
    // Not awaited: the camera glides while the branch falls, and both take c_fFrm_Fall.
    ktMoveCamera::Entry_Kill(p_Camera, END_CAMERA_DATA, c_fFrm_Fall);
    co_await addBranch();
    co_await letItSnow();
    m_cmpLinkedAreaKira->SetExecute();
    co_await frames(eff_PT_AreaKira::c_fDefaultAppCountMax);
}

void MG389_Main::stopPlay()
{
    // The member is emptied before the release, so a second call finds no grip and releases
    // nothing twice. stroke() calls this after each stroke too.
    if (m_scrGrip) std::exchange(m_scrGrip, {})->Release();
    SoundManager::stopSE(SPREADS, FADE);
}

// With 12 strokes, 0 to 5 take the knife and 6 to 11 the fork.
Ref<Object> MG389_Main::tool() const { return m_iNowPaint < c_iPaintNumMax / 2 ? m_cmpTool_Knife : m_cmpTool_Fork; }

vec3 MG389_Main::strokeStart() const { return inTurn(m_objLinkedToolStarts, m_iNowPaint)->position; }

Routine MG389_Main::bringTool()
{
    SoundManager::playSEone(SE::SE_KYOTSU_TOBUOTO_HANYOU);
    // Set before the flight, so that the tool arrives already leaning as the stroke needs it.
    tool()->angles = inTurn(s_vec3PaintStartRotateTbl_00, m_iNowPaint);
    co_await carry(tool(), strokeStart(), c_fHeight_ToolKnifeIn, c_fFrm_ToolKnifeIn);
}

// The finger has to go as far as the tool, which then stays under it.
float MG389_Main::strokeLength() const
{
    // The stroke runs towards negative x of the main parent. Both ends are taken to the world and
    // then to the screen, and their distance in x is how far the finger must drag.
    const vec3 from = m_objMainParent->toWorld(strokeStart()), to = from - vec3(c_fLen_PaintMax, 0, 0);
    return ktModel_Matrix::Get_ScreenTranse_Vector(from).x - ktModel_Matrix::Get_ScreenTranse_Vector(to).x;
}

// The tool follows the finger, but never back.
Routine MG389_Main::stroke()
{
    constexpr float RIGHT = 0, RESTS = 8, JOLT = 0.95f;

    m_scrGrip = MG_Grip::Entry(tool()->need("grip"), MG_LINE_PAT_YAJI_S, RIGHT, strokeLength());
    m_scrGrip->turnArrow(inTurn(s_vec3MGLineRotateTbl_00, m_iNowPaint));
    m_scrGrip->holdBy(tool());
    m_scrGrip->holdBy(m_cmpIngred);
    // Starting at RESTS means that no sound is running yet, so nothing is stopped before the first
    // movement.
    float spread = 0, rest = RESTS;
    co_await playerTo([&, this] {
        const float share  = m_scrGrip->pulled();
        // Reckoned from the start each time, not added up: at a share of 0.5 the tool is 11.4 of
        // 22.8 units along.
        tool()->position.x = strokeStart().x - share * c_fLen_PaintMax;
        showStroke(share);
        // The exchange keeps this frame's share for the next comparison. Progress restarts the
        // count of resting frames; without it the sound fades once after 8 of them, and the test
        // of rest keeps it from being stopped again and again.
        if (share > std::exchange(spread, share)) {
            rest = 0;
            SoundManager::playSEoneShot(SPREADS, true);
        } else if (rest < RESTS && countTo(rest, RESTS)) {
            SoundManager::stopSE(SPREADS, FADE);
        }
        return share == 1;
    });
    // The grip goes before the tool leaves, so the finger no longer has a hold on it.
    stopPlay();
    springBack(m_cmpIngred, m_cmpIngred->scale * vec3(1 / JOLT, JOLT, 1 / JOLT), m_cmpIngred->scale);
    SoundManager::playSEOnePitch(SE::SE_CF1_MG052_KUTTSUKERU, _GameMainCommon::climb());
    co_await carry(tool(), c_vec3Pos_ToolKnifeInit, 0, c_fFrm_ToolKnifeOut);
    // Counted only when the tool is away, because tool() depends on it: any earlier, the sixth
    // stroke would send off the fork and leave the knife on the log. The last stroke skips the
    // flash and its wait.
    if (++m_iNowPaint == c_iPaintNumMax) co_return;

    m_cmpLinkedPtLight->EntryPTLightEx(m_cmpIngred, {0, 100, 0});
    co_await frames(c_fFrm_EffectKira);
}

void MG389_Main::showStroke(float share)
{
    // The strokes fill one face, then the next, and then a second layer over both. With 3 starts
    // and 2 faces, stroke 7 (from 0) is layer 7 / 6 = 1 on face 7 / 3 % 2 = 0, child 1 * 3 + 1 =
    // 4. Each face therefore needs 6 children for 12 strokes.
    const int         face = int(m_objLinkedToolStarts.size()), faces = int(m_objFaces.size());
    const int         layer = m_iNowPaint / (face * faces);
    const Ref<Object> part  = m_objFaces[m_iNowPaint / face % faces]->children()[layer * face + m_iNowPaint % face];
    part->setActive(share > 0);
    part->scale.x = share;
}

Routine MG389_Main::turnLog()
{
    markRight(m_cmpIngred, {200, 60});
    // The target is the log's own position, so it only hops up and down while it makes a half
    // turn, which brings the other face to the front.
    const auto hop = task_ModelCircleJump::Entry(m_cmpIngred, m_cmpIngred->position, c_fHeight_Rolling, c_fFrm_Rolling);
    hop->SetRotate({0, m_cmpIngred->angles.y + 180, 0});
    SoundManager::playSEone(SE::SE_HOTDOG_TE_UGOKASU);
    co_await until([hop] { return hop->IsEnd(); });
    hop->Release();
}

// ---- What is left to do

Routine MG389_Main::addBranch()
{
    constexpr float HEIGHT = 14, FRAMES = 30;

    // Runs beside the branch's fall and is not awaited.
    run(this, hopInto(m_objGuest, m_objGuestPlace, HEIGHT, FRAMES, vec3(0), m_objGuest->scale.x));
    // The scene's position is the goal, so it must be read before the branch is lifted above it.
    const vec3 place         = m_cmpIngredSub->position;
    m_cmpIngredSub->position = place + c_vec3Pos_IngredSubInit;
    m_cmpIngredSub->setActive(true);
    SoundManager::playSEone(SE::SE_KYOTSU_OTOSU_HANNYOU);
    co_await carry(m_cmpIngredSub, place, 0, c_fFrm_Fall);
    SoundManager::playSEone(SE::SE_CF1_MG052_KUTTSUKERU);
    springBack(m_cmpIngredSub, SQUASHED * m_cmpIngredSub->scale, m_cmpIngredSub->scale);
}

// On the log, and on whoever sits there.
Routine MG389_Main::letItSnow()
{
    constexpr float SWINGS = 2, SHAKES = 12, SUNK = 0.85f;

    m_objTool_Chakoshi->position = c_vec3Pos_ChakoshiInit;
    m_objTool_Chakoshi->setActive(true);
    co_await carry(m_objTool_Chakoshi, c_vec3Pos_ChakoshiArrive, 0, c_fFrm_ChakoshiArrive);

    MG_IngredName::SetIngredName_RecpeTbl();
    const auto powder = effPT_Powder_EX::Entry(effPT_Powder_EX::Load(eEFF_POWDER_TYPE::_01_00), m_objTool_Chakoshi,
                                               eEFF_POWDER_TYPE::_01_00, eEFF_POWDER_COLOR::DEF, eEFF_POWDER_MOVE_PAT::DEF, vec3(0), false);
    effPT_BaseFunc::SetLoop(powder, true);
    m_objIngredEx->setActive(true);
    m_objGuestSnow->setActive(true);
    float sounds = 0;
    for (float count = 0; !countTo(count, c_fFrm_ChakoshiMove); co_await nextFrame()) {
        const float share            = count / c_fFrm_ChakoshiMove;
        // Over 180 frames this makes 2 wide swings of 90 frames along x and 12 short shakes of 15
        // frames along z. At frame 45 the swing is at phase 0.5, and the shake is just starting
        // its fourth round.
        m_objTool_Chakoshi->position = c_vec3Pos_ChakoshiArrive + vec3(c_fLenX_ChakoshiMove * fullWave(std::fmod(share * SWINGS, 1.f)), 0,
                                                                       c_fLenZ_ChakoshiMove * fullWave(std::fmod(share * SHAKES, 1.f)));
        // The snow keeps its length and only swells across, from 0.85 to full size, as if it rose
        // out of the log.
        m_objIngredEx->scale         = glm::mix(vec3(1, SUNK, SUNK), vec3(1), share);
        m_objGuestSnow->scale        = vec3(share);
        // The next time is moved on by a fixed step and not set from count, so a late frame does
        // not delay the sounds after it: 0, 12, 24 and so on.
        if (count >= sounds) {
            SoundManager::playSE(SE::SE_KONAFURUI);
            sounds += c_fFrm_ChakoshiSePlay;
        }
    }
    effPT_Powder_EX::Release(powder);
    co_await carry(m_objTool_Chakoshi, c_vec3Pos_ChakoshiInit, 0, c_fFrm_ChakoshiArrive);
    m_objTool_Chakoshi->setActive(false);
}
