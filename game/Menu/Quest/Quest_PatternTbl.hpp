// The sets of quests that the guest wishes for, and how far the player has come with them. idx is one of the present set's three quests.
#pragma once
#include "game/core/eZEFA_TEXT.hpp"

// Kinds: 1 cook, 2 serve the customer, 3 cook a pair, 4 earn stars.
struct QUEST_INFO {
    int m_iCategory = 0;
    int m_iLevel    = 0;

    int GetCategory() const { return m_iCategory; }
    int GetLevel() const { return m_iLevel; }
};

struct QUEST_TBL {
    QUEST_INFO m_clsInfos[3];

    const QUEST_INFO& GetInfo(int idx) const { return m_clsInfos[idx]; }
};

// What a kind and level asks for.
struct QUEST_INFO_DETAIL {
    int        m_iCategory  = 0;
    int        m_iLevel     = 0;
    eZEFA_TEXT m_eText      = eZEFA_TEXT::MAX;
    int        m_iPlayNum   = 0;
    int        m_iUseRecipe = 0;    // 0: any recipe, 1: a chosen one, 2: a chosen pair

    int GetCategory() const { return m_iCategory; }
    int GetLevel() const { return m_iLevel; }
};

struct QUEST_PRESENT_TBL {
    int m_iIsGetRecipe = 0;    // 0: the present is a tool's colour
    int m_iNeedPackNum = 0;    // open packs before the set is offered
};

struct Quest_PatternTbl {
    enum Kind : int { COOK = 1, SERVE, PAIR, STARS };
    enum UseRecipe : int { ANY_RECIPE, ONE_RECIPE, TWO_RECIPES };

    static constexpr int c_iQuestInfoMax = 3;     // quests in a set
    static constexpr int c_iQuestSetMax  = 48;    // as the present set: all are done

    // ---- The tables

    static const QUEST_INFO* GetQuestInfo(int no, int sub);         // none where there is no such quest
    static QUEST_INFO_DETAIL GetDetail(int category, int level);    // an unknown one asks for nothing
    static QUEST_PRESENT_TBL GetQuestPresentTbl(int idx);           // of a set

    // ---- The save record. Nothing here stores it.

    static void MakeSaveBuff();       // a new record: no set was offered yet
    static void SetFullOpenData();    // for testing: all sets are done

    static int  GetSaveNowQuest();    // -1: none yet
    static void SetSaveNowQuest(int para);

    static int  GetSaveIsOrder();    // 1: the player has accepted the set
    static void SetSaveIsOrder(int para);
    static void InitSaveIsOrder() { SetSaveIsOrder(0); }

    static int  GetSaveClearCnt(int idx);
    static void SetSaveClearCnt(int idx, int para);
    static void InitSaveClearCnt(int idx) { SetSaveClearCnt(idx, 0); }

    static int  GetSaveSelectRecipeMain(int idx);    // -1: the quest names none
    static void SetSaveSelectRecipeMain(int idx, int para);
    static void InitSaveSelectRecipeMain(int idx) { SetSaveSelectRecipeMain(idx, -1); }

    static int  GetSaveSelectRecipeSub(int idx);
    static void SetSaveSelectRecipeSub(int idx, int para);
    static void InitSaveSelectRecipeSub(int idx) { SetSaveSelectRecipeSub(idx, -1); }

    // ---- The rules

    static bool IsUpdateOK();    // may the next set be offered? Then it is the present one; the caller resets its counts
    static bool IsClear(int idx);
    static bool IsClear();    // the whole set, or all sets
    static bool IsNeedCheck();
    static bool IsQuestLimitter();    // the board is not to be offered

    static bool CheckClear(int idx);    // counts the last play if it is what the quest asks for
    static bool CheckCategory01(int idx, int lv);
    static bool CheckCategory02(int idx, int lv);
    static bool CheckCategory03(int idx, int lv);
    static bool CheckCategory04(int idx, int lv);
    static void ClearTempRecipeParameter();    // forgets the last play
};
