#include "game/MG/MG233/MG233_Food.hpp"
#include "engine/content/Filled.hpp"
#include "game/Common/Yaji/MG_Line.hpp"
#include "game/Common/eff/eff_PT_Common.hpp"
#include "game/Common/eff/ktParticle.hpp"
#include "game/Common/tool/MG_IngredMove.hpp"
#include "game/MG/Common/MG_Grip.hpp"
#include "game/MG/Common/MG_Main.hpp"
#include "game/MG/Common/springBack.hpp"
#include "game/Sound/SoundManager.hpp"
#include "game/input/ktCommon.hpp"
#include "game/input/ktInput.hpp"
#include "game/input/ktInputLength.hpp"
#include "game/model/ktModel_CameraMain.hpp"
#include "game/model/ktModel_Matrix.hpp"
#include "game/model/ktMoveCamera.hpp"
#include "game/tasks/Counting.hpp"
#include "game/tasks/task_IngredIn.hpp"
#include "game/tasks/task_ModelCircleJump.hpp"

#include <glm/common.hpp>
#include <glm/geometric.hpp>

CONTENT(MG233_Food, TOOL_POS, positive(TOOL_TOUCH_MAX), SHAKE_FRAME, SHAKE_ROT, INGREDIENTS_HEIGHT, INGREDIENTS_PUT_RANGE, BOWL_POS_IN,
        BOWL_POS_OUT, BOWL_JUMP_HEIGHT, BOWL_JUMP_FRAME, BACK_HEIGHT, BACK_FRAME, FOLD_FRAME, ROLL_WAY, PIN_HEIGHT, PIN_FRAME,
        BASE_CAMERA_DATA, BOTTOM_COMMAND_CAMERA_DATA, AFTER_CAMERA_DATA, CAMERA_FRAME, OBJ_FLOUR, OBJ_INGREDIENTS, OBJ_LEAF, OBJ_ROLL,
        OBJ_PIN, filled(OBJ_FLAPS, 3), filled(LOCATER_LINE, 5));

namespace {

// How OBJ_FLAPS lie when they are folded, each on the one before.
constexpr struct {
    vec3  way;
    float height, thick;
} FOLD_TBL[] = {
    {{-1, 0, 0}, 3.6f, 2},    // near
    {{0, 0, 1}, 5.2f, 1},     // left
    {{0, 0, -1}, 6.8f, 1},    // right
};

}

Ref<MG233_Food> MG233_Food::Entry(Ref<Object> in_objParent, Template<MG233_Food> in_resModel, Ref<Object> in_objTool,
                                  Ref<Object> in_objBowl)
{
    const Ref<MG233_Food> food = copy(in_resModel, in_objParent);
    food->MAIN_CAMERA          = ktModel_CameraMain::Get_clsCamera();
    food->m_objTool            = in_objTool;
    food->m_objBowl            = in_objBowl;
    food->m_scrLineTouch       = MG_Line::EntryWithObject(in_objParent, MG_Line::Load(MG_LINE_PAT_TOUCH));
    food->m_scrLineDrag        = MG_Line::EntryWithObject(in_objParent, MG_Line::Load(MG_LINE_PAT_DRAG));
    food->m_scrLineDragPoint   = MG_Line::EntryWithObject(in_objParent, MG_Line::Load(MG_LINE_PAT_DRAG_POINT));
    food->m_vec3RollStart      = food->OBJ_ROLL->position;
    food->m_vec3PinPlace       = food->OBJ_PIN->position;
    for (const auto& speck : food->OBJ_FLOUR) speck->setActive(false);
    for (const auto& later : {food->OBJ_LEAF, food->OBJ_INGREDIENTS, food->OBJ_ROLL, food->OBJ_PIN}) later->setActive(false);
    return food;
}

void MG233_Food::Set_Start() { act(func_Start()); }
void MG233_Food::Set_Main() { act(func_Main()); }

