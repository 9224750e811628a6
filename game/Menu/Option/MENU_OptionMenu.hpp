// The options: how to play, language, privacy and terms of use. Each is a scene of its own.
#pragma once
#include "game/Menu/Common/MenuScene.hpp"

class ktFontText;
class task_SpriteButton;

class MENU_OptionMenu : public MenuScene {
public:
    // Given by the scene.
    Ref<Object>                  p_IconObj;
    List<Ref<task_SpriteButton>> p_ButtonTask;    // help, language, privacy, terms
    List<Ref<ktFontText>>        p_FontTask;      // theirs, then the heading

    void created() override;
    void start() override;

private:
    void SetTouch(bool bOn) override;
    void choose() override;
    void SetPushFunc(MENUCHOICE_MODE eNextScene) { leave(MENUCHOICE_MODE::OPTION, eNextScene); }
    void closed() override;
};
