// Comes before a new set of quests: the guest, and what he wishes for. Any touch ends it.
#pragma once
#include "game/kitchen/Menu_Window.hpp"

class ktFontText;
class task_SpriteButton;

class Quest_Face : public Menu_Window {
public:
    Ref<ktFontText>        m_cmpLinkedFont_Title, m_cmpLinkedFont_Sentence;
    Ref<task_SpriteButton> m_cmpLinkedButton_Papa;    // only a picture

    float c_fSpd_PapaYureru = 45, c_fPara_PapaYureru = 45;    // degrees a second, and to each side

    static Ref<Quest_Face> Entry(Template<Quest_Face> res, Ref<Object> parent, float x, float y, float z);

    bool IsProcEnd() const { return m_eProc == _END; }    // its owner may close it

private:
    enum class eQUEST_FACE_PROC { _PRE_APP_TEXT, _WAIT_APP_TEXT, _WAIT_TOUCH, _END, _MAX };
    using enum eQUEST_FACE_PROC;

    void Init() override;
    void Run() override;
    void ChildOut() override;

    void ProcPreAppText() { m_eProc = _WAIT_APP_TEXT; }
    void ProcWaitAppText() { m_eProc = _WAIT_TOUCH; }

    eQUEST_FACE_PROC m_eProc = _PRE_APP_TEXT;
};
