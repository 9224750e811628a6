/*
 * Plays a sliding puzzle on two shelves: things are pushed aside until a gap is wide enough for
 * the dish, which then goes in. m_Shelves reckons with places, an x and the upper or lower shelf,
 * and the models follow through placeOf(). play() goes round between guide(), a touch, and
 * carryTool(), carryDish() or shakeHead(). m_Enable holds the place with room for the dish, if
 * there is one, and m_cmpBringTool what is held; hover() runs beside them and reads both. It ends
 * with chill() when the dish is in, or with stopPlay() when the time is up.
 */
#include "game/MG/MG118/MG118_Main.hpp"
#include "engine/content/Filled.hpp"
#include "engine/look/Renderer.hpp"
#include "engine/movement/Tween.hpp"
#include "engine/world/Shuffle.hpp"
#include "game/Common/Yaji/MG_Line.hpp"
#include "game/Common/eff/eff_PT_AreaKira.hpp"
#include "game/Common/eff/eff_PT_Smoke_00.hpp"
#include "game/Common/tool/Tool_Common.hpp"
#include "game/Common/tool/tool_reizou_00.hpp"
#include "game/MG/Common/springBack.hpp"
#include "game/MG/MG118/MG118_Tbl.hpp"
#include "game/MG/MG118/MG118_Tools.hpp"
#include "game/Sound/SoundManager.hpp"
#include "game/input/ktInput.hpp"
#include "game/model/ktModel_CameraMain.hpp"
#include "game/model/ktMoveCamera.hpp"
#include "game/model/ktScreenUtil.hpp"
#include "game/tasks/Counting.hpp"

CONTENT(MG118_Main, inherited<MG_RoutineMain>, filled(t_fTimeTbl, 4), c_fFrm_PreWaitMGLine, c_fFrm_Hesitate, c_fFrm_Move, c_fFrm_PutIn,
        c_fFrm_PreDoorClose, c_fFrm_Cold, c_fFrm_End, c_vec3Pos_IngredInit, c_vec3Pos_IngredWait, c_fPosY_Freezer, c_fLen_Beside,
        FirstCamera, FreezerCamera, c_fLen_Near, filled(m_resPfbIngreds, 4), m_cmpTool_Reizou, m_Smoke, m_cmpAreaKira);

namespace {

// White frost along all its edges.
void freeze(Ref<Object> thing)
{
    constexpr vec4 FROST{0.8f, 0.95f, 1, 1};

    thing->forEach<Renderer>([&](Renderer& renderer) { renderer.rim = FROST; });
}

}

// ---- Setting up

void MG118_Main::InitSet()
{
    constexpr float ITEM_WIDTH = 26;

    m_iMgParameter = variant(int(m_resPfbIngreds.size()) - 1);
    // This has to come before the camera is set and m_vec3Home is taken, for both use the changed
    // values.
    if (isFreezer()) {
        FirstCamera = FreezerCamera;
        c_vec3Pos_IngredInit.y += c_fPosY_Freezer;
        c_vec3Pos_IngredWait.y += c_fPosY_Freezer;
    }
    ktModel_CameraMain::Set_MoveCameraInfo_MG(FirstCamera);

    fillShelves();
    m_vec3Home               = c_vec3Pos_IngredInit;
    m_cmpIngred              = MG118_Tools::Entry(m_resPfbIngreds[m_iMgParameter], object, m_vec3Home);
    // The dish is to be placed for the view in which the camera will end. So the rig is set there
    // just for SetFront() and put back right after; the present view has to be read first.
    const Ref<Object>    rig = ktModel_CameraMain::Get_GameObj_Parent();
    const KT_CAMERA_INFO now = ktModel_CameraMain::Get_CameraInfo();
    ktModel_Camera::SetCamera_Transform(rig, ktModel_CameraMain::Get_CameraInfoMove());    // the camera is still on its way there
    m_cmpIngred->SetFront(m_vec3Home, 1);
    ktModel_Camera::SetCamera_Transform(rig, now);
    claimItem(foodItem(m_iMgParameter), {m_cmpIngred->object}, m_cmpIngred->object->worldPosition(), vec3(0),
              m_cmpIngred->object->scale * GetWidth() / ITEM_WIDTH);

    const Ref<Object> fridge = m_cmpTool_Reizou->object;
    claimItem("MENU_GameSelect_reizou_00", {fridge}, fridge->worldPosition());
    loadGuide(MG_LINE_PAT_DRAG);
}

