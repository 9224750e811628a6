#include "game/Menu/Common/MenuScene.hpp"
#include "game/model/ktMenu_Root.hpp"

CONTENT(MenuScene, m_cmpLinkedMenuRoot);

void MenuScene::start() { m_cmpLinkedMenuRoot->Set_ButtonAnimIn(KT_MENU_ROOT_BUTTON_SP::RETURN); }

void MenuScene::frame()
{
    switch (s_MoveFlag) {
    case WAIT_READY:
        if (!isReady()) break;
        _MenuSystem::SET_CURTAIN_REQUEST(CURTAIN_REQ::OPEN);
        s_MoveFlag = WAIT_OPEN;
        break;

    case WAIT_OPEN:
        if (!isCurtainOpen()) break;
        s_MoveFlag = CHOOSE;
        setAllTouch(true);
        opened();
        break;

    case CHOOSE: choose(); break;

    case WAIT_CLOSED:
        if (!isCurtainClosed()) break;
        closed();
        _MenuSystem::SetMenuChoiceMode(s_ThisScene, s_NextScene);
        s_MoveFlag = DONE;
        break;
    }
}

void MenuScene::choose()
{
    if (isReturnChosen()) leave(MENUCHOICE_MODE::NONE, _MenuSystem::GET_MENU_MODE_CALLME());
}

bool MenuScene::isReturnChosen() const { return m_cmpLinkedMenuRoot->Get_ButtonTouch() == KT_MENU_ROOT_BUTTON::RETURN; }

void MenuScene::setAllTouch(bool bOn)
{
    SetTouch(bOn);
    m_cmpLinkedMenuRoot->SetButtonTouch(bOn);
}

void MenuScene::leave(MENUCHOICE_MODE eMenuMe, MENUCHOICE_MODE eNextScene)
{
    setAllTouch(false);
    s_ThisScene = eMenuMe;
    s_NextScene = eNextScene;
    _MenuSystem::SET_CURTAIN_REQUEST(CURTAIN_REQ::CLOSE);
    s_MoveFlag = WAIT_CLOSED;
}
