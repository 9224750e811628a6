/*
 * Runs the game from the first look at the string to the last sausage in the dish. In each turn,
 * play() lets the string sink while judgeSwipe() reads the finger. The turn ends with a swipe or
 * at the lowest height, and then cut(), hit() or sinkTooLow() is awaited to its end. Each of these
 * brings string and scissors back to a height from which the next turn can start, and moves
 * m_iLevel, the index of the falling speed. Judging works in places relative to the twist, so the
 * sinking and swinging of the string need no correction there.
 */
#include "game/MG/MG306/MG306_Main.hpp"
#include "engine/content/Filled.hpp"
#include "engine/physics/Physics.hpp"
#include "engine/world/Chance.hpp"
#include "game/Common/Yaji/MG_Line.hpp"
#include "game/Common/eff/eff_EF_Cut_00.hpp"
#include "game/Common/eff/eff_EF_Shock_00.hpp"
#include "game/Common/eff/eff_PT_Common.hpp"
#include "game/Common/tool/tool_scissors_00.hpp"
#include "game/MG/Common/MG_IngredName.hpp"
#include "game/MG/Common/glideIn.hpp"
#include "game/MG/Common/hopInto.hpp"
#include "game/MG/Common/inTurn.hpp"
#include "game/MG/Common/springBack.hpp"
#include "game/MG/MG306/MG306_Ingred.hpp"
#include "game/Sound/SoundManager.hpp"
#include "game/core/ktSysDef.hpp"
#include "game/core/ktSystem.hpp"
#include "game/input/ktInput.hpp"
#include "game/input/ktInputLength.hpp"
#include "game/model/ktModel_CameraMain.hpp"
#include "game/model/ktMoveCamera.hpp"
#include "game/model/ktScreenUtil.hpp"
#include "game/tasks/Counting.hpp"
#include "game/tasks/task_ModelCircleJump.hpp"

#include <algorithm>

CONTENT(MG306_Main, inherited<MG_RoutineMain>, c_fInitPosition, c_fLimitPosition, c_fSinkPosition, c_fCutPositionX, c_fCutPositionX_Fail,
        filled(s_fIngredFallSpeedTbl), filled(RANK_SPEED, 3), filled(c_fLen_CutPoint, 3), c_fLen_LineRadius, c_fLineApp_Limit,
        c_fFrm_CutMove, c_fFrm_CutWait, c_fFrm_Sink, c_fFrm_Return, c_fFrm_Swing, c_fFrm_Neutral, c_fSpd_Neutral, c_fOneWaveRatio,
        c_fOneWaveCount, c_iOneWaveNum, m_cmpIngred, m_cmpTool, m_objDish, filled(m_vec3Places), END_CAMERA_DATA, m_resIngredSub);

static constexpr float SINGLE = 0.85f;     // the size of those in the dish
static constexpr vec2  BESIDE{-150, 0};    // a mishap's mark: the next swipe may come while it still shows

void MG306_Main::InitSet()
{
    constexpr vec3 HANGING{0, 0, 90}, GROWN{1.52f}, FROM_TWIST{2.5f, 6.2f, -5.8f};    // how the kitchen's string becomes this one

    // Kept before anything moves the scissors: besideString() takes its x and z from here, and the
    // tumble in hit() and the exit at the end of play() count from it too.
    m_vec3Tool = m_cmpTool->object->position;
    m_cmpTool->object->setActive(false);
    m_cmpLinkedMGLine = MG_Line::EntryWithObject(object, MG_Line::Load(MG_LINE_PAT_HASEN_01));
    claimItem(foodItem(variant(1)), {m_cmpIngred->object}, m_cmpIngred->GetCutPointPosition() + FROM_TWIST, HANGING, GROWN);
    setQuota(CLEAR_MAX);
}

Routine MG306_Main::opening()
{
    MG_IngredName::SetIngredName_RecpeTbl();
    SoundManager::playSEone(SE::SE_KYOTSU_OTOSU_HANNYOU);
    // at() takes a height, not an index. The link that hangs at height 0 gets a push sideways, so
    // the string arrives swaying.
    m_cmpIngred->at(0)->velocity.x = 20;
    glideIn(m_cmpTool->object, {-40, 0, 0});
    co_return;
}

// ---- The string

