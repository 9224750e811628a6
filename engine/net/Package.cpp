#include "engine/net/Package.hpp"
#include "engine/content/Content.hpp"
#include "engine/content/Files.hpp"
#include <algorithm>
#include <fmt/core.h>
#include <openssl/sha.h>

std::string digestOf(std::string_view bytes)
{
    unsigned char sum[SHA256_DIGEST_LENGTH];
    SHA256(reinterpret_cast<const unsigned char*>(bytes.data()), bytes.size(), sum);
    std::string digits;
    for (const unsigned char byte : sum) digits += fmt::format("{:02x}", byte);
    return digits;
}

// Each of these takes from the front of `rest`, and never more than is there.
static bool takeNumber(std::string_view& rest, size_t& number)
{
    if (rest.size() < 4) return false;
    number = 0;
    for (int i = 3; i >= 0; --i) number = number << 8 | static_cast<unsigned char>(rest[i]);
    rest.remove_prefix(4);
    return true;
}

static bool takeText(std::string_view& rest, std::string& text)
{
    size_t length = 0;
    if (!takeNumber(rest, length) || length > rest.size()) return false;
    text = rest.substr(0, length);
    rest.remove_prefix(length);
    return true;
}

std::optional<Package> Package::open(std::string_view bytes)
{
    constexpr std::string_view MARK = "QPK1";
    if (bytes.size() > LARGEST || !bytes.starts_with(MARK)) return {};

    std::string_view rest  = bytes.substr(MARK.size());
    size_t           count = 0;
    if (!takeNumber(rest, count)) return {};

    Package package;
    while (package.m_entries.size() < count) {
        Entry& entry = package.m_entries.emplace_back();
        if (!takeText(rest, entry.name) || !takeText(rest, entry.text)) return {};
    }
    if (!rest.empty()) return {};
    package.m_digest = digestOf(bytes);
    return package;
}

std::string Package::unpack(std::string_view name) const
{
    const auto entry = std::ranges::find(m_entries, name, &Entry::name);
    if (entry == m_entries.end()) return {};

    // In a folder of its own, so that it never stands in for a file of the game.
    const std::string path = fmt::format("packages/{}/{}", m_digest, name);
    if (!hasContent(path)) addContent(path, entry->text);
    return path;
}

Template<>   Package::take(std::string_view name) const { return loadTemplate(unpack(name)); }
TemplateLoad Package::takeInBackground(std::string_view name) const { return TemplateLoad(unpack(name)); }

Template<> Package::takeMain() const { return m_entries.empty() ? Template<>() : take(m_entries.front().name); }
