#include "game/gameflow/zefaSaveData.hpp"

#include "game/Menu/Jisseki/Menu_JissekiTbl.hpp"
#include "game/Menu/Quest/Quest_PatternTbl.hpp"
#include "game/core/ktCard.hpp"
#include "game/core/ktDebug.hpp"
#include "game/gameflow/CoinRewards.hpp"
#include "game/gameflow/GameSecret_Item.hpp"
#include "game/gameflow/Table/zefaChallenge_Tbl.hpp"
#include "game/gameflow/_MenuSystem.hpp"
#include "game/gameflow/zefaGameInfo.hpp"
#include "game/services/GCRegist.hpp"

static_assert(zefaSaveData::RECIPE_SECRETMAX == int(RECIPE_NO_DEF::MAX));
static_assert(zefaChallenge_Tbl::GetTblMax() <= zefaSaveData::CHALLENGE_SECRETMAX, "each challenge needs a place for its score");

static PLAY_SECRET_TBL& counters() { return zefaSaveData::getZefaSAVEdata().m_strPlaySecret; }

// ---- The record

void zefaSaveData::InitZefaSAVEdata() { zefaGameInfo::setZefaDefData_Com(); }

void zefaSaveData::clearZefaSAVEdata()
{
    ktSaveData::reMakeZefaSAVEdata();
    ZEFA_SAVE_DATA& record = getZefaSAVEdata();

    record.m_strRecipeSecret.m_ucOpen_Array.resize(RECIPE_SECRETMAX);
    record.m_strRecipeSecret.m_ucResult_Array.resize(RECIPE_SECRETMAX);
    record.m_strRecipeSecret.m_ucPapaResult_Array.resize(SAVE_RECIPE_PAPARESULT_MAX);
    record.m_strCombiSecret.m_ucResult_Array.resize(COMBI_RECIPE_MAX);
    record.m_strCombiSecret.m_ucPapaResult_Array.resize(SAVE_COMBI_PAPARESULT_MAX);
    record.m_strChallengeSecret.resize(CHALLENGE_SECRETMAX);
    record.m_strDifficulty.m_ucClearNormal_Recipe_Array.resize(SAVE_DIFF_RECIPE_MAX);
    record.m_strDifficulty.m_ucClearHard_Recipe_Array.resize(SAVE_DIFF_RECIPE_MAX);
    record.m_strDifficulty.m_ucClearNormal_Combie_Array.resize(SAVE_DIFF_COMBI_MAX);
    record.m_strDifficulty.m_ucClearHard_Combie_Array.resize(SAVE_DIFF_COMBI_MAX);

    zefaUseItem::MakeSaveBuff();
    GameSecret_Item::MakeSaveBuff();
    Quest_PatternTbl::MakeSaveBuff();
}

void zefaUseItem::MakeSaveBuff() { zefaSaveData::getZefaSAVEdata().m_strUseItemInfo.m_usItemTool.assign(int(eTOOL_CHG_COLOR_DEF::MAX), 0); }

int zefaSaveData::firstCardLoad()
{
    const CARDCHK result = ktCard::CardLoad();
    if (result != CARDCHK::OK) {
        zefaGameInfo::setZefaDefData();
        _MenuSystem::SET_MM_FIRSTEVENT();
    }
    ktDebug::Report("SaveDataSize {}[{}KB]", m_iSaveDataSize, m_iSaveDataSize / 1024);
    return int(result);
}

int zefaSaveData::memCardChkWrite() { return int(ktCard::CardSave()); }

void zefaSaveData::storeNow()
{
    if (memCardChkWrite() != 0) _MenuSystem::SET_MM_SAVE_ON();
}

void zefaSaveData::Save_Jisseki()
{
    ktDebug::Report("SaveGameCenter：ゲームセンターへの保存開始");
    GCRegist::Regist(GET_SAVE_PLAY_RECIPETYPE(), GET_SAVE_PLAY_RECIPEGOLD(), GET_SAVE_PLAY_RECIPEMAKE(), GET_SAVE_PLAY_COMBITYPE(),
                     GET_SAVE_PLAY_PAPAGOCHISOU());
    ktDebug::Report("SaveGameCenter：ゲームセンターへの保存終了");
}

// ---- Play counters

static void countUp(uint16_t& counter, int most, void (*leaveNotice)(int))
{
    if (counter < most) leaveNotice(++counter);
}

void zefaSaveData::ADD_SAVE_PLAY_RECIPETYPE()
{
    countUp(counters().m_usRecipeType, Menu_JissekiTbl::GetJissekiMax_RECIPETYPE(), _MenuSystem::SET_NEW_PLAY_RECIPETYPE);
}

void zefaSaveData::ADD_SAVE_PLAY_RECIPEGOLD()
{
    countUp(counters().m_usRecipeGold, Menu_JissekiTbl::GetJissekiMax_RECIPEGOLD(), _MenuSystem::SET_NEW_PLAY_RECIPEGOLD);
}