void MG118_Main::fillShelves()
{
    const auto fridge = m_cmpTool_Reizou;
    const vec3 left   = (isFreezer() ? fridge->GetLocator_FreezeUL() : fridge->GetLocator_UL())->position;
    const vec3 right  = (isFreezer() ? fridge->GetLocator_FreezeDR() : fridge->GetLocator_DR())->position;
    m_fPosY_Up        = left.y;
    m_fPosY_Down      = right.y;

    // Here x grows to the left, so the left end is the maximum. With left.x = 20, a thing listed
    // at 5 stands at 15.
    m_Shelves.m_fLimX_Max = left.x;
    m_Shelves.m_fLimX_Min = right.x;
    const auto& layouts   = isFreezer() ? MG118_Tbl::InitPositionInfoTblsEx : MG118_Tbl::InitPositionInfoTbls;
    for (const InitPositionInfo& info : oneOf(layouts)) {
        const MG118_Place place{left.x - info.x, info.up};
        const auto        kind = eRES_TOOL_COMMON(int(eRES_TOOL_COMMON::tool_reizou_10) + int(info.e));
        // Both lists grow together, since guide(), carryTool() and stopPlay() use one index for
        // both. placeOf() needs the two heights set above.
        m_cmpListTools.push_back(MG118_Tools::Entry(Tool_Common::Load(kind), fridge->object, placeOf(place)));
        m_Shelves.m_Things.push_back({place, m_cmpListTools.back()->GetBoundX()});
    }
}

// A child on easy gets a little more, but the freezer is quickly cold enough.
float MG118_Main::timeLimit() const
{
    const float limit = t_fTimeTbl[m_iMgParameter];
    return isFreezer() ? limit : byRank(1.1f, 1.f, 1.f) * limit;
}

// ---- The door opens

Routine MG118_Main::opening()
{
    // From here on hover() moves the dish whenever it is not held, so changing m_vec3Home below is
    // enough to make it glide to its waiting place.
    m_Hovering = run(this, hover());
    co_await openDoor();
    m_vec3Home = c_vec3Pos_IngredWait;
    SoundManager::playSEone(SE::SE_MOYACHI_CHIGIRI_UGOKASU);
    run(this, greet());
}

// Whoever can be moved says so, until one is.
Routine MG118_Main::greet()
{
    constexpr float APART = 4;
    constexpr vec3  ABOVE{0, 100, 0};

    List<Ref<MG_Line>> arrows;
    for (const auto& tool : m_cmpListTools) {
        springBack(tool->object, SQUASHED);
        arrows.push_back(MG_Line::EntryWithObject(object, MG_Line::Load(MG_LINE_PAT_TOUCH)));
        arrows.back()->UseFreePass();
        arrows.back()->Line_MdlPosOfs(tool->object, ABOVE, MG_LINE_PAT_TOUCH);
        co_await frames(APART);
    }
    for (float count = 0; !countTo(count, c_fFrm_PreWaitMGLine) && !m_cmpBringTool;) co_await nextFrame();
    for (const auto& arrow : arrows) arrow->Change(INST_OUT);
}

