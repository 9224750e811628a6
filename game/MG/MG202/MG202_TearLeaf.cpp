/*
 * Plays a memory game on one tray after another, as a chain of coroutines. play() has tellNumbers
 * draw a random order into m_iNumber, then layPieces polls hasPulled and compares the pulled place
 * with the one that is due. A wrong pull brings the same tray back under a new order; a complete
 * one raises m_iFoodNo, which picks the next group and is graded at the end. Two kinds of index
 * run through the code: a place indexes m_Pieces and m_objPlaces, a number indexes m_iNumber and
 * OBJ_NUMBER. fillTray has to run before anything that uses either.
 */
#include "game/MG/MG202/MG202_TearLeaf.hpp"
#include "engine/content/Filled.hpp"
#include "engine/touch/Collider.hpp"
#include "engine/world/Shuffle.hpp"
#include "game/Common/Yaji/MG_Line.hpp"
#include "game/Common/eff/eff_PT_Common.hpp"
#include "game/Common/eff/eff_PT_LightEx.hpp"
#include "game/Common/eff/ktParticle.hpp"
#include "game/MG/Common/MG_IngredName.hpp"
#include "game/MG/Common/springBack.hpp"
#include "game/MG/MG202/scr202_Food.hpp"
#include "game/Sound/SoundManager.hpp"
#include "game/core/ktSysDef.hpp"
#include "game/input/ktCommon.hpp"
#include "game/input/ktInput.hpp"
#include "game/input/ktTouchCheck_Line.hpp"
#include "game/model/ktMath_Def.hpp"
#include "game/model/ktMoveCamera.hpp"
#include "game/tasks/Counting.hpp"
#include "game/tasks/task_CellFade.hpp"
#include "game/tasks/task_ModelCircleJump.hpp"

#include <ranges>

CONTENT(scr202_Food, gameTime, OBJ_GROUP, filled(CLS_PUT));
CONTENT(MG202_TearLeaf, inherited<MG_RoutineMain>, PULL_FRAME, JUMP_FRAME, LIGHT_FRAME, MISS_FRAME, PIECE_FADE_FRAME, c_fFrm_AppName,
        filled(c_fFrm_Wait, 3), INGRED_FRAME, MOVE_FRAME, FADE_FRAME, TRAY_WIDTH, INGRED_WIDTH, JUMP_HEIGHT, JUMP_ROT, JUMP_SCALE,
        PULL_LENGTH, TRAY_SCALE, PULL_SCALE, NUMBER_OFS, NUMBER_YAJI, CAMERA_PARA_END, CAMERA_FRAME_END, EFF_C_KIRA_WAIT, EFF_C_KIRA_SIZE,
        filled(m_resPfbIngreds), filled(OBJ_NUMBER), OBJ_TRAY);

namespace {

// Shared by the arrow in pointAt and the touch line in take, so that what is shown and what is
// tested change together. At 90 the arrow gets 270 - 90 = 180.
constexpr float UPWARD = 90;
constexpr int   NONE   = -1;

}

// ---- Setting up

void MG202_TearLeaf::InitSet()
{
    const int variantNo    = variant(int(m_resPfbIngreds.size()) - 1);
    m_scrFood              = copy(m_resPfbIngreds[variantNo], object);
    const Ref<Object> dish = m_scrFood->OBJ_GROUP;
    claimItem(foodItem(variantNo), {dish}, dish->worldPosition(), vec3(0), dish->scale);

    m_scrMGLine  = MG_Line::EntryWithObject(object, MG_Line::Load(MG_LINE_PAT_YAJI_S));
    m_scrPtLight = copy(eff_PT_Common::LoadCustomEffect(eRES_EFF_CUSTOM_EFFECT::pPT_LightEx), m_objMainParent2D)->need<eff_PT_LightEx>();
    m_scrPtLight->LoadLightType(EFF_PT_LIGHT_EX::ORANGE_00);

    for (const Ref<Object>& group : m_scrFood->CLS_PUT) group->setActive(false);
    // The tray's home. Slides end here or are measured from here, so repeated trips cannot add up
    // to a drift.
    m_vec3Tray = OBJ_TRAY->position;
}

