// One stamp on the card. Today's comes down spinning; the others are simply there.
#pragma once
#include "engine/Component.hpp"

class task_CellFade;

class LoginBonus_Stamp : public Component {
public:
    Template<>  m_resEfShock04;
    Ref<Object> m_objLinkedPicture;

    static Ref<LoginBonus_Stamp> Entry(Template<LoginBonus_Stamp> res, Ref<Object> parent, float x, float y, float z, bool isApp);

    bool IsEnd() const { return m_eProc == _END; }

    void frame() override;

private:
    enum class eLOGIN_STAMP_PROC { _APP, _SE_WAIT, _END, _MAX };
    using enum eLOGIN_STAMP_PROC;

    void beginFall();
    void fall();

    eLOGIN_STAMP_PROC  m_eProc    = _END;
    float              m_fCounter = 0;
    Ref<task_CellFade> m_cmpFade_Alpha, m_cmpFade_Scale;
};
