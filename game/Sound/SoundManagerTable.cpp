#include "game/Sound/SoundManagerTable.hpp"

#include "engine/sound/Sound.hpp"
#include "game/core/Folders.hpp"
#include "game/core/ktDebug.hpp"
#include "game/core/ktLanguage.hpp"

// clang-format off
static constexpr const char* BGMfile[int(BGM::MAX)] = {
    "ZEFA4_BGM_GAME1",     // GAME1
    "ZEFA4_BGM_MENU",      // MENU
    "ZEFA4_BGM_RESULT",    // RESULT
    "ZEFA4_BGM_TITLE",     // TITLE
    "MGRESULT",            // MGRESULT
    "HELPResults",         // HELPRESULT
};
// clang-format on

static std::string bgmFolder() { return _Yl_Folder::SOUND + "BGM/"; }
static std::string seFolder() { return _Yl_Folder::SOUND + "SE/"; }
static std::string voiceFolder() { return _Yl_Folder::SOUND + "VOICE/"; }

static const char* voiceSuffix(LANGUAGE_CODE language)
{
    switch (language) {
    case LANGUAGE_CODE::JAPANESE: return "JP";
    case LANGUAGE_CODE::ENGLISH: return "US";
    case LANGUAGE_CODE::FRENCH: return "FR";
    case LANGUAGE_CODE::GERMAN: return "GE";
    case LANGUAGE_CODE::ITALIAN: return "IT";
    case LANGUAGE_CODE::SPANISH: return "SP";
    case LANGUAGE_CODE::KOREAN: return "KR";
    default: ktDebug::Warning("サポートしていない言語です。{}", language); return "US";
    }
}

std::string SoundManagerTable::getBGM(BGM idx) { return isSound(idx) ? BGMfile[int(idx)] : "end"; }
std::string SoundManagerTable::getSE(SE idx) { return isSound(idx) ? nameOf(idx) : "end"; }

std::string SoundManagerTable::getVOICE(VOICE idx)
{
    return isSound(idx) ? fmt::format("{}_{}", nameOf(idx), voiceSuffix(ktLanguage::m_eLanguage_Voice)) : "end";
}

std::string SoundManagerTable::pathOf(BGM idx) { return bgmFolder() + getBGM(idx); }
std::string SoundManagerTable::pathOf(SE idx) { return seFolder() + getSE(idx); }
std::string SoundManagerTable::pathOf(VOICE idx) { return voiceFolder() + getVOICE(idx); }

float seTbl::GetTime(SE idx) { return isSound(idx) ? soundLength(SoundManagerTable::pathOf(idx)) : 0; }
float voiceTbl::GetTime(VOICE idx) { return isSound(idx) ? soundLength(SoundManagerTable::pathOf(idx)) : 0; }
