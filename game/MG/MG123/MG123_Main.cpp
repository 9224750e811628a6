/*
 * Lets sausages fall until every bun of a tray is full, serves the tray and brings the next, up to
 * CLEAR_MAX. In each frame of play the tray follows the finger, drop adds a sausage when its time
 * has come, and fall moves those in m_cmpListIngreds. That list holds nothing but falling
 * sausages: whichever is caught, bounces off or reaches the floor leaves it, and a routine of its
 * own moves it from then on if it is still to be seen. m_iGameLevel sets interval and speed; it
 * rises with a served tray and sinks with a bounce.
 */
#include "game/MG/MG123/MG123_Main.hpp"
#include "engine/content/Filled.hpp"
#include "engine/world/Shuffle.hpp"
#include "game/Common/Yaji/MG_Line.hpp"
#include "game/Common/eff/eff_EF_Shock_00.hpp"
#include "game/Common/eff/eff_PT_Common.hpp"
#include "game/Common/eff/eff_PT_LightEx.hpp"
#include "game/Common/tool/MG_IngredMove.hpp"
#include "game/MG/Common/MG_IngredName.hpp"
#include "game/MG/Common/springBack.hpp"
#include "game/MG/MG123/MG123_Catcher.hpp"
#include "game/MG/MG123/MG123_Ingred.hpp"
#include "game/Sound/SoundManager.hpp"
#include "game/core/ktSysDef.hpp"
#include "game/model/ktMoveCamera.hpp"
#include "game/tasks/Counting.hpp"
#include "game/tasks/task_ModelCircleJump.hpp"

#include <algorithm>

CONTENT(MG123_Main, inherited<MG_RoutineMain>, filled(s_fFrm_AppIntervalTbl), filled(s_fIngredFallSpdTbl), filled(s_fIngredAppPosXTbl),
        filled(RANK_SPEED, 3), c_fAppPositionY, c_fFrm_AppKira, c_fOneWaveRatio, c_fOneWaveCount, c_fOneWaveNum, DONE_POS, DONE_DIV,
        DONE_SIZE, LAST_POS, LAST_SIZE, END_CAMERA_DATA, m_resCatcher, m_resIngred, m_cmpLinkedLightEx);

void MG123_Main::InitSet()
{
    m_cmpCatcher = copy(m_resCatcher, object);
    // For the first tray alone, so that opening can let the cabbage fall in. Later copies are left
    // as their template has them.
    m_cmpCatcher->bare();
    m_cmpMGLine = MG_Line::EntryWithObject(object, MG_Line::Load(MG_LINE_PAT_SLIDE));
    claimItem(foodItem(std::max(variant(1), 1)), {m_cmpCatcher->object}, m_cmpCatcher->object->worldPosition());
    setQuota(CLEAR_MAX);
}

Routine MG123_Main::opening()
{
    MG_IngredName::SetIngredName_RecpeTbl();
    run(m_cmpCatcher, m_cmpCatcher->decorate());
    co_await frames(30);
}

void MG123_Main::ResultSet() { _GameMainCommon::GameResult(gradeByThirds(s_ClearNum, CLEAR_MAX)); }

// ---- Play

Routine MG123_Main::play()
{
    for (;;) {
        // Has to be done for each tray, since serve puts a new one into m_cmpCatcher.
        m_cmpMGLine->Line360_MdlFollowOfs_3D(m_cmpCatcher->object, {0, 0, 8}, MG_LINE_PAT_SLIDE, {0, 270, 0});
        m_fAppCounter = s_fFrm_AppIntervalTbl[m_iGameLevel];    // the first one falls at once
        co_await playerTo([this] {
            m_cmpMGLine->Change(m_cmpCatcher->follow() ? INST_OUT : INST_IN_WAIT);
            drop();
            fall();
            return m_cmpCatcher->IsSetAll();
        });
        co_await serve();
        if (s_ClearNum == CLEAR_MAX) break;
    }
    ktMoveCamera::Entry_Kill(p_Camera, END_CAMERA_DATA, 40);
    co_await frames(40);
    sparkle(560);
    co_await frames(60);
}

