// A pose is a situation and a variant of it; the table tells the body, eyes and mouth that show it.
#pragma once
#include "game/kitchen/ZefaAnimations.hpp"

// RR_: the ranks of a recipe's result. PAPA_: the customer's.
// clang-format off
NAMED_ENUM(eCHARA_POSE_CATEGORY_DEF,
    WAIT, VERYGOOD, GOOD, BAD, RR_PERFECT, RR_GOOD, RR_NORMAL, RR_BAD, REACTION, PAPA_COM, PAPA_GOOD, PAPA_NORMAL, PAPA_BAD, MAX, NONE)
// clang-format on
NAMED_ENUM(eCHARA_POSE_TYPE_DEF, NO1, NO2, NO3, NO4, NO5, NO6, NONE, MAX)

struct CHARA_POSE_INFO_TBL {
    eCHARA_POSE_CATEGORY_DEF m_eCategory;
    eZEFA_ANIM_BODY_DEF      m_iBodyNo;
    eZEFA_ANIM_EYE_DEF       m_iEyeNo;    // NONE: stays as it is
    eZEFA_ANIM_MOUTH_DEF     m_iMouthNo;
};

struct func_CharaPose {
    static const CHARA_POSE_INFO_TBL* GetCharaPose(eCHARA_POSE_CATEGORY_DEF eCategory, eCHARA_POSE_TYPE_DEF eType);    // or none
};
