/*
 * Winds cream onto a cone as the finger circles, one cone after another. roll() lets rollOn() work
 * until m_eEnd is set, and play() answers with finish(), dropBlob() or flyOff() before it brings
 * the next cone and the bag. rollOn() turns the angle of the finger into turns, and layTo() lays
 * the dabs up to there along the path of nozzleAt(). s_OneMakeNum counts the full turns and
 * s_DabNum the dabs of the present cone, so setCorn() clears both together with the change of
 * cone.
 */
#include "game/MG/MG297/MG297_Softcream.hpp"
#include "engine/content/Filled.hpp"
#include "engine/movement/Tween.hpp"
#include "game/Common/Yaji/MG_Line.hpp"
#include "game/Common/tool/MG_IngredMove.hpp"
#include "game/Common/tool/tool_sibori_04_00.hpp"
#include "game/MG/Common/MG_IngredName.hpp"
#include "game/MG/Common/hopInto.hpp"
#include "game/MG/Common/springBack.hpp"
#include "game/Sound/SoundManager.hpp"
#include "game/input/ktTouchCheck_Roll.hpp"
#include "game/model/ktModel_Material.hpp"
#include "game/model/ktMoveCamera.hpp"
#include "game/tasks/Counting.hpp"

CONTENT(MG297_Softcream_Data, p_TimeLimit, SOFTCREAM_PLAY_MAX, ItemData, IngredBottomData, IngredTopData, IngredSlowNGData, p_TexChangeFlag,
        filled(p_TextureData), EndAnimFlag, IngredSetNum, DivY, MinSize, Radius, Hollow, p_FoodObj);
CONTENT(MG297_Softcream, inherited<MG_RoutineMain>, SOFTCREAM_COMMAND_LIMIT_SPD, SOFTCREAM_COMMAND_LIMIT_DIV_SPD,
        SOFTCREAM_COMMAND_NOT_MOVE_SPD, SOFTCREAM_SPD_OVER_CNT_MAX, SOFTCREAM_INGRED_NOT_MOVE_CHECK_CNT_FIRST,
        SOFTCREAM_INGRED_NOT_MOVE_CHECK_CNT, SOFTCREAM_2D_COMMAND_CHECK_R, SOFTCREAM_START_COMMAND_ANGLE,
        SOFTCREAM_START_COMMAND_CHECK_ANGLE_DIV, SOFTCREAM_CLEAR_CAMERA_ANIM_CNT, SOFTCREAM_INGRED_OUT_CNT, SOFTCREAM_YAJI_DISP_CNT,
        SOFTCREAM_END_WAIT_CNT, FUTTOBI_SPD, FUTTOBI_ROT, BASE_CAMERA_DATA, NEAR_CAMERA_DATA, filled(p_FileData), p_ReadyPos);

// ---- Setting up

void MG297_Softcream::InitSet()
{
    loadGuide(MG_LINE_PAT_ROLL);
    // Has to come first: the number of cones and the bag are both taken from the data of the cone.
    setCorn();
    CLEAR_MAX = s_Corn->SOFTCREAM_PLAY_MAX;
    s_Item    = copy(s_Corn->ItemData, m_objMainParent);
    s_Item->object->setActive(false);
    claimFood(variant(int(p_FileData.size()) - 1), s_Corn->object);
    setQuota(CLEAR_MAX);
}

void MG297_Softcream::setCorn()
{
    // The old cone is not destroyed here. play() holds on to it and sends it away by itself.
    s_Corn       = copy(p_FileData[variant(int(p_FileData.size()) - 1)], m_objMainParent);
    s_OneMakeNum = s_DabNum = 0;
}

Routine MG297_Softcream::opening()
{
    MG_IngredName::SetIngredName_RecpeTbl();
    co_await bringBag();
}

Routine MG297_Softcream::bringBag()
{
    const Ref<Object> bag = s_Item->object;
    s_Item->SetTexture(colour());
    bag->setActive(true);
    // The same bag serves for every cone, and flyOff() leaves it tilted and hidden.
    bag->angles = vec3(0);
    // A start for the time before a touch: at 270 degrees nozzleAt(0) lies at x = 0 and z =
    // Radius. The first touch of the cone replaces it.
    s_StartR    = 270;
    bag->setWorldPosition(s_Corn->p_FoodObj->worldPosition() + nozzleAt(0));
    const auto hop = MG_IngredMove::Entry(bag, eINGRED_MOVE_MODE::IN);
    co_await until([hop] { return hop->Get_End(); });
    hop->Release();
    SoundManager::playSEone(SE::SE_CF1_KYOTSU_SCROLL_IDO);
}