Routine MG118_Main::openDoor()
{
    constexpr float AGAIN = 0.13f;

    SoundManager::playSEone(SE::SE_WAFFLE_FUTA_AKERU);
    SoundManager::playSE(SE::SE_WAFFLE_FUTA_AKERU, false, 1, 1, AGAIN);
    if (isFreezer()) m_cmpTool_Reizou->SetFreezeOpen();
    else m_cmpTool_Reizou->SetOpen();
    co_await until([this] { return m_cmpTool_Reizou->IsOpen() || m_cmpTool_Reizou->IsFreezeOpen(); });
}

void MG118_Main::closeDoor()
{
    if (isFreezer()) m_cmpTool_Reizou->SetFreezeClose();
    else m_cmpTool_Reizou->SetClose();
}

// The dish waits before the shelves, and hops as soon as there is room for it.
Routine MG118_Main::hover()
{
    constexpr float QUICK = 12, FLOATS = 0.5f, HOPS = 2.4f, ROUND = 1.6f, HOP = 0.4f;

    for (float time = 0;; time += frameTime()) {
        if (m_cmpBringTool != m_cmpIngred) {
            const float up   = m_Enable ? HOPS * halfWave(std::fmod(time / HOP, 1.f)) : FLOATS * fullWave(std::fmod(time / ROUND, 1.f));
            const vec3  home = m_vec3Home + vec3(0, up, 0);
            // The share of the remaining way follows the frame time, so the glide looks alike at
            // different frame rates; at 1/60 s it is 1 - exp(-0.2), about 18 percent. This also
            // brings back a dish that was let go beside its place.
            m_cmpIngred->SetFront(glm::mix(m_cmpIngred->seenAt(), home, 1 - std::exp(-QUICK * frameTime())));
        }
        co_await nextFrame();
    }
}

// ---- Play

Routine MG118_Main::play()
{
    checkRoom();
    while (!m_bClear) {
        m_Guiding = run(this, guide());
        // The test itself stores what is touched, so hover() leaves a touched dish alone from that
        // moment.
        co_await playerTo([this] { return bool(m_cmpBringTool = touchedThing()); });
        m_Guiding.stop();
        s_YajiData->Change(INST_OUT);
        if (m_cmpBringTool != m_cmpIngred) co_await carryTool();
        else if (m_Enable) co_await carryDish();
        else co_await shakeHead();
        m_cmpBringTool = {};
    }
    co_await chill();
}

// An arrow leads the dish to its place or, when the player hesitates or has tried for a while, a thing to where it makes room.
Routine MG118_Main::guide()
{
    // m_fHesitated is kept from round to round. If c_fFrm_Hesitate were 100, a first touch after
    // 60 would put the next arrow off until 160; once 200 are reached in all, later rounds show it
    // at once.
    const float until = std::min(m_fHesitated + c_fFrm_Hesitate, 2 * c_fFrm_Hesitate);
    while (!m_Enable && !countTo(m_fHesitated, until)) co_await nextFrame();

    auto thing = m_cmpIngred;
    vec3 to    = m_cmpIngred->m_objPutIn->position;
    if (!m_Enable) {
        const auto move = m_Shelves.helpfulMove(GetWidth());
        if (!move) co_return;
        thing = m_cmpListTools[move->thing];
        to    = placeOf(move->to);
    }
    // The minus turns x, which grows to the left, into the direction on the screen. A way to the
    // right gives 270, straight up 270 - 90 = 180, and to the left 90.
    const vec3 way = to - thing->seenAt();
    s_YajiData->Line360Wait_MdlPosOfs_3D(thing->object, {0, 5, 12}, MG_LINE_PAT_DRAG, {0, 270 - glm::degrees(std::atan2(way.y, -way.x)), 0},
                                         false, {}, false);
}

void MG118_Main::checkRoom()
{
    // Things change places only in carryTool(), which empties m_Enable first and comes here last,
    // when the thing has arrived. So the dish does not hop for a gap that may still close.
    m_Enable = m_Shelves.CheckPutEnable(GetWidth());
    if (!m_Enable) return;

    SoundManager::playSEone(SE::SE_JYOUCHU_HYOUKA_TOTEMOJYOUZU);
    m_cmpIngred->m_objPutIn->position = placeOf(*m_Enable);
}

