/*
 * Makes a falling piece and decides how its fall ends. The physics body carries it while frame()
 * checks its place. It then either lands and stays, or is marked lost, and flyAway() moves it by
 * hand and destroys it. The round reads the state to count the piece and drop it from its list.
 */
#include "game/MG/MG034/MG034_MoveZaru_Ingred.hpp"
#include "engine/movement/Animator.hpp"
#include "engine/physics/Physics.hpp"
#include "engine/world/Chance.hpp"
#include "game/Sound/SoundManager.hpp"
#include "game/tasks/Counting.hpp"

CONTENT(MG034_MoveZaru_Ingred, P_Y_GOOD_INGRED_END, AUTO_RELEASE_CNT, FALL_CNT_MAX, p_Wings);

Ref<MG034_MoveZaru_Ingred> MG034_MoveZaru_Ingred::SetInit(Template<MG034_MoveZaru_Ingred> IngredData, Ref<Object> ParentObj, vec3 StartPos,
                                                          Ref<Object> EdgePosData, vec3 Force)
{
    constexpr float SPIN = 5;

    const auto piece     = copy(IngredData, ParentObj);
    piece->s_EdgePosData = EdgePosData;
    piece->object->setWorldPosition(StartPos);
    piece->object->angles = {randomFloat(0, 360), randomFloat(0, 360), 0};

    const Ref<Body> body = piece->object->need<Body>();
    body->addImpulse(Force);
    body->spin = {randomFloat(-SPIN, SPIN), randomFloat(-SPIN, SPIN), -randomFloat(0, SPIN)};
    return piece;
}

void MG034_MoveZaru_Ingred::frame()
{
    if (s_MoveFlag == FALL_AMIM) fall();
}

void MG034_MoveZaru_Ingred::fall()
{
    const vec3 place    = object->worldPosition();
    const bool isBeyond = place.x > s_EdgePosData->worldPosition().x;
    // Counted in each frame of the fall, beyond the edge too. A piece that rests on a heap at
    // height 5 never gets down to 3.5, and lands by this count after 90 frames.
    const bool isOld    = countTo(s_FallCnt, FALL_CNT_MAX);

    if (!isBeyond && (place.y <= P_Y_GOOD_INGRED_END || isOld)) {
        s_MoveFlag = LANDED;
        return;
    }
    // Frames beyond the edge add up: the count is not reset if the piece comes back over the
    // colander.
    if (!isBeyond || !countTo(s_AutoReleaseCnt, AUTO_RELEASE_CNT)) return;

    // From here on frame() no longer calls fall(), so the flight is started only once.
    s_MoveFlag = LOST;
    run(this, flyAway());
}

// What has missed the colander flaps off, over the ledge and out of the picture.
Routine MG034_MoveZaru_Ingred::flyAway()
{
    constexpr float FRAMES = 150, FLAP = 22, WAVE = 3;
    constexpr vec3  WAY{-34, 56, -30}, FACING{55, 0, 0};

    // Takes the piece from the physics, which would otherwise move it against the path set below.
    object->need<Body>()->isKinematic = true;
    object->angles                    = FACING;
    p_Wings->play("flies");
    SoundManager::playSEoneShot(SE::SE_CF1_MG088_BALLOON_TOBU);

    const vec3 from = object->position;
    for (float count = 0; !countTo(count, FRAMES); co_await nextFrame()) {
        const float share = progress(count, FRAMES), wave = fullWave(count / FLAP);
        // The height goes with the square of the share, so the way starts flat: at half time it is
        // 17 aside but only 14 of 56 up, flapping left out.
        object->position = from + WAY * vec3(share, share * share, share) + vec3(0, WAVE * wave, 0);
        object->angles.z = 14 * fullWave(count / (3 * FLAP));
    }
    destroy(object);
}
