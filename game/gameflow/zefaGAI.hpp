// The words in which the game would tell an analytics client what is played. Nothing starts that client, so nothing leaves the device.
#pragma once
#include "game/gameflow/Table/RECIPE_NO_DEF.hpp"

#include <string>

// clang-format off
NAMED_ENUM(ZEFA_GAI_CATEGORY, eCATEGORY_NONE, eCATEGORY_PROCESS, eCATEGORY_LOGIN, eCATEGORY_QUEST, eCATEGORY_RECIPE, eCATEGORY_PAPAEAT,
                              eCATEGORY_JISSEKI, eCATEGORY_CHALLENGE, MAX)
// clang-format on
NAMED_ENUM(ZEFA_GAI_ACTION, eACTION_NONE, eACTION_CHECK, eACTION_COMPLETE, eACTION_START, eACTION_RECIPE, MAX)
NAMED_ENUM(ZEFA_GAI_LABEL, eLABEL_NONE, eLABEL_YES, eLABEL_RECIPE, eLABEL_COLOR, MAX)
NAMED_ENUM(ZEFA_GAI_SCENE, eSCENE_NONE, eSCENE_RECIPERESULT, eSCENE_ORDERRESULT, MAX)

class zefaGAI {
public:
    static inline bool _KT_DEBUG_LOG = false;

    static void Load();
    static void Entry(Ref<Object> objOya);    // starts the client

    static void LogScreen(ZEFA_GAI_SCENE eScene);
    static void LogEvent(ZEFA_GAI_CATEGORY eCategory, ZEFA_GAI_ACTION eAction, ZEFA_GAI_LABEL eLabel, int iValue);
    static void LogEvent(ZEFA_GAI_CATEGORY eCategory, ZEFA_GAI_ACTION eAction, int iLabel, int iValue);
    static void LogEvent(ZEFA_GAI_CATEGORY eCategory, int iAction, int iLabel, int iValue);
    static void LogEvent_Recipe(ZEFA_GAI_CATEGORY eCategory, RECIPE_NO_DEF eMain, RECIPE_NO_DEF eSub, int iValue);

private:
    static void logScreen(const std::string& strScreen);
    static void logEvent(const std::string& strCategory, const std::string& strAction, const std::string& strLabel, int iValue);

    static inline Template<> s_prefabGAI;
};
