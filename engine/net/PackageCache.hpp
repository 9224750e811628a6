// Packages that were fetched once stay on the device, and are checked again whenever they are used.
#pragma once
#include "engine/net/Http.hpp"
#include "engine/net/Package.hpp"

// What a package has to be, byte for byte.
struct Checksum {
    size_t      size = 0;
    std::string digest;

    bool fits(std::string_view bytes) const { return bytes.size() == size && digestOf(bytes) == digest; }
};

// A package on its way: from the cache when a good copy lies there, otherwise from its address.
class PackageFetch {
public:
    static constexpr int UNCACHED = 0;    // as a version: fetched plainly, nothing is kept

    PackageFetch(const std::string& address, int version, Checksum wanted);

    bool                          isDone();    // also moves it on
    float                         progress() const { return m_request ? m_request->progress() : 1; }
    const std::string&            error() const { return m_error; }
    const std::optional<Package>& package() const { return m_package; }

    void dropFromCache() const;

private:
    bool accept(const std::string& bytes);

    Checksum               m_wanted;
    std::string            m_cached;    // its file; empty: none
    std::optional<Request> m_request;
    std::optional<Package> m_package;
    std::string            m_error;
};

struct CacheSpace {
    size_t used = 0, free = 0, allowed = 0;    // bytes: by packages, on the disk, and what the cache may still take
};
bool       isCacheReady();
CacheSpace cacheSpace();
