#include "game/MG/MG161/MG161_Ajituke_Item.hpp"
#include "engine/look/Renderer.hpp"
#include "engine/movement/Tween.hpp"
#include "game/Common/tool/tool_bin_00.hpp"
#include "game/MG/Common/shadeOf.hpp"
#include "game/MG/Common/springBack.hpp"
#include "game/Sound/SoundManager.hpp"
#include "game/model/ktModel_Material.hpp"
#include "game/tasks/Counting.hpp"

#include <algorithm>

CONTENT(MG161_Ajituke_Item, DIV_Y_ITEM_MOVE, DIV_Y_OK_AREA, BASE_ALPHA, OUT_ALPHA, p_Item, p_Colour, p_AnimPos);

void MG161_Ajituke_Item::start()
{
    constexpr float FAINT = 0.2f;

    const Ref<Object> model = copy(p_Item, object)->object;
    s_Shadow                = shadeOf(model);
    s_Shadow->forEach<Renderer>([](Renderer& renderer) { renderer.colour.a = FAINT; });    // it has many layers
    s_Shadow->setActive(true);
    destroy(model);
}

Routine MG161_Ajituke_Item::Come(float fall, float stay)
{
    s_MoveFlag         = COMING;
    s_Holder           = newObject("ItemObj", object);
    s_Holder->position = {0, DIV_Y_ITEM_MOVE, 0};
    s_BaseModel        = copy(p_Item, s_Holder);
    for (float count = 0; (s_MoveFlag == COMING || s_MoveFlag == DOWN) && !countTo(count, fall); co_await nextFrame()) {
        s_Holder->position.y = DIV_Y_ITEM_MOVE * (1 - count / fall);
        setAlpha(BASE_ALPHA * std::min(2 * count / fall, 1.f));
        if (s_Holder->position.y < DIV_Y_OK_AREA) s_MoveFlag = DOWN;
    }
    if (s_MoveFlag == COMING) s_MoveFlag = DOWN;    // the last bit of its way took no frame
    if (s_MoveFlag == DOWN) {
        s_Holder->position.y = 0;
        setAlpha(1);
        s_Shadow->setActive(false);
        SoundManager::playSEone(SE::SE_KATA_OTOSU_BOUND);
        springBack(s_Holder, SQUASHED);
    }
    for (float count = 0; s_MoveFlag == DOWN && !countTo(count, stay);) co_await nextFrame();

    // It may be tapped until it has risen a little.
    const float rise = fall * DIV_Y_OK_AREA / DIV_Y_ITEM_MOVE;
    for (float count = 0; s_MoveFlag == DOWN && !countTo(count, rise); co_await nextFrame())
        s_Holder->position.y = DIV_Y_OK_AREA * count / rise;
    if (s_MoveFlag != POURING) co_await Leave();
}

void MG161_Ajituke_Item::SetOut()
{
    if (s_MoveFlag == COMING || s_MoveFlag == DOWN || s_MoveFlag == STOPPED) s_MoveFlag = LEAVING;
}

void MG161_Ajituke_Item::SetStop()
{
    if (s_MoveFlag == COMING || s_MoveFlag == LEAVING) s_MoveFlag = STOPPED;
}

void MG161_Ajituke_Item::setAlpha(float alpha) const { ktModel_Material::SetAlpha_AllRenders(s_Holder, alpha); }

Routine MG161_Ajituke_Item::Pour()
{
    constexpr float SECONDS = 0.15f, SPEED = 1.7f;

    s_Shadow->setActive(true);
    setAlpha(1);
    springBack(s_Holder, SWOLLEN);
    moveTo(s_Holder, object->toLocal(p_AnimPos), SECONDS, Ease::CIRC_OUT);
    s_BaseModel->Set_Speed(SPEED);
    if (p_AnimPos.x > 0) {
        s_BaseModel->object->angles.y = 180;
        s_BaseModel->Set_Tilt_R();
    } else s_BaseModel->Set_Tilt();
    co_await seconds(SECONDS);
    const auto bottle = s_BaseModel;
    co_await until([bottle] { return bottle->Get_End(); });
}

Routine MG161_Ajituke_Item::Leave()
{
    constexpr float LENGTH = 18;

    if (s_MoveFlag != STOPPED) s_MoveFlag = LEAVING;
    s_Shadow->setActive(true);
    const float from = s_Holder->position.y;
    for (float count = 0; count < LENGTH; co_await nextFrame()) {
        if (s_MoveFlag == STOPPED) continue;
        countTo(count, LENGTH);
        s_Holder->position.y = from + DIV_Y_ITEM_MOVE * count / LENGTH;
        setAlpha(OUT_ALPHA * (1 - count / LENGTH));
    }
    destroy(s_Holder);
    s_MoveFlag = AWAY;
}
