/*
 * Turns the finger's way round the lip into a tilt, and the tilt into running water. Each frame
 * Pour() gets a target angle, lets the pot follow it at a limited rate, works out the water's
 * power and what is lost, and then shows stream and surface from the result. The power follows the
 * target angle, not the angle reached so far, and has its own limited rate. s_RemainderWater ties
 * it together: it weakens the stream, shrinks the surface and ends the pouring at 0.
 */
#include "game/MG/MG034/MG034_MoveZaru_Nabe.hpp"
#include "engine/look/Camera.hpp"
#include "engine/particles/ParticleSystem.hpp"
#include "game/MG/Common/MG_PotFood.hpp"
#include "game/MG/Common/springBack.hpp"
#include "game/MG/MG034/MG034_MoveZaru_Sibuki.hpp"
#include "game/Sound/SoundManager.hpp"
#include "game/core/ktSysDef.hpp"
#include "game/input/ktCommon.hpp"
#include "game/model/ktMath_Def.hpp"
#include "game/model/ktModel_CameraMain.hpp"
#include "game/tasks/Counting.hpp"

CONTENT(MG034_MoveZaru_Nabe, NABE_MOVE_R_MIN, NABE_MOVE_R_WATER_START, NABE_MOVE_R_MAX, NAME_MOVE_R_SPD, TOUCH_R_MAX, P_X_NABE_STAND,
        WATER_RENAIBDER_MAX, WATER_POWER_CHANGE_SPD, s_WaterRenainderRatioTbl, s_PowerRatioTbl, WATER_SPD_LOW, WATER_SPD_MAX, WATER_SPD_MIN,
        WATER_SPD_IN_LIMIT, WATER_SPD_OUT, p_NabeRollCenterObj, p_PotObj, p_TouchEndPosObj, p_SuimenObj, p_FoodObj, p_WaterObj, p_StreamObj,
        p_DropsObj, p_SibukiObj, STREAM_SPD);

void MG034_MoveZaru_Nabe::created()
{
    p_Camera         = ktModel_CameraMain::Get_clsCamera();
    s_RemainderWater = WATER_RENAIBDER_MAX;
    s_PotScale       = p_PotObj->scale;
    // Kept before showWater() below, which overwrites the radius.
    s_FoodRadius     = p_FoodObj->m_fRadius;
    s_R              = NABE_MOVE_R_MIN;
    tip(s_R);
    showWater();
}

// ---- What swims in it

void MG034_MoveZaru_Nabe::setFood(Template<> piece, int count)
{
    constexpr float GOLDEN_ANGLE = 137.5f, RADIUS = 8;
    for (int i = 0; i < count; ++i) {
        // The root spreads the pieces evenly over the round surface instead of crowding them in
        // the middle. With 24 pieces the first lies 1.2 from the centre and the last 7.9.
        const float out = RADIUS * std::sqrt((float(i) + 0.5f) / float(count)), heading = GOLDEN_ANGLE * float(i);
        const auto  food = copy(piece, p_FoodObj->object, {out * ktMath_Def::SIN_DEG(heading), 0, out * ktMath_Def::COS_DEG(heading)});
        food->angles.y   = randomFloat(0, 360);
    }
}

void MG034_MoveZaru_Nabe::takeFood()
{
    const Ref<Object> pot = p_FoodObj->object;
    // Takes the piece added last; with none left, nothing happens.
    if (pot->childCount() > 0) destroy(pot->children().back());
}

// ---- The finger

bool MG034_MoveZaru_Nabe::IsKnocked() const { return ktCommon::chkTPcellJust_Camera(p_NabeRollCenterObj, p_Camera); }

// Round the place where the lip pours, counter-clockwise from the right.
float MG034_MoveZaru_Nabe::GetTouchAngle() const
{
    const vec2  centre = p_Camera->toScreen(object->parent()->worldPosition());
    const vec2  finger = vec2(ktInput::GetTpDat().m_vec3Touch) - centre;
    const float whole  = glm::distance(centre, vec2(p_Camera->toScreen(p_TouchEndPosObj->worldPosition())));
    // The square of the finger's distance, as a share of the full one. Half way out it is 0.25, so
    // the angle counts 0.625 times and 80 degrees become 50. This calms the angle close to the
    // lip, where a small move turns it far.
    const float share  = std::min(glm::dot(finger, finger) / (whole * whole), 1.f);
    return ktMath_Def::RAD_TO_DEG(std::atan2(finger.y, finger.x)) * (0.5f + 0.5f * share);
}