void MG233_Food::Set_End()
{
    MG_Helper::Set_End();
    m_scrLineTouch->Change(INST_OUT);
    m_scrLineDrag->Change(INST_OUT);
    m_scrLineDragPoint->Change(INST_OUT);
    if (m_scrGrip) m_scrGrip->Release();
    if (m_eAnim == Anim::APPEAR) OBJ_INGREDIENTS->setActive(false);    // it was still carried
}

Routine MG233_Food::func_Start()
{
    SetNearCameraAnim(0);
    OBJ_LEAF->setActive(true);
    const auto drop = task_IngredIn::Entry(object);
    m_objTool->setActive(true);
    m_objTool->position = TOOL_POS;
    const auto hop      = MG_IngredMove::Entry(m_objTool, eINGRED_MOVE_MODE::IN);
    SoundManager::playSEone(SE::SE_MOYACHI_CHIGIRI_UGOKASU);
    co_await until([drop, hop] { return drop->isEnd() && hop->Get_End(); });
    drop->Release();
    hop->Release();
}

Routine MG233_Food::func_Main()
{
    co_await func_Flour();
    co_await func_Filling();
    for (const Anim fold : {Anim::UP, Anim::RIGHT, Anim::LEFT, Anim::ROLL}) co_await func_Pull(fold);
    co_await func_Pin();
}

// ---- Flour: each tap on the sieve leaves some

Routine MG233_Food::func_Flour()
{
    m_scrLineTouch->Line_MdlFollow(m_objTool, MG_LINE_PAT_TOUCH);
    run(this, func_Bob());
    while (!IsFloured()) {
        co_await playerTo([this] { return ktCommon::chkTPcellJust_Camera(m_objTool, MAIN_CAMERA); });
        int speck = specks();
        ++m_iCount;
        for (; speck < specks(); ++speck) {
            OBJ_FLOUR[speck]->setActive(true);
            springBack(OBJ_FLOUR[speck], vec3(0.1f));
        }
        run(this, func_Shake());
        co_await nextFrame();    // or the same touch would count again
    }
    m_scrLineTouch->Change(INST_OUT);
    MG_IngredMove::Entry(m_objTool, eINGRED_MOVE_MODE::OUT)->SetAutoKill();
    m_sneeze = run(this, func_Sneeze());
}

Routine MG233_Food::func_Bob()
{
    constexpr float HEIGHT = 0.7f, FRAMES = 70;
    for (float count = 0; !IsFloured(); co_await nextFrame()) {
        countRound(count, FRAMES);
        m_objTool->position.y = TOOL_POS.y + HEIGHT * fullWave(count / FRAMES);
    }
}

Routine MG233_Food::func_Shake()
{
    puff(1);
    SoundManager::playSEOnePitch(SE::SE_KONAFURUI, 1 + 0.5f * progress(float(m_iCount), float(TOOL_TOUCH_MAX)));
    for (float count = 0; !countTo(count, SHAKE_FRAME); co_await nextFrame())
        m_objTool->angles = {0, 0, SHAKE_ROT * fullWave(2 * count / SHAKE_FRAME)};
    m_objTool->angles = vec3(0);
}

// So much flour tickles.
Routine MG233_Food::func_Sneeze()
{
    constexpr float BREATH = 12, SNEEZE = 18, LIFT = 0.4f;

    for (float count = 0; !countTo(count, BREATH); co_await nextFrame()) lift(LIFT * count / BREATH);
    SoundManager::playSEone(SE::SE_CF1_KYOTSU_BOFUN);
    puff(2);
    springBack(OBJ_LEAF, SQUASHED);
    for (float count = 0; !countTo(count, SNEEZE); co_await nextFrame()) lift(LIFT * (1 - count / SNEEZE));
    lift(0);
}

void MG233_Food::lift(float share)
{
    for (int flap = 0; flap < std::ssize(OBJ_FLAPS); ++flap) OBJ_FLAPS[flap]->angles = 180 * share * FOLD_TBL[flap].way;
}

