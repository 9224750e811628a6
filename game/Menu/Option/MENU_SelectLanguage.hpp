// Leafs through the ten languages, each written in itself. Only the decide button changes the game's.
#pragma once
#include "engine/look/Fonts.hpp"
#include "game/Menu/Common/MenuScene.hpp"
#include "game/core/ktLanguageBinding.hpp"

class ktFontText;
class task_SpriteButton;

struct SELECT_LANG_FONT_DATA {
    std::string_view Font_LangName;
    std::string_view Font_Kettei;    // on the decide button
    Script           Font_Script = Script::LATIN;
};

struct MENU_SelectLanguage_Tbl {
    static const SELECT_LANG_FONT_DATA LANGUAGE_DISP_FONT_TBL[int(LANGUAGE_CODE::MAX) + 1];
};

class MENU_SelectLanguage : public MenuScene {
public:
    vec4 LANG_FONT_COLOR_MAIN{17, 135, 254, 255};    // of the language's name
    vec4 LANG_FONT_COLOR_OUTLINE{255, 255, 255, 255};

    // Given by the scene.
    Ref<Object>                  p_IconObj;
    List<Ref<task_SpriteButton>> p_ButtonTask;    // decide, back, forward
    List<Ref<ktFontText>>        p_FontTask;      // heading, the language's name, the decide button's two
    List<Ref<Object>>            p_DishObj;       // one for each language

    void created() override;
    void start() override;

private:
    void SetTouch(bool bOn) override;
    void choose() override;
    void leaf(int step);
    void SetNowSelectFont();
    void SetEndButtonFunc() { leave(MENUCHOICE_MODE::SELECT_LANGUAGE, MENUCHOICE_MODE::OPTION); }
    void closed() override;

    LANGUAGE_CODE s_StartLangNo = LANGUAGE_CODE::MAX, s_SelectLangNo = LANGUAGE_CODE::MAX;
};
