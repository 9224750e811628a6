/*
 * Carries the game from one scene to the next with a state machine that Run moves on. A request
 * stores caller and choice in the shared menu info; then the transit scene is loaded and entered,
 * and the machine waits until another scene has taken its place. A preload loads ahead, waits to
 * be released and then enters what it has loaded. When a scene is missing or does not arrive, the
 * machine looks for a menu to go back to and tries that in the same way. The table of choices
 * supplies the scene, the menu mode and the kind of change.
 */
#include "game/gameflow/_MenuSystem.hpp"

#include "game/Menu/Common/task_ServerError.hpp"
#include "game/core/_SceneChangeScene.hpp"
#include "game/core/ktDebug.hpp"
#include "game/core/ktFileIO.hpp"
#include "game/gameflow/zefaGameInfo.hpp"
#include "game/tasks/task_SceneWhiteFade.hpp"

#include <optional>

using enum MENUCHOICE_MODE;

// ---- The choices

namespace {
// Short names for the table's change column: only rows with FULL count as a scene change in
// IS_MENU_SCENECHANGE.
constexpr auto KEEP_KITCHEN = MENUCHOICE_ATTR_DEF::NONE, FULL = MENUCHOICE_ATTR_DEF::SCENECHANG;
using Mode = MENU_MODE_DEF;

// By the choice's value. The scene of GO_GAME is that of the present mini-game; "Menu_WebDisp" picks its page by the choice.
// clang-format off
constexpr MENU_INFO_TBL MenuInfoTbl[int(MAX) + 1] = {
    // choice           base      scene                   change        menu mode
    {},
    {TITLE,             NONE,     "Menu_Title",           FULL,         Mode::NONE},
    {MAIN,              NONE,     "Menu_TopMenu",         FULL,         Mode::NONE},
    {GO_GAME,           NONE,     "",                     KEEP_KITCHEN, Mode::NOSET},
    {GO_GAME_SCENE,     GO_GAME,  "",                     FULL,         Mode::NOSET},
    {RESULT,            NONE,     "Menu_RecipeResult",    FULL,         Mode::NOSET},
    {MN_COMBI,          NONE,     "Menu_Combi",           FULL,         Mode::RECIPE},
    {MGRESULT,          NONE,     "MG_MiniGameResult",    KEEP_KITCHEN, Mode::NOSET},
    {MGSELECT,          NONE,     "Menu_GameSelect",      KEEP_KITCHEN, Mode::NOSET},
    {MGSELECT_SCENE,    MGSELECT, "",                     FULL,         Mode::NOSET},
    {ORDER_RESULT,      NONE,     "Menu_OrderResult",     FULL,         Mode::NOSET},
    {OPTION,            NONE,     "Menu_OptMenu",         FULL,         Mode::OPTION},
    {MANUAL,            NONE,     "Menu_WebDisp",         FULL,         Mode::NONE},
    {INFORMATION,       NONE,     "Menu_WebDisp",         FULL,         Mode::NONE},
    {PPOLICY,           NONE,     "Menu_WebDisp",         FULL,         Mode::NONE},
    {},
    {SELECT_LANGUAGE,   NONE,     "Menu_SelectLanguage",  FULL,         Mode::NONE},
    {JISSEKI,           NONE,     "Menu_JissekiMenu",     FULL,         Mode::NONE},
    {CHALLENGE,         NONE,     "Menu_SelectChallenge", FULL,         Mode::CHALLENGE},
    {TOOL_COLOR_CHANGE, NONE,     "Menu_SelectToolColor", FULL,         Mode::NONE},
    {FIRST_PLAY_ANIM,   NONE,     "Menu_FirstPlayAnim",   FULL,         Mode::NOSET},
    {RIYOU,             NONE,     "Menu_WebDisp",         FULL,         Mode::NONE},
    {DEBUGMENU,         NONE,     "zefaDBMenu",           FULL,         Mode::NONE},
    {},
};
// clang-format on

MENUCHOICE_MODE baseOf(MENUCHOICE_MODE choice)
{
    // A choice without a base is its own: GO_GAME_SCENE gives GO_GAME, and MAIN gives MAIN.
    const MENUCHOICE_MODE base = _MenuSystem::GetMenuInfoTbl(choice).m_eMenuChoiceMode_Base;
    return base == NONE ? choice : base;
}

// Goes by the base, since the _SCENE variants have no scene in their own rows. For GO_GAME the
// answer changes with the present mini-game, so it should be asked anew and not kept.
std::string sceneOf(MENUCHOICE_MODE choice)
{
    const MENUCHOICE_MODE base = baseOf(choice);
    return base == GO_GAME ? zefaGameInfo::MG_GET_PLAYLEVEL() : std::string(_MenuSystem::GetMenuInfoTbl(base).m_strFunc);
}

// Entering the others again would replay a step or give its rewards twice.
bool canBeReturnedTo(MENUCHOICE_MODE choice)
{
    constexpr MENUCHOICE_MODE MENUS[] = {TITLE, MAIN, MN_COMBI, CHALLENGE, OPTION, SELECT_LANGUAGE, TOOL_COLOR_CHANGE, DEBUGMENU};
    return std::ranges::count(MENUS, choice) > 0;
}
}

