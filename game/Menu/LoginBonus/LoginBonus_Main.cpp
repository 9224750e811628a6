/*
 * Puts the next stamp on a card of seven and, if that fills it, opens a recipe and lets its dish
 * jump out of the present box. Entry() stores the recipe and the dish, Ready() writes the texts
 * and lays down the stamps already saved, and Run() leads m_eProc from today's stamp to _END. The
 * save record is updated as soon as the stamp has landed, so the show with the box only displays
 * what is already settled. The static day functions use the same record and need no window.
 */
#include "game/Menu/LoginBonus/LoginBonus_Main.hpp"
#include "engine/content/Filled.hpp"
#include "engine/world/Clock.hpp"
#include "game/Menu/LoginBonus/LoginBonus_Stamp.hpp"
#include "game/Menu/RecipeResult/Menu_RecipeFood.hpp"
#include "game/Sound/SoundManager.hpp"
#include "game/core/ktDebug.hpp"
#include "game/core/ktFontText.hpp"
#include "game/gameflow/GameSecret.hpp"
#include "game/gameflow/Table/zefaTextTable.hpp"
#include "game/gameflow/zefaGAI.hpp"
#include "game/gameflow/zefaSaveData.hpp"
#include "game/model/ktModel_Material.hpp"
#include "game/tasks/Counting.hpp"
#include "game/tasks/task_ModelEffect_Yureru.hpp"
#include "game/tasks/task_SpriteButton.hpp"
#include <chrono>

CONTENT(LoginBonus_Main, inherited<PresentWindow>, m_resStamp, m_cmpLinkedFont_Title, m_cmpLinkedFont_Sentence, m_objLinkedPresentBox,
        filled(m_objLinkedStampBoards, 7), m_cmpLinkedFont_Numbers, filled(m_resStampPictures, 7));

namespace {

constexpr vec3  c_vec3Pos_Stamp{0, 0, -3}, c_vec3Pos_StampApp{0, 0, -4}, c_vec3Pos_PresentBoxApp{0, -116, -40};
constexpr float c_fFrm_GetAf = 90;    // before the box opens, and before a touch ends the show; after twice that it ends by itself
constexpr float c_fSpd_PresentBoxYureru = 25, c_fPara_PresentBoxYureru = 25;

constexpr SE c_seApp    = SE::SE_GOCHISOU_DRUM_CRASH;
constexpr SE c_seDisApp = SE::MENU_WIPE_OUT;

}

// ---- Days

// A new record holds zeros, a damaged one anything.
static bool isRealDay(const Date& date)
{
    using namespace std::chrono;
    // The year's range is tested first because std::chrono::year cannot hold every int. ok() then
    // turns down days such as 31 April or a month 0.
    return date.year >= 1 && date.year <= 9999 && year_month_day(year(date.year), month(date.month), day(date.day)).ok();
}

bool LoginBonus_Main::IsNextDay()
{
    const LOGINBONUS_SECRET_TBL saved = zefaSaveData::GET_SAVE_LOGINBONUS();
    const Date                  last{saved.m_iYear, saved.m_cMonth, saved.m_cDay};
    const Date                  now = localDate();
    // With a last stamp on day 100, day 100 gives 100 < 101 and false, while day 101 passes. A
    // clock set back gives false too. A date that is not real counts as a new day.
    if (isRealDay(last) && now.dayNumber() < last.dayNumber() + c_clsThroughDays) return false;

    // Keeps the stamp count and replaces the date, so a second call on the same day returns false.
    // Ask once and keep the answer.
    zefaSaveData::SET_SAVE_LOGINBONUS({saved.m_iStampCnt, now.year, uint8_t(now.month), uint8_t(now.day), uint8_t(now.hour)});
    return true;
}

RECIPE_NO_DEF LoginBonus_Main::IsGetLoginStamp()
{
    return GameSecret::Is_PackOpen(GameSecret::LOGINBONUS_PACK) ? RECIPE_NO_DEF::NONE : GameSecret::Get_LoginBonus_RecipeOpen();
}

// With six stamps saved, 6 >= 7 - 1 holds: the coming one is the seventh.
bool LoginBonus_Main::IsCompleteReach() { return zefaSaveData::GET_SAVE_LOGINBONUS().m_iStampCnt >= c_iStampMax - 1; }

// ---- The card

void LoginBonus_Main::Load(RECIPE_NO_DEF e, List<Template<>>& res) { Menu_RecipeFood::Load_RecipeFood(e, res); }

Ref<LoginBonus_Main> LoginBonus_Main::Entry(Template<> res, Ref<Object> parent, float x, float y, float z, RECIPE_NO_DEF recipe,
                                            const List<Template<>>& resIcon)
{
    const Ref<LoginBonus_Main> window = GetComponent(copy(res, parent, {x, y, z}));
    window->m_eOpenRecipe             = recipe;
    window->m_resRecipeIcon           = resIcon;
    return window;
}