void MG233_Food::puff(float size)
{
    const auto cloud = ktParticle::Entry(eff_PT_Common::LoadParticle(eRES_EFF_PT::PT_smoke_12_00), OBJ_LEAF->worldPosition(), true);
    ktParticle::SetScaleAll(cloud, size);
}

// ---- The filling

Routine MG233_Food::func_Filling()
{
    const vec3 place = OBJ_INGREDIENTS->position;
    co_await func_Bowl(BOWL_POS_IN);
    while (true) {
        m_scrLineDrag->Line_MdlPosOfsRot_3D(m_objBowl, vec3(0, INGREDIENTS_HEIGHT, 0), MG_LINE_PAT_DRAG, OBJ_LEAF);
        co_await playerTo([this] { return ktCommon::chkTPcellJust_Camera(m_objBowl, MAIN_CAMERA); });
        m_scrLineDrag->Change(INST_OUT);
        m_scrLineDragPoint->Line360_MdlPos_3D(OBJ_LEAF, MG_LINE_PAT_DRAG_POINT, vec3(0));
        co_await func_Carry();
        m_scrLineDragPoint->Change(INST_OUT);
        if (Get_PutIngred()) break;
        co_await func_Back();
    }
    m_sneeze.stop();
    lift(0);
    OBJ_INGREDIENTS->position = place;
    springBack(OBJ_INGREDIENTS, SQUASHED);
    SoundManager::playSEone(SE::SE_JYOUCHU_SOZAI_OKU);
    ktMoveCamera::Entry_Kill(MAIN_CAMERA, BOTTOM_COMMAND_CAMERA_DATA, BOWL_JUMP_FRAME);
    co_await func_Bowl(BOWL_POS_OUT);
}

Routine MG233_Food::func_Bowl(vec3 place)
{
    SoundManager::playSEone(SE::SE_MOYACHI_CHIGIRI_UGOKASU);
    const auto hop = task_ModelCircleJump::Entry(m_objBowl, place, BOWL_JUMP_HEIGHT, BOWL_JUMP_FRAME);
    co_await until([hop] { return hop->IsEnd(); });
    hop->Release();
}

Routine MG233_Food::func_Carry()
{
    OBJ_INGREDIENTS->setActive(true);
    springBack(OBJ_INGREDIENTS, SWOLLEN);
    SoundManager::playSEone(SE::SE_1ST_FINGER_TEST);
    co_await playerTo([this] {
        if (!ktInput::IsTpDat(0)) return !MG_Main::isTimeUp();    // then no finger is felt, but nothing has been let go
        OBJ_INGREDIENTS->setWorldPosition(MG_Main::touchedAt(object->worldPosition() + vec3(0, INGREDIENTS_HEIGHT, 0)));
        return false;
    });
}

// As the screen shows it.
bool MG233_Food::Get_PutIngred() const
{
    const vec3 way = ktModel_Matrix::Get_ScreenTranse(OBJ_INGREDIENTS, true) - ktModel_Matrix::Get_ScreenTranse(OBJ_LEAF, true);
    return glm::length(vec2(way)) < ktInputLength::ConvF(INGREDIENTS_PUT_RANGE);
}

Routine MG233_Food::func_Back()
{
    SoundManager::playSEone(SE::SE_CF1_KYOTSU_SCROLL_IDO);
    const auto hop = task_ModelCircleJump::Entry(OBJ_INGREDIENTS, object->toLocal(m_objBowl->worldPosition()), BACK_HEIGHT, BACK_FRAME);
    hop->SetRotate({0, 0, 360});
    co_await until([hop] { return hop->IsEnd(); });
    hop->Release();
    OBJ_INGREDIENTS->angles = vec3(0);
    OBJ_INGREDIENTS->setActive(false);
    springBack(m_objBowl, SQUASHED);
}

// ---- Folding, rolling and pinning

