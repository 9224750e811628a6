/*
 * Shows the food being chopped, from the pieces that hop in to the heap that jumps at the end.
 * Entry must come first, since it hides the parts and records the sizes that chopping scales from.
 * func_Start then lands the pieces, Set_Chop moves through the looks and reports the share done,
 * and func_Leap closes with a jump that depends on the time counted between the first and last
 * chop.
 */
#include "game/MG/MG025/scr025_Food.hpp"
#include "engine/content/Filled.hpp"
#include "engine/look/Renderer.hpp"
#include "game/Common/eff/ktParticle.hpp"
#include "game/Common/tool/MG_IngredMove.hpp"
#include "game/MG/Common/_GameMainCommon.hpp"
#include "game/MG/frames/pourIn.hpp"
#include "game/Sound/SoundManager.hpp"
#include "game/core/ktSysDef.hpp"
#include "game/tasks/Counting.hpp"
#include "game/tasks/task_CellFade.hpp"
#include "game/tasks/task_ModelCircleJump.hpp"
#include "game/tasks/task_ModelScaleEffect.hpp"

CONTENT(scr025_Food, positive(CHOP_MAX), CHOP_FRAME, SLOW_FRAME, CHOP_EFF_SCALE, FIRST_IN_WAIT_CNT, EFF_FOOD_OFS, EFF_FADE_FRAME,
        FIRST_SIZE, LAST_SIZE, RES_PIECE, filled(RES_MODEL), RES_EFF_FOOD);

Ref<scr025_Food> scr025_Food::Entry(Ref<Object> in_objParent, Template<scr025_Food> in_res)
{
    const Ref<scr025_Food> food = copy(in_res, in_objParent);
    for (const auto& piece : food->RES_PIECE) piece->setActive(false);
    // The sizes are stored in the order of RES_MODEL, before anything scales the looks, so that
    // Set_Model can work from the original size and its factors don't add up.
    for (const auto& look : food->RES_MODEL) {
        look->setActive(false);
        food->m_vec3Size.push_back(look->scale);
    }
    // Without pieces the first look hops in as the only piece, so RES_MODEL must not be empty.
    // Setting m_iLook to 0 marks it as already showing; otherwise the first chop would fade it out
    // as a piece while switching it on as a look.
    if (food->RES_PIECE.empty()) {
        food->RES_PIECE = {food->RES_MODEL.front()};
        food->m_iLook   = 0;
    }
    return food;
}

// ---- The pieces come in from behind, each one before the last has landed

Routine scr025_Food::func_Start()
{
    for (int number = 0; number < std::ssize(RES_PIECE); ++number) {
        RES_PIECE[number]->setActive(true);
        // Each landing runs beside this loop, so the next piece can set off while the last is
        // still in the air. That is why the end is found by counting landings.
        run(this, land(RES_PIECE[number]));
        nameLater(number);    // they come faster than one can read
        co_await frames(FIRST_IN_WAIT_CNT);
    }
    co_await until([this] { return m_iLanded == std::ssize(RES_PIECE); });
}

Routine scr025_Food::land(Ref<Object> piece)
{
    SoundManager::playSEone(SE::SE_KYOTSU_TOBUOTO_HANYOU);
    const auto hop = MG_IngredMove::Entry(piece, eINGRED_MOVE_MODE::IN_Z);
    co_await until([hop] { return hop->Get_End(); });
    hop->Release();

    task_ModelScaleEffect::Entry(piece);
    ktParticle::Entry(eff_PT_Common::LoadParticle(eRES_EFF_PT::PT_smoke_12_00), piece->worldPosition(), true);
    SoundManager::playSEone(SE::SE_CF1_KYOTSU_BOFUN);
    ++m_iLanded;
}

// ---- Chopping

void scr025_Food::frame()
{
    // The clock stands still before the first chop and after the last, so a late first tap doesn't
    // count as slow chopping.
    if (m_iChopNo > 0 && m_iChopNo < CHOP_MAX) m_fCount += ktSysDef::ktCOUNT_UP();
}

float scr025_Food::Set_Chop()
{
    // The chop is counted before the division, so chop 30 of 30 gives exactly 1, which picks the
    // final sound and fills the meter.
    const float done = float(++m_iChopNo) / float(CHOP_MAX);
    Set_Model(done);
    task_ModelScaleEffect::Entry(object, CHOP_FRAME, CHOP_EFF_SCALE);
    ktParticle::Entry(eff_PT_Common::LoadParticle(RES_EFF_FOOD), object->worldPosition() + EFF_FOOD_OFS, true);
    SoundManager::playSEOnePitch(done < 1 ? SE::SE_TAP_GIRI_KATAIMONO : SE::SE_BUNNKATSU_GIRI_KATAIMONO, _GameMainCommon::climb());
    return done;
}

// The first chop goes into the whole pieces. From then on the looks share the rest among them, at most one more with each chop, and each
// one settles as it is chopped.
void scr025_Food::Set_Model(float done)
{
    // With 3 looks, half the chops give 1.5: look 1, halfway between its first and last size. The
    // cap at 0.999 turns the last chop into 2.997, so the index stays at 2 and not one past the
    // end.
    const float looks = std::min(done, 0.999f) * float(RES_MODEL.size());
    const int   look  = std::min(int(looks), m_iLook + 1);
    if (look != m_iLook) {
        // The fade must come before m_iLook changes, because Set_FadeModel reads it to find what
        // is still showing.
        Set_FadeModel();
        m_iLook = look;
        RES_MODEL[look]->setActive(true);
    }
    RES_MODEL[look]->scale = m_vec3Size[look] * glm::mix(FIRST_SIZE, LAST_SIZE, progress(looks - float(look), 1));
}

void scr025_Food::Set_FadeModel()
{
    const auto fadeOut = [this](Ref<Object> old) {
        task_CellFade::EntryTask_Kill(old, eCELLFADE_TYPE::ALPHA, eCELLFADE_MODE::OUT, EFF_FADE_FRAME, 1, 1, 0, true, true);
    };
    if (m_iLook >= 0) fadeOut(RES_MODEL[m_iLook]);
    else
        for (const auto& piece : RES_PIECE) fadeOut(piece);
}

// Whoever chopped fast sees it vanish for a moment.
Routine scr025_Food::func_Leap()
{
    constexpr float HEIGHT = 12, HIGHEST = 50, FRAMES = 30, LONGEST = 50;

    // Takes the average time of a chop and places it between CHOP_FRAME and SLOW_FRAME. With the
    // default values, 15 frames a chop is halfway, which gives a leap 31 high that lasts 40
    // frames.
    const float slow = progress(m_fCount / float(CHOP_MAX) - CHOP_FRAME, SLOW_FRAME - CHOP_FRAME);
    const auto  leap =
        task_ModelCircleJump::Entry(object, object->position, glm::mix(HIGHEST, HEIGHT, slow), glm::mix(LONGEST, FRAMES, slow));
    leap->SetRotate({0, 360, 0});
    SoundManager::playSEone(SE::SE_EVENT_HSJ_JUMP);
    co_await until([leap] { return leap->IsEnd(); });
    leap->Release();
    object->angles = vec3(0);
    task_ModelScaleEffect::Entry(object);
    SoundManager::playSEone(SE::SE_CF1_KYOTSU_BOFUN);
}
