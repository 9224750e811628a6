/*
 * Shows a row and lights its earned stars one by one: the star fades in, then a light over it,
 * then the light goes while the place sways. Both public entries turn their result into a number
 * of stars and meet in entry(). After that frame() runs one step a call, and begin() clears the
 * counter that the waits share.
 */
#include "game/tasks/task_ResultStar.hpp"
#include "engine/content/Filled.hpp"
#include "game/Sound/SoundManager.hpp"
#include "game/core/defineApl.hpp"
#include "game/core/ktDebug.hpp"
#include "game/gameflow/zefaGameDef.hpp"
#include "game/model/Common/Screen/ktSprite.hpp"
#include "game/tasks/Counting.hpp"
#include "game/tasks/task_CellFade.hpp"
#include "game/tasks/task_ModelEffect_Yureru.hpp"

CONTENT(task_ResultStar, filled(m_prefab_Star_Big_Array, 3), m_objStarBigBase_Oya, filled(m_objStarBigBase_Array, 3));

namespace {

constexpr vec3 VEC_POS_BASE_POS{0, -130, defineApl::LAST_Z_APP - 10};

enum : int { STAR = 1, LIGHT = 2 };

// Grades and ranks both begin with the best, which earns three.
template <class Result> int starsFor(Result result)
{
    // The best, 0, gives 3 stars, 1 gives 2, and 3 gives none.
    if (int(result) >= 0 && int(result) <= 3) return 3 - int(result);

    // A value outside that range is logged and then counts as the best.
    ktDebug::Warning("知らない値です！{}", nameOf(result));
    return 3;
}

}

Ref<task_ResultStar> task_ResultStar::Entry(Ref<Object> objPrefab, Ref<Object> objOya, vec3 vec3Pos, RECIPE_RANK_DEF eResult,
                                            bool bMGResultMode)
{
    return entry(objPrefab, objOya, vec3Pos, vec3(1), starsFor(eResult), bMGResultMode);
}

Ref<task_ResultStar> task_ResultStar::Entry(Ref<Object> objPrefab, Ref<Object> objOya, vec3 vec3Pos, vec3 vec3Sca, MINIGAMESCORE eResult,
                                            bool bMGResultMode)
{
    return entry(objPrefab, objOya, vec3Pos, vec3Sca, starsFor(eResult), bMGResultMode);
}

Ref<task_ResultStar> task_ResultStar::entry(Ref<Object> objPrefab, Ref<Object> objOya, vec3 vec3Pos, vec3 vec3Sca, int iMax,
                                            bool bMGResultMode)
{
    // Nothing is shown by this call: the row comes with SHOW_ROW, in the copy's second frame at
    // the earliest.
    const auto stars       = copy(objPrefab, objOya, vec3Pos)->need<task_ResultStar>();
    stars->object->scale   = vec3Sca;
    stars->m_iMax          = iMax;
    stars->m_bMGResultMode = bMGResultMode;
    return stars;
}

