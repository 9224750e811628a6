// The mini-games that are played for a record, a coin a try. After one of them its panel is open again at once.
#pragma once
#include "engine/Component.hpp"
#include "engine/look/Sprite.hpp"
#include "game/Menu/Common/MenuScene.hpp"

class ktFontText;
class task_ChallengeMGDisp;
class task_Download;
class task_SpriteButton;

// What comes before and after these, the curtain, is MenuScene's.
enum class MOVE_SELECT_CHALLENGE { BUTTON_CHECK = 2, LEADER_BOARD_DISP, LEADER_BOARD_DISP_WAIT, MG_DISP_WAIT, GAME_START };

class MENU_SelectChallenge : public MenuScene {
public:
    static constexpr float HART_EFFECT_WAIT_CNT = 60;    // 60ths of a second from paying to the curtain
    static constexpr float P_Y_2D_MG_DISPMAIN = -27, P_Z_2D_MG_DISPMAIN = -20;
    static constexpr vec3  LEADER_BUTTON_POS{-48, -48, 100};

    enum : int { LEADER = 0, ROW = 1 };    // in p_ButtonTask; the table's rows follow one another

    // Given by the scene.
    Template<>            p_ButtonData;
    Template<>            p_LockButtonData;                // for a game that is not built yet
    List<Ref<Object>>     s_ButtonPosObj, p_IconPosObj;    // by row
    Template<>            p_objMGIconBase;
    List<Ref<ktFontText>> p_FontTask;    // the title
    Template<>            p_LeaderData;
    Ref<Object>           p_Anchor_TopRight;
    Template<>            p_MGDispData;
    Ref<Object>           p_IconObj;    // sways, if there is one
    Template<>            m_prefabLoading, m_prefabError;

    List<Ref<task_SpriteButton>> p_ButtonTask;

    void created() override;
    void start() override;

private:
    using enum MOVE_SELECT_CHALLENGE;
    enum : int { WAIT_DOWNLOAD = 61, WAIT_ERROR = 72, WAIT_COIN = 80 };    // of GAME_START

    void opened() override;
    void SetTouch(bool bOn) override;
    void choose() override;
    void closed() override;

    void entryRow(int row);
    void entryLeader();
    void chooseRow();
    void openPanel(int row);
    void watchPanel();
    void showLeaders();
    void beginGameStart();
    void gameStart();
    void pay();
    void SetPushFunc(MENUCHOICE_MODE eNextScene) { leave(MENUCHOICE_MODE::CHALLENGE, eNextScene); }

    MOVE_SELECT_CHALLENGE     s_MoveFlag = BUTTON_CHECK, s_ReturnMove = BUTTON_CHECK;    // the second: after the leaderboards
    int                       m_iProc = WAIT_DOWNLOAD;
    int                       s_TblNo = -1;    // the row of the open panel
    float                     s_Cnt   = 0;
    List<Sprite>              s_GameIconData;
    Ref<task_ChallengeMGDisp> s_DispTask;
    Ref<task_Download>        m_compDownload;
};
