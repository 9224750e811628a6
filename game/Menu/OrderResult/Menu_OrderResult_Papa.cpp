/*
 * Runs the customer's figure by one step number, m_iProc. start() makes the figure, and frame()
 * holds the first step until it can be posed. After that SetOkyakuStatus() looks up the pose for a
 * status, and for two statuses it sends the step to the meal or to the leaving. A meal goes from
 * bite to swallow to pause and round again until enough bites are finished. The meal and the
 * leaving count in the same m_fFrame, so each clears it before use. Poses go through
 * m_compZefaControl, which is not set until start() has run.
 */
#include "game/Menu/OrderResult/Menu_OrderResult_Papa.hpp"
#include "game/Sound/SoundManager.hpp"
#include "game/kitchen/zefaControl.hpp"
#include "game/tasks/Counting.hpp"
#include "game/tasks/task_ModelCircleJump.hpp"

CONTENT(Menu_OrderResult_Papa, m_prefabPapa);

namespace {

using Status    = eMENU_PAPA_STATUS;
using Category  = eCHARA_POSE_CATEGORY_DEF;
using Type      = eCHARA_POSE_TYPE_DEF;
using BodyAnim  = eZEFA_ANIM_BODY_DEF;
using EyeAnim   = eZEFA_ANIM_EYE_DEF;
using MouthAnim = eZEFA_ANIM_MOUTH_DEF;

// A pose named by category and number. Statuses in this table go through SetAnim_ZefaControl(),
// not its Restart form.
struct PapaPoseRow {
    Status   status;
    Category category;
    Type     type;
};

// Body, eyes and mouth are named one by one here, and the three are restarted together.
struct PapaGestureRow {
    Status    status;
    BodyAnim  body;
    EyeAnim   eye;
    MouthAnim mouth;
};

struct PapaEyesRow {
    RESULT_PAPA result;
    // biting serves until ResumeEat() is called and bitingAgain after it; chewing is for
    // SetMogumoguAnim(), realising for SHISHOKU_HIRAMEKI.
    EyeAnim     biting, bitingAgain, chewing, realising;
};

// clang-format off
// He fades into these ...
constexpr PapaPoseRow POSE_TBL[] = {
    {Status::ODOROKI,        Category::PAPA_COM,    Type::NO6},
    {Status::CLOCHE_BIKKURI, Category::PAPA_COM,    Type::NO3},
    {Status::FREEZE,         Category::PAPA_COM,    Type::NO4},
    {Status::SHISHOKU_WAIT,  Category::PAPA_COM,    Type::NO2},
    {Status::KAKIKOMU_LOOP,  Category::PAPA_GOOD,   Type::NO1},
    {Status::JUMP,           Category::PAPA_GOOD,   Type::NO3},
    {Status::GOOD,           Category::PAPA_GOOD,   Type::NO4},
    {Status::GOKKUN,         Category::PAPA_NORMAL, Type::NO1},
    {Status::FURUFURU,       Category::PAPA_BAD,    Type::NO1},
    {Status::RESULTGOOD,     Category::PAPA_GOOD,   Type::NO5},
    {Status::RESULTNORMAL,   Category::PAPA_NORMAL, Type::NO3},
};

// ... and begins these anew.
constexpr PapaGestureRow GESTURE_TBL[] = {
    {Status::GOKKUN2,       BodyAnim::PAPA_SHISHOKU_WAIT, EyeAnim::RESULT_GOOD, MouthAnim::RESULT_VERYGOOD},
    {Status::HIKITURI,      BodyAnim::PAPA_HIKITURI,      EyeAnim::MG_FAIL,     MouthAnim::RESULT_BAD},
    {Status::RESULTBAD,     BodyAnim::YAREYARE,           EyeAnim::MG_FAIL,     MouthAnim::NORMAL},
    {Status::RESULTBADZERO, BodyAnim::SHISHOKU_OISHII,    EyeAnim::BECHA,       MouthAnim::SHOCK},
};

constexpr PapaEyesRow EYES_TBL[] = {
    // verdict              biting                    after the pause           chewing                   when the taste arrives
    {RESULT_PAPA::BAD,      EyeAnim::MG_FAIL,         EyeAnim::MG_FAIL,         EyeAnim::SMISS2_FUSHIME,  EyeAnim::MG_FAIL},
    {RESULT_PAPA::NORMAL,   EyeAnim::RESULT_GOOD,     EyeAnim::RESULT_GOOD,     EyeAnim::RESULT_GOOD,     EyeAnim::NONE},
    {RESULT_PAPA::GOOD,     EyeAnim::RECOVRY_SUCCESS, EyeAnim::RECOVRY_SUCCESS, EyeAnim::RECOVRY_SUCCESS, EyeAnim::NONE},
    {RESULT_PAPA::BAD_ZERO, EyeAnim::BIKKURI,         EyeAnim::BECHA,           EyeAnim::BECHA,           EyeAnim::BECHA},
};
// clang-format on

PapaEyesRow eyesFor(RESULT_PAPA result)
{
    const PapaEyesRow* const row = std::ranges::find(EYES_TBL, result, &PapaEyesRow::result);
    // A verdict without a row, such as the starting value RESULT_PAPA::NONE, gets NONE for all
    // four moments, so callers need no check of their own.
    return row != std::end(EYES_TBL) ? *row : PapaEyesRow{result, EyeAnim::NONE, EyeAnim::NONE, EyeAnim::NONE, EyeAnim::NONE};
}

void showEyes(zefaControl& figure, EyeAnim eyes) { figure.SetAnim_ZefaControl_Restart(BodyAnim::NONE, eyes, MouthAnim::NONE); }

}

