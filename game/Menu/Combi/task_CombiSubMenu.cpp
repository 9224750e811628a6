/*
 * Runs the panel for one recipe or a pair: it shows the dishes and their results, lets the player
 * step the difficulty, and keeps the button that was chosen. EntrySubMenu() only fills in the
 * fields of an unseen panel; start() then lays it out by its mode and closes the buttons that do
 * not apply. frame() steps from OPEN through WAIT_OPEN to CHOOSING, where touches are answered,
 * and from CLOSE through WAIT_CLOSED to CLOSED. In between, choose() parks it in CHOSEN. The
 * difficulty itself is kept in zefaGameInfo, not in the panel.
 */
#include "game/Menu/Combi/task_CombiSubMenu.hpp"
#include "engine/content/Filled.hpp"
#include "engine/look/Renderer.hpp"
#include "game/Menu/Combi/Menu_Combi.hpp"
#include "game/Menu/Combi/task_CombiMenu.hpp"
#include "game/Sound/SoundManager.hpp"
#include "game/core/ktFontText.hpp"
#include "game/gameflow/Table/RecipeTbl.hpp"
#include "game/gameflow/Table/zefaTextTable.hpp"
#include "game/gameflow/zefaGameInfo.hpp"
#include "game/kitchen/zefaControl.hpp"
#include "game/kitchen/zefaFunc_Menu.hpp"
#include "game/model/ktMath_Def.hpp"
#include "game/tasks/Counting.hpp"
#include "game/tasks/task_CellFade.hpp"
#include "game/tasks/task_SpriteButton.hpp"

CONTENT(task_CombiSubMenu, filled(m_compSpButton_Array, 5), m_sprite_Closed, m_compText_RecipeName, m_compText_RecipeName_Combi,
        m_compSpButton_Difficulty, m_compText_Difficulty, m_obj_DiffIcon_Oya, m_objSingle, m_objCombi, m_objMenu_Oya, m_objResult_Oya,
        filled(m_objCharIcon_Array, 3));

namespace {

using Button = eCOMBI_SELECT_BUTTON;
using Body   = eZEFA_ANIM_BODY_DEF;
using Eye    = eZEFA_ANIM_EYE_DEF;
using Mouth  = eZEFA_ANIM_MOUTH_DEF;

constexpr float FRAME_ANIM_IN = 10;
constexpr float FRAME_REFUSAL = 180;    // of her long face

// One recipe
constexpr vec3 RECIPEICON_POS{-102, 88, -2}, RECIPEICON_SCA{1.25f, 1.25f, 1};
constexpr vec3 RESULE_POS_ZEFA{35, 0, 0}, RESULE_POS_PAPA{35, -33, 0};
constexpr vec3 VEC_POS_DIFFICON_CLEAR{-172, 138, -4}, VEC_SCA_DIFFICON_CLEAR{0.8f, 0.8f, 1};

// A pair
constexpr vec3 RECIPEICON_POS_COMBI00{-104, 62, -2}, RECIPEICON_POS_COMBI01{104, 62, -2}, RECIPEICON_SCA_COMBI{1.01f, 1.03f, 1};
constexpr vec3 COMBI_POS_ZEFA{119, 0, 0}, COMBI_POS_PAPA{-49, 0, 0};
constexpr vec3 COMBI_POS_ZEFA_ICON{-100, -44, -1}, COMBI_POS_PAPA_ICON{100, -44, -1};
constexpr vec3 VEC_POS_PAPARESULT{0, 86, -3}, VEC_SCA_PAPARESULT{0.6f, 0.6f, 1};
constexpr vec3 VEC_POS_DIFFICON_CLEAR_SUB{0, -46, -4}, VEC_SCA_DIFFICON_CLEAR_SUB{1, 1, 1};
constexpr vec3 COMBI_POS_NAME{0, 204, -2};
constexpr vec3 COMBI_POS_MAKE{117, -180, -2}, COMBI_POS_LOOK{-117, -180, -2}, PAPA_POS_MAKE{0, -180, -2};

struct Caption {
    Button     button;
    eZEFA_TEXT text;
};
// Also serves as the list of the choices: captions, touches and SetTouchOn() all go through it. A
// button that is not in it gets none of these, and its order decides which button watchButtons()
// tests first.
constexpr Caption CAPTION_TBL[] = {
    {Button::MAKE, eZEFA_TEXT::RMN_MAKE},
    {Button::PARCTICE, eZEFA_TEXT::RMN_PRACTICE},
    {Button::COMBI, eZEFA_TEXT::RMN_COMBINE},
    {Button::LOOK, eZEFA_TEXT::RMN_LOOK},
};

struct DiffCaption {
    MG_RANK_DEF rank;
    eZEFA_TEXT  text;
    int         red, green, blue;
};
// clang-format off
constexpr DiffCaption DIFF_TBL[] = {
    {MG_RANK_DEF::EASY,   eZEFA_TEXT::RNK_EASY,    28,  70, 116},
    {MG_RANK_DEF::NORMAL, eZEFA_TEXT::RNK_NORMAL, 125,  66,  26},
    {MG_RANK_DEF::HARD,   eZEFA_TEXT::RNK_HARD,   196,  64,  74},
};
// clang-format on

const vec4 BUTTON_COL_ERROR          = ktMath_Def::COLOR(180, 180, 180, 255);
const vec4 COL_CAPTION_ERROR_OUTLINE = ktMath_Def::COLOR(163, 150, 179, 255);

// Used for closed choices, and for the difficulty when there is only one to pick.
void makeRefusing(task_SpriteButton& button) { button.SetButtonSE(BUTTON_SE_DEF::ERROR, true, SE::ZEFA4_MGCOM_FUKU, SE::SE_NONE); }

}

