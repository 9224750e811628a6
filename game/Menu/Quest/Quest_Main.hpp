// The quest board: a window over the recipe book with the three quests of a set. It offers a new set, shows the present one, or ticks off
// what the last play has fulfilled and hands out the present. What happens without the window is in Quest_Main_Rules.cpp.
#pragma once
#include "engine/look/Sprite.hpp"
#include "game/Common/tool/eTOOL_CHG_COLOR_DEF.hpp"
#include "game/Menu/Common/PresentWindow.hpp"
#include "game/gameflow/Table/RECIPE_NO_DEF.hpp"

class ktFontText;
class Quest_Child;
class Quest_Face;

class Quest_Main : public PresentWindow {
public:
    Template<Quest_Child>  m_resQuestChild;
    Template<Quest_Face>   m_resQuestFace;
    Template<>             m_resToolInfo;    // the colour board: it knows how each tool is shown best
    Ref<ktFontText>        m_cmpLinkedFont_Title;
    Ref<task_SpriteButton> m_cmpLinkedButton_Yes, m_cmpLinkedButton_No, m_cmpLinkedButton_Close;
    Ref<task_SpriteButton> m_cmpLinkedButton_PresentPapa;    // only a picture
    Ref<Object>            m_objLinkedQuestion;              // hidden

    float c_fSpd_PapaYureru = 45, c_fPara_PapaYureru = 45;    // degrees a second, and to each side

    // ---- The rules

    static bool IsQuestLimitter();    // the book hides its quest button
    static bool IsUpdate();           // may a new set be offered? Then it is the present one

    static void SetQuestClear();                   // after a finished recipe: counts it, and grants the present of a cleared set
    static int  GetNewCoins();                     // booked by that, and still to be shown on the board
    static void CheckQuest(List<int>& results);    // only counts it: 1 for each of the three quests that it matches

    static eTOOL_CHG_COLOR_DEF SearchTool();     // one of those with the fewest colours; MAX: all colours are open
    static Template<>          LoadPresent();    // the dish or tool that the last play has won, if any

    // What the present set would give. Nothing is granted.
    static Template<> LoadPresent(RECIPE_NO_DEF& eRecipe, eTOOL_CHG_COLOR_DEF& eTool, int& iColor);

    // ---- The window

    // pat 0: whatever is due, 1: browse. timeUpdate: a new day has begun. None when there is nothing to show.
    static Ref<Quest_Main> Entry(Template<> res, Ref<Object> parent, int pat, const List<Sprite>& resIcons, float x, float y, float z,
                                 Template<> resPresent = {}, bool timeUpdate = false, RECIPE_NO_DEF eLoginGetRecipe = RECIPE_NO_DEF::NONE);

    // Ticks off the quests that have a 1 in results.
    static Ref<Quest_Main> EntryClear(Template<> res, Ref<Object> parent, const List<Sprite>& resIcons, const List<int>& results, float x,
                                      float y, float z);
    void                   SetClearResource(RECIPE_NO_DEF eRecipe, eTOOL_CHG_COLOR_DEF eTool, int iColor, Template<> res);

    bool IsProcEnd() const { return m_eProc == _END; }    // its owner may close it

private:
    enum class eQUEST_APP_PATTERN { _UPDATE, _BROWSE, _CLEAR, _MAX };

    enum class eQUEST_PROC {
        _UPDATE_WAIT_FACE_APP,
        _UPDATE_WAIT_FACE_END,
        _UPDATE_WAIT_SELF_APP,
        _UPDATE_WAIT_SELECT_BUTTON,
        _BROWSE_WAIT_APP_CLOSE,
        _BROWSE_WAIT_TOUCH_CLOSE,
        _BROWSE_WAIT_APP_SELECT,
        _BROWSE_WAIT_TOUCH_SELECT,
        _CLEAR_SET_CHILD_DIRECTION,
        _CLEAR_WAIT_CHILD_DIRECTION,
        _CLEAR_GET_APP_QUESTION_DIRECTION,
        _CLEAR_GET_APP_QUESTION_DIRECTION_01,
        _CLEAR_GET_APP_QUESTION_DIRECTION_02,
        _CLEAR_GET_PRESENT_PRE_DIRECTION,
        _CLEAR_GET_PRESENT_WAIT_DIRECTION,
        _CLEAR_GET_PRESENT_WAIT_DIRECTION_01,
        _CLEAR_GET_PRESENT_AFTER_DIRECTION,
        _CLEAR_WAIT_TOUCH,
        _PRE_END_INTERVAL,
        _END,
        _MAX,
    };
    using enum eQUEST_PROC;

    static Ref<Quest_Main> entry(Template<> res, Ref<Object> parent, eQUEST_APP_PATTERN pattern, const List<Sprite>& resIcons, vec3 place);

    void Ready() override;
    void Run() override;
    void ChildOut() override;
    void Delete() override;

    void             MakeChildren(int set);
    Ref<Quest_Child> SetQuestChild(int set, int idx);

    void runUpdate();
    void runBrowse();
    void runClear();
    void offerAnswers();
    void allowAnswers(eQUEST_PROC next);
    bool takeAnswer();
    void tickNextQuest();
    void showQuestion();
    void showPresent();
    void jumpOutTool(Ref<Object> stage);
    void popPresent();

    // Choosing the recipes of a new set
    void          MakeQuestData();
    void          MakeNoPlayRecipeList();
    RECIPE_NO_DEF GetQuestRecipe(bool bNoPlay);    // NONE: all are asked for already
    RECIPE_NO_DEF SearchNoPlayRecipe();
    RECIPE_NO_DEF takeFirstFree(const List<RECIPE_NO_DEF>& recipes);
    bool          IsHaveBuffer(RECIPE_NO_DEF eRecipe) const;

    eQUEST_APP_PATTERN m_ePattern = eQUEST_APP_PATTERN::_MAX;
    eQUEST_PROC        m_eProc    = _MAX;
    bool               m_bYesPush = false, m_bAppBrowse = false;    // the second: the quest button has opened it

    List<Sprite>           m_resRecipeIcons;
    Ref<Quest_Face>        m_cmpFace;
    List<Ref<Quest_Child>> m_cmpChildren;
    List<int>              m_iClearFlag;    // 1: the last play has counted for that quest
    int                    m_iNowDirection = 0;
    List<RECIPE_NO_DEF>    m_eSelectedRecipeList, m_NoPlayRecipeList;

    Template<>          m_resPresent;
    RECIPE_NO_DEF       m_ePresentRecipe = RECIPE_NO_DEF::NONE;
    eTOOL_CHG_COLOR_DEF m_ePresentTool   = eTOOL_CHG_COLOR_DEF::MAX;
    int                 m_iPresentColor  = 0;
    Ref<Object>         m_objPresent, m_objPresentTool;    // the dish, or the tool's holder; the tool itself
};
