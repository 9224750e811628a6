// The sets of quests that Zefa gives, and how far the player has come with them.
#pragma once

struct Quest_PatternTbl {
    static constexpr int c_iQuestInfoMax = 3;     // quests in a set
    static constexpr int c_iQuestSetMax  = 48;    // as the present set: all are done

    static void MakeSaveBuff();       // a new record: no set was offered yet
    static void SetFullOpenData();    // for testing: all sets are done
};
