#include "game/core/ktJSONFx.hpp"
#include "game/core/ktDebug.hpp"
#include <algorithm>
#include <fmt/format.h>
#include <limits>
#include <nlohmann/json.hpp>

namespace {

using Json = nlohmann::ordered_json;

// What a number may be; in a list, each element. One that lies outside is replaced by a new player's.
struct Range {
    enum Kind {
        PLAIN,
        COUNT,          // too much is cut to the most there can be
        SIGNED_BYTE,    // stored as 0 to 255, meant as -128 to 127
    };
    int64_t low  = std::numeric_limits<int64_t>::min();
    int64_t high = std::numeric_limits<int64_t>::max();
    Kind    kind = PLAIN;
};

constexpr Range SCORE{-2, 100, Range::SIGNED_BYTE};
constexpr Range RECIPE_OR_NONE{-1, 88};
constexpr int   TOOL_COLOURS = 8;
constexpr int   QUEST_SETS   = 48;    // as the current one: all are done

// The one list of stored fields, in the order of their keys: `visit(key, field of each record..., range)` for writing, reading and completing.
// (A macro, because the language cannot tell the names of fields.)
#define FIELD(name, ...) visit(#name, Range{__VA_ARGS__}, record.name, others.name...)

template <class Record, class Wanted> constexpr bool is = std::is_same_v<std::remove_const_t<Record>, Wanted>;

template <class Visit, class Record, class... Others> void forFields(Visit visit, Record& record, Others&... others)
{
    if constexpr (is<Record, ZEFA_SAVE_DATA>) {
        FIELD(m_strVersion_Zefa);
        FIELD(m_strRecipeSecret);
        FIELD(m_strCombiSecret);
        FIELD(m_strChallengeSecret);
        FIELD(m_strPlaySecret);
        FIELD(m_eLanguage, 0, int(LANGUAGE_CODE::MAX));
        FIELD(m_iVersion_JSON, 0);
        FIELD(m_bGoogleLogin);
        FIELD(m_strLoginBonus);
        FIELD(m_strUseItemInfo);
        FIELD(m_strSecretItemData);
        FIELD(m_strQuestInfo);
        FIELD(m_strDifficulty);
        FIELD(m_ucMGRank, 0, 3);
    } else if constexpr (is<Record, RECIPE_SECRET_TBL>) {
        FIELD(m_ucOpen_Array);
        FIELD(m_ucResult_Array, SCORE);
        FIELD(m_ucPapaResult_Array);
    } else if constexpr (is<Record, COMBI_SECRET_TBL>) {
        FIELD(m_ucResult_Array, SCORE);
        FIELD(m_ucPapaResult_Array);
    } else if constexpr (is<Record, CHALLENGE_SECRET_TBL>) {
        FIELD(m_iScore, -1, 9999999, Range::COUNT);
    } else if constexpr (is<Record, PLAY_SECRET_TBL>) {
        FIELD(m_usRecipeType);
        FIELD(m_usRecipeGold);
        FIELD(m_usRecipeMake);
        FIELD(m_usCombiType);
        FIELD(m_usPapaGochisou);
        FIELD(m_usPapaResultCnt, 0, 2);
        FIELD(m_uiZefaCoin, 0, 99, Range::COUNT);
    } else if constexpr (is<Record, LOGINBONUS_SECRET_TBL>) {
        FIELD(m_iStampCnt, 0, 6, Range::COUNT);
        FIELD(m_iYear, 0, 9999);
        FIELD(m_cMonth, 0, 12);
        FIELD(m_cDay, 0, 31);
        FIELD(m_cHour, 0, 23);
    } else if constexpr (is<Record, ZEFA_SAVE_USEITEM_INFO>) {
        FIELD(m_usItemTool, 0, TOOL_COLOURS - 1);
    } else if constexpr (is<Record, ZEFA_SECRET_ITEM_DATA>) {
        FIELD(m_ucTool_OpneColorCnt, 1, TOOL_COLOURS, Range::COUNT);
    } else if constexpr (is<Record, ZEFA_SAVE_QUEST_INFO>) {
        FIELD(m_sbIsOrder, 0, 1);
        FIELD(m_sbNow, -1, QUEST_SETS);
        FIELD(m_sbQuestClearCnt, 0);
        FIELD(m_sSelectRecipeMain, RECIPE_OR_NONE);
        FIELD(m_sSelectRecipeSub, RECIPE_OR_NONE);
    } else {
        static_assert(is<Record, ZEFA_SAVE_DIFFICULTY>);
        FIELD(m_ucClearNormal_Recipe_Array);
        FIELD(m_ucClearNormal_Combie_Array);
        FIELD(m_ucClearHard_Recipe_Array);
        FIELD(m_ucClearHard_Combie_Array);
    }
}

#undef FIELD

template <class T> constexpr bool isList          = false;
template <class T> constexpr bool isList<List<T>> = true;
template <class T> constexpr bool isNumber        = (std::is_integral_v<T> && !is<T, bool>) || std::is_enum_v<T>;
template <class T> constexpr bool isPlain         = is<T, bool> || is<T, std::string>;

// Straight into the text: the record is stored in the middle of a frame, and has thousands of numbers.
template <class T> void write(std::string& text, const T& field)
{
    const auto separate = [&] {
        if (text.back() != '[' && text.back() != '{') text += ',';
    };
    if constexpr (isPlain<T>) text += Json(field).dump();
    else if constexpr (isNumber<T>) text += fmt::format_int(int64_t(field)).c_str();
    else if constexpr (isList<T>) {
        text += '[';
        for (const auto& element : field) {
            separate();
            write(text, element);
        }
        text += ']';
    } else {
        text += '{';
        forFields(
            [&](const char* key, Range, const auto& inner) {
                separate();
                text.append("\"").append(key).append("\":");
                write(text, inner);
            },
            field);
        text += '}';
    }
}

// Throws where the text holds another kind of thing than the field.
template <class T> void read(T& field, const Json& value)
{
    if (value.is_null()) return;

    if constexpr (isPlain<T>) field = value.get<T>();
    else if constexpr (isNumber<T>) {
        using Limits = std::numeric_limits<std::conditional_t<std::is_enum_v<T>, int32_t, T>>;
        field        = T(int64_t(std::clamp<double>(value.get<double>(), Limits::min(), Limits::max())));
    } else if constexpr (isList<T>) {
        for (const Json& element : value.get_ref<const Json::array_t&>()) read(field.emplace_back(), element);
    } else {
        const auto& object = value.get_ref<const Json::object_t&>();
        forFields(
            [&](const char* key, Range, auto& inner) {
                if (const auto found = object.find(key); found != object.end()) read(inner, found->second);
            },
            field);
    }
}

template <class T> void complete(T& field, const T& fresh, Range range)
{
    if constexpr (isPlain<T>) return;
    else if constexpr (isNumber<T>) {
        const int64_t number = range.kind == Range::SIGNED_BYTE ? int8_t(field) : int64_t(field);
        if (number >= range.low && number <= range.high) return;
        field = number > range.high && range.kind == Range::COUNT ? T(range.high) : fresh;
    } else if constexpr (isList<T>) {
        field.resize(std::min(field.size(), fresh.size()));
        field.insert(field.end(), fresh.begin() + field.size(), fresh.end());
        for (size_t i = 0; i < field.size(); ++i) complete(field[i], fresh[i], range);
    } else {
        forFields([](const char*, Range inRange, auto& inner, const auto& freshInner) { complete(inner, freshInner, inRange); }, field,
                  fresh);
    }
}

}    // namespace

