/*
 * Works the menus beside the recipe book through their buttons and reads back what they show.
 * enter() goes from the book into a menu and leave() returns to it; the calls between expect that
 * menu's scene to be open. Most touches go through SideMenu::press, which holds back until the
 * button can answer, and the steps that open or close a board then wait for it to come or go.
 */
#include "tests/player/SideMenus.hpp"
#include "engine/world/Scenes.hpp"
#include "game/Menu/Jisseki/Menu_JissekiButton.hpp"
#include "game/Menu/Jisseki/Menu_JissekiMenu.hpp"
#include "game/Menu/Jisseki/Menu_JissekiWindow.hpp"
#include "game/Menu/SelectChallenge/MENU_SelectChallenge.hpp"
#include "game/Menu/SelectChallenge/task_ChallengeMGDisp.hpp"
#include "game/Menu/SelectToolColor/MENU_SelectToolColor.hpp"
#include "game/Menu/SelectToolColor/task_ColorChangeOne.hpp"
#include "game/core/ktFontText.hpp"
#include "game/model/ktMenu_Root.hpp"
#include "game/tasks/task_SpriteButton.hpp"
#include "tests/player/BookReader.hpp"

void SideMenu::enter()
{
    BookReader(m_player).press(m_bookButton);
    m_player.waitForScene(m_scene);
    m_player.waitFor("the curtain to open", MenuScene::isCurtainOpen);
    m_player.wait(0.3f);    // its buttons grow
}

void SideMenu::leave()
{
    // The button is the first in the root's array, looked up only when press() asks for it.
    press("the return button", [] { return findComponent<ktMenu_Root>()->m_clsButton.m_compSpriteButton_Array[0]; });
    m_player.waitForScene(BookReader::SCENE);
}

// The function is called again at each check and once more for the tap, so it may return null
// until the button exists. What it reaches through must be there already: one that goes through
// panel() needs the panel open before press() is called.
void SideMenu::press(std::string_view what, const std::function<Ref<task_SpriteButton>()>& button)
{
    m_player.waitFor(what, [&] {
        const auto found = button();
        // The null test comes first, since the others use the button. The curtain is tested too,
        // because a button may be ready while the curtain is not yet open.
        return found && found->GetButtonTouchOn() && found->IsStart() && found->IsButtonAnimEnd() && MenuScene::isCurtainOpen();
    });
    m_player.tap(button());
    m_player.frames(3);    // from the button to its board, and on to the scene
}

// ---- Trophies

static Ref<Menu_JissekiMenu> trophyCase() { return findComponent<Menu_JissekiMenu>(); }
// False as long as there is no trophy case, so it can be waited on before the menu exists.
static bool                  caseIsAt(eJISSEKI_MENU_PROC step) { return trophyCase() && trophyCase()->GetProc() == step; }
static std::string           trophyWords() { return findComponent<Menu_JissekiWindow>()->m_cmpFontExplanation->text; }

std::string TrophyVisitor::open(eJISSEKI_LIST trophy)
{
    const auto button = [&] { return trophyCase()->GetButton(trophy)->object->get<task_SpriteButton>(); };
    // The step is tested before the button, because button() goes through trophyCase(), which may
    // still be null until then.
    m_player.waitFor("the trophy case", [&] { return caseIsAt(eJISSEKI_MENU_PROC::_BROWSE_WAIT) && button()->IsButtonWait(); });
    m_player.tap(button());
    m_player.waitFor("its window", [] { return caseIsAt(eJISSEKI_MENU_PROC::_BROWSE_WAIT_APP_WINDOW); });
    return trophyWords();
}

void TrophyVisitor::close()
{
    m_player.tap(screenSize / 2.f);
    m_player.waitFor("the window to close", [] { return caseIsAt(eJISSEKI_MENU_PROC::_BROWSE_WAIT); });
}

// Each round ends either at the book, which returns the list, or at a window whose words are
// noted. With two new trophies the loop notes two texts and returns in its third round; if the
// book comes straight away, the list is empty.
List<std::string> TrophyVisitor::receive()
{
    const auto isBack = [] { return sceneName() == BookReader::SCENE; };

    List<std::string> announced;
    while (true) {
        m_player.waitFor("a new trophy or the book", [&] { return isBack() || caseIsAt(eJISSEKI_MENU_PROC::_GET_WAIT_APP_WINDOW); });
        if (isBack()) return announced;

        announced.push_back(trophyWords());
        // The go button is pressed only if it takes touches by now; otherwise the window is left
        // to go by itself.
        if (trophyCase()->m_cmpGoButton->GetButtonTouchOn()) {
            m_player.wait(0.3f);
            m_player.picture("new-trophy");
            press("the go button", [] { return trophyCase()->m_cmpGoButton; });
        }
        // Without this wait the next round could find the same window still open and note its
        // words twice.
        m_player.waitFor("the trophy to go", [] { return !caseIsAt(eJISSEKI_MENU_PROC::_GET_WAIT_APP_WINDOW); });
    }
}

