/*
 * Runs the developers' menu as a chain of steps in frame(): build the page, open the curtain, wait
 * for it, then stay in CHOOSE. A pressed button does not act at once: OnButton() leaves a request
 * in m_clsProc, and choose() turns it into the next step. A page change rebuilds the buttons and
 * returns to CHOOSE. A scene goes through startScene(), after which the menu either goes on or
 * reaches ENDED, which has no case and so does nothing more.
 */
#include "game/debug/zefaDBMenu.hpp"
#include "engine/touch/Touch.hpp"
#include "engine/world/Scenes.hpp"
#include "game/MG/Common/setUpAlone.hpp"
#include "game/Sound/SoundManager.hpp"
#include "game/core/ktDebug.hpp"
#include "game/core/ktFontText.hpp"
#include "game/debug/debugMenuTable.hpp"
#include "game/gameflow/Table/zefaGameFunc.hpp"
#include "game/gameflow/_MenuSystem.hpp"
#include "game/gameflow/zefaGameInfo.hpp"
#include "game/kitchen/zefaButton.hpp"
#include "game/tasks/task_SpriteButton.hpp"

CONTENT(zefaDBMenu, s_obj_Button_Res, s_obj_Anchor, m_compButtonChallenge, &zefaDBMenu::OnButton);

namespace {

constexpr int  DEVELOPERS = 1;    // the page with their names, each in a colour
constexpr vec4 COLOURS[]  = {{1, 0, 0, 1}, {0, 1, 0, 1}, {0, 0, 1, 1}, {1, 0.92f, 0.016f, 1}, {1, 0, 1, 1}};

}

// Sets the mode back to DEBUG whenever the menu begins, so a challenge mode from an earlier visit
// has to be chosen again.
void zefaDBMenu::start()
{
    SoundManager::playBGM(BGM::MENU);
    zefaGameInfo::SET_MENU_MODE(MENU_MODE_DEF::DEBUG);
    m_compButtonChallenge->SetButtonTouchOn(true);
}

void zefaDBMenu::frame()
{
    int& step = m_clsProc.m_sProc;
    switch (step) {
    case BUILD:
        m_clsProc.m_iTblIndex = _MenuSystem::GET_MENU_DEBUG_NO();
        entryButton(m_clsProc.m_iTblIndex);
        step = OPEN_CURTAIN;
        break;
    case OPEN_CURTAIN:
        _MenuSystem::SET_CURTAIN_REQUEST(CURTAIN_REQ::OPEN);
        step = WAIT_CURTAIN;
        break;
    case WAIT_CURTAIN:
        if (_MenuSystem::GET_CURTAIN_STATUS() == CURTAIN_MODE::OPEN) step = CHOOSE;
        break;

    case CHOOSE: choose(); break;
    case CHANGE_PAGE:
        entryButton(m_clsProc.m_iTblIndex);
        step = CHOOSE;
        break;

    // startScene() must run first, as its answer decides the rest. The test for Shift and a game
    // number repeats the one inside it: there the curtain's way was only loaded, and RUN sets it
    // going in the next frame. Otherwise the scene is loading already and the menu is done.
    case START: step = startScene() ? key(Key::LEFT_SHIFT).held && chgStrToNumber(m_clsProc.m_strScene) ? RUN : ENDED : CHOOSE; break;
    case RUN:
        _MenuSystem::RunMenuChoiceMode(MENUCHOICE_MODE::DEBUGMENU, MENUCHOICE_MODE::GO_GAME);
        step = ENDED;
        break;
    }
}

void zefaDBMenu::choose()
{
    if (m_compButtonChallenge->IsButtonTouch()) {
        const bool wasOn = zefaGameInfo::GET_MENU_MODE() == MENU_MODE_DEF::CHALLENGE;
        zefaGameInfo::SET_MENU_MODE(wasOn ? MENU_MODE_DEF::DEBUG : MENU_MODE_DEF::CHALLENGE);
        ktDebug::Report(wasOn ? "ノーマルモード" : "チャレンジモード");
    }

    // Taking the request also clears it, so one press causes one step. A press that comes during
    // another step waits here until CHOOSE.
    switch (std::exchange(m_clsProc.m_eMode, eDEBUG_MENU_MODE::NONE)) {
    case eDEBUG_MENU_MODE::JUMP: m_clsProc.m_sProc = START; break;
    case eDEBUG_MENU_MODE::MENU: m_clsProc.m_sProc = CHANGE_PAGE; break;
    default: break;
    }
}

