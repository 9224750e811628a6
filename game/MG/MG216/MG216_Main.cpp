#include "game/MG/MG216/MG216_Main.hpp"
#include "engine/content/Filled.hpp"
#include "engine/movement/Tween.hpp"
#include "game/Common/Yaji/MG_Line.hpp"
#include "game/Common/eff/effPT_Fire_EX.hpp"
#include "game/Common/eff/eff_EF_Shock_00.hpp"
#include "game/Common/eff/eff_PT_Common.hpp"
#include "game/Common/eff/eff_PT_LightEx.hpp"
#include "game/MG/Common/MG_IngredName.hpp"
#include "game/MG/Common/hopInto.hpp"
#include "game/MG/Common/markBelow.hpp"
#include "game/MG/Common/springBack.hpp"
#include "game/Sound/SoundManager.hpp"
#include "game/input/ktTouchCheck_Line.hpp"
#include "game/model/ktMoveCamera.hpp"
#include "game/tasks/Counting.hpp"

CONTENT(MG216_Main, inherited<MG_RoutineMain>, filled(c_fFrm_Move, 3), c_fFrm_Paddle, c_fFrm_Burn, c_fAddTimePara, c_fLen_GoodPut,
        c_fFrm_HitAway, c_fHeight_HitAway, c_fFrm_End, c_fOneWaveRatio, c_fOneWaveCount, c_iOneWaveNum, c_vec3Pos_IngredInit,
        c_vec3Pos_Paddle, READY_SIZE, m_clsCameraComp, m_resIngred, m_objTool_Kama, m_objDome, m_objTool_Paddle, m_objReady, m_objPut,
        m_objPutLimit, m_objFireR, m_objFireL, filled(p_ReadyPos));

static constexpr vec3 BADGE{230, 60, 0};    // too early, or too late

// ---- Setting up

void MG216_Main::InitSet()
{
    constexpr vec3 TO_THE_PLAYER{0, 55, 0};    // in the kitchen its handle would hang over the edge

    variant(0);
    setQuota(CLEAR_MAX);
    entryIngred();
    movePaddle(c_vec3Pos_IngredInit, true);
    m_cmpLinkedMGLine = MG_Line::EntryWithObject(object, MG_Line::Load(MG_LINE_PAT_YAJI_S));
    m_cmpLinkedPtLight =
        copy(eff_PT_Common::LoadCustomEffect(eRES_EFF_CUSTOM_EFFECT::pPT_LightEx), m_objMainParent2D)->need<eff_PT_LightEx>();
    m_cmpLinkedPtLight->LoadLightType(EFF_PT_LIGHT_EX::SPREAD_00);

    const Template<> fire = effPT_Fire_EX::Load(eEFF_FIRE_TYPE::_01_00);
    for (const Ref<Object>& place : {m_objFireR, m_objFireL})
        effPT_Fire_EX::Entry(fire, place, eEFF_FIRE_TYPE::_01_00, eEFF_FIRE_COLOR::_DEF, eEFF_FIRE_APP_PAT::_DEF, vec3(0), false);
    claimItem("MENU_GameSelect_kama_00", {m_objTool_Kama}, m_objTool_Kama->worldPosition(), vec3(0), vec3(0.9f));
    claimItem(foodItem(0), {m_cmpIngred->object, m_objTool_Paddle}, m_cmpIngred->object->worldPosition(), TO_THE_PLAYER);
}

void MG216_Main::entryIngred()
{
    const Ref<Object> pizza = copy(m_resIngred, m_objMainParent, c_vec3Pos_IngredInit);
    m_cmpIngred             = pizza->need<MG216_Ingred>();
}

// The dome lifts off, and one looks in from above. Only then is there room for the pizza.
Routine MG216_Main::opening()
{
    constexpr vec3  OFF{0, 170, 0};
    constexpr float SECONDS = 0.6f;

    SoundManager::playLoopSE(SE::SE_SUMIYAKI_LOOP_HONOO_CHU);
    MG_IngredName::SetIngredName_RecpeTbl();
    SoundManager::playSEone(SE::SE_KYOTSU_TOBUOTO_HANYOU);
    moveTo(m_objDome, m_objDome->position + OFF, SECONDS, Ease::SINE_IN);
    run(this, paddleTo(m_objReady->position, true));
    co_await seconds(SECONDS);
    m_objDome->setActive(false);
}

// ---- Play

