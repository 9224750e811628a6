/*
 * Runs the quest board as a state machine whose pattern is chosen once, when the window is made.
 * Entry looks first at the notices of the last play, then for a new set, then at the present one.
 * Ready builds the cards from the saved set and picks the first state, and Run hands each frame to
 * the part for the pattern. These parts meet again in _END, which the owner polls. The clear view
 * grants nothing itself: it plays back what SetQuestClear has left in the notices, and Delete
 * wipes them.
 */
#include "game/Menu/Quest/Quest_Main.hpp"
#include "game/Common/tool/ToolColorTbl.hpp"
#include "game/Common/tool/Tool_Common.hpp"
#include "game/Common/tool/tool_hotyo_00.hpp"
#include "game/Menu/Quest/Quest_Child.hpp"
#include "game/Menu/Quest/Quest_Face.hpp"
#include "game/Menu/Quest/Quest_PatternTbl.hpp"
#include "game/Menu/SelectToolColor/task_ColorChangeOne.hpp"
#include "game/Sound/SoundManager.hpp"
#include "game/core/ktFontText.hpp"
#include "game/gameflow/GameSecret_Item.hpp"
#include "game/gameflow/Table/zefaTextTable.hpp"
#include "game/gameflow/_MenuSystem.hpp"
#include "game/gameflow/zefaGAI.hpp"
#include "game/tasks/Counting.hpp"
#include "game/tasks/task_CellFade.hpp"
#include "game/tasks/task_ModelEffect_Yureru.hpp"
#include "game/tasks/task_SpriteButton.hpp"

CONTENT(Quest_Main, inherited<PresentWindow>, m_resQuestChild, m_resQuestFace, m_resToolInfo, m_cmpLinkedFont_Title, m_cmpLinkedButton_Yes,
        m_cmpLinkedButton_No, m_cmpLinkedButton_Close, m_cmpLinkedButton_PresentPapa, m_objLinkedQuestion, c_fSpd_PapaYureru,
        c_fPara_PapaYureru);

namespace {

using Quests = Quest_PatternTbl;

constexpr vec3 c_vec3Pos_InitFace{0, 0, -45};
// By quest index, from top to bottom, 117.5 apart: 85, -32.5, -150. A further quest in a set would
// need its own place here.
constexpr vec3 c_vec3Pos_Children[Quests::c_iQuestInfoMax] = {{0, 85, -3}, {0, -32.5f, -3}, {0, -150, -3}};

constexpr float c_fFrm_FadeQ               = 15;
constexpr float c_fFrm_AppQuestionInterval = 30;
constexpr float c_fFrm_GetAf               = 120;    // so long the present is shown at least
constexpr float c_fFrm_PreEndInterval      = 30;
constexpr float c_fScl_Question            = 2;

constexpr vec3  c_vec3Scl_PresentTool{0}, c_vec3Pos_ToolSmoke{0, -1, 0};
constexpr float c_fHeight_PresentTool     = 15;
constexpr float c_fPosZ_PresentToolAdjust = -150;
constexpr float c_fPosY_PresentRecipe     = -250;

constexpr SE    c_seApp           = SE::SE_JIN_EVENT_SUCCESS;
constexpr SE    c_seArrive        = SE::SE_JYOUCHU_HYOUKA_MOJI_HYOUJI;
constexpr SE    c_seDisApp        = SE::SE_JYOUCHU_ALL_CLEAR;
constexpr SE    c_seDisAppCannsel = SE::MENU_WIPE_OUT;
constexpr float c_secArriveDelay  = 0.1f;

void playArrival() { SoundManager::playSE(c_seArrive, false, 1, 1, c_secArriveDelay); }

// The save holds plain ints. Anything below 0 means no dish, while 0 is passed on as a recipe
// number.
RECIPE_NO_DEF recipeOf(int stored) { return stored < 0 ? RECIPE_NO_DEF::NONE : RECIPE_NO_DEF(stored); }

void logEvent(ZEFA_GAI_ACTION action, ZEFA_GAI_LABEL label, int value)
{
    zefaGAI::LogEvent(ZEFA_GAI_CATEGORY::eCATEGORY_QUEST, action, label, value);
}

}

// ---- Opening

