/*
 * Turns the words of a screen or an event into text and hands it to ktGAI. Each LogEvent overload
 * builds its three strings and ends in the private logEvent, as LogScreen ends in logScreen, so
 * the debug report and the call to ktGAI stand in one place for each kind. Load has to run before
 * Entry, which passes on the template that Load has kept.
 */
#include "game/gameflow/zefaGAI.hpp"

#include "game/core/ktDebug.hpp"
#include "game/services/ktGAI.hpp"

// MAX becomes an empty text, so a caller can leave a word out; the others go out under their own
// names, so renaming one changes what is reported.
template <class Word> static std::string textOf(Word word) { return word == Word::MAX ? "" : nameOf(word); }

// The achievements' category is known to the service with an invisible left-to-right mark in its name.
static std::string categoryText(ZEFA_GAI_CATEGORY eCategory)
{
    return eCategory == ZEFA_GAI_CATEGORY::eCATEGORY_JISSEKI ? "eCATEGORY_\u200EJISSEKI" : textOf(eCategory);
}

void zefaGAI::Load() { s_prefabGAI = ktGAI::Load(); }

void zefaGAI::Entry(Ref<Object> objOya)
{
    if (_KT_DEBUG_LOG) ktDebug::Report("―――― zefaGAI:Init\n");
    ktGAI::Init(objOya, s_prefabGAI);
}

void zefaGAI::LogScreen(ZEFA_GAI_SCENE eScene) { logScreen(textOf(eScene)); }

void zefaGAI::LogEvent(ZEFA_GAI_CATEGORY eCategory, ZEFA_GAI_ACTION eAction, ZEFA_GAI_LABEL eLabel, int iValue)
{
    logEvent(categoryText(eCategory), textOf(eAction), textOf(eLabel), iValue);
}

void zefaGAI::LogEvent(ZEFA_GAI_CATEGORY eCategory, ZEFA_GAI_ACTION eAction, int iLabel, int iValue)
{
    logEvent(categoryText(eCategory), textOf(eAction), std::to_string(iLabel), iValue);
}

void zefaGAI::LogEvent(ZEFA_GAI_CATEGORY eCategory, int iAction, int iLabel, int iValue)
{
    logEvent(categoryText(eCategory), std::to_string(iAction), std::to_string(iLabel), iValue);
}

void zefaGAI::LogEvent_Recipe(ZEFA_GAI_CATEGORY eCategory, RECIPE_NO_DEF eMain, RECIPE_NO_DEF eSub, int iValue)
{
    // The smaller number goes first, so a pair has one label whichever dish was the main one: 12
    // with 5 and 5 with 12 both give "005-012". Without a second dish, 7 gives "007-***".
    const std::string label = eSub == RECIPE_NO_DEF::NONE
                                  ? fmt::format("{:03}-***", int(eMain))
                                  : fmt::format("{:03}-{:03}", int(std::min(eMain, eSub)), int(std::max(eMain, eSub)));
    logEvent(categoryText(eCategory), textOf(ZEFA_GAI_ACTION::eACTION_RECIPE), label, iValue);
}

void zefaGAI::logScreen(const std::string& strScreen)
{
    if (_KT_DEBUG_LOG) ktDebug::Report("―――― zefaGAI:LogScreen\n{}", strScreen);
    ktGAI::LogScreen(strScreen);
}

void zefaGAI::logEvent(const std::string& strCategory, const std::string& strAction, const std::string& strLabel, int iValue)
{
    if (_KT_DEBUG_LOG) ktDebug::Report("―――― zefaGAI:LogEvent\n{}\n{}\n{}\n{}", strCategory, strAction, strLabel, iValue);
    ktGAI::LogEvent(strCategory, strAction, strLabel, iValue);
}
