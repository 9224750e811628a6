// Templates that travel together in one file. tools/make-packages writes it; it is plain data, and nothing in it is trusted.
//
//     "QPK1", the number of entries, then for each: length and letters of its name, length and letters of its text.
//     Numbers have four bytes, the lowest first.
#pragma once
#include "engine/content/Templates.hpp"
#include <optional>
#include <string>
#include <vector>

std::string digestOf(std::string_view bytes);    // SHA-256, as 64 hexadecimal digits

class Package {
public:
    static constexpr const char* EXTENSION = ".pack";
    static constexpr size_t      LARGEST   = 16 << 20;    // bytes

    static std::optional<Package> open(std::string_view bytes);    // none when it is broken

    // What was taken out stays when the package goes. None when there is no such template.
    Template<>   take(std::string_view name) const;
    Template<>   takeMain() const;    // the first
    TemplateLoad takeInBackground(std::string_view name) const;

private:
    struct Entry {
        std::string name, text;
    };
    std::string unpack(std::string_view name) const;    // its path in the content; empty when there is none

    std::vector<Entry> m_entries;
    std::string        m_digest;
};