// Splits the tray's width evenly, centred on its middle. With 37 and four pieces each place is
// 9.25 wide, and the middles lie at x = 13.875, 4.625, -4.625 and -13.875.
void MG202_TearLeaf::makePlaces(int count)
{
    constexpr float FLOOR = 1, DEPTH = 13, ARROW = 8;    // the guide points over the tray's rim

    const float width = TRAY_WIDTH / float(count);
    // The old pieces hang on their group by now, because lay moved them there, so no piece is left
    // on a place that goes.
    for (const Ref<Object>& place : std::exchange(m_objPlaces, {})) destroy(place);
    for (int number = 0; number < count; ++number) {
        const Ref<Object> place = newObject("Place", OBJ_TRAY);
        place->position         = {width * (0.5f * float(count - 1) - float(number)), FLOOR, 0};    // from left to right
        const auto box          = place->add<Box>();
        box->size               = {width, 1, DEPTH + ARROW};
        // The box grows towards negative z only: 13 + 8 = 21 deep and centred at -4, it reaches
        // from -14.5 to 6.5, where the tray's part alone would be -6.5 to 6.5.
        box->centre             = {0, 0, -ARROW / 2};
        m_objPlaces.push_back(place);
    }
}

int   MG202_TearLeaf::trays() const { return int(m_scrFood->CLS_PUT.size()); }
float MG202_TearLeaf::timeLimit() const { return m_scrFood->gameTime; }

// ---- The trays

Routine MG202_TearLeaf::opening()
{
    constexpr float APART = 4;

    fillTray();
    tellName();
    // fillTray has just shown them all. They are hidden again so that they can pop up one by one.
    for (const Piece& piece : m_Pieces) piece.model->setActive(false);
    for (const Piece& piece : m_Pieces) {
        piece.model->setActive(true);
        springBack(piece.model, vec3(0.1f), TRAY_SCALE * piece.scale);
        co_await frames(APART);
    }
}

Routine MG202_TearLeaf::play()
{
    while (true) {
        // The lambda keeps its own flag: the first call returns false and sets it, the second
        // returns true.
        co_await playerTo([isLater = false]() mutable { return std::exchange(isLater, true); });    // for a frame: the time may be up
        co_await tellNumbers();
        co_await layPieces();
        // layPieces reports a mistake by returning early, with m_iPutNo still short of the number
        // of pieces.
        if (m_iPutNo < std::ssize(m_Pieces)) {
            co_await shakeHead();
            // Order matters here. Copies fade while the tray leaves, and takeBack shows the real
            // pieces again only once it is away. With the lengths given here, a right piece pulled
            // just before has landed by then: a jump takes 40 frames, the head shake alone 60.
            fadePieces();
            co_await sendTrayAway();
            takeBack();
            co_await slideTray(m_vec3Tray, INGRED_FRAME, Ease::CIRC_OUT);
            continue;
        }
        // Stored in the order of the pull, not of the places, because countOff replays it.
        for (const int place : m_iNumber) m_Laid.push_back(m_Pieces[place]);
        ++m_iFoodNo;
        // The last piece must be down before the next fillTray rebuilds the places and m_Pieces.
        co_await until([this] { return !m_Flight; });
        if (m_iFoodNo < trays()) markRight(m_scrFood->OBJ_GROUP);
        co_await sendTrayAway();
        // Has to come before fillTray, which would otherwise read CLS_PUT one past its end.
        if (m_iFoodNo == trays()) break;

        fillTray();
        co_await slideTray(m_vec3Tray, INGRED_FRAME, Ease::CIRC_OUT);
        if (tellName()) co_await playerTo([this, count = 0.f]() mutable { return countTo(count, c_fFrm_AppName); });
    }
    ktMoveCamera::Entry_Kill(p_Camera, CAMERA_PARA_END, CAMERA_FRAME_END);
    co_await countOff();
}

void MG202_TearLeaf::stopPlay()
{
    if (m_scrTouchLine) stretch(m_iTarget, 0);    // it was still held
}

void MG202_TearLeaf::fillTray()
{
    // The poses are noted while the models still hang on their group, since they are the targets
    // of the jump. makePlaces must come before takeBack, which needs a place for each piece. A
    // retry calls takeBack alone: by then the models have left the group's children.
    const Ref<Object> group = m_scrFood->CLS_PUT[m_iFoodNo];
    m_Pieces.clear();
    // What has no number lies on the dish at once.
    for (const Ref<Object>& model : group->children() | std::views::take(OBJ_NUMBER.size()))
        m_Pieces.push_back({model, group, model->position, model->angles, model->scale});
    makePlaces(int(m_Pieces.size()));
    takeBack();
    group->setActive(true);
}

