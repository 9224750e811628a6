/*
 * Turns the path of the finger into peeling. func_Peeler sets up the strips of the present face
 * and hands each touched frame to stroke, which picks a strip; func_Anim shortens it until takeOff
 * sends its curl to the table. All of this is measured in the space of object, not in that of
 * OBJ_BODY, which turns. Set_Resources has to come before Set_Peeler, which needs table, arrow and
 * flashes; Set_Roll follows a bared face, and Set_Smile needs a curl that has come off.
 */
#include "game/MG/MG026/scr026_Food.hpp"
#include "engine/movement/Tween.hpp"
#include "engine/world/Chance.hpp"
#include "game/Common/Yaji/MG_Line.hpp"
#include "game/Common/eff/eff_PT_LightEx.hpp"
#include "game/MG/Common/springBack.hpp"
#include "game/Sound/SoundManager.hpp"
#include "game/core/ktSysDef.hpp"
#include "game/input/ktInput.hpp"
#include "game/model/ktMath_Def.hpp"
#include "game/model/ktModel_CameraMain.hpp"
#include "game/model/ktScreenUtil.hpp"
#include "game/tasks/task_ModelCircleJump.hpp"
#include "game/tasks/task_ModelWarning.hpp"

CONTENT(scr026_Food, PEEL_ANIM_MAX, PEEL_ONE, PEEL_ALL, PEEL_BESIDE, PEEL_BELOW, ROLL_FRAME, FOOD_RADIUS, FOOD_HEIGHT, FOOD_TAPER, OBJ_BODY,
        OBJ_SMILE, LOCATER_TOP, LOCATER_BOTTOM, RES_FACE, RES_CURL);

namespace {

constexpr SE SE_PEELER = SE::SE_KAWAMUKI_JYAGAIMO;

// The rows keep the order of eMG026_PEEL_NO, since a strip's number indexes both this table and
// m_strips. Left is positive: with a radius of 1, LEFT has its middle at x = sin 22.5 = 0.38.
constexpr struct {
    int   place;    // from the screen's left
    float angle;    // of its middle, round the food
    float lower;    // it begins so far below the top
} PEEL_TBL[scr026_Food::PEEL_MAX] = {{2, 0, 0}, {1, 22.5f, 0}, {3, -22.5f, 0}, {0, 38.5f, 1}, {4, -38.5f, 1}};

constexpr float JUMP_FRAMES = 24, CURL_SIZE = 0.75f, TICKLE_FRAMES = 24;

}

void scr026_Food::created()
{
    OBJ_SMILE->setActive(false);
    // Face 2, for example, sits at -180 degrees, and func_Roll turns the body by 180 to bring it
    // to the front.
    for (int face = 0; face < FACE_MAX; ++face) {
        m_objFaces.push_back(copy(RES_FACE, OBJ_BODY));
        m_objFaces.back()->angles = {0, -90.f * float(face), 0};
        m_objFaces.back()->need("peel")->setActive(false);
    }
}

void scr026_Food::Set_Resources(Ref<Object> table, Ref<eff_PT_LightEx> flashes)
{
    m_objTable   = table;
    SCR_EFF_KIRA = flashes;
    m_scrMGLine  = MG_Line::EntryWithObject(object->parent(), MG_Line::Load(MG_LINE_PAT_KOKOKARA));
}

void scr026_Food::Set_End()
{
    m_scrMGLine->Change(INST_OUT);
    MG_Helper::Set_End();
}

// ---- Where things are, in the food's own space

vec3 scr026_Food::Get_PosTouch() const
{
    const vec3 finger = ktInput::GetTpDat().m_vec3Touch;
    const vec3 front{0, 0, FOOD_RADIUS};
    const auto camera = ktModel_CameraMain::Get_clsCamera();
    return object->toLocal(ktScreenUtil::ktGetPointOnSquare(camera, finger.x, finger.y, object->toWorld(front),
                                                            object->toWorld(front + vec3(1, 0, 0)), object->toWorld(front + vec3(0, 1, 0)))
                               .m_vec3HitPosition);
}

vec3 scr026_Food::Get_Surface(vec3 place) const
{
    // Kept short of the poles, where the radius that place.x is divided by would shrink to zero.
    // With the default shape, x 0.5 and y 0 give z = sqrt(0.75), about 0.87; the z passed in is
    // not used.
    const float height = std::clamp(place.y / FOOD_HEIGHT, -0.95f, 0.95f);
    const float radius = FOOD_RADIUS * std::sqrt(1 - height * height) * (1 + FOOD_TAPER * height);
    const float beside = std::clamp(place.x / radius, -0.9f, 0.9f);
    return {radius * beside, FOOD_HEIGHT * height, radius * std::sqrt(1 - beside * beside)};
}

vec3 scr026_Food::middleOf(eMG026_PEEL_NO strip, float height) const
{
    return Get_Surface({FOOD_RADIUS * ktMath_Def::SIN_DEG(PEEL_TBL[strip].angle), height, 0});
}