Ref<task_CombiSubMenu> task_CombiSubMenu::EntrySubMenu(Ref<task_CombiMenu> compCombiMenu, Template<> objPrefab,
                                                       Ref<Menu_Combi> compMenuCombi, vec3 vec3Pos, const List<Sprite>& sprReciprIcon_Array,
                                                       Ref<Object> objOya, eCSM_MODE eMenuMode, Ref<zefaControl> compZefaControl)
{
    const auto menu             = copy(objPrefab, objOya, vec3Pos)->need<task_CombiSubMenu>();
    // With no width or height the panel stays unseen while start() lays it out. OPEN gives it its
    // size.
    menu->object->scale         = {0, 0, 1};
    menu->m_compCombiMenu       = compCombiMenu;
    menu->m_compMenuCombi       = compMenuCombi;
    menu->m_compZefaControl     = compZefaControl;
    menu->m_sprReciprIcon_Array = sprReciprIcon_Array;
    menu->m_eMenuMode           = eMenuMode;
    // Both recipes are taken over here, so the panel keeps its pair even if the menu moves on to
    // another.
    menu->m_eRecipeMain         = compCombiMenu->GetRecipeMain();
    menu->m_eRecipeSub          = compCombiMenu->GetRecipeSub();
    return menu;
}

// ---- Laying out

void task_CombiSubMenu::start()
{
    for (const Caption& caption : CAPTION_TBL) button(caption.button)->SetText(zefaTextTable::Get(caption.text));
    m_compText_RecipeName->SetText(RecipeTbl::GetName(m_eRecipeMain));

    // Every mode but NORMAL is laid out as a pair, PAPAHAKKEN included.
    const bool isSingle = m_eMenuMode == eCSM_MODE::NORMAL;
    m_objSingle->setActive(isSingle);
    m_objCombi->setActive(!isSingle);
    if (isSingle) layOutRecipe();
    else layOutPair();

    if (!task_CombiMenu::HasResult(m_eRecipeMain, m_eRecipeSub)) closeButton(Button::LOOK);
    // Combining needs a result for the main recipe by itself, and a clear count above 1: with 1
    // the button is closed, with 2 it is open.
    if (!task_CombiMenu::HasResult(m_eRecipeMain) || zefaGameInfo::GetRecipeClearCnt() <= 1) closeButton(Button::COMBI);
    // Buttons stay off through the opening, until SetTouchOn(true) is called.
    SetTouchOn(false);
}

