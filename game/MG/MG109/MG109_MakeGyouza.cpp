#include "game/MG/MG109/MG109_MakeGyouza.hpp"
#include "engine/content/Filled.hpp"
#include "game/Common/Yaji/MG_Line.hpp"
#include "game/Common/eff/eff_PT_Common.hpp"
#include "game/Common/eff/ktParticle.hpp"
#include "game/Common/tool/MG_IngredMove.hpp"
#include "game/MG/Common/MG_Grip.hpp"
#include "game/MG/Common/MG_IngredName.hpp"
#include "game/MG/Common/glideIn.hpp"
#include "game/MG/Common/hopInto.hpp"
#include "game/MG/Common/inTurn.hpp"
#include "game/MG/Common/springBack.hpp"
#include "game/MG/MG109/MG109_MakeGyouza_Data.hpp"
#include "game/MG/MG109/MG109_MakeGyouza_Ingred.hpp"
#include "game/MG/frames/dropIn.hpp"
#include "game/Sound/SoundManager.hpp"
#include "game/core/ktSysDef.hpp"
#include "game/input/ktCommon.hpp"
#include "game/input/ktInput.hpp"
#include "game/input/ktTouchCheck.hpp"
#include "game/model/ktModel_Matrix.hpp"
#include "game/model/ktMoveCamera.hpp"
#include "game/tasks/Counting.hpp"

#include <glm/geometric.hpp>

CONTENT(MG109_MakeGyouza_Data, positive(PlayNum), TimeLimit, p_IngredData);
CONTENT(MG109_MakeGyouza, inherited<MG_RoutineMain>, GYOUZA_EDGE_PUSH_CNT, GYOUZA_EDGE_CAMERA_RETURN_CNT, GYOUZA_END_WAIT_CNT, R_WATER,
        DIV_GYOUZA_WATER_NG_SAFE, R_GYOUZA_WATER_COMMAND_OUT, R_GYOUZA_WATER_COMMAND_LEFT, R_GYOUZA_WATER_COMMAND_RIGHT,
        GYOUZA_EDGE_CAMERA_NEAR_RATIO, filled(READY_POS), READY_SIZE, NEAR_CAMERA_DATA, END_CAMERA_DATA, filled(p_FileData), p_PlaceObj,
        p_ReadyObj, p_WaterData, p_PushItemData);

void MG109_MakeGyouza::InitSet()
{
    const int variantNo = variant(int(p_FileData.size()) - 1);
    s_GameData          = p_FileData[variantNo];
    m_objPlace          = p_PlaceObj[variantNo];
    m_objPlace->setActive(true);
    m_cmpTouch = MG_Line::EntryWithObject(object, MG_Line::Load(MG_LINE_PAT_TOUCH));
    m_cmpPress = MG_Line::EntryWithObject(object, MG_Line::Load(MG_LINE_PAT_PRESS));
    m_cmpWater = MG_Line::EntryWithObject(object, MG_Line::Load(MG_LINE_PAT_HANEN));

    s_IngredTask = SetIngred();
    if (!s_IngredTask->isFolded()) {
        m_objFork = copy(p_PushItemData, object);
        m_objFork->setActive(false);
    }
    claimItem(foodItem(variantNo), {s_IngredTask->object}, s_IngredTask->object->worldPosition());
    CLEAR_MAX = s_GameData->PlayNum;
    setQuota(CLEAR_MAX);
    if (s_IngredTask->isFolded()) m_objPlace->need("hand")->setActive(false);
}

Ref<MG109_MakeGyouza_Ingred> MG109_MakeGyouza::SetIngred() { return copy(s_GameData->p_IngredData, m_objPlace); }

float MG109_MakeGyouza::timeLimit() const { return s_GameData->TimeLimit; }

// The first skin has landed: now the hand comes under it.
Routine MG109_MakeGyouza::opening()
{
    if (s_IngredTask->isFolded()) glideIn(m_objPlace->need("hand"), {0, -22, 45});
    co_return;
}

// ---- Play