void MG202_TearLeaf::takeBack()
{
    // Without numbers isTurn() is false, so GetNext gives nothing until tellNumbers has drawn a
    // new order.
    m_iNumber.clear();
    for (int place = 0; place < std::ssize(m_Pieces); ++place) {
        m_Pieces[place].model->setActive(true);
        m_Pieces[place].model->setParent(m_objPlaces[place]);
        // Sets position, angles and scale anew under the new parent, whatever pose the piece had
        // on the dish or in the hand.
        stretch(place, 0);
    }
}

// Of what is new. Whether there was one.
bool MG202_TearLeaf::tellName()
{
    constexpr float NAME_Y = -208;    // below the pieces

    const bool isNew = MG_IngredName::CheckIngredName_NameExist(MG_IngredName::Slot::_AUTO);
    if (isNew) MG_IngredName::SetIngredName_RecpeTbl(MG_IngredName::Slot::_AUTO, 0, NAME_Y);
    return isNew;
}

// A plain function, not a coroutine: the sound starts at the call, and the caller awaits the
// routine that slideTray returns.
Routine MG202_TearLeaf::sendTrayAway()
{
    SoundManager::playSEone(SE::SE_MOYACHI_CHIGIRI_UGOKASU);
    return slideTray(m_vec3Tray + vec3(0, 0, INGRED_WIDTH), MOVE_FRAME, Ease::SINE_IN);
}

Routine MG202_TearLeaf::slideTray(vec3 place, float length, Ease ease)
{
    // Lengths are kept in frames, and the division turns them into seconds: 30 frames at 60 a
    // second take half a second.
    moveTo(OBJ_TRAY, place, length / ktSysDef::_FPS_UPDATE, ease);
    co_await until([this] { return !isMoving(OBJ_TRAY); });
}

// ---- Each piece tells its number, in a new order every time

Routine MG202_TearLeaf::tellNumbers()
{
    m_iPutNo  = 0;
    // Holds places, not numbers. With {2, 0, 1} the piece at place 2 shows a 1, the one at place 0
    // a 2, and the one at place 1 a 3.
    m_iNumber = anyOrder(int(m_Pieces.size()));

    for (int number = 0; number < std::ssize(m_iNumber); ++number) {
        showNumber(number);
        if (NUMBER_YAJI) pointAt(number);
        // countTo itself advances count, so the loop has no other step. It may stop a little off
        // the resting pose, hence the stretch to 0 after it.
        for (float count = 0; !countTo(count, PULL_FRAME); co_await nextFrame()) stretch(m_iNumber[number], halfWave(count / PULL_FRAME));
        stretch(m_iNumber[number], 0);
    }
    m_scrMGLine->Change(INST_OUT);
    // The marks stay up until the last piece has told its number, and then shrink together. On
    // hard the wait is 0, so the last one is hardly seen.
    co_await frames(byRank(c_fFrm_Wait));
    for (int number = 0; number < std::ssize(m_iNumber); ++number) hideNumber(number);
    SoundManager::playSEone(SE::SE_GOCHISOU_DRUM_CRASH);
}

void MG202_TearLeaf::pointAt(int number) { m_scrMGLine->Line360_MdlPos_3D(placeOf(number), MG_LINE_PAT_YAJI_S, {0, 270 - UPWARD, 0}); }

void MG202_TearLeaf::showNumber(int number)
{
    constexpr float SIZE = 0.8f;

    const Ref<Object> mark = OBJ_NUMBER[number];
    // hideNumber shrinks a mark to nothing but leaves it active, so the scale has to spring up
    // again from 0.3 to 0.8. The pitch climbs with the number: 1, 1.1, 1.2.
    mark->setActive(true);
    mark->position = seenAt(placeOf(number), NUMBER_OFS);
    springBack(mark, vec3(0.3f), vec3(SIZE));
    SoundManager::playSEOnePitch(SE::SE_JYOUCHU_ICON_FADE_IN, 1 + 0.1f * float(number));
}

void MG202_TearLeaf::hideNumber(int number) { scaleTo(OBJ_NUMBER[number], vec3(0), FADE_FRAME / ktSysDef::_FPS_UPDATE, Ease::BACK_IN); }

