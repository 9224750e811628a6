// A player in a mini-game that is opened alone. game/MG/README.md shows a whole test.
#pragma once
#include "game/MG/Common/MG_Main.hpp"
#include "tests/player/Player.hpp"

class Cook : public Player {
public:
    // What a person does in a game. It need not look out for the end, which cuts it short; when it is over before, it begins anew.
    using Moves = std::function<void(Cook&)>;

    explicit Cook(std::string_view scene, int variant = 0, MG_RANK_DEF rank = MG_RANK_DEF::NORMAL, PlayerSetUp playing = {});

    template <class Game> Ref<Game> game() const { return _GameMainCommon::s_GameMainObj.as<Game>(); }

    void          waitForPlay();    // through opening and countdown
    bool          isOver() const;
    MINIGAMESCORE waitForGrade(float limit = LONGEST_GAME);    // touching nothing
    MINIGAMESCORE play(const Moves& moves);                    // from the opening to the grade

    static constexpr float LONGEST_GAME = 600;    // seconds

    static float& lastPlaySeconds();    // from the countdown's end to the grade; one in a process of its own tells it too

protected:
    explicit Cook(const PlayerSetUp& playing, std::string_view scene = "") : Player(scene, playing) {}    // none: the set-up chooses
};

// For PlayerSetUp::before.
void chooseChallenge();

// What every game promises. Each play runs in a process of its own, so the test itself makes no player. With PICTURES set, the sure
// hand's play and the idle one leave a strip, and the child's seconds are told.
void expectChildDoesWell(std::string_view scene, int variant, const Cook::Moves& moves);     // NORMAL or better on easy, nine times of ten
void expectSureHandExcels(std::string_view scene, int variant, const Cook::Moves& moves);    // GOOD on hard
void expectIdleHandFails(std::string_view scene, int variant);                               // BAD or less; needs a time limit
void expectPauseHolds(std::string_view scene, int variant, const Cook::Moves& moves);        // all stands still, and goes on as before
void expectQuickStart(std::string_view scene, int variant);                                  // five seconds, and one may play
void expectFairGame(std::string_view scene, int variant, const Cook::Moves& moves);          // all five

void PrintTo(MINIGAMESCORE grade, std::ostream* to);