Routine MG216_Main::play()
{
    for (;;) {
        co_await put();
        if (m_cmpIngred->IsScorched()) {
            co_await hitAway();
        } else {
            co_await paddleTo(m_objReady->position, false);
            co_await bake();
            co_await fetch();
        }
        if (s_ClearNum == CLEAR_MAX) break;
        co_await bringIn();
    }
    ktMoveCamera::Entry_Kill(p_Camera, m_clsCameraComp, 30);
    sparkle();
    co_await frames(c_fFrm_End);
}

void MG216_Main::stopPlay()
{
    for (const auto& input : std::exchange(m_cmpInputs, {})) input->ktReleaseLineCommandTask();
    m_cmpLinkedMGLine->Change(INST_OUT);
}

// From the pizza or from the paddle.
void MG216_Main::awaitStroke(float rot)
{
    for (const Ref<Object>& from : {Ref<Object>(m_cmpIngred->object), m_objTool_Paddle})
        m_cmpInputs.push_back(ktTouchCheck_Line::ktSetCheckLineCommandTask_Model(object, from, rot, false));
}

bool MG216_Main::hasStroke() const
{
    return std::ranges::any_of(m_cmpInputs, [](const auto& input) { return input->ktCheckLineCommand() == LINE_MOVE_FLAG_COMMAND; });
}

// Both places are those of a pizza on it.
Routine MG216_Main::paddleTo(vec3 place, bool withPizza)
{
    const vec3 start = m_objTool_Paddle->position - c_vec3Pos_Paddle;
    SoundManager::playSEone(SE::SE_SURIOROSU1);
    float count = 0;
    do {
        co_await nextFrame();
        countTo(count, c_fFrm_Paddle);
        movePaddle(glm::mix(start, place, count / c_fFrm_Paddle), withPizza);
    } while (count < c_fFrm_Paddle);
}

void MG216_Main::movePaddle(vec3 place, bool withPizza)
{
    m_objTool_Paddle->position = place + c_vec3Pos_Paddle;
    if (withPizza) m_cmpIngred->object->position = place;
}

Routine MG216_Main::bringIn()
{
    entryIngred();
    movePaddle(c_vec3Pos_IngredInit, true);
    co_await paddleTo(m_objReady->position, true);
}

// ---- Setting it down

// It glides in by itself, and stays where it is when the paddle has been pulled from under it.
Routine MG216_Main::put()
{
    constexpr float DOWN = 270, SLIPS = 10;

    const vec3  start = m_objReady->position, end = m_objPutLimit->position;
    const float length = byRank(c_fFrm_Move);
    float       count  = 0;
    awaitStroke(DOWN);
    m_cmpLinkedMGLine->Line360_MdlFollow_3D(m_cmpIngred->object, MG_LINE_PAT_YAJI_S, vec3(0));
    for (const auto& input : m_cmpInputs) input->ktPassLineCommandYaji(m_cmpLinkedMGLine);
    SoundManager::playSEone(SE::SE_GOCHISOU_DRUM_CRASH);
    m_bMoving = true;
    co_await playerTo([&] {
        const bool isHit = countTo(count, length);
        movePaddle(glm::mix(start, end, count / length), true);
        for (const auto& input : m_cmpInputs) m_objTool_Paddle->position.z += SLIPS * input->ktGetLineCommandMoveRatio();
        return isHit || hasStroke();
    });
    m_bMoving        = false;
    const bool isPut = hasStroke();
    stopPlay();
    if (!isPut) {
        m_cmpIngred->Show(MG216_Ingred::FOLDED);
        co_return;
    }
    m_cmpIngred->object->position.y = m_objPut->position.y;
    springBack(m_cmpIngred->object, SQUASHED);
    SoundManager::playSEone(SE::SE_KYOTSU_YAKU_ONESHOT_CHU);
}

