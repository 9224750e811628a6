#include "game/MG/Common/VariantFiles.hpp"
#include "engine/content/Check.hpp"
#include "game/MG/Common/MG_Main.hpp"
#include "game/core/ktDebug.hpp"
#include "game/gameflow/zefaGameInfo.hpp"
#include <algorithm>

static AskedFor::Paths& declared()
{
    static AskedFor::Paths all;
    return all;
}
static const AskedFor s_variants(AskedFor::TEMPLATES, [] { return declared(); });

VariantFiles::VariantFiles(std::string_view stem, List<int> numbers) : m_stem(stem), m_numbers(std::move(numbers))
{
    for (const int number : m_numbers) declared().push_back(pathOf(number));
}

std::string VariantFiles::pathOf(int number) const { return fmt::format("{}{:02}", m_stem, number); }

int VariantFiles::played() const
{
    const int wanted = zefaGameInfo::MG_GET_GAMEPARANUM();
    if (std::ranges::count(m_numbers, wanted)) return wanted;

    ktDebug::Warning("para [ {} ] is Over!!!", wanted);
    return m_numbers.front();
}

Template<> VariantFiles::load(int number) const { return MG_Main::needTemplate(pathOf(number)); }
