#include "tests/player/Minder.hpp"
#include "engine/sound/Sound.hpp"
#include "game/MG/Common/MG_zefaPause.hpp"
#include "game/MG/Common/TimeSystem.hpp"
#include "game/Menu/Jisseki/Menu_JissekiTbl.hpp"
#include "game/Sound/SoundManager.hpp"
#include "game/core/ktCard.hpp"
#include "game/core/server/ktSceneLoad_Bundle.hpp"
#include "game/gameflow/_MenuSystem.hpp"
#include "game/gameflow/zefaGameInfo.hpp"
#include "tests/player/Album.hpp"
#include <fmt/format.h>

namespace {

constexpr std::string_view TRANSIT = "_SceneChangeScene";    // on the way, and no visit
constexpr std::string_view GRADE = "MG_MiniGameResult", KITCHEN = "Menu_GameSelect";
constexpr std::string_view DISH = "Menu_RecipeResult", GUEST = "Menu_OrderResult", CHALLENGES = "Menu_SelectChallenge";

constexpr float LONGEST_CURTAIN = 12, LONGEST_OVERTIME = 25, LONGEST_VISIT = 900, LONGEST_FADE = 2;    // seconds
constexpr int   MOST_COINS_A_VISIT = 3;

// A game that came from the server is played in the scene that unpacked it.
std::string placeNow() { return sceneName() == "ktSceneLoad_Bundle" ? ktSceneLoad_Bundle::s_strFileName : sceneName(); }

bool isGame(std::string_view scene) { return scene.starts_with("MG") && scene != GRADE; }
int  coinsOf(const ZEFA_SAVE_DATA& record) { return int(record.m_strPlaySecret.m_uiZefaCoin); }
int  dishesOf(const ZEFA_SAVE_DATA& record) { return record.m_strPlaySecret.m_usRecipeMake; }

}

Minder::Minder() : m_visit{placeNow(), ktSaveData::getZefaSAVEdata(), zefaGameInfo::GET_MGCURNO()} {}

void Minder::expect(bool holds, std::string_view otherwise) const
{
    if (holds) return;

    Album::save("minder");
    const List<std::string> way(m_way.end() - std::min<size_t>(m_way.size(), 6), m_way.end());
    throw Alarm(fmt::format("{}: {:.1f} s after the start, {:.1f} s into {}, now in {}, by way of {}", otherwise, m_seconds,
                            m_visit.seconds, m_visit.scene, placeNow(), fmt::join(way, ", ")));
}

void Minder::look(float seconds)
{
    const bool isNewSecond = int(m_visit.seconds + seconds) > int(m_visit.seconds);
    m_seconds += seconds;
    m_visit.seconds += seconds;
    m_curtainSeconds = _MenuSystem::GET_CURTAIN_STATUS() == CURTAIN_MODE::OPEN ? 0 : m_curtainSeconds + frameTime();
    m_overtime       = isGame(placeNow()) && TimeSystem::isLimitEnd() ? m_overtime + frameTime() : 0;

    for (const std::string& fault : takeFaults()) expect(false, fault);
    expect(m_curtainSeconds < LONGEST_CURTAIN, "the curtain does not open");
    expect(m_overtime < LONGEST_OVERTIME, "the game goes on though its time is over");
    expect(m_visit.seconds < LONGEST_VISIT, "nothing leaves this scene");

    if (placeNow() == TRANSIT) return noteLeftovers();
    if (placeNow() != m_visit.scene) return arrive();
    if (!isNewSecond) return;

    expect(timeScale() > 0 || findComponent<MG_zefaPause>(), "time stands still without a pause button");
    checkSounds();
    checkPlaces();
}

void Minder::arrive()
{
    checkCoins();
    checkResults();
    checkLeftovers();

    Tally& tally = m_tallies[m_visit.scene];
    ++tally.visits;
    tally.seconds += m_visit.seconds;
    tally.longest = std::max(tally.longest, m_visit.seconds);
    m_way.push_back(m_visit.scene);
    m_visit = {placeNow(), ktSaveData::getZefaSAVEdata(), zefaGameInfo::GET_MGCURNO()};
}