// Against the back wall: it folds up, and comes flying back.
Routine MG216_Main::hitAway()
{
    constexpr float TURNS = 3, BANG_ROT = 45, OH_DEAR = 0.1f;
    constexpr vec2  BANG{50, 50};

    const Ref<Object> pizza = m_cmpIngred->object;
    const vec3        start = pizza->position, end = m_objReady->position;
    eff_EF_Shock_00::SetInit_NotStar(eff_PT_Common::LoadCustomEffect(eRES_EFF_CUSTOM_EFFECT::pPT_Shock_00), seenAt(pizza, BANG), BANG_ROT);
    SoundManager::playSEone(SE::SE_CF1_MG517_TSUBO_DON);
    SoundManager::playSE(SE::SE_CHANTOKIROU_FAIL, false, 1, 1, OH_DEAR);
    ktMoveCamera::Entry_Shake_DivRatio(p_Camera, c_fOneWaveRatio, c_fOneWaveCount, c_iOneWaveNum);
    for (float count = 0; !countTo(count, c_fFrm_HitAway); co_await nextFrame()) {
        const float share = count / c_fFrm_HitAway;
        movePaddle(glm::mix(start, end, std::min(2 * share, 1.f)), false);
        pizza->position = glm::mix(start, end, share) + vec3(0, c_fHeight_HitAway * halfWave(share), 0);
        pizza->angles.x = 360 * TURNS * share;
    }
    pizza->position = end;
    pizza->angles.x = 0;
    SoundManager::playSEone(SE::SE_KYOTSU_OTOSU_BECHA2);
    springBack(pizza, SQUASHED);
    const auto mark = markMishap(pizza, {100, 30});    // beside its face
    co_await until([mark] { return !mark; });
    co_await paddleTo(c_vec3Pos_IngredInit, true);
    destroy(pizza);
}

// ---- Baking

// The nearer to the embers at the back, the faster.
float MG216_Main::burnLimit() const
{
    const float put = m_objPut->position.z, end = m_objPutLimit->position.z, beside = m_cmpIngred->object->position.z - put;
    if (std::abs(beside) <= c_fLen_GoodPut) return c_fFrm_Burn;

    return c_fFrm_Burn * (beside > 0 ? 1 + c_fAddTimePara * beside / (m_objReady->position.z - end) : 1 - 0.5f * beside / (end - put));
}

// Until it is fetched. Too early, and it begins anew.
Routine MG216_Main::bake()
{
    constexpr float UP = 90;
    constexpr vec3  ARROW{0, 180, 0};

    for (;;) {
        m_cmpIngred->SetProcBurn(burnLimit());
        awaitStroke(UP);
        co_await playerTo([&] {
            const bool wasRaw = m_cmpIngred->IsRaw();
            m_cmpIngred->Bake();
            if (wasRaw && m_cmpIngred->IsDone()) {
                m_cmpLinkedPtLight->EntryPTLightEx_Se(m_cmpIngred->object, false);
                m_cmpLinkedMGLine->Line360_MdlPos_3D(m_cmpIngred->object, MG_LINE_PAT_YAJI_S, ARROW);
            }
            return m_cmpIngred->IsScorched() || hasStroke();
        });
        stopPlay();
        if (!m_cmpIngred->IsRaw()) co_return;

        _GameMainCommon::SetBouns(eMG_BONUS_PIC_TYPE::_HAYAI, eMG_BONUS_MODE::_MODEL_ANIM_ONLY, BADGE);
        markMishap(m_cmpIngred->object);
        co_await paddleTo(underPizza(), false);
        co_await paddleTo(m_objReady->position, false);
    }
}

vec3 MG216_Main::underPizza() const { return {0, m_objReady->position.y, m_cmpIngred->object->position.z}; }

Routine MG216_Main::fetch()
{
    constexpr float HEIGHT = 14, HOP = 24, THICK = 2;

    const Ref<Object> pizza = m_cmpIngred->object;
    co_await paddleTo(underPizza(), false);
    if (m_cmpIngred->IsScorched()) {
        const auto mark = markMishap(pizza);
        _GameMainCommon::SetBouns(eMG_BONUS_PIC_TYPE::_OSOI, eMG_BONUS_MODE::_MODEL_ANIM_ONLY, BADGE);
        co_await paddleTo(m_objReady->position, true);
        co_await until([mark] { return !mark; });
        co_await paddleTo(c_vec3Pos_IngredInit, true);
        destroy(pizza);
        co_return;
    }
    m_cmpIngred->SetProcCatched();
    co_await paddleTo(m_objReady->position, true);
    MG_Count::plusMgCnt();
    markBelow(pizza);
    if (++s_ClearNum == CLEAR_MAX) co_return;

    const int  done = s_ClearNum - 1, places = int(p_ReadyPos.size());
    const vec3 onTop(0, THICK * float(done / places), 0);    // of the one that was there first
    run(this, hopInto(pizza, p_ReadyPos[done % places], HEIGHT, HOP, onTop, READY_SIZE));
}