const MENU_INFO_TBL& _MenuSystem::GetMenuInfoTbl(MENUCHOICE_MODE eMenuChoiceMode)
{
    // The first and the last row are empty, so a value outside the range ends in a row without a
    // scene.
    return MenuInfoTbl[int(std::clamp(eMenuChoiceMode, NONE, MAX))];
}

bool _MenuSystem::IsBuilt(MENUCHOICE_MODE eMenuChoiceMode)
{
    // The debug menu counts as built only while the debug menus are switched on, even if its scene
    // exists.
    return (eMenuChoiceMode != DEBUGMENU || ktDebug::s_bMenus) && hasScene(sceneOf(eMenuChoiceMode));
}

// Choice and base are set together; setting one alone would let setMenuChoice mix the rows of two
// choices.
void _MenuSystem::SET_MENU_CHOICE_MODE(MENUCHOICE_MODE eMenuChoiceMode)
{
    s_clsMenuInfo.m_eMenuChoiceMode      = eMenuChoiceMode;
    s_clsMenuInfo.m_eMenuChoiceMode_Base = baseOf(eMenuChoiceMode);
}

void _MenuSystem::SET_MENU_MODE_CALLME(MENUCHOICE_MODE eMenuChoiceMode)
{
    s_clsMenuInfo.m_eMenuMe      = eMenuChoiceMode;
    s_clsMenuInfo.m_eMenuMe_Base = baseOf(eMenuChoiceMode);
}

// Asks the row of the choice itself, not that of its base: GO_GAME_SCENE is a full change,
// although GO_GAME is not.
bool _MenuSystem::IS_MENU_SCENECHANGE() { return GetMenuInfoTbl(GET_MENU_CHOICE_MODE()).m_eAttr == FULL; }

// Takes the menu mode from the base row, but the attribute from the choice itself. NOSET leaves
// mode and sub-mode alone: a result scene after MN_COMBI still finds RECIPE there, which wayBack
// relies on.
void _MenuSystem::setMenuChoice()
{
    const MENU_INFO_TBL& row = GetMenuInfoTbl(s_clsMenuInfo.m_eMenuChoiceMode_Base);
    if (row.m_eMenuMode == Mode::NOSET) return;

    const bool isKept = GetMenuInfoTbl(GET_MENU_CHOICE_MODE()).m_eAttr == MENUCHOICE_ATTR_DEF::NOCHANG_MENUMODE;
    // With NOCHANG_MENUMODE a mode is filled in only where there is none yet.
    if (!isKept || zefaGameInfo::GET_MENU_MODE() == Mode::NONE) zefaGameInfo::SET_MENU_MODE(row.m_eMenuMode);
    if (!isKept || zefaGameInfo::GET_MENU_MODE_SUB() == MENU_MODE_SUB_DEF::NONE) zefaGameInfo::SET_MENU_MODE_SUB(row.m_eMenuModeSub);
}

// Starts loading the scene of the choice that is stored at the moment of the call. That is why a
// later request must not overwrite the choice while a change is under way.
SceneLoad _MenuSystem::RunLoadLevel()
{
    const std::string scene = sceneOf(GET_MENU_CHOICE_MODE());
    if (_KT_DEBUG_LOG) ktDebug::Report("MenuSystem {}", scene);
    return ktFileIO::LoadLevelAsync(scene);
}

// ---- From one scene to the next

