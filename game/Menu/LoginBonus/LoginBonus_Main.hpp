// The login bonus: a stamp for each new day, and a recipe for each full card. The recipe book opens it on the first visit of a day.
// An owner waits for IsPushStampEnd(), calls SetEscape(), waits for IsEnd() and releases it.
#pragma once
#include "engine/look/Sprite.hpp"
#include "game/Menu/Common/PresentWindow.hpp"
#include "game/gameflow/Table/RECIPE_NO_DEF.hpp"

class ktFontText;
class LoginBonus_Stamp;
class task_ModelEffect_Yureru;

class LoginBonus_Main : public PresentWindow {
public:
    static constexpr int c_clsThroughDays = 1;
    static constexpr int c_iStampMax      = 7;

    Template<LoginBonus_Stamp> m_resStamp;
    Ref<ktFontText>            m_cmpLinkedFont_Title, m_cmpLinkedFont_Sentence;
    Ref<Object>                m_objLinkedPresentBox;

    // One of each for every stamp.
    List<Ref<Object>>     m_objLinkedStampBoards;
    List<Ref<ktFontText>> m_cmpLinkedFont_Numbers;
    List<Sprite>          m_resStampPictures;

    static bool          IsNextDay();          // true once a day: it notes today's date in the save record
    static RECIPE_NO_DEF IsGetLoginStamp();    // what a full card would open, or NONE
    static bool          IsCompleteReach();    // the next stamp fills the card
    static void          Load(RECIPE_NO_DEF e, List<Template<>>& res);

    // Gives the next stamp. recipe: what a full card opens; resIcon: its dish, from Load().
    static Ref<LoginBonus_Main> Entry(Template<> res, Ref<Object> parent, float x, float y, float z,
                                      RECIPE_NO_DEF recipe = RECIPE_NO_DEF::NONE, const List<Template<>>& resIcon = {});
    static Ref<LoginBonus_Main> GetComponent(Ref<Object> obj) { return obj->get<LoginBonus_Main>(); }

    bool IsPushStampEnd() const { return m_eProc == _END; }
    bool IsComplete() const { return m_bComplete; }
    void SetEscape();

private:
    enum class eLOGIN_BONUS_PROC {
        _APP_STAMP,
        _WAIT_STAMP,
        _WAIT_TOUCH,
        _GET_RECIPE_00,       // the box sways
        _GET_RECIPE_01,       // and pulses
        _GET_RECIPE_02,       // the dish jumps out
        _GET_RECIPE_02_01,    // and pops
        _GET_RECIPE_03,
        _END,
        _MAX,
    };
    using enum eLOGIN_BONUS_PROC;

    void Ready() override;
    void Run() override;

    Ref<LoginBonus_Stamp> entryStamp(int no, vec3 place, bool isApp);
    void                  countStamp();
    void                  SetSaveDataAndInfo();
    void                  bringBox();

    eLOGIN_BONUS_PROC m_eProc         = _APP_STAMP;
    int               m_iSaveStampNum = 0;
    bool              m_bComplete     = false;
    RECIPE_NO_DEF     m_eOpenRecipe   = RECIPE_NO_DEF::NONE;
    List<Template<>>  m_resRecipeIcon;

    Ref<LoginBonus_Stamp>        m_cmpCurrentStamp;
    Ref<task_ModelEffect_Yureru> m_cmpYureru;    // of the box
    Ref<Object>                  m_objRecipe;
};
