// Save records and finished plays for the tests of the quests.
#pragma once
#include "game/Menu/Quest/Quest_Main.hpp"
#include "game/Menu/Quest/Quest_PatternTbl.hpp"
#include "game/gameflow/_MenuSystem.hpp"
#include "game/gameflow/zefaSaveData.hpp"

// A set that the player has accepted.
struct QuestRecord {
    int           set = 0;
    List<int>     counts{0, 0, 0};
    List<int16_t> mains{-1, -1, -1}, seconds{-1, -1, -1};
    bool          accepted = true;

    void write() const
    {
        zefaSaveData::getZefaSAVEdata().m_strQuestInfo = {accepted, int8_t(set), {0, 0, 0}, mains, seconds};
        for (int idx = 0; idx < 3; ++idx) Quest_PatternTbl::SetSaveClearCnt(idx, counts[idx]);
    }
};

struct FinishedPlay {
    int             main = 0, second = 0;
    RECIPE_RANK_DEF rank   = RECIPE_RANK_DEF::NORMAL;
    bool            served = false;

    // As the kitchen and the guest's table leave it.
    void tell() const
    {
        _MenuSystem::CLR_NEW_QUEST_ALL();
        _MenuSystem::SET_NEW_PLAY_RECIPENO_MAIN(RECIPE_NO_DEF(main));
        _MenuSystem::SET_NEW_PLAY_RECIPENO_SUB(RECIPE_NO_DEF(second));
        _MenuSystem::SET_NEW_PLAY_RECIPE_RESULT(rank);
        if (served) _MenuSystem::SET_NEW_QUEST_PAPAGOCHISOU();
    }

    void count() const
    {
        tell();
        Quest_Main::SetQuestClear();
    }
};