Ref<Quest_Main> Quest_Main::Entry(Template<> res, Ref<Object> parent, int pat, const List<Sprite>& resIcons, float x, float y, float z,
                                  Template<> resPresent, bool timeUpdate, RECIPE_NO_DEF eLoginGetRecipe)
{
    // A counted play goes before everything else, even before pat 1. The marks are copied into the
    // window, which uses them up one by one.
    if (_MenuSystem::GET_NEW_QUEST_CLEARNO() >= 0) {
        List<int> marks;
        for (int idx = 0; idx < Quests::c_iQuestInfoMax; ++idx) marks.push_back(_MenuSystem::GET_NEW_QUEST_CHILD_CLEARNO(idx));

        const Ref<Quest_Main> window = EntryClear(res, parent, resIcons, marks, x, y, z);
        // The colour 0 has no effect on a tool, since jumpOutTool works out the colour anew.
        window->SetClearResource(_MenuSystem::GET_NEW_QUEST_RECIPENO(), _MenuSystem::GET_NEW_QUEST_TOOLTYPE(), 0, resPresent);
        return window;
    }

    const bool isAskedFor = pat == 1;
    if (!isAskedFor && timeUpdate && IsUpdate()) {
        const Ref<Quest_Main> window = entry(res, parent, eQUEST_APP_PATTERN::_UPDATE, resIcons, {x, y, z});
        // The face hangs on the parent and not on the window, whose zero scale would shrink it
        // too. That is why Delete has to release it separately.
        window->m_cmpFace =
            Quest_Face::Entry(window->m_resQuestFace, parent, c_vec3Pos_InitFace.x, c_vec3Pos_InitFace.y, c_vec3Pos_InitFace.z);
        window->SetWaitApp();
        // Without width and height while the face is up. runUpdate calls SetApp once the face has
        // gone.
        window->object->scale = {0, 0, 1};
        return window;
    }

    // On a new day an unfinished set is shown again unasked, but not when the login has just given
    // a recipe.
    const bool isReminder = timeUpdate && !Quests::IsClear() && eLoginGetRecipe == RECIPE_NO_DEF::NONE;
    const bool hasSet     = Quests::GetQuestInfo(Quests::GetSaveNowQuest(), 0) != nullptr;
    // With pat 0 and no new day both reasons are false, so no window is made. The notices are
    // dropped here because no Delete will follow to do it.
    if (!hasSet || !(isAskedFor || isReminder)) {
        _MenuSystem::CLR_NEW_QUEST_ALL();
        return {};
    }
    const Ref<Quest_Main> window = entry(res, parent, eQUEST_APP_PATTERN::_BROWSE, resIcons, {x, y, z});
    window->m_bAppBrowse         = isAskedFor;
    return window;
}

Ref<Quest_Main> Quest_Main::EntryClear(Template<> res, Ref<Object> parent, const List<Sprite>& resIcons, const List<int>& results, float x,
                                       float y, float z)
{
    // m_iClearFlag is indexed by quest later on, so a list of another length is refused and the
    // caller gets an empty reference.
    if (results.size() != Quests::c_iQuestInfoMax) return {};

    const Ref<Quest_Main> window = entry(res, parent, eQUEST_APP_PATTERN::_CLEAR, resIcons, {x, y, z});
    window->m_iClearFlag         = results;
    return window;
}

Ref<Quest_Main> Quest_Main::entry(Template<> res, Ref<Object> parent, eQUEST_APP_PATTERN pattern, const List<Sprite>& resIcons, vec3 place)
{
    const Ref<Quest_Main> window = copy(res, parent, place)->need<Quest_Main>();
    // Ready reads the pattern and the icons, so it must not run before these lines, nor before the
    // callers have set their own fields.
    window->m_ePattern           = pattern;
    window->m_resRecipeIcons     = resIcons;
    return window;
}

void Quest_Main::SetClearResource(RECIPE_NO_DEF eRecipe, eTOOL_CHG_COLOR_DEF eTool, int iColor, Template<> res)
{
    // A recipe other than NONE decides for the dish, and the tool is then not looked at. An empty
    // res means no present at all: the board ends with the ticked cards.
    m_ePresentRecipe = eRecipe;
    m_ePresentTool   = eTool;
    m_iPresentColor  = iColor;
    m_resPresent     = res;
}

