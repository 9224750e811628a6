// A food or tool that waits in the kitchen. A mini-game claims it: it flies to the game's own model, which then takes its place.
// After the game a tool is back where it stood and a food is gone; after a retry both are back.
//
//     m_resItem = Menu_GameSelect_Item::LoadObjItem(_Vexa_Folder::MGSELECT_ITEM + name);    // while loading; may well be none
//     m_objItem = Menu_GameSelect_Item::EntryObjItem(name, 1, m_resItem);                   // while setting up
//     Menu_GameSelect_Item::SetObjItem_Start(m_objItem, 0, m_objBowl);                      // hidden until the item has landed
//     Menu_GameSelect_Item::RunObjItem(m_objItem, place, angles, scale);                    // in the world
//     if (Menu_GameSelect_Item::IsObjItem_End(m_objItem)) ...                               // before play
//
// What the kitchen does not hold is made from its template. In a challenge all of this does nothing.
#pragma once
#include "engine/Component.hpp"
#include "game/gameflow/Table/zefaRecipeTbl.hpp"

class Renderer;
class task_Bofun;
class task_ModelCircleJump;
struct MENU_GAMESELECT_LOCATOR;

class Menu_GameSelect_Item : public Component {
public:
    // Times in 60ths of a second.
    static constexpr float FRAME_MOVE         = 60;
    static constexpr float FRAME_MOVE_SKIP    = 1;
    static constexpr float FRAME_ANIM_ITEM_IN = 3;
    static constexpr float JUMP_Y             = 20;
    static constexpr float ITEM_JUMP_SKIP_LEN = 1;    // nearer than this it does not fly

    // The mini-game's models that it stands for. A scene may hold a copy of an item with these set, just where the item is to land.
    List<Ref<Object>> m_objItem_MG_Array;
    Ref<Object>       m_objItem_MG_End;

    // ---- For mini-games. An item that is none is passed over, and has ended.

    static Template<>  LoadObjItem(std::string_view strFileName);
    static Ref<Object> EntryObjItem(std::string_view strName, int iObjItemMax, Ref<Object> objPrefab);
    static void        SetObjItem_Start(Ref<Object> objItem, int iIndex, Ref<Object> objModel);
    static void        SetObjItem_End(Ref<Object> objItem, Ref<Object> objModel);
    static void        RunObjItem(Ref<Object> objItem, vec3 vec3Pos, vec3 vec3Rot, vec3 vec3Sca);
    static bool        IsObjItem_End(Ref<Object> objItem);

    // ---- For the kitchen

    void        Init(GAME_NO_DEF eGameNo, int sGameParaNo, bool bTypeTool);
    GAME_NO_DEF GetGameNo() const { return m_eGameNo; }
    int         GetGameParaNo() const { return m_sGameParaNo; }
    bool        IsTypeTool() const { return m_bTypeTool; }
    bool        IsTouch(GAME_NO_DEF eGameNo, int sGameParaNo) const { return m_eGameNo == eGameNo && m_sGameParaNo == sGameParaNo; }

    bool            Is_End() const { return m_sProc == IDLE || m_sProc >= WAIT_GAME_END; }    // it is not on its way into a game
    void            SetJump(const MENU_GAMESELECT_LOCATOR& clsLocator);
    void            SetStay() { m_sProc = SETTLE; }
    void            ReleaseItem() { m_sProc = REMOVE; }
    void            dispChange();    // shows the game's models
    Ref<task_Bofun> pop(bool bKill);

    void SetTouchOff(bool bProcOff) { m_bProcOff = bProcOff; }
    bool IsTouchOff() const { return m_bProcOff; }

    void             SetLocator_MG(RECIPE_LC_MG_DEF eLocatorNo) { m_eLocatorNo_Item = eLocatorNo; }    // the place that it holds
    RECIPE_LC_MG_DEF GetLocator_MG() const { return m_eLocatorNo_Item; }
    void SetLocator_MG_IN_LCNN(RECIPE_LC_MG_DEF eLocatorNo) { m_eLocatorNo_Item_IN_LCNN = eLocatorNo; }    // where it is shown instead
    RECIPE_LC_MG_DEF GetLocator_MG_IN_LCNN() const { return m_eLocatorNo_Item_IN_LCNN; }

    void created() override;
    void frame() override;
    void destroyed() override;

private:
    enum : int {
        IDLE             = 0,
        WAIT_POPS        = 10,
        FLY              = 11,
        SHOW_MODELS      = 12,
        HIDE_ITSELF      = 13,
        WAIT_GAME_END    = 20,
        WAIT_RESULT_LEFT = 30,
        SETTLE           = 70,
        REMOVE           = 99,
        GONE             = 100,
    };

    void appear(vec3 vec3Sca);
    void prepareFlight(vec3 vec3Pos, vec3 vec3Rot, vec3 vec3Sca);
    void waitForPops();
    void endPop();
    void showItself();
    bool staysPut() const;
    void startFlight();
    bool hasLanded() const;
    void releaseFlight();
    void hideItself();
    void leaveGame();

    static inline int s_iMakeItem = 0;    // made items that still pop: all take off together

    int         m_sProc = IDLE, m_sCnt = 0;
    GAME_NO_DEF m_eGameNo     = GAME_NO_DEF::NONE;
    int         m_sGameParaNo = 0;
    bool        m_bTypeTool = false, m_bProcOff = false;
    bool        m_bMakeOn        = false;    // by this mini-game, not by the kitchen
    bool        m_bStartItemSkip = false;    // it grows by itself: the flight leaves its size alone
    bool        m_bPopping       = false;

    RECIPE_LC_MG_DEF m_eLocatorNo_Item = RECIPE_LC_MG_DEF::NONE, m_eLocatorNo_Item_IN_LCNN = RECIPE_LC_MG_DEF::NONE;

    vec3                      m_vec3Pos_Jump{0}, m_vec3Rot_Jump{0}, m_vec3Sca_Jump{1};
    List<Ref<Object>>         s_listItem_MG;     // the game's models, until they are shown
    List<Ref<Renderer>>       m_listHidden;      // its own shapes, while the game is played
    List<Ref<Renderer>>       m_listStarting;    // those of the game's models, until they have had their first frame
    Ref<task_ModelCircleJump> m_compCircleJump;
    Ref<task_Bofun>           m_compBofun;
};
