// Everything that outlives a restart. zefaSaveData fills the lists and gives access; ktCard stores the record.
#pragma once
#include "engine/Component.hpp"
#include "game/core/ktLanguageBinding.hpp"
#include <cstdint>
#include <string>

// By recipe number.
struct RECIPE_SECRET_TBL {
    List<uint8_t> m_ucOpen_Array;          // 0: closed; else the running number in which it was opened
    List<uint8_t> m_ucResult_Array;        // best score, read with a sign: -1 never made, -2 newly found
    List<uint8_t> m_ucPapaResult_Array;    // the guest's verdict less 1, in 2 bits
};

// By the number of the pair of recipes.
struct COMBI_SECRET_TBL {
    List<uint8_t> m_ucResult_Array;
    List<uint8_t> m_ucPapaResult_Array;
};

struct CHALLENGE_SECRET_TBL {
    int32_t m_iScore = 0;    // -1: never played
};

struct PLAY_SECRET_TBL {
    uint16_t m_usRecipeType    = 0;    // different recipes made
    uint16_t m_usRecipeGold    = 0;    // perfect results
    uint16_t m_usRecipeMake    = 0;    // results of any score
    uint16_t m_usCombiType     = 0;    // different pairs made
    uint16_t m_usPapaGochisou  = 0;    // dishes served to the guest
    uint16_t m_usPapaResultCnt = 0;    // points of his verdicts; begins anew at 3
    uint32_t m_uiZefaCoin      = 0;
};

struct LOGINBONUS_SECRET_TBL {
    int32_t m_iStampCnt = 0;
    int32_t m_iYear     = 0;    // local date and hour of the last bonus
    uint8_t m_cMonth    = 0;
    uint8_t m_cDay      = 0;
    uint8_t m_cHour     = 0;
};

struct ZEFA_SAVE_USEITEM_INFO {
    List<int8_t> m_usItemTool;    // the chosen colour of each kind of tool
};

struct ZEFA_SECRET_ITEM_DATA {
    List<uint8_t> m_ucTool_OpneColorCnt;    // colours earned for each kind of tool
};

struct ZEFA_SAVE_QUEST_INFO {
    int8_t        m_sbIsOrder = 0;
    int8_t        m_sbNow     = 0;    // -1: no quest
    List<int8_t>  m_sbQuestClearCnt;
    List<int16_t> m_sSelectRecipeMain;
    List<int16_t> m_sSelectRecipeSub;
};

// One bit for each recipe or pair: cleared at that difficulty.
struct ZEFA_SAVE_DIFFICULTY {
    List<uint8_t> m_ucClearNormal_Recipe_Array;
    List<uint8_t> m_ucClearNormal_Combie_Array;
    List<uint8_t> m_ucClearHard_Recipe_Array;
    List<uint8_t> m_ucClearHard_Combie_Array;
};

// A new field also needs its line in ktJSONFx.cpp.
struct ZEFA_SAVE_DATA {
    std::string                m_strVersion_Zefa;    // of the game that made the record
    RECIPE_SECRET_TBL          m_strRecipeSecret;
    COMBI_SECRET_TBL           m_strCombiSecret;
    List<CHALLENGE_SECRET_TBL> m_strChallengeSecret;
    PLAY_SECRET_TBL            m_strPlaySecret;
    LANGUAGE_CODE              m_eLanguage     = LANGUAGE_CODE::JAPANESE;
    int32_t                    m_iVersion_JSON = 0;    // of the news that the player saw last
    bool                       m_bGoogleLogin  = true;
    LOGINBONUS_SECRET_TBL      m_strLoginBonus;
    ZEFA_SAVE_USEITEM_INFO     m_strUseItemInfo;
    ZEFA_SECRET_ITEM_DATA      m_strSecretItemData;
    ZEFA_SAVE_QUEST_INFO       m_strQuestInfo;
    ZEFA_SAVE_DIFFICULTY       m_strDifficulty;
    uint8_t                    m_ucMGRank = 0;    // the chosen difficulty, an MG_RANK_DEF
};

class ktSaveData {
public:
    using ZEFA_SAVE_DATA        = ::ZEFA_SAVE_DATA;
    using PLAY_SECRET_TBL       = ::PLAY_SECRET_TBL;
    using LOGINBONUS_SECRET_TBL = ::LOGINBONUS_SECRET_TBL;

    // There always is one; its lists are empty until the game has started.
    static ZEFA_SAVE_DATA& getZefaSAVEdata() { return m_clsSaveData; }
    static void            setZefaSAVEdata(const ZEFA_SAVE_DATA& clsSaveData);
    static void            reMakeZefaSAVEdata();

    static void SET_SAVE_GOOGLE_LOGIN(bool bGoogleLogin) { m_clsSaveData.m_bGoogleLogin = bGoogleLogin; }
    static bool GET_SAVE_GOOGLE_LOGIN() { return m_clsSaveData.m_bGoogleLogin; }

private:
    static ZEFA_SAVE_DATA m_clsSaveData;
};