// When the time is up no finger is felt any more, but what it holds has not been put down.
Routine MG118_Main::whileHeld(std::function<void(vec3)> move)
{
    // A finger lifted in time ends the wait. Later it goes on waiting, so what follows in the
    // callers is not reached, and stopPlay() still finds the held thing in m_cmpBringTool.
    co_await playerTo([&] {
        if (!ktInput::IsTpDat(0)) return !isTimeUp();
        move(touchedShelf());
        return false;
    });
}

// Whom it leans on is squeezed.
Routine MG118_Main::carryTool()
{
    constexpr vec3 SQUEEZED{0.8f, 1.12f, 1};

    const auto tool   = m_cmpBringTool;
    const int  number = int(std::ranges::find(m_cmpListTools, tool) - m_cmpListTools.begin());
    // Added to the touch while dragging, so that the thing does not jump to the finger.
    const vec3 grip   = tool->seenAt() - touchedShelf();
    SoundManager::playSEone(SE::SE_1ST_FINGER_TEST);
    m_Enable.reset();
    tool->m_objPutIn->setActive(true);

    int leanedOn = -1;
    co_await whileHeld([&](vec3 touched) {
        const vec3 seen    = touched + grip;
        // The thing itself follows the finger freely. AdjustTools() settles where it would stand,
        // which m_objPutIn shows, and returns the index of the one it leans on, or a negative
        // number.
        const int  leansOn = m_Shelves.AdjustTools(number, {seen.x, isUp(seen.y)});
        tool->SetFront(seen);
        tool->m_objPutIn->position = placeOf(m_Shelves.m_Things[number].place);
        // Only a change counts: staying against thing 2 squeezes it once, but moving off stores
        // the negative number, so that the next contact squeezes it again.
        if (std::exchange(leanedOn, leansOn) != leansOn && leansOn >= 0) {
            SoundManager::playSEone(SE::SE_CF1_KYOTSU_BOFUN);
            springBack(m_cmpListTools[leansOn]->object, SQUEEZED);
        }
    });

    tool->m_objPutIn->setActive(false);
    tool->SetPut(placeOf(m_Shelves.m_Things[number].place), c_fFrm_Move);
    SoundManager::playSEone(SE::SE_SURIOROSU1);
    SoundManager::playSE(SE::SE_CF1_KYOTSU_SCROLL_IDO, false, 1, 1, 0.1f);
    co_await frames(c_fFrm_Move);
    springBack(tool->object, SQUASHED);
    checkRoom();
}

// Held over its place, it is seen there.
Routine MG118_Main::carryDish()
{
    constexpr float BACK = 18;

    const vec3 grip   = m_cmpIngred->seenAt() - touchedShelf();
    bool       isOver = false;
    SoundManager::playSEone(SE::SE_1ST_FINGER_TEST);
    co_await whileHeld([&](vec3 touched) {
        m_cmpIngred->SetFront(touched + grip);
        const vec3 seen = m_cmpIngred->seenAt();
        // Near enough is half the dish's width to either side: with a half of 8 and a place at 10,
        // x from 2 to 18 will do, if the shelf is right too. play() comes here only with m_Enable
        // set, which this relies on.
        isOver          = std::abs(seen.x - m_Enable->x) <= m_cmpIngred->GetBoundX() && isUp(seen.y) == m_Enable->up;
        m_cmpIngred->m_objPutIn->setActive(isOver);
    });
    m_bClear = isOver;
    if (m_bClear) co_return;

    SoundManager::playSEone(SE::SE_JYOUCHU_SOZAI_OKU);
    // This gives the dish back to hover(), which takes it home. No new touch is looked for during
    // the wait.
    m_cmpBringTool = {};
    co_await frames(BACK);
}

