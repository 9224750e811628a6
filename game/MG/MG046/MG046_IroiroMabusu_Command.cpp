/*
 * Runs one station: it takes a piece, reads the finger in one of four ways, and turns what the
 * finger does into a share of the coat. SetCommandStart() hands over the piece and sets up its
 * finger check, after which func_Command() is asked frame by frame until it answers true. Progress
 * goes to the piece through SetCoat() or SetPartCoat(), which decide what is seen of it. Beside
 * that, frame() only makes the piece bob or shiver. Load() has to come first, as it makes the
 * arrows and effects that the others count on; SetStop() ends the checks and puts the arrows out.
 */
#include "game/MG/MG046/MG046_IroiroMabusu_Command.hpp"
#include "engine/world/Chance.hpp"
#include "game/Common/Yaji/MG_Line.hpp"
#include "game/Common/eff/eff_PT_Common.hpp"
#include "game/Common/eff/eff_PT_smoke_13.hpp"
#include "game/MG/Common/MG_Main.hpp"
#include "game/MG/Common/springBack.hpp"
#include "game/MG/MG005/MG005_Roll_Ingred.hpp"
#include "game/MG/MG046/MG046_IroiroMabusu_IngredData.hpp"
#include "game/Sound/SoundManager.hpp"
#include "game/input/ktCommon.hpp"
#include "game/input/ktInputLength.hpp"
#include "game/input/ktTouchCheck_Line.hpp"
#include "game/input/ktTouchCheck_Roll.hpp"
#include "game/model/ktModel_CameraMain.hpp"
#include "game/model/ktModel_Material.hpp"
#include "game/model/ktModel_Matrix.hpp"
#include "game/tasks/Counting.hpp"

CONTENT(MG046_IroiroMabusu_Command, ROLL_ANIM_CNT, KOROGASI_ANIM_CNT, MABUSI_SOUND_CNT, WAVE_CNT, PUKA2_NUM, DIV_Y_ROLL_ANIM, SPD_DOWN_NUM,
        ROLL_INGRED_R_DIV, DIV_WAVE, p_MabusiCommandLenMax, COMMAND_YAJI_DIV, COMMAND_SMOKE_DIV, p_TouchCheckR, p_CommandType,
        p_RollCommandNum, p_IngredMoveX, p_SibukiColor, p_RollSuimenObj, p_SuimenAlpha, p_IngredOyaObj, p_IngredSetDiv,
        p_CommandCameraData);

using enum MG046_COMMAND_TYPE;

namespace {

// Load() fetches the data of this splash and Puff() names its type again, so both have to use the
// same one.
constexpr auto SPLASH = eEFF_SIBUKI_TYPE::_01_00;

void climbingSound(SE sound) { SoundManager::playSEOnePitch(sound, _GameMainCommon::climb()); }

}

// ---- Setting up

void MG046_IroiroMabusu_Command::created()
{
    // Without a carrier the station carries the piece itself. SetCommandStart() hangs the piece on
    // this object and counts on it being set.
    if (!p_IngredOyaObj) p_IngredOyaObj = object;
}

void MG046_IroiroMabusu_Command::Load(Ref<Object> in_2DMain)
{
    const auto arrow = [](Ref<Object> parent, MG_LINE_PAT_NO pattern) { return MG_Line::EntryWithObject(parent, MG_Line::Load(pattern)); };

    switch (p_CommandType) {
    case ROLL:
        s_SibukiData   = effPT_Sibuki_EX::Load(SPLASH);
        s_RollAnimTask = p_RollSuimenObj->add<MG005_Roll_Ingred>();
        s_RollAnimTask->SetSpdDownNum(SPD_DOWN_NUM);
        if (p_SuimenAlpha < 1) ktModel_Material::SetAlpha_AllRenders(p_RollSuimenObj, p_SuimenAlpha);
        s_YajiTask = arrow(object, MG_LINE_PAT_ROLL);
        // The bowl leaves before the smoke is loaded. Puff() goes by that: no smoke data means
        // that it splashes instead.
        return;
    case MABUSU:
        s_YajiTask    = arrow(object, MG_LINE_PAT_ZIGZAG);
        s_HandIconObj = copy(eff_PT_Common::LoadCustomEffect(eRES_EFF_CUSTOM_EFFECT::pPT_EF_hand_01_00), in_2DMain);
        s_HandIconObj->setActive(false);
        break;
    case KOROGASU:
        s_YajiTask     = arrow(object, MG_LINE_PAT_SLIDE);
        s_LineYajiTask = arrow(object, MG_LINE_PAT_YAJI_S);
        break;
    case BEAT: s_YajiTask = arrow(in_2DMain, MG_LINE_PAT_TOUCH); break;
    }
    s_SmokeData = eff_PT_Common::LoadCustomEffect(eRES_EFF_CUSTOM_EFFECT::pPT_smoke_13_00);
}