// Replaces the whole page; the old buttons go first. Places run down a column and then to the
// right: number 9 is in column 1, row 2, at x = 320 + 480 = 800 and y = -45 - 2 * 90 = -225.
void zefaDBMenu::entryButton(int iPage)
{
    for (const Ref<Object>& button : std::exchange(m_listButton, {})) destroy(button);

    for (int number = 0; const DEBUG_MENU_TBL& row : debugMenuTable::GetDebugTbl(iPage)) {
        const vec3        place{BUTTON_TOP_X + BUTTON_TOP_W * (number / DEBUG_MENU_HEIGHT),
                         BUTTON_TOP_Y - BUTTON_TOP_H * (number % DEBUG_MENU_HEIGHT), 0};
        const Ref<Object> button = copy(s_obj_Button_Res, s_obj_Anchor, place);
        // The name is the row's index in the page's table; OnButton() reads it back to find the
        // row.
        button->name             = std::to_string(number);
        button->scale            = {BUTTON_SCALE_X, BUTTON_SCALE_Y, BUTTON_SCALE_Z};

        const Ref<ktFontText> caption = button->getBelow<ktFontText>();
        caption->SetText(row.m_strTitle);
        if (iPage == DEVELOPERS) caption->SetColor(COLOURS[number % std::size(COLOURS)]);

        const Ref<zefaButton> press = button->getBelow<zefaButton>();
        press->target               = object;
        // The method is given as text, so renaming OnButton() means changing this too.
        press->functionName         = "OnButton";
        m_listButton.push_back(button);
        ++number;
    }
}

// Needs a button named with a number, as std::stoi throws on other text. Rows that are neither
// SCENE nor MENU do nothing when pressed.
void zefaDBMenu::OnButton(Ref<Object> obj)
{
    const DEBUG_MENU_TBL& row = debugMenuTable::GetDebugTbl(m_clsProc.m_iTblIndex)[std::stoi(obj->name)];
    if (row.m_eMenu == eDEBUG_MENU_CHANGE::SCENE) {
        m_clsProc.m_strScene = row.m_strScene;
        m_clsProc.m_eMode    = eDEBUG_MENU_MODE::JUMP;
    } else if (row.m_eMenu == eDEBUG_MENU_CHANGE::MENU) {
        m_clsProc.m_iTblIndex = row.m_iTblNo;
        m_clsProc.m_eMode     = eDEBUG_MENU_MODE::MENU;
    }
}

int zefaDBMenu::chgStrToNumber(std::string_view scene)
{
    if (!scene.starts_with("MG") || scene.starts_with("MG_")) return 0;

    // Takes the three characters after the prefix: MG012 and MGMulti_012 both give 12, MG12 gives
    // 0 for want of a third digit. The check for digits comes before std::stoi, which would throw
    // on letters.
    const std::string digits(scene.substr(scene.starts_with("MGMulti_") ? 8 : 2, 3));
    return digits.size() == 3 && digits.find_first_not_of("0123456789") == digits.npos ? std::stoi(digits) : 0;
}

// False, and the menu stays, where there is no such scene.
bool zefaDBMenu::startScene()
{
    const std::string& scene = m_clsProc.m_strScene;
    if (!hasScene(scene)) {
        ktDebug::Warning("There is no scene {}.", scene);
        return false;
    }
    // Remembers the page, so that BUILD opens the same one when the menu starts again.
    _MenuSystem::SET_MENU_DEBUG_NO(m_clsProc.m_iTblIndex);
    _MenuSystem::SET_MENU_MODE_CALLME(MENUCHOICE_MODE::DEBUGMENU);

    // Read before clearGameInfo(), so that the clearing cannot change what setGameInfo() receives.
    const int variant = zefaGameInfo::MG_GET_GAMEPARANUM();
    zefaGameInfo::clearGameInfo();
    // Scenes without a game number, such as menus, skip this and are loaded directly, even with
    // Shift held.
    if (const int game = chgStrToNumber(scene)) {
        zefaGameInfo::setGameInfo(game, variant);
        if (key(Key::LEFT_SHIFT).held) {
            _MenuSystem::LoadMenuChoiceMode(MENUCHOICE_MODE::DEBUGMENU, MENUCHOICE_MODE::GO_GAME);
            return true;
        }
    }
    loadScene(scene);
    ktDebug::Report("Level:{}", scene);
    return true;
}
