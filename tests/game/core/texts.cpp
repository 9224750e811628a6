#include "engine/content/Files.hpp"
#include "game/core/SysText.hpp"
#include "game/core/gameFuncTextIdx.hpp"
#include "game/core/ktLanguage.hpp"
#include "game/gameflow/Table/GAME_NO_DEF.hpp"
#include "game/gameflow/zefaSaveData.hpp"
#include "game/kitchen/eZEFACOMMENT.hpp"
#include <gtest/gtest.h>
#include <set>

using enum LANGUAGE_CODE;

TEST(Language, ofANewPlayerIsTheDevicesOrEnglish)
{
    struct {
        const char*   locale;
        LANGUAGE_CODE text, voice, title;
        const char*   files;
    } cases[] = {
        // clang-format off
        {"ja_JP.UTF-8", JAPANESE,     JAPANESE, JAPANESE,     "_jp"},
        {"de_AT@euro",  GERMAN,       GERMAN,   ENGLISH,      "_gr"},
        {"pt-BR",       PORTUGUESE,   ENGLISH,  ENGLISH,      "_pt"},
        {"ko",          KOREAN,       KOREAN,   KOREAN,       "_kr"},
        {"zh_HK",       TRAD_CHINESE, ENGLISH,  TRAD_CHINESE, "_cn"},
        {"zh-Hans-HK",  SIMP_CHINESE, ENGLISH,  SIMP_CHINESE, "_ck"},
        {"ru_RU",       ENGLISH,      ENGLISH,  ENGLISH,      "_us"},
        {"C.UTF-8",     ENGLISH,      ENGLISH,  ENGLISH,      "_us"},
        {"",            ENGLISH,      ENGLISH,  ENGLISH,      "_us"},
        // clang-format on
    };
    for (const auto& c : cases) {
        zefaSaveData::InitZefaSAVEdata();
        ktLanguageBinding::setDeviceLocale(c.locale);
        ktLanguage::InitSysLanguage();
        EXPECT_EQ(ktLanguage::GetSysLanguage(), c.text) << c.locale;
        EXPECT_EQ(ktLanguage::GetSysLanguage_Voice(), c.voice) << c.locale;
        EXPECT_EQ(ktLanguage::GetSysLanguage_Title(), c.title) << c.locale;
        EXPECT_EQ(ktLanguage::GetSysLanguage_FileName(), c.files) << c.locale;
    }
}

TEST(Language, ofAnUnknownNameChangesOnlyTheTitle)
{
    ktLanguage::SetSysLanguage(KOREAN);
    ktLanguage::setLanguage("EN");
    EXPECT_EQ(ktLanguage::GetSysLanguage(), KOREAN);
    EXPECT_EQ(ktLanguage::GetSysLanguage_Title(), ENGLISH);
    EXPECT_EQ(zefaSaveData::GET_SAVE_LANGUAGE(), KOREAN);
    EXPECT_EQ(ktLanguage::GetSysLanguage_FileName(MAX), "_jp");
}

TEST(Texts, ofAllTenLanguagesAreCompleteAndTheirOwn)
{
    std::set<std::string> sentences;
    for (int code = 0; code < int(MAX); ++code) {
        ktTextManager::checkTexts(LANGUAGE_CODE(code));
        ktTextManager::Initialize(LANGUAGE_CODE(code));
        EXPECT_EQ(zefaSaveData::GET_SAVE_LANGUAGE(), LANGUAGE_CODE(code));

        sentences.insert(ktTextManager::GetText(eZEFA_TEXT::PRV_SETSUMEI));
        EXPECT_NE(ktTextManager::GetTextZefaMessage(int(eZEFACOMMENT::MAX) - 1), "") << code;
        EXPECT_EQ(ktTextManager::GetTextZefaMessage(int(eZEFACOMMENT::MAX)), "") << code;
        EXPECT_TRUE(SysText::Get(eZEFA_SYS_TEXT::SYS_ERROR_MSG).ends_with('\n')) << code;
    }
    EXPECT_EQ(sentences.size(), 10u);
}