void Minder::checkSounds() const
{
    if (isGame(m_visit.scene) || m_visit.seconds < LONGEST_FADE) return;

    const auto tunes = std::ranges::count_if(
        soundsOnTheirWay, [](const auto& sound) { return sound->state == Sound::ON && sound->intro && sound->fade == 0; });
    expect(SoundManager::loopsOnAir().empty() || m_visit.scene == GUEST, "a loop goes on sounding");
    expect(tunes <= 1, "two tunes play at once");
}

void Minder::checkPlaces() const
{
    forScene(Among::ACTIVE, [&](Object& object) {
        const vec3 sum = object.position + object.scale;
        if (!std::isfinite(sum.x + sum.y + sum.z + object.angles.x + object.angles.y + object.angles.z))
            expect(false, fmt::format("\"{}\" of \"{}\" is nowhere", object.name, object.root()->name));
    });
}

// A retry and a challenge cost one coin each, and nothing else costs any.
void Minder::checkCoins() const
{
    const int  now = coinsOf(ktSaveData::getZefaSAVEdata()), won = now - coinsOf(m_visit.record);
    const bool isRetry = m_visit.scene == GRADE && placeNow() == KITCHEN && !zefaGameInfo::CHK_MENU_MODE_PRACTICE() &&
                         zefaGameInfo::GET_MGCURNO() == m_visit.step;
    const bool isChallenge = m_visit.scene == CHALLENGES && isGame(placeNow());
    const bool isAlone     = zefaGameInfo::GET_MENU_MODE() == MENU_MODE_DEF::DEBUG;

    if (isRetry || isChallenge) expect(won == -1, fmt::format("a paid play brought {} coins", won));
    else expect(isAlone || (won >= 0 && won <= MOST_COINS_A_VISIT), fmt::format("the visit brought {} coins", won));

    if (won == 0) return;
    const std::optional<ZEFA_SAVE_DATA> stored = ktCard::Load(ktCard::PLAYER_PREFS_NAME, true);
    expect(stored && coinsOf(*stored) == now, "the coins are not stored");
}

void Minder::checkResults() const
{
    const ZEFA_SAVE_DATA& record     = ktSaveData::getZefaSAVEdata();
    const bool            isCooked   = m_visit.scene == GRADE && placeNow() == DISH && zefaGameInfo::IsRecipeBuilt();
    const bool            isCounting = dishesOf(m_visit.record) < Menu_JissekiTbl::GetJissekiMax_RECIPEMAKE();
    expect(dishesOf(record) - dishesOf(m_visit.record) == int(isCooked && isCounting), "a dish was not counted exactly once");

    const List<uint8_t>&before = m_visit.record.m_strRecipeSecret.m_ucResult_Array, &after = record.m_strRecipeSecret.m_ucResult_Array;
    for (size_t recipe = 0; recipe < before.size(); ++recipe)
        expect(int8_t(before[recipe]) < 0 || int8_t(after[recipe]) >= int8_t(before[recipe]), "a best score has fallen");

    if (m_visit.scene == GRADE && placeNow() == KITCHEN) expect(zefaGameInfo::GET_MGCURNO() <= m_visit.step + 1, "a step was left out");
}

// What outlives a scene is the same at every arrival in the recipe book.
void Minder::checkLeftovers()
{
    if (m_keptNow.empty()) return;
    if (m_keptFirst.empty()) m_keptFirst = m_keptNow;

    List<std::string> more;
    std::ranges::set_difference(m_keptNow, m_keptFirst, std::back_inserter(more));
    expect(more.empty(), fmt::format("left over: {}", fmt::join(more, ", ")));
    m_keptNow.clear();
}

void Minder::noteLeftovers()
{
    if (_MenuSystem::GET_MENU_CHOICE_MODE() != MENUCHOICE_MODE::MN_COMBI) return;

    m_keptNow.clear();
    forScene(Among::ALL, [&](Object& object) { m_keptNow.push_back(object.name); });
    std::ranges::sort(m_keptNow);
}

std::string Minder::summary() const
{
    std::string text;
    for (const auto& [scene, tally] : m_tallies)
        text += fmt::format("{:<24}{:>5} visits{:>7.0f} s, the longest {:.0f} s\n", scene, tally.visits, tally.seconds, tally.longest);
    return text;
}
