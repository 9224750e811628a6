/*
 * Turns flicks into flying pieces and counts those that land on the pizza. func_Input waits for a
 * flick, Set_Food throws a piece, and the piece itself reports back through Set_PulsCount or
 * Set_Miss. In the air it hangs on m_objFlying, and both reports move it to another parent.
 * Set_StartInput has to come before Set_EndInput, as it makes what the other one releases.
 */
#include "game/MG/MG039/scr039_Floor.hpp"

#include "engine/look/Camera.hpp"
#include "game/Common/Yaji/MG_Line.hpp"
#include "game/Common/eff/eff_PT_Common.hpp"
#include "game/Common/eff/eff_PT_LightEx.hpp"
#include "game/Common/eff/eff_PT_ox.hpp"
#include "game/Common/tool/tool_pizza_01.hpp"
#include "game/MG/Common/MG_Main.hpp"
#include "game/MG/Common/markBelow.hpp"
#include "game/MG/Common/springBack.hpp"
#include "game/MG/MG039/scr039_Food.hpp"
#include "game/Sound/SoundManager.hpp"
#include "game/input/ktTouchCheck_Direction.hpp"
#include "game/model/ktMath_Def.hpp"
#include "game/model/ktScreenUtil.hpp"
#include "game/tasks/task_ModelScaleEffect.hpp"

CONTENT(scr039_Floor, INPUT_ROT_MIN, INPUT_ROT_MAX, FORCE_JUMP_FORCE, FORCE_JUMP_HEIGHT, HIT_RANGE, RES_FOOD, LOCATER_INPUT, LOCATER_FOODS,
        OBJ_EYES);

void scr039_Floor::Set_StartInput(Ref<Camera> camera, Ref<tool_pizza_01> pizza)
{
    MAIN_CAMERA     = camera;
    m_scrToolPizza  = pizza;
    // Destroying this one object in Set_EndInput clears the pieces that are still in the air.
    m_objFlying     = newObject("Flying", object->parent());
    m_scrPtLight    = copy(eff_PT_Common::LoadCustomEffect(eRES_EFF_CUSTOM_EFFECT::pPT_LightEx), object)->need<eff_PT_LightEx>();
    m_scrMGLine_Spd = MG_Line::EntryWithObject(object, MG_Line::Load(MG_LINE_PAT_SPEED));
    m_scrTouchDire  = ktTouchCheck_Direction::Entry(LOCATER_INPUT, camera, INPUT_ROT_MIN, INPUT_ROT_MAX);
    m_scrTouchDire->Set_Line(m_scrMGLine_Spd);
    act(func_Input());
}

void scr039_Floor::Set_EndInput()
{
    Set_End();
    m_scrTouchDire->Release();
    destroy(m_objFlying);
}

// The arrow follows the pizza.
void scr039_Floor::frame()
{
    // Before Set_StartInput there is no arrow yet.
    if (m_scrMGLine_Spd && m_scrMGLine_Spd->getLineStatus() == INST_IN)
        m_scrMGLine_Spd->Rot(LOCATER_INPUT->worldPosition(), m_scrToolPizza->object->worldPosition(), eMATH_PLANE_DEF::eMATH_PLANE_XZ);
}

// ---- Throwing

Routine scr039_Floor::func_Input()
{
    while (true) {
        co_await playerTo([this] { return IsMiss() || m_scrTouchDire->IsInput(); });
        if (IsMiss()) co_await func_Miss();
        // Asked again after a miss, since a flick may have ended meanwhile. Reset follows in
        // either case, so one flick throws one piece.
        if (m_scrTouchDire->IsInput()) Set_Food();
        m_scrTouchDire->Reset();
    }
}

// Nobody throws while all look after the piece that is lost. A finger that is still on its way at the end throws at once.
Routine scr039_Floor::func_Miss()
{
    m_scrMGLine_Spd->Change(INST_OUT);
    // Nothing in this class empties m_scrEffGusha, so this waits until the effect itself is gone.
    co_await until([this] { return !IsMiss(); });
}