// There is no room for it yet.
Routine MG118_Main::shakeHead()
{
    constexpr float FRAMES = 24, DEGREES = 14;

    SoundManager::playSEone(SE::SE_JYOUCHU_SOZAI_OKU);
    m_cmpBringTool = {};
    for (float count = 0; !countTo(count, FRAMES); co_await nextFrame())
        m_cmpIngred->object->angles = vec3(0, 0, DEGREES * fullWave(2 * count / FRAMES));
    m_cmpIngred->object->angles = vec3(0);
    // Without this wait, the finger that is still down would count as a new touch in play(), and
    // the shaking would start over.
    co_await whileHeld([](vec3) {});
}

// ---- The dish is in

Routine MG118_Main::chill()
{
    constexpr float WIDE = 0.7f, QUICK = 5, TEETH = 4;
    constexpr vec2  ABOVE{0, 130};
    constexpr vec3  BEFORE{0, 5, 18};

    // This comes first, or hover() would pull the dish back out to m_vec3Home.
    m_Hovering.stop();
    m_cmpIngred->SetPut(placeOf(*m_Enable), c_fFrm_PutIn);
    SoundManager::playSEone(SE::SE_SURIOROSU1);
    SoundManager::playSE(SE::SE_CF1_KYOTSU_SCROLL_IDO, false, 1, 1, 0.1f);
    co_await frames(c_fFrm_PutIn);
    m_cmpIngred->m_objPutIn->setActive(false);
    springBack(m_cmpIngred->object, SQUASHED);
    SoundManager::playSE(SE::SE_CF1_KYOTSU_HALF_CUT);
    markRight(m_cmpIngred->object, ABOVE);
    co_await frames(c_fFrm_PreDoorClose);

    closeDoor();
    co_await until([this] { return m_cmpTool_Reizou->IsClose(); });
    SoundManager::playSEone(SE::SE_REIZOUKO_CLOSE);

    // It is so cold in there that the refrigerator itself shivers, and then all that is in it.
    const Ref<Object> fridge = m_cmpTool_Reizou->object;
    const vec3        place  = fridge->position;
    for (float count = 0; !countTo(count, c_fFrm_Cold); co_await nextFrame())
        fridge->position = place + vec3(WIDE * fullWave(std::fmod(count / QUICK, 1.f)), 0, 0);
    fridge->position = place;
    // The frost is put on behind the closed door, so that it is already there when the door opens
    // again.
    freeze(m_cmpIngred->object);
    for (const auto& tool : m_cmpListTools) freeze(tool->object);

    lookAtDish();
    m_cmpAreaKira->SetExecute();
    co_await openDoor();
    m_Smoke->object->position = m_cmpIngred->object->position + BEFORE;
    m_Smoke->SetParticlePower(_ePPT_SMOKE_00_TYPE_DEF::_ePPT_SMOKE_00_TYPE_WHITE, 1);
    for (float count = 0; !countTo(count, c_fFrm_End); co_await nextFrame()) {
        // The shiver dies down evenly: after half the time, at most 2 of the 4 degrees are left.
        const float lean            = TEETH * fullWave(std::fmod(count / QUICK, 1.f)) * (1 - count / c_fFrm_End);
        m_cmpIngred->object->angles = vec3(0, 0, lean);
        for (const auto& tool : m_cmpListTools) tool->object->angles = vec3(0, 0, -lean);
    }
}

void MG118_Main::lookAtDish()
{
    constexpr float FRAMES = 30, ABOVE = 4;
    constexpr vec3  INTO_IT{339, 0, 0};

    ktMoveCamera::Entry_Kill(p_Camera, {c_fLen_Near, m_cmpIngred->object->worldPosition() + vec3(0, ABOVE, 0), INTO_IT}, FRAMES);
}

// ---- The time is up: the door falls shut, with the dish in its way