// ---- Peeling

void scr026_Food::Set_Peeler() { act(func_Peeler()); }

Routine scr026_Food::func_Peeler()
{
    Set_Init();
    Set_Line(INST_IN);
    co_await playerTo([this] {
        if (ktInput::IsTpDat(0)) stroke(Get_PosTouch());
        else if (std::exchange(m_bStroke, false)) endStroke();
        // The frame that bares the face ends this without endStroke; Set_Init clears m_bStroke for
        // the next face.
        return std::ranges::all_of(m_strips, &Strip::isOff);
    });
    // Counted on before the turn, so func_Roll already aims at the next face. At FACE_MAX there is
    // none left, and Set_Peeler must not be called again.
    ++m_ePeelFace;
}

void scr026_Food::stroke(vec3 finger)
{
    if (!std::exchange(m_bStroke, true)) {
        // A strip takes hold when the finger crosses its end downwards, so the first frame needs
        // one before it. With PEEL_BELOW at 0.1 and a FOOD_HEIGHT of 1, a touch at 0.95 counts as
        // coming from 1.05 and takes a strip that ends at 1; with 0 the stroke has to begin at or
        // above the end.
        m_vec3Pos = finger + vec3(0, PEEL_BELOW * FOOD_HEIGHT, 0);
        m_bTickle = true;
        m_scrMGLine->Change(INST_OUT);
    }
    const bool hasLeft = m_ePeelTarget != NONE && besideBand(m_ePeelTarget, finger.x) > PEEL_BESIDE;
    if (hasLeft || std::abs(finger.x) > PEEL_ALL * FOOD_RADIUS) m_ePeelTarget = NONE;
    else if (m_ePeelTarget == NONE) {
        m_ePeelTarget = Get_PeelTouch(finger);
        m_bHeard      = false;
    }
    if (m_ePeelTarget != NONE) func_Anim(m_strips[m_ePeelTarget], finger.y);
    m_vec3Pos = finger;
}

// A stroke that took nothing off only tickles, and the arrow is back at once.
void scr026_Food::endStroke()
{
    m_ePeelTarget = NONE;
    Set_Line(m_bTickle ? INST_IN : INST_OUT_IN_WAIT);
    if (m_bTickle) task_ModelWarning::EntryPlay(OBJ_BODY, {0.5f, 0, 0}, TICKLE_FRAMES);
}

void scr026_Food::Set_Init()
{
    const Ref<Object> face = m_objFaces[m_ePeelFace], peel = face->need("peel");
    face->need("whole")->setActive(false);
    peel->setActive(true);

    m_ePeelTarget = NONE;
    m_bStroke     = false;
    m_strips.clear();
    const auto strips = peel->children();
    for (const auto& row : PEEL_TBL) m_strips.push_back({.peel = strips[row.place], .height = LOCATER_TOP->position.y - row.lower});
}

// How far the finger is beside the strip's band. Until the middle strip is off, the middle belongs to it alone.
float scr026_Food::besideBand(eMG026_PEEL_NO strip, float x) const
{
    // Mirrored for the right, so one formula serves both sides. At x = 0.2 and a radius of 1, LEFT
    // is 0.12 away while the middle strip is on, and 0 once it is off.
    const float beside = x / FOOD_RADIUS * (strip == RIGHT || strip == RIGHT_MINI ? -1.f : 1.f);
    if (strip == CENTER) return std::max(std::abs(beside) - PEEL_ONE, 0.f);
    return std::max((m_strips[CENTER].isOff ? 0 : PEEL_ONE) - beside, 0.f);
}

// The nearest that can come off.
scr026_Food::eMG026_PEEL_NO scr026_Food::Get_PeelTouch(vec3 finger) const
{
    eMG026_PEEL_NO nearest = NONE;
    for (const auto strip : {CENTER, LEFT, RIGHT, LEFT_MINI, RIGHT_MINI}) {
        // Taking 2 from an outer strip's number gives its inner neighbour: LEFT_MINI needs CENTER
        // and LEFT gone, RIGHT_MINI needs CENTER and RIGHT.
        const bool isCovered = strip >= LEFT_MINI && !(m_strips[CENTER].isOff && m_strips[strip - 2].isOff);
        if (m_strips[strip].isOff || isCovered || besideBand(strip, finger.x) > PEEL_BESIDE) continue;
        if (nearest == NONE || besideBand(strip, finger.x) < besideBand(nearest, finger.x)) nearest = strip;
    }
    if (nearest == NONE) return NONE;

    const float height = m_strips[nearest].height;
    return finger.y < height && m_vec3Pos.y >= height ? nearest : NONE;
}