TEST(Texts, areFoundByNumberAndKey)
{
    EXPECT_EQ(ktTextManager::GetText(0), "");
    EXPECT_EQ(ktTextManager::GetTextMgName("_4_1"), "_4_1");

    ktTextManager::Initialize(ENGLISH);
    EXPECT_EQ(ktTextManager::GetText(eZEFA_TEXT::RNK_NORMAL), "Normal");
    EXPECT_EQ(ktTextManager::GetTextRecipeName(3), "Cheese Omelette");
    EXPECT_EQ(ktTextManager::GetTextIngredName(9), "Egg");
    EXPECT_EQ(ktTextManager::GetTextMgName(4, 1), "Boil Noodles");
    EXPECT_EQ(ktTextManager::GetTextMgName(4, 7), "Simmer Slowly");
    for (const std::string& none :
         {ktTextManager::GetTextMgNameTest(4, 7), ktTextManager::GetText(-1), ktTextManager::GetText(eZEFA_TEXT::MAX),
          ktTextManager::GetTextIngredName(0), SysText::Get(eZEFA_SYS_TEXT::MAX)})
        EXPECT_EQ(none, "");
}

TEST(Texts, areReadLineByLine)
{
    addText("trial/list", "//comment\n\n \t\r\na\\nb\r\n  //kept \n\\x\\\\n\\");
    ktTextManager::Table list;
    ASSERT_TRUE(ktTextManager::makeTable("trial/list", list));
    EXPECT_EQ(list, (ktTextManager::Table{"a\nb", "  //kept ", "\\x\\\\n\\"}));

    addText("trial/keyed", " _4_1 , one, two\\n\nno comma\n ,no key\n_4_1,again\n");
    ktTextManager::HashTable keyed;
    ASSERT_TRUE(ktTextManager::makeHashTable("trial/keyed", keyed));
    EXPECT_EQ(keyed, (ktTextManager::HashTable{{"_4_1", " one, two\n"}}));
    EXPECT_FALSE(ktTextManager::makeTable("trial/missing", list));
}

TEST(Texts, thatALanguageLacksComeInEnglishWhichTheLogSaysOnce)
{
    addText("Languages/_gr/zefaTextTable_gr", "TMN_OSHIRASE,Neues\nTMN_OPTION,Optionen\n");
    addText("Languages/_gr/RecipeName_gr", "");
    ktTextManager::Initialize(GERMAN);

    testing::internal::CaptureStderr();
    EXPECT_EQ(ktTextManager::GetText(eZEFA_TEXT::TMN_ORYOURI), "Let's cook!");
    EXPECT_EQ(ktTextManager::GetText(eZEFA_TEXT::TMN_ORYOURI), "Let's cook!");
    EXPECT_EQ(ktTextManager::GetText(eZEFA_TEXT::TMN_OPTION), "Optionen");
    EXPECT_EQ(testing::internal::GetCapturedStderr(),
              "Languages/_gr/zefaTextTable_gr lacks the text TMN_ORYOURI; the English one is shown.\n");
    EXPECT_EQ(ktTextManager::GetTextRecipeName(3), "Cheese Omelette");
    EXPECT_EQ(ktTextManager::GetTextIngredName(9), "Ei");

    ktTextManager::checkTexts(GERMAN);
    EXPECT_EQ(takeFaults(), (std::vector<std::string>{"Languages/_gr/zefaTextTable_gr.txt:2: wants TMN_ORYOURI, found \"TMN_OPTION\"",
                                                      "Languages/_gr/RecipeName_gr.txt: is missing or empty"}));
}

TEST(Texts, ofAMiniGameFollowItsVariant)
{
    EXPECT_EQ(gameFuncTextIdx::GetMGFuncText_NameNo(GAME_NO_DEF::_113, 1), 5);
    EXPECT_EQ(gameFuncTextIdx::GetMGFuncText_NameNo(GAME_NO_DEF::_113, 7), 0);
    EXPECT_EQ(gameFuncTextIdx::GetMGFuncText_ZefaMessNo(GAME_NO_DEF::_022, 1), 5);
    EXPECT_EQ(gameFuncTextIdx::GetMGFuncText_ZefaMessNo(GAME_NO_DEF::_022, 0), 7);
    EXPECT_EQ(gameFuncTextIdx::GetMGFuncText_ZefaMessNo(GAME_NO_DEF::_007, 0), 0);
}
