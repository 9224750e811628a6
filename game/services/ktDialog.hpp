// A message box with a title, a message and one button. One is open at a time.
#pragma once
#include "engine/Component.hpp"

class ktFontText;
class task_SpriteButton;

class ktDialog : public Component {
public:
    Ref<Object> m_Dialog;    // carries the ktDialogIF

    static Template<>    Load();
    static Ref<ktDialog> Init(Ref<Object> at_Obj, Ref<Object> ld_Obj);    // none when the template has no box

    void Show(std::string_view title, std::string_view message, std::string_view button);
    bool isClose() const;
    void Release() { destroy(object); }
};

// What the next box says, and whether one is open.
struct ktNativeDialog {
    static void setOpen() { m_Open = true; }
    static void setClose() { m_Open = false; }
    static bool isClose() { return !m_Open; }

    static void               setDialogString(std::string_view title, std::string_view button);
    static const std::string& getTitle() { return m_Title; }
    static const std::string& getButton() { return m_Button; }

private:
    static inline bool        m_Open = false;
    static inline std::string m_Title, m_Button;
};

// The box as it is seen. Its button closes it, and so does the back key.
class ktDialogIF : public Component {
public:
    Ref<Object>            m_objShade, m_objBoard;    // hidden until it pops up
    Ref<ktFontText>        m_compTitle, m_compMessage;
    Ref<task_SpriteButton> m_compButton;

    void PopUp(std::string text);
    void destroyed() override;

private:
    Routine stayUntilAnswered();
    void    onMessageClose();

    Running m_running;
    bool    m_bOpen = false;
};