void Quest_Main::Ready()
{
    m_cmpLinkedFont_Title->SetText(zefaTextTable::Get(eZEFA_TEXT::REQ_MIDASHI));
    m_cmpLinkedButton_Yes->SetText(zefaTextTable::Get(eZEFA_TEXT::REQ_TEXT_HAJIMERU));
    m_cmpLinkedButton_No->SetText(zefaTextTable::Get(eZEFA_TEXT::REQ_TEXT_ATODE));
    m_cmpLinkedButton_Present->SetText(zefaTextTable::Get(eZEFA_TEXT::REQ_PRESENT));
    if (!m_bAppBrowse) SoundManager::playSE(c_seApp);
    playArrival();

    if (m_ePattern == eQUEST_APP_PATTERN::_UPDATE) {
        // Has to come before MakeChildren, which reads the dishes and counts that this writes to
        // the save.
        MakeQuestData();
        m_eProc = _UPDATE_WAIT_FACE_APP;
    } else if (m_ePattern == eQUEST_APP_PATTERN::_CLEAR) {
        // No button comes in here; the clear view is ended by a touch anywhere.
        m_eProc = _CLEAR_SET_CHILD_DIRECTION;
    } else if (Quests::GetSaveIsOrder() == 1) {
        // The set was accepted earlier, so there is nothing left to answer and the board can only
        // be closed. Otherwise Yes and No are offered again.
        m_cmpLinkedButton_Close->SetButtonAnimIn();
        m_eProc = _BROWSE_WAIT_APP_CLOSE;
    } else {
        offerAnswers();
        m_eProc = _BROWSE_WAIT_APP_SELECT;
    }
    MakeChildren(Quests::GetSaveNowQuest());    // a cleared set stays the present one until another day
    dimScene();
}

void Quest_Main::MakeChildren(int set)
{
    // Unused places get an empty card, so that the position in m_cmpChildren stays equal to the
    // quest index. runClear relies on that.
    for (int idx = 0; idx < Quests::c_iQuestInfoMax; ++idx) m_cmpChildren.push_back(SetQuestChild(set, idx));
}

Ref<Quest_Child> Quest_Main::SetQuestChild(int set, int idx)
{
    const vec3              place = c_vec3Pos_Children[idx];
    const QUEST_INFO* const quest = Quests::GetQuestInfo(set, idx);
    // Checked before GetDetail, so that a category below 1 is not looked up.
    if (!quest || quest->m_iCategory < 1) return Quest_Child::EntryEmpty(m_resQuestChild, object, place.x, place.y, place.z);

    const QUEST_INFO_DETAIL detail = Quests::GetDetail(quest->m_iCategory, quest->m_iLevel);
    std::string             text   = zefaTextTable::Get(detail.m_eText);
    // With ANY_RECIPE MakeQuestData picks no dish for the quest, and the sentence runs on without
    // its fixed line breaks. Only this copy is changed.
    if ((detail.m_iCategory == Quests::SERVE || detail.m_iCategory == Quests::PAIR) && detail.m_iUseRecipe == Quests::ANY_RECIPE)
        std::erase(text, '\n');

    const Ref<Quest_Child> card = Quest_Child::Entry(m_resQuestChild, object, place.x, place.y, place.z, quest->m_iCategory);
    card->Initialize(text, m_resRecipeIcons, recipeOf(Quests::GetSaveSelectRecipeMain(idx)), recipeOf(Quests::GetSaveSelectRecipeSub(idx)),
                     Quests::GetSaveClearCnt(idx), detail.m_iPlayNum);
    if (!Quests::IsClear(idx)) return card;

    if (m_ePattern == eQUEST_APP_PATTERN::_BROWSE) card->SetDisAppPlayNum();
    // In the clear view a quest finished earlier has mark 0 and is ticked from the start; one with
    // mark 1 stays open until tickNextQuest reaches it. When browsing, m_iClearFlag is empty, and
    // the || keeps it from being indexed.
    if (m_ePattern == eQUEST_APP_PATTERN::_BROWSE || m_iClearFlag[idx] == 0) card->SetAppCheckObjectFirst();
    return card;
}