// ---- The cream

// It winds up clockwise and ever closer; the first turn lies almost level. Smaller x is on the right of the screen.
vec3 MG297_Softcream::nozzleAt(float turns) const
{
    constexpr float CLOSES = 1.5f;

    const float way    = glm::radians(s_StartR - ktSysDef::KT_ROT_ONE * turns);
    // With 4 turns to lay, the radius after the first is 1 - 0.25^1.5 = 0.875 of the full one, and
    // 0 after the fourth. Turns must lie between 0 and IngredSetNum, or the radius turns negative
    // or has no value.
    const float radius = s_Corn->Radius * (1 - std::pow(turns / float(s_Corn->IngredSetNum), CLOSES));
    // The height is 0.5, 1.33 and 2.25 times DivY after one, two and three turns: a flat start,
    // then nearly DivY for each turn.
    return {-radius * std::cos(way), s_Corn->DivY * turns * turns / (turns + 1), -radius * std::sin(way)};
}

// With three textures the cones take 0, 1, 2 and then 0 again. A mishap does not raise s_ClearNum,
// so the same colour comes back.
int MG297_Softcream::colour() const { return s_Corn->p_TexChangeFlag ? s_ClearNum % int(s_Corn->p_TextureData.size()) : 0; }

Ref<Object> MG297_Softcream::dab(Template<> cream, vec3 at, float size)
{
    // A child of p_FoodObj, so that dropBlob() can squash the whole cream through that one object.
    const Ref<Object> made = copy(cream, s_Corn->p_FoodObj, at);
    made->scale            = vec3(size);
    ktModel_Material::SetTextureAuto(made, s_Corn->p_TextureData[colour()], true);
    return made;
}

Ref<Object> MG297_Softcream::press(Template<> cream, vec3 at, vec3 size)
{
    constexpr float SECONDS = 0.12f, FRESH = 0.4f;

    // Starts evenly at 0.4 of the width and grows to its real shape, so it looks pressed out and
    // not put there.
    const Ref<Object> made = dab(cream, at, FRESH * size.x);
    scaleTo(made, size, SECONDS, Ease::SINE_OUT);
    return made;
}

void MG297_Softcream::layTo(float turns)
{
    constexpr float A_TURN = 8, LONGER = 1.2f, FOLLOWS = 0.5f;

    // Lays whatever is missing up to this point, so a fast finger leaves no gaps: from an empty
    // cone, half a turn gives dabs 0 to 4 at once. Fewer turns than before lay nothing and take
    // nothing away.
    for (; float(s_DabNum) <= turns * A_TURN; ++s_DabNum) {
        const float       laid  = float(s_DabNum) / A_TURN;
        // Halfway through the turns a dab is halfway between full size and MinSize.
        const float       size  = glm::mix(1.f, s_Corn->MinSize, laid / float(s_Corn->IngredSetNum));
        const Ref<Object> cream = press(s_Corn->IngredBottomData, nozzleAt(laid), size * vec3(1, 1, LONGER));
        // The opposite of the angle in nozzleAt(), so the longer side of the dab follows the
        // winding.
        cream->angles.y         = ktSysDef::KT_ROT_ONE * laid - s_StartR;
    }

    // Fills the middle of the cream: it grows during the first turn and then keeps its size.
    s_Heart->scale = s_Corn->Hollow * std::min(turns, 1.f);

    const Ref<Object> bag = s_Item->object;
    // The bag covers half of what is left in each call: 4 away, then 2, then 1. That smooths the
    // jumps of the finger.
    bag->setWorldPosition(glm::mix(bag->worldPosition(), s_Corn->p_FoodObj->worldPosition() + nozzleAt(turns), FOLLOWS));
}

// ---- Play

