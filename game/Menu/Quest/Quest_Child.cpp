/*
 * Builds one quest card and plays its completion. Entry() or EntryEmpty() makes and colours the
 * card, Initialize() fills in text, icons and progress, and start() adds a coin unless the check
 * mark is already showing; so the mark's state must be settled before start().
 * SetProcAppCheckObject() then sets off the steps in frame(): the mark drops, the coin changes,
 * the coin leaves. A card without a coin goes through the same steps without waiting for one.
 */
#include "game/Menu/Quest/Quest_Child.hpp"
#include "engine/content/Filled.hpp"
#include "engine/movement/Animator.hpp"
#include "game/Menu/Quest/Quest_PatternTbl.hpp"
#include "game/Sound/SoundManager.hpp"
#include "game/core/ktFontText.hpp"
#include "game/gameflow/CoinRewards.hpp"
#include "game/kitchen/zefaFunc_Menu.hpp"
#include "game/model/ktModelAnim_Mecanim.hpp"
#include "game/model/ktModel_Material.hpp"
#include "game/tasks/Counting.hpp"
#include "game/tasks/task_DispCoin.hpp"

CONTENT(Quest_Child, m_resCoin, m_cmpLinkedText_Quest, m_cmpLinkedText_Max, m_cmpLinkedText_Plus, m_cmpAnimator, m_objCheckObject,
        m_objLinkedChgColorIn, m_objLinkedChgColorOut, filled(m_objLinkedKindIcons, 5), filled(m_fWidth_Text, 3));

namespace {

// A single icon sits midway between the places of two: (140 + 260) / 2 = 200.
constexpr vec3 c_vec3Pos_RecipeIconMain{140, 0, -3}, c_vec3Pos_RecipeIconSub{260, 0, -3}, c_vec3Pos_RecipeIconOne{200, 0, -3};
constexpr vec3 c_vec3Scl_RecipeIcon{0.75f, 0.76f, 1};
// The same place as the second icon, since the plus moves there when that icon is absent.
constexpr vec3 c_vec3Pos_TextPlus{260, 0, -3};
constexpr vec3 c_vec3Pos_Coin{-305, 45, -23}, c_vec3Scl_Coin{0.8f, 0.8f, 1};
constexpr vec4 c_col_ChgEnmptyIn{0.9f, 0.9f, 0.9f, 1}, c_col_ChgEnmptyOut{1};

constexpr float          c_fFrm_AppCheckObject = 30;
constexpr float          c_fScl_CheckFar       = 4;    // it comes down from the player's side
constexpr FONTTEXT_COLOR c_eNumberColor        = FONTTEXT_COLOR::W_ORANGE;
constexpr SE             c_seApp               = SE::SE_CF1_MG088_BALLOON_TOBU;
constexpr SE             c_seArrive            = SE::MGCOM_PRIZE_GIVE;

struct KindColours {
    // Entry() divides by 255 before use, while the colours of the empty card are already 0 to 1.
    vec4           board;    // 0 to 255
    FONTTEXT_COLOR text;
};

// clang-format off
constexpr KindColours t_clBoardColorTbl[] = {
    {{  0,   0,   0,   0}, FONTTEXT_COLOR::NONE},
    {{120, 200, 255, 255}, FONTTEXT_COLOR::W_BLUE},      // cook
    {{255, 165, 200, 255}, FONTTEXT_COLOR::W_RED},       // serve
    {{ 60, 230, 155, 255}, FONTTEXT_COLOR::W_GREEN},     // a pair
    {{190, 130, 255, 255}, FONTTEXT_COLOR::W_PURPLE},    // stars
};
// clang-format on

}

Ref<Quest_Child> Quest_Child::Entry(Template<Quest_Child> res, Ref<Object> parent, float x, float y, float z, int iCategory)
{
    const Ref<Quest_Child> card = copy(res, parent, {x, y, z});
    card->m_iCategory           = iCategory;
    // Category 0 is the empty card and keeps the template's look. The others index both the icon
    // list and the colour table, which have five entries each, so 4 is the highest.
    if (iCategory < 1) return card;

    card->m_objLinkedKindIcons[iCategory]->setActive(true);
    ktModel_Material::SetColor_AllRendersEx(card->m_objLinkedChgColorIn, t_clBoardColorTbl[iCategory].board / 255.f);
    card->m_cmpLinkedText_Quest->SetColor(t_clBoardColorTbl[iCategory].text);
    card->m_cmpLinkedText_Max->SetColor(c_eNumberColor);
    card->m_cmpLinkedText_Plus->SetColor(c_eNumberColor);
    return card;
}

Ref<Quest_Child> Quest_Child::EntryEmpty(Template<Quest_Child> res, Ref<Object> parent, float x, float y, float z)
{
    // Category 0 makes Entry() return early, so no kind icon or kind colour has to be undone here.
    const Ref<Quest_Child> card = Entry(res, parent, x, y, z, 0);
    ktModel_Material::SetColor_AllRendersEx(card->m_objLinkedChgColorIn, c_col_ChgEnmptyIn);
    ktModel_Material::SetColor_AllRendersEx(card->m_objLinkedChgColorOut, c_col_ChgEnmptyOut);
    for (const auto& label : {card->m_cmpLinkedText_Quest, card->m_cmpLinkedText_Max, card->m_cmpLinkedText_Plus})
        label->object->setActive(false);
    card->m_cmpAnimator->object->setActive(false);
    card->m_objCheckObject->setActive(false);
    return card;
}

