// A player's walks in the three menus beside the recipe book. Each step first waits until its menu answers.
//
//     Painter painter(player);
//     painter.enter();    // from the book
//     painter.paint(eTOOL_CHG_COLOR_DEF::_BOWL, 1);
//     painter.leave();    // until the book's scene is back
#pragma once
#include "game/Common/tool/eTOOL_CHG_COLOR_DEF.hpp"
#include "game/Menu/Jisseki/Menu_JissekiTbl.hpp"
#include "tests/player/Player.hpp"

class task_ChallengeMGDisp;
class task_ColorChangeOne;
class task_SpriteButton;

class SideMenu {
public:
    void enter();
    void leave();

protected:
    SideMenu(Player& player, const char* bookButton, const char* scene) : m_player(player), m_bookButton(bookButton), m_scene(scene) {}

    void press(std::string_view what, const std::function<Ref<task_SpriteButton>()>& button);    // once it is there and takes touches

    Player& m_player;

private:
    const char *m_bookButton, *m_scene;
};

class TrophyVisitor : public SideMenu {
public:
    static constexpr const char* SCENE = "Menu_JissekiMenu";

    explicit TrophyVisitor(Player& player) : SideMenu(player, "Trophies", SCENE) {}

    std::string open(eJISSEKI_LIST trophy);    // what its window says
    void        close();

    // From a dish's last button to the book's scene: what was announced on the way, often nothing.
    List<std::string> receive();

    static List<eJISSEKI_LIST> ticked();
};

class Painter : public SideMenu {
public:
    static constexpr const char* SCENE = "Menu_SelectToolColor";

    explicit Painter(Player& player) : SideMenu(player, "Colours", SCENE) {}

    void open(eTOOL_CHG_COLOR_DEF tool);
    void tryOn(int slot);
    void decide();
    void close();
    void paint(eTOOL_CHG_COLOR_DEF tool, int slot);    // open, try on, decide

    static Ref<task_ColorChangeOne> board();

private:
    void pressOnBoard(int button);
};

class Challenger : public SideMenu {
public:
    static constexpr const char* SCENE = "Menu_SelectChallenge";
    static constexpr int         EGGS  = 0;    // its row

    explicit Challenger(Player& player) : SideMenu(player, "Challenges", SCENE) {}

    void touch(int row);
    void open(int row);
    void close();
    void pressOk();        // with a coin, the game follows
    void comeBack();       // from the game's end, over its result, to the panel
    int  recordShown();    // on the panel

    static Ref<task_ChallengeMGDisp> panel();

private:
    void waitForPanel();
};