void MG118_Main::stopPlay()
{
    m_Guiding.stop();
    s_YajiData->Change(INST_OUT);
    for (int number = 0; number < std::ssize(m_cmpListTools); ++number) {
        // A held thing goes to the last place that AdjustTools() gave it, so what is seen agrees
        // with what ResultSet() judges.
        const auto tool = m_cmpListTools[number];
        tool->m_objPutIn->setActive(false);
        if (tool == m_cmpBringTool) tool->SetPut(placeOf(m_Shelves.m_Things[number].place), c_fFrm_Move);
    }
    m_cmpIngred->m_objPutIn->setActive(false);
    // A held dish goes back to hover() this way, which brings it before the shelves and so into
    // the way of the door.
    m_cmpBringTool = {};
    m_Enable.reset();
    run(this, doorHitsDish());
}

Routine MG118_Main::doorHitsDish()
{
    constexpr float MEET = 22, SECONDS = 0.5f;
    constexpr vec3  AWAY{-8, 9, 10}, TILTED{0, 0, 24};
    constexpr vec2  BESIDE{70, 60};

    closeDoor();
    co_await frames(MEET);
    // hover() keeps the dish afloat until the door meets it, and must end before moveTo(), or both
    // would pull at it.
    m_Hovering.stop();
    const Ref<Object> dish = m_cmpIngred->object;
    SoundManager::playSEone(SE::SE_REIZOUKO_CLOSE);
    moveTo(dish, dish->position + AWAY, SECONDS, Ease::SINE_OUT);
    turnTo(dish, TILTED, SECONDS, Ease::ELASTIC_OUT);
    co_await seconds(SECONDS / 2);
    markMishap(dish, BESIDE);
}

void MG118_Main::ResultSet()
{
    using enum MINIGAMESCORE;

    // Asked anew, since stopPlay() has emptied m_Enable. Whoever made room but did not put the
    // dish in gets BAD, without room it is BAD_ZERO.
    const bool hasRoom = m_Shelves.CheckPutEnable(GetWidth()).has_value();
    _GameMainCommon::GameResult(m_bClear ? GOOD : hasRoom ? BAD : BAD_ZERO);
}

// ---- Places, in the refrigerator's own space

float MG118_Main::GetWidth() const { return 2 * m_cmpIngred->GetBoundX(); }
vec3  MG118_Main::placeOf(MG118_Place place) const { return {place.x, place.up ? m_fPosY_Up : m_fPosY_Down, 0}; }
// The nearer shelf counts, and a height exactly between the two belongs to the lower one.
bool  MG118_Main::isUp(float y) const { return std::abs(y - m_fPosY_Up) < std::abs(y - m_fPosY_Down); }

vec3 MG118_Main::touchedShelf() const
{
    // The touch is carried onto the plane through the refrigerator's origin along its own x and y.
    // The point is returned in its space, so it can be compared directly with places from
    // placeOf() and m_Shelves.
    const vec3        finger = ktInput::GetTpDat().m_vec3Touch;
    const Ref<Object> fridge = m_cmpTool_Reizou->object;
    const auto hit = ktScreenUtil::ktGetPointOnSquare(p_Camera, finger.x, finger.y, fridge->worldPosition(), fridge->toWorld({1, 0, 0}),
                                                      fridge->toWorld({0, 1, 0}));
    return fridge->toLocal(hit.m_vec3HitPosition);
}

Ref<MG118_Tools> MG118_Main::touchedThing() const
{
    if (!ktInput::IsTpDat(0)) return {};
    const vec3       touched = touchedShelf();
    // The dish comes first and gives way only to something truly nearer, so it wins a tie. If even
    // the nearest is farther off than c_fLen_Beside, nothing is touched.
    Ref<MG118_Tools> nearest = m_cmpIngred;
    for (const auto& tool : m_cmpListTools)
        if (tool->distanceTo(touched) < nearest->distanceTo(touched)) nearest = tool;
    return nearest->distanceTo(touched) <= c_fLen_Beside ? nearest : Ref<MG118_Tools>();
}