vec3 MG046_IroiroMabusu_Command::GetIngredSetPos(Ref<MG046_IroiroMabusu_IngredData> in_Ingred) const
{
    // Counted on the carrier, so it is a local position. frame() takes it as the place of rest
    // round which it moves the piece.
    return p_IngredSetDiv + vec3(0, in_Ingred->p_DivY, 0);
}

MOVE_CAMERA_PARA MG046_IroiroMabusu_Command::GetCommandCameraData() const
{
    // A copy, so that asking twice does not add the station's position twice.
    MOVE_CAMERA_PARA view = p_CommandCameraData;
    view.m_Vec3Pos += object->position;
    return view;
}

void MG046_IroiroMabusu_Command::Puff(vec3 place) const
{
    // The smoke gets the world position as it is, the splash an offset from the station, hence the
    // subtraction below.
    if (s_SmokeData) eff_PT_smoke_13::Entry(s_SmokeData, place, true);
    else
        effPT_Sibuki_EX::Entry(s_SibukiData, object, SPLASH, p_SibukiColor, eEFF_SIBUKI_MOVE_PAT::DEF, place - object->worldPosition(),
                               true);
}

// ---- A piece comes, and is coated

void MG046_IroiroMabusu_Command::SetCommandStart(Ref<MG046_IroiroMabusu_IngredData> in_Ingred, int in_Coat)
{
    s_IngredData = in_Ingred;
    s_IngredObj  = in_Ingred->object;
    s_Coat       = in_Coat;
    s_CommandNum = 0;
    s_IngredObj->setParent(p_IngredOyaObj);

    switch (p_CommandType) {
    case ROLL: SetRollCommand(); break;
    case MABUSU:
        s_MabusiCommandLen = vec2(0);
        // No touch yet, so the first frame with the finger on the piece only sets the point from
        // which the way is measured.
        s_PreTouchFlag     = false;
        s_YajiTask->Line360_MdlPosOfs_3D(s_IngredObj, {0, 4, 0}, MG_LINE_PAT_ZIGZAG, vec3(0));
        break;
    case KOROGASU:
        s_IngredPos = CENTER;
        SetKorogasuCommand();
        break;
    case BEAT:
        // One count for each part, so the piece must know its number of parts by now.
        s_BeatCnt.assign(s_IngredData->GetPartNum(), 0);
        pointAtNextPart();
        break;
    }
}

// True ends the work here. Stirring and rolling give it just once, in the frame that completes the
// last stroke, so the caller has to act on it at once.
bool MG046_IroiroMabusu_Command::func_Command()
{
    switch (p_CommandType) {
    case ROLL: return func_RollCommand();
    case MABUSU: return func_MabusiCommand();
    case KOROGASU: return func_KorogasuCommand();
    case BEAT: return func_BeatCommand();
    }
    return true;
}

// Each check is taken out of its field before it is released, so a second call finds nothing left
// to release; beginRolling() uses this between rolls too. Once both counts are zero, frame()
// leaves the piece's position alone, and whoever carries it off has it to himself.
void MG046_IroiroMabusu_Command::SetStop()
{
    if (s_RollCommand) std::exchange(s_RollCommand, {})->ktReleaseRollCommandTask();
    for (auto& stroke : {&s_CommandL, &s_CommandR})
        if (*stroke) std::exchange(*stroke, {})->ktReleaseLineCommandTask();
    for (const auto& arrow : {s_YajiTask, s_LineYajiTask})
        if (arrow) arrow->Change(INST_OUT);
    if (s_HandIconObj) s_HandIconObj->setActive(false);
    s_RollAnimCnt = s_WaveCnt = 0;
}

