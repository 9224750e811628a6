/*
 * Builds one double page of recipe cards and plays it: a leaf turning in or away, the cards
 * scaling in or out, and the show for a dish that is new or is to pop. EntryPage() makes all the
 * cards and leaves the page in MADE; StartPage() then moves it into its show or into WAITING.
 * Turns and fades set m_iProc and restart m_fFrame, and frame() counts on to WAITING, TURNED_AWAY
 * or FADED_OUT, which callers poll. The shows run as routines beside frame() and come back through
 * endShow(). The index of a card in m_listCombieInfo is the icon number used for touches and
 * animation.
 */
#include "game/Menu/Combi/task_CombiPage.hpp"
#include "game/Common/eff/eff_PT_CircleKira.hpp"
#include "game/Menu/Combi/BookLeaf.hpp"
#include "game/Menu/Combi/Menu_Combi.hpp"
#include "game/Menu/Combi/task_CombiMenu.hpp"
#include "game/gameflow/zefaGameInfo.hpp"
#include "game/input/ktCommon.hpp"
#include "game/kitchen/zefaControl.hpp"
#include "game/kitchen/zefaFunc_Menu.hpp"
#include "game/kitchen/zefaSound.hpp"
#include "game/model/Common/Screen/ktSprite.hpp"
#include "game/model/ktModel_Camera.hpp"
#include "game/tasks/Counting.hpp"
#include "game/tasks/task_Bofun.hpp"
#include "game/tasks/task_CellFade.hpp"
#include "game/tasks/task_ModelEffect_Jump.hpp"
#include "game/tasks/task_ModelEffect_Yureru.hpp"
#include "game/tasks/task_SpriteButton.hpp"

CONTENT(task_CombiPage, m_objLeft, m_objRight, m_prefabBoard, m_prefabBoard_Combi, m_prefabBoard_MGClear, m_prefabBoard_MGClear_Combi,
        m_prefabBoard_Closed, m_prefab_BonusBox, m_prefab_CircleKira, m_sprite_Question);

namespace {

// On the page, and so on each card, +x is on the left and larger z nearer.
constexpr int   RECIPEICON_WIDTH = 2;    // cards in a row
constexpr float ROW_PITCH        = 145;
constexpr vec3  VEC_POS_BOARD{0, 0, 10};
constexpr vec3  RESULE_POS_ZEFA{35, -58, 10}, RESULE_POS_PAPA{63, 40, 10};
constexpr float RECIPEICON_Z_MAIN = 30, RECIPEICON_Z_SUB = -30;    // the leaf that turns, and the one that it comes down on

// In the holder on a card, which faces the player.
constexpr vec3 RECIPEICON_POS{4, 5, -2}, RECIPEICON_SCA{0.88f, 0.88f, 1};
// The holder is turned half round against the page, so in it a smaller z is nearer: the cover at
// -2 hides the double at -1.
constexpr vec3 VEC_POS_QUESTION{0, 5, -2}, VEC_POS_HAKKEN{4, 5, -1};    // the double, which hands over to the icon
constexpr vec3 VEC_SCA_QUESTION{1, 1, 1}, VEC_SCA_BONUSBOX{0.7f, 0.7f, 1};
constexpr vec3 VEC_POS_DIFFICON_CLEAR{68, -42, -11}, VEC_SCA_DIFFICON_CLEAR{0.75f, 0.75f, 1};
constexpr vec3 VEC_POS_PAPARESULT{64, 46, -11}, VEC_SCA_PAPARESULT{0.42f, 0.42f, 1};

constexpr float FRAME_PAGE_TURN = 10;    // a leaf rises, or comes down
constexpr float FRAME_ANIM_IN   = 10;

constexpr float FRAME_HAKKEN_START = 60, FRAME_HAKKEN_JUMPWAIT = 60, FRAME_CIRCLE_KIRA_WAIT = 60, FRAME_HAKEN_END = 180;
constexpr float HAKKEN_JUMP_Y = 50;
constexpr vec3  VEC_POS_CIRCLE_KIRA{0, 15, 0};
constexpr float CIRCLE_KIRA_W = 70, CIRCLE_KIRA_H = 70, F_SCA_CIRCLE_KIRA = 0.5f;
constexpr int   CIRCLE_KIRA_NUM = 10;

constexpr vec3  VEC_PARA_BOFUN00{1.8f, 0.5f, 1}, VEC_PARA_BOFUN01{0.4f, 1.2f, 1};
constexpr float FRAME_PARA_BOFUN = 0.4f;    // seconds

Ref<task_SpriteButton> buttonOf(const COMBI_INFO& icon) { return icon.m_objRIcon_Oya->getBelow<task_SpriteButton>(); }

}

