// Classes, their fields, and how single values are read.
#include "engine/content/Content.hpp"
#include "engine/content/Yaml.hpp"
#include <algorithm>
#include <cmath>
#include <cstdlib>
#include <map>
#include <sstream>

static auto& classes()
{
    static std::map<std::string, const Class& (*)(), std::less<>> known;
    return known;
}

bool makeKnown(const char* name, const Class& (*get)()) { return classes().emplace(name, get).second; }

const Class* findClass(std::string_view name)
{
    const auto found = classes().find(name);
    return found != classes().end() && found->second().make ? &found->second() : nullptr;
}

std::vector<Field> fieldsOf(const void* sample, const char* names, std::initializer_list<FieldAt> fields)
{
    std::vector<Field> list;
    std::istringstream text(names);
    for (const FieldAt& field : fields) {
        std::string name;
        std::getline(text >> std::ws, name, ',');
        list.push_back({name, size_t(static_cast<const char*>(field.at) - static_cast<const char*>(sample)), field.kind});
    }
    return list;
}

void Class::copyFields(void* to, const void* from) const
{
    for (const Field& field : fields) field.kind->copy(static_cast<char*>(to) + field.at, static_cast<const char*>(from) + field.at);
}

bool readNumber(double& number, const Yaml& value)
{
    char* end;
    number = std::strtod(value.text.c_str(), &end);
    return value.what == Yaml::TEXT && end != value.text.c_str() && !*end && std::isfinite(number);
}

bool Reads<bool>::read(bool& field, const Yaml& value, Reader&)
{
    field = value.text == "yes";
    return field || value.text == "no";
}

bool Reads<std::string>::read(std::string& field, const Yaml& value, Reader&)
{
    field = value.text;
    return value.what == Yaml::TEXT;
}

bool readVector(float* numbers, int count, const Yaml& value)
{
    if (value.what != Yaml::LIST || int(value.items.size()) != count) return false;
    for (const Yaml& item : value.items) {
        double number;
        if (!readNumber(number, item)) return false;
        *numbers++ = float(number);
    }
    return true;
}

bool readMember(int& member, const char* members, const Yaml& value)
{
    std::istringstream text(members);
    member = -1;
    for (std::string entry; std::getline(text >> std::ws, entry, ',');) {
        const size_t equals = entry.find('=');
        member              = equals == entry.npos ? member + 1 : std::atoi(entry.c_str() + equals + 1);
        if (entry.substr(0, entry.find_first_of(" =")) == value.text) return true;
    }
    return false;
}

int countOf(const Yaml& list) { return list.what == Yaml::LIST ? int(list.items.size()) : -1; }
