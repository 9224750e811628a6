// Stores the save record among the preferences, and loads it back.
#pragma once
#include "game/core/ktSaveData.hpp"
#include <optional>

enum class CARD_STATUS { OK, ERROR, SAVE_SKIP, MAX };
enum class CARDCHK { OK, ERROR, MAX };

class ktCard {
public:
    static constexpr const char* PLAYER_PREFS_NAME = "Quimbarello";

    static CARDCHK CardSave();      // OK also when nothing has changed
    static CARDCHK CardLoad();      // ERROR: none is stored, or it cannot be read; the current record stays
    static void    CardDelete();    // all preferences, not only the record

    static CARD_STATUS Save(const std::string& prefKey, const ZEFA_SAVE_DATA& clsSaveData, bool bSkipChk = false);

    // A text that cannot be read is kept under the key with "_unreadable" at its end, so that the next save does not destroy it.
    static std::optional<ZEFA_SAVE_DATA> Load(const std::string& prefKey, bool bSkipBackUp = false);

private:
    static inline std::string m_strSaveData_Bk;    // last written or read: the same is not written again
};