void Quest_Main::Run()
{
    // Stands before the switch because a Yes leads here from both the update and the browse
    // pattern.
    if (m_eProc == _PRE_END_INTERVAL) {
        if (countTo(m_fCounter, c_fFrm_PreEndInterval)) m_eProc = _END;
        return;
    }
    switch (m_ePattern) {
    case eQUEST_APP_PATTERN::_UPDATE: runUpdate(); break;
    case eQUEST_APP_PATTERN::_BROWSE: runBrowse(); break;
    default: runClear(); break;
    }
}

// ---- A new set, or the present one

void Quest_Main::runUpdate()
{
    switch (m_eProc) {
    case _UPDATE_WAIT_FACE_APP:
        // The face goes in two steps: its touch starts the way out, and only when IsEnd reports
        // that it is gone is it released and the board brought in.
        if (!m_cmpFace->IsProcEnd()) break;
        m_cmpFace->SetOut();
        m_eProc = _UPDATE_WAIT_FACE_END;
        break;

    case _UPDATE_WAIT_FACE_END:
        if (!m_cmpFace->IsEnd()) break;
        m_cmpFace->Release();
        offerAnswers();
        SetApp();
        playArrival();
        m_eProc = _UPDATE_WAIT_SELF_APP;
        break;

    case _UPDATE_WAIT_SELF_APP: allowAnswers(_UPDATE_WAIT_SELECT_BUTTON); break;
    case _UPDATE_WAIT_SELECT_BUTTON: takeAnswer(); break;
    default: break;
    }
}

void Quest_Main::runBrowse()
{
    switch (m_eProc) {
    case _BROWSE_WAIT_APP_CLOSE:
        // The button takes no touch until it has finished coming in.
        if (!m_cmpLinkedButton_Close->IsButtonAnimEnd()) break;
        m_cmpLinkedButton_Close->SetButtonTouchOn(true);
        m_eProc = _BROWSE_WAIT_TOUCH_CLOSE;
        break;

    case _BROWSE_WAIT_TOUCH_CLOSE:
        // Closing leaves the saved answer as it was. m_bYesPush stays false, so ChildOut plays the
        // cancel sound.
        if (m_cmpLinkedButton_Close->IsButtonTouch()) m_eProc = _END;
        break;

    case _BROWSE_WAIT_APP_SELECT:
        if (m_cmpLinkedButton_Yes->IsButtonAnimEnd() && m_cmpLinkedButton_No->IsButtonAnimEnd()) allowAnswers(_BROWSE_WAIT_TOUCH_SELECT);
        break;

    case _BROWSE_WAIT_TOUCH_SELECT:
        // True in one frame only, since takeAnswer has moved the state on. The start is therefore
        // logged once.
        if (!takeAnswer()) break;
        logEvent(ZEFA_GAI_ACTION::eACTION_START, m_bYesPush ? ZEFA_GAI_LABEL::eLABEL_YES : ZEFA_GAI_LABEL::eLABEL_NONE,
                 _MenuSystem::GET_NEW_QUEST_CLEARNO());
        break;

    default: break;
    }
}

void Quest_Main::offerAnswers()
{
    m_cmpLinkedButton_Yes->SetButtonAnimIn();
    m_cmpLinkedButton_No->SetButtonAnimIn();
}

void Quest_Main::allowAnswers(eQUEST_PROC next)
{
    m_cmpLinkedButton_Yes->SetButtonTouchOn(true);
    m_cmpLinkedButton_No->SetButtonTouchOn(true);
    m_eProc = next;
}

bool Quest_Main::takeAnswer()
{
    // Yes is asked first and wins if both are touched in the same frame. The other button is then
    // switched off. The saved answer decides whether Ready shows Close or the two answers next
    // time. Yes waits out _PRE_END_INTERVAL so that its sound and button can be seen through; No
    // ends at once.
    m_bYesPush = m_cmpLinkedButton_Yes->IsButtonTouch();
    if (!m_bYesPush && !m_cmpLinkedButton_No->IsButtonTouch()) return false;

    (m_bYesPush ? m_cmpLinkedButton_No : m_cmpLinkedButton_Yes)->SetButtonTouchOn(false);
    Quests::SetSaveIsOrder(m_bYesPush);
    if (m_bYesPush) SoundManager::playSE(c_seDisApp);
    m_eProc = m_bYesPush ? _PRE_END_INTERVAL : _END;
    return true;
}

