/*
 * Plays rounds of stacking: foods are dragged from their dishes as copies, the wanted one stays on
 * the burger, another is thrown out. In play() a round goes from showNext() through carry() to
 * stack() or spitOut(); present() ends it, and clearAway() brings a new base if more rounds
 * follow. s_SetIngredNum points into the order s_AnsNo, and s_IngredSetY is the height of the next
 * layer; SetBaseModel() starts both afresh and needs s_GameData first. A food in the hand is kept
 * in s_FallIngred, which tells stopPlay() what to destroy.
 */
#include "game/MG/MG277/MG277_Burger.hpp"
#include "engine/content/Filled.hpp"
#include "engine/look/Renderer.hpp"
#include "engine/movement/Tween.hpp"
#include "engine/touch/Collider.hpp"
#include "engine/world/Shuffle.hpp"
#include "game/Common/Yaji/MG_Line.hpp"
#include "game/Common/eff/eff_PT_CircleKira.hpp"
#include "game/Common/tool/MG_IngredMove.hpp"
#include "game/MG/Common/MG_IngredName.hpp"
#include "game/MG/Common/inTurn.hpp"
#include "game/MG/Common/springBack.hpp"
#include "game/MG/Common/throwShadows.hpp"
#include "game/Sound/SoundManager.hpp"
#include "game/input/ktCommon.hpp"
#include "game/input/ktInput.hpp"
#include "game/model/ktMoveCamera.hpp"
#include "game/tasks/Counting.hpp"
#include "game/tasks/task_CellFade.hpp"
#include "game/tasks/task_ModelCircleJump.hpp"

#include <algorithm>
#include <numeric>

CONTENT(MG277_Burger_Data, p_IngredData, p_BaseModelData);
CONTENT(MG277_Burger, inherited<MG_RoutineMain>, ANIM_FADE_CNT, GUSHA_ANIM_CNT, END_CAMERA_ANIM_CNT, ONE_END_ANIM_CNT, RETURN_CAMERA_CNT,
        END_WAIT_CNT, END_EFFECT_CNT, END_KIRA_W, END_KIRA_H, DIV_Y_2D_KIRAKIRA, SHADOW_ALPHA, SHADOW_ALPHA_MIN, SET_DIV_RATIO, BOYON_CNT,
        DIV_X_BOYON_MOVE, DIV_Y_BOYON_MOVE, RZ_BORON_SPD, START_POS, POS_END, DIV_Y_LAST_JUNP, filled(READY_POS), READY_SIZE,
        BASE_CAMERA_DATA, END_CAMERA_DATA, filled(p_FileData));

// InitSet() multiplies by it and opening() divides, so a dish placed at x = 10 starts at 6.4 and
// ends at 10 again.
static constexpr float CLOSE = 0.64f;    // together stand the dishes as they come from the kitchen

// ---- Setting up

void MG277_Burger::InitSet()
{
    constexpr vec3 ITEM_SIZE{1 / 0.6f};

    const int variantNo = variant(int(p_FileData.size()) - 1);
    s_GameData          = copy(p_FileData[variantNo], object);
    loadGuide(MG_LINE_PAT_DRAG);
    s_YajiAfterData = MG_Line::EntryWithObject(object, MG_Line::Load(MG_LINE_PAT_DRAG_POINT));
    SetBaseModel();
    s_BaseIngred->setActive(false);
    for (const Ref<Object>& dish : s_GameData->p_IngredData) dish->position *= CLOSE;
    claimItem(foodItem(variantNo), s_GameData->p_IngredData, s_GameData->object->worldPosition(), vec3(0), ITEM_SIZE);
    setQuota(CLEAR_MAX);
}

