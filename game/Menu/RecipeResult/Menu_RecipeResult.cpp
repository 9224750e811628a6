/*
 * Runs the result screen as one step machine: the curtain opens, the board plays its show, the
 * buttons come in, and the player may serve, share, go on, or send the board away and fetch it
 * back. created() loads the plate and the board, start() settles whether this is a fresh dish or a
 * look from the book, and frame() then walks m_clsProc from step to step. Most waits end when the
 * animations they depend on are at rest. offer() alone opens the buttons to touch, and leaving
 * goes through the closing curtain to leave(), which picks the next menu mode.
 */
#include "game/Menu/RecipeResult/Menu_RecipeResult.hpp"
#include "engine/device/Device.hpp"
#include "engine/look/PictureFile.hpp"
#include "engine/records/Preferences.hpp"
#include "game/Common/eff/eff_PT_AreaKira.hpp"
#include "game/Menu/RecipeResult/Menu_RecipeResult_Hyouka2.hpp"
#include "game/Menu/RecipeResult/ServedDish.hpp"
#include "game/Sound/SoundManager.hpp"
#include "game/core/SysText.hpp"
#include "game/gameflow/Table/zefaTextTable.hpp"
#include "game/gameflow/_MenuSystem.hpp"
#include "game/gameflow/zefaGAI.hpp"
#include "game/gameflow/zefaGameInfo.hpp"
#include "game/kitchen/zefaControl.hpp"
#include "game/model/ktMenu_Root.hpp"
#include "game/model/ktModel_CameraMain.hpp"
#include "game/model/ktMoveCamera.hpp"
#include "game/services/ktDialog.hpp"
#include "game/tasks/Counting.hpp"
#include "game/tasks/task_SpriteButton.hpp"

CONTENT(Menu_RecipeResult, VEC_POS_ZEFA, VEC_POS_NEXT, VEC_POS_SHARE, VEC_POS_SHARE_LOOK, VEC_POS_GOCHISOU, VEC_POS_WINDOW00,
        VEC_POS_WINDOW01, m_prefab_Hyouka, m_compButtonNext, m_compButtonGochisou, m_compButtonShare, m_compButtonWindow00,
        m_compButtonWindow01, m_compMenuRoot, m_compAreaKira, m_clsCamera_Dish, m_clsCamera_Board);

// Read afresh from _MenuSystem at each call. start() sets or clears the flag, so an answer taken
// before that may belong to an earlier screen.
static bool isViewer() { return _MenuSystem::GET_RECIPERESULT_VIWER(); }

// The customer judges only what was really cooked, step by step.
static bool mayServe() { return !isViewer() && zefaGameInfo::IsRecipeBuilt(); }

void Menu_RecipeResult::created()
{
    // Has to come first: the table lookup below asks ServedDish for both recipes.
    ServedDish::chooseOneIfNone();

    Menu_RecipeFood_Combi::Load_CombiTableFile();
    m_clsCombiData = Menu_RecipeFood_Combi::Make_CombiTable();
    Menu_RecipeFood_Combi::Get_CombiTable(m_clsCombiData, ServedDish::mainRecipe(), ServedDish::secondRecipe());
    // Kept for start(), which lays the plate from the same data that chose the files, so models
    // and layout agree.
    m_clsCombiLoad = Menu_RecipeFood_Combi::Get_CombiLoadData(m_clsCombiData);
    Menu_RecipeFood_Combi::Load_RecipeFood_Combi(m_clsCombiLoad, m_objFileData_Array_Main, m_objFileData_Array_Sub);

    m_compHyouka = copy(m_prefab_Hyouka, object);
    m_compHyouka->Load();
}

void Menu_RecipeResult::start()
{
    ktModel_Camera::SetCamera_ClearFlag(ktModel_Camera::GetCamera(eMODEL_CAMERA_DEF::e3D_01), eMODEL_CAMERA_CLEARFLAG_DEF::NOTHING);
    SoundManager::playBGM(BGM::RESULT);

    // Settles the mode for the whole visit and must stand above the calls below: isViewer()
    // decides the board's look mode, the place of the share button and which buttons are in the
    // group.
    if (_MenuSystem::GET_MENU_MODE_CALLME() == MENUCHOICE_MODE::MGRESULT) _MenuSystem::CLR_RECIPERESULT_VIWER();
    else _MenuSystem::SET_RECIPERESULT_VIWER();

    m_compCombi = Menu_RecipeFood_Combi::Entry_RecipeFood_Combi(m_clsCombiLoad, m_objFileData_Array_Main, m_objFileData_Array_Sub, object);

    m_compZefaControl = zefaControl::Get_compZefaControl();
    m_compZefaControl->SetTask_ZefaControl_Pos(VEC_POS_ZEFA);
    m_compHyouka->InitRecipeResultHyouka(m_compZefaControl, isViewer(), m_compAreaKira);

    placeButtons();
    if (!isViewer()) zefaGAI::LogScreen(ZEFA_GAI_SCENE::eSCENE_RECIPERESULT);
}