void zefaSaveData::ADD_SAVE_PLAY_RECIPEMAKE()
{
    countUp(counters().m_usRecipeMake, Menu_JissekiTbl::GetJissekiMax_RECIPEMAKE(), _MenuSystem::SET_NEW_PLAY_RECIPEMAKE);
}

void zefaSaveData::ADD_SAVE_PLAY_COMBITYPE()
{
    countUp(counters().m_usCombiType, Menu_JissekiTbl::GetJissekiMax_COMBITYPE(), _MenuSystem::SET_NEW_PLAY_COMBITYPE);
}

void zefaSaveData::ADD_SAVE_PLAY_PAPAGOCHISOU()
{
    countUp(counters().m_usPapaGochisou, Menu_JissekiTbl::GetJissekiMax_HAKKENCLEAR(), _MenuSystem::SET_NEW_PLAY_PAPAGOCHISOU);
    storeNow();
}

int zefaSaveData::GET_SAVE_PLAY_RECIPETYPE() { return counters().m_usRecipeType; }
int zefaSaveData::GET_SAVE_PLAY_RECIPEGOLD() { return counters().m_usRecipeGold; }
int zefaSaveData::GET_SAVE_PLAY_RECIPEMAKE() { return counters().m_usRecipeMake; }
int zefaSaveData::GET_SAVE_PLAY_COMBITYPE() { return counters().m_usCombiType; }
int zefaSaveData::GET_SAVE_PLAY_PAPAGOCHISOU() { return counters().m_usPapaGochisou; }

bool zefaSaveData::ADD_SAVE_PLAY_PAPARESULT_CNT(RESULT_PAPA eResultPapa)
{
    const int  points = eResultPapa <= RESULT_PAPA::GOOD ? int(eResultPapa) : 0;
    const int  sum    = GET_SAVE_PLAY_PAPARESULT_CNT() + points;
    const bool full   = sum >= zefaGameInfo::PAPARESULT_CNTMAX;

    counters().m_usPapaResultCnt = uint16_t(full ? sum - zefaGameInfo::PAPARESULT_CNTMAX : sum);
    if (full) ADD_SAVE_PLAY_ZEFACOIN(CoinRewards::INT_COIN_ADD);
    storeNow();
    return full;
}

int zefaSaveData::GET_SAVE_PLAY_PAPARESULT_CNT() { return counters().m_usPapaResultCnt; }

// ---- Coins

void zefaSaveData::ADD_SAVE_PLAY_ZEFACOIN(int iCount)
{
    SET_SAVE_PLAY_ZEFACOIN(std::min(GET_SAVE_PLAY_ZEFACOIN() + iCount, zefaGameInfo::ZEFACOIN_MAX));
    storeNow();
}

void zefaSaveData::SUB_SAVE_PLAY_ZEFACOIN()
{
    SET_SAVE_PLAY_ZEFACOIN(GET_SAVE_PLAY_ZEFACOIN() - 1);
    storeNow();
}

void zefaSaveData::SET_SAVE_PLAY_ZEFACOIN(int iCount) { counters().m_uiZefaCoin = uint32_t(std::max(iCount, 0)); }
int  zefaSaveData::GET_SAVE_PLAY_ZEFACOIN() { return int(counters().m_uiZefaCoin); }

// ---- Settings

void          zefaSaveData::SET_SAVE_LANGUAGE(LANGUAGE_CODE eLanguage) { getZefaSAVEdata().m_eLanguage = eLanguage; }
LANGUAGE_CODE zefaSaveData::GET_SAVE_LANGUAGE() { return getZefaSAVEdata().m_eLanguage; }

void zefaSaveData::SET_SAVE_VERSION_JSON(int iVersion)
{
    if (iVersion > 0) getZefaSAVEdata().m_iVersion_JSON = iVersion;
}

int zefaSaveData::GET_SAVE_VERSION_JSON() { return getZefaSAVEdata().m_iVersion_JSON; }

void zefaSaveData::SET_SAVE_LOGINBONUS(const LOGINBONUS_SECRET_TBL& clsLoginBonus) { getZefaSAVEdata().m_strLoginBonus = clsLoginBonus; }
LOGINBONUS_SECRET_TBL zefaSaveData::GET_SAVE_LOGINBONUS() { return getZefaSAVEdata().m_strLoginBonus; }

void        zefaSaveData::SET_SAVE_MGRANK(MG_RANK_DEF eMGRank) { getZefaSAVEdata().m_ucMGRank = uint8_t(eMGRank); }
MG_RANK_DEF zefaSaveData::GET_SAVE_MGRANK() { return MG_RANK_DEF(getZefaSAVEdata().m_ucMGRank); }
