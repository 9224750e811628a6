#include "game/MG/MG002/MG002_Ageru_Food.hpp"
#include "engine/content/Filled.hpp"
#include "engine/movement/Animator.hpp"
#include "engine/movement/Tween.hpp"
#include "game/Common/eff/effPT_Powder_EX.hpp"
#include "game/Common/eff/effPT_Sibuki_EX.hpp"
#include "game/Common/eff/eff_EF_BuruBuru.hpp"
#include "game/MG/Common/FoodScorch.hpp"
#include "game/MG/Common/MG_Main.hpp"
#include "game/MG/Common/potSplash.hpp"
#include "game/MG/Common/springBack.hpp"
#include "game/Sound/SoundManager.hpp"
#include "game/core/ktSysDef.hpp"
#include "game/tasks/Counting.hpp"
#include "game/tasks/task_CellFade.hpp"
#include "game/tasks/task_ModelWarning.hpp"

CONTENT(MG002_Ageru_Food, FOOD_KOGE_FRAME, FOOD_KOGE_FRAME_SUCCESS, FOOD_WAIT_DOWN, FOOD_ALPHA_OUT_FRAME, JUMP_FRAME_FOOD_UP,
        FOOD_DOWN_FRAME, FOOD_FUYOFUYO_FRAME, FOOD_FUYOFUYO_LEN, FIRST_FOOD_UP_Y_OFF, FIRST_FOOD_UP_Y_OFF_SUCCESS, NABE_SOKO_OFF_Y,
        m_objBody, filled(m_objLooks), filled(m_colorGold, 2), m_objFoodMiss, m_resTremble);

void MG002_Ageru_Food::created() { m_resCrumbs = effPT_Powder_EX::LoadEx(eEFF_POWDER_TYPE::_26_00); }

// ---- In the hand, and out of it

// What slips away can be caught until it has touched where it counts.
bool MG002_Ageru_Food::IsTouchable() const
{
    return m_state == State::LIES || IsFloating() || (IsRolling() && m_strGround != RACK && m_strGround != WORKTOP);
}

void MG002_Ageru_Food::Take(Ref<Object> parent)
{
    if (IsInOil()) SoundManager::playSEone(SE::SE_KYOTSU_MIZUKARA_HIKIAGERU);
    SoundManager::playSEone(SE::SE_1ST_FINGER_TEST);

    if (IsRolling()) TakeGround();
    m_state = State::HELD;
    object->setParent(parent);
    object->angles      = {0, object->angles.y, 0};
    m_objBody->position = vec3(0);
    springBack(m_objBody, SWOLLEN);
}

// Right below the hand it would land nearer to the player than the finger points.
void MG002_Ageru_Food::LetGo(vec3 worldPlace)
{
    const vec3 way = worldPlace - object->worldPosition();

    m_state       = State::FALLS;
    m_fFrame_Down = m_fFrame_Still = 0;
    m_strGround.clear();
    object->need<Box>()->enabled = true;
    m_body                       = object->add<Body>();
    m_body->velocity             = vec3(way.x, 0, way.z) / std::sqrt(2 * way.y / gravity.y);
}

bool MG002_Ageru_Food::IsAtRest()
{
    constexpr float SLOW = 1, FOR_SURE = 8;    // on an edge it stands still for a moment, and then topples

    const bool isStill = !m_strGround.empty() && glm::length(m_body->velocity) < SLOW && glm::length(m_body->spin) < SLOW;
    if (!isStill) m_fFrame_Still = 0;
    return countTo(m_fFrame_Still, FOR_SURE) || countTo(m_fFrame_Down, FOOD_WAIT_DOWN);
}

std::string MG002_Ageru_Food::TakeGround()
{
    destroy(std::exchange(m_body, {}));
    object->need<Box>()->enabled = false;
    return m_strGround;
}

void MG002_Ageru_Food::LieDown(vec3 place) { run(this, func_Lie(place)); }
void MG002_Ageru_Food::Serve(vec3 place) { run(this, func_Serve(place)); }
void MG002_Ageru_Food::Drop(vec3 place) { run(this, func_Drop(place)); }

Routine MG002_Ageru_Food::fallTo(vec3 place)
{
    constexpr float FALL_SECONDS = 0.16f;

    m_state = State::FALLS;
    moveTo(object, place, FALL_SECONDS, Ease::SINE_IN);
    turnTo(object, {0, object->angles.y, 0}, FALL_SECONDS, Ease::SINE_IN);
    co_await seconds(FALL_SECONDS);
    springBack(m_objBody, SQUASHED);
}

Routine MG002_Ageru_Food::func_Lie(vec3 place)
{
    co_await fallTo(place);
    SoundManager::playSEone(SE::SE_MOYACHI_CHIGIRI_UGOKASU);
    m_state = State::LIES;
}

Routine MG002_Ageru_Food::func_Serve(vec3 place)
{
    co_await fallTo(place);
    SoundManager::playSEone(SE::SE_KYOTSU_ZAIRYOU_AMINIOCHIRU);
    m_state = State::SERVED;
    MG_Main::markRight(object);
    MG_Count::plusMgCnt();
}