void MG123_Main::stopPlay()
{
    m_cmpMGLine->Change(INST_OUT);
    // The list is emptied first, so that fall no longer moves the sausages that rollAway moves
    // now. They may still be high up.
    for (const auto& sausage : std::exchange(m_cmpListIngreds, {})) run(this, rollAway(sausage->object));
}

Ref<MG123_Ingred> MG123_Main::GetIngred() const { return m_cmpListIngreds.empty() ? Ref<MG123_Ingred>() : m_cmpListIngreds.front(); }

void MG123_Main::changeLevel(int by)
{
    // The shorter table sets the limit, so that the level is a valid index into both: with 5 and 4
    // entries it stays within 0 to 3. Neither may be empty.
    const size_t levels = std::min(s_fFrm_AppIntervalTbl.size(), s_fIngredFallSpdTbl.size());
    m_iGameLevel        = std::clamp(m_iGameLevel + by, 0, int(levels) - 1);
}

// ---- The sausages

void MG123_Main::drop()
{
    // The interval is looked up in each frame, so a change of level also shortens or lengthens the
    // wait that is under way.
    if (!countTo(m_fAppCounter, s_fFrm_AppIntervalTbl[m_iGameLevel])) return;

    m_fAppCounter     = 0;
    const auto piece  = copy(m_resIngred, object, {oneOf(s_fIngredAppPosXTbl), c_fAppPositionY, m_cmpCatcher->object->position.z});
    // Fixed when it is dropped: a later change of level does not touch the sausages already in the
    // air.
    piece->m_fFallSpd = byRank(RANK_SPEED) * s_fIngredFallSpdTbl[m_iGameLevel];
    m_cmpListIngreds.push_back(piece);
    SoundManager::playSEone(SE::SE_KYOTSU_OTOSU_HANNYOU);
}

void MG123_Main::fall()
{
    // The test does the work as well: it moves each sausage once, and true takes it off the list.
    // Nothing called from here may change m_cmpListIngreds itself.
    std::erase_if(m_cmpListIngreds, [this](Ref<MG123_Ingred> falling) {
        const Ref<Object> sausage = falling->object;
        if (const Ref<Object> collider = falling->GetHitObject()) {
            land(sausage, collider);
            return true;
        }
        sausage->position.y -= falling->m_fFallSpd * ktSysDef::ktCOUNT_UP();
        // The tilt hangs on the height, not on time, so a faster sausage also wobbles faster.
        sausage->angles.z = 12 * fullWave(sausage->position.y / 12);
        if (sausage->position.y > 0) return false;

        run(this, rollAway(sausage));
        return true;
    });
}

void MG123_Main::land(Ref<Object> sausage, Ref<Object> collider)
{
    constexpr vec3 FLASH{0, 130, 0};    // not over its face

    if (const Ref<Object> slot = m_cmpCatcher->SetCorrect(collider)) {
        // The bun's own sausage is shown from now on, so the one that fell has to go.
        destroy(sausage);
        m_cmpLinkedLightEx->EntryPTLightEx(slot, FLASH);
    } else {
        run(this, bounceOff(sausage));
    }
}