Ref<task_CombiPage> task_CombiPage::EntryPage(Ref<Menu_Combi> compMenuCombi, Ref<task_CombiMenu> compCombiMenu,
                                              Ref<zefaControl> compZefaControl, Template<> objPrefab,
                                              const List<Sprite>& sprReciprIcon_Array, Ref<Object> objOya, int iPage,
                                              eCM_PAGE_ANIM_DEF ePageAnim, RECIPE_NO_DEF eRecipeMain, RECIPE_NO_DEF eRecipeHakken,
                                              RECIPE_NO_DEF eRecipeEffect, RECIPE_NO_DEF eRecipeLoginBonus)
{
    // entryIcons() reads the menus, the sprites, both recipes, the mode and the page number, so
    // all of them must be set before it is called.
    const auto page             = copy(objPrefab, objOya, vec3(0))->need<task_CombiPage>();
    page->m_compMenuCombi       = compMenuCombi;
    page->m_compCombiMenu       = compCombiMenu;
    page->m_compZefaControl     = compZefaControl;
    page->m_sprReciprIcon_Array = sprReciprIcon_Array;
    page->m_eRecipeMain         = eRecipeMain;
    page->m_eRecipeEffect       = eRecipeEffect;
    page->m_bCombiMode          = eRecipeMain != RECIPE_NO_DEF::NONE;

    // A recipe just found goes before a login bonus when both are given. Either one overrides
    // iPage, which stands only when both are NONE.
    const RECIPE_NO_DEF news = eRecipeHakken != RECIPE_NO_DEF::NONE ? eRecipeHakken : eRecipeLoginBonus;
    page->m_iPage            = news != RECIPE_NO_DEF::NONE ? page->getRecipeToPage(news) : iPage;
    page->object->name       = fmt::format("page_{:02}", page->m_iPage);
    page->entryIcons();

    // For RIGHT the old page lifts its right leaf, so here it is the left one that will come down.
    // It begins fully risen, at 1, and in front, and stays so until SetTurnIn().
    if (ePageAnim != eCM_PAGE_ANIM_DEF::NONE) {
        page->m_compLeaf_Turn = page->leaf(ePageAnim == eCM_PAGE_ANIM_DEF::RIGHT);
        page->m_compLeaf_Turn->SetDepth(RECIPEICON_Z_MAIN);
        page->m_compLeaf_Turn->SetRise(1);
    }
    return page;
}

// Entry 0 of the list is empty, so index 6 gives (6 - 1) / 6 = page 0 and index 7 gives page 1. A
// recipe that is not listed gives page 0, and so does index 0, as -1 / 6 truncates to 0.
int task_CombiPage::getRecipeToPage(RECIPE_NO_DEF eRecipe) const
{
    const List<COMBI_RECIPELIST_DATA>& list = m_compCombiMenu->GetRecipeTabl();

    const auto found = std::ranges::find(list, eRecipe, &COMBI_RECIPELIST_DATA::m_eRecipe);
    return found == list.end() ? 0 : int(found - list.begin() - 1) / RECIPE_ONE_PAGE_MAX;
}

// ---- The cards

void task_CombiPage::entryIcons()
{
    const List<COMBI_RECIPELIST_DATA>& list = m_bCombiMode ? m_compCombiMenu->GetRecipeTabl_Combie() : m_compCombiMenu->GetRecipeTabl();

    // Page 1 covers the entries 7 to 12. The loop also stops at the end of the list, so a last
    // page may hold fewer than six cards.
    const int first = 1 + m_iPage * RECIPE_ONE_PAGE_MAX;    // a list begins with an empty entry
    for (int index = first; index < first + RECIPE_ONE_PAGE_MAX && index < std::ssize(list); ++index) entryIcon(list[index]);

    if (m_bCombiMode) m_compCombiMenu->EntryCombiRecipe(m_compCombiMenu->GetRecipeMain(), RECIPE_NO_DEF::NONE);
    // Comes after the loop, because setAnim() finds the icons by their index in the finished list
    // and must know by then which one is hidden for a show.
    SetTouchIcon_Select_All(eCM_TOUCH_STATE_DEF::STAY);
}

