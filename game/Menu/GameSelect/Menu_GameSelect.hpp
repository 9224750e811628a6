// The kitchen in which the next step of a recipe is chosen (Menu_GameSelect.cpp), and the food and tools that wait in it from scene
// to scene (Menu_GameSelect_Load.cpp).
#pragma once
#include "engine/Component.hpp"
#include "game/core/ktFileIO_ASync.hpp"
#include "game/core/server/ktFileIO_Server.hpp"
#include "game/gameflow/Table/zefaRecipeTbl.hpp"

class Menu_GameSelect_Icon;
class ZefaMessageEx;
class ktMenu_Root;
class task_CellFade;
class task_Func;
class task_PrefabBuff;
class task_ServerError;
class zefaControl;
class zefaMGName;
enum class eCHARA_POSE_CATEGORY_DEF;
enum class eZEFACOMMENT;

class Menu_GameSelect : public Component {
public:
    // Times in 60ths of a second.
    static constexpr float FRAME_ZEFA_MESSAGE        = 60;     // from "all is here" to the icons
    static constexpr float FRAME_ANIM_CHG_ZEFA_START = 300;    // until Zefa stands at ease again
    static constexpr float FRAME_MGSTART_WAIT        = 150;    // she explains the game, unless a touch cuts her short
    static constexpr float FRAME_ZEFA_OUTWAIT        = 20;

    static constexpr vec3  VEC_SCA_DIFF{1};
    static constexpr float MG_SELECT_COLIDER_LEN = 10;

    // Given by the scene.
    Template<Menu_GameSelect_Icon> m_prefab_Menu_GameSelect_Icon;
    Ref<ktMenu_Root>               m_compMenuRoot;
    Ref<zefaMGName>                m_comp_zefaMGName;
    Template<>                     m_prefabError;
    Template<task_PrefabBuff>      m_prefab_DiffIcon;
    Ref<Object>                    m_objCounter;    // Zefa stands behind it; it waits below the screen

    float ZEFA_MESSAGE_X = 182, ZEFA_MESSAGE_Y = -20;
    vec3  VEC_POS_MGICON{0, -9, 0}, VEC_POS_DIFF{370, 264, 0};

    void created() override;
    void start() override;
    void frame() override;

    // ---- For other scenes

    static bool IsRecipeModel();    // the kitchen was entered from the recipe book

    // Camera, kitchen set and every item have come to rest. Mind: a yes also sets the mini-game's state to MG_SELECT_END.
    static bool Is_End();

    // The recipe book fetches the food of the chosen recipe before it leaves.
    static void                   LoadGameSelect();
    static KT_FILEIO_SERVER_STATE IsLoadGameSelect_End();    // NONE while it loads, then SUCCESS or ERROR

    // The package of the present mini-game. False: there is nothing to fetch.
    static bool                   LoadMGScene();
    static KT_FILEIO_SERVER_STATE IsLoadMGScene();    // as above
    static void                   SetLoadMGScene();

    // Lets go of what it keeps between scenes. bFullDestroy: the kitchen set and Zefa too; bFile_GameSelect: the recipe's files too.
    static void ReleaseAll(bool bFullDestroy = true, bool bFile_GameSelect = false);

    // ---- Food and tools. Mini-games go through Menu_GameSelect_Item.

    static void       LoadItem();    // the recipe's tools
    static bool       isLoad_Item() { return s_clsFileData_Array && !s_clsFileData_Array->empty(); }
    static Template<> GetLoadGameSelect(std::string_view strName);
    static Template<> GetResItem(std::string_view strName, bool bTool);

    static Ref<Object> EntryItem(const RECIPE_TBL& clsRecipeTbl);
    static Ref<Object> EntryItem(const RECIPE_TBL& clsRecipeTbl, vec3 vec3Pos, vec3 vec3Rot, vec3 vec3Sca);
    static Ref<Object> EntryItem_Tool(const RECIPE_TBL& clsRecipeTbl);
    static bool        EntryItem_SeChk(const RECIPE_TBL& clsRecipeTbl);    // these two are heard only when seen, and tell whether they were
    static bool        EntryItem_Tool_SeChk(const RECIPE_TBL& clsRecipeTbl);

