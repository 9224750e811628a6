/*
 * Runs a chopping round in which foods leap one at a time out of a bowl and under a knife that
 * follows the finger. play() sends out a food, waits until it lies ready or bumps into the blade,
 * and then cuts or spoils it. CommandFunc() runs beside it and moves the knife, so the two meet in
 * the knife's height and the current food. s_ClearNum picks the kind of food, the look of the bowl
 * and the place in the heap, while s_SpdNum sets the pace.
 */
#include "game/MG/MG017/MG017_DivideCut.hpp"
#include "engine/content/Filled.hpp"
#include "engine/look/Camera.hpp"
#include "game/Common/Yaji/MG_Line.hpp"
#include "game/Common/tool/tool_hotyo_00.hpp"
#include "game/MG/Common/MG_IngredName.hpp"
#include "game/MG/Common/VariantFiles.hpp"
#include "game/MG/Common/hopInto.hpp"
#include "game/MG/MG017/MG017_DivideCut_Ingred.hpp"
#include "game/Sound/SoundManager.hpp"
#include "game/input/ktCommon.hpp"
#include "game/model/ktModel_CameraMain.hpp"
#include "game/model/ktMoveCamera.hpp"
#include "game/model/ktScreenUtil.hpp"
#include "game/tasks/Counting.hpp"

CONTENT(MG017_DivideCut_Data, filled(p_IngredData), p_HeapObj, p_GuestObj);
CONTENT(MG017_DivideCut, inherited<MG_RoutineMain>, SPD_MAX_NUM, NG_PLUS_SPD_NUM, NG_MINUS_SPD_NUM, NG_ANIM_CNT, INGRED_SET_CNT_MAX,
        INGRED_SET_CNT_DIV, P_Y_HOUCHOU_TOP, P_Y_YAJI_OUT, P_Y_HOUCHOU_BOTTOM, END_UP_SPD_CNT, END_CAMERA_DATA, END_CAMERA_CNT,
        END_WAIT_CNT, p_ManaitaObj, p_StartBowl, p_SeatObj, p_ItemObj);

static const VariantFiles VARIANTS("MG/017/MG017_", {0, 1});

static constexpr float BOARD_TOP = 2.2f;

// ---- Setting up

void MG017_DivideCut::Load()
{
    const int variantNo = VARIANTS.played();
    s_GameData          = copy(VARIANTS.load(variantNo), p_StartBowl)->need<MG017_DivideCut_Data>();
    claimItem(foodItem(variantNo), {p_StartBowl}, p_StartBowl->worldPosition(), vec3(0), s_GameData->object->scale);
}

void MG017_DivideCut::InitSet()
{
    claimItem("MENU_GameSelect_Manaita00", {p_ManaitaObj}, p_ManaitaObj->worldPosition());
    setQuota(CLEAR_MAX);
    loadGuide(MG_LINE_PAT_DRAG);
    p_ItemObj->Set_Hand(false);
    p_ItemObj->object->setActive(false);
}

Routine MG017_DivideCut::opening()
{
    constexpr float COME_FRAMES = 20, FROM = 30;

    MG_IngredName::SetIngredName_RecpeTbl();
    p_ItemObj->object->setActive(true);
    for (float count = 0; !countTo(count, COME_FRAMES); co_await nextFrame())
        setKnife(glm::mix(P_Y_HOUCHOU_TOP + FROM, P_Y_HOUCHOU_TOP, progress(count, COME_FRAMES)));
    // The loop ends without drawing the full share, so the resting height is set here.
    setKnife(P_Y_HOUCHOU_TOP);
}

// ---- Play