void task_ResultStar::frame()
{
    switch (m_iProc) {
    case START: begin(SHOW_ROW); break;
    case SHOW_ROW: showRow(); break;

    case WAIT_ROW:
        // Without an earned star the row rests as soon as it is in, and the places are not
        // touched.
        if (countTo(m_fFrame, FRAME_STARBASE_IN)) begin(m_iMax > 0 ? SHOW_STAR : RESTING);
        break;

    case SHOW_STAR:
        fadeIn(STAR, VEC_POS_STAR_POS);
        playStarSounds();
        begin(WAIT_STAR);
        break;

    case WAIT_STAR:
        if (!countPast(m_fFrame, FRAME_STARBASE_IN)) break;
        // Only the light is remembered, as the next two steps fade and destroy it. The star stays.
        m_objStarBigLight = fadeIn(LIGHT, VEC_POS_STARLIGHT_POS);
        begin(WAIT_LIGHT);
        break;

    case WAIT_LIGHT:
        if (!countPast(m_fFrame, FRAME_STARBASE_IN)) break;
        task_CellFade::EntryTask_Kill(m_objStarBigLight, eCELLFADE_TYPE::ALPHA, eCELLFADE_MODE::OUT, FRAME_STARBASE_IN);
        // The sway is put on the place, so the star inside it moves along.
        task_ModelEffect_Yureru::Entry(m_objStarBigBase_Array[m_iCnt], eMODELEFFECT_MODE_DEF::ROT_Z);
        begin(WAIT_DARK);
        break;

    case WAIT_DARK:
        if (!countPast(m_fFrame, FRAME_STARBASE_IN)) break;
        // The light goes only after its fade-out has had its frames; the next star makes a new
        // one.
        destroy(m_objStarBigLight);
        begin(NEXT_STAR);
        break;

    // The count goes up before the test: with m_iMax at 2, the first star gives 1 and waits for
    // another, the second gives 2 and rests.
    case NEXT_STAR: begin(++m_iCnt < m_iMax ? WAIT_NEXT : RESTING); break;

    case WAIT_NEXT:
        if (countTo(m_fFrame, FRAME_STARBIG_WAIT)) begin(SHOW_STAR);
        break;

    // SetAnimOut comes here from any step with the counter as it was; begin() clears it before the
    // wait.
    case LEAVE:
        task_CellFade::EntryTask_Kill(m_objStarBigBase_Oya, eCELLFADE_TYPE::SCALE, eCELLFADE_MODE::OUT, FRAME_STARBASE_IN);
        begin(WAIT_LEAVE);
        break;

    case WAIT_LEAVE:
        // The fade runs for FRAME_STARBASE_IN but the wait for FRAME_STARBIG_WAIT. Both are 8 now;
        // if only one changes, IsEnd no longer matches the end of the fade.
        if (countTo(m_fFrame, FRAME_STARBIG_WAIT)) begin(RESTING);
        break;
    }
}

void task_ResultStar::begin(int step)
{
    m_fFrame = 0;
    m_iProc  = step;
}

void task_ResultStar::showRow()
{
    m_objStarBigBase_Oya->setActive(true);
    // Replaces whatever position the prefab gave the row.
    m_objStarBigBase_Oya->position = VEC_POS_BASE_POS;
    task_CellFade::EntryTask_Kill(m_objStarBigBase_Oya, eCELLFADE_TYPE::ALPHA, eCELLFADE_MODE::IN, FRAME_STARBASE_IN);
    begin(WAIT_ROW);
}

Ref<Object> task_ResultStar::fadeIn(int sprite, vec3 place)
{
    const Ref<Object> picture = ktSprite::EntrySprite(m_prefab_Star_Big_Array, sprite);
    // The move comes before the position, so that the place counts from the star's own spot in the
    // row. m_iCnt must be a valid index here, which holds as long as the row has at least m_iMax
    // places.
    picture->moveInto(m_objStarBigBase_Array[m_iCnt]);
    picture->position = place;
    ktSprite::SetSpriteLayer(picture, eSYS_LAYER_DEF::eL_2D_LAST);
    task_CellFade::EntryTask_Kill(picture, eCELLFADE_TYPE::ALPHA, eCELLFADE_MODE::IN, FRAME_STARBASE_IN);
    return picture;
}

void task_ResultStar::playStarSounds() const
{
    if (m_bMGResultMode) {
        SoundManager::playSE(SE::SE_JYOUCHU_MARU_HYOUJI);
        SoundManager::playSE(SE::MGCOM_KIRAKIRA);
        SoundManager::playSE(SE::ZEFA4_MGCOM_GETTIME);
    } else {
        SoundManager::playSE(SE::MGCOM_KIRAKIRA);
        SoundManager::playSEone(SE::ZEFA4_MGCOM_GETTIME);
        SoundManager::playSE(SE::GARDEN_RAINBOW);
    }
}
