/*
 * Looks up poses in a constant table. A variant is not stored in its row: it is the row's place
 * among the rows of the same category, counted from the top, so inserting or moving a row
 * renumbers the variants below it in that category. The result points into the table itself, stays
 * valid for the whole run and is to be read only; a pair without a row gives a warning and
 * nullptr, which callers have to allow for.
 */
#include "game/kitchen/func_CharaPose.hpp"
#include "game/core/ktDebug.hpp"

namespace {
using enum eCHARA_POSE_CATEGORY_DEF;
using Body  = eZEFA_ANIM_BODY_DEF;
using Eye   = eZEFA_ANIM_EYE_DEF;
using Mouth = eZEFA_ANIM_MOUTH_DEF;

// The rows of a category stand together: NO1, NO2 and so on.
// clang-format off
constexpr CHARA_POSE_INFO_TBL s_clsCharaPoseTbl_Array[] = {
    {WAIT,        Body::WAIT,                 Eye::RESULT_GOOD,          Mouth::NORMAL},
    {VERYGOOD,    Body::RECOVRY_SUCCESS,      Eye::RECOVRY_SUCCESS,      Mouth::SHOCK},
    {VERYGOOD,    Body::SMISS1,               Eye::HEART,                Mouth::RESULT_VERYGOOD},
    {GOOD,        Body::SMISS1,               Eye::RECOVRY_SUCCESS,      Mouth::NORMAL},
    {GOOD,        Body::RESULT_VERYGOOD,      Eye::RECOVRY_SUCCESS,      Mouth::NORMAL},
    {BAD,         Body::UDEKUMI_WAIT,         Eye::SMISS2_FUSHIME,       Mouth::RESULT_BAD},
    {BAD,         Body::SINGLE_GOOD,          Eye::RECOVRY_SUCCESS,      Mouth::NORMAL},
    {RR_PERFECT,  Body::RECOVRY_SUCCESS,      Eye::HEART,                Mouth::RESULT_GOOD},
    {RR_GOOD,     Body::RECOVRY_SUCCESS,      Eye::RESULT_GOOD,          Mouth::RESULT_VERYGOOD},
    {RR_NORMAL,   Body::WAIT_MG,              Eye::RESULT_GOOD,          Mouth::NORMAL},
    {RR_BAD,      Body::SMISS1,               Eye::BECHA,                Mouth::SHOCK},
    {REACTION,    Body::RECOVRY_SUCCESS,      Eye::RESULT_GOOD,          Mouth::NORMAL},
    {REACTION,    Body::SMISS1,               Eye::HEART,                Mouth::NORMAL},
    {PAPA_COM,    Body::PAPA_SHISHOKU,        Eye::PAPA_SHISHOKU,        Mouth::PAPA_SHISHOKU},
    {PAPA_COM,    Body::PAPA_SHISHOKU_WAIT,   Eye::RESULT_GOOD,          Mouth::PAPA_SHISHOKU_WAIT},
    {PAPA_COM,    Body::PAPA_CLOCHE_OPEN,     Eye::RESULT_GOOD,          Mouth::PAPA_CLOCHE_OPEN},
    {PAPA_COM,    Body::PAPA_FREEZE_LOOP,     Eye::PAPA_FREEZE_LOOP,     Mouth::PAPA_FREEZE_LOOP},
    {PAPA_COM,    Body::PAPA_KYOROKYORO_LOOP, Eye::PAPA_KYOROKYORO_LOOP, Mouth::PAPA_KYOROKYORO_LOOP},
    {PAPA_COM,    Body::SHOCK,                Eye::RESULT_GOOD,          Mouth::RESULT_VERYGOOD},
    {PAPA_GOOD,   Body::PAPA_KIRAKIRA_LOOP,   Eye::PAPA_KIRAKIRA_LOOP,   Mouth::PAPA_KIRAKIRA_LOOP},
    {PAPA_GOOD,   Body::PAPA_KAKIKOMU_LOOP,   Eye::RECOVRY_SUCCESS,      Mouth::PAPA_KAKIKOMU_LOOP},
    {PAPA_GOOD,   Body::PAPA_JUMP,            Eye::PAPA_JUMP,            Mouth::PAPA_JUMP},
    {PAPA_GOOD,   Body::PAPA_GOOD,            Eye::NONE,                 Mouth::NONE},
    {PAPA_GOOD,   Body::RECOVRY_SUCCESS,      Eye::RESULT_VERYGOOD,      Mouth::RESULT_VERYGOOD},
    {PAPA_NORMAL, Body::PAPA_GOKKUN,          Eye::RESULT_GOOD,          Mouth::PAPA_GOKKUN},
    {PAPA_NORMAL, Body::PAPA_R_GOOD,          Eye::RESULT_GOOD,          Mouth::PAPA_R_GOOD},
    {PAPA_NORMAL, Body::GATTU,                Eye::PAPA_SHISHOKU,        Mouth::PAPA_R_GOOD},
    {PAPA_BAD,    Body::PAPA_FURUFURU,        Eye::TENME,                Mouth::PAPA_FURUFURU},
    {PAPA_BAD,    Body::PAPA_HIKITURI,        Eye::PAPA_HIKITURI,        Mouth::PAPA_HIKITURI},
    {NONE,        Body::WAIT,                 Eye::NORMAL,               Mouth::NORMAL},
};
// clang-format on
}

// PAPA_GOOD with NO4, for example, looks for the number 3: the rows with PAPA_KIRAKIRA_LOOP,
// PAPA_KAKIKOMU_LOOP and PAPA_JUMP count as 0, 1 and 2, and the fourth row, Body::PAPA_GOOD, is
// returned, whose eyes and mouth are NONE.
const CHARA_POSE_INFO_TBL* func_CharaPose::GetCharaPose(eCHARA_POSE_CATEGORY_DEF eCategory, eCHARA_POSE_TYPE_DEF eType)
{
    int type = 0;
    // The && lets type count rows of the wanted category only, and the ++ behind it compares first
    // and counts afterwards.
    for (const CHARA_POSE_INFO_TBL& row : s_clsCharaPoseTbl_Array)
        if (row.m_eCategory == eCategory && type++ == int(eType)) return &row;

    // Reached, for instance, by WAIT with NO2, as WAIT has a single row, or by the category MAX,
    // which has none. The category NONE does have a row and is found with NO1.
    ktDebug::Warning("not buffer :{}:{}", nameOf(eCategory), nameOf(eType));
    return nullptr;
}