class SceneMachine {
public:
    struct Request {
        MENUCHOICE_MODE caller, choice;
        bool            preload  = false;
        bool            released = false;    // a preload that may be entered
    };

    // A request is taken at once or kept for later; while a change is running, the newest one
    // replaces an older one that waits.
    void ask(Request request);
    void release();
    void turnBack();
    void run();

private:
    static constexpr std::string_view TRANSIT  = "_SceneChangeScene";
    static constexpr float            PATIENCE = 60;    // seconds that one step may wait for a scene

    // IDLE to WAIT_TARGET is the plain way, WAIT_RELEASE and WAIT_PRELOAD that of a preload,
    // WAIT_ERROR and WAIT_CURTAIN the way back after a failure.
    enum Step {
        IDLE         = 0,
        LOAD_TRANSIT = 1,
        WAIT_TRANSIT = 2,
        WAIT_TARGET  = 3,
        WAIT_RELEASE = 20,
        WAIT_PRELOAD = 21,
        WAIT_ERROR   = 80,
        WAIT_CURTAIN = 90,
        DONE         = 99
    };

    void            take(Request request);
    void            begin();
    void            enterWhenLoaded(Step next);
    void            waitForTarget();
    void            waitOrTurnBack();
    void            waitForErrorBox();
    void            goBack();
    MENUCHOICE_MODE wayBack() const;
    void            finish();
    void            goTo(Step step);

    MAINMENU_INFO& m_info = _MenuSystem::s_clsMenuInfo;

    Step                   m_sProc   = IDLE;
    // Seconds spent in the present step; goTo sets it back to 0.
    float                  m_fWaited = 0;
    SceneLoad              m_clsAsync;    // the transit scene, or the preloaded one
    // Only one is kept. finish() takes it up once the present change is over.
    std::optional<Request> m_late;        // made during this change
    // wayBack passes over these, so a way back that fails too leads to another menu and not round
    // in a circle.
    List<MENUCHOICE_MODE>  m_failed;      // in this change, which is on its way back then
    Ref<task_ServerError>  m_compError;
};

static SceneMachine s_machine;

void SceneMachine::ask(Request request)
{
    // A preload that nobody has released yet may be replaced freely, since nothing has been
    // entered for it.
    if (m_sProc == IDLE || m_sProc == WAIT_RELEASE) return take(request);

    // A scene that is about to go may well say the same thing again.
    const bool stillThere = m_sProc == LOAD_TRANSIT || m_sProc == WAIT_TRANSIT;
    // The old scene may ask for MAIN, then OPTION, then MAIN again. The last request equals the
    // change that is running, so the waiting OPTION is dropped and MAIN goes ahead.
    if (stillThere && request.caller == m_info.m_eMenuMe && request.choice == m_info.m_eMenuChoiceMode) m_late.reset();
    else m_late = request;
}

// Makes the request the present one. A plain request sets the flag that lets the next Run begin; a
// preload leaves it off and starts loading now.
void SceneMachine::take(Request request)
{
    _MenuSystem::SET_MENU_MODE_CALLME(request.caller);
    _MenuSystem::SET_MENU_CHOICE_MODE(request.choice);
    m_info.m_bMenuSelectFlg = !request.preload;

    // For a choice that is not built nothing is loaded. The null is noticed only after the
    // release, when enterWhenLoaded turns back.
    m_clsAsync = request.preload && _MenuSystem::IsBuilt(request.choice) ? _SceneChangeScene::LoadScene() : nullptr;
    if (!request.preload) goTo(IDLE);
    else goTo(request.released ? WAIT_PRELOAD : WAIT_RELEASE);
}

void SceneMachine::release()
{
    // The release may come while its preload is still waiting behind another change. It is noted
    // there, and take() then skips WAIT_RELEASE.
    if (m_sProc == WAIT_RELEASE) goTo(WAIT_PRELOAD);
    else if (m_late) m_late->released = true;
}

