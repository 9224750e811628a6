/*
 * Takes one food through its short life: it leaps in, waits for the knife, and then falls into
 * halves or is driven off by the blade. Each phase is a routine started through act(). m_bWait and
 * m_bAnimEnd tell the caller how far it has got: the first is set on arrival and cleared by the
 * cut, the second is set once the halves have fallen apart. The routines that end a food also
 * destroy its object.
 */
#include "game/MG/MG017/MG017_DivideCut_Ingred.hpp"
#include "engine/movement/Tween.hpp"
#include "engine/physics/Physics.hpp"
#include "engine/touch/Collider.hpp"
#include "engine/world/Chance.hpp"
#include "game/MG/Common/springBack.hpp"
#include "game/Sound/SoundManager.hpp"
#include "game/core/ktSysDef.hpp"
#include "game/tasks/Counting.hpp"
#include "game/tasks/task_CellFade.hpp"

CONTENT(MG017_DivideCut_Ingred, INGRED_IN_CNT, INGRED_IN_CNT_FAST, CUT_ANIM_CNT, CUT_ANIM_CNT_FAST, RETURN_FLAG, USE_RIGID_FLAG, NG_OUT_CNT,
        NG_FADE_START_CNT, NG_HIT_ADD_SPD_X, NG_HIT_ADD_SPD_Y, NG_JUNP_X, DIV_NG_JUNP_Y, NG_ROLL_SPD, p_DivSetX, p_DivSetY, p_FoodObj,
        p_Bits, p_CutAngles);

Ref<MG017_DivideCut_Ingred> MG017_DivideCut_Ingred::SetInit(Template<> in_res, Ref<Object> in_objParent, vec3 in_vec3From, vec3 in_vec3Pos,
                                                            float in_fSpd)
{
    const auto food  = copy(in_res, in_objParent, in_vec3From)->need<MG017_DivideCut_Ingred>();
    food->m_From     = in_vec3From;
    food->s_SpdRatio = in_fSpd;
    // Measured before func_In() turns the food, so it is the upright size. The bump test and the
    // physics box both use it.
    food->m_Size     = shapeBounds(*food->object, true)->size();
    food->act(food->func_In(in_vec3Pos + vec3(food->p_DivSetX, food->p_DivSetY, 0)));
    return food;
}

Routine MG017_DivideCut_Ingred::func_In(vec3 place)
{
    constexpr float HEIGHT = 6, LANDS = 0.7f;    // LANDS: then it slides on, below the knife

    const float length = glm::mix(INGRED_IN_CNT, INGRED_IN_CNT_FAST, s_SpdRatio);
    for (float count = 0; !countTo(count, length); co_await nextFrame()) {
        // At a length of 30 the food touches down at frame 21, when flight reaches 1, and x alone
        // goes on for the last 9.
        const float share = progress(count, length), flight = progress(share, LANDS);
        object->position = {glm::mix(m_From.x, place.x, share), glm::mix(m_From.y, place.y, flight) + HEIGHT * halfWave(flight),
                            glm::mix(m_From.z, place.z, flight)};
        object->angles   = {0, 0, 360 * flight};
    }
    object->position = place;
    object->angles   = vec3(0);
    // From here on it can't bump into the blade any more.
    m_bWait          = true;
    springBack(p_FoodObj, p_FoodObj->scale * SQUASHED, p_FoodObj->scale);
}

// One that is nearly there may be cut at once.
bool MG017_DivideCut_Ingred::CheckHouchouHit(float edge) const
{
    constexpr float BLADE = 0.6f, NEARLY = 0.2f;

    // A food 4 wide bumps while its middle is between 0.8 and 2.6 from the blade and the edge is
    // below its top. Nearer than that it counts as lying under the knife.
    const float beside = std::abs(object->position.x);
    return !m_bWait && beside < m_Size.x / 2 + BLADE && beside > m_Size.x * NEARLY && edge < object->position.y + m_Size.y;
}

void MG017_DivideCut_Ingred::SetNGAnim()
{
    if (RETURN_FLAG) act(func_Back());
    else act(func_Out());
}

