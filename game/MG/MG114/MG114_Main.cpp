#include "game/MG/MG114/MG114_Main.hpp"
#include "engine/content/Filled.hpp"
#include "game/Common/Yaji/MG_Line.hpp"
#include "game/MG/Common/MG_Grip.hpp"
#include "game/MG/Common/MG_IngredName.hpp"
#include "game/MG/Common/hopInto.hpp"
#include "game/MG/Common/shadeOf.hpp"
#include "game/MG/Common/springBack.hpp"
#include "game/Sound/SoundManager.hpp"
#include "game/core/ktSysDef.hpp"
#include "game/core/ktSystem.hpp"
#include "game/input/ktCommon.hpp"
#include "game/model/ktMoveCamera.hpp"
#include "game/tasks/Counting.hpp"
#include "game/tasks/task_ModelCircleJump.hpp"

#include <glm/geometric.hpp>

CONTENT(MG114_Ingred_Base, filled(m_resIngreds), m_resPut, m_resGuide, RADIUS, PUT_HEIGHT, INGRED_SIZE);
CONTENT(MG114_Main, inherited<MG_RoutineMain>, s_fFrm_Rotate, c_fFrm_Fall, c_fFrm_Success, c_fFrm_EfKira, c_fFrm_EfGusha, c_fLen_PutOk,
        c_fHeight_Ingred, filled(m_resIngredBases), m_objTable, m_objLinkedTpCollider, m_clsCamera_End);

void MG114_Main::InitSet()
{
    const int variantNo = variant(int(m_resIngredBases.size()) - 1);
    m_cmpIngredBase     = copy(m_resIngredBases[variantNo], m_objTable);
    m_cmpLinkedMGLine   = MG_Line::EntryWithObject(object, MG_Line::Load(MG_LINE_PAT_TOUCH));
    for (int number = 0; number < CLEAR_MAX; ++number) {
        const Ref<Object> place = newObject("place", m_cmpIngredBase->object);
        const float       angle = glm::radians(360.f * float(number) / float(CLEAR_MAX));
        place->position         = m_cmpIngredBase->RADIUS * vec3(std::sin(angle), 0, std::cos(angle));
        if (m_cmpIngredBase->m_resPut) copy(m_cmpIngredBase->m_resPut, place);
        m_objPlaces.push_back(newObject("top", place));
        m_objPlaces.back()->position.y = m_cmpIngredBase->PUT_HEIGHT;
        m_objGuides.push_back(copy(m_cmpIngredBase->m_resGuide, m_objPlaces.back()));
    }
    m_objIngreds.resize(m_objPlaces.size());
    claimItem(foodItem(variantNo), {m_objTable}, m_objTable->worldPosition());
    setQuota(CLEAR_MAX);
}

// ---- Play

Routine MG114_Main::play()
{
    MG_IngredName::SetIngredName_RecpeTbl();
    co_await startRoll();
    run(this, roll());
    while (s_ClearNum < CLEAR_MAX) {
        co_await makeIngred();
        m_bRoll = true;
        if (s_ClearNum == 0) m_cmpLinkedMGLine->Line_MdlPos(m_cmpIngred, MG_LINE_PAT_TOUCH);
        co_await playerTo([this] { return hoverIngred(); });
        destroy(m_objIngredShadow);
        m_cmpLinkedMGLine->Change(INST_OUT);
        SoundManager::playSEone(SE::SE_1ST_FINGER_TEST);
        m_bRoll         = false;
        const int place = freePlace();
        if (place >= 0) co_await succeed(place);
        else co_await fail();
    }
    m_bRoll = true;
    ktMoveCamera::Entry_Kill(p_Camera, m_clsCamera_End, 40);
    sparkle();
    co_await frames(90);
    m_bRoll = false;
}

void MG114_Main::stopPlay()
{
    m_bRoll = false;
    destroy(m_objIngredShadow);
}

// ---- What turns

// The finger gives it the first push.
Routine MG114_Main::startRoll()
{
    constexpr float LENGTH = 140, PUSH = 60;

    const auto  grip = MG_Grip::Entry(m_objLinkedTpCollider, MG_LINE_PAT_YAJI_S, 0, LENGTH);
    const float from = m_fRotate;
    grip->holdBy(m_objLinkedTpCollider);
    co_await playerTo([this, grip, from] {
        m_fRotate            = from - PUSH * grip->pulled();
        m_objTable->angles.y = m_fRotate;
        return grip->pulled() >= 1;
    });
    grip->Release();
    SoundManager::playSEone(SE::SE_MARUKUMAGERU);
}