Routine MG306_Main::moveString(float height, float length)
{
    // The start is the resting height, not the present one, since a swing at this moment would
    // make the whole distance wrong.
    const float from = m_cmpIngred->restingAt().y;
    for (float count = 0, last = 0; !countTo(count, length); co_await nextFrame()) {
        const float share = glm::smoothstep(0.f, length, count);
        // Pull() gets only what the share has grown since the last frame, so the steps add up. On
        // the way from 12 to 5, smoothstep gives 0.5 at half time, and by then the string has come
        // down 3.5 of its 7 units.
        m_cmpIngred->Pull((height - from) * (share - last));
        last = share;
    }
    // The links keep the speed of the last pull, so it is taken from them here.
    m_cmpIngred->Pull(0);
}

// The level stays a valid index. With five speeds it runs from 0 to 4: a fifth snip in a row
// leaves it at 4, and a mishap at 0 leaves it at 0.
void MG306_Main::changeLevel(int by) { m_iLevel = std::clamp(m_iLevel + by, 0, int(s_fIngredFallSpeedTbl.size()) - 1); }

// ---- Play

Routine MG306_Main::play()
{
    while (s_ClearNum < CLEAR_MAX) {
        Swipe swipe = NONE;
        // A finger that is still down must count as a new touch. Otherwise the marks and the start
        // of the last swipe would still hold, and one long swipe would cut again at once.
        m_bTouch    = false;
        co_await playerTo([this, &swipe] {
            // At level 0 and a rank factor of 1, the 14 units from 26 down to 12 take about 93
            // counts; at the last level, 28.
            m_cmpIngred->Move(-byRank(RANK_SPEED) * s_fIngredFallSpeedTbl[m_iLevel] * ktSysDef::ktCOUNT_UP());
            // The scissors follow the twist as it swings, but the limit below is held against the
            // resting height, so a swing alone cannot end the turn.
            m_cmpTool->object->position.y = m_cmpIngred->GetCutPointPosition().y;
            guide();
            swipe = judgeSwipe();
            return swipe != NONE || m_cmpIngred->restingAt().y < c_fLimitPosition;
        });
        // guide() starts the line only while it is out, so this also lets it show again in the
        // next turn.
        m_cmpLinkedMGLine->Change(INST_OUT);
        if (swipe == CUT) co_await cut();
        else if (swipe == HIT) co_await hit();
        else co_await sinkTooLow();
    }
    // String, scissors and camera all take 40 frames side by side, and the wait below covers them,
    // so the view is still when the dish begins to sparkle.
    run(this, moveString(c_fInitPosition + 40, 40));
    run(this, moveTool(m_vec3Tool + vec3(0, 40, 0), 40));
    ktMoveCamera::Entry_Kill(p_Camera, END_CAMERA_DATA, 40);
    co_await frames(40);
    sparkle();
    SoundManager::playSEone(SE::SE_EVENT_HSJ_JUMP);
    for (const Ref<Object> sausage : m_objSubs) {
        springBack(sausage, SINGLE * vec3(0.8f, 1.6f, 1), vec3(SINGLE));
        co_await frames(4);
    }
    co_await frames(40);
}

void MG306_Main::stopPlay() { m_cmpLinkedMGLine->Change(INST_OUT); }

void MG306_Main::guide()
{
    if (m_cmpLinkedMGLine->getLineStatus() == INST_OUT && seenAt(m_cmpIngred->m_objCutPoint).y <= c_fLineApp_Limit)
        m_cmpLinkedMGLine->Line360_MdlFollow_3D(m_cmpIngred->m_objCutPoint, MG_LINE_PAT_HASEN_01, {0, 270, 0});
}

// Where the finger points on the upright plane of the string.
vec2 MG306_Main::finger() const
{
    // The square starts at the twist and runs one unit along x and y, so the touch is projected
    // onto the plane at the depth of the twist. A finger 2 units to its right and 5 below gives
    // {2, -5}.
    const vec3 touch = ktInput::GetTpDat().m_vec3Touch, twist = m_cmpIngred->GetCutPointPosition();
    const auto at = ktScreenUtil::ktGetPointOnSquare(ktModel_CameraMain::Get_clsCamera(), touch.x, touch.y, twist, twist + vec3(1, 0, 0),
                                                     twist + vec3(0, 1, 0));
    return at.m_vec3HitPosition - twist;
}

