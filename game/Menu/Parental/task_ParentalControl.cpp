/*
 * Asks a multiplication and closes only on the right answer. created() draws the factors and
 * builds the keys, and frame() then runs one step at a time: open, take keys, pause after an
 * answer, close. A wrong answer leads back to the keys with an empty answer, a right one to the
 * closing. The steps share the counter s_Cnt, which goTo() clears, so a step should be changed
 * only through goTo().
 */
#include "game/Menu/Parental/task_ParentalControl.hpp"
#include "engine/content/Filled.hpp"
#include "game/Common/eff/eff_PT_ox.hpp"
#include "game/Menu/Common/MenuBoard.hpp"
#include "game/Sound/SoundManager.hpp"
#include "game/core/defineApl.hpp"
#include "game/core/ktFontText.hpp"
#include "game/gameflow/Table/zefaTextTable.hpp"
#include "game/tasks/Counting.hpp"
#include "game/tasks/task_SpriteButton.hpp"

CONTENT(task_ParentalControl, p_ButtonData_RedL, p_ButtonData_RedS, p_ButtonData_OK, p_ButtonData_Clear, p_OKEffect, p_NGEffect,
        filled(p_ButtonPosObj, 12), filled(p_FontTask, 4));

Ref<task_ParentalControl> task_ParentalControl::SetInit(Ref<Object> objPrefab, Ref<Object> objOya, vec3 vec3Pos)
{
    SoundManager::playSEone(SE::SE_CF1_KYOTSU_BOFUN);
    return copy(objPrefab, objOya, vec3Pos)->need<task_ParentalControl>();
}

void task_ParentalControl::created()
{
    // The product is at most 9 × 9 = 81, so it fits the two digits that answer() can hold.
    for (int& factor : s_QuesNo) factor = randomInt(2, 9);

    const auto typesWith = [](Ref<task_SpriteButton> key, SE sound) {
        key->SetButtonFreeTouch(true);
        key->SetButtonSE(BUTTON_SE_DEF::KETTEI, false, defineApl::SE_TOUCH, sound);
    };
    // The digit keys come after OK and clear, so digit 7 lies in slot 2 + 7 = 9. p_ButtonPosObj
    // must keep the same order.
    for (int digit = 0; digit < NUMBER_NUM; ++digit)
        typesWith(makeKey(KEY_ZERO + digit, digit == 0 ? p_ButtonData_RedL : p_ButtonData_RedS, std::to_string(digit)),
                  SE::CLOSE_GARDEN_POINT);
    typesWith(makeKey(KEY_CLEAR, p_ButtonData_Clear, "C"), SE::MG02_BLOOM);
    makeKey(KEY_OK, p_ButtonData_OK, zefaTextTable::Get(eZEFA_TEXT::BTN_SELECT));

    p_FontTask[HEADING]->SetText(zefaTextTable::Get(eZEFA_TEXT::BTN_SELECT));
    p_FontTask[EXPLANATION]->SetText(zefaTextTable::Get(eZEFA_TEXT::BTN_SELECT));
    p_FontTask[EXPLANATION]->SetScale(EXP_FONT_SIZE, EXP_FONT_SIZE, 1);
    p_FontTask[QUESTION]->SetText(fmt::format("{}   ×   {}    =", s_QuesNo[0], s_QuesNo[1]));
    clearAnswer();
    // Size zero keeps the board out of sight until open() lets it grow.
    object->scale = {0, 0, 1};
}

Ref<task_SpriteButton> task_ParentalControl::makeKey(int slot, Ref<Object> objPrefab, std::string_view label)
{
    const Ref<Object> marker = p_ButtonPosObj[slot];
    // The marker only lends its position; the button made next takes its place.
    marker->setActive(false);
    s_ButtonTask[slot] = task_SpriteButton::EntrySpriteButton(objPrefab, object, marker->position, vec3(1), eSYS_LAYER_DEF::eL_2D_COM);
    s_ButtonTask[slot]->SetText(label);
    return s_ButtonTask[slot];
}

