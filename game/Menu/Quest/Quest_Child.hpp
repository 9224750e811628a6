// One quest's card: what is wished for, which dishes and how often, how far the player has come, and the coin that it pays.
#pragma once
#include "engine/Component.hpp"
#include "engine/look/Sprite.hpp"
#include "game/gameflow/Table/RECIPE_NO_DEF.hpp"

class Animator;
class ktFontText;
class task_DispCoin;

class Quest_Child : public Component {
public:
    Template<>        m_resCoin;
    Ref<ktFontText>   m_cmpLinkedText_Quest, m_cmpLinkedText_Max, m_cmpLinkedText_Plus;
    Ref<Animator>     m_cmpAnimator;       // the gauge: empty at the beginning of its state, full at the end
    Ref<Object>       m_objCheckObject;    // hidden
    Ref<Object>       m_objLinkedChgColorIn, m_objLinkedChgColorOut;
    List<Ref<Object>> m_objLinkedKindIcons;    // hidden, by kind: for those who cannot read yet
    List<float>       m_fWidth_Text;           // the sentence's room beside no, one and two dishes

    static Ref<Quest_Child> Entry(Template<Quest_Child> res, Ref<Object> parent, float x, float y, float z, int iCategory);
    static Ref<Quest_Child> EntryEmpty(Template<Quest_Child> res, Ref<Object> parent, float x, float y, float z);

    // now of max plays are done.
    void Initialize(std::string_view text, const List<Sprite>& resRecipeIcons, RECIPE_NO_DEF eRecipeMain, RECIPE_NO_DEF eRecipeSub, int now,
                    int max);
    void SetAppCheckObjectFirst();    // before its first frame: it was ticked off earlier, and pays nothing
    void SetDisAppPlayNum();
    void SetProcAppCheckObject();    // ticks it off and pays its coin
    bool IsEnd() const { return m_eProc == _END; }

    void start() override;
    void frame() override;

private:
    enum class eQUEST_CHILD_PROC { _WAIT, _APP_CHECK_OBJECT, _APP_GET_COIN, _WAIT_ESCAPE_COIN, _END, _MAX };
    using enum eQUEST_CHILD_PROC;

    Ref<Object> entryIcon(const List<Sprite>& resRecipeIcons, RECIPE_NO_DEF eRecipe, vec3 place);
    void        dropCheckObject();
    void        showCheckObject(float landed);

    eQUEST_CHILD_PROC  m_eProc     = _WAIT;
    int                m_iCategory = 0;
    Ref<Object>        m_objRecipeIconMain, m_objRecipeIconSub;
    Ref<task_DispCoin> m_cmpCoin;
    float              m_fCounter = 0, m_fScl_Check = 1;
};
