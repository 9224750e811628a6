/*
 * Plays a round as one coroutine: a stroke sets the table turning, then piece after piece drops
 * in, hovers in front and waits for a tap. At the tap the table stops, and freePlace() decides
 * between succeed() and fail(). roll() runs beside play() and obeys two shared values, m_bRoll for
 * turning or standing still and m_iLevel for the speed. s_ClearNum counts the pieces that were
 * placed. It also picks the next piece and ends the loop.
 */
#include "game/MG/MG114/MG114_Main.hpp"
#include "engine/content/Filled.hpp"
#include "game/Common/Yaji/MG_Line.hpp"
#include "game/Common/eff/effPT_Smoke_EX.hpp"
#include "game/Common/eff/eff_EF_Shock_00.hpp"
#include "game/Common/eff/eff_PT_Common.hpp"
#include "game/MG/Common/MG_Grip.hpp"
#include "game/MG/Common/MG_IngredName.hpp"
#include "game/MG/Common/hopInto.hpp"
#include "game/MG/Common/inTurn.hpp"
#include "game/MG/Common/shadeOf.hpp"
#include "game/MG/Common/springBack.hpp"
#include "game/Sound/SoundManager.hpp"
#include "game/core/ktSysDef.hpp"
#include "game/input/ktCommon.hpp"
#include "game/model/ktMoveCamera.hpp"
#include "game/tasks/Counting.hpp"
#include "game/tasks/task_ModelCircleJump.hpp"

#include <glm/geometric.hpp>

CONTENT(MG114_Ingred_Base, filled(m_objLinkedPutLocators), filled(m_resIngreds), m_resGuide, c_fRadius_Ingred, c_fLen_PutOk, INGRED_SIZE);
CONTENT(MG114_Main, inherited<MG_RoutineMain>, filled(s_fFrm_Rotate), c_fFrm_Fall, c_fFrm_Success, c_fFrm_EfKira, c_fFrm_EfGusha,
        c_fFrm_Bound, c_fOneWaveCount, c_fOneWaveNum, c_fOneWaveRatio, c_fHeight_Ingred, c_fHeight_Success, c_fHeight_Bound, c_fLen_Bound,
        filled(m_resIngredBases), m_objTable, m_objLinkedTpCollider, m_clsCamera_End);

void MG114_Main::InitSet()
{
    const int variantNo = variant(int(m_resIngredBases.size()) - 1);
    m_cmpIngredBase     = copy(m_resIngredBases[variantNo], m_objTable);
    m_cmpLinkedMGLine   = MG_Line::EntryWithObject(object, MG_Line::Load(MG_LINE_PAT_TOUCH));
    for (const Ref<Object>& place : m_cmpIngredBase->m_objLinkedPutLocators)
        m_objGuides.push_back(copy(m_cmpIngredBase->m_resGuide, place));
    // Locators, guides and pieces share one index, so the lists have to be equally long. An empty
    // entry means the place is free.
    m_objIngreds.resize(m_objGuides.size());
    claimItem(foodItem(variantNo), {m_objTable}, m_objTable->worldPosition());
}

void MG114_Main::ResultSet() { _GameMainCommon::GameResult(gradeByThirds(s_ClearNum, int(m_objIngreds.size()))); }

// ---- Play

Routine MG114_Main::play()
{
    MG_IngredName::SetIngredName_RecpeTbl();
    co_await startRoll();
    // Not awaited, because roll() has no end of its own.
    run(this, roll());
    while (s_ClearNum < std::ssize(m_objIngreds)) {
        // The last tap stopped the table, so it has to be set going again for each piece.
        m_bRoll = true;
        co_await makeIngred();
        if (s_ClearNum == 0) m_cmpLinkedMGLine->Line_MdlPos(m_cmpIngred, MG_LINE_PAT_TOUCH);
        else m_cmpLinkedMGLine->LineWait_MdlPos(m_cmpIngred, MG_LINE_PAT_TOUCH);
        co_await playerTo([this] { return hoverIngred(); });
        destroy(m_objIngredShadow);
        m_cmpLinkedMGLine->Change(INST_OUT);
        SoundManager::playSEone(SE::SE_1ST_FINGER_TEST);
        m_bRoll         = false;
        // Nothing is awaited between the tap and this test, so the table is judged where it stood
        // when the player tapped.
        const int place = freePlace();
        if (place >= 0) co_await succeed(place);
        else co_await fail();
    }
    m_bRoll = true;
    ktMoveCamera::Entry_Kill(p_Camera, m_clsCamera_End, 40);
    sparkle();
    co_await frames(90);
    m_bRoll = false;
}