// Counted here, because a parser that is given a callback searches the whole list anew after each record in it.
bool ktJSONFx::IsNestedTooDeeply(std::string_view text)
{
    constexpr int DEEPEST = 8;

    int  depth    = 0;
    bool isQuoted = false;
    for (size_t i = 0; i < text.size() && depth <= DEEPEST; ++i) {
        const char letter = text[i];
        if (letter == '"') isQuoted = !isQuoted;
        else if (isQuoted) i += letter == '\\';
        else if (letter == '[' || letter == '{') ++depth;
        else if (letter == ']' || letter == '}') --depth;
    }
    return depth > DEEPEST;
}

std::optional<std::string> ktJSONFx::Serialize(const ZEFA_SAVE_DATA& clsSerializableObject)
{
    try {
        std::string text;
        write(text, clsSerializableObject);
        return text;
    } catch (const std::exception& failure) {
        ktDebug::Warning("ktJSONFx::Serialize: {}", failure.what());
        return std::nullopt;
    }
}

std::optional<ZEFA_SAVE_DATA> ktJSONFx::Deserialize(std::string_view strSerializedData)
{
    try {
        if (IsNestedTooDeeply(strSerializedData)) throw std::runtime_error("nested too deeply");
        const Json text = Json::parse(strSerializedData);
        if (!text.is_object()) throw std::runtime_error("not a record");

        ZEFA_SAVE_DATA record;
        record.m_eLanguage = LANGUAGE_CODE::MAX;    // a text that names none has not chosen the first one
        read(record, text);
        return record;
    } catch (const std::exception& failure) {
        ktDebug::Warning("ktJSONFx::Deserialize: {}", failure.what());
        return std::nullopt;
    }
}

void ktJSONFx::Complete(ZEFA_SAVE_DATA& clsSaveData, const ZEFA_SAVE_DATA& fresh)
{
    const bool hadQuests = !clsSaveData.m_strQuestInfo.m_sbQuestClearCnt.empty();
    if (!hadQuests) clsSaveData.m_strQuestInfo = fresh.m_strQuestInfo;    // or quest 0 would be running, with nothing chosen for it
    complete(clsSaveData, fresh, {});
}