// The foods come in any order, but the last one closes the burger.
void MG277_Burger::SetBaseModel()
{
    // The former burger is not destroyed here. s_BaseIngred just turns to the new one, and the old
    // one stays among the finished.
    s_BaseIngred = copy(s_GameData->p_BaseModelData, object, START_POS);
    s_IngredSetY = MG277_Burger_Data::GetHeight(s_BaseIngred);

    s_SetIngredNum = 0;
    // With five dishes this shuffles 0 to 3, and the next line puts 4 at the end. chatter() counts
    // on that when it looks for the top.
    s_AnsNo        = anyOrder(s_GameData->GetIngredNum() - 1);
    s_AnsNo.push_back(s_GameData->GetIngredNum() - 1);
}

// The dishes move apart, and the burger pops up among them.
Routine MG277_Burger::opening()
{
    constexpr float SECONDS = 0.35f, ROOM = 10, FRAMES = 14;

    MG_IngredName::SetIngredName_RecpeTbl();
    SoundManager::playSEone(SE::SE_HOTDOG_TE_UGOKASU);
    for (const Ref<Object>& dish : s_GameData->p_IngredData) moveTo(dish, dish->position / CLOSE, SECONDS, Ease::SINE_OUT);
    // The base appears while the dishes still slide. 10 and 14 frames make 24, more than the 21 of
    // the slide, so play begins with the dishes in place.
    co_await frames(ROOM);
    s_BaseIngred->setActive(true);
    springBack(s_BaseIngred, vec3(0.1f));
    co_await frames(FRAMES);
}

// ---- Play

Routine MG277_Burger::play()
{
    for (;;) {
        while (s_SetIngredNum < s_GameData->GetIngredNum()) {
            int kind = -1;
            showNext();
            // Only the first look accepts a finger that rests on a dish already; the later ones
            // want a finger that has just come onto it.
            bool begins = true;
            co_await playerTo([&] { return (kind = touchedDish(std::exchange(begins, false))) >= 0; });
            co_await carry(kind);
        }
        co_await present();
        // Counted before clearAway(), which takes the waiting place from it. The last burger skips
        // clearAway() and stays in view.
        if (++s_ClearNum == CLEAR_MAX) break;
        co_await clearAway();
    }
    co_await frames(END_WAIT_CNT);
}

void MG277_Burger::stopPlay()
{
    hideNext();
    // Only a food still in the hand. One that was let go has left s_FallIngred and is not touched
    // here.
    if (s_FallIngred) destroy(s_FallIngred);
}

// A finger that slides over a dish means another one; but it may have been there already.
int MG277_Burger::touchedDish(bool orRestsOn) const
{
    const auto& dishes = s_GameData->p_IngredData;
    const auto  dish   = std::ranges::find_if(
           dishes, [orRestsOn](Ref<Object> one) { return orRestsOn ? ktCommon::chkTPcell(one) : ktCommon::chkTPcellJust(one); });
    // -1 makes play() go on waiting. Where two dishes are touched at once, the first in the list
    // wins.
    return dish == dishes.end() ? -1 : int(dish - dishes.begin());
}

// What is wanted now pulses where it belongs, and an arrow leads there from its dish.
void MG277_Burger::showNext()
{
    constexpr vec3 ABOVE{0, 4, 0}, LIES{90, 0, 0};

    // After a food was dropped beside the burger the preview is still there and goes on pulsing;
    // only the arrow is laid anew.
    if (!s_ShadowModel) {
        s_ShadowModel           = copy(s_GameData->GetIngred(GetAnsNo()), s_BaseIngred);
        s_ShadowModel->position = {0, s_IngredSetY, 0};
        s_ShadowModel->forEach<Renderer>([](Renderer& renderer) {
            renderer.shader = {};
            renderer.shadow = renderer.outline = false;
        });
        task_CellFade::EntryTask(s_ShadowModel, eCELLFADE_TYPE::ALPHA, eCELLFADE_MODE::INOUT, ANIM_FADE_CNT, -1, SHADOW_ALPHA_MIN,
                                 SHADOW_ALPHA);
    }
    MG_Line::DragPointLine_3D(s_YajiData, s_YajiAfterData, s_GameData->p_IngredData[GetAnsNo()], s_ShadowModel, ABOVE, ABOVE, LIES,
                              eMATH_PLANE_DEF::eMATH_PLANE_XZ);
}