Routine MG017_DivideCut::play()
{
    m_Knife = run(this, CommandFunc());
    for (;;) {
        SetIngred();
        co_await playerTo([this] { return s_IngredTask->CheckWait() || s_IngredTask->CheckHouchouHit(knifeHeight()); });
        if (s_IngredTask->CheckWait()) {
            // setKnife() clamps to exactly this height, so a full stroke reaches it.
            co_await playerTo([this] { return knifeHeight() <= P_Y_HOUCHOU_BOTTOM; });
            cut();
            if (s_ClearNum == CLEAR_MAX) break;
        } else {
            co_await spoil();
        }
        // At speed 0 the pause is 60 frames, at 4 it is 60 - 60 * 0.4 = 36, and at 10 the next
        // food comes at once.
        const float wait      = INGRED_SET_CNT_MAX - INGRED_SET_CNT_DIV * progress(float(s_SpdNum), float(SPD_MAX_NUM));
        float       count     = 0;
        // The pause starts to count once the halves lie on the board, as countTo() isn't reached
        // before that.
        const auto  isCutting = [this] { return s_IngredTask && !s_IngredTask->CheckAnimEnd(); };
        co_await playerTo([&] { return !isCutting() && countTo(count, wait); });
    }
    // Otherwise the finger could still set the height that the ending animates below.
    m_Knife.stop();
    s_YajiData->Change(INST_OUT);

    ktMoveCamera::Entry_Kill(p_Camera, END_CAMERA_DATA, END_CAMERA_CNT);
    run(this, hopInto(s_GameData->p_GuestObj, p_SeatObj, 14, END_CAMERA_CNT));
    const float from = knifeHeight();
    // A stroke of 7.5 units takes 10 frames and nothing clamps it here, so in 40 frames the knife
    // rises by about 30.
    for (float count = 0; !countTo(count, END_CAMERA_CNT); co_await nextFrame())
        setKnife(from + (P_Y_HOUCHOU_TOP - P_Y_HOUCHOU_BOTTOM) * count / END_UP_SPD_CNT);
    p_ItemObj->object->setActive(false);
    sparkle();
    co_await frames(END_WAIT_CNT);
}

// The index follows the foods cut, not those sent out, so a spoiled food is followed by one of the
// same kind. With 4 kinds and 20 to cut, s_ClearNum 7 gives 7 * 4 / 20 = 1, the second kind.
void MG017_DivideCut::SetIngred()
{
    constexpr vec3 OUT_OF_BOWL{0, 7, 0};

    const auto& foods = s_GameData->p_IngredData;
    const vec3  from  = object->toLocal(p_StartBowl->worldPosition()) + OUT_OF_BOWL;
    s_IngredTask      = MG017_DivideCut_Ingred::SetInit(foods[s_ClearNum * std::ssize(foods) / CLEAR_MAX], object, from, {0, BOARD_TOP, 0},
                                                        progress(float(s_SpdNum), float(SPD_MAX_NUM)));
    SoundManager::playSEone(SE::SE_KYOTSU_TOBUOTO_HANYOU);
    showBowl(s_ClearNum + 1);
}

// With 2 kinds and 20 foods the first shows while foodsOut * 2 < 20, so it goes with the tenth. A
// smaller number brings it back, which spoil() relies on.
void MG017_DivideCut::showBowl(int foodsOut)
{
    const auto& heap = s_GameData->p_HeapObj;
    for (int kind = 0; kind < std::ssize(heap); ++kind) heap[kind]->setActive(foodsOut * std::ssize(heap) < (kind + 1) * CLEAR_MAX);
}

// The halves make a heap: broad below, and the last ones on top.
static vec3 placeInHeap(int number, int count)
{
    constexpr vec3  MIDDLE{13.5f, BOARD_TOP + 1.4f, 0};
    constexpr float GOLDEN_ANGLE = 137.5f, HEIGHT = 2.2f;
    struct Layer {
        float upTo, radius;    // upTo: a share of all
    };
    // Of 40 halves the layers take 18, 12, 7 and 3: half 17 has the share 17.5 / 40 = 0.4375 and
    // still lies at the bottom.
    constexpr Layer LAYERS[] = {{0.44f, 6.6f}, {0.74f, 5}, {0.92f, 3.3f}, {1, 1.5f}};

    // The golden angle keeps neighbours from lining up, and the root below spreads them evenly
    // instead of crowding the middle.
    const float share = (float(number) + 0.5f) / float(count), turn = glm::radians(GOLDEN_ANGLE * float(number));
    vec3        place = MIDDLE;
    float       below = 0;
    for (const Layer& layer : LAYERS) {
        if (share < layer.upTo)
            return place + vec3(std::cos(turn), 0, std::sin(turn)) * layer.radius * std::sqrt((share - below) / (layer.upTo - below));
        below = layer.upTo;
        place.y += HEIGHT;
    }
    return place;
}