float MG034_MoveZaru_Nabe::touchedTilt()
{
    constexpr vec3 GRASPED{1.05f, 0.92f, 1.05f};

    if (s_CommandFlag == TOUCH_COMMAND) {
        if (!ktCommon::chkTPcell_Camera(p_NabeRollCenterObj, p_Camera)) return NABE_MOVE_R_MIN;
        SoundManager::playSE(SE::SE_CF1_KYOTSU_SCROLL_IDO);
        springBack(p_PotObj, s_PotScale * GRASPED, s_PotScale);
        // The tilt is measured from where the finger took hold, so the pot does not jump: in this
        // frame the difference is 0 and the target still 360.
        s_StartTouchAngle = GetTouchAngle();
        s_CommandFlag     = MOVE_COMMAND;
    }
    // Only lifting the finger ends the hold; it may slide off the pot meanwhile.
    if (!ktInput::IsTpDat(0)) {
        SoundManager::playSE(SE::SE_JYOUCHU_SOZAI_OKU);
        s_CommandFlag = TOUCH_COMMAND;
        return NABE_MOVE_R_MIN;
    }
    // Going 45 of the 90 degrees gives 315. Going back past the start counts as 0, so the pot does
    // not tip the other way.
    return glm::mix(NABE_MOVE_R_MIN, NABE_MOVE_R_MAX, std::clamp((GetTouchAngle() - s_StartTouchAngle) / TOUCH_R_MAX, 0.f, 1.f));
}

// ---- Tipping and running out

void MG034_MoveZaru_Nabe::Pour(bool isHeld)
{
    // When not held, the finger is not read at all and the pot heads back upright.
    const float target = isHeld ? touchedTilt() : NABE_MOVE_R_MIN;
    tip(target);
    flow(target);
    showStream();
    showWater();
}

void MG034_MoveZaru_Nabe::tip(float target)
{
    const float step = NAME_MOVE_R_SPD * ktSysDef::ktCOUNT_UP();
    // Limited both ways: at 3 degrees a frame, tipping from 360 to 270 takes 30 frames.
    SetR(s_R + std::clamp(target - s_R, -step, step));
    // The pot moves to its pouring place as it begins to tip: at 350 it is half way there, at 340
    // it has arrived.
    object->position.x = P_X_NABE_STAND * (1 - progress(NABE_MOVE_R_MIN - s_R, NABE_MOVE_R_MIN - NABE_MOVE_R_WATER_START));
}

// Sets the angle at once, without the limit in tip(), and leaves the pot's place alone.
void MG034_MoveZaru_Nabe::SetR(float r)
{
    s_R                           = r;
    p_NabeRollCenterObj->angles.z = r;
}

float MG034_MoveZaru_Nabe::GetRemainderWaterPower(float PrePower) const
{
    if (IsEmpty()) return 0;
    // The first limit that is not exceeded counts, so the limits have to rise and both lists need
    // the same length. With a quarter of the water left, the third entry gives 0.6 of the power.
    for (int i = 0; i < std::ssize(s_WaterRenainderRatioTbl); ++i)
        if (remainderShare() <= s_WaterRenainderRatioTbl[i]) return PrePower * s_PowerRatioTbl[i];
    return PrePower;
}

void MG034_MoveZaru_Nabe::flow(float target)
{
    // A target of 305 is half way from 340 to 270 and asks for a power of 0.5, which a pot more
    // than half full reaches after 50 frames.
    const float wanted = GetRemainderWaterPower(progress(NABE_MOVE_R_WATER_START - target, NABE_MOVE_R_WATER_START - NABE_MOVE_R_MAX));
    const float step   = WATER_POWER_CHANGE_SPD * ktSysDef::ktCOUNT_UP();
    s_NowWaterPower += std::clamp(wanted - s_NowWaterPower, -step, step);

    // Worked back from the speed, so the loss fits the stream as it really runs: a power of 0.35
    // would give speed 32, which is held at 29, and 0.31 is lost in a frame.
    const float power = progress(runningSpeed() - WATER_SPD_LOW, WATER_SPD_MAX - WATER_SPD_LOW);
    s_RemainderWater  = std::max(s_RemainderWater - power * ktSysDef::ktCOUNT_UP(), 0.f);
}

float MG034_MoveZaru_Nabe::runningSpeed() const
{
    const float speed = glm::mix(WATER_SPD_LOW, WATER_SPD_MAX, s_NowWaterPower);
    return speed > WATER_SPD_IN_LIMIT && speed < WATER_SPD_OUT ? WATER_SPD_IN_LIMIT : speed;
}

// Below WATER_SPD_MIN no stream is reported, though flow() still takes water by runningSpeed().
float MG034_MoveZaru_Nabe::speed() const { return IsEmpty() || runningSpeed() < WATER_SPD_MIN ? 0 : runningSpeed(); }

// ---- What is seen and heard