Routine MG109_MakeGyouza::play()
{
    m_clsView = ktMoveCamera::GetCameraData(p_Camera);
    for (;;) {
        co_await dropFood();
        if (s_IngredTask->isFolded()) {
            co_await wetRim();
            co_await fold();
        }
        co_await pressEdge();
        co_await squeak();
        MG_Count::plusMgCnt();
        if (++s_ClearNum == CLEAR_MAX) break;
        run(this, putAway(s_IngredTask->object));
        s_IngredTask    = SetIngred();
        const auto move = MG_IngredMove::Entry(s_IngredTask->object, eINGRED_MOVE_MODE::IN);
        co_await until([move] { return move->Get_End(); });
        move->Release();
    }
    ktMoveCamera::Entry_Kill(p_Camera, END_CAMERA_DATA, 30);
    if (s_IngredTask->isFolded()) run(this, withdrawHand());
    co_await putAway(s_IngredTask->object);
    for (const Ref<Object>& piece : m_objReady) springBack(piece, SWOLLEN * READY_SIZE, vec3(READY_SIZE));
    sparkle(420, 220);
    co_await frames(GYOUZA_END_WAIT_CNT);
}

void MG109_MakeGyouza::wish(Wish what, Ref<Object> spot)
{
    m_eWish   = what;
    m_objSpot = spot;
}

// ---- What comes onto it

Routine MG109_MakeGyouza::dropFood()
{
    constexpr float APART = 16, LANDS = 24;

    const auto& food = s_IngredTask->p_DropObj;
    for (int number = 0; number < std::ssize(food);) {
        wish(Wish::DROP, s_IngredTask->object);
        m_cmpTouch->Line_MdlPos(s_IngredTask->object, MG_LINE_PAT_TOUCH);
        co_await playerTo([this] { return ktCommon::chkTPcellJust_Camera(s_IngredTask->object, p_Camera); });
        m_cmpTouch->Change(INST_OUT);
        SoundManager::playSEone(SE::SE_1ST_FINGER_TEST);
        for (int each = 0; each < s_IngredTask->p_DropNum; ++each) {
            run(this, dropIn(food[number++]));
            co_await frames(APART);
        }
        co_await frames(LANDS - APART);
    }
}

// ---- Water along the far rim, from its left end to the right, without losing it

Routine MG109_MakeGyouza::wetRim()
{
    constexpr float DROP_EVERY = 11;
    constexpr vec3  GUIDE{0, 1, 0}, GUIDE_SIZE{1.5f, 1, 0.95f};    // as the rim is seen

    wish(Wish::WATER, s_IngredTask->object);
    m_cmpWater->Line360_MdlPosOfs_3D(s_IngredTask->object, GUIDE, MG_LINE_PAT_HANEN, vec3(0));
    m_cmpWater->CellLineScale_Per(GUIDE_SIZE.x, GUIDE_SIZE.y, GUIDE_SIZE.z);
    bool  isWetting = false;
    float last      = 0;
    co_await playerTo([&, this] {
        const bool isOnRim = CheckGyouzaWaterTouch();
        if (!isWetting && isOnRim && s_TouchR >= R_GYOUZA_WATER_COMMAND_LEFT) {
            isWetting = true;
            last      = s_TouchR + DROP_EVERY;
            m_cmpWater->Change(INST_OUT);
        }
        if (!isWetting) return false;
        if (!isOnRim) {
            isWetting = false;
            dryRim();
            m_cmpWater->Change(INST_IN);
            return false;
        }
        if (s_TouchR <= last - DROP_EVERY) {
            last = s_TouchR;
            m_objDrops.push_back(copy(p_WaterData, s_IngredTask->object));
            m_objDrops.back()->setWorldPosition(s_WaterPos);
            springBack(m_objDrops.back(), SWOLLEN);
            SoundManager::playSEOneVol(SE::SE_KYOTSU_MIZU_NI_HAIRU, 0.6f);
        }
        return s_TouchR <= R_GYOUZA_WATER_COMMAND_RIGHT;
    });
    m_cmpWater->Change(INST_OUT);
}

// Angles count from the left end over the far side, downwards. The drop always lies on the rim.
bool MG109_MakeGyouza::CheckGyouzaWaterTouch()
{
    constexpr float NEAREST = 90;    // to the player. What lies beyond is reached over the right end

    if (!ktInput::IsTpDat(0)) return false;

    const vec3  centre = s_IngredTask->object->worldPosition() + vec3(0, 0.8f, 0);
    const vec3  away   = touchedAt(centre) - centre;
    const float angle  = glm::degrees(std::atan2(away.z, away.x));
    s_TouchR           = angle > NEAREST ? angle - 360 : angle;
    s_WaterPos         = centre + R_WATER * vec3(std::cos(glm::radians(angle)), 0, std::sin(glm::radians(angle)));
    return s_TouchR <= R_GYOUZA_WATER_COMMAND_OUT && std::abs(glm::length(vec2(away.x, away.z)) - R_WATER) <= DIV_GYOUZA_WATER_NG_SAFE;
}