void task_CombiPage::entryIcon(const COMBI_RECIPELIST_DATA& entry)
{
    // A single card stands for its own recipe, with NONE as the second. On a pair page the card's
    // recipe is the second one, and every result below is looked up for that pair.
    const RECIPE_NO_DEF main  = m_bCombiMode ? m_eRecipeMain : entry.m_eRecipe;
    const RECIPE_NO_DEF sub   = m_bCombiMode ? entry.m_eRecipe : RECIPE_NO_DEF::NONE;
    const Ref<Object>   board = entryBoard(entry, task_CombiMenu::HasResult(main, sub))->object;

    const Ref<Object> holder = newObject(fmt::format("RecipeOya_{:03}", int(entry.m_eRecipe)), board);
    // Undoes the half turn of the page. Positions inside the holder therefore run the other way in
    // x and z from those on the board.
    holder->angles.y         = 180;

    const Ref<Object> icon = entry.isPlaceholder() ? entryPlaceholder(entry, holder) : entryDish(entry.m_eRecipe, holder, RECIPEICON_POS);
    // At most one card on a page gets a show: once prepareShow() has set m_objSprite_RecipeIcon,
    // later cards are passed over.
    if (!m_objSprite_RecipeIcon) prepareShow(entry, icon);

    m_compMenuCombi->EntryDiffClearIcon(main, sub, holder, VEC_POS_DIFFICON_CLEAR, VEC_SCA_DIFFICON_CLEAR);
    if (m_bCombiMode) m_compMenuCombi->EntryPapaResultIcon(main, sub, holder, VEC_POS_PAPARESULT, VEC_SCA_PAPARESULT);

    // The result marks hang on the board itself, not in the turned holder, so their positions
    // count in the directions of the page.
    const Ref<Object> marks = newObject(fmt::format("ResultOya{:02}", int(m_eRecipeMain)), board);
    m_compCombiMenu->EntryResult(main, sub, marks, RESULE_POS_ZEFA, false, false);
    m_compCombiMenu->EntryResult(main, sub, marks, RESULE_POS_PAPA, true, false);

    // Added last, since entryBoard() takes the size of the list before this as the number of the
    // card.
    m_listCombieInfo.push_back({entry.m_eRecipe, board, icon, entry.isPlaceholder()});
}

Ref<task_SpriteButton> task_CombiPage::entryBoard(const COMBI_RECIPELIST_DATA& entry, bool hasResult)
{
    const int  number = int(m_listCombieInfo.size());
    // Cards fill left, right, then the next row. Number 3 has 3 % 2 = 1, so it goes on the right
    // leaf, and 3 / 2 = 1 puts it in the second row, at y -145.
    const vec3 place  = VEC_POS_BOARD - vec3(0, ROW_PITCH * (number / RECIPEICON_WIDTH), 0);
    const auto board  = copy(m_bCombiMode ? m_prefabBoard_Combi : m_prefabBoard, number % RECIPEICON_WIDTH ? m_objRight : m_objLeft, place);
    const auto button = board->need<task_SpriteButton>();

    // The placeholder is tested first, so a card that cannot be chosen looks closed even if it has
    // a result. A card with neither keeps the picture of its template.
    if (entry.isPlaceholder()) {
        button->SetButtonTex(copy(m_prefabBoard_Closed, board, vec3(0)), {});
        button->SetButtonSE(BUTTON_SE_DEF::ERROR, true, SE::ZEFA4_MGCOM_FUKU, SE::SE_NONE);
    } else if (hasResult) {
        button->SetButtonTex(copy(m_bCombiMode ? m_prefabBoard_MGClear_Combi : m_prefabBoard_MGClear, board, vec3(0)), {});
    }
    button->GetObj_Off()->setActive(true);    // the button itself would show it a frame after its dish
    return button;
}

Ref<Object> task_CombiPage::entryDish(RECIPE_NO_DEF eRecipe, Ref<Object> holder, vec3 position) const
{
    const Ref<Object> dish = zefaFunc_Menu::EntryZefa_RecipeIcon(m_sprReciprIcon_Array, eRecipe);
    // The dish is made on its own and then moved. Position and scale are set after the move, so
    // that they hold within the holder.
    dish->moveInto(holder);
    dish->position = position;
    dish->scale    = RECIPEICON_SCA;
    return dish;
}