// Whoever passes over the twist at any time of the touch cuts it. A sausage only counts when the finger has left it without having done so.
MG306_Main::Swipe MG306_Main::judgeSwipe()
{
    constexpr float THICK = 3;

    if (!ktInput::IsTpDat(0)) {
        m_bTouch = false;
        return NONE;
    }
    const vec2  now = finger();
    // The length of a swipe is measured in pixels and only sideways, so a stroke straight down the
    // string never becomes long enough.
    const float x   = ktInput::GetTpDat().m_vec3Touch.x;
    // On the first frame of a touch the last place is set to the present one, so no crossing is
    // found between the end of one touch and the start of the next.
    if (!std::exchange(m_bTouch, true)) {
        m_fStartX        = x;
        m_vec2Last       = now;
        m_bTouchCutPoint = m_bTouchIngred = false;
    }

    const vec2 last     = std::exchange(m_vec2Last, now);
    // A fast finger can jump over the string between two frames, so the point where it crossed is
    // worked out. From {-6, 1} to {2, 5} the share is -6 / -8 = 0.75 and the crossing {0, 4}: with
    // a reach of 3 that misses the twist and counts as the sausage above. The signs differ, so the
    // divisor is never 0.
    const vec2 crossing = last.x * now.x < 0 ? glm::mix(last, now, last.x / (last.x - now.x)) : now;
    const bool isOnIt   = std::abs(crossing.x) < THICK;
    if (isOnIt && std::abs(crossing.y) < byRank(c_fLen_CutPoint)) m_bTouchCutPoint = true;
    else if (isOnIt && crossing.y > -m_cmpIngred->LENGTH) {
        m_bTouchIngred = true;
        m_fTouchY      = crossing.y;
    }
    // A short swipe gives no result yet but keeps its marks, so a finger that passed the twist
    // early still cuts once it has gone far enough.
    if (std::abs(x - m_fStartX) <= ktInputLength::ConvF(c_fLen_LineRadius)) return NONE;
    if (m_bTouchCutPoint) return CUT;
    return m_bTouchIngred && std::abs(now.x) > THICK ? HIT : NONE;
}

// ---- The scissors

vec3 MG306_Main::besideString(float height) const { return {m_vec3Tool.x, height, m_vec3Tool.z}; }

// Both values are taken by copy, as the routine outlives the expressions its callers pass when it
// is started with run().
Routine MG306_Main::moveTool(vec3 to, float length)
{
    const Ref<Object> tool = m_cmpTool->object;
    const vec3        from = tool->position;
    for (float count = 0; !countTo(count, length); co_await nextFrame()) tool->position = glm::mix(from, to, progress(count, length));
    tool->position = to;
}

Routine MG306_Main::cut()
{
    constexpr vec3 RECOIL{8, 16, 0};

    // Kept as a value because the cut point moves to another link in SetProcCut(), while the
    // recoil below still needs the height of this cut.
    const vec3 twist = m_cmpIngred->GetCutPointPosition();
    co_await moveTool({c_fCutPositionX, twist.y, m_vec3Tool.z}, c_fFrm_CutMove);
    m_cmpTool->SetClose();
    eff_EF_Cut_00::SetInit_Kill(eff_PT_Common::LoadCustomEffect(eRES_EFF_CUSTOM_EFFECT::pPT_EF_Cut_00), m_objMainParent2D,
                                EF_CUT_PATTERN::NORMAL, seenAt(m_cmpIngred->m_objCutPoint));
    SoundManager::playSEone(SE::SE_CF1_MG030_HASAMI);

    // The single sausage must be made before SetProcCut(), while the last link of the list is
    // still the one being cut off.
    const Ref<Object> sausage = copy(m_resIngredSub, object, m_cmpIngred->m_rbLinkedIngreds.back()->object->worldPosition());
    m_cmpIngred->SetProcCut();
    m_cmpIngred->at(twist.y)->velocity += RECOIL * vec3(randomFloat(-1, 1), 1, 1);
    MG_Count::plusMgCnt();
    markRight(sausage, {130, 0});
    // The count before the snip is the place in the dish, so the first sausage gets place 0. The
    // hop is not awaited, but its 24 frames end within the waits below, even after the last snip.
    run(this, putDown(sausage, s_ClearNum++));
    changeLevel(1);
    co_await frames(c_fFrm_CutWait);

    m_cmpTool->SetOpen();
    // The string is only ever lowered here. If the next twist rests at 32.4, it comes down to 26;
    // at 25.4 it stays, and moveString() just passes the time. The scissors need 6 frames of these
    // 30, so they are in place before play() moves them again.
    const float height = std::min(m_cmpIngred->restingAt().y, c_fInitPosition);
    run(this, moveTool(besideString(height), c_fFrm_CutMove));
    co_await moveString(height, c_fFrm_CutWait);
}