void MG017_DivideCut::cut()
{
    constexpr vec2 BELOW{0, -200};    // pixels: the next food comes soon

    // The places come from the count before this cut, 0 and 1 for the first food, so this precedes
    // the increment.
    s_IngredTask->SetOKAnim({placeInHeap(2 * s_ClearNum, 2 * CLEAR_MAX), placeInHeap(2 * s_ClearNum + 1, 2 * CLEAR_MAX)});
    markRight(s_IngredTask->object, BELOW);
    ++s_ClearNum;
    // The speed can't pass the number of cuts: the first gives min(4, 1, 10) = 1. After 8 clean
    // cuts and a mishap it is 6, and the next cut makes it min(10, 9, 10) = 9.
    s_SpdNum = std::min({s_SpdNum + NG_PLUS_SPD_NUM, s_ClearNum, SPD_MAX_NUM});
    MG_Count::plusMgCnt();
    SoundManager::playSEOnePitch(SE::SE_TAP_GIRI_KATAIMONO, _GameMainCommon::climb());
}

// It leaps back into the bowl, and the blade hums.
Routine MG017_DivideCut::spoil()
{
    constexpr float HUMS = 12, WAVES = 7;    // degrees

    s_IngredTask->SetNGAnim();
    markMishap(s_IngredTask->object);
    SoundManager::playSEone(SE::ZEFA4_MGCOM_BOYON);
    s_SpdNum = std::max(s_SpdNum - NG_MINUS_SPD_NUM, 0);
    for (float count = 0; !countTo(count, NG_ANIM_CNT); co_await nextFrame()) {
        const float share           = progress(count, NG_ANIM_CNT);
        p_ItemObj->object->angles.z = HUMS * (1 - share) * fullWave(WAVES * share);
    }
    p_ItemObj->object->angles.z = 0;
    // With the reference gone, play() doesn't wait for halves that will not come.
    s_IngredTask                = {};
    showBowl(s_ClearNum);
}

// ---- The knife

float MG017_DivideCut::knifeHeight() const { return p_ItemObj->object->position.y; }
void  MG017_DivideCut::setKnife(float height) { p_ItemObj->object->position.y = height; }

// It follows the finger up and down. One that has gone too far leads it back as soon as it turns round.
Routine MG017_DivideCut::CommandFunc()
{
    std::optional<float> grip;    // the knife's height above the finger's
    for (;; co_await nextFrame()) {
        if (ktSystem::GetPause()) continue;

        const TPData& finger = ktInput::GetTpDat();
        const float   height =
            ktScreenUtil::ktGetPointOnSquare(p_Camera, finger.m_vec3Touch.x, finger.m_vec3Touch.y, vec3(0), {1, 0, 0}, {0, 1, 0})
                .m_vec3HitPosition.y;
        // The finger must touch the knife to take hold, but then keeps hold until it is lifted.
        if (!finger.m_bTouchOn) grip.reset();
        else if (!grip && ktCommon::chkTPcell_Camera(p_ItemObj->object, p_Camera)) grip = knifeHeight() - height;
        if (grip) {
            setKnife(std::clamp(height + *grip, P_Y_HOUCHOU_BOTTOM, P_Y_HOUCHOU_TOP));
            // Taken anew from the clamped height. If the finger goes from 11 to 13 with a grip of
            // 0, the knife stays at 11 and the grip becomes -2, so at 12 the knife is already down
            // at 10.
            grip = knifeHeight() - height;
        }
        showWay();
    }
}

// Down when a food waits, and up before the next one. Who knows it by now sees it only after a while.
void MG017_DivideCut::showWay()
{
    constexpr int KNOWN = 2;

    const auto before = s_YajiStatus;
    const bool waits  = s_IngredTask && s_IngredTask->CheckWait();
    s_YajiStatus      = waits ? DOWN : knifeHeight() < P_Y_YAJI_OUT ? UP : NO_WAY;
    // Without this the guide would be set up again on every frame.
    if (s_YajiStatus == before) return;
    if (s_YajiStatus == NO_WAY) return s_YajiData->Change(INST_OUT);

    s_YajiData->onModel({.mdl    = p_ItemObj->Get_Locater(eTOOL_HOTYO_00_LOCATER::TOUCH),
                         .pno    = MG_LINE_PAT_DRAG,
                         .turn   = {0, s_YajiStatus == DOWN ? 0.f : 180.f, 0},
                         .wait   = s_ClearNum >= KNOWN,
                         .follow = true});
}
