/*
 * Gets a package, preferring a copy on the device that still has the wanted size and digest. The
 * constructor tries that copy and starts a request only when it does not do; isDone() then has to
 * be called until it returns true, because it also takes the answer, checks it and stores it. Both
 * ways pass through accept(), so m_package is filled only from bytes that fit the checksum and can
 * be opened.
 */
#include "engine/net/PackageCache.hpp"
#include "engine/records/Preferences.hpp"
#include <filesystem>
#include <fmt/core.h>

static constexpr const char* CACHE_FOLDER = "packages";
static constexpr size_t      CACHE_LIMIT  = 256 << 20;    // bytes

PackageFetch::PackageFetch(const std::string& address, int version, Checksum wanted) : m_wanted(std::move(wanted))
{
    // Named by what it holds and not by its address, so nothing from outside shapes a path.
    if (version != UNCACHED) m_cached = fmt::format("{}/{}-{}{}", CACHE_FOLDER, version, m_wanted.digest, Package::EXTENSION);
    if (!m_cached.empty() && accept(Preferences::readFile(m_cached))) return;

    // A copy that is missing or did not fit is cleared away before a new one is fetched.
    dropFromCache();
    m_request.emplace(address, Request::Limits{.bytes = std::min(m_wanted.size, Package::LARGEST)});
}

bool PackageFetch::accept(const std::string& bytes)
{
    if (m_wanted.fits(bytes)) m_package = Package::open(bytes);
    return m_package.has_value();
}

bool PackageFetch::isDone()
{
    if (!m_request) return true;
    if (!m_request->isDone()) return false;

    const std::string& bytes = m_request->answer();
    if (!m_request->error().empty()) m_error = m_request->error();
    else if (!accept(bytes)) m_error = "it is not the package that was asked for";
    else if (!m_cached.empty() && bytes.size() <= cacheSpace().allowed) Preferences::writeFile(m_cached, bytes);
    // bytes may refer into the request, so this comes after its last use. From here on progress()
    // gives 1 and isDone() returns at once.
    m_request.reset();
    return true;
}

void PackageFetch::dropFromCache() const
{
    if (!m_cached.empty()) Preferences::deleteFile(m_cached);
}

bool isCacheReady() { return !Preferences::pathOf(CACHE_FOLDER).empty(); }

CacheSpace cacheSpace()
{
    namespace fs = std::filesystem;
    if (!isCacheReady()) return {};

    const fs::path  folder = Preferences::pathOf(CACHE_FOLDER);
    std::error_code failed;
    fs::create_directories(folder, failed);
    const fs::space_info disk = fs::space(folder, failed);
    if (failed) return {};

    CacheSpace space{.free = disk.available};
    for (const fs::directory_entry& file : fs::directory_iterator(folder, failed))
        if (const size_t size = file.file_size(failed); !failed) space.used += size;
    // With 200 MiB used and 100 MiB free, 56 MiB are allowed. The inner min keeps the unsigned
    // subtraction from wrapping when more than the limit is used.
    space.allowed = std::min(space.free, CACHE_LIMIT - std::min(space.used, CACHE_LIMIT));
    return space;
}
