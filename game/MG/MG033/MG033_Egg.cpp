/*
 * Runs the shelling of CLEAR_MAX eggs as nested routines: play waits for shell to bare an egg,
 * counts it, moves it aside and brings in the next, while shell waits for a tap and then for knock
 * to answer it. s_Model is the egg at hand; makeRoom also puts it into s_Bare, so a new one must
 * be made before shell runs again.
 */
#include "game/MG/MG033/MG033_Egg.hpp"
#include "engine/content/Filled.hpp"
#include "game/Common/Yaji/MG_Line.hpp"
#include "game/Common/eff/eff_EF_touch_00.hpp"
#include "game/Common/eff/eff_PT_CircleKira.hpp"
#include "game/Common/eff/eff_PT_Common.hpp"
#include "game/Common/tool/MG_IngredMove.hpp"
#include "game/MG/Common/MG_IngredName.hpp"
#include "game/MG/Common/inTurn.hpp"
#include "game/MG/MG033/MG033_00.hpp"
#include "game/Sound/SoundManager.hpp"
#include "game/core/ktSysDef.hpp"
#include "game/model/ktMoveCamera.hpp"
#include "game/tasks/Counting.hpp"
#include "game/tasks/task_ModelCircleJump.hpp"

CONTENT(MG033_Egg, inherited<MG_RoutineMain>, SHAKE_CNT, SHAKE_LEN, ShakeCnt, END_WAIT_TIME, LAST_WAIT_CNT, EFF_C_KIRA_SIZE, EFF_C_KIRA_POS,
        EFF_C_KIRA_FRAME, EFF_C_KIRA_MAX, END_CAMERA_DATA, END_CAMERA_CNT, p_Obj, p_EggPos, filled(p_BarePos));

// ---- Before the play

void MG033_Egg::Load()
{
    loadGuide(MG_LINE_PAT_TOUCH);
    pPowder_11_00 = eff_PT_Common::LoadParticle(eRES_EFF_PT::PT_powder_11_00);
    pPowder_11_01 = eff_PT_Common::LoadParticle(eRES_EFF_PT::PT_powder_11_01);
    pTouch        = eff_PT_Common::LoadCustomEffect(eRES_EFF_CUSTOM_EFFECT::pPT_EF_touch_00);
}

void MG033_Egg::InitSet()
{
    constexpr float KITCHEN_SIZE = 0.7f;

    s_Model                 = copy(p_Obj, p_EggPos);
    const Ref<Object> plate = m_objMainParent->need("plate");
    claimItem(foodItem(0), {s_Model->object, plate}, plate->worldPosition(), vec3(0), vec3(1 / KITCHEN_SIZE));
    setQuota(CLEAR_MAX);
}

Routine MG033_Egg::opening()
{
    s_Model->flinch();
    MG_IngredName::SetIngredName_RecpeTbl();
    co_return;
}

// ---- The play

Routine MG033_Egg::play()
{
    constexpr vec2 BESIDE{190, 130};    // pixels, so that its face is seen

    showGuide();
    s_YajiData->Change(INST_IN);    // the first time at once
    while (true) {
        co_await shell();

        ++s_ClearNum;
        MG_Count::plusMgCnt();
        markRight(s_Model->object, BESIDE);
        const auto twinkles   = sparkle(EFF_C_KIRA_SIZE, EFF_C_KIRA_POS);
        twinkles->m_fMaxFrame = EFF_C_KIRA_FRAME;
        twinkles->m_iMaxApp   = EFF_C_KIRA_MAX;
        // The last egg stays where it is: it never enters s_Bare, and its pieces are swept after
        // the loop instead of in makeRoom.
        if (s_ClearNum >= CLEAR_MAX) break;

        co_await frames(END_WAIT_TIME);
        makeRoom();
        s_Model         = copy(p_Obj, p_EggPos);
        const auto next = MG_IngredMove::Entry(s_Model->object, eINGRED_MOVE_MODE::IN);
        // Taps are not read until the egg has arrived, for shell starts again only after this.
        co_await until([next] { return next->Get_End(); });
        next->Release();
        s_Model->flinch();
        showGuide();
    }
    s_Model->sweepUp();
    ktMoveCamera::Entry_Kill(p_Camera, END_CAMERA_DATA, END_CAMERA_CNT);
    co_await frames(END_CAMERA_CNT);
    for (const Ref<MG033_00>& bare : s_Bare) bare->flinch();
    co_await frames(LAST_WAIT_CNT);
}

Routine MG033_Egg::shell()
{
    int piece = -1;
    while (!s_Model->isBare()) {
        // The condition also stores the piece, which knock uses once the wait is over.
        co_await playerTo([&] { return (piece = s_Model->touched()) >= 0; });
        co_await knock(piece);
        co_await nextFrame();    // even if it doesn't shake, each tap counts once
    }
}

Routine MG033_Egg::knock(int piece)
{
    eff_EF_touch_00::SetInit(pTouch, 0);
    s_YajiData->Change(INST_OUT);
    const vec3 place = s_Model->piece(piece)->worldPosition();
    const bool isOff = s_Model->knock(piece);
    eff_PT_Common::Entry(isOff ? pPowder_11_01 : pPowder_11_00,
                         isOff ? _eEFF_PT_COMMON_DEF::_POWDER_11_01 : _eEFF_PT_COMMON_DEF::_POWDER_11_00, _eEFF_PT_COMMON_PAT::_DEFAULT, {},
                         place);
    // The pitch climbs with the least grown crack of the piece: 4 of 8 is a looseness of 0.5, so
    // 1.25.
    if (isOff) SoundManager::playSEone(SE::SE_TAMAGO_KAWAMUKI_MUKERU);
    else SoundManager::playSEOnePitch(SE::SE_TAMAGO_KAWAMUKI_HIBI, 1 + 0.5f * s_Model->looseness(piece));

    s_Model->flinch();
    for (const Ref<MG033_00>& bare : s_Bare) bare->flinch();
    // shell waits for all of this, so a tap that falls into the shaking is not read. With ShakeCnt
    // at 0 no frame passes here.
    for (int shake = 0; shake < ShakeCnt; ++shake)
        for (float count = 0; !countTo(count, 2 * SHAKE_CNT); co_await nextFrame())
            s_Model->object->position.z = SHAKE_LEN * halfWave(progress(count, 2 * SHAKE_CNT));
    s_Model->object->position.z = 0;
    showGuide();
}

void MG033_Egg::showGuide()
{
    // A bare egg has no next piece, so after its last knock the line stays out.
    if (const int piece = s_Model->nextToTap(); piece >= 0) s_YajiData->LineWait_MdlPos(s_Model->piece(piece), MG_LINE_PAT_TOUCH);
}

void MG033_Egg::makeRoom()
{
    constexpr float HEIGHT = 2, FRAMES = 30;

    // The pieces hang on the egg's parent, not on the egg, and would stay behind when it leaves.
    s_Model->sweepUp();
    // The size is read before the push_back below, so the first egg asks for place 0.
    const Ref<Object> place = inTurn(p_BarePos, s_Bare.size());
    s_Model->object->setParent(place);
    // Zero is the middle of the new parent, so setParent has to come first.
    task_ModelCircleJump::Entry(s_Model->object, vec3(0), HEIGHT, FRAMES, eCIRCLE_JUMP_DIR_U_Y, true);
    SoundManager::playSEone(SE::SE_EVENT_HSJ_JUMP);
    s_Bare.push_back(s_Model);
}
