/*
 * Shows one language at a time and changes a mere preview until the player decides. s_SelectLangNo
 * is the language shown and s_StartLangNo the one found on arrival. choose() moves the first
 * through leaf(), or hands it to ktLanguage and leaves. The language number indexes both the table
 * rows and p_DishObj, so these must follow the order of LANGUAGE_CODE.
 */
#include "game/Menu/Option/MENU_SelectLanguage.hpp"
#include "engine/content/Filled.hpp"
#include "game/core/ktFontText.hpp"
#include "game/core/ktLanguage.hpp"
#include "game/gameflow/Table/zefaTextTable.hpp"
#include "game/tasks/task_ModelEffect_Yureru.hpp"
#include "game/tasks/task_SpriteButton.hpp"

CONTENT(MENU_SelectLanguage, inherited<MenuScene>, LANG_FONT_COLOR_MAIN, LANG_FONT_COLOR_OUTLINE, p_IconObj, filled(p_ButtonTask, 3),
        filled(p_FontTask, 4), filled(p_DishObj, 10));

// tools/cut-fonts lists these characters.
// clang-format off
const SELECT_LANG_FONT_DATA MENU_SelectLanguage_Tbl::LANGUAGE_DISP_FONT_TBL[] = {
    {"にほんご",  "けってい", Script::JAPANESE},
    {"English",   "OK"},
    {"Français",  "OK"},
    {"Deutsch",   "OK"},
    {"Italiano",  "OK"},
    {"Español",   "Vale"},
    {"Português", "OK"},
    {"한국어",    "결정",     Script::KOREAN},
    {"簡体中文",  "決定",     Script::SIMPLIFIED_CHINESE},
    {"繁体中文",  "決定",     Script::TRADITIONAL_CHINESE},
    {},
};
// clang-format on

namespace {

enum : int { DECIDE, BACK, FORWARD };
enum : int { HEADING, NAME, CAPTION, CAPTION_PRESSED };
constexpr int LANGUAGES = int(LANGUAGE_CODE::MAX);

void write(ktFontText& label, std::string_view text, Script script)
{
    label.SetText(text);
    // The same label shows Latin, Korean and Chinese in turn, so the script is set along with each
    // text. Otherwise the one from the last language would remain.
    label.object->forEach<Text>([=](Text& letters) { letters.script = script; });
}

}    // namespace

void MENU_SelectLanguage::created()
{
    s_StartLangNo = s_SelectLangNo = ktLanguage::GetSysLanguage();
    p_FontTask[HEADING]->SetText(zefaTextTable::Get(eZEFA_TEXT::OPT_GENGO));
    SetNowSelectFont();
}

void MENU_SelectLanguage::start()
{
    MenuScene::start();
    task_ModelEffect_Yureru::Entry(p_IconObj, eMODELEFFECT_MODE_DEF::ROT_Z);
}

void MENU_SelectLanguage::SetTouch(bool bOn)
{
    for (const Ref<task_SpriteButton>& button : p_ButtonTask) button->SetButtonTouchOn(bOn);
}

void MENU_SelectLanguage::choose()
{
    if (p_ButtonTask[DECIDE]->IsButtonTouch()) {
        ktLanguage::SetSysLanguage(s_SelectLangNo);
        _MenuSystem::SET_MM_SAVE_ON();    // now: the game may be closed in the options
        SetEndButtonFunc();
    } else if (p_ButtonTask[BACK]->IsButtonTouch()) {
        leaf(-1);
    } else if (p_ButtonTask[FORWARD]->IsButtonTouch()) {
        leaf(1);
    } else if (isReturnChosen()) {
        SetEndButtonFunc();
    }
}

void MENU_SelectLanguage::leaf(int step)
{
    // Adding LANGUAGES keeps the left side of % from going negative: back from 0 gives (0 - 1 +
    // 10) % 10 = 9, and forward from 9 gives 20 % 10 = 0.
    s_SelectLangNo = LANGUAGE_CODE((int(s_SelectLangNo) + step + LANGUAGES) % LANGUAGES);
    SetNowSelectFont();
}

void MENU_SelectLanguage::SetNowSelectFont()
{
    const SELECT_LANG_FONT_DATA& row = MENU_SelectLanguage_Tbl::LANGUAGE_DISP_FONT_TBL[int(s_SelectLangNo)];

    write(*p_FontTask[NAME], row.Font_LangName, row.Font_Script);
    // The colours are kept as 0 to 255 and scaled to 0 to 1 here: 135 becomes about 0.53.
    p_FontTask[NAME]->SetColor(LANG_FONT_COLOR_MAIN / 255.f);
    p_FontTask[NAME]->SetColor_Outline(LANG_FONT_COLOR_OUTLINE / 255.f);
    for (const int caption : {CAPTION, CAPTION_PRESSED}) write(*p_FontTask[caption], row.Font_Kettei, row.Font_Script);
    for (int i = 0; i < LANGUAGES; ++i) p_DishObj[i]->setActive(i == int(s_SelectLangNo));
}

void MENU_SelectLanguage::closed()
{
    // Compares the language in force, not the one last shown. Leaving by the return button, or
    // deciding on the old language, therefore loads no texts again.
    if (ktLanguage::GetSysLanguage() != s_StartLangNo) ktTextManager::Initialize(ktLanguage::GetSysLanguage());
}