void MG109_MakeGyouza::dryRim()
{
    for (const Ref<Object>& drop : m_objDrops) destroy(drop);
    m_objDrops.clear();
}

// ---- Folding: the skin follows the finger half-way, and closes by itself

Routine MG109_MakeGyouza::fold()
{
    constexpr float UP = 90, HALF_WAY = 0.5f, CLOSES = 12;

    const auto grip = MG_Grip::Entry(s_IngredTask->object->need("edge"), MG_LINE_PAT_YAJI_S, UP, ktTouchCheck::ZEFA_LINE_DIST);
    grip->holdBy(s_IngredTask->object);
    wish(Wish::FOLD, grip->object);
    co_await playerTo([this, grip] {
        s_IngredTask->SetFold(HALF_WAY * grip->pulled());
        return grip->pulled() >= 1;
    });
    grip->Release();
    SoundManager::playSEone(SE::SE_KIJI_NOBASU);
    for (float count = 0; !countTo(count, CLOSES); co_await nextFrame()) s_IngredTask->SetFold(glm::mix(HALF_WAY, 1.f, count / CLOSES));
    dryRim();
    s_IngredTask->ChangePushSkin();
    springBack(s_IngredTask->p_FoldedObj, {0.9f, 1.35f, 0.8f});
    SoundManager::playSEone(SE::SE_KYOTSU_OTOSU_BECHA);
}

// ---- Pressing the edge, point by point

Routine MG109_MakeGyouza::pressEdge()
{
    ktMoveCamera::Entry_Kill(p_Camera, NEAR_CAMERA_DATA, GYOUZA_EDGE_CAMERA_RETURN_CNT);
    co_await frames(GYOUZA_EDGE_CAMERA_RETURN_CNT);
    for (int number = 0; number < s_IngredTask->GetPushNumMax(); ++number) co_await pressPoint(number);
    m_cmpPress->Change(INST_OUT);
    if (m_objFork) m_objFork->setActive(false);
    ktMoveCamera::Entry_Kill(p_Camera, m_clsView, GYOUZA_EDGE_CAMERA_RETURN_CNT);
}

Routine MG109_MakeGyouza::pressPoint(int number)
{
    constexpr vec3 DENTED{1.03f, 0.93f, 1.03f};

    const Ref<Object> point = s_IngredTask->p_PushPosObj[number];
    wish(Wish::PUSH, point);
    m_cmpPress->Line_MdlFollow(point, MG_LINE_PAT_PRESS);
    float count    = 0;
    bool  isIn     = false;
    bool  isByFork = false;    // it is pressed down by its handle
    co_await playerTo([&, this] {
        isByFork = isByFork ? ktInput::IsTpDat(0) : ktCommon::chkTPcellJust_Camera(m_objFork, p_Camera);
        if (const bool isNow = isByFork || isPressed(point, isIn); std::exchange(isIn, isNow) != isIn) {
            if (isIn) m_cmpPress->AnimFrame_Pat_Press();
            else m_cmpPress->AnimFrame_Pat_Press_OFF();
            if (isIn) SoundManager::playSEone(SE::SE_1ST_FINGER_TEST);
        }
        const float before = count;
        count              = std::clamp(count + (isIn ? 1.f : -1.f) * ktSysDef::ktCOUNT_UP(), 0.f, GYOUZA_EDGE_PUSH_CNT);
        const float share  = progress(count, GYOUZA_EDGE_PUSH_CNT);
        if (count != before) lookAt(point, share);
        s_IngredTask->SetPushSkin(number, share);
        s_IngredTask->object->scale = glm::mix(vec3(1), DENTED, share);
        holdFork(point, share);
        return share >= 1;
    });
    ktMoveCamera::Entry_Kill(p_Camera, NEAR_CAMERA_DATA, GYOUZA_EDGE_CAMERA_RETURN_CNT);
    springBack(s_IngredTask->object, DENTED);
    SoundManager::playSEOnePitch(SE::SE_GOCHISOU_EAT, 1 + 0.1f * float(number));
}