// Off a full bun as off a trampoline.
Routine MG123_Main::bounceOff(Ref<Object> sausage)
{
    constexpr float WIDTH = 30, HEIGHT = 20, FLIES = 36;

    changeLevel(-1);
    markMishap(sausage);
    springBack(m_cmpCatcher->object, {1.08f, 0.8f, 1.08f});
    SoundManager::playSEone(SE::SE_CHANTOKIROU_FAIL);
    ktMoveCamera::Entry_Shake_DivRatio(p_Camera, c_fOneWaveRatio, c_fOneWaveCount, c_fOneWaveNum);
    // Off to the side of the tray on which it came down; from the very middle it goes right.
    const float side = sausage->position.x < m_cmpCatcher->object->position.x ? -1 : 1;
    eff_EF_Shock_00::SetInit_NotStar(eff_PT_Common::LoadCustomEffect(eRES_EFF_CUSTOM_EFFECT::pPT_Shock_00), seenAt(sausage),
                                     side < 0 ? 0 : 180);
    const auto hop = task_ModelCircleJump::Entry(sausage, {sausage->position.x + side * WIDTH, 0, sausage->position.z + 10}, HEIGHT, FLIES,
                                                 eCIRCLE_JUMP_DIR_U_Y, false, true);
    hop->SetRotate(vec3(sausage->angles) + vec3(0, 0, 720));
    co_await frames(FLIES);
    destroy(sausage);
}

// Nobody caught it: it hops off to look for another bun.
Routine MG123_Main::rollAway(Ref<Object> sausage)
{
    constexpr int   HOPS  = 3;
    constexpr float WIDTH = 14, HEIGHT = 6, LENGTH = 14;

    // Chosen once, before the hops, so that it keeps its direction: away from the middle of the
    // picture.
    const float side = sausage->position.x < 0 ? -1 : 1;
    for (int hop = 0; hop < HOPS; ++hop) {
        SoundManager::playSEone(SE::SE_HOTDOG_SAUSAGE_OCHIRU);
        const vec3 from = sausage->position;
        // The first hop also brings it down to the floor from wherever it was. From a height of 20
        // it has 10 left halfway, plus the arc of the hop. Three hops carry it about 42 to the
        // side.
        for (float count = 0; !countTo(count, LENGTH); co_await nextFrame())
            sausage->position = {from.x + side * WIDTH * count / LENGTH,
                                 glm::mix(from.y, 0.f, count / LENGTH) + HEIGHT * halfWave(count / LENGTH), from.z};
    }
    destroy(sausage);
}

// ---- A full tray

// In the middle of the picture. They are hot dogs, after all: they bark and wag.
Routine MG123_Main::serve()
{
    constexpr float HEIGHT = 8, JUMPS = 18, LEAVES = 20;

    ++s_ClearNum;
    m_cmpMGLine->Change(INST_OUT);
    for (const auto& sausage : std::exchange(m_cmpListIngreds, {})) run(this, rollAway(sausage->object));
    // Kept here because m_cmpCatcher is another tray by the end.
    const Ref<Object> tray = m_cmpCatcher->object;
    task_ModelCircleJump::Entry(tray, {0, tray->position.y, tray->position.z}, HEIGHT, JUMPS, eCIRCLE_JUMP_DIR_U_Y, true);
    run(m_cmpCatcher, m_cmpCatcher->wag());
    SoundManager::playSEone(SE::SE_CF1_MG517_TSUBO_DOG);
    co_await frames(JUMPS);
    MG_Count::plusMgCnt();
    markRight(tray, {0, 150});
    co_await frames(c_fFrm_AppKira);
    const bool isLast = s_ClearNum == CLEAR_MAX;
    // The first tray goes to DONE_POS, the second one DONE_DIV further, and so on; the last gets a
    // place and size of its own.
    const vec3 place  = isLast ? LAST_POS : DONE_POS + float(s_ClearNum - 1) * DONE_DIV;
    task_ModelCircleJump::Entry(tray, place, HEIGHT, LEAVES, eCIRCLE_JUMP_DIR_U_Y, true)->SetScale(vec3(isLast ? LAST_SIZE : DONE_SIZE));
    if (isLast) co_return;

    // The served tray stays where it is, and play goes on with this one. Its sausages are hidden
    // by created, so IsSetAll starts out false.
    m_cmpCatcher = copy(m_resCatcher, object);
    MG_IngredMove::Entry(m_cmpCatcher->object, eINGRED_MOVE_MODE::IN)->SetAutoKill();
    changeLevel(1);
    co_await frames(MG_IngredMove::MOVE_FRAME);
}