Ref<Menu_OrderResult_Papa> Menu_OrderResult_Papa::EntryPapa(Template<> objPrefab, Ref<Object> objOya, RESULT_PAPA eResult, bool bHakken,
                                                            vec3 vec3Pos, vec3 vec3Rot, vec3 vec3Sca)
{
    // The component's own object sits at its parent's origin. Place, turn and size are only stored
    // here, and start() gives them to the figure, so they must be set before it runs.
    const Ref<Menu_OrderResult_Papa> papa = copy(objPrefab, objOya, vec3(0))->need<Menu_OrderResult_Papa>();
    papa->m_eResult                       = eResult;
    papa->m_bHakken                       = bHakken;
    papa->m_vec3Pos_Papa                  = vec3Pos;
    papa->m_vec3Rot_Papa                  = vec3Rot;
    papa->m_vec3Sca_Papa                  = vec3Sca;
    return papa;
}

void Menu_OrderResult_Papa::start()
{
    m_objPapa         = copy(m_prefabPapa, object, m_vec3Pos_Papa);
    m_objPapa->angles = m_vec3Rot_Papa;
    m_objPapa->scale  = m_vec3Sca_Papa;
    m_compZefaControl = m_objPapa->getBelow<zefaControl>();
}

bool Menu_OrderResult_Papa::IsAnimEnd() const { return m_compZefaControl->IsAnimEnd_ZefaControl(); }

void Menu_OrderResult_Papa::SetOkyakuStatus(eMENU_PAPA_STATUS eStatus)
{
    m_eStatus           = eStatus;
    zefaControl& figure = *m_compZefaControl;

    // The tables come before the switch because SHISHOKU_WAIT and JUMP are in both: the pose is
    // set first, then eyes or sounds are added to it. A status found in neither, such as TOUJYOU,
    // is only recorded.
    for (const PapaPoseRow& row : POSE_TBL)
        if (row.status == eStatus) figure.SetAnim_ZefaControl(row.category, row.type);
    for (const PapaGestureRow& row : GESTURE_TBL)
        if (row.status == eStatus) figure.SetAnim_ZefaControl_Restart(row.body, row.eye, row.mouth);

    switch (eStatus) {
    case Status::SHISHOKU_WAIT:
        // Only ResumeEat() sets this flag, so the happy eyes and the sound are kept for a wait
        // that follows a resumed meal.
        if (!m_bResumeOn) break;
        showEyes(figure, m_bHakken ? EyeAnim::HEART : EyeAnim::RECOVRY_SUCCESS);
        SoundManager::playSE(m_bHakken ? SE::GARDEN_RAINBOW : SE::MGCOM_SUCCESS);
        break;
    case Status::SHISHOKU_WAIT_DIRECT: figure.SetAnim_ZefaControl_BlendSkip(Category::PAPA_COM, Type::NO2); break;
    case Status::SHISHOKU_HIRAMEKI:
        figure.SetAnim_ZefaControl_Restart(BodyAnim::PAPA_SHISHOKU_WAIT, eyesFor(m_eResult).realising, MouthAnim::NONE);
        break;
    case Status::JUMP:
        SoundManager::playSE(SE::SE_CF1_MG088_BALLOON_TOBU);
        SoundManager::playSE(SE::GARDEN_JINGLE_IVENT_START);
        break;
    case Status::R_GOOD: figure.SetAnim_ZefaControl_Restart(Category::PAPA_NORMAL, Type::NO2); break;
    // Only the step changes here; the first bite begins in the next frame().
    case Status::STAY_KANSEI_EAT: m_iProc = FIRST_BITE; break;
    case Status::STAY_ANIMOUT: m_iProc = LEAVE; break;
    default: break;
    }
}

