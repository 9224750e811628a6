#include "game/MG/MG107/MG107_JamInsert.hpp"
#include "engine/content/Filled.hpp"
#include "engine/world/Shuffle.hpp"
#include "game/Common/Yaji/MG_Line.hpp"
#include "game/Common/tool/MG_IngredMove.hpp"
#include "game/MG/Common/MG_IngredName.hpp"
#include "game/MG/Common/markBelow.hpp"
#include "game/MG/Common/springBack.hpp"
#include "game/Sound/SoundManager.hpp"
#include "game/input/ktCommon.hpp"
#include "game/model/ktMoveCamera.hpp"
#include "game/tasks/Counting.hpp"
#include "game/tasks/task_ModelCircleJump.hpp"

CONTENT(MG107_JamInsert, inherited<MG_RoutineMain>, INGRED_FALL_CNT, ANS_NG_JUNP_CNT, ANS_NG_OUT_ANIM_CNT, ANS_OK_EFFECT_CNT,
        END_EFFECT_CNT, DIV_X_BIN_SET, P_Z_BIN, DIV_Y_INGRED_FALL, P_Y_FUTA_END, P_Y_JAM, P_Y_JAM_NG_END, DIV_X_BOYON_MOVE,
        DIV_Y_BOYON_MOVE, RZ_BORON_SPD, READY_POS, READY_DIV, END_CAMERA_DATA, filled(p_BaseData), filled(p_IngredData), filled(p_BinData),
        p_StartBowl);

void MG107_JamInsert::InitSet()
{
    constexpr vec3 ABOVE{0, 60, 0};    // the kitchen's food flies up out of the picture, and ours comes from there

    claimItem(foodItem(variant(0)), {p_StartBowl}, p_StartBowl->worldPosition() + ABOVE);
    setQuota(CLEAR_MAX);
    for (int colour = 0; colour < colours(); ++colour)
        s_YajiData.push_back(MG_Line::EntryWithObject(object, MG_Line::Load(MG_LINE_PAT_TOUCH)));
}

// The bottles hop in from both sides, and the first shell drops between them.
Routine MG107_JamInsert::opening()
{
    p_StartBowl->setActive(false);
    for (int colour = 0; colour < colours(); ++colour) {
        const float       x      = DIV_X_BIN_SET * (float(colour) - 0.5f * float(colours() - 1));
        const Ref<Object> bottle = copy(p_BinData[colour], object, {x, 0, P_Z_BIN});
        s_ItemObj.push_back(bottle);
        const float width = x <= 0 ? MG_IngredMove::MOVE_WIDTH : -MG_IngredMove::MOVE_WIDTH;
        MG_IngredMove::Entry(bottle, eINGRED_MOVE_MODE::IN, {}, width)->SetAutoKill();
    }
    MG_IngredName::SetIngredName_RecpeTbl();
    co_await SetFallIngred();
}

// ---- Play

Routine MG107_JamInsert::play()
{
    for (;;) {
        showArrows(true);
        int colour = -1;
        co_await playerTo([this, &colour] { return (colour = touchedBin()) >= 0; });
        showArrows(false);
        co_await fill(colour);
        if (s_ClearNum == CLEAR_MAX) break;
        if (!s_FallIngredObj) co_await SetFallIngred();
    }
    ktMoveCamera::Entry_Kill(p_Camera, END_CAMERA_DATA, 20);
    co_await frames(20);
    sparkle();
    co_await frames(END_EFFECT_CNT);
}

void MG107_JamInsert::stopPlay() { showArrows(false); }

// On every bottle, above what is in it: the colours alone tell which one.
void MG107_JamInsert::showArrows(bool show)
{
    constexpr vec3 NECK{0, 80, 0};    // pixels

    for (int colour = 0; colour < colours(); ++colour) {
        if (!show) s_YajiData[colour]->Change(INST_OUT);
        else s_YajiData[colour]->LineWait_MdlPosOfs(s_ItemObj[colour], NECK, MG_LINE_PAT_TOUCH);
    }
}

int MG107_JamInsert::touchedBin() const
{
    for (int colour = 0; colour < colours(); ++colour)
        if (ktCommon::chkTPcellJust_Camera(s_ItemObj[colour], p_Camera)) return colour;
    return -1;
}

