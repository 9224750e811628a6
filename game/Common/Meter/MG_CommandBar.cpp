/*
 * Keeps the list of a pot's orders and the little state that they share: which one is due, which
 * comes next, and whether one was missed. The game appends orders and reports them as done or
 * missed; the icons, which run themselves, read and write activeCmd and currentStat here. frame()
 * also sets the pace, since the icons count their way by GetTravelled(). Fading out takes several
 * frames: zefaFadeOutCmdIcon() starts it, and frame() notes when the last icon has ended.
 */
#include "game/Common/Meter/MG_CommandBar.hpp"
#include "engine/movement/Tween.hpp"
#include "game/Common/Meter/MG_CommandIcon.hpp"
#include "game/core/ktDebug.hpp"
#include "game/tasks/task_ModelCircleJump.hpp"
#include <algorithm>

CONTENT(MG_CommandBar, m_resIconCommand_Base, m_resIconCommand_FireMin, m_resIconCommand_FireNor, m_resIconCommand_FireMax,
        m_resIconCommand_Stir, m_resIconCommand_Enter, m_resIconCommand_End, pBase, pPoint, pLocator);

Ref<Object> MG_CommandBar::Entry(Template<> res, float x, float y, float z)
{
    if (!res) {
        ktDebug::Warning("MG_CommandBar.Entry( ) template is null!!!");
        return {};
    }
    const auto bar     = copyAt(res->need<MG_CommandBar>(), {x, y, z}, {});
    // nextCmd starts at 0, so the first order must get number 0 for zefaSetNext2ActiveCmd() to
    // find it.
    bar->lastAppendCmd = LAST_APPEND_NONE;
    return bar->object;
}

void MG_CommandBar::SetApp() { task_ModelCircleJump::Entry(object, c_vec3Pos_App, 0, c_fFrm_App, eCIRCLE_JUMP_DIR_U_Y, true); }

Template<> MG_CommandBar::pictureOf(int icon) const
{
    switch (icon) {
    case eZEFA_CMD_ICON_FIRE_MIN: return m_resIconCommand_FireMin;
    case eZEFA_CMD_ICON_FIRE_NORMAL: return m_resIconCommand_FireNor;
    case eZEFA_CMD_ICON_FIRE_MAX: return m_resIconCommand_FireMax;
    case eZEFA_CMD_ICON_STIR: return m_resIconCommand_Stir;
    case eZEFA_CMD_ICON_ENTER: return m_resIconCommand_Enter;
    case eZEFA_CMD_ICON_END: return m_resIconCommand_End;
    default: return {};
    }
}

int MG_CommandBar::zefaSetCmdBarCommand(int icon, int wait, int move, float frm)
{
    // Numbers run from 0 to 19: with 19 given out, 19 + 1 >= 20 refuses the next. A refusal
    // changes nothing, so the numbers have no gaps.
    if (lastAppendCmd + 1 >= MAX_CMD_ICON || !pictureOf(icon)) {
        ktDebug::Warning("command {} of kind {} cannot be appended!", lastAppendCmd + 1, icon);
        return ACTIVE_NONE;
    }
    // Counted up before the icon is made, because MG_CommandIcon::Entry() reads this number as its
    // own.
    ++lastAppendCmd;
    pIcon[lastAppendCmd] = MG_CommandIcon::Entry(m_resIconCommand_Base, pictureOf(icon), pLocator, pPoint, icon, wait, move, frm);
    return lastAppendCmd;
}

void MG_CommandBar::zefaSetCurrentCmdOK()
{
    // With nothing active, -1 becomes a huge size_t in iconNo() and gives no icon; the call below
    // then warns.
    if (const auto icon = iconNo(activeCmd)) icon->SetOk(true);
    zefaSetCurrentCmdNG();
}

// The icon is not told: it shows its miss by itself.
void MG_CommandBar::zefaSetCurrentCmdNG()
{
    if (activeCmd == ACTIVE_NONE) return ktDebug::Warning("no active command!\n");
    nextCmd = std::exchange(activeCmd, ACTIVE_NONE) + 1;
}

// Only the mark of the miss is cleared here. activeCmd stays until zefaSetCurrentCmdNG() is
// called.
bool MG_CommandBar::zefaGetCurrentCmdNG() { return std::exchange(currentStat, CURRENT_STAT_NONE) != CURRENT_STAT_NONE; }

void MG_CommandBar::zefaSetNext2ActiveCmd(int next)
{
    const auto icon = iconNo(next);
    if (!icon) return ktDebug::Warning("no next command!\n");
    if (icon->GetIconDef() == eZEFA_CMD_ICON_END) return ktDebug::Warning("next is end command!\n");

    activeCmd = next;
    nextCmd   = next + 1;
    icon->SetActive(true);
}

// An order that arrives while another is due is passed over, even the last one.
bool MG_CommandBar::IsExhausted() const
{
    // A bar without a last icon counts as exhausted. The comparison relies on the order of the
    // icon's states: those from CMD_ICON_STAT_EXECUTE on must come after the arrival.
    const auto last = iconNo(lastAppendCmd);
    return activeCmd == ACTIVE_NONE && (!last || last->GetStat() >= MG_CommandIcon::CMD_ICON_STAT_EXECUTE);
}

void MG_CommandBar::tellAll(void (MG_CommandIcon::*set)(bool), bool flag)
{
    for (const Ref<MG_CommandIcon>& icon : pIcon)
        if (icon) (*icon.*set)(flag);
}

void MG_CommandBar::zefaSetExecSoundCmd(bool se) { tellAll(&MG_CommandIcon::SetExecSe, se); }
void MG_CommandBar::zefaStopCmdIcon() { tellAll(&MG_CommandIcon::SetStop, true); }

void MG_CommandBar::zefaFadeOutCmdIcon()
{
    fadeTreeTo(pBase, 0, OUT_TIME, Ease::LINEAR);
    fadeTreeTo(pPoint, 0, OUT_TIME, Ease::LINEAR);
    tellAll(&MG_CommandIcon::SetFade, true);
    Stat = CMD_METER_STAT_WAIT_FADE;
}

void MG_CommandBar::frame()
{
    const auto isArriving = [](const Ref<MG_CommandIcon>& icon) {
        return icon && icon->GetStat() == MG_CommandIcon::CMD_ICON_STAT_WAIT_EXECUTE;
    };
    // Hurry holds only while no order is due or in its last stretch. With m_fHurry = 3 a frame
    // then counts as three, otherwise as one.
    const bool isFree = activeCmd == ACTIVE_NONE && std::ranges::none_of(pIcon, isArriving);
    m_fTravelled      = ktSysDef::ktCOUNT_UP() * (isFree ? m_fHurry : 1);

    // Empty places count as ended, or a bar with fewer than 20 orders would never finish fading.
    const auto hasEnded = [](const Ref<MG_CommandIcon>& icon) { return !icon || icon->GetStat() == MG_CommandIcon::CMD_ICON_STAT_END; };
    if (Stat == CMD_METER_STAT_WAIT_FADE && std::ranges::all_of(pIcon, hasEnded)) Stat = CMD_METER_STAT_ALL_FADE;
}