Ref<Object> task_CombiPage::entryPlaceholder(const COMBI_RECIPELIST_DATA& entry, Ref<Object> holder) const
{
    // A placeholder with m_bHakken set is a question mark at full size; without it, it is the
    // bonus box at 0.7.
    const Ref<Object> picture = entry.m_bHakken ? ktSprite::EntrySprite(m_sprite_Question) : copy(m_prefab_BonusBox);
    picture->moveInto(holder);
    picture->position = VEC_POS_QUESTION;
    picture->scale    = entry.m_bHakken ? VEC_SCA_QUESTION : VEC_SCA_BONUSBOX;
    return picture;
}

void task_CombiPage::prepareShow(const COMBI_RECIPELIST_DATA& entry, Ref<Object> icon)
{
    // Being new goes before popping. A new dish gets a cover and a double that waits unseen, while
    // a popping one gets a double that shows at once. StartPage() tells the two shows apart by
    // which double is set.
    if (!entry.isNew() && entry.m_eRecipe != m_eRecipeEffect) return;

    // The real icon stays hidden until endShow(), which needs this reference to bring it back.
    m_objSprite_RecipeIcon = icon;
    icon->setActive(false);

    const Ref<Object> twin = entryDish(entry.m_eRecipe, icon->parent(), VEC_POS_HAKKEN);
    if (entry.isNew()) {
        m_objSprite_Question = entryPlaceholder(entry, icon->parent());
        m_objSprite_Hakken   = twin;
        twin->setActive(false);
    } else {
        m_objRecipeIconEffect = twin;
    }
}

// ---- Steps

void task_CombiPage::StartPage()
{
    // Only one of the two doubles can be set, so the order of the tests does not matter. frame()
    // has no case for DISCOVERING or POPPING, so it looks for no touches until endShow() sets
    // WAITING.
    if (m_objSprite_Hakken) {
        m_iProc = DISCOVERING;
        run(this, discover());
    } else if (m_objRecipeIconEffect) {
        m_iProc = POPPING;
        run(this, pop());
    } else {
        m_iProc = WAITING;
    }
}

void task_CombiPage::frame()
{
    switch (m_iProc) {
    case WAITING:
        if (GetTask_TouchNo_Select() != NO_ICON) m_eState = eCM_TOUCH_STATE_DEF::SELECT;
        break;

    case TURNING_IN:
        // The rise falls from 1 to 0: when m_fFrame is 4, it is 1 - 4 / 10 = 0.6. SetRise() also
        // runs in the frame that ends the turn, so the leaf still gets its last step.
        if (countTo(m_fFrame, FRAME_PAGE_TURN)) {
            // Once down, the leaf gives up the lead in depth that it needed while turning over the
            // other page.
            m_compLeaf_Turn->SetDepth(0);
            m_iProc = WAITING;
        }
        m_compLeaf_Turn->SetRise(1 - m_fFrame / FRAME_PAGE_TURN);
        break;

    case TURNING_AWAY:
        // The same turn backwards: when m_fFrame is 4 the rise is 0.4. frame() has no case for
        // TURNED_AWAY, so the page then rests until it is told otherwise.
        if (countTo(m_fFrame, FRAME_PAGE_TURN)) m_iProc = TURNED_AWAY;
        m_compLeaf_Turn->SetRise(m_fFrame / FRAME_PAGE_TURN);
        break;

    case WAIT_FADE_IN:
        if (!countPast(m_fFrame, FRAME_ANIM_IN)) break;
        // Touches come on only when the time of the fade is over, so that no card is pressed while
        // it still grows.
        SetTouchOn(true);
        m_iProc = WAITING;
        break;

    case WAIT_FADE_OUT:
        // Both must be over, the fade of the cards and that of the menu's pair, because the pair
        // is released right after. Until then the page does not count as FADED_OUT.
        if (!countPast(m_fFrame, FRAME_ANIM_IN) || !m_compCombiMenu->IsCombiRecipe_End()) break;
        m_compCombiMenu->ReleaseCombiRecipe();
        m_iProc = FADED_OUT;
        break;
    }
}