void SceneMachine::run()
{
    switch (m_sProc) {
    case IDLE:
        // The flag tells a waiting request from true rest; without it each Run would begin the
        // last choice again.
        if (m_info.m_bMenuSelectFlg) begin();
        break;
    case LOAD_TRANSIT:
        m_clsAsync = ktFileIO::LoadLevelAsync(TRANSIT);
        goTo(WAIT_TRANSIT);
        break;
    case WAIT_TRANSIT: enterWhenLoaded(WAIT_TARGET); break;
    case WAIT_TARGET: waitForTarget(); break;
    case WAIT_RELEASE: break;
    case WAIT_PRELOAD:
        enterWhenLoaded(DONE);
        // A plain change sets the menu mode in begin(); a preload does so only now, so that the
        // old scene keeps its mode until it is left. If enterWhenLoaded has turned back, the step
        // is no longer DONE and the mode stays.
        if (m_sProc == DONE) _MenuSystem::setMenuChoice();
        break;
    case WAIT_ERROR: waitForErrorBox(); break;
    case WAIT_CURTAIN:
        // The curtain was opened for the error box, so it has to close again before the way back
        // begins. Without a curtain there is nothing to wait for.
        if (!m_info.m_compCurtain || m_info.m_compCurtain->IsClosed()) begin();
        else _MenuSystem::SET_CURTAIN_REQUEST(CURTAIN_REQ::CLOSE);
        break;
    case DONE: finish(); break;
    }
}

// The check comes first, so a missing scene is noticed before the transit scene is loaded or the
// menu mode changed.
void SceneMachine::begin()
{
    if (!_MenuSystem::IsBuilt(m_info.m_eMenuChoiceMode)) return turnBack();
    _MenuSystem::setMenuChoice();
    goTo(LOAD_TRANSIT);
}

// Enters the loaded scene and goes on to the given step. No load at all turns back at once; one
// that is not finished is waited for.
void SceneMachine::enterWhenLoaded(Step next)
{
    if (!m_clsAsync) return turnBack();
    if (!ktFileIO::IsLoadLevelAsync_End(m_clsAsync)) return waitOrTurnBack();
    ktFileIO::SetLoadLevelAsync_Change(m_clsAsync);
    goTo(next);
}

// Also within the kitchen: the transit scene reads the choice, so the next request has to wait until it has gone.
void SceneMachine::waitForTarget()
{
    // Any scene other than the transit scene counts as arrival; its name is not compared with the
    // choice.
    if (sceneName() != TRANSIT) finish();
    else if (_SceneChangeScene::s_bEnd) turnBack();    // it has nothing to hand over to
    else waitOrTurnBack();
}

void SceneMachine::waitOrTurnBack()
{
    // Each step has its own 60 seconds, because goTo starts the count afresh: a slow transit scene
    // takes nothing from the time of the target.
    m_fWaited += frameTime();
    if (m_fWaited > PATIENCE) turnBack();
}

// The error box speaks of the connection, so it is not shown for a scene that the game does not have.
void SceneMachine::turnBack()
{
    const MENUCHOICE_MODE failed = m_info.m_eMenuChoiceMode;
    ktDebug::Notice(fmt::format("The scene \"{}\" is missing or did not arrive.", sceneOf(failed)));
    // Noted before anything else is decided, since goBack may follow at once and must not pick the
    // same menu.
    m_failed.push_back(failed);
    if (!_MenuSystem::IsBuilt(failed)) return goBack();

    _MenuSystem::SET_CURTAIN_REQUEST(CURTAIN_REQ::OPEN);    // it hangs in front of the box
    m_compError = task_ServerError::EntryError(loadTemplate("menu/server-error"), task_ServerError::LoadError(), {});
    goTo(WAIT_ERROR);
}

void SceneMachine::waitForErrorBox()
{
    if (!m_compError) return finish();    // it went with its scene: the next one has arrived after all
    if (!m_compError->IsEnd()) return;

    m_compError->Release();
    goBack();
}

void SceneMachine::goBack()
{
    // With no menu left, the change ends and the present scene stays.
    const MENUCHOICE_MODE menu = wayBack();
    if (menu == NONE) return finish();

    // The failed choice becomes the caller. take() leaves the machine in IDLE, where the next Run
    // would begin at once, so the step is then moved to WAIT_CURTAIN.
    take({m_info.m_eMenuChoiceMode, menu});
    goTo(WAIT_CURTAIN);
}