void task_CombiSubMenu::layOutRecipe()
{
    m_objRecipeIcon = entryRecipeIcon(m_eRecipeMain, RECIPEICON_POS, RECIPEICON_SCA);
    m_compCombiMenu->EntryResult(m_eRecipeMain, m_eRecipeSub, m_objMenu_Oya, RESULE_POS_ZEFA, false, true);
    m_compCombiMenu->EntryResult(m_eRecipeMain, m_eRecipeSub, m_objMenu_Oya, RESULE_POS_PAPA, true, true);
    m_compMenuCombi->EntryDiffClearIcon(m_eRecipeMain, m_eRecipeSub, object, VEC_POS_DIFFICON_CLEAR, VEC_SCA_DIFFICON_CLEAR);

    const MG_RANK_DEF hardest = getDiffMax();
    m_compSpButton_Difficulty->SetButtonAnimAction();
    // When EASY is the hardest one open there is nothing to step to, so the button refuses.
    if (hardest == MG_RANK_DEF::EASY) makeRefusing(*m_compSpButton_Difficulty);
    else m_compSpButton_Difficulty->SetButtonSE(BUTTON_SE_DEF::KETTEI, false, SE::SE_NONE, SE::CLOSE_GARDEN_POINT);

    // The rank is shared, so it may be higher than this recipe allows. HARD becomes NORMAL if
    // NORMAL is the hardest open, while a lower rank stays as it is. This must come before
    // entryDiff(), which shows the current rank.
    if (zefaGameInfo::GET_MG_RANK() > hardest) zefaGameInfo::SET_MG_RANK(hardest);
    entryDiff();
}

void task_CombiSubMenu::layOutPair()
{
    // In PAPAHAKKEN only the MAKE button is left, so it takes the middle, at x 0. Otherwise MAKE
    // and LOOK share the row, at 117 and -117. The other two buttons are hidden for every pair.
    const bool isCustomers = m_eMenuMode == eCSM_MODE::PAPAHAKKEN;
    button(Button::PARCTICE)->object->setActive(false);
    button(Button::COMBI)->object->setActive(false);
    button(Button::LOOK)->object->setActive(!isCustomers);
    button(Button::LOOK)->object->position = COMBI_POS_LOOK;
    button(Button::MAKE)->object->position = isCustomers ? PAPA_POS_MAKE : COMBI_POS_MAKE;

    // start() has already set the text of the main recipe; here it only moves, and the second
    // recipe gets its own text.
    m_compText_RecipeName->object->position = COMBI_POS_NAME;
    m_compText_RecipeName_Combi->SetText(RecipeTbl::GetName(m_eRecipeSub));
    m_objRecipeIcon       = entryRecipeIcon(m_eRecipeMain, RECIPEICON_POS_COMBI00, RECIPEICON_SCA_COMBI);
    // Set only for a pair, so frame() tests it before swaying it.
    m_objRecipeIcon_Combi = entryRecipeIcon(m_eRecipeSub, RECIPEICON_POS_COMBI01, RECIPEICON_SCA_COMBI);

    // Only the icons 1 and 2 are placed; icon 0 stays where the template has it.
    m_objCharIcon_Array[1]->position = COMBI_POS_ZEFA_ICON;
    m_objCharIcon_Array[2]->position = COMBI_POS_PAPA_ICON;
    m_compCombiMenu->EntryResult(m_eRecipeMain, m_eRecipeSub, m_objResult_Oya, COMBI_POS_ZEFA, false, true);
    m_compCombiMenu->EntryResult(m_eRecipeMain, m_eRecipeSub, m_objResult_Oya, COMBI_POS_PAPA, true, true);
    m_compMenuCombi->EntryPapaResultIcon(m_eRecipeMain, m_eRecipeSub, object, VEC_POS_PAPARESULT, VEC_SCA_PAPARESULT);
    m_compMenuCombi->EntryDiffClearIcon(m_eRecipeMain, m_eRecipeSub, object, VEC_POS_DIFFICON_CLEAR_SUB, VEC_SCA_DIFFICON_CLEAR_SUB);
}