// ---- The player's turn

Routine MG202_TearLeaf::layPieces()
{
    while (m_iPutNo < std::ssize(m_Pieces)) {
        pointAt(m_iPutNo);
        m_scrMGLine->Change(INST_OUT_IN_WAIT);
        co_await playerTo([this] { return hasPulled(); });
        m_scrMGLine->Change(INST_OUT);
        // Both sides are places. m_iTarget stays as it is, for shakeHead needs to know which piece
        // was wrong.
        if (m_iTarget != m_iNumber[m_iPutNo]) co_return;

        // Raised before the flight starts, since lay takes its pitch from it: 1.1 for the first
        // piece.
        ++m_iPutNo;
        m_Flight = run(this, lay(m_Pieces[m_iTarget]));
    }
}

// What the finger took hold of first stretches and turns with it, until it is pulled off or let go.
bool MG202_TearLeaf::hasPulled()
{
    constexpr float EARLY = 3;    // it is at its longest after a third

    // Polled once a frame. Without a touch line it looks for a new hold; with one it follows the
    // finger until the pull succeeds or the finger lifts.
    if (!m_scrTouchLine) {
        const int place = heldPlace();
        if (place != NONE) take(place);
        return false;
    }
    const bool isPulled = m_scrTouchLine->ktCheckLineCommand() == LINE_MOVE_FLAG_COMMAND, isHeld = ktInput::IsTpDat(0);
    // On a lift the last angle is kept, and after a pull shakeHead still uses it.
    if (isPulled || isHeld) m_fRot = touchRot();
    // A move ratio of 0.2 gives a share of 0.6, and from a third on it stays at 1. A finished pull
    // puts the piece back to its resting length before it flies or shakes.
    stretch(m_iTarget, isPulled ? 0 : std::min(EARLY * m_scrTouchLine->ktGetLineCommandMoveRatio(), 1.f), m_fRot);
    if (isHeld && !isPulled) return false;

    // Emptied before the release, so the next poll starts with a new search and stopPlay finds
    // nothing held.
    std::exchange(m_scrTouchLine, {})->ktReleaseLineCommandTask();
    if (isPulled) return true;

    // Let go too soon: the piece lies straight again and the arrow returns. This is no mistake,
    // and layPieces goes on waiting.
    stretch(m_iTarget, 0);
    m_scrMGLine->Change(INST_IN_WAIT);
    return false;
}

// 0: straight up or down, 90: to the right.
float MG202_TearLeaf::touchRot() const
{
    // The abs makes up and down alike: (0, 10) and (0, -10) both give 0, (10, 10) gives 45 and
    // (-10, 0) gives -90. A finger that has not moved has no direction, and counts as 0.
    const vec2 way = vec2(ktInput::GetTpDat().m_vec3Touch) - m_vec2Pos;
    return way == vec2(0) ? 0 : 90 - std::abs(ktMath_Def::ATAN2_DEG(way.y, way.x));
}

int MG202_TearLeaf::heldPlace() const
{
    for (int place = 0; place < std::ssize(m_Pieces); ++place) {
        // A piece that was laid has its group as parent, so its empty place no longer answers. The
        // place is tested and not the model, so stretching does not shift what can be touched.
        const bool isThere = m_Pieces[place].model->parent() == m_objPlaces[place];
        if (isThere && ktCommon::chkTPcell_Camera(m_objPlaces[place], p_Camera)) return place;
    }
    return NONE;
}

void MG202_TearLeaf::take(int place)
{
    constexpr float SIZE = 0.5f;

    m_iTarget      = place;
    m_vec2Pos      = ktInput::GetTpDat().m_vec3Touch;
    m_scrTouchLine = ktTouchCheck_Line::ktSetCheckLineCommandTask_Model(m_objPlaces[place], UPWARD, false);
    m_scrTouchLine->ktCheckLineCommandTaskFirst();

    const auto strokes =
        ktParticle::Entry(eff_PT_Common::LoadParticle(eRES_EFF_PT::PT_shock_01_00), m_objPlaces[place]->worldPosition(), true);
    ktParticle::SetScaleAll(strokes, SIZE);
    m_scrMGLine->Change(INST_OUT);
    SoundManager::playSEone(SE::SE_1ST_FINGER_TEST);
}

