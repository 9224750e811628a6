#include "game/input/ktTouchCheck_Stroke.hpp"
#include "game/Common/Yaji/MG_Line.hpp"
#include "game/core/ktSysDef.hpp"
#include "game/input/ktCommon.hpp"
#include "game/input/ktInputLength.hpp"
#include "game/model/ktModel_Matrix.hpp"
#include <glm/common.hpp>

float ktTouchCheck_Stroke::angleBetween(Ref<Object> from, Ref<Object> to)
{
    const vec3 way = ktModel_Matrix::Get_ScreenTranse(to, true) - ktModel_Matrix::Get_ScreenTranse(from, true);
    return ktMath_Def::ATAN2_DEG(way.y, way.x);
}

void ktTouchCheck_Stroke::setUp(Ref<Object> model, vec2 point, float r, int length, int width, bool needsNewTouch)
{
    s_pModel        = model;
    s_ModelSetFlag  = bool(model);
    s_pCamera       = Camera::main();
    s_x             = int(point.x);
    s_y             = int(point.y);
    s_r             = r;
    s_CheckDis      = ktInputLength::Conv(length);
    s_CheckWid      = ktInputLength::ConvSame(width);
    s_StartTouchWid = width;
    s_TouchJustFlag = needsNewTouch;
}

void ktTouchCheck_Stroke::ktSetCheckLineCommandStartTouchWid(int StartTouchWid)
{
    s_StartTouchWid       = StartTouchWid;
    s_TouchPointStartFlag = StartTouchWid >= 1;
}

void ktTouchCheck_Stroke::ktPointOffset(float OffsetX, float OffsetY, float OffsetZ)
{
    s_OffsetVec = {OffsetX, OffsetY, OffsetZ};
    s_x += int(OffsetX);
    s_y += int(OffsetY);
}

void ktTouchCheck_Stroke::ktSetLineCommandYaji(MG_LINE_PAT_NO YajiKindNo, Ref<MG_Line> YajiTask)
{
    // An unturned arrow points down the screen, and a turn about y takes it clockwise.
    const float turn = ktSysDef::KT_ROT_ONE * 3 / 4 + (ktSysDef::KT_ROT_ONE - s_r);

    s_YajiTask = YajiTask;
    if (!s_pModel) ktTouchCheck::SetCommandYaji(s_pCamera, YajiKindNo, YajiTask, float(s_x), float(s_y), turn);
    else if (s_pAfterModel) ktTouchCheck::SetCommandYaji_ModelRot(s_pCamera, YajiKindNo, YajiTask, s_pModel, s_pAfterModel, s_OffsetVec);
    else ktTouchCheck::SetCommandYaji_Model(YajiKindNo, YajiTask, s_pModel, turn, s_OffsetVec);
    YajiTask->EntryMultiNo(s_MultiNo);
}

void ktTouchCheck_Stroke::ktSetLineCommandYaji(Ref<MG_Line> YajiTask) { ktSetLineCommandYaji(YajiTask->GetPatternNo(), YajiTask); }

void ktTouchCheck_Stroke::ktSetLineCommandYaji_Object(Ref<Object> in_YajiParentObj, Template<> in_YajiPrefab)
{
    ktSetLineCommandYaji(makeArrow(in_YajiParentObj, in_YajiPrefab));
}

void ktTouchCheck_Stroke::ktCheckLineStop()
{
    s_TouchFlag      = false;
    s_YajiNotOutFlag = false;
    stop();
}

void ktTouchCheck_Stroke::ktCheckLineRestart()
{
    s_TouchFlag = false;
    restart();
}

void ktTouchCheck_Stroke::movePixels(const PictureMove& move)
{
    const vec2 start = glm::round(move({s_x, s_y}));
    s_x              = int(start.x);
    s_y              = int(start.y);
    s_LineCenter     = ktTouchCheck::wholePixels(move(s_LineCenter));
    s_PreTouch       = move(s_PreTouch);
    s_CheckDis       = move.length(s_CheckDis);
    s_CheckWid       = move.length(s_CheckWid);
}

void ktTouchCheck_Stroke::frame()
{
    followPicture();
    if (isNobodys()) return;
    if (isAnothersTurn()) {
        if (s_MoveFlag == LINE_MOVE_FLAG_JUST_RELEASE) s_MoveFlag = LINE_MOVE_FLAG_NO_TOUCH;
        return JustTouchReleaseFunc();
    }
    if (!mayJudge()) return;

    const TPData finger = reached();
    if (finger.m_bTouchOn) s_PreTouch = finger.m_vec3Touch;

    // Measured from a fixed point, a stroke has to lead out of the area in which it may begin.
    if (!s_TouchPointStartFlag) s_CheckDis = std::max(s_CheckDis, s_CheckWid + 1);

    if (s_TouchFlag) {
        s_MoveFlag = LINE_MOVE_FLAG_TOUCH_MOVE;
        return followStroke();
    }

    s_MoveFlag = LINE_MOVE_FLAG_NO_TOUCH;
    if ((!s_TouchJustFlag || ktInput::IsTpDatJust(s_UseTouchDataNo)) && isOnStart()) beginStroke();
}

bool ktTouchCheck_Stroke::isOnStart() const
{
    if (s_ModelSetFlag) return ktCommon::chkTPcell_Camera_Multi(s_pModel, s_pCamera, s_MultiNo, s_UseTouchDataNo);
    return ktTouchCheck::ktCheckTpPoint(s_UseTouchDataNo, s_x, s_y, s_StartTouchWid);
}

TPData ktTouchCheck_Stroke::reached() const
{
    const TPData held = ktInput::GetTpDat(s_UseTouchDataNo), edge = ktInput::GetTpDatJust(s_UseTouchDataNo);
    const bool   isLifted = !held.m_bTouchOn && edge.m_bTouchOn_Ended && edge.m_eStatus != TOUCH_STATE_DEF::CANCELED;
    return isLifted ? TPData{.m_bTouchOn = true, .m_vec3Touch = edge.m_vec3Touch} : held;
}

void ktTouchCheck_Stroke::beginStroke()
{
    s_MoveFlag   = LINE_MOVE_FLAG_JUST_TOUCH;
    s_TouchFlag  = true;
    s_LineCenter = s_TouchPointStartFlag ? ktTouchCheck::wholePixels(s_PreTouch) : vec2(s_x, s_y);
    tellArrow(INST_OUT_HALF);
}

void ktTouchCheck_Stroke::complete()
{
    s_MoveFlag = LINE_MOVE_FLAG_COMMAND;
    if (!s_YajiNotOutFlag) tellArrow(INST_OUT);
}

void ktTouchCheck_Stroke::JustTouchReleaseFunc()
{
    if (!s_TouchFlag) return;

    s_MoveFlag  = LINE_MOVE_FLAG_JUST_RELEASE;
    s_TouchFlag = false;
    tellArrow(INST_IN_WAIT);
}
