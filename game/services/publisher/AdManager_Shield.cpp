// What a publisher may ask servers of its own before it advertises.
#include "engine/net/Http.hpp"
#include "game/core/ktDebug.hpp"
#include "game/core/ktJSONFx.hpp"
#include "game/services/publisher/AdManager.hpp"
#include <nlohmann/json.hpp>

namespace {

constexpr Request::Limits LIMITS{.seconds = 2, .bytes = 64 << 10};

constexpr std::string_view OPEN_PROVINCE  = "广东省";
constexpr std::string_view PinBiAddress[] = {
    "石家庄", "太原市", "沈阳市", "长春市", "哈尔滨市", "南京市", "杭州市", "合肥市",      "福州市", "南昌市",
    "济南市", "郑州市", "长沙市", "武汉市", "海口市",   "成都市", "贵阳市", "昆明市",      "西安市", "兰州市",
    "西宁市", "北京市", "天津市", "上海市", "重庆市",   "大连市", "青岛市", OPEN_PROVINCE,
};

// Empty when it is not there, or no text.
std::string textIn(const std::string& answer, const char* path)
{
    // Checked before parsing, so an answer nested too deeply does not reach the parser.
    if (ktJSONFx::IsNestedTooDeeply(answer)) return {};
    // With false as the third argument, broken text throws nothing but gives a discarded value, in
    // which no field is found, so the result is empty.
    const nlohmann::json               record = nlohmann::json::parse(answer, nullptr, false);
    const nlohmann::json::json_pointer field(path);
    return record.contains(field) && record[field].is_string() ? record[field].get<std::string>() : "";
}

}

Routine AdManager::GetUrlText()
{
    Request lookup(ipUrl, LIMITS);
    while (!lookup.isDone()) co_await nextFrame();
    if (!lookup.error().empty()) {
        // Without an answer the place is unknown, and that counts as shielded.
        ShieldAddress = true;
        co_return;
    }

    GetjsonText = lookup.answer();
    if (textIn(GetjsonText, "/data/province") == OPEN_PROVINCE) co_return;
    // Only an exact match counts: "太原市" shields, while a missing city comes back empty and does
    // not.
    ShieldAddress = std::ranges::count(PinBiAddress, textIn(GetjsonText, "/data/city")) > 0;
    if (ShieldAddress) ktDebug::Report("当前处于屏蔽区域内");
}

Routine AdManager::GetSwitchText()
{
    Request post(postUrl, LIMITS, {{"product_id", productNumber}, {"channel_id", "2"}, {"belonging_province", ""}});
    while (!post.isDone()) co_await nextFrame();
    // Unlike the lookup of the place, a failed post leaves ShieldAddress as it was.
    if (!post.error().empty()) co_return;

    GetjsonText              = post.answer();
    const std::string answer = textIn(GetjsonText, "/ifopen");
    // "2" shields and "1" lifts the shield; anything else, also a 2 sent as a number instead of
    // text, changes nothing.
    if (answer == "1" || answer == "2") ShieldAddress = answer == "2";
}