Routine MG297_Softcream::play()
{
    constexpr float HEIGHT = 12, HOP = 20;

    while (true) {
        co_await roll();
        if (m_eEnd == MG297_END::OK) co_await finish();
        else if (m_eEnd == MG297_END::SLOW) co_await dropBlob();
        else co_await flyOff();
        // Only finish() raises s_ClearNum, so after a mishap the cone has to be made again. The
        // last good one stays where it is.
        if (s_ClearNum == CLEAR_MAX) break;

        // Kept, because setCorn() puts the next cone into s_Corn while this one is still leaving.
        const Ref<Object> last = s_Corn->object;
        // finish() has counted already, so the first cone takes place 0. When the places run out,
        // a good cone leaves like a failed one.
        if (m_eEnd == MG297_END::OK && s_ClearNum <= std::ssize(p_ReadyPos))
            run(this, hopInto(last, p_ReadyPos[s_ClearNum - 1], HEIGHT, HOP));
        else run(this, leave(last));
        ktMoveCamera::Entry_Kill(p_Camera, BASE_CAMERA_DATA, SOFTCREAM_INGRED_OUT_CNT);
        setCorn();
        MG_IngredMove::Entry(s_Corn->object, eINGRED_MOVE_MODE::IN_Z)->SetAutoKill();
        co_await frames(HOP);
        co_await bringBag();
    }
    sparkle();
    co_await frames(SOFTCREAM_END_WAIT_CNT);
}

void MG297_Softcream::stopPlay()
{
    // The field is emptied first, so calling this again does not release the task a second time.
    if (s_CommandTask) std::exchange(s_CommandTask, {})->ktReleaseRollCommandTask();
    s_YajiData->Change(INST_OUT);
}

Routine MG297_Softcream::roll()
{
    s_CommandTask = ktTouchCheck_Roll::SetTask_Model(object, s_Corn->p_FoodObj, SOFTCREAM_2D_COMMAND_CHECK_R, SOFTCREAM_START_COMMAND_ANGLE,
                                                     SOFTCREAM_START_COMMAND_CHECK_ANGLE_DIV, false, false);
    s_CommandTask->ktSetRollCommandRecordFlag(true);
    s_CommandTask->ktSetRollCommands_LockAngle(ROLL_CHECK_MUKI_R);
    s_CommandTask->ktSetRollCheckMoveAngle(ktSysDef::KT_ROT_ONE);
    s_CommandTask->ktSetRollCommandYaji(MG_LINE_PAT_ROLL, s_YajiData);

    // Both begin at size 0 and so can't be seen: layTo() lets the first grow, and rest() the
    // second.
    s_Heart          = dab(s_Corn->IngredBottomData, {0, -1.6f, 0}, 0);
    s_NGIngred       = dab(s_Corn->IngredSlowNGData, vec3(0), 0);
    s_TouchStartFlag = false;
    s_SpdOverCnt = s_NotMoveCnt = s_YajiDispCnt = 0;
    m_eEnd                                      = MG297_END::NONE;
    co_await playerTo([this] {
        rollOn();
        return m_eEnd != MG297_END::NONE;
    });
    stopPlay();
    // dropBlob() still needs the drop. In that case it goes with the cone, whose child it is.
    if (m_eEnd != MG297_END::SLOW) destroy(s_NGIngred);
}

void MG297_Softcream::rollOn()
{
    constexpr int FINGER = 1;

    const float turned = std::abs(s_CommandTask->GetCommandAllRot());
    // Holds until a branch finds movement, so time runs on as well when no finger is down.
    bool        isIdle = true;
    switch (s_CommandTask->kt_CheckRollCommandStatus()) {
    case ROLL_MOVE_FLAG_JUST_TOUCH:
        SoundManager::playSEone(SE::SE_1ST_FINGER_TEST);
        // Only the first touch of a cone sets where the winding begins. A later one goes on from
        // there, or the spiral would jump.
        if (!std::exchange(s_TouchStartFlag, true)) {
            SoundManager::playSEone(SE::SE_CF1_KYOTSU_HALF_CUT);
            s_StartR = s_CommandTask->ktGetRollCommandPicAngle(FINGER);
        }
        // Taken anew with each touch, so that the next speed is not measured across the pause.
        s_PreCommandR = turned;
        s_YajiDispCnt = SOFTCREAM_YAJI_DISP_CNT;
        layTo(float(s_OneMakeNum) + turned / ktSysDef::KT_ROT_ONE);
        break;

    case ROLL_MOVE_FLAG_TOUCH_MOVE: {
        // Degrees in a 60th of a second, whatever the length of the frame.
        s_Speed       = std::abs(turned - s_PreCommandR) / ktSysDef::ktCOUNT_UP();
        s_PreCommandR = turned;
        // The limit shifts with each full turn. The finger has to stay above it for
        // SOFTCREAM_SPD_OVER_CNT_MAX without a break, as one slower frame clears the count.
        if (s_Speed > SOFTCREAM_COMMAND_LIMIT_SPD + SOFTCREAM_COMMAND_LIMIT_DIV_SPD * float(s_OneMakeNum)) {
            if (countTo(s_SpdOverCnt, SOFTCREAM_SPD_OVER_CNT_MAX)) m_eEnd = MG297_END::FAST;
        } else {
            s_SpdOverCnt = 0;
            isIdle       = s_Speed < SOFTCREAM_COMMAND_NOT_MOVE_SPD;
            if (s_Speed > 0) s_RollStartFlag = true;
            if (!isIdle) SoundManager::playSEoneShot(SE::SE_PIZZA_KIJI_NOBASU_MAWASU);
        }
        layTo(float(s_OneMakeNum) + turned / ktSysDef::KT_ROT_ONE);
        break;
    }
    case ROLL_MOVE_FLAG_COMMAND:
        isIdle        = false;
        s_PreCommandR = turned;
        // Raised before laying, so the dabs reach exactly the whole turn, even if the finger was
        // last seen short of it.
        layTo(float(++s_OneMakeNum));
        SoundManager::playSEOnePitch(SE::SE_CF1_MG088_BALLOON_BOYON, _GameMainCommon::climb());
        springBack(s_Corn->object, {1.08f, 0.94f, 1.08f});
        if (s_OneMakeNum == s_Corn->IngredSetNum) m_eEnd = MG297_END::OK;
        break;

    case ROLL_MOVE_FLAG_JUST_RELEASE:
        s_YajiData->Change(INST_IN);    // at once: the cream drops before it would come by itself
        s_YajiDispCnt = 0;
        s_CommandTask->ktSetRollCheckStartAngle(turned + SOFTCREAM_START_COMMAND_ANGLE);
        break;
    default: break;
    }
    hideArrowInTime();
    // Before the first touch of a cone no time is counted. It comes after the switch, so that the
    // drop hangs where layTo() has just moved the bag.
    rest(isIdle && s_TouchStartFlag);
}

