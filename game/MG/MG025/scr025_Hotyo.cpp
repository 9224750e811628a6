/*
 * Moves the knife and the hand through the same hop in, chop and way out, with the knife adding
 * its rocking, its taps and its guide line through pose, landed and left. Taps are noted in frame
 * and stay noted until Get_Touch collects them. The knife's start must have run before any of
 * this, as it fetches the camera and the line that the other methods use unchecked.
 */
#include "game/MG/MG025/scr025_Hotyo.hpp"
#include "game/Common/Yaji/MG_Line.hpp"
#include "game/Common/tool/MG_IngredMove.hpp"
#include "game/Common/tool/tool_hotyo_01.hpp"
#include "game/MG/Common/MG_Main.hpp"
#include "game/input/ktCommon.hpp"
#include "game/model/ktModel_CameraMain.hpp"
#include "game/tasks/Counting.hpp"

CONTENT(scr025_Tool, CHOP_FRAME, MOVE_ROT_MAX, MOVE_COUNT_MAX, MOVE_WIDTH);
CONTENT(scr025_Hotyo, inherited<scr025_Tool>, CHOP_ROT_CUT);
CONTENT(scr025_Hand, inherited<scr025_Tool>);

// ---- What both do

void scr025_Tool::Set_Start()
{
    object->setActive(true);
    act(func_Start(MG_IngredMove::Entry(object, eINGRED_MOVE_MODE::IN, {}, MOVE_WIDTH)));
}

void scr025_Tool::Set_Chop() { act(func_Chop()); }

void scr025_Tool::Set_Out()
{
    MG_IngredMove::Entry(object, eINGRED_MOVE_MODE::OUT_Z)->SetAutoKill();
    left();
}

Routine scr025_Tool::func_Start(Ref<MG_IngredMove> hop)
{
    co_await until([hop] { return hop->Get_End(); });
    hop->Release();
    landed();
}

Routine scr025_Tool::func_Chop()
{
    for (float count = 0; !countTo(count, CHOP_FRAME); co_await nextFrame()) pose(count / CHOP_FRAME);
    // The loop ends without showing the last pose. The count goes up only afterwards: pose(1)
    // after n chops and pose(0) after n + 1 give the same sweep angle, so the next chop starts
    // without a jump.
    pose(1);
    ++m_fMoveCount;
}

void scr025_Tool::pose(float chop) { object->angles.y = MOVE_ROT_MAX * fullWave((m_fMoveCount + chop) / MOVE_COUNT_MAX); }

// ---- The knife

void scr025_Hotyo::start()
{
    MAIN_CAMERA       = ktModel_CameraMain::Get_clsCamera();
    m_objLocaterHotyo = tool_hotyo_01::Get_Locater(object).front();
    m_scrMGLine       = MG_Line::EntryWithObject(object->parent(), MG_Line::Load(MG_LINE_PAT_TOUCH));
    pose(0);
}

void scr025_Hotyo::frame()
{
    // Taps before play starts are not noted, so they can't set off a chop later.
    if (MG_Main::isPlaying() && ktCommon::chkTPcellJust_Camera(object, MAIN_CAMERA)) m_bTouch = true;
}

bool scr025_Hotyo::Get_Touch()
{
    // Reading the tap also clears it, so several taps during one chop lead to a single further
    // chop.
    if (!std::exchange(m_bTouch, false)) return false;

    m_scrMGLine->Change(INST_OUT_IN_WAIT);    // whoever chops needs no advice
    return true;
}

void scr025_Hotyo::landed() { m_scrMGLine->Line_MdlFollow(m_objLocaterHotyo, MG_LINE_PAT_TOUCH); }

void scr025_Hotyo::left() { m_scrMGLine->Change(INST_OUT); }

void scr025_Hotyo::pose(float chop)
{
    scr025_Tool::pose(chop);
    // The blade stands at CHOP_ROT_CUT at both ends of a chop and at 0 in the middle, when it is
    // down on the board.
    object->angles.z = CHOP_ROT_CUT * (1 - halfWave(chop));
}