// From place to place; it rests at each, so that one can answer.
Routine MG114_Main::roll()
{
    constexpr float TURNS = 0.4f;

    const float step = 360.f / float(CLEAR_MAX);
    for (;;) {
        const float from = m_fRotate, length = s_fFrm_Rotate[m_iLevel] * byRank(1.5f, 1.2f, 1.f) / float(CLEAR_MAX);
        for (float count = 0; !countTo(count, length); co_await nextFrame()) {
            co_await until([this] { return m_bRoll && !ktSystem::GetPause(); });
            m_fRotate            = from - step * std::min(count / (TURNS * length), 1.f);
            m_objTable->angles.y = m_fRotate;
        }
        m_fRotate = from - step;
        SoundManager::playSEOneVol(SE::SE_PIZZA_KIJI_NOBASU_MAWASU, 0.5f);
    }
}

vec3 MG114_Main::hoverPoint() const
{
    return m_objTable->worldPosition() +
           vec3(0, m_cmpIngredBase->object->position.y + m_cmpIngredBase->PUT_HEIGHT + c_fHeight_Ingred, m_cmpIngredBase->RADIUS);
}

int MG114_Main::freePlace() const
{
    const vec3 above = hoverPoint();
    for (int place = 0; place < CLEAR_MAX; ++place) {
        const vec3 away = m_objPlaces[place]->worldPosition() - above;
        if (!m_objIngreds[place] && glm::length(vec2(away.x, away.z)) <= c_fLen_PutOk) return place;
    }
    return -1;
}

// ---- What comes onto it

Routine MG114_Main::makeIngred()
{
    constexpr float FROM = 25;

    const auto& pieces = m_cmpIngredBase->m_resIngreds;
    m_cmpIngred        = copy(pieces[s_ClearNum % std::ssize(pieces)], object, hoverPoint() + vec3(0, FROM, 0));
    m_cmpIngred->scale = vec3(m_cmpIngredBase->INGRED_SIZE);
    for (float count = 0; !countTo(count, c_fFrm_Fall); co_await nextFrame())
        m_cmpIngred->position = hoverPoint() + vec3(0, FROM * (1 - count / c_fFrm_Fall), 0);
    m_cmpIngred->position = hoverPoint();

    // From the front it seems to hang over a place at the back.
    m_objIngredShadow = shadeOf(m_cmpIngred);
    m_objIngredShadow->position.y -= c_fHeight_Ingred;
    m_objIngredShadow->setActive(true);
}

// True: it is tapped, or the place below it.
bool MG114_Main::hoverIngred()
{
    constexpr float BOB = 0.7f, PERIOD = 60;

    countRound(m_fHoverCounter, PERIOD);
    m_cmpIngred->position = hoverPoint() + vec3(0, BOB * fullWave(m_fHoverCounter / PERIOD), 0);
    return ktCommon::chkTPcellJust_Camera(m_cmpIngred, p_Camera) || ktCommon::chkTPcellJust_Camera(m_objIngredShadow, p_Camera);
}

Routine MG114_Main::succeed(int place)
{
    constexpr float HEIGHT = 5;

    m_objIngreds[place] = m_cmpIngred;
    SoundManager::playSEone(SE::SE_KYOTSU_TOBUOTO_HANYOU);
    co_await hopInto(m_cmpIngred, m_objPlaces[place], HEIGHT, c_fFrm_Success, vec3(0), m_cmpIngredBase->INGRED_SIZE);
    m_objGuides[place]->setActive(false);
    SoundManager::playSEone(SE::SE_KYOTSU_AJIMI_EAT);
    springBack(m_objPlaces[place]->parent(), SQUASHED);
    MG_Count::plusMgCnt();
    ++s_ClearNum;
    constexpr vec2 BESIDE{110, 0};
    markRight(m_cmpIngred, BESIDE);
    m_iLevel = std::min(m_iLevel + 1, int(s_fFrm_Rotate.size()) - byRank(2, 1, 1));
    co_await frames(c_fFrm_EfKira);
}

// It bounces off and rolls away.
Routine MG114_Main::fail()
{
    constexpr vec3  AWAY{-20, 0, 14};
    constexpr float HEIGHT = 12, FLIES = 36, SHAKE = 20;

    const Ref<Object> piece = m_cmpIngred;
    const vec3        from  = piece->position;
    SoundManager::playSEone(SE::SE_KYOTSU_TOBUOTO_HANYOU);
    for (float count = 0; !countTo(count, c_fFrm_Fall); co_await nextFrame())
        piece->position.y = from.y - c_fHeight_Ingred * count / c_fFrm_Fall;
    SoundManager::playSEone(SE::SE_CF1_KYOTSU_BOFUN);
    springBack(m_objTable, {1.08f, 0.85f, 1.08f});
    ktMoveCamera::Entry_Shake_DivRatio(p_Camera, 0.96f, SHAKE, 1);
    markMishap(piece);
    m_iLevel       = std::max(m_iLevel - 1, 0);
    const auto hop = task_ModelCircleJump::Entry(piece, vec3(from.x, 0, from.z) + AWAY, HEIGHT, FLIES);
    hop->SetRotate({0, 0, 720});
    co_await frames(FLIES);
    SoundManager::playSEone(SE::SE_CHANTOKIROU_FAIL);
    hop->Release();
    co_await frames(c_fFrm_EfGusha - FLIES);
    destroy(piece);
}