Routine MG107_JamInsert::drop(Ref<Object> thing, float y)
{
    SoundManager::playSEone(SE::SE_KYOTSU_OTOSU_HANNYOU);
    for (float count = 0; !countTo(count, INGRED_FALL_CNT); co_await nextFrame())
        thing->position.y = y + DIV_Y_INGRED_FALL * (1 - count / INGRED_FALL_CNT);
    thing->position.y = y;
    SoundManager::playSEone(SE::SE_CF1_KYOTSU_BOFUN);
}

Routine MG107_JamInsert::SetFallIngred()
{
    if (m_Colours.empty()) m_Colours = anyOrder(colours());
    s_AnsNo = m_Colours.back();
    m_Colours.pop_back();
    s_FallIngredObj = newObject("macaron", object);
    copy(p_BaseData[s_AnsNo], s_FallIngredObj);
    co_await drop(s_FallIngredObj, 0);
    springBack(s_FallIngredObj, SQUASHED);
}

// Jam, then the lid. Only the right colour holds it.
Routine MG107_JamInsert::fill(int colour)
{
    constexpr float SPREADS = 12;

    const Ref<Object> jam = copy(p_IngredData[colour], s_FallIngredObj, {0, P_Y_JAM, 0});
    SoundManager::playSEone(SE::SE_MOYACHI_CHIGIRI_UGOKASU);
    SoundManager::playSEone(SE::SE_1ST_FINGER_TEST);
    springBack(s_ItemObj[colour], SQUASHED);
    springBack(jam, vec3(0.2f, 2, 0.2f));
    co_await frames(SPREADS);

    const Ref<Object> lid = copy(p_BaseData[colour], s_FallIngredObj);
    lid->angles           = {180, 0, 0};
    co_await drop(lid, P_Y_FUTA_END + P_Y_JAM);
    if (colour != s_AnsNo) {
        co_await throwOff(lid, jam);
        co_return;
    }
    springBack(s_FallIngredObj, SQUASHED);
    MG_Count::plusMgCnt();
    ++s_ClearNum;
    markBelow(s_FallIngredObj);
    co_await frames(ANS_OK_EFFECT_CNT);
    co_await putAway();
}

// The shell spits the wrong lid out, and swallows the jam.
Routine MG107_JamInsert::throwOff(Ref<Object> lid, Ref<Object> jam)
{
    const float side = randomInt(0, 2) == 0 ? -1.f : 1.f;
    markMishap(s_FallIngredObj);
    SoundManager::playSEone(SE::ZEFA4_MGCOM_BOYON);
    springBack(s_FallIngredObj, SWOLLEN);
    const auto fly =
        task_ModelCircleJump::Entry(lid, lid->position + vec3(side * DIV_X_BOYON_MOVE, 4, 0), DIV_Y_BOYON_MOVE, ANS_NG_JUNP_CNT);
    fly->SetRotate({180, 0, side * RZ_BORON_SPD * ANS_NG_JUNP_CNT});
    co_await frames(ANS_NG_JUNP_CNT);
    destroy(lid);

    for (float count = 0; !countTo(count, ANS_NG_OUT_ANIM_CNT); co_await nextFrame())
        jam->position.y = glm::mix(P_Y_JAM, P_Y_JAM_NG_END, count / ANS_NG_OUT_ANIM_CNT);
    destroy(jam);
}

Routine MG107_JamInsert::putAway()
{
    constexpr float HEIGHT = 8, FRAMES = 18, SIZE = 0.75f;

    const Ref<Object> macaron = std::exchange(s_FallIngredObj, {});
    const auto        hop     = task_ModelCircleJump::Entry(macaron, READY_POS + float(s_ClearNum - 1) * READY_DIV, HEIGHT, FRAMES);
    for (float count = 0; !countTo(count, FRAMES); co_await nextFrame()) macaron->scale = vec3(glm::mix(1.f, SIZE, count / FRAMES));
    co_await until([hop] { return hop->IsEnd(); });
    hop->Release();
    springBack(macaron, SIZE * SQUASHED, vec3(SIZE));
}