void MG297_Softcream::hideArrowInTime()
{
    // 0 means that no time is running. The arrow is told once, in the frame in which the count
    // runs out; a release sets 0 and so calls that off.
    if (s_YajiDispCnt > 0 && (s_YajiDispCnt -= ktSysDef::ktCOUNT_UP()) <= 0) s_YajiData->Change(INST_OUT);
}

// Cream swells at the nozzle while the finger rests.
void MG297_Softcream::rest(bool isIdle)
{
    constexpr float FULL = 1.8f;

    // roll() does not clear s_RollStartFlag, so the first limit holds only until the cream has
    // once been moved, and later cones get the other.
    const float longest = s_RollStartFlag ? SOFTCREAM_INGRED_NOT_MOVE_CHECK_CNT : SOFTCREAM_INGRED_NOT_MOVE_CHECK_CNT_FIRST;
    // A cone filled in this very frame stays OK, even if the time runs out with it.
    if (!isIdle) s_NotMoveCnt = 0;
    else if (countTo(s_NotMoveCnt, longest) && m_eEnd != MG297_END::OK) m_eEnd = MG297_END::SLOW;
    // The drop shows how much time has gone: 0.9 at half of it, 1.8 when it falls.
    s_NGIngred->scale = vec3(FULL * s_NotMoveCnt / longest);
    s_NGIngred->setWorldPosition(s_Item->object->worldPosition());
}

// ---- A cone is full

Routine MG297_Softcream::finish()
{
    constexpr vec2 BESIDE{-170, 30};

    ktMoveCamera::Entry_Kill(p_Camera, NEAR_CAMERA_DATA, SOFTCREAM_CLEAR_CAMERA_ANIM_CNT);
    co_await drawTip();
    // Only after the tip: colour() depends on this count, and the tip would take the colour of the
    // next cone.
    ++s_ClearNum;
    MG_Count::plusMgCnt();
    markRight(s_Corn->object, BESIDE);
    if (s_Corn->EndAnimFlag) co_await beDizzy();
}

// The bag leaves upwards, and the cream follows it to a point.
Routine MG297_Softcream::drawTip()
{
    constexpr int   DABS   = 8;
    constexpr float HEIGHT = 2.1f, THINNER = 0.8f, CURL = 0.25f;

    SoundManager::playSEone(SE::SE_MOYACHI_CHIGIRI_UGOKASU);
    // Starts where the winding ended, at radius 0, so the tip joins on without a gap.
    vec3  at   = nozzleAt(float(s_Corn->IngredSetNum));
    float size = s_Corn->MinSize;
    for (int i = 1; i <= DABS; ++i) {
        // 0.8, 0.64, 0.51 of MinSize and so on. Steps shrink along with the dabs, so the eight
        // reach about 7 times MinSize in height, while the sideways part grows with i and bends
        // the point.
        size *= THINNER;
        at += size * vec3(CURL * float(i), HEIGHT, 0);
        press(s_Corn->IngredTopData, at, vec3(size));
        s_Item->object->setWorldPosition(s_Corn->p_FoodObj->worldPosition() + at);
        co_await frames(2);
    }
    MG_IngredMove::Entry(s_Item->object, eINGRED_MOVE_MODE::OUT)->SetAutoKill();
}