void MG034_MoveZaru_Nabe::showStream()
{
    constexpr float LOSS = 2;    // drops spend their speed on the way
    constexpr float THIN = 0.5f, THICK = 1.5f, FALL_FRAMES = 30;

    const float speed = this->speed();
    // Told in every frame, also at 0 and before the return below, because the splash follows with
    // a delay. A stream faster than the limit goes over the colander and makes no splash in it.
    p_SibukiObj->Follow(speed <= WATER_SPD_IN_LIMIT ? speed : 0);
    if (speed == 0) return stopStream();

    // Only the frame in which the stream begins starts the sounds, whose ids are kept for volume
    // and stopping.
    if (!std::exchange(s_WaterInFlag, true)) {
        s_StreamCnt = 0;
        for (int& layer : s_SeID) layer = SoundManager::playLoopSE(SE::SE_KYOTSU_MIZU_LOOP_KOBOSU);
        p_StreamObj->setActive(true);
        p_DropsObj->object->setActive(true);
        p_DropsObj->play();
    }
    countTo(s_StreamCnt, FALL_FRAMES);
    const float fallen = progress(s_StreamCnt, FALL_FRAMES), share = std::sqrt(progress(speed, WATER_SPD_MAX));
    // The stream grows in over 30 frames: after 15 it has a quarter of its length and half its
    // width. At speed 50 it becomes twice as wide as at STREAM_SPD.
    p_StreamObj->scale      = {speed / STREAM_SPD * fallen, fallen * fallen, glm::mix(THIN, THICK, share)};
    p_DropsObj->speed.value = LOSS * speed;
    // The layers come in one after the other: at speed 45 the first is full and the second silent,
    // at 67.5 the second is at half.
    for (int layer = 0; layer < SE_MULTI_NUM; ++layer)
        SoundManager::setVolume(s_SeID[layer], std::clamp(SE_MULTI_NUM * speed / WATER_SPD_MAX - float(layer), 0.f, 1.f));
}

void MG034_MoveZaru_Nabe::stopStream()
{
    // Called in each frame without a stream and again by stopPlay(), so it acts only if one was
    // running.
    if (!std::exchange(s_WaterInFlag, false)) return;
    p_StreamObj->setActive(false);
    p_DropsObj->stop();
    for (const int layer : s_SeID) SoundManager::stopSEwithID(layer, 0.2f);
}

// In the tipped pot all gathers at the lip, between the wall and the bottom.
void MG034_MoveZaru_Nabe::showWater()
{
    constexpr float WIDTH = 20, DEPTH = 8, WALL = 2.4f;                      // of the pot
    constexpr float STANDING = 3, FALLEN = 4, RUNNING = 0.4f, LEVEL = 20;    // below the lip; degrees, from which it runs
    constexpr float FOOD = 4, CROWDED = 0.7f;                                // half the length of a piece; how they look in the corner

    const float tilt = NABE_MOVE_R_MIN - s_R, sine = ktMath_Def::SIN_DEG(tilt), cosine = ktMath_Def::COS_DEG(tilt);
    // The room at the lip shrinks from 20 upright to 16 at 30 degrees and 8 at 90; the 0.1 keeps
    // an upright pot from dividing by 0. A quarter of the water reaches half as far.
    const float room = std::min(WIDTH, DEPTH / std::max(sine, 0.1f)), reach = room * std::sqrt(remainderShare());
    const float side = reach / WIDTH * cosine;    // 1: the whole pot
    const vec2  place{-WALL - reach / 2, -glm::mix(STANDING + FALLEN * (1 - remainderShare()), RUNNING, progress(tilt, LEVEL))};

    // The lip object is turned by minus the tilt. Turning the place by the tilt, and the surface
    // with it, undoes this and keeps the water level.
    p_SuimenObj->position       = {cosine * place.x - sine * place.y, sine * place.x + cosine * place.y, 0};
    p_SuimenObj->angles.z       = tilt;
    // The width across a round pot when the water reaches in so far: 1 for the whole pot, 0.87 for
    // half of it. The max keeps rounding near 90 degrees from giving the root a negative number.
    p_WaterObj->scale           = {reach / WIDTH, 1, std::sqrt(std::max(side * (2 - side), 0.f))};
    // Less room leaves the food a smaller circle, by 6 at 90 degrees, but not below 1.
    p_FoodObj->m_fRadius        = std::max(s_FoodRadius - (WIDTH - room) / 2, 1.f);
    p_FoodObj->object->position = {reach / 2 - std::max(room / 2, FOOD), sine, 0};
    p_FoodObj->object->scale    = vec3(glm::mix(1.f, CROWDED, sine));
    p_WaterObj->setActive(!IsEmpty());
}