Routine MG017_DivideCut_Ingred::func_Out()
{
    const vec3 from     = object->position;
    bool       isFading = false;
    if (USE_RIGID_FLAG) {
        const auto box = object->add<Box>();
        box->size      = m_Size;
        box->centre    = {0, m_Size.y / 2, 0};
        object->add<Body>()->addImpulse({NG_HIT_ADD_SPD_X, NG_HIT_ADD_SPD_Y, 0});
    }
    for (float count = 0; !countTo(count, NG_OUT_CNT); co_await nextFrame()) {
        const float share = progress(count, NG_OUT_CNT);
        if (!USE_RIGID_FLAG) {
            // The wave gets half the share, so the food is at its highest when the time is up and
            // doesn't come down.
            object->position = from + vec3(NG_JUNP_X * share, DIV_NG_JUNP_Y * halfWave(share / 2), 0);
            object->angles.z += NG_ROLL_SPD * ktSysDef::ktCOUNT_UP();
        }
        // exchange() lets the fade start once. It lasts for the 30 frames that remain, until the
        // food is destroyed.
        if (count >= NG_FADE_START_CNT && !std::exchange(isFading, true))
            task_CellFade::EntryTask_Kill(p_FoodObj, eCELLFADE_TYPE::ALPHA, eCELLFADE_MODE::OUT, NG_OUT_CNT - NG_FADE_START_CNT);
    }
    destroy(object);
}

Routine MG017_DivideCut_Ingred::func_Back()
{
    constexpr float HEIGHT = 12, TURNS = 2;

    const vec3 from = object->position, angles = object->angles;
    for (float count = 0; !countTo(count, NG_OUT_CNT); co_await nextFrame()) {
        const float share = progress(count, NG_OUT_CNT);
        object->position  = glm::mix(from, m_From, share) + vec3(0, HEIGHT * halfWave(share), 0);
        object->angles    = angles + vec3(0, 0, 360 * TURNS * share);
    }
    SoundManager::playSEone(SE::SE_KYOTSU_IRERU_KOKEI_IRERU);
    destroy(object);
}

// Apart from the other half, and always on the board.
void MG017_DivideCut_Ingred::Half::lie(float share, vec3 angles) const
{
    constexpr float GAP = 0.8f;

    const vec3  turn = angles * share * vec3(1, side, side);
    // These give the extent of the turned half. One 2 wide and 4 high, turned by 90 degrees,
    // reaches 2 sideways and 1 up, so it ends at x = 0.8 + 2 and y = 1.
    const float flat = std::abs(std::sin(glm::radians(turn.z))), upright = std::abs(std::cos(glm::radians(turn.z)));
    model->angles   = turn;
    model->position = {side * (GAP * share + (upright * size.x + flat * size.y) / 2), (upright * size.y + flat * size.x) / 2, 0};
}

Routine MG017_DivideCut_Ingred::func_Cut(List<vec3> heap)
{
    constexpr float HOP_FRAMES = 22, HOP_HEIGHT = 9, LATER = 4;

    m_bWait = false;
    p_Bits->setActive(true);
    List<Half> halves;
    for (const Ref<Object>& model : p_FoodObj->children()) {
        const vec3 size = shapeBounds(*model, true)->size();
        // A model at x = 0 counts as the right half.
        halves.push_back({model, size, model->position.x < 0 ? -1.f : 1.f});
    }
    const float length = glm::mix(CUT_ANIM_CNT, CUT_ANIM_CNT_FAST, s_SpdRatio);
    for (float count = 0; !countTo(count, length); co_await nextFrame())
        for (const Half& half : halves) half.lie(eased(Ease::SINE_OUT, progress(count, length)), p_CutAngles);

    // Lets play() go on to the next food while these halves still hop.
    m_bAnimEnd = true;
    List<vec3> from, turned;
    for (const Half& half : halves) {
        half.lie(1, p_CutAngles);
        // The halves must outlive this object, which is destroyed below. Their places are read
        // after the change, because those in heap belong to the new parent's space.
        half.model->setParent(object->parent());
        from.push_back(half.model->position);
        turned.push_back(vec3(0, randomFloat(-180, 180), 0));
    }
    for (float count = 0;; co_await nextFrame()) {
        // The arrival is noted first and the frame still drawn, so both halves end exactly on
        // their places. The second starts 4 frames late and arrives at 22 + 4 = 26.
        const bool hasArrived = countTo(count, HOP_FRAMES + LATER);
        for (size_t i = 0; i < halves.size(); ++i) {
            const float share         = progress(std::max(count - LATER * float(i), 0.f), HOP_FRAMES);
            halves[i].model->position = glm::mix(from[i], heap[i], share) + vec3(0, HOP_HEIGHT * halfWave(share), 0);
            halves[i].model->angles   = p_CutAngles * vec3(1, halves[i].side, halves[i].side) + turned[i] * share;
        }
        if (hasArrived) break;
    }
    destroy(object);
}
