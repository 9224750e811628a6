/*
 * Shows a coin with a change of the player's balance and books that change when its animation
 * starts. Each public animation call sets a step through begin(), and frame() plays it with
 * advance(), which also moves on to the next step. s_Cnt restarts with every step. An accepted
 * change also sends off a second, independent label that floats away and destroys itself.
 */
#include "game/tasks/task_DispCoin.hpp"
#include "game/Sound/SoundManager.hpp"
#include "game/core/ktFontText.hpp"
#include "game/gameflow/zefaSaveData.hpp"
#include "game/model/ktModelUtil.hpp"
#include "game/model/ktModel_Material.hpp"
#include "game/tasks/Counting.hpp"

CONTENT(task_DispCoin, p_FontObj, p_FontData);
CONTENT(task_DispCoin_NumAnim);

namespace {

constexpr FONTTEXT_COLOR DISP_COIN_PLUS_FONT_COLOR  = FONTTEXT_COLOR::BLUE;
constexpr FONTTEXT_COLOR DISP_COIN_MINUS_FONT_COLOR = FONTTEXT_COLOR::YELLOW_GREEN;
constexpr vec4           OUTLINE                    = vec4(125, 66, 26, 255) / 255.f;    // the coin's own

// Places are written for the common 2D layer; the others are seen from behind.
float sideOf(eSYS_LAYER_DEF layer) { return layer == eSYS_LAYER_DEF::eL_2D_COM ? 1 : -1; }

void writeChange(ktFontText& label, int change)
{
    // A loss brings its own minus sign from the conversion; a gain is written without a plus.
    label.SetText(std::to_string(change));
    label.SetColor(change < 0 ? DISP_COIN_MINUS_FONT_COLOR : DISP_COIN_PLUS_FONT_COLOR);
    label.SetColor_Outline(OUTLINE);
}

}

Ref<task_DispCoin> task_DispCoin::SetInit(Ref<Object> in_Data, Ref<Object> in_OyaObj, vec3 in_Pos, int in_ChangeNum,
                                          eSYS_LAYER_DEF in_Layer)
{
    // A template without the component gives an empty reference, and nothing is copied.
    if (!in_Data->get<task_DispCoin>()) return {};

    const auto coin = copy(in_Data, in_OyaObj, {in_Pos.x * sideOf(in_Layer), in_Pos.y, in_Pos.z})->get<task_DispCoin>();
    ktModelUtil::SetLayer(coin->object, in_Layer, true);
    coin->s_ChangeNum = in_ChangeNum;
    coin->s_Layer     = in_Layer;
    // The grey tint is decided once, from the balance at creation. SetChangeAnim() asks again, so
    // a later change of the balance affects the booking but not the colour.
    if (!coin->CheckAnimOK_CoinNum()) ktModel_Material::SetColor_AllRendersEx(coin->object, NG_COLOR);
    // For a change of 0 the label keeps the text, colour and depth of the template.
    if (in_ChangeNum == 0) return coin;

    writeChange(*coin->p_FontObj, in_ChangeNum);
    coin->p_FontObj->object->position.z *= sideOf(in_Layer);
    return coin;
}

void task_DispCoin::SetCoinNumDispOFF() { p_FontObj->SetText(""); }

// One coin is enough for a loss of whatever size: -3 passes with a balance of 1, as book() takes a
// loss without passing an amount.
bool task_DispCoin::CheckAnimOK_CoinNum() const { return s_ChangeNum >= 0 || zefaSaveData::GET_SAVE_PLAY_ZEFACOIN() > 0; }

void task_DispCoin::SetInAnim(bool in_SEFlag)
{
    if (in_SEFlag) SoundManager::playSEone(SE::GARDEN_MUSHROOM_PULL);
    object->scale = vec3(0);
    begin(POP_IN);
}

void task_DispCoin::SetChangeAnim(bool in_SEFlag)
{
    // The step before may have been cut off in mid-swing, so size and tilt go back to rest first.
    object->scale    = vec3(s_BaseScale);
    object->angles.z = 0;
    if (!CheckAnimOK_CoinNum()) {
        if (in_SEFlag) SoundManager::playSEone(SE::ZEFA4_MGCOM_FUKU);
        begin(REFUSE);
        return;
    }
    task_DispCoin_NumAnim::SetInit(p_FontData, object->worldPosition() + vec3(0, 0, -2), s_ChangeNum, s_BaseScale, s_Layer);
    begin(WOBBLE);

    // Booked as the wobble begins, so the balance is already new before CheckAnimEnd() turns true.
    if (!s_BookedFlag) book();
    if (in_SEFlag && s_ChangeNum != 0) SoundManager::playSEone(s_ChangeNum > 0 ? SE::ZEFA4_MGCOM_HAKKEN : SE::ZEFA4_MGCOM_BOYON);
}

