// What Zefa and the customer can do with body, hands, eyes, mouth and face. MAX and NONE are no animations.
#pragma once
#include "engine/Component.hpp"

enum class eZEFA_ANIM_TYPE_DEF { BODY, EYE, MOUTH, FACE, MAX };    // the four machines
enum class eZEFA_LAYER_BODY_DEF { BASE, HAND, MAX };               // the layers of the body's
enum class eZEFA_LAYER_HEAD_DEF { EYE, MOUTH, FACE, MAX };         // the layer that each of the head's plays on

// clang-format off
NAMED_ENUM(eZEFA_ANIM_BODY_DEF,
    WAIT, WAIT_MG, RESULT_VERYGOOD, RESULT_BAD, RECOVRY_SUCCESS, SHOCK, SINGLE_GOOD, GATTU_SMALL, GATTU, SMISS1, YAREYARE, UDEKUMI_WAIT,
    SHISHOKU_OISHII, PAPA_SHISHOKU, PAPA_SHISHOKU_WAIT, PAPA_CLOCHE_OPEN, PAPA_GOKKUN, PAPA_R_GOOD, PAPA_FREEZE_LOOP, PAPA_KIRAKIRA_LOOP,
    PAPA_KAKIKOMU_LOOP, PAPA_JUMP, PAPA_FURUFURU, PAPA_HIKITURI, PAPA_KYOROKYORO_LOOP, PAPA_GOOD, MAX, NONE)

NAMED_ENUM(eZEFA_ANIM_HAND_DEF, NORMAL, DOUBLE_GOOD, SINGLE_GOOD, PAPA_R_GOOD, PAPA_GOOD, PAPA_FURUFURU, PAPA_HIKITURI, MAX, NONE)

NAMED_ENUM(eZEFA_ANIM_EYE_DEF,
    NORMAL, BECHA, RESULT_VERYGOOD, RESULT_GOOD, HEART, RECOVRY_SUCCESS, MG_FAIL, BIKKURI, SMISS2_FUSHIME, TENME, PAPA_SHISHOKU,
    PAPA_FREEZE_LOOP, PAPA_KIRAKIRA_LOOP, PAPA_JUMP, PAPA_HIKITURI, PAPA_KYOROKYORO_LOOP, MAX, NONE)

NAMED_ENUM(eZEFA_ANIM_MOUTH_DEF,
    NORMAL, NORMAL_NO_AGO, RESULT_VERYGOOD, RESULT_GOOD, RESULT_GOOD_NO_AGO, RESULT_BAD, RESULT_BAD_NO_AGO, SHOCK, PAPA_SHISHOKU,
    PAPA_SHISHOKU_WAIT, PAPA_CLOCHE_OPEN, PAPA_GOKKUN, PAPA_R_GOOD, PAPA_FREEZE_LOOP, PAPA_KIRAKIRA_LOOP, PAPA_KAKIKOMU_LOOP, PAPA_JUMP,
    PAPA_FURUFURU, PAPA_HIKITURI, PAPA_KYOROKYORO_LOOP, NONE, MAX)

NAMED_ENUM(eZEFA_ANIM_FACE_DEF, NORMAL, KOGE_IN00, KOGE_OUT00, MAX, NONE)    // the soot of a burnt dish comes, and goes
// clang-format on

struct ZEFA_CTRL_MOUTH_TABLE {
    std::string_view m_strAnimMouthName;
    bool             m_bAnimStop = false;    // it rests on its first picture until she talks
};

// The names of the machines' states; empty for what is no animation.
std::string_view      stateName(eZEFA_ANIM_BODY_DEF eBody);
std::string_view      stateName(eZEFA_ANIM_HAND_DEF eHand);
std::string_view      stateName(eZEFA_ANIM_EYE_DEF eEye);
std::string_view      stateName(eZEFA_ANIM_MOUTH_DEF eMouth);
std::string_view      stateName(eZEFA_ANIM_FACE_DEF eFace);
ZEFA_CTRL_MOUTH_TABLE mouthRow(eZEFA_ANIM_MOUTH_DEF eMouth);
