/*
 * Joins the games service's sign-in state to the two buttons that show it. A log in or out is
 * started with SetGoogleLogInOut and then polled with IsGoogleLogInOutEnd. The helpers that take a
 * Button accept a null one, so a caller without a button can run the same steps.
 */
#include "game/services/func_GCButton.hpp"
#include "game/core/ktDebug.hpp"
#include "game/tasks/task_SpriteButton.hpp"
#include "game/tasks/task_SpriteButton_Platform.hpp"

static void report(std::string_view text)
{
    if (func_GCButton::m_DebLogOn) ktDebug::Report(text);
}

bool func_GCButton::IsSignIn()
{
    const bool isSignedIn = ktAchieve::isConnect();
    // The exchange stores the new state and yields the old one, so polling this in each frame logs
    // only when the state changes.
    if (std::exchange(m_bDebLog_SignIn, isSignedIn) != isSignedIn)
        report(isSignedIn ? "func_GCButton: サインイン中" : "func_GCButton: サインアウト中");
    return isSignedIn;
}

void func_GCButton::SetViwe()
{
    report("GC : View開始");
    ktAchieveIF::View();
    report("GC : View終了");
}

void func_GCButton::SetGoogleLogInOut()
{
    report("Google: LogInOut開始");
    ktAchieveIF::LogInOut();
}

bool func_GCButton::IsGoogleLogInOutEnd()
{
    const ktAchieve::eLoginState state = ktAchieve::getLoginState();
    // Any state but ING counts as ended, a failure too; whether the player is now signed in is for
    // IsSignIn to tell.
    if (state == ktAchieve::eLoginState::ING) return false;
    report(fmt::format("Google: LogInOut終了：{}", int(state)));
    return true;
}

func_GCButton::Button func_GCButton::EntryButton_GC(Ref<Object> objPrefab, Ref<Object> objOya)
{
    // This prefab must carry a task_SpriteButton_Platform, which hands over the actual button; the
    // Google prefab is searched for a task_SpriteButton directly.
    return copy(objPrefab, objOya, VEC_POS_GC)->getBelow<task_SpriteButton_Platform>()->GetComp_SpButton();
}

bool func_GCButton::SetButtonAnim_GC(Button button)
{
    // False here means no button, even if the player is signed in.
    if (!button) return false;

    const bool isSignedIn = IsSignIn();
    report(isSignedIn ? "Google: ログイン状態" : "Google: ログアウト状態");
    // The in animation stands for signed in, the out animation for signed out.
    if (isSignedIn) button->SetButtonAnimIn();
    else button->SetButtonAnimOut();
    return isSignedIn;
}

// A null button counts as finished, or a caller waiting for the animation would never go on.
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
