// The game's way to the save record: its sizes, counters, coins and settings. Results of recipes go through zefaGameInfo.
#pragma once
#include "game/core/ktSaveData.hpp"
#include "game/gameflow/zefaGameDef.hpp"

struct zefaSaveData {
    static constexpr int RECIPE_SECRETMAX    = 87;
    static constexpr int COMBI_RECIPE_MAX    = RECIPE_SECRETMAX * RECIPE_SECRETMAX / 2;
    static constexpr int CHALLENGE_SECRETMAX = 16;

    // Bits for each entry, and bytes of the list where entries share them.
    static constexpr int SAVE_RECIPE_OPEN_BIT       = 8;
    static constexpr int SAVE_RECIPE_RESULT_BIT     = 8;
    static constexpr int SAVE_RECIPE_PAPARESULT_BIT = 2;
    static constexpr int SAVE_RECIPE_PAPARESULT_MAX = RECIPE_SECRETMAX * SAVE_RECIPE_PAPARESULT_BIT / 8 + 1;
    static constexpr int SAVE_COMBI_RESULT_BIT      = 8;
    static constexpr int SAVE_COMBI_PAPARESULT_BIT  = 2;
    static constexpr int SAVE_COMBI_PAPARESULT_MAX  = COMBI_RECIPE_MAX * SAVE_COMBI_PAPARESULT_BIT / 8 + 1;
    static constexpr int SAVE_DIFF_BIT              = 1;
    static constexpr int SAVE_DIFF_RECIPE_MAX       = RECIPE_SECRETMAX * SAVE_DIFF_BIT / 8 + 1;
    static constexpr int SAVE_DIFF_COMBI_MAX        = COMBI_RECIPE_MAX * SAVE_DIFF_BIT / 8 + 1;

    static inline int m_iSaveDataSize = 0;    // characters of the text that was last read
    static int        getZefaSAVEdata_Size() { return m_iSaveDataSize; }
    static void       setZefaSAVEdata_Size(int iSize) { m_iSaveDataSize = iSize; }

    static ZEFA_SAVE_DATA& getZefaSAVEdata() { return ktSaveData::getZefaSAVEdata(); }
    static void            setZefaSAVEdata(const ZEFA_SAVE_DATA& clsSaveData) { ktSaveData::setZefaSAVEdata(clsSaveData); }

    static void InitZefaSAVEdata();     // a new player's record
    static void clearZefaSAVEdata();    // one with nothing but zeros in its lists
    static int  firstCardLoad();        // 0: a stored record was found; 1: this is the first start
    static int  memCardChkWrite();      // 0: it is stored; 1: that failed
    static void storeNow();             // for what the player was just given; when it fails, the next full change tries again
    static void Save_Jisseki();         // tells the games service how far the achievements are

    // ---- Play counters. Each stops at its last achievement, and leaves a notice of its new value with _MenuSystem.

    static void ADD_SAVE_PLAY_RECIPETYPE();
    static void ADD_SAVE_PLAY_RECIPEGOLD();
    static void ADD_SAVE_PLAY_RECIPEMAKE();
    static void ADD_SAVE_PLAY_COMBITYPE();
    static void ADD_SAVE_PLAY_PAPAGOCHISOU();    // stores at once
    static int  GET_SAVE_PLAY_RECIPETYPE();
    static int  GET_SAVE_PLAY_RECIPEGOLD();
    static int  GET_SAVE_PLAY_RECIPEMAKE();
    static int  GET_SAVE_PLAY_COMBITYPE();
    static int  GET_SAVE_PLAY_PAPAGOCHISOU();
    static int  GET_SAVE_PLAY_HAKKENCLEAR() { return GET_SAVE_PLAY_PAPAGOCHISOU(); }

    // The customer's gauge; true when this verdict has filled it, which earns a coin. Books and stores both at once.
    static bool ADD_SAVE_PLAY_PAPARESULT_CNT(RESULT_PAPA eResultPapa);
    static int  GET_SAVE_PLAY_PAPARESULT_CNT();

    // ---- Coins. Those given and taken are stored at once.

    static void ADD_SAVE_PLAY_ZEFACOIN(int iCount = 1);
    static void SUB_SAVE_PLAY_ZEFACOIN();
    static void SET_SAVE_PLAY_ZEFACOIN(int iCount);
    static int  GET_SAVE_PLAY_ZEFACOIN();
    static void CLR_SAVE_PLAY_ZEFACOIN() { SET_SAVE_PLAY_ZEFACOIN(0); }

    // ---- Settings

    static void          SET_SAVE_LANGUAGE(LANGUAGE_CODE eLanguage);
    static LANGUAGE_CODE GET_SAVE_LANGUAGE();    // MAX: none was chosen yet

    static void SET_SAVE_VERSION_JSON(int iVersion);    // the news that the player has seen
    static int  GET_SAVE_VERSION_JSON();

    static void SET_SAVE_GOOGLE_LOGIN(bool bLogin) { ktSaveData::SET_SAVE_GOOGLE_LOGIN(bLogin); }
    static bool GET_SAVE_GOOGLE_LOGIN() { return ktSaveData::GET_SAVE_GOOGLE_LOGIN(); }

    static void                  SET_SAVE_LOGINBONUS(const LOGINBONUS_SECRET_TBL& clsLoginBonus);
    static LOGINBONUS_SECRET_TBL GET_SAVE_LOGINBONUS();

    static void        SET_SAVE_MGRANK(MG_RANK_DEF eMGRank);
    static MG_RANK_DEF GET_SAVE_MGRANK();
};

// The colour that the player has chosen for each tool.
struct zefaUseItem {
    static void MakeSaveBuff();
};
