/*
 * Checks how a version number is taken from a server's JSON answer. A record is built around a
 * file that counts as loaded, SetJSON_Version() reads the file into it, and GetVersion() gives the
 * result.
 */
#include "game/gameflow/zefaJSON.hpp"

#include <gtest/gtest.h>
#include <nlohmann/json.hpp>

TEST(VersionRecord, whateverTheServerWritesGivesANumberOrNoNews)
{
    // The first element of the list counts and loses its fraction, so 12.7 gives 12. Text, a
    // missing list and 1e30, which no int can hold, all give 0.
    const std::pair<const char*, int> cases[] = {
        {R"({"version": [12.7, 3]})", 12},
        {R"({"version": []})", 0},
        {R"({"version": 12})", 0},
        {R"({"version": ["12"]})", 0},
        {R"({"version": [1e30]})", 0},
        {R"({"news": [12]})", 0},
        {"[12]", 0},
        {"null", 0},
    };
    for (const auto& [text, version] : cases) {
        const auto file       = std::make_shared<KT_FILE_SERVER_DATA>();
        // State and parsed content are filled in by hand, so no server is needed.
        file->m_eLoadState    = KT_FILEIO_SERVER_STATE::SUCCESS;
        file->m_clsJSONObject = std::make_shared<nlohmann::json>(nlohmann::json::parse(text));

        ZEFA_JSON_DATA record{{file}};
        zefaJSON::SetJSON_Version(record);
        EXPECT_EQ(zefaJSON::GetVersion(record), version) << text;
    }
}

TEST(VersionRecord, aLoadThatNeverBeganHasFailed)
{
    ZEFA_JSON_DATA record = zefaJSON::LoadJSON_Version();    // the server's loader was not set up
    EXPECT_EQ(zefaJSON::IsLoadEnd(record), KT_FILEIO_SERVER_STATE::ERROR);
    // Reading a failed load must report the error instead of reaching for content that is not
    // there.
    EXPECT_EQ(zefaJSON::SetJSON_Version(record), ZEFA_JSON_STATE::ERROR);
}