// What was stirred bobs, and what was patted shivers.
void MG046_IroiroMabusu_Command::frame()
{
    if (s_RollAnimCnt > 0) {
        const float left        = (s_RollAnimCnt = std::max(s_RollAnimCnt - ktSysDef::ktCOUNT_UP(), 0.f)) / ROLL_ANIM_CNT;
        // The bobbing dies away with the time left and ends exactly at rest, where left is 0.
        // Halfway through, with left 0.5 and DIV_Y_ROLL_ANIM -1.5, a wave of 1 gives -0.75 but a
        // wave of -1 only +0.375, so the piece dips twice as far as it rises.
        const float wave        = fullWave(float(PUKA2_NUM) * (1 - left));
        s_IngredObj->position.y = GetIngredSetPos(s_IngredData).y + DIV_Y_ROLL_ANIM * left * (wave > 0 ? wave : wave / 2);
    }
    if (s_WaveCnt > 0) {
        s_WaveCnt               = std::max(s_WaveCnt - ktSysDef::ktCOUNT_UP(), 0.f);
        // Passes through one whole wave while the count falls to zero: with 5 of 10 left, the
        // argument is 0.5.
        s_IngredObj->position.x = GetIngredSetPos(s_IngredData).x + DIV_WAVE * fullWave(1 - s_WaveCnt / WAVE_CNT);
    }
}

// ---- Stir it in the bowl

void MG046_IroiroMabusu_Command::SetRollCommand()
{
    s_RollCommand = ktTouchCheck_Roll::SetTask_Model(object, p_RollSuimenObj, p_TouchCheckR, false);
    s_RollCommand->ktSetRollCommandYaji(s_YajiTask);

    const auto tilt     = [this] { return randomFloat(-ROLL_INGRED_R_DIV, ROLL_INGRED_R_DIV); };
    // A fresh tilt of up to ROLL_INGRED_R_DIV to either side; the turn about the upright axis is
    // kept.
    s_IngredObj->angles = vec3(tilt(), s_IngredObj->angles.y, tilt());
    s_RollAnimCnt       = ROLL_ANIM_CNT;
    Puff(s_IngredObj->worldPosition());
    SoundManager::playSEone(SE::SE_KYOTSU_IRERU_MIZU);
}

bool MG046_IroiroMabusu_Command::func_RollCommand()
{
    if (!s_RollCommand->kt_CheckRollCommand()) return false;

    // Counted up before the division, so 4 stirs give the shares 0.25, 0.5, 0.75 and 1, and the
    // last covers every part.
    s_IngredData->SetCoat(s_Coat, float(++s_CommandNum) / float(p_RollCommandNum));
    s_RollAnimTask->SetAddSpd(s_RollCommand->kt_CheckRollCommand(ROLL_CHECK_MUKI_R) ? 1 : -1);
    s_RollAnimCnt = ROLL_ANIM_CNT;
    Puff(s_IngredObj->worldPosition());
    climbingSound(SE::SE_KYOTSU_BOUL_MAZERU);
    return s_CommandNum == p_RollCommandNum;
}

// ---- Rub it: only the way counts that the finger makes on the piece

