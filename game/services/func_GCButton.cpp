#include "game/services/func_GCButton.hpp"
#include "game/tasks/task_SpriteButton.hpp"
#include "game/tasks/task_SpriteButton_Platform.hpp"

func_GCButton::Button func_GCButton::EntryButton_GC(Ref<Object> objPrefab, Ref<Object> objOya)
{
    return copy(objPrefab, objOya, VEC_POS_GC)->getBelow<task_SpriteButton_Platform>()->GetComp_SpButton();
}

bool func_GCButton::SetButtonAnim_GC(Button button)
{
    if (!button) return false;

    const bool isSignedIn = IsSignIn();
    if (isSignedIn) button->SetButtonAnimIn();
    else button->SetButtonAnimOut();
    return isSignedIn;
}

bool func_GCButton::IsButtonAnimEnd_GC(Button button) { return !button || button->IsButtonAnimEnd(); }

void func_GCButton::SetButtonTouchOn_GC(Button button, bool bOn)
{
    if (button) button->SetButtonTouchOn(bOn);
}

bool func_GCButton::IsButtonTouch_GC(Button button) { return button && button->IsButtonTouch(); }

func_GCButton::Button func_GCButton::EntryButton_Google(Ref<Object> objPrefab, Ref<Object> objOya)
{
    return copy(objPrefab, objOya, VEC_POS_GOOGLE)->getBelow<task_SpriteButton>();
}

void func_GCButton::SetButtonAnimIn_Google(Button button)
{
    if (button) button->SetButtonAnimIn();
}