// The way the finger went.
void scr039_Floor::Set_Food()
{
    constexpr float THROWN = 0.6f;    // of the force

    // The force of 48 is used as a speed: a flick at 90 degrees becomes 270 and gives (0, 20,
    // -48), one at 45 about (-34, 20, -34).
    const float angle = m_scrTouchDire->Get_Rot() + 180, force = THROWN * FORCE_JUMP_FORCE;
    const vec3  velocity(force * ktMath_Def::COS_DEG(angle), FORCE_JUMP_HEIGHT, force * ktMath_Def::SIN_DEG(angle));
    // The piece asks for its floor and pizza in its physics step, so it gets them at once.
    scr039_Food::Entry(RES_FOOD, m_objFlying, startPlace(), velocity)->Set_Script(this, m_scrToolPizza->object);

    task_ModelScaleEffect::Entry(LOCATER_FOODS, task_ModelScaleEffect::FRAME_DEF, {1, 0.8f, 1});
    SoundManager::playSEone(SE::SE_SURIOROSU1);
}

// Where the finger began, but never beside the bowl.
vec3 scr039_Floor::startPlace() const
{
    const vec3  finger = m_scrTouchDire->Get_PosStart(), middle = LOCATER_INPUT->worldPosition();
    const vec3  away = ktScreenUtil::ktGetPointOfWorld(MAIN_CAMERA, finger.x, finger.y, middle).m_vec3HitPosition - middle;
    const float far  = glm::length(away);
    // A finger 10 away is pulled back to 7 on the same line. Nearer ones are kept without
    // dividing, so one right in the middle does no harm.
    return middle + (far > HIT_RANGE ? away * (HIT_RANGE / far) : away);
}

// ---- What becomes of a piece

bool scr039_Floor::Get_HitFloor(vec3 place) const
{
    const vec3 away = place - LOCATER_INPUT->worldPosition();
    // A piece level with the middle does not count yet; it has to be below.
    return away.y < 0 && glm::length(vec2(away.x, away.z)) <= HIT_RANGE;
}

void scr039_Floor::Set_PulsCount(Ref<scr039_Food> food)
{
    constexpr vec3 FLATTENED{1.08f, 0.85f, 1.08f};

    ++m_iOnCount;
    // The heap shrinks from its last child: of 30, the first hit hides child 29 and the thirtieth
    // child 0. They are hidden, not destroyed, as the sum needs their full number. Hits beyond
    // that hide nothing.
    if (const int left = LOCATER_FOODS->childCount() - m_iOnCount; left >= 0) LOCATER_FOODS->childAt(left)->setActive(false);
    m_scrToolPizza->Set_Parent(food->object);
    // This comes after Set_Parent, because it asks for the place of the piece's new parent.
    openEye(food->object->parent()->worldPosition());
    food->object->scale = FLATTENED;
    task_ModelScaleEffect::Entry(food->object);
    task_ModelScaleEffect::Entry(m_scrToolPizza->object);
    m_scrPtLight->EntryPTLightEx(m_scrToolPizza->object, vec3(lowerEdge(m_scrToolPizza->object), 0));
    SoundManager::playSEOnePitch(SE::SE_1ST_FINGER_TEST, _GameMainCommon::climb());
}

void scr039_Floor::openEye(vec3 place)
{
    constexpr float NEAR = 1.5f;

    for (const Ref<Object>& eye : OBJ_EYES) {
        const vec3 way = eye->worldPosition() - place;
        // Height is left out, so a pupil above the piece is found too.
        if (glm::length(vec2(way.x, way.z)) > NEAR) continue;
        eye->setActive(true);
        springBack(eye, vec3(0.1f));
    }
}

void scr039_Floor::Set_Miss(Ref<scr039_Food> food)
{
    // It has to leave m_objFlying, or Set_EndInput would remove it with the pieces in the air.
    food->object->setParent(object->parent());
    SoundManager::playSEone(SE::SE_CF1_KYOTSU_BOFUN);
    // A second miss during the first makes its sound but sets no new marks.
    if (IsMiss()) return;

    MG_Main::markWrong(food->object)->SetAppMode(_EFF_PT_OX_APP_DEF::_EFF_PT_OX_APP_PT);    // the thief stays in view
    m_scrEffGusha = MG_Main::markMishap(LOCATER_INPUT);
}
