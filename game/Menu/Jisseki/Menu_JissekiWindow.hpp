// Shows one trophy large, and what it is won for.
#pragma once
#include "engine/Component.hpp"
#include "engine/look/Sprite.hpp"
#include "game/core/ktSysDef.hpp"
#include "game/kitchen/Menu_Window.hpp"

class ktFontText;

class Menu_JissekiWindow : public Menu_Window {
public:
    static constexpr vec3  c_vec3Scl_Icon{1.5f};
    // Counted in updates: a fifth of a second's worth before the trophy comes, then a tenth for
    // its fade.
    static constexpr float c_fFrm_IconAppDelay = ktSysDef::_FPS_UPDATE * 0.2f;
    static constexpr float c_fFrm_IconApp      = ktSysDef::_FPS_UPDATE * 0.1f;

    // Given by the template.
    Ref<ktFontText> m_cmpFontExplanation;
    Ref<Object>     m_objIconLocate;
    Ref<Object>     m_objLinkedChecker;

    static Ref<Menu_JissekiWindow> Entry(Template<> res, Ref<Object> parent, float x, float y, float z, Sprite sprite);

    void SetExplanationText(std::string_view text);
    // Stores the flag and no more. The mark is switched in CallBack_AppIcon(), so a later call
    // changes IsAppChecker() but not what is seen.
    void SetAppChecker(bool bApp) { m_bAppChecker = bApp; }
    void SetUseSe(bool bUse) { m_bUseSe = bUse; }
    bool IsAppChecker() const { return m_bAppChecker; }
    bool IsProcExe() const { return m_iChildProc == c_iProc_ChildExe; }    // window and trophy are both there

private:
    // Run() makes the one step from the first to the second, and nothing leads back.
    enum : int { c_iProc_ChildWaitAppIcon = 0, c_iProc_ChildExe = 10 };

    void Ready() override;
    void Run() override;
    void CallBack_AppIcon();

    Sprite             m_resSpIcon;
    Ref<task_CellFade> m_cmpChildFade;
    int                m_iChildProc  = c_iProc_ChildWaitAppIcon;
    bool               m_bAppChecker = false, m_bUseSe = false;
};