void MG114_Main::stopPlay()
{
    m_bRoll = false;
    destroy(m_objIngredShadow);
}

// ---- What turns

// The finger gives it the first push.
Routine MG114_Main::startRoll()
{
    constexpr float LENGTH = 80, PUSH = 35;

    const auto  grip = MG_Grip::Entry(m_objLinkedTpCollider, MG_LINE_PAT_YAJI_S, 0, LENGTH);
    const float from = m_objTable->angles.y;
    grip->holdBy(m_objLinkedTpCollider);
    co_await playerTo([this, grip, from] {
        // Worked out from the angle at the start, so a finger that goes back turns the table back
        // too. A full pull is 35 degrees.
        m_objTable->angles.y = from - PUSH * grip->pulled();
        return grip->pulled() >= 1;
    });
    grip->Release();
    SoundManager::playSEone(SE::SE_MARUKUMAGERU);
}

Routine MG114_Main::roll()
{
    for (float count = 0;; co_await nextFrame()) {
        // In this loop continue still goes through nextFrame(), so a standing table waits and
        // doesn't block.
        if (!m_bRoll) continue;

        // Read anew in each frame, so a new level counts at once. With 240 frames for a turn it is
        // 1.5 degrees a frame and a sound every 120 frames.
        const float length = s_fFrm_Rotate[m_iLevel];
        m_objTable->angles.y -= 360 * ktSysDef::ktCOUNT_UP() / length;
        if (countRound(count, length / 2)) SoundManager::playSEOneVol(SE::SE_PIZZA_KIJI_NOBASU_MAWASU, 0.5f);
    }
}

vec3 MG114_Main::hoverPoint() const
{
    const vec3 table = m_objTable->worldPosition();
    // Made from the middle of the table and not from a turning place, so the point stays put while
    // the table turns. The first locator gives the height for all of them.
    return {table.x, m_cmpIngredBase->m_objLinkedPutLocators.front()->worldPosition().y + c_fHeight_Ingred,
            table.z + m_cmpIngredBase->c_fRadius_Ingred};
}

int MG114_Main::freePlace() const
{
    const auto& places = m_cmpIngredBase->m_objLinkedPutLocators;
    const vec3  above  = hoverPoint();
    for (int place = 0; place < std::ssize(places); ++place) {
        const vec3 away = places[place]->worldPosition() - above;
        // Height is left out, as the piece hangs well above. With a radius of 7.4 and a reach of
        // 2, a place on that circle fits for about 15 degrees to each side, or 10 frames at the
        // slowest speed.
        if (!m_objIngreds[place] && glm::length(vec2(away.x, away.z)) <= m_cmpIngredBase->c_fLen_PutOk) return place;
    }
    return -1;
}

// ---- What comes onto it

Routine MG114_Main::makeIngred()
{
    constexpr float FROM = 25;

    const auto& pieces = m_cmpIngredBase->m_resIngreds;
    // A failure doesn't raise s_ClearNum, so the same piece comes again. Its parent isn't the
    // table, so it doesn't turn along.
    m_cmpIngred        = copy(inTurn(pieces, s_ClearNum), object, hoverPoint() + vec3(0, FROM, 0));
    m_cmpIngred->scale = vec3(m_cmpIngredBase->INGRED_SIZE);
    // It falls evenly: after 6 of 12 frames it is still 12.5 above the hover point.
    for (float count = 0; !countTo(count, c_fFrm_Fall); co_await nextFrame())
        m_cmpIngred->position = hoverPoint() + vec3(0, FROM * (1 - count / c_fFrm_Fall), 0);
    // The loop ends before it has drawn the last step, so the end is set exactly.
    m_cmpIngred->position = hoverPoint();

    // From the front it seems to hang over a place at the back.
    m_objIngredShadow = shadeOf(m_cmpIngred);
    // Lowered by as much as the piece hangs above the places, so it lies at their height.
    m_objIngredShadow->position.y -= c_fHeight_Ingred;
    m_objIngredShadow->setActive(true);
}

