#include "game/core/ktCard.hpp"
#include "engine/records/Preferences.hpp"
#include "game/core/ktDebug.hpp"
#include "game/core/ktJSONFx.hpp"
#include "game/gameflow/zefaSaveData.hpp"

namespace {

// Beside any that were kept before. Preferences are written in the order in which they were set, so the copy is safe before a new record
// takes the old one's place.
void keepUnreadable(const std::string& prefKey, const std::string& text)
{
    std::string key = prefKey + "_unreadable";
    for (int number = 2; Preferences::has(key) && Preferences::text(key) != text; ++number)
        key = fmt::format("{}_unreadable_{}", prefKey, number);

    Preferences::setText(key, text);
    Preferences::flush();
    ktDebug::Notice(fmt::format("The save record cannot be read. It is kept as \"{}\".", key));
}

}    // namespace

CARDCHK ktCard::CardSave()
{
    return Save(PLAYER_PREFS_NAME, ktSaveData::getZefaSAVEdata()) == CARD_STATUS::ERROR ? CARDCHK::ERROR : CARDCHK::OK;
}

CARDCHK ktCard::CardLoad()
{
    std::optional<ZEFA_SAVE_DATA> stored = Load(PLAYER_PREFS_NAME);
    if (!stored) return CARDCHK::ERROR;

    zefaSaveData::InitZefaSAVEdata();
    ktJSONFx::Complete(*stored, ktSaveData::getZefaSAVEdata());
    ktSaveData::setZefaSAVEdata(*stored);
    return CARDCHK::OK;
}

void ktCard::CardDelete()
{
    Preferences::deleteAll();
    m_strSaveData_Bk.clear();    // or the next save would take itself for stored already
}

CARD_STATUS ktCard::Save(const std::string& prefKey, const ZEFA_SAVE_DATA& clsSaveData, bool bSkipChk)
{
    const std::optional<std::string> text = ktJSONFx::Serialize(clsSaveData);
    if (!text) return CARD_STATUS::ERROR;

    // After a save that failed, its text still waits among the preferences and has to be replaced.
    if (!bSkipChk && *text == m_strSaveData_Bk && *text == Preferences::text(prefKey)) return CARD_STATUS::SAVE_SKIP;

    Preferences::setText(prefKey, *text);
    if (!Preferences::flush()) return CARD_STATUS::ERROR;

    m_strSaveData_Bk = *text;
    ktDebug::Report("SaveData:SaveSize {}", text->size());
    return CARD_STATUS::OK;
}

std::optional<ZEFA_SAVE_DATA> ktCard::Load(const std::string& prefKey, bool bSkipBackUp)
{
    if (!Preferences::has(prefKey)) return std::nullopt;

    const std::string text = Preferences::text(prefKey);
    if (!bSkipBackUp) m_strSaveData_Bk = text;
    zefaSaveData::setZefaSAVEdata_Size(int(text.size()));
    ktDebug::Report("SaveData:LoadSize {}", text.size());

    std::optional<ZEFA_SAVE_DATA> record = ktJSONFx::Deserialize(text);
    if (!record) keepUnreadable(prefKey, text);
    return record;
}