// Lets go of the table so that another scene can load it. m_clsCombiData is no longer valid
// afterwards.
void Menu_RecipeResult::destroyed() { Menu_RecipeFood_Combi::Release_CombiTableFile(); }

// Whether the serve button is active is settled here once; groupButtons() later goes by that and
// does not ask mayServe() again.
void Menu_RecipeResult::placeButtons()
{
    m_compButtonNext->object->position     = VEC_POS_NEXT;
    m_compButtonShare->object->position    = isViewer() ? VEC_POS_SHARE_LOOK : VEC_POS_SHARE;
    m_compButtonGochisou->object->position = VEC_POS_GOCHISOU;
    m_compButtonGochisou->object->setActive(mayServe());

    m_compButtonNext->SetText(zefaTextTable::Get(eZEFA_TEXT::RES_NEXT));
    m_compButtonGochisou->SetText(zefaTextTable::Get(eZEFA_TEXT::RES_GOCHISOU));

    // The two can share one default place because they take turns: 00 belongs to the board in
    // view, 01 to the dish alone.
    m_compButtonWindow00->object->position = VEC_POS_WINDOW00;
    m_compButtonWindow01->object->position = VEC_POS_WINDOW01;
    m_compButtonWindow00->SetButtonAnimAction();
    m_compButtonWindow01->SetButtonAnimAction();
}

void Menu_RecipeResult::frame()
{
    // References into m_clsProc, so a step written by offer(), takeChoice() or tell() is the same
    // variable that the switch reads in the next frame.
    int&   step    = m_clsProc.m_sProc;
    float& counter = m_clsProc.m_fFrame;

    switch (step) {
    case OPEN_CURTAIN:
        _MenuSystem::SET_CURTAIN_REQUEST(CURTAIN_REQ::OPEN);
        step = WAIT_OPEN;
        break;
    case WAIT_OPEN:
        if (_MenuSystem::GET_CURTAIN_STATUS() == CURTAIN_MODE::OPEN) step = START_BOARD;
        break;
    case START_BOARD:
        m_compHyouka->StartRecipeResultHyouka();
        step = WAIT_BOARD;
        break;
    case WAIT_BOARD:
        if (m_compHyouka->IsRecipeResultEnd()) step = BUTTONS_IN;
        break;
    case BUTTONS_IN:
        animateGroup(true);
        m_compButtonWindow00->SetButtonAnimIn();
        counter = 0;
        step    = WAIT_BUTTONS;
        break;
    case WAIT_BUTTONS:
        if (countTo(counter, FRAME_BOARD_IN) && areButtonsAtRest()) offer(CHOOSE);
        break;
    case CHOOSE: choose(); break;

    case BOARD_OUT:
        m_compHyouka->SetRecipeResultHyoukaAnim_Out();
        m_compZefaControl->SetZefaAnim_Out(true);
        step = WAIT_BOARD_OUT;
        break;
    case WAIT_BOARD_OUT:
        // Window button 00 must have left as well, which areButtonsAtRest() covers, or the two
        // could overlap at their common place.
        if (!isBoardAtRest() || !areButtonsAtRest()) break;
        m_compButtonWindow01->SetButtonAnimIn();
        step = WAIT_WINDOW01;
        break;
    case WAIT_WINDOW01:
        if (areButtonsAtRest()) offer(CHOOSE_DISH_ALONE);
        break;
    case CHOOSE_DISH_ALONE: chooseWithDishAlone(); break;
    case WAIT_BOARD_IN:
        if (!isBoardAtRest() || !areButtonsAtRest()) break;
        m_compButtonWindow00->SetButtonAnimIn();
        step = WAIT_WINDOW00;
        break;
    case WAIT_WINDOW00:
        if (areButtonsAtRest()) offer(CHOOSE);
        break;

    case SHARE:
        counter = 0;
        step    = WAIT_BUTTONS_OUT;
        break;
    case WAIT_BUTTONS_OUT:
        // The buttons have to be gone before the picture is taken, or they would be in it.
        if (!countTo(counter, FRAME_BOARD_IN) || !areButtonsAtRest()) break;
        // Written before the routine starts, since the routine itself writes the next step.
        // WAIT_PICTURE has no case here: the switch idles until sharePicture() sets BUTTONS_BACK
        // or WAIT_DIALOG.
        step = WAIT_PICTURE;
        run(this, sharePicture());
        break;
    case WAIT_DIALOG:
        // tell() may have got no dialog. That counts as closed, so the screen goes on and does not
        // wait for a box that never came.
        if (m_compDialog && !m_compDialog->isClose()) break;
        if (m_compDialog) m_compDialog->Release();
        step = BUTTONS_BACK;
        break;
    case BUTTONS_BACK:
        animateGroup(true);
        (m_bActiveWindow00 ? m_compButtonWindow00 : m_compButtonWindow01)->SetButtonAnimIn();
        counter = 0;
        step    = WAIT_BUTTONS_BACK;
        break;
    case WAIT_BUTTONS_BACK:
        if (!countTo(counter, FRAME_BOARD_IN) || !areButtonsAtRest()) break;
        // Sharing can begin with or without the board, so the board is asked which of the two
        // choosing steps to resume.
        offer(m_compHyouka->IsRecipeResultHyoukaAnimOut() ? CHOOSE_DISH_ALONE : CHOOSE);
        break;

    case CLOSE_CURTAIN:
        _MenuSystem::SET_CURTAIN_REQUEST(CURTAIN_REQ::CLOSE);
        step = WAIT_CLOSED;
        break;
    case WAIT_CLOSED:
        if (_MenuSystem::GET_CURTAIN_STATUS() == CURTAIN_MODE::CLOSE) step = LEAVE;
        break;
    case LEAVE: leave(); break;
    }
    followBoard();
}