// ---- What the last play has fulfilled

void Quest_Main::runClear()
{
    switch (m_eProc) {
    case _CLEAR_SET_CHILD_DIRECTION: tickNextQuest(); break;

    case _CLEAR_WAIT_CHILD_DIRECTION:
        // Back to the search, which finds the next marked quest or goes on to the present.
        if (m_cmpChildren[m_iNowDirection]->IsEnd()) m_eProc = _CLEAR_SET_CHILD_DIRECTION;
        break;

    case _CLEAR_GET_APP_QUESTION_DIRECTION:
        if (countTo(m_fCounter, c_fFrm_AppQuestionInterval)) showQuestion();
        break;

    case _CLEAR_GET_APP_QUESTION_DIRECTION_01:
        if (!hasFaded()) break;
        // The same counter has just served the interval before the question, and must start again
        // from 0 for this second one.
        m_fCounter = 0;
        m_eProc    = _CLEAR_GET_APP_QUESTION_DIRECTION_02;
        break;

    case _CLEAR_GET_APP_QUESTION_DIRECTION_02:
        if (!countTo(m_fCounter, c_fFrm_AppQuestionInterval)) break;
        // The pulse starts from the size at which the question was faded in. The next state waits
        // for it before the present is uncovered.
        pulse(m_objLinkedQuestion, c_fScl_Question);
        m_eProc = _CLEAR_GET_PRESENT_PRE_DIRECTION;
        break;

    case _CLEAR_GET_PRESENT_PRE_DIRECTION:
        if (hasFaded()) showPresent();
        break;

    case _CLEAR_GET_PRESENT_WAIT_DIRECTION:
        if (hasLanded()) popPresent();
        break;

    case _CLEAR_GET_PRESENT_WAIT_DIRECTION_01:
        if (!hasPopped()) break;
        sway(m_objPresent);
        m_eProc = _CLEAR_GET_PRESENT_AFTER_DIRECTION;
        break;

    case _CLEAR_GET_PRESENT_AFTER_DIRECTION:
        // The count stands first so that it is called in every frame of this state. The other way
        // round it would be called only in frames with a touch.
        if (countTo(m_fCounter, c_fFrm_GetAf) && ktInput::IsTpDatJust()) m_eProc = _END;
        break;

    case _CLEAR_WAIT_TOUCH:
        if (ktInput::IsTpDatJust()) m_eProc = _END;
        break;

    default: break;
    }
}

void Quest_Main::tickNextQuest()
{
    for (int idx = 0; idx < Quests::c_iQuestInfoMax; ++idx) {
        // A mark alone says that the play counted, not that the quest is finished: the second of
        // three plays is marked but gets no tick.
        if (m_iClearFlag[idx] == 0 || !Quests::IsClear(idx)) continue;

        // Taking the mark away is what moves the search on. With marks 1, 0, 1 and both quests
        // finished, the first call ticks quest 0, the second quest 2, and the third finds none and
        // leaves the loop.
        m_iClearFlag[idx] = 0;
        m_iNowDirection   = idx;
        m_cmpChildren[idx]->SetProcAppCheckObject();
        logEvent(ZEFA_GAI_ACTION::eACTION_CHECK, ZEFA_GAI_LABEL::eLABEL_NONE, idx);
        m_eProc = _CLEAR_WAIT_CHILD_DIRECTION;
        // One card at a time; the next waits until this one reports IsEnd.
        return;
    }
    m_eProc = m_resPresent ? _CLEAR_GET_APP_QUESTION_DIRECTION : _CLEAR_WAIT_TOUCH;
}

void Quest_Main::showQuestion()
{
    dimWindow();
    m_objLinkedQuestion->setActive(true);
    m_cmpChildFade = task_CellFade::EntryTask(m_objLinkedQuestion, eCELLFADE_TYPE::SCALE, eCELLFADE_MODE::IN, c_fFrm_FadeQ, 1,
                                              c_fScl_Question, 0, false);
    m_eProc        = _CLEAR_GET_APP_QUESTION_DIRECTION_01;
}