Ref<Object> task_CombiSubMenu::entryRecipeIcon(RECIPE_NO_DEF eRecipe, vec3 position, vec3 scale)
{
    // Made beside the panel: that has no size yet, and nothing could keep its own in it.
    const Ref<Object> holder = zefaFunc_Menu::EntryZefa_RecipeIcon_Oya(m_sprReciprIcon_Array, eRecipe, eSYS_LAYER_DEF::eL_2D_COM, {});
    holder->moveInto(object);
    // Position and scale are set after the move, so they count within the panel, and its scale of
    // zero has no part in them.
    holder->position = position;
    holder->scale    = scale;
    return holder;
}

// It loses its colour and its icing, and answers "not now".
void task_CombiSubMenu::closeButton(eCOMBI_SELECT_BUTTON eButton)
{
    const Ref<task_SpriteButton> closed = button(eButton);
    makeRefusing(*closed);
    closed->SetColor(BUTTON_COL_ERROR);

    // Both pictures change, the resting and the pressed one, so the button looks closed while it
    // is touched as well.
    for (const Ref<Object>& picture : {closed->GetObj_Off(), closed->GetObj_On()}) {
        const Ref<Renderer> body = picture->need<Renderer>();
        body->sprite             = m_sprite_Closed;
        // White leaves the closed sprite in its own colours. It is set after SetColor(), so that
        // the grey given there does not end up on the body.
        body->colour             = vec4(1);
        picture->getBelow<ktFontText>()->SetColor_Outline(COL_CAPTION_ERROR_OUTLINE);
    }
}

// ---- The difficulty

// A perfect dish opens the next one.
MG_RANK_DEF task_CombiSubMenu::getDiffMax() const
{
    // Tested from the top down: a clear on NORMAL opens HARD whatever the rank is. Without it, a
    // PERFECT rank opens NORMAL, and anything less leaves EASY alone.
    if (zefaGameInfo::IsSave_DifficultyClear(MG_RANK_DEF::NORMAL, m_eRecipeMain, m_eRecipeSub)) return MG_RANK_DEF::HARD;

    const RECIPE_RANK_DEF rank = zefaGameInfo::getRecipeRankNo(GRRANK_MODE_DEF::RMENU, m_eRecipeMain, m_eRecipeSub);
    return rank == RECIPE_RANK_DEF::PERFECT ? MG_RANK_DEF::NORMAL : MG_RANK_DEF::EASY;
}

void task_CombiSubMenu::entryDiff()
{
    // Called again at each change of difficulty, so the old icon goes before a new one is made. On
    // the first call there is none yet.
    m_compMenuCombi->ReleaseDiff_Local(m_objDiffIcon);
    m_objDiffIcon = m_compMenuCombi->EntryDiff_Local(m_obj_DiffIcon_Oya);

    // Finds the row of the current rank. If no row matched, the text and its colour would stay as
    // they were.
    for (const DiffCaption& caption : DIFF_TBL) {
        if (caption.rank != zefaGameInfo::GET_MG_RANK()) continue;
        m_compText_Difficulty->SetText(zefaTextTable::Get(caption.text));
        m_compText_Difficulty->SetColor(ktMath_Def::COLOR(caption.red, caption.green, caption.blue, 255));
    }
}

void task_CombiSubMenu::setDiff()
{
    // Steps up and wraps round. With NORMAL as the hardest, EASY goes to NORMAL, and NORMAL to
    // HARD, which is too high and so becomes EASY. From HARD the sum lies past every rank, so it
    // wraps too. With only EASY open it stays at EASY.
    const auto harder = MG_RANK_DEF(int(zefaGameInfo::GET_MG_RANK()) + 1);
    zefaGameInfo::SET_MG_RANK(harder > getDiffMax() ? MG_RANK_DEF::EASY : harder);
    entryDiff();
}

