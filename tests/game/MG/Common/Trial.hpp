// A mini-game that does what a test tells it to, in the real frame, and notes which of its phases ran.
#pragma once
#include "tests/player/Cook.hpp"

#include <map>

class Trial : public MG_Main {
public:
    static constexpr const char* SCENE = "MG141_Trial";    // counts as the grating game, which has captions

    static inline std::map<std::string, std::function<void(Trial&)>> does;     // by phase
    static inline std::map<std::string, List<int>>                   ranIn;    // frames

    static Cook open(MG_RANK_DEF rank = MG_RANK_DEF::HARD, const PlayerSetUp& playing = {}, int variant = 0);
    static void addScene(const std::string& frame = "{like: MG/common/frame}", const std::string& game = "{Trial: }");

    using MG_Main::claimItem, MG_Main::foodItem, MG_Main::m_objMainParent2D, MG_Main::needTemplate, MG_Main::p_Camera, MG_Main::setQuota;

    void Load() override { note("Load"); }
    void InitSet() override { note("InitSet"); }
    void StartSet() override { note("StartSet"); }
    void PreMainFunc() override { note("PreMainFunc"); }
    void JustStart() override { note("JustStart"); }
    void MainFunc() override { note("MainFunc"); }
    void ResultSet() override { note("ResultSet"); }
    void EndWait() override { note("EndWait"); }
    void Release() override { note("Release"); }
    void InitSet_Fixed() override { note("InitSet_Fixed"); }
    void StartSet_Fixed() override { note("StartSet_Fixed"); }
    void JustStart_Fixed() override { note("JustStart_Fixed"); }
    void MainFunc_Fixed() override { note("MainFunc_Fixed"); }
    void EndWait_Fixed() override { note("EndWait_Fixed"); }

private:
    void note(const std::string& phase);
};