Routine MG233_Food::func_Pull(Anim anim)
{
    constexpr float ROT[] = {0, 90, 0, 180, 90, 270};    // degrees on the screen, by eMG233_FOOD_ANIM

    m_eAnim = anim;
    co_await playerTo([] { return !ktInput::IsTpDat(0); });    // each fold needs a touch of its own
    m_scrGrip = MG_Grip::Entry(LOCATER_LINE.at(int(anim) - 1), MG_LINE_PAT_YAJI_S, ROT[int(anim)]);
    m_scrGrip->holdBy(object);
    co_await pullThrough(
        m_scrGrip, FOLD_FRAME, [this, anim](float share) { pose(anim, share); },
        [this, anim] {
            const SE se = anim == Anim::PIN ? SE::SE_TOKOROTEN_LEVER_OSU : SE::SE_KYOTSU_KOSURI_ARAI;
            SoundManager::playSEOnePitch(se, 1 + 0.1f * float(anim));
            if (anim != Anim::PIN) SetNearCameraAnim(int(anim));
        });
    springBack(object, {1.08f, 0.85f, 1.08f});
}

void MG233_Food::SetNearCameraAnim(int in_No)
{
    const float             share = float(in_No) / float(Anim::ROLL);
    const MOVE_CAMERA_PARA &far = BASE_CAMERA_DATA, &near = AFTER_CAMERA_DATA;
    ktMoveCamera::Entry_Kill(MAIN_CAMERA,
                             {glm::mix(far.m_fDistance, near.m_fDistance, share), glm::mix(far.m_Vec3Pos, near.m_Vec3Pos, share),
                              glm::mix(far.m_Vec3Rot, near.m_Vec3Rot, share)},
                             CAMERA_FRAME);
}

void MG233_Food::pose(Anim anim, float share)
{
    switch (anim) {
    case Anim::UP:
    case Anim::RIGHT:
    case Anim::LEFT: fold(int(anim) - 1, share); break;
    case Anim::ROLL:
        OBJ_LEAF->setActive(share == 0);
        OBJ_INGREDIENTS->setActive(share == 0);
        OBJ_ROLL->setActive(share > 0);
        OBJ_ROLL->position = m_vec3RollStart + ROLL_WAY * share;
        OBJ_ROLL->angles   = {-360 * share, 0, 0};
        break;
    default: OBJ_PIN->position = m_vec3PinPlace + vec3(0, PIN_HEIGHT * (1 - share), 0);
    }
}

// The flap swells and rises while it turns, so that it lies on the filling like a blanket. The later one lies on top.
void MG233_Food::fold(int flap, float share)
{
    const Ref<Object> part = OBJ_FLAPS[flap];
    part->angles           = 180 * share * FOLD_TBL[flap].way;
    part->position.y       = share * FOLD_TBL[flap].height;
    part->scale.y          = glm::mix(1.f, FOLD_TBL[flap].thick, share);
    for (const auto& speck : OBJ_FLOUR)
        if (share > 0.5f && speck->parent() == part) speck->setActive(false);
    if (flap > 0) tuck(flap - 1, share);
}

// The sides take the ends of the near flap with them.
void MG233_Food::tuck(int side, float share)
{
    constexpr float TUCK = 0.22f, HALF_WIDTH = 7.5f, SHORTER = 0.15f;

    m_fTucked[side]              = share;
    OBJ_FLAPS[1 + side]->scale.z = 1 - SHORTER * share;
    OBJ_FLAPS[0]->scale.x        = 1 - TUCK * (m_fTucked[0] + m_fTucked[1]);
    OBJ_FLAPS[0]->position.x     = -TUCK * HALF_WIDTH * (m_fTucked[0] - m_fTucked[1]);
}

// It comes down as far as the roll, and waits for the finger.
Routine MG233_Food::func_Pin()
{
    OBJ_PIN->setActive(true);
    for (float count = 0; !countTo(count, PIN_FRAME); co_await nextFrame()) pose(Anim::PIN, -2 * (1 - count / PIN_FRAME));
    co_await func_Pull(Anim::PIN);
}