// The calling menu; from within a play, the menu in which it was chosen; else the nearest one above.
MENUCHOICE_MODE SceneMachine::wayBack() const
{
    MENUCHOICE_MODE chosenIn = NONE;
    if (zefaGameInfo::GET_MENU_MODE() == Mode::RECIPE) chosenIn = MN_COMBI;
    if (zefaGameInfo::GET_MENU_MODE() == Mode::CHALLENGE) chosenIn = CHALLENGE;

    // If a game chosen in MGSELECT fails during a RECIPE play, MGSELECT is passed over as no menu
    // to return to, and MN_COMBI is next. A chosenIn of NONE drops out in the same way.
    for (const MENUCHOICE_MODE menu : {m_info.m_eMenuMe_Base, chosenIn, MAIN, TITLE})
        if (canBeReturnedTo(menu) && !std::ranges::count(m_failed, menu) && _MenuSystem::IsBuilt(menu)) return menu;
    return NONE;
}

// The common end of a change, whether it arrived or was given up. The curtain is opened here only
// after a failure.
void SceneMachine::finish()
{
    if (!m_failed.empty()) _MenuSystem::SET_CURTAIN_REQUEST(CURTAIN_REQ::OPEN);
    m_failed.clear();
    m_clsAsync              = nullptr;
    m_info.m_bMenuSelectFlg = false;
    goTo(IDLE);
    // Comes last, because take() sets step, flag and load anew and the lines above would wipe them
    // out. The exchange empties m_late first, so the request is not taken twice.
    if (const std::optional<Request> late = std::exchange(m_late, {})) take(*late);
}

void SceneMachine::goTo(Step step)
{
    m_sProc   = step;
    m_fWaited = 0;
}

void _MenuSystem::SetMenuChoiceMode(MENUCHOICE_MODE eMenuMe, MENUCHOICE_MODE eMenuChoiceMode) { s_machine.ask({eMenuMe, eMenuChoiceMode}); }

void _MenuSystem::LoadMenuChoiceMode(MENUCHOICE_MODE eMenuMe, MENUCHOICE_MODE eMenuChoiceMode)
{
    s_machine.ask({.caller = eMenuMe, .choice = eMenuChoiceMode, .preload = true});
}

// The arguments are not looked at: whatever preload is waiting gets released, with the caller and
// choice it was asked with.
void _MenuSystem::RunMenuChoiceMode(MENUCHOICE_MODE, MENUCHOICE_MODE) { s_machine.release(); }
void _MenuSystem::ReturnToCaller() { s_machine.turnBack(); }
// Meant to be called once per frame: the waiting time grows by one frame time with each call.
void _MenuSystem::Run() { s_machine.run(); }

// ---- The curtain

void _MenuSystem::LoadMenu()
{
    task_SceneWhiteFade::Load_File();
    s_clsMenuInfo.m_prefabCurtain = ZefaCurtain::Load();
}

// Needs the prefab from LoadMenu, so that has to run first.
void _MenuSystem::EntryMenu(Ref<Object> objOya) { s_clsMenuInfo.m_compCurtain = ZefaCurtain::Entry(s_clsMenuInfo.m_prefabCurtain, objOya); }

// Without a curtain the request is dropped, and values other than CLOSE and OPEN do nothing.
void _MenuSystem::SET_CURTAIN_REQUEST(CURTAIN_REQ eMode)
{
    const Ref<ZefaCurtain> curtain = GetComp_Curtain();
    if (!curtain) return;
    if (eMode == CURTAIN_REQ::CLOSE) curtain->SetClose();
    else if (eMode == CURTAIN_REQ::OPEN) curtain->SetOpen();
}

// No curtain counts as open, so nobody waits for one that does not exist. NONE means that it is
// neither fully open nor fully closed.
CURTAIN_MODE _MenuSystem::GET_CURTAIN_STATUS()
{
    const Ref<ZefaCurtain> curtain = GetComp_Curtain();
    if (!curtain || curtain->IsOpened()) return CURTAIN_MODE::OPEN;
    return curtain->IsClosed() ? CURTAIN_MODE::CLOSE : CURTAIN_MODE::NONE;
}

// ---- Notices

void _MenuSystem::CLR_NEW_QUEST_ALL()
{
    // Each kind of notice has its own clearing call; a new kind has to be added here, or it would
    // outlast a clearing of all.
    CLR_NEW_QUEST_CLEARNO();
    CLR_NEW_QUEST_RECIPENO();
    CLR_NEW_QUEST_TOOLTYPE();
    CLR_NEW_QUEST_CHILD_CLEARNO();
    CLR_NEW_QUEST_PAPAGOCHISOU();
}