// ---- Steps

void task_CombiSubMenu::frame()
{
    switch (m_iProc) {
    case OPEN:
        // The panel gets its real size before the fade starts to scale it. OPEN lasts a single
        // frame, as CLOSE does.
        object->scale = vec3(1);
        fade(true);
        m_iProc = WAIT_OPEN;
        break;
    case WAIT_OPEN:
        // The icons sway only after the panel has finished growing.
        if (!countPast(m_fFrame, FRAME_ANIM_IN)) break;
        task_CombiMenu::SwayIcon(m_objRecipeIcon, true);
        if (m_objRecipeIcon_Combi) task_CombiMenu::SwayIcon(m_objRecipeIcon_Combi, true);
        m_iProc = CHOOSING;
        break;
    case CHOOSING: watchButtons(); break;
    case CLOSE:
        fade(false);
        Menu_Combi::ReleaseDiff(m_objDiffIcon);
        m_iProc = WAIT_CLOSED;
        break;
    case WAIT_CLOSED:
        if (countPast(m_fFrame, FRAME_ANIM_IN)) m_iProc = CLOSED;
        break;
    }
}

void task_CombiSubMenu::fade(bool isIn)
{
    task_CellFade::EntryTask_Kill(object, eCELLFADE_TYPE::SCALE, isIn ? eCELLFADE_MODE::IN : eCELLFADE_MODE::OUT, FRAME_ANIM_IN);
    // Opening and closing share this count. It starts with the fade and is measured against the
    // same length, so both end together.
    m_fFrame = 0;
}

void task_CombiSubMenu::watchButtons()
{
    // A change of difficulty does not end the choosing, and the choices below are still tested in
    // the same frame.
    if (m_compSpButton_Difficulty->IsButtonTouch()) setDiff();

    // Returns at the first hit, so a frame brings at most one choice or one refusal.
    for (const Caption& caption : CAPTION_TBL) {
        if (button(caption.button)->IsButtonTouch()) return choose(caption.button);
        if (button(caption.button)->IsButtonTouchError()) return refuse();
    }
}

void task_CombiSubMenu::refuse()
{
    // At a second refusal she pulls that face already, and must not go back to it.
    if (const Eye now = m_compZefaControl->GetAnim_ZefaControl_Eye(); now != Eye::MG_FAIL) m_ZefaEyeBk = now;
    // She returns to m_ZefaEyeBk after the 180 frames. If a second refusal comes within them, her
    // eyes are MG_FAIL, the stored value is kept, and she still returns to the look she had before
    // the first.
    m_compZefaControl->SetZefaAnim_RetAnim(Body::NONE, Eye::MG_FAIL, Mouth::NONE, Body::NONE, m_ZefaEyeBk, Mouth::NONE, true,
                                           FRAME_REFUSAL);
}

void task_CombiSubMenu::choose(eCOMBI_SELECT_BUTTON eButton)
{
    // Ends the long face at once if it is still on, by putting back the stored eyes. The exchange
    // leaves NONE behind, and NONE is also what is passed if nothing was refused.
    m_compZefaControl->SetAnim_ZefaControl(Body::NONE, std::exchange(m_ZefaEyeBk, Eye::NONE), Mouth::NONE);
    m_eSelectButton = eButton;
    // frame() has no case for CHOSEN, so no further touch is answered and m_eSelectButton keeps
    // its value.
    m_iProc         = CHOSEN;
}

void task_CombiSubMenu::SetTouchOn(bool bTouch_On)
{
    for (const Caption& caption : CAPTION_TBL) button(caption.button)->SetButtonTouchOn(bTouch_On);
    // The difficulty button is not in CAPTION_TBL, so it is switched separately.
    m_compSpButton_Difficulty->SetButtonTouchOn(bTouch_On);
}