// A press begins there.
bool MG109_MakeGyouza::isPressed(Ref<Object> spot, bool wasPressed) const
{
    constexpr int DIV_GYOUZA_TOUCH_CHECK = 64;

    const vec2 place = ktModel_Matrix::Get_ScreenTranse(p_Camera, spot, nullptr, true);
    return wasPressed ? ktTouchCheck::ktCheckTpPoint(int(place.x), int(place.y), DIV_GYOUZA_TOUCH_CHECK)
                      : ktTouchCheck::ktCheckTpPointJust(int(place.x), int(place.y), DIV_GYOUZA_TOUCH_CHECK);
}

void MG109_MakeGyouza::lookAt(Ref<Object> spot, float share)
{
    const float      near = GYOUZA_EDGE_CAMERA_NEAR_RATIO * share;
    MOVE_CAMERA_PARA view = NEAR_CAMERA_DATA;
    view.m_fDistance *= 1 - near;
    view.m_Vec3Pos = glm::mix(view.m_Vec3Pos, spot->worldPosition(), near);
    ktMoveCamera::releaseAll(p_Camera);
    ktMoveCamera::Entry(p_Camera, view);
}

// It leans outwards, so that the pie is seen, and sinks into the edge. On the near side it comes from the right, or one would see only its end.
void MG109_MakeGyouza::holdFork(Ref<Object> spot, float share) const
{
    constexpr float LEANS = 48, ASIDE = -50, ABOVE = 2.4f;

    if (!m_objFork) return;
    m_objFork->setActive(true);
    m_objFork->setWorldPosition(spot->worldPosition() + vec3(0, ABOVE * (1 - share), 0));
    const float near  = std::max(std::cos(glm::radians(float(spot->angles.y))), 0.f);
    m_objFork->angles = {LEANS, spot->angles.y + ASIDE * near, 0};
}

// ---- Ready: the last press has squeezed the air out of it

Routine MG109_MakeGyouza::squeak()
{
    constexpr float SWELLS = 12, HOPS = 26, HEIGHT = 5, ROCKS = 16;
    constexpr vec3  FULL{1.16f, 1.3f, 1.16f}, MOUTH{0, 4, 0};

    const Ref<Object> piece = s_IngredTask->object;
    const vec3        place = piece->position;
    co_await frames(SWELLS);
    for (float count = 0; !countTo(count, SWELLS); co_await nextFrame()) piece->scale = glm::mix(vec3(1), FULL, count / SWELLS);
    const auto puff = ktParticle::Entry(eff_PT_Common::LoadParticle(eRES_EFF_PT::PT_smoke_12_00), piece->worldPosition() + MOUTH, true);
    ktParticle::SetScaleAll(puff, 1.2f);
    SoundManager::playSEOnePitch(SE::SE_CF1_KYOTSU_BOFUN, 1.5f);
    springBack(piece, FULL);
    markRight(piece, {150, 0});
    sparkle(250, 190);
    for (float count = 0; !countTo(count, HOPS); co_await nextFrame()) {
        piece->position.y = place.y + HEIGHT * halfWave(count / HOPS);
        piece->angles.z   = ROCKS * fullWave(2 * count / HOPS);
    }
    piece->position = place;
    piece->angles   = vec3(0);
}

// It would stand before the tray.
Routine MG109_MakeGyouza::withdrawHand()
{
    constexpr float FRAMES = 30, WAY = 50;

    const float from = m_objPlace->position.z;
    for (float count = 0; !countTo(count, FRAMES); co_await nextFrame()) m_objPlace->position.z = from + WAY * count / FRAMES;
    m_objPlace->setActive(false);
}

Routine MG109_MakeGyouza::putAway(Ref<Object> piece)
{
    constexpr float HEIGHT = 12, FRAMES = 26;

    m_objReady.push_back(piece);
    SoundManager::playSEone(SE::SE_KYOTSU_TOBUOTO_HANYOU);
    co_await hopInto(piece, p_ReadyObj, HEIGHT, FRAMES, inTurn(READY_POS, s_ClearNum - 1), READY_SIZE);
}