List<eJISSEKI_LIST> TrophyVisitor::ticked()
{
    List<eJISSEKI_LIST> won;
    // Goes through the list's numbers from 0 up to, but without, _MAX. The trophy case must be
    // open, as its buttons are read without a null test.
    for (int no = 0; no < int(eJISSEKI_LIST::_MAX); ++no)
        if (trophyCase()->GetButton(eJISSEKI_LIST(no))->m_objLinkedChecker->active()) won.push_back(eJISSEKI_LIST(no));
    return won;
}

// ---- Tool colours

Ref<task_ColorChangeOne> Painter::board() { return findComponent<task_ColorChangeOne>(); }

void Painter::open(eTOOL_CHG_COLOR_DEF tool)
{
    press("the tool's button", [&] { return findComponent<MENU_SelectToolColor>()->p_ButtonTask[int(tool)]; });
    m_player.waitFor("the colour board", [] { return board() && !board()->CheckNowAnim(); });
}

void Painter::pressOnBoard(int button)
{
    press("a button of the colour board", [&] { return board()->GetButton(button); });
}

// Slots count from 0 at COLOR, so slot 1 is button COLOR + 1.
void Painter::tryOn(int slot) { pressOnBoard(task_ColorChangeOne::COLOR + slot); }

void Painter::decide()
{
    pressOnBoard(task_ColorChangeOne::DECIDE);
    // Waits for the board to be gone, or a following open() could take the old one for its own.
    m_player.waitFor("the colour board to go", [] { return !board(); });
}

void Painter::close()
{
    pressOnBoard(task_ColorChangeOne::CLOSE);
    m_player.waitFor("the colour board to go", [] { return !board(); });
}

void Painter::paint(eTOOL_CHG_COLOR_DEF tool, int slot)
{
    open(tool);
    tryOn(slot);
    decide();
}

// ---- Challenges

Ref<task_ChallengeMGDisp> Challenger::panel() { return findComponent<task_ChallengeMGDisp>(); }

void Challenger::waitForPanel()
{
    m_player.waitFor("the challenge's panel", [] { return panel() && panel()->GetButton(task_ChallengeMGDisp::OK)->GetButtonTouchOn(); });
}

// Only presses the row's button; open() also waits for the panel, which touch() does not promise.
void Challenger::touch(int row)
{
    press("the challenge's button", [&] { return findComponent<MENU_SelectChallenge>()->p_ButtonTask[MENU_SelectChallenge::ROW + row]; });
}

void Challenger::open(int row)
{
    touch(row);
    waitForPanel();
}

void Challenger::close()
{
    press("the close button", [] { return panel()->GetButton(task_ChallengeMGDisp::CLOSE); });
    // As with the colour board: a panel still there could pass for the next one.
    m_player.waitFor("the panel to go", [] { return !panel(); });
}

void Challenger::pressOk()
{
    press("the OK button", [] { return panel()->GetButton(task_ChallengeMGDisp::OK); });
}

void Challenger::comeBack()
{
    constexpr const char* RESULT_SCENE = "MG_MiniGameResult";

    m_player.waitForScene(RESULT_SCENE);
    m_player.wait(4.5f);
    m_player.picture("challenge-result");
    // One tap may come too early to count, so it is repeated, each time with up to 2 seconds for
    // the scene to change. If the third tap works, the loop stops after three; if all 20 fail, the
    // wait for SCENE below ends the test.
    for (int tries = 0; tries < 20 && sceneName() == RESULT_SCENE; ++tries) {
        m_player.tap({screenSize.x / 2, 40});
        m_player.waitUpTo(2, [] { return sceneName() != RESULT_SCENE; });
    }
    m_player.waitForScene(SCENE);
    waitForPanel();
}

int Challenger::recordShown()
{
    waitForPanel();
    // stoi reads the leading number and throws if the text does not begin with one.
    return std::stoi(panel()->p_FontTask[task_ChallengeMGDisp::SCORE]->text);
}