bool MG114_Main::hoverIngred()
{
    constexpr float BOB = 0.7f, PERIOD = 60;

    // This is called once a frame while the tap is awaited, so the phase of the bobbing is kept in
    // a member.
    countRound(m_fHoverCounter, PERIOD);
    m_cmpIngred->position = hoverPoint() + vec3(0, BOB * fullWave(m_fHoverCounter / PERIOD), 0);
    return ktCommon::chkTPcellJust_Camera(m_cmpIngred, p_Camera);
}

Routine MG114_Main::succeed(int place)
{
    const Ref<Object> locator = m_cmpIngredBase->m_objLinkedPutLocators[place];
    // From here on freePlace() passes over this place.
    m_objIngreds[place]       = m_cmpIngred;
    SoundManager::playSEone(SE::SE_KYOTSU_TOBUOTO_HANYOU);
    co_await hopInto(m_cmpIngred, locator, c_fHeight_Success, c_fFrm_Success, vec3(0), m_cmpIngredBase->INGRED_SIZE);
    m_objGuides[place]->setActive(false);
    SoundManager::playSEone(SE::SE_KYOTSU_AJIMI_EAT);
    effPT_Smoke_EX::Entry(effPT_Smoke_EX::Load(eEFF_SMOKE_TYPE::_12_00), locator, eEFF_SMOKE_TYPE::_12_00, eEFF_SMOKE_APP_COLOR::_DEF,
                          eEFF_SMOKE_APP_PAT::_SPREAD_SMALL, vec3(0));
    springBack(locator->parent(), SQUASHED);
    ++s_ClearNum;
    constexpr vec2 BESIDE{110, 0};
    markRight(m_cmpIngred, BESIDE);
    // With three speeds the last index is 1 on easy and 2 otherwise. The outer max keeps the index
    // at 0 when the list is too short for that.
    m_iLevel = std::min(m_iLevel + 1, std::max(int(s_fFrm_Rotate.size()) - byRank(2, 1, 1), 0));
    co_await frames(c_fFrm_EfKira);
}

// It bounces off and rolls away.
Routine MG114_Main::fail()
{
    constexpr float NEARER = 14, UPWARDS = 90;

    const Ref<Object> piece = m_cmpIngred;
    const vec3        from  = piece->position;
    SoundManager::playSEone(SE::SE_KYOTSU_TOBUOTO_HANYOU);
    // It sinks by its hover height, down to the places, before it bounces.
    for (float count = 0; !countTo(count, c_fFrm_Fall); co_await nextFrame())
        piece->position.y = from.y - c_fHeight_Ingred * count / c_fFrm_Fall;
    SoundManager::playSEone(SE::SE_CF1_KYOTSU_BOFUN);
    springBack(m_objTable, {1.08f, 0.85f, 1.08f});
    ktMoveCamera::Entry_Shake_DivRatio(p_Camera, c_fOneWaveRatio, c_fOneWaveCount, c_fOneWaveNum);
    eff_EF_Shock_00::SetInit_NotStar(eff_PT_Common::LoadCustomEffect(eRES_EFF_CUSTOM_EFFECT::pPT_Shock_00), seenAt(piece), UPWARDS);
    markMishap(piece);
    m_iLevel       = std::max(m_iLevel - 1, 0);
    // It lands 20 to the left and 14 nearer, at height 0.
    const auto hop = task_ModelCircleJump::Entry(piece, vec3(from.x - c_fLen_Bound, 0, from.z + NEARER), c_fHeight_Bound, c_fFrm_Bound);
    hop->SetRotate({0, 0, 720});
    co_await frames(c_fFrm_Bound);
    SoundManager::playSEone(SE::SE_CHANTOKIROU_FAIL);
    hop->Release();
    // The hop's frames are part of c_fFrm_EfGusha: 30 for the bounce and 60 more lying there make
    // 90. The table stands still all the while, until play() goes on.
    co_await frames(c_fFrm_EfGusha - c_fFrm_Bound);
    destroy(piece);
}