void LoginBonus_Main::Ready()
{
    m_cmpLinkedFont_Title->SetText(zefaTextTable::Get(eZEFA_TEXT::LGBNS_MIDASHI));
    m_cmpLinkedFont_Sentence->SetText(zefaTextTable::Get(eZEFA_TEXT::LGBNS_TEXT_00));
    m_cmpLinkedButton_Present->SetText(zefaTextTable::Get(eZEFA_TEXT::LGBNS_GET));
    for (int day = 1; const Ref<ktFontText>& number : m_cmpLinkedFont_Numbers) number->SetText(std::to_string(day++));

    // A full card is stored as 0, so good counts run from 0 to 6. A negative one becomes 0 and one
    // of 7 or more starts an empty card, which keeps the number usable as an index in
    // entryStamp().
    m_iSaveStampNum = std::max(zefaSaveData::GET_SAVE_LOGINBONUS().m_iStampCnt, 0);
    if (m_iSaveStampNum >= std::ssize(m_objLinkedStampBoards)) {
        ktDebug::Warning("save stamp num is over!!!");
        m_iSaveStampNum = 0;
    }
    for (int no = 0; no < m_iSaveStampNum; ++no) entryStamp(no, c_vec3Pos_Stamp, false);

    SoundManager::playSE(c_seApp);
    dimScene();
}

Ref<LoginBonus_Stamp> LoginBonus_Main::entryStamp(int no, vec3 place, bool isApp)
{
    const Ref<LoginBonus_Stamp> stamp = LoginBonus_Stamp::Entry(m_resStamp, m_objLinkedStampBoards[no], place.x, place.y, place.z, isApp);
    ktModel_Material::SetTexture(stamp->m_objLinkedPicture, m_resStampPictures[no]);
    return stamp;
}

void LoginBonus_Main::Run()
{
    switch (m_eProc) {
    case _APP_STAMP:
        // The old count is the index of the new stamp: with three saved, boards 0 to 2 are
        // covered, this one goes on board 3, and 4 is logged.
        m_cmpCurrentStamp = entryStamp(m_iSaveStampNum, c_vec3Pos_StampApp, true);
        zefaGAI::LogEvent(ZEFA_GAI_CATEGORY::eCATEGORY_LOGIN, ZEFA_GAI_ACTION::eACTION_CHECK, ZEFA_GAI_LABEL::eLABEL_NONE,
                          m_iSaveStampNum + 1);
        m_eProc = _WAIT_STAMP;
        break;

    case _WAIT_STAMP:
        if (m_cmpCurrentStamp->IsEnd()) countStamp();
        break;

    case _WAIT_TOUCH:
        if (ktInput::IsTpDatJust()) m_eProc = _END;
        break;

    case _GET_RECIPE_00:
        if (countPast(m_fCounter, c_fFrm_GetAf)) bringBox();
        break;

    case _GET_RECIPE_01:
        if (!hasFaded()) break;
        m_objRecipe = jumpOutDish(uncover(m_objLinkedPresentBox, 1), m_resRecipeIcon);
        m_eProc     = _GET_RECIPE_02;
        break;

    case _GET_RECIPE_02:
        if (!hasLanded()) break;
        pop(m_objRecipe);
        puff(m_objRecipe);
        m_eProc = _GET_RECIPE_02_01;
        break;

    case _GET_RECIPE_02_01:
        if (!hasPopped()) break;
        sway(m_objRecipe);
        m_eProc = _GET_RECIPE_03;
        break;

    case _GET_RECIPE_03:
        // countTo() stands first so that the counter moves on in each frame, touched or not.
        if (countTo(m_fCounter, 2 * c_fFrm_GetAf) || (m_fCounter >= c_fFrm_GetAf && ktInput::IsTpDatJust())) m_eProc = _END;
        break;

    default: break;
    }
}

// The count is raised before SetSaveDataAndInfo(), which judges it and sets m_bComplete, and that
// in turn picks the next step.
void LoginBonus_Main::countStamp()
{
    ++m_iSaveStampNum;
    SetSaveDataAndInfo();
    m_cmpYureru = task_ModelEffect_Yureru::Entry(m_objLinkedPresentBox, eMODELEFFECT_MODE_DEF::ROT_Z, c_fSpd_PresentBoxYureru,
                                                 c_fPara_PresentBoxYureru);
    m_eProc     = m_bComplete ? _GET_RECIPE_00 : _WAIT_TOUCH;
}

void LoginBonus_Main::SetSaveDataAndInfo()
{
    // From six saved stamps the raised count is 7, and 7 >= 7 completes the card. 0 is stored
    // then, so the next visit begins an empty one.
    m_bComplete = m_iSaveStampNum >= std::ssize(m_objLinkedStampBoards);
    if (m_bComplete) {
        m_iSaveStampNum = 0;
        GameSecret::Set_LoginBonus_RecipeOpen(m_eOpenRecipe);
        zefaGAI::LogEvent(ZEFA_GAI_CATEGORY::eCATEGORY_LOGIN, ZEFA_GAI_ACTION::eACTION_COMPLETE, ZEFA_GAI_LABEL::eLABEL_RECIPE,
                          int(m_eOpenRecipe));
    }
    // Read afresh and changed in one field, so that the date noted by IsNextDay() is kept.
    LOGINBONUS_SECRET_TBL saved = zefaSaveData::GET_SAVE_LOGINBONUS();
    saved.m_iStampCnt           = m_iSaveStampNum;
    zefaSaveData::SET_SAVE_LOGINBONUS(saved);
}

void LoginBonus_Main::bringBox()
{
    dimWindow();
    // The sway turns the box about z, so it is released before the angles are cleared.
    m_cmpYureru->Releas_Yureru();
    m_objLinkedPresentBox->position = c_vec3Pos_PresentBoxApp;
    m_objLinkedPresentBox->angles   = vec3(0);
    pulse(m_objLinkedPresentBox, 1);
    m_eProc = _GET_RECIPE_01;
}

void LoginBonus_Main::SetEscape()
{
    SetOut();
    SoundManager::playSE(c_seDisApp);
}
