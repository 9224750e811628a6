// What the book shows of a chosen recipe or pair: its name, what was earned with it, the difficulty, and what can be done with it.
#pragma once
#include "engine/Component.hpp"
#include "engine/look/Sprite.hpp"
#include "game/Menu/Combi/eCOMBI_SELECT_BUTTON.hpp"
#include "game/gameflow/Table/RECIPE_NO_DEF.hpp"
#include "game/gameflow/zefaGameDef.hpp"
#include "game/kitchen/func_CharaPose.hpp"

class Menu_Combi;
class ktFontText;
class task_CombiMenu;
class task_SpriteButton;
class zefaControl;

enum class eCSM_MODE { NONE, NORMAL, COMBI, PAPAHAKKEN, MAX };    // one recipe, a pair, the customer's pair

class task_CombiSubMenu : public Component {
public:
    // Given by the template, which is laid out for one recipe.
    List<Ref<task_SpriteButton>> m_compSpButton_Array;    // by eCOMBI_SELECT_BUTTON, up to LOOK; each with its caption
    Sprite                       m_sprite_Closed;         // a button that cannot be chosen yet
    Ref<ktFontText>              m_compText_RecipeName, m_compText_RecipeName_Combi;
    Ref<task_SpriteButton>       m_compSpButton_Difficulty;
    Ref<ktFontText>              m_compText_Difficulty;
    Ref<Object>                  m_obj_DiffIcon_Oya;
    Ref<Object>                  m_objSingle, m_objCombi;           // what is shown only for one recipe, and only for a pair
    Ref<Object>                  m_objMenu_Oya, m_objResult_Oya;    // their stars and hearts; turned half round, like a page
    List<Ref<Object>>            m_objCharIcon_Array;               // 1: Zefa, who gives the stars; 2: the customer

    // The recipes are those that the book has chosen.
    static Ref<task_CombiSubMenu> EntrySubMenu(Ref<task_CombiMenu> compCombiMenu, Template<> objPrefab, Ref<Menu_Combi> compMenuCombi,
                                               vec3 vec3Pos, const List<Sprite>& sprReciprIcon_Array, Ref<Object> objOya,
                                               eCSM_MODE eMenuMode, Ref<zefaControl> compZefaControl);

    void ReleaseSubMenu() { destroy(object); }
    void SetClose() { m_iProc = CLOSE; }
    bool IsAnimEnd() const { return m_iProc == CHOOSING || m_iProc == CLOSED; }
    bool IsEnd() const { return m_iProc == CLOSED; }
    void SetTouchOn(bool bTouch_On);

    eCOMBI_SELECT_BUTTON GetSelectButton() const { return m_eSelectButton; }

    void start() override;
    void frame() override;

private:
    enum : int { OPEN = 0, WAIT_OPEN = 1, CHOOSING = 10, CHOSEN = 70, CLOSE = 80, WAIT_CLOSED = 81, CLOSED = 99 };

    void        layOutRecipe();
    void        layOutPair();
    Ref<Object> entryRecipeIcon(RECIPE_NO_DEF eRecipe, vec3 position, vec3 scale);
    void        closeButton(eCOMBI_SELECT_BUTTON eButton);

    MG_RANK_DEF getDiffMax() const;
    void        entryDiff();
    void        setDiff();

    void fade(bool isIn);
    void watchButtons();
    void refuse();
    void choose(eCOMBI_SELECT_BUTTON eButton);

    Ref<task_SpriteButton> button(eCOMBI_SELECT_BUTTON eButton) const { return m_compSpButton_Array[int(eButton)]; }

    Ref<Menu_Combi>     m_compMenuCombi;
    Ref<task_CombiMenu> m_compCombiMenu;
    Ref<zefaControl>    m_compZefaControl;
    List<Sprite>        m_sprReciprIcon_Array;
    eCSM_MODE           m_eMenuMode   = eCSM_MODE::NONE;
    RECIPE_NO_DEF       m_eRecipeMain = RECIPE_NO_DEF::NONE, m_eRecipeSub = RECIPE_NO_DEF::NONE;

    int                  m_iProc         = OPEN;
    float                m_fFrame        = 0;
    eCOMBI_SELECT_BUTTON m_eSelectButton = eCOMBI_SELECT_BUTTON::NONE;
    Ref<Object>          m_objRecipeIcon, m_objRecipeIcon_Combi, m_objDiffIcon;
    eZEFA_ANIM_EYE_DEF   m_ZefaEyeBk = eZEFA_ANIM_EYE_DEF::NORMAL;    // before she pulled a face
};