void MG277_Burger::hideNext()
{
    MG_Line::changeInstDragPointLine(s_YajiData, s_YajiAfterData, INST_OUT);
    // The field is emptied together with the object, or showNext() would take the destroyed
    // preview for a present one.
    if (s_ShadowModel) destroy(std::exchange(s_ShadowModel, {}));
}

// A copy hangs on the finger, level with the place where it would lie.
Routine MG277_Burger::carry(int kind)
{
    // As a child of the burger it has its position measured from the burger's origin, and
    // isOverBase() and stack() rely on that. The field serves stopPlay(); the local reference
    // lasts beyond it.
    const Ref<Object> food = s_FallIngred = copy(s_GameData->GetIngred(kind), s_BaseIngred);
    SoundManager::playSEone(SE::SE_1ST_FINGER_TEST);
    springBack(food, SWOLLEN);
    springBack(s_GameData->p_IngredData[kind], SQUASHED);
    s_YajiData->Change(INST_OUT);
    if (kind == GetAnsNo()) s_YajiAfterData->Change(INST_IN);

    // Taken once, as the height of the stack does not change before the food is let go.
    const vec3 level = s_BaseIngred->toWorld({0, s_IngredSetY, 0});
    co_await playerTo([&] {
        if (!ktInput::IsTpDat(0)) return !isTimeUp();    // then no finger is felt, but nothing has been let go
        food->setWorldPosition(touchedAt(level));
        return false;
    });

    // From here on the food is in the care of this routine or part of the burger, so stopPlay()
    // must no longer find it.
    s_FallIngred = {};
    // A drop beside the burger costs nothing: the copy goes, and play() asks for the same food
    // again.
    if (!isOverBase(food)) {
        SoundManager::playSEone(SE::SE_MOYACHI_CHIGIRI_UGOKASU);
        destroy(food);
        co_return;
    }
    hideNext();
    if (kind == GetAnsNo()) stack(food);
    else {
        // It flies by itself while this routine waits. With both times at 60 the next drag opens
        // about when the food vanishes; a shorter GUSHA_ANIM_CNT would let them overlap.
        run(this, spitOut(food));
        co_await frames(GUSHA_ANIM_CNT);
    }
}

bool MG277_Burger::isOverBase(Ref<Object> food) const
{
    // Height does not count. A food 5 wide is accepted up to 0.6 * 5 = 3 from the middle, so a
    // wide one is easier to place.
    const Bounds box = *shapeBounds(*food, true);
    return glm::length(vec2(food->position.x, food->position.z)) <= SET_DIV_RATIO * box.size().x;
}

void MG277_Burger::stack(Ref<Object> food)
{
    food->position = {0, s_IngredSetY, 0};
    s_IngredSetY += MG277_Burger_Data::GetHeight(food);
    // Fetched before the count goes up: afterwards GetAnsNo() names the next food, and after the
    // last one it would read past the end of s_AnsNo.
    const Ref<Object> dish = s_GameData->p_IngredData[GetAnsNo()];
    if (++s_SetIngredNum < s_GameData->GetIngredNum()) markRight(dish);    // on the burger it would hide what is wanted next
    SoundManager::playSEOnePitch(SE::SE_CF1_KYOTSU_SCROLL_IDO, _GameMainCommon::climb());
    springBack(s_BaseIngred, SQUASHED);
}

Routine MG277_Burger::spitOut(Ref<Object> food)
{
    const vec3  from = food->position;
    const float side = from.x >= 0 ? 1 : -1;
    SoundManager::playSEone(SE::ZEFA4_MGCOM_BOYON);
    springBack(s_BaseIngred, {0.8f, 1.3f, 0.8f});
    markMishap(s_BaseIngred);
    for (float count = 0; !countTo(count, BOYON_CNT); co_await nextFrame()) {
        // At count 45 of 60 the share is 0.75: the food is 22.5 to the side, and having kept its
        // size for the first half it is down to 2 * 0.25 = 0.5.
        const float share = count / BOYON_CNT;
        food->position    = from + vec3(side * DIV_X_BOYON_MOVE * share, DIV_Y_BOYON_MOVE * halfWave(share), 0);
        food->angles      = vec3(0, 0, side * RZ_BORON_SPD * count);
        food->scale       = vec3(std::min(1.f, 2 * (1 - share)));
    }
    destroy(food);
}