Routine MG002_Ageru_Food::func_Drop(vec3 place)
{
    using enum eEFF_POWDER_COLOR;
    constexpr vec2              BESIDE{-115, 0};    // pixels: its face is to be seen
    constexpr eEFF_POWDER_COLOR CRUMBS[] = {KOROMO_NAMA, KOROMO_NAMA, KOROMO_HANNAMA, KOROMO_BEST, KOROMO_KOGE};

    co_await fallTo(place);
    SoundManager::playSEone(SE::SE_HOTDOG_SAUSAGE_OCHIRU);
    effPT_Powder_EX::EntryEx(m_resCrumbs, object->parent(), eEFF_POWDER_TYPE::_26_00, CRUMBS[int(m_fDone)], eEFF_POWDER_MOVE_PAT::DEF,
                             object->position, true);
    MG_Main::markWrong(object, BESIDE);
    MG_Count::missMgCnt();
    m_state = State::LEAVES;
    m_objFoodMiss->setActive(true);
    co_await until([this] { return m_objFoodMiss->need<Animator>()->hasEnded(); });
    co_await fadeAway();
}

Routine MG002_Ageru_Food::fadeAway()
{
    task_CellFade::EntryTask_Kill(m_objBody, eCELLFADE_TYPE::ALPHA, eCELLFADE_MODE::OUT, FOOD_ALPHA_OUT_FRAME);
    co_await frames(std::max(FOOD_ALPHA_OUT_FRAME, FOOD_FUYOFUYO_FRAME));
    m_objBody->setActive(false);
    m_state = State::LOST;
}

// ---- In the oil

void MG002_Ageru_Food::PutInto(Ref<Object> oil)
{
    m_state   = State::FRIES;
    m_fDone   = std::floor(m_fDone);    // back in the oil, it begins its step anew
    m_bWet    = false;
    m_fHeight = m_fFrame_Fuyofuyo = 0;
    object->setParent(oil);
}

void MG002_Ageru_Food::Fry(float speed)
{
    constexpr float NEARLY_THERE = 3;    // times slower at the end

    if (!m_bWet) {
        if (object->position.y > 0) return;
        m_bWet  = true;
        m_fDone = std::max(m_fDone, 1.f);
        potSplash(object->parent(), {object->position.x, 0, object->position.z}, eEFF_SIBUKI_COLOR::CREAM);
    }

    // The crust sets even in cold oil; only then does the heat count.
    const float step = IsGolden() ? FOOD_KOGE_FRAME_SUCCESS : FOOD_KOGE_FRAME;
    const int   was  = int(m_fDone);
    m_fDone += (was < 2 ? 1 : speed) * ktSysDef::ktCOUNT_UP() / step;
    if (int(m_fDone) > was) ripen();
    if (m_fDone < SUCCESS) showLook(m_objBody, m_colorGold, m_fDone);
    if (speed > 0 && speed < 1 && !IsGolden() && !m_cmpShiver) shiver();

    m_fHeight += (depth() - m_fHeight) * std::min(NEARLY_THERE * ktSysDef::ktCOUNT_UP() / JUMP_FRAME_FOOD_UP, 1.f);
    countRound(m_fFrame_Fuyofuyo, FOOD_FUYOFUYO_FRAME);
    m_objBody->position.y = m_fHeight + FOOD_FUYOFUYO_LEN * fullWave(m_fFrame_Fuyofuyo / FOOD_FUYOFUYO_FRAME);
}

bool MG002_Ageru_Food::IsFloating() const
{
    constexpr float CRUST = 2, NEARLY = 0.3f;
    return IsInOil() && m_fDone >= CRUST && std::abs(depth() - m_fHeight) < NEARLY;
}

void MG002_Ageru_Food::shiver()
{
    constexpr vec3  WIDTH{0.45f, 0, 0};
    constexpr float FRAMES = 50, WAVES_BESIDE = 62;    // pixels
    constexpr vec3  WAVES_SIZE{0.6f};

    m_cmpShiver = task_ModelWarning::EntryPlay(m_objLooks[int(m_fDone)], WIDTH, FRAMES);
    m_cmpShiver->Set_SE(SE::SE_CF1_MG536_BURUBURU);
    eff_EF_BuruBuru::SetTask({}, m_resTremble, MG_Main::seenAt(object), WAVES_BESIDE, 0)->SetScale(WAVES_SIZE);
}

// The next look. Done is heard and seen: it pops up.
void MG002_Ageru_Food::ripen()
{
    const int last = int(m_objLooks.size()) - 1, now = std::min(int(m_fDone), last);
    if (m_cmpShiver) m_cmpShiver->Release(true);    // hidden, it would stand still for ever
    for (const Ref<Object>& look : m_objLooks) look->setActive(false);
    m_objLooks[now]->setActive(true);
    if (now >= SUCCESS) showLook(m_objBody, {vec4(1), vec4(1)}, 0);
    if (now == last) run(this, func_Burn());
    if (!IsGolden()) return;

    SoundManager::playSEone(SE::SE_KYOTSU_YAKU_ONESHOT_KYOU);
    springBack(m_objBody, SWOLLEN);
}

Routine MG002_Ageru_Food::func_Burn()
{
    const float length = FOOD_DOWN_FRAME / ktSysDef::_FPS_UPDATE;

    m_state = State::LEAVES;
    MG_Main::markWrong(object);
    MG_Count::missMgCnt();
    moveTo(m_objBody, {0, NABE_SOKO_OFF_Y, 0}, length, Ease::SINE_IN);
    co_await seconds(length);
    co_await fadeAway();
    object->setActive(false);
}
