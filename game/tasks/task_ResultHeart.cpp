/*
 * Plays a verdict as a chain of steps: frame() runs one step a call, and that step picks the next
 * through begin(), which also clears the counter all waits share. m_iCnt first walks the bases as
 * they drop, then starts again at 0 and walks the earned hearts.
 */
#include "game/tasks/task_ResultHeart.hpp"
#include "engine/content/Filled.hpp"
#include "game/Sound/SoundManager.hpp"
#include "game/gameflow/zefaGameDef.hpp"
#include "game/model/Common/Screen/ktSprite.hpp"
#include "game/tasks/Counting.hpp"
#include "game/tasks/task_CellFade.hpp"
#include "game/tasks/task_ModelCircleJump.hpp"

CONTENT(task_ResultHeart, filled(m_prefab_Star_Big_Array, 3), m_objStarBigBase_Oya, filled(m_objStarBigBase_Array, 3));

namespace {

enum : int { HEART = 1, LIGHT = 2 };

int heartsFor(RESULT_PAPA verdict)
{
    switch (verdict) {
    case RESULT_PAPA::BAD: return 1;
    case RESULT_PAPA::NORMAL: return 2;
    case RESULT_PAPA::GOOD: return 3;
    // No hearts: the bases still drop in, then showHeart() and nextHeart() lead straight to
    // RESTING.
    default: return 0;
    }
}

void fade(Ref<Object> picture, eCELLFADE_MODE mode, SE sound)
{
    task_CellFade::EntryTask_Kill(picture, eCELLFADE_TYPE::ALPHA, mode, task_ResultHeart::FRAME_STARBIG_IN);
    SoundManager::playSE(sound);
}

void glide(Ref<Object> thing, vec3 place)
{
    task_ModelCircleJump::Entry(thing, place, 0, task_ResultHeart::FRAME_STARBASE_IN, eCIRCLE_JUMP_DIR_U_Y, true, true);
}

}

Ref<task_ResultHeart> task_ResultHeart::Entry(Ref<Object> objPrefab, Ref<Object> objOya, vec3 vec3Pos, RESULT_PAPA eResult)
{
    const auto hearts     = copy(objPrefab, objOya, vec3Pos)->need<task_ResultHeart>();
    hearts->object->scale = vec3(1);
    hearts->m_iMax        = heartsFor(eResult);
    return hearts;
}

void task_ResultHeart::frame()
{
    switch (m_iProc) {
    case START: begin(DROP_BASE); break;
    case DROP_BASE: dropBase(); break;

    case WAIT_BASE:
        if (countTo(m_fFrame, FRAME_STARBASE_IN)) nextBase();
        break;

    case SHOW_HEART: showHeart(); break;

    case WAIT_HEART:
        if (!countPast(m_fFrame, FRAME_STARBIG_IN)) break;
        // The light is remembered because two later steps fade it out and destroy it; the heart
        // stays on its base.
        m_objStarBigLight = put(LIGHT, VEC_POS_STARLIGHT_POS);
        fade(m_objStarBigLight, eCELLFADE_MODE::IN, SE::MGCOM_JINGLE_BOUNS);
        begin(WAIT_LIGHT);
        break;

    case WAIT_LIGHT:
        if (!countPast(m_fFrame, FRAME_STARBIG_IN)) break;
        fade(m_objStarBigLight, eCELLFADE_MODE::OUT, SE::MGCOM_KIRAKIRA);
        begin(WAIT_DARK);
        break;

    case WAIT_DARK:
        if (!countPast(m_fFrame, FRAME_STARBIG_IN)) break;
        destroy(m_objStarBigLight);
        begin(WAIT_AFTER);
        break;

    case WAIT_AFTER:
        if (countPast(m_fFrame, FRAME_STAR_WAIT)) begin(NEXT_HEART);
        break;

    case NEXT_HEART: nextHeart(); break;

    case WAIT_NEXT:
        if (countTo(m_fFrame, FRAME_STARBIG_WAIT)) begin(SHOW_HEART);
        break;

    // SetAnimOut jumps here from any step without clearing the counter. This step does not read
    // it, and begin() clears it before the wait.
    case LEAVE:
        glide(m_objStarBigBase_Oya, VEC_POS_STAR_OUT);
        begin(WAIT_LEAVE);
        break;

    case WAIT_LEAVE:
        if (countTo(m_fFrame, FRAME_STARBASE_IN)) begin(RESTING);
        break;
    }
}

void task_ResultHeart::begin(int step)
{
    m_fFrame = 0;
    m_iProc  = step;
}

void task_ResultHeart::dropBase()
{
    const Ref<Object> base = m_objStarBigBase_Array[m_iCnt];
    // Only y changes, so each base keeps its own column.
    glide(base, {base->position.x, 0, base->position.z});
    SoundManager::playSE(SE::SE_JYOUCHU_ZEFA_ARAWARERU);
    begin(WAIT_BASE);
}

void task_ResultHeart::nextBase()
{
    // With three bases, 1 and 2 drop another one. 3 ends the drops, and the count goes back to 0
    // for the hearts.
    if (++m_iCnt < int(m_objStarBigBase_Array.size())) {
        begin(DROP_BASE);
    } else {
        m_iCnt = 0;
        begin(SHOW_HEART);
    }
}

void task_ResultHeart::showHeart()
{
    // NEXT_HEART is set first so that both early returns lead on to it; only a heart that fades in
    // replaces it with a wait. A skipped one is simply put there, with no fade, sound or light.
    begin(NEXT_HEART);
    if (m_iMax == 0) return;

    const Ref<Object> heart = put(HEART, VEC_POS_STAR_POS);
    if (m_bSkipProc) return;

    fade(heart, eCELLFADE_MODE::IN, SE::GARDEN_RAINBOW);
    begin(WAIT_HEART);
}

void task_ResultHeart::nextHeart()
{
    // With m_iMax at 2, the count 1 brings another heart and 2 rests. Skipping leaves out
    // WAIT_NEXT, so a heart then takes two frames.
    if (++m_iCnt >= m_iMax) begin(RESTING);
    else begin(m_bSkipProc ? SHOW_HEART : WAIT_NEXT);
}

Ref<Object> task_ResultHeart::put(int sprite, vec3 place)
{
    const Ref<Object> picture = ktSprite::EntrySprite(m_prefab_Star_Big_Array, sprite);
    picture->moveInto(m_objStarBigBase_Array[m_iCnt]);
    // Set after the move, so that the place counts from the base.
    picture->position = place;
    return picture;
}