// ---- A burger is done

Routine MG277_Burger::present()
{
    // Camera and hop get the same time, so that they arrive together.
    ktMoveCamera::Entry_Kill(p_Camera, END_CAMERA_DATA, END_CAMERA_ANIM_CNT);
    const auto hop = task_ModelCircleJump::Entry(s_BaseIngred, POS_END, DIV_Y_LAST_JUNP, END_CAMERA_ANIM_CNT);
    co_await until([hop] { return hop->IsEnd(); });
    hop->Release();
    springBack(s_BaseIngred, SQUASHED);
    MG_Count::plusMgCnt();
    const auto ring        = sparkle(END_KIRA_W, END_KIRA_H);
    ring->m_fMaxFrame      = END_EFFECT_CNT;
    // Worked out after the landing, since it is the burger's place on the screen; before the hop
    // it would be another one.
    ring->object->position = seenAt(s_BaseIngred, {0, DIV_Y_2D_KIRAKIRA});
    co_await chatter();
}

// It opens its eyes, if it has any, and snaps at the player.
Routine MG277_Burger::chatter()
{
    constexpr float SNAPS = 3, DEGREES = 22, HINGE = 8;

    // The closing food was the last child to join the burger. A child added after it would snap in
    // its place.
    const Ref<Object> top  = s_BaseIngred->children().back();
    const vec3        lies = top->position;
    if (const Ref<Object> eyes = top->child("eyes")) {
        eyes->setActive(true);
        springBack(eyes, vec3(0.1f));
    }
    for (float count = 0; !countTo(count, ONE_END_ANIM_CNT); co_await nextFrame()) {
        // Half a wave is one snap, so 1.5 waves make three. At count 10 of 60 the argument is
        // 0.25, the first peak: 22 degrees open, and the top lifted by 8 * sin(22), about 3.
        const float open = DEGREES * std::abs(fullWave(0.5f * SNAPS * count / ONE_END_ANIM_CNT));
        top->angles      = vec3(-open, 0, 0);
        top->position    = lies + vec3(0, HINGE * std::sin(glm::radians(open)), 0);
    }
    // The loop ends without drawing its last count, so the top is closed exactly here.
    top->angles   = vec3(0);
    top->position = lies;
}

// The finished one makes room for the next.
Routine MG277_Burger::clearAway()
{
    constexpr float HEIGHT = 9;

    const auto layers = s_BaseIngred->children();
    for (const Ref<Object>& layer : layers)    // so far away, the bread's shadow is enough
        if (layer != layers.front() && layer != layers.back()) throwShadows(layer, false);
    SoundManager::playSEone(SE::SE_KUMIAWASE_AWASERU);
    ktMoveCamera::Entry_Kill(p_Camera, BASE_CAMERA_DATA, RETURN_CAMERA_CNT);
    // s_ClearNum has been raised already, so the first finished burger takes place 0.
    const auto hop = task_ModelCircleJump::Entry(s_BaseIngred, inTurn(READY_POS, s_ClearNum - 1), HEIGHT, RETURN_CAMERA_CNT);
    hop->SetScale(vec3(READY_SIZE));
    // From here s_BaseIngred is the new burger, so whatever concerns the old one has to come
    // before. The hop started above carries the old one on.
    SetBaseModel();
    const auto slide = MG_IngredMove::Entry(s_BaseIngred, eINGRED_MOVE_MODE::IN);
    co_await until([=] { return hop->IsEnd() && slide->Get_End(); });
    hop->Release();
    slide->Release();
}
