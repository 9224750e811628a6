#include "engine/records/Preferences.hpp"
#include <cerrno>
#include <charconv>
#include <cstdlib>
#include <cstring>
#include <fcntl.h>
#include <filesystem>
#include <fmt/core.h>
#include <map>
#include <memory>
#include <optional>
#include <sys/file.h>
#include <unistd.h>
#include <vector>

namespace {

namespace fs = std::filesystem;

constexpr std::string_view EXTENSION = ".record";

// Whatever a key holds, its file lies in the folder.
std::string fileNameOf(const std::string& key)
{
    std::string name;
    for (const char letter : key) {
        const bool plain = (letter >= 'a' && letter <= 'z') || (letter >= 'A' && letter <= 'Z') || (letter >= '0' && letter <= '9');
        if (plain || letter == '_' || letter == '-') name += letter;
        else name += fmt::format("%{:02X}", uint8_t(letter));
    }
    return name.append(EXTENSION);
}

class OpenFile {
public:
    OpenFile(const fs::path& path, int flags) : m_number(::open(path.c_str(), flags | O_CLOEXEC, 0600)) {}
    OpenFile(const OpenFile&) = delete;
    ~OpenFile()
    {
        if (m_number >= 0) ::close(m_number);
    }

    explicit operator bool() const { return m_number >= 0; }
    bool     sync() const { return ::fsync(m_number) == 0; }

    // Until it is closed, and the system closes it however the program ends. Some file systems know no locks: that is no reason to refuse.
    bool isMine() const { return ::flock(m_number, LOCK_EX | LOCK_NB) == 0 || errno != EWOULDBLOCK; }

    bool write(std::string_view text) const
    {
        while (!text.empty()) {
            const ssize_t written = ::write(m_number, text.data(), text.size());
            if (written < 0 && errno != EINTR) return false;
            if (written > 0) text.remove_prefix(written);
        }
        return true;
    }

    std::optional<std::string> read() const
    {
        std::string text;
        char        chunk[4096];
        while (const ssize_t count = ::read(m_number, chunk, sizeof chunk)) {
            if (count < 0 && errno != EINTR) return std::nullopt;
            if (count > 0) text.append(chunk, count);
        }
        return text;
    }

private:
    int m_number;
};

struct Store {
    fs::path                           folder;       // empty: memory alone
    std::unique_ptr<OpenFile>          claim;        // on the folder, against another run of the game
    std::map<std::string, std::string> values;       // by file name
    std::vector<std::string>           unwritten;    // file names, in the order in which they were set
};

Store& store()
{
    static Store one;
    return one;
}

// The new text is whole on the disk before it takes the old one's name.
bool replaceFile(const fs::path& path, std::string_view text)
{
    const fs::path temporary = fs::path(path) += ".new";
    const OpenFile file(temporary, O_WRONLY | O_CREAT | O_TRUNC);
    return file && file.write(text) && file.sync() && ::rename(temporary.c_str(), path.c_str()) == 0;
}

// A file that the system will not read today may be saved tomorrow: no later write may land on it.
void putAside(const fs::path& path)
{
    std::error_code failed;
    fs::path        aside = fs::path(path) += ".unread";
    while (fs::exists(aside, failed)) aside += "~";
    fs::rename(path, aside, failed);
    fmt::print(stderr, "{} cannot be read.{}\n", path.string(), failed ? "" : " It is kept as " + aside.filename().string() + ".");
}

bool cannotWrite(const fs::path& path)
{
    fmt::print(stderr, "{} cannot be written: {}\n", path.string(), std::strerror(errno));
    return false;
}

}    // namespace

bool Preferences::open(const std::string& folder)
{
    std::error_code failed;
    store() = {};    // the old claim goes first: it may be on the same folder
    fs::create_directories(folder, failed);
    store().claim     = std::make_unique<OpenFile>(folder, O_RDONLY | O_DIRECTORY);
    const bool isMine = store().claim->isMine();
    if (isMine) store().folder = folder;

    std::vector<fs::path> files;
    for (fs::directory_iterator entry(folder, failed); !failed && entry != fs::directory_iterator(); entry.increment(failed))
        if (entry->path().extension() == EXTENSION) files.push_back(entry->path());

    for (const fs::path& path : files) {
        if (const std::optional<std::string> text = OpenFile(path, O_RDONLY).read()) store().values[path.filename()] = *text;
        else if (isMine) putAside(path);
    }
    return isMine;
}

void Preferences::letGoOfFolder()
{
    store().folder.clear();
    store().claim.reset();
}

std::string Preferences::playersFolder(std::string_view game)
{
    const char* const data = std::getenv("XDG_DATA_HOME");
    const char* const home = std::getenv("HOME");
    if (data && *data == '/') return fs::path(data) / game;
    if (home && *home) return fs::path(home) / ".local/share" / game;
    return "";
}

bool Preferences::has(const std::string& key) { return store().values.contains(fileNameOf(key)); }

std::string Preferences::text(const std::string& key, std::string_view otherwise)
{
    const auto found = store().values.find(fileNameOf(key));
    return found == store().values.end() ? std::string(otherwise) : found->second;
}

int Preferences::number(const std::string& key, int otherwise)
{
    const std::string digits = text(key);
    const char* const end    = digits.data() + digits.size();

    int                          number = 0;
    const std::from_chars_result read   = std::from_chars(digits.data(), end, number);
    return read.ec == std::errc() && read.ptr == end ? number : otherwise;
}

void Preferences::setText(const std::string& key, std::string_view text)
{
    const std::string name = fileNameOf(key);
    store().values[name]   = text;
    std::erase(store().unwritten, name);
    store().unwritten.push_back(name);
}

void Preferences::setNumber(const std::string& key, int number) { setText(key, std::to_string(number)); }

void Preferences::deleteAll()
{
    std::error_code failed;
    if (!store().folder.empty())
        for (const auto& [name, text] : store().values) fs::remove(store().folder / name, failed);
    store().values.clear();
    store().unwritten.clear();
}

bool Preferences::flush()
{
    auto& [folder, claim, values, unwritten] = store();
    if (folder.empty() || unwritten.empty()) return true;

    std::error_code failed;
    fs::create_directories(folder, failed);
    const OpenFile directory(folder, O_RDONLY | O_DIRECTORY);
    if (!directory) return cannotWrite(folder);

    while (!unwritten.empty()) {
        const std::string& name = unwritten.front();
        if (!replaceFile(folder / name, values[name])) return cannotWrite(folder / name);
        directory.sync();    // the new name, too, shall outlast a power cut; not every file system can do that
        unwritten.erase(unwritten.begin());
    }
    return true;
}

std::string Preferences::pathOf(const std::string& file) { return store().folder.empty() ? fs::path() : store().folder / file; }

std::string Preferences::readFile(const std::string& file) { return OpenFile(pathOf(file), O_RDONLY).read().value_or(""); }

bool Preferences::writeFile(const std::string& file, std::string_view bytes)
{
    const fs::path path = pathOf(file);
    if (path.empty()) return false;
    std::error_code failed;
    fs::create_directories(path.parent_path(), failed);
    return replaceFile(path, bytes) || cannotWrite(path);
}

void Preferences::deleteFile(const std::string& file)
{
    std::error_code failed;
    fs::remove(pathOf(file), failed);
}