void Menu_OrderResult_Papa::frame()
{
    switch (m_iProc) {
    case WAIT_FIGURE:
        if (!m_compZefaControl->IsStartFunc()) break;
        m_compZefaControl->SetAnim_ZefaControl_BlendSkip(Category::PAPA_COM, Type::NO2);
        m_iProc = READY;
        break;

    case LEAVE: {
        // Only the height differs from where he stands, so he ends straight below his place.
        const vec3 below(m_objPapa->position.x, F_PAPA_OUT_Y_DOWN, m_objPapa->position.z);
        task_ModelCircleJump::Entry(m_objPapa, below, 0, FRAME_PAPA_MOVE_OUT, eCIRCLE_JUMP_DIR_U_Y, true);
        m_fFrame = 0;
        m_iProc  = WAIT_LEAVE;
        break;
    }
    case WAIT_LEAVE:
        // READY is what IsEnd() tests. He is in that step before the meal too, so it means "gone"
        // only once STAY_ANIMOUT has been set.
        if (countPast(m_fFrame, FRAME_PAPA_MOVE_OUT)) m_iProc = READY;
        break;

    case FIRST_BITE:
        // A new meal clears both counts. ResumeEat() goes straight to beginBite() and so keeps
        // them.
        m_sCnt = m_iBegunCnt = 0;
        beginBite();
        break;
    case BITE:
        m_fFrame_Eat += ktSysDef::ktCOUNT_UP();
        m_bEatOn = false;
        if (countTo(m_fFrame, m_fFrame_EatMax)) m_iProc = SWALLOW;
        break;
    case SWALLOW:
        SoundManager::playSEoneShot(SE::SE_KYOTSU_AJIMI_EAT);
        // The bite counts as finished here, before its pause, so rest() compares a number that
        // already includes it.
        ++m_sCnt;
        m_fFrame = 0;
        m_iProc  = REST;
        break;
    case REST: rest(); break;
    }
}

void Menu_OrderResult_Papa::beginBite()
{
    if (m_bGoodOn) m_compZefaControl->SetAnim_ZefaControl_Restart(Category::PAPA_GOOD, Type::NO2);
    else m_compZefaControl->SetAnim_ZefaControl_Restart(Category::PAPA_COM, Type::NO1);

    const PapaEyesRow eyes = eyesFor(m_eResult);
    // The verdict's eyes go on after the body pose, and only if SetEatAnimReult() has allowed
    // them.
    if (m_bAnim_ResultFace) showEyes(*m_compZefaControl, m_bResumeOn ? eyes.bitingAgain : eyes.biting);

    ++m_iBegunCnt;
    m_bEatOn = true;
    m_fFrame = 0;
    m_iProc  = BITE;
}

void Menu_OrderResult_Papa::rest()
{
    m_fFrame_Eat += ktSysDef::ktCOUNT_UP();
    if (!countPast(m_fFrame, m_fFrame_EatWaitMax)) return;
    // With the default of 5, the fifth pause finds 5 < 5 false and the meal is over. The test
    // comes after a bite, so even a count of 0 gives one.
    if (m_sCnt < m_iPara_EatCnt) return beginBite();

    // Written directly, not through SetOkyakuStatus(), so the pose stays as it is.
    // GetOkyakuStatus() then tells the owner that he has finished.
    m_eStatus = Status::STAY_KANSEI_EAT_WAIT;
    m_iProc   = MEAL_OVER;
}

void Menu_OrderResult_Papa::SetOkyakuEat_FramePara(float fFrame_EatMax, float fFrame_EatWaitMax, int iPara_EatCnt, bool bAdd)
{
    const int atOldPace = bAdd ? m_sCnt : iPara_EatCnt;
    // Must come before the new values are stored, because GetOkyakuEatFrameOne_Max() still has to
    // give the old pace. With bAdd, 2 of 5 bites finished at 30 + 10 and a new pace of 15 + 5 give
    // 40 × 2 + 20 × 3 = 140.
    m_fFarma_All = GetOkyakuEatFrameOne_Max() * float(atOldPace) + (fFrame_EatMax + fFrame_EatWaitMax) * float(iPara_EatCnt - atOldPace);

    m_fFrame_EatMax     = fFrame_EatMax;
    m_fFrame_EatWaitMax = fFrame_EatWaitMax;
    m_iPara_EatCnt      = iPara_EatCnt;
}

void Menu_OrderResult_Papa::ResumeEat(bool bGoodOn)
{
    // Both flags are set first because beginBite() picks pose and eyes by them. A bite broken off
    // by StopEat() was not counted as finished and is begun anew: stopped in the third, the
    // finished count stays 2 while the begun count goes from 3 to 4.
    m_bGoodOn   = bGoodOn;
    m_bResumeOn = true;
    beginBite();
}

void Menu_OrderResult_Papa::SetMogumoguAnim()
{
    // The step is left alone, so this neither begins nor counts a bite.
    m_compZefaControl->SetAnim_ZefaControl(BodyAnim::NONE, eyesFor(m_eResult).chewing, MouthAnim::NONE);
}