// Share 0 is at rest on the tray, 1 is fully pulled. At 1 the model lies at (0, 2, -2) from its
// place, and a scale of 1 becomes (1.08, 1.08, 1.44). Calls do not add up, as each starts from the
// stored scale. It fits only while the model hangs on its place.
void MG202_TearLeaf::stretch(int place, float share, float rot)
{
    const Piece& piece    = m_Pieces[place];
    piece.model->position = PULL_LENGTH * share * vec3(0, 1, -1);
    piece.model->angles   = {0, rot, 0};
    piece.model->scale    = TRAY_SCALE * piece.scale * glm::mix(vec3(1), PULL_SCALE, share);
}

// Takes the piece by value, because the routine runs on after the call and must not depend on
// m_Pieces staying unchanged.
Routine MG202_TearLeaf::lay(Piece piece)
{
    const float pitch = 1 + 0.1f * float(m_iPutNo);    // by the time it lands, others are on their way
    // First the parent, then the jump: the target position, angles and scale are those within the
    // group.
    piece.model->setParent(piece.group);
    SoundManager::playSEone(SE::SE_KYOTSU_TOBUOTO_HANYOU);
    springBack(piece.model, JUMP_SCALE * piece.scale, piece.scale);
    const auto way = task_ModelCircleJump::Entry(piece.model, piece.position, JUMP_HEIGHT, JUMP_FRAME, eCIRCLE_JUMP_DIR_U_Y, true);
    way->SetRotate(piece.angles + JUMP_ROT);
    co_await until([way] { return !way; });

    // The jump turned it by JUMP_ROT beyond its pose, two full turns about x and y. This sets the
    // exact angles again.
    piece.model->angles = piece.angles;
    springBack(piece.model, SQUASHED * piece.scale, piece.scale);
    m_scrPtLight->EntryPTLightEx_Frame(piece.model, EFF_PT_LIGHT_EX_TYPE::BIG, LIGHT_FRAME);
    SoundManager::playSEOnePitch(SE::SE_CF1_KYOTSU_BOFUN, pitch);
}

// ---- A wrong one

Routine MG202_TearLeaf::shakeHead()
{
    constexpr float SHAKES = 5;

    SoundManager::playSEone(SE::SE_CHANTOKIROU_FAIL);
    markMishap(m_Pieces[m_iTarget].model);
    // The wave is moved to shares between 0 and 1, so the piece never shrinks below its rest. Five
    // shakes in 60 frames make 12 frames each.
    for (float count = 0; !countTo(count, MISS_FRAME); co_await nextFrame())
        stretch(m_iTarget, 0.5f + 0.5f * fullWave(SHAKES * count / MISS_FRAME), m_fRot);
    stretch(m_iTarget, 0, m_fRot);
}

// All of this tray, also those on the dish: copies of them, for they come again.
void MG202_TearLeaf::fadePieces()
{
    for (const Piece& piece : m_Pieces) {
        // Each copy gets the parent of its model, so those on the tray leave with it and those on
        // the dish stay. The models themselves are only hidden, and m_Pieces remains valid for
        // takeBack.
        task_CellFade::EntryTask_Kill(copy(piece.model, piece.model->parent()), eCELLFADE_TYPE::ALPHA, eCELLFADE_MODE::OUT,
                                      PIECE_FADE_FRAME, 1, 1, 0, true, true);
        piece.model->setActive(false);
    }
}

// ---- The end

// They know their order by now, and count off.
Routine MG202_TearLeaf::countOff()
{
    constexpr float APART = 4;

    // m_Laid has the pieces of completed trays alone, so those of a failed attempt are not counted
    // twice.
    for (int number = 0; number < std::ssize(m_Laid); ++number) {
        const Piece& piece = m_Laid[number];
        springBack(piece.model, SWOLLEN * piece.scale, piece.scale);
        SoundManager::playSEOnePitch(SE::SE_EVENT_HSJ_JUMP, 1 + 0.06f * float(number));
        co_await frames(APART);
    }
    sparkle(EFF_C_KIRA_SIZE);
    co_await frames(EFF_C_KIRA_WAIT);
}

// Only completed trays count. A tray that is half empty when the time is up adds nothing.
void MG202_TearLeaf::ResultSet() { _GameMainCommon::GameResult(gradeByThirds(m_iFoodNo, trays())); }