    static Ref<Object> GetList_Entry(std::string_view strName);    // by its template's name or its own
    static void        SetItemLocator_MG(Ref<Object> objItem, RECIPE_LC_MG_DEF eLocatorNo);
    static void        DeleteItemLocator(Ref<Object> objItem);

    static void ReleaseItem();    // all of them
    static void ReleaseItem(Ref<Object> objItem);
    static void ReleaseItem_MG(RECIPE_LC_MG_DEF eLocatorNo);

private:
    friend class Menu_GameSelect_Item;

    enum : int {
        WAIT_ARRIVAL      = -3,
        WAIT_TOOLS        = -2,
        WAIT_ICONS        = -1,
        BEGIN             = 0,
        LEAVE_LAST_GAME   = 1,
        WAIT_AT_REST      = 2,
        WAIT_POSE         = 5,
        RESTED            = 6,
        OPEN_CURTAIN      = 7,
        WAIT_CURTAIN_OPEN = 8,
        WAIT_ITEMS        = 10,
        WAIT_GREETING     = 15,
        SAY_ALL_IS_HERE   = 16,
        ANNOUNCE_STEP     = 17,
        SHOW_ICONS        = 20,
        WAIT_BUTTONS      = 22,
        SHOW_NAME         = 23,
        WAIT_DIFFICULTY   = 30,
        SELECT            = 31,
        FETCH_GAME        = 50,
        WAIT_PACKAGE      = 51,
        INTRODUCE_GAME    = 55,
        SHOW_ERROR        = 70,
        WAIT_ERROR        = 71,
        WAIT_INTRO_OPEN   = 80,
        EXPLAIN           = 81,
        WAIT_ALL_GONE     = 82,
        START_GAME        = 99,
        DONE              = 100,
        CLOSE_CURTAIN     = 900,
        WAIT_CURTAIN_SHUT = 901,
        BACK_TO_BOOK      = 999,
    };

    static bool        is_End();
    static Template<>  loadItemFile(std::string_view strPath);
    static Ref<Object> makeItem(Template<> objPrefab, std::string_view strName);
    static Ref<Object> entryItemCom(const RECIPE_TBL& clsRecipeTbl, bool bTool);
    static void        releaseOtherStepsItems();

    Routine entryItem_ASync();
    void    entryNextFood();

    void begin();
    void endGreeting();
    void sayAllIsHere();
    void announceStep();
    void showName();
    void select();
    void takeStep(int iStepNo);
    void waitForPackage();
    void introduceGame();
    void endError();
    void explain();
    void startGame();

    void setFirstPose();
    void setZefaAnim(eCHARA_POSE_CATEGORY_DEF eCategory);
    void setZefaMessage(bool bFirst);
    void setZefaMess_MG();
    void say(eZEFACOMMENT eComment, bool bStaysOpen);
    bool isBubbleBusy() const;
    bool isBubbleGone() const;
    void releasePoseTimer();
    void entryDiff();
    bool isDiffAnimEnd() const;
    void setDiffAnimOut();

    eZEFACOMMENT stepComment() const;

    static inline List<Ref<Object>>      s_listItem_Entry;
    static inline LoadedList<Template<>> s_clsFileData_Array;               // tools
    static inline List<Template<>>       s_clsFileDataItem_Array;           // food from our own content
    static inline ServerResults          s_clsFileAssetBundleItem_Array;    // food from packages
    static inline ServerResults          s_clsFileAssetBundleMG_Array;

    int   m_sProc     = WAIT_ARRIVAL;
    float m_fFrame    = 0;
    int   m_iSelectNo = -1;
    bool  m_bPractice = false, m_bCombiMode = false, m_bMGRetry = false, m_bEntryItem_ASync = false;

    Ref<zefaControl>          m_compZefaControl;
    Ref<ZefaMessageEx>        m_clsZefaMessageEx;
    Ref<task_Func>            m_compTaskFunc;
    Ref<Menu_GameSelect_Icon> m_compSelectIcon;
    Template<>                m_fileError;
    Ref<task_ServerError>     m_compError;
    Ref<Object>               m_objDiffIcon;
    Ref<task_CellFade>        m_compCellFade_Diff;
};