// The cover goes, the dish leaps out, and Zefa cheers.
Routine task_CombiPage::discover()
{
    // Without the jump, whose length is its own, the show takes 60 + 10 + 60 + 60 + 180 = 370
    // frames.
    SoundManager::playSE(SE::MGCOM_JINGLE_SUCCESS);
    m_compZefaControl->SetAnim_ZefaControl(eCHARA_POSE_CATEGORY_DEF::GOOD, eCHARA_POSE_TYPE_DEF::NO1);
    co_await frames(FRAME_HAKKEN_START);

    task_CellFade::EntryTask_Kill(m_objSprite_Question, eCELLFADE_TYPE::SCALE, eCELLFADE_MODE::OUT, FRAME_ANIM_IN);
    SoundManager::playSE(SE::GARDEN_MUSHROOM_PULL);
    // Waits as long as the cover takes to shrink, so that the dish appears only when it is gone.
    co_await frames(FRAME_ANIM_IN);

    m_objSprite_Hakken->setActive(true);
    const auto jump = task_ModelEffect_Jump::Entry(m_objSprite_Hakken);
    jump->SetAnim_Jump_Y(HAKKEN_JUMP_Y);
    // Lets at least one frame pass before the first test, as the jump has only just been entered.
    do co_await nextFrame();
    while (!jump->isAnim_MEJump());
    jump->Release();
    SoundManager::playSE(SE::MG12_RAINBOW);
    co_await frames(FRAME_HAKKEN_JUMPWAIT);

    // Taken after the jump is released. The effect gets world x and y, with the middle raised by
    // 15, and is not tied to the card.
    const vec3 middle = m_objSprite_Hakken->worldPosition() + VEC_POS_CIRCLE_KIRA;
    eff_PT_CircleKira::Entry(m_prefab_CircleKira, middle.x, middle.y, CIRCLE_KIRA_H, CIRCLE_KIRA_W, eff_PT_CircleKira::c_fMaxFrame,
                             CIRCLE_KIRA_NUM)
        ->m_fScale = F_SCA_CIRCLE_KIRA;
    co_await frames(FRAME_CIRCLE_KIRA_WAIT);

    m_compMenuCombi->SetZefaMessage(eZEFACOMMENT::MESS_ZEFA_U190);
    zefaSound::ZefaVoicePlay(SoundManagerTable::eZEFA_VOICE_YATTANE);
    SoundManager::playSE(SE::SHOP_JINGLE_SOSO);
    co_await frames(FRAME_HAKEN_END);
    endShow();
}

Routine task_CombiPage::pop()
{
    const auto bofun = task_Bofun::Entry_Relative(object, m_objRecipeIconEffect, VEC_PARA_BOFUN00, VEC_PARA_BOFUN01, FRAME_PARA_BOFUN);
    SoundManager::playSEone(SE::ZEFA4_MGCOM_GETTIME);
    while (!bofun->isEnd()) co_await nextFrame();
    // Released before endShow() destroys the double that it works on.
    bofun->Release();
    endShow();
}

void task_CombiPage::endShow()
{
    m_objSprite_RecipeIcon->setActive(true);
    for (const auto& extra : {m_objSprite_Question, m_objSprite_Hakken, m_objRecipeIconEffect}) destroy(extra);
    // From here on setAnim() treats this icon like the others. Until now it was the one for which
    // SwayIcon() got false.
    m_objSprite_RecipeIcon = {};
    m_iProc                = WAITING;
}

// ---- Coming and going

Ref<BookLeaf> task_CombiPage::leaf(bool isLeft) const { return (isLeft ? m_objLeft : m_objRight)->getAbove<BookLeaf>(); }

void task_CombiPage::SetMoveAnim(eCM_PAGE_ANIM_DEF ePageAnim)
{
    SoundManager::playSE(SE::SE_JYOUCHU_PANEL_HYOUJI);

    // LEFT lifts the left leaf, and any other value the right one. The leaf that stays goes down
    // to -30, below the depth 0 at which the leaf of the next page comes to rest.
    const bool leftRises = ePageAnim == eCM_PAGE_ANIM_DEF::LEFT;
    m_compLeaf_Turn      = leaf(leftRises);
    m_compLeaf_Turn->SetDepth(RECIPEICON_Z_MAIN);
    leaf(!leftRises)->SetDepth(RECIPEICON_Z_SUB);
    m_fFrame = 0;
    m_iProc  = TURNING_AWAY;
}

void task_CombiPage::SetTurnIn()
{
    // Needs m_compLeaf_Turn, which EntryPage() sets only when it is given an animation; frame()
    // uses it unchecked.
    m_fFrame = 0;
    m_iProc  = TURNING_IN;
}

void task_CombiPage::SetAnimIn()
{
    fadeBoards(true);
    m_iProc = WAIT_FADE_IN;
}