// It goes on turning as fast as it was wound, and then staggers.
Routine MG297_Softcream::beDizzy()
{
    constexpr float LENGTH = 44, A_SPIN = 7, SWAY = 0.9f, SWAYS = 2;

    const Ref<Object> corn  = s_Corn->object;
    const float       speed = std::clamp(s_Speed, A_SPIN, SOFTCREAM_COMMAND_LIMIT_SPD);
    // At a speed of 20 this is 20 / 7, rounded to 3. Only whole spins let the cone start and end
    // facing as it stood, without a jump.
    const float       spins = std::round(speed / A_SPIN);
    SoundManager::playSEone(SE::SE_KYOTSU_OTOSU_HANNYOU);
    for (float count = 0; !countTo(count, LENGTH); co_await nextFrame()) {
        const float left = 1 - count / LENGTH;
        // The square of what is left makes it spin fast at first and then run out gently.
        corn->angles.y   = -ktSysDef::KT_ROT_ONE * spins * left * left;
        corn->angles.z   = SWAY * speed * left * fullWave(SWAYS * count / LENGTH);
    }
    corn->angles = vec3(0);
}

// ---- Mishaps

// All the cream sinks together under the drop.
Routine MG297_Softcream::dropBlob()
{
    constexpr float FALLS = 14;
    constexpr vec3  FLAT{2.2f, 1.4f, 2.2f}, SUNK{1.15f, 0.5f, 1.15f};

    // From (2, 5, 1) it goes to (0.6, 4, 0.3): towards the middle and one unit down.
    const vec3 from = s_NGIngred->position, to = from * vec3(0.3f, 1, 0.3f) - vec3(0, 1, 0);
    for (float count = 0; !countTo(count, FALLS); co_await nextFrame()) s_NGIngred->position = glm::mix(from, to, count / FALLS);
    SoundManager::playSEone(SE::SE_KYOTSU_OTOSU_BECHA);
    springBack(s_NGIngred, s_NGIngred->scale, FLAT);
    // The dabs are children of this object, so squashing it takes the whole cream down at once.
    springBack(s_Corn->p_FoodObj, vec3(1), SUNK);
    springBack(s_Corn->object, SQUASHED);
    markMishap(s_Corn->object);
    co_await frames(SOFTCREAM_END_WAIT_CNT);
    MG_IngredMove::Entry(s_Item->object, eINGRED_MOVE_MODE::OUT)->SetAutoKill();
}

// The bag goes on the way that it was swung.
Routine MG297_Softcream::flyOff()
{
    const Ref<Object> bag = s_Item->object;
    // s_StartR - s_PreCommandR is where the nozzle stood on its circle. 90 degrees less turns that
    // into the direction of the winding, so the bag leaves along the tangent.
    const float       way = glm::radians(s_StartR - s_PreCommandR - 90);
    markMishap(s_Corn->object);
    SoundManager::playSEone(SE::SE_EVENT_IKI_FUKU);
    for (float count = 0; !countTo(count, SOFTCREAM_END_WAIT_CNT); co_await nextFrame()) {
        bag->position += FUTTOBI_SPD * ktSysDef::ktCOUNT_UP() * vec3(-std::cos(way), 0.3f, -std::sin(way));
        bag->angles.y += FUTTOBI_ROT * ktSysDef::ktCOUNT_UP();
        bag->angles.z += FUTTOBI_ROT / 2 * ktSysDef::ktCOUNT_UP();
        // The cone is dragged round with it, ever more slowly until it stops.
        s_Corn->object->angles.y += FUTTOBI_ROT * (1 - count / SOFTCREAM_END_WAIT_CNT) * ktSysDef::ktCOUNT_UP();
    }
    bag->setActive(false);
}

Routine MG297_Softcream::leave(Ref<Object> corn)
{
    const auto hop = MG_IngredMove::Entry(corn, eINGRED_MOVE_MODE::OUT);
    // The cone is handed in and not read from s_Corn, which is already the next one by now. It may
    // only be destroyed once it is out.
    co_await until([hop] { return hop->Get_End(); });
    destroy(corn);
}
