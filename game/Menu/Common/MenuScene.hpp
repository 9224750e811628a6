// What the small menus have in common: the curtain opens, the player chooses, the curtain closes, the next scene is asked for.
// A menu says which buttons it has (SetTouch) and what they do (choose), and ends with leave().
#pragma once
#include "engine/Component.hpp"
#include "game/gameflow/_MenuSystem.hpp"

class ktMenu_Root;

class MenuScene : public Component {
public:
    Ref<ktMenu_Root> m_cmpLinkedMenuRoot;    // given by the scene: like menu/root

    // Also for scenes that have steps of their own.
    static bool isCurtainAtRest() { return _MenuSystem::GET_CURTAIN_STATUS() != CURTAIN_MODE::NONE; }
    static bool isCurtainOpen() { return _MenuSystem::GET_CURTAIN_STATUS() == CURTAIN_MODE::OPEN; }
    static bool isCurtainClosed() { return _MenuSystem::GET_CURTAIN_STATUS() == CURTAIN_MODE::CLOSE; }

    void start() override;    // the return button comes in; whoever overrides it calls it too
    void frame() override;

protected:
    virtual bool isReady() const { return isCurtainAtRest(); }    // the curtain may open
    virtual void opened() {}
    virtual void SetTouch(bool) {}    // of the menu's own buttons
    virtual void choose();            // in each frame from then on, until leave(). By itself: the return button leads to the caller
    virtual void closed() {}          // unseen, just before the next scene is asked for

    bool isReturnChosen() const;    // by the button or the back key
    void setAllTouch(bool bOn);     // the return button's too
    void leave(MENUCHOICE_MODE eMenuMe, MENUCHOICE_MODE eNextScene);

    MENUCHOICE_MODE s_NextScene = MENUCHOICE_MODE::NONE;

private:
    enum : int { WAIT_READY = 0, WAIT_OPEN = 1, CHOOSE = 2, WAIT_CLOSED = 3, DONE = 4 };

    int             s_MoveFlag  = WAIT_READY;
    MENUCHOICE_MODE s_ThisScene = MENUCHOICE_MODE::NONE;
};
