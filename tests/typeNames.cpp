// The game has no namespaces. Of two types with one name the linker keeps one's functions for both, without a word.
#include "engine/content/Fields.hpp"
#include <algorithm>
#include <filesystem>
#include <fstream>
#include <gtest/gtest.h>
#include <map>
#include <set>
#include <sstream>

namespace {

// The type whose body begins in this line, or none. As .clang-format has it, only those outside classes and functions are not indented.
std::string typeDefinedIn(const std::string& line)
{
    const bool isType =
        line.starts_with("class ") || line.starts_with("struct ") || line.starts_with("union ") || line.starts_with("enum ");
    if (line.starts_with("NAMED_ENUM(")) return line.substr(11, line.find(',') - 11);
    if (!isType || line.find('{') == line.npos) return "";

    std::istringstream words(line);
    std::string        name;
    const auto         comesBeforeName = [&] {
        return name == "class" || name == "struct" || name == "union" || name == "enum" || name.starts_with("[[");
    };
    while (words >> name && comesBeforeName()) {
    }
    return name.find_first_of(":{<") == name.npos ? name : "";    // else it has none, or is the inner type or special case of another
}

// Without those that a namespace keeps apart.
std::vector<std::string> globalTypesIn(std::istream&& source)
{
    std::vector<std::string> names;
    int                      depth = 0;    // of braces; counted only within a namespace
    for (std::string line; std::getline(source, line);) {
        if (depth > 0 || line.starts_with("namespace ")) depth += int(std::ranges::count(line, '{') - std::ranges::count(line, '}'));
        else if (const std::string name = typeDefinedIn(line); !name.empty()) names.push_back(name);
    }
    return names;
}

}    // namespace

TEST(TypeNames, areFoundWhereTheyAreGlobal)
{
    const char* const source = "class Ahead;\n"
                               "class [[nodiscard]] Hen : public Bird {\n    struct Inner {};\n};\n"
                               "namespace {\nstruct Own {\n};\n}\n"
                               "enum class STEP { A };\nenum : int { B };\nNAMED_ENUM(MOOD, GLAD, SAD);\n";
    EXPECT_EQ(globalTypesIn(std::istringstream(source)), (std::vector<std::string>{"Hen", "STEP", "MOOD"}));
}

TEST(TypeNames, areGivenOnlyOnce)
{
    std::map<std::string, std::string> files;    // by name
    for (const char* const folder : {"engine", "game", "program", "tests"})
        for (const auto& entry : std::filesystem::recursive_directory_iterator(folder)) {
            const std::filesystem::path& file = entry.path();
            if (file.extension() != ".cpp" && file.extension() != ".hpp") continue;
            for (const std::string& name : globalTypesIn(std::ifstream(file))) {
                const auto [first, isNew] = files.emplace(name, file.string());
                EXPECT_TRUE(isNew) << name << " is in " << first->second << " and in " << file.string()
                                   << ": rename one, or put it into a namespace without a name";
            }
        }
    EXPECT_GT(files.size(), 500u) << "the tests have to be started in the project's folder";

    for (const auto& [name, file] : files) {
        const Class* const    component = findClass(name);
        std::set<std::string> fields;
        for (const Field& field : component ? component->fields : std::vector<Field>())
            EXPECT_TRUE(fields.insert(field.name).second)
                << file << ": a base has " << field.name << " already, and a template would fill only that one";
    }
}