bool MG046_IroiroMabusu_Command::func_MabusiCommand()
{
    constexpr float ROCKING = 7, ROCKING_LENGTH = 90;

    // Runs down before the early return below, so the pause between two sounds also passes while
    // the finger is off.
    s_SoundCnt = std::max(s_SoundCnt - ktSysDef::ktCOUNT_UP(), 0.f);

    const bool isTouched = ktCommon::chkTPcell(s_IngredObj);
    const vec2 finger    = ktInput::GetTpDat().m_vec3Touch;
    s_HandIconObj->setActive(isTouched);
    // The arrow is told only when touching begins or ends, not in each frame. This has to stand
    // before s_PreTouchFlag is overwritten further down.
    if (isTouched != s_PreTouchFlag) s_YajiTask->Change(isTouched ? INST_OUT_HALF : INST_IN_WAIT);
    if (!isTouched) {
        s_PreTouchFlag = false;
        return false;
    }

    const vec3 touched      = MG_Main::touchedAt(s_IngredObj->worldPosition());
    // The piece is seen by the main camera and the icon by the 2D one, so the point is carried
    // over from one to the other.
    s_HandIconObj->position = ktModel_Matrix::Get_ScreenTranse(ktModel_CameraMain::Get_clsCamera(),
                                                               ktModel_Camera::GetCamera(eMODEL_CAMERA_DEF::e2D_COM), touched);
    // Absolute values, so that going back adds to the way instead of undoing it: 30 to the right
    // and 30 to the left make (60, 0). In the first frame of a touch the way is zero, or the gap
    // from where the finger was last lifted would count as rubbing.
    const vec2 way          = std::exchange(s_PreTouchFlag, true) ? glm::abs(finger - s_PrePoint) : vec2(0);
    s_PrePoint              = finger;
    s_MabusiCommandLen += way;
    // The path since the last puff, which starts anew with each puff. The vector above is never
    // cut back while the piece is here, and its length decides the coat.
    s_MabusiCommandOneLen += glm::length(way);
    if (way != vec2(0) && s_MabusiCommandOneLen >= ktInputLength::ConvF(COMMAND_YAJI_DIV)) s_YajiTask->Change(INST_OUT);

    const float rubbed    = glm::length(s_MabusiCommandLen);
    // Follows the way and not the time, so the piece rocks only while it is rubbed. The argument
    // grows by 1 for each 90 * 4 = 360 pixels.
    s_IngredObj->angles.y = ROCKING * fullWave(rubbed / ktInputLength::ConvF(ROCKING_LENGTH) / 4);

    if (s_MabusiCommandOneLen >= ktInputLength::ConvF(COMMAND_SMOKE_DIV)) {
        s_MabusiCommandOneLen = 0;
        Puff(touched);
        if (s_SoundCnt == 0) {
            climbingSound(SE::SE_KYOTSU_KONA_OCHIRU);
            s_SoundCnt = MABUSI_SOUND_CNT;
        }
    }
    // With the default of 1600, a sum of 960 sideways and 1280 up and down is just enough. Through
    // the square, half the way asks for only a quarter of the coat. The cut at 1 matters, as
    // SetCoat() would otherwise reach for parts that do not exist.
    const float done = std::min(rubbed / ktInputLength::ConvF(p_MabusiCommandLenMax), 1.f);
    s_IngredData->SetCoat(s_Coat, done * done);
    return done >= 1;
}

// ---- Roll it: from the middle to either side, and from there only back

void MG046_IroiroMabusu_Command::SetKorogasuCommand()
{
    constexpr vec3  BESIDE{0, 0, 7};
    constexpr float RIGHT = 0, LEFT = 180;

    // Both ways are open in the middle, only the right at L and only the left at R, so the piece
    // keeps to its three places.
    if (s_IngredPos != R) s_CommandR = ktTouchCheck_Line::ktSetCheckLineCommandTask_Model(object, s_IngredObj, RIGHT, false);
    if (s_IngredPos != L) s_CommandL = ktTouchCheck_Line::ktSetCheckLineCommandTask_Model(object, s_IngredObj, LEFT, false);

    const Ref<MG_Line> arrow = s_IngredPos == CENTER ? s_YajiTask : s_LineYajiTask;
    if (s_IngredPos == CENTER) arrow->Line360_MdlPosOfs_3D(s_IngredObj, BESIDE, MG_LINE_PAT_SLIDE, {0, 90, 0});
    else arrow->Line360_MdlPosOfs_3D(s_IngredObj, BESIDE, MG_LINE_PAT_YAJI_S, {0, s_IngredPos == L ? 270 : 90, 0});
    (s_CommandR ? s_CommandR : s_CommandL)->ktPassLineCommandYaji(arrow);
}