void Quest_Child::Initialize(std::string_view text, const List<Sprite>& resRecipeIcons, RECIPE_NO_DEF eRecipeMain, RECIPE_NO_DEF eRecipeSub,
                             int now, int max)
{
    const bool hasMain = eRecipeMain != RECIPE_NO_DEF::NONE, hasSub = eRecipeSub != RECIPE_NO_DEF::NONE;

    m_cmpLinkedText_Quest->SetText(text);
    // The two bools add up to the number of icons, 0 to 2, which picks the width left for the
    // text.
    m_cmpLinkedText_Quest->SetFitWidth(m_fWidth_Text[hasMain + hasSub]);
    m_cmpLinkedText_Max->SetText(std::to_string(max));
    // A quest that needs doing only once shows no number.
    m_cmpLinkedText_Max->object->setActive(max >= 2);

    if (hasMain) m_objRecipeIconMain = entryIcon(resRecipeIcons, eRecipeMain, hasSub ? c_vec3Pos_RecipeIconMain : c_vec3Pos_RecipeIconOne);
    if (hasSub) m_objRecipeIconSub = entryIcon(resRecipeIcons, eRecipeSub, c_vec3Pos_RecipeIconSub);
    // The plus stands between two icons, or after a lone one if the quest asks for a pair. Without
    // a main icon it is hidden.
    m_cmpLinkedText_Plus->object->setActive(hasMain && (hasSub || m_iCategory == Quest_PatternTbl::PAIR));
    if (!hasSub) m_cmpLinkedText_Plus->object->position = c_vec3Pos_TextPlus;

    const float done = progress(float(now), float(max));
    // The mark is only ever hidden here. For a finished quest it stays as the template has it.
    if (done < 1) m_objCheckObject->setActive(false);
    // The animation serves as a gauge: it is put at the share done and then stopped there. With 1
    // of 4 done it stands at a quarter.
    ktModelAnim_Mecanim::ChangeAnim_NormalizeTime(m_cmpAnimator, 0, 0.f, done);
    ktModelAnim_Mecanim::SetStop(m_cmpAnimator);
}

Ref<Object> Quest_Child::entryIcon(const List<Sprite>& resRecipeIcons, RECIPE_NO_DEF eRecipe, vec3 place)
{
    const Ref<Object> icon = zefaFunc_Menu::EntryZefa_RecipeIcon(resRecipeIcons, eRecipe);
    // No icon is no error: the card keeps an empty reference and shows its text alone.
    if (!icon) return {};

    icon->moveInto(object);    // the window may have no size yet
    icon->position = place;
    icon->scale    = c_vec3Scl_RecipeIcon;
    return icon;
}

// Shows the mark at once, without the drop. Called before start(), it also keeps the coin from
// being made.
void Quest_Child::SetAppCheckObjectFirst() { m_objCheckObject->setActive(true); }

void Quest_Child::SetDisAppPlayNum() { m_cmpLinkedText_Max->object->setActive(false); }

void Quest_Child::SetProcAppCheckObject()
{
    m_objCheckObject->setActive(true);
    // The resting size must be read before showCheckObject() enlarges the mark, since every size
    // of the drop is worked out from it.
    m_fScl_Check = m_objCheckObject->scale.x;
    // Starts the mark large and fully transparent, so it does not flash at its resting size before
    // the first frame of the drop.
    showCheckObject(0);
    SoundManager::playSE(c_seApp);
    m_eProc = _APP_CHECK_OBJECT;
}

void Quest_Child::start()
{
    if (m_objCheckObject->shown()) return;
    m_cmpCoin                = task_DispCoin::SetInit(m_resCoin, object, c_vec3Pos_Coin, CoinRewards::c_iAddCoinNum);
    m_cmpCoin->object->scale = c_vec3Scl_Coin;
    m_cmpCoin->SetBaseSize(c_vec3Scl_Coin.x);
    m_cmpCoin->SetBookedAlready();
}

void Quest_Child::frame()
{
    // A missing coin counts as resting, so the steps below run on to _END without it.
    const bool coinRests = !m_cmpCoin || m_cmpCoin->CheckAnimEnd();
    switch (m_eProc) {
    case _APP_CHECK_OBJECT: dropCheckObject(); break;

    case _APP_GET_COIN:
        // Waits for the change begun by dropCheckObject() to finish before the coin is sent away.
        if (!coinRests) break;
        if (m_cmpCoin) m_cmpCoin->SetOutAnim();
        m_eProc = _WAIT_ESCAPE_COIN;
        break;

    case _WAIT_ESCAPE_COIN:
        // Reached a frame after SetOutAnim(), so coinRests now speaks of the leaving and not of
        // the change before it.
        if (coinRests) m_eProc = _END;
        break;

    default: break;
    }
}

void Quest_Child::dropCheckObject()
{
    const bool landed = countTo(m_fCounter, c_fFrm_AppCheckObject);
    showCheckObject(m_fCounter / c_fFrm_AppCheckObject);
    if (!landed) return;

    SoundManager::playSE(c_seArrive);
    // Only now does the coin react, so its change falls together with the landing and its sound.
    if (m_cmpCoin) m_cmpCoin->SetChangeAnim();
    m_eProc = _APP_GET_COIN;
}

void Quest_Child::showCheckObject(float landed)
{
    // Shrinks from four times the resting size to once, while the mark grows opaque. At 15 of 30
    // frames landed is 0.5, so the size is 2.5 times and the alpha one half.
    const float size        = m_fScl_Check * glm::mix(c_fScl_CheckFar, 1.f, landed);
    m_objCheckObject->scale = {size, size, 1};
    ktModel_Material::SetAlpha_AllRenders(m_objCheckObject, landed);
}