// The dish has the middle of the screen whenever the board does not need the room.
void Menu_RecipeResult::followBoard()
{
    const bool isAside = m_compHyouka->IsBoardInView();
    // Stores the new state and compares it with the old in one go, so a camera move starts on a
    // change and not in every frame. m_bCameraAside begins as false, so nothing moves until the
    // board first comes into view.
    if (std::exchange(m_bCameraAside, isAside) == isAside) return;
    ktMoveCamera::Entry_Kill(ktModel_CameraMain::Get_clsCamera(), isAside ? m_clsCamera_Board : m_clsCamera_Dish, FRAME_CAMERA_MOVE);
}

void Menu_RecipeResult::offer(int step)
{
    setButtonTouch(true);
    m_clsProc.m_sProc = step;
}

// True when a button of the group was taken. The step has then been changed already, so the caller
// must return and leave it alone. m_eButton_Kettei keeps the button for leave().
bool Menu_RecipeResult::takeChoice()
{
    m_eButton_Kettei = touchedButton();
    if (m_eButton_Kettei == eRRESULT_BUTTON::NONE) return false;

    setButtonTouch(false);
    if (m_eButton_Kettei != eRRESULT_BUTTON::SHARE) {
        m_clsProc.m_sProc = CLOSE_CURTAIN;
        return true;
    }

    // Asked of the board: a window button that was touched in this very frame is leaving already.
    m_bActiveWindow00 = !m_compHyouka->IsRecipeResultHyoukaAnimOut();
    animateGroup(false);
    const Ref<task_SpriteButton> window = m_bActiveWindow00 ? m_compButtonWindow00 : m_compButtonWindow01;
    if (window->IsButtonWait()) window->SetButtonAnimOut();
    m_clsProc.m_sProc = SHARE;
    return true;
}

void Menu_RecipeResult::choose()
{
    // The group goes first: if share and the window button are touched in one frame, takeChoice()
    // wins and the board stays.
    if (takeChoice() || !m_compButtonWindow00->IsButtonTouch()) return;
    setButtonTouch(false);
    m_clsProc.m_sProc = BOARD_OUT;
}

void Menu_RecipeResult::chooseWithDishAlone()
{
    if (takeChoice() || !m_compButtonWindow01->IsButtonTouch()) return;
    setButtonTouch(false);
    // Unlike in choose(), the board is set moving right here; the next step waits for it and then
    // calls in window button 00.
    m_compHyouka->SetRecipeResultHyoukaAnim_In();
    m_compZefaControl->SetZefaAnim_In(VEC_POS_ZEFA, true);
    m_clsProc.m_sProc = WAIT_BOARD_IN;
}

bool Menu_RecipeResult::isBoardAtRest() const { return m_compHyouka->IsRecipeResultHyoukaAnimEnd() && m_compZefaControl->IsZefaAnim(); }

void Menu_RecipeResult::leave()
{
    // The default is the way back to the book. SHARE does not arrive here, because takeChoice()
    // sends it down steps of its own that end in choosing again.
    MENUCHOICE_MODE next = MENUCHOICE_MODE::MN_COMBI;
    if (m_eButton_Kettei == eRRESULT_BUTTON::PAPARESULT) next = MENUCHOICE_MODE::ORDER_RESULT;
    if (m_eButton_Kettei == eRRESULT_BUTTON::NEXT) next = MENUCHOICE_MODE::JISSEKI;
    if (m_eButton_Kettei == eRRESULT_BUTTON::MODORU && !isViewer()) next = MENUCHOICE_MODE::JISSEKI;

    _MenuSystem::SetMenuChoiceMode(MENUCHOICE_MODE::RESULT, next);
    m_clsProc.m_sProc = FINISHED;
}

