#include "game/kitchen/ZefaAnimations.hpp"

static constexpr std::string_view BODY_STATES[] = {
    "body_99_00__a100_00",    // WAIT
    "body_99_00__a100_01",    // WAIT_MG
    "body_99_00__a101_00",    // RESULT_VERYGOOD
    "body_99_00__a103_00",    // RESULT_BAD
    "body_99_00__a104_00",    // RECOVRY_SUCCESS
    "body_99_00__a106_00",    // SHOCK
    "body_99_00__a110_00",    // SINGLE_GOOD
    "body_99_00__a114_00",    // GATTU_SMALL
    "body_99_00__a117_00",    // GATTU
    "body_99_00__a121_00",    // SMISS1
    "body_99_00__a123_00",    // YAREYARE
    "body_99_00__a124_00",    // UDEKUMI_WAIT
    "body_99_00__a204_00",    // SHISHOKU_OISHII
    "body_99_00__a300_00",    // PAPA_SHISHOKU
    "body_99_00__a300_02",    // PAPA_SHISHOKU_WAIT
    "body_99_00__a300_03",    // PAPA_CLOCHE_OPEN
    "body_99_00__a300_04",    // PAPA_GOKKUN
    "body_99_00__a300_05",    // PAPA_R_GOOD
    "body_99_00__a300_07",    // PAPA_FREEZE_LOOP
    "body_99_00__a300_08",    // PAPA_KIRAKIRA_LOOP
    "body_99_00__a300_09",    // PAPA_KAKIKOMU_LOOP
    "body_99_00__a300_10",    // PAPA_JUMP
    "body_99_00__a300_12",    // PAPA_FURUFURU
    "body_99_00__a300_14",    // PAPA_HIKITURI
    "body_99_00__a300_16",    // PAPA_KYOROKYORO_LOOP
    "body_99_00__a300_18",    // PAPA_GOOD
};

static constexpr std::string_view HAND_STATES[] = {
    "body_99_00_hand__a100_00",    // NORMAL
    "body_99_00_hand__a104_01",    // DOUBLE_GOOD
    "body_99_00_hand__a110_00",    // SINGLE_GOOD
    "body_99_00_hand__a300_05",    // PAPA_R_GOOD
    "body_99_00_hand__a300_10",    // PAPA_GOOD
    "body_99_00_hand__a300_12",    // PAPA_FURUFURU
    "body_99_00_hand__a300_14",    // PAPA_HIKITURI
};

static constexpr std::string_view EYE_STATES[] = {
    "head_00_00__eye_a000_00",    // NORMAL
    "head_00_00__eye_a001_00",    // BECHA
    "head_00_00__eye_a003_00",    // RESULT_VERYGOOD
    "head_00_00__eye_a004_00",    // RESULT_GOOD
    "head_00_00__eye_a005_01",    // HEART
    "head_00_00__eye_a007_00",    // RECOVRY_SUCCESS
    "head_00_00__eye_a008_00",    // MG_FAIL
    "head_00_00__eye_a010_00",    // BIKKURI
    "head_00_00__eye_a105_00",    // SMISS2_FUSHIME
    "head_00_00__eye_a106_00",    // TENME
    "head_00_00__eye_a300_00",    // PAPA_SHISHOKU
    "head_00_00__eye_a300_07",    // PAPA_FREEZE_LOOP
    "head_00_00__eye_a300_08",    // PAPA_KIRAKIRA_LOOP
    "head_00_00__eye_a300_10",    // PAPA_JUMP
    "head_00_00__eye_a300_14",    // PAPA_HIKITURI
    "head_00_00__eye_a300_16",    // PAPA_KYOROKYORO_LOOP
};

static constexpr ZEFA_CTRL_MOUTH_TABLE MOUTH_TBL[] = {
    {"head_00_00__mouth_a000_00", true},     // NORMAL
    {"head_00_00__mouth_a000_01", true},     // NORMAL_NO_AGO
    {"head_00_00__mouth_a002_00", true},     // RESULT_VERYGOOD
    {"head_00_00__mouth_a003_00", true},     // RESULT_GOOD
    {"head_00_00__mouth_a003_01", true},     // RESULT_GOOD_NO_AGO
    {"head_00_00__mouth_a004_00", true},     // RESULT_BAD
    {"head_00_00__mouth_a004_01", true},     // RESULT_BAD_NO_AGO
    {"head_00_00__mouth_a005_00", false},    // SHOCK
    {"head_00_00__mouth_a300_00", false},    // PAPA_SHISHOKU
    {"head_00_00__mouth_a300_02", false},    // PAPA_SHISHOKU_WAIT
    {"head_00_00__mouth_a300_03", false},    // PAPA_CLOCHE_OPEN
    {"head_00_00__mouth_a300_04", false},    // PAPA_GOKKUN
    {"head_00_00__mouth_a300_05", false},    // PAPA_R_GOOD
    {"head_00_00__mouth_a300_07", false},    // PAPA_FREEZE_LOOP
    {"head_00_00__mouth_a300_08", false},    // PAPA_KIRAKIRA_LOOP
    {"head_00_00__mouth_a300_09", false},    // PAPA_KAKIKOMU_LOOP
    {"head_00_00__mouth_a300_10", false},    // PAPA_JUMP
    {"head_00_00__mouth_a300_12", false},    // PAPA_FURUFURU
    {"head_00_00__mouth_a300_14", false},    // PAPA_HIKITURI
    {"head_00_00__mouth_a300_16", false},    // PAPA_KYOROKYORO_LOOP
};

static constexpr std::string_view FACE_STATES[] = {
    "head_00_00__face_Default",    // NORMAL
    "head_00_00__face_a000_00",    // KOGE_IN00
    "head_00_00__face_a000_01",    // KOGE_OUT00
};

template <class Row, size_t rows> static Row rowOf(const Row (&table)[rows], auto member)
{
    return size_t(member) < rows ? table[size_t(member)] : Row();
}

std::string_view stateName(eZEFA_ANIM_BODY_DEF eBody) { return rowOf(BODY_STATES, eBody); }
std::string_view stateName(eZEFA_ANIM_HAND_DEF eHand) { return rowOf(HAND_STATES, eHand); }
std::string_view stateName(eZEFA_ANIM_EYE_DEF eEye) { return rowOf(EYE_STATES, eEye); }
std::string_view stateName(eZEFA_ANIM_MOUTH_DEF eMouth) { return mouthRow(eMouth).m_strAnimMouthName; }
std::string_view stateName(eZEFA_ANIM_FACE_DEF eFace) { return rowOf(FACE_STATES, eFace); }

ZEFA_CTRL_MOUTH_TABLE mouthRow(eZEFA_ANIM_MOUTH_DEF eMouth) { return rowOf(MOUTH_TBL, eMouth); }