void Quest_Main::showPresent()
{
    // The present is put on the stage that uncover returns. Recipe NONE means that a tool was won.
    const Ref<Object> stage = uncover(m_objLinkedQuestion, c_fScl_Question);
    if (m_ePresentRecipe == RECIPE_NO_DEF::NONE) {
        jumpOutTool(stage);
    } else {
        m_objPresent = jumpOutDish(stage, {m_resPresent});
        // Only a dish moves the caption and the picture to this height; with a tool they stay
        // where the layout has them.
        for (const auto& button : {m_cmpLinkedButton_Present, m_cmpLinkedButton_PresentPapa})
            button->object->position.y = c_fPosY_PresentRecipe;
    }
    m_cmpLinkedButton_PresentPapa->SetButtonAnimIn();
    task_ModelEffect_Yureru::Entry(m_cmpLinkedButton_PresentPapa->object, eMODELEFFECT_MODE_DEF::ROT_Z, c_fSpd_PapaYureru,
                                   c_fPara_PapaYureru);
    m_eProc = _CLEAR_GET_PRESENT_WAIT_DIRECTION;
}

void Quest_Main::jumpOutTool(Ref<Object> stage)
{
    const auto info = m_resToolInfo->need<task_ColorChangeOne>();
    // Used as an index into the colour board's tables, so MAX must not come this far. loadTool has
    // no template for MAX, and without one tickNextQuest skips the present.
    const int  tool = int(m_ePresentTool);

    // Two objects: the holder carries place, tilt and growth, and the tool inside it keeps its own
    // turn at scale 1. Moving the holder thus leaves the tool's pose alone.
    m_objPresent           = newObject("Present", stage);
    m_objPresent->position = {info->p_ToolDivCenter[tool].x, info->p_ToolDivCenter[tool].y, c_fPosZ_PresentToolAdjust};
    m_objPresent->angles.x = info->ITEM_ROT_X;
    // Starts at nothing; jumpOut is given the tool's proper scale as its goal.
    m_objPresent->scale    = c_vec3Scl_PresentTool;

    m_objPresentTool         = copy(m_resPresent, m_objPresent, vec3(0));
    m_objPresentTool->angles = info->p_ToolBaseRot[tool];
    m_objPresentTool->scale  = vec3(1);
    if (const auto knife = m_objPresentTool->get<tool_hotyo_00>()) knife->Set_Hand(false);    // it would hide the coloured handle

    const int colours = GameSecret_Item::GetItem_ToolColorMax(m_ePresentTool);
    // The colour has been granted already, so the newest is the last one: a count of 3 gives 2.
    // SECRET_ITEM_END is no count but says that all are open, and c_iHaveColorMax takes its place.
    m_iPresentColor   = (colours == GameSecret_Item::SECRET_ITEM_END ? ToolColorTbl::c_iHaveColorMax : colours) - 1;
    Tool_Common::ChangeTexture(m_objPresentTool, m_iPresentColor);
    jumpOut(m_objPresent, m_objPresent->position, c_fHeight_PresentTool, info->p_ToolBaseScale[tool]);
}

void Quest_Main::popPresent()
{
    // The knife pops by itself inside its holder; the other tools pop with the holder. A dish has
    // no inner object, so both the pop and the smoke go to m_objPresent.
    pop(m_ePresentTool == eTOOL_CHG_COLOR_DEF::_HOUCHOU ? m_objPresentTool : m_objPresent);
    if (m_objPresentTool) puff(m_objPresentTool, c_vec3Pos_ToolSmoke, eEFF_SMOKE_APP_PAT::_SPREAD_BIG_2);
    else puff(m_objPresent);
    m_eProc = _CLEAR_GET_PRESENT_WAIT_DIRECTION_01;
}

// ---- Leaving

void Quest_Main::ChildOut()
{
    // Yes has already had its sound in takeAnswer. All other ways out, the clear view among them,
    // get this one.
    if (!m_bYesPush) SoundManager::playSE(c_seDisAppCannsel);
    PresentWindow::ChildOut();
}

void Quest_Main::Delete()
{
    // Needed when the board is deleted while the face is still there.
    if (m_cmpFace) m_cmpFace->Release();
    PresentWindow::Delete();
    // Kept until now because Entry opens the clear view for as long as the set's notice stands.
    _MenuSystem::CLR_NEW_QUEST_ALL();
}