// To the device's share sheet; where there is none, a box names the file. That is replaced whole or not at all, so what is shared is this
// very picture.
Routine Menu_RecipeResult::sharePicture()
{
    co_await pictureDrawn();
    const std::string png     = pngOf(captureFrame());
    // An empty PNG counts as a failure and skips the write, so an older picture is not replaced by
    // nothing.
    const bool        isSaved = !png.empty() && Preferences::writeFile(PICTURE_FILE, png);
    const std::string title = SysText::Get(eZEFA_SYS_TEXT::ZEFA_SNS_TITLE), link = SysText::Get(eZEFA_SYS_TEXT::ZEFA_SNS_MSG);
    const std::string path = Preferences::pathOf(PICTURE_FILE);

    // Three ways out, and each sets the step, without which the screen would stay in WAIT_PICTURE:
    // an error box, the share sheet with the buttons coming straight back, or a box with the path
    // of the saved file.
    if (!isSaved) tell(SysText::Get(eZEFA_SYS_TEXT::SYS_ERROR_TITLE), SysText::Get(eZEFA_SYS_TEXT::SHARE_FAILED));
    else if (callDevice("share", {title, link, path})) m_clsProc.m_sProc = BUTTONS_BACK;
    else tell(title, fmt::format("{}\n{}\n{}", link, SysText::Get(eZEFA_SYS_TEXT::SHARE_SAVED), path));
}

void Menu_RecipeResult::tell(const std::string& title, const std::string& message)
{
    m_clsProc.m_sProc = WAIT_DIALOG;
    m_compDialog      = ktDialog::Init(object, ktDialog::Load());
    if (m_compDialog) m_compDialog->Show(title, message, SysText::Get(eZEFA_SYS_TEXT::GC_NOT_LOGIN_BTN));
}

// ---- The buttons

List<Ref<task_SpriteButton>> Menu_RecipeResult::groupButtons() const
{
    // A look from the book gives share alone, as return belongs to m_compMenuRoot and is handled
    // beside this list. A recipe that is not built gives share and next, a dish really cooked also
    // serve.
    List<Ref<task_SpriteButton>> buttons{m_compButtonShare};
    if (!isViewer()) buttons.push_back(m_compButtonNext);
    if (m_compButtonGochisou->object->shown()) buttons.push_back(m_compButtonGochisou);
    return buttons;
}

// The order of the tests settles a double touch: share before serve, serve before return or next.
eRRESULT_BUTTON Menu_RecipeResult::touchedButton() const
{
    if (m_compButtonShare->IsButtonTouch()) return eRRESULT_BUTTON::SHARE;
    if (m_compButtonGochisou->IsButtonTouch()) return eRRESULT_BUTTON::PAPARESULT;
    if (isViewer() && m_compMenuRoot->Get_ButtonTouch() == KT_MENU_ROOT_BUTTON::RETURN) return eRRESULT_BUTTON::MODORU;
    if (!isViewer() && m_compButtonNext->IsButtonTouch()) return eRRESULT_BUTTON::NEXT;
    return eRRESULT_BUTTON::NONE;
}

void Menu_RecipeResult::animateGroup(bool isIn)
{
    for (const Ref<task_SpriteButton>& button : groupButtons()) {
        if (isIn) button->SetButtonAnimIn();
        else button->SetButtonAnimOut();
    }
    if (!isViewer()) return;
    if (isIn) m_compMenuRoot->Set_ButtonAnimIn();
    else m_compMenuRoot->Set_ButtonAnimOut();
}

void Menu_RecipeResult::setButtonTouch(bool bOn)
{
    for (const Ref<task_SpriteButton>& button : groupButtons()) button->SetButtonTouchOn(bOn);
    if (isViewer()) m_compMenuRoot->SetButtonTouch(bOn);
    // Both are switched, though one of them is away, so callers need not know which is out.
    m_compButtonWindow00->SetButtonTouchOn(bOn);
    m_compButtonWindow01->SetButtonTouchOn(bOn);
}

bool Menu_RecipeResult::areButtonsAtRest() const
{
    return std::ranges::all_of(groupButtons(), [](const Ref<task_SpriteButton>& button) { return button->IsButtonAnimEnd(); }) &&
           (!isViewer() || m_compMenuRoot->Is_ButtonAnimEnd()) && m_compButtonWindow00->IsButtonAnimEnd() &&
           m_compButtonWindow01->IsButtonAnimEnd();
}