Routine MG306_Main::putDown(Ref<Object> sausage, int place)
{
    constexpr float HEIGHT = 6, LENGTH = 24;

    // Listed before the hop, in the order of the snips, which is the order in which they spring at
    // the end.
    m_objSubs.push_back(sausage);
    sausage->angles.z = 90;
    co_await hopInto(sausage, m_objDish, HEIGHT, LENGTH, inTurn(m_vec3Places, place), SINGLE);
    SoundManager::playSEone(SE::SE_HOTDOG_SAUSAGE_OCHIRU);
}

// A sausage is tougher than it looks: it swings out, comes back and knocks the scissors away.
Routine MG306_Main::hit()
{
    constexpr vec3  PUSH{90, 0, 0};
    constexpr float TUMBLES = 30, LONGEST = 240;

    // The touch was stored relative to the twist: with the twist at 20 and a touch at -7, the
    // scissors go to 13. The link found there is kept, so the later pushes reach the same one
    // wherever it swings.
    const float     height  = m_cmpIngred->GetCutPointPosition().y + m_fTouchY;
    const Ref<Body> sausage = m_cmpIngred->at(height);
    co_await moveTool({c_fCutPositionX_Fail, height, m_vec3Tool.z}, c_fFrm_CutMove);
    sausage->velocity += PUSH;
    eff_EF_Shock_00::SetInit_NotStar(eff_PT_Common::LoadCustomEffect(eRES_EFF_CUSTOM_EFFECT::pPT_Shock_00), seenAt(sausage->object), 0);
    SoundManager::playSEone(SE::SE_CF1_KYOTSU_BOFUN);
    changeLevel(-1);
    const auto isBack = [sausage] { return sausage->object->worldPosition().x < 0; };
    co_await frames(c_fFrm_Swing);
    // Takes back exactly what was added, leaving the joints to bring the sausage home. The wait
    // below has a limit, so one that does not pass the middle cannot hold up the game.
    sausage->velocity -= PUSH;
    for (float count = 0; !isBack() && !countTo(count, c_fFrm_Swing);) co_await nextFrame();

    markMishap(sausage->object, BESIDE);
    SoundManager::playSEone(SE::SE_CHANTOKIROU_FAIL);
    ktMoveCamera::Entry_Shake_DivRatio(p_Camera, c_fOneWaveRatio, c_fOneWaveCount, c_iOneWaveNum);
    const Ref<Object> tool   = m_cmpTool->object;
    // The tumble turns the scissors twice round, so their angles are kept and put back once it has
    // let go of them.
    const vec3        angles = tool->angles;
    const auto        tumble = task_ModelCircleJump::Entry(tool, {m_vec3Tool.x - 20, 0, m_vec3Tool.z}, 12, TUMBLES);
    tumble->SetRotate(angles + vec3(0, 0, 720));
    co_await frames(TUMBLES + 1);
    tumble->Release();
    tool->angles = angles;
    // At most 240 frames are spent waiting for calm; after that SwingBack() settles whatever still
    // moves, during the same frames in which the scissors return.
    for (float count = 0; !m_cmpIngred->IsBothVelocityUnder(c_fSpd_Neutral) && !countTo(count, LONGEST);) co_await nextFrame();
    run(this, moveTool(besideString(m_cmpIngred->restingAt().y), c_fFrm_Neutral));
    for (float count = 0; !countTo(count, c_fFrm_Neutral); co_await nextFrame()) m_cmpIngred->SwingBack();
}

// It flops onto the table, and shoots up again.
Routine MG306_Main::sinkTooLow()
{
    SoundManager::playSEone(SE::SE_CHANTOKIROU_FAIL);
    co_await moveString(c_fSinkPosition, c_fFrm_Sink);
    SoundManager::playSEone(SE::SE_HOTDOG_SAUSAGE_OCHIRU);
    const Ref<Object> twist = m_cmpIngred->m_objCutPoint;
    markMishap(twist, BESIDE - vec2(seenAt(twist).x, 0));    // beside where it will hang again, wherever it lies
    changeLevel(-1);
    co_await frames(20);
    SoundManager::playSEone(SE::SE_EVENT_CHARA_TOBIDASU);
    // Same height and same length as the string's way up, so the scissors arrive together with the
    // twist.
    run(this, moveTool(besideString(c_fInitPosition), c_fFrm_Return));
    co_await moveString(c_fInitPosition, c_fFrm_Return);
}