void task_DispCoin::book() const
{
    if (s_ChangeNum < 0) zefaSaveData::SUB_SAVE_PLAY_ZEFACOIN();
    else zefaSaveData::ADD_SAVE_PLAY_ZEFACOIN(s_ChangeNum);
}

void task_DispCoin::frame()
{
    switch (s_MoveFlag) {
    case POP_IN: {
        const float t = advance(IN_ANIM_CNT, REST);
        // Both halves meet at 1.2 when t is 0.5: the first climbs there from 0, the second falls
        // from there to 1.
        SetNowScale(t <= 0.5f ? SIZE_RATIO_LARGE * halfWave(t) : 1 + (SIZE_RATIO_LARGE - 1) * halfWave(t));
        break;
    }
    case REST: advance(IN_ANIM_AFTER_CNT, IDLE); break;
    case WOBBLE: SetNowScale(1 + SIZE_RATIO_CHANGE_ANIM * fullWave(advance(CHANGE_ANIM_CNT, IDLE))); break;

    case REFUSE: {
        // Doubling the progress gives two full waves in the step, and the final 1 lands on a
        // wave's end, so size and tilt finish at rest.
        const float shake = fullWave(2 * advance(CANT_CHANGE_ANIM_CNT, IDLE));
        SetNowScale(1 + SIZE_RATIO_CANT_CHANGE_ANIM * shake);
        object->angles.z = DIV_RZ_CANT_CHANGE_ANIM * shake;
        break;
    }
    // Takes only the falling half of the wave, from 0.5 to 1, so the coin goes from full size to
    // nothing.
    case SHRINK: SetNowScale(halfWave(0.5f + advance(OUT_ANIM_CNT, GONE) / 2)); break;
    }
}

void task_DispCoin::begin(int step)
{
    s_Cnt      = 0;
    s_MoveFlag = step;
}

// How far the present step has come, 0 to 1; at its end the next one begins.
float task_DispCoin::advance(float frames, int next)
{
    if (!countTo(s_Cnt, frames)) return progress(s_Cnt, frames);

    // The next step is set before 1 is returned, so the caller still draws the old step's last
    // pose in this frame.
    begin(next);
    return 1;
}

void task_DispCoin::SetNowScale(float ratio) { object->scale = {s_BaseScale * ratio, s_BaseScale * ratio, 1}; }

void task_DispCoin_NumAnim::SetInit(Ref<Object> in_FontObj, vec3 in_Pos, int in_DispNum, float in_Scale, eSYS_LAYER_DEF in_Layer)
{
    // Copied without a parent, so the number neither wobbles nor shrinks with the coin.
    const Ref<Object> label = copy(in_FontObj, {}, {in_Pos.x, in_Pos.y, in_Pos.z * sideOf(in_Layer)});
    ktModelUtil::SetLayer(label, in_Layer, true);
    label->scale = {in_Scale, in_Scale, 1};
    writeChange(*label->need<ktFontText>(), in_DispNum);

    const auto anim = label->add<task_DispCoin_NumAnim>();
    anim->s_DispNum = in_DispNum;
    anim->s_StartY  = in_Pos.y;
    anim->s_Scale   = in_Scale;
}

void task_DispCoin_NumAnim::frame()
{
    // The label goes one frame after its count is full, which leaves its end position on screen
    // for a frame.
    if (s_MoveFlag == DONE) {
        destroy(object);
        return;
    }
    if (countTo(s_Cnt, task_DispCoin::CHANGE_ANIM_CNT)) s_MoveFlag = DONE;

    // A loss at scale 2 is 48 below its start at half time: -48 * 2 * 0.5.
    const float way    = s_DispNum < 0 ? DIV_Y_FONT_MINUS : DIV_Y_FONT_PLUS;
    object->position.y = s_StartY + way * s_Scale * progress(s_Cnt, task_DispCoin::CHANGE_ANIM_CNT);
}