void task_CombiPage::SetAnimOut()
{
    // Touches go off before the cards begin to shrink. They come back at the end of a later
    // SetAnimIn().
    SetTouchOn(false);
    fadeBoards(false);
    m_compCombiMenu->SetCombiRecipe_Out();
    m_iProc = WAIT_FADE_OUT;
}

void task_CombiPage::fadeBoards(bool isIn)
{
    const eCELLFADE_MODE mode = isIn ? eCELLFADE_MODE::IN : eCELLFADE_MODE::OUT;
    for (const COMBI_INFO& icon : m_listCombieInfo)
        task_CellFade::EntryTask_Kill(icon.m_objRIcon_Oya, eCELLFADE_TYPE::SCALE, mode, FRAME_ANIM_IN);
    // The count starts together with the fades and runs for the same FRAME_ANIM_IN, so frame()
    // knows when they are over without asking them.
    m_fFrame = 0;
}

// ---- Touches

int task_CombiPage::GetTask_TouchNo_Select() const
{
    // Tests the whole card, not just its picture, and the first hit in card order wins. Callers
    // must rule out both NO_ICON and PLACEHOLDER before they use the result as an index:
    // GetTask_TouchNo_RecipeNo() does not check it.
    const Ref<Camera> camera = ktModel_Camera::GetCamera(eMODEL_CAMERA_DEF::e2D_COM);
    for (int number = 0; number < std::ssize(m_listCombieInfo); ++number) {
        const COMBI_INFO& icon = m_listCombieInfo[number];
        if (ktCommon::chkTPcellJustEnded_Camera_Multi(icon.m_objRIcon_Oya, camera, MGMULTI_NO_DEF::MAX))
            return icon.m_bHakken ? PLACEHOLDER : number;
    }
    return NO_ICON;
}

void task_CombiPage::SetTouchOn(bool bTouch_On)
{
    for (const COMBI_INFO& icon : m_listCombieInfo) buttonOf(icon)->SetButtonTouchOn(bTouch_On);
}

void task_CombiPage::RestartButton()
{
    for (const COMBI_INFO& icon : m_listCombieInfo) buttonOf(icon)->RestartButton();
}

void task_CombiPage::SetTouchIcon_Select_All(eCM_TOUCH_STATE_DEF eState)
{
    for (int number = 0; number < std::ssize(m_listCombieInfo); ++number) setAnim(number, eState);
}

void task_CombiPage::SetTouchIcon_NonSelect(int iIconNo, eCM_TOUCH_STATE_DEF eState)
{
    // NO_ICON leaves all the cards alone. PLACEHOLDER is -2 and matches no card, so with it every
    // card changes.
    if (iIconNo == NO_ICON) return;
    for (int number = 0; number < std::ssize(m_listCombieInfo); ++number)
        if (number != iIconNo) setAnim(number, eState);
}

void task_CombiPage::setAnim(int iIconNo, eCM_TOUCH_STATE_DEF eState)
{
    // NO_ICON and PLACEHOLDER are negative, so they may be passed in and do nothing.
    if (iIconNo < 0 || iIconNo >= std::ssize(m_listCombieInfo)) return;
    const Ref<Object> icon = m_listCombieInfo[iIconNo].m_objRIcon;
    if (!icon) return;

    switch (eState) {
    case eCM_TOUCH_STATE_DEF::NONE: task_ModelEffect_Yureru::Release(icon, false); break;
    case eCM_TOUCH_STATE_DEF::STAY:
        // The one that takes over from its double begins upright, as that one ends.
        icon->angles.x = 0;
        task_CombiMenu::SwayIcon(icon, icon != m_objSprite_RecipeIcon);
        break;
    case eCM_TOUCH_STATE_DEF::SELECT:
        SoundManager::playSE(SE::SE_JYOUCHU_DEKITA_HYOUJI);
        // The sway may have left the icon tilted, and the squash is to start from upright.
        icon->angles.x = 0;
        task_ModelEffect_Yureru::Change_Yureru(icon, eMODELEFFECT_MODE_DEF::PUNYUPUNYU, false, true);
        break;
    case eCM_TOUCH_STATE_DEF::KETTEI: SoundManager::playSE(SE::SE_GAME_IN_2P_PLAYER_HIGHSCORE); break;
    case eCM_TOUCH_STATE_DEF::MAX: break;
    }
}