void task_ParentalControl::frame()
{
    switch (s_MoveFlag) {
    case OPENING: open(); break;
    case INPUT: takeKeys(); break;
    case WRONG:
        if (countTo(s_Cnt, NG_ANIM_CNT)) askAgain();
        break;
    case RIGHT:
        if (countTo(s_Cnt, OK_ANIM_CNT)) goTo(CLOSING);
        break;
    case CLOSING: close(); break;
    }
}

// It swells beyond its size, and settles.
void task_ParentalControl::open()
{
    // Counted first, because the size is worked out from s_Cnt.
    const bool  isOpen = countTo(s_Cnt, IN_ANIM_CNT);
    const float size   = MenuBoard::sizeComing(progress(s_Cnt, IN_ANIM_CNT), SIZE_RATIO_BASE, SIZE_RATIO_LARGE);
    object->scale      = {size, size, 1};
    if (!isOpen) return;

    setTouch(true);
    goTo(INPUT);
}

void task_ParentalControl::takeKeys()
{
    // One key is taken in a frame, the lowest digit first. Clear and OK are looked at only if no
    // digit was touched.
    for (int digit = 0; digit < NUMBER_NUM; ++digit)
        if (s_ButtonTask[KEY_ZERO + digit]->IsButtonTouch()) return SetCommandNum(digit);

    if (s_ButtonTask[KEY_CLEAR]->IsButtonTouch()) clearAnswer();
    else if (s_ButtonTask[KEY_OK]->IsButtonTouch()) judge();
}

void task_ParentalControl::SetCommandNum(int digit)
{
    // The older digit moves to the tens and the one before it drops out. Typing 4, 2, 1 gives 4,
    // then 42, then 21.
    s_SetNumData = {digit, s_SetNumData[0]};
    p_FontTask[ANSWER]->SetText(std::to_string(answer()));
}

void task_ParentalControl::clearAnswer()
{
    s_SetNumData = {};
    p_FontTask[ANSWER]->SetText("0");
}

void task_ParentalControl::judge()
{
    const Ref<Object> okKey = s_ButtonTask[KEY_OK]->object;
    const vec3        onKey = {0, 0, P_Z_EFFECT};

    // Keys are switched off before the verdict, so nothing can be typed during the pause. Only
    // askAgain() switches them on again.
    setTouch(false);
    if (answer() != s_QuesNo[0] * s_QuesNo[1]) {
        copy<Object>(p_NGEffect, okKey, onKey);
        return goTo(WRONG);
    }
    eff_PT_ox::EntryEff_Heart(p_OKEffect, onKey)->object->moveInto(okKey);
    goTo(RIGHT);
}

void task_ParentalControl::askAgain()
{
    clearAnswer();
    setTouch(true);
    // The OK key was the one pressed, so it is restarted before it is asked for again.
    s_ButtonTask[KEY_OK]->RestartButton();
    goTo(INPUT);
}

void task_ParentalControl::close()
{
    // CheckOKEnd() reads this flag. It stays true afterwards, because frame() does nothing once
    // the step is CLOSED.
    s_OKFlag         = countTo(s_Cnt, OUT_ANIM_CNT);
    const float size = MenuBoard::sizeLeaving(progress(s_Cnt, OUT_ANIM_CNT), SIZE_RATIO_BASE);
    object->scale    = {size, size, 1};
    // Comes last because goTo() clears s_Cnt, and the size above still needs the full count.
    if (s_OKFlag) goTo(CLOSED);
}

void task_ParentalControl::setTouch(bool bOn)
{
    for (const Ref<task_SpriteButton>& key : s_ButtonTask) key->SetButtonTouchOn(bOn);
}

void task_ParentalControl::goTo(int step)
{
    s_MoveFlag = step;
    s_Cnt      = 0;
}