void scr026_Food::func_Anim(Strip& strip, float height)
{
    const float top = LOCATER_TOP->position.y, bottom = LOCATER_BOTTOM->position.y;
    const float per = std::clamp((top - height) / (top - bottom), 0.f, 1.f);
    if (per <= strip.per) return;

    // Each stroke is heard anew, and for as long as it peels.
    const float pitch = 1 + 0.08f * float(std::ranges::count(m_strips, true, &Strip::isOff));
    if (std::exchange(m_bHeard, true)) SoundManager::playSEoneShot(SE_PEELER, false, 1, pitch);
    else SoundManager::playSEOnePitch(SE_PEELER, pitch);

    if (!strip.curl) strip.curl = copy(RES_CURL, object);
    m_bTickle    = false;
    strip.per    = per;
    // To go on with this strip, a later stroke has to cross the new end, not the top.
    strip.height = height;

    const auto  slices = strip.peel->children();
    // The number of slices above the finger, over the food's full height. With ten slices and a
    // FOOD_HEIGHT of 1, a finger at 0.5 gives 2.5 and hides slices 0 to 2: one goes once the
    // finger is 0.3 into it.
    const float above  = (FOOD_HEIGHT - height) / (2 * FOOD_HEIGHT) * float(slices.size());
    for (int i = 0; i < std::ssize(slices); ++i) slices[i]->setActive(float(i) + 0.3f > above);

    strip.curl->position = middleOf(m_ePeelTarget, height);
    strip.curl->scale    = vec3(CURL_SIZE * (0.3f + 0.7f * std::min(per / PEEL_ANIM_MAX, 1.f)));
    strip.curl->angles   = {0, 90, 90};
    if (per >= PEEL_ANIM_MAX) takeOff(strip);
}

void scr026_Food::takeOff(Strip& strip)
{
    strip.isOff = true;
    strip.peel->setActive(false);
    m_ePeelTarget = NONE;
    ++m_iPeelNum;

    m_objLastCurl = strip.curl;
    SCR_EFF_KIRA->EntryPTLightEx(m_objLastCurl);
    // The curl joins the table first, as nextPlaceOnTable takes its number from the table's
    // children.
    m_objLastCurl->setParent(m_objTable);
    const auto fall = task_ModelCircleJump::Entry(m_objLastCurl, nextPlaceOnTable(), 4, JUMP_FRAMES, eCIRCLE_JUMP_DIR_U_Y, true);
    fall->SetRotate({0, randomFloat(0, 360), 0});
}

// Two heaps grow, one on each side of the arm.
vec3 scr026_Food::nextPlaceOnTable() const
{
    constexpr float GOLDEN_ANGLE = 137.5f, BESIDE = 11.5f, WIDTH = 4.5f, DEPTH = 4, RISE = 0.12f;

    // Odd numbers heap up on the positive side, even ones on the other, and the spiral starts
    // again after 20. Number 5 lies sqrt(5 / 20) = 0.5 of the way out and 0.6 up.
    const int   number = int(m_objTable->children().size());
    const float angle = GOLDEN_ANGLE * float(number), out = std::sqrt(float(number % 20) / 20);
    return {(number % 2 ? BESIDE : -BESIDE) + WIDTH * out * ktMath_Def::COS_DEG(angle), RISE * float(number),
            DEPTH * out * ktMath_Def::SIN_DEG(angle)};
}

void scr026_Food::Set_Line(INST_CHANGE_COMMAND when)
{
    constexpr float ABOVE = 2;

    // The enum's order is also the arrow's: outer strips come last, so it never points at one that
    // is still covered. With all strips off it is left as it is.
    const auto next = std::ranges::find(m_strips, false, &Strip::isOff);
    if (next == m_strips.end()) return;
    const auto strip = eMG026_PEEL_NO(next - m_strips.begin());
    m_scrMGLine->Line3D(object->toWorld(middleOf(strip, next->height) + vec3(0, ABOVE, 0)));
    m_scrMGLine->Change(when);
}

// ---- Turning

void scr026_Food::Set_Roll() { act(func_Roll()); }

Routine scr026_Food::func_Roll()
{
    turnTo(OBJ_BODY, {0, 90.f * float(m_ePeelFace), 0}, ROLL_FRAME / 60, Ease::SINE_IN_OUT);
    co_await frames(ROLL_FRAME);
}

// ---- The last strip of peel is a wig

void scr026_Food::Set_Smile() { act(func_Smile()); }

Routine scr026_Food::func_Smile()
{
    constexpr vec3 UPRIGHT{28, 0, 0};    // in the hand

    // As a child of object the curl is carried along by the tilt, and its goal can be given as a
    // place just below the food's top.
    m_objLastCurl->setParent(object);
    turnTo(object, UPRIGHT, JUMP_FRAMES / 60, Ease::SINE_IN_OUT);
    const auto leap = task_ModelCircleJump::Entry(m_objLastCurl, {0, 0.93f * FOOD_HEIGHT, 0}, 6, JUMP_FRAMES);
    leap->SetRotate({0, 0, 0});
    co_await until([leap] { return leap->IsEnd(); });
    leap->Release();
    OBJ_BODY->setActive(false);
    OBJ_SMILE->setActive(true);
    springBack(OBJ_SMILE, SQUASHED);
}