bool MG046_IroiroMabusu_Command::func_KorogasuCommand()
{
    const auto isDone = [](Ref<ktTouchCheck_Line> stroke) { return stroke && stroke->ktCheckLineCommand() == LINE_MOVE_FLAG_COMMAND; };

    // A roll under way is finished first. No stroke is checked meanwhile, as beginRolling() has
    // released both checks.
    if (s_MoveSign != 0) return rollOn();
    if (isDone(s_CommandL)) beginRolling(1);
    else if (isDone(s_CommandR)) beginRolling(-1);
    return false;
}

// The sign is 1 for a stroke to the left and -1 for one to the right. The places are numbered L 0,
// CENTER 1, R 2, so a left stroke from the middle gives 1 - 1 = 0, which is L. rollOn() moves x by
// the same sign, so the order of the enum must stay.
void MG046_IroiroMabusu_Command::beginRolling(int sign)
{
    SetStop();
    s_IngredPos -= sign;
    s_MoveSign = sign;
    s_Cnt      = 0;
    // rollOn() reckons each frame from these two and not from the frame before, so no error adds
    // up.
    s_StartX   = s_IngredObj->position.x;
    s_StartR   = s_IngredObj->angles.z;
    Puff(s_IngredObj->worldPosition());
    climbingSound(SE::SE_KYOTSU_KOROGASU);
}

bool MG046_IroiroMabusu_Command::rollOn()
{
    constexpr float HALF_TURN = 180;

    const bool  isThere     = countTo(s_Cnt, KOROGASI_ANIM_CNT);
    const float way         = float(s_MoveSign) * s_Cnt / KOROGASI_ANIM_CNT;
    s_IngredObj->position.x = s_StartX + way * p_IngredMoveX;
    s_IngredObj->angles.z   = s_StartR - way * HALF_TURN;
    // The coat grows during the roll as well: halfway through the second of 4 rolls the share is
    // (1 + 0.5) / 4 = 0.375.
    s_IngredData->SetCoat(s_Coat, (float(s_CommandNum) + s_Cnt / KOROGASI_ANIM_CNT) / float(p_RollCommandNum));
    if (!isThere) return false;

    s_MoveSign = 0;
    if (++s_CommandNum == p_RollCommandNum) return true;

    // The new place allows other strokes, so new checks are made, but only once the piece lies
    // still and not after the last roll.
    SetKorogasuCommand();
    return false;
}

// ---- Pat it, part by part

bool MG046_IroiroMabusu_Command::func_BeatCommand()
{
    if (ktCommon::chkTPcellJust(s_IngredObj)) {
        const vec3 touched = MG_Main::touchedAt(s_IngredObj->worldPosition());
        const int  part    = s_IngredData->GetNearestPart(touched);
        // With 4 pats wanted, the first three only squash the part and the fourth coats it. A
        // finished part takes no more: no puff, no sound, no shiver.
        if (s_BeatCnt[part] < p_RollCommandNum) {
            if (++s_BeatCnt[part] == p_RollCommandNum) s_IngredData->SetPartCoat(part, s_Coat);
            else springBack(s_IngredData->GetPart(part), SQUASHED);
            Puff(touched);
            climbingSound(SE::SE_KYOTSU_KOROGASU);
            s_WaveCnt = WAVE_CNT;
            pointAtNextPart();
        }
    }
    // The arrow merely proposes an order, and the parts can be patted in any. This is looked up in
    // each call, with or without a tap.
    return GetNextPart() == std::ssize(s_BeatCnt);
}

// The lowest part still short of pats. If there is none, it is the number of parts, so the result
// has to be compared before it serves as an index.
int MG046_IroiroMabusu_Command::GetNextPart() const
{
    return int(std::ranges::find_if(s_BeatCnt, [this](int count) { return count < p_RollCommandNum; }) - s_BeatCnt.begin());
}

void MG046_IroiroMabusu_Command::pointAtNextPart()
{
    if (const int next = GetNextPart(); next < std::ssize(s_BeatCnt))
        s_YajiTask->Line_MdlPos(s_IngredData->GetPart(next), MG_LINE_PAT_TOUCH);
}
