// The time line of a pot: orders travel along it to a ring, and each must be carried out while its tail slides past.
// The game appends them all at the beginning. Then it asks in every frame which one is due, and whether one was missed.
#pragma once
#include "engine/Component.hpp"
#include "game/core/ktSysDef.hpp"
#include <array>

class MG_CommandIcon;

class MG_CommandBar : public Component {
public:
    enum : int {
        eZEFA_CMD_ICON_FIRE_MIN,
        eZEFA_CMD_ICON_FIRE_NORMAL,
        eZEFA_CMD_ICON_FIRE_MAX,
        eZEFA_CMD_ICON_STIR,
        eZEFA_CMD_ICON_ENTER,
        eZEFA_CMD_ICON_END,
        eZEFA_CMD_ICON_MAX
    };
    enum : int { CURRENT_STAT_NONE, CURRENT_STAT_ERROR };

    static constexpr int   ACTIVE_NONE = -1, LAST_APPEND_NONE = -1;
    static constexpr int   MAX_CMD_ICON = 20;
    static constexpr float OUT_TIME     = 4;    // seconds
    static constexpr vec3  c_vec3Pos_App{0, 295, 0};
    static constexpr float c_fFrm_App = ktSysDef::_FPS_UPDATE * 0.2f;

    // Given by the template.
    Template<>  m_resIconCommand_Base;
    Template<>  m_resIconCommand_FireMin, m_resIconCommand_FireNor, m_resIconCommand_FireMax;
    Template<>  m_resIconCommand_Stir, m_resIconCommand_Enter, m_resIconCommand_End;
    Ref<Object> pBase, pPoint, pLocator;

    // Its first command is number 0; that of a plain copy of the template is number 1.
    static Ref<Object> Entry(Template<> res, float x, float y, float z);
    void               SetApp();    // slides to its place

    // In 60ths of a second: until it comes in, for its way (and 24 more), and to carry it out. Gives its number; ACTIVE_NONE when full.
    int zefaSetCmdBarCommand(int icon, int wait, int move, float frm);

    int  zefaGetNowCmdBarCommandNo() const { return activeCmd; }
    int  zefaGetLastCmdBarCommandNo() const { return lastAppendCmd; }
    void zefaSetCurrentCmdOK();
    void zefaSetCurrentCmdNG();
    bool zefaGetCurrentCmdNG();    // tells each miss once; until then all that travels stands still
    void zefaSetNext2ActiveCmd(int next);
    void zefaSetNext2ActiveCmd() { zefaSetNext2ActiveCmd(nextCmd); }

    bool IsExhausted() const;    // nothing is due, and nothing comes any more

    // While nothing is due, all that travels comes so many times faster, up to the next order's last stretch.
    void SetHurry(float in_fHurry) { m_fHurry = in_fHurry; }

    void zefaStopCmdIcon();
    void zefaFadeOutCmdIcon();
    bool IsFadeOutCmdIcon() const { return Stat == CMD_METER_STAT_ALL_FADE; }

    // For the commands that are there by now. Only their arrival has sounds.
    void zefaSetExecSoundCmd(bool se);
    void zefaSetOKSoundCmd(bool) {}
    void zefaSetNgSoundCmd(bool) {}
    void zefaSetTimerSoundCmd(bool) {}
    void zefaSetEnterSoundCmd(bool) {}

    // For the icons.
    void  SetActiveCommand(int in_iCmd) { activeCmd = in_iCmd; }
    int   GetActiveCommand() const { return activeCmd; }
    void  SetCurrentState(int in_iCurrentState) { currentStat = in_iCurrentState; }
    int   GetCurrentState() const { return currentStat; }
    int   GetLastAppendCmd() const { return lastAppendCmd; }
    float GetTravelled() const { return m_fTravelled; }    // frames of the way, in this one

    void frame() override;

private:
    enum : int { CMD_METER_STAT_EXECUTE = 0, CMD_METER_STAT_WAIT_FADE = 1, CMD_METER_STAT_ALL_FADE = 3 };

    Template<>          pictureOf(int icon) const;
    Ref<MG_CommandIcon> iconNo(int no) const { return size_t(no) < pIcon.size() ? pIcon[no] : Ref<MG_CommandIcon>(); }
    void                tellAll(void (MG_CommandIcon::*set)(bool), bool flag);

    std::array<Ref<MG_CommandIcon>, MAX_CMD_ICON> pIcon;

    int Stat      = CMD_METER_STAT_EXECUTE;
    int activeCmd = ACTIVE_NONE, nextCmd = 0, lastAppendCmd = 0;
    int currentStat = CURRENT_STAT_NONE;

    float m_fHurry = 1, m_fTravelled = 0;
};
